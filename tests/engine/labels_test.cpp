// Labels: lines, sizes, letter colours, and texts and fonts that are broken.
#include <gtest/gtest.h>

#include <numeric>
#include <random>

#include "engine/files.h"
#include "engine/host.h"
#include "engine/label.h"
#include "engine/picture.h"
#include "engine/src/text/text.h"
#include "tests/support/bench.h"

using namespace engine;

TEST(Text, LeavesOutWhatIsNoCharacter) {
    const struct {
        std::string_view bytes;
        std::u32string wanted;
    } cases[] = {
        {"a\xC3\xA9\xE1\x9E\x9F\xF0\x9F\x98\x80", U"aéស\U0001F600"},
        {"cut\xE1\x9E", U"cut"},
        {"\xE1\x9Ex", U"x"},
        {"\x80\xFF\xC0\xAF\xED\xA0\xBDok\xF8", U"ok"},
        {"", U""},
    };
    // Broken bytes vanish here instead of becoming replacement marks. In the third case the
    // cut-off E1 9E must not swallow the x behind it. In the fourth the stray 80, FF, the overlong
    // C0 AF, the surrogate ED A0 BD and F8 all go, which leaves "ok".
    for (auto& [bytes, wanted] : cases) EXPECT_EQ(decode(bytes), wanted) << bytes;
}

TEST(Text, BreaksAtBlanksElseBetweenSyllables) {
    const struct {
        std::u32string text;
        float width;  // each letter takes 10, marks nothing
        std::vector<std::u32string> wanted;
    } cases[] = {
        {U"one two six", 0, {U"one two six"}},
        {U"one two six", 70, {U"one two ", U"six"}},
        {U"one  two", 30, {U"one  ", U"two"}},
        {U"one two", 1, {U"o", U"n", U"e ", U"t", U"w", U"o"}},
        {U"a verylongword", 50, {U"a ", U"veryl", U"ongwo", U"rd"}},
        {U"ស\u200Bស\u200Bសស", 25, {U"ស\u200Bស\u200B", U"សស"}},
        {U"ខ្ញុំខ្ញុំ", 25, {U"ខ្ញុំ", U"ខ្ញុំ"}},
        {U"", 10, {U""}},
    };
    // A width of 0 means no limit. Blanks at the end of a line stay in it but don't count: "one
    // two " is 80 with its last blank, yet fits into 70. A line takes at least one letter, even at
    // a width of 1.
    for (auto& [text, width, wanted] : cases) {
        std::vector<Letter> letters(text.size());
        for (size_t i = 0; i < text.size(); ++i) {
            // The zero width space and the Khmer signs take no room, so ខ្ញុំ with its five
            // characters is 20 wide. Two of them need 40, more than the 25 allowed, and the break
            // must fall between the syllables.
            const bool isMark = text[i] == 0x200B || (text[i] >= 0x17B4 && text[i] < 0x17D4);
            letters[i].character = int(i);
            letters[i].advance = isMark ? 0 : 10;
        }
        std::vector<TextLine> lines;
        breakLines(text, letters, 0, width, lines);
        std::vector<std::u32string> found;
        // `end` is the index after the line's last character, so the difference is its length.
        for (auto& line : lines) found.push_back(text.substr(line.first, line.end - line.first));
        EXPECT_EQ(found, wanted) << "at a width of " << width;
    }
}

TEST(Label, IsMeasuredAtOnce) {
    Bench bench;
    const auto label = Label::create("1,000", "", 30);
    const Size size = label->size();
    EXPECT_GT(size.width, 0);
    label->setFontSize(60);
    EXPECT_NEAR(label->width(), size.width * 2, 0.1f);
    label->setText("1,000\n1,000");
    // Two lines at twice the size are four times as high as the one line measured at the start.
    EXPECT_NEAR(label->height(), size.height * 4, 0.1f);
    // Without text the height is zero too, not that of an empty line.
    label->setText("");
    EXPECT_EQ(label->size(), Size());

    label->setFontSize(20);
    label->setText("The quick brown fox jumps over the lazy dog");
    label->setMaxWidth(200);
    EXPECT_GT(label->lineCount(), 1);
    EXPECT_LE(label->width(), 200);
    const float natural = label->height();
    // The greatest width only limits the label, while a set width is taken exactly, even if the
    // lines are shorter.
    label->setWidth(200);
    EXPECT_EQ(label->width(), 200);
    label->setLineHeight(5);
    // The line height is an extra gap between lines, so three lines would grow by 2 x 5 = 10.
    EXPECT_NEAR(label->height(), natural + 5 * (label->lineCount() - 1), 0.1f);
    label->setBox({100, 50});
    EXPECT_EQ(label->size(), (Size{100, 50}));

    const auto khmer = Label::create("សូមស្វាគមន៍", "", 20);
    const float whole = khmer->width();
    // This text has no blanks, so it can only break between syllables.
    khmer->setMaxWidth(whole * 0.7f);
    EXPECT_EQ(khmer->lineCount(), 2);
}

