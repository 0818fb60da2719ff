// The clips that hold at a moment, one inside the other. It cuts polygons to them and adds what remains to
// the draw list.
#pragma once

#include <vector>

#include "engine/src/render/drawlist.h"
#include "engine/src/render/polygon.h"

namespace engine {

class Clipper {
public:
    void begin(const Box& screen);
    // Everything that narrows the clip holds until the `pop` that goes with the last `push`.
    void push() { outer.push_back(clip); }
    void pop();

    void narrow(const Box& box) { clip.box = clip.box.within(box); }
    // To a window of several parts, which don't overlap.
    void beginWindow();
    void addInside(const Polygon& outline);
    void addOutside(const Polygon& outline, bool isSmooth);
    void addMask(const Polygon& outline, GpuTexture& picture, graphics::Mask mask, const Box& opaque);
    void endWindow();
    bool hasRoomForMask() const { return clip.masks < graphics::mostMasks; }

    graphics::Stencil& stencil() { return clip.stencil; }
    const Box& box() const { return clip.box; }
    bool isPlain(const Box& bounds) const { return clip.plain.contains(bounds); }  // no window cuts it

    // Uses the polygon up.
    void add(Polygon& polygon, GpuTexture* picture, bool isShrunk, DrawList& list);

private:
    struct Side {
        Plane line;
        bool isSmooth;
    };
    struct Part {
        size_t firstSide, endSide;
        graphics::Mask mask{};
        Plane u{}, v{};  // from the screen into the mask's texture
    };
    struct Window {
        size_t firstPart, endPart;
    };
    // The windows, with their parts and sides, are kept on stacks.
    struct Clip {
        Box box, plain;
        size_t windows = 0, parts = 0, sides = 0;
        int masks = 0;
        graphics::Stencil stencil{};
    };
    // What is being added.
    struct Job {
        const GpuTexture::Placement& placement;
        DrawList& list;
        graphics::Material material;
        bool isShrunk, crossesBox;
        std::array<const Part*, graphics::mostMasks> masks{};
        size_t maskCount = 0;
    };

    void cutToWindow(size_t window, const Polygon& polygon, const Job& job);
    void write(const Polygon& polygon, const Job& job);
    void writeQuads(const Polygon& polygon, const Job& job);

    Clip clip;
    std::vector<Clip> outer;
    std::vector<Window> windows;
    std::vector<Part> parts;
    std::vector<Side> sides;
    Box windowBounds, windowPlain;  // of the one that is being made

    std::vector<Polygon> cutPolygons;  // room for cutting, one for each window
    Polygon fringe;
};

}  // namespace engine
