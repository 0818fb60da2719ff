// The chips on a table, and the cards and dice that decide over them.
#include <algorithm>

#include "practice/table.h"

namespace practice {

int64_t Table::put(Person& person, int64_t chips) {
    Seat& seat = *seatOf(person);
    chips = Accounts::move(person.chips, person.onTable, chips);
    seat.chips += chips;
    if (chips > 0 && isRunning && rules.rounds == Rounds::open) seat.isPlaying = true;
    return chips;
}

int64_t Table::takeBack(Person& person, int64_t chips) {
    chips = Accounts::move(seatOf(person)->chips, person.chips, chips);
    person.onTable -= chips;
    return chips;
}

int64_t Table::settle(Person& person, int64_t change) {
    Seat& seat = *seatOf(person);
    if (seat.chips + change < 0) put(person, -change - seat.chips);
    change = std::max(change, -seat.chips);
    seat.chips += change;
    person.onTable += change;
    server.accounts.house -= change;
    if (change > 0) person.winnings[rules.id] += change;
    return change;
}

int Table::draw(int from, int to) {
    return deck.empty() ? server.accounts.random(from, to) : takeCard(deck);
}

std::vector<int> Table::shuffledCards(int packs) {
    std::vector<int> cards;
    for (int i = 0; i < 52 * packs; ++i) cards.push_back(i % 52 + 1);
    std::ranges::shuffle(cards, server.accounts.generator);
    for (const int fixed : deck) {
        if (const auto same = std::ranges::find(cards, fixed); same != cards.end()) cards.erase(same);
    }
    cards.insert(cards.begin(), deck.begin(), deck.end());
    deck.clear();
    return cards;
}

}  // namespace practice
