#include "tests/support/soak/soak.h"

INSTANTIATE_TEST_SUITE_P(Stud, Soak, soakRows({8808}), testing::PrintToStringParamName());
