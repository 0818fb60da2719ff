// Backgrounds of whole screens.
#pragma once

#include "assets/paint/canvas.h"

// A hall in the evening: curtains, light from above on the spot that matters (0 to 1 from the left), soft
// lights.
Canvas hall(int width, int height, double focus = 0.5, Colour curtain = palette::surface, unsigned seed = 1);
// The same hall behind a card table that fills the lower part.
Canvas hallWithTable(int width, int height, double focus = 0.5, Colour cloth = palette::felt);
// Woven cloth with a faint pattern of suits, lit at (x, y) in parts of the size.
Canvas patternedCloth(int width, int height, double x, double y, Colour colour);
