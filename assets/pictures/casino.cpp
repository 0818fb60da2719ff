// Roulette, Baccarat and Blackjack.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// Draws the pictures of three casino tables, with one function and one folder for each. The
// functions before them are building parts that take sizes and colours, such as cell for a printed
// betting field, plaque, dot, cardShoe, chipTray and cardTable. The pages of rules need no
// translation: each Line pairs a payout with a function that paints a bet or a hand round 0, 0,
// and rulePage moves the canvas and stacks the lines. The three table functions share no state, so
// make may call them in another order.
const Colour pocketBlack = rgb(0x1c1e2e);

Colour numberColour(int number) {
    // The numbers that are red on a wheel. Any other counts as black, and that includes 0, so zero
    // must be drawn with a colour of its own, as betBoard does.
    constexpr int reds[] = {1, 3, 5, 7, 9, 12, 14, 16, 18, 19, 21, 23, 25, 27, 30, 32, 34, 36};
    return std::ranges::find(reds, number) != std::end(reds) ? red : pocketBlack;
}

void cell(Canvas& canvas, double x, double y, double width, double height, Colour colour,
          const std::string& text, double size = 32) {
    // Set in by 1.5 on each side: two neighbours leave a gap of 3, through which the ground shows
    // as a printed line.
    const Shape shape = box(x + 1.5, y + 1.5, width - 3, height - 3, 5);
    canvas.fill(shape, Ink::down({lighter(colour, 0.1), colour, darker(colour, 0.2)}));
    canvas.inner(shape, faded(white, 0.3), 1.5, 0, 1.5);
    if (!text.empty())
        canvas.fill(fittedLetters(text, x + width / 2, y + height / 2, size, width - 14), white);
}

// Zero at the left, three rows of twelve, then columns, dozens and the even chances.
Canvas betBoard() {
    Canvas canvas(1038, 315);
    // The gold ground becomes the lines between the cells. The measures add up: 63 for zero,
    // twelve columns of 75 and one more for 2:1 make 1038; five rows of 63 make 315.
    canvas.fill(box(0, 0, 1038, 189, 8), faded(goldLight, 0.85));
    canvas.fill(box(63, 186, 900, 129, 8), faded(goldLight, 0.85));
    cell(canvas, 0, 0, 63, 188, accent, "0", 44);
    for (int column = 0; column < 12; column++) {
        for (int row = 0; row < 3; row++) {
            // Counts upwards within a column: the first holds 3, 2, 1 from the top, the last 36,
            // 35, 34.
            const int number = column * 3 + 3 - row;
            cell(canvas, 63 + column * 75, row * 63, 75, 63, numberColour(number), std::to_string(number));
        }
    }
    for (int row = 0; row < 3; row++) cell(canvas, 963, row * 63, 75, 63, felt, "2:1", 26);
    const char* dozens[] = {"1 - 12", "13 - 24", "25 - 36"};
    // A dozen spans four columns, 4 x 75 = 300, and a chance below spans two, 150.
    for (int i = 0; i < 3; i++) cell(canvas, 63 + i * 300, 189, 300, 63, felt, dozens[i], 28);
    const char* chances[] = {"1 - 18", "2 4 6", "", "", "1 3 5", "19 - 36"};
    for (int i = 0; i < 6; i++) {
        cell(canvas, 63 + i * 150, 252, 150, 63, i == 2 ? red : i == 3 ? pocketBlack : felt, chances[i], 26);
        // The third and fourth chances are red and black and carry a diamond in place of a text.
        // 138 is the middle of a cell at i = 0, 63 + 75. Each diamond is paler than its cell, or
        // it would vanish in it.
        if (i == 2 || i == 3)
            sign(canvas, icon::diamond().scaled(0.42).moved(138 + i * 150, 283),
                 i == 2 ? lighter(red, 0.6) : gray, 1);
    }
    return canvas;
}

