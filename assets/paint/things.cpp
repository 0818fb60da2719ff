/*
 * Paints the loose things of card, dice and wheel games, and effects of light to put around them.
 * Functions that return a Canvas make a picture of their own, scaled to the size asked for; the
 * others paint onto the canvas they are given. Some build on one another: card and cardBack start
 * from blankCard, fan places pictures made by card, and chipPile stacks flatChip. Depth comes from
 * the order of painting, in general shadow, body, then inner shadows and gloss, so moving a line
 * changes what covers what.
 */
#include "assets/paint/things.h"

#include <cmath>
#include <numbers>
#include <random>

#include "assets/paint/icons.h"
#include "assets/paint/materials.h"
#include "assets/paint/people.h"

Canvas chip(int size, Colour colour, std::string_view text, bool isChosen) {
    Canvas canvas(size, size);
    const double middle = size / 2.0, radius = size * 0.455;
    // From here on 100 units are the chip's radius, 0.455 of the picture's size. Even if the
    // chosen chip's ring reached 109 units, that would be 0.496 of the size, so it stays inside
    // the picture.
    canvas.at(middle, middle, radius / 100, 0, [&] {
        const Shape disc = circle(0, -1, 100);
        if (isChosen) canvas.shadow(circle(0, 0, 101), palette::goldLight, 9);
        canvas.shadow(disc, faded(palette::night, 0.65), 7, 0, 6);
        canvas.fill(disc.moved(0, 4), darker(colour, 0.6));
        canvas.fill(disc, Ink::round({lighter(colour, 0.22), colour, darker(colour, 0.2)}, 0.4, 0.25, 0.85));
        // Eight light blocks in the rim, every second one with a bar in the chip's colour.
        for (int i = 0; i < 8; i++) {
            const double angle = i * 45 + 22.5;
            canvas.fill(pie(0, -1, 100, angle - 10.5, angle + 10.5, 76),
                        Ink::round({palette::white, mix(palette::paper, colour, 0.18)}, 0.5, 0.5, 1));
            // Each of the eight blocks gets this bar. It is 6 degrees wide in a block of 21 and
            // runs from 83 to 92 in a block from 76 to 100, so light shows all round it.
            canvas.fill(pie(0, -1, 92, angle - 3, angle + 3, 83), colour);
        }
        canvas.fill(ring(0, -1, 75, 3), faded(palette::white, 0.65));
        const Shape face = circle(0, -1, 70);
        canvas.fill(face, Ink::down({darker(colour, 0.36), darker(colour, 0.12)}));
        canvas.inner(face, faded(palette::night, 0.6), 7, 0, 5);
        canvas.inner(disc, faded(palette::night, 0.55), 6, 0, -5);
        canvas.inner(disc, faded(palette::white, 0.9), 3, 0, 3);
        if (!text.empty()) {
            // One or two characters get size 78, longer texts 62, as with "25" and "100". size()
            // counts bytes, so a sign outside ASCII counts more than once. The limit of 118 stays
            // within the face, which is 140 across.
            const Shape number = fittedLetters(text, 0, 1, text.size() < 3 ? 78 : 62, 118);
            canvas.shadow(number, faded(palette::night, 0.7), 4, 0, 4);
            canvas.fill(number, Ink::down({palette::white, palette::white, lighter(colour, 0.75)}));
        } else {
            canvas.fill(icon::star().scaled(0.9),
                        Ink::down({faded(palette::white, 0.95), lighter(colour, 0.55)}));
        }
        // The gloss comes after the number and so lies over it too; the clip keeps the wide
        // ellipse from spilling past the disc.
        canvas.inside(disc, [&] {
            canvas.fill(ellipse(-14, -72, 88, 44),
                        Ink::down({faded(palette::white, 0.30), faded(palette::white, 0.02)}));
        });
        if (isChosen) canvas.fill(circle(0, -1, 103).line(6), Ink::down({palette::goldLight, palette::gold}));
    });
    return canvas;
}

