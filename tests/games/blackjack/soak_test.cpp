/*
 * Runs the shared soak tests on the game with id 9501.
 */
#include "tests/support/soak/soak.h"

INSTANTIATE_TEST_SUITE_P(BlackJack, Soak, soakRows({9501}), testing::PrintToStringParamName());
