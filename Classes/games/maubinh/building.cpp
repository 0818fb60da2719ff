// All that stands on the table is made once, hidden; the round shows and hides it.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/application.h"
#include "games/maubinh/BinhGameView.h"
#include "games/maubinh/names.h"
#include "network/SocketSend.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;
using namespace maubinh;

namespace {

constexpr const char* clockFacePicture = "img/game/maubinh/clock_face.png";

// In fractions of the screen.
constexpr Point startPanelPlace{0.5f, 0.54f}, clockPlace{0.73f, 0.8f}, pointsPlace{0.73f, 0.25f};
constexpr Point swapPlace{0.932f, 0.4f};
constexpr float arrangeX = 0.5f, submitX = 0.7f, declareX = 0.9f, swapBesideButtonsX = 0.3f;
// The width is a share of the screen: 220 points where the screen is 1280 wide, and less on a
// narrower one.
constexpr float panelButtonWidth = 220 / 1280.f, rankLabelX = 0.01f;

// In points.
constexpr float panelButtonHeight = 62, markerGap = 20, markerRoom = 30, adviceMargin = 14;
constexpr Size scoreBoxSize{150, 40}, rowPointsSize{224, 44};
constexpr float rowPointsStep = 66, plateMargin = 14;
// These keep fans and seats apart in placeFans and addPointsPanel. A wider fan can also turn a
// layout into a narrow one, since isNarrow reads what placeFans decided.
constexpr float fanHalfWidth = 136, seatHalfWidth = 62, cornerGap = 10;
constexpr Point cornerPointsPlace{160, 82};  // from the lower right corner
constexpr float cornerPointsStep = 48;
constexpr Point stateAboveAnchor{0, 110}, scoreBelowAnchor{0, 24}, verdictAboveAnchor{0, 24};
constexpr float rankAboveRow[] = {30, 210, 210};  // from the row's pivots: below the front row, else above
constexpr Color quietText{201, 207, 242};

// Hides the node before it joins its parent, so it isn't seen before the round shows it, and
// returns it so that the caller can keep it in a member.
template <class T>
Ref<T> addHidden(Node* parent, Ref<T> node, Point place, int z = 0) {
    node->setVisible(false);
    parent->add(node, place, z);
    return node;
}

// A dark plate with a caption on its left; gives back the label for the number on its right.
Ref<Label> addPointsTo(Node* plate, const std::string& caption, Color color, float captionShare) {
    const auto name = ui::leftLabel(caption, 22, color);
    ui::fit(name, captionShare * plate->width());
    plate->add(name, {plateMargin, plate->height() / 2});
    const auto points = ui::label("", 27);
    // The number stands in the middle of what the caption leaves: with a caption share of 0.42
    // that is at 0.71 of the plate's width.
    plate->add(points, ui::at(plate, (1 + captionShare) / 2, 0.5f));
    return points;
}

}  // namespace

void BinhGameView::initView() {
    // Comes first, because the slot places of the panel, the row hints, the seat marks and the
    // flashes are computed from it.
    geometry = {screenSize(), Card::createBase()->size()};
    spTableLeft->setVisible(false);
    spTableRight->setVisible(false);
    // The order of these calls matters. isNarrow is valid once placeFans has run, and the jackpot
    // button, the panel's buttons and the hints ask it. addPanel makes the mask and cards that the
    // buttons, hints and clock are attached to or measured against.
    placeFans();
    addJackpotButton();
    addStartPanel();
    addPanel();
    addPanelButtons();
    addRowHints();
    addClock();
    addPointsPanel();
    for (int seat = 0; seat < seatCount; ++seat) addSeatMarks(seat);
    addAnimations();
    SocketSend::sendUpdateJackPot();
}

// On a narrow screen the side fans would cross its edges, and the other two would cover their players.
void BinhGameView::placeFans() {
    for (int seat = 0; seat < seatCount; ++seat) {
        // Odd seats sit at the sides and need only keep their fan on the screen.
        const bool isAtSide = seat % 2 == 1;
        // For an even seat the fan must also begin to the right of its player: with the seat at x
        // 200 the fan's middle is at least 136 + 200 + 62 = 398.
        const float leftmost = fanHalfWidth + (isAtSide ? 0 : getViewPos()[seat].x + seatHalfWidth);
        // The right edge is applied last and so wins if both limits can't be met: on a screen 900
        // wide no fan's middle goes beyond 764.
        const float x = std::min(std::max(cardPlaces[seat].x, leftmost), screenSize().width - fanHalfWidth);
        fanPlaces[seat] = {x, cardPlaces[seat].y};
    }
}

bool BinhGameView::isNarrow() const {
    // The screen counts as narrow when placeFans had to push my own fan to the right, not by a
    // fixed width.
    return fanPlaces[0].x > cardPlaces[0].x;
}

