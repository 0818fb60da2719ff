// The three-dice table and the table of the bowl with four coins.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// Indexed by face minus one, so face 1 is red and face 4 is purple; the list needs one colour for
// each of the six faces.
const Colour faceColours[] = {red, blue, accent, purple, orange, teal};

// The picture's places are the table's: six faces in the middle, pairs that don't touch in the outer columns.
Canvas board_() {
    Canvas canvas(940, 520);
    const Shape base = box(4, 4, 932, 508, 30);
    lift(canvas, base, 5);
    canvas.fill(base, Ink::down({lighter(wood, 0.2), woodDark}));
    // The cloth starts at 16 and the wood at 4, so a strip of 12 stays visible all round as the
    // table's rim.
    const Shape top = box(16, 16, 908, 484, 22);
    cloth(canvas, top, felt);
    canvas.inner(top, faded(night, 0.7), 10, 0, 6);
    const auto gate = [&](double x, double y, double width, double height, Colour colour) {
        const Shape shape = box(x - width / 2, y - height / 2, width, height, 16);
        canvas.fill(shape, Ink::down({faded(lighter(colour, 0.15), 0.8), faded(darker(colour, 0.35), 0.85)}));
        canvas.fill(shape.line(2.5), faded(goldLight, 0.75));
    };
    // Places run row by row, so 4, 1, 2 stand above 5, 6, 3. The bracket in y measures from the
    // bottom edge and 520 turns it round: the rows land at 155 and 365. With steps of 200 and 210,
    // gates of 191 by 205 leave gaps of 9 and 5.
    const int faces[] = {4, 1, 2, 5, 6, 3};
    for (int i = 0; i < 6; i++) {
        const double x = 269 + i % 3 * 200, y = 520 - (365 - i / 3 * 210);
        gate(x, y, 191, 205, faceColours[faces[i] - 1]);
        canvas.put(die(104, faces[i]), x, y, 1);
    }
    // These are exactly the eight pairs of faces that share no side in the block above, so a new
    // order of faces there needs a new list here. The first four go down the left column at 105,
    // 208.5, 312 and 415.5, the rest down the right one.
    const std::pair<int, int> pairs[] = {{2, 4}, {1, 3}, {2, 6}, {3, 5}, {2, 5}, {4, 6}, {1, 5}, {3, 4}};
    for (int i = 0; i < 8; i++) {
        const double x = i < 4 ? 98 : 842, y = 520 - (415 - i % 4 * 103.5);
        gate(x, y, 142, 100, raised);
        canvas.put(die(50, pairs[i].first), x - 30, y, 1);
        canvas.put(die(50, pairs[i].second), x + 30, y, 1);
    }
    return canvas;
}

Canvas flash(int width, int height) {
    return frame(width, height, gold, 5, 14);
}

Canvas dealer() {
    Canvas canvas(260, 270);
    // Fields not named here keep the defaults of Person, and C++ wants the named ones in the order
    // in which the struct declares them.
    const Person lady = {.isWoman = true,
                         .skin = skinTan,
                         .turn = -0.4,
                         .tilt = 3,
                         .nose = Nose::small,
                         .hair = Hair::tresses,
                         .dress = Dress::vest,
                         .dressColour = feltRed,
                         .hasEarrings = true};
    canvas.at(130, 150, 1.18, 0, [&] { portrait(canvas, lady); });
    return canvas;
}

void threeDice(const Folder& folder) {
    const std::string path = "img/game/tavrek/";
    folder.picture(path + "bgrule.png", plate(832, 576, surface, 30));
    // win1 has the size of a middle gate, 191 by 205. win2 is 8 wider and higher than a pair's
    // gate of 142 by 100, so a frame centred on it stands out by 4 on each side.
    folder.picture(path + "win1.png", flash(191, 205));
    folder.picture(path + "win2.png", flash(150, 108));
    folder.picture(path + "win2b.png", flash(150, 108));
    folder.picture(path + "win3.png", flash(50, 90));
    folder.picture(path + "win4.png", flash(100, 50));
    Canvas saucer(110, 110);
    lift(saucer, circle(55, 53, 50), 3);
    saucer.fill(circle(55, 53, 50), Ink::round({white, rgb(0xe2e7f7), rgb(0x9fabd6)}, 0.4, 0.35, 0.7));
    saucer.fill(circle(55, 53, 42).line(2.5), faded(blue, 0.7));
    folder.picture(path + "dice.png", saucer);
    for (int i = 1; i <= 6; i++) {
        const std::string number = std::to_string(i);
        folder.picture(path + number + ".png", die(84, i));
        folder.picture(path + "history/" + number + ".png", die(38, i));
        folder.picture(path + "history/ic_" + number + ".png", die(110, i));
    }
    folder.picture(path + "bkg_gold_table.png", field(120, 34, faded(night, 0.8), 14));
    folder.picture(path + "bkg_money_beted.png", plate(170, 50, raised, 18));
    for (const int factor : {2, 3, 5}) {
        Canvas canvas(90, 54);
        title(canvas, letters("x" + std::to_string(factor), 45, 26, 46), gold, 1.8);
        folder.picture(path + "x" + std::to_string(factor) + ".png", canvas);
    }
    folder.picture(path + "dealer.png", dealer());
    Canvas mask(64, 64);
    mask.fill(box(0, 0, 64, 64, 14), faded(night, 0.65));
    folder.picture(path + "bg_mask.png", mask);
    folder.picture(path + "more_user.png", roundButton(84, icon::people(), raised, 0.6).resized(96, 84));
    folder.picture(path + "bkg_table.png", board_());
    folder.picture(path + "history/downuporiented.png", signPicture(24, 18, icon::down().scaled(1.3)));
    folder.picture(path + "history/history.png", plate(290, 70, deep, 18));
    Canvas table(1094, 270);
    board(table, box(0, 0, 1094, 270, 16), surface);
    // Dividing by 12.0 keeps the fraction: a column is about 91.17 wide and the twelfth ends at
    // 1094, where whole numbers would stop at 1092. Cells stay 2 away from both sides of their
    // column, which makes gaps of 4.
    for (int i = 0; i < 12; i++) {
        table.fill(box(i * 1094 / 12.0 + 2, 2, 1094 / 12.0 - 4, 62, 8), faded(raised, 0.9));
        table.fill(box(i * 1094 / 12.0 + 2, 68, 1094 / 12.0 - 4, 198, 8), faded(night, 0.45));
    }
    folder.picture(path + "history/table.png", table);
    folder.picture(path + "history/vien.png", frame(91, 270, gold, 4, 10));

    // Bets and what they pay, told with dice.
    Canvas guide(800, 1000);
    // Each line holds the bet, the throw and the factor: one 4 in the throw gives x1, two give x2,
    // three give x3, and a bet on 2 and 5 gives x5 when both turn up.
    const std::tuple<std::vector<int>, std::vector<int>, const char*> lines[] = {
        {{4}, {4, 1, 6}, "x1"}, {{4}, {4, 4, 6}, "x2"}, {{4}, {4, 4, 4}, "x3"}, {{2, 5}, {2, 5, 1}, "x5"}};
    // y is the middle of a panel 210 high. Steps of 245 leave 35 between panels, and the fourth,
    // at 865, ends at 970 of 1000, so a fifth line would need a taller canvas.
    double y = 130;
    for (const auto& [bet, result, factor] : lines) {
        board(guide, box(10, y - 105, 780, 210, 24), raised);
        for (size_t i = 0; i < bet.size(); i++) guide.put(die(90, bet[i]), 120 + i * 100.0, y, 1);
        sign(guide, icon::next().scaled(0.5).moved(292, y), gold, 2);
        for (size_t i = 0; i < result.size(); i++) guide.put(die(84, result[i]), 378 + i * 94.0, y, 1);
        title(guide, letters(factor, 708, y, 70), gold, 2);
        y += 245;
    }
    folder.picture(path + "list_guide.png", guide);
}

