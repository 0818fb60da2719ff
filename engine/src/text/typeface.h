// What a label needs from a font, be it a font file or a picture with letters: the glyphs of a text with
// their advances, and their pictures. Only the engine's own text uses it.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/picture.h"

namespace engine {

struct TextStyle {
    float size = 0;
    bool isBold = false;
    float outline = 0;  // its width; 0 is the letter itself
};

class Typeface;

struct Letter {
    int character = 0;  // in the text; marks that join a letter share its number
    uint32_t glyph = 0;
    Typeface* face = nullptr;
    Point shift;  // from the pen to the letter's origin
    float advance = 0;
};

class Typeface {
public:
    // A font file's path, or a family. Whatever isn't there gives the system font.
    static std::shared_ptr<Typeface> of(std::string_view font);
    static std::shared_ptr<Typeface> ofBitmapFont(std::string_view file);
    virtual ~Typeface() = default;

    // Appends the letters of a text without line feeds, from left to right.
    virtual void shape(std::u32string_view text, int firstCharacter, const TextStyle& style,
                       std::vector<Letter>& letters) = 0;

    struct Line {
        float above = 0, below = 0;  // the baseline
    };
    // Scripts that pile up marks need a tall one.
    virtual Line line(float size, bool isTall) const = 0;
    virtual float naturalSize() const { return 0; }

    struct Picture {
        Ref<Texture> texture;                            // null if there is nothing to draw
        Rect place;                                      // from the letter's origin
        float left = 0, top = 0, right = 0, bottom = 0;  // in the texture, 0 to 1
    };
    virtual Picture picture(uint32_t glyph, const TextStyle& style) = 0;
};

}  // namespace engine
