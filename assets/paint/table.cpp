/*
 * Paints a gaming table seen from above and the patterned floor beneath it. An Outline turns a
 * shape into straight sides and tells for a pixel how deep it lies and how far round the table it
 * is; the colour functions for rail, wood, inlay and felt work from such numbers, and paintTable
 * blends their results by depth. The noise depends on coordinates alone, so its grain keeps its
 * place from one call to the next. Floor, table and print must be painted in that order, as each
 * covers the one before.
 */
#include "assets/paint/table.h"

#include <cmath>

#include "assets/paint/icons.h"

namespace {

using namespace palette;

constexpr double panelLength = 250, stitchLength = 9;  // of the rail's leather
constexpr double apronHeight = 16;                     // the table's side, seen below its lower edge

// From -1 to 1, the same for the same numbers.
double noise(int x, int y) {
    // The unsigned casts let negative coordinates wrap round instead of overflowing. The lowest 16
    // bits, 0 to 65535, come to 0 to 2 after the division, and less 1 to -1 to 1.
    uint32_t bits = static_cast<uint32_t>(x) * 374761393u + static_cast<uint32_t>(y) * 668265263u;
    bits = (bits ^ bits >> 13) * 1274126177u;
    return ((bits ^ bits >> 16) & 0xffff) / 32767.5 - 1;
}

// Blends the noise of the four whole-numbered points around the spot. std::floor keeps the shares
// right below zero too: -0.25 lies in column -1 with a share of 0.75.
double smoothNoise(double x, double y) {
    const int column = static_cast<int>(std::floor(x)), row = static_cast<int>(std::floor(y));
    const auto along = [&](int line) {
        return std::lerp(noise(column, line), noise(column + 1, line), x - column);
    };
    return std::lerp(along(row), along(row + 1), y - row);
}

// 0 up to `from`, 1 from `to` on, and soft between.
double ramp(double from, double to, double value) {
    // With `from` above `to` the ramp falls instead: ramp(1.1, 0.3, v) is 1 up to 0.3 and 0 from
    // 1.1 on. The two must differ, or this divides by zero.
    const double part = std::clamp((value - from) / (to - from), 0.0, 1.0);
    return part * part * (3 - 2 * part);
}

Colour lit(Colour colour, double light) {
    return {colour.red * light, colour.green * light, colour.blue * light, colour.alpha};
}

// Where a pixel lies in relation to an outline.
struct Place {
    double depth = 0;  // inwards from the outline; below 0 outside
    double along = 0;  // the way along the outline, from its spot in the middle of the top or the bottom
    Spot outwards;
};

// Keeps the corners clockwise on the screen, whichever way the shape was drawn; the outward
// direction, the top and inset() rest on that. at() remembers the sides near its last anchor as
// pointers into `sides`, so `sides` must not change after the constructor, and spots are best
// asked for row by row.
class Outline {
public:
    explicit Outline(const Shape& shape) : corners(shape.spots(6)) {
        double area = 0;
        for (size_t i = 0; i < corners.size(); i++)
            area += corners[i].x * next(i).y - next(i).x * corners[i].y;
        if (area < 0) std::ranges::reverse(corners);

        const Box bounds = shape.bounds();
        const double middle = bounds.x + bounds.width / 2;
        for (size_t i = 0; i < corners.size(); i++) {
            const Spot a = corners[i], b = next(i);
            const double size = distance(a, b);
            sides.push_back({a, {(b.x - a.x) / size, (b.y - a.y) / size}, size, length});
            // Clockwise, the upper edge runs from left to right, so this finds the top and not the
            // bottom. A level side from x 50 to 70 that starts at length 300, with the middle at
            // 60, gives 310.
            if (a.x <= middle && b.x > middle) top = length + (middle - a.x) / (b.x - a.x) * size;
            length += size;
        }
    }

    Place at(Spot spot) {
        // Neighbouring pixels of a row share the few sides that can be nearest to them.
        constexpr double reach = 16;
        if (spot.y != anchor.y || std::abs(spot.x - anchor.x) > reach) {
            anchor = {spot.x + reach, spot.y};
            double least = 1e9;
            for (const Side& side : sides) least = std::min(least, distance(anchor, side.nearest(anchor)));
            near.clear();
            for (const Side& side : sides) {
                // A pixel served by this list is within 16 of the anchor, so its nearest side is
                // at most least + 16 from the pixel and least + 32 from the anchor. Farther sides
                // can be left out without changing the result.
                if (distance(anchor, side.nearest(anchor)) <= least + 2 * reach) near.push_back(&side);
            }
        }
        const Side* best = nullptr;
        double least = 1e9;
        for (const Side* side : near) {
            const double far = distance(spot, side->nearest(spot));
            if (far < least) least = far, best = side;
        }
        const Spot outwards{best->way.y, -best->way.x};
        const bool isOutside =
            (spot.x - best->start.x) * outwards.x + (spot.y - best->start.y) * outwards.y > 0;
        return {isOutside ? -least : least, std::remainder(best->along + best->part(spot) - top, length),
                outwards};
    }