TEST(Label, FallsBackOnTheSystemFont) {
    Bench bench;
    const float width = Label::create("Hello", "", 30)->width();
    // A name that is no file gives the system font silently. A missing font file gives it too, but
    // with one entry in the log.
    EXPECT_EQ(Label::create("Hello", "Paint Boy", 30)->width(), width);
    EXPECT_TRUE(bench.log().empty());
    EXPECT_EQ(Label::create("Hello", "fonts/none.ttf", 30)->width(), width);
    EXPECT_EQ(bench.log().size(), 1u);
    EXPECT_GT(Label::withBitmapFont("Hello", "fonts/none.fnt")->width(), 0);
    EXPECT_EQ(bench.log().size(), 2u);
}

TEST(Label, TakesEachCharacterFromTheFirstFaceThatHasIt) {
    Bench bench;
    files::setSearchPath("UI_TALVORA");
    const auto shaped = [](const char* font, bool isBold) {
        std::vector<Letter> letters;
        Typeface::of(font)->shape(U"1ệក", 0, {.size = 30, .isBold = isBold}, letters);
        // Glyph 0 is a font's sign for a missing character, so each letter must have found a face
        // that really has it.
        for (const Letter& letter : letters) EXPECT_NE(letter.glyph, 0u) << font;
        return letters;
    };
    // The letters are a digit, a Vietnamese one and a Khmer one, at 0, 1 and 2. The digital font
    // has only the digit of its own; the other two must come from the same faces as with the
    // system font.
    const auto text = shaped("", false), bold = shaped("", true), digits = shaped("fonts/digital.ttf", false);
    EXPECT_NE(text.at(2).face, text[0].face);
    EXPECT_NE(bold.at(0).face, text[0].face);
    EXPECT_EQ(bold.at(2).advance, text[2].advance) << "a face without a bolder one stays as it is";
    EXPECT_NE(digits.at(0).face, text[0].face);
    EXPECT_EQ(digits.at(1).face, text[0].face);
    EXPECT_EQ(digits.at(2).face, text[2].face);
    // A Khmer letter that is borrowed from the fallback font is drawn a tenth larger than when
    // that font is asked for by name.
    EXPECT_NEAR(text[2].advance, shaped("fonts/fallback.ttf", false).at(2).advance * 1.1f, 0.01f);
}

namespace {

// How many pixels of the screen have this colour, and where they lie.
struct Ink {
    int count = 0;
    // These starting values give way to the first pixel found. If there is none, `count` stays 0
    // and the edges mean nothing.
    float left = 9999, right = 0, top = 0;
};
Ink ink(Color color) {
    const Ref<Image> picture = host::picture();
    Ink found;
    for (int y = 0; y < picture->height(); ++y) {
        for (int x = 0; x < picture->width(); ++x) {
            const uint8_t* pixel = &picture->pixels[(size_t(y) * picture->width() + x) * 4];
            // Only the exact colour counts, so the blended pixels at a letter's edge are left out.
            if (Color{pixel[0], pixel[1], pixel[2]} != color) continue;
            ++found.count;
            found.left = std::min(found.left, float(x));
            found.right = std::max(found.right, float(x + 1));
            // Rows are stored from the top, but places on the screen count from the bottom: row 0
            // has its upper edge at the full height.
            found.top = std::max(found.top, float(picture->height() - y));
        }
    }
    return found;
}

}  // namespace