Canvas wheelFrame() {
    Canvas canvas(620, 620);
    // The track is 532 across, which leaves the wheel of 500 a margin of 16 all round when both
    // share one middle.
    const Shape rim = circle(310, 308, 300), track = circle(310, 308, 266);
    lift(canvas, rim, 6);
    canvas.fill(rim, Ink::slanted({lighter(wood, 0.3), wood, woodDark}));
    canvas.inner(rim, faded(white, 0.5), 4, 0, 4);
    metal(canvas, ring(310, 308, 274, 8), 2);
    canvas.fill(track, Ink::slanted({woodDark, wood, lighter(wood, 0.15)}));
    canvas.inner(track, faded(night, 0.8), 16, 0, 8);
    for (int i = 0; i < 8; i++) {
        // The order matters: the stud is moved up to its distance of 232, turned about 0, 0 and
        // only then carried to the wheel's middle. Carried there first, it would turn about the
        // picture's corner.
        const Shape stud = icon::diamond().scaled(0.24, 0.36).moved(0, -232).turned(i * 45).moved(310, 308);
        lift(canvas, stud, 2);
        metal(canvas, stud, 1.5);
    }
    return canvas;
}

Canvas dot(int size, Colour colour) {
    Canvas canvas(size, size);
    const double middle = size / 2.0;
    enamel(canvas, circle(middle, middle, middle - 1), colour, std::max(1.0, size * 0.05));
    return canvas;
}

Canvas tile(int size, Colour colour) {
    Canvas canvas(size, size);
    const Shape shape = box(1, 1, size - 2, size - 3, size * 0.16);
    canvas.fill(shape, Ink::down({lighter(colour, 0.15), colour, darker(colour, 0.2)}));
    canvas.inner(shape, faded(white, 0.35), 2, 0, 1.5);
    return canvas;
}

// A page of rules that needs no words: pictures of the bets beside what they pay.
struct Line {
    std::string payout;
    std::function<void(Canvas&)> draw;  // round 0, 0, about 300 x 80
};
Canvas rulePage(int width, const std::vector<Line>& lines) {
    // 100 for each line and 10 more: nine lines give 910. The first line's middle is at 55, so its
    // board runs from 9 to 101 and the next begins at 109.
    Canvas canvas(width, static_cast<int>(lines.size()) * 100 + 10);
    double y = 55;
    for (const Line& line : lines) {
        board(canvas, box(6, y - 46, width - 12.0, 92, 16), raised);
        // Example, arrow and payout have their middles at 36, 70 and 84 percent of the width: 288,
        // 560 and 672 of 800.
        canvas.at(width * 0.36, y, 1, 0, [&] { line.draw(canvas); });
        const Shape arrow = icon::next().scaled(0.3).moved(width * 0.70, y);
        sign(canvas, arrow, gold, 1);
        title(canvas, letters(line.payout, width * 0.84, y, 40), gold, 1.4);
        y += 100;
    }
    return canvas;
}

