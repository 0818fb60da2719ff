/*
 * Compares the game's two text tables with each other and with the code that reads them. table()
 * loads one as a map from keys to texts, and found() picks the matches of a pattern out of a text;
 * the tests use it both for the placeholders in the texts and for the keys that the sources look
 * up.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>

#include "cmake/build_paths.h"
#include "engine/files.h"
#include "engine/json.h"
#include "resources/ResourceCatalogue.h"

namespace json = engine::json;
using Texts = std::map<std::string, std::string>;

namespace {

Texts table(const char* path) {
    engine::files::setSearchPath(build_paths::gameAssets);
    const json::Document content = json::parse(engine::files::readText(path));
    Texts texts;
    const json::Value& members = json::member(content, "ConfigClient");
    // Without a ConfigClient object the map stays empty, and the tests then fail on its size or on
    // missing keys.
    if (members.IsObject())
        for (const auto& [key, text] : members.GetObject()) texts[key.GetString()] = json::asText(text);
    return texts;
}

// Group 0 gives the whole match, group 1 what is in the first parentheses. Matches keep the order
// of the text: for placeholders, "%d of %s" gives "%d", "%s".
std::vector<std::string> found(const std::string& text, const std::regex& pattern, int group) {
    std::vector<std::string> results;
    for (std::sregex_iterator it(text.begin(), text.end(), pattern), end; it != end; ++it)
        results.push_back((*it)[group]);
    return results;
}

}  // namespace

TEST(TextTables, SayTheSameInBothLanguages) {
    const Texts english = table(CONFIG_TEXT_EN_JSON), khmer = table(CONFIG_TEXT_CAM_JSON);
    ASSERT_GT(english.size(), 400u);
    // Equal sizes, together with each English key being in the Khmer table, mean that neither has
    // a key of its own.
    ASSERT_EQ(english.size(), khmer.size());
    // "lld" comes first because alternatives are tried in order: with the letters first, "%lld"
    // would be cut to "%l".
    const std::regex placeholder("%(lld|[a-z%])");
    for (const auto& [key, text] : english) {
        ASSERT_TRUE(khmer.contains(key)) << key;
        EXPECT_FALSE(text.empty() || khmer.at(key).empty()) << key;
        EXPECT_EQ(found(text, placeholder, 0), found(khmer.at(key), placeholder, 0)) << key;
    }
}

TEST(TextTables, HoldEveryTextThatTheGameAsksFor) {
    const Texts english = table(CONFIG_TEXT_EN_JSON);
    const auto classes = std::filesystem::path(build_paths::sources) / "Classes";
    const std::regex lookUp("CFS\\(\"([^\"%]+)\"\\)");
    size_t count = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(classes)) {
        if (entry.path().extension() != ".cpp") continue;
        std::ifstream in(entry.path());
        for (const std::string& key : found({std::istreambuf_iterator<char>(in), {}}, lookUp, 1)) {
            EXPECT_TRUE(english.contains(key)) << key << " in " << entry.path().filename();
            count++;
        }
    }
    // A wrong folder or pattern would find no key, and the test would pass without having checked
    // one.
    EXPECT_GT(count, 0u);
}

// A phrase's key comes from the pattern, the game and a number.
TEST(TextTables, HaveNinePhrasesForEachGame) {
    const Texts english = table(CONFIG_TEXT_EN_JSON);
    EXPECT_EQ(english.at("chat_text_ingame"), "chat_text_%d_%d");
    for (const int game : {1004, 1008, 1009, 1111, 8044, 8802, 8803, 8808, 8813, 9008, 9009, 9500, 9501}) {
        EXPECT_TRUE(english.contains(std::to_string(game)));
        for (int phrase = 1; phrase <= 9; phrase++) {
            const std::string key = "chat_text_" + std::to_string(game) + "_" + std::to_string(phrase);
            EXPECT_TRUE(english.contains(key)) << key;
        }
    }
}
