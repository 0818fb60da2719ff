/*
 * Draws the part of a sprite's picture that matches a percentage, either as a bar or as a circle
 * sector. The sprite serves as a source of frame, flips and colour, while the size is the node's
 * own. draw() turns the percentage into a share from 0 to 1 and hands it to Part, which builds the
 * vertices for the chosen form.
 */
#include "engine/progress.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/src/render/renderer.h"

namespace engine {

Ref<Progress> Progress::create(Sprite* picture) {
    return make<Progress>(picture);
}

bool Progress::init(Sprite* picture) {
    setAnchor({0.5f, 0.5f});
    setPicture(picture);
    return true;
}

// The size is copied at this moment; resizing the sprite later doesn't change the node.
void Progress::setPicture(Sprite* picture) {
    picture_ = picture;
    setSize(picture ? picture->size() : Size());
}

Color Progress::color() const {
    return picture_ ? picture_->color() : colors::white;
}

void Progress::setColor(Color color) {
    if (picture_) picture_->setColor(color);
}

void Progress::setBar(Point start, Point rate) {
    isBar = true;
    this->start = start;
    this->rate = rate;
}

void Progress::setRadial() {
    isBar = false;
}

// Cuts the shown part out of the picture.
struct Progress::Part {
    const Progress& progress;
    const Sprite& picture;
    Renderer& renderer;

    // Its place is given in shares of the size, from the lower left.
    Renderer::Vertex vertex(Point at) const {
        // Shares count upwards but texture rows downwards, so an unflipped at.y of 1 reads at
        // area.bottom(), the picture's upper edge.
        const Rect area = picture.frame.area;
        const float x = picture.isFlipX() ? 1 - at.x : at.x, y = picture.isFlipY() ? at.y : 1 - at.y;
        return {{at.x * progress.size_.width, at.y * progress.size_.height},
                (area.left() + x * area.size.width) / picture.frame.texture->width(),
                (area.bottom() + y * area.size.height) / picture.frame.texture->height(),
                picture.color()};
    }

    void bar(float share) const {
        // At a rate of 1 and a share of 0.25, a start of 0 fills 0 to 0.25, 0.5 fills 0.375 to
        // 0.625, and 1 fills 0.75 to 1. A rate of 0 keeps the whole side filled.
        const auto filled = [share](float start, float rate) {
            const float length = 1 - rate + rate * share;
            const float low = std::clamp(start - length / 2, 0.0f, 1 - length);
            return std::pair(low, low + length);
        };
        // A rate below 0 would make the length exceed 1 and cross the limits of the clamp in
        // filled.
        const auto [left, right] = filled(progress.start.x, std::clamp(progress.rate.x, 0.0f, 1.0f));
        const auto [bottom, top] = filled(progress.start.y, std::clamp(progress.rate.y, 0.0f, 1.0f));
        renderer.quads(picture.texture(), std::array{vertex({left, bottom}), vertex({right, bottom}),
                                                     vertex({right, top}), vertex({left, top})});
    }

    // Triangles from the middle to the rim: up to the corners that the hand has passed, then to the hand
    // itself.
    void circle(float share) const {
        // Turns start at the top and go clockwise unless reversed. Dividing by the larger
        // coordinate moves the point from the circle to the square's rim: an eighth of a turn
        // gives exactly the corner (1, 1).
        const auto rim = [this](float turns) {
            const float angle = turns * 2 * float(M_PI), x = std::sin(angle), y = std::cos(angle);
            const float reach = 0.5f / std::max(std::abs(x), std::abs(y));
            return vertex({0.5f + (progress.isReversed ? -x : x) * reach, 0.5f + y * reach});
        };
        Renderer::Vertex middle = vertex({0.5f, 0.5f}), last = rim(0);
        // A vertex's flag concerns the edge to the next vertex. The edge from the middle to the
        // top lies inside only when the circle is full.
        middle.isSeam = share == 1;
        // The corners lie at these turns. A share of 0.5 passes two of them and ends in a third
        // triangle, at the bottom.
        for (const float stop : {0.125f, 0.375f, 0.625f, 0.875f, 1.0f}) {
            Renderer::Vertex next = rim(std::min(stop, share));
            next.isSeam = share > stop || share == 1;
            renderer.polygon(picture.texture(), std::array{middle, last, next});
            middle.isSeam = true;
            last = next;
            last.isSeam = false;
            if (share <= stop) return;
        }
    }
};

void Progress::draw(Renderer& renderer) {
    const float share = std::clamp(percent_ / 100, 0.0f, 1.0f);
    // Written as a negation, the test also turns away a share that is not a number.
    if (!picture_ || !picture_->frame.texture || !(share > 0)) return;
    const Part part{*this, *picture_, renderer};
    isBar ? part.bar(share) : part.circle(share);
}

}  // namespace engine
