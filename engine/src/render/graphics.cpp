/*
 * Sends a finished frame to OpenGL ES. `open` makes one vertex and one index buffer and leaves
 * both bound, and the drawing below relies on that. `draw` uploads the textures, fills the vertex
 * buffer, chooses the canvas or the window, clears its colour and then draws the batches in their
 * order. For each batch it sets the stencil, textures, program and blending before the quads.
 * Until `open` has run, the buffers are 0, and `draw`, `upload` and `finish` return without
 * touching the GPU.
 */
#include "engine/src/render/graphics.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cstddef>
#include <cstdio>
#include <cstring>

#include "engine/log.h"
#include "engine/src/platform/window.h"
#include "engine/src/render/shaders.h"

namespace engine::graphics {

namespace {

bool hasAnySize = false;
unsigned vertexBuffer = 0, indexBuffer = 0;

// `glDrawElements` in ES 2 can't add an offset to its indices, so the attributes start at another
// vertex instead: for a batch whose first quad is 10, index 0 means vertex 40. The pointers count
// as offsets into the bound vertex buffer.
void setAttributes(uint32_t firstVertex) {
    const auto set = [&](Attribute attribute, int parts, GLenum kind, size_t offset) {
        const size_t from = firstVertex * sizeof(Vertex) + offset;
        // Whatever isn't a float is normalized: a colour byte of 255 and a mask position of 65535
        // both arrive as 1.
        glVertexAttribPointer(attribute, parts, kind, kind != GL_FLOAT, sizeof(Vertex),
                              reinterpret_cast<const void*>(from));
    };
    set(placeAttribute, 3, GL_FLOAT, offsetof(Vertex, x));
    set(textureAttribute, 2, GL_FLOAT, offsetof(Vertex, u));
    set(colorAttribute, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
    set(maskAttribute, 2 * mostMasks, GL_UNSIGNED_SHORT, offsetof(Vertex, maskAt));
}

void setStencil(const Stencil& stencil) {
    const bool isShown = !stencil.mark;
    glColorMask(isShown, isShown, isShown, isShown);
    if (!stencil.test && !stencil.mark) return glDisable(GL_STENCIL_TEST);
    glEnable(GL_STENCIL_TEST);
    glStencilMask(stencil.mark);
    // The reference holds the bits to compare and the bit to write. With test 1, wanted 1 and mark
    // 2 it is 3: the comparison looks at bit 1, and the stencil mask lets just bit 2 be written,
    // so a stored 1 becomes 3.
    glStencilFunc(GL_EQUAL, stencil.wanted | stencil.mark, stencil.test);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
}

// Calls `act` with the unit of each texture, and whether it may be shown small.
template <class Act>
void forEachTexture(const Batch& batch, Act act) {
    if (batch.material.texture) act(GL_TEXTURE0, *batch.material.texture, batch.isShrunk);
    for (int i = 0; i < mostMasks; ++i)
        if (GpuTexture* mask = batch.material.masks[size_t(i)].texture) act(GL_TEXTURE1 + i, *mask, true);
}

void drawBatch(const Batch& batch, const std::array<float, 4>& view) {
    const Material& material = batch.material;
    setStencil(material.stencil);
    // `glClear` obeys the stencil mask set a moment ago, so the marked bit goes to 0 and the
    // others stay. The quads of such a batch aren't drawn.
    if (material.stencil.isClearing) return glClear(GL_STENCIL_BUFFER_BIT);

    forEachTexture(batch, [](GLenum unit, GpuTexture& texture, bool isShrunk) {
        glActiveTexture(unit);
        texture.bind(isShrunk);
    });
    useProgram(material, view);
    material.isBlended ? glEnable(GL_BLEND) : glDisable(GL_BLEND);
    // The index buffer reaches over `mostQuads` quads, so more take several calls: 40000 quads are
    // drawn as 16384, 16384 and 7232.
    for (uint32_t done = 0; done < batch.count; done += mostQuads) {
        setAttributes((batch.first + done) * 4);
        const uint32_t quads = std::min(batch.count - done, mostQuads);
        glDrawElements(GL_TRIANGLES, int(quads * 6), GL_UNSIGNED_SHORT, nullptr);
    }
}

// Gives the view: pictures lie in memory from the top row down, the window from the bottom up.
std::array<float, 4> bindSurface(Canvas* canvas) {
    // The view scales and shifts pixels to OpenGL's range of -1 to 1. On a canvas 200 high, y = 0
    // goes to 1 and y = 200 to -1; in the window the lower edge goes to -1.
    if (canvas) {
        canvas->bind();
        return {2.0f / canvas->texture()->width(), -2.0f / canvas->texture()->height(), -1, 1};
    }
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    const Size pixels = window::pixels();
    const Point margin = window::margin();
    glViewport(int(margin.x), int(margin.y), int(pixels.width), int(pixels.height));
    return {2 / pixels.width, 2 / pixels.height, -1, -1};
}

}  // namespace

bool isReady() {
    return vertexBuffer != 0;
}

bool hasMipmaps() {
    return hasAnySize;
}

void open() {
    const char* version = reinterpret_cast<const char*>(glGetString(GL_VERSION));
    const char* extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
    int major = 2;
    // Stays 2 if the version is missing or reads differently. ES 3 has mipmaps for textures of any
    // size built in, ES 2 needs the extension.
    if (version) std::sscanf(version, "OpenGL ES %d", &major);
    hasAnySize = major >= 3 || (extensions && std::strstr(extensions, "GL_OES_texture_npot"));

    std::vector<uint16_t> order;
    order.reserve(mostQuads * 6);
    // Two triangles for each quad, around its first corner. 16384 quads have 65536 vertices, so
    // the last index is 65535, the largest that 16 bits hold.
    for (uint32_t first = 0; first < mostQuads * 4; first += 4)
        for (const int vertex : {0, 1, 2, 0, 2, 3}) order.push_back(uint16_t(first + vertex));
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, order.size() * sizeof(uint16_t), order.data(), GL_STATIC_DRAW);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    for (int attribute = 0; attribute < attributeCount; ++attribute) glEnableVertexAttribArray(attribute);
    // Fits colours that are already multiplied by their alpha. One with alpha 0 but some colour
    // adds light and hides nothing.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
}

Canvas::Canvas(int width, int height) : picture(new GpuTexture(GpuTexture::Kind::canvas, width, height)) {
    // Without a GPU `frame` stays 0, which `isReady`, `read` and the destructor go by.
    if (!graphics::isReady()) return;
    picture->upload(false);
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture->handle(), 0);
    glGenRenderbuffers(1, &stencil);
    glBindRenderbuffer(GL_RENDERBUFFER, stencil);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_STENCIL_INDEX8, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil);
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        log("The GPU can't draw on a picture of %d x %d", width, height);
}

