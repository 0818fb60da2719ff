// Numbers, texts and addresses as the screens show them.
#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

#include "core/GameConfigManager.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/V2Utils.h"
#include "engine/label.h"
#include "tests/support/bench.h"

TEST(Texts, ShowAmountsOfChips) {
    EXPECT_EQ(StringUtil::formatNumber(0LL), "0");
    EXPECT_EQ(StringUtil::formatNumber(999LL), "999");
    EXPECT_EQ(StringUtil::formatNumber(1000LL, 7), "1,000");
    EXPECT_EQ(StringUtil::formatNumber(-1234567LL), "-1,234,567");
    // The lowest value has no positive counterpart in 64 bits, so the sign can't be handled by
    // simply negating the number.
    EXPECT_EQ(StringUtil::formatNumber(INT64_MIN), "-9,223,372,036,854,775,808");

    // Two decimals, rounded away from zero: 1234 is 1.234K and becomes 1.24K. Rounding can carry
    // into the next unit, as 999999 gives 1000K and so 1M, but 999.999 stays "1000" without a K. B
    // is the largest unit, so 1e15 is a million of them.
    const std::pair<double, const char*> shortened[] = {
        {999, "999"},        {999.999, "1000"},   {1000, "1K"},           {1234, "1.24K"},
        {-1234, "-1.24K"},   {0.001, "0.01"},     {1500, "1.5K"},         {2000000, "2M"},
        {-2500000, "-2.5M"}, {1e9, "1B"},         {123456789, "123.46M"}, {999999, "1M"},
        {-999991500, "-1B"}, {999990, "999.99K"}, {1e15, "1000000B"},     {-1e15, "-1000000B"},
    };
    for (auto [number, text] : shortened) EXPECT_EQ(StringUtil::formatMoneyNumber(number), text);
    // Everything but the digits is dropped, which leaves 1500.
    EXPECT_EQ(StringUtil::formatNumber(std::string("1,5x00 chips")), "1.5K");

    // Here thousands are written out and lose their fraction, millions and above are shortened,
    // and small numbers keep up to three decimals.
    const std::pair<double, const char*> long_[] = {
        {1234.5, "1,234"}, {1500000, "1.5M"}, {12.3456, "12.346"}, {2e9, "2B"}};
    for (auto [number, text] : long_) EXPECT_EQ(StringUtil::formatNewMoneyNumber(number), text);

    EXPECT_EQ(Util::formatCurrency(500, true), "$500");
    EXPECT_EQ(Util::formatCurrency(1500, false), "1.500000K");
    EXPECT_EQ(Util::formatCurrency(-5, false), "0");
    EXPECT_EQ(Util::formatCurrency(2000000000, false), "....");
}

TEST(Texts, ShowTimes) {
    EXPECT_EQ(StringUtil::intToTimerString(59), "00:59");
    // Minutes run on past 60, since this format has no hours.
    EXPECT_EQ(StringUtil::intToTimerString(7200), "120:00");
    EXPECT_EQ(StringUtil::intToTimerHourString(3661), "01:01:01");
    EXPECT_EQ(StringUtil::intToTimerHourString1(3661), "01h01");
    // The time is shown in the zone of the process, so it is fixed here; tzset() makes the change
    // take effect. It stays set for tests that run later in this process.
    setenv("TZ", "UTC", 1);
    tzset();
    // The number is 07:05 UTC in milliseconds. The +0700 is not added, or the result would be
    // 14:05.
    EXPECT_EQ(StringUtil::getTimeFootballLive("/Date(1567494300000+0700)/"), "07:05 3/9");
}

TEST(Texts, AreCutAtWholeCharacters) {
    // The limit is not the length of the result: 4 keeps two letters and adds three dots. A text
    // within the limit stays whole, and so does one with a limit of -1.
    EXPECT_EQ(StringUtil::cutString("abcdef", 4), "ab...");
    EXPECT_EQ(StringUtil::cutString("abc", 3), "abc");
    EXPECT_EQ(StringUtil::cutString("abc", 1), "abc...");
    EXPECT_EQ(StringUtil::cutString("abc", -1), "abc");
    // The characters take 1, 2 and 3 bytes, so a limit of 5 bytes falls inside the euro sign. The
    // cut must go back to its start, or the text would end in broken UTF-8.
    EXPECT_EQ(StringUtil::cutString("aé€def", 5), "aé...");
    EXPECT_EQ(StringUtil::cutStringSpace("hello world again", 12), "hello...");
    // The cut goes back to a space, and without one no text is left before the dots.
    EXPECT_EQ(StringUtil::cutStringSpace("helloworld", 5), "...");
}

