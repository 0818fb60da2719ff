/*
 * Turns UTF-8 into characters, and packs letters of known width into lines. Each letter points
 * back by index to its character, which tells breakLines where blanks and syllables are. A line
 * ends after its last blank if it has one, otherwise between syllables, so text without spaces
 * wraps too.
 */
#include "engine/text.h"

#include <hb.h>

namespace engine {

namespace {

constexpr char32_t zeroWidthBlank = 0x200B, stackingSign = 0x17D2;

bool isBlank(char32_t character) {
    return character == ' ' || character == zeroWidthBlank || character == 0x3000;
}

// Marks join the letter before them, and Khmer's sign for stacking also joins the letter after it.
bool startsSyllable(std::u32string_view characters, int at) {
    if (at <= 0) return true;
    const char32_t before = characters[at - 1], character = characters[at];
    // A joiner holds both its neighbours: a Khmer letter, the stacking sign and the letter after
    // it stay in one piece.
    if (before == stackingSign || before == 0x200D || character == 0x200D) return false;
    const hb_unicode_general_category_t category =
        hb_unicode_general_category(hb_unicode_funcs_get_default(), character);
    return category != HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK &&
           category != HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK &&
           category != HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK;
}

// How many bytes a first byte announces; 0 if it is none.
int lengthOf(unsigned char first) {
    if (first < 0x80) return 1;
    // 0xC0 and 0xC1 could begin only overlong forms, and from 0xF5 on the value would pass
    // 0x10FFFF.
    if (first >= 0xC2 && first < 0xE0) return 2;
    if (first >= 0xE0 && first < 0xF0) return 3;
    return first >= 0xF0 && first < 0xF5 ? 4 : 0;
}

}  // namespace

std::u32string decode(std::string_view utf8) {
    constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
    std::u32string characters;
    characters.reserve(utf8.size());
    for (size_t at = 0; at < utf8.size();) {
        const auto first = static_cast<unsigned char>(utf8[at]);
        const int length = lengthOf(first);
        // The mask leaves the value bits: 0xC3 gives 3, and 0xA9 after it makes 3 << 6 | 0x29 =
        // 0xE9.
        char32_t character = length == 1 ? first : first & (0x7F >> length);
        int read = 1;
        for (; read < length && at + read < utf8.size(); ++read) {
            const auto next = static_cast<unsigned char>(utf8[at + read]);
            if ((next & 0xC0) != 0x80) break;
            character = character << 6 | (next & 0x3F);
        }
        // A byte that cuts a sequence short isn't skipped: it is tried next as a first byte.
        at += read;
        const bool isSurrogate = character >= 0xD800 && character < 0xE000;
        // Drops broken, overlong and surrogate forms without a substitute. For a length of 0, read
        // is 1, so a stray byte fails here too.
        if (read == length && character >= smallest[length] && character < 0x110000 && !isSurrogate) {
            characters += character == '\t' ? U' ' : character;
        }
    }
    return characters;
}

void breakLines(std::u32string_view characters, const std::vector<Letter>& letters, size_t first, float width,
                std::vector<TextLine>& lines) {
    const auto isBlankAt = [&](size_t letter) { return isBlank(characters[letters[letter].character]); };
    const auto isSyllable = [&](size_t letter) {
        return letters[letter].character != letters[letter - 1].character &&
               startsSyllable(characters, letters[letter].character);
    };

    TextLine line{first, first, 0};
    size_t afterBlank = first, betweenSyllables = first;  // where the line could end
    for (size_t i = first; i < letters.size(); ++i) {
        if (i > line.first) {
            if (isBlankAt(i - 1)) afterBlank = i;
            if (isSyllable(i)) betweenSyllables = i;
        }
        line.width += letters[i].advance;
        const size_t end = afterBlank > line.first ? afterBlank : betweenSyllables;
        // A blank may hang over the edge, and a syllable wider than the line stays whole.
        if (width <= 0 || line.width <= width || isBlankAt(i) || end <= line.first) continue;

        line.end = end;
        line.width = 0;
        size_t shown = end;
        while (shown > line.first && isBlankAt(shown - 1)) --shown;
        // Blanks at the end belong to the line but not to its width: "ab cd" at 3 a letter and
        // width 10 gives letters 0 to 2, 6 wide, then 3 and 4.
        for (size_t k = line.first; k < shown; ++k) line.width += letters[k].advance;
        lines.push_back(line);
        line = {end, end, 0};
        afterBlank = betweenSyllables = end;
        i = end - 1;
    }
    line.end = letters.size();
    lines.push_back(line);
}

}  // namespace engine
