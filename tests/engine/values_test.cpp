// JSON, filled texts and chance.
#include <gtest/gtest.h>

#include <set>

#include "engine/format.h"
#include "engine/json.h"
#include "engine/random.h"

using namespace engine;

// The getters don't convert: a member of another type, or a number too large for the type asked
// for, gives the fallback. 5000000000 doesn't fit an int, so integer() gives 0. The one leniency
// is number(), which accepts the whole number 7, while integer() refuses 10.0.
TEST(Json, ReadsWhatIsThereAndNothingElse) {
    const auto message = json::parse(R"({"AG":5000000000,"T":7,"N":"Sok","on":true,"f":10.0,"null":null,
        "list":[1,"x",3],"in":"{\"evt\":\"dc\"}"})");
    EXPECT_EQ(json::int64(message, "AG"), 5000000000);
    EXPECT_EQ(json::integer(message, "AG"), 0);
    EXPECT_EQ(json::integer(message, "T"), 7);
    EXPECT_EQ(json::integer(message, "f"), 0);
    EXPECT_EQ(json::number(message, "f"), 10.0);
    EXPECT_EQ(json::number(message, "T"), 7.0);
    EXPECT_EQ(json::text(message, "N"), "Sok");
    EXPECT_EQ(json::text(message, "T", "-"), "-");
    EXPECT_EQ(json::integer(message, "N", -1), -1);
    EXPECT_TRUE(json::boolean(message, "on"));
    EXPECT_FALSE(json::boolean(message, "T"));
    // A member that is null still counts as present.
    EXPECT_TRUE(json::has(message, "null"));
    EXPECT_FALSE(json::has(message, "absent"));
    // An element that isn't a whole number becomes 0 instead of being dropped, so the others keep
    // their positions.
    EXPECT_EQ(json::ints(json::array(message, "list")), (std::vector<int>{1, 0, 3}));
    // Index 3 is one past the end and gives null.
    EXPECT_TRUE(json::at(json::array(message, "list"), 3).IsNull());
    // A member that isn't an array gives an empty one, so this body must not run.
    for (auto& absent : json::array(message, "N")) FAIL() << json::write(absent);
    EXPECT_EQ(json::text(json::parse(json::text(message, "in")), "evt"), "dc");
}

TEST(Json, BrokenTextsGiveNull) {
    for (const char* text : {"", "{", "[1,2", "{\"a\":1}x", "nul", "{\"a\" 1}", "\"\\u12\"", "\xff\xfe"}) {
        EXPECT_TRUE(json::parse(text).IsNull()) << text;
    }
    // A parser that calls itself for each bracket would run out of stack on a million of them; it
    // has to give up with null instead.
    for (const char* bracket : {"[", "{\"a\":"}) {
        std::string deep;
        for (int i = 0; i < 1000000; ++i) deep += bracket;
        EXPECT_TRUE(json::parse(deep).IsNull());
    }
    const auto deep = json::parse(std::string(900, '[') + std::string(900, ']'));
    // Nesting 900 deep is still read. Its 1800 brackets are joined by the six characters of
    // {"a":}.
    EXPECT_EQ(json::Object().add("a", deep).text().size(), 1800 + 6u);
}

// 1e999 is beyond a double and turns into 0 without spoiling the text around it. The largest
// unsigned 64-bit number comes back digit for digit, which a double couldn't hold.
TEST(Json, HugeNumbersBecomeZeroAndLeaveTheRest) {
    const auto message = json::parse(R"({"a":1e999,"b":[18446744073709551615,-3],"c":"x","d":0.5})");
    EXPECT_EQ(json::write(message), R"({"a":0,"b":[18446744073709551615,-3],"c":"x","d":0.5})");
}

