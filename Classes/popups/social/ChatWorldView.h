// The world chat. Not built yet: it never opens.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

struct MsgChat;

class ChatWorldView : public BasePopup {
public:
    static ChatWorldView* getInstance() { return nullptr; }
    void updateChatWord(const std::shared_ptr<MsgChat>&, bool) {}
};
