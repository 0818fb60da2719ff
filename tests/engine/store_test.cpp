#include "engine/store.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sqlite3.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/log.h"
#include "engine/src/platform/services.h"
#include "tests/support/temporary_folder.h"

using namespace engine;

namespace {

// The next access reads everything from the disk.
void restart(const std::string& folder = files::writableFolder()) {
    const std::string next = folder;
    files::setFolders("", "");
    store::getInt("");
    files::setFolders("", next);
}

}  // namespace

TEST(Store, KeepsEveryTypeUnderAnyKeyAcrossRestarts) {
    TemporaryFolder folder;
    const std::string url = "https://host/a.png?x='1'&y=%d", binary("a\0b", 3), body(300000, 'x');
    store::set("music", false);
    store::set("LAST_LOGIN_TYPE", -2147483647 - 1);
    store::set(url, "ava_12.png");
    store::set(binary, binary);
    store::set("RPconfig_1", body);
    store::set("gone", 1);
    store::remove("gone");
    store::remove("never there");

    for (int run = 0; run < 2; ++run, restart()) {
        EXPECT_FALSE(store::getBool("music", true));
        EXPECT_EQ(store::getInt("LAST_LOGIN_TYPE"), -2147483647 - 1);
        EXPECT_EQ(store::getText(url), "ava_12.png");
        EXPECT_EQ(store::getText(binary), binary);
        EXPECT_EQ(store::getText("RPconfig_1"), body);
        EXPECT_EQ(store::getInt("gone", 7), 7);
        EXPECT_TRUE(store::getBool("sound", true));
        EXPECT_EQ(store::getText("nothing"), "");
    }
}

// A child counts up and tells each number after it was set; whatever it told must be there after its end.
TEST(Store, AKilledProcessLosesNothing) {
    TemporaryFolder folder;
    for (int round = 0; round < 20; ++round) {
        int told[2];
        ASSERT_EQ(pipe(told), 0);
        const pid_t child = fork();
        if (child == 0) {
            for (int number = 1;; ++number) {
                store::set("number", number);
                store::set("text " + std::to_string(number % 50), std::string(size_t(number % 5000), 'x'));
                if (number % 100 == 0) store::flush();
                if (::write(told[1], &number, sizeof number) < 0) _exit(1);
            }
        }
        close(told[1]);
        int last = 0, number = 0;
        for (int reads = 0; reads < 50 + round * 37 && read(told[0], &number, sizeof number) > 0; ++reads)
            last = number;
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        while (read(told[0], &number, sizeof number) == sizeof number) last = number;
        close(told[0]);

        restart();
        ASSERT_GE(last, 50);
        ASSERT_GE(store::getInt("number"), last);
        ASSERT_EQ(store::getText("text " + std::to_string(last % 50)).size(), size_t(last % 5000));
        restart(folder.path + "round" + std::to_string(round));
    }
}

TEST(Store, TakesOverWhatTheJavaSideWrote) {
    TemporaryFolder folder;
    store::set("hotline", "old");
    store::set("vip", 2);
    sqlite3* other = nullptr;
    sqlite3_open((files::writableFolder() + "settings.db").c_str(), &other);
    sqlite3_exec(other, "REPLACE INTO setting VALUES ('hotline', 'new'), ('flag', 1)", nullptr, nullptr,
                 nullptr);
    sqlite3_close(other);
    services::refreshSettings();
    EXPECT_EQ(store::getText("hotline"), "new");
    EXPECT_TRUE(store::getBool("flag"));
    EXPECT_EQ(store::getInt("vip"), 2);
}

TEST(Store, ABrokenFileStartsAnewAndIsKept) {
    TemporaryFolder folder;
    files::write("settings.db", std::string(5000, 'x'));
    store::set("vip", 3);
    restart();
    EXPECT_EQ(store::getInt("vip"), 3);
    EXPECT_EQ(files::readText(files::writableFolder() + "settings.db.broken").size(), 5000u);
}

TEST(Secrets, AreReadableOnlyWithTheKey) {
    TemporaryFolder folder;
    std::string lines;
    readLog([&](std::string_view line) { lines += line; });
    const std::string password = std::string("p:4ss\n\0", 7) + "word ភាសា";
    secrets::set("userPass", password);
    secrets::set("second", "");
    secrets::set("third", "gone");
    secrets::clear("third");
    EXPECT_EQ(secrets::get("userPass"), password);
    EXPECT_EQ(secrets::get("third"), "");

    for (const std::string& file : files::list(files::writableFolder())) {
        const std::string content = files::readText(file);
        EXPECT_EQ(content.find("p:4ss"), std::string::npos) << file;
        EXPECT_EQ(content.find("userPass"), std::string::npos) << file;
    }
    const auto rights = std::filesystem::status(files::writableFolder() + "secrets.key").permissions();
    EXPECT_EQ(rights, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);

    for (const char* broken : {"secrets", "secrets.key"}) {
        files::write(broken, "nonsense that is long enough to hold everything that it should");
        EXPECT_EQ(secrets::get("userPass"), "") << broken;
        secrets::set("userPass", "new");
        EXPECT_EQ(secrets::get("userPass"), "new") << broken;
    }
    readLog({});
    EXPECT_EQ(lines.find("p:4ss"), std::string::npos);
}
