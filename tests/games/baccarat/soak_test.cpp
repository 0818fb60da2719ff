/*
 * Runs the shared soak suite on the game with id 9500.
 */
#include "tests/support/soak/soak.h"

INSTANTIATE_TEST_SUITE_P(Baccarat, Soak, soakRows({9500}), testing::PrintToStringParamName());
