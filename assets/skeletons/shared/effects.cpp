/*
 * Draws the lights, ribbons, lettering and particles that the skeletons share, and sets them
 * moving. The first functions return a finished Canvas or draw on one; the later ones take a Clip,
 * hang parts on it and key them over time. A picture used many times is painted once and shared by
 * its parts. Larger effects are put together from smaller ones: explosion and medal both use wave,
 * softLight and burst. Scatter comes from dice seeded by the arguments, so the same call gives the
 * same animation. In drawings y grows downwards, on clips upwards.
 */
#include "assets/skeletons/shared/effects.h"

#include <cmath>
#include <numbers>
#include <random>

using namespace palette;

namespace {

// The same on every machine, which the distributions of <random> don't promise.
class Dice {
public:
    explicit Dice(unsigned seed) : engine(seed) {}
    // The engine gives whole numbers below 2 to the power of 32, so the division gives 0 up to
    // just under 1. Half of that range, with 0.35 and 1, gives 0.675.
    double between(double least, double most) { return least + (most - least) * (engine() / 4294967296.0); }

private:
    std::mt19937 engine;
};

}  // namespace

Canvas softLight(int size, Colour colour, double strength) {
    Canvas canvas(size, size);
    // The last colour is fully transparent, so the light runs out at the edge of the canvas
    // without a visible rim.
    canvas.fill(circle(size / 2.0, size / 2.0, size / 2.0),
                Ink::round({faded(lighter(colour, 0.5), strength), faded(colour, strength * 0.55),
                            faded(colour, strength * 0.18), faded(colour, 0)}));
    return canvas;
}

Canvas rayWheel(int size, Colour colour, int count, double strength) {
    Canvas canvas(size, size);
    rays(canvas, size / 2.0, size / 2.0, size / 2.0, colour, count, strength);
    return canvas;
}

Canvas spark(int size, Colour colour) {
    Canvas canvas(size, size);
    sparkle(canvas, size / 2.0, size / 2.0, size * 0.48, colour);
    return canvas;
}

Canvas wave(int size, Colour colour, double thickness) {
    const double middle = size / 2.0;
    Canvas canvas(size, size);
    // Everything is measured inwards from the edge by the thickness, so nothing is cut off. With a
    // size of 200 and a thickness of 16, the white ring has a radius of 90.4 and a width of 5.6.
    canvas.fill(ring(middle, middle, middle - thickness * 0.6, thickness * 0.35), faded(white, 0.9));
    canvas.inner(circle(middle, middle, middle - thickness * 0.4), faded(colour, 0.95), thickness * 1.3);
    return canvas;
}

Canvas puff(int size, Colour colour) {
    Canvas canvas(size, size);
    // The cloud is drawn in units of a hundredth of the size, so its numbers hold for any size.
    // The blur at the end grows with the size for the same reason.
    canvas.at(size / 2.0, size / 2.0, size / 100.0, 0, [&] {
        const Shape cloud = circle(-18, 6, 24) + circle(16, 8, 26) + circle(0, -14, 26) + circle(0, 10, 26);
        canvas.fill(cloud, Ink::down({lighter(colour, 0.6), colour, darker(colour, 0.2)}));
        canvas.inner(cloud, faded(white, 0.25), 6, 2, 5);
    });
    return canvas.blurred(size / 70.0);
}

Canvas shiningFrame(int width, int height, double radius, Colour colour) {
    // Space for the glow outside the line. The picture is therefore 52 wider and higher than asked
    // for: callers give the size of the hollow, not of the picture.
    const int room = 26;
    Canvas canvas(width + room * 2, height + room * 2);
    const Shape hollow = box(room, room, width, height, radius);
    canvas.shadow(hollow.line(5), faded(colour, 0.95), 9);
    canvas.shadow(hollow.line(4), faded(colour, 0.8), 4);
    canvas.fill(hollow.line(5), Ink::down({goldLight, colour, lighter(colour, 0.4)}));
    canvas.fill(hollow.line(1.8), faded(white, 0.9));
    return canvas;
}