// The table's number and stake stay beside the buttons: below them lies the left fan.
void BinhGameView::setGameConfig(int64_t bet, int table, int seconds) {
    GameView::setGameConfig(bet, table, seconds);
    // Set after the base class's call, so that this place is the one that stays.
    lbTableInfo->setPlace({btnMenu->box().right() + cornerGap, btnMenu->place().y});
}

void BinhGameView::addJackpotButton() {
    setJackPot(0);
    // Moved before the button is made, because the button copies this place.
    if (isNarrow()) spJackpot->setX(screenSize().width - spJackpot->width() / 2 - cornerGap);
    const auto button = Button::create(IMG_GAME_COMMON_JACKPOT_PNG, [](Node*) {
        ui::clicked("ClickShowJackpot_%s", nullptr);
        SocketSend::sendHistoryJackpot();
        screens().addPopupJackPot();
    });
    // The button is fully transparent: the jackpot picture beneath it is what the player sees,
    // while the button takes the touch.
    button->setOpacity(0);
    add(button, spJackpot->place());
}

void BinhGameView::addStartPanel() {
    const auto panel =
        NineSlice::create(packResourcePath(IMG_GAME_MAUBINH_START_TIME_PNG), screenSize() * 0.25f);
    startPanel = addHidden(this, panel, ui::at(startPanelPlace));
    panel->add(ui::label(CFS("shan2_starttime"), 30), ui::at(panel, 0.5f, 0.75f));
    const auto seconds = clockDigits(70, ui::gold);
    panel->add(seconds, ui::at(panel, 0.5f, 0.38f));
    startCountdownLabel = seconds;
    startCountdown = TableCountdown::addTo(this, TableCountdown::Last::zero);
}

// --- The arrangement panel. Its origin is the screen's.

void BinhGameView::addPanel() {
    const auto mask = Button::create(packResourcePath(IMG_GAME_MAUBINH_BLACK_MASK_PNG));
    mask->setSize(screenSize());
    // With its lower left corner at the screen's origin, the mask lets its children use screen
    // places directly, such as those from geometry and ui::at. Hiding the mask hides them all.
    mask->setAnchor({0, 0});
    sortMask = addHidden(this, mask, {}, z::panel);
    for (int slot = 0; slot < handSize; ++slot) {
        const Point place = geometry.getPositionSortCard(slot);
        const auto copy = Card::create(1);
        copy->setScale(panelScale);
        copy->setOpacity(100);
        // The card and its border are hidden separately, so showing the mask alone brings up
        // neither.
        sortCards[slot] = addHidden(mask, copy, place);
        sortCardBorders[slot] = addHidden(mask, packSprite(IMG_GAME_MAUBINH_BORDER_CARD_PNG), place);
    }

    const auto touches = TouchListener::create();
    touches->began = [this](const Touch& touch) { return touchBegan(touch); };
    touches->moved = [this](const Touch& touch) { touchMoved(touch); };
    touches->ended = [this](const Touch& touch) { touchEnded(touch); };
    touches->cancelled = [this](const Touch& touch) { touchCancelled(touch); };
    // The panel starts closed, so its listener starts disabled; it is kept in sortTouches to be
    // switched on later.
    touches->setEnabled(false);
    sortLayer = addHidden(this, Layer::create(), {}, z::panelTouches);
    sortLayer->listen(touches);
    sortTouches = touches;
}

