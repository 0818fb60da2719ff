// Start, sign-in and the screens shown while a game's pack is loaded.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// A coin or a chip in the air: turned away from the eye, so that its edge shows.
void tumbling(Canvas& canvas, const Canvas& face, Colour side, Spot spot, double size, double degrees) {
    // The height is multiplied before it is divided, since 2 / 3 on its own would be 0 in whole
    // numbers. A face 120 high becomes 80 high. The ellipse of the side below uses the same two
    // thirds, so the two have to change together.
    const Canvas flat = face.resized(face.width(), face.height() * 2 / 3);
    // Dividing by the face's width makes size the width on the picture, whatever size the face was
    // painted at: a face 120 wide with size 70 is drawn at about 0.58.
    canvas.at(spot.x, spot.y, size / face.width(), degrees, [&] {
        const double radius = face.width() * 0.45;
        // The side is the squashed disc lowered by a fifth of the radius, plus a box that fills
        // the gap at the left and right between the two heights. The face goes on afterwards and
        // covers the upper part, which leaves the side showing as a crescent below.
        canvas.fill(
            ellipse(0, radius * 0.2, radius, radius * 2 / 3) + box(-radius, 0, radius * 2, radius * 0.2),
            Ink::across({darker(side, 0.55), side, darker(side, 0.3), darker(side, 0.6)}));
        canvas.put(flat, 0, 0, 1);
    });
}

// The setting is the shape grown by its own outline. The stone is then filled over it, so the
// metal stays visible only outside the stone's edge. The gleam is measured from the bounds, so it
// follows the stone's size: an ellipse with radii 11 and 7 has bounds of 22 by 14 and gets a gleam
// with radii of about 2.9 and 1.5.
void jewel(Canvas& canvas, const Shape& shape, Colour colour) {
    const Box bounds = shape.bounds();
    canvas.shadow(shape.line(6), faded(woodDark, 0.7), 3, 0, 2);
    metal(canvas, shape + shape.line(6), 1.2);
    canvas.fill(shape, Ink::round({lighter(colour, 0.4), colour, darker(colour, 0.6)}, 0.6, 0.7, 0.7));
    canvas.inner(shape, faded(night, 0.6), 3, 0, 2);
    canvas.fill(ellipse(bounds.x + bounds.width * 0.4, bounds.y + bounds.height * 0.32, bounds.width * 0.13,
                        bounds.height * 0.11),
                faded(white, 0.85));
}

// About 300 wide, the middle of its band at 0, 0.
void royalCrown(Canvas& canvas) {
    const Ink polish =
        Ink::across({goldDark, gold, goldLight, gold, mix(gold, goldDark, 0.4), gold, goldDark});
    const Shape cap = svg("M-112 -20 C-140 -110 -60 -132 0 -128 C60 -132 140 -110 112 -20 Z");
    canvas.fill(cap, Ink::round({red, feltRed, darker(feltRed, 0.6)}, 0.42, 0.1, 0.6));

    const Shape points =
        svg("M-108 0 C-114 -40 -130 -80 -150 -112 C-122 -76 -84 -52 -78 -136 C-62 -56 -18 -60 0 -164 "
            "C18 -60 62 -56 78 -136 C84 -52 122 -76 150 -112 C130 -80 114 -40 108 0 Z");
    canvas.shadow(points, faded(night, 0.6), 6, 0, 3);
    canvas.fill(points + points.line(4), polish);
    canvas.inner(points, faded(goldDark, 0.9), 6, -2, -3);
    canvas.inner(points, faded(white, 0.8), 2, 2, 2);
    // One ball for each tip of the outline above, 4 higher than the tip: the tip at -150, -112
    // gets its ball at -150, -116. The middle ball, at x = 0, is the larger one. The first entry
    // makes these pairs of whole numbers, so a fraction in a later entry would not be kept.
    for (const auto& [x, y] : {std::pair{-150, -116}, {-78, -140}, {0, -168}, {78, -140}, {150, -116}})
        canvas.fill(circle(x, y, x ? 11 : 14),
                    Ink::round({white, goldLight, gold, goldDark}, 0.36, 0.3, 0.75));
    jewel(canvas, icon::spade().scaled(0.42).moved(0, -56), royal);
    for (const double x : {-72.0, 72.0}) jewel(canvas, icon::diamond().scaled(0.28).moved(x, -50), red);

    // The band is filled after the cap and the points because it has to hide their lower edges.
    const Shape band = svg("M-114 -22 Q0 0 114 -22 L108 14 Q0 38 -108 14 Z");
    canvas.shadow(band, faded(woodDark, 0.8), 5, 0, -1);
    canvas.fill(band, polish);
    canvas.inner(band, faded(goldDark, 0.8), 8);
    for (const char* rim : {"M-114 -22 Q0 0 114 -22", "M-108 14 Q0 38 108 14"})
        metal(canvas, svg(rim).line(9), 2);
    // The stones follow the sag of the band. Its middle is at about y = 7.5 in the centre and 0.6
    // at x = 86, and 8 - i * i * 1.7 gives 8 and 1.2 there. For i = -1 the remainder is -1, which
    // still counts as true, so the small green-side accent stones fall at -43 and 43 and the large
    // red ones between and outside them.
    for (int i = -2; i <= 2; i++)
        jewel(canvas, ellipse(i * 43, 8 - i * i * 1.7, i % 2 ? 6 : 11, 7), i % 2 ? accent : red);
}

