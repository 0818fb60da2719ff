/*
 * Checks that the names in the resource catalogue lead to usable files. The helpers read the names
 * and values from the header's text, fill in the placeholders and add folders; the tests then open
 * what comes out as pictures, frames in sheets, sounds, fonts or JSON. A new resource is therefore
 * tested as soon as it stands in the catalogue, but a new pattern also needs its fillings and a
 * new font its letters. The pack versions are compared apart from the catalogue, straight from the
 * manifests.
 */
#include <SDL_mixer.h>
#include <ft2build.h>
#include FT_FREETYPE_H

#include <algorithm>
#include <map>
#include <regex>

#include "engine/json.h"
#include "resources/ResourceCatalogue.h"
#include "tests/assets/files.h"

namespace files = engine::files;
namespace json = engine::json;

// Works out the name that a value must have. "img/game/chip_%d.png" first becomes
// "img/game/chip__d_.png", then "img_game_chip_d_png" and at last IMG_GAME_CHIP_D_PNG. Underscores
// at either end are cut, so "%d.png" gives D_PNG.
TEST(CatalogueNames, FollowFromTheirValues) {
    for (const auto& [name, value] : catalogue()) {
        std::string expected = std::regex_replace(value, std::regex("%([ds])"), "_$1_");
        expected = std::regex_replace(expected, std::regex("[^A-Za-z0-9]+|_+"), "_");
        expected = std::regex_replace(expected, std::regex("_+"), "_");
        expected = std::regex_replace(expected, std::regex("^_|_$"), "");
        std::transform(expected.begin(), expected.end(), expected.begin(), ::toupper);
        EXPECT_EQ(name, expected);
    }
}

TEST_F(Catalogue, PicturesDecode) {
    for (const std::string& path : filesEndingWith({".png", ".jpg"})) EXPECT_TRUE(decodes(path)) << path;
}

// Frames have no files of their own, so their filled-in names are looked up in the three sheets
// together. It doesn't matter which sheet holds a frame.
TEST_F(Catalogue, SheetsHoldTheFrames) {
    std::set<std::string> frames;
    for (const char* sheet :
         {ANIMATION_NETWORK_NETWORK_PLIST, ANIMATION_LOAD_IC_PLIST, IMG_CARD_SPRITES_PLIST})
        frames.merge(framesOf(sheet));
    for (const Entry& entry : catalogue()) {
        if (!isFrame(entry.value)) continue;
        for (const std::string& frame : filled(entry.value)) EXPECT_TRUE(frames.contains(frame)) << frame;
    }
}

TEST_F(Catalogue, SoundsPlayWithoutClippingOrClicks) {
    // Has to be set before the audio is opened; the test then needs no sound device.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    ASSERT_EQ(Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024), 0);
    for (const std::string& path : filesEndingWith({".mp3"})) {
        // The mixer converts what it loads to the format opened above, which is why the buffer can
        // be read as 16-bit samples whatever the file holds.
        Mix_Chunk* sound = Mix_LoadWAV(files::fullPath(path).c_str());
        ASSERT_TRUE(sound) << path;
        const auto* samples = reinterpret_cast<const int16_t*>(sound->abuf);
        // alen counts bytes, and the samples of both channels lie in turn: 8000 bytes are 4000
        // samples, or 2000 for each ear.
        const size_t count = sound->alen / sizeof(int16_t);
        int peak = 0, ends = 0;
        for (size_t i = 0; i < count; i++) {
            peak = std::max(peak, std::abs(samples[i]));
            // Looks at the first sample of both channels and the last four of both. Adding 8 to i,
            // rather than taking it from count, keeps the unsigned sum right for very short
            // sounds.
            if (i < 2 || i + 8 >= count) ends = std::max(ends, std::abs(samples[i]));
        }
        EXPECT_GT(count, 2000u) << path;
        EXPECT_GT(peak, 3000) << path << " can't be heard";
        // 16-bit samples reach 32767, so a peak this close to it counts as clipped.
        EXPECT_LT(peak, 32000) << path << " is cut off";
        EXPECT_LT(ends, 1000) << path << " starts or ends with a click";
        Mix_FreeChunk(sound);
    }
    Mix_CloseAudio();
}

