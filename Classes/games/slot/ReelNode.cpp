/*
 * Shows three symbols one below the other, each with two faint trails that can be switched on
 * while the reel moves. init builds the sprites once, and afterwards setSlot only changes their
 * pictures. The lists of ids must hold at least three entries.
 */
#include "games/slot/ReelNode.h"

#include "games/slot/layout.h"
#include "games/slot/rules.h"

using namespace engine;

namespace {

constexpr int trailOpacities[] = {150, 50};
constexpr float trailStep = 0.25f;  // of a symbol's height

}  // namespace

Ref<ReelNode> ReelNode::create(const std::vector<int>& ids) {
    return make<ReelNode>(ids);
}

bool ReelNode::init(const std::vector<int>& ids) {
    setSize({slot::cell.width, slot::rowCount * slot::cell.height});
    setAnchor({0.5f, 1});
    for (int row = 0; row < slot::rowCount; ++row) {
        symbols.push_back(Sprite::create());
        add(symbols.back(), {width() / 2, height() - (row + 0.5f) * slot::cell.height});
        auto& trails = ghosts.emplace_back();
        for (const int opacity : trailOpacities) {
            trails.push_back(Sprite::create());
            trails.back()->setOpacity(opacity);
            // The trails are children of their symbol, so they move along with the strip and need
            // no steps of their own.
            symbols.back()->add(trails.back());
        }
    }
    setSlot(ids);
    return true;
}

void ReelNode::setSlot(const std::vector<int>& ids) {
    for (size_t row = 0; row < symbols.size(); ++row) {
        symbols[row]->setPicture(slot::symbolPicture(ids[row]));
        symbols[row]->setTag(ids[row]);
    }
    // Visible trails still carry the former symbols' textures, so they are set anew.
    setGhost(isGhost);
}

void ReelNode::setGhost(bool isOn) {
    isGhost = isOn;
    for (size_t row = 0; row < symbols.size(); ++row) {
        Point place = symbols[row]->centre();
        for (auto& trail : ghosts[row]) {
            // The place is carried on from one trail to the next: they stand 0.25 and 0.5 of the
            // symbol's height below its centre.
            place.y -= trailStep * symbols[row]->height();
            trail->setPlace(place);
            trail->setVisible(isOn);
            if (isOn) trail->setTexture(symbols[row]->texture());
        }
    }
}
