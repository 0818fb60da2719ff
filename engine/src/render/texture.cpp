#include <GLES2/gl2.h>

#include <algorithm>

#include "engine/host.h"
#include "engine/src/render/graphics.h"

namespace engine {

namespace {

// Larger pictures keep a texture of their own, with smaller copies of itself for when they are shown small.
constexpr int pageLimit = 256;
// As large as the screen, it is never shown small.
constexpr int screenWidth = 1024, screenHeight = 576;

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
    : columns(width), rows(height), isPicture(true) {
    put(0, 0, width, height, std::move(rgba));
}

GpuTexture::~GpuTexture() {
    if (onPage.texture) removeFromAtlas(onPage);
    if (id) glDeleteTextures(1, &id);
}

void GpuTexture::setSmooth(bool smooth) {
    isSmooth = smooth;
    isSmoothStale = true;
}

void GpuTexture::put(int x, int y, int width, int height, std::vector<uint8_t> rgba) {
    // Without a screen nobody ever looks at a picture. Letters outlive the run and may be drawn in a later
    // one.
    if (isPicture && host::options().screen == host::Options::Screen::none) return;
    waiting.push_back({x, y, width, height, std::move(rgba)});
}

void GpuTexture::settle() {
    if (isPicture && isSmooth && columns <= pageLimit && rows <= pageLimit && !waiting.empty())
        onPage = addToAtlas(columns, rows, waiting[0].rgba.data());
    if (!onPage.texture) {
        place = {this, 0, 0, 1.0f / columns, 1.0f / rows};
        return;
    }
    waiting = {};
    const float perColumn = 1.0f / onPage.texture->width(), perRow = 1.0f / onPage.texture->height();
    place = {static_cast<GpuTexture*>(onPage.texture.get()), onPage.area.left() * perColumn,
             onPage.area.bottom() * perRow, perColumn, perRow};
}

unsigned GpuTexture::handle() {
    const bool isNew = !id;
    if (isNew) glGenTextures(1, &id);
    if (!isNew && waiting.empty() && !isSmoothStale) return id;

    glBindTexture(GL_TEXTURE_2D, id);
    if (isNew) glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, columns, rows, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    for (Pixels& part : waiting) {
        multiplyByAlpha(part.rgba);
        glTexSubImage2D(GL_TEXTURE_2D, 0, part.x, part.y, part.width, part.height, GL_RGBA, GL_UNSIGNED_BYTE,
                        part.rgba.data());
    }
    const bool fillsScreen = columns >= screenWidth && rows >= screenHeight;
    if (!waiting.empty() && isPicture && isSmooth && !fillsScreen && graphics::canShrink()) {
        glGenerateMipmap(GL_TEXTURE_2D);
        hasCopies = true;
    }
    waiting.clear();

    if (isSmoothStale) {
        const int filter = isSmooth ? GL_LINEAR : GL_NEAREST;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                        hasCopies && isSmooth ? GL_LINEAR_MIPMAP_NEAREST : filter);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        isSmoothStale = false;
    }
    return id;
}

}  // namespace engine
