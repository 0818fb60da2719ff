/*
 * Decodes UTF-8 into characters and breaks shaped paragraphs into lines. The line breaker adds up
 * the letters' advances and looks up characters by the letters' numbers, so it needs the same
 * whole text in which the letters were numbered.
 */
#include "engine/src/text/text.h"

#include <hb.h>

#include "engine/src/text/unicode.h"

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
    if (before == stackingSign || before == 0x200D || character == 0x200D) return false;
    const hb_unicode_general_category_t category =
        hb_unicode_general_category(hb_unicode_funcs_get_default(), character);
    return category != HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK &&
           category != HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK &&
           category != HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK;
}

}  // namespace

std::u32string decode(std::string_view utf8) {
    std::u32string characters;
    // A character takes at least one byte, so this is always enough.
    characters.reserve(utf8.size());
    while (!utf8.empty()) {
        const char32_t character = takeCharacter(utf8);
        if (character != noCharacter) characters += character == '\t' ? U' ' : character;
    }
    return characters;
}

void breakLines(std::u32string_view characters, const std::vector<Letter>& letters, size_t first, float width,
                std::vector<TextLine>& lines) {
    const auto isBlankAt = [&](size_t letter) { return isBlank(characters[letters[letter].character]); };
    const auto isSyllable = [&](size_t letter) {
        // Letters that share a character number are never separated.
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
        // A break after a blank is preferred, even if a later one between syllables would fill the
        // line better.
        const size_t end = afterBlank > line.first ? afterBlank : betweenSyllables;
        // A blank may hang over the edge, and a syllable wider than the line stays whole, as there
        // is no earlier place to break.
        if (width <= 0 || line.width <= width || isBlankAt(i) || end <= line.first) continue;

        line.end = end;
        line.width = 0;
        size_t shown = end;
        while (shown > line.first && isBlankAt(shown - 1)) --shown;
        // The width leaves out blanks at the break, though the line still contains them. With
        // advances of 10 and a width of 35, "ab cd" overflows at c: the first line holds letters 0
        // to 2 and is 20 wide.
        for (size_t k = line.first; k < shown; ++k) line.width += letters[k].advance;
        lines.push_back(line);
        line = {end, end, 0};
        afterBlank = betweenSyllables = end;
        // The loop's increment leads back to end, so letters already passed are measured again for
        // the new line.
        i = end - 1;
    }
    // Added even without letters, so an empty paragraph still gives a line.
    line.end = letters.size();
    lines.push_back(line);
}

}  // namespace engine
