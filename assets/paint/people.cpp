#include "assets/paint/people.h"

#include "assets/paint/icons.h"
#include "assets/paint/materials.h"
#include "assets/paint/things.h"

namespace {

using namespace palette;

Shape both(const Shape& one) {
    return one + one.mirrored();
}

// Fine light and dark strands that run down long hair.
void strands(Canvas& canvas, const Shape& hair, Colour colour, double wave) {
    canvas.inside(hair, [&] {
        for (int i = -10; i <= 10; i++) {
            const double x = i * 6.2, sway = i % 2 ? wave : -wave;
            Shape strand;
            strand.moveTo(x * 0.35, -88).curveTo(x * 1.25, -70, x * 1.1 + sway, -20, x * 1.05, 10);
            strand.curveTo(x * 1.05 - sway * 1.4, 34, x + sway, 56, x * 0.98, 92);
            canvas.fill(strand.line(i % 3 ? 1.6 : 3),
                        i % 2 ? faded(lighter(colour, 0.6), 0.16) : faded(night, 0.2));
        }
    });
    canvas.inner(hair, faded(lighter(colour, 0.6), 0.3), 3, 2, 2);
    canvas.inner(hair, faded(night, 0.35), 5, -3, -3);
}

void backHair(Canvas& canvas, const Person& person) {
    Shape hair;
    double wave = 0;
    if (person.hair == Hair::tresses) {
        hair = svg(
            "M-46 -40 C-62 0 -60 50 -52 78 C-30 88 30 88 52 78 C60 50 62 0 46 -40 C30 -86 -30 -86 -46 -40 Z");
    } else if (person.hair == Hair::wavy) {
        wave = 7;
        hair =
            svg("M-42 -44 C-68 -28 -52 -8 -62 8 C-74 26 -54 38 -62 56 C-66 76 -34 80 -26 66 L26 66 C34 80 66 "
                "76 64 54 "
                "C54 38 74 24 62 8 C52 -8 68 -28 42 -44 C30 -88 -30 -88 -42 -44 Z");
    } else if (person.hair == Hair::bob) {
        hair =
            svg("M-44 -44 C-58 -20 -58 10 -50 32 C-40 38 -28 34 -24 28 L24 28 C28 34 40 38 50 32 C58 10 58 "
                "-20 44 -44 "
                "C30 -86 -30 -86 -44 -44 Z");
    } else if (person.hair == Hair::ponytail) {
        hair =
            svg("M26 -70 C64 -84 78 -40 66 -4 C62 14 70 26 60 40 C44 30 44 6 46 -14 C46 -36 38 -44 20 -50 Z");
    } else if (person.hair == Hair::bun) {
        hair = circle(0, -84, 20);
    } else {
        return;
    }
    canvas.fill(hair, Ink::across({lighter(person.hairColour, 0.1), person.hairColour,
                                   darker(person.hairColour, 0.3)}));
    strands(canvas, hair, person.hairColour, wave);
}

void frontHair(Canvas& canvas, const Person& person) {
    const Colour colour = person.hairColour;
    const Ink ink = Ink::down({lighter(colour, 0.2), colour, darker(colour, 0.15)});
    Shape hair;
    switch (person.hair) {
        case Hair::none:
        case Hair::bald:
            return;
        case Hair::brief:
            hair =
                svg("M-43 -18 C-50 -58 -32 -84 2 -84 C36 -84 50 -56 43 -18 C41 -30 38 -38 32 -44 C14 -40 -12 "
                    "-42 -26 -50 C-36 -42 -40 -32 -43 -18 Z");
            break;
        case Hair::side:
            hair =
                svg("M-43 -16 C-52 -52 -40 -82 -8 -86 C28 -94 54 -62 43 -16 C42 -34 36 -46 24 -54 C8 -46 -16 "
                    "-46 -32 -52 C-38 -42 -41 -30 -43 -16 Z");
            break;
        case Hair::curly:
            hair = circle(-36, -36, 14) + circle(-32, -56, 16) + circle(-16, -70, 17) + circle(4, -74, 18) +
                   circle(22, -66, 17) + circle(35, -50, 15) + circle(39, -32, 12) + ellipse(0, -58, 32, 14);
            break;
        case Hair::spiky:
            hair =
                svg("M-43 -18 C-46 -32 -48 -46 -44 -58 L-36 -56 L-34 -76 L-22 -68 L-12 -90 L0 -74 L14 -92 "
                    "L20 -72 L36 -80 L35 -62 L47 -60 "
                    "C48 -46 45 -30 43 -18 C40 -32 36 -40 28 -46 L18 -38 L8 -48 L-4 -38 L-14 -48 L-26 -40 "
                    "C-36 -40 -40 -32 -43 -18 Z");
            break;
        case Hair::bob:
            hair =
                svg("M-45 10 C-54 -40 -40 -86 0 -86 C40 -86 54 -40 45 10 C44 -10 42 -26 36 -38 C12 -34 -14 "
                    "-34 -34 -38 C-40 -26 -44 -10 -45 10 Z");
            break;
        case Hair::tresses:
            hair =
                svg("M-44 4 C-54 -44 -38 -88 2 -88 C42 -88 54 -44 44 4 C43 -26 32 -46 6 -62 C-8 -44 -32 -34 "
                    "-44 4 Z");
            break;
        case Hair::wavy:
            hair =
                svg("M-43 0 C-62 -50 -34 -92 6 -88 C46 -86 58 -42 43 2 C44 -18 40 -38 26 -50 C6 -42 -18 -48 "
                    "-26 -58 C-34 -40 -40 -22 -43 0 Z");
            break;
        case Hair::bun:
        case Hair::ponytail:
            hair =
                svg("M-42 -16 C-52 -60 -30 -86 0 -86 C30 -86 52 -60 42 -16 C40 -34 30 -50 8 -56 C-14 -52 -36 "
                    "-40 -42 -16 Z");
            break;
    }
    canvas.shadow(hair, faded(rgb(0x4a1c08), 0.35), 4, 0, 4);
    canvas.fill(hair, ink);
    canvas.inside(hair, [&] {
        const bool isLong =
            person.hair == Hair::tresses || person.hair == Hair::wavy || person.hair == Hair::bob;
        // Strands spread from the parting; a band of light lies across them.
        for (int i = 0; i < 15; i++) {
            const double side = i - 7;
            Shape strand;
            strand.moveTo(4 + side * 1.5, -90)
                .curveTo(side * 5 + 2, -78, side * 7, -54, side * 7.2, isLong ? 4 : -24);
            canvas.fill(strand.line(i % 3 ? 1.2 : 2.2),
                        i % 2 ? faded(lighter(colour, 0.6), 0.14) : faded(night, 0.16));
        }
        canvas.fill(svg("M-38 -46 C-28 -70 -6 -77 20 -71").line(8), faded(lighter(colour, 0.65), 0.13));
        canvas.fill(svg("M-35 -46 C-26 -67 -6 -73 18 -69").line(3.5), faded(lighter(colour, 0.75), 0.2));
        canvas.fill(svg("M24 -82 C40 -70 46 -50 45 -30").line(9), faded(night, 0.18));
    });
    canvas.inner(hair, faded(lighter(colour, 0.7), 0.35), 2, 1, 2);
}

void clothes(Canvas& canvas, const Person& person) {
    const Colour colour = person.dressColour;
    const Shape body =
        svg("M-98 104 C-96 72 -70 62 -40 56 C-22 52 -20 46 -19 40 L19 40 C20 46 22 52 40 56 C70 62 96 72 98 "
            "104 Z");
    const Shape shoulders =
        svg("M-98 104 C-96 72 -72 64 -42 56 C-30 53 -24 50 -22 46 C-10 62 10 62 22 46 C24 50 30 53 42 56 C72 "
            "64 96 72 98 104 Z");
    const auto cloth = [&](const Shape& shape, Colour base) {
        canvas.fill(shape, Ink::slanted({lighter(base, 0.2), base, darker(base, 0.4)}));
        canvas.inner(shape, faded(white, 0.25), 3, 2, 2);
    };
    switch (person.dress) {
        case Dress::shirt:
            cloth(shoulders, colour);
            canvas.fill(both(svg("M-24 44 L-32 56 L-12 78 L0 62 Z")),
                        Ink::down({lighter(colour, 0.5), lighter(colour, 0.25)}));
            break;
        case Dress::hoodie:
            canvas.fill(svg("M-46 60 C-48 34 -26 34 0 38 C26 34 48 34 46 60 C20 80 -20 80 -46 60 Z"),
                        darker(colour, 0.35));
            cloth(svg("M-98 104 C-96 72 -76 62 -46 54 C-34 74 34 74 46 54 C76 62 96 72 98 104 Z"), colour);
            canvas.fill(both(svg("M-14 70 L-17 92").line(3.5)), lighter(colour, 0.75));
            break;
        case Dress::suit:
        case Dress::tuxedo:
        case Dress::vest: {
            canvas.fill(svg("M-34 54 C-20 50 20 50 34 54 L26 104 L-26 104 Z"), Ink::down({white, mist}));
            const Shape side = svg("M-98 104 C-96 72 -70 64 -32 53 C-30 70 -16 90 -2 104 Z");
            const Colour coat = person.dress == Dress::tuxedo ? rgb(0x23263b) : colour;
            for (const Shape& half : {side, side.mirrored()}) cloth(half, coat);
            const Shape lapel =
                svg("M-32 53 C-44 58 -50 66 -50 74 L-38 78 L-42 84 L-4 104 L-2 104 C-16 90 -28 70 -32 53 Z");
            canvas.fill(both(lapel), person.dress == Dress::tuxedo ? rgb(0x0e1020) : darker(coat, 0.28));
            canvas.fill(both(svg("M-21 46 L-30 55 L-12 70 L0 60 Z")), Ink::down({white, rgb(0xdfe3f2)}));
            if (person.dress == Dress::suit) {
                const Shape tie = svg("M-6 61 L6 61 L4 70 L9 104 L-9 104 L-4 70 Z");
                canvas.fill(
                    tie, Ink::across({lighter(person.accentColour, 0.15), darker(person.accentColour, 0.3)}));
            } else {
                const Shape bow =
                    both(svg("M0 66 L-18 56 C-21 62 -21 70 -18 76 Z")) + box(-4.5, 61, 9, 10, 3);
                lift(canvas, bow, 1.5);
                enamel(canvas, bow, person.accentColour, 1.2);
            }
            break;
        }
        case Dress::gown: {
            canvas.fill(body, Ink::slanted({lighter(person.skin, 0.1), person.skin,
                                            mix(person.skin, rgb(0x8a3d22), 0.4)}));
            const Shape dress =
                svg("M-88 104 C-84 92 -72 78 -56 74 C-40 74 -22 88 0 96 C22 88 40 74 56 74 C72 78 84 92 88 "
                    "104 Z");
            cloth(dress, colour);
            for (int i = -5; i <= 5; i++) {
                const double x = i * 6.4, y = 68 - i * i * 0.55;
                canvas.fill(circle(x, y, 2.6), Ink::round({white, person.accentColour}, 0.35, 0.3, 0.8));
            }
            break;
        }
        case Dress::robe: {
            cloth(shoulders, colour);
            const Shape fur =
                svg("M-62 64 C-44 58 -30 54 -24 44 C-10 60 10 60 24 44 C30 54 44 58 62 64 C46 90 20 98 0 98 "
                    "C-20 98 -46 90 -62 64 Z");
            canvas.shadow(fur, faded(night, 0.4), 4, 0, 3);
            canvas.fill(fur, Ink::down({white, rgb(0xe8e6ee)}));
            for (const Spot spot :
                 {Spot{-40, 68}, {-24, 78}, {-8, 84}, {8, 84}, {24, 78}, {40, 68}, {-12, 70}, {12, 70}}) {
                canvas.fill(ellipse(spot.x, spot.y, 1.8, 3.6), rgb(0x33303d));
            }
            metal(canvas, circle(0, 92, 8), 1.5);
            canvas.fill(circle(0, 92, 4.5), Ink::down({lighter(red, 0.5), red}));
            break;
        }
        case Dress::sport:
            cloth(shoulders, colour);
            canvas.fill(svg("M-24 45 C-10 64 10 64 24 45").line(5), person.accentColour);
            canvas.fill(both(svg("M-70 66 L-84 104").line(6)), person.accentColour);
            break;
    }
}

void face(Canvas& canvas, const Person& person) {
    const Colour skin = person.skin, shade = mix(skin, rgb(0x8f3a1e), 0.42), light = lighter(skin, 0.28);
    const Shape neck = svg("M-17 18 L-18 46 C-12 60 12 60 18 46 L17 18 Z");
    canvas.fill(neck, Ink::down({mix(shade, rgb(0x7a2f18), 0.25), shade, skin}));
    const Shape ears = both(ellipse(-42, -10, 7, 11));
    canvas.fill(ears, mix(skin, shade, 0.35));
    canvas.fill(both(ellipse(-42, -9, 3.5, 6)), mix(skin, shade, 0.8));

    const Shape head = person.isWoman ? svg("M-40 -30 C-40 -66 40 -66 40 -30 C42 -4 36 12 24 25 C14 36 6 39 "
                                            "0 39 C-6 39 -14 36 -24 25 C-36 12 -42 -4 -40 -30 Z")
                                      : svg("M-41 -30 C-41 -66 41 -66 41 -30 C43 -6 40 12 30 26 C20 37 8 41 "
                                            "0 41 C-8 41 -20 37 -30 26 C-40 12 -43 -6 -41 -30 Z");
    canvas.fill(head, Ink::round({light, skin, mix(skin, shade, 0.45)}, 0.38, 0.35, 0.75));
    canvas.inner(head, faded(shade, 0.55), 9, -5, -4);
    canvas.fill(ellipse(-9, -38, 20, 11), Ink::round({faded(white, 0.28), faded(white, 0)}));
    canvas.fill(both(ellipse(22, -1, 9, 5)), Ink::round({faded(white, 0.16), faded(white, 0)}));
    canvas.fill(both(circle(-23, 9, 11)),
                Ink::round({rgb(0xf0503c, person.isWoman ? 0.24 : 0.14), rgb(0xf0503c, 0)}));

    if (person.beard == Beard::full || person.beard == Beard::stubble) {
        const Shape beard =
            svg("M-40 -12 C-38 2 -28 12 -16 12 C-8 8 8 8 16 12 C28 12 38 2 40 -12 C44 14 34 48 0 50 C-34 48 "
                "-44 14 -40 -12 Z");
        const bool isFull = person.beard == Beard::full;
        canvas.inside(isFull ? beard : head, [&] {
            canvas.fill(beard, Ink::down({faded(person.hairColour, isFull ? 0.95 : 0.22),
                                          faded(lighter(person.hairColour, 0.1), isFull ? 1 : 0.3)}));
        });
    }
    if (person.beard == Beard::goatee)
        canvas.fill(svg("M-12 29 C-6 27 6 27 12 29 C12 42 6 48 0 48 C-6 48 -12 42 -12 29 Z"),
                    person.hairColour);

    // Eyes, seen a little from above, with the light in them.
    const double eyeSize = person.isWoman ? 1.2 : 1;
    for (const double side : {-1.0, 1.0}) {
        const double x = side * 17;
        canvas.at(x, -9, eyeSize, 0, [&] {
            if (person.isWinking && side > 0)
                return canvas.fill(svg("M-8 1 Q0 -6 8 1").line(3), rgb(0x2a1610));
            if (person.isWoman)
                canvas.fill(ellipse(side * 1.5, -5, 10.5, 6.5),
                            Ink::round({rgb(0x8a3a5c, 0.45), rgb(0x8a3a5c, 0)}));
            const Shape eye = svg("M-9.5 1.5 C-6 -7.5 6 -8 9.5 -0.5 C6 6 -6 6.8 -9.5 1.5 Z").scaled(side, 1);
            canvas.fill(eye, white);
            canvas.inside(eye, [&] {
                canvas.fill(circle(0, -0.8, 5.9),
                            Ink::down({darker(person.eyes, 0.45), lighter(person.eyes, 0.3)}));
                canvas.fill(circle(0, -0.8, 3), rgb(0x140a08));
                canvas.fill(box(-10, -9, 20, 5), faded(rgb(0x3a1a10), 0.35));
            });
            canvas.fill(circle(-2, -3, 1.9), white);
            canvas.fill(circle(2.2, 1.4, 0.9), faded(white, 0.8));
            const Shape lid = svg("M-10 2 C-6 -8 6 -9 10.5 -1").scaled(side, 1);
            canvas.fill(lid.line(person.isWoman ? 2.5 : 1.9), rgb(0x2a1610));
            if (person.isWoman)
                canvas.fill(
                    (svg("M9.5 -1.5 L13.5 -5") + svg("M7.5 -4.5 L10.5 -8.5")).scaled(side, 1).line(1.6),
                    rgb(0x2a1610));
        });
        const Shape brow = person.isWoman ? svg("M-11 2 C-4 -4.5 5 -5 12 1").line(2.5)
                                          : svg("M-10 1.5 C-4 -4 5 -4.5 11 -0.5").line(4.2);
        canvas.fill(brow.scaled(side, 1).moved(x, person.isWoman ? -25 : -22),
                    darker(person.hairColour, 0.1));
    }
    // Nose and mouth.
    if (person.isWoman) {
        canvas.fill(svg("M-5 9 C-3 11.5 -1 10.5 0 11.5 C1 10.5 3 11.5 5 9").line(1.7), faded(shade, 0.85));
        canvas.fill(ellipse(0, 4, 2.2, 5), faded(white, 0.4));
    } else {
        canvas.fill(svg("M3.5 -6 C5 0 8.5 5 6.5 9.5 C3 13 -3 13 -6 10").line(1.9), faded(shade, 0.7));
        canvas.fill(ellipse(-0.5, 4, 2.4, 5), faded(white, 0.35));
    }
    if (person.beard == Beard::moustache || person.beard == Beard::full) {
        canvas.fill(both(svg("M0 14 C-6 12 -14 14 -21 21 C-13 23 -5 22 0 18 Z")),
                    lighter(person.hairColour, 0.06));
    }
    if (person.isWoman) {
        const Colour lips = rgb(0xd0344c);
        const Shape mouth =
            svg("M-14 18.5 C-9 19 -4 18 0 20 C4 18 9 19 14 18.5 C10 31.5 -10 31.5 -14 18.5 Z");
        canvas.fill(mouth, Ink::down({darker(lips, 0.12), lighter(lips, 0.22)}));
        canvas.fill(svg("M-10.5 20.8 C-5 22.2 5 22.2 10.5 20.8 C7 26.5 -7 26.5 -10.5 20.8 Z"), white);
        canvas.fill(both(svg("M14.5 17 Q17 18 16.5 20.5").line(1.3)), faded(shade, 0.7));
    } else {
        const Shape mouth = svg("M-14 20 C-6 22.5 6 22.5 14 20 C10 31 -10 31 -14 20 Z");
        canvas.fill(mouth, rgb(0x7c1f24));
        canvas.inside(mouth, [&] { canvas.fill(box(-14, 18, 28, 6.5), white); });
    }
    if (person.hasEarrings) {
        for (const double x : {-43.0, 43.0}) {
            canvas.fill(circle(x, 5, 4), Ink::round({white, person.accentColour}, 0.35, 0.3, 0.8));
            canvas.fill(svg("M0 -6 L4.5 2 L0 8 L-4.5 2 Z").moved(x, 15),
                        Ink::down({lighter(person.accentColour, 0.6), person.accentColour}));
        }
    }
    if (person.hasGlasses) {
        const Shape glass = both(box(-30, -20, 25, 21, 8));
        canvas.fill(glass, Ink::slanted({faded(white, 0.35), faded(white, 0.02), faded(white, 0.15)}));
        canvas.fill(glass.line(3) + svg("M-5 -12 L5 -12").line(3) + both(svg("M-30 -13 L-40 -15").line(3)),
                    rgb(0x1c1c2a));
    }
}

void hat(Canvas& canvas, const Person& person) {
    const Colour colour = person.accentColour;
    switch (person.hat) {
        case Hat::none:
            return;
        case Hat::crown: {
            const Shape crown =
                rounded({{-40, -94}, {-24, -72}, {0, -104}, {24, -72}, {40, -94}, {34, -50}, {-34, -50}}, 3);
            canvas.fill(svg("M-30 -60 C-30 -96 30 -96 30 -60 Z"),
                        Ink::down({lighter(red, 0.15), darker(red, 0.3)}));
            lift(canvas, crown, 3);
            metal(canvas, crown, 2.5);
            for (const Spot spot : {Spot{-40, -95}, {0, -105}, {40, -95}})
                metal(canvas, circle(spot.x, spot.y, 5), 1.5);
            metal(canvas, box(-37, -58, 74, 12, 5), 2);
            for (const double x : {-22.0, 0.0, 22.0}) {
                canvas.fill(ellipse(x, -52, 4.5, 3.6),
                            Ink::down({lighter(x == 0 ? red : blue, 0.6), x == 0 ? red : blue}));
            }
            break;
        }
        case Hat::tiara: {
            const Shape tiara = svg("M-38 -54 C-20 -72 20 -72 38 -54 L32 -76 L20 -68 L12 -86 L0 -74 L-12 -86 "
                                    "L-20 -68 L-32 -76 Z") +
                                circle(0, -90, 4.5) + box(-2, -90, 4, 18);
            lift(canvas, tiara, 2.5);
            metal(canvas, tiara, 2);
            canvas.fill(icon::diamond().scaled(0.14).moved(0, -70), Ink::down({white, pink}));
            for (const double x : {-20.0, 20.0})
                canvas.fill(circle(x, -66, 2.8), Ink::round({white, teal}, 0.3, 0.3, 0.8));
            break;
        }
        case Hat::cap: {
            const Shape dome = svg("M-44 -46 C-46 -98 46 -98 44 -46 C20 -54 -20 -54 -44 -46 Z");
            const Shape peak =
                svg("M-46 -48 C-20 -60 20 -60 46 -48 C62 -42 64 -32 56 -32 C24 -42 -24 -42 -56 -32 C-64 -32 "
                    "-62 -42 -46 -48 Z");
            enamel(canvas, dome, colour, 2);
            canvas.fill(
                svg("M0 -84 L0 -54").line(1.5) + both(svg("M-22 -78 C-26 -68 -27 -60 -26 -52").line(1.5)),
                faded(night, 0.35));
            lift(canvas, peak, 4);
            enamel(canvas, peak, darker(colour, 0.2), 2);
            canvas.fill(icon::spade().scaled(0.2).moved(0, -68), white);
            break;
        }
        case Hat::beret: {
            const Shape beret =
                svg("M-50 -50 C-62 -84 -20 -98 14 -92 C50 -88 58 -62 46 -44 C16 -58 -20 -58 -50 -50 Z");
            lift(canvas, beret, 3);
            enamel(canvas, beret, colour, 2.5);
            canvas.fill(box(-3, -100, 5, 10, 2), darker(colour, 0.3));
            const Shape feather = svg("M34 -56 C40 -84 60 -104 82 -104 C84 -84 66 -62 40 -52 Z");
            lift(canvas, feather, 2);
            canvas.fill(feather, Ink::slanted({white, goldLight, gold}));
            canvas.fill(svg("M36 -54 C50 -72 64 -88 80 -102").line(1.5), faded(goldDark, 0.7));
            break;
        }
        case Hat::fedora: {
            const Shape dome =
                svg("M-36 -52 C-42 -88 -30 -100 -14 -96 C-6 -92 6 -92 14 -96 C30 -100 42 -88 36 -52 Z");
            const Shape brim =
                svg("M-64 -44 C-50 -62 50 -62 64 -44 C66 -34 40 -40 0 -42 C-40 -40 -66 -34 -64 -44 Z");
            enamel(canvas, dome, colour, 2);
            canvas.fill(svg("M-37 -62 C-12 -68 12 -68 37 -62 L36 -52 C12 -58 -12 -58 -36 -52 Z"),
                        darker(colour, 0.6));
            lift(canvas, brim, 4);
            enamel(canvas, brim, colour, 2);
            break;
        }
        case Hat::topHat: {
            const Shape tube = svg("M-32 -54 L-35 -104 C-20 -109 20 -109 35 -104 L32 -54 Z");
            const Shape brim =
                svg("M-56 -52 C-36 -64 36 -64 56 -52 C56 -42 30 -44 0 -46 C-30 -44 -56 -42 -56 -52 Z");
            enamel(canvas, tube, rgb(0x2a2d44), 2);
            canvas.fill(svg("M-33 -70 C-12 -76 12 -76 33 -70 L32 -58 C12 -64 -12 -64 -32 -58 Z"), colour);
            lift(canvas, brim, 3);
            enamel(canvas, brim, rgb(0x2a2d44), 2);
            break;
        }
        case Hat::headband:
            enamel(canvas, svg("M-43 -46 C-20 -60 20 -60 43 -46 L42 -35 C20 -48 -20 -48 -42 -35 Z"), colour,
                   1.5);
            break;
        case Hat::turban: {
            const Shape cloth =
                svg("M-46 -36 C-58 -92 58 -92 46 -36 C30 -52 14 -58 0 -58 C-14 -58 -30 -52 -46 -36 Z");
            lift(canvas, cloth, 3);
            enamel(canvas, cloth, colour, 3);
            canvas.fill(svg("M-46 -44 C-20 -76 8 -82 30 -74").line(2) +
                            svg("M46 -44 C20 -76 -8 -82 -30 -74").line(2) +
                            svg("M-48 -58 C-24 -82 0 -86 12 -80").line(2),
                        faded(night, 0.3));
            metal(canvas, ellipse(0, -64, 8, 9), 2);
            canvas.fill(ellipse(0, -64, 4.5, 5.5), Ink::down({lighter(red, 0.5), red}));
            break;
        }
        case Hat::visor: {
            const Shape band = svg("M-43 -50 C-20 -64 20 -64 43 -50 L42 -40 C20 -52 -20 -52 -42 -40 Z");
            const Shape shade =
                svg("M-42 -44 C-20 -56 20 -56 42 -44 C58 -34 58 -26 50 -26 C24 -38 -24 -38 -50 -26 C-58 -26 "
                    "-58 -34 -42 -44 Z");
            enamel(canvas, band, darker(colour, 0.3), 1.5);
            canvas.fill(shade, Ink::down({faded(colour, 0.9), faded(lighter(colour, 0.3), 0.75)}));
            canvas.inner(shade, faded(white, 0.7), 2, 0, 2);
            break;
        }
    }
}

}  // namespace

