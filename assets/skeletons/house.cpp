// Baccarat, Blackjack and Roulette: games against the house.
#include "assets/skeletons/shared/effects.h"

namespace {

using namespace palette;

// Glows round a card of 150 x 210; the tables draw it at 1.1.
void cardGlow(const Folder& folder, const std::string& path) {
    Puppet puppet(136, 191);
    Clip& clip = puppet.clip("animation", 1.6);
    const Part frame_ = puppet.part(shiningFrame(136, 191, 12));
    clip.glow(frame_, 0.45, 2);
    Canvas card_(136, 191);
    card_.fill(box(0, 0, 136, 191, 12), white);
    gleam(clip, card_, 0.3, 0.8, {}, 0.5);
    twinkles(clip, {{-66, 90}, {68, 40}, {60, -92}, {-66, -50}}, 34);
    puppet.save(folder, path);
}

void blackjack(const Folder& folder) {
    const std::string path = "animation/blackjack/";
    cardGlow(folder, path + "effect/skeleton");

    // An ace and a king: on a hand's box, and large over the table.
    const Canvas hand = drawn(260, 200, [](Canvas& canvas) {
        fan(canvas, 0, 0, 130, 20, {{1, "bich"}, {13, "co"}});
    });
    {
        Puppet puppet(180, 120);
        Clip& clip = puppet.clip("animation", 1.4);
        const Part light = puppet.part(rayWheel(180, goldLight, 14, 0.8));
        clip.spin(light, 0.15);
        clip.key(light, Value::size, {{0.2, 0}, {0.5, 1.05, Ease::out}, {0.65, 1}});
        const Part cards = puppet.part(hand, {.size = 0.62});
        clip.slam(cards, 0, 0.45);
        const Part crown = puppet.part(iconPicture(44, 36, icon::crown(), gold), {.y = 52});
        clip.pop(crown, 0.4, 0.4);
        burst(clip, {puppet.paint(spark(26, goldLight))}, 10, {.at = 0.25, .seconds = 0.7, .reach = 100});
        puppet.save(folder, path + "anibackjack2/skeleton");
    }
    {
        Puppet puppet(600, 400);
        Clip& clip = puppet.clip("animation", 3);
        const Part light = puppet.joint();
        const Part wheel = puppet.part(rayWheel(300, goldLight, 18, 0.8), {.size = 2.4}, light);
        puppet.part(softLight(128, gold, 0.8), {.size = 4}, light);
        clip.spin(wheel, 0.25);
        clip.key(light, Value::size,
                 {{0.2, 0}, {0.55, 1.06, Ease::out}, {0.7, 1}, {2.7, 1}, {2.98, 0, Ease::in}});
        const Part cards = puppet.part(hand, {.y = 16, .size = 1.7});
        clip.slam(cards, 0, 0.5);
        clip.shrink(cards, 2.72, 0.26);
        const Part number = puppet.part(words("21", 170, 100), {.y = -104, .size = 1.1});
        clip.pop(number, 0.5, 0.5);
        clip.shrink(number, 2.68, 0.26);
        burst(clip, confetti(puppet), 40,
              {.at = 0.3, .seconds = 2, .reach = 420, .fall = 260, .from = -110, .to = 110, .size = 1.4});
        burst(clip, {puppet.paint(coin(46))}, 14, {.at = 0.3, .seconds = 1.3, .reach = 330, .fall = 120});
        puppet.save(folder, path + "blackj/skeleton");
    }
    {
        Puppet puppet(140, 90);
        Clip& clip = puppet.clip("animation", 1);
        const Part burst_ = puppet.part(drawn(170, 130, [](Canvas& canvas) {
            const Shape shape = starShape(0, 0, 72, 48, 12).scaled(1, 0.72);
            lift(canvas, shape, 4);
            enamel(canvas, shape, red, 3);
            sign(canvas, icon::bolt().scaled(0.62), white, 3);
        }));
        clip.slam(burst_, 0, 0.4);
        clip.shake(burst_, 0.4, 8, 0.5);
        burst(clip, {puppet.paint(puff(30, gray)), puppet.paint(spark(24, orange))}, 12,
              {.at = 0.18, .seconds = 0.7, .reach = 95, .fall = 20});
        puppet.save(folder, path + "nobobai/skeleton");
    }
    {
        Puppet puppet(140, 90);
        Clip& clip = puppet.clip("animation", 2.5);
        const Part wheel = puppet.part(rayWheel(170, goldLight, 14, 0.8));
        clip.spin(wheel, 1 / 7.0);
        const Part number = puppet.part(words("21", 110, 74), {.size = 1.1});
        clip.breathe(number, 0.06, 4);
        clip.sway(number, 5, 2);
        twinkles(clip, {{-50, 26}, {54, 10}, {20, 40}, {-30, -34}}, 30);
        puppet.save(folder, path + "wow/skeleton");
    }
    {
        Puppet puppet(180, 120);
        Clip& clip = puppet.clip("animation", 1.2);
        const Picture dot = puppet.paint(drawn(30, 30, [](Canvas& canvas) {
            lift(canvas, circle(0, 0, 9), 2);
            metal(canvas, circle(0, 0, 9), 2);
        }));
        for (int i = 0; i < 3; i++) {
            const Part one = puppet.part(dot, {.x = i * 32 - 32.0});
            clip.key(one, Value::y,
                     {{i * 0.15, 0}, {i * 0.15 + 0.2, 20, Ease::out}, {i * 0.15 + 0.4, 0, Ease::in}});
            clip.key(one, Value::height,
                     {{i * 0.15 + 0.36, 1}, {i * 0.15 + 0.43, 0.75}, {i * 0.15 + 0.55, 1}});
        }
        puppet.save(folder, path + "load/load");
    }
}

void roulette(const Folder& folder) {
    const std::string path = "animation/roulette/";
    {
        Puppet puppet(75, 63);
        const std::tuple<const char*, int, int> frames[] = {
            {"khung1", 75, 63}, {"khung2", 150, 63}, {"khung3", 300, 63}, {"khung4", 63, 188}};
        for (const auto& [name, width, height] : frames) {
            Clip& clip = puppet.clip(name, 1);
            const Part frame_ = clip.part(shiningFrame(width - 4, height - 4, 6));
            clip.glow(frame_, 0.25, 2);
            clip.breathe(frame_, 0.015, 2);
        }
        puppet.save(folder, path + "border_bet/skeleton");
    }
    {
        // An amount stands at its right.
        Puppet puppet(360, 110);
        for (const auto& [name, colour, sign_, isWin] :
             {std::tuple{"win", accent, icon::crown(), true}, {"lose", gray, icon::sad(), false}}) {
            Clip& clip = puppet.clip(name, 1.6);
            const Part bar = clip.part(
                drawn(400, 110,
                      [&](Canvas& canvas) {
                          canvas.fill(box(-180, -36, 360, 72, 36),
                                      Ink::across({darker(colour, 0.2), faded(darker(colour, 0.3), 0.9),
                                                   faded(darker(colour, 0.5), 0)}));
                      }),
                {.x = 50});
            clip.key(bar, Value::width, {{0.1, 0}, {0.35, 1.05, Ease::out}, {0.45, 1}});
            const Part badge = clip.part(roundButton(96, sign_, colour, 0.56), {.x = -100});
            clip.slam(badge, 0, 0.4);
            if (isWin) {
                clip.nudge(badge, 0.8, 0.14);
                burst(clip, {puppet.paint(coin(26)), puppet.paint(spark(26, goldLight))}, 14,
                      {.x = -100, .at = 0.2, .seconds = 1, .reach = 130, .fall = 40});
            } else {
                clip.rattle(badge, 0.5, 9, 0.8);
            }
        }
        puppet.save(folder, path + "effect_win_lose/spin");
    }
    {
        // A large number is written on it.
        Puppet puppet(340, 340);
        for (const auto& [name, colour] :
             {std::pair{"red", red}, {"black", rgb(0x2a2d44)}, {"green", accent}})
            medal(puppet.clip(name, 1), [](Canvas&) {}, {.colour = colour, .size = 1.7, .leaves = false});
        puppet.save(folder, path + "show_result/skeleton");
    }
}

}  // namespace

void make(const Folder& folder) {
    cardGlow(folder, "animation/baccarat/effect/skeleton");
    blackjack(folder);
    roulette(folder);
}