// Signs above and below the line take as much room as they need, and the whole is centred.
Canvas words(std::string_view text, int width, int height, Face face, Colour colour) {
    const Shape written = letters(text, 0, 0, height, face);
    const Box room = written.bounds();
    // Long words shrink to fit, short ones are never enlarged. With 150 by 46 there is room for
    // 136 by 36, so a word 272 wide is halved if its height allows.
    const double size = std::min({1.0, (width - 14) / room.width, (height - 10) / room.height});
    Canvas canvas(width, height);
    // The middle of the word must be at the origin before the scaling, or it would drift away from
    // the centre as it shrinks.
    title(canvas,
          written.moved(-room.x - room.width / 2, -room.y - room.height / 2)
              .scaled(size)
              .moved(width / 2.0, height / 2.0 - 1),
          colour, std::min(2.4, height / 38.0));
    return canvas;
}

Canvas ribbon(int width, int height, Colour colour) {
    Canvas canvas(width, height);
    const double middle = width / 2.0, fold = height * 0.5, top = height * 0.06, deep_ = height * 0.72;
    // The tail with its notch is wider than the space beside the band. For a ribbon of 230 by 74
    // it ends near 59 while the band starts near 35, so the band, drawn later, covers its inner
    // end.
    const Shape tail =
        svg("M0 0 L46 0 L46 60 L0 60 L16 30 Z").scaled(fold / 30, deep_ / 60).moved(2, height * 0.2);
    for (const Shape& side : {tail, tail.mirrored().moved(width, 0)}) {
        canvas.shadow(side, faded(night, 0.5), height * 0.05, 0, height * 0.03);
        canvas.fill(side, Ink::down({darker(colour, 0.25), darker(colour, 0.5)}));
    }
    const double left = fold * 0.95;
    // The dark corners where the ribbon folds back. Each is moved to the middle, mirrored there
    // and moved back, so that one set of points serves both ends.
    for (const double side : {1.0, -1.0})
        canvas.fill(polygon({{left, top + deep_},
                             {left + fold * 0.6, top + deep_},
                             {left + fold * 0.6, top + deep_ + height * 0.14}})
                        .moved(-middle, 0)
                        .scaled(side, 1)
                        .moved(middle, 0),
                    darker(colour, 0.75));
    const Shape band = box(left, top, width - left * 2, deep_, height * 0.06);
    canvas.shadow(band, faded(night, 0.6), height * 0.07, 0, height * 0.04);
    canvas.fill(band, Ink::down({lighter(colour, 0.25), colour, darker(colour, 0.28)}));
    canvas.fill(box(left, top, width - left * 2, deep_ * 0.42, height * 0.06), faded(white, 0.1));
    for (const double y : {top + height * 0.05, top + deep_ - height * 0.075})
        canvas.fill(box(left, y, width - left * 2, height * 0.028), Ink::across({gold, goldLight, gold}));
    return canvas;
}

void sash(Canvas& canvas, double width, double height, double edge) {
    canvas.fill(box(-width / 2, -height / 2, width, height),
                Ink::across({rgb(0x5a1430, 0), rgb(0x7a1f40, 0.95), rgb(0x8a2448), rgb(0x7a1f40, 0.95),
                             rgb(0x5a1430, 0)}));
    // Both lines are 3 thick and lie inside the edge: with an edge of 40 they cover -40 to -37 and
    // 37 to 40.
    for (const double y : {-edge, edge - 3})
        canvas.fill(box(-width / 2, y, width, 3),
                    Ink::across({faded(gold, 0), gold, goldLight, gold, faded(gold, 0)}));
}

