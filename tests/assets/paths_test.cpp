#include <gtest/gtest.h>

#include "core/GamePlayManager.h"
#include "engine/files.h"
#include "engine/store.h"
#include "resources/ResourceCatalogue.h"
#include "tests/support/bench.h"

namespace files = engine::files;

namespace {

void put(const std::string& path, const char* content) {
    files::createFolder(path.substr(0, path.rfind('/')));
    ASSERT_TRUE(files::write(path, content));
}

}  // namespace

TEST(Paths, LeadToTheDownloadedPackOnlyWhereItHasTheFile) {
    Bench bench(Bench::off);
    int& game = GamePlayManager::getInstance()->curGameId;
    const std::string pass = IMG_GAME_TIENLEN_SP_PASS_PNG,
                      downloaded = files::writableFolder() + "9009/" + pass;

    game = 9009;
    put(downloaded, "a picture");
    EXPECT_EQ(packResourcePath(pass), pass) << "the update isn't finished";
    put(files::writableFolder() + "9009/project.manifest", "{}");
    EXPECT_EQ(packResourcePath(pass), downloaded);
    EXPECT_EQ(packResourcePath(IMG_GAME_TIENLEN_BTN_SORT_PNG), IMG_GAME_TIENLEN_BTN_SORT_PNG);

    game = 8803;  // never updates itself, whatever lies in its folder
    put(packFolder(game) + "/project.manifest", "{}");
    put(packFolder(game) + "/" + pass, "a picture");
    EXPECT_EQ(packResourcePath(pass), pass);
    EXPECT_EQ(packFolder(1008), packFolder(9008));
}

TEST(Paths, GiveEnglishItsFontAndOthersTheSystems) {
    Bench bench(Bench::off);
    EXPECT_EQ(getLanguageFont(), FONTS_FONT_CAMPUCHIA_TTF);
    engine::store::set("language_client", "KH");
    EXPECT_EQ(getLanguageFont(), "");
    engine::store::set("language_client", "en");
    EXPECT_EQ(getLanguageFont(), "");
}
