/*
 * Helpers without state that turn numbers, times and texts into what the screens show, and compute
 * two checksums. Lengths and positions count bytes, not characters; cuts by length go through
 * head, which respects UTF-8. Shortening to a width is done by shorten, which measures with a real
 * label.
 */
#include "core/StringUtil.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstring>

#include "engine/application.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/label.h"

namespace {

constexpr float designWidth = 1280;

// The first `length` bytes, without a half character at their end.
std::string head(const std::string& text, size_t length) {
    // Bytes of the form 10xxxxxx continue a character, so a cut before one moves back. "né" has
    // three bytes; a length of 2 would split the é and becomes 1.
    length = std::min(length, text.size());
    while (length > 0 && length < text.size() && (text[length] & 0xC0) == 0x80) --length;
    return text.substr(0, length);
}

// Takes the fewest pairs of bytes off the text that make it fit. The work depends on what is left, not on
// what goes: the text may be another player's, and of any length.
void shorten(engine::Label* label, float limit) {
    constexpr size_t firstLength = 256;
    const std::string text = label->text();
    // Each trial changes the label's text. If the whole text fits, the last trial has already put
    // it back.
    const auto fits = [&](size_t length) {
        label->setText(head(text, length));
        return label->width() * label->scaleX() <= limit;
    };
    // The tried length doubles from 256 bytes until it is too wide, so a huge text is not laid out
    // as a whole just to be cut.
    size_t tooLong = std::min(firstLength, text.size());
    while (fits(tooLong)) {
        if (tooLong == text.size()) return;
        tooLong = std::min(2 * tooLong, text.size());
    }
    if (text.empty()) return;

    // From here `fitting` is a length that fits, or 0, and `tooLong` one that does not; halving
    // the gap ends when they are neighbours.
    size_t fitting = 0;
    while (tooLong - fitting > 1) {
        const size_t middle = (fitting + tooLong) / 2;
        (fits(middle) ? fitting : tooLong) = middle;
    }
    // Keeps the number of bytes removed even: of 10 bytes with 7 fitting, 6 stay and 4 go.
    if (fitting > 0 && (text.size() - fitting) % 2 != 0) --fitting;
    label->setText(head(text, fitting) + "..");
}

struct Short {
    double number;
    const char* unit;
};

// Thousands are left to the callers, which treat them differently. The comparison is signed, so a
// negative number is shortened only if its magnitude is passed.
Short shortened(double number) {
    if (number >= 1e9) return {number / 1e9, "B"};
    if (number >= 1e6) return {number / 1e6, "M"};
    return {number, ""};
}

// With 100 steps, 1.234 becomes 1.24. The cast to float comes before ceil to drop the noise of
// double: 1.1 * 100 is slightly above 110 and would otherwise round up to 111.
float roundedUp(double number, int steps) {
    return std::ceil(static_cast<float>(number * steps)) / steps;
}

// Six digits at most, but never with an exponent.
std::string withUnit(float value, const char* unit) {
    return engine::format(std::abs(value) < 999'999 ? "%g%s" : "%.0f%s", value, unit);
}

}  // namespace

std::string StringUtil::formatNumber(long long number, int) {
    // The magnitude is unsigned because the smallest long long has no positive counterpart.
    // -1234567 gives "-1,234,567".
    const auto size = number < 0 ? 0ULL - static_cast<unsigned long long>(number) : number;
    std::string text = std::to_string(size);
    for (int at = static_cast<int>(text.size()) - 3; at > 0; at -= 3) text.insert(at, ",");
    return number < 0 ? "-" + text : text;
}

// The sign is set aside, so negative amounts round away from zero: 1234 gives "1.24K" and -1234
// "-1.24K".
std::string StringUtil::formatMoneyNumber(double number) {
    auto [value, unit] = shortened(std::abs(number));
    if (!*unit && value >= 1000) {
        value /= 1000;
        unit = "K";
    }
    float rounded = roundedUp(value, 100);
    // 999999 is 999.999K and rounds up to 1000K, which is shown as "1M".
    if (rounded >= 1000 && (*unit == 'K' || *unit == 'M')) {  // rounded up to the next unit
        rounded = 1;
        unit = *unit == 'K' ? "M" : "B";
    }
    return (number < 0 ? "-" : "") + withUnit(rounded, unit);
}

// Thousands are written out here: 12345 gives "12,345", while 1234567 gives "1.235M".
std::string StringUtil::formatNewMoneyNumber(double number) {
    const auto [value, unit] = shortened(number);
    const float rounded = roundedUp(value, 1000);
    if (!*unit && value >= 1000) return formatNumber(static_cast<long long>(rounded));
    return withUnit(rounded, unit);
}

// Everything but digits is dropped, separators, minus sign and decimal point included: "1.500.000"
// gives "1.5M". Without a digit the result is "0".
std::string StringUtil::formatNumber(const std::string& text) {
    std::string digits;
    std::copy_if(text.begin(), text.end(), std::back_inserter(digits),
                 [](char letter) { return letter >= '0' && letter <= '9'; });
    return formatMoneyNumber(static_cast<double>(stringtoLong(digits)));
}

std::string StringUtil::intToString(int number) {
    return std::to_string(number);
}
std::string StringUtil::longToString(long long number) {
    return std::to_string(number);
}
std::string StringUtil::floatToString(float number) {
    return engine::format("%f", number);
}
std::string StringUtil::doubleToString(double number) {
    return engine::format("%f", number);
}
std::string StringUtil::boolToString(bool value) {
    return value ? "true" : "false";
}

// Minutes run on past the hour: 3725 seconds give "62:05", and "01:02:05" in the form with hours.
std::string StringUtil::intToTimerString(int seconds) {
    return engine::format("%02d:%02d", seconds / 60, seconds % 60);
}
std::string StringUtil::intToTimerHourString(int seconds) {
    return engine::format("%02d:%02d:%02d", seconds / 3600, seconds % 3600 / 60, seconds % 60);
}
std::string StringUtil::intToTimerHourString1(int seconds) {
    return engine::format("%02dh%02d", seconds / 3600, seconds % 3600 / 60);
}

// The text looks like /Date(1567469100000+0700)/.
std::string StringUtil::getTimeFootballLive(const std::string& text) {
    // Without a bracket, find gives npos and the addition wraps to 0, so the text is read from its
    // start.
    const size_t start = text.find('(') + 1;
    const std::string date = text.substr(start, text.find(')', start) - start);
    // The value is in milliseconds, hence the division; the zone after the plus sign is not used.
    return engine::formatTime(stringtoLong(date.substr(0, date.find('+'))) / 1000, "%H:%M %-d/%-m");
}

// Reads up to the first character that is no digit: "12abc" gives 12, and a text without a number
// 0.
int StringUtil::stringToInt(const std::string& text) {
    return static_cast<int>(std::strtol(text.c_str(), nullptr, 10));
}
float StringUtil::stringToFloat(const std::string& text) {
    return static_cast<float>(stringToDouble(text));
}
double StringUtil::stringToDouble(const std::string& text) {
    return std::strtod(text.c_str(), nullptr);
}
long long StringUtil::stringToLongLong(const std::string& text) {
    return std::strtoll(text.c_str(), nullptr, 10);
}
long long StringUtil::stringtoLong(const std::string& text) {
    return stringToLongLong(text);
}

std::string StringUtil::trim_right(const std::string& text, const std::string& letters) {
    // If all letters are to go, npos + 1 wraps to 0 and the result is empty.
    return text.substr(0, text.find_last_not_of(letters) + 1);
}
std::string StringUtil::trim_left(const std::string& text, const std::string& letters) {
    return text.substr(std::min(text.find_first_not_of(letters), text.size()));
}
std::string StringUtil::trim(const std::string& text, const std::string& letters) {
    return trim_left(trim_right(text, letters), letters);
}

std::string StringUtil::upperStr(std::string text) {
    // toupper is undefined for negative values other than EOF, which bytes above 127 would be as
    // signed chars.
    for (char& letter : text) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
    return text;
}
char* StringUtil::toUpper(char* text) {
    // The result has the same length, so it fits in the caller's buffer.
    std::strcpy(text, upperStr(text).c_str());
    return text;
}
int StringUtil::mystrlen(char* text) {
    return static_cast<int>(std::strlen(text));
}

std::string StringUtil::replace(std::string text, const std::string& from, const std::string& to) {
    const size_t at = text.find(from);
    if (at != std::string::npos) text.replace(at, from.size(), to);
    return text;
}

std::string StringUtil::replaceAll(std::string text, const std::string& from, const std::string& to) {
    // An empty pattern is found at every position, and the loop would not end.
    if (from.empty()) return text;
    // Moves past the inserted text, so replacing "a" with "aa" does not find its own result again.
    for (size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size()) {
        text.replace(at, from.size(), to);
    }
    return text;
}

// Appends to what `parts` already holds. Empty parts inside are kept, but a separator at the end
// adds none: "a;;b;" gives "a", "" and "b".
void StringUtil::split(const std::string& text, char separator, std::vector<std::string>& parts) {
    for (size_t start = 0; start < text.size();) {
        const size_t end = std::min(text.find(separator, start), text.size());
        parts.push_back(text.substr(start, end - start));
        start = end + 1;
    }
}
std::vector<std::string> StringUtil::split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    split(text, separator, parts);
    return parts;
}
std::vector<std::string> StringUtil::explode(const std::string& text, char separator) {
    return split(text, separator);
}

