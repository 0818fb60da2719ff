// A rectangle by its four sides, for the calculations of the renderer.
#pragma once

#include <algorithm>

namespace engine {

// Sides are kept as they are given, so left may lie beyond right. Such a box counts as empty, and
// `within` returns one when two boxes don't meet.
struct Box {
    float left = 0, bottom = 0, right = 0, top = 0;

    static constexpr float far = 1e7f;
    static constexpr Box everything() { return {-far, -far, far, far}; }
    static constexpr Box nothing() { return {far, far, -far, -far}; }  // to `include` others in

    float width() const { return right - left; }
    float height() const { return top - bottom; }
    // Put as a negation, so that a side that is NaN makes the box empty too.
    bool isEmpty() const { return !(left < right && bottom < top); }
    // Without the check, the two negative lengths of `nothing()` would multiply to a large
    // positive area.
    float area() const { return isEmpty() ? 0 : width() * height(); }

    bool overlaps(const Box& other) const {
        // Boxes that only touch don't overlap: 0 to 10 and 10 to 20 share no pixel.
        return left < other.right && other.left < right && bottom < other.top && other.bottom < top;
    }
    bool contains(const Box& other) const {
        return left <= other.left && bottom <= other.bottom && other.right <= right && other.top <= top;
    }
    Box within(const Box& other) const {
        return {std::max(left, other.left), std::max(bottom, other.bottom), std::min(right, other.right),
                std::min(top, other.top)};
    }
    Box grown(float x, float y) const { return {left - x, bottom - y, right + x, top + y}; }

    void include(const Box& other) {
        *this = {std::min(left, other.left), std::min(bottom, other.bottom), std::max(right, other.right),
                 std::max(top, other.top)};
    }
    void include(float x, float y) { include({x, y, x, y}); }
};

}  // namespace engine
