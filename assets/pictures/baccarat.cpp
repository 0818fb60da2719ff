// The Baccarat table.
#include "assets/pictures/shared/casino.h"

namespace {

using namespace palette;

Canvas dot(int size, Colour colour) {
    Canvas canvas(size, size);
    const double middle = size / 2.0;
    enamel(canvas, circle(middle, middle, middle - 1), colour, std::max(1.0, size * 0.05));
    return canvas;
}

Shape light(int width, int height, double slant) {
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
    gate(pair.mirrored().moved(840, 0), red);
    gate(large.moved(0, 117), blue);
    gate(large.mirrored().moved(840, 117), red);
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
    for (int i = 0; i <= columns; i++)
        canvas.fill(box(i * width / static_cast<double>(columns) - 0.5, 0, 1, height), rgb(0xb8bfe0));
    for (int i = 0; i <= rows; i++)
        canvas.fill(box(0, i * height / static_cast<double>(rows) - 0.5, width, 1), rgb(0xb8bfe0));
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    const std::string path = "img/game/baccarat/";
    folder.picture(path + "bet_border.png", field(130, 40, faded(night, 0.7), 16));
    folder.picture(path + "baccarat_table2.jpg", cardTable(rgb(0x145a4c)));
    folder.picture(path + "o_cuoc.png", gates());
    folder.picture(path + "chip_table.png", chipTray(230, 90));
    folder.picture(path + "card_deck_left.png", cardShoe(230, 90, true));
    folder.picture(path + "card_deck_right.png", cardShoe(230, 90, false));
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
