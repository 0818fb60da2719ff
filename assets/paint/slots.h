// The looks of the three slot machines. `slotSymbol` (symbols.h) puts a symbol together from them.
#pragma once

#include "assets/paint/canvas.h"

// Whatever a theme paints lies in a square of 200 round 0, 0.
struct SlotTheme {
    using Painter = void (*)(Canvas&);
    struct Treasure {
        Painter paint;
        Colour ground;
    };

    int game;
    Colour colour;  // of its bars and boards
    Colour reel;    // behind the symbols
    void (*letter)(Canvas&, char letter, Colour);
    void (*suit)(Canvas&, const Shape& suit, Colour);
    Shape (*tile)();  // that treasures lie on
    Treasure treasures[3], wild;
    Painter scatter;
};

const SlotTheme& nagaTheme();
const SlotTheme& lotusTheme();
const SlotTheme& elephantTheme();
const SlotTheme& slotTheme(int game);
inline constexpr int slotGames[] = {9008, 1008, 1009};

// On the panel of 1240 x 580, where the client puts them.
Box reelWindow(int game);
Spot lineCountPlace(int game);  // the left one

// --- Shared by symbols, cabinets and backdrops
Shape bothSides(const Shape& one);                                           // with its mirror image
void gem(Canvas& canvas, double x, double y, double radius, Colour colour);  // round, set in gold
void gilded(Canvas& canvas, const Shape& shape, double depth = 3);           // gold that casts a shadow
void blossom(Canvas& canvas, double x, double y, double radius, Colour colour);
void lilyPad(Canvas& canvas, double x, double y, double radius, double turn, double flatness = 1);
void fireBowl(Canvas& canvas);
void parasol(Canvas& canvas);
Shape onionDome();  // 100 wide, its foot at 0, 0

// The spin button, 270 x 100, with two lines of words; its sign stands at `spinSignX` from the middle.
enum class SpinMode { single, automatic, free };
Canvas spinButtonFace(SpinMode mode);
Canvas spinButtonSign(SpinMode mode);
inline constexpr double spinSignX = -88;
Canvas shopButton();
