// The Baccarat table.
#include "assets/pictures/shared/casino.h"
#include "assets/pictures/shared/guide.h"

namespace {

using namespace palette;

// Put before the name of each picture that this program writes.
const std::string path = "img/game/baccarat/";

// --- The gates: pairs and tie above, the two sides below. Those on the left are mirror images.

constexpr int smallWidth = 280, smallHeight = 118, largeWidth = 420, largeHeight = 126;
// Three small gates must be as wide as two large ones: 3 * 280 = 2 * 420 = 840. The gap is kept
// free on each side of a gate, so neighbours stand 6 apart, and rim and shadow have room.
constexpr double smallTitleHeight = 35, largeTitleHeight = 42, gateGap = 3;

// A gate of the right half, with its outer corners as round as asked.
Shape gateShape(double width, double height, double topRight, double bottomRight) {
    // The edges after the gap: a gate of 280 by 118 runs from 3 to 277 and from 3 to 115.
    const double left = gateGap, top = gateGap, right = width - gateGap, bottom = height - gateGap,
                 inner = 10;
    Shape shape;
    // Just where the first corner begins, so that corner's own line has no length. From here the
    // outline runs clockwise.
    shape.moveTo(left, top + inner);
    // `at` is the sharp corner; `from` and `to` are unit steps away from it, back along the edge
    // we come by and on along the next. For the top right of a pair, radius 30, the line goes to
    // 247, 3 and the curve ends at 277, 33. Two radii on one edge must not add up to more than its
    // length, or the line would run backwards.
    const auto corner = [&](Spot at, Spot from, Spot to, double radius) {
        // With handles at 0.45 of the radius from the corner the curve is nearly a quarter circle,
        // which needs about 0.448.
        const double handle = 0.45 * radius;
        shape.lineTo(at.x + from.x * radius, at.y + from.y * radius);
        shape.curveTo(at.x + from.x * handle, at.y + from.y * handle, at.x + to.x * handle,
                      at.y + to.y * handle, at.x + to.x * radius, at.y + to.y * radius);
    };
    corner({left, top}, {0, 1}, {1, 0}, inner);
    corner({right, top}, {-1, 0}, {0, 1}, topRight);
    corner({right, bottom}, {0, -1}, {-1, 0}, bottomRight);
    corner({left, bottom}, {1, 0}, {0, -1}, inner);
    // Closing draws the left edge, from the bottom left corner back up to the start.
    return shape.close();
}
// The same on both sides, so it needs no mirroring. The three shapes serve both gates() and the
// lights in make(), which keeps a light exactly on its gate.
Shape tieShape() {
    return gateShape(smallWidth, smallHeight, 10, 10);
}
// Rounder at the top right, an outer corner of the whole field.
Shape pairShape() {
    return gateShape(smallWidth, smallHeight, 30, 10);
}
// The large radius of 76 rounds off the field's lower corner. With the 10 above it, it fits the
// edge of 120.
Shape sideShape() {
    return gateShape(largeWidth, largeHeight, 10, 76);
}

// Filled by position in gates(), so the order of the fields counts. `shape` already stands at its
// place in the whole picture. The title height comes last so that the small gates can leave it
// out.
struct Gate {
    Shape shape;
    Colour colour;
    std::string name, odds;
    Shape emblem;  // round 0, 0
    double titleHeight = smallTitleHeight;
};

// Takes all places from the bounds of the shape, so a mirrored gate needs nothing special: its
// outline is reversed, but its words are not.
void paintGate(Canvas& canvas, const Gate& gate) {
    const Box bounds = gate.shape.bounds();
    const double middle = bounds.x + bounds.width / 2, titleBottom = bounds.y + gate.titleHeight;
    lift(canvas, gate.shape, 1.5);
    canvas.fill(gate.shape, Ink::round({darker(gate.colour, 0.3), darker(gate.colour, 0.62)}, 0.5, 0.6, 0.6));
    // The band is a plain box; clipping to the gate gives it the round upper corners and keeps its
    // shadow inside.
    canvas.inside(gate.shape, [&] {
        const Shape band = box(bounds.x, bounds.y, bounds.width, gate.titleHeight);
        canvas.shadow(band, faded(night, 0.6), 5, 0, 2);
        canvas.fill(band, Ink::down({lighter(gate.colour, 0.08), darker(gate.colour, 0.25)}));
        canvas.fill(box(bounds.x, titleBottom - 1, bounds.width, 1), faded(goldLight, 0.6));
        // Centred in what the title leaves: for a small gate in the top row between 38 and 115, so
        // at 76.5.
        canvas.fill(gate.emblem.moved(middle, (titleBottom + bounds.y + bounds.height) / 2),
                    faded(white, 0.13));
    });
    // Outside the clip, which would cut off the outer half of the line. That half is 1.2 wide and
    // fits into the gap of 3.
    canvas.fill(gate.shape.line(2.4), Ink::down({goldLight, gold, goldDark, gold}));

    const double size = gate.titleHeight * (isSecondLanguage() ? 0.6 : 0.64), space = 16;
    // Both texts are set from their left end at 0, so that the odds can follow the name at its
    // measured width plus the space.
    const Shape name = letters(gate.name, 0, 0, size, Face::black, 0);
    const Shape odds =
        letters(gate.odds, name.bounds().width + space, 0, gate.titleHeight * 0.58, Face::black, 0);
    // The joined bounds include the space. A name of 100, the space of 16 and odds of 60 make 176,
    // so the text starts 88 left of the middle.
    const double left = middle - (name + odds).bounds().width / 2, y = bounds.y + gate.titleHeight / 2 + 0.5;
    sign(canvas, name.moved(left, y), white, 1.2);
    sign(canvas, odds.moved(left, y), goldLight, 1.2);
}

// Between two lines that end in diamonds.
Shape flanked(const Shape& emblem, double reach) {
    // The bar runs from 46 to 12 short of the diamond's centre: for a reach of 100 from 46 to 88.
    // The emblem should stay within 46 of the middle, and the reach must be above 58.
    const Shape wing = box(46, -1, reach - 58, 2) + icon::diamond().scaled(0.16).moved(reach, 0);
    return emblem + wing + wing.mirrored();
}

// All five gates in one picture of 840 by 244. The odds are only lettering here, and explainBets()
// writes them again, so change both together.
Canvas gates() {
    constexpr int width = 2 * largeWidth;
    // Turns x into 840 - x: a pair from 560 to 840 lands on 0 to 280.
    const auto onLeft = [](const Shape& shape) { return shape.mirrored().moved(width, 0); };
    const Shape pair = pairShape().moved(2 * smallWidth, 0),
                side = sideShape().moved(largeWidth, smallHeight);
    // The spade is cut out of the card, so the gate's colour shows through it.
    const Shape card = box(-15, -22, 30, 44, 5) - icon::spade().scaled(0.2);
    const Shape twoCards = flanked(card.turned(-8).moved(-19, 0) + card.turned(8).moved(19, 0), 100);
    const Shape equals = flanked(box(-24, -14, 48, 10, 4) + box(-24, 4, 48, 10, 4), 100);

    Canvas canvas(width, smallHeight + largeHeight);
    paintGate(canvas, {onLeft(pair), blue, translated("baccarat_player_pair"), "11 : 1", twoCards});
    paintGate(canvas, {tieShape().moved(smallWidth, 0), accent, translated("baccarat_tie"), "8 : 1", equals});
    paintGate(canvas, {pair, red, translated("baccarat_banker_pair"), "11 : 1", twoCards});
    paintGate(canvas, {onLeft(side), blue, translated("baccarat_player"), "1 : 1",
                       flanked(icon::person().scaled(0.56), 140), largeTitleHeight});
    paintGate(canvas, {side, red, translated("baccarat_banker"), "0.95 : 1",
                       flanked(icon::crown().scaled(0.6), 140), largeTitleHeight});
    return canvas;
}

// Lies over a gate of the same shape. The canvas includes the gap, so picture and gate share the
// same corner.
Canvas gateLight(int width, int height, const Shape& shape) {
    Canvas canvas(width, height);
    canvas.fill(shape, faded(goldLight, 0.16));
    canvas.inner(shape, gold, 16);
    // A narrow bright glow over the wide one, so that the light grows towards the edge.
    canvas.inner(shape, goldLight, 7);
    canvas.fill(shape.line(5), Ink::down({white, goldLight, white}));
    return canvas;
}

// --- The table around them

Canvas backdrop() {
    Canvas canvas = cardTable(darker(felt, 0.12));
    // Thirteen rays, 6 degrees wide with 6 between them. The last runs from 249 to 255, which
    // leaves the fan even about 180.
    for (int angle = 105; angle < 260; angle += 12) {
        canvas.fill(pie(640, 10, 400, angle, angle + 6),
                    Ink::round({faded(goldLight, 0.06), faded(goldLight, 0)}, 0.5, 0.5, 0.5));
    }
    return canvas;
}

// A dark plate in a gold rim.
Canvas rimmed(int width, int height, double radius, Colour colour = deep) {
    Canvas canvas(width, height);
    // The inset of 2 leaves room for the outer half of the rim, 1.2. The height inside is 4 less
    // than asked, so a radius of 17 makes fully round ends on a plate 38 high.
    const Shape shape = box(2, 2, width - 4, height - 4, radius);
    canvas.fill(shape, Ink::down({lighter(colour, 0.05), darker(colour, 0.3)}));
    canvas.fill(shape.line(2.4), Ink::down({goldLight, gold, mix(gold, goldDark, 0.5)}));
    return canvas;
}

// The arrow says that it opens.
Canvas resultBox() {
    Canvas canvas = rimmed(192, 108, 14);
    // Parts off the last 35 for the arrow, which is centred in that strip at 174.
    canvas.fill(box(157, 12, 1, 84), faded(goldLight, 0.3));
    sign(canvas, icon::next().scaled(0.22).moved(174, 54), gold, 1);
    return canvas;
}

// --- Road maps

Canvas dot(int size, Colour colour) {
    Canvas canvas(size, size);
    const double middle = size / 2.0;
    // The bevel is a twentieth of the size but at least 1, which takes over below a size of 20.
    enamel(canvas, circle(middle, middle, middle - 1), colour, std::max(1.0, size * 0.05));
    return canvas;
}

// Mind the order of the two flags, player before banker. The marks have a fixed size, whatever the
// size of the bead.
Canvas bead(Colour colour, const char* text, bool playerPair, bool bankerPair, int size = 26) {
    Canvas canvas = dot(size, colour);
    canvas.fill(letters(text, size / 2.0, size / 2.0, size * 0.62), white);
    // Banker's mark is red at the top left, Player's blue at the bottom right, so both fit on one
    // bead. The white circle beneath leaves a ring of 1.
    if (bankerPair) {
        canvas.fill(circle(5, 5, 4.5), white);
        canvas.fill(circle(5, 5, 3.5), red);
    }
    if (playerPair) {
        canvas.fill(circle(size - 5.0, size - 5.0, 4.5), white);
        canvas.fill(circle(size - 5.0, size - 5.0, 3.5), blue);
    }
    return canvas;
}

// Of six rows of square cells.
Canvas grid(int cell, int columns) {
    constexpr int rows = 6;
    Canvas canvas(cell * columns, cell * rows);
    canvas.fill(paper);
    // Lines take the last pixel of a cell, at 27, 55 and so on for cells of 28, and none is drawn
    // at the left or top. Copies set side by side therefore show no double line.
    for (int i = 1; i <= columns; i++) canvas.fill(box(i * cell - 1, 0, 1, canvas.height()), sheetShade);
    for (int i = 1; i <= rows; i++) canvas.fill(box(0, i * cell - 1, canvas.width(), 1), sheetShade);
    return canvas;
}

void makeRoads(const Folder& folder) {
    folder.picture(path + "big_road_t.png", bead(accent, "T", false, false));
    const std::tuple<const char*, bool, bool> pairs[] = {
        {"", false, false}, {"_b", false, true}, {"_p", true, false}, {"_pb", true, true}};
    // The letter before the ending is the winner, the ending the pair: big_road_b_p is a Banker
    // win with Player's pair mark. That makes eight files.
    for (const auto& [ending, playerPair, bankerPair] : pairs) {
        folder.picture(path + "big_road_b" + ending + ".png", bead(red, "B", playerPair, bankerPair));
        folder.picture(path + "big_road_p" + ending + ".png", bead(blue, "P", playerPair, bankerPair));
    }
    // Each colour gets three signs: 2 is a full dot, 3 a ring and 4 a slash.
    for (const auto& [name, colour] : {std::pair{"blue", blue}, {"red", red}}) {
        const int size = colour == blue ? 20 : 22;
        folder.picture(path + name + "2.png", dot(size, colour));
        Canvas hollow(20, 20);
        hollow.fill(circle(10, 10, 7.5).line(3.2), colour);
        folder.picture(path + name + "3.png", hollow);
        Canvas slash(24, 24);
        slash.fill(svg("M5 19 L19 5").line(4.2), colour);
        folder.picture(path + name + "4.png", slash);
    }
    // Drawn at 28, the size of a cell in the larger grids.
    folder.picture(path + "b.png", bead(red, "B", false, false, 28));
    folder.picture(path + "p.png", bead(blue, "P", false, false, 28));
    folder.picture(path + "player_pair_dot.png", bead(gray, " ", true, false));
    folder.picture(path + "banker_pair_dot.png", bead(gray, " ", false, true));
    folder.picture(path + "colRoad.png", grid(28, 1));
    folder.picture(path + "colRoad3o.png", grid(14, 2));
    folder.picture(path + "big_road.png", grid(28, 14));
    folder.picture(path + "bread_road.png", grid(28, 30));
    folder.picture(path + "bkg_popup.png", rimmed(120, 120, 22, surface));
    folder.picture(path + "ic_close.png", closeButton());
}

// --- The guide

GuidePage::Drawing payout(Colour colour, const std::string& name, const char* odds) {
    return [=](Canvas& canvas) {
        cell(canvas, -128, -36, 256, 72, colour, "");
        // The room of 230 leaves 13 free on each side of the cell.
        sign(canvas, fittedLetters(name, 0, -14, isSecondLanguage() ? 21 : 26, 230), white, 1);
        sign(canvas, letters(odds, 0, 18, 24), goldLight, 1);
    };
}

// Cards of 108 drawn at half size are 54 wide, and with a step of 60 they stand 6 apart. Four of
// them sit at -90, -30, 30 and 90, round the middle. An empty list draws nothing.
GuidePage::Drawing cards(std::vector<CardName> names) {
    return [names](Canvas& canvas) {
        for (size_t i = 0; i < names.size(); i++)
            canvas.put(card(108, 152, names[i].number, names[i].suit), 60 * (i - (names.size() - 1) / 2.0), 0,
                       0.5);
    };
}

// `step` goes from centre to centre: three chips of 76 with a step of 84 sit at -84, 0 and 84,
// with 8 between them. The pictures are copied into the drawing, so temporaries will do.
GuidePage::Drawing inARow(std::vector<Canvas> pictures, double step, double size = 1) {
    return [=](Canvas& canvas) {
        for (size_t i = 0; i < pictures.size(); i++)
            canvas.put(pictures[i], step * (i - (pictures.size() - 1) / 2.0), 0, size);
    };
}

// The Khmer texts have a | between words that are written without a space; keep to that when
// changing them.
void explainBets(GuidePage& page) {
    page.heading(translated("How to play", "របៀប|លេង"));
    page.paragraph(
        translated("Two hands are dealt, Player and Banker. Neither is yours: bet on the one that you think "
                   "will come closer to 9 points.",
                   "បៀ|ចែក|ជា|ពីរ|ខាង គឺ|អ្នកលេង និង|មេ។ ភ្នាល់|លើ|ខាង|ដែល|អ្នក|គិត|ថា|នឹង|ជិត 9 ពិន្ទុ|ជាង។"));
    page.row(inARow({chip(76, purple, "500"), chip(76, accent, "1K", true), chip(76, teal, "10K")}, 84),
             translated("Choose a chip and tap a field while the clock runs. Yellow is your bet, white the "
                        "whole table's.",
                        "ជ្រើស|ឈីប រួច|ចុច|លើ|ប្រអប់|មុន|ពេល|អស់|ម៉ោង។ លេខ|លឿង|ជា|ប្រាក់|ភ្នាល់|របស់|អ្នក លេខ|ស|ជា|សរុប។"));
    page.paragraph(translated("Rebet repeats your bets of the last round. Double places your bets once more.",
                              "«ដដែល» ភ្នាល់|ដូច|ជុំ|មុន។ «ទ្វេដង» ដាក់|ប្រាក់|ភ្នាល់|របស់|អ្នក|ម្ដង|ទៀត។"));

    page.heading(translated("What the bets pay", "អត្រា|សង"));
    page.row(payout(blue, translated("baccarat_player"), "1 : 1"),
             translated("Player has more points. A bet of 100 wins 100.",
                        "អ្នកលេង|មាន|ពិន្ទុ|ច្រើន|ជាង។ ភ្នាល់ 100 ឈ្នះ 100។"));
    // The rate stands here twice, as odds and as 95 for a bet of 100, in both languages.
    page.row(
        payout(red, translated("baccarat_banker"), "0.95 : 1"),
        translated("Banker has more points. A bet of 100 wins 95.", "មេ|មាន|ពិន្ទុ|ច្រើន|ជាង។ ភ្នាល់ 100 ឈ្នះ 95។"));
    page.row(payout(accent, translated("baccarat_tie"), "8 : 1"),
             translated("Both have the same points. Bets on Player and Banker then come back.",
                        "ពិន្ទុ|ស្មើ|គ្នា។ ប្រាក់|ភ្នាល់|លើ|អ្នកលេង|និង|មេ|ត្រូវ|សង|វិញ។"));
    // One row for the pair bets of both sides, hence neither blue nor red.
    page.row(
        payout(purple, translated("PAIR", "គូ"), "11 : 1"),
        translated("The first two cards of that hand have the same rank, such as two kings, whoever wins.",
                   "បៀ|ពីរ|សន្លឹក|ដំបូង|របស់|ខាង|នោះ|ដូច|គ្នា ដូចជា K ពីរ ទោះ|ខាង|ណា|ឈ្នះ|ក៏|ដោយ។"));
}

// Only explains the rules; nothing here computes them. The sample cards must fit the sentence
// beside them.
void explainCards(GuidePage& page) {
    page.heading(translated("Points", "ពិន្ទុ"));
    page.row(cards({{1, "co"}, {2, "bich"}, {5, "ro"}, {9, "tep"}}),
             translated("An ace counts 1, the cards 2 to 9 their number.",
                        "A ស្មើ 1 ពិន្ទុ។ បៀ 2 ដល់ 9 ស្មើ|លេខ|របស់|វា។"));
    page.row(cards({{10, "co"}, {11, "bich"}, {12, "ro"}, {13, "tep"}}),
             translated("10, J, Q and K count nothing.", "10 J Q និង K ស្មើ 0 ពិន្ទុ។"));
    page.row(
        cards({{8, "co"}, {9, "bich"}}),
        translated("Only the last digit of the sum counts. An 8 and a 9 add up to 17, so they make 7 points.",
                   "រាប់|តែ|ខ្ទង់|ចុងក្រោយ|នៃ|ផលបូក៖ 8 + 9 = 17 គឺ 7 ពិន្ទុ។"));

    page.heading(translated("The third card", "សន្លឹក|ទី|បី"));
    page.paragraph(translated(
        "You have nothing to decide. If either hand has 8 or 9 points, nobody draws. Otherwise Player draws "
        "a card with 0 to 5 points and stands with 6 or 7. If Player stands, Banker follows the same rule.",
        "អ្នក|មិន|បាច់|សម្រេច|ទេ។ បើ|ខាង|ណា|មួយ|បាន 8 ឬ 9 ពិន្ទុ គ្មាន|ខាង|ណា|ហូត|ទេ។ ក្រៅ|ពី|នេះ អ្នកលេង|ហូត|ពេល|មាន 0 ដល់ "
        "5 ពិន្ទុ។ បើ|អ្នកលេង|មិន|ហូត មេ|ហូត|ពេល|មាន 0 ដល់ 5។"));
    // An example: Banker has 4 and Player has drawn an 8. That isn't within 2 to 7, so Banker
    // stands.
    page.paragraph(translated(
        "If Player has drawn, Banker always draws with 0 to 2 points. With 3 he draws unless Player's third "
        "card is an 8, with 4 against 2 to 7, with 5 against 4 to 7, and with 6 against 6 or 7.",
        "បើ|អ្នកលេង|បាន|ហូត មេ|តែងតែ|ហូត|ពេល|មាន 0 ដល់ 2 ពិន្ទុ។ មេ|មាន 3 ហូត លើកលែង|តែ|សន្លឹក|ទី|បី|របស់|អ្នកលេង|ជា 8។ "
        "មាន 4 ហូត|បើ|ជា 2 ដល់ 7។ មាន 5 ហូត|បើ|ជា 4 ដល់ 7។ មាន 6 ហូត|បើ|ជា 6 ឬ 7។"));
}

void explainRoads(GuidePage& page) {
    page.heading(translated("history"));
    // Made by the same bead() as the road maps, but drawn at 52 instead of enlarged from 26, so
    // the edges stay sharp.
    page.row(inARow({bead(red, "B", false, false, 52), bead(blue, "P", false, false, 52),
                     bead(accent, "T", false, false, 52)},
                    72),
             translated("Tap the box at the top right to see the results of this shoe: B for Banker, P for "
                        "Player, T for a tie. A dot marks a pair.",
                        "ចុច|ប្រអប់|ខាង|លើ|ស្ដាំ ដើម្បី|មើល|លទ្ធផល៖ B មេ P អ្នកលេង T ស្មើ។ ចំណុច|តូច|គឺ|គូ។"));
    page.paragraph(translated(
        "The big road starts a new column when the winner changes. The three small roads are red where the "
        "big road repeats itself and blue where it doesn't. None of them foretells the next hand.",
        "ផ្លូវ|ធំ|ចាប់ផ្ដើម|ជួរ|ថ្មី ពេល|អ្នក|ឈ្នះ|ប្ដូរ។ ផ្លូវ|តូចៗ|ទាំង|បី ពណ៌|ក្រហម|ពេល|ផ្លូវ|ធំ|ដើរ|ដដែល ពណ៌|ខៀវ|ពេល|ខុស|ពី|មុន។ "
        "វា|មិន|ទាយ|លទ្ធផល|បន្ទាប់|ទេ។"));
}

}  // namespace

