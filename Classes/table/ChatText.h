// A line of world chat that floats over the game list.
#pragma once

#include <string>

#include "engine/node.h"

class ChatText : public engine::Node {
public:
    static engine::Ref<ChatText> create();
    void showChatWorld(const std::string& name, const std::string& text);
};
