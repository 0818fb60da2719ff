/*
 * Enters roulette, game 1111, in the shared soak test.
 */
#include "tests/support/soak/soak.h"

INSTANTIATE_TEST_SUITE_P(Roulette, Soak, soakRows({1111}), testing::PrintToStringParamName());