TEST(Texts, AreSplitReplacedAndTrimmed) {
    // An empty piece in the middle is kept, but none is added after the last separator.
    EXPECT_EQ(StringUtil::split("a;;b;", ';'), (std::vector<std::string>{"a", "", "b"}));
    EXPECT_TRUE(StringUtil::split("", ';').empty());
    EXPECT_EQ(StringUtil::replace("%userid%-%userid%", "%userid%", "7"), "7-%userid%");
    // The search goes on behind the inserted text. Looking at it again would find a new "a" each
    // time and never end.
    EXPECT_EQ(StringUtil::replaceAll("aaa", "a", "aa"), "aaaaaa");
    EXPECT_EQ(StringUtil::trim("  a b ", " "), "a b");
    EXPECT_EQ(StringUtil::trim("   ", " "), "");
    // A tag closes the text before it: "Hello" belongs to vn, and "x" to en.
    EXPECT_EQ(StringUtil::translateString("x<en>Hello<vn>", "vn"), "Hello");
    EXPECT_EQ(StringUtil::stringToInt(" 12x"), 12);
    EXPECT_EQ(StringUtil::stringToInt("x"), 0);
}

// Accounts on the server carry names made of these.
TEST(Texts, GuestNamesStayAsTheyWere) {
    // The sums are 97 + 98 = 195, or C3, and 97 + 195 = 292, or 124. The "c" is not in them, and
    // "abcd" gives the same name, so the short form must go on counting just two letters here.
    EXPECT_EQ(StringUtil::encodeToStringShort("abc"), "12400C3");
    EXPECT_EQ(StringUtil::encodeToStringShort("abcd"), StringUtil::encodeToStringShort("abc"));
    const std::string high(4, '\xFF');  // signed bytes: the sums run below 0
    // Four bytes of -1 bring the sums to -4 and -10, which wrap to the two numbers below 2^32
    // before the remainder is taken. Reading the bytes as unsigned would change the result.
    EXPECT_EQ(StringUtil::fletcher32_1(high.data(), 4), (4294967286u % 65535) << 16 | 4294967292u % 65535);
}

TEST(Texts, CodesAreTheUsualOnes) {
    EXPECT_EQ(V2Utils::stringToMd5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(V2Utils::stringToMd5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    // One, two and three bytes cover both lengths of padding and none.
    for (auto [plain, coded] : {std::pair{"M", "TQ=="}, {"Ma", "TWE="}, {"Man", "TWFu"}, {"", ""}}) {
        const std::string text = plain;
        EXPECT_EQ(Util::base64_encode(reinterpret_cast<const unsigned char*>(plain), text.size()), coded);
        EXPECT_EQ(Util::base64_decode(coded), plain);
    }
    // Decoding ends at the first character outside the alphabet and drops the rest.
    EXPECT_EQ(Util::base64_decode("TWFu*TWFu"), "Man");
}

TEST(Texts, AddressesOfPlayersPictures) {
    // This is the one shared instance, so the two addresses stay in place after the test.
    auto& config = *GameConfigManager::getInstance();
    config.avatar_build = "http://a/%avaNO%.png";
    config.avatar_fb = "http://f/%fbID%/picture";
    EXPECT_EQ(Util::buildAvatar(7), "http://a/7.png");
    // From here on the result is no address but the number less 1999: 2001 gives "2" and 2003
    // gives "4".
    EXPECT_EQ(Util::buildAvatar(2001), "2");
    EXPECT_EQ(Util::buildAvatar(2003), "4");
    EXPECT_EQ(Util::buildAvatar("fb.12345", 5), "http://f/12345/picture");
    // The second number decides: with 5 the account's own picture is used, but 1005 picks number
    // 1005 - 1000 = 5 of the built-in ones despite the "fb." name.
    EXPECT_EQ(Util::buildAvatar("fb.12345", 1005), "http://a/5.png");
    EXPECT_EQ(Util::buildAvatar("ann", 7), "http://a/7.png");
    EXPECT_TRUE(Util::buildAvatar("ann", -1).ends_with("avatar_files/5/3/f/9/ann_160_2.jpg"));
}

TEST(CutLabel, TakesPairsOfBytesOffAndIsQuickHoweverLongTheText) {
    Bench bench;
    const auto widthOf = [](const std::string& text) { return engine::Label::create(text, "", 24)->width(); };
    const auto cut = [](const std::string& text, float width) {
        const auto label = engine::Label::create(text, "", 24);
        StringUtil::cutLabel(label, width);
        return label->text();
    };
    const auto letters = [](size_t count) { return std::string(count, 'm'); };
    // Measured from the font and not fixed, with one unit to spare, so that five letters fit and
    // six do not.
    const float five = widthOf(letters(5)) + 1;
    EXPECT_EQ(cut(letters(5), five), letters(5));
    // Five letters would fit, but bytes go in pairs, so six become four. The width of the dots is
    // not counted in.
    EXPECT_EQ(cut(letters(6), five), "mmmm..");
    EXPECT_EQ(cut(letters(7), five), "mmmmm..");
    // Measuring the text again after each pair would take half a million rounds.
    EXPECT_EQ(cut(letters(1'000'001), five), "mmmmm..");
    EXPECT_EQ(cut(letters(600), widthOf(letters(600)) + 1), letters(600));
    // Each of these letters has three bytes, so taking off pairs can end inside one. What remains
    // of a broken letter has to go as well.
    EXPECT_EQ(cut("កខគឃង", widthOf("កខ") + 1), "កខ..");
    EXPECT_EQ(cut("m", 1), "..");
    EXPECT_EQ(cut("", -1), "");
}
