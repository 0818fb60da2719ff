// Casino tables from above: a padded rail, a band of wood, felt in a pool of light, and the carpet around.
// A game's whole backdrop, opaque, to be saved as .jpg:
//
//   const Shape outline = box(40, 90, 1200, 560, 200);
//   Canvas canvas = tableScene(outline, {.felt = palette::feltRed});
//   printBorder(canvas, inset(outline, 82));
//   print(canvas, circle(640, 400, 60).line(3));           // a bet area
//   print(canvas, letters("1 : 1", 640, 400, 30));
//
// An outline is one closed line in the canvas's pixels, its corners rounder than the rail is wide. It may
// run beyond the canvas, as a dealer's table does at the top. The light is the same from left and right, so
// the left half of a table can be shown beside its mirror image.
#pragma once

#include <optional>

#include "assets/paint/canvas.h"

struct TableStyle {
    Colour felt = palette::felt;  // or feltBlue, feltRed, feltPurple, feltTeal
    Colour rail = palette::leather;
    double railWidth = 38;
    double woodWidth = 20;          // between rail and felt; may be 0
    std::optional<Spot> lamp = {};  // where the felt is brightest; else its middle
};

// The outline of the shared card table on a screen of 1280 x 720; the seats lie on its rail.
Shape ovalTable();
// The outline, moved inwards by this much all round. The felt begins at railWidth + woodWidth.
Shape inset(const Shape& outline, double by);

// The floor of a screen of 1280 x 720, darker towards its edges.
Canvas carpetFloor(Colour colour = palette::carpet);
// The table and its shadow, on whatever the canvas holds.
void paintTable(Canvas& canvas, const Shape& outline, const TableStyle& style = {});
// Both.
Canvas tableScene(const Shape& outline, const TableStyle& style = {}, Colour floor = palette::carpet);

// Lines, signs and words printed on the felt: its grain shows through them.
void print(Canvas& canvas, const Shape& shape, Colour colour = faded(palette::goldLight, 0.55));
// A thick and a thin printed line along an outline.
void printBorder(Canvas& canvas, const Shape& outline, Colour colour = faded(palette::goldLight, 0.4));
