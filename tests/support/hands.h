// Cards written as on their faces: "Ks" is the king of spades, "J*" a joker, and "!" behind a card marks it
// as taken from the table.
#pragma once

#include <sstream>
#include <string>
#include <vector>

#include "table/rules/cards.h"

inline CardValue card(std::string text) {
    CardValue made;
    made.isEat = text.back() == '!';
    if (made.isEat) text.pop_back();
    const std::string suits = "scdh", ranks = "JQKA";
    if (text == "J*") {
        made.isJoker = true;
        made.suit = made.number = made.code = 60;
        return made;
    }
    made.suit = int(suits.find(text.back())) + 1;
    text.pop_back();
    const size_t rank = ranks.find(text);
    made.number = rank == std::string::npos ? std::stoi(text) : int(rank) + 11;
    made.code = cardCode(made);
    return made;
}

inline CardValues hand(const std::string& text) {
    std::istringstream words(text);
    CardValues cards;
    for (std::string word; words >> word;) cards.push_back(card(word));
    return cards;
}

inline std::vector<int> codesOf(const std::string& text) {
    std::vector<int> codes;
    for (auto& card : hand(text)) codes.push_back(card.code);
    return codes;
}

// As a JSON array.
inline std::string listed(const std::vector<int>& numbers) {
    std::string list;
    for (const int number : numbers) list += (list.empty() ? "" : ",") + std::to_string(number);
    return "[" + list + "]";
}