void roulette(const Folder& folder) {
    const std::string path = "img/game/roulette/";
    folder.picture(path + "bkg_his.png", field(110, 60, faded(night, 0.7), 14));
    folder.picture(path + "bkg_time.png", plate(150, 80, raised, 20));
    folder.picture(path + "bkg_roullte_0.png", wheelFrame());
    folder.picture(path + "bkg_roullte.png", rouletteWheel(500));
    folder.picture(path + "bkg_table_bet.png", betBoard());
    // This frame and the next have the sizes of the zero cell and of a number cell in betBoard; a
    // change there must be made here too.
    folder.picture(path + "border_green_0.png", frame(63, 188, goldLight, 4, 6));
    folder.picture(path + "border_green_1.png", frame(75, 63, goldLight, 4, 6));
    Canvas ball(24, 24);
    lift(ball, circle(12, 11, 9), 1.5);
    ball.fill(circle(12, 11, 9), Ink::round({white, white, rgb(0x9aa2c4)}, 0.35, 0.3, 0.8));
    folder.picture(path + "icon_ball.png", ball);
    folder.picture(path + "icon_black.png", tile(62, pocketBlack));
    folder.picture(path + "icon_green.png", tile(62, accent));
    folder.picture(path + "icon_red.png", tile(62, red));
    folder.picture(path + "icon_0.png", [] {
        Canvas canvas(63, 188);
        cell(canvas, 0, 0, 63, 188, accent, "0", 44);
        return canvas;
    }());
    folder.picture(path + "icon_his.png", signPicture(80, 50, icon::history(), gold));
    folder.picture(path + "icon_rou.png", rouletteWheel(80));
    folder.picture(path + "btn_spin.png", [] {
        Canvas canvas = button(160, 80, accent, 22);
        sign(canvas,
             (arc(0, 0, 34, 20, 330).line(9) + svg("M-30 -40 L-6 -30 L-24 -10 Z")).scaled(0.62).moved(80, 37),
             white, 1.5);
        return canvas;
    }());
    // Makes a drawing for a row of numbers. list is copied into it, because the page is painted
    // after numbers has returned.
    const auto numbers = [](std::vector<int> list) {
        return [list](Canvas& canvas) {
            for (size_t i = 0; i < list.size(); i++) {
                // Centres the row: one number starts at -31, six start at -186 and end at 186.
                cell(canvas, (i - list.size() / 2.0) * 62, -30, 62, 60, numberColour(list[i]),
                     std::to_string(list[i]), 30);
            }
        };
    };
    const auto single = [](Colour colour, std::string text) {
        return [=](Canvas& canvas) { cell(canvas, -90, -30, 180, 60, colour, text, 30); };
    };
    // The more numbers a bet covers, the less it pays: 36 divided by their count, less the stake.
    // One gives 35, two 17, three 11, four 8, six 5, twelve 2 and eighteen 1.
    folder.picture(path + "rouletteRule.png", rulePage(800, {{"35 : 1", numbers({17})},
                                                             {"17 : 1", numbers({17, 20})},
                                                             {"11 : 1", numbers({16, 17, 18})},
                                                             {"8 : 1", numbers({17, 18, 20, 21})},
                                                             {"5 : 1", numbers({16, 17, 18, 19, 20, 21})},
                                                             {"2 : 1", single(felt, "1 - 12")},
                                                             {"1 : 1", single(red, "")},
                                                             {"1 : 1", single(pocketBlack, "")},
                                                             {"1 : 1", single(felt, "1 - 18")}}));
}

// A word of the felt, as printed on real tables in every country.
Canvas plaque(int width, int height, Colour colour, const std::string& text) {
    Canvas canvas(width, height);
    // The radius is half the height, so the ends are round. The middle lies 2 above that of the
    // picture, which is why the text below is also raised by 2.
    const Shape shape = box(3, 2, width - 6, height - 8, (height - 8) / 2.0);
    lift(canvas, shape, 2);
    enamel(canvas, shape, colour, 2);
    canvas.fill(shape.line(1.5), faded(goldLight, 0.7));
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
    for (int i = 0; i < 5; i++)
        canvas.put(cardBack(84, 60), width / 2.0 + 6 - i * 3, height * 0.36 + i * 2.5, 0.9);
    return isLeft ? canvas : canvas.flipped();
}

