/*
 * Loads jointed figures from a JSON file and an atlas, and plays their animations. Reader turns
 * both files into SkeletonData, which skeletons of the same pair of files share, so each Skeleton
 * holds only its own animation number, time and handler. play() starts the clock, update()
 * advances it, and draw() works out the pose anew: resting values, then the animation's tracks,
 * then each parent's place applied to its children. This relies on parents standing before their
 * children in the list, which Reader ensures.
 */
#include "engine/skeleton.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <unordered_map>
#include <vector>

#include "engine/json.h"
#include "engine/log.h"
#include "engine/src/io/filecache.h"
#include "engine/src/render/renderer.h"
#include "engine/src/render/sheet.h"

namespace engine {

namespace {

// The order ties together valueNames, the resting Pose in Part and the list in readPart; change
// them together.
enum Value { placeX, placeY, angle, stretchX, stretchY, alpha, valueCount };
constexpr const char* valueNames[valueCount] = {"x", "y", "turn", "scaleX", "scaleY", "opacity"};
using Pose = std::array<float, valueCount>;

using Curve = float (*)(float);
constexpr float backOvershoot = 1.70158f;
// Each curve maps the way between two keys, 0 to 1, to the share of the change. "back" runs past
// its goal and returns: at 0.5 it is already at about 1.09. "hold" keeps the old value until the
// next key.
const std::pair<std::string_view, Curve> curves[] = {
    {"linear", [](float t) { return t; }},
    {"in", [](float t) { return t * t; }},
    {"out", [](float t) { return t * (2 - t); }},
    {"inout", [](float t) { return t * t * (3 - 2 * t); }},
    {"back", [](float t) { return 1 + (t - 1) * (t - 1) * ((backOvershoot + 1) * (t - 1) + backOvershoot); }},
    {"hold", [](float t) { return t < 1 ? 0.0f : 1.0f; }},
};

Curve curveOf(std::string_view name) {
    for (auto& [known, curve] : curves) {
        if (known == name) return curve;
    }
    // An unknown or absent name means linear, so that entry must stay first.
    return curves[0].second;
}

}  // namespace

// Everything that skeletons of one file share.
struct SkeletonData {
    struct Part {
        // An index into parts, smaller than the part's own, or -1 for a part without a parent.
        int parent = -1;
        Pose pose{0, 0, 0, 1, 1, 1};
        Rect place;  // of the picture, around the part's own place
        // The picture's edges on the atlas page, as shares of the page's size.
        float left = 0, top = 0, right = 0, bottom = 0;
        bool hasPicture = false;
    };
    struct Key {
        float time, value;
        // Shapes the way to this key from the one before, so the first key's curve has no effect.
        Curve curve;
    };
    struct Track {
        int part;
        Value value;
        std::vector<Key> keys;
    };
    struct Animation {
        std::string name;
        float length = 0;
        std::vector<Track> tracks;
    };

    Size size;
    Ref<Texture> page;
    std::vector<Part> parts;
    std::vector<Animation> animations;

    // Of two animations with one name the first is found; -1 means none.
    int find(std::string_view name) const {
        for (size_t i = 0; i < animations.size(); ++i) {
            if (animations[i].name == name) return int(i);
        }
        return -1;
    }
};

namespace {

class Reader {
public:
    std::shared_ptr<SkeletonData> read(const std::string& skeletonFile, const std::string& atlasFile,
                                       Sources& sources) {
        const json::Document skeleton = json::parse(files::readText(skeletonFile));
        // A skeleton without parts counts as unreadable; the null result is what hasData() later
        // reports.
        if (json::size(json::array(skeleton, "parts")) == 0) return nullptr;
        atlas = readSheet(atlasFile);
        if (!atlas.texture) return nullptr;
        for (const std::string& file : {skeletonFile, atlasFile, atlas.picture}) sources.add(file);

        data->size = {json::asLength(json::member(skeleton, "width")),
                      json::asLength(json::member(skeleton, "height"))};
        data->page = atlas.texture;
        // Parts come before animations, because the keys name parts and are resolved through
        // numbers.
        for (auto& part : json::array(skeleton, "parts")) readPart(part);
        const json::Value& animations = json::member(skeleton, "animations");
        if (animations.IsObject()) {
            for (auto& animation : animations.GetObject()) {
                readAnimation(json::asText(animation.name), animation.value);
            }
        }
        return data;
    }

private:
    static Point pair(const json::Value& value, Point otherwise) {
        return {json::asLength(json::at(value, 0), otherwise.x),
                json::asLength(json::at(value, 1), otherwise.y)};
    }