Canvas coin(int size) {
    Canvas canvas(size, size);
    canvas.at(size / 2.0, size / 2.0, size * 0.0046, 0, [&] {
        const Shape disc = circle(0, -2, 98), face = circle(0, -2, 74);
        canvas.shadow(disc, faded(palette::night, 0.6), 7, 0, 7);
        canvas.fill(disc.moved(0, 6), darker(palette::goldDark, 0.35));
        metal(canvas, disc, 6);
        // Covers the middle of the metal disc, so that only a rim from 74 to 98 units keeps the
        // metal look.
        canvas.fill(face, Ink::slanted({palette::goldDark, palette::gold, palette::goldLight}));
        canvas.inner(face, faded(rgb(0x7a3d00), 0.8), 6, 0, 6);
        const Shape star = icon::star().scaled(1.15).moved(0, -3);
        canvas.shadow(star, faded(rgb(0x7a3d00), 0.8), 4, 0, 5);
        canvas.fill(star, Ink::down({palette::white, palette::goldLight, palette::gold}));
        canvas.inside(disc, [&] {
            canvas.fill(polygon({{-90, -30}, {-20, -100}, {12, -100}, {-90, 8}}),
                        faded(palette::white, 0.25));
            canvas.fill(polygon({{-90, 22}, {26, -100}, {38, -100}, {-90, 38}}), faded(palette::white, 0.2));
        });
    });
    return canvas;
}

namespace {

// One chip from the side, `width` 100 wide, its upper face's middle at 0, 0.
void flatChip(Canvas& canvas, Colour colour) {
    const double tilt = 17, thick = 13;
    // The curve's lowest point is 13 + 0.75 * 24 = 31, about thick + tilt, so the lower edge bends
    // like the front of the upper face.
    const Shape side = svg("M-50 0 L-50 13 C-50 37 50 37 50 13 L50 0 Z");
    canvas.fill(side,
                Ink::across({darker(colour, 0.35), colour, lighter(colour, 0.12), darker(colour, 0.45)}));
    canvas.inside(side, [&] {
        for (const double x : {-40.0, -15.0, 15.0, 40.0}) {
            // `drop` is the height of the upper face's front edge at x, by the ellipse's equation:
            // at 40 it is 17 * 0.6 = 10.2. `half` narrows the outer blocks, as they turn away from
            // the viewer: 7.5 in the middle would be about 5.5 at 40.
            const double drop = tilt * std::sqrt(1 - x * x / 2500), half = 7.5 * std::sqrt(1 - x * x / 3400);
            canvas.fill(box(x - half, drop - 3, half * 2, thick + 4), mix(palette::paper, colour, 0.1));
        }
        canvas.fill(box(-50, 0, 100, 40),
                    Ink::across({faded(palette::night, 0.35), faded(palette::white, 0.12),
                                 faded(palette::night, 0), faded(palette::night, 0.5)}));
    });
    const Shape top = ellipse(0, 0, 50, tilt);
    canvas.fill(top, Ink::across({lighter(colour, 0.25), colour, darker(colour, 0.1)}));
    canvas.inside(top, [&] {
        for (int i = 0; i < 8; i++) {
            // Cut as round slices and then pressed flat to the ellipse's proportions. They reach a
            // little beyond the edge, where the clip trims them, and the two ellipses that follow
            // hide their inner parts.
            canvas.fill(pie(0, 0, 52, i * 45 + 12, i * 45 + 33).scaled(1, tilt / 50), palette::paper);
        }
        canvas.fill(ellipse(0, 0, 37, tilt * 0.74), lighter(colour, 0.15));
        canvas.fill(ellipse(0, 0, 33, tilt * 0.66), Ink::down({darker(colour, 0.3), colour}));
    });
    canvas.inner(top, faded(palette::white, 0.55), 1, 0, 1.2);
}

}  // namespace

