// What stands on the Baccarat table. It is built once; the other files show, hide and fill it.
#include "games/baccarat/layout.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "engine/application.h"
#include "games/baccarat/BaccaratGameView.h"
#include "table/bets/AreaChips.h"
#include "table/bets/Chip.h"
#include "table/view/layers.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// From the table up: chips, gate lights, amounts, then the cards at cardsZ = 50, the spin, and the
// history panel over them.
constexpr int chipLayerZ = 1, amountsZ = 5, gateLightsZ = 4, spinZ = 290, historyZ = 1300;

// Cards
constexpr float cardStep = 85, sidewaysShift = 10;
constexpr float scoreBeside = 76, scoreBesideThird = 92;  // from the middle of the last card

constexpr float resultBoxFromMiddle = 382;  // at least: the shoe lies in between
constexpr float resultRowStep = 30, resultRight = 44;
constexpr Size countdownSize{320, 96};

// The chips to bet with
constexpr float chipStep = 0.08f;  // of the screen's width
constexpr Size shortcutSize{130, 56};
constexpr float shortcutBeside = 140;

// Gates, from the middle of the bet area. Each has its name on top; below that lie the chips, and right of
// them my bet above everybody's.
struct GatePlace {
    const char* light;
    Point middle;
    bool isMirrored;
    float chipsX, chipsRoom, amountsX, bodyY;  // from the gate's middle
};
// In the order of baccarat::Gate, by which initGateBet and the chip areas count. Lengths are for
// scale 1.
constexpr std::array<GatePlace, baccarat::gateCount> gatePlaces = {{
    {IMG_GAME_BACCARAT_LIGHT02_PNG, {-280, 63}, true, -64, 220, 64, -17},
    {IMG_GAME_BACCARAT_LIGHT03_PNG, {0, 63}, false, -64, 220, 64, -17},
    {IMG_GAME_BACCARAT_LIGHT02_PNG, {280, 63}, false, -64, 220, 64, -17},
    {IMG_GAME_BACCARAT_LIGHT01_PNG, {-210, -59}, true, -66, 380, 116, -21},
    {IMG_GAME_BACCARAT_LIGHT01_PNG, {210, -59}, false, -86, 380, 96, -21},
}};
// My bet stands 17 above a gate's bodyY and the total 17 below: at the first gate that is 0 and
// -34 from its middle.
constexpr float betAreaDrop = 38, chipsRoomHeight = 100, amountsApart = 17;

Ref<Sprite> addPicture(Node* parent, const char* picture, Point place, float scale = 1) {
    const auto sprite = packSprite(picture, scale);
    parent->add(sprite, place);
    return sprite;
}

// Y grows upwards, so this is 38 below the middle of the screen.
Point betAreaMiddle() {
    return ui::at(0.5f, 0.5f) - Point{0, betAreaDrop};
}

}  // namespace

namespace baccarat::layout {

Point cardRow() {
    return ui::at(0.5f, 0.7f);
}

// On a screen 1280 wide the cards lie 64, 149 and 244 from the middle: 0.05 of the width, 85 for
// each card before, and 10 more for the third, which is wider on its side. The sign of the
// direction picks left or right.
Point cardPlace(float direction, size_t index) {
    const float out = ui::at(0.05f, 0).x + cardStep * float(index) + (index < firstCards ? 0 : sidewaysShift);
    return cardRow() + Point{direction * out, 0};
}

// For two cards on a screen 1280 wide this is 149 + 76 = 225 from the middle, for three 244 + 92 =
// 336. Fewer than two count as two, which also keeps the unsigned subtraction from wrapping at 0.
Point scorePlace(float direction, size_t cards) {
    const float beside = cards > firstCards ? scoreBesideThird : scoreBeside;
    return cardPlace(direction, std::max(cards, firstCards) - 1) + Point{direction * beside, 0};
}

}  // namespace baccarat::layout

