// Plain values: points, sizes, rectangles, colours. Lengths are design points, angles degrees, y points up.
#pragma once

#include <cstdint>

namespace engine {

struct Point {
    float x = 0, y = 0;

    friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend Point operator-(Point a) { return {-a.x, -a.y}; }
    friend Point operator*(Point a, float factor) { return {a.x * factor, a.y * factor}; }
    friend Point operator*(float factor, Point a) { return a * factor; }
    // Compares exactly, so results that differ by rounding are unequal.
    friend bool operator==(const Point&, const Point&) = default;
    Point& operator+=(Point b) { return *this = *this + b; }
    Point& operator-=(Point b) { return *this = *this - b; }
};

float length(Point vector);
float distance(Point a, Point b);

struct Size {
    float width = 0, height = 0;

    friend Size operator*(Size a, float factor) { return {a.width * factor, a.height * factor}; }
    friend bool operator==(const Size&, const Size&) = default;
    // Measured from the lower left: 1280 by 720 gives (640, 360). Rect adds its origin to this.
    Point centre() const { return {width / 2, height / 2}; }
};

struct Rect {
    Point origin;  // lower left
    Size size;

    float left() const { return origin.x; }
    float bottom() const { return origin.y; }
    float right() const { return origin.x + size.width; }
    float top() const { return origin.y + size.height; }
    Point centre() const { return origin + size.centre(); }
    // All four edges count as inside, so a point on the border between two touching rectangles is
    // in both. An empty rectangle still contains its origin; one with a negative width or height
    // contains nothing.
    bool contains(Point point) const {
        return point.x >= left() && point.x <= right() && point.y >= bottom() && point.y <= top();
    }
    friend bool operator==(const Rect&, const Rect&) = default;
};

struct Color {
    uint8_t r = 255, g = 255, b = 255;
    friend bool operator==(const Color&, const Color&) = default;
};

struct ColorA {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    // The constructors below suppress the implicit default one, so it is asked for here; it gives
    // opaque white.
    ColorA() = default;
    constexpr ColorA(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
    // Not explicit, so a Color can be given wherever a ColorA is wanted, and is then opaque.
    constexpr ColorA(Color color, uint8_t a = 255) : r(color.r), g(color.g), b(color.b), a(a) {}
    friend bool operator==(const ColorA&, const ColorA&) = default;
};

struct ColorF {
    float r = 1, g = 1, b = 1, a = 1;
    // Implicit as well: Shape takes ColorF and stores ColorA, so the conversion happens once, when
    // a polygon is added.
    operator ColorA() const;
};

namespace colors {
inline constexpr Color white{255, 255, 255}, black{0, 0, 0}, red{255, 0, 0}, green{0, 255, 0},
    blue{0, 0, 255}, yellow{255, 255, 0}, gray{166, 166, 166};
}

}  // namespace engine