Canvas chipPile(int width, int height, int wealth) {
    struct Stack {
        double x, y;
        int count;
        Colour colour;
    };
    const Colour red = palette::red, blue = palette::blue, green = palette::accent, violet = palette::purple,
                 gold = palette::gold, dark = rgb(0x2b2f45);
    // One pile for each wealth from 1 to 7. Stacks are painted in the order given, so one that
    // stands in front of another, with a greater y, has to come after it.
    static const std::vector<std::vector<Stack>> piles = {
        {{0, 20, 2, red}},
        {{-30, 10, 2, blue}, {28, 24, 4, red}},
        {{-34, 6, 4, blue}, {34, 4, 3, green}, {0, 30, 5, red}},
        {{-42, 4, 6, blue}, {40, 2, 4, green}, {0, 26, 7, red}},
        {{-2, -12, 8, violet}, {-52, 8, 6, blue}, {50, 6, 5, green}, {0, 32, 5, red}},
        {{-30, -14, 9, violet}, {32, -14, 7, dark}, {-58, 14, 5, blue}, {58, 14, 4, green}, {0, 30, 6, gold}},
        {{0, -18, 12, gold},
         {-52, -8, 9, violet},
         {52, -8, 8, dark},
         {-74, 20, 5, blue},
         {74, 20, 5, green},
         {-26, 34, 4, red},
         {28, 34, 6, gold}},
    };
    // Values outside 1 to 7 take the nearest pile, so the index stays in range.
    const auto& stacks = piles[std::clamp(wealth, 1, 7) - 1];
    // Drawn once far too large, to learn how much room it takes.
    double left = 1e9, right = -1e9, top = 1e9, bottom = -1e9;
    for (const Stack& stack : stacks) {
        // The room is worked out from numbers alone. 52 is half a chip and the sway of at most
        // 1.6; 13 is the height of one chip. A single stack of 2 at 0, 20 takes -52 to 52 across
        // and -26 to 52 down, 104 by 78.
        left = std::min(left, stack.x - 52);
        right = std::max(right, stack.x + 52);
        top = std::min(top, stack.y - stack.count * 13 - 20);
        bottom = std::max(bottom, stack.y + 32);
    }
    // Leaves 3 pixels on each side. The smaller of the two scales fits both ways and keeps the
    // chips' proportions: 104 by 78 units in a picture of 110 by 84 give a scale of 1.
    const double size = std::min((width - 6) / (right - left), (height - 6) / (bottom - top));
    Canvas canvas(width, height);
    canvas.at(
        width / 2.0 - (left + right) / 2 * size, height / 2.0 - (top + bottom) / 2 * size, size, 0, [&] {
            // All shadows come before the first chip, so that no stack's shadow falls on a
            // neighbour's chips.
            for (const Stack& stack : stacks) {
                canvas.shadow(ellipse(stack.x + 3, stack.y + 12, 54, 20), faded(palette::night, 0.5), 8);
            }
            for (const Stack& stack : stacks) {
                // From the bottom up, as each chip covers the upper face of the one below. The
                // sway comes from a sine of place and height, not from chance, so a pile looks the
                // same each time.
                for (int i = 0; i < stack.count; i++) {
                    const double sway = std::sin(i * 2.3 + stack.x) * 1.6;
                    canvas.at(stack.x + sway, stack.y - i * 13, 1, 0,
                              [&] { flatChip(canvas, stack.colour); });
                }
            }
        });
    return canvas;
}

Canvas blankCard(int width, int height) {
    Canvas canvas(width, height);
    const double radius = width * 0.085;
    // Ends 1.5 pixels above the lower edge and 1 from the others, which leaves a little room for
    // the shadow below.
    const Shape paper = box(1, 1, width - 2, height - 2.5, radius);
    canvas.shadow(paper, faded(palette::night, 0.55), 1.5, 0, 1);
    canvas.fill(paper, Ink::down({palette::white, palette::paper, mix(palette::paper, palette::mist, 0.45)}));
    canvas.inner(paper, faded(rgb(0x8d93b5), 0.55), 1.6, -0.8, -1.2);
    return canvas;
}

