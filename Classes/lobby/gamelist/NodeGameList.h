// The strip of games: an icon for each that is offered.
#pragma once

#include <vector>

#include "engine/skeleton.h"
#include "engine/widget.h"

class GameItemDelegate {
public:
    virtual ~GameItemDelegate() = default;
    virtual void onGameItemClick(int) {}
};

// A game's icon, with a badge while its pictures still have to be fetched.
class GameItem : public engine::Panel {
public:
    static engine::Ref<GameItem> create(int gameId);
    bool initWithId(int gameId);

    int getGameId() const { return gameId; }
    void setGameId(int id) { gameId = id; }
    void setDelegate(GameItemDelegate* listener) { delegate = listener; }
    void onSelectGame(engine::Node* sender = nullptr);
    void setShowHideIconDownload();
    engine::Size size() const override;  // as large as it shows

private:
    GameItemDelegate* delegate = nullptr;  // the screen that carries the strip
    engine::Weak<engine::Button> iconButton;
    int gameId = 0;
    engine::Weak<engine::Sprite> badge, title;
    engine::Weak<engine::Skeleton> animation;
};

class NodeGameList : public engine::Node {
public:
    static engine::Ref<NodeGameList> create();
    bool init();
    void updateStateGameItems();

    std::vector<engine::Ref<GameItem>> listGameItem;
};
