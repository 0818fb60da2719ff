/*
 * Collects cropped pictures, a tree of parts and keyed motions in memory, then writes them as an
 * atlas and a JSON skeleton. Pictures and parts are indexes into the puppet's lists, with -1 for
 * none. The clip's motions all end in `key`, which stores values relative to the set-up pose;
 * `save` makes them absolute through `base`. Keys stay in the order of the calls and are not
 * sorted, so motions of one value on one part must be told in order of time.
 */
#include "assets/skeletons/shared/puppet.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>

namespace {

// Indexed by the number of an Ease, so the order must match the enum.
constexpr const char* easeNames[] = {"linear", "in", "out", "inout", "back", "hold"};
// Indexed by Value from x to height, so width is written as scaleX and height as scaleY. Opacity
// is named separately in `save`.
constexpr const char* valueNames[] = {"x", "y", "turn", "scaleX", "scaleY"};

// Adding 0.0 turns a negative zero into a plain one: -0.0004 rounds to -0 and would otherwise be
// written with its sign.
double tidy(double number) {
    return std::round(number * 1000) / 1000 + 0.0;
}

// Right and bottom lie one past the last pixel, so right - left is the width.
struct Edges {
    int left, top, right, bottom;
};
Edges edgesOf(const Canvas& canvas) {
    Edges edges{canvas.width(), canvas.height(), 0, 0};
    for (int y = 0; y < canvas.height(); y++) {
        const uint32_t* row = canvas.row(y);
        for (int x = 0; x < canvas.width(); x++) {
            // The top byte is the opacity. Values of 0 to 2 count as empty, so a barely visible
            // haze does not keep a picture large.
            if (row[x] >> 24 < 3) continue;
            edges = {std::min(edges.left, x), std::min(edges.top, y), std::max(edges.right, x + 1),
                     std::max(edges.bottom, y + 1)};
        }
    }
    // A blank canvas still gives one pixel, since `paint` divides by the width and height.
    if (edges.right == 0) return {0, 0, 1, 1};
    // One more pixel on each side, as far as the canvas reaches.
    return {std::max(edges.left - 1, 0), std::max(edges.top - 1, 0),
            std::min(edges.right + 1, canvas.width()), std::min(edges.bottom + 1, canvas.height())};
}

// Sizes must be compared first, or the rows of a smaller canvas would be read past their end.
bool isSame(const Canvas& one, const Canvas& other) {
    if (one.width() != other.width() || one.height() != other.height()) return false;
    for (int y = 0; y < one.height(); y++) {
        if (!std::equal(one.row(y), one.row(y) + one.width(), other.row(y))) return false;
    }
    return true;
}

}  // namespace

Canvas drawn(int width, int height, const std::function<void(Canvas&)>& draw, double size) {
    Canvas canvas(width, height);
    canvas.at(width / 2.0, height / 2.0, size, 0, [&] { draw(canvas); });
    return canvas;
}

// --- Parts

Picture Puppet::paint(const Canvas& canvas) {
    const Edges edges = edgesOf(canvas);
    const int width = edges.right - edges.left, height = edges.bottom - edges.top;
    Canvas cut(width, height);
    cut.put(canvas, -edges.left, -edges.top);
    // Where the middle of the whole canvas lies in the cut picture, as fractions from its lower
    // left corner. On a canvas 100 wide, cut from 20 to 60, x is (50 - 20) / 40 = 0.75. It falls
    // outside 0 to 1 if the cut leaves out the middle.
    const Spot anchor{(canvas.width() / 2.0 - edges.left) / width,
                      1 - (canvas.height() / 2.0 - edges.top) / height};
    // The anchor must match too: the same pixels painted elsewhere on their canvas turn round
    // another spot.
    for (size_t i = 0; i < pieces.size(); i++) {
        if (pieces[i].anchor.x == anchor.x && pieces[i].anchor.y == anchor.y && isSame(pieces[i].canvas, cut))
            return {int(i)};
    }
    pieces.push_back({cut, anchor});
    return {int(pieces.size()) - 1};
}

Part Puppet::part(const Canvas& canvas, const Pose& pose, Part parent) {
    return part(paint(canvas), pose, parent);
}

Part Puppet::part(Picture picture, const Pose& pose, Part parent) {
    members.push_back({picture.number, parent.number, pose});
    return {int(members.size()) - 1};
}