TEST(Json, WritesMembersInOrder) {
    json::Object inner;
    // A name added twice is written twice. The line break and the quote are escaped, while the
    // Khmer letters stay as they are.
    inner.add("N", "សុខ\n\"").add("N", std::string("again"));
    json::Object request;
    request.add("evt", "dc").add("arr", std::vector<int>{3, 1}).add("on", true).add("f", 10.0);
    request.add("big", int64_t(-5000000000)).add("none", std::string_view()).add("in", inner);
    // JSON has no way to write a NaN, so it goes out as 0.0.
    request.add("bad", 0.0 / 0.0).add("names", std::vector<std::string>{"a", "b"});
    EXPECT_EQ(request.text(), R"({"evt":"dc","arr":[3,1],"on":true,"f":10.0,"big":-5000000000,"none":"",)"
                              R"("in":{"N":"សុខ\n\"","N":"again"},"bad":0.0,"names":["a","b"]})");
}

TEST(Format, FillsOnlyWhatItKnows) {
    const std::string name = "Sok";
    // The argument's own type wins over the letter, so %d prints a text. Missing arguments leave
    // nothing, extra ones are ignored, and unknown conversions stay as written, as does "% s",
    // which printf would accept. Widths and precisions of texts count code points, not bytes: "ខ្"
    // has two, so %4s adds two spaces. Filled-in text isn't scanned again.
    const struct {
        std::string filled, wanted;
    } cases[] = {
        {format("%s has %d chips", name, 5), "Sok has 5 chips"},
        {format("%lld|%llu|%lu", int64_t(-5000000000), ~0ull, 7ul), "-5000000000|18446744073709551615|7"},
        {format("%02d:%02d", 3, 12), "03:12"},
        {format("%5d|%-5d|%+d|%05d", 42, 42, 42, -42), "   42|42   |+42|-0042"},
        {format("%.2f %f %g %.3g", 1.005, 0.5, 0.5, 1234.5), "1.00 0.500000 0.5 1.23e+03"},
        {format("%.1f", 5), "5.0"},
        {format("%x %08x", 255, 255), "ff 000000ff"},
        {format("%.2s|%4s|%-4s|", "សុខ", "ខ្", "ab"), "សុ|  ខ្|ab  |"},
        {format("%d %s", "text", 12), "text 12"},
        {format("%s %d", "only"), "only "},
        {format("none", 1, 2), "none"},
        {format("100% sure, 50%, %n %q %% %"), "100% sure, 50%, %n %q % %"},
        {format("%s", "%s %n"), "%s %n"},
        {format("%s", static_cast<const char*>(nullptr)), ""},
    };
    for (auto& [filled, wanted] : cases) EXPECT_EQ(filled, wanted);
    // Width and precision are both capped at 200, so a wild format can't demand a huge text. 1e308
    // has 309 digits before the point, and those are not cut.
    EXPECT_EQ(format("%999999999d", 1).size(), 200u);
    EXPECT_EQ(format("%.999999999f", 1e308).size(), 309 + 1 + 200u);
}

TEST(Random, StaysInRangeAndFollowsItsSeed) {
    seedRandom(7);
    std::set<int> seen;
    // Both ends belong to the range, and 200 draws are plenty to meet all five values.
    for (int i = 0; i < 200; ++i) seen.insert(random(-2, 2));
    EXPECT_EQ(seen, (std::set<int>{-2, -1, 0, 1, 2}));
    for (int i = 0; i < 200; ++i) {
        const float value = random(-0.5f, 0.5f);
        EXPECT_TRUE(value >= -0.5f && value <= 0.5f);
        // The namespace is spelled out because POSIX systems declare a global random() as well,
        // which would make the bare call ambiguous.
        EXPECT_GE(engine::random(), 0);
    }
    EXPECT_EQ(random(5, 5), 5);

    seedRandom(7);
    const int first = engine::random();
    const std::string secret = secretText(16, "AB1");
    seedRandom(7);
    EXPECT_EQ(engine::random(), first);
    EXPECT_EQ(secret.size(), 16u);
    EXPECT_EQ(secret.find_first_not_of("AB1"), std::string::npos);
    // With 8 letters in 32 places there are 2^96 texts, so two equal ones in a row would mean the
    // generator repeats itself.
    EXPECT_NE(secretText(32, "abcdefgh"), secretText(32, "abcdefgh"));
}
