// A message with one to three buttons, over a dimmed screen. GameUIManager shows it: showWarningDialog and
// the like.
#pragma once

#include <array>
#include <functional>
#include <string>

#include "engine/label.h"
#include "engine/picture.h"
#include "engine/widget.h"
#include "ui/types.h"

class DialogUtil : public engine::Node {
public:
    using Action = std::function<void()>;
    static engine::Ref<DialogUtil> create();
    bool init();

    void setMessage(const std::string& text);
    // Makes the buttons, and lets the panel come. Once for each dialog.
    void setType(DIALOG_TYPE type, const std::string& text1, const std::string& text2 = "",
                 const std::string& text3 = "");
    void setCallBack1(Action action) { callBack1 = std::move(action); }
    void setCallBack2(Action action) { callBack2 = std::move(action); }
    void setCallBack3(Action action) { callBack3 = std::move(action); }
    // Presses the last button of that type by itself after so many seconds.
    void setTimeCountDown(int seconds, DIALOG_TYPE type);
    void addButtonClose();

    void onBtn1Click(engine::Node* sender = nullptr);
    void onBtn2Click(engine::Node* sender = nullptr);
    void onBtn3Click(engine::Node* sender = nullptr);
    void onClose();

    void setBgContenSize(engine::Size size);
    engine::Button* setButtonContentSize(engine::Size size, int which);

    engine::Weak<engine::NineSlice> bgDialog;
    engine::Weak<engine::Label> lbMessage;
    engine::Weak<engine::Button> btn1, btn2, btn3;
    engine::Weak<engine::Label> lbBtn1, lbBtn2, lbBtn3;
    Action callBack1, callBack2, callBack3;
    int timeCountDown = 0;

private:
    void press(Action action);
    void fitMessage();
    std::string message;  // the label may show less
    float messageWidth = 580;
};
