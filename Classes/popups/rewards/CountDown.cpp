#include "popups/rewards/CountDown.h"

#include "core/ConfigLoader.h"

void CountDown::initView() {
    setTitle(CFS("txt_count_down"));
}
