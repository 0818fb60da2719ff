// Players in the lobby who can be invited to this table.
#pragma once

#include <memory>
#include <vector>

#include "engine/list.h"
#include "ui/BasePopup.h"

struct InviteData;

class InvitePlayerView : public PopupOf<InvitePlayerView> {
public:
    void initView();
    void reloadData();
    void onInvite(engine::Node* sender);
    void onInviteAll();
    void onRefresh(engine::Node* sender);

    std::vector<std::shared_ptr<InviteData>> listInviteData;
    engine::Weak<engine::ListView> listView;

private:
    engine::Ref<engine::Node> row(size_t index);
    void invite(InviteData& player);
};
