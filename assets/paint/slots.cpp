/*
 * Paints a slot symbol or a button on a canvas of its own, and holds ornaments that the themes
 * share. `slotSymbol` asks `slotTheme` for the machine's table of painters, moves 0, 0 to the
 * middle of the canvas and lets the symbol's number choose the painter. Grounds and name bands are
 * added here, so a theme supplies the pictures, the tile's outline and the colours. Painting runs
 * from back to front, and a step moved earlier ends up under those that follow it.
 */
#include "assets/paint/slots.h"

#include "assets/paint/shapes.h"

using namespace palette;

namespace {

// Symbols 0 to 3 are letters, 4 to 7 suits, 8 to 10 treasures, 11 the wild, and whatever is above
// that the scatter. The tables in `slotSymbol` and the treasures of a theme must keep to these
// limits.
constexpr int firstSuit = 4, firstTreasure = 8, wildSymbol = 11;

// A lit ground with rays, in a gold rim.
void paintTile(Canvas& canvas, const Shape& tile, Colour ground) {
    lift(canvas, tile, 5, 0.6);
    canvas.fill(tile, Ink::round({lighter(ground, 0.55), ground, darker(ground, 0.6)}, 0.5, 0.45, 0.62));
    canvas.inside(tile, [&] { rays(canvas, 0, -4, 150, lighter(ground, 0.7), 16, 0.3); });
    canvas.inner(tile, faded(night, 0.8), 12, 0, 3);
    // 10 wide under a metal line of 7.5, which leaves a dark seam of 1.25 on either side of the
    // gold.
    canvas.fill(tile.line(10), darker(goldDark, 0.35));
    metal(canvas, tile.line(7.5), 1.8);
}

void nameBand(Canvas& canvas, const std::string& name, Colour colour, double size) {
    const Shape band = rounded({{-106, 54}, {106, 54}, {98, 77}, {106, 100}, {-106, 100}, {-98, 77}}, 4);
    lift(canvas, band, 4, 0.7);
    enamel(canvas, band, colour, 2.5);
    metal(canvas, band.line(4), 1.2);
    title(canvas, fittedLetters(upperCase(name), 0, 76, isSecondLanguage() ? 34 : size, 176), gold, 2);
}

}  // namespace

// A number not named here gets the elephant theme. `lineCountPlace` falls back in the same way, so
// a new machine needs an entry in both.
const SlotTheme& slotTheme(int game) {
    return game == 9008 ? nagaTheme() : game == 1008 ? lotusTheme() : elephantTheme();
}

Box reelWindow(int game) {
    return {120, game == 1009 ? 73.5 : 54.5, 1000, 491};
}

Spot lineCountPlace(int game) {
    return game == 9008 ? Spot{97, 278} : game == 1008 ? Spot{50, 261} : Spot{100, 319};
}

// Wild and scatter carry their names, so they are painted in both languages.
Canvas slotSymbol(int game, int symbol, int width, int height) {
    static constexpr Colour letterColours[] = {rgb(0x3d8bff), rgb(0x27c46a), rgb(0xf23b45), rgb(0xb25cf5)};
    static constexpr Colour suitColours[] = {rgb(0xe8243c), rgb(0xff9416), rgb(0x3568f0), rgb(0x14b867)};
    static constexpr const char* suits[] = {"co", "ro", "bich", "tep"};
    const SlotTheme& theme = slotTheme(game);
    Canvas canvas(width, height);
    // Themes paint in a square of 200, and dividing by 210 leaves 5 units round it. A canvas of
    // 105 x 105 gives a scale of 0.5.
    canvas.at(width / 2.0, height / 2.0, std::min(width, height) / 210.0, 0, [&] {
        // `symbol` must not be negative, as it is the index here. Each `return` ends the lambda,
        // so a later test can rely on the earlier ones having failed.
        if (symbol < firstSuit) return theme.letter(canvas, "KJAQ"[symbol], letterColours[symbol]);
        // Symbol 6 takes entry 2 of both tables, so the suits and their colours must stay in step.
        if (symbol < firstTreasure)
            return theme.suit(canvas, suitShape(suits[symbol - firstSuit]), suitColours[symbol - firstSuit]);
        if (symbol < wildSymbol) {
            const SlotTheme::Treasure& treasure = theme.treasures[symbol - firstTreasure];
            paintTile(canvas, theme.tile(), treasure.ground);
            return canvas.at(0, 0, 0.86, 0, [&] { treasure.paint(canvas); });
        }
        if (symbol == wildSymbol) {
            paintTile(canvas, box(-100, -94, 200, 184, 18), theme.wild.ground);
            canvas.at(0, -9, 0.92, 0, [&] { theme.wild.paint(canvas); });
            return nameBand(canvas, translated("txt_slot_wild"), rgb(0xc4162e), 48);
        }
        canvas.at(0, -10, 0.94, 0, [&] { theme.scatter(canvas); });
        nameBand(canvas, translated("txt_slot_scatter"), rgb(0x5a22b8), 40);
    });
    return canvas;
}

