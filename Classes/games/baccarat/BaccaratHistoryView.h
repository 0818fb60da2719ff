// The road maps of the Baccarat table: the results of the shoe in five ways, and their totals.
#pragma once

#include <array>
#include <map>
#include <span>

#include "engine/label.h"
#include "engine/list.h"
#include "engine/picture.h"
#include "table/rules/RoadGrid.h"

class BaccaratHistoryView : public engine::Node {
public:
    struct Totals {
        int bankerWinCount = 0, playerWinCount = 0, tieWinCount = 0, playerPairCount = 0, bankerPairCount = 0;
    };
    enum Total { bankerWins, playerWins, ties, playerPairs, bankerPairs };

    bool init();
    void onBack() { setVisible(false); }
    void updateHistory(const Totals& totals, std::span<const int> history);  // draws all roads anew

    // A row of sign, name and number, from the parent's left edge to `right`. Gives back the number.
    static engine::Label* addTotal(engine::Node* parent, Total total, engine::Point right);

    std::array<engine::Weak<engine::Label>, 5> totalLabels;
    engine::Weak<engine::ListView> beadRoadList, bigRoadList, bigEyeRoadList, smallRoadList,
        cockroachRoadList;

private:
    struct RoadStyle;
    void initTotals(engine::Node* panel);
    void initLegend(engine::Node* panel);
    engine::Ref<engine::Sprite> sprite(const char* picture);
    void reloadListBeadRoad(std::span<const int> history);
    void reloadList(engine::ListView* list, const RoadStyle& style, std::span<const RoadGrid::Mark> marks);

    std::map<std::string_view, engine::Ref<engine::Texture>> textures;  // each is looked up once
};
