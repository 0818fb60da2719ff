#include "network/seatRequests.h"

#include <vector>

namespace {

struct Request {
    int choice;  // counted from the link's first
    int gameId;
};
std::vector<Request> unanswered;
int choices = 0, confirmedChoices = 0;
int chosenGame = 0;

// Not every request gets an answer. Once the server has reached a later choice and the player has asked for a
// seat there, it owes none to those before.
void dropUnanswerable() {
    int reached = 0;
    for (auto& request : unanswered) {
        if (request.choice <= confirmedChoices) reached = request.choice;
    }
    std::erase_if(unanswered, [=](auto& request) { return request.choice < reached; });
}

}  // namespace

void seatRequests::forgetAll() {
    unanswered.clear();
    choices = confirmedChoices = 0;
}

void seatRequests::choose(int gameId) {
    ++choices;
    chosenGame = gameId;
}

void seatRequests::confirmChoice() {
    if (confirmedChoices < choices) ++confirmedChoices;
}

void seatRequests::add() {
    unanswered.push_back({choices, chosenGame});
}

bool seatRequests::takeAnswer() {
    dropUnanswerable();
    if (unanswered.empty()) return true;
    const int gameId = unanswered.front().gameId;
    unanswered.erase(unanswered.begin());
    return gameId == chosenGame;
}
