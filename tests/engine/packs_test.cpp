/*
 * Runs `PackUpdater` against a local web server and checks what it fetches, refuses and reports.
 * The fixture writes the manifest built into the app, and `publish` puts a newer one with its
 * files on the server. A test then gives a command such as `check` or `update` and waits with
 * `next` for the event that answers it. Events are queued in order, and those about single files
 * are only counted on the way, so the counters are right once the closing event has been read.
 */
#include "engine/packs.h"

#include <gtest/gtest.h>
#include <sodium.h>

#include "tests/servers/node_server.h"
#include "tests/support/temporary_folder.h"

using namespace engine;

namespace {

std::string sha256(const std::string& content) {
    unsigned char hash[crypto_hash_sha256_BYTES];
    crypto_hash_sha256(hash, reinterpret_cast<const unsigned char*>(content.data()), content.size());
    // Two hexadecimal digits for each byte, and one place more for the closing zero that
    // `sodium_bin2hex` writes.
    char text[2 * sizeof hash + 1];
    return sodium_bin2hex(text, sizeof text, hash, sizeof hash);
}

class Packs : public testing::Test {
protected:
    Packs() : server(folder.path + "web") {
        // The folder must exist before `moveTo` writes the app's manifest into it.
        files::createFolder(folder.path + "assets/manifest");
        moveTo("/pack");
    }

    // An app is built that knows this place.
    void moveTo(const std::string& newPlace) {
        place = newPlace;
        url = server.at("http", place);
        // The app's own manifest lists no files, so whatever a test publishes later is missing at
        // first.
        publish("1.0.9", {}, folder.path + "assets/manifest/pack");
    }

    // Puts the files and their manifest on the server, or only a manifest elsewhere.
    void publish(const std::string& version, const std::map<std::string, std::string>& contents,
                 std::string manifest = "") {
        json::Object files;
        for (const auto& [name, content] : contents) {
            json::Object file;
            file.add("size", int64_t(content.size())).add("sha256", sha256(content));
            files.add(name.c_str(), file);
            put(name, content);
        }
        json::Object all;
        all.add("version", version).add("url", url).add("files", files);
        // The files themselves went to the server in either case; the argument only decides where
        // the manifest goes.
        if (manifest.empty()) return put("project.manifest", all.text());
        files::write(manifest, all.text());
    }
    void put(const std::string& name, const std::string& content) {
        const std::string path = folder.path + "web" + place + "/" + name;
        files::createFolder(path.substr(0, path.rfind('/')));
        files::write(path, content);
    }

    Ref<PackUpdater> updater(const std::string& pack = "9009") {
        auto updater = PackUpdater::create("manifest/pack", files::writableFolder() + pack);
        updater->heard = [this](const PackEvent& event) { events.push_back(event); };
        return updater;
    }
    // The next event that isn't about single files; they are counted by `doneFiles` and `failedFiles`.
    PackCode next() {
        while (stepUntil([&] { return !events.empty(); })) {
            const PackEvent event = events.front();
            events.erase(events.begin());
            if (event.code == PackCode::fileDone) ++doneFiles;
            if (event.code == PackCode::fileFailed) ++failedFiles;
            if (event.code == PackCode::progress) percent = event.percent;
            // This relies on the order of `PackCode`: everything from `progress` to `fileFailed`
            // is about the work under way and is skipped.
            if (event.code < PackCode::progress || event.code > PackCode::fileFailed) return event.code;
        }
        // Stands for "nothing came in time", so a test that waits in vain fails on the code
        // instead of hanging.
        return PackCode::unpackFailed;
    }
    std::string installed(const std::string& name) {
        return files::readText(files::writableFolder() + "9009/" + name);
    }

    // Members are made in the order they are declared, and the server needs the folder's path, so
    // the folder must come first.
    TemporaryFolder folder;
    NodeServer server;
    std::string place, url;
    std::vector<PackEvent> events;
    int doneFiles = 0, failedFiles = 0;
    float percent = 0;
};

}  // namespace

