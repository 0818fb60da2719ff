// Backgrounds of whole screens.
#pragma once

#include "assets/paint/canvas.h"

// All are opaque, 1280 x 720, and calm where a screen puts its buttons.

// A card table on a terrace at dusk, temples and palms on the horizon.
Canvas terrace();
// A wall with a pattern of gold fans between pillars, above a polished floor.
Canvas foyer(Colour wall = palette::royal);
// Rows of tables under their lamps, out of focus.
Canvas cardRoom();
// A pattern of overlapping fans over the whole canvas, each this wide.
void fanPattern(Canvas& canvas, double size, Colour colour);
