// The lucky creatures and treasures of the slot machines, each in a square of 200 round 0, 0.
#pragma once

#include "assets/paint/canvas.h"

void lotus(Canvas& canvas, Colour colour = palette::pink);
void elephant(Canvas& canvas);
void naga(Canvas& canvas);
void lantern(Canvas& canvas, Colour colour = palette::red);
void temple(Canvas& canvas);
void pearl(Canvas& canvas, Colour colour = palette::teal);
void chest(Canvas& canvas);

// A symbol of the reels of game 9008, 1008 or 1009. 0 to 3 are K J A Q, 4 to 7 the suits heart, diamond,
// spade, club, 8 to 10 treasures, 11 the wild creature, 12 the scatter.
Canvas slotSymbol(int game, int symbol, int width, int height);
