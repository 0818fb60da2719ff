// The table as it stands before the first round.
#include "games/roulette/RoultteView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "games/roulette/layout.h"
#include "games/roulette/rules.h"
#include "network/SocketSend.h"
#include "table/view/layers.h"
#include "table/view/narrowing.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr const char* backdrop = "img/game/roulette/background.jpg";

constexpr float leastTableWidth = 1280;  // on a narrower screen the whole table is made smaller
constexpr float headerMargin = 10, bankFromRight = 70;
constexpr Point boardFromMiddle = {50, 102.5f};
constexpr float selectorX = 0.65f;  // of the table's width

constexpr Size betButtonSize = {130, 60}, totalBoxSize = {150, 80};
constexpr float selectorGap = 10, totalBoxGap = 20, totalBoxDrop = 30;
constexpr float totalChipScale = 0.4f, totalChipX = 28, totalTextX = 0.63f;
constexpr float betTextSize = 30, badgeTextY = 0.62f;
constexpr float spinRise = 10;  // above the middle of the total

constexpr float wheelGap = 100;        // between the wheel and the left edge of the table
constexpr float trackRadius = 0.425f;  // of the frame's width

Button* addBetButton(Node* parent, Point place, const char* picture, const char* text, ui::Action act) {
    const auto button = ui::textButton(picture, CFS(text), betButtonSize, std::move(act), "", betTextSize);
    parent->add(button, place);
    return button;
}

// It looks out from behind the button.
Label* addAmountBadge(Button* button) {
    const auto badge = ui::plate(packResourcePath(IMG_GAME_ROULETTE_BKG_HIS_PNG), button->size());
    // For a button 60 high the badge's middle is at 60 + 15 = 75, so its lowest 15 lie behind the
    // button and the rest shows above it.
    button->add(badge, {button->width() / 2, button->height() + badge->height() / 4}, -1);
    const auto amount = ui::label("0", betTextSize);
    badge->add(amount, ui::at(badge, 0.5f, badgeTextY));
    return amount;
}

}  // namespace

// The book gets one area per cell, so one index serves for the book, for `gates`, for a chip's
// `tagIndex` and for the layout.
RoultteView::RoultteView() : book(roulette::cellCount, myName) {}

// The order matters. The table node comes first because the parts are added to it, the total needs
// the places of the board and the selector, and the Spin button takes its height from the waiting
// text that addBetTotal makes.
void RoultteView::initView() {
    setBackground(packResourcePath(backdrop));
    btnChatBox->setVisible(false);
    addTableNode();
    addHeader();
    addBoard();
    addHistoryStrip();
    addChipSelector();
    addBetTotal();
    addSpinButton();
    addWheel();
    resetRound();
    setTouchable(true);
}

// The node is enlarged by as much as its scale shrinks it, so it still fills the screen. With a
// scale of 0.8, a screen 1024 wide gives a table 1280 wide to lay things out on.
void RoultteView::addTableNode() {
    const float scale = narrowing();
    const auto node = Node::create();
    node->setSize(screenSize() * (1 / scale));
    node->setScale(scale);
    add(node);
    tableNode = node;

    // Being on the table node, the chips shrink and slide together with the board they lie on.
    allChips = ui::addGroup(node, layers::chips);

    const auto mask = ui::touchCatcher();
    // It is added to the view and not to the table node, so it stays in place when the table
    // slides aside.
    add(mask, layers::tips);
    resultMask = mask;
}

// The buttons of every table slide with this one.
void RoultteView::addHeader() {
    const float y = tableNode->height() - btnBack->height() / 2 - headerMargin;
    btnBack->changeParent(tableNode);
    btnBack->setPlace({btnBack->width() / 2 + headerMargin, y});
    btnMenu->changeParent(tableNode);
    btnMenu->setPlace(btnBack->place() + Point{btnBack->width() + headerMargin, 0});
    lbTableInfo->changeParent(tableNode);
    btnCamera->changeParent(tableNode);
    btnCamera->setPlace({tableNode->width() - btnCamera->width() / 2 - headerMargin, y});

    const auto bank = Button::create(packResourcePath(IMG_GAME_ROULETTE_ICON_ROU_PNG));
    tableNode->add(bank, {btnCamera->place().x - bankFromRight, y - headerMargin / 2});
    bankButton = bank;
}

void RoultteView::addBoard() {
    const auto board = packSprite(IMG_GAME_ROULETTE_BKG_TABLE_BET_PNG);
    // cellArea and cellAt count in units of this size, so the picture has to be stretched to it
    // for the cells to lie on their drawings.
    board->setSize(roulette::boardSize);
    tableNode->add(board, tableNode->centre() + boardFromMiddle);
    boardSprite = board;
    initBetGateMain();
}

// Cells are made in rising order, so `gates[cell]` is the gate of that cell. The number cells come
// first and have their own number as index, which is why highlight can use a number as an index
// too.
void RoultteView::initBetGateMain() {
    for (int cell = 0; cell < roulette::cellCount; ++cell) {
        const auto gate = Gate::create(
            packResourcePath(cell == 0 ? IMG_GAME_ROULETTE_ICON_0_PNG : IMG_GAME_ROULETTE_ICON_BLACK_PNG));
        const Rect area = roulette::cellArea(cell);
        gate->setSize(area.size);
        gate->setTag(cell);
        gate->setNumGate(cell);
        gate->setListGate(getListGateWithGate(cell));
        boardSprite->add(gate, area.centre());
        gates.push_back(gate);
    }
}

