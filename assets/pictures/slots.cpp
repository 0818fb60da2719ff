// The three slot machines: cabinets, bars, buttons and symbols.
#include "assets/paint/slots.h"

#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// Paints the pictures of the slot machines and hands each to the folder under the game's own
// number. The loop at the end takes one theme per game through makeMachine, which calls the
// painters for bars, boxes, buttons, cabinet, shade and rules panel. The painters share no
// changing state: each returns a new Canvas, and the theme decides its colours. Cabinet and reel
// shade take their geometry from the same panel size and reelWindow, so one fits over the other.
// Pictures with words are made inside inBothLanguages, because their text depends on the language
// in force.
constexpr int panelWidth = 1240, panelHeight = 580;

// --- Bars and boxes

Canvas bar(int height, Colour colour, bool isTop) {
    Canvas canvas(1280, height);
    // The two gradients run in opposite directions, so header and footer both have the 0.25 shade
    // next to their gold edge.
    canvas.fill(isTop ? Ink::down({darker(colour, 0.7), darker(colour, 0.42), darker(colour, 0.25)})
                      : Ink::down({darker(colour, 0.25), darker(colour, 0.5), darker(colour, 0.75)}));
    // The gold edge is 4 high and lies on the side that faces the machine: from 68 to 72 in a
    // header 72 high, from 0 to 4 in the footer. The dark line of 2 lies just inside it, at 66 or
    // at 4.
    const double edge = isTop ? height - 4.0 : 0;
    canvas.fill(box(0, isTop ? edge - 2 : 4, 1280, 2), faded(night, 0.5));
    canvas.fill(box(0, edge, 1280, 4), Ink::across({goldDark, gold, goldLight, gold, goldDark}));
    return canvas;
}

Canvas numberBox(int width, int height, Colour colour) {
    Canvas canvas(width, height);
    metal(canvas, box(1, 1, width - 2, height - 2, 16), 1.5);
    // The sunk field starts 3 further in than the metal and its radius is 3 smaller, 13 against
    // 16, so the rim has the same width round the corners.
    sunk(canvas, box(4, 4, width - 8, height - 8, 13), darker(colour, 0.8));
    return canvas;
}

Canvas stepButton(const Shape& sign, Colour colour) {
    Canvas canvas = roundButton(70, sign, lighter(colour, 0.12), 0.44);
    // The ring comes last, because it has to lie over the finished face.
    metal(canvas, ring(35, 34, 33, 4), 1.2);
    return canvas;
}

Canvas goldRimmed(int width, int height, Colour colour) {
    Canvas canvas = button(width, height, colour, 24);
    // The outline alone becomes metal, not the face. It ends 6 above the given height, so at 74 it
    // runs from 2 to 68.
    metal(canvas, box(3, 2, width - 6, height - 8, 23).line(3), 1);
    return canvas;
}

Canvas maxBetButton() {
    Canvas canvas = goldRimmed(210, 74, purple);
    // The text is centred at 105, half of 210. The limit of 172 leaves 19 free at each side,
    // however long the translation is.
    sign(canvas, fittedLetters(upperCase(translated("txt_max_bet")), 105, 35, 34, 172), white, 2);
    return canvas;
}

Canvas stillSpinButton(SpinMode mode) {
    Canvas canvas = spinButtonFace(mode);
    // Face and sign are merged into one picture here. The sign stands spinSignX beside the middle
    // and 2 above it.
    canvas.put(spinButtonSign(mode), canvas.width() / 2.0 + spinSignX, canvas.height() / 2.0 - 2, 1);
    return canvas;
}

Canvas machineName(int game) {
    Canvas canvas(240, 64);
    // The text key is the game number itself, such as "9008", so a new game needs a text under its
    // number.
    title(canvas, fittedLetters(translated(std::to_string(game)), 120, 29, 36, 222), gold, 1.8);
    return canvas;
}

// --- Cabinets