// A negative length means no limit. For a longer text, a length of 10 keeps up to 8 bytes before
// the dots.
std::string StringUtil::cutString(const std::string& text, int length) {
    if (length < 0 || static_cast<size_t>(length) >= text.size()) return text;
    return (length < 2 ? text : head(text, length - 2)) + "...";
}

std::string StringUtil::cutStringSpace(const std::string& text, int length) {
    if (length < 0 || static_cast<size_t>(length) >= text.size()) return text;
    // Looks back from length - 2 for a space: "hello big world" with 11 gives "hello big...". If
    // there is none, only the dots remain.
    const size_t space = length < 3 ? std::string::npos : text.rfind(' ', length - 2);
    return (space == std::string::npos ? "" : text.substr(0, space)) + "...";
}

std::string StringUtil::cutStringBy(std::string text) {
    std::erase(text, ';');
    return text;
}

void StringUtil::cutLabel(engine::Label* label, float maxWidth) {
    // The limit is converted from a width of 1280: on a screen 2560 wide, 200 becomes 100.
    shorten(label, maxWidth / (engine::screenSize().width / designWidth));
}

std::string StringUtil::cutStringNew(const std::string& text, float maxWidth, int font, float scale) {
    auto measure = engine::Label::withBitmapFont(text, engine::format("fonts/normal_%d.fnt", font));
    // Only the width is scaled, as only the width is compared.
    measure->setScale(scale, 1);
    shorten(measure, maxWidth);
    return measure->text();
}

