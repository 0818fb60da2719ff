// The login screen: as a guest, with an account, or through Facebook. On the first start of all it asks for
// the language before.
#pragma once

#include <vector>

#include "engine/editbox.h"
#include "engine/label.h"
#include "engine/widget.h"

class LoginView : public engine::Layer {
public:
    static engine::Ref<LoginView> create();
    bool init();

    void initForm();   // the three ways in
    void initInput();  // the form for an account
    void initChoseLanguage();
    void onClickChooseLanguage(engine::Node* sender);
    void updateHotline();

    void onPlayNow(engine::Node* sender = nullptr);
    void onLogin(engine::Node* sender = nullptr);
    void onFace(engine::Node* sender = nullptr);
    // Signs in the way it was done last, once in a run, or after a click on a notification.
    void autoLoginNoti();

    engine::Weak<engine::Node> mainPanel, formPanel;
    engine::Weak<engine::EditBox> accountBox, passwordBox;
    engine::Weak<engine::Label> hotlineLabel;
    std::vector<engine::Weak<engine::Button>> languageButtons;
    bool playNowLock = false;

private:
    void forgetDownload();
    void askForLanguage();
    void forgetSession();
    void buildBackground();
    void fillForm();
    void openForm();
    void closeForm();
};
