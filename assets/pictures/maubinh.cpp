// The Mau Binh table.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

const std::string path = "img/game/maubinh/";

// The file is the part of the picture's name that the game looks up, and the textKey is handed to
// translated() for the words on it. The order of the rows in the two tables below has no effect on
// the result.
struct Named {
    const char *file, *textKey;
};
constexpr Named ranks[] = {{"high_card", "binh_mauthau"}, {"pair", "binh_doi"},
                           {"two_pairs", "binh_thu"},     {"three_of_a_kind", "binh_xam"},
                           {"straight", "binh_sanh"},     {"flush", "binh_thung"},
                           {"full_house", "binh_culu"},   {"four_of_a_kind", "binh_tuquy"},
                           {"straight_flush", "binh_tps"}};
constexpr Named specials[] = {{"three_flushes", "binh_3thung"}, {"three_straight", "binh_3sanh"},
                              {"six_pairs", "binh_6doi"},       {"same_color", "binh_same_color"},
                              {"dragon", "binh_dragon"},        {"grand_dragon", "binh_grand_dragon"}};

// Gold for a row that won, dark for one that didn't.
Canvas rankPlate(const std::string& name, bool hasWon) {
    Canvas canvas(220, 52);
    // A corner radius of 21.5 is half of the height of 43, which makes the ends fully round. The
    // text is centred on the same line, 2 + 21.5 = 23.5. Both states share the shape and the text,
    // so nothing shifts when one plate replaces the other.
    const Shape shape = box(4, 2, 212, 43, 21.5), text = fittedLetters(name, 110, 23.5, 27, 184);
    lift(canvas, shape, 2.5);
    if (hasWon) {
        canvas.fill(shape, Ink::down({goldLight, gold, mix(gold, goldDark, 0.35)}));
        canvas.inner(shape, faded(white, 0.8), 1.5, 0, 2);
    } else {
        canvas.fill(shape, Ink::down({surface, night}));
        canvas.fill(box(5, 3, 210, 41, 20.5).line(2), faded(mist, 0.5));
    }
    canvas.fill(text, hasWon ? woodDark : mist);
    return canvas;
}

// Large words in a gold rim.
Canvas verdict(int width, const std::string& text, Colour ground, Colour ink) {
    Canvas canvas(width, 72);
    const Shape shape = box(4, 3, width - 8, 60, 20);
    lift(canvas, shape, 3);
    enamel(canvas, shape, ground, 3);
    // The rim is what remains between the plate and a box 3.5 smaller on each side. For a width of
    // 240 the plate spans 4 to 236 and the box 7.5 to 232.5, and the words may take 204.
    metal(canvas, shape - box(7.5, 6.5, width - 15, 53, 17), 1.5);
    sign(canvas, fittedLetters(upperCase(text), width / 2.0, 33, 32, width - 36), Ink::down({white, ink}), 2);
    return canvas;
}

Canvas stateMark(Colour colour, const Shape& icon, const std::string& text) {
    Canvas canvas(176, 48);
    const Shape body = box(3, 2, 170, 40, 20);
    lift(canvas, body, 2.5);
    enamel(canvas, body, colour, 2);
    // The icon and the words are joined into one shape, so they get the same relief in one go. The
    // words are centred at 102 and at most 114 wide, so they start at 45 or later, clear of the
    // icon at 28.
    sign(canvas, icon.scaled(0.24).moved(28, 22) + fittedLetters(text, 102, 22, 24, 114), white, 1);
    return canvas;
}

