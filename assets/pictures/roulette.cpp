// The Roulette table.
#include "assets/paint/table.h"
#include "assets/pictures/shared/casino.h"
#include "assets/pictures/shared/guide.h"

namespace {

using namespace palette;

Colour numberColour(int number) {
    constexpr int reds[] = {1, 3, 5, 7, 9, 12, 14, 16, 18, 19, 21, 23, 25, 27, 30, 32, 34, 36};
    // Whatever isn't in the list counts as black, and that includes 0. betBoard therefore gives
    // zero its own colour and never asks for it here.
    return std::ranges::find(reds, number) != std::end(reds) ? red : pocketBlack;
}

// Zero at the left, three rows of twelve, then columns, dozens and the even chances.
Canvas betBoard() {
    // The width is 63 for zero, twelve columns of 75 and one more of 75 for the row bets: 1038.
    // The height is five rows of 63: 315. The cells below repeat these numbers, so a change has to
    // be made in all of them.
    Canvas canvas(1038, 315);
    canvas.fill(box(0, 0, 1038, 189, 8), faded(goldLight, 0.85));
    // The second gold plate starts at 186, 3 above the end of the first, so no gap opens between
    // the two. Both lie under the cells and show only where these leave them free.
    canvas.fill(box(63, 186, 900, 129, 8), faded(goldLight, 0.85));
    cell(canvas, 0, 0, 63, 188, accent, "0", 44);
    for (int column = 0; column < 12; column++) {
        for (int row = 0; row < 3; row++) {
            // Counts upwards from the bottom row: the first column holds 3, 2, 1 from the top, the
            // last 36, 35, 34.
            const int number = column * 3 + 3 - row;
            cell(canvas, 63 + column * 75, row * 63, 75, 63, numberColour(number), std::to_string(number));
        }
    }
    for (int row = 0; row < 3; row++) cell(canvas, 963, row * 63, 75, 63, felt, "2:1", 26);
    const char* dozens[] = {"1 - 12", "13 - 24", "25 - 36"};
    // Each dozen is 300 wide, the width of four columns, and so stands exactly below its own
    // twelve numbers.
    for (int i = 0; i < 3; i++) cell(canvas, 63 + i * 300, 189, 300, 63, felt, dozens[i], 28);
    const std::string even = upperCase(translated("xocdia_chan")), odd = upperCase(translated("xocdia_le"));
    const std::string chances[] = {"1 - 18", even, "", "", odd, "19 - 36"};
    for (int i = 0; i < 6; i++) {
        // Six cells of 150 span the same 900 as the twelve columns. The third and fourth stand for
        // red and black and get a diamond as their sign.
        cell(canvas, 63 + i * 150, 252, 150, 63, i == 2 ? red : i == 3 ? pocketBlack : felt, chances[i], 26);
        if (i == 2 || i == 3)
            sign(canvas, icon::diamond().scaled(0.42).moved(138 + i * 150, 283),
                 i == 2 ? lighter(red, 0.6) : gray, 1);
    }
    return canvas;
}

Canvas wheelFrame() {
    Canvas canvas(620, 620);
    const Shape rim = circle(310, 310, 302), track = circle(310, 310, 278);
    lift(canvas, rim, 3);
    canvas.fill(rim, Ink::slanted({lighter(wood, 0.3), wood, woodDark}));
    canvas.inner(rim, faded(white, 0.5), 4, 0, 4);
    metal(canvas, ring(310, 310, 281, 7), 2);
    canvas.fill(track, Ink::slanted({woodDark, wood, lighter(wood, 0.15)}));
    canvas.inner(track, faded(night, 0.8), 16, 0, 8);
    for (int i = 0; i < 8; i++) {
        // The order matters. The stud is first moved up by 239 from zero, then turned about zero,
        // which carries it around the circle and tilts it along, and only then moved to the
        // wheel's centre. Turned before the first move, all eight would end up at the same place.
        const Shape stud =
            icon::diamond().scaled(0.16, 0.24).moved(0, -239).turned(i * 45 + 22.5).moved(310, 310);
        lift(canvas, stud, 2);
        metal(canvas, stud, 1.5);
    }
    canvas.fill(ring(310, 310, 252, 1.5), faded(goldLight, 0.35));
    // A shadow for the rotor, which is a separate picture cut to the same radius of 224. Change
    // both together.
    canvas.shadow(circle(310, 310, 224), faded(night, 0.8), 6, 0, 2);
    return canvas;
}

// A number's badge; the black ones also shade the cells that have lost.
Canvas tile(int width, int height, Colour colour) {
    Canvas canvas(width, height);
    // Moved in by half a pixel on each side; there is no room for an outer shadow, as the tile
    // fills its cell.
    const Shape shape = box(0.5, 0.5, width - 1, height - 1, 6);
    canvas.fill(shape, Ink::down({lighter(colour, 0.15), colour, darker(colour, 0.2)}));
    canvas.inner(shape, faded(white, 0.45), 2);
    return canvas;
}

// The part that turns. The table expects the 4, which comes fourth after zero, at 1.5 degrees.
Canvas rotor() {
    // The wheel has 37 pockets of about 9.73 degrees. Four of them make 38.92, so the wheel is
    // turned by -37.42 to bring the fourth to 1.5. Changing this without the table would make the
    // ball stop at the wrong number.
    constexpr double turn = 1.5 - 4 * 360.0 / 37;
    Canvas canvas(452, 452);
    canvas.inside(circle(226, 226, 224), [&] { canvas.put(rouletteWheel(1080), 226, 226, 0.5, turn); });
    return canvas;
}

Canvas ball() {
    Canvas canvas(26, 26);
    canvas.shadow(circle(13, 13, 10), faded(night, 0.7), 2);
    canvas.fill(circle(13, 13, 9.5), Ink::round({white, white, rgb(0x9aa2c4)}, 0.35, 0.3, 0.8));
    return canvas;
}

// The left half. The table runs on beyond the screen, so that the board and the wheel can slide along it.
Canvas backdrop() {
    Canvas half(640, 720);
    // The table runs from -200 to 1480, so its middle is x = 640, the right edge of this half, and
    // the lamp hangs there too. Off that line, the two halves would no longer match.
    half.put(tableScene(box(-200, -46, 1680, 778, 90), {.felt = darker(felt, 0.15), .lamp = {{640, 330}}}), 0,
             0);
    return half;
}

Canvas spinButton() {
    Canvas canvas = button(210, 92, accent, 26);
    // The wheel is put at 48 and the word centred at 140, so they stand side by side.
    canvas.put(rouletteWheel(128), 48, 43, 0.5);
    sign(canvas, fittedLetters(translated("SPIN", "បង្វិល"), 140, 43, 38, 104), white, 1.5);
    return canvas;
}

// --- The guide

// A piece of the board from 16 on, with a chip so many cells right of its upper left corner and
// below it. The numbers that the chip doesn't cover are dark.
GuidePage::Drawing insideBet(Spot chipAt, std::vector<int> covered) {
    // Captures copies, because the drawing may run after this function has returned and its
    // parameters are gone.
    return [=](Canvas& canvas) {
        constexpr int columns = 3;
        constexpr double width = 62, height = 25;
        // Puts the nine cells around x = 0 and slightly above y = 0: the corner is at -93, -40.5.
        const Spot corner = {-columns * width / 2, -1.5 * height - 3};
        for (int i = 0; i < 3 * columns; i++) {
            // The same order as on the board, upwards within a column: 16 is at the bottom left,
            // 18 above it, and 20 in the very middle.
            const int column = i / 3, row = 2 - i % 3, number = 16 + i;
            canvas.faint(std::ranges::count(covered, number) ? 1 : 0.25, [&] {
                cell(canvas, corner.x + column * width, corner.y + row * height, width, height,
                     numberColour(number), std::to_string(number), 17);
            });
        }
        // The chip's place is counted in cells, so a whole number lies on a line and a half in the
        // middle of a cell. It is painted after the cells and outside the dimming, so it stays
        // bright.
        canvas.put(chip(64, gold), corner.x + chipAt.x * width, corner.y + chipAt.y * height, 0.3);
    };
}

GuidePage::Drawing outsideBets(std::vector<std::pair<Colour, std::string>> cells) {
    return [=](Canvas& canvas) {
        constexpr double width = 124;
        for (size_t i = 0; i < cells.size(); i++)
            cell(canvas, (i - cells.size() / 2.0) * width, -26, width, 52, cells[i].first, cells[i].second,
                 24);
    };
}

Canvas guide() {
    GuidePage page;
    const auto addBet = [&page](const GuidePage::Drawing& drawing, const std::string& text,
                                const char* odds) {
        // Copies the drawing and the pointer to the odds. The pointer stays good because every
        // call below passes a literal.
        const auto withOdds = [=](Canvas& canvas) {
            drawing(canvas);
            title(canvas, letters(odds, 736, 0, 36, Face::black, 1), gold, 1.4);
        };
        page.row(withOdds, text);
    };
    page.heading(translated("How to play", "របៀប|លេង"));
    page.paragraph(translated("1. Choose a chip, and tap the board wherever you want to lay one.",
                              "1. ជ្រើស|ឈីប រួច|ចុច|លើ|តារាង|កន្លែង|ដែល|អ្នក|ចង់|ដាក់។"));
    page.paragraph(translated("2. Press Bet. Only then do your chips count; before, Clear takes them back.",
                              "2. ចុច «ភ្នាល់» ទើប|ឈីប|ត្រូវ|បាន|រាប់។ មុន|នោះ ចុច «សម្អាត» ដើម្បី|ដក|វិញ។"));
    page.paragraph(translated("3. Press Spin, or wait. Every bet that covers the ball's number wins.",
                              "3. ចុច «បង្វិល» ឬ|រង់ចាំ។ ការ|ភ្នាល់|ណា|ដែល|មាន|លេខ|បាល់|ឈប់ គឺ|ឈ្នះ។"));
    page.heading(translated("Bets on numbers, and what they pay", "ភ្នាល់|លើ|លេខ និង|ការ|សង"));
    // A chip at 1.5 would lie in the middle of the cell and on its number; 1.78 moves it to the
    // right.
    addBet(insideBet({1.78, 1.5}, {20}), translated("One number.", "លេខ|មួយ។"), "35 : 1");
    addBet(insideBet({1, 1.5}, {17, 20}),
           translated("Two: the line between them.", "លេខ|ពីរ៖ លើ|បន្ទាត់|កណ្ដាល។"), "17 : 1");
    // The grid is 3 cells high, so 3.08 places the chip on its lower edge. There 1.5 means one
    // column, while 1 in the bet of six lies between two columns.
    addBet(insideBet({1.5, 3.08}, {19, 20, 21}),
           translated("Three: the line below them.", "លេខ|បី៖ លើ|បន្ទាត់|ខាង|ក្រោម។"), "11 : 1");
    addBet(insideBet({1, 1}, {17, 18, 20, 21}),
           translated("Four: the corner where they meet.", "លេខ|បួន៖ លើ|ជ្រុង|រួម។"), "8 : 1");
    addBet(insideBet({1, 3.08}, {16, 17, 18, 19, 20, 21}),
           translated("Six: the corner below them.", "លេខ|ប្រាំមួយ៖ លើ|ជ្រុង|ខាង|ក្រោម។"), "5 : 1");
    page.heading(translated("Bets on groups, and what they pay", "ភ្នាល់|លើ|ក្រុម និង|ការ|សង"));
    addBet(outsideBets({{felt, "1 - 12"}, {felt, "2:1"}}),
           translated("A dozen, or a row of twelve.", "ដប់ពីរ|លេខ ឬ|មួយ|ជួរ។"), "2 : 1");
    addBet(outsideBets({{red, ""}, {pocketBlack, ""}}), translated("Red or black.", "ក្រហម ឬ|ខ្មៅ។"), "1 : 1");
    // The same keys as on the board, so the guide shows the words that the player sees there.
    addBet(outsideBets(
               {{felt, upperCase(translated("xocdia_chan"))}, {felt, upperCase(translated("xocdia_le"))}}),
           translated("Even or odd.", "គូ ឬ|សេស។"), "1 : 1");
    addBet(outsideBets({{felt, "1 - 18"}, {felt, "19 - 36"}}), translated("Low or high.", "តូច ឬ|ធំ។"),
           "1 : 1");
    page.paragraph(
        translated("On 0, all bets on groups lose. A winning bet also comes back to you. One place "
                   "takes up to 200 times the table's bet.",
                   "ចេញ|លេខ 0 ការ|ភ្នាល់|លើ|ក្រុម|ចាញ់|ទាំងអស់។ ពេល|ឈ្នះ អ្នក|ទទួល|ដើម|វិញ|ដែរ។ "
                   "មួយ|កន្លែង|ដាក់|បាន|ដល់ 200 ដង|នៃ|ប្រាក់|ភ្នាល់|របស់|តុ។"));
    page.paragraph(translated("Double lays this round's bets once more, Repeat those of the last round.",
                              "«ទ្វេដង» ដាក់|ការ|ភ្នាល់|ជុំ|នេះ|ម្ដង|ទៀត។ «ដដែល» ដាក់|ដូច|ជុំ|មុន។"));
    return page.picture();
}

}  // namespace

