// What plays over the hands of the Blackjack table. The cards' numbers stay free.
#include "assets/skeletons/shared/effects.h"

namespace {

using namespace palette;

const std::string path = "animation/blackjack/";

std::string blackjackWord() {
    return upperCase(translated("9501"));
}

// A ribbon across the lower part of the cards; it stays for the round.
void onHand(const Folder& folder) {
    Puppet puppet(220, 70);
    Clip& clip = puppet.clip("animation", 1.4);
    const Part band = puppet.part(ribbon(214, 52, royal), {.y = -6});
    clip.key(band, Value::width, {{0, 0}, {0.3, 1.1, Ease::out}, {0.45, 1}});
    const Part word = puppet.part(words(blackjackWord(), 160, 36));
    clip.slam(word, 0.2, 0.4);
    burst(clip, {puppet.paint(spark(26, goldLight))}, 12, {.at = 0.4, .seconds = 0.8, .reach = 120});
    puppet.save(folder, path + "anibackjack2/skeleton");
}

// For my own blackjack, above my cards.
void overTable(const Folder& folder) {
    Puppet puppet(600, 400);
    Clip& clip = puppet.clip("animation", 3);
    const Part all = puppet.joint({.y = 140});
    const Part wheel = puppet.part(rayWheel(220, goldLight, 18, 0.8), {.size = 1.6}, all);
    clip.spin(wheel, 0.25);
    clip.key(wheel, Value::opacity, {{0.1, 0}, {0.5, 1}, {2.6, 1}, {2.95, 0}});
    const Part band = puppet.part(ribbon(560, 120, royal), {.y = -12}, all);
    clip.key(band, Value::width, {{0, 0}, {0.35, 1.08, Ease::out}, {0.5, 1}, {2.7, 1}, {2.98, 0, Ease::in}});
    const Part word = puppet.part(words(blackjackWord(), 420, 80), {}, all);
    clip.slam(word, 0.25, 0.45);
    clip.shrink(word, 2.68, 0.26);
    burst(clip, confetti(puppet), 36,
          {.at = 0.4, .seconds = 2, .reach = 420, .fall = 260, .from = -110, .to = 110, .size = 1.4}, all);
    burst(clip, {puppet.paint(coin(46))}, 12, {.at = 0.4, .seconds = 1.3, .reach = 330, .fall = 120}, all);
    puppet.save(folder, path + "blackj/skeleton");
}

// Smoke behind the word that the table shows.
void bust(const Folder& folder) {
    Puppet puppet(140, 90);
    Clip& clip = puppet.clip("animation", 1);
    clip.swell(puppet.part(wave(120, red)), 0, 0.5, 0.3, 1.8);
    burst(clip, {puppet.paint(puff(36, gray)), puppet.paint(spark(26, orange))}, 14,
          {.seconds = 0.8, .reach = 115, .fall = 20});
    puppet.save(folder, path + "nobobai/skeleton");
}

void twentyOne(const Folder& folder) {
    Puppet puppet(140, 90);
    Clip& clip = puppet.clip("animation", 2.5);
    clip.swell(puppet.part(wave(120, gold)), 0, 0.6, 0.4, 2);
    burst(clip, {puppet.paint(spark(30, goldLight))}, 14, {.seconds = 0.9, .reach = 130});
    twinkles(clip, {{-84, 40}, {86, -6}, {-20, 78}, {-76, -34}, {56, -46}}, 36);
    puppet.save(folder, path + "wow/skeleton");
}

// Round a card of 150 x 210, drawn at 1.1. Every card of a hand has one, so it has few and small parts.
void goldFrame(const Folder& folder) {
    Puppet puppet(136, 191);
    Clip& clip = puppet.clip("animation", 1.6);
    const Part frame_ = puppet.part(drawn(156, 211, [](Canvas& canvas) {
        const Shape edge_ = box(-68, -95.5, 136, 191, 11).line(6);
        canvas.shadow(edge_, gold, 6);
        metal(canvas, edge_, 2);
    }));
    clip.glow(frame_, 0.6, 2);
    twinkles(clip, {{-66, 90}, {68, 40}, {-66, -70}}, 34);
    puppet.save(folder, path + "effect/skeleton");
}

// Three dots that hop in a box without a bet.
void waiting(const Folder& folder) {
    Puppet puppet(180, 120);
    Clip& clip = puppet.clip("animation", 1.2);
    const Picture dot = puppet.paint(drawn(30, 30, [](Canvas& canvas) {
        lift(canvas, circle(0, 0, 9), 2);
        metal(canvas, circle(0, 0, 9), 2);
    }));
    for (int i = 0; i < 3; i++) {
        const Part one = puppet.part(dot, {.x = i * 32 - 32.0});
        const double at = i * 0.15;
        clip.key(one, Value::y, {{at, 0}, {at + 0.2, 20, Ease::out}, {at + 0.4, 0, Ease::in}});
        clip.key(one, Value::height, {{at + 0.36, 1}, {at + 0.43, 0.75}, {at + 0.55, 1}});
    }
    puppet.save(folder, path + "load/load");
}

}  // namespace

void make(const Folder& folder) {
    folder.inBothLanguages([&] {
        onHand(folder);
        overTable(folder);
    });
    bust(folder);
    twentyOne(folder);
    goldFrame(folder);
    waiting(folder);
}
