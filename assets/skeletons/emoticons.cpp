// Fifteen faces for the chat: balls of 144, shown small in the panel and large over a seat.
#include <cmath>

#include "assets/skeletons/shared/smiley.h"

namespace {

using namespace palette;

// The tear colour is shared by the drops, the streams in cry and the bubble in sleepy. Yellow is
// also the default face colour in Emotion and the skin of the fist in thumbUp.
constexpr Colour yellow = Smiley::yellow, ink = Smiley::ink, tear = rgb(0x4fb6f7);

// An open laughing mouth with teeth and tongue.
void wideMouth(Canvas& canvas) {
    // Drawings count y downwards, as SVG does, so the teeth at -22 are at the top and the tongue
    // at 24 is near the bottom. Parts placed on the face count y upwards, which is why mouths are
    // put at -22 and lower. Keep the two apart when moving anything.
    const Shape lips = svg("M-36 -18 C-20 -13 20 -13 36 -18 C38 32 -38 32 -36 -18 Z");
    canvas.fill(lips, rgb(0x6b1420));
    // The teeth run from -38 to 38 and up to -22, past the corners of the lips at 36 and -18.
    // Drawing them inside the lips trims what sticks out, so only the lips need an exact outline.
    canvas.inside(lips, [&] {
        canvas.fill(box(-38, -22, 76, 16, 5), white);
        canvas.fill(ellipse(0, 24, 20, 13), rgb(0xf0566a));
    });
    // The shade comes last, so that it falls on the teeth and the tongue and not only on the dark
    // of the mouth.
    canvas.inner(lips, faded(night, 0.4), 4, 0, 3);
}

// Gives back a painted picture, not a part. Callers paint it once before their loop and then make
// several parts from it, each with its own place, size and keys.
Picture drop(Puppet& puppet) {
    return puppet.paint(drawn(40, 60, [](Canvas& canvas) {
        const Shape shape =
            svg("M0 -20 C9 -5 13 0 13 8 C13 16 7 20 0 20 C-7 20 -13 16 -13 8 C-13 0 -9 -5 0 -20 Z");
        canvas.fill(shape, Ink::down({rgb(0xd9f2ff), tear}));
        canvas.inner(shape, faded(white, 0.9), 2.5, 2, 2);
    }));
}

// Like the other emotions, it takes a bare face, adds eyes, mouth and extras, and then keys them
// in the face's clip. A part must exist before it can be keyed, so the order of these two stages
// matters.
void laugh(Smiley& face) {
    face.cheeks();
    // The ends lie at 6 and the control points at -10, so the middle is at (6 - 30 - 30 + 6) / 8 =
    // -6, above the ends: an eye closed by laughing.
    face.shape(svg("M-14 6 C-8 -10 8 -10 14 6"), 7);
    const Part mouth = face.mouth(wideMouth, -22);
    Clip& clip = face.clip;
    clip.sway(face.ground, 9, 2);
    clip.bob(face.head, 4, 8);
    clip.breathe(mouth, 0.12, 8, 0.2);
    clip.wave(face.features, Value::x, 5, 2, 0.1);
    const Picture tears = drop(face.puppet);
    for (int i = 0; i < 8; i++) {
        // Odd tears fly right and even ones left, each 0.23 s after the one before. The last
        // starts at 7 * 0.23 = 1.61 and is gone at 1.99, just inside the 2 seconds given in the
        // table; a ninth would not fit.
        const double side = i % 2 ? 1 : -1, at = i * 0.23;
        const Part one =
            face.puppet.part(tears, {.x = side * 44, .y = 16, .turn = side * -60, .size = 0.55}, face.head);
        // The spot is added to the place of the part. At passed = 0.2 a right-hand tear is at 8.4,
        // 2.8, a little above its start, and at passed = 1 at 42, -34: a short rise, then a fall.
        clip.path(one, at, 0.38, [&](double passed) {
            return Spot{side * 42 * passed, 26 * passed - 60 * passed * passed};
        });
        // The zero from the start of the clip until the tear's own moment keeps it unseen while it
        // waits at the eye. The last key meets the end of the path, so it vanishes in flight.
        clip.key(one, Value::opacity, {{0, 0}, {at, 0}, {at + 0.05, 1}, {at + 0.28, 1}, {at + 0.38, 0}});
        clip.key(one, Value::turn, {{at, 0}, {at + 0.38, side * 110}});
    }
}

// The right eye isn't squeezed shut: it is swapped for a drawn closed eye in the same place and
// swapped back later.
void wink(Smiley& face) {
    face.cheeks();
    face.roundEyes();
    face.brows(0);
    const Part smile = face.mouth([](Canvas& canvas) {
        canvas.fill(svg("M-30 -12 C-16 14 16 14 30 -12").line(7), ink);
        canvas.fill(svg("M-35 -13 L-26 -15").line(5) + svg("M35 -13 L26 -15").line(5), ink);
    });
    // Hung on the features, so that it moves with the open eye it stands in for.
    const Part closed = face.puppet.part(
        drawn(60, 40, [](Canvas& canvas) { canvas.fill(svg("M-14 5 C-8 -8 8 -8 14 5").line(7), ink); }),
        {.x = 25, .y = 10}, face.features);
    Clip& clip = face.clip;
    // These keys and those of the closed eye are exact opposites at the same four times. Change
    // both together, or there will be a moment with two eyes or none.
    clip.key(face.right, Value::opacity, {{0.7, 1}, {0.74, 0}, {1.5, 0}, {1.54, 1}});
    clip.key(closed, Value::opacity, {{0.7, 0}, {0.74, 1}, {1.5, 1}, {1.54, 0}});
    // Leans 5 degrees the wrong way first, then swings to 13 and past it, which makes the wink
    // look thrown. It is upright again at 1.85, before the clip ends at 2.2.
    clip.key(face.ground, Value::turn, {{0.4, 0}, {0.6, -5}, {0.85, 13, Ease::back}, {1.5, 11}, {1.85, 0}});
    clip.key(face.leftBrow, Value::y, {{0.6, 0}, {0.8, 9, Ease::back}, {1.5, 9}, {1.7, 0}});
    clip.key(smile, Value::width, {{0.65, 1}, {0.85, 1.15}, {1.5, 1.12}, {1.75, 1}});
    clip.breathe(face.ground, 0.02);
    clip.twinkle(clip.part(spark(60), {.x = 52, .y = 34}), 0.8, 0.6);
}

// Hearts take the place of round eyes, and smaller ones rise from below the face.
void love(Smiley& face) {
    face.cheeks();
    face.eyes(64, [](Canvas& canvas) {
        const Shape heart = icon::heart().scaled(0.5);
        canvas.shadow(heart, faded(rgb(0x7a1010), 0.5), 3, 0, 2);
        enamel(canvas, heart, red, 2.5);
    });
    const Part mouth = face.mouth(wideMouth, -28);
    Clip& clip = face.clip;
    // Two quick beats, 0.28 s apart, and the same pair a second later. As the clip lasts 2
    // seconds, the pulse stays even when it is played again.
    for (const Part eye : {face.left, face.right})
        for (const double at : {0.0, 0.28, 1.0, 1.28}) clip.nudge(eye, at, 0.3, 0.27);
    clip.breathe(mouth, 0.06, 2);
    clip.sway(face.ground, 6);
    const Picture heart = face.puppet.paint(
        drawn(44, 44, [](Canvas& canvas) { enamel(canvas, icon::heart().scaled(0.36), pink, 2); }));
    for (int i = 0; i < 5; i++) {
        // The hearts stand 30 apart from -60 to 60, but i * 2 % 5 gives 0, 2, 4, 1, 3, so they
        // start at 0.08, 0.52, 0.96, 0.30 and 0.74 and don't rise as a wave from left to right.
        // The last one ends at 1.86.
        const double x = i * 30 - 60.0, at = 0.08 + (i * 2 % 5) * 0.22;
        const Part one = face.puppet.part(heart, {.x = x, .y = 34, .size = 0.6 + i % 2 * 0.3});
        // Adding i shifts the sway of each heart, so neighbours don't swing together.
        clip.path(one, at, 0.9, [&](double passed) {
            return Spot{8 * std::sin(passed * 9 + i), 52 * passed};
        });
        clip.key(one, Value::opacity, {{0, 0}, {at, 0}, {at + 0.12, 1}, {at + 0.6, 1}, {at + 0.9, 0}});
    }
}

// Grief on two layers: streams that stay attached to the features, and drops that spring away from
// where the streams end.
void cry(Smiley& face) {
    face.shape(svg("M-14 -3 C-8 9 8 9 14 -3"), 7, 8);
    // A negative first number gives worried brows, as in nervous; angry and devil use 26 for the
    // opposite slant.
    face.brows(-24, 34);
    const Part mouth = face.mouth(
        [](Canvas& canvas) {
            const Shape lips = svg("M-28 18 C-30 -24 30 -24 28 18 C14 8 -14 8 -28 18 Z");
            canvas.fill(lips, rgb(0x6b1420));
            canvas.inside(lips, [&] { canvas.fill(ellipse(0, 12, 16, 9), rgb(0xf0566a)); });
        },
        -36);
    Clip& clip = face.clip;
    const Picture stream = face.puppet.paint(drawn(40, 90, [](Canvas& canvas) {
        const Shape water = svg("M-8 -38 C0 -42 8 -38 8 -30 L11 32 C11 40 -13 40 -12 32 Z");
        canvas.fill(water, Ink::down({rgb(0xc9ecff), tear, rgb(0x2d8fe0)}));
        canvas.inner(water, faded(white, 0.8), 3, 2, 0);
    }));
    const Picture tears = drop(face.puppet);
    for (const double side : {-1.0, 1.0}) {
        // The stream is painted once above and used for both sides, as side mirrors only its
        // place.
        const Part water = face.puppet.part(stream, {.x = side * 28, .y = -34}, face.features);
        // The shift has the sign of side, so the two streams don't swell at the same moment.
        clip.wave(water, Value::width, 0.14, 6, side * 0.2);
        clip.wave(water, Value::height, 0.05, 6, 0.3);
        for (int i = 0; i < 4; i++) {
            // Unlike the streams, the drops name no parent among the parts of the face, so the
            // sobbing of the head doesn't drag them along in flight.
            const Part one = face.puppet.part(tears, {.x = side * 34, .y = -52, .size = 0.5});
            // The right side runs 0.15 s behind the left. Its last drop starts at 0.05 + 3 * 0.36
            // + 0.15 = 1.28 and is gone at 1.70, within the 2 seconds.
            const double at = 0.05 + i * 0.36 + (side > 0 ? 0.15 : 0);
            clip.path(one, at, 0.42, [&](double passed) {
                return Spot{side * 44 * passed, 44 * passed - 62 * passed * passed};
            });
            clip.key(one, Value::opacity, {{0, 0}, {at, 0}, {at + 0.05, 1}, {at + 0.3, 1}, {at + 0.42, 0}});
        }
    }
    clip.breathe(mouth, 0.12, 6);
    clip.wave(face.head, Value::x, 2.5, 6);
    clip.breathe(face.ground, 0.03, 3);
    // Equal and opposite angles keep the brows mirror images of each other while they tremble.
    clip.sway(face.leftBrow, 5, 3);
    clip.sway(face.rightBrow, -5, 3);
}

void angry(Smiley& face) {
    // The red is strongest at the forehead and fades to nothing at the chin. It is made before the
    // eyes, brows and mouth so that it colours the skin behind them and not the features
    // themselves.
    const Part red_ = face.puppet.part(
        drawn(150, 150,
              [](Canvas& canvas) {
                  canvas.fill(circle(0, 0, 71),
                              Ink::down({rgb(0xe81c10, 0.85), rgb(0xe81c10, 0.35), rgb(0xe81c10, 0)}));
              }),
        {.y = 0}, face.features);
    face.roundEyes();
    face.brows(26, 27);
    face.mouth(
        [](Canvas& canvas) {
            const Shape lips = box(-30, -11, 60, 22, 10);
            canvas.fill(lips, white);
            // One line across and three down divide the white into eight teeth. They are joined
            // with the outline into one shape, so a single fill draws them all.
            canvas.fill(svg("M-28 0 L28 0").line(3) + svg("M-14 -10 L-14 10").line(3) +
                            svg("M0 -10 L0 10").line(3) + svg("M14 -10 L14 10").line(3) + lips.line(5),
                        ink);
        },
        -30);
    Clip& clip = face.clip;
    // The anger builds up for a second and drains after 1.5. The first and last values are both
    // 0.2, so a repeat doesn't flash.
    clip.key(red_, Value::opacity, {{0, 0.2}, {1, 1}, {1.5, 1}, {2, 0.2}});
    // The face is pressed down to 0.93 and bursts up at 1.0. The shake at 0.95 and the first steam
    // at 0.98 are timed to this moment, so move them together.
    clip.key(face.ground, Value::height, {{0, 1}, {0.9, 0.93}, {1, 1.05, Ease::out}, {1.3, 1}, {2, 1}});
    // A lone key that holds the head at its place just before the shake sets in at 0.95.
    clip.key(face.head, Value::x, {{0.9, 0}});
    clip.shake(face.head, 0.95, 7, 0.7);
    for (const Part brow : {face.leftBrow, face.rightBrow})
        clip.key(brow, Value::y, {{0, 0}, {0.9, -5}, {1.5, -5}, {2, 0}});
    const Picture steam = face.puppet.paint(puff(50, mist));
    for (int i = 0; i < 8; i++) {
        // i / 2 is a whole-number division, so the puffs leave in pairs, one on each side, at
        // 0.98, 1.10, 1.22 and 1.34. The last pair has dissolved at 1.89.
        const double side = i % 2 ? 1 : -1, at = 0.98 + i / 2 * 0.12;
        const Part one = face.puppet.part(steam, {.x = side * 62, .y = 26});
        clip.path(one, at, 0.55, [&](double passed) { return Spot{side * 26 * passed, 34 * passed}; });
        clip.key(one, Value::size, {{at, 0.3}, {at + 0.55, 1, Ease::out}});
        clip.key(one, Value::opacity, {{0, 0}, {at, 0}, {at + 0.06, 0.9}, {at + 0.55, 0}});
    }
}

void cool(Smiley& face) {
    face.roundEyes();
    const Part smile = face.mouthLine(svg("M-22 4 C-6 14 16 12 28 -6"));
    Clip& clip = face.clip;
    // Made after the round eyes, so that the lenses cover them.
    const Part glasses = face.puppet.part(
        drawn(160, 70,
              [](Canvas& canvas) {
                  const Shape lens = svg("M-58 -17 L-6 -17 C-4 12 -16 22 -32 22 C-48 22 -58 10 -58 -17 Z");
                  // Only the left lens is drawn; the right one is its mirror image about x = 0,
                  // which therefore has to be the middle of the nose.
                  const Shape both = lens + lens.mirrored();
                  canvas.shadow(both, faded(night, 0.5), 4, 0, 3);
                  canvas.fill(both + box(-66, -20, 132, 9, 4), Ink::down({rgb(0x3a4166), rgb(0x0d0f1e)}));
                  // The glints are not mirrored, since light comes from one side. Each starts 12
                  // to the right of its lens's left edge: -58 + 12 = -46 and 6 + 12 = 18.
                  for (const double x : {-46.0, 18.0})
                      canvas.fill(polygon({{x, -8}, {x + 14, -8}, {x + 4, 12}, {x - 4, 8}}),
                                  faded(white, 0.35));
              }),
        {.y = 12}, face.features);
    // They fall onto the nose, and light runs over them.
    clip.key(glasses, Value::y,
             {{0, 70},
              {0.1, 70},
              {0.42, -4, Ease::in},
              {0.55, 5, Ease::out},
              {0.68, 0, Ease::in},
              {2.6, 0},
              {2.85, 70, Ease::in},
              {3, 70}});
    // The glasses are visible only between 0.1 and 2.85. They begin and end at height 70 and
    // unseen, so a repeat shows no jump.
    clip.key(glasses, Value::opacity, {{0.1, 0}, {0.2, 1}, {2.7, 1}, {2.85, 0}});
    clip.key(glasses, Value::turn, {{0.1, -24}, {0.42, 0}, {2.6, 0}, {2.85, 20}});
    // The face gives way at 0.48, right after the glasses land at 0.42. If the fall is retimed,
    // this has to follow.
    clip.key(face.ground, Value::height, {{0.4, 1}, {0.48, 0.92}, {0.65, 1.03}, {0.8, 1}});
    clip.key(face.ground, Value::turn, {{0.8, 0}, {1.1, 9}, {1.5, -7}, {1.9, 7}, {2.3, 0}});
    clip.key(smile, Value::width, {{0.5, 0.7}, {0.8, 1.1, Ease::back}, {2.6, 1.1}, {2.9, 0.7}});
    clip.twinkle(clip.part(spark(60), {.x = 38, .y = 14}, face.features), 0.85, 0.7);
}

// Eyes, brows and mouth all jump open around 0.5 while the face is in the air, and calm down by
// 1.85.
void surprised(Smiley& face) {
    face.roundEyes();
    face.brows(0, 38);
    const Part mouth = face.mouth(
        [](Canvas& canvas) {
            canvas.fill(ellipse(0, 0, 15, 20), rgb(0x5a1018));
            canvas.fill(ellipse(0, 10, 9, 6), rgb(0xf0566a));
        },
        -34);
    Clip& clip = face.clip;
    clip.hop(face.ground, 0.2, 15, 0.75);
    for (const Part eye : {face.left, face.right})
        clip.key(eye, Value::size, {{0.3, 1}, {0.5, 1.45, Ease::back}, {1.5, 1.35}, {1.8, 1}});
    // The mouth shrinks a little more before it springs open, and ends at the 0.45 it began with.
    clip.key(mouth, Value::size, {{0, 0.45}, {0.3, 0.4}, {0.52, 1.25, Ease::back}, {1.5, 1.1}, {1.85, 0.45}});
    for (const Part brow : {face.leftBrow, face.rightBrow})
        clip.key(brow, Value::y, {{0.3, 0}, {0.5, 13, Ease::back}, {1.5, 11}, {1.85, 0}});
    const Picture line = face.puppet.paint(
        drawn(12, 40, [](Canvas& canvas) { canvas.fill(svg("M0 -9 L0 9").line(6), white); }));
    for (int i = 0; i < 5; i++) {
        // Five directions from -56 to 56 degrees, with 0 straight up; 0.01745 turns degrees into
        // radians.
        const double turn = i * 28 - 56.0, angle = turn * 0.01745;
        // Sine gives x and cosine gives y because the angle is counted from the top. For the last
        // line that is 76 * 0.83 = 63 and 76 * 0.56 - 2 = 40. The same turn tilts the line, so it
        // points away from the face.
        const Part one =
            face.puppet.part(line, {.x = std::sin(angle) * 76, .y = std::cos(angle) * 76 - 2, .turn = turn});
        clip.key(one, Value::opacity, {{0, 0}, {0.5, 0}, {0.56, 1}, {0.8, 1}, {0.95, 0}});
        clip.key(one, Value::size, {{0.5, 0.2}, {0.62, 1, Ease::back}});
    }
}

void sleepy(Smiley& face) {
    face.shape(svg("M-13 -3 C-7 6 7 6 13 -3"), 6.5, 8);
    const Part mouth =
        face.mouth([](Canvas& canvas) { canvas.fill(ellipse(0, 0, 10, 9), rgb(0x5a1018)); }, -28);
    Clip& clip = face.clip;
    clip.breathe(face.ground, 0.05);
    clip.wave(mouth, Value::size, 0.4, 1, 0.1);
    clip.key(face.ground, Value::turn, {{0, 6}, {1.5, 12}, {3, 6}});
    // The bubble swells and sinks with the breath, overstretches to 1.35 and is gone a hundredth
    // of a second later, which reads as bursting. It stays at nothing until the end and starts
    // from nothing.
    const Part bubble = face.puppet.part(
        drawn(70, 70,
              [](Canvas& canvas) {
                  const Shape ball = circle(0, 0, 24);
                  // Nearly clear in the middle and white at the rim, so the face shows through.
                  canvas.fill(ball, Ink::round({faded(white, 0.1), faded(tear, 0.35), faded(white, 0.8)}, 0.5,
                                               0.5, 0.5));
                  canvas.fill(ellipse(-9, -10, 6, 4).turned(-30).moved(-3, -5), white);
              }),
        {.x = 20, .y = -16}, face.features);
    clip.key(bubble, Value::size,
             {{0, 0}, {0.3, 0.4}, {1.2, 1}, {2, 0.75}, {2.7, 1.15}, {2.76, 1.35}, {2.77, 0}});
    const Picture letter = face.puppet.paint(drawn(50, 50, [](Canvas& canvas) {
        const Shape z = svg("M-10 -10 L10 -10 L-10 10 L10 10").line(6);
        canvas.shadow(z, faded(night, 0.5), 3, 0, 2);
        canvas.fill(z, Ink::down({white, rgb(0x9fb6ff)}));
    }));
    for (int i = 0; i < 3; i++) {
        const Part one = face.puppet.part(letter, {.x = 34, .y = 44, .size = 0.55 + i * 0.2});
        // The letters start at 0.2, 0.75 and 1.3, each larger than the last: 0.55, 0.75, 0.95. The
        // third is gone at 2.7, within the 3 seconds.
        const double at = 0.2 + i * 0.55;
        clip.path(one, at, 1.4, [&](double passed) {
            return Spot{24 * passed + 7 * std::sin(passed * 8), 40 * passed};
        });
        clip.key(one, Value::opacity, {{0, 0}, {at, 0}, {at + 0.2, 1}, {at + 1, 1}, {at + 1.4, 0}});
    }
}

void kiss(Smiley& face) {
    face.cheeks();
    face.shape(svg("M-13 4 C-7 -8 7 -8 13 4"), 7);
    const Part lips = face.mouth(
        [](Canvas& canvas) { canvas.fill(svg("M-6 -12 C12 -12 10 0 0 0 C12 0 12 13 -6 13").line(6.5), ink); },
        -28);
    Clip& clip = face.clip;
    clip.key(face.ground, Value::turn, {{0.2, 0}, {0.5, -9}, {0.75, 8, Ease::out}, {1.3, 3}, {1.7, 0}});
    // The lips purse to 0.7 and then push out to 1.35 at 0.75. The heart leaves at 0.72, at the
    // height of that push.
    clip.key(lips, Value::size, {{0.4, 1}, {0.55, 0.7}, {0.75, 1.35, Ease::back}, {1.1, 1}});
    const Part heart = face.puppet.part(drawn(80, 80,
                                              [](Canvas& canvas) {
                                                  const Shape shape = icon::heart().scaled(0.62);
                                                  canvas.shadow(shape, faded(night, 0.45), 4, 0, 3);
                                                  enamel(canvas, shape, red, 3);
                                              }),
                                        {.x = 10, .y = -26});
    // Sideways it is quick at first, upwards slow at first: at passed = 0.5 it has gone 26 of 46
    // across but only 16 of 64 up. That bends its way into an upward curve.
    clip.path(heart, 0.72, 1, [](double passed) {
        return Spot{46 * std::pow(passed, 0.8), 64 * passed * passed};
    });
    clip.key(heart, Value::size, {{0.72, 0.1}, {1.2, 0.8, Ease::out}, {1.6, 1.1}, {1.72, 1.3}});
    // Hidden until the kiss, and faded out as the path ends at 1.72.
    clip.key(heart, Value::opacity, {{0, 0}, {0.72, 0}, {0.76, 1}, {1.55, 1}, {1.74, 0}});
    clip.key(heart, Value::turn, {{0.72, -20}, {1.2, 14}, {1.7, -6}});
}

void thinking(Smiley& face) {
    face.roundEyes();
    face.brows(-4, 36);
    face.mouthLine(svg("M-16 4 C-6 -4 8 -2 18 -4"), -28);
    Clip& clip = face.clip;
    // Both eyes get the same keys, so they look in one direction: to one side until 1.6, then
    // across to the other, and ahead again from 2.9.
    for (const Part eye : {face.left, face.right}) {
        clip.key(eye, Value::x, {{0.3, 0}, {0.5, 7}, {1.6, 7}, {1.8, -7}, {2.7, -7}, {2.9, 0}});
        clip.key(eye, Value::y, {{0.3, 0}, {0.5, 6}, {2.7, 6}, {2.9, 0}});
    }
    // Each brow lifts while the eyes look to one side, 0.05 s behind them. Their times depend on
    // those of the glance above.
    clip.key(face.leftBrow, Value::y, {{0.3, 0}, {0.55, 7, Ease::back}, {1.6, 7}, {1.85, 0}});
    clip.key(face.rightBrow, Value::y, {{1.6, 0}, {1.85, 7, Ease::back}, {2.7, 7}, {2.95, 0}});
    clip.sway(face.ground, 5);
    const Picture dot = face.puppet.paint(drawn(30, 30, [](Canvas& canvas) {
        canvas.shadow(circle(0, 0, 8), faded(night, 0.45), 3, 0, 2);
        canvas.fill(circle(0, 0, 8), Ink::down({white, mist}));
    }));
    // Three dots appear one after another, hop in the same order and shrink away. The last begins
    // to shrink at 2.6 + 2 * 0.06 = 2.72 and needs 0.22 s, which ends just before 3.
    for (int i = 0; i < 3; i++) {
        const Part one = face.puppet.part(dot, {.x = 22 + i * 21.0, .y = 70});
        clip.pop(one, 0.6 + i * 0.3, 0.3);
        clip.key(one, Value::y,
                 {{1.6 + i * 0.12, 0}, {1.75 + i * 0.12, 8, Ease::out}, {1.9 + i * 0.12, 0, Ease::in}});
        clip.shrink(one, 2.6 + i * 0.06, 0.22);
    }
}

void rich(Smiley& face) {
    face.eyes(60, [](Canvas& canvas) {
        canvas.shadow(circle(0, 0, 23), faded(rgb(0x6a2a04), 1), 5, 0, 2);
        canvas.put(coin(48), 0, 0, 1);
    });
    const Part mouth = face.mouth(wideMouth, -26);
    Clip& clip = face.clip;
    for (const Part eye : {face.left, face.right}) {
        // Going from 1 to -1 passes through a width of 0, where the coin is seen edge on, and
        // shows it mirrored before it turns back. The extra height at that point keeps the turn
        // from looking flat.
        clip.key(eye, Value::width, {{0.2, 1}, {0.45, -1}, {0.7, 1}, {1.2, 1}, {1.45, -1}, {1.7, 1}});
        clip.key(eye, Value::height, {{0.2, 1}, {0.45, 1.12}, {0.7, 1}, {1.2, 1}, {1.45, 1.12}, {1.7, 1}});
    }
    clip.breathe(mouth, 0.1, 4);
    clip.hop(face.ground, 0.9, 8, 0.6);
    clip.sway(face.ground, 5);
    // The money starts at 0.3 and flies for 1.4 s, so it is down before the clip ends at 2.
    burst(clip, {face.puppet.paint(coin(28)), face.puppet.paint(chip(28, red))}, 10,
          {.y = 30, .at = 0.3, .seconds = 1.4, .reach = 96, .fall = 90, .from = -70, .to = 70});
}

void nervous(Smiley& face) {
    face.roundEyes();
    face.brows(-18, 37);
    const Part teeth = face.mouth(
        [](Canvas& canvas) {
            const Shape lips = box(-28, -10, 56, 20, 9);
            canvas.fill(lips, white);
            canvas.fill(svg("M-26 0 C-18 -5 -12 5 -4 0 C4 -5 10 5 26 0").line(3) + lips.line(5), ink);
        },
        -30);
    Clip& clip = face.clip;
    clip.wave(face.head, Value::x, 1.6, 12);
    clip.wave(teeth, Value::width, 0.07, 6);
    for (const Part eye : {face.left, face.right})
        clip.key(eye, Value::x, {{0.2, 0}, {0.3, -6}, {0.9, -6}, {1, 6}, {1.6, 6}, {1.7, 0}});
    // A single key for the whole clip: the eyes stay at three quarters of their size while x moves
    // them.
    for (const Part eye : {face.left, face.right}) clip.key(eye, Value::size, {{0, 0.75}});
    const Picture sweat = drop(face.puppet);
    for (int i = 0; i < 3; i++) {
        // One place for each drop, so the array must be as long as the loop. The starts are 0,
        // 0.45 and 0.9, and the last drop is gone at 1.9.
        const double x[] = {56, -58, 40}, at = i * 0.45;
        const Part one = face.puppet.part(sweat, {.x = x[i], .y = 44, .size = 0.75}, face.head);
        // Each drop swells for 0.25 s before it lets go, then gathers speed as it slides down 52.
        clip.key(one, Value::y, {{at + 0.25, 0}, {at + 1, -52, Ease::in}});
        clip.key(one, Value::size, {{at, 0}, {at + 0.25, 1, Ease::back}});
        clip.key(one, Value::opacity, {{0, 0}, {at, 0}, {at + 0.08, 1}, {at + 0.8, 1}, {at + 1, 0}});
    }
}

void party(Smiley& face) {
    face.cheeks();
    face.shape(svg("M-14 6 C-8 -10 8 -10 14 6"), 7);
    face.mouth([](Canvas& canvas) { canvas.fill(ellipse(0, 0, 9, 8), rgb(0x5a1018)); }, -26);
    Clip& clip = face.clip;
    const Part hat = face.puppet.part(
        drawn(120, 130,
              [](Canvas& canvas) {
                  const Shape cone = rounded({{-26, -4}, {0, -58}, {26, -4}}, 5);
                  lift(canvas, cone, 3);
                  canvas.fill(cone, Ink::across({lighter(purple, 0.3), purple, darker(purple, 0.3)}));
                  canvas.inside(cone, [&] {
                      // The dot at 18, -4 reaches over the lower edge of the cone; being drawn
                      // inside it, the dot is cut off there and looks like part of the paper.
                      for (const Spot spot : {Spot{-12, -14}, {8, -12}, {0, -30}, {18, -4}, {2, -48}})
                          canvas.fill(circle(spot.x, spot.y, 4.5), goldLight);
                  });
                  enamel(canvas, circle(0, -58, 8), pink, 2);
              }),
        {.x = 22, .y = 56, .turn = 20}, face.head);
    const Part horn =
        face.puppet.part(drawn(180, 60,
                               [](Canvas& canvas) {
                                   // The roll begins at x = 0, the point about which the part is
                                   // stretched. So the width keys below unroll it away from the
                                   // mouth, and its near end stays put.
                                   const Shape roll = box(0, -7, 56, 14, 5) + circle(56, 3, 11);
                                   canvas.shadow(roll, faded(night, 0.45), 3, 0, 2);
                                   canvas.fill(roll, Ink::across({lighter(red, 0.3), red, gold, red}));
                                   canvas.fill(circle(56, 3, 4), goldLight);
                               }),
                         {.x = 4, .y = -27, .turn = 16}, face.features);
    // Two equal blows, one second apart. The horn is never narrower than 0.3, so the rolled end
    // stays visible between them.
    clip.key(horn, Value::width,
             {{0.1, 0.3},
              {0.3, 1.05, Ease::back},
              {0.75, 1},
              {0.95, 0.3},
              {1.1, 0.3},
              {1.3, 1.05, Ease::back},
              {1.75, 1},
              {1.95, 0.3}});
    clip.sway(face.ground, 9, 2);
    clip.sway(hat, 7, 2, 0.2);
    clip.bob(face.head, 4, 4);
    burst(
        clip, confetti(face.puppet), 18,
        {.y = 56, .at = 0.25, .seconds = 1.6, .reach = 92, .fall = 80, .from = -100, .to = 100, .size = 0.9});
}

void devil(Smiley& face) {
    // The horns hang on the head, so they follow its bobbing, and are made before the eyes and
    // brows.
    const Part horns = face.puppet.part(
        drawn(170, 80,
              [](Canvas& canvas) {
                  const Shape horn = svg("M-58 26 C-72 2 -66 -18 -58 -28 C-54 -12 -44 0 -28 8 Z");
                  for (const Shape& side : {horn, horn.mirrored()}) {
                      lift(canvas, side, 3);
                      enamel(canvas, side, red, 3);
                  }
              }),
        {.y = 50}, face.head);
    face.roundEyes();
    face.brows(26, 28);
    const Part grin = face.mouth(
        [](Canvas& canvas) {
            const Shape lips = svg("M-34 -12 C-16 0 16 0 34 -12 C30 26 -30 26 -34 -12 Z");
            canvas.fill(lips, white);
            canvas.fill(lips.line(4) + svg("M-20 -4 L-18 12").line(2.5) + svg("M0 -3 L0 17").line(2.5) +
                            svg("M20 -4 L18 12").line(2.5),
                        rgb(0x3a0d3a));
        },
        -26);
    Clip& clip = face.clip;
    clip.sway(face.ground, 7);
    // The horns spring up at 0.65, the same moment as the grin is widest, so both read as one
    // wicked thought.
    clip.key(horns, Value::y, {{0.5, 0}, {0.65, 6, Ease::back}, {1.3, 5}, {1.6, 0}});
    clip.key(grin, Value::width, {{0.4, 0.85}, {0.65, 1.12, Ease::back}, {1.4, 1.1}, {1.9, 0.85}});
    for (const Part brow : {face.leftBrow, face.rightBrow}) clip.bob(brow, 4, 4);
    clip.bob(face.head, 3, 4, 0.1);
}

void thumbUp(Smiley& face) {
    face.cheeks();
    face.roundEyes();
    face.mouth(wideMouth, -26);
    Clip& clip = face.clip;
    // The fist comes last and hangs on no part of the face, so it lies over the mouth and doesn't
    // tilt with the face.
    const Part fist = face.puppet.part(
        drawn(120, 120,
              [](Canvas& canvas) {
                  const Shape thumb =
                      svg("M-22 4 C-10 -8 -8 -22 -8 -36 C-6 -48 12 -46 10 -30 L6 -8 L-4 10 Z");
                  const Shape hand = box(-24, -8, 48, 44, 12);
                  const Ink skin = Ink::down({lighter(yellow, 0.45), yellow, mix(yellow, orange, 0.55)});
                  // Thumb and hand are joined before they are shaded, or the shadow of one would
                  // show as a seam on the other.
                  canvas.shadow(thumb + hand, faded(night, 0.6), 5, 0, 4);
                  canvas.fill(thumb + hand, skin);
                  for (int i = 0; i < 4; i++) {
                      // The fingers are 13 high but only 11.5 apart, so each covers 1.5 of the one
                      // before and drops its shadow on it.
                      const Shape finger = box(-4, -10 + i * 11.5, 32, 13, 6.5);
                      canvas.shadow(finger, faded(rgb(0x8a3a06), 0.6), 2, 0, 1.5);
                      canvas.fill(finger, skin);
                  }
              }),
        {.x = 46, .y = -44});
    // It starts and ends 40 below its place, tilted by 40 and invisible, so the clip can start
    // over without a jump. The dip and second push at 1.2 repeat the gesture.
    clip.key(fist, Value::y,
             {{0, -40},
              {0.15, -44},
              {0.45, 6, Ease::back},
              {0.9, 0},
              {1.05, -5},
              {1.2, 7, Ease::out},
              {1.4, 0},
              {1.75, 0},
              {2, -40, Ease::in}});
    clip.key(fist, Value::turn,
             {{0.15, 40}, {0.45, -10, Ease::back}, {0.9, -4}, {1.2, -14}, {1.4, -4}, {1.75, -4}, {2, 40}});
    clip.key(fist, Value::opacity, {{0.1, 0}, {0.2, 1}, {1.85, 1}, {1.97, 0}});
    clip.key(face.ground, Value::turn, {{0.1, 0}, {0.5, -7}, {1.2, 3}, {1.9, 0}});
    face.blink({0.75, 1.55});
    clip.twinkle(clip.part(spark(56), {.x = 62, .y = 6}), 0.5, 0.6);
}

// One row of the table: what to play, how long the clip is, and the colour of the face. The
// seconds must reach the latest key that play sets, for example 3 in sleepy.
struct Emotion {
    void (*play)(Smiley&);
    double seconds;
    Colour colour = yellow;
};
// The order is part of the result: a row's position gives the number in its path, laugh being e1
// and thumbUp e15. Add new faces at the end, or the later ones get other numbers.
const Emotion emotions[] = {
    {laugh, 2},  {wink, 2.2}, {love, 2},     {cry, 2},  {angry, 2},   {cool, 3},  {surprised, 2},
    {sleepy, 3}, {kiss, 2},   {thinking, 3}, {rich, 2}, {nervous, 2}, {party, 2}, {devil, 2, rgb(0xa95cf0)},
    {thumbUp, 2}};

}  // namespace

void make(const Folder& folder) {
    int number = 0;
    for (const auto& [play, seconds, colour] : emotions) {
        // Each emotion gets a fresh face, since play adds parts and keys that mustn't leak into
        // the next skeleton. Saving comes after play for the same reason: only then is it
        // complete.
        Smiley face(seconds, colour);
        play(face);
        face.puppet.save(folder, "animation/emoticon/e" + std::to_string(++number) + "/skeleton");
    }
}
