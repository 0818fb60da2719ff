// The seats of both Shan tables. Their rows size the pictures; score and bank are shown on the table.
#pragma once

#include "table/PlayerView.h"

class ShanPlusPlayerView : public PlayerView {
public:
    void setScore(int) {}
    void updateDealer(bool) {}
};

class ShanPlusPlayerView2 : public ShanPlusPlayerView {};