Shape around(Box window, double margin, double radius) {
    // The size grows by twice the margin because the origin moves back by one margin, which keeps
    // the window centred. A margin of 0 gives the window itself with rounded corners.
    return box(window.x - margin, window.y - margin, window.width + 2 * margin, window.height + 2 * margin,
               radius);
}

// Each darkens towards its ends, as a drum does.
void paintReels(Canvas& canvas, Box window, Colour colour, Colour shade, Colour middle) {
    // Five reels of 200 fill a window 1000 wide. The window's width is not read here, so a window
    // of another width would not be filled exactly.
    for (int i = 0; i < 5; i++) {
        const Shape reel = box(window.x + i * 200, window.y, 200, window.height);
        canvas.fill(reel,
                    Ink::down({mix(colour, shade, 0.6), colour, middle, colour, mix(colour, shade, 0.6)}));
        canvas.inner(reel, faded(shade, 0.6), 12);
    }
    // The dividers wait until all reels are painted, or the next reel would cover the right half
    // of each. They start at 1, so there are four of them, at 200, 400, 600 and 800, and none at
    // the outer edges.
    for (int i = 1; i < 5; i++)
        canvas.fill(box(window.x + i * 200 - 2.5, window.y, 5, window.height),
                    Ink::across({goldDark, goldLight, goldDark}));
}

// Draws at the left, and mirrored at the right.
void onBothSides(Canvas& canvas, const std::function<void(Canvas&)>& draw) {
    // The side canvas has the size of the whole panel, so draw can use panel coordinates and
    // flipping sends x to 1240 - x. The mirrored half fits the reels only while the window is
    // centred in the panel. Whatever draw paints must go to the canvas it is given, or it will not
    // be mirrored.
    Canvas side(panelWidth, panelHeight);
    draw(side);
    canvas.put(side, 0, 0);
    canvas.put(side.flipped(), 0, 0);
}

void goldDisc(Canvas& canvas, Spot place) {
    // The disc is a blank ground at the place of the line count. It carries no number of its own.
    const Shape disc = circle(place.x, place.y, 36);
    canvas.fill(disc, Ink::down({white, goldLight, gold}));
    canvas.fill(disc.line(2), goldDark);
}

// Between two gold pillars, round which a naga winds.
void nagaCabinet(Canvas& canvas, Box window, const SlotTheme& theme) {
    // The gold frame is painted whole and the reels then cover its middle, which leaves a band 13
    // wide.
    gilded(canvas, around(window, 13, 4), 4);
    paintReels(canvas, window, theme.reel, black, rgb(0x0d4f40));
    for (double x = window.x + 10; x < window.x + window.width; x += 20) {
        // 6.5 is half of the band's 13, so the diamonds run along its middle above and below the
        // window. They start at 10 and are 20 apart, so with a width of 1000 the last one, at 990,
        // also has 10 beyond it.
        for (const double y : {window.y - 6.5, window.y + window.height + 6.5})
            canvas.fill(icon::diamond().scaled(0.17, 0.09).moved(x, y), darker(theme.colour, 0.1));
    }
    onBothSides(canvas, [&](Canvas& side) {
        // Pillar, star and disc all take their middle from the place of the line count, so they
        // move together when it does.
        const Spot place = lineCountPlace(theme.game);
        const double top = window.y - 14, bottom = window.y + window.height + 14;
        const Shape shaft = box(place.x - 21, top, 42, bottom - top);
        lift(side, shaft, 6, 0.7);
        side.fill(shaft, Ink::across({darker(theme.colour, 0.7), lighter(theme.colour, 0.15),
                                      darker(theme.colour, 0.6)}));
        // The first coil starts 52 below the top, clear of the stepped capital, which takes up 34.
        for (double y = top + 52; y < bottom - 60; y += 62) {
            const Shape coil = svg("M-23 26 C-14 26 14 2 23 0").line(17).moved(place.x, y);
            gilded(side, coil, 3);
            side.inside(coil, [&] {
                // The 36 scales form four rows of nine: i % 9 is the column, i / 9 the row, and
                // odd rows shift by half a step. For i = 10, column 1 of row 1, x is place.x - 28
                // + 7 + 3.5 and y is 5 below the coil's origin. What reaches past the coil is cut
                // off by the clip.
                for (int i = 0; i < 36; i++)
                    side.fill(arc(place.x - 28 + i % 9 * 7 + i / 9 % 2 * 3.5, y - 4 + i / 9 * 9, 4, 90, 270)
                                  .line(1),
                              goldDark);
            });
        }
        // Counts down so that the widest step, the outermost, is painted last. The steps are 12
        // high but 11 apart, so each covers 1 of the narrower step before it. Half widths are 24,
        // 29 and 34.
        for (int step = 2; step >= 0; step--) {
            const double half = 34 - step * 5;
            for (const double y : {top + step * 11, bottom - 12 - step * 11})
                gilded(side, box(place.x - half, y, 2 * half, 12, 3), 2);
        }
        gilded(side, starShape(place.x, place.y, 50, 41, 16), 2);
        goldDisc(side, place);
    });
}

