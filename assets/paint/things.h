// Objects of a casino, each drawn once for all pictures and animations.
#pragma once

#include "assets/paint/canvas.h"

// A chip from above; `text` may be empty.
Canvas chip(int size, Colour colour, std::string_view text = "", bool isChosen = false);
// A gold coin with a star.
Canvas coin(int size);
// Chips in stacks, from the side; 1 to 7 is how rich it looks.
Canvas chipPile(int width, int height, int wealth);

// A whole card face up. Number 1 to 14 (1 and 14 are the ace), suit by its file word (icons.h).
Canvas card(int width, int height, int number, std::string_view suit);
Canvas cardBack(int width, int height);
// The blank card and the portrait of jack (11), queen (12) or king (13).
Canvas blankCard(int width, int height);
Canvas court(int width, int height, int number, std::string_view suit);

// A white die's face with 1 to 6 pips.
Canvas die(int size, int pips);
// Several cards held like a fan; codes as {number, suit}.
struct CardName {
    int number;
    std::string_view suit;
};
void fan(Canvas& canvas, double x, double y, double cardHeight, double spread,
         const std::vector<CardName>& cards);

// Cloth with a soft light in its middle, over the whole shape.
void cloth(Canvas& canvas, const Shape& shape, Colour colour = palette::felt);
// Rays and a glow behind something that shines.
void rays(Canvas& canvas, double x, double y, double radius, Colour colour, int count = 14,
          double strength = 0.5);
void sparkle(Canvas& canvas, double x, double y, double size, Colour colour = palette::white);
// Soft lights out of focus, as behind a stage.
void bokeh(Canvas& canvas, int count, unsigned seed, const std::vector<Colour>& colours,
           double strength = 0.25);
Canvas giftBox(int size, Colour colour = palette::red);
Canvas rouletteWheel(int size);
