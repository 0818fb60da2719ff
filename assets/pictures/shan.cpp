// Both Shan tables.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// The tails go down first: they run to x 52 while the band starts at 32, so 20 pixels of either
// one lie beneath it and no gap shows at the joint.
Canvas ribbon() {
    Canvas canvas(320, 64);
    for (const Shape& end : {polygon({{0, 14}, {52, 14}, {52, 58}, {0, 58}, {16, 36}})}) {
        canvas.fill(end, darker(red, 0.35));
        // Mirroring turns x into -x, so the copy has to move by the width of the canvas: the notch
        // at 16 comes out at 304.
        canvas.fill(end.mirrored().moved(320, 0), darker(red, 0.35));
    }
    const Shape band = box(32, 3, 256, 48, 8);
    lift(canvas, band, 3);
    enamel(canvas, band, red, 2.5);
    canvas.fill(box(38, 9, 244, 36, 5).line(1.5), faded(goldLight, 0.7));
    return canvas;
}

// Eight and nine points, the hands that win at once.
Canvas shanMark(int points) {
    Canvas canvas(164, 64);
    // Radius 22 is half of the height, which makes the ends round. The face below lies 3.5 further
    // in and gives up 3.5 of the radius too, so that the rim keeps an even width around the bends.
    const Shape shape = box(8, 9, 148, 44, 22);
    canvas.shadow(shape, faded(gold, 0.9), 4);
    metal(canvas, shape, 2.5);
    const Shape face = box(11.5, 12.5, 141, 37, 18.5);
    canvas.fill(face, Ink::down({red, darker(red, 0.45)}));
    canvas.inner(face, faded(night, 0.5), 3, 0, 2);
    const std::string text = translated("SHAN ", "សាន ") + std::to_string(points);
    sign(canvas, fittedLetters(text, 82, 31, 28, 118), Ink::down({white, goldLight}), 1.5);
    return canvas;
}

Canvas resultPlate() {
    Canvas canvas(116, 38);
    const Shape shape = box(3, 2, 110, 32, 12);
    lift(canvas, shape, 2);
    metal(canvas, shape, 1.5);
    canvas.fill(box(5, 4, 106, 28, 10), Ink::down({white, goldLight}));
    return canvas;
}

// Behind the seat of the player who holds the bank.
Canvas bankerFrame() {
    Canvas canvas(166, 203);
    // Seven pixels stay free on every side for the golden glow, which the edge of the canvas would
    // cut off.
    const Shape shape = box(7, 7, 152, 189, 22);
    canvas.shadow(shape, faded(gold, 0.8), 4);
    metal(canvas, shape, 2);
    canvas.fill(box(10, 10, 146, 183, 19), Ink::down({red, darker(red, 0.55)}));
    return canvas;
}

Canvas timerPlate() {
    Canvas canvas(120, 60);
    const Shape shape = box(2, 2, 116, 54, 18);
    lift(canvas, shape, 2);
    metal(canvas, shape, 1.5);
    canvas.fill(box(4, 4, 112, 50, 16), Ink::down({surface, night}));
    return canvas;
}

// Draws the empty box or the mark alone, never the two together; make() saves them as separate
// pictures.
Canvas tick(int width, int height, bool isBox) {
    Canvas canvas(width, height);
    if (!isBox) {
        // Scaled around its own origin and only then moved to the middle; the other way round the
        // scale would shrink the offset too.
        sign(canvas, icon::check().scaled(0.36).moved(width / 2.0, height / 2.0), accent, 1);
        return canvas;
    }
    const Shape shape = box(3, 3, width - 6, height - 7, 9);
    canvas.shadow(shape, faded(night, 0.4), 2, 0, 1.5);
    canvas.fill(shape, Ink::down({sheetShade, white}));
    return canvas;
}

