// Long sessions at the practice tables, the same five for every game. A game that has a player
// (players/player.h) joins with one line in its soak_test.cpp:
//
//   INSTANTIATE_TEST_SUITE_P(TienLen, Soak, soakRows({9009}), testing::PrintToStringParamName());
//
// The dealer must call `Table::finish` with the time that the client needs to show a result: screen and
// accounts are compared just before the next round starts.
//
// By hand, SOAK_SEED=7 gives other cards and moments, and SOAK_LENGTH=20 makes each run 20 times as long.
// Start the test program itself for that, one case at a time (--gtest_filter): ctest ends a case after two
// minutes.
#pragma once

#include <gtest/gtest.h>

#include <vector>

class Soak : public testing::TestWithParam<int> {};  // of a game id

// Calling it also links the runs into the test program.
testing::internal::ParamGenerator<int> soakRows(const std::vector<int>& gameIds);