// A royal flush under the crown, between stacks of chips.
Canvas art() {
    Canvas canvas(680, 648);
    rays(canvas, 350, 300, 300, gold, 20, 0.42);
    fan(canvas, 350, 388, 272, 16, {{10, "co"}, {11, "co"}, {12, "co"}, {13, "co"}, {1, "co"}});
    // The crown is drawn round its own 0, 0, so this one call places, shrinks and tilts it
    // together with its shadow. It comes after the fan so that the shadow falls on the cards.
    canvas.at(344, 200, 0.94, -5, [&] {
        canvas.shadow(ellipse(0, 26, 112, 16), faded(night, 0.6), 12);
        royalCrown(canvas);
    });
    canvas.put(chipPile(270, 220, 7), 168, 516, 1);
    canvas.put(chipPile(240, 190, 6), 530, 530, 1);
    canvas.put(chipPile(170, 130, 3), 350, 568, 1);
    const Canvas money = coin(120);
    for (const auto& [spot, size, degrees] : {std::tuple{Spot{112, 150}, 70, -35},
                                              {{590, 130}, 80, 30},
                                              {{640, 300}, 48, -20},
                                              {{520, 44}, 42, 50}})
        tumbling(canvas, money, gold, spot, size, degrees);
    tumbling(canvas, chip(160, red), red, {70, 268}, 92, 28);
    tumbling(canvas, chip(160, blue), blue, {572, 220}, 62, -32);
    sparkle(canvas, 326, 40, 24);
    sparkle(canvas, 470, 84, 15);
    sparkle(canvas, 236, 216, 16);
    return canvas;
}

Canvas mainButton(Colour colour, const Shape& sign_) {
    Canvas canvas = button(380, 105, colour, 32);
    const Shape disc = circle(56, 49, 30);
    sunk(canvas, disc, faded(night, 0.28));
    sign(canvas, sign_.scaled(0.36).moved(56, 49), white, 2);
    return canvas;
}

Canvas form() {
    Canvas canvas(560, 700);
    // The bounds end at 8 + 720 = 728 while the canvas is 700 high, so the panel runs off the foot
    // of the picture and its lower edge is not seen. The shape and the rim take the same bounds,
    // which keeps the rim on the edge.
    const Box bounds{10, 8, 540, 720};
    const Shape shape = popupShape(bounds);
    lift(canvas, shape, 6, 0.6);
    canvas.fill(shape, Ink::down({royal, mix(royal, deep, 0.5), mix(royal, deep, 0.8)}));
    canvas.inside(shape, [&] { fanPattern(canvas, 72, faded(gold, 0.06)); });
    popupRim(canvas, bounds);
    return canvas;
}

