// The three slot machines: one cabinet in three colours, each with its own symbols.
#include <array>

#include "assets/paint/shapes.h"

namespace {

using namespace palette;

struct Machine {
    int game;
    Colour colour;
    void (*mascot)(Canvas&);
};

const Machine machines[] = {{9008, rgb(0x0d6b5c), naga},
                            {1008, rgb(0x9c3a78), [](Canvas& canvas) { lotus(canvas); }},
                            {1009, rgb(0x5a3aa8), elephant}};

Canvas bar(int width, int height, Colour colour, bool isTop) {
    Canvas canvas(width, height);
    canvas.fill(isTop ? Ink::down({darker(colour, 0.5), darker(colour, 0.25)})
                      : Ink::down({darker(colour, 0.25), darker(colour, 0.6)}));
    canvas.fill(box(0, isTop ? height - 4.0 : 0, width, 4),
                Ink::across({goldDark, gold, goldLight, gold, goldDark}));
    return canvas;
}

Canvas numberBox(int width, int height, Colour colour) {
    Canvas canvas(width, height);
    const Shape shape = box(2, 1, width - 4, height - 4, 14);
    metal(canvas, shape, 2);
    sunk(canvas, box(6, 5, width - 12, height - 12, 10), darker(colour, 0.72));
    return canvas;
}

// Five windows, 170 x 491 each, 200 apart.
Canvas cabinet(const Machine& machine) {
    Canvas canvas(1240, 530);
    const Shape body = box(6, 4, 1228, 518, 36);
    lift(canvas, body, 5);
    metal(canvas, body, 5);
    const Shape face = box(18, 14, 1204, 496, 28);
    canvas.fill(face, Ink::down({lighter(machine.colour, 0.08), darker(machine.colour, 0.45)}));
    canvas.inner(face, faded(night, 0.7), 10, 0, 6);
    for (int i = 0; i < 5; i++) {
        const Shape window = box(620 + (i - 2) * 200 - 94, 18, 188, 488, 16);
        canvas.fill(window, Ink::down({darker(machine.colour, 0.8), darker(machine.colour, 0.6),
                                       darker(machine.colour, 0.8)}));
        canvas.fill(window.line(3), Ink::down({goldLight, gold, goldDark}));
    }
    for (const double x : {68.0, 1172.0}) {
        lift(canvas, circle(x, 262, 34), 3);
        canvas.fill(circle(x, 262, 34), Ink::down({white, goldLight, gold}));
    }
    return canvas;
}

Canvas withSign(Canvas canvas, const Shape& shape, double size) {
    sign(canvas, shape.scaled(size).moved(canvas.width() / 2.0, canvas.height() / 2.0 - 2), white, 2);
    return canvas;
}

// Rules without words: the creature stands for every symbol, three pearls bring free spins, runs begin at the
// left.
Canvas rulePage(int game, int page) {
    Canvas canvas(900, 440);
    const auto symbol = [&](int number, double x, double y, double size) {
        sunk(canvas, box(x - 90 * size, y - 88 * size, 180 * size, 176 * size, 22 * size), faded(night, 0.5));
        canvas.put(slotSymbol(game, number, 180, 170), x, y, size * 0.9);
    };
    const auto arrow = [&](double x, double y) {
        sign(canvas, icon::next().scaled(0.8).moved(x, y), Ink::down({goldLight, gold}), 3);
    };
    if (page == 1) {
        symbol(11, 200, 220, 1.5);
        arrow(400, 220);
        for (int i = 0; i < 6; i++)
            symbol(std::array{10, 9, 8, 2, 4, 6}[i], 530 + i % 3 * 140, 145 + i / 3 * 150, 0.74);
    } else if (page == 2) {
        for (int i = 0; i < 3; i++) symbol(12, 120 + i * 170, 220, 0.9);
        arrow(590, 220);
        canvas.put(roundButton(190, icon::gift(), accent, 0.5), 740, 220, 1);
    } else {
        for (int run = 3; run <= 5; run++) {
            const double y = 75 + (run - 3) * 145;
            for (int i = 0; i < 5; i++)
                canvas.faint(i < run ? 1 : 0.3,
                             [&] { symbol(i < run ? 9 : i * 2 - 1, 190 + i * 130, y, 0.7); });
            canvas.fill(box(126, y - 63, run * 130 - 2, 126, 18).line(5), Ink::across({goldLight, gold}));
        }
    }
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    for (const Machine& machine : machines) {
        const std::string path = "img/game/slot/" + std::to_string(machine.game) + "/";
        const Colour colour = machine.colour;
        folder.picture(path + "bkg_slot.jpg", [&] {
            Canvas canvas =
                hall(1280, 720, 0.5, mix(colour, deep, 0.25), static_cast<unsigned>(machine.game));
            for (const double x : {90.0, 1190.0})
                canvas.faint(0.35, [&] { canvas.at(x, 360, 1.3, 0, [&] { machine.mascot(canvas); }); });
            return canvas;
        }());
        folder.picture(path + "header.png", bar(1280, 70, colour, true));
        folder.picture(path + "footer.png", bar(1280, 100, colour, false));
        folder.picture(path + "btn_buy.png", [&] {
            Canvas canvas = button(180, 90, accent, 26);
            canvas.put(chipPile(90, 66, 4), 66, 40, 1);
            sign(canvas, icon::plus().scaled(0.36).moved(134, 41), white, 2);
            return canvas;
        }());
        folder.picture(path + "box_info.png", numberBox(250, 46, colour));
        folder.picture(path + "ico_coin.png", coin(50));
        folder.picture(path + "box_bet.png", numberBox(230, 80, colour));
        folder.picture(path + "box_win.png", numberBox(240, 96, colour));
        folder.picture(path + "btn_tru.png", roundButton(70, icon::minus(), orange, 0.46));
        folder.picture(path + "btn_cong.png", roundButton(70, icon::plus(), accent, 0.46));
        folder.picture(path + "btn_max_bet.png", withSign(button(150, 96, purple, 26), icon::crown(), 0.56));
        folder.picture(path + "btn_spin.png",
                       withSign(button(190, 110, accent, 34),
                                arc(0, 0, 34, 20, 330).line(10) + svg("M-32 -42 L-4 -30 L-26 -8 Z"), 0.8));
        folder.picture(path + "btn_freespin.png", withSign(button(190, 110, orange, 34), icon::gift(), 0.66));
        folder.picture(path + "bkg_table.png", cabinet(machine));
        Canvas shade(1240, 530);
        shade.fill(box(18, 14, 1204, 496, 28), faded(black, 0.6));
        folder.picture(path + "bkg_table_black.png", shade);
        folder.picture(path + "bkg_popup_rule.png", plate(1000, 620, mix(colour, deep, 0.4), 34));
        folder.picture(path + "btnleft.png",
                       withSign(button(90, 60, gold, 20), icon::next().mirrored(), 0.36));
        folder.picture(path + "bgIcon.png", frame(200, 186, gold, 5, 18));
        for (int page = 1; page <= 3; page++)
            folder.picture(path + "rule" + std::to_string(page) + ".png", rulePage(machine.game, page));
        for (int symbol = 0; symbol <= 12; symbol++) {
            folder.picture(path + std::to_string(symbol) + ".png",
                           slotSymbol(machine.game, symbol, 180, 170));
        }
    }
}
