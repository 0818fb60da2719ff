/*
 * Draws parts of gambling tables from simple shapes. cell() paints onto the caller's canvas; the
 * rest return a new one, and except for cardTable() they derive their measures from the width and
 * height they are given.
 */
#include "assets/pictures/shared/casino.h"

using namespace palette;

void cell(Canvas& canvas, double x, double y, double width, double height, Colour colour,
          const std::string& text, double size) {
    // Inset by 1.5, so that fields set edge to edge keep a seam of 3 pixels.
    const Shape shape = box(x + 1.5, y + 1.5, width - 3, height - 3, 5);
    canvas.fill(shape, Ink::down({lighter(colour, 0.1), colour, darker(colour, 0.2)}));
    canvas.inner(shape, faded(white, 0.3), 1.5, 0, 1.5);
    if (!text.empty())
        canvas.fill(fittedLetters(text, x + width / 2, y + height / 2, size, width - 14), white);
}

Canvas plaque(int width, int height, Colour colour, const std::string& text) {
    Canvas canvas(width, height);
    const Shape shape = box(3, 2, width - 6, height - 8, (height - 8) / 2.0);
    lift(canvas, shape, 2);
    enamel(canvas, shape, colour, 2);
    canvas.fill(shape.line(1.5), faded(goldLight, 0.7));
    // The pill lies from 2 to height - 6, so its middle, and that of the word, is 2 above the
    // middle of the canvas.
    sign(canvas, fittedLetters(text, width / 2.0, height / 2.0 - 2, height * 0.56, width - 30), white, 1);
    return canvas;
}

Canvas cardShoe(int width, int height, bool isLeft) {
    Canvas canvas(width, height);
    const Shape shoe =
        rounded({{14, 0}, {width - 30.0, 0}, {width - 8.0, height - 14.0}, {34, height - 14.0}}, 9);
    lift(canvas, shoe, 4);
    canvas.fill(shoe, Ink::down({rgb(0x3a4166), rgb(0x191c33)}));
    canvas.inner(shoe, faded(white, 0.35), 2, 0, 2);
    // Each back lies 3 further left and 2.5 lower than the one before, and covers it.
    for (int i = 0; i < 5; i++)
        canvas.put(cardBack(84, 60), width / 2.0 + 6 - i * 3, height * 0.36 + i * 2.5, 0.9);
    // Drawn once for the left; the right one is its mirror image.
    return isLeft ? canvas : canvas.flipped();
}

Canvas chipTray(int width, int height) {
    Canvas canvas(width, height);
    // Starts above the canvas, which cuts off the upper round corners.
    const Shape tray = box(4, -20, width - 8, height + 8, 16);
    lift(canvas, tray, 3);
    canvas.fill(tray, Ink::down({lighter(wood, 0.2), woodDark}));
    const Colour colours[] = {red, blue, accent, purple, orange, pocketBlack};
    // Whole columns only: width 360 gives 10, centred from x 31.5 to 328.5.
    const int columns = (width - 30) / 33;
    for (int i = 0; i < columns; i++) {
        const double x = width / 2.0 + (i - (columns - 1) / 2.0) * 33;
        sunk(canvas, box(x - 15, -10, 30, height - 12, 10), faded(night, 0.6));
        for (int j = 0; j < 11; j++) {
            const Colour colour = colours[i % 6];
            const Shape edge_ = box(x - 12, 2 + j * (height - 32) / 11.0, 24, 7, 3);
            canvas.fill(edge_,
                        Ink::across({darker(colour, 0.2), lighter(colour, 0.25), darker(colour, 0.35)}));
            canvas.fill(box(x - 4, 2 + j * (height - 32) / 11.0, 8, 6), faded(white, 0.8));
        }
    }
    return canvas;
}

Canvas cardTable(Colour colour) {
    const Shape outline = box(-30, -400, 1340, 1090, 440);
    Canvas canvas = tableScene(outline, {.felt = colour, .lamp = {{640, 290}}});
    printBorder(canvas, inset(outline, 84));
    return canvas;
}
