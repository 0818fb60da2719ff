// What can be laid down at Ta La and Rummy, and the points of Shan.
#include <algorithm>
#include <functional>
#include <tuple>

#include "table/rules/LogicManager.h"

namespace LogicManager {

namespace {

// With the king at 13, an ace of 14 becomes 1 and a 15 becomes 2, so that both sort to the low
// end.
int lowNumber(const CardValue& card) {
    return card.number > king ? card.number - king : card.number;
}

// The condition that all the Rummy checks share: three or four cards, at most one of them marked
// isEat.
bool isGroup(const CardValues& cards) {
    return (cards.size() == 3 || cards.size() == 4) && !checkDoubleEat(cards);
}

bool isWild(const CardValue& card) {
    return card.isJoker || card.code == 60 || card.code == 61;
}

// Moves the meant cards out of `cards` and returns them. The partition is stable, so both parts
// keep their order.
CardValues takeOut(CardValues& cards, bool (*isMeant)(const CardValue&)) {
    const auto middle = std::stable_partition(cards.begin(), cards.end(), std::not_fn(isMeant));
    CardValues taken(middle, cards.end());
    cards.erase(middle, cards.end());
    return taken;
}

// Puts jokers where a number is missing. False if there are too few. With the ace low, it goes on with the
// two.
bool fillGaps(CardValues& run, CardValues& jokers, bool isAceLow) {
    // Needs a sorted run with at least one card. A leading ace counts twice: `last` holds its own
    // number, `afterAce` its low value 1. For any other start, -1 makes the second test look for a
    // 0, which no face has.
    int last = run[0].number, afterAce = last == ace ? 1 : -1;
    for (size_t i = 1; i < run.size(); ++i) {
        if (run[i].number == last + 1 || run[i].number == afterAce + 1) {
            last = run[i].number;
            continue;
        }
        if (jokers.empty()) return false;
        // The joker takes place i and pushes the card on, so the next round tests the same card
        // against a higher number. For 5, 8 and two jokers, `last` goes 5, 6, 7 and then the 8
        // fits. Equal numbers never fit: they use up the jokers and fail.
        run.insert(run.begin() + i, jokers.front());
        jokers.erase(jokers.begin());
        // Ace, joker, 3: the joker stands for the two, `afterAce` becomes 2 and the 3 fits.
        if (isAceLow && last > king) ++afterAce;
        ++last;
    }
    return true;
}

// Takes copies, because fillGaps() changes both lists even when it fails, and the caller tries the
// same cards twice.
bool isRunWithJokers(CardValues run, CardValues jokers, bool isAceLow) {
    std::sort(run.begin(), run.end(), isAceLow ? ComparisionTalaForN : ComparisionTalaForN_2);
    return fillGaps(run, jokers, isAceLow);
}

int points(const CardValues& cards) {
    int sum = 0;
    for (auto& card : cards) sum += card.number == ace ? 1 : card.number;
    return sum;
}

}  // namespace

bool ComparisionTalaForS(const CardValue& a, const CardValue& b) {
    return a.suit < b.suit;
}
bool ComparisionTalaForN(const CardValue& a, const CardValue& b) {
    // std::tuple rather than std::tie, which can't bind to the temporary that lowNumber() returns.
    return std::tuple(lowNumber(a), a.suit) < std::tuple(lowNumber(b), b.suit);
}
bool ComparisionTalaForN_2(const CardValue& a, const CardValue& b) {
    return std::tie(a.number, a.suit) < std::tie(b.number, b.suit);
}

// --- Ta La

bool checkTuQuyTala(CardValues cards) {
    return isFourOfAKind(cards);
}

CardValues getArrCardTuQuy(const CardValues& cards, const CardValue& card) {
    CardValues same;
    std::copy_if(cards.begin(), cards.end(), std::back_inserter(same),
                 [&](auto& other) { return other.number == card.number; });
    return same;
}

// The nearest come first, those below before those above. An ace never joins.
CardValues getArrCardLieng(const CardValues& cards, const CardValue& card) {
    CardValues run;
    const auto collect = [&](int step) {
        // Walks away from the card one number at a time and stops at the first one missing in its
        // suit. For a 7 with 5, 6, 8 and 10 in hand this collects 6, 5, 8. The card itself isn't
        // in the result.
        for (int number = card.number + step;; number += step) {
            const auto next = std::find_if(cards.begin(), cards.end(), [&](auto& other) {
                return other.suit == card.suit && other.number == number;
            });
            if (number >= ace || card.number == ace || next == cards.end()) return;
            run.push_back(*next);
        }
    };
    collect(-1);
    collect(1);
    return run.size() < 2 ? CardValues() : run;
}

namespace {

// What the card at this place makes with the cards from `first` on.
CardValues meldOf(const CardValues& cards, size_t place, size_t first) {
    CardValues others(cards.begin() + first, cards.end());
    // Leaves the card itself out, or it would count as its own partner. When `first` lies behind
    // it, it is already outside, and the subtraction would wrap around.
    if (first <= place) others.erase(others.begin() + (place - first));
    const CardValues same = getArrCardTuQuy(others, cards[place]);
    // Two others of the same number win over a run, so a card that could do both is reported with
    // its number only.
    return same.size() > 1 ? same : getArrCardLieng(others, cards[place]);
}

}  // namespace

bool isHavePhom(const CardValues& cards) {
    for (size_t i = 0; i < cards.size(); ++i) {
        if (!meldOf(cards, i, 0).empty()) return true;
    }
    return false;
}

std::vector<std::vector<int>> getArrayInArrayP(const CardValues& cards) {
    std::vector<std::vector<int>> melds;
    for (size_t i = 0; i < cards.size(); ++i) {
        // Looks only at later cards, so the result depends on the hand's order and melds can
        // overlap: four fives in a row give a meld of four, then one of three.
        const CardValues partners = meldOf(cards, i, i + 1);
        if (partners.empty()) continue;
        melds.push_back({cards[i].code});
        for (auto& card : partners) melds.back().push_back(card.code);
    }
    return melds;
}

// Tries the offered card with its equals and with its run, and gathers the hand cards of each that
// no taken card spoils.
CardValues cardsThatMeld(const CardValues& hand, const CardValue& offered, CardValues taken) {
    CardValues lit;
    for (const CardValues& meld : {getArrCardTuQuy(hand, offered), getArrCardLieng(hand, offered)}) {
        if (meld.size() < 2) continue;
        const auto spoilt = std::find_if(taken.begin(), taken.end(),
                                         [&](auto& card) { return checkCardInVectorCard(card.code, meld); });
        if (spoilt != taken.end()) {
            // `taken` is a copy, and a taken card is struck off once it has spoilt a meld, so it
            // can't spoil the second one too.
            taken.erase(spoilt);
        } else {
            lit.insert(lit.end(), meld.begin(), meld.end());
        }
    }
    return lit;
}

// --- Rummy

bool checkDoubleEat(const CardValues& cards) {
    return std::count_if(cards.begin(), cards.end(), [](auto& card) { return card.isEat; }) > 1;
}

bool checkJoker(const CardValues& cards) {
    return isGroup(cards) && std::all_of(cards.begin(), cards.end(), [](auto& card) { return card.isJoker; });
}

bool checkPure_Xam(const CardValues& cards) {
    // Three copies of the very same card, suit included, not just three of one number.
    return cards.size() == 3 && isGroup(cards) && cards[0].code == cards[1].code &&
           cards[1].code == cards[2].code;
}

bool checkPure_TPS(const CardValues& cards) {
    return isGroup(cards) && checkThungPhaSanh(cards, int(cards.size()));
}

bool checkImpure(const CardValues& cards) {
    if (!isGroup(cards)) return false;
    CardValues run = cards;
    const CardValues jokers = takeOut(run, isWild);
    // Jokers alone are left to checkJoker(), and fillGaps() needs a first card.
    if (run.empty()) return false;
    for (size_t i = 1; i < run.size(); ++i) {
        const CardValues before(run.begin(), run.begin() + i);
        // Every card must share the first one's suit, and no code may come twice. A single card
        // with two jokers has nothing to compare and passes as a run.
        if (run[i].suit != run[0].suit || checkCardInVectorCard(run[i].code, before)) return false;
    }
    return isRunWithJokers(run, jokers, true) || isRunWithJokers(run, jokers, false);
}

bool checkSet(const CardValues& cards) {
    if (!isGroup(cards)) return false;
    CardValues rest = cards;
    takeOut(rest, [](auto& card) { return card.isJoker; });
    // At least two real cards must agree in number; the jokers fill the rest. Suits don't matter
    // here.
    return rest.size() >= 2 && getArrCardTuQuy(rest, rest[0]).size() == rest.size();
}

RummyGroup getTypeCardRummy(const CardValues& group) {
    if (checkJoker(group)) return IMPURE;
    // Pure has to be asked before the others: checkImpure() also accepts a run without any joker,
    // and checkSet() three copies of one card.
    if (checkPure_Xam(group) || checkPure_TPS(group)) return PURE;
    if (checkImpure(group)) return IMPURE;
    return checkSet(group) ? SET : NO_GROUP;
}

int getScore(const CardValues& cards) {
    int score = 0;
    for (auto& card : cards) {
        // Jokers cost nothing, an ace 1 and the court cards 10: king, 7 and ace make 18.
        if (!card.isJoker) score += card.number > king ? 1 : std::min(card.number, 10);
    }
    return score;
}

int checkListGetScore(std::vector<CardValues> groups, bool& complete, int needed) {
    constexpr int most = 80;
    const auto isSequence = [](auto& group) {
        const RummyGroup type = getTypeCardRummy(group);
        return type == PURE || type == IMPURE;
    };
    // Sets don't count towards `needed`, only pure and impure groups do.
    complete = std::count_if(groups.begin(), groups.end(), isSequence) >= needed;
    int score = 0;
    for (auto& group : groups) {
        // Until there are enough sequences even valid groups cost their points; after that only
        // the cards in no group do.
        if (!complete || getTypeCardRummy(group) == NO_GROUP) score += getScore(group);
    }
    return std::min(score, most);
}

void sortImpure(CardValues& group, bool aceLow) {
    const bool hasKing =
        std::any_of(group.begin(), group.end(), [](auto& card) { return card.number == king; });
    CardValues jokers = takeOut(group, isWild);
    std::stable_sort(jokers.begin(), jokers.end(), ComparisionTalaForS);
    if (group.size() < 2) {
        // With a single real card, one joker goes before it and the others after it: joker, 7,
        // joker. Without real cards, all the jokers are simply put back.
        const size_t before = group.empty() || jokers.empty() ? 0 : 1;
        group.insert(group.begin(), jokers.begin(), jokers.begin() + before);
        group.insert(group.end(), jokers.begin() + before, jokers.end());
        return;
    }
    std::sort(group.begin(), group.end(), aceLow ? ComparisionTalaForN : ComparisionTalaForN_2);
    // Uses up jokers from the front of the list; those still left go to an end below. The result
    // is ignored, as a group with too few jokers is still shown sorted.
    fillGaps(group, jokers, aceLow);
    // Nothing follows a king when the ace is low, so spare jokers go in front: queen, king and a
    // joker become joker, queen, king. Otherwise 5, 7 and two jokers become 5, joker, 7, joker.
    if (hasKing) {
        group.insert(group.begin(), jokers.rbegin(), jokers.rend());
    } else {
        group.insert(group.end(), jokers.begin(), jokers.end());
    }
}

// --- Shan

bool checkBulay(const CardValues& cards) {
    // The plain sum must be 10, not just end in 0 as in the two checks below.
    return cards.size() >= 5 && points(cards) == 10;
}
bool checkBoogyi(const CardValues& first, const CardValues& second) {
    return points(first) % 10 == 0 && points(second) % 10 == 0;
}
bool checkBaiTinhDiem(const CardValues& first, const CardValues& second) {
    return points(first) % 10 == 0 && points(second) % 10 != 0;
}

}  // namespace LogicManager
