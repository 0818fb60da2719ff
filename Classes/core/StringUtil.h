// Numbers as texts, texts as numbers, and cutting, splitting and replacing.
#pragma once

#include <string>
#include <vector>

namespace engine {
class Label;
}

class StringUtil {
public:
    // --- Numbers to texts
    static std::string formatNumber(long long number, int = 3);  // 1,234,567
    static std::string formatMoneyNumber(double number);         // 1.24K, rounded up
    static std::string formatNewMoneyNumber(double number);
    static std::string formatNumber(const std::string& text);
    static std::string intToString(int number);
    static std::string longToString(long long number);
    static std::string floatToString(float number);
    static std::string doubleToString(double number);
    static std::string boolToString(bool value);
    static std::string intToTimerString(int seconds);       // 01:05
    static std::string intToTimerHourString(int seconds);   // 01:01:01
    static std::string intToTimerHourString1(int seconds);  // 01h01
    static std::string getTimeFootballLive(const std::string& text);

    // --- Texts to numbers: what can't be read is 0
    static int stringToInt(const std::string& text);
    static float stringToFloat(const std::string& text);
    static double stringToDouble(const std::string& text);
    static long long stringToLongLong(const std::string& text);
    static long long stringtoLong(const std::string& text);

    // --- Texts
    static std::string trim_right(const std::string& text, const std::string& letters);
    static std::string trim_left(const std::string& text, const std::string& letters);
    static std::string trim(const std::string& text, const std::string& letters);
    static std::string upperStr(std::string text);
    static char* toUpper(char* text);  // in place
    static int mystrlen(char* text);
    static std::string replace(std::string text, const std::string& from,
                               const std::string& to);  // the first
    static std::string replaceAll(std::string text, const std::string& from, const std::string& to);
    static std::vector<std::string> split(const std::string& text, char separator);
    static void split(const std::string& text, char separator, std::vector<std::string>& parts);
    static std::vector<std::string> explode(const std::string& text, char separator);

    // Shortens to so many bytes, never in the middle of a character.
    static std::string cutString(const std::string& text, int length);
    static std::string cutStringSpace(const std::string& text, int length);
    static std::string cutStringBy(std::string text);
    static void cutLabel(engine::Label* label, float maxWidth);
    static std::string cutStringNew(const std::string& text, float maxWidth, int font, float scale);

    static std::string getTagStart(const std::string&);
    static std::string translateString(const std::string& text, const std::string& language);
    static std::string getDownloadedResource(std::string path);

    // Guest names are built from these, so they never change.
    static unsigned fletcher32_1(const char* data, unsigned long length);
    static unsigned fletcher32_2(const char* data, unsigned long length);
    static std::string encodeToStringShort(const char* text);
};
