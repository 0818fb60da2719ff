// My bets. A touch on the board makes one pending, Bet sends those that are, and the server confirms them.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/log.h"
#include "engine/touch.h"
#include "games/roulette/RoultteView.h"
#include "games/roulette/layout.h"
#include "games/roulette/rules.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float chipScale = 0.5f;
constexpr float chipThickness = 3;  // each chip of a pile lies so much higher, up to `highestPile`
constexpr std::ptrdiff_t highestPile = 5;
constexpr size_t mostChipsOnTable = 2000;

constexpr Point dropHeight = {0, 20}, clearRise = {0, 10};
constexpr float dropSeconds = 0.4f, dropFade = 0.2f, clearSeconds = 0.2f, clearFade = 0.3f;
constexpr float badgeMargin = 16;
constexpr int disabledCaption = 120;  // its opacity

constexpr float dealRest = 2;  // seconds in which a second tap on Bet sends nothing

// The caption is taken to be the button's last child. A child put on top of it would be dimmed in
// its place.
void enable(Button* button, bool isEnabled) {
    ui::enable(button, isEnabled);
    button->children().back()->setOpacity(isEnabled ? 255 : disabledCaption);
}

}  // namespace

// --- Touches

Gate* RoultteView::gateAt(Point world) const {
    const auto cell = roulette::cellAt(boardSprite->fromWorld(world));
    return cell ? gates[*cell].get() : nullptr;
}

bool RoultteView::touchBegan(const Touch& touch) {
    // It stays empty until the finger moves, so for a plain tap touchEnded looks up the cell from
    // the touch itself.
    hoverGate = nullptr;
    touchOnBoard = me && isBetTime && gateAt(touch.place);
    return touchOnBoard;
}

void RoultteView::touchMoved(const Touch& touch) {
    if (!me || !isBetTime) return;
    hideHighlights();
    // Off the board this becomes null and nothing is lit. If the finger is lifted there,
    // touchEnded finds no cell either and no bet is laid.
    hoverGate = gateAt(touch.place);
    if (hoverGate) highlight(hoverGate, false);
}

void RoultteView::touchEnded(const Touch& touch) {
    Gate* const gate = hoverGate ? hoverGate.get() : gateAt(touch.place);
    hoverGate = nullptr;
    // The exchange stands first so that the flag is cleared even if betting has closed since the
    // touch began.
    if (!std::exchange(touchOnBoard, false) || !me || !isBetTime) return;
    hideHighlights();
    if (gate) onClickBetGate(gate);
}

// The numbers that it covers, and itself if it is large enough.
void RoultteView::highlight(Gate* gate, bool flash) {
    for (const int number : gate->getListGate()) gates[number]->onClickBet(flash, !flash);
    if (gate->getNumGate() < roulette::mainCellCount) gate->onClickBet(flash, !flash);
}

void RoultteView::hideHighlights() {
    for (auto& gate : gates) gate->onClickBet(false, false);
}

// --- Chips

RoultteView::Chips RoultteView::createChip(int64_t amount) {
    Chips made;
    // At the limit the list comes back empty. The bet itself still stands in the book and is only
    // not drawn.
    if (allChips->children().size() >= mostChipsOnTable) return made;
    for (const int64_t value : roulette::splitIntoChips(amount, chipSelector->chipValues)) {
        made.push_back(Chip::createWithValueTemple(value));
        made.back()->setScale(chipScale);
        allChips->add(made.back());
    }
    return made;
}

// On top of those that lie on the cell. They are added to `list`.
RoultteView::Chips RoultteView::layChips(int cell, int64_t amount, Chips& list) {
    // A gate's place counts from the corner of the board, so the board's origin is added to get a
    // place on the table.
    const Point middle = boardSprite->box().origin + gates[cell]->place();
    // Counted before new chips join either list, then raised by one per chip. The first chip of a
    // cell lies at 0, the second 3 higher, and from the sixth on they all lie 15 higher.
    auto below = std::ranges::count(listChipsBeted, cell, &Chip::tagIndex) +
                 std::ranges::count(clientChips, cell, &Chip::tagIndex);
    const Chips chips = createChip(amount);
    for (auto& chip : chips) {
        chip->tagIndex = cell;
        chip->setPlace(middle + Point{0, chipThickness * std::min(below++, highestPile)});
        list.push_back(chip);
    }
    return chips;
}

