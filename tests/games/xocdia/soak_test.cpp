/*
 * Runs the shared soak tests on game 8813.
 */
#include "tests/support/soak/soak.h"

INSTANTIATE_TEST_SUITE_P(XocDia, Soak, soakRows({8813}), testing::PrintToStringParamName());
