// The daily bonus: seven days with growing chips, one a day. It is left only by taking today's.
#pragma once

#include "ui/BasePopup.h"

class DailyBonus : public PopupOf<DailyBonus> {
public:
    void initView();
    void onOKClick();

private:
    void addDay(int day, int64_t chips, engine::Point place);
};