Part Puppet::joint(const Pose& pose, Part parent) {
    return part(Picture{}, pose, parent);
}

Clip& Puppet::clip(const std::string& name, double seconds) {
    // A deque keeps earlier clips in place when one is added, which the returned references and
    // the `onlyIn` pointers rely on. The clip also refers back to this puppet, so the puppet must
    // stay where it is.
    clips.push_back(Clip(*this, name, seconds));
    return clips.back();
}

// The set-up value that a motion's keys are added to or multiplied with. Only the width carries
// the sign of a flip, so scaling a mirrored part keeps it mirrored.
double Puppet::base(int part, Value value) const {
    const Pose& pose = members[part].pose;
    switch (value) {
        case Value::x:
            return pose.x;
        case Value::y:
            return pose.y;
        case Value::turn:
            return pose.turn;
        case Value::width:
            return pose.isFlipped ? -pose.size : pose.size;
        case Value::opacity:
            return pose.opacity;
        default:
            return pose.size;
    }
}

Picture Clip::paint(const Canvas& canvas) {
    return puppet.paint(canvas);
}

Part Clip::part(const Canvas& canvas, const Pose& pose, Part parent) {
    return part(puppet.paint(canvas), pose, parent);
}

Part Clip::part(Picture picture, const Pose& pose, Part parent) {
    const Part made = puppet.part(picture, pose, parent);
    // `save` hides such a part in the set-up pose and shows it again in this clip alone.
    puppet.members[made.number].onlyIn = this;
    return made;
}

Part Clip::joint(const Pose& pose, Part parent) {
    return part(Picture{}, pose, parent);
}

// --- Motions

std::vector<Key>& Clip::track(Part part, Value value) {
    // The reference returned is good only until the next new track, which may move the whole list.
    for (Track& track : tracks) {
        if (track.part == part.number && track.value == value) return track.keys;
    }
    tracks.push_back({part.number, value, {}});
    return tracks.back().keys;
}

void Clip::key(Part part, Value value, const std::vector<Key>& keys) {
    // Size is split here and so never gets a track of its own; `valueNames` has no entry for it.
    if (value == Value::size) {
        key(part, Value::width, keys);
        key(part, Value::height, keys);
        return;
    }
    auto& all = track(part, value);
    all.insert(all.end(), keys.begin(), keys.end());
}

void Clip::path(Part part, double at, double seconds, const std::function<Spot(double)>& place) {
    // Sixteen steps a second, but at least six: 0.5 seconds give 8 steps and 9 keys.
    const int steps = std::max(6, int(std::lround(seconds * 16)));
    for (int i = 0; i <= steps; i++) {
        const double passed = double(i) / steps;
        const Spot spot = place(passed);
        key(part, Value::x, {{at + seconds * passed, spot.x, Ease::linear}});
        key(part, Value::y, {{at + seconds * passed, spot.y, Ease::linear}});
    }
}

// Sixteen straight pieces for each swing. `times` must be at least 1, as the key times are divided
// by the steps.
void Clip::swing(Part part, Value value, double middle, double amount, int times, double late) {
    const int steps = times * 16;
    for (int i = 0; i <= steps; i++) {
        // With `late` at 0.25 the first key is the sine of -90 degrees, the lowest point, and so
        // is the last, which closes the loop.
        const double side = std::sin((double(i) / 16 - late) * 2 * std::numbers::pi);
        key(part, value, {{length * i / steps, middle + amount * side, Ease::linear}});
    }
}

void Clip::wave(Part part, Value value, double amount, int times, double late) {
    // Relies on the order of Value: from width on values are factors, which rest at 1, while
    // places and turns are added and rest at 0.
    swing(part, value, value >= Value::width ? 1 : 0, amount, times, late);
}

void Clip::sway(Part part, double degrees, int times, double late) {
    wave(part, Value::turn, degrees, times, late);
}

void Clip::bob(Part part, double height, int times, double late) {
    wave(part, Value::y, height, times, late);
}

// Width runs against height at 0.6 of the amount: 0.05 gives 1.05 high and 0.97 wide at the peak.
void Clip::breathe(Part part, double amount, int times, double late) {
    wave(part, Value::height, amount, times, late);
    wave(part, Value::width, -amount * 0.6, times, late);
}

