#include "network/seatRequests.h"

#include <algorithm>
#include <vector>

#include "core/managers.h"

namespace {

constexpr int choice = -1;
std::vector<int> unanswered;  // in the order in which they were sent: a choice, or the game of a seat
int lastGame = 0;             // in which a seat was asked for

}  // namespace

void seatRequests::forgetAll() {
    unanswered.clear();
}

void seatRequests::addChoice() {
    unanswered.push_back(choice);
}

void seatRequests::confirmChoice() {
    const auto first = std::ranges::find(unanswered, choice);
    if (first != unanswered.end()) unanswered.erase(unanswered.begin(), first + 1);
}

void seatRequests::add() {
    lastGame = session().curGameId;
    unanswered.push_back(lastGame);
}

bool seatRequests::takeAnswer() {
    int gameId = lastGame;
    const auto first = std::ranges::find_if(unanswered, [](int request) { return request != choice; });
    if (first != unanswered.end()) {
        gameId = *first;
        unanswered.erase(unanswered.begin(), first + 1);
    }
    return gameId == session().curGameId;
}
