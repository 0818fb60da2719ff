// The five chips to bet with.
//
//   auto selector = NodeMucCuoc::create();
//   selector->setCallBack([this] { showStake(selector->getSelectedGold()); });
#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "engine/skeleton.h"
#include "engine/widget.h"
#include "table/rules/chips.h"

// A selector that has a chip chosen as soon as it is created: init selects the first button,
// before a callback can be set. To learn the first amount, ask getSelectedGold instead of waiting
// for the callback.
class NodeMucCuoc : public engine::Node {
public:
    static engine::Ref<NodeMucCuoc> create();
    bool init();

    void setCallBack(std::function<void()> selected) { onSelect = std::move(selected); }
    void updateValueCasinoCoins(int64_t money);  // offers what suits that money
    // Mode 2 offers the chip worth 2 and types 3 to 6, whatever the money. The marker is hidden
    // until the next click, but selectedButton stays as it was.
    void updateValueCasinoCoinsForBlackjack(int64_t money, int mode);
    void onClickBtn(engine::Button* button);
    int64_t getSelectedGold() const;
    // Selects the same button again, which also runs the callback.
    void resetAffterBet();

    engine::Weak<engine::Button> selectedButton;
    // The order is that of the offered types, and offer rewrites the tags.
    std::vector<engine::Weak<engine::Button>> chipButtons;  // each tagged with its chip's type
    std::function<void()> onSelect;
    engine::Weak<engine::Skeleton> marker;
    std::vector<int64_t> chipValues;

private:
    void addChip(std::string_view picture, engine::Point place);
    void offer(const std::array<CHIP_TYPE, 5>& types);
};

// One chip that can be chosen.
class CasinoCoins : public engine::Node {
public:
    static engine::Ref<CasinoCoins> create(const std::string& picture);
    bool init(const std::string& picture);

    void setValue(int64_t amount) { value = amount; }
    int64_t getValue() const;  // -1 is all that I have at the table
    void setEnable(bool enabled);
    void setSelected(bool isChosen);
    bool getSelected() const { return selected; }
    void updateView();
    // The paths are only stored; the picture changes at the next updateView or setSelected.
    void setPathActive(const std::string& path) { pathActive = path; }
    const std::string& getPathActive() const { return pathActive; }
    void setPathNonAvtive(const std::string& path) { pathInactive = path; }
    const std::string& getPathNonActive() const { return pathInactive; }

    engine::Weak<engine::Button> button;

private:
    std::string pathActive, pathInactive;
    int64_t value = 0;
    bool selected = false;
};