// Chips, badges and buttons show what the book has as sent and pending.
void RoultteView::refreshClientBets() {
    // The list is emptied before anything is laid, as layChips counts it to find the height of a
    // pile. Sent bets go down first, so pending ones lie on top.
    for (auto& chip : std::exchange(clientChips, {})) chip->remove();
    for (auto& [cell, amount] : book.sent()) layChips(cell, amount, clientChips);
    for (auto& [cell, amount] : book.pending()) layChips(cell, amount, clientChips);
    updateMoneyLabelClearDeal();
    setEnableButton(!book.pending().empty(), !book.pending().empty());
}

void RoultteView::updateMoneyLabelClearDeal() {
    for (Label* const label : {clearTotalLabel.get(), dealTotalLabel.get()}) {
        label->setText(StringUtil::formatNumber(book.unconfirmed()));
        ui::fit(label, label->parent()->width() - badgeMargin);
    }
}

void RoultteView::setEnableButton(bool canDeal, bool canClear) {
    enable(doubleButton, !book.mine().empty());
    enable(rebetButton, !hasBetThisRound && !book.lastRound().empty());
    enable(dealButton, canDeal);
    enable(clearButton, canClear);
}

// --- Pending

void RoultteView::onClickBetGate(Gate* gate) {
    ui::clicked();
    const long long amount = chipSelector->getSelectedGold();
    trace("---->    onClickBetGate %d   GOLD %lld", gate->getNumGate(), amount);
    onBetClient(amount, gate);
}

bool RoultteView::isOverLimit(int cell, int64_t amount) const {
    // An amount that brings the cell exactly to the limit is still allowed.
    return book.allMine(cell) + amount > roulette::mostStakesOnCell * betMoney;
}

void RoultteView::onBetClient(int64_t amount, Gate* gate) {
    highlight(gate, true);
    const int cell = gate->getNumGate();
    if (isOverLimit(cell, amount)) return screens().showConfirmDialog(CFS("txt_msg_maxbet_roulette"), false);
    // Read before `choose` adds this bet. Bet and Clear need switching on only when the first
    // pending bet appears.
    const bool isFirst = book.pending().empty();
    if (!book.choose(cell, amount)) return;
    if (isFirst) setEnableButton(true, true);
    for (auto& chip : layChips(cell, amount, clientChips)) {
        // The move takes the chip's final place as its goal before the chip is lifted by 20 and
        // made transparent, so these lines can't change order.
        chip->run(together(fadeIn(dropFade), moveTo(dropSeconds, chip->place())));
        chip->setOpacity(0);
        chip->setPlace(chip->place() + dropHeight);
    }
    updateMoneyLabelClearDeal();
}

void RoultteView::onClickClearBet() {
    // Taking the chips out of the list lets them fade and remove themselves; refreshClientBets
    // would otherwise remove them at once. It then lays the sent bets again, since only pending
    // ones are cleared.
    for (auto& chip : std::exchange(clientChips, {})) {
        chip->stopActions();
        chip->run(sequence(together(fadeOut(clearFade), moveBy(clearSeconds, clearRise)), removeSelf()));
    }
    book.clearPending();
    refreshClientBets();
}

void RoultteView::onClickDoubleBet() {
    if (!canRepeat(book.mine())) return;
    repeatBets(book.mine());
    // This has to come last: repeatBets refreshes the buttons, which can switch Double on again.
    enable(doubleButton, false);
}

void RoultteView::onClickRebet() {
    if (!canRepeat(book.lastRound())) return;
    // Set before repeatBets, whose refresh of the buttons then switches Rebet off.
    hasBetThisRound = true;
    repeatBets(book.lastRound());
}

