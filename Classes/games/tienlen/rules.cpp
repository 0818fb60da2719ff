/*
 * Tells what kind of play a set of cards is, whether one play chops another, and which cards of a
 * hand to raise with a touched one. onTurnRecommend looks at the kind on the table and leaves the
 * search to one of the handleSelectCard functions, where an empty result means that nothing fits.
 * Nothing is kept between calls, and the hand is never changed. Cards on the table are expected in
 * rising order, as the last one is taken for the highest.
 */
#include "games/tienlen/rules.h"

#include <iterator>

#include "table/rules/LogicManager.h"

namespace tienlen {

namespace {

constexpr int two = 2, hearts = 4;

// Lifts the two above a card numbered 14; the others keep their number.
int rankOf(const CardValue& card) {
    return card.number == two ? 15 : card.number;
}

bool isHigher(const CardValue& a, const CardValue& b) {
    return std::tie(a.number, a.suit) > std::tie(b.number, b.suit);
}

CardValues sorted(CardValues cards) {
    sortVector(cards, 0);
    return cards;
}

// Gives the number of cards if it isn't among them.
std::ptrdiff_t indexOf(const CardValue& card, const CardValues& cards) {
    const auto found =
        std::find_if(cards.begin(), cards.end(), [&](auto& other) { return other.code == card.code; });
    return found - cards.begin();
}

// The given card stays unless the hand has a higher suit of that number.
CardValue highestOf(int number, const CardValues& hand, CardValue highest) {
    for (auto& card : hand) {
        if (card.number == number && card.suit > highest.suit) highest = card;
    }
    return highest;
}

// One card of each number next to the touched one, first upwards, then downwards; never a two.
template <class Fits>
CardValues runThrough(const CardValue& touched, const CardValues& sortedHand, size_t longest, Fits fits) {
    // Touching the first 7 of 5 6 7 7 8 10 takes 8 upwards, skips the second 7 and the 10, then
    // takes 6 and 5. With longest at 3 it stops at 6 7 8. After a gap last no longer moves, so
    // nothing beyond it can match.
    CardValues run = {touched};
    const std::ptrdiff_t start = indexOf(touched, sortedHand), count = std::ssize(sortedHand);
    for (const int step : {1, -1}) {
        int last = touched.number;
        for (std::ptrdiff_t i = start + step; i >= 0 && i < count && run.size() < longest; i += step) {
            const CardValue& card = sortedHand[size_t(i)];
            if (card.number == two || card.number != last + step || !fits(card)) continue;
            run.push_back(card);
            last = card.number;
        }
    }
    return sorted(run);
}

// Two cards of that number: the touched one if it is among them, and else the highest.
CardValues pairOf(int number, const CardValue& touched, const CardValues& sortedHand) {
    CardValues pair;
    std::copy_if(sortedHand.begin(), sortedHand.end(), std::back_inserter(pair),
                 [&](auto& card) { return card.number == number; });
    // Drops from the low end and steps over the touched card. Of suits 1, 2, 3 with 1 touched, 2
    // goes and 1, 3 remain; with none touched, 1 goes. A lone card gives no pair.
    for (size_t i = 0; pair.size() > 2;) {
        if (pair[i].code == touched.code) {
            ++i;
        } else {
            pair.erase(pair.begin() + std::ptrdiff_t(i));
        }
    }
    return pair.size() == 2 ? pair : CardValues();
}

}  // namespace

Type getTypeCard(const CardValues& cards) {
    const int count = int(cards.size());
    if (count == 0) return NOTHING;
    if (count == 1) return SINGLE;
    // The first check that holds decides, so their order matters wherever cards would satisfy more
    // than one.
    if (LogicManager::checkBonDoiThong(cards)) return FOUR_PAIRS;
    if (LogicManager::checkBaDoiThong(cards)) return THREE_PAIRS;
    if (LogicManager::checkHaiDoiThong(cards)) return TWO_PAIRS;
    if (LogicManager::checkSanh(cards, count)) {
        return LogicManager::checkThungPhaSanh(cards, count) ? STRAIGHT_FLUSH : STRAIGHT;
    }
    if (LogicManager::checkTuQuyTL(cards)) return FOUR_OF_A_KIND;
    if (LogicManager::checkXamTL(cards)) return TRIPLE;
    return LogicManager::checkDoiTL(cards) ? PAIR : NOTHING;
}

bool isChop(const CardValues& beaten, const CardValues& played) {
    const auto isForce = [](Type type) {
        return type == FOUR_OF_A_KIND || type == THREE_PAIRS || type == FOUR_PAIRS;
    };
    const Type type = getTypeCard(beaten);
    // The kind is tested first, so beaten[0] isn't read when the table was empty. Strength isn't
    // compared here: four of a kind on four of a kind is a chop whichever is higher.
    const bool areTwos = (type == SINGLE || type == PAIR) && beaten[0].number == two;
    return (areTwos || isForce(type)) && isForce(getTypeCard(played));
}

CardValues onTurnRecommend(const CardValue& touched, const CardValues& hand, const CardValues& table) {
    CardValues play;
    const Type type = getTypeCard(table);
    const bool isStraight = type == STRAIGHT || type == STRAIGHT_FLUSH;
    const bool areTwos = (type == SINGLE || type == PAIR) && table[0].number == two;
    if (isStraight) {
        play = handleSelectCardSanh(table, touched, hand);
    } else if (type >= SINGLE && type <= FOUR_OF_A_KIND && !areTwos) {
        play = handleSelectCardDonDoiXamTuQuy(table, touched, hand);
        // Four of a kind can also be answered with a run of pairs, tried when no equal set is
        // found.
        if (play.empty() && type == FOUR_OF_A_KIND) play = handleSelectCardNDoiThong(touched, hand, 4);
    }
    // Also the answer for an empty table, for twos and for runs of pairs: just the touched card is
    // raised.
    if (play.empty()) return {touched};

    sortVector(play, 0);
    CardValue& top = play.back();
    // A higher suit makes the play stronger. Touching 7 of suit 1 for a pair may bring suit 2
    // along; if the hand has suit 4, that replaces it. The touched card itself is never swapped,
    // and a straight flush would lose its suit.
    if (top.code != touched.code && type != STRAIGHT_FLUSH) top = highestOf(top.number, hand, top);
    return play;
}

// Of 3, 4 and 5 an equal one will do, whatever its suit.
CardValues handleSelectCardDonDoiXamTuQuy(const CardValues& table, const CardValue& touched,
                                          const CardValues& hand) {
    const bool isLow = std::all_of(table.begin(), table.end(),
                                   [](auto& card) { return card.number >= 3 && card.number <= 5; });
    // The table must not be empty; onTurnRecommend calls this for nothing less than a single card.
    const int rank = rankOf(touched), tableRank = rankOf(table[0]);
    if (rank < tableRank) return {};
    if (rank == tableRank && !isLow && touched.suit <= table[0].suit) return {};

    CardValues set = {touched};
    for (auto& card : hand) {
        if (set.size() == table.size()) break;
        if (card.number == touched.number && card.code != touched.code) set.push_back(card);
    }
    // Too few equal cards is no answer: two nines don't meet a triple.
    return set.size() == table.size() ? set : CardValues();
}

CardValues handleSelectCardSanh(const CardValues& table, const CardValue& touched, const CardValues& hand) {
    const int suit = table[0].suit;
    const bool isFlush = LogicManager::checkThung(table, int(table.size()));
    const bool isAboveSome =
        std::any_of(table.begin(), table.end(), [&](auto& card) { return card.number < touched.number; });
    // Against 5 6 7 of suit 3, a 5 of suit 2 can't help, while a 6 of suit 2 may still lead to a
    // run that ends higher.
    if (isFlush && touched.suit < suit && !isAboveSome) return {};

    CardValues straight = runThrough(touched, sorted(hand), table.size(), [&](const CardValue& card) {
        return !isFlush || (card.suit == touched.suit && (card.suit >= suit || isAboveSome));
    });
    if (straight.size() != table.size()) return {};
    CardValue& top = straight.back();
    if (isHigher(top, table.back())) return straight;
    // Against 5 6 7 with the 7 in suit 3, my 5 6 7 ending in suit 2 is too low, but a 7 of suit 4
    // in the hand turns it into a winner.
    if (top.code != touched.code && top.suit != hearts) top = highestOf(top.number, hand, top);
    return isHigher(top, table.back()) ? straight : CardValues();
}

CardValues handleSelectCardNDoiThong(const CardValue& touched, const CardValues& hand, size_t leastRun) {
    const CardValues sortedHand = sorted(hand);
    const CardValues run =
        runThrough(touched, sortedHand, sortedHand.size(), [](const CardValue&) { return true; });
    if (run.size() < leastRun) return {};

    CardValues play = pairOf(touched.number, touched, sortedHand);
    if (play.empty()) return {};
    // Outwards from the touched number until one has no pair. With pairs of 5 to 8 and 7 touched
    // this gives 7 7 8 8 6 6 5 5; the caller sorts them. Downwards it stops before the twos.
    for (const int step : {1, -1}) {
        for (int number = touched.number + step; number > two; number += step) {
            const CardValues pair = pairOf(number, touched, sortedHand);
            if (pair.empty()) break;
            play.insert(play.end(), pair.begin(), pair.end());
        }
    }
    return play;
}

}  // namespace tienlen
