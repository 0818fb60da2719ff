// Chips with their value, plain chips and the dealer's tokens.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

struct Value {
    const char* text;
    Colour colour;
};
// The place in this list is the chip's number.
const Value values[] = {
    {" ", slate},  // the table writes the amount on it
    {"1", rgb(0x8a93b3)},
    {"5", red},
    {"10", blue},
    {"50", orange},
    {"100", rgb(0x2c3146)},
    {"500", purple},
    {"1K", accent},
    {"5K", rgb(0xc2185b)},
    {"10K", teal},
    {"50K", rgb(0xb5651d)},
    {"100K", rgb(0x2746b8)},
    {"500K", rgb(0x7b1fa2)},
    {"1M", rgb(0xd4a017)},
    {"5M", rgb(0xb3202f)},
    {"10M", rgb(0x1565c0)},
    {"50M", rgb(0x00796b)},
    {"100M", rgb(0x4a3aa8)},
    {"500M", rgb(0x1c1d2b)},
};

// All in: no number, a crown on gold.
Canvas allIn(bool isChosen) {
    Canvas canvas = chip(120, rgb(0xd99a1c), " ", isChosen);
    const Shape crown = icon::crown().scaled(0.56).moved(60, 59);
    canvas.shadow(crown, faded(night, 0.6), 3, 0, 2);
    canvas.fill(crown, Ink::down({white, goldLight}));
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    for (const bool isChosen : {false, true}) {
        const std::string ending = isChosen ? "a.png" : ".png";
        int number = 0;
        for (const Value& value : values) {
            folder.picture("img/chip/" + std::to_string(number++) + ending,
                           chip(120, value.colour, value.text, isChosen));
        }
        folder.picture("img/chip/" + std::to_string(number) + ending, allIn(isChosen));
    }
    // The table writes an amount on these.
    const Colour colours[] = {blue, red, accent};
    for (int i = 0; i < 3; i++)
        folder.picture("img/game/chip_" + std::to_string(i + 1) + ".png", chip(100, colours[i], " "));
    folder.picture("img/game/common/boxbet_chip.png", coin(40).resized(40, 36));
    folder.picture("img/game/shan2/icChipBet.png", chip(50, red).resized(50, 46));
    folder.picture("img/game/maubinh/chip.png", chip(60, red));
    folder.picture("img/game/tienlen/icon_chips.png", chip(44, orange));
    folder.picture("img/game/blackjack/chip_insurance.png", chip(44, blue));
}
