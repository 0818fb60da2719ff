// Lights, sparks and showers that many animations share.
#pragma once

#include "assets/skeletons/shared/puppet.h"

Canvas softLight(int size, Colour colour = palette::goldLight, double strength = 0.8);
Canvas rayWheel(int size, Colour colour = palette::goldLight, int count = 12, double strength = 0.7);
Canvas spark(int size, Colour colour = palette::white);       // four points
Canvas wave(int size, Colour colour, double thickness = 10);  // a ring that fades inwards
Canvas puff(int size, Colour colour = palette::white);        // of smoke, dust or foam
// A frame that shines outwards and inwards round a hollow of this size, which lies in its middle.
Canvas shiningFrame(int width, int height, double radius, Colour colour = palette::gold);
Canvas ribbon(int width, int height, Colour colour);  // its band takes the upper three quarters
// A dark red band round 0, 0 whose ends fade, for large words. Lines of gold close it at `edge` above and
// below.
void sash(Canvas& canvas, double width, double height, double edge);
// Words in metal on a dark seat, as large as `width` and `height` allow.
Canvas words(std::string_view text, int width, int height, Face face = Face::black,
             Colour colour = palette::gold);

// Things that fly from one place and are gone after a while. Directions in degrees, clockwise from the top.
struct Burst {
    double x = 0, y = 0;
    double at = 0, seconds = 0.9;
    double reach = 100, fall = 0;  // how far they fly, and sink on the way
    double hole = 0;               // around the middle, which stays free
    double from = 0, to = 360;
    double size = 1;
};
void burst(Clip& clip, const std::vector<Picture>& pictures, int count, const Burst& how, Part parent = {});

// Flash, fire, smoke and embers, 240 across at size 1; 1.2 seconds long.
struct Blast {
    double x = 0, y = 0, at = 0, size = 1;
    double pace = 1;  // 2 takes half as long
};
void explosion(Clip& clip, const Blast& how, Part parent = {});

// A band of light that crosses what the canvas shows, and nothing beside it.
void gleam(Clip& clip, const Canvas& over, double at, double seconds, Part parent = {},
           double strength = 0.6);

// A shining frame round a card or a button, which glows twice in a loop, and a gleam that crosses what it
// holds.
struct Highlight {
    int width = 0, height = 0;
    double radius = 0;
    double dimmest = 0.45, gleamSeconds = 0.8, gleamStrength = 0.5;
};
void highlight(Clip& clip, const Highlight& how);

// Sparks that come and go at these places all through a loop.
void twinkles(Clip& clip, const std::vector<Spot>& places, double size = 26, Part parent = {},
              Colour colour = palette::white);

// Things that fall through a field round 0, 0, turning, for `seconds` from `at` on.
void rain(Clip& clip, const std::vector<Picture>& pictures, int count, Box field, double at, double seconds);
std::vector<Picture> confetti(Puppet& puppet);

// The upper and the lower part of a picture, each on a canvas of its size: a lid and its box.
std::pair<Canvas, Canvas> cut(const Canvas& canvas, int y);

// A round sign of 200 that lands with a bang, shines, and leaves again if it `leaves`.
struct Medal {
    Colour colour = palette::accent;
    double at = 0, size = 1;
    bool leaves = true;
};
void medal(Clip& clip, const std::function<void(Canvas&)>& face, const Medal& how = {});
void medal(Clip& clip, const Shape& sign, const Medal& how = {});

// Words on a ribbon of 540 x 128 that unrolls.
void banner(Clip& clip, Picture ribbon, std::string_view text, Face face);
