// What stands on the table, and how it is cleared.
#include "games/stud/ShowView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "games/stud/NodeBet.h"
#include "games/stud/ShowGuideView.h"
#include "games/stud/layout.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/bets/BoxBetMoney.h"
#include "table/view/layers.h"
#include "ui/Sheet.h"
#include "ui/widgets.h"

using namespace engine;
using namespace stud;

namespace {

constexpr Point dealerFromPot{0, 148}, tipFromPot{102, 162}, emblemFromPot{0, -76};
constexpr Point stakeFromMenu{10, 0};
constexpr float leaveMarkDrop = 45;
constexpr float actionIconScale = 0.85f;
constexpr Size actionPlate{150, 40};  // it begins under the icon, and is scaled with it
constexpr float actionTextLeft = 26, actionTextSize = 27;
constexpr Size myHandKind{270, 50}, theirHandKind{232, 42};
constexpr Color handKindColor{255, 255, 50};
constexpr const char* actionTextName = "action";

constexpr float noticeDelay = 1, noticeSeconds = 5;
constexpr Size noticeSize{704, 300};
constexpr float noticeHeightUnderToast = 0.35f;  // of the screen; a watcher is told that he watches
constexpr float noticeTextY = 180, noticeButtonY = 66, noticeButtonWidth = 180;

struct MoveLook {
    const char *picture, *caption;
};
// Indexed by int(move), so the order must follow stud::Move. The first entry only keeps the place
// of none, for which setState returns before it looks here.
constexpr MoveLook moveLooks[] = {{"call", "show_lb_call"},  // none: hidden
                                  {"raise", "show_lb_raise"}, {"check", "show_lb_check"},
                                  {"fold", "show_lb_fold"},   {"all_in", "show_lb_allin"},
                                  {"call", "show_lb_call"}};

// The icon with its word.
Ref<Sprite> makeActionIcon() {
    const auto icon = ui::sprite(format(IMG_GAME_SHOW_IC_S_PNG, "call"), actionIconScale);
    const auto plate = ui::plate(IMG_GAME_BOX_BET_BG_PNG, actionPlate);
    plate->setAnchor({0, 0.5f});
    icon->add(plate, icon->centre(), -1);
    const auto text = ui::label("", actionTextSize);
    // setState finds the label by this name when it changes the word.
    text->setName(actionTextName);
    // The plate starts at the icon's centre and the text has the part from 26 to 150. The middle
    // of that is 88, and 4 less puts the label 84 to the right.
    icon->add(text, icon->centre() + Point{(actionTextLeft + actionPlate.width) / 2 - 4, 0});
    return icon;
}

// Multiplies the scale that the node already has, so it must run once for each node: a second run
// would make it smaller again.
void shrink(Node* node) {
    node->setScale(node->scale() * narrowing());
}

void putByPot(Node* node, Point offset) {
    node->setPlace(fromPot(offset));
    shrink(node);
}

}  // namespace

// The order matters. resetRound at the end cancels the timelines, empties the groups, hides the
// bet buttons and goes through the lists of every seat, so all of these must exist by then.
void ShowView::initView() {
    turnSteps = Timeline::addTo(this);
    swapSteps = Timeline::addTo(this);
    actionFinish = Timeline::addTo(this);
    timeSwap = TableCountdown::addTo(this, TableCountdown::Last::zero);
    // The guide opens at the first kind of hand, not at how to play, until the player turns to
    // another page.
    guideTab = ShowGuideView::firstHandTab;

    initTableView();
    initAnimation();
    const auto panel = NodeBet::create();
    add(panel, betPanelZ);
    nodeBet = panel;
    nodeCard = ui::addGroup(this, cardsZ);
    nodeChip = ui::addGroup(this, flyingChipsZ);
    nodeSwap = ui::addGroup(this, swapZ);
    nodeNotiJoin = ui::addGroup(this, noticeZ);
    spAutoExit->setY(spAutoExit->place().y - leaveMarkDrop);
    nodeNotiJoin->run(after(noticeDelay, [this] { show_noti_join(); }));
    resetRound();
}

