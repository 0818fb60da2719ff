// What appears over a player's seat: the portrait is a disc of 124 round 0, 0. The face stays free.
#include <cmath>
#include <numbers>

#include "assets/skeletons/shared/effects.h"

namespace {

using namespace palette;

constexpr double seconds = 4;  // as long as the tables show a result

// Comes, stays, and goes just before the end, so that it may also start again.
void stay(Clip& clip, Part part, double at) {
    clip.pop(part, at, 0.5);
    // Timed back from the end of the clip: with 4 seconds the part swells at 3.66, is largest at
    // 3.74 and gone at 3.98. Whatever is passed here must have finished its pop of 0.5 before
    // that.
    clip.key(part, Value::size, {{seconds - 0.34, 1}, {seconds - 0.24, 1.08}, {seconds - 0.02, 0, Ease::in}});
}

// The name under the portrait stays free: light and ring are open there.
void ringOfLight(Puppet& puppet, Clip& clip) {
    const Picture ray = puppet.paint(drawn(60, 110, [](Canvas& canvas) {
        canvas.fill(svg("M-5 46 L-13 -50 L13 -50 L5 46 Z"),
                    Ink::down({faded(goldLight, 0), faded(goldLight, 0.55), faded(white, 0.9)}));
    }));
    // All rays hang on this joint, so one call of stay brings and removes them together, while
    // each ray keeps its own glow and wave.
    const Part shine = clip.joint();
    stay(clip, shine, 0.15);
    constexpr int rays_ = 13;
    for (int i = 0; i < rays_; i++) {
        // 13 rays at steps of 18.5 degrees run from -111 to 111, with 0 straight up, which leaves
        // 138 degrees open at the bottom. Sine gives x and cosine gives y because the angle is
        // counted from the top, and the same turn makes each ray point away from the middle.
        const double turn = i * 18.5 - 111, angle = turn * std::numbers::pi / 180;
        const Part one =
            clip.part(ray, {.x = std::sin(angle) * 106, .y = std::cos(angle) * 106, .turn = turn}, shine);
        clip.glow(one, 0.25, 4, i * 0.38);
        clip.wave(one, Value::height, 0.1, 4, i * 0.38);
    }
    const Part ring_ = clip.part(drawn(180, 180, [](Canvas& canvas) {
        const Shape hoop = arc(0, 0, 63, -130, 130).line(9);
        canvas.shadow(hoop, faded(gold, 0.9), 12);
        canvas.shadow(hoop, faded(gold, 0.9), 6);
        metal(canvas, hoop, 3);
    }));
    stay(clip, ring_, 0);
}

// Adds its parts to whichever clip it is given, so win can use it for both clips with the same
// timing. The laurel leaves through stay, but the crown has keys of its own because it falls in
// instead of popping up.
void laurelAndCrown(Clip& clip) {
    const Part laurel = clip.joint();
    stay(clip, laurel, 0.1);
    for (const bool isLeft : {false, true}) {
        const Part twig =
            clip.part(drawn(200, 200,
                            [](Canvas& canvas) {
                                for (int i = 0; i < 6; i++) {
                                    const double turn = 122 - i * 16.0;
                                    for (const double side : {-1.0, 1.0}) {
                                        // The order of these steps matters. A leaf is scaled and
                                        // tilted about its stalk at the origin, then moved out by
                                        // 70, and only then swung round the portrait. The pairs
                                        // sit at 122, 106 and so on to 42 degrees, and shrink from
                                        // 0.9 to 0.65 on the way up.
                                        const Shape leaf = svg("M0 0 C9 -5 12 -17 0 -27 C-12 -17 -9 -5 0 0 Z")
                                                               .scaled(0.9 - i * 0.05)
                                                               .turned(side * 38 - 86)
                                                               .moved(0, -70)
                                                               .turned(turn);
                                        canvas.shadow(leaf, faded(night, 0.45), 2, 0, 1.5);
                                        metal(canvas, leaf, 1.5, side > 0 ? gold : lighter(gold, 0.2));
                                    }
                                }
                            }),
                      {.isFlipped = isLeft}, laurel);
        clip.wave(twig, Value::turn, isLeft ? -2.5 : 2.5, 3, 0.1);
    }

    // The joint carries the fall, the fade and the leaving; the crown under it carries the squash
    // and the tilt. The values for y are offsets from the joint's own place, so 0 means resting at
    // 60.
    const Part head = clip.joint({.y = 60});
    const Part crown = clip.part(
        drawn(110, 130,
              [](Canvas& canvas) {
                  const Shape shape = icon::crown().scaled(0.86).moved(0, -24);
                  lift(canvas, shape, 3);
                  metal(canvas, shape, 3.5);
                  for (const double x : {-17.0, 0.0, 17.0})
                      canvas.fill(circle(x, -12, 4), Ink::round({white, x == 0 ? red : blue}, 0.3, 0.3, 0.8));
              }),
        {}, head);
    // It falls from above, bounces, and tilts now and then.
    clip.key(head, Value::y,
             {{0.3, 90},
              {0.6, 0, Ease::in},
              {0.74, 14, Ease::out},
              {0.88, 0, Ease::in},
              {0.95, 4, Ease::out},
              {1.02, 0, Ease::in}});
    // Hides the crown until its fall begins at 0.3; without this it would hang over the portrait
    // from the start.
    clip.fade(head, 0.3, 0.1, 0, 1);
    clip.key(head, Value::size, {{seconds - 0.36, 1}, {seconds - 0.26, 1.1}, {seconds - 0.04, 0, Ease::in}});
    // Follows the bounces of the joint: slightly stretched while falling, flattest at 0.64 just
    // after landing at 0.6, stretched again near the top of the bounce, and a little flat once
    // more after the second landing at 0.88.
    clip.key(crown, Value::height, {{0.58, 1.06}, {0.64, 0.82}, {0.78, 1.05}, {0.9, 0.94}, {1.02, 1}});
    clip.key(crown, Value::turn,
             {{0.6, 0}, {0.78, -7}, {1, 4}, {1.2, 0}, {2, 0}, {2.15, -8}, {2.35, 6}, {2.55, -2}, {2.7, 0}});
}

// The winner is crowned in a ring of light. "plain" is for tables at which many win at once: it is much
// cheaper to draw, and throws nothing over the next seat.
void win(const Folder& folder) {
    Puppet puppet(220, 220);
    Clip& clip = puppet.clip("animation", seconds);
    ringOfLight(puppet, clip);
    laurelAndCrown(clip);
    // Thrown from 84, the middle of the crown: its joint stands at 60 and the crown is drawn 24
    // above that. It starts at 0.58, just as the crown lands at 0.6.
    burst(clip, confetti(puppet), 22,
          {.y = 84, .at = 0.58, .seconds = 1.5, .reach = 150, .fall = 40, .from = -100, .to = 100});
    burst(clip, {puppet.paint(coin(30))}, 10,
          {.y = 84, .at = 0.6, .seconds = 1.1, .reach = 130, .fall = 30, .from = -95, .to = 95});
    twinkles(clip, {{-58, 52}, {70, 20}, {-76, -12}, {78, -24}, {20, 96}, {-88, 30}, {84, 62}}, 32);
    laurelAndCrown(puppet.clip("plain", seconds));
    puppet.save(folder, "animation/win/wwin");
}

void rainCloud(Canvas& canvas) {
    // The circles and the box are joined into one shape first, so that the shadow and the inner
    // shades follow the outer edge only and no seams show inside the cloud.
    const Shape shape = circle(-42, 8, 22) + circle(-16, -8, 29) + circle(18, -10, 31) + circle(46, 8, 22) +
                        box(-52, 4, 106, 27, 13);
    lift(canvas, shape, 4);
    canvas.fill(shape, Ink::down({rgb(0xe9eefc), rgb(0xa9b5da), rgb(0x6f7ba8)}));
    canvas.inner(shape, faded(white, 0.8), 5, 0, 4);
    canvas.inner(shape, faded(rgb(0x3a4678), 0.5), 8, 0, -6);
}

void sadEyes(Canvas& canvas) {
    for (const double side : {-1.0, 1.0}) {
        canvas.fill(ellipse(side * 15, 2, 4, 5.5), deep);
        canvas.fill(circle(side * 15 - 1.4, 0, 1.5), white);
        // The stroke rises towards its second end, and the scaling by -side turns that end to the
        // nose on both sides. For the eye at 15 the brow goes from 22, -6 at the outside to 10,
        // -11 at the inside; y grows downwards here, so the inner end is higher and the look is
        // sad.
        canvas.fill(svg("M-6 -9 C-2 -9 3 -11 6 -14").scaled(-side, 1).moved(side * 16, 3).line(2.4), deep);
    }
}

// A cloud that rains on whoever has lost.
void lose(const Folder& folder) {
    Puppet puppet(200, 200);
    Clip& clip = puppet.clip("animation", seconds);
    const Part shade = puppet.part(drawn(130, 130, [](Canvas& canvas) {
        // The clip ends at y = 42 while the disc reaches 61, so the lowest part of the portrait
        // gets no shade.
        canvas.inside(box(-65, -65, 130, 107), [&] {
            canvas.fill(circle(0, 0, 61),
                        Ink::down({rgb(0x16204a, 0.55), rgb(0x24386f, 0.25), rgb(0x24386f, 0.15)}));
        });
    }));
    clip.key(shade, Value::opacity, {{0.2, 0}, {0.7, 1}, {seconds - 0.4, 1}, {seconds - 0.05, 0}});

    const Picture drop = puppet.paint(drawn(20, 34, [](Canvas& canvas) {
        canvas.fill(svg("M0 -13 C5 -3 6 1 6 5 C6 10 3 12 0 12 C-3 12 -6 10 -6 5 C-6 1 -5 -3 0 -13 Z"),
                    Ink::down({rgb(0xd6f1ff), rgb(0x56b8f5)}));
    }));
    const Picture splash = puppet.paint(drawn(34, 20, [](Canvas& canvas) {
        canvas.fill(arc(0, 8, 11, -70, -20).line(2.5) + arc(0, 8, 11, 20, 70).line(2.5), rgb(0xbfe8ff));
    }));
    // All places lie between 33 and 47 from the middle, on either side, so the drops pass beside
    // the face.
    const double places[] = {-40, 34, -33, 46, -47, 39, -36, -44, 42};
    for (int i = 0; i < 9; i++) {
        const Part part = puppet.part(drop, {.x = places[i], .y = 50, .size = 0.75 + i % 3 * 0.12});
        const Part ripple = puppet.part(splash, {.x = places[i], .y = -38 + i % 3 * 2.0});
        // Drop and splash must start hidden, as their first fall begins only at 0.75 or later.
        clip.key(part, Value::opacity, {{0, 0}});
        clip.key(ripple, Value::opacity, {{0, 0}});
        // The step of 0.81 is nine times the delay of 0.09 between drops, so the rain is even: the
        // ninth drop starts 0.72 after the first, and the first again 0.09 later. One fall and its
        // splash take 0.42 + 0.25 = 0.67, so their keys end before the next round. The limit lets
        // the last splash fade before the clip ends.
        for (double at = 0.75 + i * 0.09; at < seconds - 0.85; at += 0.81) {
            const double landed = at + 0.42;
            // The hold keeps the drop at the bottom until just before its next fall, then it jumps
            // back to the top unseen, since its opacity is 0 by then. The landing height varies by
            // 0, 2 or 4, the same as that of its splash.
            clip.key(part, Value::y, {{at - 0.01, 0, Ease::hold}, {landed, -82 + i % 3 * 2.0, Ease::in}});
            clip.key(part, Value::opacity,
                     {{at - 0.01, 0, Ease::hold}, {at + 0.06, 0.95}, {landed - 0.01, 0.95}, {landed, 0}});
            clip.key(ripple, Value::opacity, {{landed, 0}, {landed + 0.05, 1}, {landed + 0.25, 0}});
            clip.key(ripple, Value::size, {{landed, 0.4}, {landed + 0.25, 1.1, Ease::out}});
        }
    }

    // The joint takes the way across and the fading, the cloud its own breathing and bobbing. Eyes
    // and mouth hang on the cloud and so follow both.
    const Part sky = puppet.joint({.y = 58, .size = 0.72});
    const Part cloud = puppet.part(drawn(170, 110, rainCloud), {}, sky);
    const Part eyes = puppet.part(drawn(80, 40, sadEyes), {.y = 3}, cloud);
    puppet.part(
        drawn(40, 30, [](Canvas& canvas) { canvas.fill(svg("M-9 5 C-5 -3 5 -3 9 5").line(3), deep); }),
        {.y = -14}, cloud);
    clip.key(sky, Value::x,
             {{0, -130},
              {0.55, 8, Ease::out},
              {0.8, 0},
              {seconds - 0.45, 0},
              {seconds - 0.35, -8},
              {seconds, 130, Ease::in}});
    clip.key(sky, Value::opacity, {{0, 0}, {0.25, 1}, {seconds - 0.25, 1}, {seconds, 0}});
    clip.breathe(cloud, 0.045, 5);
    clip.bob(cloud, 3, 3, 0.2);
    // Blinks twice in a row and once later. A blink takes 0.13, so the one at 1.4 is over before
    // the next begins at 1.62.
    for (const double at : {1.4, 1.62, 3.0})
        clip.key(eyes, Value::height, {{at, 1}, {at + 0.06, 0.1}, {at + 0.13, 1}});
    puppet.save(folder, "animation/thua/lose");
}

// Nobody has lost: two chips meet and part again.
void draw(const Folder& folder) {
    Puppet puppet(220, 120);
    // Painted once and used by both clips, which differ only in the word and its face.
    const Picture chips[] = {puppet.paint(chip(66, blue)), puppet.paint(chip(66, orange))};
    const Picture band = puppet.paint(ribbon(230, 74, blue)), star = puppet.paint(spark(26, goldLight));
    for (const auto& [name, text, face] :
         {std::tuple{"eng", "TIE", Face::black}, {"myr", "ស្មើ", Face::khmer}}) {
        Clip& clip = puppet.clip(name, seconds);
        const Part all = clip.joint({.y = 50, .size = 0.7});
        for (const double side : {-1.0, 1.0}) {
            const Part one = clip.part(chips[side > 0], {.x = side * 32, .y = 52}, all);
            // The values are added to the chip's place at 32 on its side. At 0.45 and again at 2.5
            // each chip is at 31, so they touch; in between they spring apart and settle at 36.
            clip.key(one, Value::x,
                     {{0.15, side * 90},
                      {0.45, side * -1, Ease::in},
                      {0.75, side * 20, Ease::out},
                      {1.15, side * 4},
                      {2.2, side * 4},
                      {2.35, side * 16, Ease::out},
                      {2.5, side * -1, Ease::in},
                      {2.8, side * 14, Ease::out},
                      {3.1, side * 4}});
            clip.key(one, Value::turn,
                     {{0.15, side * 200}, {0.45, 0, Ease::linear}, {0.8, side * 40, Ease::out}, {1.2, 0}});
            clip.key(one, Value::opacity, {{0.15, 0}, {0.25, 1}, {seconds - 0.25, 1}, {seconds - 0.02, 0}});
        }
        // One burst for each time the chips meet; these times must change together with the keys
        // above.
        for (const double at : {0.45, 2.5})
            burst(clip, {star}, 8, {.y = 56, .at = at, .seconds = 0.6, .reach = 60}, all);
        const Part banner = clip.joint({.y = 4}, all);
        clip.part(band, {}, banner);
        const Part word = clip.part(words(text, 150, 46, face), {.y = 9}, banner);
        clip.key(
            banner, Value::width,
            {{0, 0}, {0.3, 1.12, Ease::out}, {0.45, 1}, {seconds - 0.3, 1}, {seconds - 0.02, 0, Ease::in}});
        clip.key(banner, Value::height, {{0, 0.5}, {0.3, 0.94}, {0.45, 1}});
        clip.slam(word, 0.3);
        clip.nudge(word, 2.5, 0.12);
        twinkles(clip, {{-84, 18}, {88, -4}, {60, 28}, {-58, -14}}, 26, all);
    }
    puppet.save(folder, "animation/hoa/draw");
}

// Runs round the chosen chip, which is a disc of 120.
void chosenChip(const Folder& folder) {
    Puppet puppet(150, 150);
    Clip& clip = puppet.clip("animation", 2);
    const Part glow = puppet.part(drawn(190, 190, [](Canvas& canvas) {
        const Shape hoop = ring(0, 0, 62, 5);
        canvas.shadow(hoop, faded(goldLight, 1), 12);
        canvas.shadow(hoop, faded(gold, 0.9), 6);
        canvas.fill(hoop, Ink::down({goldLight, gold}));
    }));
    clip.glow(glow, 0.55, 2);
    const Part comets = puppet.part(drawn(160, 160, [](Canvas& canvas) {
        for (int half = 0; half < 2; half++) {
            // The tail is made of 100 slices of one degree, each growing thicker and less
            // transparent: from nothing to about 7 thick at the head. Every slice is 1.1 degrees
            // long, so that it overlaps the next and no gaps show. Two tails of 100 degrees leave
            // 80 degrees free before each other.
            for (int i = 0; i < 100; i++)
                canvas.fill(pie(0, 0, 62 + i * 0.035, half * 180 + i, half * 180 + i + 1.1, 62 - i * 0.035),
                            faded(white, i / 100.0));
            // Turns the drawing by 100 degrees more than the start of the tail, so the glowing
            // head lands where the last slice ends.
            canvas.at(0, 0, 1, half * 180 + 100, [&] {
                canvas.fill(circle(0, -62, 7), Ink::round({white, faded(white, 0.7), faded(white, 0)}));
            });
        }
    }));
    clip.spin(comets);
    puppet.save(folder, "animation/baucua/betchip/light_chip");
}

}  // namespace

void make(const Folder& folder) {
    win(folder);
    lose(folder);
    draw(folder);
    chosenChip(folder);
}