void BaccaratGameView::initTableView() {
    spTableLeft->setVisible(false);
    spTableRight->setVisible(false);
    const auto felt = packSprite(IMG_GAME_BACCARAT_BACCARAT_TABLE2_JPG);
    felt->setSize(screenSize());
    add(felt, ui::at(0.5f, 0.5f), -1);
    addPicture(this, IMG_GAME_BACCARAT_O_CUOC_PNG, betAreaMiddle(), narrowing());

    chipTableSprite = addPicture(this, IMG_GAME_BACCARAT_CHIP_TABLE_PNG, ui::at(0.5f, 1));
    // Its top edge meets the top of the screen. This has to be done before the decks are placed,
    // as they stand one tray width to either side of it.
    chipTableSprite->setY(screenSize().height - chipTableSprite->height() / 2);
    const Point tray = chipTableSprite->place(), beside = {chipTableSprite->width(), 0};
    leftDeckSprite = addPicture(this, IMG_GAME_BACCARAT_CARD_DECK_LEFT_PNG, tray - beside);
    rightDeckSprite = addPicture(this, IMG_GAME_BACCARAT_CARD_DECK_RIGHT_PNG, tray + beside);
    playerSide.plaque = addPicture(this, IMG_GAME_BACCARAT_PLAYER_PNG, ui::at(0.4f, 0.81f) - Point{10, 0});
    bankerSide.plaque = addPicture(this, IMG_GAME_BACCARAT_BANKER_PNG, ui::at(0.6f, 0.81f) + Point{10, 0});

    initResultBox();
    initCountdownBox();
    // The badges have no real place yet: tinhdiem moves each one beside its cards before it fades
    // in.
    initScoreBadge(playerSide);
    initScoreBadge(bankerSide);

    // Above the cards: in the middle of the screen it would hide the gates that have won.
    const auto spin = animation(ANIMATION_BACCARAT_SPIN_JSON);
    spin->setVisible(false);
    spin->setScale(0.8f);
    add(spin, ui::at(0.5f, 0.84f), spinZ);
    spinAnimation = spin;
    setAnimationWinLose(getViewPos());
}

void BaccaratGameView::initResultBox() {
    const auto box = ui::button(
        packResourcePath(IMG_GAME_BACCARAT_MINI_RESULT_BOX_PNG), [this] { historyView->setVisible(true); },
        "", SOUNDS_CLICK_FEATURE_MP3);
    add(box, ui::at(0.85f, 0.86f));
    // At a width of 1280 the box stays at 0.85, since 1088 is more than 640 + 382 = 1022; at 960
    // it moves from 816 out to 862.
    box->setX(std::max(box->place().x, ui::at(0.5f, 0).x + resultBoxFromMiddle));
    miniResultBox = box;

    const auto addRow = [&](BaccaratHistoryView::Total total, float row) {
        const Point right = {box->width() - resultRight, box->height() / 2 + row * resultRowStep};
        return BaccaratHistoryView::addTotal(box, total, right);
    };
    bankerWinCountLabel = addRow(BaccaratHistoryView::bankerWins, 1);
    playerWinCountLabel = addRow(BaccaratHistoryView::playerWins, 0);
    tieWinCountLabel = addRow(BaccaratHistoryView::ties, -1);
}

void BaccaratGameView::initCountdownBox() {
    const auto box = ui::plate(packResourcePath(IMG_GAME_BACCARAT_B_SCORE_PNG), countdownSize);
    box->setVisible(false);
    add(box, baccarat::layout::cardRow());
    countdownBox = box;

    const auto title = ui::label(CFS("txt_bet_time"), 30);
    // Centred at 0.3 of the box and at most 0.46 of it wide, the title ends near 0.53 and leaves
    // room for the digits around 0.75.
    ui::fit(title, 0.46f * box->width());
    box->add(title, ui::at(box, 0.3f, 0.52f));
    const auto digits = clockDigits(60, colors::yellow);
    box->add(digits, ui::at(box, 0.75f, 0.52f));
    countdownLabel = digits;
}

void BaccaratGameView::initScoreBadge(Side& side) {
    side.scoreBadge = addPicture(this, IMG_GAME_BACCARAT_B_SCORE_PNG, {});
    // Lets the number fade with the badge: tinhdiem and hideScores change only the badge's
    // opacity.
    side.scoreBadge->passOpacity();
    side.scoreBadge->setOpacity(0);
    const auto label = ui::boldLabel("0", 38);
    side.scoreBadge->add(label, ui::at(side.scoreBadge, 0.5f, 0.53f));
    side.scoreLabel = label;
}