// Lacquer, with branches in blossom from which the lanterns hang.
void lotusCabinet(Canvas& canvas, Box window, const SlotTheme& theme) {
    const Shape frame = around(window, 14, 22);
    lift(canvas, frame, 6, 0.7);
    enamel(canvas, frame, rgb(0xb8306c), 3);
    metal(canvas, frame.line(3), 1);
    const Shape opening = around(window, 0, 12);
    // paintReels draws boxes with square corners, so the clip is what rounds the four corners of
    // the opening.
    canvas.inside(opening, [&] {
        paintReels(canvas, window, theme.reel, night, rgb(0x252c84));
        // Waves in eight rows of 25, counted from the bottom. For i = 30, column 5 of row 1, x is
        // 210 - 21 = 189 from the left and y is 17 above the lower edge. The opacity falls by 0.02
        // a row, from 0.16 to 0.02 in the eighth; one more row would reach 0.
        for (int i = 0; i < 200; i++) {
            const double x = window.x + i % 25 * 42 - i / 25 % 2 * 21,
                         y = window.y + window.height - i / 25 * 17;
            canvas.fill(arc(x, y, 21, -65, 65).line(1.5), faded(rgb(0x7aa0ff), 0.16 - i / 25 * 0.02));
        }
    });
    // The rim is drawn outside the clip and after it, so that it lies over the cut edge of the
    // reels.
    metal(canvas, opening.line(3), 1);
    onBothSides(canvas, [&](Canvas& side) {
        const Spot place = lineCountPlace(theme.game);
        // The cord goes first and the lantern then covers its lower end.
        side.fill(box(place.x - 1.2, 104, 2.4, place.y - 104), gold);
        side.at(place.x, place.y + 3, 0.62, 0, [&] {
            lantern(side, rgb(0xb01232));
            // A soft dark patch behind the line count. Scaled by 0.62, its offset of -4 almost
            // undoes the 3 by which the lantern hangs lower, so it is centred on the place of the
            // number.
            side.shadow(ellipse(0, -4, 62, 50), rgb(0x8a0a24), 7);
        });
        // Bough and twigs are joined into one shape, so they cast one shadow and show no seams
        // where they meet.
        const Shape branch = svg("M124 58 C96 70 80 98 50 104 C36 107 24 104 12 112").line(7) +
                             svg("M92 80 C90 104 100 124 96 150 M66 98 C56 84 44 76 30 74").line(4);
        lift(side, branch, 3);
        side.fill(branch, rgb(0x5a2c2c));
        // The first entry is written as a std::tuple because the element type is deduced from it;
        // the others are plain braces and are converted. The flowers follow the branch so that
        // they hide the ends of the twigs.
        for (const auto& [x, y, radius] : {std::tuple{112.0, 62.0, 24.0},
                                           {80, 84, 19},
                                           {30, 74, 15},
                                           {97, 124, 16},
                                           {20, 110, 13},
                                           {94, 154, 11},
                                           {52, 100, 14}})
            blossom(side, x, y, radius, pink);
        side.at(92, 520, 0.42, 0, [&] { lotus(side); });
    });
}

