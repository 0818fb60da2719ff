// One tall card for each game of the list, with its name in both languages, and the poster of its
// leaderboard.
#include "assets/paint/shapes.h"
#include "practice/leaderboard_prizes.h"

namespace {

using namespace palette;

// The scenes below are laid out in fixed numbers for this size, with 140 as the middle, so
// changing it here would not move them.
constexpr int width = 280, height = 400;

// One row of the games table. The id becomes part of the file names, so two games with the same id
// would share their files. The draw function gets a canvas that already has its background and
// paints only the scene, in the coordinates of the 280 by 400 card; both logo() and prizePoster()
// call it.
struct Game {
    int id;
    const char* english;
    const char* khmer;
    Colour colour;
    void (*draw)(Canvas&);
};

// The height is five sixths of the width in whole numbers: 120 gives 100, and 104 gives 86. The x
// and y are the middle of the pile.
void pile(Canvas& canvas, double x, double y, int size, int wealth) {
    canvas.put(chipPile(size, size * 5 / 6, wealth), x, y, 1);
}

// Somebody behind a table.
void player(Canvas& canvas, const Person& person) {
    canvas.at(140, 202, 1.12, 0, [&] { portrait(canvas, person); });
    // The table comes after the portrait and hides its lower part. Its middle lies below the card,
    // at y = 492, so only the upper edge from 296 down is seen, and a half width of 440 makes that
    // edge nearly straight. What goes past the card is cut off by the clip in logo().
    paintTable(canvas, ellipse(140, 492, 440, 196), {.railWidth = 16, .woodWidth = 7, .lamp = {{140, 360}}});
}

void tienLen(Canvas& canvas) {
    rays(canvas, 140, 210, 190, goldLight, 16, 0.4);
    fan(canvas, 140, 205, 150, 16, {{11, "tep"}, {12, "ro"}, {13, "bich"}, {2, "co"}});
    // The piles are put after the fan so that they stand in front of the cards. They are 64 to
    // either side of the middle, so at 120 wide they span 16 to 136 and 144 to 264 without
    // touching.
    pile(canvas, 76, 335, 120, 4);
    pile(canvas, 204, 335, 120, 6);
}
void mauBinh(Canvas& canvas) {
    fan(canvas, 140, 150, 92, 13, {{13, "co"}, {13, "ro"}, {13, "bich"}});
    fan(canvas, 140, 222, 98, 11, {{4, "tep"}, {5, "co"}, {6, "ro"}, {7, "bich"}, {8, "tep"}});
    fan(canvas, 140, 300, 106, 11, {{10, "co"}, {11, "co"}, {12, "co"}, {13, "co"}, {1, "co"}});
}
void roulette(Canvas& canvas) {
    canvas.put(rouletteWheel(250), 140, 215, 1);
    // The ball is separate from the wheel and has to follow it. It lies 68 right of and 57 above
    // the wheel's middle at 140, 215, which is about 89 away from it.
    const Shape ball = circle(208, 158, 8);
    lift(canvas, ball, 2);
    canvas.fill(ball, Ink::round({white, white, rgb(0xaab0cc)}, 0.35, 0.3, 0.8));
    pile(canvas, 70, 345, 104, 3);
    pile(canvas, 212, 345, 104, 5);
}
void baccarat(Canvas& canvas) {
    // The fields named here have to keep the order in which Person declares them, or the code will
    // not compile. Fields left out take their defaults.
    const Person lady = {.isWoman = true,
                         .skin = skinFair,
                         .turn = -0.6,
                         .tilt = 3,
                         .eyes = Eyes::narrow,
                         .nose = Nose::small,
                         .hair = Hair::bun,
                         .dress = Dress::gown,
                         .dressColour = feltRed,
                         .hasEarrings = true};
    player(canvas, lady);
    fan(canvas, 76, 326, 104, 14, {{9, "co"}, {13, "bich"}});
    fan(canvas, 204, 326, 104, 14, {{4, "tep"}, {4, "ro"}});
}
void blackjack(Canvas& canvas) {
    rays(canvas, 140, 210, 190, goldLight, 16, 0.4);
    fan(canvas, 140, 200, 170, 18, {{1, "bich"}, {13, "co"}});
    pile(canvas, 140, 340, 150, 5);
}
void stud(Canvas& canvas) {
    const Person man = {.head = Head::square,
                        .turn = 0.8,
                        .tilt = -5,
                        .eyes = Eyes::heavy,
                        .brows = Brows::straight,
                        .mouth = Mouth::smirk,
                        .beard = Beard::stubble,
                        .hat = Hat::fedora,
                        .dress = Dress::suit,
                        .dressColour = mix(royal, gray, 0.3),
                        .accentColour = brown};
    player(canvas, man);
    fan(canvas, 140, 318, 104, 12, {{10, "bich"}, {10, "co"}, {10, "tep"}, {1, "ro"}, {1, "bich"}});
}
void dice(Canvas& canvas) {
    rays(canvas, 140, 220, 190, goldLight, 16, 0.35);
    canvas.put(die(106, 6), 92, 190, 1, -16);
    canvas.put(die(106, 5), 194, 196, 1, 14);
    canvas.put(die(112, 1), 140, 290, 1, 4);
    sparkle(canvas, 228, 130, 16);
    sparkle(canvas, 44, 268, 12);
}
void bowl(Canvas& canvas) {
    const Shape plate_ = ellipse(140, 298, 118, 44);
    lift(canvas, plate_, 6);
    canvas.fill(plate_, Ink::down({white, rgb(0xb9c3e6)}));
    canvas.fill(ellipse(140, 294, 98, 33).line(3), faded(blue, 0.6));
    for (const auto& [x, y, colour] : {std::tuple{96.0, 290.0, cardBlack},
                                       {140.0, 304.0, white},
                                       {182.0, 288.0, cardBlack},
                                       {138.0, 278.0, white}}) {
        const Shape disc = ellipse(x, y, 22, 11);
        lift(canvas, disc, 2);
        enamel(canvas, disc, colour, 1.5);
    }
    // The cup is drawn round its own 0, 0 and tilted by 16 degrees. Its lowest corner comes to
    // about y = 246, above the plate's upper edge at 254, so it hangs clear and the four discs
    // stay in view.
    canvas.at(160, 190, 1, 16, [&] {
        const Shape cup = svg("M-84 34 C-84 -64 84 -64 84 34 C60 48 -60 48 -84 34 Z");
        lift(canvas, cup, 8);
        canvas.fill(cup, Ink::across({lighter(blue, 0.5), white, lighter(blue, 0.3), mix(blue, deep, 0.4)}));
        canvas.fill(svg("M-80 16 C-50 32 50 32 80 16").line(5), gold);
        canvas.inner(cup, faded(white, 0.8), 5, 0, 5);
        metal(canvas, ellipse(0, -42, 20, 8), 2);
        canvas.fill(icon::flame().scaled(0.4).moved(0, -4), faded(blue, 0.7));
    });
}
void shan(Canvas& canvas) {
    player(canvas, cast::shanDealer);
    fan(canvas, 140, 322, 122, 18, {{4, "co"}, {5, "bich"}});
}
void shanPlus(Canvas& canvas) {
    rays(canvas, 140, 200, 190, goldLight, 16, 0.4);
    fan(canvas, 140, 210, 150, 17, {{2, "co"}, {3, "bich"}, {4, "ro"}});
    pile(canvas, 140, 338, 140, 6);
    canvas.put(roundButton(64, icon::plus(), red, 0.5), 226, 128, 1);
}
void goldenNaga(Canvas& canvas) {
    rays(canvas, 140, 230, 190, goldLight, 16, 0.4);
    canvas.at(140, 232, 1.2, 0, [&] { naga(canvas); });
    pile(canvas, 62, 346, 90, 7);
    pile(canvas, 218, 346, 90, 7);
}
void lotusFortune(Canvas& canvas) {
    rays(canvas, 140, 220, 190, white, 16, 0.35);
    canvas.at(140, 230, 1.16, 0, [&] { lotus(canvas); });
    canvas.put(coin(54), 62, 326, 1, -14);
    canvas.put(coin(64), 146, 342, 1);
    canvas.put(coin(50), 222, 324, 1, 16);
}
void royalElephant(Canvas& canvas) {
    rays(canvas, 140, 220, 190, goldLight, 16, 0.4);
    canvas.at(140, 232, 1.16, 0, [&] { elephant(canvas); });
    canvas.put(coin(50), 46, 346, 1, -14);
    canvas.put(coin(50), 234, 346, 1, 16);
}

// Each row leads to four pictures in make(): the card, the poster and the name in two languages.
// The scene functions must stand above this table, since the rows point to them.
const Game games[] = {
    {9009, "Tien Len", "ទៀនឡេន", rgb(0xc22f3c), tienLen},
    {8044, "Mau Binh", "ម៉ៅប៊ិញ", rgb(0x2a6bd8), mauBinh},
    {1111, "Roulette", "រ៉ូឡែត", rgb(0x0f8a5c), roulette},
    {9500, "Baccarat", "បាការ៉ា", rgb(0x7a3fd0), baccarat},
    {9501, "Blackjack", "ប្លេកជេក", rgb(0x138a8f), blackjack},
    {8808, "Five-Card Stud", "បៀប្រាំសន្លឹក", rgb(0xd0702a), stud},
    {8803, "Lucky Dice", "ឡុកឡាក់សំណាង", rgb(0x3d4fd6), dice},
    {8813, "Odd & Even", "សេសគូ", rgb(0xcf3f6e), bowl},
    {8802, "Shan", "សាន", rgb(0x1f7fc4), shan},
    {1004, "Shan Plus", "សាន+", rgb(0x9a3fc0), shanPlus},
    {9008, "Golden Naga", "នាគមាស", rgb(0x0d7f6a), goldenNaga},
    {1008, "Lotus Fortune", "ផ្កាឈូកសំណាង", rgb(0x4a62d8), lotusFortune},
    {1009, "Royal Elephant", "ដំរីរាជ", rgb(0xb84a2a), royalElephant},
};

// The name hangs from the upper edge, so that part stays calm.
Canvas logo(const Game& game) {
    Canvas canvas(width, height);
    const Shape shape = box(7, 5, width - 14, height - 18, 30);
    lift(canvas, shape, 5, 0.6);
    canvas.fill(shape.moved(0, 5), rgb(0x6a3a05));
    canvas.inside(shape, [&] {
        // With no shape given, this fills the whole clip. The scene is painted on it, and the
        // shades at the top and the foot come after the scene, so the name and the lower edge stay
        // dark whatever a game draws there.
        canvas.fill(Ink::round(
            {lighter(game.colour, 0.22), game.colour, darker(game.colour, 0.5), darker(game.colour, 0.7)},
            0.5, 0.52, 0.62));
        game.draw(canvas);
        canvas.fill(box(0, 0, width, 108),
                    Ink::down({darker(game.colour, 0.72), faded(darker(game.colour, 0.7), 0.85),
                               faded(darker(game.colour, 0.7), 0)}));
        canvas.fill(box(0, height - 70, width, 70),
                    Ink::down({faded(darker(game.colour, 0.8), 0), faded(darker(game.colour, 0.8), 0.75)}));
        canvas.fill(polygon({{-40, 190}, {150, -20}, {210, -20}, {-40, 262}}), faded(white, 0.07));
    });
    // Taking the inner box away from the shape leaves a frame 6 wide on all four sides: the shape
    // spans 7 to 273 across and the box 13 to 267. It is drawn outside the clip and last, over the
    // edge of the scene.
    metal(canvas, shape - box(13, 11, width - 26, height - 30, 25), 2.5);
    return canvas;
}

// What the practice web server hands out for a leaderboard: the game's scene over the prizes of the week.
Canvas prizePoster(const Game& game) {
    const Colour medals[] = {gold, rgb(0xbcc5da), rgb(0xcd7f45)};
    const Colour shade = darker(game.colour, 0.75);
    Canvas canvas(300, 520);
    const Shape shape = box(2, 2, 296, 515, 22);
    canvas.inside(shape, [&] {
        canvas.fill(Ink::round({lighter(game.colour, 0.22), game.colour, darker(game.colour, 0.5), shade},
                               0.5, 0.38, 0.5));
        // The scene is enlarged from 280 to 300 wide, about 1.07, and raised by 24. The 300.0
        // matters, as whole numbers would give a scale of 1. Below y = 300 the scene fades out,
        // and from 343 the plain shade takes over, one pixel before the fade ends, so no seam
        // shows.
        canvas.at(0, -24, 300.0 / width, 0, [&] { game.draw(canvas); });
        canvas.fill(box(0, 0, 300, 100), Ink::down({shade, faded(shade, 0.85), faded(shade, 0)}));
        canvas.fill(box(0, 300, 300, 44), Ink::down({faded(shade, 0), shade}));
        canvas.fill(box(0, 343, 300, 180), shade);
    });
    metal(canvas, icon::cup().scaled(0.56).moved(150, 46), 2);
    for (int rank = 0; rank < 3; ++rank) {
        // The rows are centred at 368, 423 and 478. Each strip is 48 high, which leaves 7 between
        // them, and the last ends at 502, inside the rim that starts at 512.
        const double y = 368 + 55 * rank;
        canvas.fill(box(18, y - 24, 264, 48, 24), faded(white, 0.1));
        metal(canvas, circle(43, y, 20), 2, medals[rank]);
        canvas.fill(letters(std::to_string(rank + 1), 43, y, 25), darker(medals[rank], 0.75));
        // The thousands are written as a number and the rest as fixed zeros, so a prize of 50000
        // becomes 50,000. This relies on prizes that are whole thousands, and on at least three of
        // them in the list.
        const std::string chips = std::to_string(practice::leaderboardPrizes[rank] / 1000) + ",000";
        sign(canvas, letters(chips, 230, y, 32, Face::black, 1), rank == 0 ? goldLight : white, 1);
        canvas.put(coin(36), 256, y, 1);
    }
    metal(canvas, shape - box(7, 7, 286, 505, 18), 2);
    return canvas;
}

Canvas name(const char* text, Face face) {
    // The letters may take 216 of the 240, which leaves 12 free at either side for the bevel. Both
    // languages use the same canvas size, so one name can replace the other in the same place.
    Canvas canvas(240, 64);
    const bool isKhmer = face == Face::khmer;  // its strokes are too fine for a deep bevel
    title(canvas, fittedLetters(text, 120, 31, isKhmer ? 37 : 42, 216, face),
          isKhmer ? lighter(gold, 0.3) : gold, isKhmer ? 1 : 1.7);
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    for (const Game& game : games) {
        const std::string id = std::to_string(game.id);
        folder.picture("img/logo/" + id + ".png", logo(game));
        folder.picture("top/" + id + ".png", prizePoster(game));
        folder.picture("img/logo/text/" + id + "_en.png", name(game.english, Face::black));
        folder.picture("img/logo/text/" + id + "_cam.png", name(game.khmer, Face::khmer));
    }
}
