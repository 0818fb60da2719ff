#include "games/baucua/BauCuaView.h"

#include <algorithm>

#include "core/bounded.h"
#include "core/managers.h"
#include "engine/format.h"
#include "games/baucua/BauCuaHistory.h"
#include "games/baucua/BauCuaPlayers.h"
#include "network/SocketSend.h"
#include "network/roundClock.h"
#include "table/Player.h"
#include "table/bets/Chip.h"
#include "table/bets/NodeMucCuoc.h"
#include "table/bets/ResultOverlay.h"
#include "table/view/TableCountdown.h"
#include "table/view/narrowing.h"
#include "table/view/parts.h"
#include "tracking/VUQSocketIO.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float boardDrop = 20;  // below the middle of the screen
constexpr Point selectorPlace{0, -30};
constexpr int longestResumedClock = 15, resumedClockMargin = 3;  // seconds

}  // namespace

BauCuaView::BauCuaView()
    : book(baucua::gateCount, myName),
      startTimeline(Timeline::addTo(this)),
      countdown(TableCountdown::addTo(this, TableCountdown::Last::zero)) {
    countdown->countIn(session().timeDice);
}

// Defined here, where the classes that the header only declares are complete.
BauCuaView::~BauCuaView() = default;

void BauCuaView::initView() {
    // Has to be first: it makes the board, to which `initGateBet` adds the gates.
    initTableView();
    initCasinoCoins();
    initGateBet();
    initBetButtons();
    initAnimation();
    history = BauCuaHistory::addTo(this);
    morePlayers = BauCuaPlayers::addTo(this);
    resultOverlay = ResultOverlay::addTo(this);
    // Asked for last, since the answer is handed to `history`, which must exist by then.
    SocketSend::getHistoryBauCua();
}

void BauCuaView::initTableView() {
    setBackground(packResourcePath(IMG_GAME_TAVREK_BACKGROUND_JPG));
    lbTableInfo->setVisible(false);
    btnCamera->setPlace(btnMenu->place() + Point{1.1f * btnMenu->width(), 0});
    spAutoExit->setPlace(spAutoExit->place() - Point{0, 30});

    const auto board = packSprite(IMG_GAME_TAVREK_BKG_TABLE_PNG, narrowing());
    add(board, ui::at(0.5f, 0.5f) - Point{0, boardDrop});
    tableSprite = board;

    // `addChip` makes the chips for amounts that are no standard chip from this batch.
    const auto batch = Batch::create(format(IMG_GAME_CHIP_D_PNG, 1));
    add(batch);
    chipBatch = batch;
}

void BauCuaView::initCasinoCoins() {
    const auto selector = NodeMucCuoc::create();
    add(selector, selectorPlace);
    chipSelector = selector;
    selector->setCallBack([this] { onChipSelected(); });
    selector->resetAffterBet();
}

void BauCuaView::onChipSelected() {
    selectedBet = chipSelector->getSelectedGold();
    if (me) selectedBet = std::min(selectedBet, me->money);
}

int BauCuaView::getIDchipByMoney(int64_t amount) {
    const CHIP_TYPE type = chips::typeOf(amount);
    return type ? type : -1;
}

// --- Who is at the table

void BauCuaView::handleStable(const Document& table) {
    GameView::handleStable(table);
    resumeRound(table);
}

void BauCuaView::handleRjtable(const Document& table) {
    GameView::handleRjtable(table);
    resumeRound(table);
}

void BauCuaView::handleCtable(const Document& table) {
    GameView::handleCtable(table);
    morePlayers->reloadListMorePlayer();
}

void BauCuaView::handleVtable(const Document& table) {
    GameView::handleVtable(table);
    morePlayers->reloadListMorePlayer();
}

// "T" is the time left here, and "S" tells whether it is time for bets.
void BauCuaView::resumeRound(const Document& table) {
    morePlayers->reloadListMorePlayer();
    const int seconds = bounded::seconds(table, "T");
    // The players are listed in any case, but clock and buttons start only when time is left and
    // bets are being taken.
    if (seconds == 0 || json::integer(table, "S") != 1) return;
    deadline.tell(float(seconds));
    // The clock is capped and then shortened: 20 seconds left give 15 - 3 = 12, and 8 give 5. The
    // deadline above gets the full time.
    setTimeStart(std::min(roundClock::secondsLeft(seconds), longestResumedClock) - resumedClockMargin);
    showBetButtons(true);
    startCountDown();
}

void BauCuaView::handleJtable(const Document& seat) {
    GameView::handleJtable(seat);
    morePlayers->reloadPlayer(json::text(seat, "N"));
}

void BauCuaView::handleLtable(const std::string& name, int errorCode, const std::string& message) {
    GameView::handleLtable(name, errorCode, message);
    morePlayers->reloadPlayer(name);
}

void BauCuaView::congTienAm(const std::string& name, int64_t amount) {
    GameView::congTienAm(name, amount);
    if (isMyName(name)) nodeEffect->run(after(2, [] { VUQSocketIO::getInstance()->emitUpdateInfo(); }));
}

// A bet on its way to the server will most likely be in play.
bool BauCuaView::mustStay() const {
    // Sent bets hold me at the table in any state, confirmed ones only while the round is on. Bets
    // that are merely pending don't.
    return !book.sent().empty() || (stateGame == PLAYING && !book.mine().empty());
}

void BauCuaView::resetRound() {
    GameView::resetRound();
    closeBetting();
    book.clear();
    clearGates();
    for (auto& gate : gateButtons) gate->resetLook();
    // `allChips` is emptied before the loop starts, and the list taken out of it keeps the chips
    // alive while they are removed.
    for (auto& chip : std::exchange(allChips, {})) chip->remove();
    restBowl();
    resultOverlay->setVisible(false);
}