// Pictures without translated words are written once, above; whatever calls translated() or
// isSecondLanguage() belongs into the block for both languages.
void make(const Folder& folder) {
    folder.picture(path + "baccarat_table2.jpg", backdrop());
    folder.picture(path + "chip_table.png", chipTray(210, 84));
    folder.picture(path + "card_deck_left.png", cardShoe(150, 84, true));
    folder.picture(path + "card_deck_right.png", cardShoe(150, 84, false));
    folder.picture(path + "light01.png", gateLight(largeWidth, largeHeight, sideShape()));
    folder.picture(path + "light02.png", gateLight(smallWidth, smallHeight, pairShape()));
    folder.picture(path + "light03.png", gateLight(smallWidth, smallHeight, tieShape()));
    folder.picture(path + "bet_border.png", rimmed(130, 38, 17));
    folder.picture(path + "b_score.png", rimmed(60, 60, 16));
    folder.picture(path + "mini_result_box.png", resultBox());
    makeRoads(folder);

    folder.inBothLanguages([&] {
        folder.picture(path + "o_cuoc.png", gates());
        folder.picture(path + "player.png", plaque(170, 44, blue, translated("baccarat_player")));
        folder.picture(path + "banker.png", plaque(170, 44, red, translated("baccarat_banker")));
        // A new page for each language, or the second text would follow the first. The calls below
        // set the order of the chapters.
        GuidePage page;
        explainBets(page);
        explainCards(page);
        explainRoads(page);
        folder.picture(path + "baccaratrule.png", page.picture());
    });
}