TEST_F(Packs, FetchOnlyWhatIsMissingAndNothingWhenUpToDate) {
    // The names and contents are awkward on purpose: a blank and a # that an address can't carry
    // as they are, a file in a deeper folder, a large one and an empty one.
    const std::map<std::string, std::string> contents{
        {"img/a b#1.png", "first"}, {"img/deep/b.png", std::string(300000, 'b')}, {"sounds/c.mp3", ""}};
    // Compared as text, "1.0.10" would come before the app's "1.0.9".
    publish("1.0.10", contents);
    auto pack = updater();
    pack->check();
    EXPECT_EQ(next(), PackCode::newVersion);
    pack->update();
    EXPECT_EQ(next(), PackCode::finished);
    EXPECT_EQ(doneFiles, 3);
    EXPECT_EQ(percent, 100);
    for (const auto& [name, content] : contents) EXPECT_EQ(installed(name), content) << name;
    EXPECT_EQ(pack->version(), "1.0.10");

    // A new updater knows only what is on the disk, so this shows that the installed manifest is
    // found again.
    pack = updater();
    pack->check();
    EXPECT_EQ(next(), PackCode::upToDate);

    // A file that went missing or was spoilt is fetched again, and only that one.
    files::remove("9009/img/deep/b.png");
    pack->check();
    EXPECT_EQ(next(), PackCode::newVersion);
    // Spoilt after the check and as long as "first", so `update` has to look at the content again
    // and can't go by the size.
    files::write("9009/img/a b#1.png", "wrong");
    doneFiles = 0;
    pack->update();
    EXPECT_EQ(next(), PackCode::finished);
    EXPECT_EQ(doneFiles, 2);
    EXPECT_EQ(installed("img/a b#1.png"), "first");
}

// A version may be a hash of the content.
TEST_F(Packs, AnyOtherVersionIsFetched) {
    // The versions go down as well as up, so being different is enough and no order may be
    // assumed.
    for (const char* version : {"9e1f", "07c2", "f3a0"}) {
        publish(version, {{"a", version}});
        auto pack = updater();
        pack->check();
        ASSERT_EQ(next(), PackCode::newVersion) << version;
        pack->update();
        EXPECT_EQ(next(), PackCode::finished);
        EXPECT_EQ(installed("a"), version);
    }
}

TEST_F(Packs, ComeFromWhereTheAppSaysAfterItsUpdate) {
    publish("2", {{"a", "old"}});
    auto pack = updater();
    pack->check();
    EXPECT_EQ(next(), PackCode::newVersion);
    pack->update();
    EXPECT_EQ(next(), PackCode::finished);
    pack->check();
    EXPECT_EQ(next(), PackCode::upToDate);

    // The installed manifest still names the old place; the app's new one must win.
    moveTo("/new");
    publish("3", {{"a", "new"}});
    pack = updater();
    pack->check();
    EXPECT_EQ(next(), PackCode::newVersion);
    pack->update();
    EXPECT_EQ(next(), PackCode::finished);
    EXPECT_EQ(installed("a"), "new");
}

// Nobody knows what the app said when an earlier version fetched them.
TEST_F(Packs, OfEarlierVersionsAreLookedForInBothPlaces) {
    const std::string packs[] = {"9009", "8803"};  // the player tries one game after the other
    for (const std::string& name : packs) {
        moveTo("/old" + name);
        files::createFolder(name);
        // Looks like a pack installed earlier: its manifest names the old place, where the server
        // has nothing.
        publish("2", {}, files::writableFolder() + name + "/project.manifest");
    }
    moveTo("/new");
    publish("2", {});
    // The first check asks the old place and fails, the next goes to the new one, and the third
    // shows that it stays there. Both packs take their turn in each round, so this must be
    // remembered for each pack by itself.
    for (const PackCode code : {PackCode::manifestNotLoaded, PackCode::upToDate, PackCode::upToDate}) {
        for (const std::string& name : packs) {
            const auto pack = updater(name);
            pack->check();
            EXPECT_EQ(next(), code) << name;
        }
    }
}

