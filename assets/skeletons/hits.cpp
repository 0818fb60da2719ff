// What thrown things do when they arrive at a seat. Over within two seconds.
#include "assets/skeletons/shared/effects.h"

#include <cmath>

namespace {

using namespace palette;

// Builds one short clip of under two seconds for each thrown thing. Each builder makes its own
// puppet, paints pictures, hangs them on it as parts or under joints, writes keys as time and
// value pairs into a clip called "animation", and saves the result under its own path. Key values
// are offsets from the pose a part was given, and part heights grow upwards while canvas heights
// grow downwards. No builder hands anything on to the next. Inside a builder the times are tied
// together by hand: the moment of impact is repeated in the keys, bursts and flashes, so moving
// one means moving the others.
Canvas thing(int size, void (*draw)(Canvas&)) {
    return drawn(size, size, draw, size / 106.0);
}

// Joins a circle and a triangle whose base lies inside it, so the tip points up. The canvas stays
// 40 wide whatever the size: the tip lies 16 * size from the centre, so a size above 1.25 would
// reach past the edge at 20.
Picture dropOf(Puppet& puppet, Colour colour, double size = 1) {
    return puppet.paint(drawn(40, 40, [&](Canvas& canvas) {
        const Shape shape = circle(0, 2, 9 * size) + svg("M-8 0 L0 -16 L8 0 Z").scaled(size);
        canvas.fill(shape, Ink::down({lighter(colour, 0.6), colour}));
        canvas.fill(circle(-3 * size, 0, 2.5 * size), faded(white, 0.8));
    }));
}

// Two mugs clink, and the foam flies.
void beer(const Folder& folder) {
    Puppet puppet(220, 200);
    Clip& clip = puppet.clip("animation", 1.9);
    const Picture mug = puppet.paint(thing(120, thrown::beer));
    for (const double side : {-1.0, 1.0}) {
        // One picture serves both mugs; the left one is flipped so that they mirror each other.
        // Multiplying every sideways value by side keeps the two halves symmetrical.
        const Part one = puppet.part(mug, {.x = side * 36, .isFlipped = side < 0});
        // The offsets add to the resting place at side * 36. For the right mug, 30 puts it at 66,
        // the wind-up at 82, and -6 at 30, which is the clink. It happens twice, at 0.3 and 0.95.
        clip.key(one, Value::x,
                 {{0, side * 30},
                  {0.12, side * 46, Ease::out},
                  {0.3, side * -6, Ease::in},
                  {0.5, side * 14, Ease::out},
                  {0.8, side * 30},
                  {0.95, side * -6, Ease::in},
                  {1.15, side * 12, Ease::out},
                  {1.35, side * 8}});
        // The sharpest lean, 22 degrees, falls on the same two moments as the clinks above.
        clip.key(one, Value::turn,
                 {{0, 0},
                  {0.12, side * 14},
                  {0.3, side * -22, Ease::in},
                  {0.52, side * 4},
                  {0.8, side * 12},
                  {0.95, side * -22, Ease::in},
                  {1.2, 0}});
        clip.key(one, Value::opacity, {{0, 0}, {0.06, 1}, {1.6, 1}, {1.85, 0}});
        clip.key(one, Value::y, {{1.5, 0}, {1.85, -16, Ease::in}});
    }
    const Picture foam = puppet.paint(puff(34, white)), gold_ = dropOf(puppet, rgb(0xf7a51c));
    // These must stay equal to the two clink times in the mugs' keys, or the foam would fly before
    // or after they touch. The flash starts 0.06 earlier, at 0.24 and 0.89, so it is already
    // growing at the contact.
    for (const double at : {0.3, 0.95}) {
        burst(clip, {foam, gold_, foam}, 16,
              {.y = 40, .at = at, .seconds = 0.85, .reach = 110, .fall = 80, .from = -80, .to = 80});
        const Part flash = clip.part(spark(110, goldLight), {.y = 34});
        clip.twinkle(flash, at - 0.06, 0.32);
    }
    puppet.save(folder, "animation/nemnhau/beer/skeleton");
}

// A breath, a blast, and soot.
void bomb(const Folder& folder) {
    Puppet puppet(260, 260);
    Clip& clip = puppet.clip("animation", 1.8);
    const Part bomb_ = puppet.part(thing(110, thrown::bomb));
    // It draws in to 0.85, swells to 1.3 and drops to nothing within 0.02 seconds. The explosion
    // starts at 0.32, at the largest size, and so covers the disappearance.
    clip.key(bomb_, Value::size, {{0, 1}, {0.1, 0.85}, {0.32, 1.3, Ease::in}, {0.34, 0}});
    clip.shake(bomb_, 0.08, 5, 0.24);
    const Part soot = puppet.part(drawn(150, 150, [](Canvas& canvas) {
        // The blots reach up to 42 + 24 = 66 from the centre, so the circle of 61 trims them to a
        // clean round edge.
        canvas.inside(circle(0, 0, 61), [&] {
            for (int i = 0; i < 12; i++) {
                // Twelve steps of 0.52 radians come to 6.24, nearly a full circle of 6.28, so the
                // blots close into a ring without a visible gap.
                const double angle = i * 0.52;
                canvas.fill(ellipse(std::sin(angle) * 42, std::cos(angle) * 42, 24, 17),
                            Ink::round({faded(rgb(0x17130f), 0.75), faded(rgb(0x17130f), 0)}));
            }
        });
    }));
    // Soot begins to show at 0.34, just when the bomb has shrunk to nothing.
    clip.key(soot, Value::opacity, {{0.34, 0}, {0.4, 1}, {1.3, 1}, {1.75, 0}});
    explosion(clip, {.at = 0.32, .size = 1});
    puppet.save(folder, "animation/nemnhau/bom/skeleton");
}

// Applause.
void hand(const Folder& folder) {
    Puppet puppet(200, 200);
    Clip& clip = puppet.clip("animation", 1.9);
    // Both hands hang on this joint, so one pop and one shrink move them together while each keeps
    // its own clapping keys. The lines of sound are not under it, and fade by their own keys.
    const Part pair = puppet.joint({.y = -10});
    clip.pop(pair, 0, 0.25);
    clip.shrink(pair, 1.62, 0.24);
    const Picture line = puppet.paint(drawn(12, 44, [](Canvas& canvas) {
        const Shape dash = svg("M0 -10 L0 10").line(6);
        canvas.shadow(dash, faded(night, 0.4), 2, 0, 1);
        canvas.fill(dash, Ink::down({white, goldLight}));
    }));
    // The hands, the lines and the confetti all follow these times. Claps lie 0.28 apart, and a
    // clap's last key comes 0.2 after it, so each finishes before the next begins. Closer claps
    // would put the keys out of order. The last ends at 1.62, just as the hands start to shrink.
    constexpr double claps[] = {0.3, 0.58, 0.86, 1.14, 1.42};
    for (const double side : {-1.0, 1.0}) {
        const Part one = puppet.part(drawn(
                                         150, 150, [&](Canvas& canvas) { thrown::hand(canvas, side); }, 1.25),
                                     {.x = side * 3}, pair);
        // The hands start apart. This key precedes the first clap at 0.3, so the keys added by the
        // loop continue in rising time.
        clip.key(one, Value::x, {{0.1, side * 14}});
        clip.key(one, Value::turn, {{0.1, side * 12}});
        for (const double at : claps) {
            // For the right hand, resting at 3, the offset -6 carries it to -3, just past the
            // middle, so that the palms press together. The first clap meets at 0.3, gives a
            // little by 0.35 and is wide open again at 0.46.
            clip.key(one, Value::x,
                     {{at, side * -6, Ease::in}, {at + 0.05, side * -4}, {at + 0.16, side * 22, Ease::out}});
            clip.key(one, Value::turn,
                     {{at, side * -4, Ease::in}, {at + 0.05, side * -2}, {at + 0.16, side * 16, Ease::out}});
        }
    }
    for (int i = 0; i < 7; i++) {
        // Seven lines fan over the upper half, from -90 to 90 degrees, where 0 is straight up;
        // 0.01745 turns degrees into radians. The first lies at (-78, -6), the fourth at (0, 72),
        // and each is turned to point outwards.
        const double turn = i * 30 - 90.0, angle = turn * 0.01745;
        const Part one =
            puppet.part(line, {.x = std::sin(angle) * 78, .y = std::cos(angle) * 78 - 6, .turn = turn});
        // Keeps the line hidden from the start until the first clap lights it.
        clip.key(one, Value::opacity, {{0, 0}});
        for (const double at : claps) {
            clip.key(one, Value::opacity, {{at, 0}, {at + 0.03, 1}, {at + 0.1, 1}, {at + 0.2, 0}});
            clip.key(one, Value::size, {{at, 0.4}, {at + 0.12, 1, Ease::out}});
        }
    }
    // The confetti goes with the third of the five claps, at 0.86.
    burst(clip, confetti(puppet), 16,
          {.y = 20, .at = 0.86, .seconds = 1, .reach = 120, .fall = 70, .from = -100, .to = 100});
    puppet.save(folder, "animation/nemnhau/hand/skeleton");
}

// Lips press on the portrait, leave their print, and hearts rise.
void kiss(const Folder& folder) {
    Puppet puppet(200, 240);
    Clip& clip = puppet.clip("animation", 1.9);
    // The same drawing makes both the lips that press and the print they leave, at the same turn,
    // so the two match when one replaces the other.
    const Canvas lips = thing(130, thrown::kiss);
    const Part print = puppet.part(lips, {.turn = -12, .size = 0.85});
    clip.key(print, Value::opacity, {{0.3, 0}, {0.32, 0.9}, {1.5, 0.9}, {1.85, 0}});
    const Part mouth = puppet.part(lips, {.turn = -12});
    // The lips come in large and reach 0.8 at 0.3, the moment of contact. That is close to the
    // print's 0.85, so the print can appear beneath them unnoticed before they lift off, growing
    // and fading by 0.62.
    clip.key(mouth, Value::size,
             {{0, 0.6}, {0.14, 1.5, Ease::out}, {0.3, 0.8, Ease::in}, {0.42, 0.88}, {0.62, 1.5, Ease::out}});
    clip.key(mouth, Value::opacity, {{0, 0}, {0.08, 1}, {0.42, 1}, {0.62, 0}});
    const Part ring_ = puppet.part(wave(160, pink));
    clip.swell(ring_, 0.3, 0.55, 0.3, 1.3);
    const Picture hearts[] = {
        puppet.paint(
            drawn(50, 50, [](Canvas& canvas) { enamel(canvas, icon::heart().scaled(0.42), red, 2.5); })),
        puppet.paint(
            drawn(50, 50, [](Canvas& canvas) { enamel(canvas, icon::heart().scaled(0.36), pink, 2.5); }))};
    for (int i = 0; i < 10; i++) {
        // Because 7 and 10 share no factor, i * 7 % 10 visits each of the ten places once, in the
        // order 0, 7, 4, 1, 8 and so on, so neighbours in time are not neighbours in space. x runs
        // from -58 to 59. The last heart starts at 0.95 and is gone at 1.85, inside the clip of
        // 1.9.
        const double x = i * 7 % 10 * 13 - 58.0, at = 0.32 + i * 0.07;
        const Part one = puppet.part(hearts[i % 2], {.x = x * 0.6, .y = -8, .size = 0.6 + i % 3 * 0.25});
        // passed runs from 0 to 1. A heart drifts outwards as far again as it started from the
        // middle, swaying by up to 9. The rise slows down: with a height of 84, it has already
        // climbed 63 at half time.
        clip.path(one, at, 0.9, [&](double passed) {
            return Spot{x * 0.6 * passed + 9 * std::sin(passed * 8 + i),
                        (84 + i % 3 * 18) * (1 - (1 - passed) * (1 - passed))};
        });
        clip.key(one, Value::opacity, {{0, 0}, {at, 0}, {at + 0.08, 1}, {at + 0.6, 1}, {at + 0.9, 0}});
        clip.key(one, Value::size, {{at, 0.2}, {at + 0.2, 1, Ease::back}});
    }
    puppet.save(folder, "animation/nemnhau/kiss/skeleton");
}

// A rose bows, and petals sail down.
void rose(const Folder& folder) {
    Puppet puppet(220, 240);
    Clip& clip = puppet.clip("animation", 1.95);
    const Part light = puppet.part(softLight(128, pink, 0.7), {.size = 1.7});
    clip.key(light, Value::opacity, {{0, 0}, {0.3, 1}, {1.5, 1}, {1.9, 0}});
    // The rose is drawn 62 above the middle of a tall canvas, and the part is lowered by 54 to
    // make up for it. A part turns about its canvas's centre, so the flower bows from low on its
    // stem instead of spinning round its bloom.
    const Part flower = puppet.part(
        drawn(160, 260, [](Canvas& canvas) { canvas.at(0, -62, 1.25, 0, [&] { thrown::rose(canvas); }); }),
        {.y = -54});
    clip.pop(flower, 0, 0.45);
    clip.key(flower, Value::turn, {{0, -30}, {0.35, 12, Ease::out}, {0.7, -8}, {1.05, 6}, {1.4, 0}});
    clip.shrink(flower, 1.62, 0.28);
    const Picture petal = puppet.paint(drawn(40, 40, [](Canvas& canvas) {
        const Shape shape = svg("M0 14 C-16 6 -14 -12 0 -14 C14 -12 16 6 0 14 Z");
        canvas.shadow(shape, faded(night, 0.3), 2, 0, 1);
        canvas.fill(shape, Ink::slanted({rgb(0xff8fa6), rgb(0xd81f45), rgb(0x9c1030)}));
    }));
    for (int i = 0; i < 14; i++) {
        // Multiplying by 5 modulo 14 scatters the petals in the same way as the hearts of the
        // kiss, using each place once from -98 to 97. The last starts at 0.83 and ends at 1.93,
        // just inside the clip of 1.95.
        const double x = i * 5 % 14 * 15 - 98.0, at = 0.18 + i * 0.05;
        const Part one = puppet.part(petal, {.x = x * 0.3, .y = 46, .size = 0.55 + i % 3 * 0.2});
        // The sine lifts a petal first, and the squared term then wins. At half time it is about
        // 24 above its start, and at the end about 70 below. Sideways it spreads quickly and then
        // slows, with a sway that differs by i.
        clip.path(one, at, 1.1, [&](double passed) {
            return Spot{x * (1 - (1 - passed) * (1 - passed)) + 12 * std::sin(passed * 9 + i),
                        50 * std::sin(passed * 2.2) * 1.2 - 118 * passed * passed};
        });
        // Each petal starts at another angle and turns 260 degrees at an even pace during its
        // flight.
        clip.key(one, Value::turn, {{at, i * 50.0}, {at + 1.1, i * 50.0 + 260, Ease::linear}});
        clip.wave(one, Value::width, 0.45, 4, i * 0.13);
        clip.key(one, Value::opacity, {{0, 0}, {at, 0}, {at + 0.06, 1}, {at + 0.8, 1}, {at + 1.1, 0}});
    }
    twinkles(clip, {{-60, 40}, {64, 10}, {40, 74}, {-44, -40}}, 30);
    puppet.save(folder, "animation/nemnhau/rose/skeleton");
}

// What is left of a tomato: flesh that has sprayed all round, and seeds in their pulp.
void splash(Canvas& canvas) {
    Shape shape = circle(0, 0, 40) + ellipse(-14, 12, 38, 30) + ellipse(16, -8, 34, 34);
    // Each row is a direction in degrees clockwise from the top, a distance from the centre and
    // the radius of the tip. Long thin spikes with a tip of 1.5 alternate with short blunt lobes,
    // which keeps the outline ragged.
    constexpr double sprays[][3] = {{4, 74, 1.5},   {30, 44, 13},  {52, 66, 1.5},  {78, 42, 15},
                                    {99, 78, 1.5},  {124, 43, 13}, {148, 70, 1.5}, {171, 41, 16},
                                    {200, 64, 1.5}, {224, 44, 14}, {247, 80, 1.5}, {272, 44, 12},
                                    {297, 72, 1.5}, {322, 43, 15}, {344, 58, 1.5}};
    for (const auto& [turn, reach, size] : sprays) {
        // The cosine is negated because canvas heights grow downwards; without it the sprays would
        // be mirrored top to bottom.
        const double x = std::sin(turn * 0.01745), y = -std::cos(turn * 0.01745);
        // The triangle widens from the tip to a base 28 wide that lies 30 out from the centre. The
        // base corners are about 33 from the centre, inside the circle of 40, so no seam shows
        // where a spray joins the body.
        shape = shape + circle(x * reach, y * reach, size) +
                polygon({{y * 14 + x * 30, -x * 14 + y * 30},
                         {x * reach, y * reach},
                         {-y * 14 + x * 30, x * 14 + y * 30}});
    }
    // These specks lie about 80 from the centre, apart from the body. Adding them to the same
    // shape gives them its shadow, colours and rims.
    for (const auto& [x, y, size] : {std::tuple{48.0, -62.0, 4.0}, {-66.0, -44.0, 5.0}, {72.0, 36.0, 4.5}})
        shape = shape + circle(x, y, size);
    canvas.shadow(shape, faded(night, 0.5), 5, 0, 3);
    canvas.fill(shape, Ink::round({rgb(0xff6a4a), rgb(0xe02a22), rgb(0xa8140f)}, 0.4, 0.35, 0.7));
    canvas.inner(shape, faded(rgb(0x6a0808), 0.6), 5, 0, -4);
    canvas.inner(shape, faded(white, 0.55), 2.5, 1, 2.5);
    // Three chambers of pulp at 20, 140 and 260 degrees, each with three seeds, the middle one set
    // a little further out.
    for (int i = 0; i < 3; i++) {
        canvas.at(0, 0, 1, i * 120 + 20, [&] {
            canvas.fill(ellipse(0, -21, 15, 10), faded(rgb(0xff9a5c), 0.75));
            for (const double x : {-7.0, 0.0, 7.0})
                canvas.fill(ellipse(x, x == 0 ? -24 : -19, 2, 3.2), rgb(0xffe3a0));
        });
    }
    canvas.fill(ellipse(-22, -24, 9, 4.5).turned(-20), faded(white, 0.5));
}

// Bursts, sticks, and slides down.
void tomato(const Folder& folder) {
    Puppet puppet(220, 220);
    Clip& clip = puppet.clip("animation", 1.95);
    // Two joints, one inside the other, keep the movements apart: splat bursts open and fades
    // everything, while stain only stretches and slides. The drips and the flesh hang on stain, so
    // they get both.
    const Part splat = puppet.joint();
    const Part stain = puppet.joint({}, splat);
    for (int i = 0; i < 3; i++) {
        const Part run = puppet.part(
            drawn(30, 90,
                  [](Canvas& canvas) {
                      // The drip starts at the canvas's centre and extends downwards, so
                      // stretching its height lets it run down from a fixed top.
                      const Shape shape = box(-4, 0, 8, 34, 4) + circle(0, 32, 6.5);
                      canvas.fill(shape, Ink::across({rgb(0xf0503a), rgb(0xd8241c), rgb(0xa8140f)}));
                      canvas.fill(circle(-2, 31, 2), faded(white, 0.7));
                  }),
            {.x = i * 25 - 27.0, .y = -43}, stain);
        // Drips start 0.12 apart, at 0.45, 0.57 and 0.69, and end at heights of 1.2, 0.9 and 1.2,
        // so they do not run in step.
        clip.key(run, Value::height, {{0.45 + i * 0.12, 0.1}, {1.8, 1.2 - i % 2 * 0.3}});
    }
    puppet.part(drawn(200, 200, splash), {}, stain);
    clip.key(splat, Value::size, {{0.1, 0.2}, {0.2, 1.22, Ease::out}, {0.32, 0.95}, {0.42, 1}});
    clip.key(splat, Value::opacity, {{0.1, 0}, {0.12, 1}, {1.5, 1}, {1.9, 0}});
    // The slide starts at 0.5, after the burst has settled at 0.42, and goes on until the fade
    // ends at 1.9.
    clip.key(stain, Value::height, {{0.5, 1}, {1.9, 1.14, Ease::in}});
    clip.key(stain, Value::y, {{0.5, 0}, {1.9, -34, Ease::in}});
    const Part fruit = puppet.part(thing(90, thrown::tomato));
    // The fruit flattens as it hits, and fades between 0.11 and 0.15 while the splat appears
    // between 0.1 and 0.12. The overlap leaves no moment with nothing to see.
    clip.key(fruit, Value::width, {{0, 1}, {0.13, 1.5, Ease::in}});
    clip.key(fruit, Value::height, {{0, 1}, {0.13, 0.6, Ease::in}});
    clip.key(fruit, Value::opacity, {{0.11, 1}, {0.15, 0}});
    burst(clip, {dropOf(puppet, rgb(0xe02a22)), dropOf(puppet, rgb(0xf04a32), 0.7)}, 18,
          {.at = 0.12, .seconds = 0.75, .reach = 130, .fall = 70});
    puppet.save(folder, "animation/nemnhau/tomato/skeleton");
}

// A bucket tips over the portrait.
void water(const Folder& folder) {
    Puppet puppet(240, 260);
    Clip& clip = puppet.clip("animation", 1.95);
    // Holds the mouth of the stream near the pail. The water's own keys stretch it, and this joint
    // lets the whole stream drop away.
    const Part gush = puppet.joint({.x = 0, .y = 72});
    const Part fall = puppet.part(
        drawn(170, 340,
              [](Canvas& canvas) {
                  // The flood begins at the canvas's centre and hangs down from there, so its
                  // height can grow from 0 like water pouring out of the pail.
                  const Shape flood =
                      svg("M-22 0 C-6 -10 18 -8 26 2 C40 40 46 80 52 118 C56 138 38 130 30 142 C20 128 6 146 "
                          "-6 138 C-20 148 -34 132 -48 140 C-46 96 -40 40 -22 0 Z");
                  canvas.fill(flood, Ink::down({faded(rgb(0xe4f7ff), 0.95), faded(rgb(0x6fcaf8), 0.85),
                                                faded(rgb(0x2d97ea), 0.8)}));
                  canvas.inner(flood, faded(white, 0.8), 5, 3, 2);
                  canvas.fill(svg("M-10 12 C-18 50 -24 86 -26 116").line(5) +
                                  svg("M10 14 C16 50 22 80 24 106").line(4),
                              faded(white, 0.55));
              }),
        {}, gush);
    clip.key(fall, Value::height,
             {{0.38, 0}, {0.6, 1.08, Ease::in}, {0.75, 1}, {1.05, 1}, {1.25, 0.6, Ease::in}});
    clip.key(fall, Value::opacity, {{0.37, 0}, {0.4, 1}, {1.05, 1}, {1.25, 0}});
    clip.key(fall, Value::width, {{0.4, 0.7}, {0.65, 1.05}, {0.8, 0.95}, {0.95, 1.05}, {1.25, 0.8}});
    // While the stream shortens to 0.6 and fades, its top falls by 80, so the tail leaves the pail
    // instead of being drawn back up into it.
    clip.key(gush, Value::y, {{1.0, 0}, {1.25, -80, Ease::in}});
    const Part pail = puppet.part(drawn(150, 150, thrown::water, 1.15), {.x = 30, .y = 92});
    clip.pop(pail, 0, 0.25);
    // A small lean of 14 the other way comes before the tip to -118. The water starts at 0.38,
    // when the pail is still turning, and the pail wavers until it shrinks away from 1.2.
    clip.key(pail, Value::turn,
             {{0.15, 0}, {0.27, 14}, {0.48, -118, Ease::in}, {0.6, -108}, {0.95, -116}, {1.15, -112}});
    clip.shrink(pail, 1.2, 0.28);
    const Picture large = dropOf(puppet, rgb(0x49b6f5)), small = dropOf(puppet, rgb(0x9fdcff), 0.7);
    // The first splash starts at 0.58, as the stream reaches its full length at 0.6, and the pool
    // below starts to spread at the same time.
    for (const double at : {0.58, 0.72, 0.88})
        burst(clip, {large, small}, 12,
              {.y = -50, .at = at, .seconds = 0.8, .reach = 120, .fall = 90, .from = -85, .to = 85});
    const Part pool = puppet.part(
        drawn(200, 60,
              [](Canvas& canvas) {
                  const Shape shape = ellipse(0, 0, 70, 14) + ellipse(-58, 5, 22, 7) + ellipse(54, 7, 26, 8);
                  canvas.fill(shape, Ink::down({faded(rgb(0xbfeaff), 0.9), faded(rgb(0x3fa8ee), 0.85)}));
                  canvas.inner(shape, faded(white, 0.9), 3, 0, 2);
              }),
        {.y = -66});
    clip.key(pool, Value::size, {{0.58, 0}, {0.95, 1.1, Ease::out}, {1.2, 1}});
    clip.key(pool, Value::opacity, {{1.4, 1}, {1.85, 0}});
    puppet.save(folder, "animation/nemnhau/water/skeleton");
}

}  // namespace

void make(const Folder& folder) {
    beer(folder);
    bomb(folder);
    hand(folder);
    kiss(folder);
    rose(folder);
    tomato(folder);
    water(folder);
}
