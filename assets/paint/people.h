// Characters: the players' portraits, the dealers, the kings and queens of the cards.
#pragma once

#include "assets/paint/canvas.h"

enum class Hair { none, brief, side, curly, spiky, bob, tresses, wavy, bun, ponytail, bald };
enum class Hat { none, crown, tiara, cap, beret, fedora, headband, turban, topHat, visor };
enum class Beard { none, stubble, moustache, goatee, full };
enum class Dress { shirt, suit, tuxedo, gown, hoodie, robe, vest, sport };

struct Person {
    Colour skin = rgb(0xf0c29c), hairColour = rgb(0x2b1d18), dressColour = palette::blue,
           eyes = rgb(0x4a2c1a);
    Hair hair = Hair::brief;
    Hat hat = Hat::none;
    Beard beard = Beard::none;
    Dress dress = Dress::shirt;
    bool isWoman = false, hasGlasses = false, hasEarrings = false, isWinking = false;
    Colour accentColour = palette::gold;
};

// Head and shoulders in a square of 200 round 0, 0: chin near y 36, shoulders run out at the lower edge.
void portrait(Canvas& canvas, const Person& person);
