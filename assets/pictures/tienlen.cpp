// The Tien Len table.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// Paints the pictures of the Tien Len table: a panel for the countdown, the sort button, a
// sleeping face, a score box and the mark for a pass. Each painter returns a finished canvas, and
// the entry at the end saves it under img/game/tienlen/. The pass mark is the one with a
// translated word, so it is made in both languages.
Canvas countdownPanel() {
    Canvas canvas(320, 180);
    const Shape shape = box(5, 4, 310, 166, 26);
    lift(canvas, shape, 4);
    canvas.fill(shape, Ink::down({faded(raised, 0.96), faded(deep, 0.96)}));
    canvas.fill(shape.line(3), Ink::down({goldLight, gold, goldDark}));
    canvas.inner(shape, faded(white, 0.3), 2, 0, 3);
    return canvas;
}

Canvas sortButton() {
    Canvas canvas = button(100, 90, blue, 24);
    canvas.at(50, 41, 1, 0, [&] {
        // Three cards in a fan, turned by -16, 0 and 16 degrees. The outer two sit 3 lower, at -1
        // against -4. The right card is painted last and lies on top.
        for (int i = -1; i <= 1; i++) {
            const Shape one = box(-13, -20, 26, 38, 5).turned(i * 16).moved(i * 15, std::abs(i) * 3 - 4);
            canvas.shadow(one, faded(night, 0.5), 3, 0, 1);
            canvas.fill(one, Ink::down({white, sheetShade}));
        }
        // The spade takes the right card's turn of 16 and its shift of 15, so it must change with
        // the fan.
        canvas.fill(icon::spade().scaled(0.17).turned(16).moved(15, -2), cardBlack);
        const Shape arrows = svg("M-18 25 L18 25").line(4.5) + svg("M-12 19 L-18 25 L-12 31").line(4.5) +
                             svg("M12 19 L18 25 L12 31").line(4.5);
        sign(canvas, arrows, goldLight, 1);
    });
    return canvas;
}

// The player sleeps: tap, or leave the table.
Canvas sleeper() {
    Canvas canvas(200, 200);
    const Shape disc = circle(100, 98, 90);
    lift(canvas, disc, 5);
    canvas.fill(disc, Ink::round({lighter(purple, 0.2), mix(purple, deep, 0.45), deep}, 0.4, 0.3, 0.8));
    canvas.inside(disc, [&] {
        // A circle less a second one, shifted up and to the right, leaves the crescent of a moon.
        canvas.fill(circle(62, 56, 24) - circle(73, 48, 22), Ink::down({goldLight, gold}));
        for (const auto& [x, y, size] :
             {std::tuple{120.0, 34.0, 3.0}, {40.0, 104.0, 2.4}, {166.0, 100.0, 2.6}, {92.0, 24.0, 2.0}})
            canvas.fill(circle(x, y, size), white);
    });
    const Shape face = circle(100, 118, 46);
    lift(canvas, face, 4);
    canvas.fill(face, Ink::round({rgb(0xfff0a8), rgb(0xffcf3e), rgb(0xe88a12)}, 0.4, 0.3, 0.8));
    for (const double x : {82.0, 118.0})
        canvas.fill(svg("M-10 0 Q0 9 10 0").line(4.5).moved(x, 112), rgb(0x5a2e08));
    canvas.fill(ellipse(100, 136, 8, 9), rgb(0x7a3a10));
    // The letters grow from 26 to 38 as they rise. They are drawn outside the clip, because the
    // last one stands at the edge of the disc and would be cut.
    for (const auto& [x, y, size] :
         {std::tuple{138.0, 82.0, 26.0}, {154.0, 60.0, 32.0}, {172.0, 34.0, 38.0}}) {
        const Shape letter = letters("Z", x, y, size);
        sign(canvas, letter, white, 1.5);
    }
    // The rim comes last, so it passes over the edge of the disc and whatever reaches it.
    metal(canvas, ring(100, 98, 92, 7), 2);
    return canvas;
}

Canvas scoreBox() {
    Canvas canvas(100, 60);
    // The fifth point, at the left, makes the box a tag that points that way.
    const Shape shape = rounded({{14, 2}, {97, 2}, {97, 53}, {14, 53}, {1, 27}}, 8);
    lift(canvas, shape, 2);
    enamel(canvas, shape, red, 2);
    return canvas;
}

// What a player said: dark and flat, so that nobody takes it for the button.
Canvas passMark() {
    Canvas canvas(120, 60);
    const Shape shape = box(3, 5, 114, 46, 10);
    lift(canvas, shape, 2.5);
    canvas.fill(shape, faded(night, 0.92));
    // A line of 2 on a box 1 further in ends exactly at the edge of the dark shape.
    canvas.fill(box(4, 6, 112, 44, 9).line(2), faded(mist, 0.55));
    // 28 is the middle of the shape, which runs from 5 to 51, not of the canvas.
    canvas.fill(fittedLetters(upperCase(translated("txt_pass")), 60, 28, 27, 92), mist);
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    const std::string path = "img/game/tienlen/";
    folder.picture(path + "bkg_time.png", countdownPanel());
    folder.picture(path + "btn_sort.png", sortButton());
    folder.picture(path + "icon_forma.png", sleeper());
    folder.picture(path + "bkg_score.png", scoreBox());
    folder.inBothLanguages([&] { folder.picture(path + "sp_pass.png", passMark()); });
}
