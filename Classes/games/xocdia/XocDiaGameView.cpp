/*
 * Builds the fixed parts of the four-coin table and puts them back to rest for a new round. The
 * board comes first: its place and boardScale give those of the doors, the chip areas, the chip
 * selector and the dealer's plate. The coins lie on the plate, the bowl covers them, and the clock
 * stands on the bowl. Bets are held in book by door index, and the amounts on the doors are
 * written from it. resetRound ends the setup and also begins each round.
 */
#include "games/xocdia/XocDiaGameView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/format.h"
#include "games/xocdia/XocDiaRoad.h"
#include "games/xocdia/board.h"
#include "table/bets/AreaChips.h"
#include "table/bets/NodeMucCuoc.h"
#include "table/bets/ResultOverlay.h"
#include "table/view/TableCountdown.h"
#include "table/view/narrowing.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// From below.
enum TableLayer { boardLayer, chipsLayer, doorsLayer, plateLayer };

// Heights on the screen
constexpr float boardY = 376, dealerY = 647, dealerHandsY = 590;
constexpr float selectorDrop = 39;  // below the board
constexpr float plateLift = 94;     // above the middle of the board
constexpr float dealerScale = 0.58f, selectorScale = 0.6f;
constexpr Size selectorPlate{392, 72};
constexpr float doorNameSize = 32, doorAmountSize = 22;
constexpr float doorChipScale = 0.72f, chipLandingShare = 0.42f;
constexpr float coinReach = 0.74f;  // from the middle of the plate, in widths of a coin

}  // namespace

XocDiaGameView::XocDiaGameView()
    : book(xocdia::doorCount, myName),
      startTimeline(Timeline::addTo(this)),
      countdown(TableCountdown::addTo(this, TableCountdown::Last::zero)) {
    // startGame and handleStable write the seconds to session().timeDice, and startCountDown then
    // asks the countdown for them, so the two are tied together before any round runs.
    countdown->countIn(session().timeDice);
}

XocDiaGameView::~XocDiaGameView() = default;

std::string XocDiaGameView::getFullPathPNG(const char* name) {
    return packResourcePath(format(IMG_GAME_XOCDIA_S_PNG, name));
}

// The order matters. The selector and the doors are placed by tableSprite, initDiceWin needs the
// plate and initCountDownClock the bowl, both from initAnimation. resetRound touches nearly all of
// these parts, so it has to come last.
void XocDiaGameView::initView() {
    setBackground(packResourcePath(IMG_GAME_TAVREK_BACKGROUND_JPG));
    lbTableInfo->setVisible(false);
    boardScale = narrowing();
    const auto board = ui::sprite(getFullPathPNG("table"), boardScale);
    add(board, {width() / 2, boardY}, boardLayer);
    tableSprite = board;

    history = XocDiaRoad::addTo(this);
    initCasinoCoins();
    initBetBtn();
    initAnimation();
    initDiceWin();
    initCountDownClock();
    resultOverlay = ResultOverlay::addTo(this);
    resetRound();
}

void XocDiaGameView::initCasinoCoins() {
    const float selectorY = tableSprite->box().origin.y - selectorDrop;
    add(ui::plate(packResourcePath(IMG_GAME_SHAN2_BGR_CHIP_BUTTON_PNG), selectorPlate),
        {width() / 2, selectorY});
    const auto selector = NodeMucCuoc::create();
    selector->setScale(selectorScale);
    add(selector, {width() / 2, selectorY + 2});
    chipSelector = selector;
}

// The doors are painted on the board. Their buttons lie above the chips, and so do the amounts on them.
void XocDiaGameView::initBetBtn() {
    const auto doors = Node::create();
    doors->setScale(boardScale);
    // This node starts at the board's lower left corner and has its scale, so that what is added
    // to it can use the picture coordinates of doorBox unchanged.
    add(doors, tableSprite->box().origin, doorsLayer);
    std::vector<Rect> chipAreas;
    for (int door = 0; door < xocdia::doorCount; ++door) {
        addDoor(doors, door);
        const Rect box = xocdia::doorBox(door);
        const Size room{box.size.width, box.size.height - xocdia::doorHead - xocdia::doorFoot};
        // The chip areas belong to the table and not to the scaled node, so they are converted by
        // hand. The even door is 160 high from y 162: its chips get 160 - 44 - 34 = 82 in height,
        // from y 196, both times boardScale and counted from the board's corner.
        chipAreas.push_back(
            {doors->place() + (box.origin + Point{0, xocdia::doorFoot}) * boardScale, room * boardScale});
    }
    chipLayer = AreaChips::addTo(this, chipAreas, {width() / 2, dealerHandsY}, chipsLayer);
    chipLayer->chipScale = doorChipScale * boardScale;
    chipLayer->landingShare = chipLandingShare;
}

