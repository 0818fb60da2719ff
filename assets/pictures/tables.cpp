// What all card tables share: the room, the felt, seats, bubbles, chat and the things that players throw.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// The left half of a table from above; the code adds its mirror image.
Canvas tableHalf() {
    Canvas canvas(560, 420);
    const auto oval = [](double inset) {
        return box(inset, 14 + inset, 1120 - inset * 2, 378 - inset * 2, 190 - inset);
    };
    canvas.shadow(oval(4), faded(night, 0.75), 12, 0, 9);
    canvas.fill(oval(6).moved(0, 6), darker(woodDark, 0.5));
    canvas.fill(oval(6), Ink::down({lighter(wood, 0.28), wood, woodDark}));
    canvas.inner(oval(6), faded(white, 0.45), 3, 0, 3);
    metal(canvas, oval(30) - oval(34), 1.2);
    const Shape top = oval(34);
    canvas.fill(top,
                Ink::round({lighter(felt, 0.12), felt, feltDark, darker(feltDark, 0.3)}, 0.5, 0.45, 0.62));
    canvas.inner(top, faded(night, 0.75), 14, 0, 8);
    canvas.fill(oval(62).line(2.5), faded(goldLight, 0.35));
    canvas.grain(2.2, 4);
    return canvas;
}

// Dark and woven, lit from the middle of the screen, which is this half's right edge.
Canvas roomHalf(Colour colour) {
    Canvas canvas = patternedCloth(640, 720, 1, 0.48, colour);
    canvas.fill(ellipse(640, 360, 505, 172).line(3), faded(goldLight, 0.2));
    canvas.fill(ellipse(640, 360, 493, 161).line(1.2), faded(goldLight, 0.16));
    return canvas;
}

void tables(const Folder& folder) {
    folder.picture("img/game/bg.jpg", roomHalf(rgb(0x20408a)));
    folder.picture("img/game/shan2/table.jpg", roomHalf(rgb(0x6a2340)));
    folder.picture("img/game/tavrek/background.jpg", roomHalf(rgb(0x3a2a78)));
    folder.picture("img/game/table_casino.png", tableHalf());

    // Woven into the cloth of the card tables; the betting tables have their boards there.
    Canvas emblem(320, 80);
    emblem.fill(icon::crown().scaled(0.34).moved(160, 18), faded(goldLight, 0.3));
    emblem.fill(fittedLetters("TALVORA", 160, 54, 44, 300), faded(goldLight, 0.3));
    for (const char* id : {"9009", "8044", "8808", "8802", "1004"})
        folder.picture("img/game/table_name/" + std::string(id) + ".png", emblem);
}

void buttons(const Folder& folder) {
    const std::string path = "img/game/common/";
    folder.picture(path + "btn_back.png", roundButton(70, icon::back(), raised, 0.46));
    folder.picture(path + "btn_menu.png", roundButton(70, icon::menu(), raised, 0.5));
    folder.picture(path + "btn_camera.png", roundButton(70, icon::camera(), raised, 0.54));
    folder.picture("img/game/ic_auto_exit.png", roundButton(44, icon::door(), orange, 0.54));
    folder.picture("img/game/menu_group/menu_change_table.png", roundButton(48, icon::swap(), accent, 0.56));
    folder.picture("img/game/menu_group/menu_rule.png", roundButton(48, icon::book(), orange, 0.58));
    folder.picture("img/game/icon_dealer.png", roundButton(40, letters("D", 0, 0, 90), red, 0.7));
    folder.picture("img/game/icon_tip.png", [] {
        Canvas canvas = roundButton(80, icon::heart(), pink, 0.44);
        canvas.put(coin(34), 60, 58, 1);
        return canvas;
    }());
}

