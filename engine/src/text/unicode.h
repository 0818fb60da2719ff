// Decodes UTF-8, character by character. Texts come from anywhere, so any bytes will do.
#pragma once

#include <string_view>

namespace engine {

// False for the bytes inside a character.
inline bool startsCharacter(char byte) {
    return (byte & 0xC0) != 0x80;
}

inline constexpr char32_t noCharacter = 0xFFFFFFFF;

// Takes the first character away from the text, or a byte that belongs to none and gives `noCharacter`.
char32_t takeCharacter(std::string_view& text);

}  // namespace engine
