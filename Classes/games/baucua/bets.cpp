// Bets: a tap on a gate is pending, the Bet button sends what is pending, and the server's event confirms it.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/format.h"
#include "games/baucua/BauCuaView.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/bets/Chip.h"
#include "table/bets/NodeMucCuoc.h"
#include "table/bets/flights.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float betButtonWidth = 200, betButtonBottom = 5, pendingTextSize = 26;
constexpr float chipTextWidth = 62;
constexpr size_t mostChipsOnBoard = 200;
constexpr float takeBackSeconds = 0.5f;

}  // namespace

void BauCuaView::initGateBet() {
    // The index of a gate here is also its area in `book`, so the buttons must stay in this order.
    for (int gate = 0; gate < baucua::gateCount; ++gate) {
        gateButtons.push_back(BauCuaGate::addTo(tableSprite, gate));
        gateButtons.back()->onClick([this, gate](Node*) { onGateClick(gate); });
    }
}

// Left and right of my seat, each with the pending total above it.
void BauCuaView::initBetButtons() {
    // Returns the label, whose parent is the plate. `showPending` relies on that to hide the two
    // together.
    const auto addButton = [this](const Ref<Button>& button, float side) {
        add(button, {getViewPos()[0].x + side * betButtonWidth, button->height() / 2 + betButtonBottom});
        const auto plate = packSprite(IMG_GAME_TAVREK_BKG_MONEY_BETED_PNG);
        button->add(plate, {button->width() / 2, button->height() + plate->height() / 2});
        const auto label = ui::label("", pendingTextSize, ui::gold);
        plate->add(label, plate->centre());
        return label;
    };
    const auto cancel = ui::textButton(
        IMG_POPUP_BASE_BTN_ORANGE_PNG, CFS("label_cancel"), {betButtonWidth, 0},
        [this] { onCancelBetClick(); }, "ClickCancelBet_%s");
    const auto deal = ui::textButton(
        IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("txt_deal"), {betButtonWidth, 0}, [this] { onDealBetClick(); },
        "ClickDealBet_%s");
    cancelBetButton = cancel;
    dealBetButton = deal;
    cancelBetLabel = addButton(cancel, -1);
    dealBetLabel = addButton(deal, 1);
    // Comes after the buttons and labels are stored, because it writes to all four.
    showBetButtons(false);
}

// --- Taps

void BauCuaView::onGateClick(int gate) {
    if (!bettingOpen || deadline.isOver() || !me) return;
    if (me->money <= 0) return screens().showConfirmDialog(CFS("NOT_ENOUGHT_AVAIABLE_AG"));
    ui::clicked("ClickBet_%s", nullptr);
    onChipSelected();  // my money may have changed since
    // Unconfirmed bets are still part of `me->money`, as `onBet` takes them off only when the
    // server confirms. With 1000, of which 700 are unconfirmed, a chip of 500 is offered to the
    // book as 300.
    if (!book.choose(gate, std::min(selectedBet, me->money - book.unconfirmed()))) return;
    showMyBet(gate, Digits::grouped);
    showPending();
    gateButtons[size_t(gate)]->flash();
}

// Clears only what is pending; bets already sent are left to the server's answer. Every gate is
// redrawn, since any of them may have had a pending amount.
void BauCuaView::onCancelBetClick() {
    book.clearPending();
    showPending();
    updatebetmoney(Digits::grouped);
}

void BauCuaView::onDealBetClick() {
    if (deadline.isOver()) return;
    BetList bets;
    for (auto& [gate, amount] : book.send(myMoney())) {
        bets.push_back({baucua::gateTags[size_t(gate)], amount});
    }
    // Done before the check for an empty list, so that buttons and gates show the book as `send`
    // left it even if nothing goes out.
    showPending();
    updatebetmoney(Digits::grouped);
    if (bets.empty()) return;
    std::ranges::sort(bets, {}, &ListedBet::id);
    const BetTexts texts = writeBets(bets);
    SocketSend::betXocDia(texts.amounts, texts.ids);

    deal.sent();
    // Ends the check left from an earlier deal, or two would run side by side.
    dealBetButton->stopActions();
    // Looks once a second whether an answer can still come. It goes on until `returnSentBets`
    // stops it, here or after a refusal.
    dealBetButton->run(forever(after(1, [this] {
        if (!deal.isOpen()) returnSentBets();  // no answer can come any more
    })));
}

// Takes back bets that got no confirmation. `showPending` follows so that the buttons fit the
// changed book, and the check that waits for an answer ends.
void BauCuaView::returnSentBets() {
    book.returnSent();
    showPending();
    dealBetButton->stopActions();
}

void BauCuaView::takeRefusal() {
    // With no bet on its way, the refusal isn't about one and nothing changes here.
    if (book.sent().empty()) return;
    returnSentBets();
    // Must come last, since `returnSentBets` sets the state of this button and stops its actions.
    dealBetButton->rest(ui::glance);
}

// --- What the server confirms