void seats(const Folder& folder) {
    // A black name stands on the light upper half, yellow money on the dark lower one.
    Canvas bar(144, 54);
    const Shape shape = box(2, 1, 140, 48, 13);
    lift(bar, shape, 2);
    bar.fill(shape, Ink::down({mix(deep, night, 0.3), deep}));
    bar.inside(shape, [&] { bar.fill(box(0, 0, 144, 25), Ink::down({white, sheetShade})); });
    bar.fill(shape.line(1.5), faded(gold, 0.75));
    folder.picture("img/game/common/bar_player.png", bar);

    Canvas ring_(120, 120);
    ring_.fill(ring(60, 60, 59, 8), white);
    folder.picture("img/game/cdtime_big.png", ring_);
    folder.picture("img/game/bkg_winner.png", button(160, 40, gray, 14));
    folder.picture("img/game/box_bet_bg.png", field(130, 36, faded(night, 0.75), 14));

    // Ten places for digits, from 0.23 to 0.945 of the width.
    Canvas pot(260, 54);
    const Shape plate_ = box(3, 2, 254, 46, 22);
    lift(pot, plate_, 2.5);
    metal(pot, plate_, 2.5);
    sunk(pot, box(47, 8, 206, 33, 15), mix(deep, night, 0.5));
    pot.put(chipPile(46, 42, 4), 28, 24, 1);
    folder.picture("img/game/pot.png", pot);

    // Eleven black digits at 0.2 of the height, a sign above them.
    Canvas jackpot(250, 84);
    const Shape case_ =
        svg("M4 46 C4 36 10 32 20 32 L66 32 C74 8 92 2 125 2 C158 2 176 8 184 32 L230 32 C240 32 246 36 246 "
            "46 L246 68 C246 76 240 79 232 79 "
            "L18 79 C10 79 4 76 4 68 Z");
    lift(jackpot, case_, 2.5);
    enamel(jackpot, case_, red, 2.5);
    jackpot.fill(case_.line(2.5), Ink::down({goldLight, gold, goldDark}));
    for (int i = -1; i <= 1; i++)
        sign(jackpot, icon::star().scaled(i ? 0.2 : 0.28).moved(125 + i * 32, i ? 24 : 20),
             Ink::down({white, goldLight, gold}), 1);
    const Shape window = box(7, 54, 236, 24, 7);
    jackpot.fill(window, Ink::down({rgb(0xe4d9b8), white}));
    jackpot.inner(window, faded(night, 0.6), 4, 0, 2);
    folder.picture("img/game/common/jackpot.png", jackpot);
    folder.picture("img/game/common/help_board.png", plate(100, 100, surface, 18));
}

void chat(const Folder& folder) {
    const std::string path = "img/game/quickchat/";
    const std::tuple<const char*, Shape> tabs[] = {{"btn_chat_his", icon::history()},
                                                   {"btn_chat_text", icon::phrases()},
                                                   {"btn_icon_chat", icon::emoticon()}};
    for (const auto& [name, shape] : tabs) {
        folder.picture(path + name + ".png", signPicture(54, 48, shape, slate));
        folder.picture(path + name + "1.png", signPicture(54, 48, shape, Ink::down({goldLight, gold})));
    }
    folder.picture(path + "bg_emo.png", plate(120, 120, deep, 22));
    folder.picture(path + "line.png", plate(450, 56, raised, 16));
    folder.picture(path + "popup.png", plate(100, 80, deep, 18));
    folder.picture(path + "popup_nen.png", field(100, 80, faded(night, 0.6), 18));
    folder.picture(path + "send_text.png", field(120, 62, mix(deep, night, 0.5), 20));

    Canvas bubble(90, 60);
    lift(bubble, box(2, 1, 86, 54, 18), 2);
    bubble.fill(box(2, 1, 86, 54, 18), Ink::down({white, sheet}));
    folder.picture("img/game/bubble_chat.png", bubble);
    Canvas tail(26, 22);
    tail.fill(svg("M2 0 L24 0 C20 8 12 16 4 21 C7 13 6 6 2 0 Z"), sheet);
    folder.picture("img/game/bubble_tail.png", tail);
}

