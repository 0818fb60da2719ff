// Skeleton animations, made like a puppet play: paint the pieces, attach them to each other, tell who moves
// when.
//
//   Puppet bell(120, 140);
//   const Part body = bell.part(drawn(100, 100, paintBell), {.y = 50});
//   const Part clapper = bell.part(drawn(30, 60, paintClapper), {.y = -40}, body);
//   Clip& ring = bell.clip("animation", 1.2);
//   ring.sway(body, 14, 2);
//   ring.sway(clapper, 20, 2, -0.15);  // follows a little later
//   bell.save(folder, "animation/bell/skeleton");
//
// Places count from the parent, y up, turns clockwise in degrees. A picture is attached at the middle of its
// canvas, so paint it round the spot where it turns; empty edges are cut off by themselves.
#pragma once

#include <deque>
#include <functional>
#include <limits>
#include <string>
#include <vector>

#include "assets/paint/shapes.h"

// A canvas with 0, 0 in its middle.
Canvas drawn(int width, int height, const std::function<void(Canvas&)>& draw, double size = 1);

struct Picture {
    int number = -1;
};
struct Part {
    int number = -1;
};
struct Pose {
    double x = 0, y = 0, turn = 0, size = 1, opacity = 1;
    bool isFlipped = false;
};

enum class Ease { linear, in, out, inout, back, hold };
enum class Value { x, y, turn, width, height, size, opacity };
struct Key {
    double time, value;
    Ease ease = Ease::inout;
};

class Puppet;

// One animation. All motions are told from the set-up pose: places and turns are added to it, sizes and
// opacities multiplied. A motion takes its part's value from its first key on, and leaves it at its last. For
// two motions of the same value at once, attach the part to a joint and move both.
class Clip {
public:
    Picture paint(const Canvas& canvas);
    // Parts that only this animation shows.
    Part part(const Canvas& canvas, const Pose& pose = {}, Part parent = {});
    Part part(Picture picture, const Pose& pose = {}, Part parent = {});
    Part joint(const Pose& pose = {}, Part parent = {});

    void key(Part part, Value value, const std::vector<Key>& keys);
    // The way from 0 to 1 in small steps.
    void path(Part part, double at, double seconds, const std::function<Spot(double)>& place);

    // Loops: whole numbers of `times` begin where they end. `late` is the part of a swing by which it lags.
    void wave(Part part, Value value, double amount, int times = 1, double late = 0);
    void sway(Part part, double degrees, int times = 1, double late = 0);
    void bob(Part part, double height, int times = 1, double late = 0);
    void breathe(Part part, double amount = 0.05, int times = 1, double late = 0);
    void glow(Part part, double least = 0.4, int times = 1, double late = 0);
    void spin(Part part, double rounds = 1);

    // Entrances and exits.
    void pop(Part part, double at = 0, double seconds = 0.45);  // out of nothing, and a little too large
    void slam(Part part, double at = 0, double seconds = 0.4);  // down from above
    void shrink(Part part, double at, double seconds = 0.25);   // swells, then is gone
    void fade(Part part, double at, double seconds, double from, double to);
    void flash(Part part, double at, double seconds);          // there at once, gone slowly
    void twinkle(Part part, double at, double seconds = 0.7);  // once, turning
    void swell(Part part, double at, double seconds, double from,
               double to);  // spreads and fades, as waves do

    // Gestures.
    void hop(Part part, double at, double height, double seconds = 0.7);  // crouches, jumps, lands
    void nudge(Part part, double at, double amount = 0.15, double seconds = 0.4);
    void shake(Part part, double at, double strength, double seconds = 0.5);  // sideways
    void rattle(Part part, double at, double degrees, double seconds = 0.8);  // as a ringing bell

    const std::string name;
    const double length;

private:
    friend class Puppet;
    Clip(Puppet& puppet, std::string name, double length)
        : name(std::move(name)), length(length), puppet(puppet) {}
    std::vector<Key>& track(Part part, Value value);
    void swing(Part part, Value value, double middle, double amount, int times, double late);
    void comeToRest(Part part, Value value, int swings, double at, double amount, double seconds);

    struct Track {
        int part;
        Value value;
        std::vector<Key> keys;
    };
    Puppet& puppet;
    std::vector<Track> tracks;
};

class Puppet {
public:
    explicit Puppet(int width = 0, int height = 0) : width(width), height(height) {}

    Picture paint(const Canvas& canvas);  // for several parts; the same once more takes no room
    Part part(const Canvas& canvas, const Pose& pose = {}, Part parent = {});
    Part part(Picture picture, const Pose& pose = {}, Part parent = {});
    Part joint(const Pose& pose = {}, Part parent = {});  // only carries others
    Clip& clip(const std::string& name, double seconds);

    void save(const Folder& folder, const std::string& path) const;  // without ending

private:
    friend class Clip;
    struct Piece {
        Canvas canvas;
        Spot anchor;
    };
    struct Member {
        int picture, parent;
        Pose pose;
        const Clip* onlyIn = nullptr;
    };
    double base(int part, Value value) const;

    int width, height;
    std::vector<Piece> pieces;
    std::vector<Member> members;
    std::deque<Clip> clips;
};
