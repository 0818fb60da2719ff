// The ticker: notices of the server run through a bar above everything else, one after the other. A standing
// notice comes back whenever no other waits.
#pragma once

#include <string>
#include <vector>

#include "engine/clip.h"
#include "engine/label.h"
#include "engine/node.h"
#include "engine/picture.h"

class SystemMessage : public engine::Node {
public:
    static SystemMessage* getInstance();  // is in the scene from its first call on

    void addNoti(const std::string& text);
    void showNoti();              // the first that waits
    void hide(bool immediately);  // ends the notice; when it isn't immediately, the next one follows
    void setYPosition(float y, bool inLobby);  // in the lobby it has a place of its own

    std::string standingText;

private:
    void initView();
    void fadeAway();
    void waitForPlayer();

    engine::Weak<engine::NineSlice> icon, bar;
    engine::Weak<engine::Label> label;
    engine::Weak<engine::NineSlice> stencil;
    bool isShowing = false;
    std::vector<std::string> queue;  // with the one on show
    engine::Weak<engine::ClipNode> clip;
};