void burst(Clip& clip, const std::vector<Picture>& pictures, int count, const Burst& how, Part parent) {
    // Each throw below takes the next number in turn, so adding, removing or moving one changes
    // the look of all the particles after it, in every skeleton that uses this.
    Dice dice(unsigned(count * 31 + how.reach));
    for (int i = 0; i < count; i++) {
        // Every particle has its own slice of the angle and stays in the middle 70 percent of it,
        // so they never bunch up. With 22 from -100 to 100 a slice is about 9.1 degrees, and
        // neighbours are at least 2.7 apart.
        const double angle = how.from + (how.to - how.from) * (i + dice.between(0.15, 0.85)) / count;
        const double reach = how.reach * dice.between(0.35, 1), seconds = how.seconds * dice.between(0.75, 1);
        const double sideways = std::sin(angle * std::numbers::pi / 180),
                     upwards = std::cos(angle * std::numbers::pi / 180);
        const double x = sideways * (how.hole + reach), y = upwards * (how.hole + reach);
        const Part part =
            clip.part(pictures[i % pictures.size()],
                      {.x = how.x, .y = how.y, .size = how.size * dice.between(0.6, 1.1)}, parent);
        const double end = how.at + seconds;
        clip.key(part, Value::x, {{how.at, sideways * how.hole}, {end, x, Ease::out}});
        // Sideways the particle slows down all the way, but upwards it is done after 45 percent of
        // its time and then drops by "fall". Together this bends its path into an arc.
        clip.key(part, Value::y,
                 {{how.at, upwards * how.hole},
                  {how.at + seconds * 0.45, y, Ease::out},
                  {end, y - how.fall, Ease::in}});
        clip.key(part, Value::opacity,
                 {{how.at, 0}, {how.at + 0.03, 1}, {end - seconds * 0.35, 1}, {end, 0}});
        clip.key(part, Value::size, {{how.at, 0.3}, {how.at + seconds * 0.2, 1, Ease::out}, {end, 0.6}});
        clip.key(part, Value::turn, {{how.at, dice.between(0, 360)}, {end, dice.between(-300, 660)}});
    }
}

void explosion(Clip& clip, const Blast& how, Part parent) {
    // Place and size sit on this joint alone, so the numbers below hold for an explosion of size
    // 1.
    const Part place = clip.joint({.x = how.x, .y = how.y, .size = how.size}, parent);
    const double at = how.at;
    const Picture smoke = clip.paint(puff(110, rgb(0x5a5568))), fire = clip.paint(puff(110, rgb(0xff8a1f))),
                  heat = clip.paint(puff(90, rgb(0xffd75a)));
    // Smoke outlasts fire, and fire outlasts heat.
    const std::tuple<Picture, int, double, double, double> layers[] = {
        {smoke, 9, 78, 1.1, 0.08}, {fire, 9, 56, 0.6, 0.02}, {heat, 6, 30, 0.42, 0}};
    for (const auto& [picture, count, reach, slow, late] : layers) {
        // A higher pace shortens the clouds but not their delays: at a pace of 2 the smoke lasts
        // 0.55 instead of 1.1.
        const double seconds = slow / how.pace;
        for (int i = 0; i < count; i++) {
            // As seeds stand in a sunflower, which leaves no hole and no pattern.
            const double angle = i * 2.4 + late * 5, way = reach * std::sqrt((i + 0.5) / count);
            const Part cloud = clip.part(picture, {}, place);
            const double start = at + late;
            clip.key(cloud, Value::x, {{start, 0}, {start + seconds, std::sin(angle) * way, Ease::out}});
            clip.key(cloud, Value::y,
                     {{start, 0},
                      {start + seconds * 0.5, std::cos(angle) * way, Ease::out},
                      {start + seconds, std::cos(angle) * way + 14}});
            clip.key(cloud, Value::size,
                     {{start, 0.2}, {start + seconds * 0.3, 1, Ease::out}, {start + seconds, 0.5, Ease::in}});
            clip.key(cloud, Value::turn, {{start, i * 40.0}, {start + seconds, i * 40.0 + 60, Ease::out}});
            clip.key(cloud, Value::opacity,
                     {{start, 0}, {start + 0.03, 1}, {start + seconds * 0.6, 0.9}, {start + seconds, 0}});
        }
    }
    const Part ring = clip.part(wave(200, orange, 16), {}, place);
    clip.swell(ring, at + 0.02, 0.5 / how.pace, 0.3, 1.5);
    const Part flash = clip.part(softLight(128, goldLight, 1), {.size = 2.4}, place);
    clip.flash(flash, at, 0.3);
    burst(clip, {clip.paint(spark(26, orange)), clip.paint(spark(20, goldLight))}, 18,
          {.at = at + 0.03, .seconds = 0.9 / how.pace, .reach = 150, .fall = 60}, place);
}

