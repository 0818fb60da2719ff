#include "popups/rewards/DailyBonus.h"

#include "core/ConfigLoader.h"

void DailyBonus::initView() {
    setTitle(CFS("txt_daily_bonus"));
}
