// The ticker with the server's messages.
#pragma once

#include <string>

#include "engine/node.h"

class SystemMessage : public engine::Node {
public:
    static SystemMessage* getInstance();
    void addNoti(const std::string& text);
    void hide(bool immediately);
    void setYPosition(float y, bool inLobby);  // in the lobby it has a place of its own

    std::string standingText;
};