// The brightest point is always the pose's own opacity: a `least` of 0.4 swings by 0.3 round 0.7,
// from 0.4 to 1.
void Clip::glow(Part part, double least, int times, double late) {
    const double middle = (1 + least) / 2;
    swing(part, Value::opacity, middle, 1 - middle, times, late);
}

void Clip::spin(Part part, double rounds) {
    key(part, Value::turn, {{0, 0}, {length, 360 * rounds, Ease::linear}});
}

void Clip::pop(Part part, double at, double seconds) {
    // Height runs ahead of width, so that it springs like something soft.
    key(part, Value::height,
        {{at, 0}, {at + seconds * 0.4, 1.22, Ease::out}, {at + seconds * 0.7, 0.93}, {at + seconds, 1}});
    key(part, Value::width,
        {{at, 0}, {at + seconds * 0.48, 1.14, Ease::out}, {at + seconds * 0.78, 0.97}, {at + seconds, 1}});
}

// Hits the ground at half time, flattened to 0.88 high and 1.1 wide. It also uses the opacity
// track, so a later fade of this part must start after 0.4 of `seconds`.
void Clip::slam(Part part, double at, double seconds) {
    fade(part, at, seconds * 0.4, 0, 1);
    key(part, Value::height,
        {{at, 2.6}, {at + seconds * 0.5, 0.88, Ease::in}, {at + seconds * 0.75, 1.05}, {at + seconds, 1}});
    key(part, Value::width,
        {{at, 2.6}, {at + seconds * 0.5, 1.1, Ease::in}, {at + seconds * 0.75, 0.98}, {at + seconds, 1}});
}

void Clip::shrink(Part part, double at, double seconds) {
    key(part, Value::size, {{at, 1}, {at + seconds * 0.4, 1.12, Ease::out}, {at + seconds, 0, Ease::in}});
}

void Clip::fade(Part part, double at, double seconds, double from, double to) {
    key(part, Value::opacity, {{at, from}, {at + seconds, to, Ease::linear}});
}

// The rise takes a fixed 0.04 seconds, so `seconds` must be longer for the keys to stay in order.
void Clip::flash(Part part, double at, double seconds) {
    key(part, Value::opacity, {{at, 0}, {at + 0.04, 1, Ease::linear}, {at + seconds, 0, Ease::out}});
}

void Clip::twinkle(Part part, double at, double seconds) {
    key(part, Value::size, {{at, 0}, {at + seconds * 0.45, 1, Ease::out}, {at + seconds, 0, Ease::in}});
    key(part, Value::turn, {{at, -40}, {at + seconds, 50, Ease::linear}});
}

// The fixed 0.05 must come before 0.4 of `seconds`, so this needs more than 0.125 seconds.
void Clip::swell(Part part, double at, double seconds, double from, double to) {
    key(part, Value::size, {{at, from}, {at + seconds, to, Ease::out}});
    key(part, Value::opacity,
        {{at, 0}, {at + 0.05, 1, Ease::linear}, {at + seconds * 0.4, 0.8}, {at + seconds, 0, Ease::linear}});
}

void Clip::hop(Part part, double at, double height, double seconds) {
    const auto t = [&](double passed) { return at + seconds * passed; };
    key(part, Value::y,
        {{t(0.18), 0}, {t(0.45), height, Ease::out}, {t(0.7), 0, Ease::in}, {t(0.8), 0}, {t(1), 0}});
    key(part, Value::height,
        {{at, 1},
         {t(0.16), 0.84},
         {t(0.28), 1.1},
         {t(0.68), 1.06},
         {t(0.77), 0.86},
         {t(0.9), 1.03},
         {t(1), 1}});
    key(part, Value::width,
        {{at, 1},
         {t(0.16), 1.1},
         {t(0.28), 0.94},
         {t(0.68), 0.97},
         {t(0.77), 1.1},
         {t(0.9), 0.99},
         {t(1), 1}});
}

void Clip::nudge(Part part, double at, double amount, double seconds) {
    key(part, Value::size,
        {{at, 1},
         {at + seconds * 0.35, 1 + amount, Ease::out},
         {at + seconds * 0.7, 1 - amount * 0.25},
         {at + seconds, 1}});
}

// Swings to alternate sides, each smaller by an equal step. With 8 swings and an amount of 8 the
// keys are 0, 7, -6, 5 and so on to 0. The first is held at 0, or the part would jump at the
// start.
void Clip::comeToRest(Part part, Value value, int swings, double at, double amount, double seconds) {
    for (int i = 0; i <= swings; i++) {
        const double left = 1 - double(i) / swings;
        key(part, value, {{at + seconds * i / swings, i == 0 ? 0 : (i % 2 ? 1 : -1) * amount * left}});
    }
}

