// Tells which game a seat is for. The server's answer doesn't name it, but requests are answered in order,
// and each is about the game that was chosen before it.
#pragma once

namespace seatRequests {

void forgetAll();         // a new link: nothing that was asked on the last one is answered
void choose(int gameId);  // the server is told of the player's choice
void confirmChoice();     // and has answered it
void add();               // a request for a seat in the game chosen last
// One has been answered. False if the player has chosen another game since. A seat that nobody has asked for
// is the one that he had before the link was lost.
bool takeAnswer();

}  // namespace seatRequests
