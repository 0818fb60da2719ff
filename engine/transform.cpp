/*
 * Maps points between a node's plane and the screen, and chains such maps from parent to child.
 * project and unproject read the one shared eye, so they undo each other only while it stays where
 * it is.
 */
#include "engine/transform.h"

#include <algorithm>
#include <cmath>

namespace engine {

Eye& eye() {
    static Eye eye;
    return eye;
}

float Transform::nearness(Point point) const {
    const float depth = zx * point.x + zy * point.y + tz;
    // Halfway to the eye the factor is 2. The lower bound keeps a point at or behind the eye from
    // dividing by 0 or flipping over.
    return eye().distance / std::max(eye().distance - depth, 1.0f);
}

Point Transform::project(Point point) const {
    if (isFlat()) return apply(point);
    return eye().place + (apply(point) - eye().place) * nearness(point);
}

std::optional<Point> Transform::unproject(Point onScreen) const {
    // The point lies where the line from the eye through the screen meets this plane.
    const Point way = onScreen - eye().place;
    const float x = way.x / eye().distance, y = way.y / eye().distance;
    // Depth depends on the point sought, so its share moves to the left side; what remains is two
    // linear equations, solved by Cramer's rule.
    const double a2 = a + x * zx, c2 = c + x * zy, b2 = b + y * zx, d2 = d + y * zy;
    const double side = a2 * d2 - b2 * c2;
    if (std::abs(side) < 1e-9) return std::nullopt;
    const double right = onScreen.x - x * tz - tx, up = onScreen.y - y * tz - ty;
    return Point{float((d2 * right - c2 * up) / side), float((a2 * up - b2 * right) / side)};
}

Transform operator*(const Transform& o, const Transform& i) {
    Transform result;
    result.a = o.a * i.a + o.c * i.b;
    result.b = o.b * i.a + o.d * i.b;
    result.c = o.a * i.c + o.c * i.d;
    result.d = o.b * i.c + o.d * i.d;
    result.tx = o.a * i.tx + o.c * i.ty + o.tx;
    result.ty = o.b * i.tx + o.d * i.ty + o.ty;
    // For flat maps the depth terms would add nothing.
    if (o.isFlat() && i.isFlat()) return result;

    result.a += o.nx * i.zx;
    result.b += o.ny * i.zx;
    result.c += o.nx * i.zy;
    result.d += o.ny * i.zy;
    result.tx += o.nx * i.tz;
    result.ty += o.ny * i.tz;
    result.zx = o.zx * i.a + o.zy * i.b + o.nz * i.zx;
    result.zy = o.zx * i.c + o.zy * i.d + o.nz * i.zy;
    // An inner origin at x = 10 under an outer zx of 0.5 and tz of 5 lies at depth 10.
    result.tz = o.zx * i.tx + o.zy * i.ty + o.nz * i.tz + o.tz;
    result.nx = o.a * i.nx + o.c * i.ny + o.nx * i.nz;
    result.ny = o.b * i.nx + o.d * i.ny + o.ny * i.nz;
    result.nz = o.zx * i.nx + o.zy * i.ny + o.nz * i.nz;
    return result;
}

}  // namespace engine
