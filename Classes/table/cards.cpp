/*
 * Converts card codes, which count from 1 with 13 to a suit, to suit and number and back; `isShan`
 * lowers the numbers by one and reorders the suit words.
 */
#include "table/cards.h"

#include <string_view>

const char* CardValue::suitWord(bool isShan) const {
    static constexpr const char* standard[] = {"bich", "tep", "ro", "co"};
    static constexpr const char* shan[] = {"tep", "ro", "co", "bich"};
    return suit < 1 || suit > 4 ? "-1" : (isShan ? shan : standard)[suit - 1];
}

bool CardValue::isRed(bool isShan) const {
    const std::string_view word = suitWord(isShan);
    return word == "ro" || word == "co";
}

CardValue readCard(int code, bool isShan) {
    CardValue card;
    card.suit = (code - 1) / 13 + 1;
    card.number = (code - 1) % 13 + (isShan ? 1 : 2);
    card.code = code;
    return card;
}

int cardCode(const CardValue& card, bool isShan) {
    // Undoes readCard(): 15 reads as suit 2, number 3, and 3 + 26 - 14 is 15 again. With `isShan`
    // the number is 2, and 2 + 26 - 13 is 15 too.
    return card.number + 13 * card.suit - (isShan ? 13 : 14);
}

CardValues readCards(const std::vector<int>& codes, bool isShan) {
    CardValues cards;
    for (const int code : codes) cards.push_back(readCard(code, isShan));
    return cards;
}
