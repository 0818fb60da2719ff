// A seat at the Baccarat table. My plate stands beside my picture, as the chips to bet with lie below it.
#pragma once

#include "table/PlayerView.h"

class BaccaratPlayerView : public PlayerView {
public:
    void updatePlayerAvata(const std::string& login) override;
};
