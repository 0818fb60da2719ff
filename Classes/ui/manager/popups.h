// A row for each popup kind. A new popup is its class, its POPUP_TYPE in ui/types.h, and a row in popups.cpp:
//
//   popup<SettingView>({.kind = POPUP_TYPE::SETTING, .z = 9, .view = 13}),
#pragma once

#include <memory>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/object.h"
#include "ui/BasePopup.h"

class Player;
struct FriendData;

// What a popup is about. Its row picks what its class wants.
struct PopupSubject {
    int tab = 0;
    std::string text{};
    Player* player = nullptr;
    std::shared_ptr<FriendData> friendData{};
};

struct PopupRow {
    enum Host { GAME_LIST, TABLE, TABLE_OR_GAME_LIST };

    POPUP_TYPE kind;
    int z = 1;
    int zAtTable = 0;  // where that differs
    int view = 0;      // the number by which it is the current view
    Host host = GAME_LIST;
    EFFECT_TYPE effect = EFFECT_TYPE::ZOOM;
    engine::Ref<BasePopup> (*create)(const PopupSubject& subject, EFFECT_TYPE effect) = nullptr;
    BasePopup* (*live)() = nullptr;
};

// With the member of PopupSubject that the class is created with, if it is: &PopupSubject::text.
template <class Popup, auto subject = nullptr>
PopupRow popup(PopupRow row) {
    row.create = [](const PopupSubject& about, EFFECT_TYPE effect) -> engine::Ref<BasePopup> {
        if constexpr (std::is_null_pointer_v<decltype(subject)>) {
            return Popup::create(effect);
        } else {
            return Popup::create(about.*subject, effect);
        }
    };
    row.live = []() -> BasePopup* { return Popup::getInstance(); };
    return row;
}

std::vector<PopupRow>& popupRows();
const PopupRow* popupRow(POPUP_TYPE kind);  // null for a number that is no kind

// A popup, a dialog, a banner or news. What opens by itself waits for them: one thing at a time.
bool isAnythingOpen();
