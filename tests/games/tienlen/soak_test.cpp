/*
 * Enters game 9009 into the shared soak suite, named by parameter.
 */
#include "tests/support/soak/soak.h"

INSTANTIATE_TEST_SUITE_P(TienLen, Soak, soakRows({9009}), testing::PrintToStringParamName());
