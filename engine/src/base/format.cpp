/*
 * Fills patterns in the manner of printf, but with arguments that know their own type, so that a
 * wrong letter in a pattern can't misread memory. formatWith copies plain text and takes the next
 * argument for each mark that readMark understands. `fill` turns it into text through the `show`
 * for its type, then adds sign and padding.
 */
#include "engine/format.h"

#include <algorithm>
#include <charconv>
#include <optional>

#include "engine/src/text/unicode.h"

namespace engine {

namespace {

// Patterns come from downloaded texts: no width may fill the memory.
constexpr int widest = 200;

struct Mark {
    // A precision of -1 means that none was given, which differs from 0.
    bool isLeft = false, hasPlus = false, hasZeros = false;
    int width = 0, precision = -1;
    char kind = 0;
    size_t end = 0;  // behind it in the pattern
};

// Leaves `at` behind the digits and gives 0 if there are none.
int readNumber(std::string_view pattern, size_t& at) {
    int number = 0;
    for (; at < pattern.size() && pattern[at] >= '0' && pattern[at] <= '9'; ++at) {
        // Cut at each step, so long rows of digits can't overflow: 999 goes 9, 99, 200.
        number = std::min(widest, number * 10 + pattern[at] - '0');
    }
    return number;
}

// The flag for a blank is not known here, so that "50% discount" is no mark.
std::optional<Mark> readMark(std::string_view pattern, size_t at) {
    Mark mark;
    for (; at < pattern.size(); ++at) {
        if (pattern[at] == '-') {
            mark.isLeft = true;
        } else if (pattern[at] == '+') {
            mark.hasPlus = true;
        } else if (pattern[at] == '0') {
            mark.hasZeros = true;
        } else {
            break;
        }
    }
    mark.width = readNumber(pattern, at);
    // A point without digits means precision 0.
    if (at < pattern.size() && pattern[at] == '.') mark.precision = readNumber(pattern, ++at);
    while (at < pattern.size() && (pattern[at] == 'l' || pattern[at] == 'h' || pattern[at] == 'z')) ++at;
    // The caller then writes the percent sign as it stands.
    if (at >= pattern.size() || std::string_view("sdiuxfg").find(pattern[at]) == std::string_view::npos) {
        return std::nullopt;
    }
    mark.kind = pattern[at];
    mark.end = at + 1;
    return mark;
}

std::string show(std::string_view text, const Mark& mark) {
    // Text is shown whole under any other letter, as in "%.2d".
    if (mark.precision < 0 || mark.kind != 's') return std::string(text);
    size_t end = 0;
    int letters = 0;
    for (; end < text.size(); ++end) {
        // Precision counts characters, not bytes, and the cut falls just before the next one
        // starts: 3 of "hello" stops at the second l and gives "hel".
        if (startsCharacter(text[end]) && ++letters > mark.precision) break;
    }
    return std::string(text.substr(0, end));
}

std::string show(double value, const Mark& mark) {
    char digits[640];  // the largest double has 309, and up to 200 follow the point
    const int precision = mark.precision < 0 ? 6 : mark.precision;
    // A double under "d" isn't cut to a whole number: 2.5 stays "2.5".
    const auto style = mark.kind == 'f' ? std::chars_format::fixed : std::chars_format::general;
    // Unlike printf, to_chars ignores the locale, so the decimal sign is a point everywhere.
    const auto result = std::to_chars(digits, digits + sizeof digits, value, style, precision);
    return {digits, result.ptr};
}

template <class Whole>
std::string show(Whole value, const Mark& mark) {
    // A whole number under "%.1f" goes through double: 3 gives "3.0".
    if (mark.kind == 'f' || mark.kind == 'g') return show(static_cast<double>(value), mark);
    char digits[24];
    // Hexadecimal shows the 64-bit pattern of a negative number: -1 gives sixteen f.
    auto result = mark.kind == 'x' ? std::to_chars(digits, digits + sizeof digits,
                                                   static_cast<unsigned long long>(value), 16)
                                   : std::to_chars(digits, digits + sizeof digits, value);
    std::string text(digits, result.ptr);
    const size_t sign = text[0] == '-';
    // Precision is the least number of digits, the sign not counted: "%.3d" with -7 wants 3 + 1
    // places and gives "-007".
    const size_t wanted = mark.kind == 's' ? 0 : std::max(0, mark.precision) + sign;
    if (text.size() < wanted) text.insert(sign, wanted - text.size(), '0');
    return text;
}

std::string fill(const Mark& mark, const FormatArgument& argument) {
    std::string text = std::visit([&](auto value) { return show(value, mark); }, argument.value);
    const bool isNumber = !std::holds_alternative<std::string_view>(argument.value);
    if (isNumber && mark.hasPlus && text[0] != '-') text.insert(0, 1, '+');

    // Width counts characters, so text beyond ASCII lines up too.
    const auto letters = std::count_if(text.begin(), text.end(), startsCharacter);
    const int missing = mark.width - static_cast<int>(letters);
    // Width never cuts a longer text.
    if (missing <= 0) return text;
    if (mark.isLeft) return text.append(missing, ' ');
    const bool hasZeros = mark.hasZeros && isNumber;
    const bool hasSign = text[0] == '-' || text[0] == '+';
    // Zeros go between sign and digits: "%05d" with -42 gives "-0042". Text gets blanks even if
    // the mark asks for zeros.
    return text.insert(hasZeros && hasSign ? 1 : 0, missing, hasZeros ? '0' : ' ');
}

}  // namespace

std::string formatWith(std::string_view pattern, std::initializer_list<FormatArgument> arguments) {
    std::string text;
    auto next = arguments.begin();
    size_t at = 0;
    while (at < pattern.size()) {
        const size_t percent = std::min(pattern.find('%', at), pattern.size());
        text.append(pattern, at, percent - at);
        if (percent == pattern.size()) break;
        at = percent + 1;
        if (at < pattern.size() && pattern[at] == '%') {
            text += '%';
            ++at;
        } else if (const auto mark = readMark(pattern, at)) {
            // A mark without an argument leaves nothing: "%d of %d" with only 3 gives "3 of ".
            // Arguments left over are ignored.
            if (next != arguments.end()) text += fill(*mark, *next++);
            at = mark->end;
        } else {
            // Reading goes on right behind the sign, so what follows it stays as plain text.
            text += '%';
        }
    }
    return text;
}

}  // namespace engine