    Shape inset(double by) const {
        std::vector<Spot> moved;
        for (size_t i = 0; i < sides.size(); i++) {
            const Spot a = sides[(i + sides.size() - 1) % sides.size()].way, b = sides[i].way;
            // Shifts both sides at the corner inwards by exactly `by`. In a straight run the two
            // directions add up to a length of 2 and the reach is by / 2; at a right angle the
            // reach is `by` itself. A negative `by` moves outwards.
            const double reach = by / (1 + a.x * b.x + a.y * b.y);
            moved.push_back({corners[i].x - (a.y + b.y) * reach, corners[i].y + (a.x + b.x) * reach});
        }
        return polygon(moved);
    }

    double length = 0;

private:
    struct Side {
        Spot start, way;
        double length, along;
        double part(Spot spot) const {
            return std::clamp((spot.x - start.x) * way.x + (spot.y - start.y) * way.y, 0.0, length);
        }
        Spot nearest(Spot spot) const { return {start.x + way.x * part(spot), start.y + way.y * part(spot)}; }
    };
    Spot next(size_t i) const { return corners[(i + 1) % corners.size()]; }

    std::vector<Spot> corners;
    std::vector<Side> sides;
    std::vector<const Side*> near;
    Spot anchor{0, -1};
    double top = 0;
};

// A round cushion, sewn from panels, with a row of stitches along its outer side.
Colour railColour(Spot spot, const Place& place, const TableStyle& style, double panel) {
    const double across = std::clamp(1 - 2 * place.depth / style.railWidth, -1.0, 1.0);
    const double slope = across * 0.94, up = std::sqrt(1 - slope * slope);
    // outwards.y is -1 at the top and 1 at the bottom, so the tilt runs from -0.2 to 0.4. The
    // brightest line thus lies outside the cushion's crest at the top and inside it at the bottom,
    // while left and right get the same light.
    const double tilt = 0.1 + 0.3 * place.outwards.y;  // of the light, towards the table's middle
    const double facing = up * std::cos(tilt) - slope * std::sin(tilt);
    const double seam = std::abs(std::remainder(place.along - panel / 2, panel));
    const double puff = 0.72 + 0.28 * ramp(0, 16, seam);
    const double pores = smoothNoise(spot.x / 1.6, spot.y / 1.6);

    const double light = std::max(0.0, facing);
    Colour colour = lit(style.rail, (0.22 + 1.05 * light * light) * puff * (1 + 0.06 * pores));
    const double gloss = 0.17 * std::pow(light, 34) + 0.09 * std::pow(light, 6);
    colour = mix(colour, mix(goldLight, mist, 0.5), gloss * ramp(-4, 18, seam) * (1 + 0.16 * pores));
    colour = lit(colour, 0.45 + 0.55 * ramp(0.2, 1.6, seam));

    // The row lies 17% of the rail's width in, 6.5 pixels for a rail of 38. A stitch is full for
    // 2.4 to either side of its middle and gone at 3.4, which leaves gaps of 2.2 in every 9.
    const double thread = ramp(1.1, 0.3, std::abs(place.depth - style.railWidth * 0.17)) *
                          ramp(3.4, 2.4, std::abs(std::remainder(place.along, stitchLength)));
    return mix(colour, mix(gold, style.rail, 0.35), thread * 0.6);
}

// Varnished, its grain running round the table.
Colour woodColour(const Place& place) {
    const double along = std::abs(place.along);
    const double grain =
        0.6 * smoothNoise(along / 70, place.depth / 1.3) + 0.4 * smoothNoise(along / 160, place.depth / 4);
    // Six highlights round the table, two of them at the middle of top and bottom; the eighth
    // power keeps them narrow.
    const double shine = std::pow(std::abs(std::sin(std::atan2(place.outwards.y, place.outwards.x) * 3)), 8);
    return mix(lit(mix(wood, red, 0.08), 0.86 + 0.3 * grain), goldLight, 0.13 * shine);
}

// `far`: 0 under the lamp, 1 at the table's ends.
Colour feltColour(Spot spot, double far, Colour felt) {
    const double pool = std::exp(-far * far * 1.5);
    const double fibres = 0.04 * noise(static_cast<int>(spot.x), static_cast<int>(spot.y)) +
                          0.025 * smoothNoise(spot.x / 2.2, spot.y / 2.2) +
                          0.008 * smoothNoise(spot.x / 14, spot.y / 14);
    return lit(mix(lit(felt, 0.48 + 0.76 * pool), goldLight, 0.06 * pool * pool), 1 + fibres);
}

// A round strip of gold; `across` runs from -1 to 1.
Colour inlayColour(double across, const Place& place) {
    const double light = 0.62 + 0.38 * std::cos(place.along / 95) * std::cos(place.along / 95);
    return mix(goldDark, mix(gold, goldLight, ramp(0.8, 1, light)), light * (1 - across * across * 0.8));
}

}  // namespace

