// A game's pack on its way from a web server to the table.
#include <gtest/gtest.h>
#include <sodium.h>

#include "core/ConfigLoader.h"
#include "core/HotUpdate.h"
#include "core/managers.h"
#include "engine/json.h"
#include "engine/label.h"
#include "engine/store.h"
#include "resources/ResourceCatalogue.h"
#include "tests/core/launch_fixture.h"

namespace {

constexpr int game = 9009;
constexpr const char* picture = "img/game/new.png";

// Gives the SHA-256 of the content as hexadecimal text, the form in which manifest() lists it. The
// buffer needs two characters for a byte and one more for the closing zero that sodium_bin2hex
// writes: 65 for the 32 bytes.
std::string hash(const std::string& content) {
    unsigned char bytes[crypto_hash_sha256_BYTES];
    crypto_hash_sha256(bytes, reinterpret_cast<const unsigned char*>(content.data()), content.size());
    char text[2 * sizeof bytes + 1];
    return sodium_bin2hex(text, sizeof text, bytes, sizeof bytes);
}

// Launch is a base, so its web server and bench stand ready before the constructor below runs and
// are still there when a test's body ends.
class Pack : public testing::Test, public Launch {
protected:
    // Leaves the game with an installed pack of version 1.0 that lists no files. A test that
    // publishes 1.1 therefore has a newer version to find, and all of its files are still to be
    // fetched.
    Pack() {
        start();
        bench.run(0.2);
        session().curGameId = game;
        engine::files::createFolder(packFolder(game));
        engine::files::write(packFolder(game) + "/project.manifest", manifest("1.0", {}));
        // As if this app had fetched it. Otherwise it may look for it at the address of ./run.
        const auto shipped = engine::json::parse(
            engine::files::readText(engine::format(MANIFEST_S_PROJECT_MANIFEST, "tienlen")));
        engine::store::set("place_of_" + packFolder(game) + "/", engine::json::text(shipped, "url"));
    }

    // Puts the JSON together by hand. Names go in unescaped, so they must hold no quotes or
    // backslashes. Size and hash are taken from the name itself, which fits because publish()
    // serves a file's name as its content. An empty list gives "files": {}.
    std::string manifest(const std::string& version, const std::vector<std::string>& names) {
        std::string files;
        for (const std::string& name : names) {
            files += (files.empty() ? "\"" : ",\"") + name + R"(": {"size": )" + std::to_string(name.size()) +
                     R"(, "sha256": ")" + hash(name) + "\"}";
        }
        return R"({"version": ")" + version + R"(", "url": ")" + web.url() + R"(/pack/", "files": {)" +
               files + "}}";
    }
    // Each file holds its own name.
    void publish(const std::vector<std::string>& names, const char* version = "1.1") {
        // Replaces the manifest, but answers for files of an earlier call stay on the server. A
        // file that the new version leaves out could thus still be fetched, and only the manifest
        // says that it is gone.
        web.answers["/pack/project.manifest"] = {manifest(version, names)};
        for (const std::string& name : names) web.answers["/pack/" + name] = {name};
    }

    // Starts an update on its own updater and makes that the one the screens know. Whatever the
    // server should answer has to be set before, as publish() does.
    HotUpdate* begin() {
        auto updater = HotUpdate::create(game);
        screens().hotUpdate = updater;
        bench.add(updater, 10);
        return updater;
    }
    bool isReady() { return session().mapGameUpdated[game]; }
};

}  // namespace

TEST_F(Pack, ArrivesAndIsThereAfterARestart) {
    publish({picture, "sounds/a.mp3", "sounds/b.mp3"});
    begin();
    EXPECT_TRUE(bench.shows(CFS("txt_check_version")));
    // Progress counts files, not bytes: one of three files is 33.3 percent, while the sizes 16, 12
    // and 12 would give 40 or 30 percent after the first.
    ASSERT_TRUE(bench.runUntil([&] { return bench.hasLogged("update: 33.3"); }));
    ASSERT_TRUE(bench.runUntil([&] { return isReady(); }));
    EXPECT_EQ(packResourcePath(picture), packFolder(game) + "/" + picture);
    EXPECT_FALSE(session().isUpdating);
    // The pack is usable before the updater has gone. It still shows 100% after 0.6 seconds and
    // has to have left the screens 1.5 seconds later.
    bench.run(0.6);
    EXPECT_TRUE(bench.shows("100%"));
    EXPECT_TRUE(screens().hotUpdate);
    bench.run(1.5);
    EXPECT_FALSE(screens().hotUpdate);

    // Forgetting the finished games stands for the restart; the pack's folder stays on disk. The
    // count taken next must not grow, or the picture was fetched a second time.
    session().mapGameUpdated.clear();
    const int fetched = web.count(std::string("/pack/") + picture);
    begin();
    ASSERT_TRUE(bench.runUntil([&] { return isReady(); }));
    EXPECT_EQ(web.count(std::string("/pack/") + picture), fetched);

    // A picture that the next version has no more comes from the game again.
    session().mapGameUpdated.clear();
    publish({"sounds/a.mp3"}, "1.2");
    begin();
    ASSERT_TRUE(bench.runUntil([&] { return isReady(); }));
    EXPECT_EQ(packResourcePath(picture), picture);
    EXPECT_EQ(packResourcePath("sounds/a.mp3"), packFolder(game) + "/sounds/a.mp3");
}

