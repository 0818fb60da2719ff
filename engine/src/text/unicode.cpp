/*
 * Takes one character at a time off the front of a UTF-8 text, which must not be empty. A damaged
 * sequence costs just one byte, so decoding resumes at the very next one.
 */
#include "engine/src/text/unicode.h"

namespace engine {

namespace {

// How many bytes a first byte announces; 0 if it is none.
size_t lengthOf(unsigned char first) {
    if (first < 0x80) return 1;
    if (first >= 0xC2 && first < 0xE0) return 2;
    if (first >= 0xE0 && first < 0xF0) return 3;
    return first >= 0xF0 && first < 0xF5 ? 4 : 0;
}

}  // namespace

char32_t takeCharacter(std::string_view& text) {
    // The least value that needs so many bytes, by length. The bytes E0 80 80 give 0, which is
    // below 0x800 and therefore overlong.
    constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
    const auto first = static_cast<unsigned char>(text[0]);
    const size_t length = lengthOf(first);
    // For three bytes the mask is 0x0F, which keeps the four payload bits.
    char32_t character = length == 1 ? first : first & (0x7F >> length);
    bool isWhole = length > 0 && length <= text.size();
    for (size_t i = 1; isWhole && i < length; ++i) {
        isWhole = !startsCharacter(text[i]);
        character = character << 6 | (text[i] & 0x3F);
    }
    const bool isSurrogate = character >= 0xD800 && character < 0xE000;
    isWhole = isWhole && character >= smallest[length] && character < 0x110000 && !isSurrogate;
    text.remove_prefix(isWhole ? length : 1);
    return isWhole ? character : noCharacter;
}

}  // namespace engine
