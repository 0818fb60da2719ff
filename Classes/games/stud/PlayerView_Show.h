// A seat at the five-card stud table. It can carry the name of its hand.
#pragma once

#include "table/PlayerView.h"

class PlayerView_Show : public PlayerView {
public:
    static engine::Ref<PlayerView_Show> create() { return engine::make<PlayerView_Show>(); }
    void initView() override;
    void updatePlayerAvata(const std::string& login) override;

    void showTypeCard(const std::string& kind);        // as the server spells it
    void setState(int) { nodeTypeCard->removeAll(); }  // any state takes the name away

    engine::Weak<engine::Node> nodeTypeCard;
};
