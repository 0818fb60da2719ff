// The portraits that players can choose; the practice server hands them out. Round ones are cut by the game.
#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// Starts from a default Person and sets only what differs, so a field that a case leaves out keeps
// the value it has in Person: number 1, for example, names no hair colour. A new default there
// changes the portraits that don't set that field.
Person character(int number) {
    Person person;
    switch (number) {
        case 1:
            person.hair = Hair::spiky;
            person.dress = Dress::hoodie;
            person.dressColour = orange;
            break;
        case 2:
            person.isWoman = person.hasEarrings = true;
            person.hair = Hair::wavy;
            person.hairColour = rgb(0x6a2f16);
            person.dress = Dress::gown;
            person.dressColour = rgb(0xc2264a);
            break;
        case 3:
            person.hair = Hair::side;
            person.hairColour = rgb(0x3a2a20);
            person.hasGlasses = true;
            person.dress = Dress::suit;
            person.dressColour = rgb(0x33509c);
            person.accentColour = red;
            break;
        case 4:
            person.isWoman = person.isWinking = true;
            person.hair = Hair::bob;
            person.hairColour = rgb(0x2a1b2e);
            person.dress = Dress::hoodie;
            person.dressColour = pink;
            person.eyes = rgb(0x5a3a8a);
            break;
        case 5:
            person.skin = rgb(0xa3683e);
            person.hair = Hair::curly;
            person.hairColour = rgb(0x1d1412);
            person.beard = Beard::stubble;
            person.dress = Dress::sport;
            // This is the palette's `accent`, not the person's accentColour, which is set on its
            // own below.
            person.dressColour = accent;
            person.accentColour = white;
            break;
        case 6:
            person.isWoman = person.hasEarrings = true;
            person.skin = rgb(0xd79b6c);
            person.hair = Hair::ponytail;
            person.hat = Hat::visor;
            person.accentColour = teal;
            person.dress = Dress::sport;
            person.dressColour = rgb(0xf2f4ff);
            break;
        case 7:
            // The top hat also matters in make(), which draws its wearer smaller and lower.
            person.hat = Hat::topHat;
            person.beard = Beard::moustache;
            person.hairColour = rgb(0x77726e);
            person.dress = Dress::tuxedo;
            person.accentColour = red;
            break;
        case 8:
            person.isWoman = person.hasEarrings = true;
            person.skin = rgb(0xf6d2b4);
            person.hair = Hair::tresses;
            person.hairColour = rgb(0xd99a3c);
            person.hat = Hat::tiara;
            person.eyes = rgb(0x2f6fae);
            person.dress = Dress::gown;
            person.dressColour = purple;
            break;
        case 9:
            person.hat = Hat::cap;
            person.accentColour = red;
            person.beard = Beard::goatee;
            person.dress = Dress::shirt;
            person.dressColour = rgb(0x2a3050);
            break;
        // Number 10, and whatever else lies outside 1 to 9. A number without a case of its own
        // therefore repeats this man instead of failing.
        default:
            person.skin = rgb(0xb97b4c);
            person.hair = Hair::none;
            person.hat = Hat::turban;
            person.accentColour = rgb(0xd8662a);
            person.beard = Beard::full;
            person.dress = Dress::vest;
            person.dressColour = rgb(0x7a2450);
    }
    return person;
}

}  // namespace

// Number n takes character(n), walls[n - 1] and the file name n.png, so reordering the cases or
// the colours changes the picture behind a name.
void make(const Folder& folder) {
    const Colour walls[] = {teal,          rgb(0xf2a33a), rgb(0x6fa8ff), rgb(0x8fd46a), rgb(0xffc24a),
                            rgb(0xff8f6b), rgb(0x8d6be8), rgb(0xff9fc4), rgb(0x59c3d6), rgb(0x86a0f0)};
    // The limit must not exceed the count of walls, now ten, or the lookup below reads past the
    // array.
    for (int number = 1; number <= 10; number++) {
        const Colour wall = walls[number - 1];
        const Person person = character(number);
        Canvas canvas(120, 120);
        // Fills the whole square, corners included. The light sits at 0.42 and 0.32 of the side,
        // about 50, 38 of 120, so it comes from the upper left.
        canvas.fill(Ink::round({lighter(wall, 0.45), wall, darker(wall, 0.35)}, 0.42, 0.32, 0.8));
        const bool isTall = person.hat == Hat::topHat;
        // portrait() draws round its own origin, which at() places and scales. With a top hat the
        // origin goes from 71 down to 77 and the scale from 0.68 to 0.6, to make room above the
        // head.
        canvas.at(60, isTall ? 77 : 71, isTall ? 0.6 : 0.68, 0, [&] { portrait(canvas, person); });
        folder.picture("ava/qyx/" + std::to_string(number) + ".png", canvas);
    }
}