// Jewelled gold under a canopy.
void elephantCabinet(Canvas& canvas, Box window, const SlotTheme& theme) {
    // The gold reaches 22 beyond the window at the sides, 30 above it and 12 below it. The larger
    // part above is for the canopy.
    gilded(canvas, box(window.x - 22, window.y - 30, window.width + 44, window.height + 42, 10), 4);
    paintReels(canvas, window, theme.reel, rgb(0xa8702c), rgb(0xfff8e6));
    // Each flap is 50 wide and centred at 25, 75 and so on, so twenty of them span 1000 without
    // gaps. Their tips hang 2 into the window, which is why they come after the reels.
    for (int i = 0; i < 20; i++) {
        const Shape flap = svg("M-25 -34 H25 V-14 C22 0 6 -2 0 8 C-6 -2 -22 0 -25 -14 Z")
                               .moved(window.x + 25 + i * 50, window.y - 6);
        enamel(canvas, flap, i % 2 ? rgb(0xc4203a) : royal, 2);
        canvas.fill(flap.line(2.5), gold);
        canvas.fill(circle(window.x + 25 + i * 50, window.y - 18, 4), goldLight);
    }
    onBothSides(canvas, [&](Canvas& side) {
        // At 11 from the window the gems sit in the middle of the gold side, which is 22 wide.
        // They run from 8 to 481 below the window's top, whatever its height is.
        for (int i = 0; i < 12; i++) gem(side, window.x - 11, window.y + 8 + i * 43, 6, i % 2 ? accent : red);
        const Spot place = lineCountPlace(theme.game);
        // Each petal is turned about the origin and only then moved; the other order would swing
        // it round the corner of the canvas. The petals reach from 29.5 to 48.5, and the disc of
        // radius 36 later covers their inner ends.
        Shape petals;
        for (int i = 0; i < 12; i++)
            petals = petals + circle(0, -39, 9.5).turned(i * 30).moved(place.x, place.y);
        // Cord and tassel come before the petals, which cover the cord's upper end.
        side.fill(svg("M0 40 L0 70").line(3).moved(place.x - 14, place.y), gold);
        gilded(side, svg("M0 66 C8 72 10 96 11 108 H-11 C-10 96 -8 72 0 66 Z").moved(place.x - 14, place.y),
               2);
        gilded(side, petals, 2);
        goldDisc(side, place);
    });
}

Canvas cabinet(const SlotTheme& theme) {
    Canvas canvas(panelWidth, panelHeight);
    // Any number other than 9008 and 1008 gets the elephant cabinet, so a new game needs its own
    // case here if it is to look different. The three painters must keep the same signature.
    const auto paint = theme.game == 9008 ? nagaCabinet : theme.game == 1008 ? lotusCabinet : elephantCabinet;
    paint(canvas, reelWindow(theme.game), theme);
    return canvas;
}

// Shown stretched over the panel. At full size, loading it held up every win for three frames.
Canvas reelShade(int game) {
    // Both 1240 and 580 divide by 4 without a remainder, which gives 310 by 145. A factor that
    // left a remainder would shift the shade against the cabinet when it is stretched.
    constexpr int stretch = 4;
    Canvas canvas(panelWidth / stretch, panelHeight / stretch);
    // The shape is built at full size and scaled afterwards, so its radius of 8 becomes 2 and
    // grows back when stretched. The 1.0 prevents an integer division, which would give 0.
    canvas.fill(around(reelWindow(game), 0, 8).scaled(1.0 / stretch),
                faded(darker(slotTheme(game).colour, 0.7), 0.55));
    return canvas;
}

