// Covers the screen while an answer is awaited. GameUIManager shows one at a time: showProgressLayer.
#pragma once

#include <functional>
#include <string>

#include "engine/node.h"
#include "ui/types.h"

class DialogUtil;

class ProgressLayer : public engine::Node {
public:
    static engine::Ref<ProgressLayer> create();
    bool init();
    void update(float seconds) override;

    // Goes by itself after its time; else the player is asked what to do once the answer is overdue.
    ProgressLayer* setAutoHide(bool autoHide, float seconds);
    ProgressLayer* setCheckConnection(bool check);
    void setOKcallback(std::function<void()> action, const std::string& = "");

    float elapsedTime = 0;  // -1 once it has acted
    float autoHideTime = 20;
    bool autoHide = false;
    bool checkConnection = true;
    Answer answer = Answer::none;  // that ends it
    std::function<void()> okCallback;

private:
    void askToReconnect();

    engine::Weak<DialogUtil> question;
};
