// Where a node's space lies in another: a flat map in nearly every case, with depth only below nodes that are
// turned out of the plane.
#pragma once

#include "engine/geometry.h"

namespace engine {

struct Transform {
    // x' = a x + c y + tx, y' = b x + d y + ty
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;
    // Depth and perspective: z' = zx x + zy y + tz; w' likewise. All 0 and w = 1 for flat nodes.
    float zx = 0, zy = 0, tz = 0;

    bool isFlat() const { return zx == 0 && zy == 0 && tz == 0; }
    Point apply(Point point) const;  // without perspective
};

Transform operator*(const Transform& outer, const Transform& inner);

}  // namespace engine
