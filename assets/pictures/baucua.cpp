// The three-dice table.
#include "Classes/games/baucua/board.h"
#include "Classes/games/baucua/rules.h"
#include "assets/pictures/shared/guide.h"

namespace {

using namespace palette;
using namespace baucua;

// Draws the dice table with its betting gates, the dice, the history panels and the guide. Places
// and sizes of gates come from gateLayout and their faces from gateTags, so the pictures follow
// the board's own rules. A gate is drawn round 0, 0, and the caller first moves the canvas to
// where it belongs. Gates before firstUprightGate are painted into the table picture, while those
// from it on become pictures of their own.
const std::string path = "img/game/tavrek/";
// In the order of the faces, which count from 1: face 1 is red, face 6 teal. colourOf subtracts
// the 1, so a face outside 1 to 6 would read beyond the array.
constexpr Colour faceColours[] = {red, blue, accent, pink, orange, teal};
constexpr double gateRadius = 16;

Colour colourOf(int face) {
    return darker(faceColours[face - 1], 0.22);
}

// --- Gates, each round 0, 0

Shape gateShape(const GateLayout& gate, double inset = 0) {
    // The inset comes off both sides, hence twice, and the corner radius shrinks by the same
    // amount so that inner and outer outlines stay parallel: an inset of 3 gives a radius of 13.
    // It must stay below gateRadius.
    const double width = gate.size.width - 2 * inset, height = gate.size.height - 2 * inset;
    return box(-width / 2, -height / 2, width, height, gateRadius - inset);
}

void gateGround(Canvas& canvas, const GateLayout& gate, const Ink& ink) {
    canvas.fill(gateShape(gate), ink);
    canvas.inner(gateShape(gate), faded(night, 0.55), 9, 0, 2);
    // The stroke is twice as wide as the inset, so its outer half ends at the gate's edge.
    canvas.fill(gateShape(gate, 1.2).line(2.4), Ink::down({goldLight, gold, goldDark}));
}

void odds(Canvas& canvas, const char* text, double y, double size) {
    sign(canvas, letters(text, 0, y, size), goldLight, 1);
}

void faceGate(Canvas& canvas, int index) {
    const GateLayout gate = gateLayout(index);
    const int face = gateTags[index];
    const Colour colour = colourOf(face);
    // The layout counts y upwards and the canvas downwards, hence the minus.
    const double dieY = -(gate.contentY + faceDieY);
    gateGround(canvas, gate,
               Ink::round({lighter(colour, 0.16), colour, darker(colour, 0.45)}, 0.5, 0.4, 0.72));
    // The rays come after the rim, so they are clipped 3 inside the gate; otherwise they would run
    // over the gold.
    canvas.inside(gateShape(gate, 3), [&] { rays(canvas, 0, dieY, 130, lighter(colour, 0.6), 14, 0.3); });
    canvas.put(die(76, face), 0, dieY, 1);
    odds(canvas, "x1–x3", -(gate.contentY + gate.content.oddsY), 19);
}

// Each half has a touch of its face's colour.
void pairGate(Canvas& canvas, int index, std::array<int, 2> faces) {
    const GateLayout gate = gateLayout(index);
    const bool isUpright = gate.size.height > gate.size.width;
    const std::vector<Colour> colours = {mix(surface, colourOf(faces[0]), 0.4), surface,
                                         mix(surface, colourOf(faces[1]), 0.4)};
    gateGround(canvas, gate, isUpright ? Ink::down(colours) : Ink::across(colours));
    const int dieSize = index < firstUprightGate ? 44 : 38;
    const double reach = isUpright ? 59 : index < firstUprightGate ? 44 : 47;
    for (int i = 0; i < 2; i++) {
        // The first face goes to the left or the top, matching the first colour of the ground.
        const double along = i ? reach : -reach;
        canvas.put(die(dieSize, faces[i]), isUpright ? 0 : along, isUpright ? along : 0, 1);
    }
    odds(canvas, "x5", -gate.content.oddsY, 20);
}

Canvas boardPicture() {
    Canvas canvas(int(boardSize.width), int(boardSize.height));
    for (int index = 0; index < firstUprightGate; index++) {
        const GateLayout gate = gateLayout(index);
        canvas.at(gate.place.x, boardSize.height - gate.place.y, 1, 0, [&] {
            lift(canvas, gateShape(gate), 2);
            // For a face gate the tag is the face itself; for an edge gate facesOf splits the tag
            // into its two faces.
            index < firstEdgeGate ? faceGate(canvas, index)
                                  : pairGate(canvas, index, facesOf(gateTags[index]));
        });
    }
    return canvas;
}

// It lies across the border of two faces; a flat one shows the upper face first.
Canvas innerPair(int index) {
    constexpr int room = 6;  // for its shadow
    const GateLayout gate = gateLayout(index);
    const int k = index - firstUprightGate;
    // Indexes of the two face gates it joins, which stand in two rows of three. An upright gate
    // joins neighbours in a row: k = 0, 1, 2, 3 gives first = 0, 1, 3, 4, leaving out 2 because it
    // ends a row. A flat gate joins a face to the one below it, three further on: 0 and 3, 1 and
    // 4, 2 and 5.
    const int first = index < firstFlatGate ? k / 2 * 3 + k % 2 : index - firstFlatGate;
    const int second = first + (index < firstFlatGate ? 1 : 3);
    Canvas canvas(int(gate.size.width) + 2 * room, int(gate.size.height) + 2 * room);
    canvas.at(canvas.width() / 2.0, canvas.height() / 2.0, 1, 0, [&] {
        canvas.shadow(gateShape(gate), faded(night, 0.8), 4);
        pairGate(canvas, index, {gateTags[first], gateTags[second]});
    });
    return canvas;
}

// Only its edge shines: amounts and chips stay readable.
Canvas flash(int index) {
    const GateLayout gate = gateLayout(index);
    Canvas canvas(int(gate.size.width), int(gate.size.height));
    canvas.at(canvas.width() / 2.0, canvas.height() / 2.0, 1, 0, [&] {
        canvas.inner(gateShape(gate), faded(gold, 0.95), 12);
        canvas.fill(gateShape(gate, 2).line(4), lighter(goldLight, 0.5));
    });
    return canvas;
}

void gates(const Folder& folder) {
    folder.picture(path + "bkg_table.png", boardPicture());
    // The name carries the tag of the gate, not its index, so a change of tags renames the files.
    for (int index = firstUprightGate; index < gateCount; index++)
        folder.picture(path + "pair_" + std::to_string(gateTags[index]) + ".png", innerPair(index));
    // One flash serves the gates of a kind, measured on the first of them; it fits only while
    // gates of a kind share one size.
    folder.picture(path + "win1.png", flash(0));
    folder.picture(path + "win2.png", flash(firstEdgeGate));
    folder.picture(path + "win2b.png", flash(firstEdgeGate));
    folder.picture(path + "win3.png", flash(firstUprightGate));
    folder.picture(path + "win4.png", flash(firstFlatGate));
    Canvas mask(60, 60);
    mask.fill(box(0, 0, 60, 60, gateRadius), faded(night, 0.66));
    folder.picture(path + "bg_mask.png", mask);

    Canvas myBet(30, 21);
    myBet.fill(box(0, 0, 30, 21, 7), faded(night, 0.85));
    folder.picture(path + "bkg_gold_table.png", myBet);
    folder.picture(path + "bkg_money_beted.png", field(150, 38, faded(night, 0.9), 14));
    for (const int factor : {2, 3, 5}) {
        Canvas canvas(84, 56);
        const Shape badge = box(4, 3, 76, 46, 23);
        lift(canvas, badge, 2);
        enamel(canvas, badge, red, 2);
        canvas.fill(badge.line(2.5), goldLight);
        sign(canvas, letters("x" + std::to_string(factor), 42, 26, 38), white, 1.5);
        folder.picture(path + "x" + std::to_string(factor) + ".png", canvas);
    }
}

// --- Dice and panels

void dice(const Folder& folder) {
    // A die's shadow and its side towards the player; the face lies in the middle.
    Canvas body(130, 140);
    // Centred across at 65, but its middle is at y 80, ten below the picture's middle. It reaches
    // down to 124, past a 96 high face laid in the middle, which ends at 118.
    const Shape side = box(22, 36, 86, 88, 19);
    lift(body, side, 3, 0.7);
    body.fill(side, Ink::down({mist, mist, darker(mist, 0.3)}));
    folder.picture(path + "dice.png", body);
    for (int face = 1; face <= faceCount; face++) {
        const std::string number = std::to_string(face);
        folder.picture(path + number + ".png", die(96, face));
        folder.picture(path + "history/" + number + ".png", die(42, face));
        Canvas icon(110, 110);
        icon.put(die(104, face), 55, 53, 1);
        folder.picture(path + "history/ic_" + number + ".png", icon);
    }
}

void panels(const Folder& folder) {
    folder.picture(path + "history/history.png", plate(264, 66, raised, 20));
    folder.picture(path + "history/downuporiented.png", signPicture(24, 18, icon::down().scaled(1.3)));
    // The .0 keeps the division from cutting 91.17 to 91, which would leave the twelve columns 2
    // short of the right edge.
    constexpr double pitch = 1094 / 12.0;
    Canvas grid(1094, 300);
    board(grid, box(0, 0, 1094, 300, 14), surface);
    for (int i = 0; i < 12; i++) {
        grid.fill(box(i * pitch + 4, 6, pitch - 8, 60, 9), raised);
        grid.fill(box(i * pitch + 4, 72, pitch - 8, 222, 9), faded(night, 0.5));
    }
    folder.picture(path + "history/table.png", grid);
    folder.picture(path + "history/vien.png", frame(91, 90, gold, 4, 12));

    Canvas badge = plate(124, 62, raised, 28);
    sign(badge, icon::people().scaled(0.36).moved(35, 29), white, 1);
    folder.picture(path + "more_user.png", badge);
    folder.picture(path + "bgrule.png", plate(96, 96, surface, 30));
    Canvas dealer(260, 270);
    dealer.at(130, 150, 1.18, 0, [&] { portrait(dealer, cast::shanDealer); });
    folder.picture(path + "dealer.png", dealer);
}

// The faces bet on, and a throw that wins.
GuidePage::Drawing example(std::vector<int> bet, Dice thrown) {
    // Captures by value: bet and thrown are gone once example returns, before the drawing is run.
    return [=](Canvas& canvas) {
        for (size_t i = 0; i < bet.size(); i++)
            canvas.put(die(46, bet[i]), -88 + 48 * (i - (bet.size() - 1) / 2.0), 0, 1);
        sign(canvas, icon::next().scaled(0.24).moved(-24, 0), gold, 1);
        for (int i = 0; i < 3; i++) {
            // A die that matches the bet is shown in full, the others faint: for a bet on 4 and a
            // throw of 4, 1, 6 just the first stays bright.
            const bool counts = std::ranges::count(bet, thrown[i]) > 0;
            canvas.put(die(46, thrown[i]), 16 + 48 * i, 0, 1, 0, counts ? 1 : 0.4);
        }
    };
}

Canvas guide() {
    GuidePage page;
    page.heading(translated("How to play", "របៀប|លេង"));
    page.paragraph(translated(
        "The dealer shakes three dice. Choose a chip, tap one or more fields, and press Bet before the clock "
        "runs out. Cancel takes back what you haven't bet yet.",
        "អ្នក|ចែក|ក្រឡុក|គ្រាប់|ឡុកឡាក់|បី។ ជ្រើស|ឈីប ចុច|លើ|ប្រអប់|មួយ|ឬ|ច្រើន រួច|ចុច ភ្នាល់ មុន|ពេល|អស់|ម៉ោង។ "
        "ចុច បោះបង់ ដើម្បី|ដក|អ្វី|ដែល|មិន|ទាន់|ភ្នាល់។"));
    page.heading(translated("What you win", "ប្រាក់|ឈ្នះ"));
    page.row(example({4}, {4, 1, 6}),
             translated("x1: one die shows your face.", "x1៖ ចេញ|មុខ|របស់|អ្នក|មួយ|គ្រាប់។"));
    page.row(example({4}, {4, 4, 6}), translated("x2: two dice show it.", "x2៖ ចេញ|ពីរ|គ្រាប់។"));
    page.row(example({4}, {4, 4, 4}), translated("x3: all three show it.", "x3៖ ចេញ|ទាំង|បី|គ្រាប់។"));
    page.row(example({2, 5}, {2, 5, 1}),
             translated("x5: both faces of your pair show.", "x5៖ ចេញ|ទាំង|ពីរ|មុខ|ដែល|អ្នក|ភ្នាល់។"));
    page.paragraph(translated(
        "A bet that wins also comes back: 100 at x2 brings you 300. On a field, the gold number is your bet; "
        "the white one is the sum of all bets and the number of players.",
        "ពេល|ឈ្នះ អ្នក|បាន|ប្រាក់|ភ្នាល់|មក|វិញ|ដែរ៖ ភ្នាល់ 100 ឈ្នះ x2 ទទួល|បាន 300។ លើ|ប្រអប់ លេខ|ពណ៌|មាស|"
        "ជា|ប្រាក់|ភ្នាល់|របស់|អ្នក លេខ|ពណ៌|ស|ជា|ប្រាក់|ភ្នាល់|សរុប និង|ចំនួន|អ្នកលេង។"));
    return page.picture();
}

}  // namespace

void make(const Folder& folder) {
    gates(folder);
    dice(folder);
    panels(folder);
    // guide() has to be called inside, because translated picks the text at the moment it is
    // called.
    folder.inBothLanguages([&] { folder.picture(path + "list_guide.png", guide()); });
}
