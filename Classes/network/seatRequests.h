// Tells which game a seat is for. The server's answer doesn't name it, but requests are answered in order: an
// answer is to the oldest request of its kind, and what was sent before that one gets no answer any more.
#pragma once

namespace seatRequests {

void forgetAll();      // on a new link, or at a table
void addChoice();      // of a game
void confirmChoice();  // one has been answered
void add();            // for a seat in the current game
bool takeAnswer();     // one has been answered; false if the player has chosen another game since

}  // namespace seatRequests