// One chip of the slider's stack, seen from the side and a little from above. It lies on its side.
Canvas stackedChip() {
    Canvas canvas(73, 96);
    // Everything is drawn upright around 0, 0, 84 wide and 42 high, and turned by 90 degrees as a
    // whole. On the canvas it is 84 high, which leaves 6 pixels above and below.
    canvas.at(36.5, 48, 1, 90, [&] {
        const Shape top = ellipse(0, -7, 42, 14);
        const Shape side = box(-42, -7, 84, 14) + ellipse(0, 7, 42, 14);
        canvas.shadow(side, faded(night, 0.6), 2, 0, 2);
        canvas.fill(side, Ink::across({darker(red, 0.5), red, darker(red, 0.15), darker(red, 0.55)}));
        // The strips overshoot the lower rim, 23 against 21, and the clip trims them; the top
        // face, painted later, hides their upper ends. The outer two are narrower and darker
        // because the side turns away there.
        canvas.inside(side, [&] {
            canvas.fill(box(-7, -7, 14, 30), paper);
            canvas.fill(box(-36, -7, 9, 30) + box(27, -7, 9, 30), darker(paper, 0.2));
        });
        canvas.fill(top, Ink::down({red, lighter(red, 0.2)}));
        canvas.inside(top, [&] {
            // Six spots, 20 degrees wide and 60 apart, drawn for a round chip and then squeezed to
            // a third, the ratio 14 : 42 of the top ellipse. Their radius of 44 passes the edge,
            // and the clip trims it. The move follows the squeeze, or -7 would be squeezed as
            // well.
            for (int i = 0; i < 6; i++) {
                canvas.fill(pie(0, 0, 44, i * 60 - 10, i * 60 + 10, 32).scaled(1, 1 / 3.0).moved(0, -7),
                            paper);
            }
        });
        canvas.fill(ellipse(0, -7, 24, 8), Ink::down({goldLight, gold}));
    });
    return canvas;
}

Canvas sliderHandle() {
    Canvas canvas(76, 76);
    // The tip at x 3 points left. The two arrows mirror each other around y 37, the centre of the
    // disc, so a move of the disc has to take them along.
    const Shape shape = circle(42, 37, 28) + rounded({{3, 37}, {24, 20}, {24, 54}}, 3);
    lift(canvas, shape, 4);
    metal(canvas, shape, 2.5);
    canvas.fill(rounded({{42, 18}, {54, 33}, {30, 33}}, 2) + rounded({{42, 56}, {54, 41}, {30, 41}}, 2),
                darker(goldDark, 0.4));
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    const std::string path = "img/game/shan2/";
    Canvas panel(384, 720);
    panel.fill(Ink::across({deep, surface}));
    panel.fill(box(0, 0, 3, 720), Ink::down({goldDark, gold, goldLight, gold, goldDark}));
    folder.picture(path + "bg_slide_shan2.png", panel);
    folder.picture(path + "ribbon.png", ribbon());
    // Only these two carry a translated word, so they alone are drawn in here.
    folder.inBothLanguages([&] {
        folder.picture(path + "shan8en.png", shanMark(8));
        folder.picture(path + "shan9en.png", shanMark(9));
    });
    folder.picture(path + "bg_timer.png", timerPlate());
    folder.picture(path + "bgr_chip_button.png", plate(620, 130, surface, 40));
    folder.picture(path + "bg_dealer.png", bankerFrame());
    folder.picture(path + "bg_result_pos.png", resultPlate());
    Canvas clock(130, 130);
    clock.fill(circle(65, 65, 62), Ink::round({raised, deep}, 0.5, 0.4, 0.6));
    clock.inner(circle(65, 65, 62), faded(night, 0.7), 8, 0, 5);
    folder.picture(path + "bg_time_select.png", clock);
    // The underscore keeps ring() callable: a canvas named ring would hide the function on the
    // next line.
    Canvas ring_(130, 130);
    ring_.fill(ring(65, 65, 64, 9), Ink::down({goldLight, gold}));
    folder.picture(path + "bord_select.png", ring_);
    folder.picture(path + "tick_bg.png", tick(44, 44, true));
    folder.picture(path + "tick_ic.png", tick(40, 36, false));
    folder.picture(path + "chip_slide.png", stackedChip());
    folder.picture(path + "slide_handle.png", sliderHandle());
    Canvas line(64, 2);
    line.fill(faded(goldLight, 0.3));
    folder.picture(path + "line.png", line);
    folder.picture(path + "bg_slide.png", field(468, 104, faded(night, 0.75), 30));
    folder.picture(path + "bg_chip.png", plate(100, 60, mist, 18));
    folder.picture("img/game/pokdeng/bonus.png", [] {
        Canvas canvas(80, 80);
        const Shape shape = starShape(40, 39, 37, 30, 14);
        lift(canvas, shape, 3);
        enamel(canvas, shape, orange, 3);
        canvas.fill(circle(40, 39, 28), Ink::down({white, goldLight, gold}));
        return canvas;
    }());

    folder.picture("img/game/rummy/sp_card_eat.png", roundButton(50, icon::check(), accent, 0.5));
    folder.picture("img/game/rummy/sp_card_lock.png", roundButton(50, icon::lock(), orange, 0.52));
}
