/*
 * Joins transforms that leave the screen's plane and maps points between such a plane and the
 * screen, as seen from one shared camera.
 */
#include "engine/transform.h"

#include <algorithm>
#include <cmath>

namespace engine {

Camera& camera() {
    static Camera camera;
    return camera;
}

float Transform::perspectiveScale(Point point) const {
    const float depth = zx * point.x + zy * point.y + tz;
    // At distance 1000 a depth of 500 doubles the size. The lower limit of 1 keeps points at or
    // behind the camera from dividing by zero or turning over.
    return camera().distance / std::max(camera().distance - depth, 1.0f);
}

Point Transform::project(Point point) const {
    if (isFlat()) return apply(point);
    return camera().place + (apply(point) - camera().place) * perspectiveScale(point);
}

std::optional<Point> Transform::unproject(Point onScreen) const {
    // The point lies where the line from the camera through the screen meets this plane.
    const Point way = onScreen - camera().place;
    const float x = way.x / camera().distance, y = way.y / camera().distance;
    // Solves `project` for the point: with x as the slope of the line, onScreen.x - x * depth must
    // equal apply(point).x, likewise for y. As depth depends on the point, its share joins the
    // factors.
    const double a2 = a + x * zx, c2 = c + x * zy, b2 = b + y * zx, d2 = d + y * zy;
    const double side = a2 * d2 - b2 * c2;
    // The plane is seen edge-on, so no single point fits.
    if (std::abs(side) < 1e-9) return std::nullopt;
    const double right = onScreen.x - x * tz - tx, up = onScreen.y - y * tz - ty;
    return Point{float((d2 * right - c2 * up) / side), float((a2 * up - b2 * right) / side)};
}

// The inner transform acts first, then the outer; swapping them changes the result.
Transform multiplyDeep(const Transform& o, const Transform& i) {
    return {.a = o.a * i.a + o.c * i.b + o.nx * i.zx,
            .b = o.b * i.a + o.d * i.b + o.ny * i.zx,
            .c = o.a * i.c + o.c * i.d + o.nx * i.zy,
            .d = o.b * i.c + o.d * i.d + o.ny * i.zy,
            .tx = o.a * i.tx + o.c * i.ty + o.nx * i.tz + o.tx,
            .ty = o.b * i.tx + o.d * i.ty + o.ny * i.tz + o.ty,
            .zx = o.zx * i.a + o.zy * i.b + o.nz * i.zx,
            .zy = o.zx * i.c + o.zy * i.d + o.nz * i.zy,
            .tz = o.zx * i.tx + o.zy * i.ty + o.nz * i.tz + o.tz,
            .nx = o.a * i.nx + o.c * i.ny + o.nx * i.nz,
            .ny = o.b * i.nx + o.d * i.ny + o.ny * i.nz,
            .nz = o.zx * i.nx + o.zy * i.ny + o.nz * i.nz};
}

}  // namespace engine