void Clip::shake(Part part, double at, double strength, double seconds) {
    comeToRest(part, Value::x, 8, at, strength, seconds);
}

void Clip::rattle(Part part, double at, double degrees, double seconds) {
    comeToRest(part, Value::turn, 7, at, degrees, seconds);
}

// --- The files

void Puppet::save(const Folder& folder, const std::string& path) const {
    NamedPictures pictures;
    // The atlas names are the indexes that the parts give as their "picture" below.
    for (size_t i = 0; i < pieces.size(); i++) pictures.emplace_back(std::to_string(i), pieces[i].canvas);
    folder.sheet(path + ".atlas", pictures);

    std::ostringstream json;
    json << "{\"width\": " << width << ", \"height\": " << height << ", \"parts\": [";
    for (size_t i = 0; i < members.size(); i++) {
        const auto& [picture, parent, pose, onlyIn] = members[i];
        json << (i ? ",\n" : "\n") << "{\"name\": \"" << i << "\"";
        if (parent >= 0) json << ", \"parent\": \"" << parent << "\"";
        if (picture >= 0) {
            const Spot anchor = pieces[picture].anchor;
            json << ", \"picture\": \"" << picture << "\", \"anchor\": [" << tidy(anchor.x) << ", "
                 << tidy(anchor.y) << "]";
        }
        json << ", \"at\": [" << tidy(pose.x) << ", " << tidy(pose.y) << "]";
        if (pose.turn != 0) json << ", \"turn\": " << tidy(pose.turn);
        // Written for a flip even at size 1, since the minus sign of the width is all that tells
        // of it.
        if (pose.size != 1 || pose.isFlipped)
            json << ", \"scale\": [" << tidy(base(i, Value::width)) << ", " << tidy(pose.size) << "]";
        if (onlyIn || pose.opacity != 1) json << ", \"opacity\": " << (onlyIn ? 0 : tidy(pose.opacity));
        json << "}";
    }
    json << "],\n\"animations\": {";
    for (size_t i = 0; i < clips.size(); i++) {
        // A copy, because tracks are added and sorted below while the clip must stay as it is.
        auto tracks = clips[i].tracks;
        for (int part = 0; part < int(members.size()); part++) {
            const auto isShown = [&](const Clip::Track& track) {
                return track.part == part && track.value == Value::opacity;
            };
            // Without opacity keys of its own the part would stay hidden here. A factor of 1 from
            // time 0 gives it the pose's opacity; if the clip has such keys, they alone decide
            // when it appears.
            if (members[part].onlyIn == &clips[i] && std::ranges::none_of(tracks, isShown))
                tracks.push_back({part, Value::opacity, {{0, 1}}});
        }
        // Brings the tracks of a part together, as the loop below opens one JSON object for each
        // run of the same part.
        std::ranges::stable_sort(tracks, {}, &Clip::Track::part);
        json << (i ? ",\n" : "\n") << "\"" << clips[i].name << "\": {\"length\": " << clips[i].length
             << ", \"keys\": {";
        int last = -1;
        for (const auto& [part, value, keys] : tracks) {
            if (part != last) json << (last < 0 ? "\n\"" : "},\n\"") << part << "\": {";
            if (part == last) json << ", ";
            last = part;
            json << "\"" << (value == Value::opacity ? "opacity" : valueNames[int(value)]) << "\": [";
            const double rest = base(part, value);
            for (size_t k = 0; k < keys.size(); k++) {
                // A bob of -5 on a part at y 50 is written as 45; a width of 1.2 on a flipped part
                // of size 0.5 as -0.6.
                const double told = value < Value::width ? rest + keys[k].value : rest * keys[k].value;
                json << (k ? ", [" : "[") << tidy(keys[k].time) << ", " << tidy(told);
                if (keys[k].ease != Ease::linear) json << ", \"" << easeNames[int(keys[k].ease)] << "\"";
                json << "]";
            }
            json << "]";
        }
        // Closes the keys and the clip, and before them the last part if there was one.
        json << (last < 0 ? "}}" : "}}}");
    }
    json << "}}\n";
    folder.file(path + ".json", json.str());
}