TEST_F(Catalogue, FontsHoldTheirLetters) {
    const std::map<std::string, std::u32string> letters = {
        {FONTS_FONT_CAMPUCHIA_TTF, U"AZaz09%.,éñệ"},
        {FONTS_BOLD_TTF, U"AZaz09%.,éñệ"},
        {FONTS_FALLBACK_TTF, U"\u1780\u17D2\u17C1"},
        {FONTS_DIGITAL_TTF, U"0123456789"},
        {FONTS_UVNHUONGQUE_N_0_TTF, U"AZaz0123456789,"},
        {FONTS_POSITIVE_FONT_FNT, U"0123456789,.-+KM"},
        {FONTS_NEGATIVE_FONT_FNT, U"0123456789,.-+KM"},
        {FONTS_FONT_CHEST_FONT_CHEST_FNT, U"0123456789,.+KMB "},
        {FONTS_FONTWIN_FONTWIN_FNT, U"WIN0123456789+-,.KM"},
        {FONTS_FONTLOSE_FONTLOSE_FNT, U"LOSE0123456789+-,.KM"},
    };
    FT_Library library;
    ASSERT_EQ(FT_Init_FreeType(&library), 0);
    for (const std::string& path : filesEndingWith({".ttf", ".fnt"})) {
        // A font without a row in the table stops the test, so a new one can't go unchecked.
        ASSERT_TRUE(letters.contains(path)) << path;
        const json::Document bitmapFont = json::parse(path.ends_with(".fnt") ? files::readText(path) : "");
        FT_Face face = nullptr;
        if (path.ends_with(".ttf")) {
            ASSERT_EQ(FT_New_Face(library, files::fullPath(path).c_str(), 0, &face), 0) << path;
        } else {
            // The picture is named relative to the font's own folder, so that folder is put in
            // front.
            const std::string page = path.substr(0, path.rfind('/') + 1) + json::text(bitmapFont, "picture");
            EXPECT_TRUE(decodes(page)) << page;
        }
        for (const char32_t letter : letters.at(path)) {
            // One byte is enough here because the rows for .fnt files hold plain ASCII; the other
            // letters are looked up through the face, by their full code. FreeType answers 0 for a
            // letter that the font lacks.
            const char name[] = {static_cast<char>(letter), 0};
            EXPECT_TRUE(face ? FT_Get_Char_Index(face, letter) != 0
                             : json::has(json::member(bitmapFont, "letters"), name))
                << path << " lacks U+" << std::hex << static_cast<unsigned>(letter);
        }
    }
    // Closes the faces opened in the loop as well.
    FT_Done_FreeType(library);
}

TEST_F(Catalogue, TheRestIsThere) {
    const json::Document particles = json::parse(files::readText(PARTICLES_TEST1_PLIST));
    EXPECT_EQ(json::number(particles, "duration"), -1);
    EXPECT_TRUE(decodes("particles/" + json::text(particles, "picture")));
    EXPECT_TRUE(files::readText(IMG_CACERT_PEM).find("BEGIN CERTIFICATE") != std::string::npos);
    EXPECT_TRUE(files::readText("fonts/LICENSE-Lato.txt").find("PERMISSION & CONDITIONS") !=
                std::string::npos);
    for (const std::string& manifest : filesEndingWith({".manifest"}))
        EXPECT_FALSE(json::text(json::parse(files::readText(manifest)), "url").empty()) << manifest;
    // This constant holds the JSON itself, not a path. The size is asserted first because the next
    // check takes the first element.
    const json::Document shop = json::parse(DEFAULT_SHOP_LIST);
    ASSERT_GT(json::size(shop), 0u);
    EXPECT_GT(json::size(json::array(json::at(shop, 0), "items")), 3u);
}

// A machine that has a pack fetches it again only for another version.
TEST_F(Catalogue, PacksWithOtherFilesHaveOtherVersions) {
    // Equal versions fall together in the set, so three remain only if all differ.
    std::set<std::string> versions;
    for (const std::string pack : {"tienlen", "maubinh", "slot"}) {
        const auto manifest = engine::files::readText("../packs/" + pack + "/project.manifest");
        versions.insert(engine::json::text(engine::json::parse(manifest), "version"));
    }
    EXPECT_EQ(versions.size(), 3u);
}