TEST(Label, TintsSingleLetters) {
    Bench bench({.isDrawing = true});
    const auto label = Label::create("HH\nHH", "", 60);
    bench.add(label, {640, 360});
    label->setLetterColor(4, colors::red);    // the last one: the line feed counts
    label->setLetterColor(2, colors::green);  // no letter
    label->setLetterColor(99, colors::green);
    EXPECT_TRUE(label->hasLetter(4));
    EXPECT_FALSE(label->hasLetter(2) || label->hasLetter(5) || label->hasLetter(-1));
    bench.step();
    const Ink red = ink(colors::red), white = ink(colors::white);
    // One letter of four is red, so there is about three times as much white. The label is centred
    // on its place, so the last letter lies to the right of 640 and below 360.
    EXPECT_NEAR(white.count, red.count * 3, red.count * 0.2f);
    EXPECT_GT(red.left, 640);
    EXPECT_LT(red.top, 360);
    EXPECT_EQ(ink(colors::green).count, 0);

    // The new text ends with letter 3, so the colour given to letter 4 has nothing left to show
    // on.
    label->setText("HH\nH");
    bench.step();
    EXPECT_EQ(ink(colors::red).count, 0);
}

TEST(Label, StandsWhereItIsAligned) {
    Bench bench({.isDrawing = true});
    const auto label = Label::create("H", "", 40);
    label->setBox({400, 200});
    bench.add(label, {640, 360});
    const struct {
        Align align;
        VerticalAlign vertical;
        float x, y;  // the middle of the letter, as a share of the free room
    } cases[] = {{Align::left, VerticalAlign::top, 0, 1},
                 {Align::centre, VerticalAlign::centre, 0.5f, 0.5f},
                 {Align::right, VerticalAlign::bottom, 1, 0}};
    const Size letter = Label::create("H", "", 40)->size();
    for (auto& [align, vertical, x, y] : cases) {
        label->setAlign(align, vertical);
        bench.step();
        const Ink white = ink(colors::white);
        // The box of 400 x 200 around (640, 360) starts at (440, 260). The letter can move by what
        // it leaves free: at a share of 0.5 its middle is at 440 + 200 = 640, whatever its width.
        EXPECT_NEAR((white.left + white.right) / 2, 440 + letter.width / 2 + x * (400 - letter.width), 1.5f);
        EXPECT_NEAR(white.top, 260 + letter.height * 0.78f + y * (200 - letter.height), 2);
    }
}

TEST(Label, SurvivesBrokenFontsAndTakesReplacedOnes) {
    Bench bench({.isDrawing = true});
    files::setSearchPath("UI_TALVORA");
    const std::string sound = files::readText("fonts/font_campuchia.ttf");
    // Stops here if the font wasn't read, as the remainder taken below needs a size other than
    // zero.
    ASSERT_GT(sound.size(), 100000u);
    const std::string file = bench.writableFolder() + "font.ttf";
    // The fixed seed makes each run damage the same bytes, so a round that fails can be repeated.
    std::mt19937 chance(5);

    for (int round = 0; round < 60; ++round) {
        std::string bytes = sound;
        if (round % 3 == 0) bytes.resize(chance() % bytes.size());
        // The damage grows from 1 byte to 2048 over twelve rounds, then starts again.
        for (int i = 0; i < 1 << (round % 12); ++i) {
            // Most of the tables' own numbers lie at the start.
            const size_t end = round % 2 ? 4000 : bytes.size();
            // A cut may have left no bytes at all, and a remainder by zero must not be taken.
            if (!bytes.empty()) bytes[chance() % std::min(end, bytes.size())] = char(chance());
        }
        files::write(file, bytes);
        const auto label = Label::create("Agj 19 ខ្ញុំ", file, 30);
        label->setOutline(colors::black, 2);
        label->setBold(true);
        EXPECT_GE(label->width(), 0);
        bench.add(label, {640, 360});
        bench.step();
        label->remove();
    }

    // Each call makes a new label from the same path, so a face kept from the file's earlier
    // content would show as an unchanged width.
    const auto width = [&] { return Label::create("Hello", file, 30)->width(); };
    files::write(file, sound);
    const float right = width();
    files::write(file, files::readText("fonts/UVNHuongQue_N_0.ttf"));
    EXPECT_NE(width(), right);
    files::remove(file);
    EXPECT_EQ(width(), right);  // the system font, which is the same
}
