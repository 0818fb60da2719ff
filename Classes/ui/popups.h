// A row for each popup kind. A new popup is its class and a row in popups.cpp; a kind without a row isn't
// built: opening it changes nothing, and its buttons stay hidden (GameUIManager::isBuilt).
#pragma once

#include <memory>
#include <string>

#include "engine/object.h"
#include "ui/types.h"

class BasePopup;
class Player;
struct FriendData;

// What a popup is about. Its row picks what its class wants.
struct PopupSubject {
    int tab = 0;
    std::string text;
    Player* player = nullptr;
    std::shared_ptr<FriendData> friendData;
};

struct PopupRow {
    enum Host { GAME_LIST, TABLE, TABLE_OR_GAME_LIST };

    POPUP_TYPE kind;
    int z = 1;
    Host host = GAME_LIST;
    EFFECT_TYPE effect = EFFECT_TYPE::ZOOM;
    int view = 0;  // how tracking calls it; 0: like the screen below
    engine::Ref<BasePopup> (*create)(const PopupSubject& subject, EFFECT_TYPE effect) = nullptr;
    BasePopup* (*live)() = nullptr;
};

const PopupRow* popupRow(POPUP_TYPE kind);