void make(const Folder& folder) {
    const std::string path = "img/game/roulette/";
    folder.picture(path + "background.jpg", backdrop());
    folder.picture(path + "bkg_his.png", field(110, 60, faded(night, 0.7), 14));
    folder.picture(path + "bkg_time.png", plate(150, 80, raised, 20));
    // The still part of the wheel; the picture without the 0 is the one that turns inside it.
    folder.picture(path + "bkg_roullte_0.png", wheelFrame());
    folder.picture(path + "bkg_roullte.png", rotor());
    // These two have the sizes of the board's cells, 63 by 188 for zero and 75 by 63 for the
    // others. They must follow when betBoard changes.
    folder.picture(path + "border_green_0.png", frame(63, 188, goldLight, 4, 6));
    folder.picture(path + "border_green_1.png", frame(75, 63, goldLight, 4, 6));
    folder.picture(path + "icon_ball.png", ball());
    folder.picture(path + "icon_black.png", tile(62, 62, pocketBlack));
    folder.picture(path + "icon_green.png", tile(62, 62, accent));
    folder.picture(path + "icon_red.png", tile(62, 62, red));
    folder.picture(path + "icon_0.png", tile(63, 188, pocketBlack));
    folder.picture(path + "icon_his.png", signPicture(80, 50, icon::history(), gold));
    folder.picture(path + "icon_rou.png", rouletteWheel(80));
    // These three pictures contain translated words, so they are drawn anew for each language;
    // those above need only one version.
    folder.inBothLanguages([&] {
        folder.picture(path + "bkg_table_bet.png", betBoard());
        folder.picture(path + "btn_spin.png", spinButton());
        folder.picture(path + "rouletteRule.png", guide());
    });
}
