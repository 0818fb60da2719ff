// A convex polygon on the screen, which can be cut along lines.
//
// There is no multisampling. A slanted side is antialiased: it is moved in by half a pixel, and a fringe
// outside it fades out over one pixel. Horizontal and vertical sides need none.
#pragma once

#include <vector>

#include "engine/geometry.h"
#include "engine/src/render/box.h"

namespace engine {

// A value that changes evenly over the screen. As a line, it is the distance from it, positive inside.
struct Plane {
    float x = 0, y = 0, base = 0;

    static Plane leftOf(Point from, Point to);
    float at(Point place) const { return x * place.x + y * place.y + base; }
    Plane operator-() const { return {-x, -y, -base}; }
    bool isSlanted() const;
};

class Polygon {
public:
    struct Corner {
        Point place;         // in pixels
        float distance = 1;  // behind the screen's plane, 1 = in it
        Point inPicture{};   // in its pixels
        ColorA color{};
        bool isSmooth = false;  // the side from here to the next corner
    };
    std::vector<Corner> corners;

    bool isEmpty() const { return corners.size() < 3; }
    Box bounds() const;
    // After this the inside lies left of each side, as all that follows expects.
    void makeCounterClockwise();
    Plane side(size_t from) const { return Plane::leftOf(corners[from].place, next(from).place); }
    const Corner& next(size_t corner) const { return corners[corner + 1 < corners.size() ? corner + 1 : 0]; }

    void insetSmoothSides();  // once, before any cut
    void cut(Plane line, bool isSmooth = false);
    void cut(const Box& box);
    // Makes this the fringe of a smooth side.
    void setFringe(const Polygon& polygon, size_t from);

private:
    void keepInside(const Plane& line, bool isSmooth);

    std::vector<Corner> kept;  // room for cutting
    std::vector<Plane> lines;
};

}  // namespace engine
