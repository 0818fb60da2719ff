// The Roulette table.
#include "assets/skeletons/shared/effects.h"

namespace {

using namespace palette;

// One for each size of cell.
void cellFrames(const Folder& folder) {
    Puppet puppet(75, 63);
    const std::tuple<const char*, int, int> frames[] = {
        {"khung1", 75, 63}, {"khung2", 150, 63}, {"khung3", 300, 63}, {"khung4", 63, 188}};
    for (const auto& [name, width, height] : frames) {
        Clip& clip = puppet.clip(name, 1);
        // The frame is 4 smaller than the cell each way, and shiningFrame adds 26 on every side
        // for its glow, so a cell of 75 by 63 gives a picture of 123 by 111.
        const Part border = clip.part(shiningFrame(width - 4, height - 4, 6));
        clip.glow(border, 0.25, 2);
        clip.breathe(border, 0.015, 2);
    }
    puppet.save(folder, "animation/roulette/border_bet/skeleton");
}

// A plate with a badge at its left end. The table writes the amount on it, 100 right of the origin. Gives the
// badge.
Part amountPlate(Clip& clip, const Shape& sign, Colour colour) {
    const Canvas plate = drawn(400, 110, [&](Canvas& canvas) {
        const Shape shape = box(-180, -40, 360, 80, 40);
        lift(canvas, shape, 4);
        canvas.fill(shape, Ink::down({surface, night}));
        metal(canvas, shape.line(4), 1.5, colour);
    });
    // Centred at 75 and 360 wide, the plate runs from -105 to 255, so the badge at -92 sits over
    // its left end.
    clip.key(clip.part(plate, {.x = 75}), Value::width, {{0, 0}, {0.2, 1.05, Ease::out}, {0.3, 1}});
    const Part badge = clip.part(roundButton(104, sign, colour, 0.56), {.x = -92});
    clip.slam(badge, 0, 0.4);
    return badge;
}

void winAndLoss(const Folder& folder) {
    Puppet puppet(360, 110);
    Clip& win = puppet.clip("win", 1.6);
    win.nudge(amountPlate(win, icon::crown(), gold), 0.8, 0.14);
    // Coins and sparks take turns, 11 of each, and fly out from the middle of the badge. They are
    // gone by 0.2 + 1.2 = 1.4 at the latest, inside the 1.6 of the clip.
    burst(win, {puppet.paint(coin(34)), puppet.paint(spark(30, goldLight))}, 22,
          {.x = -92, .at = 0.2, .seconds = 1.2, .reach = 170, .fall = 50});
    Clip& loss = puppet.clip("lose", 1.6);
    loss.rattle(amountPlate(loss, icon::sad(), gray), 0.5, 9, 0.8);
    puppet.save(folder, "animation/roulette/effect_win_lose/spin");
}

// The table writes the number on it.
void resultMedals(const Folder& folder) {
    Puppet puppet(340, 340);
    // The face is left empty for the number, and without "leaves" medal skips its shrinking at the
    // end, so the disc is still at full size in the last frame.
    for (const auto& [name, colour] : {std::pair{"red", red}, {"black", rgb(0x2a2d44)}, {"green", accent}})
        medal(puppet.clip(name, 1), [](Canvas&) {}, {.colour = colour, .size = 1.7, .leaves = false});
    puppet.save(folder, "animation/roulette/show_result/skeleton");
}

}  // namespace

void make(const Folder& folder) {
    cellFrames(folder);
    winAndLoss(folder);
    resultMedals(folder);
}
