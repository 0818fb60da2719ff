// The parts of a portrait. All are drawn as if seen from the front, and a Figure bends them round its head.
#pragma once

#include "assets/paint/people.h"

struct Figure : Person {
    // What lies on the head's surface moves with its turn: the middle most, the sides not at all.
    Shape turned(const Shape& shape) const;
    Shape path(std::string_view text) const { return turned(svg(text)); }
    Shape outline() const;  // of the head, turned
    Colour shade() const;   // of the skin
};

Shape both(const Shape& one);  // and its mirror image
// A brush stroke along an open line: pointed at both ends, and widest at the part `belly` of its way.
Shape stroke(const Shape& line, double width, double belly = 0.5);
// A lock of hair along a line from its root to its tip, with strands and a shine.
void paintLock(Canvas& canvas, const Shape& line, double width, Colour colour);

void paintBackHair(Canvas& canvas, const Figure& figure);
void paintBody(Canvas& canvas, const Figure& figure);
void paintFace(Canvas& canvas, const Figure& figure);
void paintFrontHair(Canvas& canvas, const Figure& figure);
void paintHat(Canvas& canvas, const Figure& figure);
