// The table lobby of one game: its bet levels and its VIP rooms.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/node.h"

struct PrivateData;

class LobbyView : public engine::Layer {
public:
    void updateMoney();
    void showInvite(const std::string& name, long long chips, int tableId, long long chips2);
    void reloadListRoomVip();
    void updateListPrivate(const std::vector<std::shared_ptr<PrivateData>>& rooms);
};