void portrait(Canvas& canvas, const Person& person) {
    backHair(canvas, person);
    if (person.dress == Dress::gown) clothes(canvas, person);
    if (person.dress != Dress::gown) {
        const Shape neck = svg("M-17 18 L-18 46 C-12 60 12 60 18 46 L17 18 Z");
        canvas.fill(neck, person.skin);
    }
    face(canvas, person);
    if (person.dress != Dress::gown) clothes(canvas, person);
    frontHair(canvas, person);
    hat(canvas, person);
}

Canvas court(int width, int height, int number, std::string_view suit) {
    const bool isRed = suit == "ro" || suit == "co", isFirst = suit == "co" || suit == "bich";
    Person person;
    person.dressColour =
        isRed ? (isFirst ? rgb(0xb81f35) : rgb(0xc9471f)) : (isFirst ? rgb(0x273a9c) : rgb(0x1a6a5c));
    person.dress = Dress::robe;
    if (number == 13) {
        person.hat = Hat::crown;
        person.beard = Beard::full;
        person.hairColour = isFirst ? rgb(0x7a4a24) : rgb(0xa9a4a0);
        person.hair = Hair::side;
    } else if (number == 12) {
        person.isWoman = true;
        person.hat = Hat::tiara;
        person.dress = Dress::gown;
        person.hair = isFirst ? Hair::wavy : Hair::tresses;
        person.hairColour =
            isRed ? (isFirst ? rgb(0xd9923a) : rgb(0x8e3b1c)) : (isFirst ? rgb(0x2a1b1a) : rgb(0x5a3320));
        person.hasEarrings = true;
        person.eyes = rgb(0x2f6fae);
    } else {
        person.hat = Hat::beret;
        person.dress = Dress::shirt;
        person.hair = Hair::bob;
        person.hairColour = isFirst ? rgb(0xc98a3a) : rgb(0x4a2a18);
        person.accentColour = person.dressColour;
        person.beard = isFirst ? Beard::none : Beard::moustache;
    }
    Canvas canvas(width, height);
    const double size = std::min(width / 170.0, height / 224.0);
    canvas.inside(
        svg("M0 0 L1 0 L1 0.9 C1 0.97 0.9 1 0.8 1 L0.2 1 C0.1 1 0 0.97 0 0.9 Z").scaled(width, height),
        [&] { canvas.at(width / 2.0, height - 104 * size, size, 0, [&] { portrait(canvas, person); }); });
    return canvas;
}
