/*
 * Builds a header whose tap slides a panel of older results down or up, and redraws that panel
 * whenever a result comes in. init() must run first, since toggleAt() and addSet() work on the
 * nodes it makes. Results are kept as functions that draw them, not as nodes, so each can be drawn
 * first in the header and later in the list.
 */
#include "table/view/DropDownHistory.h"

#include <algorithm>
#include <cmath>

#include "core/ConfigLoader.h"
#include "engine/application.h"
#include "engine/clip.h"
#include "engine/touch.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr Size sumsSize{411, 122}, sumsTitleSize{212, 39}, sumMarkerSize{50, 50};
constexpr Point setsStart{170, 490}, setsUp{170, 480}, setsDown{170, -260}, markerAway{-10000, -10000};
constexpr float setsWidth = 0.629f;  // of the header's
constexpr float listStep = 57, longestList = 627, setPitch = 50, headerTouchHeight = 40;
constexpr const char* newestSet = "list_dice";

}  // namespace

bool DropDownHistory::init() {
    const auto plate = [](Node* parent, const char* picture, Size size, Point anchor, Point place,
                          int z = 0) {
        const auto made = ui::plate(picture, size);
        made->setAnchor(anchor);
        parent->add(made, place, z);
        return made;
    };
    resultPanel = plate(this, IMG_GAME_TAVREK_BKG_TABLE_PNG, sumsSize, {}, {}, 2);
    const Rect title =
        plate(this, IMG_GAME_TAVREK_BKG_TABLE_PNG, sumsTitleSize, {}, {10, sumsSize.height})->box();
    resultMarker = plate(this, IMG_GAME_TAVREK_BKG_TABLE_PNG, sumMarkerSize, {0.5f, 0.5f}, markerAway, 3);
    setSize(sumsSize);

    const auto stencil = ui::plate(IMG_GAME_TAVREK_BKG_TABLE_PNG, sumsSize);
    stencil->setAnchor({});
    const auto clip = ClipNode::create(stencil);
    // Inverted, the clip hides the header where the sums panel lies, as the stencil has that
    // panel's size and corner.
    clip->setInverted(true);
    add(clip, 1);
    setsHeader =
        plate(clip, IMG_GAME_TAVREK_HISTORY_HISTORY_PNG, {}, {0, 1}, {title.left(), title.top() + 5});
    toggleArrow = plate(setsHeader, IMG_GAME_TAVREK_HISTORY_DOWNUPORIENTED_PNG, {}, {0, 1},
                        {23, setsHeader->height() - 10});
    const auto caption = ui::boldLabel(CFS("history"), 22);
    setsHeader->add(caption, toggleArrow->place() + Point{20, -20});
    setsPanel = plate(this, IMG_COMMON_BKG_BLACK_PNG, {setsWidth * setsHeader->width(), screenSize().height},
                      {0.5f, 0.5f}, setsStart);

    const float room = screenSize().height - title.top() + 80;
    // Rounds down to whole rows of 57, at most eleven of them.
    listHeight = std::min(std::floor(room / listStep) * listStep, longestList);
    const auto touches = TouchListener::create();
    touches->began = [this](const Touch& touch) {
        toggleAt(fromWorld(touch.place));
        return false;
    };
    listen(touches);
    return true;
}

void DropDownHistory::toggleAt(Point place) {
    // `collapsed` is true while the list is pulled down, so the touch area then reaches over the
    // list as well. It hangs below the header's place, which is its top left corner.
    const float height = headerTouchHeight + (collapsed ? listHeight : 0);
    const Rect touchArea{setsHeader->place() - Point{0, height}, {setsHeader->width(), height}};
    if (!touchArea.contains(place)) return;
    collapsed = !collapsed;
    toggleArrow->setFlipY(collapsed);
    setsPanel->run(moveTo(0.5f, collapsed ? setsDown : setsUp));
}

void DropDownHistory::addSet(DrawSet draw, size_t most) {
    if (Node* const older = setsHeader->child(newestSet)) older->remove();
    const auto newest = draw();
    newest->setName(newestSet);
    setsHeader->add(newest, {45, setsHeader->height() - 27});

    // Tests for equality, so `most` must be at least 1 and the same in every call. The newest
    // result counts too: with 3, the list shows at most two older ones.
    if (diceSets.size() == most) diceSets.pop_front();
    setsPanel->removeAll();
    float y = setsPanel->height() - 30;
    // Runs from the back, to put the latest of the older results at the top.
    for (auto set = diceSets.rbegin(); set != diceSets.rend(); ++set, y -= setPitch) {
        setsPanel->add((*set)(), {-40, y});
    }
    // Stored only after the list is rebuilt, or the newest would stand in the header and the list
    // at once.
    diceSets.push_back(std::move(draw));
}
