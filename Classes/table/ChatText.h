// Speech bubbles: a line beside its speaker's seat, and a line of world chat over the game list.
#pragma once

#include <string>

#include "engine/node.h"

class ChatText : public engine::Layer {
public:
    static engine::Ref<ChatText> create();
    void showChatText(const std::string& sender, const std::string& text);
    void showChatText2(const std::string& sender, const std::string& text);
    void showChatWorld(const std::string& name, const std::string& text);
};