void BinhGameView::addPanelButtons() {
    using Handler = void (BinhGameView::*)(Node*);
    // Binds a member function to this table and passes on the pressed node. The node can't be
    // relied on in onXepLaiClick, which BinhJsonParser calls with nullptr.
    const auto button = [this](const std::string& picture, Handler handler) {
        return ui::silentButton(picture, [this, handler](Node* sender) { (this->*handler)(sender); });
    };
    // Puts the middle at 34.1 points, so that a button 62 high keeps about 3 points from the
    // bottom edge.
    const float y = 0.55f * panelButtonHeight;
    const auto addInRow = [&](Node* parent, const char* picture, const char* text, float x, Handler handler) {
        const auto made = button(picture, handler);
        ui::stretch(made, {ui::at(panelButtonWidth, 0).x, panelButtonHeight});
        ui::addCaption(made, CFS(text), 28);
        return addHidden(parent, made, {ui::at(x, 0).x, y}, z::panel);
    };
    arrangeButton = addInRow(sortMask, IMG_POPUP_BASE_BTN_BLUE_PNG, "binh_xepbai", arrangeX,
                             &BinhGameView::onXepBaiClick);
    submitButton =
        addInRow(sortMask, IMG_POPUP_BASE_BTN_GREEN_PNG, "binh_sobai", submitX, &BinhGameView::onSoBaiClick);
    declareButton = addInRow(sortMask, IMG_POPUP_BASE_BTN_ORANGE_PNG, "binh_declare", declareX,
                             &BinhGameView::onDeclareClick);
    // Unlike the other three this one hangs on the table and not on the mask, since it must be
    // visible while the panel is closed. On a narrow screen it moves from 0.7 to 0.9, away from
    // the fan that was pushed right.
    rearrangeButton = addInRow(this, IMG_POPUP_BASE_BTN_BLUE_PNG, "binh_xeplai",
                               isNarrow() ? declareX : submitX, &BinhGameView::onXepLaiClick);

    const auto shine = loopingAnimation(ANIMATION_MAUBINH_DECLARE_SKELETON_JSON);
    // The button's width follows the screen while its height is fixed, so the shine is scaled in
    // width alone.
    shine->setScale(ui::widthScale(), 1);
    declareButton->add(shine, declareButton->centre());

    swapRowsButton = addHidden(
        sortMask, button(packResourcePath(IMG_GAME_MAUBINH_CHANGE_STACK_PNG), &BinhGameView::onDoiChiClick),
        ui::at(swapPlace));
    // Measured after placing: if the button is clear of the last card's right edge, it stays
    // beside the cards. Otherwise it shrinks to the height of the button row and goes into that
    // row at 0.3, left of the arrange button.
    if (swapRowsButton->box().left() >= sortCards.back()->box().right()) return;
    swapRowsButton->setScale(panelButtonHeight /
                             swapRowsButton->height());  // a narrow screen has no room there
    swapRowsButton->setPlace({ui::at(swapBesideButtonsX, 0).x, y});
}

float BinhGameView::hintWidth() const {
    // Measured at the front row's marker and used for all three labels, so that their right edges
    // line up. That marker has to exist before the first call.
    return rowCheckIcons[FRONT]->place().x - markerRoom - ui::at(rankLabelX, 0).x;
}

void BinhGameView::addRowHints() {
    const float left = ui::at(rankLabelX, 0).x;
    for (const Row row : allRows) {
        const Point first = geometry.getPositionSortCard(firstSlot(row));
        const auto marker = packSprite(IMG_GAME_MAUBINH_ICON_V_PNG);
        sortMask->add(marker, first - Point{geometry.card.width / 2 + markerGap + marker->width() / 4, 0});
        // Stored before the label is made, because hintWidth reads the front row's marker; for the
        // same reason allRows has to begin with FRONT.
        rowCheckIcons[row] = marker;
        const auto label = ui::rightLabel("", 28);
        sortMask->add(label, {left + hintWidth(), first.y});
        nodesOf(row).rankLabel = label;
    }
    const auto special = Sprite::create(specialPicture(GRAND_DRAGON));
    Point right = middleRankLabel->place();
    if (isNarrow()) {  // between two markers, where it can reach up to the cards
        right = {sortCards.front()->box().left() - cornerGap, (right.y + frontRankLabel->place().y) / 2};
    }
    // Shrinks to the room between the left margin and its right edge, and never grows beyond 1.1:
    // with 180 points of room a picture 300 wide gets 0.6. The anchor on the right edge then lets
    // it extend to the left.
    special->setScale(std::min(1.1f, (right.x - left) / special->width()));
    special->setAnchor({1, 0.5f});
    panelSpecialSprite = addHidden(sortMask, special, right);
}

// With a word of advice beside it, while the panel is open.
void BinhGameView::addClock() {
    const auto timer = Progress::create(packSprite(IMG_GAME_MAUBINH_CLOCK_PNG));
    timer->setRadial();
    timer->setReversed(true);
    timer->setPercent(100);
    timer->setScale(0.9f);
    clockTimer = addHidden(this, timer, ui::at(clockPlace), z::clock);
    // The order of -1 puts the face behind the ring that runs down.
    timer->add(packSprite(clockFacePicture), timer->centre(), -1);
    const auto seconds = clockDigits(50);
    seconds->setAlign(Align::centre);
    timer->add(seconds, timer->centre());
    clockLabel = seconds;

    const float left = timer->box().right() + adviceMargin;
    const auto advice = ui::leftLabel(CFS("binh_advice"), 21, quietText);
    // Set before the height is read below, since wrapping to this width decides how many lines the
    // advice has.
    advice->setMaxWidth(screenSize().width - left - adviceMargin);
    // The lowest middle at which the text still ends level with the bottom of the first card; a
    // long advice is raised to it instead of hanging down towards the buttons.
    const float lowest = sortCards.front()->box().bottom() + advice->height() / 2;
    sortMask->add(advice, {left, std::max(timer->place().y - adviceMargin, lowest)});
}

// A narrow table has room for it only between my seat and the one across.
void BinhGameView::placeClock() {
    // The result depends on sortEnabled, so this must be called again when the panel opens or
    // closes: with the panel open even a narrow screen uses the usual place.
    clockTimer->setPlace(isNarrow() && !sortEnabled ? Point{getViewPos()[0].x, ui::at(0, 0.5f).y}
                                                    : ui::at(clockPlace));
}

