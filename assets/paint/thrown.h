// What players throw at each other, each in a square of 100 round 0, 0.
#pragma once

#include "assets/paint/canvas.h"

namespace thrown {

void beer(Canvas& canvas);
void bomb(Canvas& canvas);
void hand(Canvas& canvas, double side);  // -1 the left, 1 the right one
void applause(Canvas& canvas);
void kiss(Canvas& canvas);
void rose(Canvas& canvas);
void tomato(Canvas& canvas);
void water(Canvas& canvas);

}  // namespace thrown
