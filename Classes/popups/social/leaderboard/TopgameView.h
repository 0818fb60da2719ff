// The leaderboards: an overview with the three leaders of each game (overview.cpp), and a page with the
// whole list of one game and the picture of its rewards (page.cpp). It asks the server for nothing:
// GameUIManager::getDataTopGamer does, and the answers arrive at any time.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/list.h"
#include "network/records.h"
#include "ui/BasePopup.h"

class AsyncData;
class Avatar;

// One game's entry in the overview.
struct TopData {
    struct Slot {
        engine::Weak<engine::Node> node;
        engine::Weak<Avatar> avatar;
        engine::Weak<engine::Label> name, chips;
        engine::Weak<engine::Sprite> chipIcon;
    };
    int gameId = 0;
    std::vector<Slot> podium;  // ranks 1 to 3
    Slot mine;
    engine::Weak<engine::Label> myRank, emptyNotice;
};

class TopgameView : public PopupOf<TopgameView> {
public:
    using Rows = Records<TopGameData>;  // by rank
    static constexpr int overview = -1;

    void initView();
    void updateList(int gameId, const Rows& rows);  // that game's entry in the overview
    void onClickTab(int gameId);                    // opens its page
    void reloadListView(const Rows& rows);          // of the open page
    void calculator_time(int64_t timeEnd);          // the period ends then, in milliseconds since 1970

    int tabGameId = overview;  // whose page shows
    std::vector<TopData> listTopData;
    engine::Weak<engine::Node> nodeMain, nodeList;  // the overview and the page
    engine::Weak<engine::ListView> listView;
    engine::Weak<engine::Node> bgMe;  // my row, pinned while it is out of sight
    engine::Weak<engine::Label> lbRankMe, lbMoneyMe, lbTime;
    engine::Weak<engine::Sprite> spReward;

private:
    static Rows storedRows(int gameId);
    static std::string headingOf(int gameId);
    static const std::string& shownName(const TopGameData& row);

    void addClock();
    void count_time_remain();
    void showPage(int gameId);

    void initMain();
    engine::Ref<engine::Node> createEntry(int gameId, float width);

    void initListView();
    engine::Ref<engine::Node> createLayoutItem(const TopGameData& row);
    void pinMyRow(const TopGameData* row);
    void onScrollListCustom();
    void onClickInfo(const TopGameData& row);

    void loadReward();
    void downloadAndSaveClient(const std::string& url);
    void onFinishLoading(const AsyncData* data);
    void showReward(engine::Sprite* picture);

    engine::Weak<engine::Node> titleIcon, backButton, noRowsNotice;
    int indexMe = -1;  // of my row in the list
    int64_t periodEnd = 0;
};
