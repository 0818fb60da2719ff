#pragma once

#include <vector>

#include "engine/node.h"

namespace engine {

// Lines with round ends, and convex polygons. Borders lie half on each side of the edge.
class Shape : public Node {
public:
    static Ref<Shape> create();
    void line(Point from, Point to, float radius, ColorF color);
    void polygon(std::vector<Point> points, ColorF fill, float borderWidth, ColorF border);
    void clear();

protected:
    void draw(Renderer& renderer) override;

private:
    struct Polygon {
        std::vector<Point> points;
        ColorA fill, border;
        float borderWidth;
    };
    std::vector<Polygon> polygons;
};

}  // namespace engine
