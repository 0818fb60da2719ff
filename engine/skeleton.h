// Skeletal animation: parts attached to each other, and named timelines that move them.
//
// The skeleton file is JSON, whatever its extension:
//   {"width": 300, "height": 400,                                        both may be missing
//    "parts": [{"name": "arm", "parent": "body", "picture": "arm",       drawn in this order,
//                                                                        parents first
//               "at": [10, 20], "turn": 0, "scale": [1, 1], "opacity": 1, "anchor": [0.5, 0.5]}],
//    "animations": {"wave": {"length": 1.5,
//                            "keys": {"arm": {"turn": [[0, 0], [0.5, 30, "inout"], [1.5, 0, "inout"]]}}}}}
// A part without a picture only carries others. "at" counts from the parent's own place, y up, turn clockwise
// in degrees. Everything but the name may be missing. A key is time, value, and the easing on the way to it:
// "linear" (default), "in", "out", "inout", "back" (overshoots) or "hold" (jumps at the end). Values that can
// have keys: "x", "y", "turn", "scaleX", "scaleY", "opacity"; they replace those of the set-up pose. Opacity
// multiplies down the tree.
//
// The atlas is a sheet (see picture.h) that lies beside its picture and names the parts' pictures.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/node.h"

namespace engine {

struct SkeletonData;

// Its origin is its root. It draws its parts, then its children, and goes on while it is hidden.
class Skeleton : public Node {
public:
    static Ref<Skeleton> create(std::string_view skeletonFile, std::string_view atlasFile);
    bool init(std::string_view skeletonFile, std::string_view atlasFile);

    bool hasData() const;
    // Replaces the running animation at once, the same one too. An unknown name changes nothing and is
    // logged.
    void play(std::string_view animation, bool loop);
    // Back to the set-up pose.
    void clear();
    std::string_view animation() const;  // the one played last; empty in the set-up pose
    // An animation without a loop came to its end.
    void onEnd(std::function<void(Skeleton*)> handler);

    void update(float seconds) override;

protected:
    void draw(class Renderer& renderer) override;

private:
    std::shared_ptr<const SkeletonData> data;
    int playing = -1;
    float time = 0;
    bool isLooping = false;
    std::function<void(Skeleton*)> endHandler;
};

}  // namespace engine
