// Who sits where, coming into a running hand, and leaving.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/log.h"
#include "games/stud/NodeBet.h"
#include "games/stud/ShowView.h"
#include "network/SocketSend.h"
#include "resources/ResourceCatalogue.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "tracking/TrackingManager.h"

namespace json = engine::json;
using namespace engine;
using namespace stud;

namespace {

constexpr int markedBackOpacity = 150;

std::span<const json::Value> seatRecordsOf(const json::Value& table) {
    return bounded::list(table, "ArrP", 2 * seatCount);
}

// One tick for each name, so that dropLeave can stop a waiting leave without keeping a handle to
// it.
std::string leaveTick(const std::string& name) {
    return "leave of " + name;
}

}  // namespace

// --- Seats

size_t ShowView::seatNumber(const Player* player) const {
    // Free seats hold null, so a null player must be ruled out first or he would match one.
    // Without a match the result is the size of seats: test it against seatCount before using it
    // as an index.
    const auto isHis = [player](auto& seat) { return player && seat.get() == player; };
    return size_t(std::ranges::find_if(seats, isHis) - seats.begin());
}

std::vector<Player*> ShowView::seatedPlayers() const {
    std::vector<Player*> players;
    for (auto& player : listPlayer) {
        if (seatNumber(player) < seatCount) players.push_back(player);
    }
    return players;
}

Player* ShowView::seatedPlayer(const std::string& name) const {
    Player* const player = getPlayer(name);
    return seatNumber(player) < seatCount ? player : nullptr;
}

// The seats depend on how many sit. While a hand lies on the table, a newcomer takes one that is free, or
// mine if I only watch.
void ShowView::updateViewPostions() {
    for (auto& seat : seats) {
        // The name must still lead to the same object. Whoever came back as a new one loses the
        // old seat and is given one like a newcomer.
        const bool stays = isHandOnTable && seat && getPlayer(seat->name) == seat;
        if (!stays || (isWatching && seat == me)) seat = nullptr;
    }
    if (me && !isWatching) giveSeat(me);
    for (auto& player : listPlayer) {
        if (player != me) giveSeat(player);
    }
    if (me) giveSeat(me);  // who watches a full table has none
}

void ShowView::giveSeat(Player* player) {
    if (seatNumber(player) < seatCount) return;
    const size_t usual = size_t(getDynamicIndexOf(player));
    // The usual seat comes first, then the fixed order. If 2 is usual but taken, the search goes
    // on with 1, 4, 2, 3 and at last mine.
    const auto choices = player == me ? std::vector<size_t>{0} : std::vector<size_t>{usual, 1, 4, 2, 3, 0};
    // The bound is tested before the seat is read, so a usual index outside the table is passed
    // over.
    const auto free = std::ranges::find_if(choices, [&](size_t i) { return i < seatCount && !seats[i]; });
    PlayerView* const view = player->view;
    view->setVisible(free != choices.end());
    if (free == choices.end()) return;
    seats[*free] = player;
    const Point place = getViewPos()[*free];
    // A view still at the origin has not been placed yet and appears without a jump; one that
    // changes its seat grows from a tenth of its size.
    if (view->place() != Point() && view->place() != place) {
        view->setScale(0.1f);
        view->run(scaleTo(0.2f, 1));
    }
    view->setPlace(place);
}

// --- Snapshots

void ShowView::beginSnapshot(const Document& table) {
    // Whoever is listed here is at the table, so a leave that still waits for him must not throw
    // him out later.
    for (auto& record : seatRecordsOf(table)) dropLeave(json::text(record, "N"));
    firstBetName.clear();
    // Watching is cleared here, so handleVtable has to set it after this call, not before.
    isHandFinished = isWatching = false;
}

void ShowView::handleStable(const Document& table) {
    // Without a player list the message is no snapshot, and the waiting leaves and the flags stay
    // as they are.
    if (json::member(table, "ArrP").IsArray()) beginSnapshot(table);
    GameView::handleStable(table);
}

void ShowView::handleJtable(const Document& record) {
    dropLeave(json::text(record, "N"));
    GameView::handleJtable(record);
}

