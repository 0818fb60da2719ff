// The textures of the GPU. For the engine's own files.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/src/render/alphamap.h"
#include "engine/src/render/atlas.h"

namespace engine {

// All textures are of this class. Pixels wait in memory until the first drawing; small pictures go to a page
// of the atlas then.
class GpuTexture final : public Texture {
public:
    enum class Kind { picture, page, canvas };
    GpuTexture(Kind kind, int width, int height) : kind(kind), columns(width), rows(height) {}
    GpuTexture(int width, int height, std::vector<uint8_t> rgba);
    // The file must never change: it is decoded at the first drawing, and again after `unloadIdle`.
    GpuTexture(int width, int height, std::string file);
    // The same with the content of a file that may change or go.
    static Ref<Texture> ofEncoded(int width, int height, std::vector<uint8_t> content);
    ~GpuTexture() override;

    // Once a frame. Frees the pixels of large pictures from files that haven't been drawn lately, such as
    // those of a screen that lies hidden under a table. True if there were any.
    static bool unloadIdle();

    const Kind kind;
    int width() const override { return columns; }
    int height() const override { return rows; }

    // Copies RGBA pixels to a place, upper left corner first.
    void put(int x, int y, int width, int height, std::vector<uint8_t> rgba);

    // The texture that holds the pixels, and how this one's pixels lie in it, from 0 to 1.
    struct Placement {
        GpuTexture* holder;
        float left, top, perColumn, perRow;
        bool canShrink;  // it has mipmaps for when it is shown small

        Point toHolder(Point pixel) const { return {left + pixel.x * perColumn, top + pixel.y * perRow}; }
    };
    const Placement& placement() {
        if (!place.holder) settle();
        return place;
    }
    AlphaMap& alpha() {
        if (!place.holder) settle();
        return alphaMap;
    }

    // From so many of its pixels for one of the screen, the GPU may take a mipmap.
    static constexpr float shrunkFrom = 1.35f;
    // How far around it a look-up reads, in its pixels, when so many make one of the screen.
    float reach(float shrink) { return placement().canShrink && shrink > shrunkFrom ? 3 * shrink : 0.55f; }

    // Sends what still waits. Mipmaps are made when a picture is first shown small, and used only then: each
    // look-up in them costs a third more.
    void upload(bool isShrunk);
    void bind(bool isShrunk);
    unsigned handle() const { return id; }

private:
    struct Pixels {
        int x, y, width, height;
        std::vector<uint8_t> rgba;
    };
    void settle();
    void load();
    void unload();

    int columns, rows;
    bool hasMipmaps = false;
    unsigned id = 0;
    int filter = 0;
    std::string file;  // where the pixels come from: this, or
    std::vector<uint8_t> encoded;
    uint64_t lastUse = 0;  // a frame's number
    std::vector<Pixels> waiting;
    Placement place{};
    AtlasSpot onPage;
    AlphaMap alphaMap;
};

}  // namespace engine
