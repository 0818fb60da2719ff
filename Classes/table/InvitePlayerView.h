// Players who can be invited to this table.
#pragma once

#include <memory>
#include <vector>

#include "ui/BasePopup.h"

struct InviteData;

class InvitePlayerView : public BasePopup {
public:
    static InvitePlayerView* getInstance();
    std::vector<std::shared_ptr<InviteData>> listInviteData;
    void reloadData();
};
