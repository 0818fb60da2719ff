// The other players of the three-dice table, who have no seats: a badge with their number, which opens a
// list.
#pragma once

#include <string>

#include "engine/list.h"

class GameView;
class Player;

class BauCuaPlayers : public engine::Button {
public:
    static engine::Ref<BauCuaPlayers> addTo(GameView* table);
    bool init(GameView* table);

    void reloadListMorePlayer();                 // all of them
    void reloadPlayer(const std::string& name);  // he has come or gone

    engine::Weak<engine::Label> moreBadgeLabel;
    engine::Weak<engine::Node> morePlayersPanel;  // from its first opening on
    engine::Weak<engine::ListView> morePlayersList;

private:
    void onMoreBadgeClick();
    void initNodeMorePlayer();
    void showCount();
    void addRow(const Player& player);
    void onPlayerRowClick(const std::string& name);

    GameView* table = nullptr;  // its parent
};
