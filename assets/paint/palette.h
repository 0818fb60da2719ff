// The colours of the whole game. Change one here and every picture follows.
#pragma once

#include <algorithm>

struct Colour {
    double red = 0, green = 0, blue = 0, alpha = 1;
    bool operator==(const Colour&) const = default;
};

constexpr Colour rgb(unsigned hex, double alpha = 1) {
    return {(hex >> 16 & 255) / 255.0, (hex >> 8 & 255) / 255.0, (hex & 255) / 255.0, alpha};
}
constexpr Colour mix(Colour from, Colour to, double part) {
    const double rest = 1 - part;
    return {from.red * rest + to.red * part, from.green * rest + to.green * part,
            from.blue * rest + to.blue * part, from.alpha * rest + to.alpha * part};
}
constexpr Colour faded(Colour colour, double alpha) {
    return {colour.red, colour.green, colour.blue, colour.alpha * alpha};
}

namespace palette {

constexpr Colour white = rgb(0xffffff), black = rgb(0x000000), clear = rgb(0x000000, 0);

// The room: night blue, from the deepest shade to what lies on top.
constexpr Colour night = rgb(0x0b0d22), deep = rgb(0x14173a), surface = rgb(0x202556), raised = rgb(0x2f3675),
                 edge = rgb(0x5a64b4), mist = rgb(0xc9cff2);

// Popups are light sheets with dark letters. Slate carries letters of both kinds.
constexpr Colour sheet = rgb(0xeceefb), sheetShade = rgb(0xd3d8f4), slate = rgb(0x6f7bcb);
// Their title bars, and the rooms where something is won.
constexpr Colour royal = rgb(0x4a2a9a);

// The table.
constexpr Colour felt = rgb(0x0f6b53);
constexpr Colour wood = rgb(0x7a4321), woodDark = rgb(0x3a1c0d);
constexpr Colour feltBlue = rgb(0x174f92), feltRed = rgb(0x8e1f3a), feltPurple = rgb(0x55319c),
                 feltTeal = rgb(0x0c6b74);
constexpr Colour leather = rgb(0x33232b), carpet = rgb(0x3a1640);

// Money, prizes, everything won.
constexpr Colour gold = rgb(0xf7bd3c), goldLight = rgb(0xffe9a3), goldDark = rgb(0xa8620e);

// The button that matters, and its quieter neighbours.
constexpr Colour accent = rgb(0x1fb865), blue = rgb(0x3b6ff0), orange = rgb(0xf47a1f), purple = rgb(0x8a4be0),
                 brown = rgb(0x9a5f38), gray = rgb(0x7b83a3), red = rgb(0xe0323f), teal = rgb(0x18a7b5),
                 pink = rgb(0xf0609a);

// People.
constexpr Colour skinFair = rgb(0xfad7bd), skinLight = rgb(0xf2c29b), skinTan = rgb(0xdba073),
                 skinBrown = rgb(0xbb7f52), skinDark = rgb(0x96603c), skinShade = rgb(0xb85f44);
constexpr Colour hairBlack = rgb(0x261c22), hairBrown = rgb(0x57321f), hairRed = rgb(0xa2441d),
                 hairBlond = rgb(0xdca345), hairGrey = rgb(0xaeabb0);
constexpr Colour blush = rgb(0xee6a62), lipstick = rgb(0xd2384f);

// Cards.
constexpr Colour cardRed = rgb(0xd9232e), cardBlack = rgb(0x1c1d2b), paper = rgb(0xfdfcf7);

}  // namespace palette

constexpr Colour lighter(Colour colour, double part) {
    return mix(colour, {1, 1, 1, colour.alpha}, part);
}
// Towards the night rather than black, so that shades stay rich.
constexpr Colour darker(Colour colour, double part) {
    return mix(colour, faded(rgb(0x070818), colour.alpha), part);
}
