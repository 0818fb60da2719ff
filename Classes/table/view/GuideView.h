// The rules of a game: one long picture, over its table.
#pragma once

#include <string>

#include "ui/BasePopup.h"

class GuideView : public PopupOf<GuideView> {
public:
    void initView(const std::string& picture);
};
