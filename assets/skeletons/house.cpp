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
    cardGlow(folder, "animation/blackjack/effect/skeleton");
    roulette(folder);
}
