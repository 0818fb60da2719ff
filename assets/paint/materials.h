// What surfaces look like. Light comes from above, shadows are soft, nothing has an outline.
#pragma once

#include "assets/paint/canvas.h"

// A shadow under something that lies or floats this high.
void lift(Canvas& canvas, const Shape& shape, double height, double strength = 0.45);

// Smooth and slightly domed, as buttons, badges and icons. `depth`: how thick its edge looks, in pixels.
void enamel(Canvas& canvas, const Shape& shape, Colour colour, double depth = 3);
// Polished metal with a bevelled edge; gold unless told otherwise.
void metal(Canvas& canvas, const Shape& shape, double depth = 2, Colour colour = palette::gold);
// A field cut into what lies below: boxes for numbers and input.
void sunk(Canvas& canvas, const Shape& shape, Colour colour = faded(palette::night, 0.75));
// A calm dark surface that carries other things.
void board(Canvas& canvas, const Shape& shape, Colour colour = palette::surface);
// A light sign on something coloured, with a fine shadow under it.
void sign(Canvas& canvas, const Shape& shape, const Ink& ink = palette::white, double height = 2);
// Large lettering: metal face, dark seat, shadow.
void title(Canvas& canvas, const Shape& text, Colour colour = palette::gold, double depth = 2);

// The gold rim of every popup, along the inside of the box.
void popupRim(Canvas& canvas, Box bounds);
// What that rim encloses, the rim included.
Shape popupShape(Box bounds);

// Ready pictures, made to be stretched as nine-slices.
Canvas button(int width, int height, Colour colour, double radius = 20);
Canvas plate(int width, int height, Colour colour = palette::surface, double radius = 14);  // raised, opaque
Canvas field(int width, int height, Colour colour = faded(palette::night, 0.75), double radius = 14);  // sunk
Canvas frame(int width, int height, Colour colour, double line, double radius);  // hollow, glowing
// A round button with a light sign (see icons.h) on it.
Canvas roundButton(int size, const Shape& icon, Colour colour = palette::raised, double iconSize = 0.5);
// The red button on the corner of a popup.
Canvas closeButton();
// A sign alone, filling the picture.
Canvas signPicture(int width, int height, const Shape& icon, const Ink& ink = palette::white);
// A coloured icon with depth, filling the picture.
Canvas iconPicture(int width, int height, const Shape& icon, Colour colour);
