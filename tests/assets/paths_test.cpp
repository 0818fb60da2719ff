/*
 * Checks how a picture's path is turned into the one to load: the app's own, the same path in a
 * game's downloaded folder, or a twin for the second language. The path tests create a Bench, set
 * the current game and the language, on which the answers depend, and then put files where they
 * are looked for, asking again after each change. The last test checks which font goes with a
 * language.
 */
#include <gtest/gtest.h>

#include "core/GameConfigManager.h"
#include "core/GamePlayManager.h"
#include "engine/files.h"
#include "engine/store.h"
#include "resources/ResourceCatalogue.h"
#include "tests/support/bench.h"

namespace files = engine::files;

namespace {

void put(const std::string& path, const char* content) {
    // The folder is what precedes the last slash: "a/b.png" needs "a".
    files::createFolder(path.substr(0, path.rfind('/')));
    ASSERT_TRUE(files::write(path, content));
}

}  // namespace

TEST(Paths, LeadToTheDownloadedPackOnlyWhereItHasTheFile) {
    Bench bench(Bench::off);
    GameConfigManager::getInstance();  // its first use resets the game
    int& game = GamePlayManager::getInstance()->curGameId;
    const std::string pass = IMG_GAME_TIENLEN_SP_PASS_PNG,
                      downloaded = files::writableFolder() + "9009/" + pass;

    game = 9009;
    put(downloaded, "a picture");
    EXPECT_EQ(packResourcePath(pass), pass) << "the update isn't finished";
    put(files::writableFolder() + "9009/project.manifest", "{}");
    EXPECT_EQ(packResourcePath(pass), downloaded);
    // This picture isn't in the pack, so it comes from the app even though the pack is complete.
    EXPECT_EQ(packResourcePath(IMG_GAME_TIENLEN_BTN_SORT_PNG), IMG_GAME_TIENLEN_BTN_SORT_PNG);

    game = 8803;  // never updates itself, whatever lies in its folder
    put(packFolder(game) + "/project.manifest", "{}");
    put(packFolder(game) + "/" + pass, "a picture");
    EXPECT_EQ(packResourcePath(pass), pass);
    EXPECT_EQ(packFolder(1008), packFolder(9008));
}

TEST(Paths, LeadToTheTwinWhileTheSecondLanguageIsChosen) {
    Bench bench(Bench::off);
    files::setSearchPath("UI_TALVORA");
    GameConfigManager::getInstance();
    GamePlayManager::getInstance()->curGameId = 9009;
    const std::string pass = IMG_GAME_TIENLEN_SP_PASS_PNG, twin = "img/game/tienlen/sp_pass_cam.png",
                      pack = packFolder(9009) + "/";
    EXPECT_NE(files::readText(twin), files::readText(pass));

    engine::store::set("language_client", "KH");
    EXPECT_EQ(packResourcePath(pass), twin);
    // A picture without a twin, a folder and an empty path come back as they are.
    for (const char* single : {IMG_GAME_TIENLEN_BTN_SORT_PNG, "img/game/slot/9008/", ""})
        EXPECT_EQ(packResourcePath(single), single);

    put(pack + "project.manifest", "{}");
    put(pack + pass, "a picture");
    EXPECT_EQ(packResourcePath(pass), twin) << "the pack has only the English one";
    put(pack + twin, "a picture");
    EXPECT_EQ(packResourcePath(pass), pack + twin);

    // The files are the same as before; the language alone decides between the pack's two
    // pictures.
    engine::store::set("language_client", "EN");
    EXPECT_EQ(packResourcePath(pass), pack + pass);
}

TEST(Paths, GiveEnglishItsFontAndOthersTheSystems) {
    Bench bench(Bench::off);
    EXPECT_EQ(getLanguageFont(), FONTS_FONT_CAMPUCHIA_TTF);
    engine::store::set("language_client", "KH");
    EXPECT_EQ(getLanguageFont(), "");
    // Lower case isn't the "EN" used above: it gets the system's font too.
    engine::store::set("language_client", "en");
    EXPECT_EQ(getLanguageFont(), "");
}