// Says so if I can't.
bool RoultteView::canRepeat(const Bets& bets) {
    // Pending bets aren't taken off the balance because repeatBets clears them first. With a
    // balance of 1000 and 300 sent, bets of up to 700 can be repeated.
    if (bets.total() <= user().ag - book.sent().total()) return true;
    screens().showConfirmDialog(CFS("not_enought_gold"), false);
    return false;
}

// In place of those that are pending.
void RoultteView::repeatBets(const Bets& bets) {
    book.clearPending();
    refreshClientBets();
    bool isLimitTold = false;
    for (auto& [cell, amount] : bets.byArea()) {
        // The first bet over the limit goes on to onBetClient, which shows the message and lays
        // nothing. Later ones are skipped, so three such bets give one message.
        if (isOverLimit(cell, amount) && std::exchange(isLimitTold, true)) continue;
        onBetClient(amount, gates[cell]);
    }
}

// --- Sent

void RoultteView::onClickDealBet() {
    if (isDealing || deadline.isOver() || book.pending().empty()) return;
    std::vector<std::vector<int>> numbers;
    std::vector<long long> amounts;
    for (auto& [cell, amount] : book.send(user().ag)) {
        // The two lists run in parallel. The server gets the numbers a cell covers and not its
        // index, and handleBet finds the cell again from such a list.
        numbers.push_back(gates[cell]->getListGate());
        amounts.push_back(amount);
    }
    refreshClientBets();  // my balance may have cut some
    if (amounts.empty()) return screens().showConfirmDialog(CFS("not_enought_gold"), false);
    SocketSend::sendBetRoultte(numbers, amounts);

    isDealing = true;
    // Both timers run on this button: one ends the rest after 2 seconds, the other looks every
    // second whether an answer can still come. Stopping its actions ends an earlier pair here, and
    // both in stopWaitingForServer.
    dealButton->stopActions();
    dealButton->run(after(dealRest, [this] { isDealing = false; }));
    deal.sent();
    dealButton->run(forever(after(1, [this] {
        if (!deal.isOpen()) returnSentBets();  // no answer can come any more
    })));
}

void RoultteView::returnSentBets() {
    book.returnSent();
    refreshClientBets();
    stopWaitingForServer();
}

// The words may be about Spin. Then the server still confirms the bets.
void RoultteView::takeRefusal() {
    if (book.sent().empty()) return;
    returnSentBets();
    dealButton->rest(dealRest);
}

void RoultteView::stopWaitingForServer() {
    isDealing = false;
    dealButton->stopActions();
}

// --- Confirmed

void RoultteView::handleBet(int64_t playerId, const Document& bets, int64_t totalBet) {
    if (playerId != user().userId) return;
    stateGame = PLAYING;
    hasBetThisRound = true;
    isDealing = false;
    SoundManager::playSFX(SOUNDS_BET_MP3);

    for (auto& chip : std::exchange(clientChips, {})) chip->remove();  // the piles start without them
    for (auto& bet : bounded::list(bets, roulette::cellCount)) {
        const std::vector<int> numbers = bounded::ints(bet, "numArr", roulette::pocketCount);
        const long long amount = bounded::balance(bet, "betAmount");
        const auto gate = std::ranges::find_if(gates, [&](auto& gate) { return gate->compareGate(numbers); });
        // If no cell covers exactly these numbers, this is `cellCount`, one past the last cell.
        // Chips are laid only for a bet that the book accepts.
        const int cell = int(gate - gates.begin());
        if (!book.confirm(myName, cell, amount)) continue;
        trace("--> Bet gate:  %d - %lld", cell, amount);
        layChips(cell, amount, listChipsBeted);
    }
    // While some sent bets are still unconfirmed, the timer goes on and can return them.
    if (book.sent().empty()) stopWaitingForServer();
    // Bets still sent or pending get new chips here, on top of the confirmed piles.
    refreshClientBets();

    setRoundBetTotal(bounded::sum(roundBetTotal, totalBet));
    // The balance shown doesn't fall below zero: 500 less a total of 600 gives 0.
    user().ag = std::max<int64_t>(user().ag - totalBet, 0);
    updateMoney();
}
