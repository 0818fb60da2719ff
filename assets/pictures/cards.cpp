// Cards: the sheet that the tables build faces from, the large faces of the squeeze, the small ones of the
// chat.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// Draws playing cards, in parts and whole. Ranks, suits, courts, backs and the joker are collected
// as named frames and written as one sheet once the loops have filled the list; the double courts,
// the small cards and the yellow border are saved as single pictures. A card's number is its index
// in ranks, which is why that array starts with an empty string and has an A at both 1 and 14.
constexpr const char* ranks[] = {"", "A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K", "A"};

Canvas suit(std::string_view word, int width, int height) {
    Canvas canvas(width, height);
    const Colour colour = suitColour(word);
    // The suit is scaled as if 92 across and leaves 1 free at each side: a picture of 96 x 98
    // gives 94 / 92, one of 36 x 38 gives 34 / 92.
    const Shape shape =
        suitShape(word).scaled((std::min(width, height) - 2) / 92.0).moved(width / 2.0, height / 2.0);
    canvas.fill(shape, Ink::down({lighter(colour, 0.14), colour, darker(colour, 0.18)}));
    return canvas;
}

// White, for the table to colour. The ten is set tight, so that it stays as tall as the others.
Canvas rank(int number) {
    const bool isTen = number == 10;
    Canvas canvas(isTen ? 52 : 46, 60);
    if (isTen) {
        // Each digit is narrowed by itself and pinned to an edge, the 1 to the left at 0, the 0 to
        // the right at 52; fitting the pair as one text would lower it too.
        canvas.fill(letters("1", 0, 0, 64, Face::black, 0).scaled(0.74, 0.96).moved(0, 30), white);
        canvas.fill(letters("0", 0, 0, 64, Face::black, 1).scaled(0.8, 0.96).moved(52, 30), white);
    } else {
        canvas.fill(fittedLetters(ranks[number], 23, 30, 64, 45), white);
    }
    return canvas;
}

Canvas jester(int width, int height) {
    Canvas canvas(width, height);
    // The measures below are for a width of 176. At 105 x 150 the origin is at y 84 and the scale
    // about 0.6, so there are some 140 units above it, just enough for the top bell, which ends at
    // -139.
    canvas.at(width / 2.0, height * 0.56, width / 176.0, 0, [&] {
        const Shape collar = [] {
            Shape shape;
            for (int i = -3; i <= 3; i++)
                shape = shape + rounded({{-14, 0}, {14, 0}, {0, 52}}, 5).turned(i * -24).moved(0, 38);
            return shape;
        }();
        lift(canvas, collar, 4);
        canvas.fill(collar, Ink::across({red, gold, accent, gold, red}));
        const Person person = {.head = Head::narrow,
                               .turn = 0.2,
                               .eyes = Eyes::winking,
                               .brows = Brows::arched,
                               .mouth = Mouth::laugh,
                               .hair = Hair::none,
                               .dressColour = purple};
        // The collar is painted before the portrait and again after it, so that the neck stands
        // inside; the clip cuts the figure off below y 100.
        canvas.inside(box(-100, -120, 200, 220), [&] { portrait(canvas, person); });
        canvas.fill(collar.moved(0, 6), Ink::across({red, gold, accent, gold, red}));
        const Shape left =
            svg("M0 -48 C-30 -56 -40 -44 -44 -32 C-78 -40 -86 -4 -76 12 C-104 -26 -84 -106 -30 -98 C-16 -100 "
                "-4 -84 0 -70 Z");
        const Shape horns[] = {left, left.mirrored()};
        const Colour colours[] = {red, accent};
        for (int i = 0; i < 2; i++) {
            lift(canvas, horns[i], 4);
            enamel(canvas, horns[i], colours[i], 4);
        }
        // After the side horns, whose inner edges it covers; the metal band then hides the lower
        // edges of the three.
        const Shape middle = svg("M-22 -50 C-30 -92 -12 -112 0 -126 C12 -112 30 -92 22 -50 Z");
        lift(canvas, middle, 3);
        enamel(canvas, middle, purple, 4);
        metal(canvas, svg("M-41 -38 Q0 -58 41 -38").line(9), 1.5);
        for (const Spot spot : {Spot{-75, 16}, {75, 16}, {0, -128}}) {
            lift(canvas, circle(spot.x, spot.y, 11), 2);
            metal(canvas, circle(spot.x, spot.y, 11), 2.5);
        }
    });
    return canvas;
}

