// The slot machines: symbols that win, buttons that spin, and great moments.
#include "assets/skeletons/shared/effects.h"

#include <cmath>

#include "assets/paint/slots.h"

namespace {

using namespace palette;

// Draws the slot machine animations and saves them as skeletons under the folder in path. The
// functions that save set up one or more Puppets, paint pictures, hang parts on them from back to
// front, set those parts moving through a Clip, and call save last, once the clips are complete.
// Whatever contains words runs inside inBothLanguages, either in make or in the function's own
// body, and the rest runs once.
const std::string path = "animation/slot/";

// Wild and scatter also play over their still pictures, so they only grow.
void cheer(Clip& clip, int game, int symbol) {
    // The picture is painted once and used twice: as the part that moves and as the shape for the
    // gleam. The ray wheel is added before it so that the rays lie behind. Symbols 11 and 12 get
    // the wheel and no sway, 8 to 10 sway by 2, and 0 to 7 by 4.
    const Canvas picture = slotSymbol(game, symbol, 180, 170);
    if (symbol >= 11) clip.spin(clip.part(rayWheel(130, goldLight, 14, 0.9), {.size = 2}), 1 / 7.0);
    const Part one = clip.part(picture, {.size = 1.07});
    clip.breathe(one, 0.06, 2);
    if (symbol < 11) clip.sway(one, symbol < 8 ? 4 : 2);
    gleam(clip, picture, 0.5, 0.7, one, 0.6);
    twinkles(clip, {{-70, 60}, {74, 30}, {60, -66}, {-72, -40}}, 34);
}

void symbols(const Folder& folder, int game) {
    const std::string icons = path + "icon/" + std::to_string(game) + "/";
    const auto single = [&](int symbol) {
        Puppet puppet(180, 170);
        cheer(puppet.clip("animation", 2), game, symbol);
        puppet.save(folder, icons + std::to_string(symbol) + "/skeleton");
    };
    for (const int symbol : {8, 9, 10}) single(symbol);
    // The callback paints symbols 11 and 12 afresh each time it runs, so their pictures can follow
    // the language.
    folder.inBothLanguages([&] {
        for (const int symbol : {11, 12}) single(symbol);
    });
    // Here four symbols share one skeleton, with a clip named after each. The numbers must agree
    // with slotSymbol and don't follow card order: K is 0, J 1, A 2 and Q 3.
    Puppet letters_(180, 170), suits(180, 170);
    for (const auto& [name, symbol] : {std::pair{"K", 0}, {"J", 1}, {"A", 2}, {"Q", 3}})
        cheer(letters_.clip(name, 2), game, symbol);
    for (const auto& [name, symbol] : {std::pair{"co", 4}, {"zo", 5}, {"bich", 6}, {"tep", 7}})
        cheer(suits.clip(name, 2), game, symbol);
    letters_.save(folder, icons + "ajqk/skeleton");
    suits.save(folder, icons + "crbt/skeleton");
}

// As the still buttons, with a sign that moves. Game 9008 draws its own a fifth smaller.
void spinButton(const Folder& folder, const std::string& name, double size) {
    // The cast drops fractions: size 1.25 gives 337 by 125, from 337.5 by 125.
    Puppet puppet(int(270 * size), int(100 * size));
    // Face and sign hang on one joint that carries the size, so a single number scales both. The
    // sign is returned so that the caller can move it while the face stays still.
    const auto signOn = [&](Clip& clip, SpinMode mode) {
        const Canvas face = spinButtonFace(mode);
        const Part all = clip.joint({.size = size});
        clip.part(face, {}, all);
        gleam(clip, face, 0.2, 0.8, all, 0.4);
        return clip.part(spinButtonSign(mode), {.x = spinSignX, .y = 2}, all);
    };
    Clip& single = puppet.clip("spin", 2.4);
    // After a second at rest the sign winds back to -35, runs past the full turn to 385 and
    // settles at 360. That looks the same as the 0 it began with, so the clip can repeat without a
    // jump.
    single.key(signOn(single, SpinMode::single), Value::turn, {{1, 0}, {1.2, -35}, {1.9, 385}, {2.1, 360}});
    Clip& automatic = puppet.clip("autospin", 1.6);
    automatic.spin(signOn(automatic, SpinMode::automatic));
    Clip& free = puppet.clip("freespin", 2);
    free.hop(signOn(free, SpinMode::free), 0.9, 9, 0.8);
    twinkles(free, {{-110, 32}, {112, 28}, {90, -30}}, 30);
    puppet.save(folder, path + name);
}

void buy(const Folder& folder) {
    const Canvas face = shopButton();
    Puppet puppet(face.width(), face.height());
    Clip& clip = puppet.clip("animation", 3);
    const Part all = puppet.part(face);
    clip.nudge(all, 0.3, 0.05);
    gleam(clip, face, 1.6, 0.9, all, 0.45);
    twinkles(clip, {{-66, 16}, {-36, -10}}, 22);
    puppet.save(folder, path + "icon/9008/buy/skeleton");
}

// Words as wide as the reels.
Canvas headline(const std::string& text, Colour colour = gold) {
    Canvas canvas(820, 220);
    // 410 is the middle of the 820 wide canvas. The size depends on the current language, so
    // callers have to be inside inBothLanguages.
    title(canvas, fittedLetters(upperCase(text), 410, 104, isSecondLanguage() ? 112 : 140, 760), colour, 6);
    return canvas;
}

// --- Round the reels

void anticipation(const Folder& folder) {
    Puppet puppet(170, 491);
    Clip& clip = puppet.clip("animation", 1.2);
    const Part frame_ = puppet.part(shiningFrame(196, 491, 10));
    clip.glow(frame_, 0.4, 2);
    const Picture light = puppet.paint(softLight(40, goldLight, 1));
    for (const double side : {-1.0, 1.0}) {
        // The four start at -240, -120, 0 and 120, and the top one stops at 240. Any slowing at
        // the ends would show as a halt in every loop, hence the linear easing.
        for (int i = 0; i < 4; i++) {
            const Part one = puppet.part(light, {.x = side * 98, .y = -240});
            // Each runs up a quarter of the way, where the next one takes over.
            clip.key(one, Value::y, {{0, i * 120.0}, {1.2, i * 120.0 + 120, Ease::linear}});
        }
    }
    puppet.save(folder, path + "anim_round/skeleton");
}

void freeSpins(const Folder& folder) {
    {
        Puppet puppet(460, 46);
        Clip& clip = puppet.clip("animation", 2.4);
        const Canvas bar = drawn(466, 52, [](Canvas& canvas) {
            const Shape shape = box(-228, -22, 456, 42, 21);
            lift(canvas, shape, 2);
            enamel(canvas, shape, rgb(0x6a24c0), 2);
            canvas.fill(box(-225, -19, 450, 36, 18).line(2), faded(goldLight, 0.8));
        });
        puppet.part(bar);
        gleam(clip, bar, 0.3, 1.2, {}, 0.45);
        puppet.save(folder, path + "freenum/bgrfreespin");
    }
    folder.inBothLanguages([&] {
        Puppet puppet(800, 400);
        Clip& clip = puppet.clip("animation", 1.5);
        const Part top = clip.part(giftBox(190, red), {.y = 130});
        clip.pop(top);
        clip.rattle(top, 0.45, 12);
        clip.slam(clip.part(headline(translated("txt_slot_free_spins")), {.y = -50}), 0.1);
        burst(clip, confetti(puppet), 36,
              {.at = 0.25, .seconds = 1.15, .reach = 460, .fall = 120, .size = 1.5});
        puppet.save(folder, path + "freespin/skeleton");
    });
    {
        // Lights that float beside the reels.
        Puppet puppet(1280, 550);
        Clip& clip = puppet.clip("animation", 8);
        const Picture light = puppet.paint(softLight(90, goldLight, 0.6));
        // Multiplying by 7 or 5 and taking the remainder by 16 gives each of 0 to 15 once in mixed
        // order, so no two lights share a row. Light 3 has 21 % 16 = 5, so x is 500 + 80 = 580 on
        // the right, and 15 * 34 - 255 = 255 for y.
        for (int i = 0; i < 16; i++) {
            const Part one = puppet.part(light, {.x = (i % 2 ? 1 : -1) * (500.0 + i * 7 % 16 * 16),
                                                 .y = i * 5 % 16 * 34 - 255.0,
                                                 .size = 0.5 + i % 4 * 0.3});
            clip.bob(one, 26, 1 + i % 2, i * 0.13);
            clip.wave(one, Value::x, 20, 1, i * 0.21);
            clip.glow(one, 0.1, 2 + i % 3, i * 0.37);
        }
        puppet.save(folder, path + "freespin_background/skeleton");
    }
    {
        // Lamps that run round the panel.
        Puppet puppet(1240, 530);
        Clip& clip = puppet.clip("animation", 1.2);
        const Picture off = puppet.paint(
                          drawn(26, 26, [](Canvas&canvas) { metal(canvas, circle(0, 0, 9), 2, goldDark); })),
                      on = puppet.paint(softLight(46, rgb(0xfff0a0), 1));
        // A dark bulb with a light over it. The light shifts by a third of a cycle per number, so
        // every third lamp brightens together and the glow seems to travel.
        const auto lamp = [&](double x, double y, int number) {
            puppet.part(off, {.x = x, .y = y});
            const Part light = puppet.part(on, {.x = x, .y = y});
            clip.wave(light, Value::size, 0.25, 1, number / 3.0);
            clip.glow(light, 0, 1, number / 3.0);
        };
        // The numbers must run on round the panel without a break: along the top, down the right,
        // back along the bottom, up the left. That makes 17 + 7 + 17 + 7 = 48 lamps, a multiple of
        // 3, so the pattern also meets where it began.
        int number = 0;
        for (int i = -8; i <= 8; i++) lamp(i * 63.5, 252, number++);
        for (int i = 3; i >= -3; i--) lamp(508, i * 63, number++);
        for (int i = 8; i >= -8; i--) lamp(i * 63.5, -252, number++);
        for (int i = -3; i <= 3; i++) lamp(-508, i * 63, number++);
        puppet.save(folder, path + "freespin_border/skeleton");
    }
}

// --- Great wins. A large number stands a little below the middle.

void fiveOfAKind(const Folder& folder) {
    Puppet puppet(700, 240);
    Clip& clip = puppet.clip("1o", 2.33);
    clip.breathe(puppet.part(headline(translated("5 of a kind", "ដូចគ្នា 5")), {.y = -70}), 0.03, 2);
    const Picture star = puppet.paint(drawn(150, 150, [](Canvas& canvas) {
        lift(canvas, icon::star().scaled(1.2), 5);
        metal(canvas, icon::star().scaled(1.2), 4);
    }));
    for (int i = 0; i < 5; i++) {
        // The joint holds the star's place in the arc while hop and turn act on its child, so the
        // layout stays put. From left to right y is 74, 92, 110, 92 and 74.
        const Part place = puppet.joint({.x = i * 118 - 236.0,
                                         .y = 110.0 - std::abs(i - 2) * 18,
                                         .turn = i * 7 - 14.0,
                                         .size = i == 2 ? 1.2 : 1});
        const Part one = puppet.part(star, {}, place);
        clip.hop(one, 0.1 + i * 0.18, 34, 0.7);
        // 72 is a fifth of a turn, which brings a five-pointed star back onto itself.
        clip.key(one, Value::turn, {{0.25 + i * 0.18, 0}, {0.6 + i * 0.18, 72}});
    }
    twinkles(clip, {{-270, 150}, {-120, 170}, {20, 190}, {150, 160}, {280, 140}}, 44);
    puppet.save(folder, path + "5ofakind/skeleton");
}

void greatWins(const Folder& folder) {
    Puppet puppet(1280, 720);
    const Picture wheel = puppet.paint(rayWheel(300, goldLight, 18, 0.9)), large = puppet.paint(coin(64)),
                  small = puppet.paint(coin(48));
    const Picture band = puppet.paint(drawn(480, 100, [](Canvas& canvas) {
        // Opaque behind the number, so that nothing under it has to be drawn.
        const Colour wine = rgb(0x7a1f40);
        canvas.fill(box(-220, -36, 440, 72),
                    Ink::across({faded(wine, 0), wine, wine, wine, wine, wine, faded(wine, 0)}));
        sash(canvas, 480, 72, 38);
    }));
    const Picture crown = puppet.paint(drawn(250, 200, [](Canvas& canvas) {
        const Shape shape = icon::crown().scaled(2);
        lift(canvas, shape, 7);
        metal(canvas, shape, 6);
        for (const double x : {-40.0, 0.0, 40.0})
            canvas.fill(circle(x, 30, 8), Ink::round({white, x == 0 ? red : blue}, 0.3, 0.3, 0.8));
    }));
    for (const bool isMega : {false, true}) {
        Clip& clip = puppet.clip(isMega ? "megawin" : "bigwin", isMega ? 4.5 : 3);
        const Part light = clip.joint({.y = 90});
        clip.spin(clip.part(wheel, {.size = isMega ? 2 : 1.9}, light), clip.length / 15);
        clip.key(light, Value::size, {{0.1, 0}, {0.5, 1.06, Ease::out}, {0.7, 1}});
        rain(clip, {large, small}, isMega ? 60 : 30, {-680, -400, 1360, 820}, 0.3, clip.length - 0.35);
        const Part strip = clip.part(band, {.y = -30, .size = 2});
        clip.key(strip, Value::width, {{0.15, 0}, {0.45, 1.06, Ease::out}, {0.6, 1}});
        const Part top = clip.joint({.y = 120});
        const Part emblem =
            clip.part(isMega ? puppet.paint(drawn(220, 200, chest)) : crown, {.y = 112, .size = 0.6}, top);
        const Part name = clip.part(isMega ? headline(translated("txt_mega_win"), rgb(0xff7ad0))
                                           : headline(translated("txt_big_win")),
                                    {.y = -8}, top);
        // The slam moves emblem and name as one through their joint, while breathe and sway act on
        // the parts, so the motions add up.
        clip.slam(top, 0.1, 0.5);
        clip.breathe(name, 0.035, isMega ? 5 : 3);
        clip.sway(emblem, 4, isMega ? 3 : 2);
        // A burst lasts 1.3, so none may start in the last 1.4 of the clip. The big win fits two,
        // at 0.35 and 1.15, and the mega win four, the last at 2.75.
        for (double at = 0.35; at < clip.length - 1.4; at += 0.8)
            burst(clip, {large, small}, isMega ? 16 : 10,
                  {.y = 170, .at = at, .seconds = 1.3, .reach = 470, .fall = 330, .from = -80, .to = 80});
        twinkles(clip, {{-220, 230}, {230, 200}, {-390, 60}, {400, 40}, {-300, -140}, {310, -150}}, 64);
    }
    puppet.save(folder, path + "win_new/skeleton");
}

}  // namespace

void make(const Folder& folder) {
    // symbols and freeSpins call inBothLanguages themselves, so they stay outside the callback
    // below.
    for (const int game : {9008, 1008, 1009}) symbols(folder, game);
    anticipation(folder);
    freeSpins(folder);
    folder.inBothLanguages([&] {
        spinButton(folder, "skel_button_spin/skeleton", 1);
        spinButton(folder, "skel_button_spin2/skeleton", 1.25);
        buy(folder);
        fiveOfAKind(folder);
        greatWins(folder);
    });
}