Canvas card(int width, int height, int number, std::string_view suit) {
    Canvas canvas = blankCard(width, height);
    // The ace stands at both 1 and 14, for callers that count it low or high. `number` is used as
    // an index unchecked, so it must be in the range of this table.
    static constexpr const char* names[] = {"",  "A", "2",  "3", "4", "5", "6", "7",
                                            "8", "9", "10", "J", "Q", "K", "A"};
    const Colour colour = suitColour(suit);
    const Ink ink = Ink::down({lighter(colour, 0.12), darker(colour, 0.12)});
    // All places are for a card 150 wide. The scale follows the width alone, so the height should
    // be about 210 / 150 of it for the lower parts to fit.
    canvas.at(0, 0, width / 150.0, 0, [&] {
        canvas.fill(fittedLetters(names[number], 30, 40, 62, 48), ink);
        canvas.fill(suitShape(suit).scaled(0.36).moved(30, 92), ink);
        if (number > 10 && number < 14) {
            // The court picture is made at double size and put down at half, 100 by 140 units
            // around 97, 137. That spans 47 to 147 across and 67 to 207 down, just inside a card
            // of 150 by 210.
            canvas.put(court(200, 280, number, suit), 97, 137, 0.5);
        } else {
            canvas.fill(suitShape(suit).scaled(0.92).moved(97, 155), ink);
        }
    });
    return canvas;
}

Canvas cardBack(int width, int height) {
    Canvas canvas = blankCard(width, height);
    const double unit = width / 150.0;
    const Shape field = box(8 * unit, 8 * unit, width - 16 * unit, height - 17 * unit, 8 * unit);
    const Colour red = rgb(0xb3202f);
    canvas.fill(field, Ink::round({lighter(red, 0.18), red, darker(red, 0.35)}, 0.5, 0.4, 0.75));
    canvas.inside(field, [&] {
        // Starts one row and column early and runs past the far edges, so the clip cuts a pattern
        // without gaps: row 13 lies at 221 units, below a card of 210. Odd rows are shifted by
        // half a column; row -1 shifts by -12 instead of 12, which gives the same pattern as
        // columns are 24 apart.
        for (int row = -1; row < 14; row++) {
            for (int column = -1; column < 8; column++) {
                const double x = (column * 24 + row % 2 * 12) * unit, y = row * 17 * unit;
                canvas.fill(icon::diamond().scaled(0.25 * unit).moved(x, y).line(1.4 * unit),
                            faded(palette::goldLight, 0.32));
                canvas.fill(circle(x, y, 1.7 * unit), faded(palette::goldLight, 0.5));
            }
        }
    });
    canvas.fill(box(13 * unit, 13 * unit, width - 26 * unit, height - 27 * unit, 5 * unit).line(1.6 * unit),
                faded(palette::goldLight, 0.85));
    const double x = width / 2.0, y = height / 2.0;
    const Shape seal = starShape(x, y, 37 * unit, 31 * unit, 16);
    canvas.shadow(seal, faded(palette::night, 0.5), 4 * unit, 0, 2 * unit);
    metal(canvas, seal, 2 * unit);
    // Covers the seal's middle, so its metal is left as a toothed rim around the crown.
    canvas.fill(circle(x, y, 27 * unit), Ink::down({darker(red, 0.25), red}));
    canvas.inner(circle(x, y, 27 * unit), faded(palette::night, 0.6), 4 * unit, 0, 3 * unit);
    metal(canvas, icon::crown().scaled(0.38 * unit).moved(x, y), 1.2 * unit);
    canvas.inner(field, faded(palette::night, 0.5), 4 * unit, 0, 1 * unit);
    return canvas;
}

