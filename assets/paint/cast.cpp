// The recurring characters and the twelve court cards.
#include "assets/paint/icons.h"
#include "assets/paint/people.h"
#include "assets/paint/things.h"

using namespace palette;

// Describes the recurring characters and court figures as plain data, and turns one such
// description into the picture on a jack, queen or king. court() looks up the suit's position in
// suitWords and uses it as the row in jacks, queens or kings and in courtColours, so these arrays
// must all keep that order. It copies the chosen row, sets what depends on rank or suit, and hands
// the copy to portrait(). A member left out of a description keeps the default from Person, and
// those named must follow Person's order of declaration.
const Person cast::shanDealer = {.isWoman = true,
                                 .head = Head::heart,
                                 .turn = 0.3,
                                 .brows = Brows::arched,
                                 .nose = Nose::small,
                                 .mouth = Mouth::grin,
                                 .hair = Hair::ponytail,
                                 .dress = Dress::vest,
                                 .dressColour = mix(red, feltRed, 0.6),
                                 .accentColour = cardBlack,
                                 .hasEarrings = true};
// No accentColour is given, so the bow tie that formal() adds to a vest takes Person's default
// colour.
const Person cast::supportAgent = {.isWoman = true,
                                   .skin = skinTan,
                                   .head = Head::round,
                                   .turn = -0.4,
                                   .tilt = -4,
                                   .eyes = Eyes::wide,
                                   .nose = Nose::small,
                                   .mouth = Mouth::grin,
                                   .hair = Hair::bob,
                                   .hairColour = hairBrown,
                                   .hat = Hat::headset,
                                   .dress = Dress::vest,
                                   .dressColour = purple};

namespace {

// Spade, club, diamond, heart, as in suitWords.
constexpr Colour courtColours[] = {mix(blue, deep, 0.4), felt, mix(orange, cardRed, 0.55),
                                   mix(cardRed, feltRed, 0.5)};

// Rows of the same suit share traits across the three ranks: clubs have tan skin, diamonds have
// felt eyes and red hair, hearts have feltBlue eyes. Spades and hearts turn to negative x, clubs
// and diamonds to positive x. Keep this in step when changing one row.
const Person jacks[] = {
    {.head = Head::narrow,
     .turn = -1,
     .eyes = Eyes::narrow,
     .brows = Brows::straight,
     .mouth = Mouth::smirk,
     .hair = Hair::page,
     .beard = Beard::goatee},
    {.skin = skinTan,
     .head = Head::square,
     .turn = 0.8,
     .brows = Brows::doubting,
     .nose = Nose::broad,
     .hair = Hair::brief,
     .hairColour = hairBrown},
    {.skin = skinFair,
     .head = Head::round,
     .turn = 0.7,
     .eyes = Eyes::wide,
     .eyeColour = felt,
     .nose = Nose::small,
     .mouth = Mouth::grin,
     .hair = Hair::page,
     .hairColour = hairRed},
    {.turn = -0.9,
     .tilt = 3,
     .eyes = Eyes::heavy,
     .eyeColour = feltBlue,
     .brows = Brows::arched,
     .hair = Hair::page,
     .hairColour = hairBlond,
     .beard = Beard::moustache},
};
// isWoman and the earrings are not set here, because court() sets both for number 12.
const Person queens[] = {
    {.skin = skinFair,
     .head = Head::narrow,
     .turn = -0.9,
     .eyes = Eyes::heavy,
     .brows = Brows::arched,
     .mouth = Mouth::smirk,
     .hair = Hair::tresses},
    {.skin = skinTan,
     .head = Head::round,
     .turn = 0.8,
     .tilt = 3,
     .nose = Nose::small,
     .hair = Hair::bun,
     .hairColour = hairBrown},
    {.head = Head::oval,
     .turn = 0.9,
     .eyes = Eyes::narrow,
     .eyeColour = felt,
     .brows = Brows::arched,
     .nose = Nose::small,
     .hair = Hair::wavy,
     .hairColour = hairRed},
    {.skin = skinFair,
     .head = Head::heart,
     .turn = -0.7,
     .tilt = -4,
     .eyes = Eyes::wide,
     .eyeColour = feltBlue,
     .nose = Nose::small,
     .mouth = Mouth::grin,
     .hair = Hair::wavy,
     .hairColour = hairBlond},
};
// The two rows with isOld also get the wrinkles that skin() draws.
const Person kings[] = {
    {.head = Head::narrow,
     .turn = -0.9,
     .eyes = Eyes::narrow,
     .brows = Brows::straight,
     .hair = Hair::page,
     .beard = Beard::full},
    {.isOld = true,
     .skin = skinTan,
     .head = Head::square,
     .turn = 0.7,
     .eyes = Eyes::heavy,
     .brows = Brows::bushy,
     .nose = Nose::broad,
     .hairColour = hairGrey,
     .beard = Beard::full},
    {.head = Head::square,
     .turn = 1,
     .eyeColour = felt,
     .brows = Brows::doubting,
     .hair = Hair::page,
     .hairColour = hairRed,
     .beard = Beard::full},
    {.isOld = true,
     .skin = skinFair,
     .head = Head::round,
     .turn = -0.6,
     .eyeColour = feltBlue,
     .brows = Brows::bushy,
     .nose = Nose::broad,
     .hair = Hair::page,
     .hairColour = lighter(hairGrey, 0.5),
     .beard = Beard::full},
};

}  // namespace

// The suit must be one of suitWords, as its position is used as an index without a further check.
// A number other than 12 or 13 gives a jack.
Canvas court(int width, int height, int number, std::string_view suit) {
    const auto index = std::ranges::find(suitWords, suit) - suitWords;
    // A copy, so the changes below leave the shared table as it is.
    Person person = (number == 13 ? kings : number == 12 ? queens : jacks)[index];
    person.isWoman = person.hasEarrings = number == 12;
    person.hat = number == 13 ? Hat::crown : number == 12 ? Hat::tiara : Hat::beret;
    person.dress = number == 13 ? Dress::robe : number == 12 ? Dress::gown : Dress::tunic;
    person.dressColour = courtColours[index];

    Canvas canvas(width, height);
    // The scale at which a 170 by 224 design fits both ways: 340 by 448 gives 2, and the figure's
    // origin then lies at (170, 240). Its y = 104, where paintBody() cuts the body off, lands on
    // the bottom edge: 240 + 208 = 448.
    const double size = std::min(width / 170.0, height / 224.0);
    // The clip is drawn in a unit square and stretched to the card. The top corners stay square,
    // while the bottom ones are rounded over a fifth of the width and a tenth of the height.
    canvas.inside(
        svg("M0 0 L1 0 L1 0.9 C1 0.97 0.9 1 0.8 1 L0.2 1 C0.1 1 0 0.97 0 0.9 Z").scaled(width, height),
        [&] { canvas.at(width / 2.0, height - 104 * size, size, 0, [&] { portrait(canvas, person); }); });
    return canvas;
}
