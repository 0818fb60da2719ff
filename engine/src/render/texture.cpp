#include "engine/src/render/texture.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <utility>

#include "engine/host.h"
#include "engine/src/render/graphics.h"

namespace engine {

namespace {

// Larger pictures keep a texture of their own.
constexpr int pageLimit = 256;

// What a table shows only now and then stays loaded, up to this many pixels.
constexpr int64_t mostIdlePixels = 512 * 1024;
constexpr uint64_t framesUntilIdle = 60;
// A frame that loads so many shows another screen: what it doesn't draw is idle at once.
constexpr int64_t pixelsOfNewScreen = 1280 * 720;

uint64_t frameNumber = 0;
int64_t pixelsLoadedInFrame = 0;

// The textures that hold pixels of their own and can read them again.
std::vector<GpuTexture*>& reloadable() {
    static auto& textures = *new std::vector<GpuTexture*>;
    return textures;
}

// Colours that are multiplied by their alpha leave no dark or bright rim where a picture is stretched.
void multiplyByAlpha(std::vector<uint8_t>& rgba) {
    for (size_t i = 0; i + 3 < rgba.size(); i += 4) {
        const unsigned alpha = rgba[i + 3];
        if (alpha == 255) continue;
        for (size_t part = i; part < i + 3; ++part) rgba[part] = uint8_t((rgba[part] * alpha + 127) / 255);
    }
}

}  // namespace

GpuTexture::GpuTexture(int width, int height, std::vector<uint8_t> rgba)
    : GpuTexture(Kind::picture, width, height) {
    put(0, 0, width, height, std::move(rgba));
}

GpuTexture::GpuTexture(int width, int height, std::string file)
    : kind(Kind::picture), columns(width), rows(height), file(std::move(file)) {}

Ref<Texture> GpuTexture::ofEncoded(int width, int height, std::vector<uint8_t> content) {
    const Ref<GpuTexture> texture(new GpuTexture(Kind::picture, width, height));
    texture->encoded = std::move(content);
    return texture;
}

GpuTexture::~GpuTexture() {
    if (onPage.texture) removeFromAtlas(onPage);
    unload();
}

void GpuTexture::load() {
    if ((file.empty() && encoded.empty()) || id || !waiting.empty()) return;
    const Ref<Image> image =
        file.empty() ? Image::create(encoded.data(), encoded.size()) : Image::create(file);
    image->pixels.resize(size_t(columns) * rows * 4);  // a broken file shows nothing
    put(0, 0, columns, rows, std::move(image->pixels));
    lastUse = frameNumber;
    pixelsLoadedInFrame += columns * rows;
    if (!waiting.empty()) reloadable().push_back(this);
}

void GpuTexture::unload() {
    std::erase(reloadable(), this);
    if (id) glDeleteTextures(1, &id);
    id = 0;
    filter = 0;
    hasMipmaps = false;
    waiting.clear();
}

bool GpuTexture::unloadIdle() {
    const uint64_t framesKept =
        std::exchange(pixelsLoadedInFrame, 0) >= pixelsOfNewScreen ? 1 : framesUntilIdle;
    ++frameNumber;
    int64_t idlePixels = 0;
    for (const GpuTexture* texture : reloadable())
        if (frameNumber - texture->lastUse > framesKept) idlePixels += texture->columns * texture->rows;
    const bool unloadsAny = idlePixels > mostIdlePixels;
    while (idlePixels > mostIdlePixels) {
        GpuTexture* const oldest = *std::ranges::min_element(reloadable(), {}, &GpuTexture::lastUse);
        idlePixels -= oldest->columns * oldest->rows;
        oldest->unload();
    }
    return unloadsAny;
}

void GpuTexture::put(int x, int y, int width, int height, std::vector<uint8_t> rgba) {
    // Without a screen nobody ever looks at a picture. Letters outlive the run and may be drawn in a later
    // one.
    if (kind == Kind::picture && host::options().screen == host::Options::Screen::none) return;
    waiting.push_back({x, y, width, height, std::move(rgba)});
}

void GpuTexture::settle() {
    load();
    const bool hasPicture = kind == Kind::picture && !waiting.empty();
    if (hasPicture) alphaMap = AlphaMap(columns, rows, waiting[0].rgba.data());
    if (hasPicture && columns <= pageLimit && rows <= pageLimit)
        onPage = addToAtlas(columns, rows, waiting[0].rgba.data());
    if (!onPage.texture) {
        place = {this, 0, 0, 1.0f / columns, 1.0f / rows, hasPicture && graphics::hasMipmaps()};
        return;
    }
    unload();
    encoded = std::vector<uint8_t>();  // the page keeps the pixels
    const float perColumn = 1.0f / onPage.texture->width(), perRow = 1.0f / onPage.texture->height();
    place = {static_cast<GpuTexture*>(onPage.texture.get()),
             onPage.area.left() * perColumn,
             onPage.area.bottom() * perRow,
             perColumn,
             perRow,
             false};
}

void GpuTexture::upload(bool isShrunk) {
    load();
    lastUse = frameNumber;
    const bool isNew = !id, lacksMipmaps = isShrunk && place.canShrink && !hasMipmaps;
    if (!isNew && waiting.empty() && !lacksMipmaps) return;

    if (isNew) glGenTextures(1, &id);
    glBindTexture(GL_TEXTURE_2D, id);
    if (isNew) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, columns, rows, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        bind(false);
    }
    for (Pixels& part : waiting) {
        multiplyByAlpha(part.rgba);
        glTexSubImage2D(GL_TEXTURE_2D, 0, part.x, part.y, part.width, part.height, GL_RGBA, GL_UNSIGNED_BYTE,
                        part.rgba.data());
    }
    waiting.clear();
    if (lacksMipmaps) glGenerateMipmap(GL_TEXTURE_2D);
    hasMipmaps |= lacksMipmaps;
}

void GpuTexture::bind(bool isShrunk) {
    glBindTexture(GL_TEXTURE_2D, id);
    const int wanted = isShrunk && hasMipmaps ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR;
    if (wanted == filter) return;
    filter = wanted;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
}

}  // namespace engine