// The side that isn't white is painted red, though its picture is saved as black.png.
Canvas coinFace(bool isWhite) {
    Canvas canvas(34, 34);
    lift(canvas, circle(17, 16, 14), 1.5);
    enamel(canvas, circle(17, 16, 14), isWhite ? white : red, 1.5);
    canvas.fill(circle(17, 16, 10).line(1.3), isWhite ? rgb(0xb9c1de) : faded(white, 0.5));
    return canvas;
}

void bowl(const Folder& folder) {
    const std::string path = "img/game/xocdia/";
    Canvas table(914, 470);
    const Shape base = box(4, 4, 906, 458, 60);
    lift(table, base, 5);
    table.fill(base, Ink::down({lighter(wood, 0.2), woodDark}));
    const Shape top = box(16, 16, 882, 434, 50);
    cloth(table, top, rgb(0x7a2342));
    table.inner(top, faded(night, 0.7), 12, 0, 7);
    folder.picture(path + "table.png", table);
    const auto betArea = [](int width, int height, Colour colour) {
        Canvas canvas(width, height);
        const Shape shape = box(3, 3, width - 6, height - 6, 20);
        canvas.fill(shape, Ink::down({faded(lighter(colour, 0.1), 0.6), faded(darker(colour, 0.4), 0.7)}));
        canvas.fill(shape.line(3), Ink::down({goldLight, gold}));
        return canvas;
    };
    folder.picture(path + "khungwin1.png", betArea(430, 150, orange));
    folder.picture(path + "khungwin2.png", betArea(192, 160, purple));
    Canvas saucer(260, 200);
    // The underscore matters: a local variable called plate would hide the function plate(), which
    // is called further down for titleHis.png.
    const Shape plate_ = ellipse(130, 100, 122, 88);
    lift(saucer, plate_, 5);
    saucer.fill(plate_, Ink::round({white, rgb(0xe2e7f7), rgb(0x9fabd6)}, 0.4, 0.35, 0.7));
    saucer.fill(ellipse(130, 100, 100, 70).line(3), faded(blue, 0.7));
    folder.picture(path + "plate.png", saucer);
    Canvas cover(300, 240);
    // The control points of the dome lie at -30, but the curve itself rises only to (170 - 90 - 90
    // + 170) / 8 = 20. The knob, centred at 26 and reaching 16 up and down, covers that top, so
    // the two must move together.
    const Shape cup = svg("M14 170 C14 -30 286 -30 286 170 C240 226 60 226 14 170 Z");
    lift(cover, cup, 6);
    cover.fill(cup, Ink::across({lighter(blue, 0.5), white, lighter(blue, 0.3), mix(blue, deep, 0.4)}));
    cover.fill(svg("M20 150 C70 200 230 200 280 150").line(9), gold);
    cover.inner(cup, faded(white, 0.8), 8, 0, 8);
    metal(cover, ellipse(150, 26, 44, 16), 4);
    folder.picture(path + "bowl.png", cover);
    folder.picture(path + "time.png", roundButton(56, Shape(), raised));
    folder.picture(path + "black.png", coinFace(false));
    folder.picture(path + "white.png", coinFace(true));
    folder.picture(path + "titleHis.png", plate(100, 110, raised, 10));
    folder.picture(path + "tabHis.png", field(20, 110, faded(night, 0.6), 6));
}

}  // namespace

void make(const Folder& folder) {
    threeDice(folder);
    bowl(folder);
}
