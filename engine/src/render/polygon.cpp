/*
 * Cuts convex polygons along lines and prepares their slanted sides for antialiasing. The corners
 * are first put in counter-clockwise order, then the smooth sides are moved in, then come the
 * cuts, and each side that is still smooth can get a fringe. All cutting goes through
 * `keepInside`, which keeps the corners where the line's value is 0 or more and makes new ones
 * with `between`.
 */
#include "engine/src/render/polygon.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

namespace {

constexpr float levelSlope = 1e-4f;  // what is left of a quarter turn after rounding

// Half the way on the screen isn't half the way in a plane that is seen at an angle.
Polygon::Corner between(const Polygon::Corner& from, const Polygon::Corner& to, float way) {
    Polygon::Corner corner = from;
    corner.place += (to.place - from.place) * way;
    float share = way;
    if (from.distance != to.distance) {
        // What changes evenly on the screen is 1 / distance. Halfway from distance 1 to 3 it gives
        // 1 / (0.5 + 0.5 / 3) = 1.5, and `share` becomes 0.25: a quarter of the way in the
        // picture.
        corner.distance = 1 / ((1 - way) / from.distance + way / to.distance);
        share = way / to.distance * corner.distance;
    }
    corner.inPicture += (to.inPicture - from.inPicture) * share;
    if (from.color == to.color) return corner;
    const auto mixed = [share](uint8_t a, uint8_t b) { return uint8_t(a + (b - a) * share + 0.5f); };
    corner.color = {mixed(from.color.r, to.color.r), mixed(from.color.g, to.color.g),
                    mixed(from.color.b, to.color.b), mixed(from.color.a, to.color.a)};
    return corner;
}

}  // namespace

Plane Plane::leftOf(Point from, Point to) {
    const Point way = to - from;
    const float length = std::sqrt(way.x * way.x + way.y * way.y);
    // Two equal points have no direction. The plane of zeros is 0 everywhere, so cutting along it
    // removes nothing.
    if (length == 0) return {};
    const float x = -way.y / length, y = way.x / length;
    return {x, y, -x * from.x - y * from.y};
}

bool Plane::isSlanted() const {
    return std::abs(x) > levelSlope && std::abs(y) > levelSlope;
}

Box Polygon::bounds() const {
    Box box = Box::nothing();
    for (const Corner& corner : corners) box.include(corner.place.x, corner.place.y);
    return box;
}

void Polygon::makeCounterClockwise() {
    float area = 0;
    for (size_t i = 1; i + 1 < corners.size(); ++i) {
        const Point a = corners[i].place - corners[0].place, b = corners[i + 1].place - corners[0].place;
        area += a.x * b.y - a.y * b.x;
    }
    // Written so that an area that isn't a number clears the polygon too.
    if (!(std::abs(area) > 0)) corners.clear();
    if (!(area < 0)) return;
    std::reverse(corners.begin(), corners.end());
    // Each side now starts at its other end.
    for (size_t i = 0; i + 1 < corners.size(); ++i) std::swap(corners[i].isSmooth, corners[i + 1].isSmooth);
}

void Polygon::insetSmoothSides() {
    // The lines are collected before any is cut, since cutting moves the corners they come from.
    // Each flag is taken off here; `keepInside` sets it on the new sides.
    lines.clear();
    for (size_t i = 0; i < corners.size(); ++i) {
        if (!std::exchange(corners[i].isSmooth, false)) continue;
        Plane line = side(i);
        if (!line.isSlanted()) continue;
        float depth = 0;
        for (const Corner& corner : corners) depth = std::max(depth, line.at(corner.place));
        // A polygon 0.9 pixels deep loses 0.3 on a side, so two opposite sides can't meet.
        line.base -= std::min(0.5f, depth / 3);  // a hairline stays
        lines.push_back(line);
    }
    for (const Plane& line : lines) keepInside(line, true);
}

void Polygon::cut(Plane line, bool isSmooth) {
    isSmooth = isSmooth && line.isSlanted();
    if (isSmooth) line.base -= 0.5f;
    keepInside(line, isSmooth);
}

void Polygon::cut(const Box& box) {
    for (const Plane& line :
         {Plane{1, 0, -box.left}, {-1, 0, box.right}, {0, 1, -box.bottom}, {0, -1, box.top}})
        keepInside(line, false);
}

void Polygon::keepInside(const Plane& line, bool isSmooth) {
    if (std::ranges::all_of(corners, [&](const Corner& corner) { return line.at(corner.place) >= 0; }))
        return;
    kept.clear();
    for (size_t i = 0; i < corners.size(); ++i) {
        const Corner &from = corners[i], &to = next(i);
        const float a = line.at(from.place), b = line.at(to.place);
        if (a >= 0) kept.push_back(from);
        if ((a >= 0) == (b >= 0)) continue;
        // From the inner end, so that two polygons that share a side get the same corner on it.
        kept.push_back(a >= 0 ? between(from, to, a / (a - b)) : between(to, from, b / (b - a)));
        // On the way out the new corner starts the side along the cut; on the way in it starts the
        // rest of the old side and keeps its flag.
        kept.back().isSmooth = a >= 0 ? isSmooth : from.isSmooth;
    }
    corners.swap(kept);
}

// The corners go from the start outwards, along the outside and back to the end. The line's
// direction has length 1 and points inwards, so subtracting it moves one pixel out. `polygon` must
// be another object, as its corners are read while these are resized.
void Polygon::setFringe(const Polygon& polygon, size_t from) {
    const Plane line = polygon.side(from);
    const Corner &start = polygon.corners[from], &end = polygon.next(from);
    corners.resize(4);
    corners[0] = corners[1] = start;
    corners[2] = corners[3] = end;
    for (const size_t outer : {1, 2}) {
        corners[outer].place -= {line.x, line.y};
        corners[outer].color = {0, 0, 0, 0};
    }
}

}  // namespace engine
