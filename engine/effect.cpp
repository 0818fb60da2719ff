/*
 * Keeps a clip node's stencil running, cuts progress pictures out of a texture, builds lines and
 * polygons from triangles, and draws nodes into a canvas. Progress and Shape store what they are
 * told and work out their corners anew in each draw. ClipNode draws nothing here: it holds
 * settings, which Tree can reach as its friend. RenderTarget passes a node through a Renderer and
 * shows the result on its canvas, from which texture() and image() take it.
 */
#include "engine/effect.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/graphics.h"
#include "engine/renderer.h"
#include "engine/tree.h"

namespace engine {

// --- Clipping

Ref<ClipNode> ClipNode::create(Node* stencil) {
    return make<ClipNode>(stencil);
}

bool ClipNode::init(Node* stencil) {
    isClipping_ = true;
    setStencil(stencil);
    return true;
}

void ClipNode::setStencil(Node* stencil) {
    // The old stencil must stop before the Ref is replaced, because afterwards nothing here could
    // reach it. From init neither branch runs; entered() then starts the stencil.
    if (isRunning()) holdStencil();
    stencil_ = stencil;
    if (isRunning()) runStencil();
}

void ClipNode::setThreshold(float alpha) {
    threshold = alpha;
}

void ClipNode::setInverted(bool inverted) {
    isInverted = inverted;
}

// A stencil that hangs nowhere else runs its actions as long as its clip node does.
void ClipNode::runStencil() {
    // A stencil with a parent is left to that parent, and one that already runs is not entered a
    // second time.
    if (stencil_ && !stencil_->parent() && !stencil_->isRunning()) Tree::enter(stencil_);
}

void ClipNode::holdStencil() {
    if (stencil_ && !stencil_->parent() && stencil_->isRunning()) Tree::leave(stencil_);
}

void ClipNode::entered() {
    Node::entered();
    runStencil();
}

void ClipNode::left() {
    // The reverse of entered(): the stencil stops while its clip node still runs.
    holdStencil();
    Node::left();
}

// --- Progress

Ref<Progress> Progress::create(Sprite* picture) {
    return make<Progress>(picture);
}

bool Progress::init(Sprite* picture) {
    setAnchor({0.5f, 0.5f});
    setPicture(picture);
    return true;
}

void Progress::setPicture(Sprite* picture) {
    picture_ = picture;
    // The size is taken over once. If the picture is resized later, this node keeps the old size
    // until setPicture is called again.
    setSize(picture ? picture->size() : Size());
}

Color Progress::color() const {
    return picture_ ? picture_->color() : colors::white;
}

void Progress::setColor(Color color) {
    // Without a picture the colour is dropped, not kept for the next one, and color() goes on
    // answering white.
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
    Renderer::Corner corner(Point at) const {
        const Rect area = picture.frame.area;
        // Flips change only where the texture is read, so the filled side stays in place. Texture
        // rows count downwards: unflipped, at.y = 1 gives y = 0, the first row of the area. With
        // an area 32 wide at 64 in a texture of 128, at.x = 0.25 reads (64 + 8) / 128 = 0.5625, or
        // flipped (64 + 24) / 128 = 0.6875.
        const float x = picture.isFlipX() ? 1 - at.x : at.x, y = picture.isFlipY() ? at.y : 1 - at.y;
        return {{at.x * progress.size_.width, at.y * progress.size_.height},
                (area.left() + x * area.size.width) / picture.frame.texture->width(),
                (area.bottom() + y * area.size.height) / picture.frame.texture->height(),
                picture.color()};
    }

    void bar(float share) const {
        const auto filled = [share](float start, float rate) {
            // Rate 0 gives length 1, the whole axis; rate 1 gives the share itself. For a share of
            // 0.25 at rate 1, start 0 fills 0 to 0.25, start 0.5 fills 0.375 to 0.625, and start 1
            // is pushed back inside to 0.75 to 1.
            const float length = 1 - rate + rate * share;
            const float low = std::clamp(start - length / 2, 0.0f, 1 - length);
            return std::pair(low, low + length);
        };
        // Unclamped, a rate of -1 would make the strip longer than the picture, and a rate of 2
        // with a small share would make its length negative.
        const auto [left, right] = filled(progress.start.x, std::clamp(progress.rate.x, 0.0f, 1.0f));
        const auto [bottom, top] = filled(progress.start.y, std::clamp(progress.rate.y, 0.0f, 1.0f));
        renderer.quads(picture.texture(), std::array{corner({left, bottom}), corner({right, bottom}),
                                                     corner({right, top}), corner({left, top})});
    }

    // Triangles from the middle to the rim: up to the corners that the hand has passed, then to the hand
    // itself.
    void circle(float share) const {
        const auto rim = [this](float turns) {
            const float angle = turns * 2 * float(M_PI), x = std::sin(angle), y = std::cos(angle);
            // Stretches the direction until its longer part is 0.5, which puts the point on the
            // edge of the square. An eighth of a turn has x = y = 0.707, so it lands on the corner
            // (1, 1). The longer part is at least about 0.7, so nothing is divided by zero.
            const float reach = 0.5f / std::max(std::abs(x), std::abs(y));
            return corner({0.5f + (progress.isReversed ? -x : x) * reach, 0.5f + y * reach});
        };
        const Renderer::Corner middle = corner({0.5f, 0.5f});
        Renderer::Corner last = rim(0);
        // The stops are the four corners and the full turn; a triangle spanning a corner would cut
        // it off. A share of 0.5 draws to 0.125, 0.375 and 0.5, then returns.
        for (const float stop : {0.125f, 0.375f, 0.625f, 0.875f, 1.0f}) {
            const Renderer::Corner next = rim(std::min(stop, share));
            renderer.triangles(picture.texture(), std::array{middle, last, next});
            last = next;
            if (share <= stop) return;
        }
    }
};

void Progress::draw(Renderer& renderer) {
    const float share = std::clamp(percent_ / 100, 0.0f, 1.0f);
    // Written as a negation so that a share that is not a number draws nothing either.
    if (!picture_ || !picture_->frame.texture || !(share > 0)) return;
    const Part part{*this, *picture_, renderer};
    isBar ? part.bar(share) : part.circle(share);
}

// --- Shapes

Ref<Shape> Shape::create() {
    return make<Shape>();
}

void Shape::line(Point from, Point to, float radius, ColorF color) {
    const Point way = to - from;
    // Begins a quarter turn to the left of the way, goes half a turn round the back of `from`,
    // then half a turn round the front of `to`. Equal ends give an angle of 0 and so a full
    // circle.
    const float start = std::atan2(way.y, way.x) + float(M_PI) / 2;
    constexpr int steps = 12;  // for each round end
    std::vector<Point> outline;
    for (int i = 0; i <= 2 * steps + 1; ++i) {
        const bool isFirstEnd = i <= steps;
        // Steps 12 and 13 share one angle at different ends, which makes the straight side; 26
        // points in all.
        const float angle = start + float(M_PI) * float(isFirstEnd ? i : i - 1) / steps;
        outline.push_back((isFirstEnd ? from : to) + Point{std::cos(angle), std::sin(angle)} * radius);
    }
    // A default ColorF is opaque white, so it is the width of 0 that keeps the border away.
    polygon(std::move(outline), color, 0, {});
}

void Shape::polygon(std::vector<Point> points, ColorF fill, float borderWidth, ColorF border) {
    if (points.size() < 3) return;
    polygons.push_back({std::move(points), fill, border, borderWidth});
}

void Shape::clear() {
    polygons.clear();
}

namespace {

// How far a border reaches to each side of a corner, so that it is as wide as along the edges.
Point cornerReach(Point before, Point at, Point after, float half) {
    const auto normal = [](Point from, Point to) {
        const float way = distance(from, to);
        return way > 0 ? Point{(to.y - from.y) / way, (from.x - to.x) / way} : Point{};
    };
    const Point a = normal(before, at), b = normal(at, after);
    // Dividing by 1 plus the cosine makes the reach measure exactly `half` along either normal: at
    // a right angle with half 2 it is 2 along both, 2.83 in length. The floor of 0.2 stops spikes
    // at very sharp corners, at about 3.2 times half. A doubled point has a zero normal, so the
    // other edge decides.
    return (a + b) * (half / std::max(1 + a.x * b.x + a.y * b.y, 0.2f));
}

}  // namespace

void Shape::draw(Renderer& renderer) {
    for (const Polygon& polygon : polygons) {
        const std::vector<Point>& points = polygon.points;
        const size_t count = points.size();
        // A fan from the first point, which fits only outlines that bulge everywhere. Five points
        // give three triangles.
        if (polygon.fill.a)
            for (size_t i = 1; i + 1 < count; ++i)
                renderer.triangles(nullptr,
                                   std::array<Renderer::Corner, 3>{{{points[0], 0, 0, polygon.fill},
                                                                    {points[i], 0, 0, polygon.fill},
                                                                    {points[i + 1], 0, 0, polygon.fill}}});
        if (!polygon.border.a || polygon.borderWidth <= 0) continue;
        const auto reach = [&](size_t i) {
            // Adding count first keeps the unsigned index from wrapping below zero at i = 0.
            return cornerReach(points[(i + count - 1) % count], points[i], points[(i + 1) % count],
                               polygon.borderWidth / 2);
        };
        for (size_t i = 0; i < count; ++i) {
            const size_t next = (i + 1) % count;
            // The next side computes the same reach for this corner, so neighbouring sides meet
            // without a gap.
            const Point a = reach(i), b = reach(next);
            const std::array<Renderer::Corner, 4> side{{{points[i] - a, 0, 0, polygon.border},
                                                        {points[i] + a, 0, 0, polygon.border},
                                                        {points[next] + b, 0, 0, polygon.border},
                                                        {points[next] - b, 0, 0, polygon.border}}};
            renderer.quads(nullptr, side);
        }
    }
}

// --- Pictures drawn from nodes

Ref<RenderTarget> RenderTarget::create(int width, int height) {
    return make<RenderTarget>(width, height);
}

bool RenderTarget::init(int width, int height) {
    canvas = std::make_shared<graphics::Canvas>(std::max(width, 1), std::max(height, 1));
    return true;
}

void RenderTarget::draw(Node* node) {
    static Renderer renderer;
    const Texture& picture = *texture();
    renderer.begin({float(picture.width()), float(picture.height())});
    // Without a node the empty frame is still finished and shown.
    if (node) Tree::drawAlone(node, renderer, {});
    renderer.end();
    renderer.show(canvas.get(), false);
}

Texture* RenderTarget::texture() const {
    return canvas->texture();
}

Ref<Image> RenderTarget::image() const {
    return canvas->read();
}

void RenderTarget::save(std::string_view file, bool withAlpha,
                        std::function<void(bool saved, const std::string& path)> done) {
    image()->save(file, withAlpha,
                  [self = Ref(this), done = std::move(done)](bool saved, const std::string& path) {
                      // An empty std::function would throw when called.
                      if (done) done(saved, path);
                  });
}

}  // namespace engine
