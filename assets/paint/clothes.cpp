// Neck, shoulders and what they wear.
#include "assets/paint/figure.h"
#include "assets/paint/icons.h"
#include "assets/paint/materials.h"

namespace {

using namespace palette;

// The shoulders, with a neckline that leads from the left side of the neck to the right one.
Shape torso(const std::string& neckline = "C-12 62 12 62 21 43") {
    // The neckline is spliced into the middle of the path: it starts at (-21, 43) and must end at
    // (21, 43), or the right shoulder begins in the wrong place. The hem at 112 lies below the cut
    // that paintBody() makes at 104, so its edge stays out of sight.
    return svg("M-92 112 C-92 76 -80 64 -54 57 Q-32 51 -21 43 " + neckline +
               " Q32 51 54 57 C80 64 92 76 92 112 Z");
}

// Gives a piece of clothing its shadow, a slanted gradient and a light inner edge. The shadow
// falls on what is already painted, so callers work from the back to the front. Exact white takes
// its dark end from mist and slate instead of a darkened white.
void cloth(Canvas& canvas, const Shape& shape, Colour colour) {
    canvas.shadow(shape, faded(night, 0.3), 2, 0, 1);
    const Colour shade = colour == white ? mix(mist, slate, 0.15) : darker(colour, 0.3);
    canvas.fill(shape, Ink::slanted({lighter(colour, 0.14), colour, shade}));
    canvas.inner(shape, faded(lighter(colour, 0.6), 0.35), 2, 1, 2);
}

// The creases between arms and chest. They are translucent, so they must follow the cloth they
// shade.
void sleeves(Canvas& canvas) {
    canvas.fill(both(stroke(svg("M68 72 Q60 92 63 116"), 2.6)), faded(night, 0.3));
}

// The two wings meet at (0, 57). Each is painted as its own piece, so that each has its own shadow
// and edge.
void collar(Canvas& canvas, Colour colour) {
    const Shape wing = svg("M19 36 Q26 42 28 50 L15 69 L0 57 Q14 50 19 36 Z");
    for (const Shape& half : {wing, wing.mirrored()}) cloth(canvas, half, colour);
}

void shirt(Canvas& canvas, const Figure& figure) {
    cloth(canvas, torso("L0 60 L21 43"), figure.dressColour);
    sleeves(canvas);
    collar(canvas, lighter(figure.dressColour, 0.22));
    canvas.fill(circle(0, 74, 2) + circle(0, 92, 2), lighter(figure.dressColour, 0.6));
}

// Serves suit, tuxedo and vest, telling them apart by figure.dress. A white shirt goes down first,
// and the two coat halves leave a V of it open. A tuxedo ignores dressColour and uses a lightened
// cardBlack.
void formal(Canvas& canvas, const Figure& figure) {
    const bool isVest = figure.dress == Dress::vest;
    const Colour coat = figure.dress == Dress::tuxedo ? lighter(cardBlack, 0.06) : figure.dressColour;
    cloth(canvas, torso("L0 58 L21 43"), white);
    const Shape side = svg(isVest ? "M-60 112 Q-54 84 -58 58 L-29 48 Q-24 84 0 106 L0 112 Z"
                                  : "M-93 112 C-93 74 -80 62 -54 56 L-26 45 Q-22 80 0 108 L0 112 Z");
    const Shape lapel = svg("M-26 44 L-42 62 L-34 68 L-39 75 L-4 112 L0 108 Q-22 80 -26 44 Z");
    // A factor of -1 mirrors the left half into the right one.
    for (const double mirror : {1.0, -1.0}) {
        cloth(canvas, side.scaled(mirror, 1), coat);
        if (!isVest) cloth(canvas, lapel.scaled(mirror, 1), darker(coat, 0.2));
    }
    if (isVest) canvas.fill(both(svg("M-29 49 Q-24 84 0 106")).line(1.8), gold);
    // The tie comes before the collar, so that the wings lie over its knot. The bow tie below
    // comes after the collar and sits on top of it.
    if (figure.dress == Dress::suit)
        cloth(canvas, svg("M-6 57 L6 57 L4 67 L9 96 L0 108 L-9 96 L-4 67 Z"), figure.accentColour);
    collar(canvas, white);
    if (figure.dress == Dress::suit) return;
    cloth(canvas, both(svg("M0 61 L-17 52 C-20 58 -20 65 -17 71 Z")), figure.accentColour);
    cloth(canvas, box(-4, 56.5, 8, 9, 3), figure.accentColour);
}

// Leaves the shoulders bare, so the collarbones are drawn straight onto the skin that neck() has
// painted.
void gown(Canvas& canvas, const Figure& figure) {
    canvas.fill(both(stroke(svg("M7 61 Q20 56 38 59"), 1.8)), faded(figure.shade(), 0.7));
    const Shape neckline = svg("M-56 57 C-50 80 -20 78 0 94 C20 78 50 80 56 57");
    // The dress grows from a copy of the neckline. The original stays an open curve for the gold
    // trim, which therefore follows the edge exactly.
    cloth(
        canvas,
        Shape(neckline).curveTo(84, 58, 96, 78, 94, 112).lineTo(-94, 112).curveTo(-96, 78, -84, 58, -56, 57),
        figure.dressColour);
    sleeves(canvas);
    canvas.fill(neckline.line(3.4), Ink::across({gold, goldLight, gold, goldDark}));
    // The necklace hangs from both sides of the neck down to about y = 66, just above the gem at
    // 73.
    for (const Spot& spot : svg("M-21 47 C-18 72 18 72 21 47").spots(7))
        canvas.fill(circle(spot.x, spot.y, 2.7), Ink::round({white, paper, slate}, 0.35, 0.3, 0.9));
    enamel(canvas, icon::diamond().scaled(0.12).moved(0, 73), figure.dressColour, 1);
}

void hoodie(Canvas& canvas, const Figure& figure) {
    canvas.fill(both(box(16, 33, 9, 17, 3)), darker(figure.dressColour, 0.5));
    cloth(canvas, torso("C-12 74 12 74 21 43"), figure.dressColour);
    sleeves(canvas);
    const Shape hood = svg("M-19 32 C-40 30 -54 44 -48 56 C-40 70 -14 74 4 72 C-10 62 -22 50 -19 32 Z");
    // The left half comes last because it reaches past the middle, to x = 4, and has to overlap
    // the right one.
    for (const Shape& half : {hood.mirrored(), hood}) cloth(canvas, half, lighter(figure.dressColour, 0.1));
    canvas.fill(both(svg("M12 70 Q15 82 13 96")).line(2.6), paper);
}

void sport(Canvas& canvas, const Figure& figure) {
    cloth(canvas, torso("L0 68 L21 43"), figure.dressColour);
    canvas.fill(svg("M-22 45 L0 69 L22 45").line(5) + both(svg("M36 55 C62 62 80 68 85 100")).line(4),
                figure.accentColour);
    sleeves(canvas);
}

void robe(Canvas& canvas, const Figure& figure) {
    cloth(canvas, torso(), figure.dressColour);
    metal(canvas, box(-13, 60, 26, 52), 1.5);
    const Shape fur =
        svg("M-21 38 C-44 44 -70 52 -78 68 C-62 84 -36 82 -26 112 L-11 112 C-8 84 -22 64 -21 38 Z");
    for (const Shape& half : {fur, fur.mirrored()}) {
        cloth(canvas, half, sheet);
        canvas.inner(half, faded(slate, 0.6), 4);
    }
    // Spots for one half of the fur, repeated on the other by both(). They must stay within the
    // fur's outline, as nothing clips them.
    for (const Spot spot : {Spot{60, 66}, {44, 59}, {42, 75}, {27, 70}, {24, 92}})
        canvas.fill(both(svg("M0 -4 Q4 4 0 4 Q-4 4 0 -4 Z").moved(spot.x, spot.y)), cardBlack);
    enamel(canvas, icon::diamond().scaled(0.18).moved(0, 84), figure.dressColour, 1);
}

void tunic(Canvas& canvas, const Figure& figure) {
    cloth(canvas, torso(), figure.dressColour);
    for (const char* slash : {"M56 60 Q52 86 56 112", "M68 65 Q68 88 70 112", "M79 73 Q83 92 83 112"})
        canvas.fill(both(stroke(svg(slash), 5.5)), gold);
    canvas.fill(both(svg("M9 60 L9 112")).line(2.5) + circle(0, 80, 3) + circle(0, 94, 3), gold);
    // The pleats of the ruff go from the outermost inwards, so that the middle one ends on top.
    // Each ellipse is turned about the origin by 21 degrees a step and then moved down: step 0 is
    // centred at (0, 56.5), steps 3 and -3 about 26 to either side at y = 44.
    for (const int i : {-3, 3, -2, 2, -1, 1, 0})
        cloth(canvas, ellipse(0, 25, 7.5, 12).turned(i * 21).scaled(1.15, 0.9).moved(0, 34), white);
}

// Paints the throat and upper chest as one piece of skin, so that low necklines have something to
// show. The head's outline, narrowed and moved down, casts its shadow on it.
void neck(Canvas& canvas, const Figure& figure) {
    const Shape shape =
        svg("M-17 10 L-17 36 C-18 48 -34 52 -54 58 L-54 100 L54 100 L54 58 C34 52 18 48 17 36 L17 10 Z");
    canvas.fill(shape, Ink::across({figure.skin, figure.skin, mix(figure.skin, figure.shade(), 0.5)}));
    canvas.inside(shape, [&] {
        canvas.shadow(figure.outline().scaled(0.8, 1), faded(figure.shade(), 0.9), 2.5, 3, 10);
    });
}

}  // namespace

void paintBody(Canvas& canvas, const Figure& figure) {
    // In the order of Dress.
    constexpr void (*painters[])(Canvas&, const Figure&) = {shirt, formal, formal, gown, hoodie,
                                                            robe,  tunic,  formal, sport};
    // Women's bodies shrink about y = 58, which stays in place: 8.12 + 0.86 * 58 = 58. The hem at
    // 112 moves to 104.44, still just below the clip's edge at 104; a smaller factor would lift it
    // into view.
    const double size = figure.isWoman ? 0.86 : 1;
    canvas.inside(box(-100, -100, 200, 204), [&] {
        canvas.at(0, (1 - size) * 58, size, 0, [&] {
            neck(canvas, figure);
            painters[static_cast<int>(figure.dress)](canvas, figure);
        });
    });
}
