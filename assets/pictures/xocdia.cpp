// The table of the bowl with four coins.
#include "Classes/games/xocdia/board.h"
#include "assets/pictures/shared/guide.h"

namespace {

using namespace palette;
using namespace xocdia;

// Paints the table of the bowl with four coins: the board with its doors, the lights for doors
// that win, plate, bowl, clock, coins, history and rules. The places, sizes and winning throws of
// the doors come from doorBox and doorRules, so the board follows the rules of the game. One coin
// painter serves the single coins, the doors, the history and the guide, which keeps a coin
// looking the same everywhere. The entry at the end saves each picture under this path, and the
// guide once per language.
const std::string path = "img/game/xocdia/";
// Shared by the doors and their lights, so that a light follows the corners of its door.
constexpr double doorRadius = 18;
// Indexed by door number, so the order must match that of doorRules.
constexpr Colour doorColours[doorCount] = {red, blue, red, blue, blue, red};  // even or odd
constexpr Colour roadGround = mix(slate, raised, 0.25);                       // both coins stand out from it

// --- Coins

void paintCoin(Canvas& canvas, double x, double y, double radius, bool isWhite) {
    const Shape disc = circle(x, y, radius);
    // Shadow and lines are fractions of the radius, so a coin of 8 has the proportions of one of
    // 24, whose lift is 2.
    lift(canvas, disc, radius / 12);
    canvas.fill(disc, isWhite ? Ink::round({white, white, mist}, 0.4, 0.3, 0.75)
                              : Ink::round({lighter(cardBlack, 0.22), cardBlack, black}, 0.4, 0.3, 0.75));
    // A line of 0.08 at 0.96 covers 0.92 to 1 of the radius and so ends exactly at the coin's
    // edge.
    canvas.fill(circle(x, y, radius * 0.96).line(radius * 0.08), isWhite ? white : faded(goldLight, 0.6));
    canvas.fill(circle(x, y, radius * 0.64).line(radius * 0.06), faded(isWhite ? slate : white, 0.3));
}

Canvas coinPicture(bool isWhite) {
    Canvas canvas(54, 54);
    // The coin sits 1 above the middle, which leaves 2 free above it and 4 below for its shadow.
    paintCoin(canvas, 27, 26, 24, isWhite);
    return canvas;
}

// Four in a row from `left` on, the commoner colour first.
void coinRow(Canvas& canvas, double left, double y, double radius, int whites) {
    for (int i = 0; i < coinCount; i++) {
        // With 3 whites the row is white, white, white, black; with 1 it is black, black, black,
        // white. With 0 the second test is never met, so all four are black. Two of each start
        // with white.
        const bool isWhite = whites >= 2 ? i < whites : i >= coinCount - whites;
        // Centres are 2.25 radii apart, so a quarter of a radius stays free between coins. The
        // whole row is 8.75 radii wide.
        paintCoin(canvas, left + radius + i * (2.25 * radius), y, radius, isWhite);
    }
}

// --- Doors, each from its upper left corner

std::string oddsOf(int door) {
    // Odds are kept as whole halves, which avoids rounding: 7 gives "x3.5", 2 gives "x1" and 28
    // gives "x14".
    const int halves = doorRules[door].halves;
    return "x" + std::to_string(halves / 2) + (halves % 2 ? ".5" : "");
}

void paintDoor(Canvas& canvas, int door) {
    const auto [width, height] = doorBox(door).size;
    const bool isLarge = door == even || door == odd;
    const Colour colour = darker(doorColours[door], isLarge ? 0.2 : 0.34);
    const Shape shape = box(0, 0, width, height, doorRadius);
    canvas.fill(shape, Ink::round({lighter(colour, 0.12), colour, darker(colour, 0.4)}, 0.5, 0.5, 0.62));
    // Head and foot are plain boxes, so the clip is needed to keep them inside the rounded
    // corners.
    canvas.inside(shape, [&] {
        canvas.fill(box(0, 0, width, doorHead), isLarge ? faded(night, 0.3) : faded(white, 0.14));
        canvas.fill(box(0, doorHead, width, 1), faded(goldLight, 0.4));
        canvas.fill(box(0, height - doorFoot, width, doorFoot), faded(night, 0.3));
    });
    canvas.inner(shape, faded(night, 0.5), 8, 0, 2);
    canvas.fill(box(1.2, 1.2, width - 2.4, height - 2.4, doorRadius - 1).line(2.4),
                Ink::down({goldLight, gold, goldDark}));
    // The lotus stands in the middle of the field between head and foot, not in the middle of the
    // whole door.
    const double headY = doorHead / 2 + 1, middleY = (doorHead + height - doorFoot) / 2;
    sign(canvas, letters(oddsOf(door), width - doorPadding, headY, 28, Face::black, 1), goldLight, 1.5);

    std::vector<int> winning;
    // Collects the winning numbers of whites in rising order, so the throws appear in that order
    // too.
    for (int whites = 0; whites <= coinCount; whites++) {
        if (doorRules[door].winsWith[whites]) winning.push_back(whites);
    }
    canvas.faint(0.12, [&] { canvas.at(width / 2, middleY, 0.36, 0, [&] { lotus(canvas, white); }); });
    // A side door shows one throw as a row and is then finished. front() needs at least one
    // winning number, so a side door without one must not occur in doorRules.
    if (!isLarge) return coinRow(canvas, doorPadding, headY, 14, winning.front());

    // Every throw that wins, between the name and the odds, where no chip lies.
    for (size_t i = 0; i < winning.size(); i++) {
        // Spreads the throws evenly about 0.58 of the width: three stand at -52, 0 and 52 from
        // there, two at -26 and 26.
        const double x = 0.58 * width + 52 * (i - (winning.size() - 1) / 2.0);
        canvas.fill(box(x - 21, headY - 19, 42, 38, 10), faded(white, 0.2));
        // Two by two: k % 2 chooses the column and k < 2 the upper row. The first coins are the
        // white ones, so with 3 whites the lower right is black.
        for (int k = 0; k < coinCount; k++)
            paintCoin(canvas, x + (k % 2 ? 9 : -9), headY + (k < 2 ? -8.5 : 8.5), 8, k < winning[i]);
    }
}

Canvas boardPicture() {
    Canvas canvas(int(boardSize.width), int(boardSize.height));
    for (int door = 0; door < doorCount; door++) {
        const engine::Rect place = doorBox(door);
        // The board's coordinates count upwards and the canvas counts downwards, so a door whose
        // top is at the board's full height starts at y = 0. Moving the origin there lets
        // paintDoor draw from its own corner.
        canvas.at(place.left(), boardSize.height - place.top(), 1, 0, [&] { paintDoor(canvas, door); });
    }
    return canvas;
}

// Only its edge shines: the chips below stay readable.
Canvas doorLight(engine::Size size) {
    Canvas canvas(int(size.width), int(size.height));
    const Shape shape = box(0, 0, size.width, size.height, doorRadius);
    // Two glows lie on each other, a wide one and a narrow one, so the light grows stronger
    // towards the edge.
    for (const double blur : {22.0, 10.0}) canvas.inner(shape, gold, blur);
    canvas.fill(box(2.5, 2.5, size.width - 5, size.height - 5, doorRadius - 2).line(5),
                lighter(goldLight, 0.5));
    return canvas;
}

// --- Plate and bowl, from above

Canvas platePicture() {
    Canvas canvas(196, 196);
    // The difference of 9 between the radii is the metal rim that stays visible round the well.
    const Shape rim = circle(98, 98, 88), well = circle(98, 98, 79);
    lift(canvas, rim, 3, 0.6);
    metal(canvas, rim, 3);
    canvas.fill(well, Ink::round({lighter(red, 0.15), red, darker(red, 0.45)}));
    canvas.inner(well, faded(night, 0.6), 8, 0, 5);
    return canvas;
}

Canvas bowlPicture() {
    Canvas canvas(270, 270);
    canvas.at(135, 135, 1, 0, [&] {
        const Shape dome = circle(0, 0, 120);
        lift(canvas, dome, 5, 0.6);
        canvas.fill(dome, Ink::round({white, sheet, mist, slate}, 0.42, 0.34, 0.72));
        // The blue band covers radii 96.5 to 111.5. The gold lines at 95 and 113 are 3 wide, so
        // they touch it on both sides without a gap.
        canvas.fill(circle(0, 0, 104).line(15), Ink::slanted({blue, darker(blue, 0.45)}));
        for (const double radius : {95.0, 113.0}) canvas.fill(circle(0, 0, radius).line(3), gold);
        // A petal reaches from 60 to 89 above the centre. Twelve turns of 30 degrees close the
        // wreath between the knob, which ends at 54, and the band.
        const Shape petal = svg("M0 -60 C13 -68 10 -80 0 -89 C-10 -80 -13 -68 0 -60 Z");
        for (int i = 0; i < 12; i++) canvas.fill(petal.turned(i * 30), faded(blue, 0.7));
        canvas.inner(dome, faded(night, 0.4), 12, 0, -8);
        lift(canvas, circle(0, 0, 54), 3);
        metal(canvas, circle(0, 0, 54), 3);
        sunk(canvas, circle(0, 0, 43), sheet);
        canvas.at(0, 0, 0.33, 0, [&] { lotus(canvas, blue); });
    });
    return canvas;
}

Canvas clockPicture() {
    Canvas canvas(84, 84);
    lift(canvas, circle(42, 42, 37), 2);
    metal(canvas, circle(42, 42, 37), 2);
    // The face stays empty: no hand or number is painted here.
    canvas.fill(circle(42, 42, 31), Ink::down({white, sheet}));
    canvas.inner(circle(42, 42, 31), faded(night, 0.35), 3, 0, 2);
    return canvas;
}

// --- The history

constexpr int roadCell = 15, roadHeight = 6 * roadCell;

Canvas countsPlate() {
    Canvas canvas(128, roadHeight);
    canvas.fill(box(8, roadHeight / 2.0, 112, 1), faded(white, 0.15));
    for (const bool isWhite : {false, true}) {
        // 0.28 and 0.72 lie equally far from the middle, which puts the coins at 25.2 and 64.8, on
        // either side of the line at 45.
        const double y = roadHeight * (isWhite ? 0.72 : 0.28);
        canvas.fill(circle(15, y, 11), roadGround);
        paintCoin(canvas, 15, y, 8, isWhite);
    }
    return canvas;
}

Canvas roadColumn() {
    // One cell wide and six cells high, 15 by 90. It has the height of the counts plate, so the
    // two can stand side by side.
    Canvas canvas(roadCell, roadHeight);
    canvas.fill(roadGround);
    // The line is on the left only, because the next column brings the one on the right. The lines
    // across start at 1, so the translucent inks do not add up where they would cross.
    canvas.fill(box(0, 0, 1, roadHeight), faded(night, 0.25));
    for (int y = 0; y < roadHeight; y += roadCell) canvas.fill(box(1, y, roadCell, 1), faded(night, 0.25));
    return canvas;
}

// --- The rules

GuidePage::Drawing throws(std::vector<int> whites) {
    // The list is captured by value, because the drawing is called after this function has
    // returned.
    return [=](Canvas& canvas) {
        // Three rows need smaller coins. With a radius of 11 they stand 26.4 apart and reach 37.4
        // from the middle; two rows of 16 reach 35.2. Both fit the 42 that the box offers.
        const double radius = whites.size() > 2 ? 11 : 16, pitch = 2.4 * radius;
        canvas.fill(box(-90, -42, 180, 84, 12), roadGround);
        // The rows are centred both ways: -4.375 radii is half of a row's 8.75.
        for (size_t i = 0; i < whites.size(); i++)
            coinRow(canvas, -4.375 * radius, pitch * (i - (whites.size() - 1) / 2.0), radius, whites[i]);
    };
}

Canvas guide() {
    GuidePage page;
    page.heading(translated("How to play", "របៀប|លេង"));
    page.paragraph(
        translated("The dealer shakes four coins, white on one side and black on the other. Choose a chip. "
                   "While the clock "
                   "runs, each tap on a field bets that chip at once.",
                   "អ្នក|ចែក|ក្រឡុក|កាក់|បួន ដែល|ម្ខាង|ស ម្ខាង|ខ្មៅ។ ជ្រើស|ឈីប|មួយ។ ពេល|នាឡិកា|កំពុង|ដើរ ចុច|លើ|ប្រអប់|ម្ដង "
                   "គឺ|ភ្នាល់|ឈីប|នោះ|ភ្លាម។"));
    page.heading(translated("What you win", "ប្រាក់|ឈ្នះ"));
    // Odds and throws are written out here and not read from doorRules, so a change of the rules
    // has to be repeated in these rows and in both languages.
    page.row(throws({0, 2, 4}), translated("x1, Even: 0, 2 or 4 coins are white.", "x1 គូ៖ កាក់|ស 0, 2 ឬ 4។"));
    page.row(throws({1, 3}), translated("x1, Odd: 1 or 3 coins are white.", "x1 សេស៖ កាក់|ស 1 ឬ 3។"));
    page.row(throws({3, 1}), translated("x3.5: three coins of one colour, as on your field.",
                                        "x3.5៖ កាក់|បី|ពណ៌|ដូច|គ្នា ដូច|លើ|ប្រអប់|របស់|អ្នក។"));
    page.row(throws({0, 4}), translated("x14: all four of one colour, as on your field.",
                                        "x14៖ កាក់|ទាំង|បួន|ពណ៌|ដូច|គ្នា ដូច|លើ|ប្រអប់|របស់|អ្នក។"));
    // The example adds the stake to the win: 100 * 3.5 = 350, and 100 more makes 450.
    page.paragraph(
        translated("A bet that wins also comes back: 100 at x3.5 brings you 450. On a field, the gold number "
                   "is your bet, "
                   "the white one the sum of all bets. The dots below the table are the last results.",
                   "ពេល|ឈ្នះ អ្នក|បាន|ប្រាក់|ភ្នាល់|មក|វិញ|ដែរ៖ ភ្នាល់ 100 ឈ្នះ x3.5 ទទួល|បាន 450។ លើ|ប្រអប់ លេខ|ពណ៌|មាស|"
                   "ជា|ប្រាក់|ភ្នាល់|របស់|អ្នក លេខ|ពណ៌|ស|ជា|ប្រាក់|ភ្នាល់|សរុប។ ចំណុច|នៅ|ក្រោម|តុ|ជា|លទ្ធផល|ចុង|ក្រោយ។"));
    return page.picture();
}

}  // namespace

void make(const Folder& folder) {
    folder.picture(path + "table.png", boardPicture());
    // The two lights have the sizes of the large and the side doors, so a change of either size
    // needs new pictures.
    folder.picture(path + "khungwin1.png", doorLight(largeDoor));
    folder.picture(path + "khungwin2.png", doorLight(sideDoor));
    folder.picture(path + "plate.png", platePicture());
    folder.picture(path + "bowl.png", bowlPicture());
    folder.picture(path + "time.png", clockPicture());
    folder.picture(path + "black.png", coinPicture(false));
    folder.picture(path + "white.png", coinPicture(true));
    folder.picture(path + "titleHis.png", countsPlate());
    folder.picture(path + "tabHis.png", roadColumn());
    folder.inBothLanguages([&] { folder.picture(path + "guide.png", guide()); });
}
