#include "network/seatRequests.h"

#include <algorithm>
#include <vector>

#include "core/managers.h"
#include "network/pending.h"

namespace {

struct Request {
    bool isForSeat;  // else the choice of a game
    int gameId;
};
std::vector<Request> unanswered;  // in the order in which they were sent
Pending newestChoice;
int knownGame = 0;  // to the server, as its last answer shows
int lastGame = 0;   // in which a seat was asked for that hasn't come

struct {
    int id = 0, gameId = 0;  // without a game: he has left it
} ownTable;  // the server may keep it for him when the link is lost, and tell him so at any time

// Until then a seat there is the old one, told twice.
void mayReturnToLeftTable() {
    if (!ownTable.gameId) ownTable = {};
}

bool isAnyOpen(bool isForSeat) {
    return std::ranges::count(unanswered, isForSeat, &Request::isForSeat) > 0;
}

// The oldest request of that kind has its answer now. False if there is none.
bool answerOldest(bool isForSeat) {
    const auto first = std::ranges::find(unanswered, isForSeat, &Request::isForSeat);
    if (first == unanswered.end()) return false;
    knownGame = first->gameId;
    unanswered.erase(unanswered.begin(), first + 1);
    if (!isAnyOpen(false)) newestChoice.answered();
    return true;
}

// Which game a seat or its refusal is for.
int answeredGame() {
    if (answerOldest(true)) {
        if (!isAnyOpen(true)) lastGame = 0;
        return knownGame;
    }
    if (lastGame) return std::exchange(lastGame, 0);
    return seatRequests::isChoosing() ? knownGame : session().curGameId;
}

}  // namespace

void seatRequests::forgetAll() {
    unanswered.clear();
    newestChoice.answered();
    knownGame = session().curGameId;
    lastGame = 0;
}

void seatRequests::addChoice(int gameId) {
    mayReturnToLeftTable();
    unanswered.push_back({false, gameId});
    newestChoice.sent();
}

void seatRequests::confirmChoice() {
    answerOldest(false);
}

bool seatRequests::isChoosing() {
    return session().isChangingServer || (newestChoice.isOpen() && knownGame != session().curGameId);
}

void seatRequests::add() {
    mayReturnToLeftTable();
    lastGame = session().curGameId;
    unanswered.push_back({true, lastGame});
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

// If it isn't, the seat comes before the levels of the next game that he chooses.
void seatRequests::mayBeRefused() {
    lastGame = 0;
}

void seatRequests::sitDown(int tableId) {
    forgetAll();
    ownTable = {tableId, session().curGameId};
}

void seatRequests::standUp() {
    ownTable.gameId = 0;
}
