// Characters: the players' portraits, the dealers, the kings and queens of the cards. A person is a choice
// of features; two who stand side by side should differ in head, eyes, mouth and turn, not only in hair.
#pragma once

#include "assets/paint/canvas.h"

enum class Head { oval, round, heart, square, narrow };
enum class Eyes { almond, wide, narrow, heavy, laughing, winking, closed };
enum class Brows { soft, arched, straight, bushy, doubting };
enum class Nose { small, straight, broad };
enum class Mouth { smile, smirk, grin, laugh };
enum class Hair { none, brief, side, curly, spiky, bob, page, tresses, wavy, bun, ponytail };
enum class Hat { none, crown, tiara, cap, beret, fedora, turban, topHat, visor, headset };
enum class Beard { none, stubble, moustache, goatee, full };
enum class Dress { shirt, suit, tuxedo, gown, hoodie, robe, tunic, vest, sport };

struct Person {
    bool isWoman = false, isOld = false;
    Colour skin = palette::skinLight;
    Head head = Head::oval;
    double turn = 0.5;  // of the head: -1 looks to our left, 1 to our right
    double tilt = 0;    // degrees, clockwise
    Eyes eyes = Eyes::almond;
    Colour eyeColour = palette::hairBrown;
    Brows brows = Brows::soft;
    Nose nose = Nose::straight;
    Mouth mouth = Mouth::smile;
    Hair hair = Hair::brief;
    Colour hairColour = palette::hairBlack;
    Beard beard = Beard::none;
    Hat hat = Hat::none;
    Dress dress = Dress::shirt;
    Colour dressColour = palette::blue, accentColour = palette::gold;  // the second for hat, tie and trim
    bool hasGlasses = false, hasEarrings = false;
};

// Head and shoulders in a square of 200 round 0, 0: eyes near y -8, chin near y 38, shoulders run out at the
// lower edge.
void portrait(Canvas& canvas, const Person& person);
// The same in two layers, for a head that moves: it turns round 0, 30, and all its hair lies above the body.
void portraitBody(Canvas& canvas, const Person& person);
void portraitHead(Canvas& canvas, const Person& person);

// Those who appear in more than one picture.
namespace cast {

extern const Person shanDealer, supportAgent;

}  // namespace cast