void ShowView::initTableView() {
    setBackground(packResourcePath(IMG_GAME_SHAN2_TABLE_JPG));
    if (spTableName) putByPot(spTableName, emblemFromPot);
    setPot(0);
    putByPot(spPot, {});
    // Seats are added in rising order, because the lists are filled by push_back and later read by
    // seat number.
    for (size_t seat = 0; seat < seatCount; ++seat) addSeatItems(seat);
}

void ShowView::addSeatItems(size_t seat) {
    const Point place = getViewPos()[seat];
    const SeatLayout layout = seatLayout(seat);
    // Each item starts hidden, is shrunk once and stands at an offset from its seat.
    const auto put = [&](auto& list, const auto& item, Point offset, int z) {
        item->setVisible(false);
        shrink(item);
        add(item, place + offset, z);
        list.push_back(item);
    };
    put(listBoxBet, BoxBetMoney::create(), layout.betBox, betsZ);
    put(listIconAction, makeActionIcon(), layout.actionIcon, betsZ);
    put(listIconDealer, Sprite::create(IMG_GAME_ICON_DEALER_PNG), layout.dealerMark, 0);
    // My own seat gets none, so this list is one behind the others: seat 1 has item 0.
    if (seat > 0)
        put(listAnimSwap, animation(ANIMATION_SHANKOEMEE_READY_BET_SLAP_JSON), layout.swapStatus, 0);

    const auto frame = ui::plate(IMG_GAME_SHOW_BG_RESULT_PNG, seat == 0 ? myHandKind : theirHandKind);
    put(listBgResult, frame, layout.handKind, handKindZ);
    const auto kind = ui::label("", seat == 0 ? 30 : 26, handKindColor);
    // The name is a child of the frame, so hiding the frame hides it too.
    frame->add(kind, frame->centre());
    listLbResult.push_back(kind);
}

void ShowView::initAnimation() {
    setAnimationWinLose(getViewPos());
    for (auto& win : listAnimWin) shrink(win);
    addDealer();
    putByPot(animDealer, dealerFromPot);
    putByPot(btnShowExtra, tipFromPot);
    // The click only sends the request. The tip itself is played when the server's "tip" event
    // reaches takeTip.
    btnShowExtra->onClick([](Node* sender) {  // only this table reports its tips
        ui::clicked("ClickTip_%s", SOUNDS_CLICK_FEATURE_MP3);
        SocketSend::sendTipDealer();
        sender->rest(ui::glance);
    });
    animStart = showAnimation(ANIMATION_SHANKOEMEE_START_SKELETON_JSON, "start_eng", ui::at(0.5f, 0.5f), 0);
    animStart->setVisible(false);
}

// Id and stake stay beside the buttons however long they are: below them a seat would hide them.
void ShowView::setGameConfig(int64_t bet, int table, int seconds) {
    GameView::setGameConfig(bet, table, seconds);
    lbTableInfo->setPlace(Point{btnMenu->box().right(), btnMenu->place().y} + stakeFromMenu);
}

// The purse is asked for anew. Until the answer comes it must not be my last stack, which may be empty.
void ShowView::left() {
    SocketSend::getInfoKet();
    // The amount can only rise here: with 0 in `ag` and 5000 in offTableMoney it becomes 5000,
    // while a larger `ag` stays as it is.
    if (me) user().ag = std::max(user().ag, me->offTableMoney);
    GameView::left();
}

void ShowView::show_noti_join() {
    // The buy-in is worked out from the larger of the two known amounts. Without a player of my
    // own only the account counts.
    const int64_t chips = buyIn(betMoney, std::max(user().ag, me ? me->offTableMoney : 0));
    const auto text = ui::label(format(CFS("txt_noti_join_show"), user().getDisplayName(),
                                       StringUtil::formatNumber(betMoney), StringUtil::formatNumber(chips)),
                                30, colors::black);
    text->setAlign(Align::centre);
    text->setMaxWidth(0.85f * noticeSize.width);
    const auto sheet = Sheet::withCrest(noticeSize);
    sheet->add(text, {noticeSize.width / 2, noticeTextY});
    sheet->add(ui::textButton(
                   IMG_POPUP_BASE_BTN_BLUE_PNG, CFS("ok"), {noticeButtonWidth, 0},
                   [this] { nodeNotiJoin->setVisible(false); }, "ClickClodeNotiJoin_%s"),
               {noticeSize.width / 2, noticeButtonY});
    nodeNotiJoin->add(ui::plate(IMG_COMMON_BKG_BLACK_PNG, screenSize()), ui::at(0.5f, 0.5f));
    nodeNotiJoin->add(sheet, ui::at(0.5f, stateGame == VIEWING ? noticeHeightUnderToast : 0.5f));
    // The notice goes by itself after five seconds if OK has not hidden it before. startGame also
    // hides it, one second into a hand.
    nodeNotiJoin->run(after(noticeSeconds, hide()));
}