// Strips of light that overlap so that their sum is even; each one shows for a moment, one after another.
// Light is soft, so half the size will do.
void gleam(Clip& clip, const Canvas& whole, double at, double seconds, Part parent, double strength) {
    const int width = whole.width() / 2, height = whole.height() / 2, step = std::max(7, width / 14);
    const Canvas over = whole.resized(width, height);
    const double slant = 0.45, reach = width + slant * height;
    // The light is slanted, so it has to travel further than the width, and one strip more covers
    // the far corner. A picture of 400 by 100 is worked on at 200 by 50 with a step of 14, which
    // makes 17 strips.
    for (int strip = 0; strip * step <= reach + step; strip++) {
        Canvas light(width, height);
        light.put(over, 0, 0);
        for (int y = 0; y < height; y++) {
            uint32_t* pixel = light.row(y);
            for (int x = 0; x < width; x++) {
                // The distance from the middle of this strip, counted in strips. A pixel at 3.3
                // gets 0.7 from strip 3 and 0.3 from strip 4, which makes the sum even.
                const double away = std::abs((x + slant * (height - y)) / step - strip);
                const double solid = std::max(0.0, (pixel[x] >> 24) * 2 - 255.0);  // not on shadows
                const uint32_t part = uint32_t(solid * std::max(0.0, 1 - away) * strength);
                // White with its colour already multiplied by its opacity, so all four bytes are
                // equal. The strength must stay between 0 and 1, as a value above 255 would spill
                // into the next byte.
                pixel[x] = part << 24 | part << 16 | part << 8 | part;
            }
        }
        // A strip is seen for 0.32 of the whole time, so several overlap. The first begins to show
        // 0.16 of "seconds" before "at", so "at" has to leave room for that.
        const double middle = at + seconds * strip * step / reach, half = seconds * 0.16;
        const Part part = clip.part(light, {.size = 2}, parent);
        clip.key(part, Value::opacity, {{middle - half, 0}, {middle, 1}, {middle + half, 0}});
    }
}

void highlight(Clip& clip, const Highlight& how) {
    clip.glow(clip.part(shiningFrame(how.width, how.height, how.radius)), how.dimmest, 2);
    // Only the opacity of this plain shape is used: it tells gleam where the light may fall, and
    // is not itself added to the clip.
    Canvas inside(how.width, how.height);
    inside.fill(box(0, 0, how.width, how.height, how.radius), white);
    gleam(clip, inside, 0.3, how.gleamSeconds, {}, how.gleamStrength);
}

void twinkles(Clip& clip, const std::vector<Spot>& places, double size, Part parent, Colour colour) {
    const Picture picture = clip.paint(spark(48, colour));
    const double each = std::min(0.8, clip.length * 0.6), span = clip.length - each;
    for (size_t i = 0; i < places.size(); i++) {
        // Steps of three keep spots that are listed side by side from lighting up one after
        // another: seven places come in the order 0, 3, 6, 2, 5, 1, 4. A single place starts at 0,
        // which also avoids dividing by zero.
        const double part = places.size() < 2 ? 0 : double(i * 3 % places.size()) / (places.size() - 1);
        const double large = size / 48 * (i % 3 == 1 ? 0.65 : i % 3 == 2 ? 0.85 : 1);
        clip.twinkle(clip.part(picture, {.x = places[i].x, .y = places[i].y, .size = large}, parent),
                     std::min(part, 1.0) * span, each);
    }
}

void rain(Clip& clip, const std::vector<Picture>& pictures, int count, Box field, double at, double seconds) {
    Dice dice(unsigned(count * 17 + field.width));
    for (int i = 0; i < count; i++) {
        // The starts are spread over the time that is left after one fall, so the last piece is
        // also down before at + seconds.
        const double fall = seconds * dice.between(0.38, 0.5), start = at + (seconds - fall) * i / count;
        // Steps of seven scatter the pieces over the columns. Each column is used once as long as
        // the count is not a multiple of 7.
        const double x = field.x + field.width * (i * 7 % count + dice.between(0, 1)) / count,
                     sway = dice.between(-60, 60);
        const Part part = clip.part(pictures[i % pictures.size()], {.x = x, .size = dice.between(0.6, 1.1)});
        const double top = field.y + field.height;
        // The part was given no y, so these are whole positions, whereas the keys for x are
        // offsets from its column.
        clip.key(part, Value::y, {{start, top}, {start + fall, field.y, Ease::in}});
        clip.key(part, Value::x, {{start, 0}, {start + fall, sway, Ease::linear}});
        clip.key(part, Value::turn,
                 {{start, dice.between(0, 360)}, {start + fall, dice.between(-500, 860), Ease::linear}});
        clip.key(part, Value::opacity,
                 {{start, 0}, {start + 0.01, 1}, {start + fall * 0.9, 1}, {start + fall, 0}});
    }
}

