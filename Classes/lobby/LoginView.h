// The login screen.
#pragma once

#include "engine/node.h"

class LoginView : public engine::Layer {
public:
    static engine::Ref<LoginView> create();
    void initForm();
    void onLogin(engine::Node* sender);
    void onPlayNow(engine::Node* sender);
    void autoLoginNoti();
};
