/*
 * Works out where a tap would land at this moment. TouchTargets::onScreen walks the scene from the
 * top down and remembers the swallowing widgets it has passed; freePlaceIn tests a few points of
 * each later widget against that list and against the clipping parents. The result holds raw
 * pointers into the scene, so it has to be taken anew after the scene has moved on. coversScreen
 * and viewOf judge single nodes, for callers that choose among the targets.
 */
#include "tests/system/touch_targets.h"

#include <algorithm>
#include <typeinfo>

#include "core/managers.h"
#include "engine/application.h"
#include "engine/src/scene/tree.h"

namespace {

// As fractions of a widget's size: its middle, then places that a frame on top of it may leave free.
constexpr engine::Point placesInWidget[] = {
    {0.5f, 0.5f}, {0.15f, 0.5f}, {0.85f, 0.5f}, {0.5f, 0.15f}, {0.5f, 0.85f}};

engine::Point screenCorner() {
    return {engine::screenSize().width - 2, 2};
}

// A row that has scrolled out of its list still has a box of its own there, so each clipping
// parent must contain the place too.
bool isInSight(const engine::Node* node, engine::Point place) {
    if (!engine::Rect{{}, engine::screenSize()}.contains(place)) return false;
    for (const engine::Node* above = node->parent(); above; above = above->parent()) {
        const auto* const outer = engine::as<const engine::Widget>(above);
        if (outer && outer->isClipping() && !outer->isHit(place)) return false;
    }
    return true;
}

std::optional<engine::Point> freePlaceIn(const engine::Widget* widget,
                                         const std::vector<const engine::Widget*>& above) {
    const auto isFree = [&](engine::Point place) {
        return isInSight(widget, place) && std::ranges::none_of(above, [&](const engine::Widget* other) {
                   return other->isHit(place) && isInSight(other, place);
               });
    };
    // A backdrop is tapped beside the frame that lies on it.
    if (coversScreen(widget) && isFree(screenCorner())) return screenCorner();
    // A widget of 200 by 100 is tried at (100, 50), (30, 50), (170, 50), (100, 15) and (100, 85),
    // in its own coordinates.
    for (const engine::Point share : placesInWidget) {
        const engine::Point place = widget->toWorld({share.x * widget->width(), share.y * widget->height()});
        if (isFree(place)) return place;
    }
    return std::nullopt;
}

}  // namespace

TouchTargets TouchTargets::onScreen() {
    TouchTargets targets;
    std::vector<const engine::Widget*> above;
    engine::Tree::visitFromTop([&](engine::Node* node) {
        if (!node->isVisible()) return false;
        auto* const widget = engine::as<engine::Widget>(node);
        if (!widget && engine::as<engine::Sprite>(node)) {
            targets.pictures.push_back(node->toWorld(node->centre()));
        }
        if (!widget || !widget->isTouchable() || !widget->isEnabled()) return false;
        if (const auto place = freePlaceIn(widget, above)) targets.widgets.push_back({widget, *place});
        // Added only after its own test, or the widget would cover itself. One that doesn't
        // swallow touches is left out, so what lies below it stays within reach.
        if (widget->isSwallowing()) above.push_back(widget);
        return widget->isSwallowing() && coversScreen(widget);
    });
    std::erase_if(targets.pictures, [](engine::Point place) {
        return !engine::Rect{{}, engine::screenSize()}.contains(place);
    });
    return targets;
}

std::optional<engine::Point> TouchTargets::placeOf(const engine::Node* widget) const {
    for (auto& target : widgets) {
        if (target.widget == widget) return target.place;
    }
    return std::nullopt;
}

bool coversScreen(const engine::Node* node) {
    return node->isHit(screenCorner()) && node->isHit({2, engine::screenSize().height - 2});
}

std::string viewOf(const engine::Node* node) {
    for (; node && node->parent(); node = node->parent()) {
        // The mangled name of a class outside any namespace is its length and its name.
        const std::string mangled = typeid(*node).name();
        // "9LoginView" gives 1 and so "LoginView". The name of a class in a namespace starts with
        // a letter, which gives 0, and the search goes on with the parent.
        const size_t nameStart = mangled.find_first_not_of("0123456789");
        const bool isView = engine::as<const engine::Layer>(node) || node->parent() == engine::scene() ||
                            node->parent() == screens().rootNode.get();
        if (nameStart > 0 && isView) return mangled.substr(nameStart);
    }
    return "overlay";
}
