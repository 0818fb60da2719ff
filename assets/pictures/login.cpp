// Start, sign-in and the screens shown while a game's pack is loaded.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

void coinRain(Canvas& canvas, const std::vector<std::pair<Spot, double>>& coins) {
    for (const auto& [spot, size] : coins)
        canvas.put(coin(120).resized(static_cast<int>(size), static_cast<int>(size)), spot.x, spot.y, 1,
                   spot.x * 0.7);
}

Person hostess() {
    Person person;
    person.isWoman = true;
    person.hair = Hair::wavy;
    person.hairColour = rgb(0x5b2a16);
    person.dress = Dress::gown;
    person.dressColour = rgb(0xc2263e);
    person.hasEarrings = true;
    person.hat = Hat::tiara;
    person.eyes = rgb(0x2c7a55);
    return person;
}

Canvas art() {
    Canvas canvas(680, 648);
    rays(canvas, 322, 275, 272, gold, 18, 0.4);
    canvas.at(322, 268, 2.08, 0, [&] { portrait(canvas, hostess()); });
    // Her shoulders sink into cards and chips.
    fan(canvas, 322, 540, 190, 15, {{10, "bich"}, {11, "bich"}, {12, "bich"}, {13, "bich"}, {1, "bich"}});
    canvas.put(chipPile(230, 190, 7), 100, 554, 1);
    canvas.put(chipPile(230, 190, 6), 532, 552, 1);
    coinRain(canvas, {{{70, 130}, 74},
                      {{590, 110}, 88},
                      {{630, 330}, 56},
                      {{36, 330}, 52},
                      {{150, 44}, 44},
                      {{520, 30}, 40}});
    sparkle(canvas, 190, 130, 22);
    sparkle(canvas, 480, 210, 16);
    sparkle(canvas, 560, 430, 20);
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
    const Shape shape = box(10, 8, 540, 720, 34);
    lift(canvas, shape, 6, 0.6);
    canvas.fill(shape, Ink::down({raised, surface, deep}));
    canvas.inside(shape, [&] { rays(canvas, 280, 120, 420, edge, 18, 0.25); });
    canvas.inner(shape, faded(white, 0.4), 2, 0, 2);
    metal(canvas, shape - box(15, 13, 530, 720, 30), 1.5);
    return canvas;
}

Canvas flag(bool isEnglish) {
    Canvas canvas(120, 120);
    const Shape disc = circle(60, 58, 52);
    lift(canvas, disc, 4);
    canvas.inside(disc, [&] {
        if (isEnglish) {
            canvas.fill(rgb(0x1f3b8c));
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
    const auto scene = [&](const std::string& name, Colour light, const std::function<void(Canvas&)>& draw) {
        Canvas canvas = hall(1280, 720, 0.5, light, static_cast<unsigned>(name.size()));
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
        for (int i = 0; i < 3; i++) {
            const Shape reel = box(362 + i * 190, 162, 176, 256, 20);
            canvas.fill(reel, Ink::down({rgb(0xb9bfdc), white, white, rgb(0xb9bfdc)}));
            canvas.inner(reel, faded(night, 0.6), 14, 0, 6);
            title(canvas, letters("7", 450 + i * 190, 290, 210), red, 5);
        }
        canvas.put(chipPile(260, 200, 7), 640, 520, 1);
    });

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
    folder.picture("img/bkg_default.jpg", [] {
        Canvas canvas = hallWithTable(1280, 720);
        canvas.put(logo(1.5), 340, 130);
        return canvas;
    }());
    folder.picture(path + "bg.jpg", hallWithTable(1280, 720, 0.3));
    folder.picture(path + "art.png", art());
    folder.picture(path + "btn_fb.png", mainButton(blue, icon::people()));
    folder.picture(path + "btn_login.png", mainButton(purple, icon::person()));
    folder.picture(path + "btn_playnow.png", mainButton(accent, icon::play()));
    folder.picture(path + "ic_fb.png", signPicture(40, 40, icon::share()));
    folder.picture(path + "bg_form.png", form());
    folder.picture(path + "btn_close.png", roundButton(70, icon::close(), red, 0.42));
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
