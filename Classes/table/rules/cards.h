// Cards as plain values: what the rules work on. Codes 1 to 52 are faces, 60 and 61 jokers, all others a
// back.
#pragma once

#include <vector>

// How a code is read. The Shan tables count from the ace up, and order the suits differently.
enum class CardReading { standard, shan };

struct CardValue {
    int suit = 0;    // 1 to 4
    int number = 0;  // 2 to 14, the ace 14; at the Shan tables 1 to 13, the ace 1
    int code = 0;
    CardReading reading = CardReading::standard;
    bool isJoker = false, isEat = false;  // in games with jokers, and with cards taken from the table

    bool hasFace() const { return code >= 1 && code <= 52; }
    bool isRed() const;
    const char* suitWord() const;  // "bich", "tep", "ro", "co"; "-1" for none
    // As it is written on the card: the ace 1, the king 13.
    int shownNumber() const { return number == 14 ? 1 : number == 15 ? 2 : number; }
    friend bool operator==(const CardValue&, const CardValue&) = default;
};
using CardValues = std::vector<CardValue>;

CardValue readCard(int code, CardReading reading);
int cardCode(const CardValue& card);
CardValues readCards(const std::vector<int>& codes, CardReading reading);