void BauCuaView::onBet(Player* player, const BetList& bets) {
    SoundManager::playSFX(SOUNDS_BET_MP3);
    int64_t sum = 0;
    for (auto& [betId, amount] : bets) {
        const int gate = baucua::getIdGateByTag(betId);
        // A bet that the book doesn't accept changes neither the gate nor the sum, so it costs the
        // player nothing.
        if (!book.confirm(player->name, gate, amount)) continue;
        sum = bounded::sum(sum, amount);
        gateButtons[size_t(gate)]->showTotal(book.total(gate), book.bettors(gate).size());
        if (player == me) creatFlyChip(amount, gate);
    }
    player->updateMoney(player->money - sum, false);
    chipSelector->resetAffterBet();
    // From here on it is about my own bets, and only if at least one was accepted.
    if (player != me || sum == 0) return;
    // Together with my confirmed bets this makes `mustStay` hold me at the table.
    stateGame = PLAYING;
    showPending();
    updatebetmoney();
    screens().showToast(format(CFS("txt_successful_bet"), StringUtil::formatMoneyNumber(sum)));
}

void BauCuaView::unBet(const std::string& name) {
    Player* const player = getPlayer(name);
    if (!player) return;
    // The book gives the bets up first, so the totals read in the loop are already without them.
    const Bets returned = book.takeBack(name);
    for (auto& bet : returned) {
        gateButtons[size_t(bet.area)]->showTotal(book.total(bet.area), book.bettors(bet.area).size());
    }
    if (player != me) return;
    sendChipsHome(takeBackSeconds);
    // The counterpart of `onBet`, which took these amounts off when they were confirmed.
    me->updateMoney(me->money + returned.total(), false);
    updatebetmoney();
}

// --- Showing amounts

void BauCuaView::showBetButtons(bool isShown) {
    cancelBetButton->setVisible(isShown);
    dealBetButton->setVisible(isShown);
    showPending();
}

// The buttons work while there is something to cancel or to send.
void BauCuaView::showPending() {
    const int64_t pendingTotal = book.pending().total();
    // The parent of each label is its plate, which would otherwise stay behind empty.
    for (Label* const label : {cancelBetLabel.get(), dealBetLabel.get()}) {
        label->setText(pendingTotal > 0 ? StringUtil::formatMoneyNumber(pendingTotal) : "");
        label->parent()->setVisible(pendingTotal > 0);
    }
    for (Button* const button : {cancelBetButton.get(), dealBetButton.get()}) {
        ui::enable(button, pendingTotal > 0);
    }
}

// Shows all of my amount on the gate as the book counts it. At zero the text is empty, which takes
// the bet off the gate.
void BauCuaView::showMyBet(int gate, Digits digits) {
    const int64_t amount = book.allMine(gate);
    const std::string text =
        digits == Digits::grouped ? StringUtil::formatNumber(amount) : StringUtil::formatMoneyNumber(amount);
    gateButtons[size_t(gate)]->showMyBet(amount > 0 ? text : "");
}

void BauCuaView::updatebetmoney(Digits digits) {
    for (int gate = 0; gate < baucua::gateCount; ++gate) showMyBet(gate, digits);
}

// --- Chips. Only mine lie on the board.

Point BauCuaView::mySeatOnBoard() const {
    // Chips are children of the board, so my seat has to be turned from the table's coordinates
    // into the board's.
    return tableSprite->fromWorld(toWorld(getViewPos()[0]));
}

Ref<Chip> BauCuaView::addChip(int64_t amount, int gate, Point from) {
    // With 200 chips on the board the oldest one makes way, so the list never grows beyond that.
    if (allChips.size() >= mostChipsOnBoard) {
        allChips.front()->remove();
        allChips.erase(allChips.begin());
    }
    // Amounts with a standard chip get that chip; others get a custom one from the batch.
    const auto chip = chips::typeOf(amount) ? Chip::createWithValue(amount, gate, myName)
                                            : Chip::createSpriteBatchCustom(chipBatch, amount, gate, myName);
    chip->setTag(gate);
    // Brings any picture to the chip width of the gate: one 80 wide on a gate that wants 40 is
    // scaled by 0.5.
    chip->setScale(gateButtons[size_t(gate)]->content.chipWidth / chip->sprite->box().size.width);
    if (chip->amountLabel) ui::fit(chip->amountLabel, chipTextWidth);
    tableSprite->add(chip, from, BauCuaGate::chipLayer);
    allChips.push_back(chip);
    return chip;
}

void BauCuaView::creatFlyChip(int64_t amount, int gate) {
    const BauCuaGate& target = *gateButtons[size_t(gate)];
    // The chip stays where it lands and remains in `allChips`, so that it can be sent home or
    // removed later.
    flyChips({addChip(amount, gate, mySeatOnBoard())}, target.chipsPlace(),
             {.spread = baucua::chipSpread, .easeIn = 0.3f, .end = ChipFlight::End::stay});
}

void BauCuaView::sendChipsHome(float seconds) {
    flyChips({allChips.begin(), allChips.end()}, mySeatOnBoard(), {.seconds = seconds, .easeOut = 0.5f});
    // The flight has its own list of the chips. Emptying this one at once keeps chips of later
    // bets apart from those still flying.
    allChips.clear();
}
