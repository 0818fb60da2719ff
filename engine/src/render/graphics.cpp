#include "engine/src/render/graphics.h"

#include <GLES2/gl2.h>
#include <SDL.h>

#include <algorithm>
#include <bit>
#include <cstddef>
#include <cstdio>
#include <cstring>
#include <string>

#include "engine/log.h"
#include "engine/src/platform/window.h"

namespace engine::graphics {

namespace {

// Newer GPUs smooth the edges of what is drawn on a canvas; the window's own surface does so by itself.
constexpr GLenum readFrame = 0x8CA8, drawFrame = 0x8CA9, maxSamples = 0x8D57, depthStencil = 0x88F0;
constexpr GLenum depthStencilPart = 0x821A;
using StorageSmooth = void (*)(GLenum, GLsizei, GLenum, GLsizei, GLsizei);
using Blit = void (*)(GLint, GLint, GLint, GLint, GLint, GLint, GLint, GLint, GLbitfield, GLenum);

struct Program {
    unsigned id = 0;
    int view = 0, floor = 0;
};

bool isNewCard = false, hasAnySize = false;
int samples = 0;
StorageSmooth storageSmooth = nullptr;
Blit blit = nullptr;
unsigned vertexBuffer = 0, indexBuffer = 0;
std::array<Program, 8> programs;

constexpr const char* vertexShader = R"(
attribute vec3 place;
attribute vec2 at, maskAt;
attribute vec4 color, numbers;
uniform vec4 view;
varying vec2 pictureAt, maskPictureAt;
varying vec4 tint, parts;
void main() {
    gl_Position = vec4((place.xy * view.xy + view.zw) * place.z, 0.0, place.z);
    pictureAt = at;
    maskPictureAt = maskAt;
    tint = color;
    parts = numbers;
}
)";

constexpr const char* pixelShader = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D pictures[COUNT];
uniform float least;
varying vec2 pictureAt, maskPictureAt;
varying vec4 tint, parts;
vec4 pick(float number, vec2 at) {
PICK
    return vec4(1.0);
}
void main() {
    vec4 color = tint * pick(parts.x, pictureAt);
#ifdef MASK
    float cover = pick(parts.y, maskPictureAt).a;
    color *= cover < parts.z / 255.0 ? 0.0 : cover;
#endif
    if (color.a < least) discard;
    gl_FragColor = color;
}
)";

unsigned compile(GLenum kind, const std::string& text) {
    const unsigned shader = glCreateShader(kind);
    const char* start = text.c_str();
    glShaderSource(shader, 1, &start, nullptr);
    glCompileShader(shader);
    int isGood = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isGood);
    if (isGood) return shader;
    char why[1000] = "";
    glGetShaderInfoLog(shader, sizeof why, nullptr, why);
    log("The GPU refuses a shader: %s", why);
    return shader;
}

// Programs for 1, 2, 4 and 8 textures: looking up fewer is faster, and each takes time and memory to build.
const Program& program(unsigned texturesNeeded, bool hasMask) {
    const int size = std::bit_width(std::max(texturesNeeded, 1u) - 1), textureCount = 1 << size;
    Program& program = programs[size * 2 + hasMask];
    if (program.id) return program;

    std::string head = "#define COUNT " + std::to_string(textureCount) + "\n", picks;
    if (hasMask) head += "#define MASK\n";
    for (int i = 0; i < textureCount; ++i) {
        const std::string number = std::to_string(i);
        picks += "    if (number < " + number + ".5) return texture2D(pictures[" + number + "], at);\n";
    }
    std::string pixels = head + pixelShader;
    pixels.replace(pixels.find("PICK"), 4, picks);

    program.id = glCreateProgram();
    const unsigned shaders[] = {compile(GL_VERTEX_SHADER, vertexShader), compile(GL_FRAGMENT_SHADER, pixels)};
    for (const unsigned shader : shaders) glAttachShader(program.id, shader);
    int number = 0;
    for (const char* input : {"place", "at", "maskAt", "color", "numbers"})
        glBindAttribLocation(program.id, number++, input);
    glLinkProgram(program.id);
    for (const unsigned shader : shaders) {
        glDetachShader(program.id, shader);
        glDeleteShader(shader);
    }
    glReleaseShaderCompiler();
    glUseProgram(program.id);
    program.view = glGetUniformLocation(program.id, "view");
    program.floor = glGetUniformLocation(program.id, "least");
    for (int i = 0; i < textureCount; ++i)
        glUniform1i(glGetUniformLocation(program.id, ("pictures[" + std::to_string(i) + "]").c_str()), i);
    return program;
}