// The words come from translated(), which depends on the language in force, so make() runs this
// inside inBothLanguages(). Pictures without words are made outside it. A text is given either by
// its key or directly as an English and Khmer pair.
void wordPictures(const Folder& folder) {
    for (const Named& rank : ranks) {
        folder.picture(path + "text/" + rank.file + "_1.png", rankPlate(translated(rank.textKey), true));
        folder.picture(path + "text/" + rank.file + "_2.png", rankPlate(translated(rank.textKey), false));
    }
    for (const Named& hand : specials) {
        folder.picture(path + "text/special/" + hand.file + ".png",
                       verdict(240, translated(hand.textKey), royal, gold));
    }
    folder.picture(path + "binh_lung.png", verdict(180, translated("Foul", "ខុសលំដាប់"), red, white));
    folder.picture(path + "text/ready.png", stateMark(accent, icon::check(), translated("Ready", "រួចរាល់")));
    folder.picture(path + "text/arranging.png",
                   stateMark(blue, icon::hourglass(), translated("Arranging", "កំពុងរៀប")));
}

// The ring is white: the table tints it.
void clock(const Folder& folder) {
    Canvas face(130, 130), hand(130, 130);
    // Both pictures are 130 by 130 and use the same track, 9 wide round a radius of 54. The ring
    // therefore fits the dark groove of the face exactly when the two are laid over each other.
    const Shape disc = circle(65, 65, 63), track = circle(65, 65, 54).line(9);
    face.fill(disc, Ink::down({surface, night}));
    face.fill(circle(65, 65, 62.5).line(2), Ink::down({goldLight, gold, goldDark}));
    face.fill(track, faded(black, 0.5));
    hand.fill(track, lighter(mist, 0.4));
    folder.picture(path + "clock_face.png", face);
    folder.picture(path + "clock.png", hand);
}

// It shows round a card of the panel. Gold would be lost beside the cream of a combination.
Canvas selectionFrame() {
    Canvas canvas(172, 230);
    // The line is 8 wide, 4 to each side of the box, so it spans 7 to 165 across and 7 to 223
    // down. That leaves 7 free all round for the glow, which is a shadow without an offset and has
    // to be drawn before the line.
    const Shape edge_ = box(11, 11, 150, 208, 13).line(8);
    canvas.shadow(edge_, teal, 5);
    canvas.fill(edge_, Ink::down({lighter(teal, 0.45), lighter(teal, 0.15)}));
    return canvas;
}

Canvas startPanel() {
    Canvas canvas(320, 180);
    const Shape shape = box(5, 4, 310, 166, 26);
    lift(canvas, shape, 4);
    board(canvas, shape);
    metal(canvas, shape - box(8, 7, 304, 160, 23), 1);
    return canvas;
}

Canvas bomb() {
    Canvas canvas(70, 70);
    const Shape ball = circle(32, 40, 24);
    lift(canvas, ball, 3);
    // The fuse begins about 25 from the middle of the ball, right at its edge, as the radius is
    // 24. The ball is filled after it, and the spark goes on last to cover the fuse's far end at
    // 58, 13.
    canvas.fill(svg("M44 18 C48 6 58 8 58 13").line(4), rgb(0xc9a26a));
    canvas.fill(ball, Ink::round({rgb(0x7d87b0), rgb(0x33384f), rgb(0x11131f)}, 0.33, 0.28, 0.8));
    canvas.fill(starShape(59, 13, 9, 4, 6), Ink::round({white, goldLight, orange}));
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    folder.inBothLanguages([&] { wordPictures(folder); });
    clock(folder);
    Canvas mask(32, 32);
    mask.fill(faded(night, 0.84));
    folder.picture(path + "black_mask.png", mask);
    folder.picture(path + "change_stack.png", roundButton(88, icon::swap().turned(90), orange, 0.52));
    folder.picture(path + "start_time.png", startPanel());
    folder.picture(path + "icon_v.png", roundButton(48, icon::check(), accent, 0.5));
    folder.picture(path + "icon_x.png", roundButton(48, icon::close(), red, 0.46));
    folder.picture(path + "bg_score.png", field(54, 40, faded(night, 0.88), 13));
    folder.picture(path + "border_card.png", selectionFrame());
    folder.picture(path + "icon_bom.png", bomb());
}
