// The five-card stud table. Its backdrop and its raise panel are those of the timed Shan table.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// Paints the small pictures of the stud table into img/game/show/. The entry at the end calls the
// two painters for the arrow and the name plate, and makes one round button per move from a list
// of name, sign and colour.
Canvas swapArrow() {
    Canvas canvas(50, 60);
    const Shape arrow = rounded({{16, 3}, {34, 3}, {34, 28}, {46, 28}, {25, 54}, {4, 28}, {16, 28}}, 4);
    lift(canvas, arrow, 2.5);
    metal(canvas, arrow, 2);
    return canvas;
}

// It lies on the cards, so nothing shows through.
Canvas handNamePlate() {
    Canvas canvas(90, 42);
    metal(canvas, box(1, 1, 88, 40, 13), 1);
    // The dark field lies 2 inside the metal on all sides, which leaves a thin rim.
    canvas.fill(box(3, 3, 84, 36, 11), Ink::down({surface, night}));
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    const std::string path = "img/game/show/";
    folder.picture(path + "bg_raise.png", plate(80, 36, raised, 12));
    folder.picture(path + "bg_result.png", handNamePlate());
    folder.picture(path + "narrow.png", swapArrow());
    // The first entry becomes part of the file name, so "call" gives ic_call.png. Renaming a move
    // here renames its picture.
    const std::tuple<const char*, Shape, Colour> moves[] = {{"call", icon::coin(), accent},
                                                            {"check", icon::check(), purple},
                                                            {"fold", icon::fold(), gray},
                                                            {"raise", icon::next().turned(-90), blue},
                                                            {"all_in", icon::crown(), red}};
    for (const auto& [name, shape, colour] : moves) {
        folder.picture(path + "ic_" + name + ".png", roundButton(48, shape, colour, 0.5));
    }
}
