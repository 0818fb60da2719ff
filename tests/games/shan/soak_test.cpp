/*
 * Runs the shared soak suite on Shan tables 8802 and 1004.
 */
#include "tests/support/soak/soak.h"

INSTANTIATE_TEST_SUITE_P(Shan, Soak, soakRows({8802, 1004}), testing::PrintToStringParamName());