Shape ovalTable() {
    return box(56, 96, 1168, 528, 264);
}

Shape inset(const Shape& outline, double by) {
    return Outline(outline).inset(by);
}

Canvas carpetFloor(Colour colour) {
    constexpr int step = 80;
    Canvas canvas(1280, 720);
    canvas.fill(colour);
    const Shape petal = svg("M0 -5 C7 -11 5 -19 0 -25 C-5 -19 -7 -11 0 -5 Z");
    // Each diamond reaches half a step to every side, so neighbours touch at their corners and
    // form one net.
    const Shape lattice = polygon({{0, -step / 2}, {step / 2, 0}, {0, step / 2}, {-step / 2, 0}}).line(1.6);
    for (int y = 0; y <= canvas.height(); y += step) {
        for (int x = 0; x <= canvas.width(); x += step) {
            canvas.fill(lattice.moved(x, y), mix(colour, gold, 0.17));
            for (int i = 0; i < 8; i++) {
                canvas.fill(petal.scaled(i % 2 ? 0.62 : 1).turned(i * 45).moved(x, y),
                            mix(colour, i % 2 ? gold : pink, 0.17));
            }
            canvas.fill(icon::diamond().scaled(0.2).moved(x + step / 2, y + step / 2), darker(colour, 0.4));
        }
    }
    canvas.grain(7);
    canvas.fill(Ink::round({faded(night, 0), faded(night, 0.2), faded(night, 0.78)}, 0.5, 0.5, 0.6));
    return canvas;
}

void paintTable(Canvas& canvas, const Shape& shape, const TableStyle& style) {
    canvas.shadow(shape, faded(black, 0.75), 36, 0, apronHeight + 14);
    // Three copies, each less far down than the last, leave strips of wood, gold and dark leather
    // below the table's edge. The shaded surface then covers the rest of them.
    canvas.fill(shape.moved(0, apronHeight), darker(woodDark, 0.55));
    canvas.fill(shape.moved(0, apronHeight * 0.62), goldDark);
    canvas.fill(shape.moved(0, apronHeight * 0.5), darker(style.rail, 0.7));

    Outline outline(shape);
    const Box bounds = shape.bounds();
    const Spot lamp = style.lamp.value_or(Spot{bounds.x + bounds.width / 2, bounds.y + bounds.height * 0.48});
    const Spot reach{std::min<double>(bounds.width, canvas.width()) / 2,
                     std::min<double>(bounds.height, canvas.height()) * 0.58};
    // Rounds up to an even number of panels, each at most 250 long: 2900 gives 12 of about 242.
    // Being even, it puts the middle of a panel at the bottom as well as at the top, and no cut
    // panel where the round closes.
    const double panel = outline.length / (2 * std::ceil(outline.length / panelLength / 2));
    const double feltDepth = style.railWidth + style.woodWidth;
    canvas.shade([&](Spot spot) {
        const Place place = outline.at(spot);
        if (place.depth < -1) return clear;
        const double far = distance({(spot.x - lamp.x) / reach.x, (spot.y - lamp.y) / reach.y}, {});
        const double fromFelt = place.depth - feltDepth, fromRail = place.depth - style.railWidth;
        Colour colour = lit(feltColour(spot, far, style.felt), 0.6 + 0.4 * ramp(-6, 22, fromFelt));
        // From 3 pixels into the felt both ramps below are 0, so skipping wood and inlay there
        // saves work and changes nothing.
        if (fromFelt < 3) {
            colour = mix(colour, woodColour(place), ramp(0.5, -0.5, fromFelt));
            colour = mix(colour, inlayColour(fromFelt / 2.4, place), ramp(2.4, 1.4, std::abs(fromFelt)));
        }
        // The rail's shadow is longest below the far side.
        colour = lit(colour, 0.3 + 0.7 * ramp(-4, 11 - 6 * place.outwards.y, fromRail));
        if (fromRail < 1)
            colour = mix(colour, railColour(spot, place, style, panel), ramp(0.6, -0.6, fromRail));
        return faded(colour, ramp(-0.7, 0.7, place.depth));
    });
}

Canvas tableScene(const Shape& outline, const TableStyle& style, Colour floor) {
    Canvas canvas = carpetFloor(floor);
    paintTable(canvas, outline, style);
    return canvas;
}

void print(Canvas& canvas, const Shape& shape, Colour colour) {
    canvas.inside(shape, [&] {
        canvas.shade([=](Spot spot) {
            // The same noise per pixel as in feltColour, so the print is strongest on the felt's
            // light flecks; the factor runs from 0.76 to 1.
            return faded(colour, 0.88 + 0.12 * noise(static_cast<int>(spot.x), static_cast<int>(spot.y)));
        });
    });
}

void printBorder(Canvas& canvas, const Shape& outline, Colour colour) {
    print(canvas, outline.line(2.6) + inset(outline, 7).line(1), colour);
}
