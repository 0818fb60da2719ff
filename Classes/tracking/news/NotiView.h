// One news popup: a picture with buttons, over a dimmed screen. It loads its pictures unseen; the screen
// manager shows it when its turn has come.
#pragma once

#include <string>

#include "core/ConfigRecords.h"
#include "engine/label.h"
#include "engine/widget.h"
#include "tracking/banners/PictureLoader.h"

class NotiView : public PictureLoader {
public:
    static constexpr int shownType = 20;  // of the records

    static inline engine::Weak<NotiView> instance;  // the newest
    static NotiView* getInstance() { return instance; }
    static engine::Ref<NotiView> create();  // the instance, if there is one
    bool init();
    void initData(int index);

    void onClick(engine::Node* sender);
    void onBack(engine::Node* sender);
    void removeThis();
    void onRelease() override;

    NotiViewData view_data;
    std::string smsCost;  // of the last text-message button that was pressed

    // Helpers for offers, which no view uses yet (offers.cpp).
    static std::string reSetLabel(const engine::Label* label);               // its digits
    static std::string convertStrNum(const std::string& text, int percent);  // "1,000 Chip", 10: "1,100 Chip"
    static std::string getMoneyAdd(const std::string& a, const std::string& b);
    static int getProv(int) { return 0; }
    void onReceiveGoldClick(engine::Node* sender);
    void onFinishLoadingBgPopup(AsyncData* data);

private:
    void entered() override;
    void onPictureLoaded(AsyncData* data, Kind kind) override;
    void onMainPictureFailed() override;
    void onFinishLoading1(AsyncData* data);
    void onFinishLoadingButton(AsyncData* data);
    void placeButtons();
    static void addPriceLabels(engine::Node* button, const NotiViewButton& offer);
    void act(const std::string& type, const NotiViewButton& button);

    int index = 0;
    engine::Weak<engine::Node> container;  // its origin is the middle of the screen
    engine::Weak<engine::Menu> menu;
    engine::Weak<engine::Sprite> picture;
    engine::Weak<engine::Widget> closeButton, loadingCloseButton;
};