Canvas chipTray(int width, int height) {
    Canvas canvas(width, height);
    // Starts above the picture, so the upper edge and its corners are cut off and the tray seems
    // to go on upwards.
    const Shape tray = box(4, -20, width - 8, height + 8, 16);
    lift(canvas, tray, 3);
    canvas.fill(tray, Ink::down({lighter(wood, 0.2), woodDark}));
    const Colour colours[] = {red, blue, accent, purple, orange, pocketBlack};
    // Whole division: as many columns of 33 as fit, nine for a width of 340 and six for 230. What
    // is left over is shared between the two sides by the formula for x.
    const int columns = (width - 30) / 33;
    for (int i = 0; i < columns; i++) {
        const double x = width / 2.0 + (i - (columns - 1) / 2.0) * 33;
        sunk(canvas, box(x - 15, -10, 30, height - 12, 10), faded(night, 0.6));
        // Eleven chip edges share the height. At 90 they are 58 / 11 = 5.3 apart and 7 high, so
        // each covers the lower rim of the one above.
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
    Canvas canvas = patternedCloth(1280, 720, 0.5, 0.4, colour);
    // The centre is above the picture, so just the lower arcs show, reaching down to 560 and 546.
    canvas.fill(ellipse(640, -60, 600, 620).line(3), faded(goldLight, 0.35));
    canvas.fill(ellipse(640, -60, 586, 606).line(1.2), faded(goldLight, 0.3));
    return canvas;
}

Shape light(int width, int height, double slant) {
    // The lower left corner is moved in by slant; 0 gives a plain rounded box. Both gates and
    // lightPicture take their shape from here, so a light follows the outline of its gate.
    return rounded({{3, 4}, {width - 3.0, 4}, {width - 3.0, height - 5.0}, {3 + slant, height - 5.0}}, 16);
}
Canvas lightPicture(int width, int height, double slant) {
    Canvas canvas(width, height);
    canvas.fill(light(width, height, slant), faded(goldLight, 0.35));
    canvas.fill(light(width, height, slant).line(5), Ink::down({white, goldLight, gold}));
    return canvas;
}

// The five gates: pairs and tie above, the two large ones below.
Canvas gates() {
    Canvas canvas(840, 234);
    const auto gate = [&](const Shape& shape, Colour colour) {
        canvas.fill(shape, Ink::down({faded(lighter(colour, 0.1), 0.55), faded(darker(colour, 0.3), 0.65)}));
        canvas.fill(shape.line(2.5), faded(goldLight, 0.75));
    };
    const auto mark = [&](const char* text, double x, double y, double size, Colour colour) {
        canvas.fill(letters(text, x, y, size), Ink::down({white, lighter(colour, 0.6)}));
    };
    const Shape pair = light(280, 117, 30), large = light(420, 117, 44);
    gate(pair, blue);
    gate(box(283, 4, 274, 108, 16), accent);
    // mirrored flips about x = 0, which puts the gate between -280 and 0; adding 840 brings it to
    // the right edge. The large gate below is treated the same way.
    gate(pair.mirrored().moved(840, 0), red);
    gate(large.moved(0, 117), blue);
    gate(large.mirrored().moved(840, 117), red);
    // The labels are symmetric about 420. The outer ones stand 15 nearer to the middle than their
    // gates' own centres, 155 instead of 140 and 225 instead of 210, because the slant takes away
    // the outer lower corner.
    mark("PAIR", 155, 38, 26, blue);
    mark("TIE", 420, 38, 30, accent);
    mark("PAIR", 685, 38, 26, red);
    mark("PLAYER", 225, 158, 38, blue);
    mark("BANKER", 615, 158, 38, red);
    mark("11 : 1", 155, 76, 22, blue);
    mark("8 : 1", 420, 76, 22, accent);
    mark("11 : 1", 685, 76, 22, red);
    return canvas;
}

Canvas bead(Colour colour, const char* text, bool playerPair, bool bankerPair, int size = 26) {
    Canvas canvas = dot(size, colour);
    canvas.fill(letters(text, size / 2.0, size / 2.0, size * 0.62), white);
    // Banker pair at the upper left, player pair at the lower right, so both can show at once. The
    // white circle, 1 larger, gives each a rim.
    if (bankerPair) {
        canvas.fill(circle(5, 5, 4.5), white);
        canvas.fill(circle(5, 5, 3.5), red);
    }
    if (playerPair) {
        canvas.fill(circle(size - 5.0, size - 5.0, 4.5), white);
        canvas.fill(circle(size - 5.0, size - 5.0, 3.5), blue);
    }
    return canvas;
}

Canvas grid(int width, int height, int columns, int rows) {
    Canvas canvas(width, height);
    canvas.fill(rgb(0xf6f7ff));
    // One line more than there are columns, to close the last. Lines are centred on the borders,
    // so the outer two show half their width. The cast keeps fractions: with 30 columns in 813 the
    // second line is at 27.1.
    for (int i = 0; i <= columns; i++)
        canvas.fill(box(i * width / static_cast<double>(columns) - 0.5, 0, 1, height), rgb(0xb8bfe0));
    for (int i = 0; i <= rows; i++)
        canvas.fill(box(0, i * height / static_cast<double>(rows) - 0.5, width, 1), rgb(0xb8bfe0));
    return canvas;
}

void baccarat(const Folder& folder) {
    const std::string path = "img/game/baccarat/";
    folder.picture(path + "bet_border.png", field(130, 40, faded(night, 0.7), 16));
    folder.picture(path + "baccarat_table2.jpg", cardTable(rgb(0x145a4c)));
    folder.picture(path + "o_cuoc.png", gates());
    folder.picture(path + "chip_table.png", chipTray(230, 90));
    folder.picture(path + "card_deck_left.png", cardShoe(230, 90, true));
    folder.picture(path + "card_deck_right.png", cardShoe(230, 90, false));
    // lightPicture slants the lower left corner, so this one and the next are flipped to fit the
    // gates at the right, whose slant is at the lower right.
    folder.picture(path + "light01.png", lightPicture(430, 130, 44).flipped());
    folder.picture(path + "light02.png", lightPicture(280, 130, 30).flipped());
    folder.picture(path + "light03.png", lightPicture(280, 130, 0));
    folder.picture(path + "player.png", plaque(180, 44, blue, "PLAYER"));
    folder.picture(path + "banker.png", plaque(180, 44, red, "BANKER"));
    folder.picture(path + "mini_result_box.png", field(180, 100, faded(night, 0.7), 16));

    folder.picture(path + "big_road_t.png", bead(accent, "T", false, false));
    const std::tuple<const char*, bool, bool> pairs[] = {
        {"", false, false}, {"_b", false, true}, {"_p", true, false}, {"_pb", true, true}};
    for (const auto& [ending, playerPair, bankerPair] : pairs) {
        folder.picture(path + "big_road_b" + ending + ".png", bead(red, "B", playerPair, bankerPair));
        folder.picture(path + "big_road_p" + ending + ".png", bead(blue, "P", playerPair, bankerPair));
    }
    for (const auto& [name, colour] : {std::pair{"blue", blue}, {"red", red}}) {
        const int size = colour == blue ? 20 : 22;
        folder.picture(path + name + "2.png", dot(size, colour));
        Canvas hollow(20, 20);
        hollow.fill(circle(10, 10, 7.5).line(3.2), colour);
        folder.picture(path + name + "3.png", hollow);
        Canvas slash(24, 24);
        slash.fill(svg("M5 19 L19 5").line(4.2), colour);
        folder.picture(path + name + "4.png", slash);
    }
    folder.picture(path + "b.png", bead(red, "B", false, false, 28));
    folder.picture(path + "p.png", bead(blue, "P", false, false, 28));
    folder.picture(path + "player_pair_dot.png", dot(26, blue));
    folder.picture(path + "banker_pair_dot.png", dot(26, red));
    // The four grids keep their columns about 27 wide: 27 / 1, 54 / 2, 378 / 14 and 813 / 30.
    folder.picture(path + "colRoad.png", grid(27, 160, 1, 6));
    folder.picture(path + "colRoad3o.png", grid(54, 80, 2, 6));
    folder.picture(path + "big_road.png", grid(378, 160, 14, 6));
    folder.picture(path + "bread_road.png", grid(813, 160, 30, 6));
    folder.picture(path + "b_score.png", plate(60, 50, raised, 16));
    folder.picture(path + "bkg_popup.png", plate(120, 120, surface, 24));
    folder.picture(path + "ic_close.png", roundButton(60, icon::close(), red, 0.42));

    const auto gate = [](Colour colour, const char* text) {
        return [=](Canvas& canvas) { cell(canvas, -120, -32, 240, 64, colour, text, 32); };
    };
    const auto hand = [](std::vector<CardName> cards) {
        return [cards](Canvas& canvas) { fan(canvas, 0, 2, 76, 12, cards); };
    };
    // The hands show how points are counted: an ace is 1, tens and courts are 0, and just the last
    // digit of a sum counts, so 4 + 5 is 9 but 8 + 9 = 17 is 7.
    folder.picture(path + "baccaratrule.png",
                   rulePage(800, {{"1 : 1", gate(blue, "PLAYER")},
                                  {"0.95 : 1", gate(red, "BANKER")},
                                  {"8 : 1", gate(accent, "TIE")},
                                  {"11 : 1", gate(blue, "PAIR")},
                                  {"11 : 1", gate(red, "PAIR")},
                                  {"1", hand({{1, "co"}})},
                                  {"2 - 9", hand({{2, "bich"}, {5, "ro"}, {9, "tep"}})},
                                  {"0", hand({{10, "co"}, {11, "bich"}, {12, "ro"}, {13, "tep"}})},
                                  {"9", hand({{4, "co"}, {5, "bich"}})},
                                  {"7", hand({{8, "co"}, {9, "bich"}})}}));
}

void blackjack(const Folder& folder) {
    const std::string path = "img/game/blackjack/";
    folder.picture(path + "bg.jpg", cardTable(rgb(0x0f5f63)));
    const std::pair<const char*, Colour> badges[] = {
        {"box_normal", raised}, {"box_blackjack", orange}, {"box_blackjack_pro", gold}, {"box_bust", gray}};
    for (const auto& [name, colour] : badges) {
        Canvas canvas(110, 44);
        const Shape shape = box(2, 1, 106, 38, 18);
        lift(canvas, shape, 2);
        // Gold gets the metal finish, told by its colour; another badge given gold would get it
        // too.
        colour == gold ? metal(canvas, shape, 2) : enamel(canvas, shape, colour, 2);
        folder.picture(path + name + ".png", canvas);
    }
    Canvas place(180, 120);
    place.fill(box(4, 4, 172, 112, 20), faded(night, 0.28));
    place.fill(box(4, 4, 172, 112, 20).line(3), faded(goldLight, 0.6));
    folder.picture(path + "box_card.png", place);
    folder.picture(path + "box_insurance_bet.png", field(150, 50, faded(night, 0.7), 20));
    folder.picture(path + "card_deck_left.png", cardShoe(180, 90, true));
    folder.picture(path + "card_deck_right.png", cardShoe(180, 90, false));
    folder.picture(path + "chip_table.png", chipTray(340, 90));
    Canvas shine(200, 200);
    rays(shine, 100, 100, 99, goldLight, 14, 0.7);
    folder.picture(path + "light.png", shine);
    Canvas shade(200, 130);
    // Black that thins out to nothing at the rim, so no edge shows.
    shade.fill(ellipse(100, 65, 98, 63), Ink::round({faded(black, 0.8), faded(black, 0.5), faded(black, 0)}));
    folder.picture(path + "pic_shadow.png", shade);
    folder.picture(path + "time_box.png", plate(320, 180, surface, 26));
    // Signs instead of words, put on a plaque with an empty text. The push is an equals sign, made
    // of two minus shapes 30 apart.
    const std::tuple<const char*, Shape, Colour> results[] = {
        {"bust", icon::bolt(), red},
        {"hit", icon::plus(), accent},
        {"lose", icon::close(), gray},
        {"push", icon::minus().moved(0, -15) + icon::minus().moved(0, 15), blue},
        {"stand", icon::hand(), orange},
        {"win", icon::crown(), rgb(0xe0a21a)}};
    for (const auto& [name, shape, colour] : results) {
        Canvas canvas = plaque(150, 56, colour, "");
        sign(canvas, shape.scaled(0.4).moved(75, 25), white, 1.5);
        folder.picture(path + "text_" + name + ".png", canvas);
    }
    const auto hand = [](std::vector<CardName> cards) {
        return [cards](Canvas& canvas) { fan(canvas, 0, 2, 76, 12, cards); };
    };
    // The hands bear out their labels: 7 + 7 + 7 is 21, an ace with a king is the blackjack that
    // pays 3 : 2, and 10 + 9 is an ordinary hand at 1 : 1.
    folder.picture(path + "blackjackrule.png",
                   rulePage(800, {{"1 / 11", hand({{1, "co"}})},
                                  {"2 - 9", hand({{2, "bich"}, {5, "ro"}, {9, "tep"}})},
                                  {"10", hand({{10, "co"}, {11, "bich"}, {12, "ro"}, {13, "tep"}})},
                                  {"3 : 2", hand({{1, "bich"}, {13, "co"}})},
                                  {"21", hand({{7, "co"}, {7, "bich"}, {7, "ro"}})},
                                  {"1 : 1", hand({{10, "co"}, {9, "bich"}})}}));
}

}  // namespace

void make(const Folder& folder) {
    roulette(folder);
    baccarat(folder);
    blackjack(folder);
}
