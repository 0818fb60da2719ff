// What every popup shares: the dimmed screen, the frame with its title, the ways to close it. A popup with at
// most one live instance is this much:
//
//   class SettingView : public PopupOf<SettingView> {
//   public:
//       void initView() {
//           setSizeBg(700, 500);
//           setTitle(CFS("setting"));
//           bgPopup->add(ui::button(IMG_OK_PNG, [this] { onBack(); }), ui::at(bgPopup, 0.5f, 0.2f));
//       }
//   };
//
// `SettingView::create(EFFECT_TYPE::ZOOM)` makes it, `SettingView::getInstance()` is the open one or null. A
// row in popups.cpp lets GameUIManager open it by its kind.
//
// The popup's own origin is the middle of the screen; what goes into the frame `bgPopup` counts from the
// frame's lower left corner.
#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/label.h"
#include "engine/picture.h"
#include "engine/touch.h"
#include "engine/widget.h"
#include "ui/types.h"

class BasePopup : public engine::Layer {
public:
    bool init(EFFECT_TYPE effect);

    // Closes it, with its effect; `done` is called before it leaves the screen.
    virtual void onBack(std::function<void()> done = nullptr);
    virtual void updateMoney();
    virtual void updateUIWithConfig() {}
    // The popup is no longer the open one of its class. It may still be seen, and this may come twice.
    virtual void onRelease() {}

    void setTitle(const std::string& text);  // as it is: put it in capitals yourself
    void setSizeBg(float width, float height);
    void setSizeBg(engine::Point size) { setSizeBg(size.x, size.y); }  // such as `ui::at(0.7f, 0.9f)`
    // Fills the screen, with a back button in place of the title bar.
    void setPopupFull(const std::string& title, bool showsMoney);
    // Turns the close button into an arrow at the frame's left edge, at that height.
    void showAsBackButton(engine::Size touchArea, float y);

    // A tab, in the middle of a place in the frame. A tap lights it and calls `chosen`.
    engine::Ref<engine::Button> addTab(const std::string& text, engine::Point place,
                                       std::function<void()> chosen, engine::Size size = {});
    void setButtonHighlight(int index);

    engine::Weak<engine::ColorLayer> layerDim;
    engine::Weak<engine::Button> btnOutside;  // behind the frame; a tap closes the popup
    engine::Weak<engine::NineSlice> bgPopup, bgTitle;
    engine::Weak<engine::Button> btnClose;
    engine::Weak<engine::Label> lbTitle, lbMoney;
    engine::Weak<engine::TouchListener> touchListener;  // keeps touches on the frame from what lies behind it
    std::vector<engine::Weak<engine::Button>> listTabButton;
    std::vector<engine::Weak<engine::Label>> listTabLabel;
    EFFECT_TYPE effectType = EFFECT_TYPE::NONE;

    // Forgets the open instance of every class, but for those on a screen that stays. The popups themselves
    // go with the screens that hold them.
    static void releaseAll(const engine::Node* keptScreen);
    static bool isAnyOpen();
    static void updateAllMoney();

private:
    void buildFrame();
    void fitTitle();
    void open();
    void close();
    void remindOfMails();
    void restoreView();
    std::vector<std::function<void()>> whenClosed;
    bool isClosing = false;
};

template <class Self>
class PopupOf : public BasePopup {
public:
    static inline engine::Weak<Self> instance;
    static Self* getInstance() { return instance; }

    // The open one, if there is one; else a new one, laid out by its `initView`.
    static engine::Ref<Self> create(EFFECT_TYPE effect) { return open(effect); }
    // What the popup is about goes to its `initView`.
    template <class Subject>
    static engine::Ref<Self> create(Subject&& subject, EFFECT_TYPE effect) {
        return open(effect, std::forward<Subject>(subject));
    }

    void onRelease() override {
        if (instance == static_cast<Self*>(this)) instance = nullptr;
    }

private:
    template <class... Subject>
    static engine::Ref<Self> open(EFFECT_TYPE effect, Subject&&... subject) {
        if (Self* live = instance) return live;
        engine::Ref<Self> popup(new Self);
        instance = popup;
        popup->BasePopup::init(effect);
        popup->initView(std::forward<Subject>(subject)...);
        return popup;
    }
};