Canvas::~Canvas() {
    if (!frame) return;
    glDeleteFramebuffers(1, &frame);
    glDeleteRenderbuffers(1, &stencil);
}

void Canvas::bind() {
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glViewport(0, 0, picture->width(), picture->height());
}

Ref<Image> Canvas::read() {
    Ref<Image> image(new Image);
    image->columns = picture->width();
    image->rows = picture->height();
    image->pixels.resize(size_t(image->columns) * image->rows * 4);
    // Without a GPU the image has the right size and is transparent all over.
    if (!frame) return image;
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glReadPixels(0, 0, image->columns, image->rows, GL_RGBA, GL_UNSIGNED_BYTE, image->pixels.data());
    for (size_t i = 0; i + 3 < image->pixels.size(); i += 4) {
        const unsigned alpha = image->pixels[i + 3];
        // Undoes the multiplication by alpha: 64 at alpha 128 becomes (64 * 255 + 64) / 128 = 128.
        // Alpha 0 would divide by zero, and 255 changes nothing. Added light can be brighter than
        // its alpha, hence the limit of 255.
        if (alpha == 0 || alpha == 255) continue;
        for (size_t part = i; part < i + 3; ++part)
            image->pixels[part] = uint8_t(std::min(255u, (image->pixels[part] * 255 + alpha / 2) / alpha));
    }
    return image;
}

void upload(std::span<const Batch> batches) {
    if (!isReady()) return;
    for (const Batch& batch : batches)
        forEachTexture(batch, [](GLenum, GpuTexture& texture, bool isShrunk) { texture.upload(isShrunk); });
}

void draw(std::span<const Vertex> vertices, std::span<const Batch> batches, Canvas* canvas, bool isOpaque) {
    if (!isReady() || (canvas && !canvas->isReady())) return;
    // All before the first call: a texture that changes later makes the GPU stop in the middle of the frame.
    upload(batches);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size_bytes()), vertices.data(), GL_STREAM_DRAW);

    const std::array<float, 4> view = bindSurface(canvas);
    // The last batch drawn before may have switched the colour mask off, and `glClear` obeys that
    // mask. The stencil keeps its old bits here, until a batch with `isClearing` comes.
    setStencil({});
    glClearColor(0, 0, 0, isOpaque);
    glClear(GL_COLOR_BUFFER_BIT);
    for (const Batch& batch : batches) drawBatch(batch, view);
}

void finish() {
    if (isReady()) glFinish();
}

}  // namespace engine::graphics
