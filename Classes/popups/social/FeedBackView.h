// A few lines to the administrator.
#pragma once

#include "engine/editbox.h"
#include "ui/BasePopup.h"

class FeedBackView : public PopupOf<FeedBackView> {
public:
    void initView();

private:
    void onSend();

    engine::Weak<engine::EditBox> editFeedback;
};
