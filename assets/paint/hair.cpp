// Hair is a dark mass with locks on it: one of each behind the body, one of each in front of the face.
#include <cmath>
#include <map>

#include "assets/paint/figure.h"

namespace {

using namespace palette;

struct Lock {
    const char* line;  // from root to tip
    double width;
    bool isPair = false;  // with its mirror image
};
// The mass is filled first and the locks go over it in the order of the list, so a later lock
// covers an earlier one. The mass may be empty, as behind a ponytail.
struct Layer {
    const char* mass = "";
    std::vector<Lock> locks = {};
};
struct Style {
    Layer back = {}, front = {};
};

// The outer edge goes over the crown, and the inner one comes back along a hairline between y -42
// and -49, which leaves the forehead free. Heights are negative, as y grows downwards.
constexpr const char* shortCap =
    "M-40 -6 C-46 -30 -47 -58 -32 -70 C-18 -81 18 -81 32 -70 C47 -58 46 -30 40 -6 L37 -9 "
    "C37 -24 33 -30 32 -42 C20 -51 -20 -51 -32 -42 C-33 -30 -37 -24 -37 -9 Z";
constexpr const char* longCap =
    "M-41 -10 C-54 -52 -32 -80 0 -80 C32 -80 54 -52 41 -10 C36 -36 20 -52 0 -56 C-20 -52 -36 -36 -41 -10 Z";

// The front of both the bun and the ponytail. It has to stand before `styles`, which copies it
// while being filled at the start of the program.
const Layer combedBack = {longCap,
                          {{"M-12 -76 C24 -88 52 -56 42 -20", 16},
                           {"M-10 -74 C-36 -78 -50 -50 -42 -20", 15},
                           {"M-11 -62 C-30 -62 -40 -40 -41 -10", 15},
                           {"M-14 -70 C16 -78 44 -50 42 -12", 20},
                           {"M-14 -62 C2 -52 32 -50 41 -10", 17}}};

// Every Hair except none needs an entry, since the paint functions look it up with at, which
// throws for a missing one. curly has only its cap here and gets the rest from `curls`.
const std::map<Hair, Style> styles = {
    {Hair::brief,
     {.front = {shortCap,
                {{"M30 -42 C44 -52 40 -68 26 -76", 14, true},
                 {"M24 -43 C34 -56 32 -72 14 -82", 18},
                 {"M12 -46 C22 -62 18 -80 -4 -87", 20},
                 {"M-2 -47 C6 -66 -2 -82 -22 -85", 20},
                 {"M-16 -45 C-12 -62 -20 -76 -37 -76", 19},
                 {"M-28 -41 C-27 -54 -32 -62 -43 -64", 13}}}}},
    {Hair::side,
     {.front = {shortCap,
                {{"M-22 -66 C-38 -70 -47 -52 -43 -30", 13},
                 {"M-24 -54 C-36 -56 -42 -42 -41 -20", 10},
                 {"M-27 -64 C-16 -92 32 -88 44 -48", 19},
                 {"M-25 -55 C-14 -84 34 -78 45 -30", 20},
                 {"M-24 -46 C-16 -72 20 -64 41 -34", 19}}}}},
    {Hair::spiky,
     {.front = {shortCap,
                {{"M24 -56 C36 -58 44 -56 52 -48", 15, true},
                 {"M14 -60 C28 -68 38 -72 49 -70", 20},
                 {"M-18 -56 C-30 -62 -38 -68 -42 -79", 19},
                 {"M2 -60 C12 -76 22 -84 36 -87", 22},
                 {"M-8 -58 C-18 -70 -20 -80 -19 -91", 21},
                 {"M-4 -58 C-4 -76 2 -88 12 -96", 22},
                 {"M10 -68 C28 -62 36 -48 37 -30", 18},
                 {"M-12 -68 C-28 -62 -36 -48 -36 -32", 17},
                 {"M-2 -72 C14 -64 20 -48 17 -32", 20},
                 {"M-6 -72 C-18 -62 -20 -48 -15 -35", 17},
                 {"M-8 -72 C2 -62 4 -46 -1 -31", 17}}}}},
    {Hair::curly, {.front = {shortCap}}},
    {Hair::bob,
     {{"M-44 -50 C-60 -10 -56 26 -36 36 Q0 48 36 36 C56 26 60 -10 44 -50 Z"},
      {longCap,
       {{"M4 -78 C54 -84 66 -4 42 36", 19, true},
        {"M0 -78 C4 -62 3 -44 -1 -26", 22},
        {"M-2 -79 C14 -68 19 -46 15 -26", 20, true},
        {"M0 -79 C26 -72 34 -48 29 -25", 18, true},
        {"M4 -78 C46 -76 54 -6 29 33", 18, true}}}}},
    {Hair::page,
     {{"M-42 -50 C-54 -14 -54 14 -44 20 Q0 44 44 20 C54 14 54 -14 42 -50 Z",
       {{"M36 -40 C52 -20 40 14 58 20", 17, true}}},
      {longCap,
       {{"M0 -70 C40 -70 52 -26 42 -2 C38 10 42 18 48 26", 16, true},
        {"M-22 -64 C0 -46 24 -50 38 -24", 18}}}}},
    {Hair::tresses,
     {{"M-44 -50 C-58 0 -60 50 -56 90 L56 90 C60 50 58 0 44 -50 Z",
       {{"M38 -56 C60 -20 54 40 64 84", 18, true}}},
      {longCap,
       {{"M0 -76 C40 -88 54 -36 50 6 C48 36 56 60 50 94", 19, true},
        {"M-1 -68 C26 -72 44 -38 43 0 C42 30 34 56 38 90", 17, true},
        {"M-1 -60 C16 -56 32 -42 41 -14", 13, true}}}}},
    {Hair::wavy,
     {{"M-44 -50 C-62 -10 -66 40 -54 74 L54 74 C66 40 62 -10 44 -50 Z",
       {{"M36 -62 C64 -40 48 -14 60 8 C72 30 54 44 68 66", 19, true}}},
      {longCap,
       {{"M-14 -74 C-50 -80 -54 -36 -50 -14 C-46 6 -62 20 -54 42 C-50 54 -54 64 -60 72", 18},
        {"M-14 -62 C-38 -60 -42 -30 -42 -12", 14},
        {"M-18 -70 C10 -98 54 -70 50 -24 C48 0 62 14 56 38 C52 54 58 66 50 84", 22},
        {"M-18 -60 C0 -82 42 -58 42 -20 C42 4 50 18 42 40 C36 56 46 68 34 86", 19},
        {"M-17 -56 C0 -58 14 -36 42 -24", 17}}}}},
    {Hair::bun,
     {{"M-20 -74 C-28 -108 28 -108 20 -74 Z",
       {{"M18 -72 C26 -92 10 -102 -6 -99", 14},
        {"M-18 -72 C-24 -94 -2 -102 14 -94", 14},
        {"M-12 -72 C-12 -90 6 -94 18 -80", 14}}},
      combedBack}},
    {Hair::ponytail,
     {{"",
       {{"M-22 -68 C-62 -94 -72 -40 -66 -8 C-62 12 -68 22 -72 30", 22},
        {"M-24 -66 C-60 -78 -58 -30 -54 -4 C-52 14 -54 28 -62 42", 21}}},
      combedBack}},
};

Colour shineOf(Colour hair) {
    // The share of gold grows with the red in the hair: a red of 0.8 gives 0.4, one of 0.2 gives
    // 0.1, so fair hair shines warmer than black.
    return mix(lighter(hair, 0.42), goldLight, hair.red * 0.5);
}

// A hairdo has its parting and its ponytail on the side that is turned towards us.
Shape placed(const Figure& figure, const Shape& shape) {
    // Mirrored first, then turned: the other way round, the mirror would also flip the shift that
    // the turn gives.
    return figure.turned(figure.turn < 0 ? shape.mirrored() : shape);
}

void paintLayer(Canvas& canvas, const Figure& figure, const Layer& layer, Colour colour) {
    // Darker than the locks, so that they stand out. The more red exceeds blue, the more brown
    // comes in: 0.6 against 0.2 gives a share of 0.32, and grey hair gets none.
    canvas.fill(placed(figure, svg(layer.mass)),
                mix(darker(colour, 0.12), hairBrown, (colour.red - colour.blue) * 0.8));
    for (const Lock& lock : layer.locks) {
        const Shape line = svg(lock.line);
        paintLock(canvas, placed(figure, line), lock.width, colour);
        if (lock.isPair) paintLock(canvas, placed(figure, line.mirrored()), lock.width, colour);
    }
}

// Three rows of nine curls on arcs about the point (0, -42). The middle of the first row is at y
// -80 on the crown, that of the last at y -53 above the forehead, and lower rows cover upper ones.
void curls(Canvas& canvas, const Figure& figure) {
    for (int row = 0; row < 3; row++) {
        for (int i = -4; i <= 4; i++) {
            // The middle row is shifted by 0.4 of a step, so its curls sit between their
            // neighbours. A sine varies the size by up to 1.4 instead of chance, so the picture
            // comes out the same each time.
            const double angle = (i + row % 2 * 0.4) * (0.33 - row * 0.02),
                         size = 9.5 + std::sin(i * 2.4 + row) * 1.4;
            const double x = std::sin(angle) * (41 - row * 4.5),
                         y = -42 - std::cos(angle) * (38 - row * 13.5);
            const Shape curl = figure.turned(circle(x, y, size - row * 0.7));
            canvas.shadow(curl, faded(night, 0.35), 2, 0, 1);
            canvas.fill(curl, Ink::slanted({lighter(figure.hairColour, 0.1), figure.hairColour}));
            canvas.fill(figure.turned(stroke(arc(x, y, size * 0.5, -130 + i * 12, 30 + i * 12), 1.8)),
                        faded(shineOf(figure.hairColour), 0.5));
        }
    }
}

// Hats that close over the top of the head. paintFrontHair cuts the hair away beneath them, so a
// new hat of this kind belongs in the list.
bool coversCrown(Hat hat) {
    return hat == Hat::cap || hat == Hat::beret || hat == Hat::fedora || hat == Hat::topHat ||
           hat == Hat::crown;
}

}  // namespace

