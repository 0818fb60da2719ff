// What the five-card stud table knows of the game. The server ranks the hands; the table only names them.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace stud {

inline constexpr size_t seatCount = 5, fullHand = 5;
inline constexpr size_t swappedCard = 3;  // the one that may change places with the first, the closed one

// The chips that a player brings to the table.
int64_t buyIn(int64_t stake, int64_t balance);

// --- Hands, from the strongest down

struct HandKind {
    enum class Mark { none, darkLast, framedLast, framedFirst };

    const char* name;     // as the server spells it
    const char* caption;  // a text key
    // The guide's example, and the card in both hands that it points out.
    std::vector<int> better, worse;
    Mark mark = Mark::none;
};
const std::array<HandKind, 9>& handKinds();
const char* captionOf(std::string_view kind);  // high card for any unknown one

// --- Betting

enum class Move { none, raise, check, fold, allIn, call };

// A player's move, and whose turn it is then. Without a player it only gives the turn; without a next one the
// street is over.
struct BetAction {
    std::string userName;
    int64_t chipBet = 0, totalChipBet = 0;  // his bets of this street, and of the whole hand
    int64_t chipStack = 0;
    std::string status, nextName;
    float seconds = 0;
    int64_t chipForCall = 0;
};

// --- The showdown

struct Share {  // of the pot
    std::string name;
    int64_t chips = 0;
};
// As they are, if the table has room for them; else one for each player.
std::vector<Share> sharesToShow(const std::vector<Share>& shares);

}  // namespace stud
