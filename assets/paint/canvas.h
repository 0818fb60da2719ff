// Drawing: shapes are values that can be joined, cut and moved; inks fill them; light and shadow follow their
// edges. x goes right, y down, in pixels.
//
//   Canvas canvas(80, 80);
//   Shape star = starShape(40, 40, 36, 16, 5);
//   canvas.shadow(star, faded(palette::black, 0.5), 4, 0, 3);
//   canvas.fill(star, Ink::down({palette::goldLight, palette::goldDark}));
//   canvas.inner(star, faded(palette::white, 0.8), 2, 0, 2);  // light on the upper edge
#pragma once

#include <cairo.h>

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "assets/paint/palette.h"

struct Spot {
    double x = 0, y = 0;
};
double distance(Spot from, Spot to);

struct Box {
    double x = 0, y = 0, width = 0, height = 0;
};

class Shape {
public:
    Shape& moveTo(double x, double y);
    Shape& lineTo(double x, double y);
    Shape& curveTo(double x1, double y1, double x2, double y2, double x, double y);
    Shape& close();

    Shape operator+(const Shape& other) const;  // both
    Shape operator-(const Shape& other) const;  // with the other cut out
    Shape moved(double x, double y) const;
    Shape scaled(double x, double y) const;  // from 0, 0
    Shape scaled(double size) const { return scaled(size, size); }
    Shape turned(double degrees) const;  // clockwise round 0, 0
    Shape mirrored() const { return scaled(-1, 1); }
    Shape bent(const std::function<Spot(Spot)>& change) const;  // moves every corner and handle
    Shape line(double width) const;                             // the outline, this thick, with round ends
    Box bounds() const;                                         // without the thickness of lines
    // The first outline as a polygon, its curves cut into pieces of about this length.
    std::vector<Spot> spots(double spacing) const;

private:
    friend class Canvas;
    struct Step {
        char kind;  // M, L, C, Z
        Spot spots[3];
    };
    struct Part {
        std::vector<Step> steps;
        double lineWidth = 0;  // 0 = filled
        bool isCut = false;
    };
    Shape transformed(const std::function<Spot(Spot)>& change, double lineScale) const;
    Part& last();
    std::vector<Part> parts;
};

Shape box(double x, double y, double width, double height, double radius = 0);
Shape circle(double x, double y, double radius);
Shape ellipse(double x, double y, double radiusX, double radiusY);
Shape ring(double x, double y, double radius, double width);
Shape polygon(const std::vector<Spot>& spots);
Shape rounded(const std::vector<Spot>& spots, double radius);  // a polygon with round corners
Shape starShape(double x, double y, double outer, double inner, int points, double turn = 0);
// Angles in degrees, clockwise from the top.
Shape arc(double x, double y, double radius, double from, double to);
Shape pie(double x, double y, double radius, double from, double to, double inner = 0);
Shape svg(std::string_view path);  // the letters M L H V C S Q Z, large and small

enum class Face { text, black, khmer };
// One line of text. x, y: the middle of its letters' height; `align` 0 left, 0.5 centre, 1 right.
Shape letters(std::string_view text, double x, double y, double size, Face face = Face::black,
              double align = 0.5);
// The same, made smaller if it is wider than `width`.
Shape fittedLetters(std::string_view text, double x, double y, double size, double width,
                    Face face = Face::black);

// A colour, or a run of colours laid over the bounds of what it fills.
struct Ink {
    Ink(Colour colour) : colours{colour} {}
    static Ink down(std::vector<Colour> colours) { return {std::move(colours), 'd'}; }
    static Ink across(std::vector<Colour> colours) { return {std::move(colours), 'a'}; }
    static Ink slanted(std::vector<Colour> colours) { return {std::move(colours), 's'}; }
    // From a spot given in parts of the bounds; `size` 1 reaches as far as the longer side.
    static Ink round(std::vector<Colour> colours, double x = 0.5, double y = 0.5, double size = 0.5) {
        Ink ink{std::move(colours), 'r'};
        ink.centre = {x, y};
        ink.size = size;
        return ink;
    }

    std::vector<Colour> colours;
    char way = 0;
    Spot centre;
    double size = 0.5;

private:
    Ink(std::vector<Colour> colours, char way) : colours(std::move(colours)), way(way) {}
};

class Canvas {
public:
    Canvas(int width, int height);
    int width() const { return columns; }
    int height() const { return rows; }
    cairo_surface_t* surface() const { return pixels.get(); }
    uint32_t* row(int y) const;  // ARGB, colours multiplied by alpha

    void fill(const Shape& shape, const Ink& ink);
    void fill(const Ink& ink);  // everything
    // Asks for the colour at the middle of every pixel; `at` doesn't move it.
    void shade(const std::function<Colour(Spot)>& colourAt);
    // Falls behind what is drawn next; the shape itself stays free to be filled.
    void shadow(const Shape& shape, Colour colour, double blur, double x = 0, double y = 0);
    // Along the inside of the edge, from the side that x and y point away from.
    void inner(const Shape& shape, Colour colour, double blur, double x = 0, double y = 0);
    // What `draw` paints shows only inside the shape.
    void inside(const Shape& shape, const std::function<void()>& draw);
    // Everything that `draw` paints, moved, sized and turned.
    void at(double x, double y, double size, double degrees, const std::function<void()>& draw);
    void faint(double opacity, const std::function<void()>& draw);
    // What `draw` paints brightens what is there, as light does, in place of covering it.
    void shine(const std::function<void()>& draw);

    void put(const Canvas& picture, double x, double y);  // upper left corner
    void put(const Canvas& picture, double x, double y, double size, double degrees = 0,
             double opacity = 1);  // middle
    void grain(double strength,
               unsigned seed = 1);  // hides the steps of long gradients; looks like cloth when strong
    Canvas blurred(double blur) const;
    Canvas resized(int width, int height) const;
    Canvas flipped() const;  // left and right

private:
    struct Mask;
    Mask mask(const Shape& shape, double room) const;
    void trace(cairo_t* to, const Shape::Part& part) const;
    void source(const Ink& ink, const Box& bounds);

    int columns, rows;
    std::shared_ptr<cairo_surface_t> pixels;
    std::shared_ptr<cairo_t> cairo;
};