Canvas die(int size, int pips) {
    Canvas canvas(size, size);
    const double unit = size / 100.0;
    const Shape face = box(5 * unit, 4 * unit, 90 * unit, 89 * unit, 20 * unit);
    canvas.shadow(face, faded(palette::night, 0.6), 4 * unit, 0, 4 * unit);
    canvas.fill(face.moved(0, 2 * unit), rgb(0x9aa0bd));
    canvas.fill(face, Ink::round({palette::white, rgb(0xf3f3f8), rgb(0xcfd3e4)}, 0.4, 0.3, 0.85));
    canvas.inner(face, faded(rgb(0x777fa5), 0.55), 7 * unit, 0, -5 * unit);
    canvas.inner(face, palette::white, 3 * unit, 0, 3 * unit);
    // The places of the pips for each value, in steps of 24 units from the middle at 50, 48: -1,
    // -1 lands on 26, 24. The index is the number of pips, unchecked, so it must be 0 to 6; 0
    // gives a blank face.
    static const std::vector<std::vector<Spot>> places = {
        {},
        {{0, 0}},
        {{-1, -1}, {1, 1}},
        {{-1, -1}, {0, 0}, {1, 1}},
        {{-1, -1}, {1, -1}, {-1, 1}, {1, 1}},
        {{-1, -1}, {1, -1}, {0, 0}, {-1, 1}, {1, 1}},
        {{-1, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {1, 1}},
    };
    const bool isRed = pips == 1 || pips == 4;
    const Colour colour = isRed ? palette::cardRed : palette::cardBlack;
    const double radius = (pips == 1 ? 17 : 9.5) * unit;
    for (const Spot& place : places[pips]) {
        const Shape pip = circle((50 + place.x * 24) * unit, (48 + place.y * 24) * unit, radius);
        // A white copy slightly lower shows as a thin light edge under the pip, which makes it
        // look sunk into the face.
        canvas.fill(pip.moved(0, 1.5 * unit), palette::white);
        canvas.fill(pip, Ink::down({darker(colour, 0.4), colour}));
        canvas.inner(pip, faded(palette::black, 0.6), 3 * unit, 0, 3 * unit);
    }
    return canvas;
}

void fan(Canvas& canvas, double x, double y, double cardHeight, double spread,
         const std::vector<CardName>& cards) {
    // The cards are made at twice the size and put down at half. With a cardHeight of 105 that
    // means pictures of 150 by 210.
    const int height = static_cast<int>(cardHeight * 2), width = static_cast<int>(height * 150 / 210.0);
    for (size_t i = 0; i < cards.size(); i++) {
        // Spreads the angles evenly around 0: three cards 12 degrees apart stand at -12, 0 and 12.
        // An even number has no upright card, and an empty list paints nothing.
        const double angle = spread * (i - (cards.size() - 1) / 2.0);
        const double turn = angle * std::numbers::pi / 180, reach = cardHeight * 1.05;
        // The cards turn about a point 1.05 card heights below x, y, so an upright card has its
        // middle exactly there. For a height of 100 and 12 degrees, a card moves about 21.8
        // sideways and 2.3 down.
        const double cardX = x + std::sin(turn) * reach, cardY = y + (1 - std::cos(turn)) * reach;
        canvas.at(cardX, cardY, 1, angle, [&] {
            canvas.shadow(box(-width / 4.0, -height / 4.0, width / 2.0, height / 2.0, 6),
                          faded(palette::night, 0.5), 8, -3, 4);
        });
        // Shadow and card are painted in turn, so each card's shadow falls on the cards before it.
        canvas.put(card(width, height, cards[i].number, cards[i].suit), cardX, cardY, 0.5, angle);
    }
}

void cloth(Canvas& canvas, const Shape& shape, Colour colour) {
    canvas.fill(shape, Ink::round({lighter(colour, 0.13), colour, darker(colour, 0.42), darker(colour, 0.62)},
                                  0.5, 0.42, 0.68));
}

void rays(Canvas& canvas, double x, double y, double radius, Colour colour, int count, double strength) {
    Shape beams;
    for (int i = 0; i < count; i++) {
        // Beams and gaps are equally wide: 12 beams stand 30 degrees apart and are 15 wide.
        const double angle = i * 360.0 / count, half = 90.0 / count;
        beams = beams + pie(x, y, radius, angle - half, angle + half);
    }
    // The beams are joined to one shape first, so that a single gradient fades them all outwards
    // and they don't add up where they meet.
    canvas.fill(beams, Ink::round({faded(colour, strength), faded(colour, strength * 0.35), faded(colour, 0)},
                                  0.5, 0.5, 0.5));
    canvas.fill(circle(x, y, radius * 0.8),
                Ink::round({faded(colour, strength), faded(colour, strength * 0.3), faded(colour, 0)}, 0.5,
                           0.5, 0.5));
}

void sparkle(Canvas& canvas, double x, double y, double size, Colour colour) {
    canvas.fill(circle(x, y, size), Ink::round({faded(colour, 0.7), faded(colour, 0)}, 0.5, 0.5, 0.5));
    const Shape beam =
        svg("M0 -100 C5 -20 20 -5 100 0 C20 5 5 20 0 100 C-5 20 -20 5 -100 0 C-20 -5 -5 -20 0 -100 Z");
    canvas.fill(beam.scaled(size / 100).moved(x, y), colour);
    // The second star reaches 100 / 220 of the size, a little under half, and its points fall
    // between those of the first.
    canvas.fill(beam.scaled(size / 220).turned(45).moved(x, y), faded(colour, 0.8));
}

void bokeh(Canvas& canvas, int count, unsigned seed, const std::vector<Colour>& colours, double strength) {
    // The generator's sequence is fixed by the standard, so the same seed, canvas size and
    // arguments give the same lights. One more or one fewer draw in the loop would change all the
    // lights after it.
    std::minstd_rand random(seed);
    const auto part = [&] { return random() % 10000 / 10000.0; };
    for (int i = 0; i < count; i++) {
        // The product of two parts favours small values: the radius lies between 8 and 54 but
        // averages about 19.5, so large lights are rare.
        const double x = part() * canvas.width(), y = part() * canvas.height(),
                     radius = 8 + part() * part() * 46;
        // Takes the remainder by the number of colours, so the list must not be empty.
        const Colour colour = colours[random() % colours.size()];
        const double shine = strength * (0.25 + part() * 0.75);
        // The first three strengths are nearly equal, which makes a flat disc with a soft edge
        // instead of a glow from the middle.
        canvas.fill(circle(x, y, radius), Ink::round({faded(colour, shine * 0.8), faded(colour, shine * 0.75),
                                                      faded(colour, shine * 0.65), faded(colour, 0)},
                                                     0.5, 0.5, 0.5));
    }
}

Canvas giftBox(int size, Colour colour) {
    Canvas canvas(size, size);
    canvas.at(size / 2.0, size / 2.0, size / 100.0, 0, [&] {
        const Shape body = rounded({{-36, -8}, {36, -8}, {33, 44}, {-33, 44}}, 5),
                    lid = box(-42, -22, 84, 19, 5);
        canvas.shadow(body, faded(palette::night, 0.6), 5, 0, 3);
        canvas.fill(body, Ink::across({lighter(colour, 0.12), colour, darker(colour, 0.35)}));
        const Shape ribbon = box(-8, -8, 16, 52);
        metal(canvas, ribbon, 1);
        canvas.inner(body, faded(palette::night, 0.7), 6, 0, 6);
        // Comes after the body and its ribbon, so the lid's shadow falls on both.
        canvas.shadow(lid, faded(palette::night, 0.5), 3, 0, 2);
        canvas.fill(lid, Ink::across({lighter(colour, 0.3), lighter(colour, 0.08), darker(colour, 0.2)}));
        canvas.inner(lid, faded(palette::white, 0.7), 1.5, 0, 1.5);
        metal(canvas, box(-9, -22, 18, 19), 1);
        const Shape loop = svg("M0 -22 C-8 -48 -40 -50 -36 -32 C-33 -22 -14 -22 0 -22 Z");
        for (const Shape& side : {loop, loop.mirrored()}) {
            canvas.shadow(side, faded(palette::night, 0.4), 2, 0, 2);
            metal(canvas, side, 1.5);
            // A smaller, darker copy makes the hollow of the loop. Scaling draws it towards 0, 0,
            // so it has to be moved back out; the left loop is told apart by its bounds, which
            // begin left of -20, while the mirrored one begins near 0.
            canvas.fill(side.scaled(0.45).moved(side.bounds().x < -20 ? -11 : 11, -17),
                        faded(palette::goldDark, 0.85));
        }
        // The knot comes last because it hides the point where both loops start.
        metal(canvas, box(-7, -29, 14, 12, 5), 1.2);
    });
    return canvas;
}

Canvas rouletteWheel(int size) {
    Canvas canvas(size, size);
    // The numbers in the order of a wheel with a single zero, clockwise from the top. The loop
    // needs exactly 37 of them.
    static constexpr int order[] = {0, 32, 15, 19, 4, 21, 2,  25, 17, 34, 6,  27, 13, 36, 11, 30, 8, 23, 10,
                                    5, 24, 16, 33, 1, 20, 14, 31, 9,  22, 18, 29, 7,  28, 12, 35, 3, 26};
    canvas.at(size / 2.0, size / 2.0, size / 520.0, 0, [&] {
        const Shape rim = circle(0, 0, 255);
        canvas.shadow(rim, faded(palette::night, 0.7), 10, 0, 5);
        canvas.fill(rim, Ink::slanted({lighter(palette::wood, 0.25), palette::wood, palette::woodDark}));
        canvas.inner(rim, faded(palette::white, 0.5), 4, 0, 4);
        metal(canvas, ring(0, 0, 212, 8), 2);
        for (int i = 0; i < 37; i++) {
            const double angle = i * 360.0 / 37;
            // Goes by the place on the wheel, not by the number. After the zero the 36 others
            // alternate, beginning with red at 32 and ending with dark at 26, so no two neighbours
            // share a colour.
            const Colour colour = i == 0 ? palette::accent : i % 2 ? palette::red : rgb(0x1a1c2c);
            canvas.fill(pie(0, 0, 204, angle - 180.0 / 37, angle + 180.0 / 37, 96),
                        Ink::round({darker(colour, 0.5), colour}, 0.5, 0.5, 1));
            canvas.at(0, 0, 1, angle, [&] {
                canvas.fill(letters(std::to_string(order[i]), 0, -186, 23), palette::white);
                // The left edge of a pocket: half of 360 / 37 degrees is about 4.9, which is 17.2
                // sideways at a radius of 203 and 8.2 at 96. With another number of pockets these
                // figures would have to change too.
                canvas.fill(svg("M-17.5 -203 L-8.2 -96").line(1.6), faded(palette::goldLight, 0.8));
            });
        }
        metal(canvas, ring(0, 0, 166, 4), 1);
        // At 98 it covers the inner ends of the pockets, which stop at 96; the ring painted after
        // it hides the joint.
        const Shape cone = circle(0, 0, 98);
        canvas.fill(cone, Ink::slanted({lighter(palette::wood, 0.35), palette::wood, palette::woodDark}));
        canvas.inner(cone, faded(palette::night, 0.7), 10, 0, -6);
        metal(canvas, ring(0, 0, 100, 5), 1.5);
        for (int i = 0; i < 4; i++) {
            // Bar and knob are joined before turning, so they share one shadow and one sheen. The
            // arms stand at 45, 135, 225 and 315 degrees.
            const Shape arm = (box(-5, -62, 10, 62, 4) + circle(0, -64, 10)).turned(i * 90 + 45);
            canvas.shadow(arm, faded(palette::night, 0.6), 4, 0, 4);
            metal(canvas, arm, 2);
        }
        // The hub follows the arms because it covers their inner ends, which meet at the middle.
        metal(canvas, circle(0, 0, 27), 4);
        metal(canvas, circle(0, 0, 13), 3);
    });
    return canvas;
}
