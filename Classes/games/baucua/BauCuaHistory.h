// The last twelve results: a button in the table's corner with the newest, which opens a panel with all of
// them and the share of each face.
#pragma once

#include <deque>

#include "engine/json.h"
#include "engine/widget.h"
#include "games/baucua/rules.h"

class BauCuaHistory : public engine::Button {
public:
    static constexpr size_t columns = 12;

    static engine::Ref<BauCuaHistory> addTo(engine::Node* table);
    bool init();

    void addCurHistory(const engine::json::Value& results);  // in place of those so far; oldest first
    void addHistory(const baucua::Dice& dice);
    void showHistory();
    void hideHistory();

    using DicePictures = std::array<engine::Weak<engine::Sprite>, 3>;
    std::deque<baucua::Dice> historyEntries;
    DicePictures historyStripDice;
    std::array<DicePictures, columns> historyColumnDice;
    std::array<engine::Weak<engine::Label>, baucua::faceCount> faceRateLabels;
    engine::Weak<engine::Node> historyOverlay, newestFrame;

private:
    void addPanel(engine::Node* table);
    void addColumns(engine::Node* sheet);
    void keep(const baucua::Dice& dice);
    void updateHistory();
};