void XocDiaGameView::addDoor(Node* doors, int door) {
    const Rect box = xocdia::doorBox(door);
    const bool isLarge = door == xocdia::even || door == xocdia::odd;
    const auto button = Button::create(getFullPathPNG(isLarge ? "khungwin1" : "khungwin2"),
                                       [this, door](Node*) { onDoorClick(door); });
    doors->add(button, box.centre());
    if (isLarge) {
        const bool isEven = door == xocdia::even;
        const auto name = ui::leftLabel(StringUtil::upperStr(isEven ? CFS("xocdia_chan") : CFS("xocdia_le")),
                                        doorNameSize, isEven ? colors::yellow : colors::white);
        name->setBold(true);
        button->add(name, {xocdia::doorPadding, box.size.height - xocdia::doorHead / 2 - 2});
    }

    const float footY = xocdia::doorFoot / 2 + 1;
    const auto total = ui::leftLabel("", doorAmountSize);
    total->setName("lblTotalBet");
    button->add(total, {xocdia::doorPadding, footY});
    const auto plate = NineSlice::create(packResourcePath(IMG_GAME_TAVREK_BKG_GOLD_TABLE_PNG));
    plate->setAnchor({1, 0.5f});
    // The plate's right edge is half a padding nearer to the border than the text's. With the
    // width that updateBetMOney gives it, 7 units stick out on either side of the amount.
    button->add(plate, {box.size.width - xocdia::doorPadding / 2, footY});
    const auto mine = ui::rightLabel("", doorAmountSize, ui::gold);
    mine->setName("lblMyBet");
    button->add(mine, {box.size.width - xocdia::doorPadding, footY});
    doorButtons[size_t(door)] = {button, total, mine, plate};
}

// --- The dealer and his bowl

void XocDiaGameView::initAnimation() {
    showAnimation(ANIMATION_BAUCUA_MODEL_SKELETON_JSON, "bt", {width() / 2, dealerY}, boardLayer, 0, true)
        ->setScale(dealerScale);
    // The place at rest. restBowl returns the plate here, and the shake is measured from it.
    plateHome = tableSprite->place() + Point{0, plateLift * boardScale};
    const auto plate = Sprite::create(getFullPathPNG("plate"));
    add(plate, plateLayer);
    plateSprite = plate;
    const auto bowl = ui::sprite(getFullPathPNG("bowl"), xocdia::bowlScale);
    bowl->passOpacity();
    // Above the coins, which initDiceWin adds at 1, so that the closed bowl hides them.
    plate->add(bowl, 2);
    bowlSprite = bowl;
}

// A diamond, clockwise from the top.
void XocDiaGameView::initDiceWin() {
    constexpr Point ways[] = {{0, 1}, {1, 0}, {0, -1}, {-1, 0}};
    for (size_t i = 0; i < coinSprites.size(); ++i) {
        // Two black and two white to begin with; updateViewDiceWin sets the real pictures before
        // the bowl opens.
        const auto coin = Sprite::create(coinPicture(i >= 2));
        // Neighbours in the diamond are 0.74 * 1.41, about 1.05 coin widths apart, so they come
        // close without overlapping.
        plateSprite->add(coin, plateSprite->centre() + ways[i] * (coinReach * coin->width()), 1);
        coinSprites[i] = coin;
    }
}

void XocDiaGameView::initCountDownClock() {
    const auto clock = Sprite::create(getFullPathPNG("time"));
    bowlSprite->add(clock, bowlSprite->centre());
    clockSprite = clock;
    const auto seconds = ui::boldLabel("", 38, colors::black);
    clock->add(seconds, clock->centre());
    countdownLabel = seconds;
}

// Closed, and at its place.
void XocDiaGameView::restBowl() {
    // First of all, or a shake or an opening still under way would go on moving the parts after
    // they are put back.
    for (Node* const part : {plateSprite.get(), bowlSprite.get(), clockSprite.get()}) part->stopActions();
    plateSprite->setPlace(plateHome);
    plateSprite->setScale(boardScale);
    bowlSprite->setPlace(plateSprite->centre());
    bowlSprite->setOpacity(255);
    // A pulse may have been stopped halfway, which leaves the clock too large.
    clockSprite->setScale(xocdia::clockScale);
}

void XocDiaGameView::resetRound() {
    GameView::resetRound();
    // Before the rest, so that no start step or tick that is still due can open the betting again
    // during the reset.
    closeBetting();
    restBowl();
    book.clear();
    chipLayer->clear();
    // Only after book is empty, since the labels are written from it.
    updateBetMOney();
    for (auto& door : doorButtons) {
        door.button->stopActions();
        // Winners may still be lit or blinking from the last round. At rest the button's frame is
        // invisible, and the door painted on the board shows instead.
        door.button->setOpacity(0);
    }
    resultOverlay->setVisible(false);
}