Canvas upright(const char* word, int width, int height) {
    Canvas canvas(width, height);
    const int count = static_cast<int>(std::string_view(word).size());
    for (int i = 0; i < count; i++) {
        // The letters share the height equally: five in 150 have their middles at 15, 45, 75, 105
        // and 135. They are taken byte by byte, so the word must be plain ASCII.
        canvas.fill(letters(std::string_view(word + i, 1), width / 2.0, (i + 0.5) * height / count,
                            height / count * 1.18),
                    white);
    }
    return canvas;
}

Canvas back(int width, int height) {
    Canvas canvas(width, height);
    canvas.put(cardBack(width * 2, height * 2), width / 2.0, height / 2.0, 0.5);
    return canvas;
}

// A court of the squeeze: two halves, as on paper, divided by a slanted band.
Canvas doubleCourt(int number, std::string_view word) {
    constexpr int width = 230, height = 400;
    Canvas half(width, height / 2);
    const Colour colour = suitColour(word) == cardRed ? rgb(0xf6d9c8) : rgb(0xd3dcf5);
    half.fill(Ink::down({lighter(colour, 0.6), colour}));
    half.fill(suitShape(word).scaled(0.36).moved(28, 32), suitColour(word));
    // At 0.64 the court is about 211 high, more than the half's 200, so the figure runs past the
    // seam and is cut there.
    half.put(court(250, 330, number, word), 118, 102, 0.64);
    Canvas canvas(width, height);
    const Shape frame_ = box(2, 2, width - 4, height - 4, 8);
    canvas.inside(frame_, [&] {
        canvas.put(half, 0, 0);
        // The same half turned upside down about (115, 300), the middle of the lower half.
        canvas.put(half, width / 2.0, height * 0.75, 1, 180);
        // Covers the seam at y 200 and runs 10 past each side.
        const Shape band = box(-10, height / 2.0 - 5, width + 20, 10);
        canvas.shadow(band, faded(night, 0.5), 4);
        metal(canvas, band, 1.5);
    });
    canvas.fill(frame_.line(3), Ink::down({gold, goldDark}));
    return canvas;
}

Canvas smallCard(int number, std::string_view word) {
    Canvas canvas = blankCard(34, 46);
    const Colour colour = suitColour(word);
    canvas.fill(fittedLetters(ranks[number], 17, 13, 23, 26), colour);
    canvas.fill(suitShape(word).scaled(0.19).moved(17, 33), colour);
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    NamedPictures frames = {{"card_bg.png", blankCard(150, 210)},
                            {"card_back_red1.png", back(146, 206)},
                            {"card_back_red2.png", back(146, 206)},
                            {"card_joker.png", jester(105, 150)},
                            {"card_joker_text.png", upright("JOKER", 34, 150)}};
    for (int number = 1; number <= 13; number++)
        frames.emplace_back("card_" + std::to_string(number) + ".png", rank(number));
    for (const std::string_view word : suitWords) {
        const std::string name(word);
        frames.emplace_back("card_" + name + ".png", suit(word, 96, 98));
        frames.emplace_back("card_" + name + "_small.png", suit(word, 36, 38));
        for (int number = 11; number <= 13; number++) {
            frames.emplace_back("card_" + std::to_string(number) + "_" + name + ".png",
                                court(100, 140, number, word));
            folder.picture("img/card/card_shan/" + std::to_string(number) + name + ".png",
                           doubleCourt(number, word));
        }
        // Both 1 and 14 give an ace, so a card can be looked up under either number.
        for (int number = 1; number <= 14; number++) {
            folder.picture("img/chathistory/mini_card/" + std::to_string(number) + name + ".png",
                           smallCard(number, word));
        }
    }
    folder.sheet("img/card/sprites.plist", frames);
    folder.picture("img/chathistory/mini_card/card_back.png", cardBack(34, 46));

    Canvas border(150, 210);
    const Shape edge_ = box(3, 3, 144, 204, 12).line(5);
    border.shadow(edge_, gold, 4);
    border.fill(edge_, Ink::down({goldLight, gold, goldLight}));
    folder.picture("img/card/card_border_yellow.png", border);
}