void BaccaratGameView::initCasinoCoins() {
    // The step is divided by the scale because the selector is scaled as a whole: at scale 0.8 and
    // a width of 1000, a step of 100 leaves the chips 80 apart on the screen.
    const float scale = narrowing(), step = ui::at(chipStep, 0).x / scale;
    const auto selector = Node::create();
    selector->setScale(scale);
    selector->setVisible(false);
    add(selector, ui::at(0.5f, 0.05f) + Point{0, 18}, layers::buttons);
    chipSelectorNode = selector;

    // The index ties a button to its entry in chipValues, and chipButtons keeps the same order.
    for (int i = 0; i < std::ssize(chipValues); ++i) {
        const auto chip = ui::silentButton(Chip::getChipTexture(0), [this, i](Node*) { setChipBet(i); });
        selector->add(chip, {step * float(i), 0}, 1);
        const auto value = ui::label("", 30);  // for an amount that has no chip of its own
        value->setBold(true);
        value->setName("value");
        chip->add(value, chip->centre());
        chipButtons.push_back(chip);
    }
    const auto light = loopingAnimation(ANIMATION_BAUCUA_BETCHIP_LIGHT_CHIP_JSON);
    light->setScale(0.86f);
    selector->add(light);
    chipLight = light;

    const auto addShortcut = [&](const std::string& title, Point place, void (BaccaratGameView::*act)()) {
        const auto button = ui::button(
            IMG_POPUP_BASE_BTN_GREEN_PNG, [this, act] { (this->*act)(); }, "", SOUNDS_CLICK_FEATURE_MP3);
        ui::stretch(button, shortcutSize);
        button->passOpacity();
        ui::addCaption(button, title);
        selector->add(button, place, 1);
        return button;
    };
    const Point beside = {shortcutBeside, -8};
    // Needs the chips to be there: it stands 140 to the right of the last one and 8 lower. The
    // double button mirrors it, 140 to the left of the first chip, which lies at 0.
    rebetButton = addShortcut(CFS("baccarat_rebet"), chipButtons.back()->place() + beside,
                              &BaccaratGameView::onClickRebet);
    rebetButton->setVisible(false);
    doubleButton = addShortcut(CFS("txt_double"), {-beside.x, beside.y}, &BaccaratGameView::onClickDouble);
    setDoubleEnabled(false);
}

// Needs chipTableSprite from initTableView, whose place goes to the chip layer.
void BaccaratGameView::initGateBet() {
    const float scale = narrowing();
    std::vector<Rect> chipAreas;
    for (int i = 0; i < baccarat::gateCount; ++i) {
        const GatePlace& place = gatePlaces[i];
        // Offsets are added before scaling, so the gates close in on the middle of the bet area as
        // they shrink: at 0.5, the first gate's chips lie (-172, 23) from it instead of (-344,
        // 46).
        const auto at = [&](float x, float y) {
            return betAreaMiddle() + (place.middle + Point{x, y}) * scale;
        };
        const auto put = [&](Node* node, Point where, int z) {
            node->setScale(scale);
            add(node, where, z);
        };
        const auto button =
            ui::silentButton(packResourcePath(place.light), [this, i](Node*) { onClickGate(i); });
        button->setFlipX(place.isMirrored);
        // The picture is only the light, unseen until effWinSide raises its opacity; the button
        // stays there for onClickGate.
        button->setOpacity(0);
        put(button, at(0, 0), gateLightsZ);

        const auto border = packSprite(IMG_GAME_BACCARAT_BET_BORDER_PNG);
        put(border, at(place.amountsX, place.bodyY + amountsApart), amountsZ);
        const auto mine = ui::label("", 30, colors::yellow), total = ui::label("", 30);
        mine->setName("lblMyBet");
        border->add(mine, border->centre());
        put(total, at(place.amountsX, place.bodyY - amountsApart), amountsZ);
        gates[i] = {button, border, mine, total};

        const Size room = Size{place.chipsRoom, chipsRoomHeight} * scale;
        // The Rect starts at a corner, hence half the room is taken off the middle. The areas
        // follow the order of the gates, by which collect and pay name them.
        chipAreas.push_back({at(place.chipsX, place.bodyY) - room.centre(), room});
    }
    chipLayer = AreaChips::addTo(this, chipAreas, chipTableSprite->place(), chipLayerZ);
    UpdateBoxbet();
}

// The button of initResultBox uses historyView when clicked, so this has to run before anyone can
// press it.
void BaccaratGameView::initHis() {
    const auto panel = make<BaccaratHistoryView>();
    panel->setVisible(false);
    add(panel, historyZ);
    historyView = panel;
}
