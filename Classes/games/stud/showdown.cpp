// The end of a hand. The server has decided; this shows it, step by step.
#include <algorithm>
#include <memory>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "games/stud/NodeBet.h"
#include "games/stud/ShowView.h"
#include "games/stud/layout.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/bets/flights.h"
#include "tracking/VUQSocketIO.h"
#include "ui/widgets.h"

namespace json = engine::json;
using namespace engine;
using namespace stud;

namespace stud {

// One player's part of the final message, copied out of it because it is shown only after the
// message has been handled.
struct Result {
    std::string name, kind;
    std::vector<int64_t> returned;  // out of the pot
    int64_t win = 0, stack = 0;     // a stack below 0: not told
    std::vector<int> cards;
};

// What the steps of one showdown share. settle fills in the shares, winners and my totals,
// splitPot adds the piles, and payShare and tellResult read them. Each step holds a shared
// pointer, so it lives until the last of them is gone.
struct Showdown {
    struct Pile {
        ChipList chips;
        Weak<Label> amount;
    };
    std::vector<Share> shares;
    std::vector<Pile> piles;           // one for each share, once the pot is split
    std::vector<std::string> winners;  // the first is named in the chat
    std::string winnerDisplayName;
    int64_t winnerChips = 0, myWin = 0, myLoss = 0;
    std::vector<int> listCardWinner;
};

}  // namespace stud

namespace {

constexpr size_t mostReturns = 16;  // of one player
constexpr float beforeShowdown = 1.2f, untilWaiting = 3, untilReset = 15.5f;
// sharesToShow leaves at most one share for each of the five seats, or five as they came. Those
// are paid at 4.5, 6.5, 8.5, 10.5 and 12.5 seconds, and the last lands at 13.3, before the reset
// at 15.5. Longer gaps need a later reset.
constexpr float handKindDelay = 0.5f, splitTime = 2, firstPayTime = 4.5f, payGap = 2;

constexpr int pileChips = 5;
constexpr float pileFlight = 0.8f, pileChipGap = 0.15f, pilePeriod = 1.8f;
constexpr float pileDrop = 72, pileChipStep = 4, pileAmountDrop = 38;  // under the pot

std::vector<Result> readResults(const json::Value& records) {
    std::vector<Result> results;
    for (auto& record : bounded::list(records, 2 * seatCount)) {
        results.push_back({json::text(record, "userName"),
                           json::text(record, "cardType"),
                           {},
                           bounded::amount(record, "chipWin"),
                           bounded::amount(record, "chipStack", -1),
                           bounded::cards(record, "arr", fullHand)});
        for (auto& chips : bounded::list(record, "listChipReturn", mostReturns)) {
            // A negative return counts as 0, so it can neither shrink a stack nor raise my loss.
            results.back().returned.push_back(std::max<int64_t>(bounded::amount(json::asInt64(chips)), 0));
        }
    }
    return results;
}

// The chips leave one after the other and land together.
Step pileFlightOf(int chip, Point to) {
    // The last of five chips starts after 4 * 0.15 = 0.6 seconds and has 0.2 of the 0.8 left to
    // fly. More chips or a longer gap would use up its flight time.
    const float delay = pileChipGap * float(chip);
    return after(delay, elasticIn(moveTo(pileFlight - delay, to), pilePeriod));
}

}  // namespace

// Shares are added to the stacks, so a result that is told again must not count again.
void ShowView::handleFinish(const Document& records) {
    if (isTracing()) trace("str finish1 = %s", json::write(records).c_str());
    // The first result sets the flag and goes on; a repeated one only holds back later events for
    // as long as the running timeline lasts. beginSnapshot clears the flag.
    if (std::exchange(isHandFinished, true)) return holdEvents(timeline->secondsLeft());
    turnSteps->cancel();
    // A reset still waiting from an earlier finish would otherwise wipe the table in the middle of
    // this showdown.
    actionFinish->cancel();
    nodeBet->setVisibleAllButtonBet(false);
    // The records are read now, while the message is at hand, and the closure owns the copy.
    timeline->at(beforeShowdown, [this, results = readResults(records)] {
        handleFinishGame(untilWaiting);
        finishGame(results);
    });
}

void ShowView::finishGame(const std::vector<Result>& results) {
    isSwapStarted = false;
    endSwapTime();
    // totalPot can lag behind the last bets, so the larger of the two is shown.
    totalPot = std::max(totalPot, allBets());
    setPot(totalPot);
    for (Player* const player : seatedPlayers()) {
        player->endTurn();
        collectChips(player);
    }

    const auto showdown = std::make_shared<Showdown>();
    showdown->myLoss = me ? me->handBet : 0;
    for (auto& result : results) {
        Player* const player = seatedPlayer(result.name);
        if (!player) continue;
        settle(player, result, *showdown);
        // A folded player is settled like the others, but his cards stay as they are.
        if (!player->folded) reveal(player, result);
    }
    setMyResult(-showdown->myLoss);
    // Merging comes before the count is taken, since the payments and the piles all go by the
    // index in this final list.
    showdown->shares = sharesToShow(showdown->shares);

    const size_t count = showdown->shares.size();
    timeline->at(splitTime, [=, this] { splitPot(*showdown); });
    for (size_t i = 0; i < count; ++i) {
        timeline->at(firstPayTime + payGap * float(i), [=, this] { payShare(*showdown, i); });
    }
    if (count > 0) {
        timeline->then(0, [=, this] { tellResult(*showdown); });
        timeline->then(pileFlight, [] {});  // the next hand waits until the last chips are home
    }
    actionFinish->at(untilReset, [this] { resetGame(); });
}

