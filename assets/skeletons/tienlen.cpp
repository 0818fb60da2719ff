// What a hand of Tien Len celebrates, and laughs at.
#include "assets/skeletons/shared/effects.h"

#include <cmath>

namespace {

using namespace palette;

using Cards = std::vector<CardName>;

// Builds six skeletons for the special moments of a hand, one per function that make calls. Each
// function paints its pictures, adds parts from back to front, times them against the length of
// the clip and saves at the end. fanOf supplies the card pictures wherever cards are shown. Where
// a thing both arrives and idles, the arrival often sits on a joint and the idle motion on its
// child, so that the two add up. instantWins and strongPlays put several clips into one skeleton
// and reuse pictures between them.
Canvas fanOf(int size, double height, double spread, const Cards& cards) {
    return drawn(size, size, [&](Canvas& canvas) { fan(canvas, 0, 0, height, spread, cards); });
}

// --- An instant win: the table adds the winner's portrait above the middle, the name under it, thirteen
// cards below and the points at the foot. All this leaves room for them.

struct Win {
    // The name becomes the clip name, with _cam added for Khmer, so Four2s yields Four2s and
    // Four2s_cam. The other two are the words on the banner.
    const char *name, *english, *khmer;
    Cards left, right;  // none: nagas
};
// Fill left and right together or leave both empty: instantWins looks at left alone to choose
// nagas for both sides.
const Win wins[] = {
    {"Four2s", "Four Twos", "បៀ 2 បួនសន្លឹក", {{2, "bich"}, {2, "tep"}}, {{2, "ro"}, {2, "co"}}},
    {"Dragon", "Dragon", "នាគ", {}, {}},
    {"6Pairs",
     "Six Pairs",
     "ប្រាំមួយគូ",
     {{5, "bich"}, {5, "co"}, {8, "tep"}, {8, "ro"}},
     {{10, "bich"}, {10, "co"}, {13, "tep"}, {13, "ro"}}},
    {"Fourtriples",
     "Four Triples",
     "បីដូចបួនឈុត",
     {{7, "bich"}, {7, "tep"}, {7, "co"}},
     {{11, "bich"}, {11, "ro"}, {11, "co"}}},
    {"Fiveconsecutive",
     "Five Pairs in a Row",
     "ប្រាំគូរៀង",
     {{6, "bich"}, {6, "co"}, {7, "tep"}, {7, "ro"}},
     {{8, "bich"}, {8, "co"}, {9, "tep"}, {9, "ro"}}},
    {"Four3s", "Four Threes", "បៀ 3 បួនសន្លឹក", {{3, "bich"}, {3, "tep"}}, {{3, "ro"}, {3, "co"}}},
};

void cardTray(Canvas& canvas) {
    // Painted 120 wide and drawn out to nine times that in instantWins, 1080 in all. The colours
    // change only across the width, so the stretch doesn't distort any shape.
    canvas.fill(box(-60, -98, 120, 196),
                Ink::across({rgb(0x3a0d22, 0), rgb(0x5a1430, 0.9), rgb(0x6e1a3a, 0.95), rgb(0x5a1430, 0.9),
                             rgb(0x3a0d22, 0)}));
    for (const double y : {-100.0, 96.0})
        canvas.fill(box(-60, y, 120, 3),
                    Ink::across({faded(gold, 0), gold, goldLight, gold, faded(gold, 0)}));
}

void portraitHoop(Canvas& canvas) {
    const Shape shape = ring(0, 0, 75, 13);
    canvas.shadow(shape, faded(gold, 0.9), 8);
    metal(canvas, shape, 4);
    // 0.5236 is a twelfth of a full circle in radians, so the stones sit 30 degrees apart, with
    // red on the odd ones.
    for (int i = 0; i < 12; i++)
        canvas.fill(circle(std::sin(i * 0.5236) * 75, std::cos(i * 0.5236) * 75, 3.4),
                    Ink::round({white, i % 2 ? red : rgb(0xffe9a3)}, 0.35, 0.3, 0.8));
}

void namePlate(Canvas& canvas) {
    const Shape shape =
        svg("M-140 -22 L140 -22 C132 -10 132 10 140 22 L-140 22 C-132 10 -132 -10 -140 -22 Z");
    lift(canvas, shape, 4);
    canvas.fill(shape, Ink::down({rgb(0xfff7dc), rgb(0xffe29a), rgb(0xf2bd55)}));
    canvas.inner(shape, faded(white, 0.9), 2, 0, 2);
    canvas.fill(svg("M-132 -17 L132 -17 M-132 17 L132 17").line(1.6), faded(goldDark, 0.7));
}

void celebrate(Clip& clip, const std::vector<Picture>& glitter, const std::vector<Picture>& paper) {
    // The glitter goes first, from 0.3 to 1.6, and the paper follows from 0.82 to 2.92. The
    // caller's clip lasts 3, so a later start or a longer flight would run past its end.
    burst(clip, glitter, 20, {.y = 150, .at = 0.3, .seconds = 1.3, .reach = 430, .fall = 120, .size = 1});
    burst(clip, paper, 32,
          {.y = 180,
           .at = 0.82,
           .seconds = 2.1,
           .reach = 620,
           .fall = 340,
           .from = -115,
           .to = 115,
           .size = 1.5});
    twinkles(
        clip,
        {{-190, 300}, {200, 262}, {-360, 190}, {350, 60}, {-120, 60}, {110, 220}, {-480, -20}, {490, -190}},
        52);
}

void instantWins(const Folder& folder) {
    Puppet puppet(1280, 720);
    const Picture light = puppet.paint(softLight(128, gold, 0.8)),
                  wheel = puppet.paint(rayWheel(200, goldLight, 18, 0.75));
    const Picture tray = puppet.paint(drawn(120, 216, cardTray));
    const Picture hoop = puppet.paint(drawn(190, 190, portraitHoop));
    const Picture plate_ = puppet.paint(drawn(320, 70, namePlate));
    const Picture star = puppet.paint(spark(48)), piece = puppet.paint(coin(46));
    const std::vector<Picture> paper = confetti(puppet);
    const Picture band = puppet.paint(ribbon(560, 118, rgb(0xc22f3c))),
                  naga_ = puppet.paint(drawn(170, 170, naga, 0.74));

    for (const Win& win : wins) {
        // Card fans are painted once per win, outside the language loop, because both clips can
        // use the same ones. A win without cards takes the one naga picture for both sides.
        const Picture left = win.left.empty() ? naga_ : puppet.paint(fanOf(190, 100, 17, win.left));
        const Picture right = win.left.empty() ? naga_ : puppet.paint(fanOf(190, 100, 17, win.right));
        for (const bool isKhmer : {false, true}) {
            Clip& clip = puppet.clip(win.name + std::string(isKhmer ? "_cam" : ""), 3);
            const Part shine = clip.joint({.y = 134});
            const Part rays_ = clip.part(wheel, {.size = 5.1}, shine);
            clip.spin(rays_, 1 / 6.0);
            clip.part(light, {.size = 5}, shine);
            clip.key(shine, Value::size, {{0.1, 0}, {0.5, 1.08, Ease::out}, {0.7, 1}});

            const Part ground = clip.part(tray, {.y = -112});
            // Width keys are factors on the 120 wide picture: it opens past the mark to 9.3 and
            // comes back to 9. The fade hides the narrow strip at the start.
            clip.key(ground, Value::width, {{0, 0.2}, {0.35, 9.3, Ease::out}, {0.5, 9}});
            clip.fade(ground, 0, 0.2, 0, 1);

            for (const double side : {-1.0, 1.0}) {
                // The x keys below are offsets from this joint's own place: the right emblem
                // starts at 265 - 200 = 65, swings out to 279 and rests at 265. side mirrors the
                // same path for the left one.
                const Part emblem = clip.joint({.x = side * 265, .y = 118});
                // Only the right naga is flipped, to mirror the left one. Flipped cards would show
                // their signs back to front.
                const Part picture =
                    clip.part(side < 0 ? left : right,
                              {.size = 1.28, .isFlipped = win.left.empty() && side > 0}, emblem);
                clip.key(emblem, Value::x, {{0.25, side * -200}, {0.6, side * 14, Ease::out}, {0.8, 0}});
                clip.key(emblem, Value::turn, {{0.25, side * -80}, {0.6, side * 6, Ease::out}, {0.8, 0}});
                clip.fade(emblem, 0.25, 0.12, 0, 1);
                clip.bob(picture, 6, 2, side * 0.12);
                clip.sway(picture, 3, 2, side * 0.2);
            }
            const Part crown = clip.part(hoop, {.y = 133});
            clip.pop(crown, 0.05, 0.5);
            const Part name = clip.part(plate_, {.y = 44});
            clip.key(name, Value::width, {{0.3, 0}, {0.5, 1.08, Ease::out}, {0.62, 1}});

            // Band and word share this joint, so the word is stretched along with the band. It
            // comes in at 0.6, when the band is widest, and follows it back to true width by 0.75.
            const Part banner = clip.joint({.y = 278});
            clip.part(band, {}, banner);
            clip.key(banner, Value::width, {{0.35, 0}, {0.6, 1.1, Ease::out}, {0.75, 1}});
            const Part word =
                clip.part(isKhmer ? words(win.khmer, 360, 72, Face::khmer) : words(win.english, 360, 66),
                          {.y = 15, .size = 1.3}, banner);
            clip.slam(word, 0.6, 0.45);
            const Part ring_ = clip.part(wave(200, gold, 14), {.y = 133});
            clip.swell(ring_, 0.3, 0.7, 0.6, 4);
            celebrate(clip, {star, piece}, paper);
        }
    }
    puppet.save(folder, "animation/tienlen/win_special/win");
}

// --- The end of a hand: flags cross over the table.
void finish(const Folder& folder) {
    Puppet puppet(520, 360);
    Clip& clip = puppet.clip("animation", 2.6);
    const Part light = puppet.joint({.y = 20});
    const Part wheel = puppet.part(rayWheel(256, goldLight, 16, 0.7), {.size = 1.8}, light);
    puppet.part(softLight(128, gold), {.size = 3}, light);
    clip.spin(wheel, 1 / 8.0);
    clip.key(light, Value::size, {{0.15, 0}, {0.42, 1.08, Ease::out}, {0.55, 1}});

    // Cloth in strips that follow each other, so that it waves.
    constexpr int strips = 8, stripWidth = 19;
    // Paints one strip of six squares. first shifts the colours by one row, so two kinds of strip
    // side by side make the checks. Squares are 20 by 19.5 on a step of 19, and the overlap keeps
    // gaps from opening while the cloth moves.
    const auto column = [&](int first) {
        return puppet.paint(drawn(40, 130, [&](Canvas& canvas) {
            for (int row = 0; row < 6; row++)
                canvas.fill(box(-10, -57 + row * 19, 20, 19.5),
                            Ink::across((first + row) % 2 ? std::vector{white, mist}
                                                          : std::vector{rgb(0x2a2d44), rgb(0x15172a)}));
        }));
    };
    const Picture columns[] = {column(0), column(1)};
    const Picture pole = puppet.paint(drawn(40, 330, [](Canvas& canvas) {
        const Shape shape = box(-4.5, -150, 9, 290, 4);
        lift(canvas, shape, 3);
        metal(canvas, shape, 2);
        metal(canvas, circle(0, -152, 9), 2.5);
    }));
    for (const double side : {-1.0, 1.0}) {
        // The joint sits near the foot of the pole: the shaft reaches 140 below its own centre,
        // and at y 130 that puts its lower end 10 under the joint. The flag therefore swings about
        // its foot, and its keys end at 0 to leave the lean of 32.
        const Part flag = puppet.joint({.x = side * -58, .y = -120, .turn = side * 32});
        clip.key(flag, Value::turn,
                 {{0, side * -110}, {0.34, side * 9, Ease::out}, {0.55, side * -5}, {0.75, 0}});
        clip.fade(flag, 0, 0.1, 0, 1);
        const Part cloth_ = puppet.joint({.x = side * 5, .y = 208}, flag);
        Part last = cloth_;
        // Each strip is the parent of the next, so places count from the one before: the first
        // centre is 9 from the joint and the last 9 + 7 * 19 = 142. The heights of the waves sum
        // to 31.6, but the shift of 0.11 per strip keeps them from peaking together.
        for (int i = 0; i < strips; i++) {
            last = puppet.part(columns[i % 2], {.x = side * (i ? stripWidth : 9)}, last);
            // Each hangs on the one before: small waves add up towards the free end.
            clip.wave(last, Value::y, 2.2 + i * 0.5, 3, i * 0.11);
            clip.wave(last, Value::width, 0.012, 3, i * 0.11 + 0.2);
        }
        // Added after the cloth so that the pole covers its inner edge.
        puppet.part(pole, {.y = 130}, flag);
    }
    const Part cards =
        puppet.part(fanOf(260, 130, 15, {{11, "tep"}, {12, "ro"}, {13, "bich"}, {2, "co"}}), {.y = -56});
    clip.slam(cards, 0.12, 0.4);
    const Part ring_ = puppet.part(wave(200, gold, 14), {.y = -40});
    clip.swell(ring_, 0.3, 0.6, 0.5, 2.8);
    burst(clip, confetti(puppet), 40,
          {.y = 0,
           .at = 0.32,
           .seconds = 1.9,
           .reach = 360,
           .fall = 240,
           .from = -110,
           .to = 110,
           .size = 1.3});
    burst(clip, {puppet.paint(spark(40, goldLight))}, 12,
          {.y = -40, .at = 0.3, .seconds = 0.7, .reach = 210});
    puppet.save(folder, "animation/tienlen/skel_finish/skeleton");
}

// --- One pays for all: a purse turns over until the last coin is out.
void paysForAll(const Folder& folder) {
    Puppet puppet(200, 200);
    Clip& clip = puppet.clip("animation", 1.5);
    const Part all = puppet.joint({.x = 56, .y = 50, .size = 0.7});  // beside the face
    // Both bursts are added before the purse, so the coins come out from behind it. The first
    // starts at 0.42, as the purse tips over, and the second ends at 0.7 + 0.75 = 1.45, inside the
    // 1.5 clip. Their angles centre on 180, to match the upturned purse.
    burst(clip, {puppet.paint(coin(30)), puppet.paint(coin(24))}, 12,
          {.y = 8, .at = 0.42, .seconds = 0.85, .reach = 44, .fall = 120, .from = 120, .to = 240}, all);
    burst(clip, {puppet.paint(coin(28))}, 6,
          {.y = 8, .at = 0.7, .seconds = 0.75, .reach = 40, .fall = 120, .from = 130, .to = 230}, all);
    const Part purse = puppet.part(
        drawn(
            150, 150,
            [](Canvas& canvas) {
                const Shape bag = svg("M-22 -24 C-58 0 -62 50 -30 52 L30 52 C62 50 58 0 22 -24 Z");
                lift(canvas, bag, 5);
                canvas.fill(bag, Ink::round({rgb(0xc9793a), rgb(0x9a5220), rgb(0x5e2c0e)}, 0.38, 0.3, 0.75));
                canvas.inner(bag, faded(rgb(0xffd9a0), 0.6), 3, 2, 2);
                canvas.fill(svg("M-12 -18 C-22 4 -24 20 -20 40 M12 -18 C22 4 24 20 20 40").line(2),
                            faded(rgb(0x3a1a08), 0.5));
                metal(canvas, box(-28, -36, 56, 13, 6), 2.5);
                for (const double x : {-6.0, 6.0}) metal(canvas, circle(x, -41, 7), 2);
                canvas.put(coin(34), 0, 18, 1);
            }),
        {.y = 20}, all);
    clip.pop(purse, 0, 0.3);
    // A short swing back to -14, then over to 190; from there it shakes about 180 and hangs still
    // from 1.02. The y keys below add hops over the same stretch of time.
    clip.key(purse, Value::turn,
             {{0.2, 0},
              {0.28, -14},
              {0.45, 190, Ease::inout},
              {0.52, 180},
              {0.62, 192},
              {0.72, 168},
              {0.82, 192},
              {0.92, 170},
              {1.02, 180}});
    clip.key(purse, Value::y,
             {{0.45, 0}, {0.55, 12}, {0.65, 0}, {0.75, 12}, {0.85, 0}, {0.95, 8}, {1.05, 0}});
    clip.shrink(purse, 1.25, 0.24);
    const Part fly = puppet.part(
        drawn(40, 40,
              [](Canvas& canvas) {
                  for (const double side : {-1.0, 1.0})
                      canvas.fill(ellipse(side * 10, -5, 10, 6).turned(side * -20), Ink::down({white, mist}));
                  canvas.fill(ellipse(0, 1, 3.6, 9), rgb(0x3a3f5c));
              }),
        {.y = -26}, all);
    // The last thing that leaves it.
    clip.path(fly, 1.0, 0.48, [](double passed) {
        return Spot{44 * passed + 8 * std::sin(passed * 14), 66 * passed - 10};
    });
    clip.key(fly, Value::opacity, {{0, 0}, {1.0, 0}, {1.05, 1}, {1.4, 1}, {1.48, 0}});
    clip.wave(fly, Value::width, 0.6, 18);
    puppet.save(folder, "animation/tienlen/skel_den/skeleton");
}

// --- Whoever never got rid of a card: the hand burns.
void burning(const Folder& folder) {
    Puppet puppet(110, 130);
    Clip& clip = puppet.clip("animation", 1.6);
    const Picture tongue = puppet.paint(drawn(90, 120, [](Canvas& canvas) {
        const Shape flame = svg(
            "M0 -52 C6 -30 28 -18 24 12 C20 34 -20 34 -24 12 C-27 -6 -12 -14 -10 -30 C-4 -26 0 -34 0 -52 Z");
        canvas.shadow(flame, faded(orange, 0.8), 6);
        canvas.fill(flame, Ink::down({rgb(0xff5a1a), rgb(0xff8a1f), rgb(0xffc93c)}));
        canvas.fill(flame.scaled(0.58).moved(0, 11), Ink::down({rgb(0xffd04a), rgb(0xfff3b0)}));
    }));
    const Part glow = puppet.part(softLight(128, orange, 0.75), {.y = 8, .size = 1.05});
    clip.glow(glow, 0.6, 4);
    // Each flame stands on a joint at its foot, with the picture raised by 26 times its size, so
    // one of size 1.4 goes up by 36.4. Stretching the joint then makes the flame reach upwards
    // while its foot stays in place.
    const auto flames = [&](const std::vector<Pose>& poses, int first) {
        for (size_t i = 0; i < poses.size(); i++) {
            const Part root = puppet.joint({.x = poses[i].x, .y = poses[i].y});
            const Part one = puppet.part(
                tongue, {.y = 26 * poses[i].size, .turn = poses[i].turn, .size = poses[i].size}, root);
            // first carries on the count from the earlier call: the second group begins at 3 *
            // 0.37 = 1.11, so no two flames flicker in step.
            const double late = (i + first) * 0.37;
            clip.wave(root, Value::height, 0.22, 3 + int(i) % 2, late);
            clip.wave(root, Value::width, 0.1, 2, late + 0.3);
            clip.sway(one, 9, 3 - int(i) % 2, late);
        }
    };
    // These three go in before the face and the four smaller ones after it, so the face sits among
    // the flames rather than on top of them.
    flames({{.x = -26, .y = -6, .turn = -12, .size = 0.9},
            {.x = 2, .y = -2, .size = 1.4},
            {.x = 28, .y = -4, .turn = 12, .size = 0.85}},
           0);
    // The middle one enjoys itself.
    const Part face = puppet.part(
        drawn(70, 60,
              [](Canvas& canvas) {
                  for (const double x : {-11.0, 11.0}) {
                      canvas.fill(ellipse(x, -6, 6.5, 8.5), white);
                      canvas.fill(circle(x * 0.85, -4, 3.6), rgb(0x4a1608));
                  }
                  canvas.fill(svg("M-14 8 C-6 12 6 12 14 8 C10 24 -10 24 -14 8 Z"), rgb(0x7a1a08));
                  canvas.fill(svg("M-12 9.5 C-5 12.5 5 12.5 12 9.5 L10 13 L-10 13 Z"), white);
              }),
        {.x = 2, .y = 12});
    clip.bob(face, 4, 3, 0.2);
    clip.sway(face, 6, 2);
    flames({{.x = -34, .y = -44, .turn = -8, .size = 0.62},
            {.x = -6, .y = -53, .turn = 4, .size = 0.7},
            {.x = 22, .y = -51, .turn = -4, .size = 0.62},
            {.x = 40, .y = -42, .turn = 10, .size = 0.52}},
           3);
    const Picture ember = puppet.paint(softLight(12, rgb(0xffb03a), 1));
    for (int i = 0; i < 8; i++) {
        // Times 5 modulo 8 gives each of 0 to 7 once, so the embers rise from mixed places between
        // -36 and 34; for i = 3 it is 15 % 8 = 7, so x is 34. The last starts at 0.84 and is out
        // at 1.59, just before the clip ends at 1.6.
        const double x = i * 5 % 8 * 10 - 36.0, at = i * 0.12;
        const Part one = puppet.part(ember, {.x = x, .y = 20});
        clip.path(one, at, 0.75, [&](double passed) {
            return Spot{8 * std::sin(passed * 9 + i), 58 * passed};
        });
        clip.key(one, Value::opacity, {{0, 0}, {at, 0}, {at + 0.06, 1}, {at + 0.75, 0}});
    }
    puppet.save(folder, "animation/tienlen/skel_chaybai/chaybai");
}

// --- A bomb for whose cards were beaten. Over in a second.
void chop(const Folder& folder) {
    Puppet puppet(280, 280);
    Clip& clip = puppet.clip("animation", 1);
    const Part bomb = puppet.part(drawn(130, 130, thrown::bomb, 1.15));
    clip.key(bomb, Value::y, {{0, 130}, {0.16, 0, Ease::in}});
    // Squashed to 0.85 after landing, swollen to 1.25, then gone at 0.27. The explosion starts at
    // 0.24 and so covers the moment the bomb vanishes; move these times together.
    clip.key(bomb, Value::size, {{0.14, 1}, {0.18, 0.85}, {0.25, 1.25}, {0.27, 0}});
    clip.key(bomb, Value::turn, {{0, -60}, {0.2, 0, Ease::linear}});
    explosion(clip, {.at = 0.24, .size = 1.15, .pace = 1.6});
    // Added after the explosion to lie over it. The swords land by 0.6, hold, and fade from 0.82
    // to 0.98, so they are gone before the clip ends.
    const Part swords = clip.part(drawn(150, 150, [](Canvas& canvas) {
        const Shape shape = icon::swords().scaled(1.1);
        lift(canvas, shape, 4);
        metal(canvas, shape, 3);
    }));
    clip.slam(swords, 0.3, 0.3);
    clip.key(swords, Value::opacity, {{0.82, 1}, {0.98, 0}});
    puppet.save(folder, "animation/tienlen/skel_chanbai/bomb");
}

// --- A strong play: its cards, small, on a burst. Stays at the end; the table takes it away.
void strongPlays(const Folder& folder) {
    Puppet puppet(300, 190);
    const Picture star = puppet.paint(drawn(330, 230, [](Canvas& canvas) {
        const Shape shape = starShape(0, 0, 148, 104, 14).scaled(1, 0.66);
        canvas.shadow(shape, faded(night, 0.55), 8, 0, 5);
        canvas.fill(shape, Ink::round({rgb(0xfff1b8), gold, orange, rgb(0xd8331c)}, 0.5, 0.5, 0.5));
        canvas.inner(shape, faded(white, 0.8), 3, 0, 3);
        canvas.fill(starShape(0, 0, 120, 84, 14).scaled(1, 0.66).line(2.5), faded(white, 0.5));
    }));
    const Picture bolt = puppet.paint(drawn(90, 90, [](Canvas& canvas) {
        const Shape shape = icon::bolt().scaled(0.74);
        lift(canvas, shape, 3);
        metal(canvas, shape, 2.5);
    }));
    const Picture ring_ = puppet.paint(wave(200, orange, 14)), light = puppet.paint(spark(40, goldLight));
    // The loop below unpacks the fields by position, so their order matters. Height and spread go
    // down as the number of cards goes up, from 112 and 18 for three cards to 96 and 10 for eight,
    // which keeps long hands compact.
    struct Play {
        const char* name;
        Cards cards;
        double height, spread;
    };
    const Play plays[] = {
        {"setoftwos", {{2, "bich"}, {2, "ro"}, {2, "co"}}, 112, 18},
        {"4ofakind", {{9, "bich"}, {9, "tep"}, {9, "ro"}, {9, "co"}}, 108, 15},
        {"3pair", {{5, "bich"}, {5, "co"}, {6, "tep"}, {6, "ro"}, {7, "bich"}, {7, "co"}}, 100, 12},
        {"4pair",
         {{5, "bich"}, {5, "co"}, {6, "tep"}, {6, "ro"}, {7, "bich"}, {7, "co"}, {8, "tep"}, {8, "ro"}},
         96,
         10}};
    for (const auto& [name, cards, height, spread] : plays) {
        Clip& clip = puppet.clip(name, 0.9);
        const Part wave_ = clip.part(ring_);
        clip.swell(wave_, 0.22, 0.5, 0.5, 2);
        const Part back = clip.part(star);
        clip.pop(back, 0.12, 0.45);
        clip.key(back, Value::turn, {{0.12, -25}, {0.5, 0, Ease::out}});
        const Part hand = clip.part(fanOf(340, height, spread, cards), {.y = 4});
        clip.slam(hand, 0, 0.42);
        for (const double side : {-1.0, 1.0}) {
            const Part flash = clip.part(bolt, {.x = side * 122, .y = 18, .turn = side * 14});
            // The bolts drop from 70 above, dip 6 below and settle at 0.48, and the nudge waits
            // until 0.5. Without the fade they would be seen hanging in the air before they
            // strike.
            clip.key(flash, Value::y, {{0.25, 70}, {0.38, -6, Ease::in}, {0.48, 0}});
            clip.fade(flash, 0.25, 0.06, 0, 1);
            clip.nudge(flash, 0.5, 0.2, 0.3);
        }
        burst(clip, {light}, 12, {.at = 0.2, .seconds = 0.65, .reach = 190});
    }
    puppet.save(folder, "animation/tienlen/skel_special_cards/skeleton");
}

}  // namespace

// Each call writes its own skeleton and shares nothing with the others, so their order is free.
void make(const Folder& folder) {
    instantWins(folder);
    finish(folder);
    paysForAll(folder);
    burning(folder);
    chop(folder);
    strongPlays(folder);
}