std::vector<Picture> confetti(Puppet& puppet) {
    std::vector<Picture> pieces;
    for (const Colour colour : {gold, red, blue, accent, pink, purple}) {
        Canvas canvas(18, 18);
        canvas.fill(box(4, 3, 10, 13, 2), Ink::slanted({lighter(colour, 0.45), colour, darker(colour, 0.2)}));
        pieces.push_back(puppet.paint(canvas));
    }
    return pieces;
}

std::pair<Canvas, Canvas> cut(const Canvas& canvas, int y) {
    std::pair<Canvas, Canvas> halves{Canvas(canvas.width(), canvas.height()),
                                     Canvas(canvas.width(), canvas.height())};
    // Both halves keep the full size of the canvas, so when placed at the same spot they join up
    // again. Row y itself belongs to the lower half.
    halves.first.inside(box(0, 0, canvas.width(), y), [&] { halves.first.put(canvas, 0, 0); });
    halves.second.inside(box(0, y, canvas.width(), canvas.height() - y),
                         [&] { halves.second.put(canvas, 0, 0); });
    return halves;
}

void medal(Clip& clip, const std::function<void(Canvas&)>& face, const Medal& how) {
    // Everything hangs on this joint, so the size and the shrinking at the end apply to disc,
    // light and sparks alike.
    const Part all = clip.joint({.size = how.size});
    const double at = how.at;
    const Part light = clip.joint({}, all);
    // Wheel and light are drawn small and enlarged, to about 410 and 340, which their softness
    // allows.
    const Part wheel = clip.part(rayWheel(160, lighter(how.colour, 0.5), 14, 0.8), {.size = 2.56}, light);
    clip.part(softLight(64, lighter(how.colour, 0.4), 0.8), {.size = 5.3}, light);
    clip.key(light, Value::size, {{at + 0.2, 0}, {at + 0.5, 1.06, Ease::out}, {at + 0.65, 1}});
    clip.spin(wheel, clip.length / 12);
    const Part disc = clip.part(
        drawn(220, 220,
              [&](Canvas& canvas) {
                  const Shape edge = circle(0, 0, 98);
                  lift(canvas, edge, 7);
                  metal(canvas, edge, 5);
                  canvas.fill(circle(0, 0, 84),
                              Ink::round({lighter(how.colour, 0.3), how.colour, darker(how.colour, 0.4)},
                                         0.42, 0.3, 0.8));
                  canvas.inner(circle(0, 0, 84), faded(night, 0.6), 8, 0, 5);
                  // Drawn last and with the origin in the middle of the disc, so the face lies
                  // over the metal and moves with it.
                  face(canvas);
              }),
        {}, all);
    clip.slam(disc, at, 0.45);
    clip.key(disc, Value::turn, {{at, -50}, {at + 0.3, 4, Ease::out}, {at + 0.45, 0}});
    clip.swell(clip.part(wave(110, lighter(how.colour, 0.3), 8), {.size = 1.8}, all), at + 0.2, 0.6, 0.7,
               2.3);
    burst(clip, {clip.paint(spark(36, lighter(how.colour, 0.7)))}, 12,
          {.at = at + 0.2, .seconds = 0.7, .reach = 200}, all);
    // Ends 0.01 before the clip does, so the last frame is empty.
    if (how.leaves) clip.shrink(all, clip.length - 0.25, 0.24);
}

void medal(Clip& clip, const Shape& sign_, const Medal& how) {
    medal(
        clip, [&](Canvas& canvas) { sign(canvas, sign_.scaled(1.05), white, 4); }, how);
}

void banner(Clip& clip, Picture ribbon, std::string_view text, Face face) {
    const Part band = clip.part(ribbon);
    clip.key(band, Value::width, {{0, 0}, {0.2, 1.1, Ease::out}, {0.32, 1}});
    clip.key(band, Value::height, {{0, 0.6}, {0.2, 0.95}, {0.32, 1}});
    // Hangs beside the band, not on it, so the opening of the band doesn't stretch the letters. It
    // lands at 0.14 + 0.36 = 0.5, when the band has been fully open since 0.32.
    const Part word = clip.part(words(text, 370, 74, face), {.y = 18});
    clip.slam(word, 0.14, 0.36);
    twinkles(clip, {{-200, 40}, {204, 10}, {80, 50}, {-110, -16}}, 44);
}
