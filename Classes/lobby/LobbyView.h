// The table lobby of one game: its bet levels, its VIP rooms, and the ways to a table.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/editbox.h"
#include "engine/label.h"
#include "engine/list.h"
#include "engine/widget.h"
#include "network/records.h"

struct LtvData;

class LobbyView : public engine::Layer {
public:
    static engine::Ref<LobbyView> create();
    bool init();
    void update(float seconds) override;

    void onUpdateTabWithConfig();  // chooses the tab, each time the player comes
    void onClickTabTable(engine::Node* tab);
    void reloadListBet();
    void reloadListRoomVip();
    void updateListPrivate(Records<PrivateData>) {}
    void getupdateRoomVip();
    void updateMoney();
    // Another player asks this one to a table.
    void showInvite(const std::string& name, int64_t chips, int tableId, int64_t neededChips);

    engine::Weak<engine::ListView> listTable;
    engine::Weak<engine::Label> titleLabel, moneyLabel;
    int currentTab = 0;  // 0 bet levels, 1 VIP rooms
    float vipRefreshTime = 0;
    engine::Weak<engine::Button> playNowButton, createTableButton;
    engine::Weak<engine::EditBox> findTableBox;
    std::vector<engine::Weak<engine::Button>> tabButtons;
    engine::Weak<engine::Node> bottomBar, topBar, leftPanel;

private:
    void initNodeTable();
    float listWidth() const;
    void initTopBar();
    void initTabs();
    void initBottomBar();
    engine::Ref<engine::Button> betButton(const LtvData& level, int art, bool isGoodChoice);
    engine::Ref<engine::Button> roomButton(const PrivateData& room, int art);
    void findTable();
    void restIfChanged(std::vector<int64_t> tables, float scrolledBefore);

    std::vector<int64_t> shownTables;  // the stakes or the rooms' ids
    int invitedTable = 0;
};