    void readPart(const json::Value& value) {
        SkeletonData::Part part;
        // Only parts read so far are found. One that names itself or a later part as its parent
        // gets none, so a parent's index stays below its child's and draw() needs just one pass.
        const auto parent = numbers.find(json::text(value, "parent"));
        if (parent != numbers.end()) part.parent = parent->second;
        const Point at = pair(json::member(value, "at"), {}),
                    scale = pair(json::member(value, "scale"), {1, 1});
        part.pose = {at.x,    at.y,    json::asLength(json::member(value, "turn")),
                     scale.x, scale.y, json::asLength(json::member(value, "opacity"), 1)};
        const std::string picture = json::text(value, "picture");
        if (!picture.empty()) readPicture(part, picture, pair(json::member(value, "anchor"), {0.5f, 0.5f}));
        // The size before push_back is the index that the part is about to get.
        numbers.emplace(json::text(value, "name"), int(data->parts.size()));
        data->parts.push_back(part);
    }

    void readPicture(SkeletonData::Part& part, const std::string& name, Point anchor) {
        const auto frame = atlas.frames.find(name);
        // The part stays without a picture, but still moves its children.
        if (frame == atlas.frames.end())
            return log("The skeleton's atlas has no picture \"%s\"", name.c_str());
        const Rect area = frame->second;
        const Size size = area.size;
        const float width = float(data->page->width()), height = float(data->page->height());
        part.hasPicture = true;
        // Puts the anchor at the part's origin: a picture of 40 x 20 with anchor (0.5, 0.5) starts
        // at (-20, -10).
        part.place = {{-anchor.x * size.width, -anchor.y * size.height}, size};
        part.left = area.left() / width;
        // Texture rows count downwards, so the area's bottom(), its smaller coordinate, is the
        // picture's upper edge.
        part.top = area.bottom() / height;
        part.right = area.right() / width;
        part.bottom = area.top() / height;
    }

    void readAnimation(std::string name, const json::Value& value) {
        SkeletonData::Animation animation;
        animation.name = std::move(name);
        animation.length = std::max(0.0f, json::asLength(json::member(value, "length")));
        const json::Value& parts = json::member(value, "keys");
        if (parts.IsObject()) {
            for (auto& part : parts.GetObject()) {
                const auto number = numbers.find(json::asText(part.name));
                // Keys for a part that doesn't exist are skipped.
                if (number != numbers.end()) readTracks(animation, number->second, part.value);
            }
        }
        data->animations.push_back(std::move(animation));
    }

    static void readTracks(SkeletonData::Animation& animation, int part, const json::Value& values) {
        for (int value = 0; value < valueCount; ++value) {
            SkeletonData::Track track{part, Value(value), {}};
            for (auto& key : json::array(values, valueNames[value])) {
                track.keys.push_back({json::asLength(json::at(key, 0)), json::asLength(json::at(key, 1)),
                                      curveOf(json::asText(json::at(key, 2)))});
            }
            // valueAt searches by time and needs this order. Keys with equal times stay as they
            // were in the file.
            std::stable_sort(track.keys.begin(), track.keys.end(),
                             [](const auto& a, const auto& b) { return a.time < b.time; });
            // A value without keys gets no track: it keeps its resting value, and valueAt can
            // count on at least one key.
            if (!track.keys.empty()) animation.tracks.push_back(std::move(track));
        }
    }

    std::shared_ptr<SkeletonData> data = std::make_shared<SkeletonData>();
    Sheet atlas;
    std::unordered_map<std::string, int> numbers;  // of the parts; of two with one name the first
};

// Before the first key its value holds, after the last key that one's. Between (0, 10) and (2,
// 30), time 0.5 is a quarter of the way: 15 with "linear", 11.25 with "in". Of keys with the same
// time the last one counts from that moment on. The two times are never equal in the division,
// since next is later than time and from is not.
float valueAt(const std::vector<SkeletonData::Key>& keys, float time) {
    const auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                       [](float wanted, const auto& key) { return wanted < key.time; });
    if (next == keys.begin()) return next->value;
    const auto& from = *(next - 1);
    if (next == keys.end()) return from.value;
    return from.value +
           (next->value - from.value) * next->curve((time - from.time) / (next->time - from.time));
}

Transform transformOf(const Pose& pose) {
    const float turn = pose[angle] * float(M_PI) / 180, cosine = std::cos(turn), sine = std::sin(turn);
    Transform result;
    result.a = cosine * pose[stretchX];
    result.b = -sine * pose[stretchX];
    result.c = sine * pose[stretchY];
    result.d = cosine * pose[stretchY];
    result.tx = pose[placeX];
    result.ty = pose[placeY];
    return result;
}

}  // namespace

