// A private chat. Not built yet: it never opens.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

struct FriendData;
struct messDetailData;

class ChatFriendView : public BasePopup {
public:
    static ChatFriendView* getInstance() { return nullptr; }
    void loadListMess(const std::vector<std::shared_ptr<messDetailData>>&) {}

    engine::Weak<engine::ListView> listMess;
    std::shared_ptr<FriendData> friendData;
};
