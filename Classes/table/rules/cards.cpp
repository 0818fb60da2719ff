/*
 * Converts between card codes and plain values; readCard() and cardCode() must stay exact inverses
 * for both readings.
 */
#include "table/rules/cards.h"

#include <string_view>

const char* CardValue::suitWord() const {
    static constexpr const char* standard[] = {"bich", "tep", "ro", "co"};
    static constexpr const char* shan[] = {"tep", "ro", "co", "bich"};
    return suit < 1 || suit > 4 ? "-1" : (reading == CardReading::shan ? shan : standard)[suit - 1];
}

bool CardValue::isRed() const {
    const std::string_view word = suitWord();
    return word == "ro" || word == "co";
}

CardValue readCard(int code, CardReading reading) {
    CardValue card;
    card.suit = (code - 1) / 13 + 1;
    // Code 14 is the first card of suit 2: number 2 in the standard reading, 1 in Shan. Back
    // again, 2 + 26 - 14 and 1 + 26 - 13 both give 14.
    card.number = (code - 1) % 13 + (reading == CardReading::shan ? 1 : 2);
    card.code = code;
    card.reading = reading;
    return card;
}

int cardCode(const CardValue& card) {
    return card.number + 13 * card.suit - (card.reading == CardReading::shan ? 13 : 14);
}

CardValues readCards(const std::vector<int>& codes, CardReading reading) {
    CardValues cards;
    for (const int code : codes) cards.push_back(readCard(code, reading));
    return cards;
}
