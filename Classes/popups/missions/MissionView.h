// Chips for telling others about the game. Each mission is a card; a tap opens its details beside it. The
// popup only starts the sharing: it asks the server nothing and keeps no progress.
#pragma once

#include <vector>

#include "engine/list.h"
#include "ui/BasePopup.h"

struct Mission;

class MissionView : public PopupOf<MissionView> {
public:
    void initView();
    void updateMoney() override;

    engine::Weak<engine::ListView> list;

private:
    struct Card {
        engine::Weak<engine::Node> row, header, detail;
    };

    float initTopBar();  // each gives back its bar's height
    float initBottomBar();
    void addCard(const Mission& mission);
    void toggle(size_t index);
    void layOut(const Card& card, bool isOpen) const;

    std::vector<Card> cards;
};
