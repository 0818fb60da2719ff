// Tells which game a seat is for. The server's answer doesn't name it, but requests are answered in order: an
// answer is to the oldest request of its kind, and what was sent before that one gets no answer any more. A
// seat that nobody has asked for is for the game that the player looks at: the server brings him back to his
// table, unless the server doesn't know yet that he looks at it.
#pragma once

namespace seatRequests {

void forgetAll();  // on a new link
void addChoice(int gameId);
void confirmChoice();        // one has been answered
bool isChoosing();           // what the server tells now is still of the last game that it knows
void add();                  // for a seat in the current game
bool takeSeat(int tableId);  // one has come; false if it is for another game
bool takeRefusal();          // of a seat; false if it is for another game
void mayBeRefused();         // in words, which could as well be about something else
void sitDown(int tableId);   // he is at that table of the current game
void standUp();              // he has left it, or its server

}  // namespace seatRequests
