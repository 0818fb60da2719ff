/*
 * Builds shader programs on demand and makes the one that suits a material current. `useProgram`
 * looks at whether the material has a texture, how many masks it has and whether it has a stencil
 * threshold, and these index a table that lives as long as the process. An empty slot goes through
 * `build` and `compile` first, so a combination's first use costs a compilation. Calls need a
 * current GL context.
 */
#include "engine/src/render/shaders.h"

#include <GLES2/gl2.h>

#include <string>

#include "engine/format.h"
#include "engine/log.h"

namespace engine::graphics {

namespace {

// `place.z` becomes w, which the GPU divides out again: with factor 0.0025 and offset -1, x = 600
// lands at 0.5 for z = 1 and, as 1.0 / 2, for z = 2. What z changes is the varyings, interpolated
// with perspective.
constexpr const char* vertexShader = R"(
attribute vec3 place;
attribute vec2 at;
attribute vec4 color, maskAt;
uniform vec4 view;
varying vec2 pictureAt;
varying vec4 tint, masksAt;
void main() {
    gl_Position = vec4((place.xy * view.xy + view.zw) * place.z, 0.0, place.z);
    pictureAt = at;
    masksAt = maskAt;
    tint = color;
}
)";

// With a threshold of 0.5, `cover` turns alpha 0.8 into 0.8 and 0.3 into 0; inverted, into 0.2 and
// 1. It scales all four channels, as suits colours multiplied by their alpha.
constexpr const char* pixelShader = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D picture, firstMask, secondMask;
uniform vec4 maskRules;  // of each mask: its threshold, and 1 if it is inverted
uniform float threshold;
varying vec2 pictureAt;
varying vec4 tint, masksAt;
float cover(float alpha, vec2 rule) {
    return abs(rule.y - alpha * step(rule.x, alpha));
}
void main() {
    vec4 color = tint;
#if TEXTURED
    color *= texture2D(picture, pictureAt);
#endif
#if MASKS > 0
    color *= cover(texture2D(firstMask, masksAt.xy).a, maskRules.xy);
#endif
#if MASKS > 1
    color *= cover(texture2D(secondMask, masksAt.zw).a, maskRules.zw);
#endif
#if DISCARDS
    if (color.a < threshold) discard;
#endif
    gl_FragColor = color;
}
)";

struct Program {
    unsigned id = 0;
    int view = 0, maskRules = 0, threshold = 0;
};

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

Program build(int isTextured, int masks, int discards) {
    const std::string head =
        format("#define TEXTURED %d\n#define MASKS %d\n#define DISCARDS %d\n", isTextured, masks, discards);
    const unsigned id = glCreateProgram();
    const unsigned shaders[] = {compile(GL_VERTEX_SHADER, vertexShader),
                                compile(GL_FRAGMENT_SHADER, head + pixelShader)};
    for (const unsigned shader : shaders) glAttachShader(id, shader);
    // Locations take effect at linking, so they are bound before it.
    glBindAttribLocation(id, placeAttribute, "place");
    glBindAttribLocation(id, textureAttribute, "at");
    glBindAttribLocation(id, colorAttribute, "color");
    glBindAttribLocation(id, maskAttribute, "maskAt");
    glLinkProgram(id);
    for (const unsigned shader : shaders) {
        glDetachShader(id, shader);
        glDeleteShader(shader);
    }
    glReleaseShaderCompiler();

    // `glUniform1i` writes to the current program. A sampler that the defines cut out has location
    // -1, which GL ignores, but `unit` still advances: the first mask is on unit 1 even without a
    // texture.
    glUseProgram(id);
    int unit = 0;
    for (const char* sampler : {"picture", "firstMask", "secondMask"})
        glUniform1i(glGetUniformLocation(id, sampler), unit++);
    return {id, glGetUniformLocation(id, "view"), glGetUniformLocation(id, "maskRules"),
            glGetUniformLocation(id, "threshold")};
}

}  // namespace

void useProgram(const Material& material, const std::array<float, 4>& view) {
    static Program programs[2][mostMasks + 1][2];
    const auto& [first, second] = material.masks;
    const bool isTextured = material.texture, discards = material.stencil.threshold > 0;
    // With one mask the shader reads `firstMask`, so a lone mask must be in `first`.
    const int masks = (first.texture != nullptr) + (second.texture != nullptr);
    Program& program = programs[isTextured][masks][discards];
    if (!program.id) program = build(isTextured, masks, discards);

    glUseProgram(program.id);
    glUniform4fv(program.view, 1, view.data());
    if (masks)
        glUniform4f(program.maskRules, first.threshold / 255.0f, first.isInverted, second.threshold / 255.0f,
                    second.isInverted);
    if (discards) glUniform1f(program.threshold, material.stencil.threshold / 255.0f);
}

}  // namespace engine::graphics
