/*
 * Bends the parts of a head with its turn, builds its outline and stacks painted parts into a
 * portrait. What belongs to the head goes through paintTilted, which turns it round the neck,
 * while the body stays upright. The full portrait puts the back hair under the body; portraitHead
 * paints it together with the face.
 */
#include "assets/paint/people.h"

#include <cmath>
#include <numbers>

#include "assets/paint/figure.h"

namespace {

constexpr double turnReach = 9, headRadius = 46;
constexpr Spot neckJoint{0, 30};

// The right half from the temple to the chin, in the order of Head.
constexpr const char* jaws[] = {
    "C41 -14 40 0 34 13 C28 26 13 39 0 39", "C42 -16 43 -3 39 9 C34 25 17 37 0 37",
    "C42 -14 41 0 35 11 C28 23 11 38 0 38", "C41 -14 41 4 38 16 C36 26 24 35 14 40 C9 41.5 4 41.5 0 41.5",
    "C40 -14 38 2 33 17 C28 31 14 43 0 43",
};

void paintTilted(Canvas& canvas, const Person& person,
                 std::initializer_list<void (*)(Canvas&, const Figure&)> parts) {
    canvas.at(neckJoint.x, neckJoint.y, 1, person.tilt, [&] {
        // Moves the origin back after the turn; without this each part would land 30 lower.
        canvas.at(-neckJoint.x, -neckJoint.y, 1, 0, [&] {
            for (const auto paint : parts) paint(canvas, Figure{person});
        });
    });
}

}  // namespace

Shape Figure::turned(const Shape& shape) const {
    return shape.bent([&](Spot spot) {
        // The middle moves furthest, the edge not at all: with turn 0.5, a spot at x 0 moves 4.5,
        // at 23 about 3.4, from 46 on nothing.
        const double side = std::min(1.0, std::abs(spot.x) / headRadius);
        return Spot{spot.x + turn * turnReach * (1 - side * side), spot.y};
    });
}

Shape Figure::outline() const {
    std::vector<Spot> spots =
        svg(std::string("M0 -72 C24 -72 40 -56 40 -30 ") + jaws[static_cast<int>(head)]).spots(2);
    // Mirrors the half back up without its two end points, which lie on the middle line and would
    // come twice.
    for (size_t i = spots.size() - 2; i > 0; i--) spots.push_back({-spots[i].x, spots[i].y});
    // The chin follows the turn; the cheeks stay.
    return polygon(spots).bent([&](Spot spot) {
        const double middle = std::max(0.0, 1 - spot.x * spot.x / (38 * 38)),
                     low = std::clamp(spot.y / 20, 0.0, 1.0);
        return Spot{spot.x * (1 - isWoman * low * 0.04) + turn * turnReach * middle * middle * 0.75, spot.y};
    });
}

Colour Figure::shade() const {
    return mix(skin, mix(palette::skinShade, palette::hairBlack, 1 - skin.red), 0.5);
}

Shape both(const Shape& one) {
    return one + one.mirrored();
}

Shape stroke(const Shape& line, double width, double belly) {
    const std::vector<Spot> spots = line.spots(1.5);
    const size_t last = spots.size() - 1;
    std::vector<Spot> sides(spots.size() * 2);
    for (size_t i = 0; i <= last; i++) {
        const Spot before = spots[i ? i - 1 : 0], after = spots[std::min(i + 1, last)];
        // Puts the widest place at `belly`, where `way` is 0.5 and the sine peaks: with 0.25 the
        // power is 0.5, and a quarter of the line gives 0.5. `belly` must lie between 0 and 1,
        // both excluded.
        const double way = std::pow(static_cast<double>(i) / last, std::log(0.5) / std::log(belly));
        // Dividing by the distance here makes `out` half a width long, so neighbouring spots must
        // not coincide.
        const double half =
            width / 2 * std::pow(std::abs(std::sin(way * std::numbers::pi)), 0.8) / distance(before, after);
        const Spot out{(after.y - before.y) * half, (before.x - after.x) * half};
        sides[i] = {spots[i].x + out.x, spots[i].y + out.y};
        sides[sides.size() - 1 - i] = {spots[i].x - out.x, spots[i].y - out.y};
    }
    return polygon(sides);
}

void portrait(Canvas& canvas, const Person& person) {
    paintTilted(canvas, person, {paintBackHair});
    portraitBody(canvas, person);
    paintTilted(canvas, person, {paintFace, paintFrontHair, paintHat});
}

void portraitBody(Canvas& canvas, const Person& person) {
    paintBody(canvas, Figure{person});
}

void portraitHead(Canvas& canvas, const Person& person) {
    paintTilted(canvas, person, {paintBackHair, paintFace, paintFrontHair, paintHat});
}