void ShowView::showRule() {
    const auto guide = ShowGuideView::create(EFFECT_TYPE::ZOOM);
    // A guide that already has a parent is on show, so a second request changes nothing.
    if (guide->parent()) return;
    // The page is opened before `turned` is set below. From then on each turned page is kept in
    // guideTab, and the next opening starts there.
    guide->onClickGuideBtn(guideTab);
    guide->turned = [this](size_t tab) { guideTab = tab; };
    add(guide, layers::guide);
}

// --- During a hand

void ShowView::setState(Move move, size_t seat) {
    Sprite* const icon = listIconAction[seat];
    icon->setVisible(move != Move::none);
    // With none the icon is hidden and keeps its old picture and word; the next real move
    // overwrites both.
    if (move == Move::none) return;
    const MoveLook& look = moveLooks[int(move)];
    icon->setPicture(format(IMG_GAME_SHOW_IC_S_PNG, look.picture));
    Label* const text = icon->child<Label>(actionTextName);
    text->setText(CFS(look.caption));
    // The word may take 150 - 26 - 12 = 112 of the plate's width.
    ui::fit(text, actionPlate.width - actionTextLeft - 12);
}

// The pot on the table and the bet panel both take their amount from totalPot, so set that first
// and then call this.
void ShowView::showPot() {
    setPot(totalPot);
    nodeBet->potBet = totalPot;
    nodeBet->updatePotValue(totalPot);
}

// --- After it

void ShowView::hideSeatItems(size_t seat) {
    for (auto* list : {&listAnimWin, &listAnimLose, &listAnimDraw}) (*list)[seat]->setVisible(false);
    listBoxBet[seat]->setValue(0);
    listBgResult[seat]->setVisible(false);
    setState(Move::none, seat);
}

// Clears the table for the next hand. Whatever acts later is stopped before the cards and chips
// are removed, or a delayed step could still work on a table that has been emptied. The order
// further down matters as well: amounts are zeroed before they are shown, and flags before the
// seats are gone through.
void ShowView::resetRound() {
    GameView::resetRound();
    turnSteps->cancel();
    actionFinish->cancel();
    endSwapTime();
    stopTick("updateShowCard");
    nodeCard->removeAll();
    nodeChip->removeAll();
    nodeBet->setVisibleAllButtonBet(false);
    for (size_t seat = 0; seat < seatCount; ++seat) hideSeatItems(seat);
    for (auto& player : listPlayer) {
        // The loop takes everyone in listPlayer, also those without a seat.
        player->handBet = player->roundBet = 0;
        player->folded = player->hiddenCardPending = false;
        player->setReady(player->ready);  // who has folded is dark
        player->updateMoney();            // his share may not have landed
    }

    // Zero means that no open card is known for the seat, and updateShowCard passes over it.
    listIdFirstCard = {};
    maxChipBet = myChipBet = totalPot = betsOfGone = nodeBet->lastCallValue = 0;
    isHandOnTable = isMeAllIn = isFirstBetShown = hasActionInHand = isFirstTurn = isSwapStarted = false;
    // Must follow the zeroing of totalPot, or the old pot would be shown again.
    showPot();
    // Comes last because players keep their seats while isHandOnTable is set, and it has just been
    // cleared.
    updateViewPostions();
}

void ShowView::resetGame() {
    // The state is set first, as beginIfWatching does with VIEWING, so that the reset already runs
    // under the new one.
    stateGame = WAITING;
    resetRound();
}
