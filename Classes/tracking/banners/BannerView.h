// One banner: a picture with buttons, as a popup or as a page of the carousel. Once its picture has loaded or
// failed, it has the screen manager make the next one of its kind.
#pragma once

#include <memory>
#include <vector>

#include "core/ConfigRecords.h"
#include "engine/widget.h"
#include "tracking/banners/PictureLoader.h"

class BannerView : public PictureLoader {
public:
    enum class Report { close = 1, click, lastClick };  // the last: no further popup is shown

    static engine::Ref<BannerView> create(std::shared_ptr<const BannerViewData> data, bool inList);
    bool init(std::shared_ptr<const BannerViewData> data, bool inList);

    void onClickButton(engine::Node* sender);
    void onClose(engine::Node* sender);
    void onCloseNextShow(engine::Node* sender);
    void logEventSuggestBanner(Report report);
    void showBanner();
    void update(float seconds) override;

    const BannerButtonData& buttonData(const engine::Node* button) const;

    std::shared_ptr<const BannerViewData> data;  // shared: a new list may come while the banner shows
    bool inList = false;
    std::vector<engine::Weak<engine::Button>> buttons;
    engine::Weak<engine::Button> closeButton;
    bool isViewReported = false, isClickReported = false;  // of a page

private:
    void onPictureLoaded(AsyncData* picture, Kind kind) override;
    void onMainPictureFailed() override;
    void onFinishLoadBackground(AsyncData* picture);
    void onFinishLoadButton(AsyncData* picture);
    void updateCloseButton();
    void left() override;
    void addButtons();
    void leave();

    engine::Weak<engine::Node> frame;  // all but the backdrop
    engine::Weak<engine::Sprite> background;
    bool isClosing = false;
};
