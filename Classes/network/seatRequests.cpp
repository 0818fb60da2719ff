#include "network/seatRequests.h"

#include <algorithm>
#include <vector>

#include "core/managers.h"

namespace {

constexpr int choice = -1;
std::vector<int> unanswered;  // in the order in which they were sent: a choice, or the game of a seat
int lastGame = 0;             // in which a seat was asked for that hasn't come

struct {
    int id = 0, gameId = 0;  // without a game: he has left it
} ownTable;  // the server may keep it for him when the link is lost, and tell him so at any time

// Until then a seat there is the old one, told twice.
void mayReturnToLeftTable() {
    if (!ownTable.gameId) ownTable = {};
}

bool isForSeat(int request) {
    return request != choice;
}

// Of the oldest request for a seat, which has its answer now.
int answeredGame() {
    int gameId = lastGame ? lastGame : session().curGameId;
    const auto first = std::ranges::find_if(unanswered, isForSeat);
    if (first != unanswered.end()) {
        gameId = *first;
        unanswered.erase(unanswered.begin(), first + 1);
    }
    if (std::ranges::none_of(unanswered, isForSeat)) lastGame = 0;
    return gameId;
}

}  // namespace

void seatRequests::forgetAll() {
    unanswered.clear();
    lastGame = 0;
}

void seatRequests::addChoice() {
    mayReturnToLeftTable();
    unanswered.push_back(choice);
}

void seatRequests::confirmChoice() {
    const auto first = std::ranges::find(unanswered, choice);
    if (first != unanswered.end()) unanswered.erase(unanswered.begin(), first + 1);
}

void seatRequests::add() {
    mayReturnToLeftTable();
    lastGame = session().curGameId;
    unanswered.push_back(lastGame);
}

bool seatRequests::takeSeat(int tableId) {
    if (session().isChangingServer) return false;  // it comes from the one that he leaves
    const int current = session().curGameId;
    if (ownTable.id && tableId == ownTable.id) return std::exchange(ownTable, {}).gameId == current;
    return answeredGame() == current;
}

bool seatRequests::takeRefusal() {
    return !session().isChangingServer && answeredGame() == session().curGameId;
}

void seatRequests::sitDown(int tableId) {
    forgetAll();
    ownTable = {tableId, session().curGameId};
}

void seatRequests::standUp() {
    ownTable.gameId = 0;
}