Canvas flag(bool isEnglish) {
    Canvas canvas(120, 120);
    const Shape disc = circle(60, 58, 52);
    lift(canvas, disc, 4);
    canvas.inside(disc, [&] {
        if (isEnglish) {
            canvas.fill(rgb(0x1f3b8c));
            // Both white diagonals come before both red ones. Done one diagonal at a time, the
            // second white stroke would cut through the first red one where they cross at 60, 58.
            // The upright cross follows for the same reason: white 34 wide, then red 19, which
            // leaves 7.5 of white on either side.
            for (const Shape& cross : {svg("M0 0 L120 116"), svg("M120 0 L0 116")})
                canvas.fill(cross.line(22), white);
            for (const Shape& cross : {svg("M0 0 L120 116"), svg("M120 0 L0 116")})
                canvas.fill(cross.line(8), cardRed);
            canvas.fill(svg("M60 0 L60 120").line(34) + svg("M0 58 L120 58").line(34), white);
            canvas.fill(svg("M60 0 L60 120").line(19) + svg("M0 58 L120 58").line(19), cardRed);
        } else {
            canvas.fill(rgb(0x1f3b8c));
            canvas.fill(box(0, 31, 120, 54), cardRed);
            // The temple with its three towers.
            const Shape tower = svg("M-7 0 L-6 -12 C-5 -20 -2 -24 0 -29 C2 -24 5 -20 6 -12 L7 0 Z");
            canvas.fill(tower.scaled(1.15).moved(60, 70) + tower.scaled(0.85).moved(41, 70) +
                            tower.scaled(0.85).moved(79, 70) + box(27, 68, 66, 5) + box(22, 74, 76, 5),
                        white);
            canvas.fill(box(56.5, 60, 7, 8, 3) + box(38.5, 62, 5, 6, 2) + box(76.5, 62, 5, 6, 2), cardRed);
        }
    });
    canvas.inside(disc, [&] {
        canvas.fill(ellipse(48, 20, 62, 36), Ink::down({faded(white, 0.45), faded(white, 0.04)}));
    });
    metal(canvas, ring(60, 58, 54, 5), 1.5);
    return canvas;
}

// The drawing is laid out on 400 by 200 and scaled as a whole, so the numbers inside stay the same
// for any size. A size of 1.2 gives a canvas of 480 by 240; a fraction of a pixel would be cut off
// by the cast.
Canvas logo(double size) {
    Canvas canvas(static_cast<int>(400 * size), static_cast<int>(200 * size));
    canvas.at(0, 0, size, 0, [&] {
        rays(canvas, 200, 98, 97, gold, 16, 0.45);
        const Shape crown = icon::crown().moved(200, 54);
        lift(canvas, crown, 4);
        metal(canvas, crown, 3);
        for (const double x : {176.0, 200.0, 224.0})
            canvas.fill(icon::diamond().scaled(0.13).moved(x, 71), Ink::down({lighter(red, 0.5), red}));
        title(canvas, fittedLetters("TALVORA", 200, 136, 84, 366), gold, 3);
        sparkle(canvas, 350, 104, 16);
        sparkle(canvas, 48, 154, 10);
    });
    return canvas;
}