TEST_F(Packs, AFileOtherThanAnnouncedIsRefusedUntilItIsRight) {
    publish("2", {{"a", "right"}, {"b", "fine"}, {"c", "gone"}});
    // As long as "right", so only the hash can tell them apart.
    put("a", "wrong");
    std::filesystem::remove(folder.path + "web/pack/c");
    auto pack = updater();
    // Commands may come from inside a handler.
    pack->heard = [&, pack = pack.get()](const PackEvent& event) {
        events.push_back(event);
        if (event.code == PackCode::newVersion) pack->update();
    };
    pack->check();
    EXPECT_EQ(next(), PackCode::newVersion);
    EXPECT_EQ(next(), PackCode::failed);
    EXPECT_EQ(failedFiles, 2);
    EXPECT_EQ(installed("a"), "");
    // The new manifest is installed only when all files are there; otherwise the next check would
    // take the pack for complete.
    EXPECT_EQ(installed("project.manifest"), "");

    put("a", "right");
    put("c", "gone");
    // Takes up the files that failed, now that the server has the right ones.
    pack->retry();
    EXPECT_EQ(next(), PackCode::finished);
    EXPECT_EQ(installed("a"), "right");
    pack->retry();  // nothing failed
    EXPECT_EQ(next(), PackCode::finished);
}

TEST_F(Packs, BrokenManifestsAreTold) {
    auto pack = updater();
    pack->check();
    EXPECT_EQ(next(), PackCode::manifestNotLoaded);
    // No manifest has been loaded, so there is nothing to update to, and this must be told as
    // well.
    pack->update();
    EXPECT_EQ(next(), PackCode::failed);

    const std::string head = R"({"version":"2","url":")" + url + R"(","files":)";
    std::vector<std::string> broken{"",
                                    "{",
                                    "[]",
                                    "null",
                                    "\xFF\xFE",
                                    R"({"version":"2"})",
                                    head + "[]}",
                                    std::string(100000, '['),
                                    head + R"({"a":{"size":1}})"};
    // Names that lead out of the pack's folder, aren't plain paths or would overwrite the pack's
    // own manifest. The doubled backslashes leave an escape for the JSON reader: a single
    // backslash and a zero character.
    for (const char* name : {"../a", "/a", "a/../../b", "..", "", "a//b", "a/", "./a", "a\\\\b", "a\\u0000",
                             "project.manifest"}) {
        broken.push_back(head + "{\"" + name + R"(":{"size":1,"sha256":""}}})");
    }
    for (const char* size : {"-1", "1e99", "99999999999", "\"1\"", "null"}) {
        broken.push_back(head + R"({"a":{"sha256":"","size":)" + size + "}}}");
    }
    for (const std::string& text : broken) {
        put("project.manifest", text);
        // The same updater is used for all of them, so a broken manifest must not keep it from
        // checking again.
        pack->check();
        EXPECT_EQ(next(), PackCode::manifestBroken) << text.substr(0, 200);
    }

    files::write(folder.path + "assets/manifest/pack", "nonsense");
    pack = updater();
    pack->check();
    EXPECT_EQ(next(), PackCode::noLocalManifest);
}

TEST_F(Packs, AnUpdaterThatIsGoneSaysNothing) {
    publish("2", {{"a", "a"}});
    auto pack = updater();
    pack->check();
    EXPECT_EQ(next(), PackCode::newVersion);
    pack->update();
    // Leaves both an update and a check open when the last owner lets go.
    pack->check();
    pack = nullptr;
    // Ends the updater now, so that whatever still arrives in the next 0.2 seconds finds no one to
    // tell.
    releaseOwnerless();
    EXPECT_FALSE(stepUntil([&] { return !events.empty(); }, 0.2));
}