// The amounts change now; his seat shows them when the chips have landed.
void ShowView::settle(Player* player, const Result& result, Showdown& showdown) {
    for (const int64_t chips : result.returned) {
        // Each return becomes a share of its own, so one player can have several piles until
        // sharesToShow merges them.
        showdown.shares.push_back({player->name, chips});
        player->money = bounded::sum(player->money, chips);
        if (player == me) showdown.myLoss -= chips;
    }
    // A negative win lowers this amount, but not below 0.
    player->offTableMoney = std::max<int64_t>(bounded::sum(player->offTableMoney, result.win), 0);
    if (player == me) {
        if (result.stack >= 0) user().ag = result.stack;
        showdown.myWin = result.win;
        VUQSocketIO::getInstance()->emitUpdateInfo();
    }
    if (player->folded || result.win <= 0) return;
    showdown.winners.push_back(player->name);
    // Later winners add only their names, which payShare needs for the win animation. The chat's
    // name, chips and cards stay those of the first.
    if (showdown.winners.size() > 1) return;
    showdown.winnerDisplayName = player->getDisplayName();
    showdown.winnerChips = result.win;
    showdown.listCardWinner = result.cards;
}

void ShowView::reveal(Player* player, const Result& result) {
    for (size_t i = 0; i < result.cards.size(); ++i) {
        // Cards already on the table are turned to their final codes; those he does not have yet
        // are dealt.
        if (i >= player->cards.size()) {
            dealCard(player, result.cards[i], true);
            continue;
        }
        player->cards[i]->setTextureWithCode(result.cards[i]);
        player->cards[i]->setDark(false);
    }
    // A kind is named only for a full hand of five, so a hand that ended early shows its cards
    // without a caption.
    if (result.cards.size() != fullHand) return;
    // The seat and the caption are worked out now: result is only a reference and may be gone in
    // half a second, while the caption comes from the lasting table of hands.
    timeline->at(handKindDelay, [this, seat = seatNumber(player), key = captionOf(result.kind)] {
        listLbResult[seat]->setText(CFS(key));
        ui::fit(listLbResult[seat], listBgResult[seat]->width() - 24);
        listBgResult[seat]->setVisible(true);
    });
}

void ShowView::splitPot(Showdown& showdown) {
    SoundManager::playSFX(SOUNDS_BET_MP3);
    const size_t count = showdown.shares.size();
    for (size_t i = 0; i < count; ++i) {
        // The row is centred under the pot: two shares lie at -62.5 and 62.5, three at -125, 0 and
        // 125, before narrowing.
        const Point spot = fromPot({shareOffset(i, count), -pileDrop});
        const auto chips = addChips(nodeChip, IMG_GAME_COMMON_BOXBET_CHIP_PNG, pileChips, spPot->place(), 0);
        for (int chip = 0; chip < pileChips; ++chip) {
            chips[size_t(chip)]->run(pileFlightOf(chip, spot + Point{0, pileChipStep * float(chip)}));
        }
        const auto amount = ui::label(StringUtil::formatMoneyNumber(showdown.shares[i].chips), 30, ui::gold);
        amount->setShadow();
        amount->setVisible(false);
        amount->run(after(pileFlight, show()));
        nodeChip->add(amount, spot - Point{0, pileAmountDrop});
        // Piles are added in the order of the shares, so payShare finds both under one index.
        showdown.piles.push_back({chips, amount});
    }
    // The pot keeps its amount until the chips have reached their piles.
    if (count > 0) timeline->at(pileFlight, [this] { setPot(0); });
}

// Who only gets back what nobody called has not won.
void ShowView::payShare(const Showdown& showdown, size_t index) {
    const Share& share = showdown.shares[index];
    const Player* const receiver = seatedPlayer(share.name);
    // Whoever has lost his seat since the split gets no flight; settle has already added the chips
    // to his stack.
    if (!receiver) return;
    const size_t seat = seatNumber(receiver);
    const Point place = getViewPos()[seat];
    // Needs splitPot to have run, or there is no pile at this index. That holds as long as
    // splitTime comes before firstPayTime.
    const Showdown::Pile& pile = showdown.piles[index];
    for (int chip = 0; chip < pileChips; ++chip) {
        pile.chips[size_t(chip)]->run(sequence(pileFlightOf(chip, place), removeSelf()));
    }
    if (std::ranges::count(showdown.winners, share.name) > 0) listAnimWin[seat]->setVisible(true);
    // The share is copied and its player looked up again by name, because he may leave while the
    // chips fly. updateMoney then shows the stack that settle had already changed.
    timeline->at(pileFlight, [this, share, place, amount = pile.amount] {
        SoundManager::playSFX(SOUNDS_BET_MP3);
        if (amount) amount->remove();
        showEffectWhenFinish(place - Point{0, 30}, share.chips);
        if (Player* const player = getPlayer(share.name)) player->updateMoney();
    });
}

void ShowView::tellResult(const Showdown& showdown) {
    myResultShown();
    // The cards are set only together with the first winner, so if there are any, winners.front()
    // exists.
    if (!showdown.listCardWinner.empty() && !isMyName(showdown.winners.front())) {
        sayAsDealer(format(CFS("shan2_other_win"), showdown.winnerDisplayName, showdown.winnerChips),
                    showdown.listCardWinner, false);
    }
    if (!me) return;
    std::vector<int> listCardMe;
    for (auto& card : me->cards) listCardMe.push_back(card->code);
    // A win is told before a loss is looked at, and if neither is above 0 nothing is said of me.
    if (showdown.myWin > 0) {
        sayAsDealer(format(CFS("shan2_you_win"), showdown.myWin), listCardMe, false);
    } else if (showdown.myLoss > 0) {
        sayAsDealer(format(CFS("shan2_you_lost"), showdown.myLoss), listCardMe, false);
    }
}
