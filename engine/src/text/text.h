// Decodes UTF-8 texts, and breaks them into lines.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/src/text/typeface.h"

namespace engine {

// Leaves out what is no character: cut, overlong or random bytes. Tabs become spaces.
std::u32string decode(std::string_view utf8);

struct TextLine {
    size_t first = 0, end = 0;  // letters
    float width = 0;
};

// Breaks one paragraph, letters `first` to the end, at spaces and U+200B, else between two syllables. Spaces
// at a break hang beyond the line. A width of 0 breaks nothing.
void breakLines(std::u32string_view characters, const std::vector<Letter>& letters, size_t first, float width,
                std::vector<TextLine>& lines);

}  // namespace engine
