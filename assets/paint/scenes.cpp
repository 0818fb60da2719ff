#include "assets/paint/scenes.h"

#include <cmath>

#include "assets/paint/icons.h"
#include "assets/paint/materials.h"
#include "assets/paint/things.h"

Canvas hall(int width, int height, double focus, Colour curtain, unsigned seed) {
    Canvas canvas(width, height);
    const double x = width * focus;
    const Colour cloth = mix(curtain, palette::night, 0.25), warm = mix(palette::goldLight, curtain, 0.35);
    canvas.fill(Ink::down({cloth, mix(cloth, palette::night, 0.25), mix(cloth, palette::night, 0.75)}));
    // Folds of uneven width, lit from the left.
    for (double left = -40; left < width;) {
        const double fold = 66 + 30 * std::sin(left * 0.017 + seed);
        const double nearness = std::exp(-std::pow((left + fold / 2 - x) / (width * 0.4), 2));
        const Colour ridge = faded(lighter(curtain, 0.3), 0.16 + 0.38 * nearness);
        canvas.fill(box(left, 0, fold + 1, height),
                    Ink::across({faded(palette::night, 0.62), ridge, faded(ridge, 0.7), faded(ridge, 0.15),
                                 faded(palette::night, 0.3), faded(palette::night, 0.62)}));
        left += fold;
    }
    canvas.fill(
        Ink::down({faded(palette::night, 0), faded(palette::night, 0.12), faded(palette::night, 0.7)}));
    // Light from above on what matters, and lights far behind.
    Canvas beams(width, height);
    for (const double angle : {-0.42, 0.0, 0.42}) {
        const double top = x + angle * 300, foot = x + angle * height * 1.3;
        beams.fill(
            polygon(
                {{top - 10, -30}, {top + 10, -30}, {foot + 170, height * 1.1}, {foot - 170, height * 1.1}}),
            Ink::down({faded(warm, 0.42), faded(warm, 0.12), faded(warm, 0)}));
    }
    const Canvas soft = beams.blurred(24);
    canvas.shine([&] {
        canvas.put(soft, 0, 0);
        canvas.fill(
            ellipse(x, height * 0.46, width * 0.44, height * 0.66),
            Ink::round({faded(lighter(curtain, 0.25), 0.42), faded(curtain, 0.2), faded(curtain, 0)}));
        bokeh(canvas, 26, seed, {palette::gold, palette::goldLight, lighter(curtain, 0.4)}, 0.2);
    });
    canvas.fill(Ink::round({faded(palette::night, 0), faded(palette::night, 0), faded(palette::night, 0.7)},
                           focus, 0.45, 0.8));
    canvas.grain(1.6, seed);
    return canvas;
}

Canvas hallWithTable(int width, int height, double focus, Colour colour) {
    Canvas canvas = hall(width, height, focus);
    const double top = height * 0.74, middle = width * focus;
    const Shape rim = ellipse(middle, top + 620, width * 1.0, 640),
                table = ellipse(middle, top + 648, width * 0.985, 640);
    canvas.shadow(rim, faded(palette::night, 0.8), 30, 0, -6);
    canvas.fill(rim,
                Ink::round({lighter(palette::wood, 0.3), palette::wood, palette::woodDark}, 0.5, 0, 0.35));
    canvas.inner(rim, faded(palette::goldLight, 0.7), 4, 0, 3);
    canvas.fill(table, Ink::round({lighter(colour, 0.2), colour, darker(colour, 0.5), darker(colour, 0.6)},
                                  0.5, 0.03, 0.4));
    canvas.inner(table, faded(palette::night, 0.7), 14, 0, 9);
    canvas.fill(ellipse(middle, top + 672, width * 0.95, 636).line(2.5), faded(palette::goldLight, 0.4));
    canvas.grain(1.6, 5);
    return canvas;
}

Canvas patternedCloth(int width, int height, double x, double y, Colour colour) {
    Canvas canvas(width, height);
    canvas.fill(
        Ink::round({lighter(colour, 0.14), colour, darker(colour, 0.4), darker(colour, 0.72)}, x, y, 0.95));
    const Shape suits[] = {icon::spade(), icon::heart(), icon::club(), icon::diamond()};
    Canvas pattern(width, height);
    for (int row = 0; row * 62 < height + 62; row++) {
        for (int column = 0; column * 84 < width + 84; column++) {
            const double left = column * 84 + row % 2 * 42, up = row * 62 + 10;
            pattern.fill(suits[(row + column * 2) % 4].scaled(0.24).moved(left, up), palette::white);
            pattern.fill(icon::diamond().scaled(0.07).moved(left + 42, up), palette::white);
        }
    }
    canvas.faint(0.035, [&] { canvas.put(pattern, 0, 0); });
    canvas.grain(3.2, 9);
    return canvas;
}