void setInputs(uint32_t firstVertex) {
    const auto input = [&](int number, int parts, GLenum kind, bool isShare, size_t offset) {
        const size_t from = firstVertex * sizeof(Vertex) + offset;
        glVertexAttribPointer(number, parts, kind, isShare, sizeof(Vertex),
                              reinterpret_cast<const void*>(from));
    };
    input(0, 3, GL_FLOAT, false, offsetof(Vertex, x));
    input(1, 2, GL_UNSIGNED_SHORT, true, offsetof(Vertex, u));
    input(2, 2, GL_UNSIGNED_SHORT, true, offsetof(Vertex, maskU));
    input(3, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
    input(4, 4, GL_UNSIGNED_BYTE, false, offsetof(Vertex, texture));
}

void setStencil(const Call& call) {
    if (!call.test && !call.mark) return glDisable(GL_STENCIL_TEST);
    glEnable(GL_STENCIL_TEST);
    if (!call.mark) {
        glStencilMask(0);
        glStencilFunc(GL_EQUAL, call.wanted, call.test);
        return;
    }
    glStencilMask(call.mark);
    glStencilFunc(GL_EQUAL, call.wanted | call.mark, call.test);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
}

}  // namespace

bool isReady() {
    return vertexBuffer != 0;
}

bool canShrink() {
    return hasAnySize;
}

void open() {
    const char* version = reinterpret_cast<const char*>(glGetString(GL_VERSION));
    const char* extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
    int major = 2;
    if (version) std::sscanf(version, "OpenGL ES %d", &major);
    isNewCard = major >= 3;
    hasAnySize = isNewCard || (extensions && std::strstr(extensions, "GL_OES_texture_npot"));
    samples = 0;
    if (isNewCard) {
        storageSmooth =
            reinterpret_cast<StorageSmooth>(SDL_GL_GetProcAddress("glRenderbufferStorageMultisample"));
        blit = reinterpret_cast<Blit>(SDL_GL_GetProcAddress("glBlitFramebuffer"));
        if (storageSmooth && blit) glGetIntegerv(maxSamples, &samples);
        samples = samples < 4 ? samples : 4;
    }

    std::vector<uint16_t> order;
    order.reserve(quadLimit * 6);
    for (uint32_t first = 0; first < quadLimit * 4; first += 4)
        for (const int vertex : {0, 1, 2, 0, 2, 3}) order.push_back(uint16_t(first + vertex));
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, order.size() * sizeof(uint16_t), order.data(), GL_STATIC_DRAW);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glEnable(GL_BLEND);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
}

Canvas::Canvas(int width, int height) : picture(new GpuTexture(width, height)) {
    if (!graphics::isReady()) return;
    const unsigned texture = picture->handle();
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    glGenRenderbuffers(2, buffers);
    if (samples > 1) {
        glGenFramebuffers(1, &smoothFrame);
        glBindFramebuffer(GL_FRAMEBUFFER, smoothFrame);
        glBindRenderbuffer(GL_RENDERBUFFER, buffers[0]);
        storageSmooth(GL_RENDERBUFFER, samples, 0x8058 /* RGBA, 8 bits each */, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, buffers[0]);
        glBindRenderbuffer(GL_RENDERBUFFER, buffers[1]);
        storageSmooth(GL_RENDERBUFFER, samples, depthStencil, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, depthStencilPart, GL_RENDERBUFFER, buffers[1]);
    } else {
        glBindRenderbuffer(GL_RENDERBUFFER, buffers[1]);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_STENCIL_INDEX8, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, buffers[1]);
    }
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        log("The GPU can't draw on a picture of %d x %d", width, height);
}