Ref<Skeleton> Skeleton::create(std::string_view skeletonFile, std::string_view atlasFile) {
    return make<Skeleton>(skeletonFile, atlasFile);
}

bool Skeleton::init(std::string_view skeletonFile, std::string_view atlasFile) {
    static auto& loaded = *new FileCache<SkeletonData>(6);
    const std::string skeleton(skeletonFile), atlas(atlasFile);
    // The line break keeps the two names apart in the key, so different pairs don't run together
    // into one.
    data = loaded.get(skeleton + '\n' + atlas,
                      [&](Sources& sources) { return Reader().read(skeleton, atlas, sources); });
    if (!data) log("No skeleton in %s with %s", skeleton.c_str(), atlas.c_str());
    if (data) setSize(data->size);
    return true;
}

bool Skeleton::hasData() const {
    return data != nullptr;
}

// An unknown name leaves the current animation running. Playing the same one again starts it from
// the beginning.
void Skeleton::play(std::string_view animation, bool loop) {
    const int found = data ? data->find(animation) : -1;
    if (found < 0) {
        if (data) log("The skeleton has no animation \"%s\"", std::string(animation).c_str());
        return;
    }
    playing = found;
    time = 0;
    isLooping = loop;
    setUpdating(true);
}

// Without an animation, draw() shows the resting pose. The end handler isn't called.
void Skeleton::clear() {
    playing = -1;
    setUpdating(false);
}

// The view points into the shared data, so it must not outlive that data.
std::string_view Skeleton::animation() const {
    return playing < 0 ? std::string_view() : data->animations[playing].name;
}

void Skeleton::onEnd(std::function<void(Skeleton*)> handler) {
    endHandler = std::move(handler);
}

void Skeleton::update(float seconds) {
    if (playing < 0) return;
    const float length = data->animations[playing].length;
    time += seconds;
    if (time < length) return;
    if (isLooping) {
        // The surplus is carried over to keep the rhythm: with a length of 2, a time of 2.2 goes
        // on at 0.2. A length of 0 stays at 0, as fmod by zero gives no number.
        time = length > 0 ? std::fmod(time, length) : 0;
        return;
    }
    // playing stays set, so the last pose remains on screen and animation() still names it.
    time = length;
    // This comes before the handler, which may call play() and switch updating on again.
    setUpdating(false);
    const auto handler = endHandler;  // it may set another one
    // The handler may release the last other reference to this skeleton.
    const Ref<Skeleton> keep = this;
    if (handler) handler(this);
}

void Skeleton::draw(Renderer& renderer) {
    if (!data) return;
    // One skeleton is drawn at a time, so all share the room for working it out.
    static std::vector<Pose> poses;
    static std::vector<Transform> places;
    static std::vector<Renderer::Vertex> vertices;

    poses.clear();
    // The shared data is copied, not changed, so other skeletons of the same files aren't
    // affected.
    for (auto& part : data->parts) poses.push_back(part.pose);
    if (playing >= 0) {
        for (auto& track : data->animations[playing].tracks) {
            // A track replaces the resting value; it isn't added to it.
            poses[track.part][track.value] = valueAt(track.keys, time);
        }
    }

    places.clear();
    vertices.clear();
    for (size_t i = 0; i < data->parts.size(); ++i) {
        const SkeletonData::Part& part = data->parts[i];
        const Transform own = transformOf(poses[i]);
        // Each part gets an entry, even one that isn't drawn, so that places has the same indexes
        // as parts.
        places.push_back(part.parent < 0 ? own : places[part.parent] * own);
        // The parent's opacity already contains that of its own parents: 0.5 within 0.5 gives
        // 0.25, which becomes 64 of 255.
        if (part.parent >= 0) poses[i][alpha] *= poses[part.parent][alpha];
        const float shown = std::clamp(poses[i][alpha], 0.0f, 1.0f);
        if (!part.hasPicture || shown == 0) continue;

        const ColorA color(colors::white, uint8_t(std::lround(shown * 255)));
        const Rect& place = part.place;
        const Transform& at = places.back();
        vertices.push_back({at.apply({place.left(), place.bottom()}), part.left, part.bottom, color});
        vertices.push_back({at.apply({place.right(), place.bottom()}), part.right, part.bottom, color});
        vertices.push_back({at.apply({place.right(), place.top()}), part.right, part.top, color});
        vertices.push_back({at.apply({place.left(), place.top()}), part.left, part.top, color});
    }
    // All pictures lie on one page, so a single call draws the whole figure, four vertices for
    // each picture in the order of the parts.
    if (!vertices.empty()) renderer.quads(data->page, vertices);
}

}  // namespace engine
