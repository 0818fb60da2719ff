// The leaderboards. Not built yet: it never opens.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

// Gives callers a leaderboard popup that does nothing: getInstance returns null, so they have to
// test the pointer, and both list methods ignore their rows.
struct TopGameData;

class TopgameView : public BasePopup {
public:
    static TopgameView* getInstance() { return nullptr; }
    void updateList(int, const std::vector<std::shared_ptr<TopGameData>>&) {}
    void reloadListView(const std::vector<std::shared_ptr<TopGameData>>&) {}

    int tabGameId = 0;
};
