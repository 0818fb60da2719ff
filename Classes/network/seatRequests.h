// Tells which game a seat is for. The server's answer doesn't name it, but requests are answered in order: an
// answer is to the oldest request of its kind, and what was sent before that one gets no answer any more. A
// seat that nobody has asked for is for the game that the player looks at: the server brings him back to his
// table.
#pragma once

namespace seatRequests {

void forgetAll();            // on a new link
void addChoice();            // of a game
void confirmChoice();        // one has been answered
void add();                  // for a seat in the current game
bool takeSeat(int tableId);  // one has come; false if it is for another game
bool takeRefusal();          // of a seat, perhaps in words; false if it is for another game
void sitDown(int tableId);   // he is at that table of the current game
void standUp();              // he has left it, or its server

}  // namespace seatRequests
