// The carousel over the game list: the banners that have loaded, one at a time, with arrows, swipes and dots.
#pragma once

#include <vector>

#include "engine/touch.h"
#include "tracking/banners/BannerView.h"

class BannerViewManager : public engine::Layer {
public:
    enum class Report { view, click };

    static engine::Ref<BannerViewManager> create();  // the open one, if there is one
    static BannerViewManager* getInstance();
    bool init();

    void onClickArrow(bool isLeft);
    void onClickButton(engine::Node* sender);
    void onClose();
    void onRelease();
    void checkSendTracking(Report report);

    // Those of the list at its opening; a list that comes meanwhile shows at the next one.
    std::vector<engine::Ref<BannerView>> listBannerView;
    BannerView* currentBanner() const;  // null without any

private:
    bool touchBegan(const engine::Touch& touch) override;
    void touchEnded(const engine::Touch& touch) override;
    void left() override;
    void addPage(BannerView* page);
    void addDots();
    void addArrows();
    void showOnlyCurrent();
    bool isClosing() const { return getInstance() != this; }

    engine::Weak<engine::Node> panel;  // all but the backdrop
    std::vector<engine::Weak<engine::Sprite>> dots;
    size_t index = 0;
};
