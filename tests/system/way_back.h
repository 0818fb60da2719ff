// A player who wants to get back to the game list from wherever he is, with nothing but taps and the back
// key.
#pragma once

#include <random>
#include <string>

#include "tests/support/players/play_fixture.h"

// True once the game list has been free to use for some seconds, with a link and without a seat at any table.
bool findWayBack(PlayFixture& fixture, std::mt19937& chance, double atMost = 1800);

// Only as far as the table or the game list, whichever lies below, or to the login screen.
bool closePopups(Bench& bench, std::mt19937& chance);

// How the balance on the game list differs from the server's: "" if it doesn't.
std::string balanceDifference(PlayFixture& fixture);

// Waits for a moment at which all seats of the open table show the server's amounts. Gives back how they
// differ if none comes.
std::string tableDifference(PlayFixture& fixture);

// The move of the open table's player, if he finds what he wants to tap.
void tryTurn(Bench& bench);
