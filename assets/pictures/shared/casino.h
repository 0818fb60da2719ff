// What the tables against the house have in common.
#pragma once

#include "assets/paint/shapes.h"

inline constexpr Colour pocketBlack = rgb(0x1c1e2e);

// A coloured field of a betting board with a number or a word.
void cell(Canvas& canvas, double x, double y, double width, double height, Colour colour,
          const std::string& text, double size = 32);
// A small pill with a word that the felt of real tables carries in every country; the word may be empty.
Canvas plaque(int width, int height, Colour colour, const std::string& text);

// The whole screen: a dealer's table, its straight side beyond the upper edge.
Canvas cardTable(Colour colour);
Canvas cardShoe(int width, int height, bool isLeft);
Canvas chipTray(int width, int height);
