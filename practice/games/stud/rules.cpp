/*
 * Ranks hands, divides the pots and thinks for the bots. `strengthOf` turns up to five cards into
 * a value that can be compared; `payoutsOf` uses it to find the winner of each pot, and
 * `chanceToWin` to play a hand out at random. `decide` weighs that chance against the price of
 * staying in.
 */
#include "practice/games/stud/rules.h"

#include <algorithm>
#include <array>
#include <utility>

namespace practice::stud {

namespace {

constexpr int ace = 14;
constexpr size_t wholeHand = 5;
constexpr int trials = 60, mostBotRaises = 2;

// Codes run from 1 to 52, each suit from the two up to the ace: 1 gives 2, 13 gives 14, and 14 is
// the next suit's two.
int rankOf(int code) {
    return (code - 1) % 13 + 2;
}

// Codes run through spades, clubs, diamonds and hearts.
int suitOf(int code) {
    return ((code - 1) / 13 + 3) % 4;
}

Kind kindByGroups(int largest, int next) {
    if (largest == 4) return Kind::four;
    if (largest == 3) return next == 2 ? Kind::fullHouse : Kind::three;
    if (largest == 2) return next == 2 ? Kind::twoPairs : Kind::pair;
    return Kind::highCard;
}

}  // namespace

const char* nameOf(Kind kind) {
    // Indexed by the kind's number, so the names must stand in the order of `Kind`.
    static constexpr const char* names[] = {"HighCard", "Pair",      "TwoPair",    "ThreeOfKind", "Straight",
                                            "Flush",    "FullHouse", "FourOfKind", "TPS"};
    return names[int(kind)];
}

Strength strengthOf(std::span<const int> cards) {
    struct Sorted {
        int count = 0, rank = 0, suit = 0;  // how many of its rank there are
        auto operator<=>(const Sorted&) const = default;
    };
    std::array<int, ace + 1> counts{};
    for (const int code : cards) ++counts[size_t(rankOf(code))];
    // With fewer than five cards the rest stay zero and sort to the end. More than five would not
    // fit.
    std::array<Sorted, wholeHand> hand{};
    for (size_t i = 0; i < cards.size(); ++i) {
        hand[i] = {counts[size_t(rankOf(cards[i]))], rankOf(cards[i]), suitOf(cards[i])};
    }
    std::ranges::sort(hand, std::greater());

    // Larger groups come first, so the count of the first group is also the index of the next: 3
    // for a full house, where `hand[3].count` is 2.
    Kind kind = kindByGroups(hand[0].count, hand[size_t(hand[0].count)].count);
    if (kind == Kind::highCard && cards.size() == wholeHand) {
        if (hand[0].rank == ace && hand[1].rank == 5) {  // the ace is also a one
            hand[0].rank = 1;
            std::ranges::sort(hand, std::greater());
        }
        // All ranks differ here, so a span of 4 means five in a row. An ace before a five was made
        // a one above, which gives 5 4 3 2 1.
        const bool isStraight = hand[0].rank - hand[4].rank == 4;
        const bool isFlush = std::ranges::count(hand, hand[0].suit, &Sorted::suit) == std::ssize(hand);
        if (isFlush) kind = isStraight ? Kind::straightFlush : Kind::flush;
        if (isStraight && !isFlush) kind = Kind::straight;
    }
    int ranks = 0;
    // Ranks are digits to the base of 16, the most important first, so comparing the numbers
    // compares card by card.
    for (auto& card : hand) ranks = ranks * 16 + card.rank;
    const bool hasKicker = kind == Kind::pair && cards.size() > 2;
    return {kind, ranks, hand[hasKicker ? 2 : 0].suit};
}

// Each different bet closes a pot, for which those play who have paid it in full.
std::vector<Payout> payoutsOf(const std::vector<Contender>& players) {
    std::vector<int64_t> levels;
    for (auto& player : players) levels.push_back(player.bet);
    std::ranges::sort(levels);
    std::vector<Payout> payouts(players.size());
    int64_t below = 0;
    for (const int64_t level : levels) {
        // Bets of 100, 300 and 300 make parts of 100, 200 and 0: a pot of 300 for all three and
        // one of 400 for the last two. A repeated bet adds nothing, and what a single player paid
        // beyond the others goes back to him.
        const int64_t part = level - std::exchange(below, level);
        std::vector<size_t> payers;
        const Contender* best = nullptr;
        for (size_t i = 0; i < players.size(); ++i) {
            if (players[i].bet < level) continue;
            payers.push_back(i);
            if (!players[i].hasFolded && (!best || players[i].strength > best->strength)) best = &players[i];
        }
        if (best && payers.size() > 1) {
            payouts[size_t(best - players.data())].won += part * std::ssize(payers);
        } else {
            for (const size_t payer : payers) payouts[payer].returned += part;
        }
    }
    return payouts;
}

// --- Bots

// Deals the unseen cards out a number of times.
double chanceToWin(const BotView& view, std::mt19937& chance) {
    Cards unseen;
    for (int code = 1; code <= 52; ++code) {
        const auto holds = [code](const Cards& cards) { return std::ranges::count(cards, code) > 0; };
        if (!holds(view.own) && !holds(view.folded) && std::ranges::none_of(view.rivals, holds)) {
            unseen.push_back(code);
        }
    }
    int wins = 0;
    for (int trial = 0; trial < trials; ++trial) {
        size_t left = unseen.size();
        const auto complete = [&](const Cards& cards) {
            std::array<int, wholeHand> hand{};
            std::ranges::copy(cards, hand.begin());
            for (size_t i = cards.size(); i < wholeHand; ++i, --left) {
                // Each drawn card moves behind `left`, so no card comes twice in a trial. The next
                // trial may start from the mixed order.
                std::swap(unseen[chance() % left], unseen[left - 1]);
                hand[i] = unseen[left - 1];
            }
            return strengthOf(hand);
        };
        const Strength own = complete(view.own);
        wins += std::ranges::all_of(view.rivals, [&](const Cards& rival) { return complete(rival) < own; });
    }
    return double(wins) / trials;
}

Decision decide(const BotView& view, std::mt19937& chance) {
    const double toWin = chanceToWin(view, chance), fairShare = 1.0 / double(view.rivals.size() + 1);
    const auto happens = [&](unsigned percent) { return chance() % 100 < percent; };
    // Against one rival the fair share is 0.5, so a hand is strong above 0.75, or above 0.7 if
    // nobody has raised in this street.
    const bool isStrong = toWin > (1 + fairShare) / 2 || (toWin > 1.4 * fairShare && view.raises == 0);
    const bool bluffs = view.toCall == 0 && toWin > 0.1 && happens(10);
    if (view.raises < mostBotRaises && ((isStrong && happens(70)) || bluffs)) {
        const int64_t wanted = (view.pot + view.toCall) * (happens(30) ? 3 : 2) / 4;
        // Half or three quarters of the pot after the call, rounded down to whole stakes but at
        // least one: 450 at a stake of 100 becomes 400.
        return {.raise = std::max<int64_t>(wanted / view.stake, 1) * view.stake};
    }
    if (view.toCall == 0) return {};
    // One stake is little for a look at the next card. A large bet tells of a hand better than chance.
    if (view.toCall <= view.stake) return {.folds = toWin < 0.4 * fairShare};
    // To call 300 into a pot of 600 costs a third of the total, so the bot folds below 0.33 *
    // 1.33, about 0.44.
    const double price = double(view.toCall) / double(view.pot + view.toCall);
    return {.folds = toWin < price * (1 + price)};
}

// He would rather hide a card that makes a pair with his open ones, and else the higher one.
bool wantsToSwap(const Cards& four) {
    // The bonus of 14 puts any pairing card, worth 16 or more, above a lone ace. With a closed
    // king, a fourth nine that pairs an open one counts 23 against 13 and is hidden.
    const auto worth = [&](int code) {
        const bool pairs = rankOf(code) == rankOf(four[1]) || rankOf(code) == rankOf(four[2]);
        return rankOf(code) + (pairs ? ace : 0);
    };
    return worth(four[3]) > worth(four[0]);
}

}  // namespace practice::stud