void loadScreens(const Folder& folder) {
    const std::string path = "img/load_update/";
    // Draws one loading screen in a fixed order: the foyer in the game's light, rays, the game's
    // own objects, then a shade over the foot from y = 560 to 720. The shade comes last so that it
    // also darkens the chips that stand low. The positions used here and in the draw functions
    // count on a picture of 1280 by 720.
    const auto scene = [&](const std::string& name, Colour light, const std::function<void(Canvas&)>& draw) {
        Canvas canvas = foyer(light);
        canvas.shine([&] { rays(canvas, 640, 310, 560, mix(gold, light, 0.4), 22, 0.3); });
        draw(canvas);
        canvas.fill(box(0, 560, 1280, 160), Ink::down({faded(night, 0), faded(night, 0.8)}));
        folder.picture(path + name + ".jpg", canvas);
    };
    scene("tienlen", mix(surface, teal, 0.35), [](Canvas& canvas) {
        fan(canvas, 640, 300, 300, 9,
            {{3, "bich"}, {10, "tep"}, {11, "ro"}, {12, "co"}, {13, "bich"}, {1, "co"}, {2, "co"}});
        canvas.put(chipPile(260, 210, 7), 300, 480, 1);
        canvas.put(chipPile(260, 210, 6), 980, 480, 1);
    });
    scene("roulette", mix(surface, red, 0.3), [](Canvas& canvas) {
        canvas.put(rouletteWheel(430), 640, 300, 1);
        canvas.put(chipPile(240, 200, 7), 300, 470, 1);
        canvas.put(chipPile(240, 200, 5), 980, 470, 1);
    });
    scene("baccarat", mix(surface, purple, 0.35), [](Canvas& canvas) {
        canvas.at(510, 330, 1, 0, [&] { fan(canvas, 0, 0, 290, 14, {{9, "co"}, {13, "bich"}}); });
        canvas.at(780, 330, 1, 0, [&] { fan(canvas, 0, 0, 290, 14, {{8, "tep"}, {12, "ro"}}); });
        canvas.put(chipPile(240, 200, 6), 645, 500, 1);
    });
    scene("blackjack", mix(surface, accent, 0.25), [](Canvas& canvas) {
        fan(canvas, 640, 290, 340, 17, {{1, "bich"}, {11, "co"}});
        canvas.put(chipPile(240, 200, 7), 350, 470, 1);
        canvas.put(chipPile(240, 200, 4), 930, 470, 1);
    });
    scene("maubinh", mix(surface, orange, 0.22), [](Canvas& canvas) {
        fan(canvas, 640, 190, 170, 11, {{12, "co"}, {12, "ro"}, {12, "bich"}});
        fan(canvas, 640, 310, 180, 11, {{5, "tep"}, {6, "co"}, {7, "ro"}, {8, "bich"}, {9, "tep"}});
        fan(canvas, 640, 440, 190, 11, {{10, "co"}, {11, "co"}, {12, "co"}, {13, "co"}, {1, "co"}});
    });
    scene("slot", mix(surface, pink, 0.25), [](Canvas& canvas) {
        const Shape frame_ = box(330, 130, 620, 320, 44);
        lift(canvas, frame_, 10);
        metal(canvas, frame_, 6);
        // The reels start at x = 362, 552 and 742 and are 176 wide, which leaves gaps of 14 and an
        // even 32 to the frame at both sides. The sevens use the same step of 190 from 450, the
        // middle of the first reel, so both steps must change together.
        for (int i = 0; i < 3; i++) {
            const Shape reel = box(362 + i * 190, 162, 176, 256, 20);
            canvas.fill(reel, Ink::down({rgb(0xb9bfdc), white, white, rgb(0xb9bfdc)}));
            canvas.inner(reel, faded(night, 0.6), 14, 0, 6);
            title(canvas, letters("7", 450 + i * 190, 290, 210), red, 5);
        }
        canvas.put(chipPile(260, 200, 7), 640, 520, 1);
    });

    // The empty and the full bar share a canvas size of 800 by 40. The full one is inset by 3 from
    // the track, so with both pictures at the same place it lies within the groove.
    const Shape track = box(2, 2, 796, 35, 17);
    Canvas off(800, 40);
    sunk(off, track, faded(night, 0.8));
    off.fill(track.line(2), faded(gold, 0.6));
    folder.picture(path + "bar_off.png", off);
    Canvas full(800, 40);
    metal(full, box(5, 5, 790, 29, 14), 2);
    full.fill(box(12, 8, 776, 9, 5), faded(white, 0.4));
    folder.picture(path + "bar_full.png", full);
    folder.picture(path + "icon_download.png", roundButton(80, icon::download(), accent, 0.46));
}

}  // namespace

void make(const Folder& folder) {
    const std::string path = "img/login/";
    // One canvas serves two files, so the order matters: bg.jpg takes the plain terrace, and only
    // then is the logo put on for bkg_default.jpg.
    Canvas backdrop = terrace();
    folder.picture(path + "bg.jpg", backdrop);
    backdrop.put(logo(1.2), 400, 166);
    folder.picture("img/bkg_default.jpg", backdrop);
    folder.picture(path + "art.png", art());
    folder.picture(path + "btn_fb.png", mainButton(blue, icon::people()));
    folder.picture(path + "btn_login.png", mainButton(purple, icon::person()));
    folder.picture(path + "btn_playnow.png", mainButton(accent, icon::play()));
    folder.picture(path + "ic_fb.png", signPicture(40, 40, icon::share()));
    folder.picture(path + "bg_form.png", form());
    folder.picture(path + "btn_close.png", closeButton());
    folder.picture(path + "btn_confirm.png", button(260, 90, accent, 28));
    folder.picture(path + "edit_login.png", field(440, 80, mix(deep, night, 0.4), 22));
    folder.picture(path + "tag.png", [] {
        Canvas canvas(150, 56);
        const Shape shape = box(3, 2, 144, 47, 23);
        lift(canvas, shape, 2.5);
        enamel(canvas, shape, red, 2.5);
        return canvas;
    }());
    folder.picture(path + "logo.png", logo(1));
    folder.picture(path + "EN.png", flag(true));
    folder.picture(path + "KH.png", flag(false));
    loadScreens(folder);
}
