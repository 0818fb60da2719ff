// The table lobby.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// A bet level: the range stands above, the stake in the middle, the players below.
Canvas betButton(int number) {
    const Colour colours[] = {mix(accent, teal, 0.4), mix(blue, purple, 0.25), mix(purple, red, 0.35)};
    // The number runs from 1 to 3 and picks both the colour here and the suit further down: 1
    // gives colours[0] with the club, 3 gives colours[2] with the spade. Callers must keep to that
    // range, as the loop in make() does, and a fourth level needs a new entry in both arrays.
    const Colour colour = colours[number - 1];
    Canvas canvas(280, 170);
    const Shape shape = box(4, 2, 272, 160, 30);
    lift(canvas, shape, 3);
    // A darker copy goes down 4 lower, before the face. The face ends at y = 162 and the copy at
    // 166, so just a narrow lip shows beneath and the button looks thick. Filled after the face,
    // the copy would cover it.
    canvas.fill(shape.moved(0, 4), darker(colour, 0.6));
    canvas.fill(shape, Ink::down({lighter(colour, 0.1), colour, darker(colour, 0.4)}));
    canvas.inside(shape, [&] {
        rays(canvas, 140, 84, 190, lighter(colour, 0.6), 14, 0.25);
        const Shape suits[] = {icon::club(), icon::diamond(), icon::spade()};
        canvas.fill(suits[number - 1].scaled(1.5).turned(-14).moved(240, 118), faded(white, 0.08));
        canvas.fill(suits[number - 1].scaled(1.0).turned(12).moved(30, 30), faded(white, 0.06));
    });
    const Shape window = box(22, 55, 236, 58, 22);
    sunk(canvas, window, faded(night, 0.5));
    canvas.fill(window.line(2), faded(gold, 0.7));
    canvas.inner(shape, faded(white, 0.6), 2.5, 0, 2.5);
    return canvas;
}

// A private room: a table seen from above at the left, stake and players at the right.
Canvas roomButton(int number) {
    const Colour colours[] = {mix(accent, deep, 0.35), mix(blue, deep, 0.3), mix(purple, deep, 0.3)};
    const Colour colour = colours[number - 1];
    Canvas canvas(300, 160);
    const Shape shape = box(4, 2, 292, 150, 28);
    lift(canvas, shape, 3);
    canvas.fill(shape, Ink::down({lighter(colour, 0.12), colour, darker(colour, 0.35)}));
    canvas.inner(shape, faded(white, 0.5), 2, 0, 2);
    canvas.fill(box(6, 4, 288, 146, 26).line(2), faded(gold, 0.5));
    canvas.at(52, 76, 0.78, 0, [&] {
        for (int i = 0; i < 4; i++) {
            // The circle's middle is 46 away from 0, 0, so turning it carries it round the table:
            // the seats land at 45, 135, 225 and 315 degrees. They reach in to 46 - 11 = 35, and
            // the table top of radius 37 is drawn after them to cover their inner edges.
            const Shape seat = circle(0, -46, 11).turned(i * 90 + 45);
            lift(canvas, seat, 1.5);
            enamel(canvas, seat, lighter(colour, 0.35), 1.5);
        }
        lift(canvas, circle(0, 0, 37), 3);
        canvas.fill(circle(0, 0, 37), Ink::down({lighter(wood, 0.2), woodDark}));
        cloth(canvas, circle(0, 0, 31), felt);
        canvas.fill(icon::spade().scaled(0.3), faded(goldLight, 0.8));
    });
    sunk(canvas, box(92, 34, 178, 52, 18), faded(night, 0.45));
    sign(canvas, icon::person().scaled(0.28).moved(156, 110), white, 1);
    return canvas;
}

// Two notched tails with the band laid over them. At 216 by 40 the fold is 22: the left tail runs
// from x = 0 to 30.8 and the band starts at 17.6, so the band hides the tail's straight end. The
// tails must therefore be filled first. The right one is the left one mirrored, then moved back
// into the picture by the full width.
Canvas ribbon(int width, int height) {
    Canvas canvas(width, height);
    const double fold = height * 0.55;
    for (const Shape& end : {polygon({{0, 8.0},
                                      {fold * 1.4, 8},
                                      {fold * 1.4, height - 1.0},
                                      {0, height - 1.0},
                                      {fold * 0.5, height / 2.0 + 4}})}) {
        canvas.fill(end, darker(red, 0.3));
        canvas.fill(end.mirrored().moved(width, 0), darker(red, 0.3));
    }
    const Shape band = box(fold * 0.8, 1, width - fold * 1.6, height - 7, 6);
    lift(canvas, band, 2);
    enamel(canvas, band, red, 2);
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    const std::string path = "img/lobby/";
    folder.picture(path + "bkg_lobby.jpg", cardRoom());
    for (int i = 1; i <= 3; i++) {
        folder.picture(path + "bkg_bet_" + std::to_string(i) + ".png", betButton(i));
        folder.picture(path + "bkg_table_vip_" + std::to_string(i) + ".png", roomButton(i));
    }
    folder.picture(path + "bkg_border_bet.png", frame(296, 186, gold, 6, 34));
    folder.picture(path + "btn_search.png", [] {
        Canvas canvas = button(70, 60, blue, 18);
        sign(canvas, icon::magnifier().scaled(0.36).moved(35, 28), white, 1.5);
        return canvas;
    }());
    folder.picture(path + "btn_playnow.png", button(300, 90, accent, 30));
    folder.picture(path + "bkg_edit_find.png", field(220, 60, faded(night, 0.75), 20));
    folder.picture(path + "btn_back.png", signPicture(60, 50, icon::back(), Ink::down({goldLight, gold})));
    folder.picture(path + "icon_per.png", signPicture(36, 36, icon::person()));
    folder.picture(path + "sp_good_choice.png", ribbon(216, 40));
    folder.picture(path + "bkg_money.png", field(320, 50, faded(night, 0.6), 18));
    folder.picture(path + "bkg_left.png", [] {
        Canvas canvas(280, 640);  // the last 40 are room for the tables beside it
        canvas.fill(box(0, 0, 240, 640), Ink::across({faded(night, 0.85), faded(deep, 0.8)}));
        // The strip is 3 wide from x = 238, so it covers the panel's edge at 240. Its first and
        // last colours are gold at no strength, which makes the line die away at the top and the
        // bottom.
        canvas.fill(box(238, 0, 3, 640), Ink::down({faded(gold, 0), gold, goldLight, gold, faded(gold, 0)}));
        return canvas;
    }());
    folder.picture(path + "icon_lock_private.png", roundButton(48, icon::lock(), orange, 0.54));
}