// --- Ornaments

Shape bothSides(const Shape& one) {
    return one + one.mirrored();
}

void gem(Canvas& canvas, double x, double y, double radius, Colour colour) {
    canvas.fill(circle(x, y + radius * 0.15, radius * 1.35), faded(night, 0.4));
    canvas.fill(circle(x, y, radius * 1.3), Ink::down({goldLight, gold, goldDark}));
    canvas.fill(circle(x, y, radius),
                Ink::round({lighter(colour, 0.6), colour, darker(colour, 0.55)}, 0.4, 0.35, 0.7));
    canvas.fill(circle(x - radius * 0.3, y - radius * 0.38, radius * 0.24), faded(white, 0.9));
}

void gilded(Canvas& canvas, const Shape& shape, double depth) {
    lift(canvas, shape, depth * 1.2, 0.55);
    metal(canvas, shape, depth);
}

void blossom(Canvas& canvas, double x, double y, double radius, Colour colour) {
    const Shape petal = svg("M0 0 C-62 -40 -48 -104 -12 -100 L0 -88 L12 -100 C48 -104 62 -40 0 0 Z");
    // The turn comes from the place, so flowers side by side differ, yet each looks the same on
    // every painting. At 10, 5 it is 85 degrees, which looks like 13 because the petals repeat
    // every 72.
    canvas.at(x, y, radius / 100, x * 7 + y * 3, [&] {
        canvas.shadow(circle(0, 0, 84), faded(night, 0.5), 20, 0, 12);
        Shape flower;
        for (int i = 0; i < 5; i++) flower = flower + petal.turned(i * 72);
        canvas.fill(flower, Ink::round({darker(colour, 0.15), lighter(colour, 0.4), lighter(colour, 0.85)}));
        for (int i = 0; i < 5; i++) {
            canvas.fill(svg("M0 0 L0 -64").line(4).turned(i * 72 + 36), faded(darker(colour, 0.2), 0.6));
            canvas.fill(circle(0, -26, 9).turned(i * 72), goldLight);
        }
        canvas.fill(circle(0, 0, 14), gold);
    });
}

// --- Buttons

Canvas spinButtonFace(SpinMode mode) {
    const bool isSingle = mode == SpinMode::single, isFree = mode == SpinMode::free;
    const Colour colour = isSingle ? accent : isFree ? orange : red;
    const std::string word = isSingle ? translated("SPIN", "បង្វិល")
                             : isFree ? translated("FREE", "ឥតគិតថ្លៃ")
                                      : translated("STOP", "ឈប់");
    const std::string hint = isSingle ? translated("Hold for auto", "សង្កត់៖ ស្វ័យប្រវត្តិ")
                             : isFree ? translated("SPIN", "បង្វិល")
                                      : translated("Auto-spin is on", "កំពុងបង្វិលស្វ័យប្រវត្តិ");
    Canvas canvas(270, 100);
    gilded(canvas, box(3, 2, 264, 92, 46), 2.5);
    const Shape face = box(9, 8, 252, 80, 40);
    canvas.fill(face.line(2), darker(goldDark, 0.4));
    enamel(canvas, face, colour, 4);
    canvas.inside(face, [&] {
        canvas.fill(ellipse(135, 6, 150, 40), Ink::down({faded(white, 0.4), faded(white, 0.08)}));
    });
    const bool isKhmer = isSecondLanguage();
    // The words centre on 162, not on the middle at 135, to leave the left end to the sign. That
    // stands at 135 - 88 = 47, and the arrows' canvas of 70 then ends at 82.
    sign(canvas, fittedLetters(word, 162, isKhmer ? 34 : 37, isKhmer ? 31 : 48, 150), white, 2.5);
    sign(canvas, fittedLetters(hint, 162, 71, isKhmer ? 16 : 19, 146), lighter(goldLight, 0.5), 1.5);
    return canvas;
}

Canvas spinButtonSign(SpinMode mode) {
    if (mode == SpinMode::free) return giftBox(60, red);
    // The arc ends at 145 degrees, so the head is first set at the top of the circle, 21 above the
    // middle, and then turned by the same 145. If one angle changes, so must the other.
    const Shape arrow =
        arc(0, 0, 21, 20, 145).line(7) + svg("M-3 -10 L11 0 L-3 10 Z").moved(0, -21).turned(145);
    Canvas canvas(70, 70);
    sign(canvas, (arrow + arrow.turned(180)).moved(35, 35), white, 1.5);
    return canvas;
}

Canvas shopButton() {
    Canvas canvas = button(190, 60, accent, 27);
    metal(canvas, box(3, 2, 184, 52, 26).line(3), 1);
    canvas.put(chipPile(60, 44, 4), 44, 27, 1);
    sign(canvas, fittedLetters(upperCase(translated("shop")), 124, 28, 28, 94), white, 2);
    return canvas;
}