// Things to throw, each in a square of 100 round 0, 0.
void beer(Canvas& canvas) {
    const Shape handle = box(18, -14, 28, 40, 13).line(9),
                glass = rounded({{-32, -26}, {24, -26}, {21, 42}, {-29, 42}}, 7);
    canvas.shadow(handle + glass, faded(night, 0.5), 5, 0, 3);
    canvas.fill(handle, Ink::down({white, rgb(0xc7d3ee)}));
    canvas.fill(glass, Ink::across({rgb(0xffd65a), rgb(0xf7a51c), rgb(0xc96a08)}));
    canvas.inner(glass, faded(white, 0.8), 3, 1, 0);
    for (const double x : {-17.0, -4.0, 9.0}) canvas.fill(box(x - 3, -10, 6, 42, 3), faded(white, 0.35));
    const Shape foam = circle(-28, -28, 11) + circle(-12, -34, 14) + circle(6, -33, 13) +
                       circle(20, -27, 11) + box(-34, -30, 60, 14, 7);
    canvas.fill(foam, Ink::down({white, rgb(0xe9eaf4)}));
}
void bomb(Canvas& canvas) {
    canvas.fill(svg("M14 -26 C20 -44 34 -42 34 -34").line(5), Ink::down({rgb(0xd9b98a), rgb(0x7a5a34)}));
    const Shape ball = circle(-4, 10, 34), neck = box(4, -32, 18, 13, 3).turned(18).moved(-5, 3);
    lift(canvas, ball + neck, 4);
    canvas.fill(neck, Ink::across({rgb(0x6b7396), rgb(0x272b40)}));
    canvas.fill(ball, Ink::round({rgb(0x7d87b0), rgb(0x33384f), rgb(0x11131f)}, 0.33, 0.28, 0.8));
    canvas.fill(ellipse(-16, -6, 9, 6).turned(-30).moved(-4, -12), faded(white, 0.75));
    rays(canvas, 35, -36, 18, orange, 10, 0.9);
    canvas.fill(starShape(35, -36, 12, 5, 6), Ink::round({white, goldLight, orange}, 0.5, 0.5, 0.6));
}
void applause(Canvas& canvas) {
    const Shape palm = rounded({{-18, -8}, {18, -8}, {20, 26}, {10, 42}, {-12, 42}, {-20, 26}}, 9);
    const Shape hand = palm + svg("M-13 -6 L-13 -30").line(9) + svg("M-4 -8 L-4 -38").line(9) +
                       svg("M5 -8 L5 -37").line(9) + svg("M14 -6 L14 -28").line(8) +
                       svg("M-16 20 L-30 2").line(10);
    const Colour skin = rgb(0xffc93c);
    for (const auto& [x, turn, flip] : {std::tuple{-13.0, 14.0, 1.0}, {13.0, -14.0, -1.0}}) {
        const Shape one = hand.scaled(flip, 1).turned(turn).moved(x, 6);
        canvas.shadow(one, faded(night, 0.5), 4, 0, 2);
        canvas.fill(one, Ink::down({lighter(skin, 0.35), skin, mix(skin, orange, 0.5)}));
        canvas.inner(one, faded(rgb(0xb35a00), 0.6), 3, 0, -2.5);
    }
    canvas.fill(
        svg("M0 -46 L0 -38").line(4) + svg("M-22 -42 L-18 -35").line(4) + svg("M22 -42 L18 -35").line(4),
        goldLight);
}
void kiss(Canvas& canvas) {
    const Shape lips = svg("M-44 -2 C-32 -22 -16 -28 0 -16 C16 -28 32 -22 44 -2 C28 28 -28 28 -44 -2 Z");
    lift(canvas, lips, 4);
    enamel(canvas, lips, rgb(0xe3244f), 4);
    canvas.fill(svg("M-34 -1 C-18 -9 -8 -5 0 -2 C8 -5 18 -9 34 -1 C18 9 -18 9 -34 -1 Z"), rgb(0x7c0f2a));
    canvas.fill(ellipse(-14, -14, 9, 3.5).turned(-14).moved(-4, -4), faded(white, 0.6));
    canvas.fill(ellipse(4, 14, 14, 3), faded(white, 0.4));
    for (const auto& [x, y, size] : {std::tuple{28.0, -32.0, 0.2}, {38.0, -14.0, 0.12}})
        enamel(canvas, icon::heart().scaled(size).moved(x, y), pink, 1);
}
void rose(Canvas& canvas) {
    canvas.fill(svg("M0 0 C4 18 -2 30 -6 46").line(5), Ink::down({accent, darker(accent, 0.4)}));
    const Shape leaf = svg("M-2 24 C-18 10 -32 14 -36 26 C-24 36 -10 34 -2 24 Z");
    enamel(canvas, leaf, accent, 2);
    enamel(canvas, leaf.mirrored().moved(-2, 6), accent, 2);
    const Colour colour = rgb(0xd81f45);
    const Shape bloom =
        svg("M0 8 C-26 8 -36 -12 -28 -32 C-18 -28 -12 -34 0 -44 C12 -34 18 -28 28 -32 C36 -12 26 8 0 8 Z");
    lift(canvas, bloom, 3);
    enamel(canvas, bloom, colour, 3);
    for (const Shape& petal : {svg("M-28 -32 C-16 -20 -12 0 0 8 C-24 10 -36 -8 -28 -32 Z"),
                               svg("M28 -32 C16 -20 12 0 0 8 C24 10 36 -8 28 -32 Z")}) {
        lift(canvas, petal, 2);
        enamel(canvas, petal, lighter(colour, 0.12), 2);
    }
    canvas.fill(svg("M-12 -26 C-4 -36 10 -34 10 -24 C10 -15 -4 -14 -4 -22").line(3), darker(colour, 0.45));
}
void tomato(Canvas& canvas) {
    const Shape fruit =
        svg("M0 -22 C20 -34 44 -20 42 8 C40 32 20 42 0 40 C-20 42 -40 32 -42 8 C-44 -20 -20 -34 0 -22 Z");
    lift(canvas, fruit, 4);
    canvas.fill(fruit, Ink::round({lighter(red, 0.4), red, darker(red, 0.45)}, 0.35, 0.3, 0.8));
    canvas.fill(ellipse(-20, -8, 9, 6).turned(-30).moved(-2, -8), faded(white, 0.65));
    const Shape crown = starShape(0, -24, 22, 8, 5) + svg("M0 -24 C0 -34 4 -40 8 -44").line(6);
    canvas.shadow(crown, faded(night, 0.4), 3, 0, 2);
    enamel(canvas, crown, accent, 2);
}
void water(Canvas& canvas) {
    const Shape pail = rounded({{-34, -14}, {34, -14}, {24, 42}, {-24, 42}}, 7);
    canvas.fill(svg("M-32 -12 C-30 -54 30 -54 32 -12").line(4), Ink::down({white, rgb(0x8e98ba)}));
    lift(canvas, pail, 4);
    canvas.fill(pail, Ink::across({lighter(blue, 0.3), blue, darker(blue, 0.4)}));
    canvas.fill(ellipse(0, -14, 34, 10), Ink::across({white, rgb(0xb7c3e6)}));
    canvas.fill(ellipse(0, -13, 29, 7.5), Ink::down({rgb(0x8fe3ff), rgb(0x2aa3e8)}));
    const Shape drop = svg("M0 -12 C8 0 10 4 10 8 C10 14 5 18 0 18 C-5 18 -10 14 -10 8 C-10 4 -8 0 0 -12 Z");
    for (const auto& [x, y, size] : {std::tuple{-10.0, -32.0, 0.8}, {14.0, -38.0, 0.6}}) {
        canvas.fill(drop.scaled(size).moved(x, y), Ink::down({white, rgb(0x4cc0f5)}));
    }
}

