#include "tests/support/soak/soak.h"

INSTANTIATE_TEST_SUITE_P(Slot, Soak, soakRows({9008, 1008, 1009}), testing::PrintToStringParamName());