std::vector<int> RoultteView::getListGateWithGate(int cell) {
    return roulette::numbersOf(cell);
}

void RoultteView::addChipSelector() {
    const auto selector = NodeMucCuoc::create();
    // Choosing a chip only makes a sound here; onClickBetGate asks the selector for the chosen
    // value when a bet is laid.
    selector->setCallBack([] { ui::clicked(); });
    tableNode->add(selector, {selectorX * tableNode->width(), selector->height() / 2});
    chipSelector = selector;

    // Half the selector, half a button and the gap, so each button stands 10 away from the
    // selector's side.
    const Point aside = {(selector->width() + betButtonSize.width) / 2 + selectorGap, 0};
    doubleButton = addBetButton(selector, selector->centre() - aside, IMG_POPUP_BASE_BTN_PURPLE_PNG,
                                "txt_double", [this] { onClickDoubleBet(); });
    rebetButton = addBetButton(selector, selector->centre() + aside, IMG_POPUP_BASE_BTN_GREEN_PNG,
                               "txt_rebet", [this] { onClickRebet(); });
}

// Between the chips and the board, with Clear and Bet beside it. All of it is shown with the selector.
void RoultteView::addBetTotal() {
    // The box widens with the table: 150 on a table 1280 wide, 187.5 on one 1600 wide.
    const Size size = {totalBoxSize.width * tableNode->width() / leastTableWidth, totalBoxSize.height};
    // In the table's coordinates: halfway between the top of the selector, which stands on the
    // lower edge, and the bottom of the board, then 30 lower.
    const Point place = {boardSprite->place().x,
                         (chipSelector->height() + boardSprite->box().bottom()) / 2 - totalBoxDrop};
    const auto box = ui::plate(packResourcePath(IMG_GAME_ROULETTE_BKG_TIME_PNG), size);
    // The box is a child of the selector, so the selector's origin is taken off to turn the
    // table's coordinates into its own.
    chipSelector->add(box, place - chipSelector->box().origin);
    const auto chip = ui::sprite(format(IMG_GAME_CHIP_D_PNG, 3), totalChipScale);
    box->add(chip, {totalChipX, size.height / 2});
    const auto total = ui::label("0", betTextSize, ui::gold);
    box->add(total, ui::at(box, totalTextX, 0.5f));
    roundBetLabel = total;

    // Buttons 60 high with their middle at 30 stand on the lower edge of the box, which is 80
    // high; that leaves room above for their badges.
    const Point middle = {size.width / 2, betButtonSize.height / 2};
    const Point aside = {(size.width + betButtonSize.width) / 2 + totalBoxGap, 0};
    clearButton = addBetButton(box, middle - aside, IMG_POPUP_BASE_BTN_ORANGE_PNG, "txt_clear",
                               [this] { onClickClearBet(); });
    dealButton = addBetButton(box, middle + aside, IMG_POPUP_BASE_BTN_BLUE_PNG, "txt_deal",
                              [this] { onClickDealBet(); });
    clearTotalLabel = addAmountBadge(clearButton);
    dealTotalLabel = addAmountBadge(dealButton);

    // This text lies on the table node and not in the selector, so it can be seen while the
    // selector is hidden.
    const auto waiting = ui::label(CFS("txt_waiting_game"), betTextSize, ui::gold);
    tableNode->add(waiting, place + Point{0, spinRise});
    waitLabel = waiting;
}

// Right of Bet, under the board's last column: the top of the screen is the ticker's.
void RoultteView::addSpinButton() {
    const auto spin = ui::button(packResourcePath(IMG_GAME_ROULETTE_BTN_SPIN_PNG), [this] {
        // Both are checked at the moment of the tap, so nothing is sent once betting has closed or
        // the deadline has run out.
        if (isBetTime && !deadline.isOver()) SocketSend::sendSpinRoulette();
    });
    tableNode->add(spin, {boardSprite->box().right() - spin->width() / 2, waitLabel->place().y});
    spinButton = spin;
}

// It waits left of the screen.
void RoultteView::addWheel() {
    const auto frame = packSprite(IMG_GAME_ROULETTE_BKG_ROULLTE_0_PNG);
    const auto wheel = packSprite(IMG_GAME_ROULETTE_BKG_ROULLTE_PNG);
    const auto running = packSprite(IMG_GAME_ROULETTE_ICON_BALL_PNG);
    const auto resting = packSprite(IMG_GAME_ROULETTE_ICON_BALL_PNG);
    // The frame's right edge is 100 left of the table, so no part of it shows until it is slid in.
    tableNode->add(frame, {-frame->width() / 2 - wheelGap, tableNode->height() / 2});
    frame->add(wheel, frame->centre());
    // The running ball is a child of the frame and doesn't turn with the wheel; the resting one is
    // a child of the wheel and is carried round with its pocket.
    frame->add(running);
    wheel->add(resting);
    wheelFrame = frame;
    wheelSprite = wheel;
    ballSprite = running;
    pocketBall = resting;
    ballRadius = trackRadius * frame->width();
}
