/*
 * Runs the shared soak test on the Mau Binh table, game 8044.
 */
#include "tests/support/soak/soak.h"

INSTANTIATE_TEST_SUITE_P(MauBinh, Soak, soakRows({8044}), testing::PrintToStringParamName());
