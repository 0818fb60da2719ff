// Skin, eyes, nose, mouth and beard.
#include <cmath>

#include "assets/paint/figure.h"

namespace {

using namespace palette;

// Paints the head from the ears to the glasses, layer upon layer, for one Figure. Most features
// are drawn as seen from the front, around an origin in the middle of the face with y growing
// downwards, and figure.turned() or figure.path() then carries them onto the turned head. Paired
// features are described once and mirrored by a side of -1 or 1, where 1 is the right of the
// picture. The tables are indexed by the enum values of the figure, so a new value needs a row at
// the same position.
constexpr double eyeX = 17.5, eyeY = -8, mouthY = 20;
constexpr Colour lash = mix(hairBlack, black, 0.3), throat = darker(feltRed, 0.4);

// How far the lids open above and below, and how much the outer corner rises; in the order of Eyes.
struct Lids {
    double upper, lower, slant;
};
// Closed and laughing eyes are drawn as a single stroke before this table is read, so they need no
// numbers. Winking needs its row for the eye that stays open.
constexpr Lids lidsOf[] = {
    {7, 4.2, 2.2}, {7.7, 4.6, 1.2}, {5.2, 2.6, 2.8}, {4.4, 4.4, 0.6}, {}, {7.8, 4.2, 1.8}, {}};

// A brow's centre line, running from the inner to the outer end for side 1, and its full width
// before it is thinned for women.
struct Brow {
    const char* line;
    double width;
};
constexpr Brow browsOf[] = {{"M-10 0 C-4 -3.5 4 -4.5 11 0", 4.2},
                            {"M-10 -0.5 C-4 -4 5 -7 12 1", 4},
                            {"M-11 1.5 C-4 -1 5 -3 12 -0.5", 5.2},
                            {"M-11 -1 C-4 -5 6 -4 14 3", 7},
                            {"M-11 2.5 C-4 0 5 -3 12 0", 4.8}};

// The ears are painted before the skin, so the head covers their inner edges.
void ears(Canvas& canvas, const Figure& figure) {
    for (const double side : {-1.0, 1.0}) {
        const auto place = [&](const Shape& shape) {
            // Applied before mirroring, so it pulls either ear towards the middle. With a turn of
            // 0.8 the right ear moves from 40 to 36.8 and the left one stays at 40.
            const double hidden = std::max(0.0, side * figure.turn) * 4;  // the far ear, behind the cheek
            return shape.moved(40 - hidden, -5).scaled(side, 1);
        };
        canvas.fill(place(svg("M-3 -6 C2 -14 10 -10 8 -1 C7 6 3 12 -3 10 Z")),
                    mix(figure.skin, figure.shade(), side > 0 ? 0.7 : 0.25));
        canvas.fill(place(stroke(svg("M1 5 C5 1 6 -8 1 -5"), 2.4)), darker(figure.shade(), 0.08));
        // The far earring is dropped once the head is turned by more than 0.5: at 0.8 one is left,
        // at 0.3 both show.
        if (!figure.hasEarrings || side * figure.turn > 0.5) continue;
        canvas.fill(place(circle(2, 9, 2.3) + svg("M2 11 C8 19 6 23 2 23 C-2 23 -4 19 2 11 Z")),
                    Ink::slanted({goldLight, gold, goldDark}));
    }
}

// Builds the form of the head from a light spot at the upper left and two inner shadows, then adds
// soft cheeks and eye sockets. Those are clipped to the head, as their blur would otherwise run
// over its edge.
void skin(Canvas& canvas, const Figure& figure) {
    const Shape head = figure.outline();
    canvas.fill(head, Ink::round({lighter(figure.skin, 0.16), figure.skin, figure.skin}, 0.4, 0.42, 0.6));
    canvas.inner(head, faded(figure.shade(), 0.5), 3, -7, -2);
    canvas.inner(head, faded(figure.shade(), 0.45), 5);
    canvas.inside(head, [&] {
        for (const double side : {-1.0, 1.0}) {
            canvas.shadow(figure.turned(ellipse(side * 25, 8, 8, 5)),
                          faded(blush, figure.isWoman ? 0.36 : 0.18), 6);
            canvas.shadow(figure.turned(ellipse(side * 15, eyeY - 4, 9, 4)), faded(figure.shade(), 0.5), 4);
        }
    });
    if (!figure.isOld) return;
    for (const char* line : {"M-18 -36 Q0 -40 18 -36", "M-12 -31 Q0 -34 12 -31", "M10 0 Q18 4 26 -1",
                             "M28 -7 Q31 -6 34 -3", "M9 7 Q18 12 20 22"}) {
        canvas.fill(figure.turned(both(stroke(svg(line), 1.3))), faded(figure.shade(), 0.8));
    }
}

void eye(Canvas& canvas, const Figure& figure, double side) {
    // Scales and mirrors the eye about its own centre before moving it into place, so x grows
    // towards the outer corner for both eyes.
    const auto place = [&](const Shape& shape) {
        return figure.turned(
            shape.scaled(figure.isWoman ? 1.08 : 1).scaled(side, 1).moved(side * eyeX, eyeY));
    };
    const double weight = figure.isWoman ? 3.1 : 2.3;
    // A wink shuts the eye on side 1 and leaves the other open.
    const bool isLaughing = figure.eyes == Eyes::laughing || (figure.eyes == Eyes::winking && side > 0);
    if (isLaughing || figure.eyes == Eyes::closed) {
        const char* line = isLaughing ? "M-8.5 2 C-4 -4.5 4 -5 10 1.5" : "M-8.5 1 C-4 5 4 5 10.5 -1";
        return canvas.fill(place(stroke(svg(line), weight + 0.3)), lash);
    }

    const auto [upper, lower, slant] = lidsOf[static_cast<int>(figure.eyes)];
    // Subtracting the slant raises the outer corner, as y grows downwards: 2.2 puts it at -1,
    // above the inner corner at 1.6.
    const Spot inner{-8.2, 1.6}, outer{8.6, 1.2 - slant};
    // The upper lid stays an open curve, because the shade below it and the lashes follow it
    // again. The opening is a copy of it, closed along the lower lid.
    const Shape lid =
        Shape().moveTo(inner.x, inner.y).curveTo(-5, -upper + 0.6, 4, -upper - 0.4, outer.x, outer.y);
    const Shape opening = Shape(lid).curveTo(5.5, lower, -3.5, lower + 0.6, inner.x, inner.y).close();
    // The crease follows the lid: an upper value of 7 leaves it in place, 7.7 lifts it by 0.49,
    // and low lids bring it down by 0.42 at most.
    const Shape crease = svg("M-8 -2 C-4 -9 5 -9.5 10 -3").moved(0, std::min(0.6, 7 - upper) * 0.7);
    if (figure.isWoman) {
        canvas.fill(place(stroke(crease.moved(0.5, 2), 5, 0.65)),
                    faded(mix(figure.shade(), feltRed, 0.3), 0.5));
    }
    canvas.fill(place(stroke(crease, 1.1)), darker(figure.shade(), 0.12));

    canvas.fill(place(opening), paper);
    // The centre of the eye is found by turning a small circle and taking the middle of its
    // bounds. The iris is then drawn there unturned and so stays round. Its shift against the turn
    // is 1.2 for a turn of 0.8.
    const Box middle = place(circle(0, -0.9, 1)).bounds();
    const double x = middle.x + middle.width / 2 - figure.turn * 1.5, y = middle.y + 1;  // looks at us
    // The clip lets the lids cut off the iris. The glint comes last and lies to the upper left in
    // both eyes, since it is not mirrored.
    canvas.inside(place(opening), [&] {
        canvas.fill(circle(x, y, 5), darker(figure.eyeColour, 0.6));
        canvas.fill(circle(x, y, 4.3),
                    Ink::down({darker(figure.eyeColour, 0.6), lighter(figure.eyeColour, 0.14)}));
        canvas.fill(circle(x, y, 2.3), lash);
        canvas.fill(place(lid.line(4.4)), faded(lash, 0.25));
        canvas.fill(circle(x - 1.7, y - 1, 1.15), white);
    });
    // Painted outside the clip and after it, so the lashes cover the edge where the eyeball was
    // cut.
    canvas.fill(place(stroke(lid.moved(0, -0.4), weight, 0.62) + lid.line(0.9)), lash);
    if (figure.isWoman)
        canvas.fill(place(svg("M-3.5 -3.2 Q1 -1.6 4 -3.6 Q2.5 0 -0.5 0.7 Z").moved(outer.x, outer.y)), lash);
    canvas.fill(
        place(stroke(
            Shape().moveTo(-5, lower * 0.7 + 1).curveTo(-1, lower + 0.8, 5.5, lower, outer.x, outer.y), 0.9)),
        faded(darker(figure.shade(), 0.3), 0.7));
}

void brow(Canvas& canvas, const Figure& figure, double side) {
    // Doubt raises the brow on side 1: it borrows the arched form and sits 15.5 above the eye,
    // while the other keeps its own form at the usual height.
    const bool isRaised = figure.brows == Brows::doubting && side > 0;
    const Brow& form = browsOf[static_cast<int>(isRaised ? Brows::arched : figure.brows)];
    const Shape shape = stroke(svg(form.line), form.width * (figure.isWoman ? 0.66 : 1), 0.32);
    canvas.fill(figure.turned(shape.scaled(side, 1).moved(side * eyeX, eyeY - (isRaised         ? 15.5
                                                                               : figure.isWoman ? 14
                                                                                                : 12.5))),
                darker(figure.hairColour, 0.2));
}

void nose(Canvas& canvas, const Figure& figure) {
    constexpr Spot sizes[] = {{0.76, 0.88}, {1, 1.04}, {1.3, 1}};
    const Spot size = sizes[static_cast<int>(figure.nose)];
    const auto place = [&](const Shape& shape) {
        // After turning, each point is shifted further in proportion to its distance below the
        // bridge at y = -8. With a turn of 0.8 the bridge stays put and a point at y = 8 moves by
        // 1.28.
        return figure.turned(shape.scaled(size.x, size.y).moved(0, -8)).bent([&](Spot spot) {
            return Spot{spot.x + figure.turn * (spot.y + 8) * 0.1, spot.y};  // its tip stands out
        });
    };
    const Colour shade = figure.shade();
    canvas.shadow(place(svg("M3 -5 C3 5 6 10 8 16 C6 20 3 21 0 21 C5 15 2 8 3 -5 Z")), faded(shade, 0.75),
                  1.6);
    canvas.fill(place(svg("M-7 16.5 C-4 16 -2 18 0 18 C2 18 4 16 7 16.5 C5 22 -5 22 -7 16.5 Z")),
                faded(shade, 0.75));
    canvas.fill(place(both(stroke(svg("M1.5 19.2 Q4 17 6.5 18"), 1.7))), darker(shade, 0.3));
    canvas.shadow(place(ellipse(-1, 13.5, 2.2, 2) + ellipse(-1, 6, 1, 6)), faded(white, 0.36), 1.6);
}

void mouth(Canvas& canvas, const Figure& figure) {
    const bool isOpen = figure.mouth == Mouth::grin || figure.mouth == Mouth::laugh;
    // isWoman counts as 1 here and narrows each half of the mouth by that much.
    const double half = (isOpen ? 14.5 : 12.5) - figure.isWoman,
                 lift = figure.mouth == Mouth::smirk ? 0.17 : 0;
    const auto place = [&](const Shape& shape) {
        return figure.turned(shape.bent([&](Spot spot) {
            // A smirk tilts the whole mouth: at x = 12.5 it rises by about 2.1, and the opposite
            // corner sinks as far.
            return Spot{spot.x, mouthY + spot.y - spot.x * lift};
        }));
    };
    // From one corner to the other, sagging this much; and the area between two of these.
    const auto curve = [&](double sag) {
        // The sag is the height of the control points, not of the curve, which gets three quarters
        // of the way there: 10 puts the middle at -1.5 * 0.25 + 10 * 0.75 = 7.1.
        return Shape().moveTo(-half, -1.5).curveTo(-half * 0.5, sag, half * 0.5, sag, half, -1.5);
    };
    const auto between = [&](double top, double bottom) {
        return curve(top).curveTo(half * 0.62, bottom, -half * 0.62, bottom, -half, -1.5).close();
    };
    // A closed mouth has no gap, so both edges get the same sag.
    const double top = isOpen ? 2.2 : 5, bottom = !isOpen ? top : figure.mouth == Mouth::grin ? 10 : 15;

    const Colour lips =
        figure.isWoman ? mix(lipstick, figure.shade(), 0.15) : mix(figure.shade(), blush, 0.22);
    canvas.shadow(place(ellipse(0, bottom * 0.75 + 6, 5.5, 1.4)), faded(figure.shade(), 0.8), 2);
    // The lips are filled right across the mouth. The opening painted over them later leaves the
    // lower lip as a rim.
    canvas.fill(place(between(top, bottom + (figure.isWoman ? (isOpen ? 4.6 : 5.8) : 4.2))),
                faded(lips, figure.isWoman ? 1 : 0.6));
    if (figure.isWoman) {
        const Shape bow = curve(top + 0.5)
                              .curveTo(8, 0.2, 4, top * 0.4 - 4, 0, top * 0.4 - 1.8)
                              .curveTo(-4, top * 0.4 - 4, -8, 0.2, -half, -1.5);
        canvas.fill(place(bow), darker(lips, 0.14));
        canvas.fill(place(ellipse(-1.5, bottom * 0.75 + 1.9, 3.2, 0.8)), faded(white, 0.4));
    }
    if (isOpen) {
        const Shape opening = place(between(top, bottom));
        canvas.fill(opening, throat);
        // The teeth come after the tongue and cover its upper part. Their shape starts above the
        // opening, so the clip fits them to the upper lip, and their lower edge at 7.6 leaves a
        // dark gap below.
        canvas.inside(opening, [&] {
            canvas.fill(place(ellipse(0, 11.5, 7, 4)), blush);
            canvas.fill(place(between(-2, 7.6)), paper);
        });
    }
    canvas.fill(place(stroke(curve(top), isOpen ? 0.9 : 1.8)), mix(lips, throat, 0.75));
    canvas.fill(place(both(stroke(svg("M-1.6 -3.6 Q1.4 -2.6 1.4 0.8"), 1.2).moved(half, 0))), figure.shade());
}

// Handles stubble, goatee and full beard; a plain moustache falls through all the cases and is
// left to moustache().
void beard(Canvas& canvas, const Figure& figure) {
    const Colour colour = figure.hairColour;
    const Shape cheeks =
        figure.path("M-46 -14 C-38 -12 -38 8 -22 14 C-12 9 12 9 22 14 C38 8 38 -12 46 -14 L46 50 L-46 50 Z");
    const Shape lips = figure.path("M-15 18 Q0 15 15 18 C14 32 -14 32 -15 18 Z");
    // Stubble is a blurred shadow with the mouth cut out, clipped to the head so that it does not
    // spread onto the neck.
    if (figure.beard == Beard::stubble)
        canvas.inside(figure.outline(), [&] { canvas.shadow(cheeks - lips, faded(colour, 0.27), 2.5); });
    if (figure.beard == Beard::goatee) {
        canvas.inside(figure.outline(), [&] { canvas.shadow(cheeks - lips, faded(colour, 0.12), 2.5); });
        canvas.fill(
            figure.path("M-13 35 Q-6 37 -3 34 L-3.5 31 L3.5 31 L3 34 Q6 37 13 35 C11 48 -11 48 -13 35 Z"),
            colour);
    }
    if (figure.beard != Beard::full) return;
    // Not clipped to the head, as a full beard hangs below the chin. The gap for the lips keeps
    // skin around the mouth.
    const Shape mass = figure.path(
                           "M-41 -12 L-37 -12 C-36 4 -30 13 -19 15 L19 15 C30 13 36 4 37 -12 L41 -12 "
                           "C46 20 32 52 0 60 C-32 52 -46 20 -41 -12 Z") -
                       lips;
    canvas.shadow(mass, faded(night, 0.3), 3, 0, 2);
    canvas.fill(mass, Ink::across({colour, colour, darker(colour, 0.3)}));
    canvas.inside(mass, [&] {
        for (int i = -6; i <= 6; i++) {
            // Strands start lower in the middle than at the sides: y is 32 for i = 0 and 6.8 for 6
            // or -6. The remainder keeps its sign, so odd strands shift down on the right and up
            // on the left: 34.3 for 1, but 28.3 for -1. Odd ones are light, even ones dark.
            const double x = i * 6.0, y = 32 - i * i * 0.7 + i % 2 * 3;
            canvas.fill(figure.turned(stroke(
                            Shape().moveTo(x, y).curveTo(x, y + 9, x * 0.9, y + 16, x * 0.66, y + 25), 1.8)),
                        i % 2 ? faded(lighter(colour, 0.5), 0.4) : faded(night, 0.22));
        }
    });
}

// Kept apart from beard() because it has to lie over the mouth and nose, which are painted in
// between. A full beard and a goatee get one too, the goatee's being thinner.
void moustache(Canvas& canvas, const Figure& figure) {
    if (figure.beard == Beard::none || figure.beard == Beard::stubble) return;
    const bool isThin = figure.beard == Beard::goatee;
    const Shape line = svg(figure.beard == Beard::moustache ? "M-1 14 C8 13 15 23 25 12"
                           : isThin                         ? "M0.5 15 C6 14.5 11 15 16 18"
                                                            : "M-1 14 C8 13 15 16 23 21");
    for (const Shape& half : {line, line.mirrored()})
        paintLock(canvas, figure.turned(half), isThin ? 3.2 : 7.5, figure.hairColour);
}

void glasses(Canvas& canvas, const Figure& figure) {
    const Shape lenses = figure.turned(both(rounded({{5, -17}, {32, -17}, {30, 2}, {7, 2}}, 8)));
    const Shape frame = lenses.line(1.9) + figure.path("M-5 -10 Q0 -13 5 -10").line(2) +
                        figure.turned(both(svg("M32 -12 L41 -13"))).line(2.2);
    // The shadow is cast by the frame alone, so the view through the lenses stays clear.
    canvas.shadow(frame, faded(figure.shade(), 0.7), 1.5, 0.5, 2);
    canvas.fill(lenses, Ink::down({faded(white, 0.2), faded(mist, 0.05)}));
    canvas.fill(frame, cardBlack);
}

}  // namespace

// The order matters. The beard goes below the mouth, so that the lips stay visible, and the
// moustache goes above both mouth and nose. Glasses come last, over eyes and brows.
void paintFace(Canvas& canvas, const Figure& figure) {
    ears(canvas, figure);
    skin(canvas, figure);
    for (const double side : {-1.0, 1.0}) {
        eye(canvas, figure, side);
        brow(canvas, figure, side);
    }
    beard(canvas, figure);
    mouth(canvas, figure);
    nose(canvas, figure);
    moustache(canvas, figure);
    if (figure.hasGlasses) glasses(canvas, figure);
}
