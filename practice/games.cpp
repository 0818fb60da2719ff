#include <algorithm>

#include "practice/games/tienlen.h"
#include "practice/table.h"

namespace practice {

namespace {

template <class Game>
std::unique_ptr<TableGame> make(Table& table) {
    return std::make_unique<Game>(table);
}

constexpr GameRules rules[] = {
    // id, seats, players, seconds of a turn, worst loss in stakes
    {9009, 4, 2, 15, 40, make<TienLen>},
};

}  // namespace

std::span<const GameRules> allRules() {
    return rules;
}

const GameRules* gameRules(int gameId) {
    const auto found = std::find_if(std::begin(rules), std::end(rules),
                                    [&](const GameRules& rules) { return rules.id == gameId; });
    return found == std::end(rules) ? nullptr : found;
}

}  // namespace practice
