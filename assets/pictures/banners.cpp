// The banners of the practice servers, as practice/tracking/banners.json lists them. They lie beside the
// game's assets, since the game fetches them from the web server.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

const std::string bannersFolder = "../banners/";
constexpr int width = 860, height = 560;
constexpr double middle = width / 2.0;
// The heights of headline, subline and drawing, the same for all banners. A drawing places itself
// by `middle` and `stageY`.
constexpr double headlineY = 78, sublineY = 152, stageY = 318;
constexpr int buttonWidth = 330, buttonHeight = 88;

// Holds only pointers, so the texts must be literals or live as long.
struct Words {
    const char *english, *khmer;
};

// `name` becomes the file name. `draw` is a plain function, called by picture() while the canvas
// is clipped to the banner's outline.
struct Banner {
    const char* name;
    Words headline, subline;
    Colour colour;
    void (*draw)(Canvas&);
};

// The right pile is the richer one. Each is 210 wide, so with `apart` at 280 the left one covers
// 45 to 255; above 325 the piles would leave the picture.
void piles(Canvas& canvas, double apart) {
    canvas.put(chipPile(210, 176, 6), middle - apart, stageY + 66, 1);
    canvas.put(chipPile(210, 176, 7), middle + apart, stageY + 66, 1);
}

void tienLen(Canvas& canvas) {
    fan(canvas, middle, stageY - 30, 186, 14, {{11, "tep"}, {12, "ro"}, {13, "bich"}, {1, "ro"}, {2, "co"}});
    piles(canvas, 280);
}

// An ace and a king, which make 21.
void blackjack(Canvas& canvas) {
    fan(canvas, middle, stageY - 16, 206, 20, {{1, "bich"}, {13, "co"}});
    piles(canvas, 255);
}

void ranking(Canvas& canvas) {
    const auto cup = [&](double x, double size, Colour colour) {
        // Puts the point 44 * size below a cup's centre at 422 for every size, so all three stand
        // on one line: the centre is at 312 for size 2.5 and at 356 for 1.5.
        const Shape shape = icon::cup().scaled(size).moved(x, stageY + 104 - size * 44);
        lift(canvas, shape, 8);
        metal(canvas, shape, size * 2.2, colour);
    };
    cup(middle - 245, 1.7, mist);
    cup(middle + 245, 1.5, mix(orange, brown, 0.5));
    // Last, so that the gold cup stands in front.
    cup(middle, 2.5, gold);
}

void shop(Canvas& canvas) {
    piles(canvas, 255);
    // The chest paints straight onto the canvas round its own origin, so at() moves and scales
    // that; piles and coins are finished pictures for put().
    canvas.at(middle, stageY - 14, 1.36, 0, [&] { chest(canvas); });
    canvas.put(coin(62), middle - 200, stageY - 70, 1, -16);
    canvas.put(coin(50), middle + 210, stageY - 78, 1, 14);
}

const Banner banners[] = {
    {"tienlen",
     {"TIEN LEN", "ទៀនឡេន"},
     {"Be the first to play your last card", "ចេញបៀឲ្យអស់មុនគេ"},
     mix(red, feltRed, 0.5),
     tienLen},
    {"ranking",
     {"TOP PLAYERS", "អ្នកលេងកំពូល"},
     {"Win at the tables and climb the ranking", "ឈ្នះនៅតុ ហើយឡើងចំណាត់ថ្នាក់"},
     mix(blue, feltBlue, 0.5),
     ranking},
    {"shop",
     {"MORE CHIPS", "ឈីបកាន់តែច្រើន"},
     {"The larger the pack, the larger the bonus", "កញ្ចប់កាន់តែធំ រង្វាន់កាន់តែច្រើន"},
     mix(purple, royal, 0.5),
     shop},
    {"blackjack",
     {"BLACKJACK", "ប្លេកជេក"},
     {"Get closer to 21 than the dealer", "យកឲ្យជិត 21 ជាងមេ"},
     mix(teal, feltTeal, 0.5),
     blackjack},
};

const std::pair<const char*, Words> buttons[] = {
    {"btn_play", {"PLAY NOW", "លេងឥឡូវនេះ"}},
    {"btn_ranking", {"SEE RANKING", "មើលតារាងពិន្ទុ"}},
    {"btn_shop", {"OPEN SHOP", "បើកហាង"}},
};

// Picks the language at the moment of the call, so it has to run within inBothLanguages(). Text
// wider than `room` is made to fit.
Shape line(const Words& words, double x, double y, double size, double room, Face face = Face::black) {
    return fittedLetters(translated(words.english, words.khmer), x, y, size, room, face);
}

// The lower part stays calm for the button.
Canvas picture(const Banner& banner) {
    Canvas canvas(width, height);
    const Box bounds{0, 0, width, height};
    const Shape body = popupShape(bounds);
    const Colour shade = darker(banner.colour, 0.75);
    canvas.inside(body, [&] {
        // Centres the light on the drawing, at 318 / 560 or about 0.57 of the height. stageY is a
        // double; two whole numbers would divide to 0.
        canvas.fill(
            Ink::round({lighter(banner.colour, 0.25), banner.colour, darker(banner.colour, 0.5), shade}, 0.5,
                       stageY / height, 0.62));
        rays(canvas, middle, stageY, 520, goldLight, 22, 0.3);
        // The fixed seed puts the lights in the same places on each run.
        bokeh(canvas, 18, 5, {gold, lighter(banner.colour, 0.5)}, 0.16);
        // Darkens the ground behind both lines of text and, below, behind the button. Both shades
        // come before the drawing, which therefore keeps its full colours.
        canvas.fill(box(0, 0, width, 220), Ink::down({shade, faded(shade, 0.7), faded(shade, 0)}));
        canvas.fill(box(0, height - 190, width, 190), Ink::down({faded(shade, 0), faded(shade, 0.9)}));
        banner.draw(canvas);
        for (const auto& [x, y, size] :
             {std::tuple{92, 250, 20}, {770, 226, 16}, {806, 292, 10}, {58, 306, 9}})
            sparkle(canvas, x, y, size);
    });
    const bool isKhmer = isSecondLanguage();  // its strokes are too fine for a deep bevel
    title(canvas, line(banner.headline, middle, headlineY, isKhmer ? 62 : 84, width - 160),
          isKhmer ? lighter(gold, 0.3) : gold, isKhmer ? 1.6 : 3);
    sign(canvas, line(banner.subline, middle, sublineY, isKhmer ? 29 : 32, width - 120, Face::text));
    // Outside the clip and last, so that the rim covers the cut edge whole.
    popupRim(canvas, bounds);
    return canvas;
}

Canvas captionedButton(const Words& words) {
    Canvas canvas = button(buttonWidth, buttonHeight, accent, 26);
    // The room leaves 28 free on each side of the caption.
    sign(canvas, line(words, buttonWidth / 2.0, buttonHeight / 2.0 - 3, 36, buttonWidth - 56));
    return canvas;
}

}  // namespace

// Banners and buttons all carry words, so each is painted once per language. The buttons are
// pictures of their own, not part of a banner.
void make(const Folder& folder) {
    folder.inBothLanguages([&] {
        for (const Banner& banner : banners)
            folder.picture(bannersFolder + banner.name + ".png", picture(banner));
        for (const auto& [name, words] : buttons)
            folder.picture(bannersFolder + name + ".png", captionedButton(words));
    });
}