Canvas::~Canvas() {
    if (!frame) return;
    glDeleteFramebuffers(1, &frame);
    if (smoothFrame) glDeleteFramebuffers(1, &smoothFrame);
    glDeleteRenderbuffers(2, buffers);
}

void Canvas::bind() {
    glBindFramebuffer(GL_FRAMEBUFFER, smoothFrame ? smoothFrame : frame);
    glViewport(0, 0, picture->width(), picture->height());
}

void Canvas::finish() {
    if (!smoothFrame) return;
    const int width = picture->width(), height = picture->height();
    glBindFramebuffer(readFrame, smoothFrame);
    glBindFramebuffer(drawFrame, frame);
    blit(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

Ref<Image> Canvas::read() {
    Ref<Image> image(new Image);
    image->columns = picture->width();
    image->rows = picture->height();
    image->pixels.resize(size_t(image->columns) * image->rows * 4);
    if (!frame) return image;
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glReadPixels(0, 0, image->columns, image->rows, GL_RGBA, GL_UNSIGNED_BYTE, image->pixels.data());
    for (size_t i = 0; i + 3 < image->pixels.size(); i += 4) {
        const unsigned alpha = image->pixels[i + 3];
        if (alpha == 0 || alpha == 255) continue;
        for (size_t part = i; part < i + 3; ++part)
            image->pixels[part] = uint8_t(std::min(255u, (image->pixels[part] * 255 + alpha / 2) / alpha));
    }
    return image;
}

void draw(std::span<const Vertex> vertices, std::span<const Call> calls, Size area, Canvas* canvas,
          bool isOpaque) {
    if (!isReady() || (canvas && !canvas->isReady())) return;
    if (canvas) {
        canvas->bind();
    } else {
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        const Size pixels = window::pixels();
        const Point margin = window::margin();
        glViewport(int(margin.x), int(margin.y), int(pixels.width), int(pixels.height));
    }
    glDisable(GL_STENCIL_TEST);
    glClearColor(0, 0, 0, isOpaque);
    glClear(GL_COLOR_BUFFER_BIT);

    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBufferData(GL_ARRAY_BUFFER, vertices.size_bytes(), vertices.data(), GL_STREAM_DRAW);
    for (int input = 0; input < 5; ++input) glEnableVertexAttribArray(input);

    // Pictures lie in memory from the top row down, the window from the bottom up.
    const float up = canvas ? -2 / area.height : 2 / area.height;
    const float view[] = {2 / area.width, up, -1, canvas ? 1.0f : -1.0f};
    for (const Call& call : calls) {
        if (call.isClearing) {
            glStencilMask(call.mark);
            glClear(GL_STENCIL_BUFFER_BIT);
            continue;
        }
        for (int i = 0; i < call.textureCount; ++i) {
            glActiveTexture(GL_TEXTURE0 + i);
            const unsigned texture = call.textures[i]->handle();
            glBindTexture(GL_TEXTURE_2D, texture);
        }
        const Program& used = program(call.textureCount, call.hasMask);
        glUseProgram(used.id);
        glUniform4fv(used.view, 1, view);
        glUniform1f(used.floor, call.floor);
        setStencil(call);
        setInputs(call.first * 4);
        const bool isHidden = call.mark != 0;
        if (isHidden) glColorMask(false, false, false, false);
        if (call.floor > 0) glEnable(GL_SAMPLE_ALPHA_TO_COVERAGE);
        glDrawElements(GL_TRIANGLES, int(call.count * 6), GL_UNSIGNED_SHORT, nullptr);
        if (isHidden) glColorMask(true, true, true, true);
        if (call.floor > 0) glDisable(GL_SAMPLE_ALPHA_TO_COVERAGE);
    }
    if (canvas) canvas->finish();
}

}  // namespace engine::graphics
