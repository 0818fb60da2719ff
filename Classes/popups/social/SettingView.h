// Sound, music and language; the version with its update; links; the ways out.
#pragma once

#include <string>

#include "ui/BasePopup.h"

// Holds the settings popup: initView is the one method declared public here, and the private
// methods build the rows and answer their clicks. The labels, the background and the open language
// list are weak references, so the popup doesn't keep them alive.
class SettingView : public PopupOf<SettingView> {
public:
    void initView();

private:
    void initSetting();
    engine::Ref<engine::Node> addRow(int index, const char* icon, const std::string& text);
    void addLanguage(engine::Node* row);
    void addUpdate(engine::Node* row);
    void addLinks();
    void addWaysOut();
    void onClickSound(engine::Node* sender = nullptr);
    void onClickMusic(engine::Node* sender = nullptr);
    void onClickChangeLanguage(engine::Node* sender = nullptr);
    // Has no default sender, unlike the other handlers, so a caller must pass the node.
    void onClickSelectLanguage(engine::Node* sender);
    void closeLanguages();
    void onClickUpdate(engine::Node* sender = nullptr);
    void onClickQuitGame(engine::Node* sender = nullptr);
    void onClickLogOut(engine::Node* sender = nullptr);

    engine::Weak<engine::Label> lbLanguage, lbSound, lbMusic;
    engine::Weak<engine::NineSlice> bgContent;
    engine::Weak<engine::NineSlice> nodeLanguage;  // the open list
};