void thrownItems(const Folder& folder) {
    const std::tuple<const char*, const char*, void (*)(Canvas&)> items[] = {
        {"beer", "bia", beer},   {"bom", "bom", bomb},   {"hand", "hand", applause},
        {"kiss", "kiss", kiss},  {"rose", "rose", rose}, {"tomato", "tomato", tomato},
        {"water", "nuoc", water}};
    for (const auto& [name, profileName, draw] : items) {
        for (const auto& [path, size] : {std::pair{"img/game/info_user/icon_" + std::string(name), 90},
                                         {"img/popup/profileUser/" + std::string(profileName), 110}}) {
            Canvas canvas(size, size);
            canvas.at(size / 2.0, size / 2.0, size / 106.0, 0, [&] { draw(canvas); });
            folder.picture(path + ".png", canvas);
        }
    }
}

// Small animated sheets: the spinner's coin and ring, and the signal that grows weaker.
void sheets(const Folder& folder) {
    Canvas ring_(100, 100);
    for (int i = 0; i < 24; i++) {
        ring_.fill(arc(50, 50, 44, i * 13.0, i * 13.0 + 14).line(7),
                   faded(mix(goldLight, gold, i / 24.0), 0.08 + 0.92 * i / 23.0));
    }
    Canvas middle(100, 100);
    middle.put(coin(66), 50, 50, 1);
    folder.sheet("animation/load/ic.plist", {{"img/common/ic1.png", middle}, {"img/common/ic2.png", ring_}});

    NamedPictures signal;
    for (int bars = 0; bars < 4; bars++) {
        Canvas canvas(60, 60);
        for (int i = 0; i < 3; i++) {
            const Shape wave = arc(30, 46, 13 + i * 13, -42, 42).line(7);
            canvas.shadow(wave, faded(night, 0.4), 2, 0, 1);
            canvas.fill(wave, i < bars ? white : faded(white, 0.25));
        }
        canvas.fill(circle(30, 46, 5.5), white);
        signal.emplace_back("network/network_" + std::to_string(bars) + ".png", canvas);
    }
    folder.sheet("animation/network/network.plist", signal);
}

}  // namespace

void make(const Folder& folder) {
    tables(folder);
    buttons(folder);
    seats(folder);
    chat(folder);
    thrownItems(folder);
    sheets(folder);
    folder.picture("particles/spark.png", [] {
        Canvas canvas(32, 32);
        canvas.fill(circle(16, 16, 16),
                    Ink::round({white, faded(white, 0.7), faded(white, 0.2), faded(white, 0)}));
        return canvas;
    }());
    folder.file("particles/test1.plist",
                R"({"picture": "spark.png", "duration": -1, "rate": 70, "life": [0.5, 0.2], "area": [3, 3],
 "angle": [90, 180], "speed": [26, 18], "gravity": [0, 0], "size": [20, 6], "endSize": [3, 2], "turn": [0, 0],
 "color": [255, 236, 150, 255], "endColor": [255, 110, 20, 0], "glow": true}
)");
}