// Layers from the bottom up: a shadow on what lies below, the body, two dark strands, a broad
// faint shine, and narrow bright ones over it.
void paintLock(Canvas& canvas, const Shape& line, double width, Colour colour) {
    const Shape lock = stroke(line, width, 0.4);
    canvas.shadow(lock, faded(darker(colour, 0.7), 0.4), 1.6, 0, 0.8);
    canvas.fill(lock, Ink::down({mix(colour, shineOf(colour), 0.16), colour, darker(colour, 0.1)}));
    const std::vector<Spot> spine = line.spots(1.5);
    // A fine stroke beside the spine, between two parts of its way.
    const auto strand = [&](double aside, double from, double to, double thickness) {
        Shape path;
        // The end counts from size - 1 because each step also reads spine[i + 1]: with 40 spots
        // and `to` at 0.95, i stops at 36 and the last spot read is 37.
        const size_t first = spine.size() * from, end = (spine.size() - 1) * to;
        for (size_t i = first; i < end; i++) {
            const Spot a = spine[i], b = spine[i + 1];
            // The shift is at right angles to the way from a to b, and dividing by their distance
            // gives it the wanted length. The sine is near 0 at both ends and 1 in the middle, so
            // strands draw together at root and tip: aside 0.3 and width 20 give at most 6.
            const double reach = aside * width * std::sin(3.0 * i / spine.size() + 0.14) / distance(a, b);
            const Spot spot{a.x + (b.y - a.y) * reach, a.y - (b.x - a.x) * reach};
            i == first ? path.moveTo(spot.x, spot.y) : path.lineTo(spot.x, spot.y);
        }
        return stroke(path, thickness);
    };
    canvas.fill(strand(-0.14, 0.2, 0.95, 1.1) + strand(0.3, 0.35, 0.9, 0.9), faded(darker(colour, 0.6), 0.4));
    canvas.fill(strand(0.1, 0.1, 0.6, width * 0.26), faded(shineOf(colour), 0.26));
    canvas.fill(strand(0.1, 0.18, 0.5, width * 0.09) + strand(-0.28, 0.22, 0.48, width * 0.07),
                faded(shineOf(colour), 0.5));
}

