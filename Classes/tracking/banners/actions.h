// What popup banners and the carousel share: their measures, their backdrop, their buttons' actions and their
// reports.
#pragma once

#include "core/ConfigRecords.h"
#include "engine/widget.h"

namespace banners {

inline constexpr engine::Size panelSize{937, 652};
inline constexpr float effectSeconds = 0.4f;

// Dims the screen and takes every touch. Its place is the middle of the screen.
engine::Ref<engine::Button> backdrop(engine::Widget::Click click);
// Moves a node that has its anchor in the middle until all of it is on the screen. `origin` is where its
// parent's lower left corner lies on the screen while nothing moves.
void keepOnScreen(engine::Node* node, engine::Point origin);

// Opens what the button leads to. An "update" has another address in each of the two, and is left to them.
void follow(const BannerButtonData& button);
void report(const char* action, const BannerViewData& banner);

}  // namespace banners
