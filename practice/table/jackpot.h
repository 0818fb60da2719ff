// The jackpot, which all tables that have one share, and its winners. The prizes that the client lists for
// each bet level are in the web server's benefits.
#pragma once

#include "practice/table.h"

namespace practice {

// From the house's account; the table sees the new amount.
void feedJackpot(Table& table, int64_t chips);
// Into the winner's purse, in front of the whole table. The house makes up for what the jackpot lacks, and
// fills it again if it is nearly empty.
void payJackpot(Table& table, Person& winner, int64_t chips);

void tellJackpot(const Request& request);
void listJackpotWins(const Request& request);

}  // namespace practice