// The fixture has prepared the folder of 9009 alone, so 9008 gets its own here, and begin() can't
// be used because it is tied to 9009.
TEST_F(Pack, OfOneSlotMachineIsThatOfAllThree) {
    engine::files::createFolder(packFolder(9008));
    engine::files::write(packFolder(9008) + "/project.manifest", manifest("1.0", {}));
    publish({picture});
    bench.add(HotUpdate::create(9008));
    ASSERT_TRUE(bench.runUntil([] { return session().mapGameUpdated[9008]; }));
    // The default of true makes the difference: false can come only from a stored value, so
    // finishing 9008 must have written both entries. The true for 9009 may also mean that nothing
    // was stored.
    EXPECT_FALSE(engine::store::getBool("update_game_1008", true));
    EXPECT_FALSE(engine::store::getBool("update_game_1009", true));
    EXPECT_TRUE(engine::store::getBool("update_game_9009", true));
}

TEST_F(Pack, ABrokenOneIsNotUsedAndTheNextTryCompletesIt) {
    publish({picture, "sounds/a.mp3"});
    // These 14 bytes fit neither the size of 12 nor the hash that the manifest gives for this
    // file, so the download succeeds but the check has to fail.
    web.answers["/pack/sounds/a.mp3"] = {"something else"};
    begin();
    ASSERT_TRUE(bench.runUntil([&] { return bench.hasLogged("-->update failed"); }));
    EXPECT_FALSE(isReady());
    EXPECT_TRUE(session().isUpdating);
    // One bad file keeps the whole pack out of use: the picture arrived intact, yet its path is
    // still that of the game's own copy.
    EXPECT_EQ(packResourcePath(picture), picture);

    endPackUpdate();
    // With 1.0 in place again the published 1.1 is newer, so the second try has something to do.
    engine::files::write(packFolder(game) + "/project.manifest", manifest("1.0", {}));
    publish({picture, "sounds/a.mp3"});
    begin();
    ASSERT_TRUE(bench.runUntil([&] { return isReady(); }));
    // The count covers both tries. One request means that the good picture of the first try was
    // kept and just the broken sound was fetched anew.
    EXPECT_EQ(web.count(std::string("/pack/") + picture), 1);
    EXPECT_EQ(packResourcePath(picture), packFolder(game) + "/" + picture);
}

TEST_F(Pack, ASilentServerEndsInOneQuestionAndALateAnswerChangesNothing) {
    web.answers["/pack/project.manifest"] = {"", 503};
    // A weak reference lets the test see the updater die without keeping it alive.
    auto updater = engine::Weak<HotUpdate>(begin());
    bench.run(9.5);
    // The bounds prove that it asks again after a failure, but not in every frame.
    EXPECT_GT(web.count("/pack/project.manifest"), 2);
    EXPECT_LT(web.count("/pack/project.manifest"), 25);
    bench.run(1);
    // Good answers come 10.5 seconds after the start. By then the updater has to have given up, so
    // three more seconds must not make the game ready.
    publish({picture});
    bench.run(3);
    EXPECT_FALSE(isReady());
    ASSERT_TRUE(updater);
    bench.tap("OK");
    bench.step();
    EXPECT_FALSE(updater);
    EXPECT_FALSE(screens().hotUpdate);
}

TEST_F(Pack, TheLoginScreenDeletesOnlyOneThatWasHalfFetched) {
    // The lambda below uses loginView without a check, so the login has to be there first.
    ASSERT_TRUE(waitsForLogin(5));
    const auto comesToTheLogin = [this] {
        screens().loginView->remove();
        screens().loginView = nullptr;
        screens().showLogin();
        bench.step();
    };
    publish({picture});
    begin();
    ASSERT_TRUE(bench.runUntil([&] { return isReady(); }));
    endPackUpdate();

    web.answers["/pack/project.manifest"] = {"", 503};
    // The pack is complete by now, so an update that fails before it has a new manifest must leave
    // it usable in both rounds.
    for (const double seconds : {1, 11}) {  // while it checks, and when it has given up
        begin();
        bench.run(seconds);
        comesToTheLogin();
        EXPECT_EQ(packResourcePath(picture), packFolder(game) + "/" + picture) << seconds;
    }

    // Now the new manifest arrives but one of its files does not. Coming to the login then removes
    // the whole folder, with the picture that was complete before.
    publish({picture, "sounds/a.mp3"}, "1.2");
    web.answers["/pack/sounds/a.mp3"] = {"", 503};
    begin();
    ASSERT_TRUE(bench.runUntil([&] { return bench.hasLogged("-->update failed"); }));
    comesToTheLogin();
    EXPECT_FALSE(engine::files::folderExists(packFolder(game)));
}
