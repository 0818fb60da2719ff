// The ticker with the server's messages.
#pragma once

#include <string>

#include "engine/node.h"

class SystemMessage : public engine::Node {
public:
    static SystemMessage* getInstance();
    void addNoti(const std::string& text);

    std::string standingText;
};