// --- The showdown

// Between my fan and the right seat; below that seat where there is no room.
void BinhGameView::addPointsPanel() {
    // The gap from my fan's right edge to the right seat's left edge. With the fan at 640 and the
    // seat at 1180 it is 1180 - 62 - 640 - 136 = 342, enough for a plate of 224.
    const bool hasRoom =
        getViewPos()[1].x - seatHalfWidth - fanPlaces[0].x - fanHalfWidth >= rowPointsSize.width;
    const Point corner = {screenSize().width - cornerPointsPlace.x, cornerPointsPlace.y};
    // Plates are 44 high, so a step of 66 leaves 22 between them and the tighter 48 leaves 4. In
    // the corner the lowest plate then has its middle at 82 - 48 = 34, still on the screen.
    const float step = hasRoom ? rowPointsStep : cornerPointsStep;
    pointsPanel = addHidden(this, Node::create(), hasRoom ? ui::at(pointsPlace) : corner);
    for (const Row row : allRows) {
        const auto plate = NineSlice::create(packResourcePath(IMG_GAME_MAUBINH_BG_SCORE_PNG), rowPointsSize);
        // The panel's origin is the middle row's place; the front row stands one step above it and
        // the back row one below. Each plate is hidden on its own, so the rows can appear one by
        // one once the panel is shown.
        addHidden(pointsPanel, plate, {0, float(MIDDLE - row) * step});
        nodesOf(row).pointLabel = addPointsTo(plate, CFS(textKeyOf(row)), quietText, 0.48f);
    }
}

void BinhGameView::addSeatMarks(int seat) {
    const Point anchor = fanPlaces[seat], verdict = anchor + verdictAboveAnchor;
    const auto mark = [this](std::string_view picture, Point place, int z) {
        return addHidden(this, packSprite(picture), place, z);
    };
    // The words for ready and for arranging share one place, so showing one calls for hiding the
    // other.
    seatReadySprites[seat] = mark(IMG_GAME_MAUBINH_TEXT_READY_PNG, anchor + stateAboveAnchor, z::seatState);
    seatArrangingSprites[seat] =
        mark(IMG_GAME_MAUBINH_TEXT_ARRANGING_PNG, anchor + stateAboveAnchor, z::seatState);
    // Each rank is placed from the first card of its row in this seat's fan, so it follows
    // wherever placeFans put the fan.
    for (const Row row : allRows) {
        const Point place =
            geometry.getPositionThisPlayerCard(firstSlot(row), anchor) + Point{0, rankAboveRow[row]};
        nodesOf(row).rankSprites[seat] = mark(IMG_GAME_MAUBINH_TEXT_STRAIGHT_FLUSH_1_PNG, place, z::effect);
    }
    // The foul and the special hand are verdicts on the whole hand and share the place above the
    // fan's anchor.
    seatFoulSprites[seat] = mark(IMG_GAME_MAUBINH_BINH_LUNG_PNG, verdict, z::effect);
    seatSpecialSprites[seat] = mark(IMG_GAME_MAUBINH_TEXT_SPECIAL_GRAND_DRAGON_PNG, verdict, z::effect);

    const auto box = NineSlice::create(packResourcePath(IMG_GAME_MAUBINH_BG_SCORE_PNG), scoreBoxSize);
    // Keeps the total 24 points below the anchor, away from the verdicts above it.
    seatScoreBoxes[seat] = addHidden(this, box, anchor - scoreBelowAnchor, z::scoreBox);
    seatScoreLabels[seat] = addPointsTo(box, CFS("binh_total_point"), ui::gold, 0.42f);
}

void BinhGameView::addAnimations() {
    const Point middle = ui::at(0.5f, 0.5f);
    startAnimation = addHidden(this, animation(ANIMATION_MAUBINH_START_GAME_BATDAU_JSON), middle, z::effect);
    compareAnimation = addHidden(this, animation(ANIMATION_MAUBINH_SOBAI_SKELETON_JSON), middle, z::effect);
    for (const Row row : allRows) {
        // The front row has three cards and the others five, hence the two animations.
        const auto flash = animation(row == FRONT ? ANIMATION_MAUBINH_3LA_FLASH_SKELETON_JSON
                                                  : ANIMATION_MAUBINH_5LA_FLASH_SKELETON_JSON);
        flash->setScale(1.1f);
        // Half the row size, rounded down, leads to the middle card: slot 1 in front, 5 in the
        // middle row and 10 at the back.
        const Point place = geometry.getPositionSortCard(firstSlot(row) + rowSize(row) / 2);
        nodesOf(row).flash = addHidden(this, flash, place, z::flash);
    }
}
