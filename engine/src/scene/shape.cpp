/*
 * Collects filled polygons with optional borders and draws them without a texture. Lines become
 * polygons too, so draw() knows only one kind of shape. What was added stays until clear() and is
 * drawn in the order of adding.
 */
#include "engine/shape.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/src/render/renderer.h"

namespace engine {

Ref<Shape> Shape::create() {
    return make<Shape>();
}

// The outline starts beside from, goes half a turn around it, then half a turn around to, with 13
// points each. From (0, 0) to (10, 0) with radius 1 it runs (0, 1), (-1, 0), (0, -1), then (10,
// -1), (11, 0), (10, 1). Equal ends give a circle.
void Shape::line(Point from, Point to, float radius, ColorF color) {
    const Point way = to - from;
    const float start = std::atan2(way.y, way.x) + float(M_PI) / 2;
    constexpr int steps = 12;  // for each round end
    std::vector<Point> outline;
    for (int i = 0; i <= 2 * steps + 1; ++i) {
        const bool isFirstEnd = i <= steps;
        const float angle = start + float(M_PI) * float(isFirstEnd ? i : i - 1) / steps;
        outline.push_back((isFirstEnd ? from : to) + Point{std::cos(angle), std::sin(angle)} * radius);
    }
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
    // Two equal points have no direction; the zero result leaves the corner to its other edge.
    const auto normal = [](Point from, Point to) {
        const float way = distance(from, to);
        return way > 0 ? Point{(to.y - from.y) / way, (from.x - to.x) / way} : Point{};
    };
    const Point a = normal(before, at), b = normal(at, after);
    // On a straight run this is half across the edge; at a right angle it is half along both axes.
    // The 0.2 keeps sharp corners from shooting out, to about 3.2 times half at most.
    return (a + b) * (half / std::max(1 + a.x * b.x + a.y * b.y, 0.2f));
}

}  // namespace

void Shape::draw(Renderer& renderer) {
    static std::vector<Renderer::Vertex> vertices;  // one shape is drawn at a time
    for (const Polygon& polygon : polygons) {
        const std::vector<Point>& points = polygon.points;
        const size_t count = points.size();
        vertices.clear();
        for (const Point point : points) vertices.push_back({point, 0, 0, polygon.fill});
        if (polygon.fill.a) renderer.polygon(nullptr, vertices);
        if (!polygon.border.a || polygon.borderWidth <= 0) continue;
        // Adding count before subtracting 1 keeps the unsigned index from wrapping below 0 at the
        // first point.
        const auto reach = [&](size_t i) {
            return cornerReach(points[(i + count - 1) % count], points[i], points[(i + 1) % count],
                               polygon.borderWidth / 2);
        };
        // Both sides at a corner use the same reach, so their ends meet exactly. The flagged edges
        // are those ends, where one side joins the next.
        for (size_t i = 0; i < count; ++i) {
            const size_t next = (i + 1) % count;
            const Point a = reach(i), b = reach(next);
            const std::array<Renderer::Vertex, 4> side{{{points[i] - a, 0, 0, polygon.border, true},
                                                        {points[i] + a, 0, 0, polygon.border},
                                                        {points[next] + b, 0, 0, polygon.border, true},
                                                        {points[next] - b, 0, 0, polygon.border}}};
            renderer.polygon(nullptr, side);
        }
    }
}

}  // namespace engine