void paintBackHair(Canvas& canvas, const Figure& figure) {
    if (figure.hair == Hair::none) return;
    paintLayer(canvas, figure, styles.at(figure.hair).back, darker(figure.hairColour, 0.12));
}

void paintFrontHair(Canvas& canvas, const Figure& figure) {
    if (figure.hair == Hair::none) return;
    const Layer& layer = styles.at(figure.hair).front;
    // The mass and all locks become one shape, so their shadow falls on the skin once. Separate
    // shadows would add up where locks overlap.
    Shape all = svg(layer.mass);
    for (const Lock& lock : layer.locks) {
        // The 0.4 has to match the one in paintLock, or the shadow wouldn't fit the locks.
        const Shape one = stroke(svg(lock.line), lock.width, 0.4);
        all = all + (lock.isPair ? both(one) : one);
    }
    canvas.inside(figure.outline(),
                  [&] { canvas.shadow(placed(figure, all), faded(figure.shade(), 0.8), 2, 1, 3.5); });
    // Under a covering hat, the hair above y -50 in the middle is cut away, such as a spiky tip at
    // y -96, while the hair at the sides stays.
    const Shape free = coversCrown(figure.hat) ? svg("M-100 0 L-38 -50 L38 -50 L100 0 L100 120 L-100 120 Z")
                                               : box(-100, -120, 200, 240);
    canvas.inside(free, [&] {
        paintLayer(canvas, figure, layer, figure.hairColour);
        if (figure.hair == Hair::curly) curls(canvas, figure);
    });
}
