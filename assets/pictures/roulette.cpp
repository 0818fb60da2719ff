// The Roulette table.
#include "assets/pictures/shared/casino.h"

namespace {

using namespace palette;

Colour numberColour(int number) {
    constexpr int reds[] = {1, 3, 5, 7, 9, 12, 14, 16, 18, 19, 21, 23, 25, 27, 30, 32, 34, 36};
    return std::ranges::find(reds, number) != std::end(reds) ? red : pocketBlack;
}

// Zero at the left, three rows of twelve, then columns, dozens and the even chances.
Canvas betBoard() {
    Canvas canvas(1038, 315);
    canvas.fill(box(0, 0, 1038, 189, 8), faded(goldLight, 0.85));
    canvas.fill(box(63, 186, 900, 129, 8), faded(goldLight, 0.85));
    cell(canvas, 0, 0, 63, 188, accent, "0", 44);
    for (int column = 0; column < 12; column++) {
        for (int row = 0; row < 3; row++) {
            const int number = column * 3 + 3 - row;
            cell(canvas, 63 + column * 75, row * 63, 75, 63, numberColour(number), std::to_string(number));
        }
    }
    for (int row = 0; row < 3; row++) cell(canvas, 963, row * 63, 75, 63, felt, "2:1", 26);
    const char* dozens[] = {"1 - 12", "13 - 24", "25 - 36"};
    for (int i = 0; i < 3; i++) cell(canvas, 63 + i * 300, 189, 300, 63, felt, dozens[i], 28);
    const char* chances[] = {"1 - 18", "2 4 6", "", "", "1 3 5", "19 - 36"};
    for (int i = 0; i < 6; i++) {
        cell(canvas, 63 + i * 150, 252, 150, 63, i == 2 ? red : i == 3 ? pocketBlack : felt, chances[i], 26);
        if (i == 2 || i == 3)
            sign(canvas, icon::diamond().scaled(0.42).moved(138 + i * 150, 283),
                 i == 2 ? lighter(red, 0.6) : gray, 1);
    }
    return canvas;
}

Canvas wheelFrame() {
    Canvas canvas(620, 620);
    const Shape rim = circle(310, 308, 300), track = circle(310, 308, 266);
    lift(canvas, rim, 6);
    canvas.fill(rim, Ink::slanted({lighter(wood, 0.3), wood, woodDark}));
    canvas.inner(rim, faded(white, 0.5), 4, 0, 4);
    metal(canvas, ring(310, 308, 274, 8), 2);
    canvas.fill(track, Ink::slanted({woodDark, wood, lighter(wood, 0.15)}));
    canvas.inner(track, faded(night, 0.8), 16, 0, 8);
    for (int i = 0; i < 8; i++) {
        const Shape stud = icon::diamond().scaled(0.24, 0.36).moved(0, -232).turned(i * 45).moved(310, 308);
        lift(canvas, stud, 2);
        metal(canvas, stud, 1.5);
    }
    return canvas;
}

Canvas tile(int size, Colour colour) {
    Canvas canvas(size, size);
    const Shape shape = box(1, 1, size - 2, size - 3, size * 0.16);
    canvas.fill(shape, Ink::down({lighter(colour, 0.15), colour, darker(colour, 0.2)}));
    canvas.inner(shape, faded(white, 0.35), 2, 0, 1.5);
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    const std::string path = "img/game/roulette/";
    folder.picture(path + "bkg_his.png", field(110, 60, faded(night, 0.7), 14));
    folder.picture(path + "bkg_time.png", plate(150, 80, raised, 20));
    folder.picture(path + "bkg_roullte_0.png", wheelFrame());
    folder.picture(path + "bkg_roullte.png", rouletteWheel(500));
    folder.picture(path + "bkg_table_bet.png", betBoard());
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
    const auto numbers = [](std::vector<int> list) {
        return [list](Canvas& canvas) {
            for (size_t i = 0; i < list.size(); i++) {
                cell(canvas, (i - list.size() / 2.0) * 62, -30, 62, 60, numberColour(list[i]),
                     std::to_string(list[i]), 30);
            }
        };
    };
    const auto single = [](Colour colour, std::string text) {
        return [=](Canvas& canvas) { cell(canvas, -90, -30, 180, 60, colour, text, 30); };
    };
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
