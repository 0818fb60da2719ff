// The moving buttons of the game list, and what celebrates gifts there.
#include "assets/skeletons/shared/effects.h"

namespace {

using namespace palette;

// A treasure chest on the shop's plate, whose coins can't keep still.
void shop(const Folder& folder) {
    // The light is made first and so lies behind the rest; the chest comes after the piles, and
    // the coins and the plus button after the chest.
    Puppet puppet(200, 90);
    Clip& idle = puppet.clip("animation", 3.6);
    const Part light = puppet.part(softLight(128, gold, 0.75), {.y = 2, .size = 1.5});
    idle.glow(light, 0.55, 2);
    for (const double side : {-1.0, 1.0}) {
        const Part pile = puppet.part(chipPile(66, 58, side < 0 ? 3 : 4), {.x = side * 68, .y = -10});
        // The piles are squashed and spring back near the end of the chest's hop, which runs from
        // 0.7 to 1.65, as if it shook the ground.
        idle.key(pile, Value::height, {{1.42, 1}, {1.5, 0.94}, {1.62, 1.05}, {1.75, 1}});
    }
    // The joint breathes and the chest on it hops, so the two motions are kept on separate parts
    // and simply add up.
    const Part seat = puppet.joint({.y = -38});
    const std::vector<Picture> coins = {puppet.paint(coin(24))};
    const Part trunk = puppet.part(
        drawn(110, 200, [](Canvas& canvas) { canvas.at(0, -40, 0.54, 0, [&] { chest(canvas); }); }), {},
        seat);
    idle.hop(trunk, 0.7, 11, 0.95);
    idle.breathe(seat, 0.012, 2);
    // The coins leave at 1.1, in the middle of the hop, and are done at 2.1, before the button
    // calls for attention at 2.4.
    burst(idle, coins, 7,
          {.y = 12, .at = 1.1, .seconds = 1, .reach = 74, .fall = 62, .from = -62, .to = 62, .size = 0.95});
    const Part more = puppet.part(roundButton(36, icon::plus(), accent, 0.56), {.x = 38, .y = -22});
    idle.nudge(more, 2.4, 0.22, 0.5);
    twinkles(idle, {{-30, 26}, {34, 18}, {-70, 14}, {72, 20}, {4, 36}}, 22);
    puppet.save(folder, "animation/gamelist/shop/skeleton");
}

// The timed gift: sleeps while time runs, and can't wait to be opened when it has come. The time stands
// below.
void countdown(const Folder& folder) {
    Puppet puppet(90, 90);
    // Two clips share one gift. What is made through puppet is used by both; the rays and the
    // inner light are made through notice, the clock through none, as only those clips need them.
    Clip& none = puppet.clip("none", 4);
    Clip& notice = puppet.clip("notice", 2);

    const Part light = notice.joint({.y = 14});
    const Part wheel = notice.part(rayWheel(170, goldLight, 12, 0.8), {}, light);
    const Part glow = notice.part(softLight(128, gold), {}, light);
    // A sixth of a turn is 60 degrees, two steps of a wheel with twelve rays, so it ends looking
    // as it began. The divisor has to be 6.0, as 1 / 6 in whole numbers is 0 and the wheel would
    // stand still.
    notice.spin(wheel, 1 / 6.0);
    notice.glow(glow, 0.5, 2);

    // The two halves of one picture are both placed at y = 32, so they close without a gap. The
    // light is made between them and therefore shines over the trunk but behind the lid.
    const auto [lid, trunk] = cut(giftBox(78), 37);
    const Part gift = puppet.joint({.y = -18});
    puppet.part(trunk, {.y = 32}, gift);
    const Part inside = notice.part(softLight(64, goldLight, 1), {.y = 36, .size = 0.8}, gift);
    const Part top = puppet.part(lid, {.y = 32}, gift);
    none.breathe(gift, 0.03, 2);
    none.key(top, Value::turn, {{2.9, 0}, {3.05, -4}, {3.2, 3}, {3.35, -1.5}, {3.5, 0}});

    notice.hop(gift, 0.1, 12, 0.9);
    notice.key(gift, Value::turn, {{1.05, 0}, {1.13, -7}, {1.25, 7}, {1.37, -5}, {1.49, 3}, {1.6, 0}});
    // The lid flies up at 0.4, drops back at 0.8 and bounces once. The light inside is keyed to
    // the same span and the coins leave at 0.5, while it is open.
    notice.key(top, Value::y, {{0.4, 0}, {0.58, 15, Ease::out}, {0.8, 0, Ease::in}, {0.86, 4}, {0.93, 0}});
    notice.key(top, Value::turn, {{0.4, 0}, {0.58, 12, Ease::out}, {0.8, 0}});
    notice.key(inside, Value::opacity, {{0.4, 0}, {0.52, 1}, {0.8, 0}});
    burst(notice, {puppet.paint(coin(18)), puppet.paint(spark(20, goldLight))}, 8,
          {.y = 22, .at = 0.5, .seconds = 0.9, .reach = 58, .fall = 40, .from = -70, .to = 70});
    twinkles(notice, {{-34, 30}, {36, 34}, {-28, -4}, {34, 0}}, 20);

    // A little clock that shows what one waits for.
    const Part clock = none.part(drawn(34, 34,
                                       [](Canvas& canvas) {
                                           const Shape face = circle(0, 0, 14);
                                           lift(canvas, face, 2);
                                           enamel(canvas, face, blue, 1.5);
                                           canvas.fill(circle(0, 0, 10.5), Ink::down({white, mist}));
                                       }),
                                 {.x = 28, .y = -10});
    // Hands are drawn from the origin upwards, so that they turn about the middle of the clock.
    // This one stays at 60 degrees, two o'clock.
    none.part(drawn(12, 20, [](Canvas& canvas) { canvas.fill(svg("M0 0 L0 -5.5").line(2.4), deep); }),
              {.turn = 60}, clock);
    // Four ticks of 90 degrees, one for each second of the clip. Tick 2, for example, goes from
    // 180 to 270 between 2 and 2.25 and then rests. The last ends at 360, which looks like the 0
    // it starts from.
    const Part minute = none.part(
        drawn(12, 24, [](Canvas& canvas) { canvas.fill(svg("M0 0 L0 -8").line(1.8), red); }), {}, clock);
    // Ticks, and swings a little past each second.
    for (int tick = 0; tick < 4; tick++)
        none.key(minute, Value::turn,
                 {{double(tick), tick * 90.0}, {tick + 0.25, tick * 90 + 90.0, Ease::back}});
    puppet.save(folder, "animation/gamelist/countdown/skeleton");
}

// Chips turn into banknotes.
void exchange(const Folder& folder) {
    Puppet puppet(220, 100);
    Clip& idle = puppet.clip("animation", 4);
    // Kept as a canvas because it is needed twice: as the plate itself and as the outline for the
    // gleam.
    const Canvas plate_ = drawn(230, 110, [](Canvas& canvas) {
        const Shape shape = box(-107, -47, 214, 91, 30);
        lift(canvas, shape, 4);
        enamel(canvas, shape, accent, 4);
        canvas.fill(box(-103, -43, 206, 83, 26).line(2), faded(goldLight, 0.8));
    });
    const Part ground = puppet.part(plate_);
    idle.breathe(ground, 0.015, 2);
    gleam(idle, plate_, 2.3, 1, {}, 0.4);

    const Part pile = puppet.part(chipPile(72, 62, 4), {.x = -58, .y = 4});
    idle.nudge(pile, 0.2, 0.1);
    const Part arrows =
        puppet.part(drawn(60, 60, [](Canvas& canvas) { sign(canvas, icon::swap().scaled(0.42), white, 2); }));
    // Swings back 14 degrees, then turns once and 12 degrees too far before it settles. As 360
    // looks like 0, the arrows can start again unnoticed.
    idle.key(arrows, Value::turn, {{0.5, 0}, {0.65, -14}, {1.2, 372, Ease::inout}, {1.4, 360}});
    const Part notes = puppet.joint({.x = 58, .y = 1});
    for (int i = 0; i < 3; i++) {
        // Offsets around the middle note make a fan: -3, 0, 3 across, -5, 0, 5 up and -11, 0, 11
        // degrees.
        const Part note =
            puppet.part(drawn(80, 60,
                              [](Canvas& canvas) {
                                  const Shape paper = box(-31, -18, 62, 36, 4);
                                  canvas.shadow(paper, faded(night, 0.5), 3, 0, 2);
                                  canvas.fill(paper, Ink::slanted({rgb(0xf3ffe9), rgb(0xb9e6b4)}));
                                  canvas.fill(box(-28, -15, 56, 30, 3).line(1.4), faded(rgb(0x1f7a4b), 0.8));
                                  canvas.fill(circle(0, 0, 10), rgb(0x1f7a4b));
                                  canvas.fill(icon::star().scaled(0.14), white);
                                  for (const double x : {-21.0, 21.0})
                                      canvas.fill(circle(x, 0, 3), faded(rgb(0x1f7a4b), 0.7));
                              }),
                        {.x = i * 3.0 - 3, .y = i * 5.0 - 5, .turn = i * 11.0 - 11}, notes);
        // The notes jump one after another from 1.05, while the arrows finish their turn, so the
        // chips seem to have become money.
        const double at = 1.05 + i * 0.1;
        idle.key(note, Value::y, {{at, 0}, {at + 0.18, 9, Ease::out}, {at + 0.4, 0}});
        // Turns by -8, 0 and 8 degrees: the outer notes spread apart, the middle one stays
        // straight, and the fan closes again.
        idle.key(note, Value::turn, {{at, 0}, {at + 0.2, 8.0 * (i - 1)}, {at + 0.5, 0}});
    }
    twinkles(idle, {{-84, 26}, {88, 24}, {30, -28}, {-30, 30}}, 22);
    puppet.save(folder, "animation/gamelist/exchange/skeleton");
}

// A chip with a bow: rests, or turns somersaults when there is something to fetch.
void freeChip(const Folder& folder) {
    Puppet puppet(90, 80);
    Clip& stay = puppet.clip("stay", 4);
    Clip& run = puppet.clip("run", 2.4);
    // Only run has the rays and the glow; stay shows the chip alone with a gleam.
    const Part light = run.joint();
    const Part wheel = run.part(rayWheel(150, goldLight, 12, 0.85), {}, light);
    const Part glow = run.part(softLight(110, gold), {}, light);
    run.spin(wheel, 1 / 6.0);
    run.glow(glow, 0.5, 2);

    const Canvas face = chip(66, red);
    // The joint lies at the foot of the chip, so hops and rattles move chip and bow together from
    // below.
    const Part whole = puppet.joint({.y = -32});
    const Part disc = puppet.part(face, {.y = 34}, whole);
    // Only the upper piece of a cut gift box is used, the one with the bow.
    const Part bow = puppet.part(cut(giftBox(66, gold), 20).first, {.y = 35, .size = 0.95}, whole);
    stay.breathe(whole, 0.03, 2);
    stay.sway(bow, 3, 2, 0.2);
    // The disc's centre is at -32 + 34 = 2. The gleam is hung there, so it must be moved whenever
    // the chip is.
    const Part shine = stay.joint({.y = 2});
    gleam(stay, face, 1, 0.9, shine, 0.55);

    run.hop(whole, 0.05, 16, 1);
    // From 1 to -1 and back is one somersault, done by 0.6. The bow has keys of its own and is
    // tossed up meanwhile, so it isn't flattened with the disc.
    run.key(disc, Value::width, {{0.3, 1}, {0.45, -1, Ease::linear}, {0.6, 1, Ease::linear}, {0.75, 1}});
    run.key(bow, Value::y, {{0.28, 0}, {0.5, 9, Ease::out}, {0.76, 0, Ease::in}, {0.85, -2}, {0.95, 0}});
    run.rattle(whole, 1.3, 9, 0.8);
    burst(run, {puppet.paint(spark(22, goldLight)), puppet.paint(coin(16))}, 9,
          {.at = 0.72, .seconds = 0.8, .reach = 62, .fall = 18});
    twinkles(run, {{-36, 24}, {38, 22}, {-34, -22}, {34, -26}}, 20);
    puppet.save(folder, "animation/gamelist/freechip/skeleton");
}

// A megaphone that has something to tell.
void news(const Folder& folder) {
    Puppet puppet(90, 80);
    Clip& idle = puppet.clip("animation", 3);
    const Part horn = puppet.joint({.x = -16, .y = -12});
    // The waves hang on the horn and swing with it, so they keep coming out of its mouth.
    const Part waves = puppet.joint({.x = 34, .y = 18, .turn = -8}, horn);
    for (int i = 0; i < 3; i++) {
        const Part line = puppet.part(drawn(90, 90,
                                            [&](Canvas& canvas) {
                                                const Shape bow = arc(0, 0, 13 + i * 10, 55, 125).line(5);
                                                canvas.shadow(bow, faded(night, 0.4), 2, 0, 1);
                                                canvas.fill(bow, Ink::down({goldLight, gold}));
                                            }),
                                      {.opacity = 1}, waves);
        for (const double at : {0.35, 0.85}) {
            // Each wider arc follows 0.09 s after the one inside it, so the sound seems to travel
            // outwards. An arc has faded 0.42 s after its start, before its second call half a
            // second later; closer calls would mix their keys.
            const double start = at + i * 0.09;
            idle.key(line, Value::opacity,
                     {{start, 0}, {start + 0.08, 1}, {start + 0.25, 1}, {start + 0.42, 0}});
            idle.key(line, Value::size, {{start, 0.8}, {start + 0.42, 1.08, Ease::out}});
        }
    }
    const Part body = puppet.part(drawn(120, 120,
                                        [](Canvas& canvas) {
                                            const Shape shape = icon::megaphone().scaled(0.74).moved(14, -14);
                                            lift(canvas, shape, 3);
                                            enamel(canvas, shape, orange, 3);
                                        }),
                                  {}, horn);
    // The horn kicks back at 0.38 and 0.88, just after the two calls at 0.35 and 0.85. Change
    // these times together.
    idle.key(horn, Value::turn,
             {{0, 0},
              {0.22, 9},
              {0.38, -10, Ease::out},
              {0.7, -4},
              {0.88, -12, Ease::out},
              {1.4, 0},
              {2.2, 2},
              {3, 0}});
    idle.key(body, Value::size, {{0.2, 1}, {0.3, 0.93}, {0.42, 1.09}, {0.7, 0.98}, {0.9, 1.08}, {1.3, 1}});
    const Part dot = puppet.part(drawn(30, 30,
                                       [](Canvas& canvas) {
                                           lift(canvas, circle(0, 0, 9), 2);
                                           enamel(canvas, circle(0, 0, 9), red, 1.5);
                                       }),
                                 {.x = -30, .y = 24});
    idle.nudge(dot, 1.7, 0.35, 0.5);
    puppet.save(folder, "animation/bannernew/skeleton");
}

// Light that crosses the lobby's largest button.
void playNow(const Folder& folder) {
    Puppet puppet(300, 90);
    Clip& idle = puppet.clip("animation", 3);
    // This canvas never becomes a part; it only tells the gleam which outline to keep to, as the
    // button itself isn't in this skeleton. It counts from its corner and not from the middle: 5 +
    // 290 leaves 5 on the right.
    Canvas shape(300, 90);
    shape.fill(box(5, 4, 290, 79, 27), white);
    gleam(idle, shape, 0.2, 1.1, {}, 0.42);
    twinkles(idle, {{-134, 32}, {138, -28}, {120, 34}, {-120, -30}}, 30);
    puppet.save(folder, "animation/effect_light/skeleton");
}

// Two seconds of joy about the daily gift: it lands, opens, and coins fly.
void dailyGift(const Folder& folder) {
    Puppet puppet(460, 360);
    Clip& show = puppet.clip("animation", 2);
    // Everything hangs on this joint, bursts and twinkles included, so the one track below makes
    // it all swell and vanish together at the end. New parts need it as their parent too.
    const Part all = puppet.joint();
    show.key(all, Value::size, {{1.75, 1}, {1.82, 1.08}, {1.99, 0, Ease::in}});
    const Part light = puppet.joint({.y = 20}, all);
    const Part wheel = puppet.part(rayWheel(256, goldLight, 16, 0.8), {.size = 1.7}, light);
    const Part glow = puppet.part(softLight(128, gold), {.size = 3}, light);
    show.spin(wheel, 1 / 8.0);
    // Rays and glow stay hidden until the gift opens at 0.55, and then grow out from behind it.
    for (const Part part : {wheel, glow}) show.key(part, Value::opacity, {{0.55, 0}, {0.7, 1, Ease::linear}});
    show.key(light, Value::size, {{0.55, 0.2}, {0.85, 1, Ease::back}});

    const auto [lid, trunk] = cut(giftBox(190, red), 90);
    const Part gift = puppet.joint({.y = -80}, all);
    puppet.part(trunk, {.y = 76}, gift);
    // Falls from 320 and gathers speed, to land at 0.26. The squash below starts from that moment.
    show.key(gift, Value::y, {{0, 320}, {0.26, 0, Ease::in}});
    show.fade(gift, 0, 0.08, 0, 1);
    show.key(gift, Value::height,
             {{0.2, 1.12},
              {0.27, 1.1},
              {0.34, 0.76},
              {0.46, 1.08},
              {0.52, 0.9},
              {0.62, 1.14, Ease::out},
              {0.8, 0.97},
              {0.95, 1}});
    // The same times as for the height and the opposite direction, for example 0.76 high and 1.16
    // wide at 0.34, so that the box seems to keep its volume. Edit both lists together.
    show.key(gift, Value::width,
             {{0.2, 0.92},
              {0.27, 0.94},
              {0.34, 1.16},
              {0.46, 0.96},
              {0.52, 1.06},
              {0.62, 0.94, Ease::out},
              {0.8, 1.02},
              {0.95, 1}});
    // Made after the trunk and before the lid, so the coins fly in front of the box but behind the
    // lid.
    burst(show,
          {puppet.paint(coin(52)), puppet.paint(chip(50, blue)), puppet.paint(coin(40)),
           puppet.paint(chip(46, purple))},
          22, {.y = -8, .at = 0.56, .seconds = 1.25, .reach = 250, .fall = 150, .from = -75, .to = 75}, all);
    const Part top = puppet.part(lid, {.y = 76}, gift);
    // Up fast and down slowly begun, with an even drift to the right, gives the lid a thrown arc.
    // It has faded at 1.2, still in the air, so it needs no landing.
    show.key(top, Value::y, {{0.54, 0}, {0.78, 120, Ease::out}, {1.2, 60, Ease::in}});
    show.key(top, Value::x, {{0.54, 0}, {1.2, 130, Ease::linear}});
    show.key(top, Value::turn, {{0.54, 0}, {1.2, 110, Ease::linear}});
    show.key(top, Value::opacity, {{1, 1}, {1.2, 0}});
    burst(
        show, confetti(puppet), 26,
        {.y = 0, .at = 0.58, .seconds = 1.3, .reach = 270, .fall = 90, .from = -110, .to = 110, .size = 1.1},
        all);
    twinkles(show, {{-150, 90}, {150, 110}, {-90, 140}, {100, 20}, {-170, -10}}, 44, all);
    puppet.save(folder, "animation/daily/Anim_Login");
}

// Lies round the card of the day on which one may take one's gift.
void today(const Folder& folder) {
    Puppet puppet(205, 215);
    Clip& idle = puppet.clip("animation", 2.4);
    const Part frame_ = puppet.part(shiningFrame(197, 205, 20), {.y = 1});
    idle.glow(frame_, 0.55, 2);
    idle.breathe(frame_, 0.012, 2);
    // Again only an outline for the gleam, measured from the corner: 3 + 199 leaves 3 of the 205
    // on the right.
    Canvas card_(205, 215);
    card_.fill(box(3, 2, 199, 207, 20), white);
    gleam(idle, card_, 0.3, 1, {}, 0.35);
    twinkles(idle, {{-94, 98}, {96, 60}, {90, -98}, {-96, -60}, {30, 104}, {-30, -102}}, 34);
    puppet.save(folder, "animation/dailybonus/skeleton");
}

// Coins from above, all over the screen.
void coinShower(const Folder& folder) {
    Puppet puppet(1280, 720);
    Clip& fall = puppet.clip("animation", 3);
    // The area runs from -800 to 800 and -440 to 460, wider than the screen's 640 and 360 to each
    // side, so coins can come and go beyond its edges. Three of the five pictures are coins, so
    // they outnumber the chips.
    rain(fall,
         {puppet.paint(coin(64)), puppet.paint(coin(84)), puppet.paint(chip(62, red)), puppet.paint(coin(70)),
          puppet.paint(chip(62, accent))},
         46, {-800, -440, 1600, 900}, 0, 2.9);
    puppet.save(folder, "animation/baucua/chipfalling/chip_falling");
}

}  // namespace

// Each function builds and saves its own puppet under its own path, so they can run in any order.
void make(const Folder& folder) {
    shop(folder);
    countdown(folder);
    exchange(folder);
    freeChip(folder);
    news(folder);
    playNow(folder);
    dailyGift(folder);
    today(folder);
    coinShower(folder);
}
