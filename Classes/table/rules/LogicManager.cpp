/*
 * Decides which combinations a list of cards contains, without keeping any state. Most tests for
 * equal numbers drop the face-down cards and sort the rest, so that equal numbers lie side by side
 * and a look at neighbours is enough. Tests for a whole list instead fail as soon as one card is
 * face down or the size is wrong. The getTypeCard functions ask these tests in turn and return the
 * first that holds, so their order decides what a hand with several combinations is called.
 */
#include "table/rules/LogicManager.h"

#include <algorithm>

namespace LogicManager {

namespace {

constexpr size_t binhHand = 13;

// A joker counts as open whatever its number, so areFaces lets it through.
bool isFaceDown(const CardValue& card) {
    return !card.isJoker && (!card.hasFace() || card.number == 0);
}

CardValues faces(CardValues cards) {
    std::erase_if(cards, isFaceDown);
    return cards;
}

// The faces only.
CardValues byNumber(CardValues cards) {
    cards = faces(std::move(cards));
    sortVector(cards, true);
    return cards;
}

bool areFaces(const CardValues& cards, size_t n) {
    return cards.size() == n && std::none_of(cards.begin(), cards.end(), isFaceDown);
}

int countOf(const CardValues& cards, int number) {
    return std::count_if(cards.begin(), cards.end(),
                         [&](auto& card) { return !isFaceDown(card) && card.number == number; });
}

// One face-down card fails the whole list. An empty list passes, so a caller that needs a certain
// size checks it as well.
bool isAll(const CardValues& cards, bool (*isSo)(const CardValue&)) {
    return areFaces(cards, cards.size()) && std::all_of(cards.begin(), cards.end(), isSo);
}

// The first n cards, from place i on, are of one number.
bool isSame(const CardValues& sorted, size_t i, size_t n) {
    // Comparing the two ends is enough only because the list is sorted: in 5 7 7 7, places 1 and 3
    // both hold 7, so the one between must too. A group that would run past the end is refused
    // before anything is read.
    return i + n <= sorted.size() && sorted[i].number == sorted[i + n - 1].number;
}

bool hasSame(const CardValues& sorted, size_t n) {
    for (size_t i = 0; i + n <= sorted.size(); ++i) {
        if (isSame(sorted, i, n)) return true;
    }
    return false;
}

bool isWhole(const CardValues& cards, size_t n) {
    // The size is tested first because cards[0] must exist. countOf skips face-down cards, so one
    // of them makes the count fall short.
    return cards.size() == n && countOf(cards, cards[0].number) == int(n);
}

// As many pairs in a row as the list has cards for.
bool isRunOfPairs(CardValues cards, size_t pairs) {
    if (!areFaces(cards, pairs * 2)) return false;
    sortVector(cards, true);
    for (size_t i = 0; i < cards.size(); ++i) {
        // i / 2 is the number of the pair: 5 5 6 6 needs the steps 0 0 1 1. Four of a kind breaks
        // this, as 5 5 5 5 has no 6 in third place.
        if (cards[i].number != cards[0].number + int(i / 2)) return false;
    }
    return true;
}

// Takes the list in the order given, so callers sort first or require a sorted list. Equal
// neighbours fail, and fewer than two cards pass.
bool isRising(const CardValues& cards) {
    for (size_t i = 1; i < cards.size(); ++i) {
        if (cards[i].number != cards[i - 1].number + 1) return false;
    }
    return true;
}

// How many cards are followed by exactly so many of their number.
int countFollowed(const CardValues& sorted, int followers) {
    int found = 0;
    for (size_t i = 0; i < sorted.size(); ++i) {
        const CardValues rest(sorted.begin() + i + 1, sorted.end());
        // A number that occurs often enough is counted once, at the one card with exactly that
        // many equals behind it. In 7 7 7 7 the cards have 3, 2, 1 and 0 followers, so with
        // followers 2 only the second counts.
        found += countOf(rest, sorted[i].number) == followers;
    }
    return found;
}

}  // namespace

void sortVector(std::vector<int>& numbers) {
    std::sort(numbers.begin(), numbers.end());
}

bool checkCardInVectorCard(int code, const CardValues& cards) {
    return std::any_of(cards.begin(), cards.end(), [&](auto& card) { return card.code == code; });
}

bool checkCardInVectorCard(int code, const std::vector<int>& codes) {
    return std::find(codes.begin(), codes.end(), code) != codes.end();
}

// --- Anywhere in a list

bool checkDoi(CardValues cards) {
    return hasSame(byNumber(std::move(cards)), 2);
}

bool checkThu(CardValues cards) {
    cards = byNumber(std::move(cards));
    for (size_t i = 0; i < cards.size(); ++i) {
        // After the first pair the search goes on behind both its cards, so none is used twice. 9
        // 9 9 K fails because only 9 K is left, and 9 9 9 9 passes.
        if (isSame(cards, i, 2)) return hasSame({cards.begin() + i + 2, cards.end()}, 2);
    }
    return false;
}

bool checkXam(CardValues cards) {
    return hasSame(byNumber(std::move(cards)), 3);
}

bool checkTuQuy(CardValues cards) {
    return hasSame(byNumber(std::move(cards)), 4);
}

bool checkSanh(const CardValues& cards, int n) {
    // An ace adds two entries below, so thirteen different cards would otherwise make a run of 1
    // to 14 and pass for n = 14.
    if (int(cards.size()) < n) return false;
    std::vector<int> numbers;
    for (auto& card : faces(cards)) {
        numbers.push_back(card.number);
        if (card.number == ace) numbers.push_back(1);
    }
    sortVector(numbers);
    for (size_t start = 0; start < numbers.size(); ++start) {
        int found = 1;
        // Numbers that don't continue the run are passed over, which lets duplicates through: in 5
        // 6 6 7 the first 6 makes found 2, the second is ignored, and 7 makes it 3.
        for (size_t i = start + 1; i < numbers.size(); ++i) found += numbers[i] == numbers[start] + found;
        if (found >= n) return true;
    }
    return false;
}

bool checkThung(const CardValues& cards, int n) {
    const CardValues open = faces(cards);
    return std::any_of(open.begin(), open.end(), [&](auto& first) {
        return std::ranges::count(open, first.suit, &CardValue::suit) >= n;
    });
}

bool checkThungPhaSanh(const CardValues& cards, int n) {
    return checkThung(cards, n) && checkSanh(cards, n);
}

bool checkCulu(CardValues cards) {
    cards = byNumber(std::move(cards));
    for (size_t i = 0; i + 3 <= cards.size(); ++i) {
        if (!isSame(cards, i, 3)) continue;
        CardValues rest = cards;
        // With the triple taken out, the pair may lie on either side of it. Four of a kind alone
        // leaves one card and fails; two triples pass.
        rest.erase(rest.begin() + i, rest.begin() + i + 3);
        if (checkDoi(rest)) return true;
    }
    return false;
}

bool checkDauNguoi(const CardValues& cards) {
    // The upper bound keeps the ace out, unlike in checkBinhTwelveRoyals, where it counts.
    return isAll(cards, [](auto& card) { return card.number >= jack && card.number <= king; });
}

// --- Tien Len

bool checkDoiTL(const CardValues& cards) {
    return isWhole(cards, 2);
}
bool checkXamTL(const CardValues& cards) {
    return isWhole(cards, 3);
}
bool checkTuQuyTL(const CardValues& cards) {
    return isWhole(cards, 4);
}
bool checkHaiDoiThong(CardValues cards) {
    return isRunOfPairs(std::move(cards), 2);
}
bool checkBaDoiThong(CardValues cards) {
    return isRunOfPairs(std::move(cards), 3);
}
bool checkBonDoiThong(CardValues cards) {
    return isRunOfPairs(std::move(cards), 4);
}

// --- Mau Binh

bool checkBinhDragon(CardValues cards) {
    // Thirteen numbers from 2 to 14, each one above the last, can only be the whole row from 2 to
    // the ace. The size is checked before the list is moved away.
    return areFaces(cards, binhHand) && isRising(byNumber(std::move(cards)));
}

bool checkBinhGrandDragon(const CardValues& cards) {
    // With n equal to the size of the list, the flush test demands one suit for all the cards.
    return checkThung(cards, int(cards.size())) && checkBinhDragon(cards);
}

bool checkBinhSameColor(const CardValues& cards) {
    const int black = std::count_if(cards.begin(), cards.end(), [](auto& card) { return card.suit <= 2; });
    // One card of the other colour is enough to fail: 12 or 1 is neither none nor all.
    return areFaces(cards, binhHand) && (black == 0 || black == int(binhHand));
}

bool checkBinhSixPairs(CardValues cards) {
    if (!areFaces(cards, binhHand)) return false;
    sortVector(cards, true);
    int pairs = 0;
    for (size_t i = 0; i + 1 < cards.size(); ++i) {
        if (!isSame(cards, i, 2)) continue;
        ++pairs;
        // Steps over the second card of the pair, so that a triple counts as one pair and four of
        // a kind as two.
        ++i;
    }
    return pairs == 6;
}

bool checkBinhThreeStraights(const CardValues& front, const CardValues& middle, const CardValues& back) {
    return checkSanh(front, 3) && checkSanh(middle, 5) && checkSanh(back, 5);
}

bool checkBinhThreeFlushes(const CardValues& front, const CardValues& middle, const CardValues& back) {
    return checkThung(front, 3) && checkThung(middle, 5) && checkThung(back, 5);
}

bool checkBinhThreeStraightFlush(const CardValues& front, const CardValues& middle, const CardValues& back) {
    return checkBinhThreeStraights(front, middle, back) && checkBinhThreeFlushes(front, middle, back);
}

// Six pairs leave one card over: it makes one of them a triple.
bool checkBinhFivePairsOneTriple(CardValues cards) {
    if (!checkBinhSixPairs(cards)) return false;
    return std::any_of(cards.begin(), cards.end(),
                       [&](auto& card) { return countOf(cards, card.number) == 3; });
}

bool checkBinhFourTriples(CardValues cards) {
    // A number held four times also counts as one triple here, so 3, 3, 3 and 4 of a number pass.
    return areFaces(cards, binhHand) && countFollowed(byNumber(std::move(cards)), 2) == 4;
}

bool checkBinh3TuQuy(CardValues cards) {
    return areFaces(cards, binhHand) && countFollowed(byNumber(std::move(cards)), 3) == 3;
}

bool checkBinhTwelveRoyals(const CardValues& cards) {
    return cards.size() == binhHand && isAll(cards, [](auto& card) { return card.number >= jack; });
}
bool checkBinhAllSmall(const CardValues& cards) {
    return cards.size() == binhHand && isAll(cards, [](auto& card) { return card.number <= 8; });
}
bool checkBinhAllBig(const CardValues& cards) {
    // The 8 belongs to both sides: it passes here and in checkBinhAllSmall.
    return cards.size() == binhHand && isAll(cards, [](auto& card) { return card.number >= 8; });
}

// --- What a hand is

Type getTypeCardZelmo4q(const CardValues& cards, int n) {
    if (checkXam(cards)) return THREE_OF_A_KIND;
    if (checkThungPhaSanh(cards, n)) return STRAIGHT_FLUSH;
    // Asked before the straight, so J Q K of mixed suits is THREE_COURT_CARDS here;
    // getTypeCardLieng asks the other way round and calls it STRAIGHT.
    if (checkDauNguoi(cards)) return THREE_COURT_CARDS;
    if (checkSanh(cards, n)) return STRAIGHT;
    return checkThung(cards, n) ? FLUSH : NOTHING;
}

namespace {

Type typeBelowStraightFlush(const CardValues& cards, int n) {
    if (checkTuQuy(cards)) return FOUR_OF_A_KIND;
    // The looser tests further down accept this hand too: K K K 9 9 also passes as three of a kind
    // and as two pairs, so it has to be caught first.
    if (checkCulu(cards)) return FULL_HOUSE;
    // For poker hands of more than n cards the flush must come before the straight. Hearts 2 4 6 8
    // J with spades 3 5 hold both a flush and a run from 2 to 6, but no run in one suit, and the
    // result is FLUSH.
    if (checkThung(cards, n)) return FLUSH;
    if (checkSanh(cards, n)) return STRAIGHT;
    if (checkXam(cards)) return THREE_OF_A_KIND;
    if (checkThu(cards)) return TWO_PAIRS;
    return checkDoi(cards) ? PAIR : NOTHING;
}

}  // namespace

Type getTypeCard(const CardValues& cards, int n) {
    return checkThungPhaSanh(cards, n) ? STRAIGHT_FLUSH : typeBelowStraightFlush(cards, n);
}

Type getTypeCardPoker(const CardValues& cards, int n) {
    if (checkThungPhaSanhRongPoker(cards, n)) return ROYAL_FLUSH;
    return checkThungPhaSanhPoker(cards, n) ? STRAIGHT_FLUSH : typeBelowStraightFlush(cards, n);
}

Type getTypeCardLieng(const CardValues& cards) {
    if (checkXam(cards)) return THREE_OF_A_KIND;
    if (checkSanh(cards, 3)) return STRAIGHT;
    return checkDauNguoi(cards) ? THREE_COURT_CARDS : NOTHING;
}

Type getTypeCard_TeenPatti(const CardValues& cards) {
    if (checkXam(cards)) return THREE_OF_A_KIND;
    if (checkThungPhaSanh(cards, 3)) return STRAIGHT_FLUSH;
    // The order of this test and the next makes no difference: where both hold, the straight flush
    // above has already returned.
    if (checkSanh(cards, 3)) return STRAIGHT;
    if (checkThung(cards, 3)) return FLUSH;
    return checkDoi(cards) ? PAIR : NOTHING;
}

bool checkThungPhaSanhPoker(const CardValues& cards, int n) {
    if (int(cards.size()) < n) return false;
    for (int suit = 1; suit <= 4; ++suit) {
        CardValues same;
        std::copy_if(cards.begin(), cards.end(), std::back_inserter(same),
                     [&](auto& card) { return card.suit == suit; });
        // Only cards of one suit reach the run test, so a flush and a run made of different cards
        // don't add up to a straight flush.
        if (checkSanh(same, n)) return true;
    }
    return false;
}

bool checkThungPhaSanhRongPoker(const CardValues& cards, int n) {
    return countOf(cards, ace) > 0 && checkThungPhaSanh(cards, n);
}

bool checkThungPhaSanhBig(CardValues cards, int n) {
    sortVector(cards, true);
    // The size test comes first because it guards cards[4].
    return cards.size() >= 5 && cards[0].number == 10 && cards[4].number == ace &&
           checkThungPhaSanh(cards, n);
}

bool checkThungPhaSanhSmall(CardValues cards, int n) {
    sortVector(cards, true);
    // The ace sorts last as 14, so 2 3 4 5 A is recognised by its ends, and checkSanh then counts
    // the ace as 1.
    return cards.size() >= 5 && cards[0].number == 2 && cards[4].number == ace && checkThungPhaSanh(cards, n);
}

bool checkTuQuyAt(const CardValues& cards) {
    return checkTuQuy(cards) && countOf(cards, ace) >= 2;
}
bool checkXamAt(const CardValues& cards) {
    return checkXam(cards) && countOf(cards, ace) >= 2;
}
bool checkKing(const CardValues& cards) {
    // Exactly four aces, whatever else the list holds.
    return countOf(cards, ace) == 4;
}
bool isPair(const CardValues& cards) {
    return isWhole(cards, 2);
}
bool isThreeOfAKind(const CardValues& cards) {
    return isWhole(cards, 3);
}
bool isFourOfAKind(const CardValues& cards) {
    return isWhole(cards, 4);
}
bool isStraight(const CardValues& cards) {
    // The caller must pass the cards in ascending order, since nothing is sorted here. The ace is
    // only 14: Q K A passes, A 2 3 doesn't.
    return cards.size() >= 3 && areFaces(cards, cards.size()) && isRising(cards);
}
bool checkDay(const CardValues& cards) {
    return isStraight(cards);
}

}  // namespace LogicManager
