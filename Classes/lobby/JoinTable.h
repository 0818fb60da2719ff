// Asks for the password of a private table.
#pragma once

#include "ui/BasePopup.h"

class JoinTable : public PopupOf<JoinTable> {
public:
    void initView();
};