void ShowView::handleRjtable(const Document& table) {
    nodeNotiJoin->setVisible(false);  // I bought in long ago, and it may be my turn
    beginSnapshot(table);
    GameView::handleRjtable(table);
    // The cards and bets are matched to players by name, so this comes after the base class has
    // handled the table.
    restoreHand(table);
    if (!amInHand()) return;
    if (!me->cards.empty()) me->cards.front()->setDark(true);
    isMeAllIn = me->money == 0;
    offerMyStack();
}

void ShowView::handleVtable(const Document& table) {
    beginSnapshot(table);
    isWatching = true;
    GameView::handleVtable(table);
    // The full amount has to be saved before the buy-in replaces it: with 50000 and a stake of
    // 100, offTableMoney is 50000 and money 20000.
    me->offTableMoney = me->money;
    me->money = buyIn(betMoney, me->money);
    me->updateMoney();
    restoreHand(table);
}

void ShowView::restoreHand(const Document& table) {
    isHandOnTable = true;
    totalPot = bounded::balance(table, "pot");
    showPot();
    for (auto& record : seatRecordsOf(table)) {
        Player* const player = seatedPlayer(json::text(record, "N"));
        if (!player) continue;
        player->handBet = bounded::balance(record, "totalChipBet");
        if (player->handBet >= betMoney)
            hasActionInHand = true;  // else a call would pass for the opening bet
        for (const int code : bounded::cards(record, "Arr", fullHand)) dealCard(player, code, false);
        // An empty stack alone does not mean all-in; there must be chips of his in this hand.
        if (player->money == 0 && player->handBet > 0) setState(Move::allIn, seatNumber(player));
        if (json::text(record, "playerStatus") != "Fold") continue;
        showFolded(player);
        player->folded = stateGame == PLAYING;
    }
    // What the pot holds beyond allBets() is put down to players who have left: 1000 against 700
    // leaves 300. A smaller pot gives 0, not a debt.
    betsOfGone = std::max<int64_t>(totalPot - allBets(), 0);
}

void ShowView::bringMoreChip(const std::string& name, int64_t chip, int64_t ag) {
    Player* const player = getPlayer(name);
    if (!player) return;
    player->money = chip;
    player->offTableMoney = ag;
    player->updateMoney();
}

// --- Leaving

// Who leaves during my hand keeps his seat and his cards until it is over.
void ShowView::handleLtable(const std::string& name, int errorCode, const std::string& message) {
    trace("on leave override in SHOW, name leave = %s   %d", name.c_str(), stateGame);
    const Player* const player = getPlayer(name);
    // The tick has to stop even if the player is already gone, or it would come back every second
    // for nobody.
    if (!player) return dropLeave(name);
    if (stateGame == PLAYING) {
        return every(1, leaveTick(name), [=, this](float) {
            trace("Delay leave override in SHOW, name leave = %s", name.c_str());
            // The strings are copied because name and message live in the tick's own closure,
            // which the call may destroy.
            handleLtable(std::string(name), errorCode, std::string(message));  // it replaces this tick
        });
    }
    dropLeave(name);
    // His bet and his seat are read before the base class handles the leave. The chips stay in the
    // pot, so they move over to betsOfGone.
    betsOfGone = bounded::sum(betsOfGone, player->handBet);
    if (const size_t seat = seatNumber(player); seat < seatCount) hideSeatItems(seat);
    GameView::handleLtable(name, errorCode, message);
    if (listPlayer.size() <= 1) resetGame();
}

void ShowView::dropLeave(const std::string& name) {
    stopTick(leaveTick(name));
}

// The server hears of every press, and takes a second one for "I stay".
void ShowView::onBackClick(Node*) {
    TrackingManager::SendTracking(TRACKING_TYPE::ClickBack_);
    SoundManager::playSFX(SOUNDS_CLICK_FEATURE_MP3);
    // Flipped on every press, even when nothing is shown for it, to keep in step with the message
    // sent below.
    isLeaveMarked = !isLeaveMarked;
    hideGroupMenu();
    SocketSend::sendBackGame();
    // Between hands a press needs no mark, but a button that is already turned must still be
    // turned back.
    if (stateGame != PLAYING && !btnBack->isFlipX()) return;
    btnBack->setFlipX(isLeaveMarked);
    btnBack->setOpacity(isLeaveMarked ? markedBackOpacity : 255);
    screens().showToast(CFS(isLeaveMarked ? "minidice_sign_leave_table" : "minidice_unsign_leave_table"));
}
