/*
 * Runs the shared soak suite on the game with id 8803.
 */
#include "tests/support/soak/soak.h"

INSTANTIATE_TEST_SUITE_P(BauCua, Soak, soakRows({8803}), testing::PrintToStringParamName());
