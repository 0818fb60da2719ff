// Where a node's space lies in another: an affine map in nearly every case, with depth only below nodes that
// are rotated out of the plane.
#pragma once

#include <optional>

#include "engine/geometry.h"

namespace engine {

struct Transform {
    // x' = a x + c y + tx, y' = b x + d y + ty
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;
    // Depth: z' = zx x + zy y + tz. All 0 for flat nodes.
    float zx = 0, zy = 0, tz = 0;
    // Where the third axis points; only nodes rotated within rotated nodes need it.
    float nx = 0, ny = 0, nz = 1;

    bool isFlat() const { return zx == 0 && zy == 0 && tz == 0; }
    Point apply(Point point) const {
        return {a * point.x + c * point.y + tx, b * point.x + d * point.y + ty};
    }

    // Onto the screen, with perspective, and back; nothing if the plane is seen from its edge.
    Point project(Point point) const;
    float perspectiveScale(Point point) const;  // 1 in the screen's plane, more in front of it
    std::optional<Point> unproject(Point onScreen) const;
};

Transform multiplyDeep(const Transform& outer, const Transform& inner);

inline Transform operator*(const Transform& o, const Transform& i) {
    if (!o.isFlat() || !i.isFlat()) return multiplyDeep(o, i);
    return {.a = o.a * i.a + o.c * i.b,
            .b = o.b * i.a + o.d * i.b,
            .c = o.a * i.c + o.c * i.d,
            .d = o.b * i.c + o.d * i.d,
            .tx = o.a * i.tx + o.c * i.ty + o.tx,
            .ty = o.b * i.tx + o.d * i.ty + o.ty};
}

// It stands before the middle of the screen; the library never moves it.
struct Camera {
    Point place{640, 360};
    float distance = 623.5f;
};
Camera& camera();

}  // namespace engine
