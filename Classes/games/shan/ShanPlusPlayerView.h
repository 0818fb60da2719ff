// The seats of both Shan tables. Score and bank are shown on the table.
#pragma once

#include "games/shan/layout.h"
#include "table/PlayerView.h"

class ShanPlusPlayerView : public PlayerView {
public:
    void updatePlayerAvata(const std::string& login) override {
        avatar->setScale(shan::pictureScale(isMe(login)));
    }
    void setScore(int) {}
    void updateDealer(bool) {}
};

class ShanPlusPlayerView2 : public ShanPlusPlayerView {};