// Opaque: it hides the still symbol and the line.
Canvas winGround(const SlotTheme& theme) {
    Canvas canvas(200, 186);
    // Game 1009 takes plain gold as its base instead of a lighter shade of its reel.
    const Colour colour = theme.game == 1009 ? gold : lighter(theme.reel, 0.12);
    canvas.fill(box(4, 3, 192, 180, 6),
                Ink::round({lighter(goldLight, 0.5), mix(colour, goldLight, 0.45), colour}, 0.5, 0.5, 0.68));
    // A line of 6 reaches 3 to each side of its path, so the frame spans 1 to 199 across and 0 to
    // 186 down and just fits the canvas.
    canvas.fill(box(4, 3, 192, 180, 6).line(6), goldLight);
    return canvas;
}

Canvas rulesPanel(Colour colour) {
    Canvas canvas(1000, 620);
    board(canvas, popupShape({0, 0, 1000, 620}), darker(colour, 0.55));
    canvas.fill(box(8, 8, 984, 70, 14), Ink::down({lighter(colour, 0.08), darker(colour, 0.25)}));
    // The gold line covers the last 2 of the heading band, which ends at 78. The rim follows after
    // both because it has to lie over their ends.
    canvas.fill(box(6, 76, 988, 2), Ink::across({goldDark, goldLight, goldDark}));
    popupRim(canvas, {0, 0, 1000, 620});
    return canvas;
}

void makeMachine(const Folder& folder, const SlotTheme& theme) {
    const std::string path = "img/game/slot/" + std::to_string(theme.game) + "/";
    // Both ends of the range are included, and the symbol's number is its file name.
    const auto symbols = [&](int from, int to) {
        for (int symbol = from; symbol <= to; symbol++)
            folder.picture(path + std::to_string(symbol) + ".png", slotSymbol(theme.game, symbol, 180, 170));
    };
    const Colour colour = theme.colour;
    folder.picture(path + "header.png", bar(72, colour, true));
    folder.picture(path + "footer.png", bar(90, colour, false));
    folder.picture(path + "box_info.png", numberBox(250, 46, colour));
    folder.picture(path + "ico_coin.png", coin(50));
    folder.picture(path + "box_bet.png", numberBox(220, 76, colour));
    folder.picture(path + "box_win.png", numberBox(260, 84, colour));
    folder.picture(path + "btn_tru.png", stepButton(icon::minus(), colour));
    folder.picture(path + "btn_cong.png", stepButton(icon::plus(), colour));
    folder.picture(path + "bkg_table.png", cabinet(theme));
    folder.picture(path + "bkg_table_black.png", reelShade(theme.game));
    folder.picture(path + "bgIcon.png", winGround(theme));
    folder.picture(path + "bkg_popup_rule.png", rulesPanel(colour));
    Canvas arrow = goldRimmed(110, 66, lighter(colour, 0.12));
    // The rim of this button runs from 2 to 60, so 31 is its middle, not the 33 of the whole
    // height.
    sign(arrow, icon::next().mirrored().scaled(0.38).moved(54, 31), white, 2);
    folder.picture(path + "btnleft.png", arrow);
    // Symbols 0 to 10 are made once for all languages. Symbols 11 and 12 are made in each language
    // further down, so a symbol that gains a word has to move to that range.
    symbols(0, 10);
    folder.inBothLanguages([&] {
        symbols(11, 12);
        folder.picture(path + "title.png", machineName(theme.game));
        folder.picture(path + "btn_buy.png", shopButton());
        folder.picture(path + "btn_max_bet.png", maxBetButton());
        folder.picture(path + "btn_spin.png", stillSpinButton(SpinMode::single));
        folder.picture(path + "btn_freespin.png", stillSpinButton(SpinMode::free));
    });
}

}  // namespace

void make(const Folder& folder) {
    for (const int game : slotGames) makeMachine(folder, slotTheme(game));
}