std::string StringUtil::getTagStart(const std::string&) {
    return "<en>";
}

// "<en>Hi<vi>Chao" gives "Hi": the text runs to the next '<' or to the end. Without the tag the
// result is empty.
std::string StringUtil::translateString(const std::string& text, const std::string& language) {
    const std::string tag = getTagStart(language);
    const size_t at = text.find(tag);
    if (at == std::string::npos) return "";
    const size_t start = at + tag.size();
    return text.substr(start, text.find('<', start) - start);
}

std::string StringUtil::getDownloadedResource(std::string path) {
    // Turns a path into a single file name, so no folders are needed: "img/a.png" becomes
    // "img.a.png".
    std::replace(path.begin(), path.end(), '/', '.');
    return engine::files::writableFolder() + path;
}

unsigned StringUtil::fletcher32_1(const char* data, unsigned long length) {
    unsigned sum1 = 0, sum2 = 0;
    const auto add = [&](unsigned long count) {
        for (const char* end = data + count; data != end; ++data) {
            // The explicit signed char gives the same sums where plain char is unsigned.
            sum1 += static_cast<signed char>(*data);
            sum2 += sum1;
        }
    };
    // Sums made negative by bytes above 127 wrap at 32 bits, so the point of reduction can affect
    // the result. Another block size could change existing codes.
    for (; length >= 360; length -= 360) {
        add(360);
        sum1 %= 65535;
        sum2 %= 65535;
    }
    add(length);
    return sum2 % 65535 << 16 | sum1 % 65535;
}

unsigned StringUtil::fletcher32_2(const char* data, unsigned long length) {
    unsigned sum1 = 0xFFFF, sum2 = 0xFFFF;
    // Adds the upper half to the lower. One pass can leave a carry, 0x1FFFF becoming 0x10000,
    // which is why the return folds again.
    const auto fold = [](unsigned sum) { return (sum & 0xFFFF) + (sum >> 16); };
    while (length > 0) {
        const unsigned long count = std::min(length, 359UL);
        for (const char* end = data + count; data != end; ++data) {
            sum1 += static_cast<signed char>(*data);
            sum2 += sum1;
        }
        length -= count;
        sum1 = fold(sum1);
        sum2 = fold(sum2);
    }
    return fold(sum2) << 16 | fold(sum1);
}

std::string StringUtil::encodeToStringShort(const char* text) {
    // Eight hex digits and the terminator. Leading zeros are not written, so a code can be
    // shorter.
    char code[9];
    std::snprintf(code, sizeof code, "%X", fletcher32_1(text, (std::strlen(text) + 1) / 2));
    return code;
}
