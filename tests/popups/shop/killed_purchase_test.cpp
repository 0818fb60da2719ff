// The game is killed between a payment and its confirmation, and started again on what it has left.
#include <csignal>
#include <filesystem>

#include "network/purchases.h"
#include "tests/popups/shop/shop_fixture.h"
#include "tests/support/temporary_folder.h"

namespace {

// The parameter: whether the proof has reached the server before the kill.
struct KilledPurchase : testing::TestWithParam<bool> {
    void payAndGetKilled() const {
        ShopFixture game;
        std::filesystem::create_directory_symlink(game.bench.writableFolder(), gameFolder);
        game.servers.accounts.useFile(accountsFile);
        game.arrive();
        game.openShop();
        game.server.delay = 5;
        if (!GetParam()) game.server.answers["iap"] = {};
        game.press("$0.99");
        const bool isPaid = game.me().chips == 515'000, isConfirmed = user().ag != 15'000;
        if (game.server.count("iap") == 1 && isPaid == GetParam() && !isConfirmed) std::raise(SIGKILL);
    }
    void takeOverFiles(const std::string& newFolder) const {
        using std::filesystem::copy_options;
        const auto left = std::filesystem::canonical(gameFolder);
        std::filesystem::copy(left, newFolder, copy_options::recursive | copy_options::overwrite_existing);
        std::filesystem::remove_all(left);
    }

    TemporaryFolder folder;
    const std::string gameFolder = folder.path + "game", accountsFile = folder.path + "practice.db";
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Shop, KilledPurchase, testing::Bool(), [](auto& info) {
    return info.param ? "AfterTheServerPaid" : "BeforeTheServerHeard";
});

TEST_P(KilledPurchase, IsPaidOnce) {
    ASSERT_EXIT(payAndGetKilled(), testing::KilledBySignal(SIGKILL), "");

    ShopFixture game;
    takeOverFiles(game.bench.writableFolder());
    game.servers.accounts.useFile(accountsFile);
    game.start();
    game.bench.run(1);  // the stored configuration names the ended servers: the new one must come first
    game.bench.tap("img/login/btn_playnow.png");
    ASSERT_TRUE(game.bench.runUntil([] { return screens().gameListView; }));
    game.bench.run(1);
    EXPECT_EQ(game.server.count("iap"), 1);
    EXPECT_TRUE(purchases::kept().empty());
    EXPECT_EQ(game.me().chips, 515'000);
    EXPECT_EQ(screens().gameListView->chipLabel->text(), "515,000");
}
