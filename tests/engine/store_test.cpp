/*
 * Puts the settings and the secrets through kills, full disks, damaged files and failing reads,
 * and checks what is still there afterwards. A test fills a temporary folder, causes the trouble
 * and calls restart(), without which the answers could come from memory instead of the disk. The
 * settings lie in an SQLite file with a log beside it, the secrets in two files of their own.
 * Failing reads and renames come from replacements for the system's functions, steered by global
 * counters, and kills happen in forked children, so that the test itself lives on to look.
 */
#include "engine/store.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <sqlite3.h>
#include <sys/stat.h>
#include <sys/uio.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <thread>

#include "engine/log.h"
#include "tests/support/bench.h"
#include "tests/support/disk_faults.h"
#include "tests/support/temporary_folder.h"

using namespace engine;

namespace {

// The next access reads everything from the disk.
void restart(const std::string& folder = files::writableFolder()) {
    // Copied first, in case the argument refers to the very string that setFolders is about to
    // change.
    const std::string next = folder;
    files::setFolders("", "");
    // Reading one value of each kind while no folder is set makes the store and the secrets let go
    // of what they hold for the former one.
    store::getInt("");
    secrets::get("");
    files::setFolders("", next);
}

// As the Java side does.
void writeFromOutside(const std::string& statement) {
    sqlite3* other = nullptr;
    sqlite3_open((files::writableFolder() + "settings.db").c_str(), &other);
    // Waits up to ten seconds for a lock instead of failing at once, which matters while the store
    // uses the same file from another thread. Errors are not reported here; a test notices them by
    // the missing values.
    sqlite3_busy_timeout(other, 10'000);
    sqlite3_exec(other, statement.c_str(), nullptr, nullptr, nullptr);
    sqlite3_close(other);
}

// Countdowns of renames still to pass: 0 strikes at the next one, 2 lets two through first. At -1
// they are off, since they count on downwards away from 0.
int renamesUntilKilled = -1, renamesUntilRefused = -1;

// A block of a file that can't be read.
struct ReadErrors {
    // The file is known by its inode, as it may be opened several times and under different
    // numbers. The block is 4096 bytes from the place on. A count of 0 means no errors, and a
    // negative one doesn't run out.
    ino_t file = 0;
    off_t place = 0;
    int left = 0;
} readErrors;

bool isUnreadable(int file, off_t from, off_t to) {
    // Strikes when the read touches the block at all: with the block at 4096, a read of 0 to 4096
    // passes and one of 0 to 8192 fails.
    if (readErrors.left == 0 || to <= readErrors.place || from >= readErrors.place + 4096) return false;
    struct stat facts {};
    if (fstat(file, &facts) != 0 || facts.st_ino != readErrors.file) return false;
    --readErrors.left;
    return true;
}

// Lets a child begin to read, and so to recover, and kills it at the given rename. If it needs
// fewer renames it finishes and leaves through _exit, which skips the test program's own clean-up.
// The counter is set in the child's memory alone.
void readAndBeKilled(int renames) {
    const pid_t child = fork();
    if (child == 0) {
        renamesUntilKilled = renames;
        store::getInt("");
        _exit(0);
    }
    waitpid(child, nullptr, 0);
}

constexpr size_t pageSize = 4096;

// Settings on many pages. The last changes stand only in the log, as after a kill.
struct ManySettings {
    // The last 5 of the 300 are changed later and stand in the log only. A page of 4096 bytes
    // can't hold more than 40 values of 100 bytes, so 45 is a safe limit for what one lost page
    // may cost.
    static constexpr int count = 300, changed = 5, mostOnPage = 45;

    explicit ManySettings(size_t pageSize = ::pageSize) {
        // SQLite settles the page size when it first writes the file, so this must come before the
        // table.
        writeFromOutside("PRAGMA page_size = " + std::to_string(pageSize) +
                         "; CREATE TABLE setting (key TEXT PRIMARY KEY, value TEXT)");
        store::transaction([] {
            for (int i = 0; i < count; ++i) store::set(key(i), value(0));
            store::set("removed", 1);
        });
        // Closing brings everything so far into the main file. What is set and removed after this
        // stays in the log: the file still has the old values of the last five and the row that
        // was removed.
        restart();
        for (int i = count - changed; i < count; ++i) store::set(key(i), value(i));
        store::remove("removed");
        // Both are copied while the store is still open. Closing it first would move the log's
        // changes into the file.
        file = files::readText(files::writableFolder() + "settings.db");
        log = files::readText(files::writableFolder() + "settings.db-wal");
    }

    void restartWith(const std::string& damaged) {
        // A new folder for each run, so that a kept broken file from an earlier run can't be taken
        // for this one's. Nothing is opened until the next access, which leaves time to put the
        // files in place.
        restart(folder.path + std::to_string(++runs));
        files::write("settings.db", damaged);
        files::write("settings.db-wal", log);
    }

    int kept() const {
        int kept = 0;
        for (int i = 0; i < count; ++i) kept += store::getText(key(i)) == value(i);
        return kept;
    }

    // And the file is as good as new.
    void expectRecovered(int least) const {
        // What could be read at first must be there again after a write and another restart.
        // Otherwise the rows would have been saved in memory only. The changed value and the
        // removed row show whether the log was taken into account.
        const int recovered = kept();
        EXPECT_GE(recovered, least);
        EXPECT_EQ(store::getText(key(count - 1)), value(count - 1));
        EXPECT_FALSE(store::getBool("removed"));
        store::set("proof", "paid");
        restart();
        EXPECT_EQ(kept(), recovered);
        EXPECT_EQ(store::getText("proof"), "paid");
        EXPECT_TRUE(recovered == count || files::exists(files::writableFolder() + "settings.db.broken"));
    }

    static std::string key(int i) { return "key " + std::to_string(i); }
    // The changed ones consist of x, the others of y, so an old value from the main file doesn't
    // pass for the new one in the log.
    static std::string value(int i) { return std::string(100, i < count - changed ? 'x' : 'y'); }

    TemporaryFolder folder;
    std::string file, log;
    int runs = 0;
};

}  // namespace

// In place of the system's.
extern "C" int rename(const char* from, const char* to) noexcept {
    // SIGKILL can't be caught, so the process ends right before the rename, with the files as they
    // are at that moment.
    if (renamesUntilKilled-- == 0) raise(SIGKILL);
    if (renamesUntilRefused-- == 0) return errno = EIO, -1;
    return renameat(AT_FDCWD, from, AT_FDCWD, to);
}
extern "C" ssize_t pread64(int file, void* bytes, size_t size, off64_t place) {
    if (isUnreadable(file, place, place + off_t(size))) return errno = EIO, -1;
    const iovec part{bytes, size};
    // Reads through preadv, since calling pread or pread64 from here would come back to these
    // replacements.
    return preadv(file, &part, 1, place);
}
extern "C" ssize_t pread(int file, void* bytes, size_t size, off_t place) {
    return pread64(file, bytes, size, place);
}

TEST(Store, KeepsEveryTypeUnderAnyKeyAcrossRestarts) {
    TemporaryFolder folder;
    // The length is given because the zero in the middle would otherwise end the key. The long
    // body needs many pages of the file.
    const std::string url = "https://host/a.png?x='1'&y=%d", binary("a\0b", 3), body(300000, 'x');
    store::set("music", false);
    // Written as a difference because 2147483648 alone doesn't fit an int.
    store::set("LAST_LOGIN_TYPE", -2147483647 - 1);
    store::set(url, "ava_12.png");
    store::set(binary, binary);
    store::set("RPconfig_1", body);
    store::set("gone", 1);
    store::remove("gone");
    store::remove("never there");

    // The first round may answer from memory; the restart between the rounds makes the second one
    // read the disk.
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
                // Set first and told afterwards, so a number in the pipe stands for a finished
                // change. The flush at every hundredth mixes kills shortly after a flush with
                // kills long after one.
                store::set("number", number);
                store::set("text " + std::to_string(number % 50), std::string(size_t(number % 5000), 'x'));
                if (number % 100 == 0) store::flush();
                if (::write(told[1], &number, sizeof number) < 0) _exit(1);
            }
        }
        // The parent must give up its writing end, or the reads below would wait forever once the
        // child is dead.
        close(told[1]);
        int last = 0, number = 0;
        // Later rounds let the child run longer, from 50 numbers up to 753, so the kill falls at
        // different points. What still lies in the pipe after the kill was told as well and
        // counts.
        for (int reads = 0; reads < 50 + round * 37 && read(told[0], &number, sizeof number) > 0; ++reads)
            last = number;
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        while (read(told[0], &number, sizeof number) == sizeof number) last = number;
        close(told[0]);

        restart();
        ASSERT_GE(last, 50);
        // May be one ahead, if the kill came between setting a number and telling it. The text is
        // safe from that, as the following number writes to another of the fifty keys.
        ASSERT_GE(store::getInt("number"), last);
        ASSERT_EQ(store::getText("text " + std::to_string(last % 50)).size(), size_t(last % 5000));
        // A fresh folder, since numbers left from this round would hide a loss in the next.
        restart(folder.path + "round" + std::to_string(round));
    }
}

TEST(Store, TakesOverWhatTheJavaSideWrote) {
    TemporaryFolder folder;
    store::set("hotline", "old");
    store::set("vip", 2);
    writeFromOutside("REPLACE INTO setting VALUES ('hotline', 'new'), ('flag', 1)");
    // Without this the store may go on answering with what it read before. Values the other side
    // didn't touch have to survive it.
    store::refresh();
    EXPECT_EQ(store::getText("hotline"), "new");
    EXPECT_TRUE(store::getBool("flag"));
    EXPECT_EQ(store::getInt("vip"), 2);
}

TEST(Store, IsReadWhileAnotherThreadRefreshesIt) {
    TemporaryFolder folder;
    const std::string text(1000, 'x');
    store::set("text", text);
    std::atomic<bool> isDone = false;
    std::thread java([&] {
        for (int i = 1; i <= 100; ++i) {
            // Each round has a foreign write and a refresh while the main thread keeps reading.
            // The text never changes, so one empty or partial answer proves that a reader saw the
            // store halfway through a refresh.
            writeFromOutside("REPLACE INTO setting VALUES ('number', " + std::to_string(i) + ")");
            store::refresh();
        }
        isDone = true;
    });
    int wrong = 0;
    while (!isDone) wrong += store::getText("text") != text;
    java.join();
    EXPECT_EQ(wrong, 0);
    EXPECT_EQ(store::getInt("number"), 100);
}

TEST(Store, ATransactionThatIsCutShortLeavesNothing) {
    TemporaryFolder folder;
    const pid_t child = fork();
    if (child == 0) {
        store::set("before", 1);
        store::transaction([] {
            store::set("inside", 1);
            // The kill comes inside the transaction, after its change but before its end. The
            // parent opens the store only once the child is dead.
            raise(SIGKILL);
        });
    }
    waitpid(child, nullptr, 0);
    EXPECT_TRUE(store::getBool("before"));
    EXPECT_FALSE(store::getBool("inside"));
}

TEST(Store, WhatAFullDiskRefusedIsWrittenLaterUnasked) {
    Bench bench;
    store::set("gone", 1);
    secrets::set("word", "old");
    {
        const FullDisk full;
        store::set("proof", "paid");
        store::remove("gone");
        // The secret reports that it wasn't saved, yet the new word is what a reader gets from now
        // on.
        EXPECT_FALSE(secrets::set("word", "new"));
        EXPECT_EQ(secrets::get("word"), "new");
    }
    // Another writer and a refresh come before the store has caught up. The refresh must not put
    // the old disk values in place of the changes that still wait.
    writeFromOutside("REPLACE INTO setting VALUES ('flag', 1)");
    store::refresh();
    // No flush is called: a little over a second of running is enough for the waiting changes to
    // be written.
    bench.run(1.1);
    restart();
    EXPECT_EQ(store::getText("proof"), "paid");
    EXPECT_FALSE(store::getBool("gone"));
    EXPECT_EQ(secrets::get("word"), "new");
}

TEST(Store, AFileThatOpensLateLosesNothing) {
    TemporaryFolder folder;
    store::set("name", "old");
    store::set("count", 5);
    restart();
    {
        const UnreadableFile unreadable("settings.db");
        // The values on the disk are unknown here, not absent. What is set meanwhile has to be
        // fitted to them once the file opens.
        EXPECT_FALSE(store::isReadable());
        store::set("name", "made up");
        store::set("other", "new");
        store::transaction([] { store::set("count", store::getInt("count") + 1); });
    }
    store::flush();
    restart();
    // A plain value set without knowing the old one gives way to it, while a key that the file
    // lacks is added. The count is 6 and not 1, so the transaction's sum works from the 5 in the
    // file.
    EXPECT_EQ(store::getText("name"), "old");
    EXPECT_EQ(store::getText("other"), "new");
    EXPECT_EQ(store::getInt("count"), 6);
}

TEST(Store, OnlyItsOwnerCanReadTheFiles) {
    using std::filesystem::perms;
    TemporaryFolder folder;
    // The file exists with wider rights before the store first touches it, so the store has to
    // narrow them and not just create its own files well.
    writeFromOutside("CREATE TABLE other (column)");  // with the usual rights
    store::set("proof", "paid");
    secrets::set("word", "secret");
    const auto names = files::list(files::writableFolder());
    // The database, its log and shared-memory file, the secrets and their key. The store is still
    // open, otherwise the log files might be gone.
    EXPECT_EQ(names.size(), 5u);
    for (const std::string& file : names) {
        EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write)
            << file;
    }
}

TEST(Store, ABrokenFileStartsAnewAndIsKept) {
    TemporaryFolder folder;
    files::write("settings.db", std::string(5000, 'x'));
    store::set("vip", 3);
    restart();
    EXPECT_EQ(store::getInt("vip"), 3);
    // The unusable file is put aside whole, with its 5000 bytes, while the new one takes its name.
    EXPECT_EQ(files::readText(files::writableFolder() + "settings.db.broken").size(), 5000u);
}

TEST(Store, AnyOtherDamagedPageCostsItsOwnRowsAtMost) {
    ManySettings settings;
    const std::string& sound = settings.file;
    ASSERT_GT(sound.size(), 9 * pageSize);
    for (size_t place = 0; place < sound.size(); place += pageSize) {
        SCOPED_TRACE(place / pageSize);
        // Works on a copy, so that one page at a time is blank.
        settings.restartWith(std::string(sound).replace(place, pageSize, pageSize, '\0'));
        // A first attempt at recovery is killed at one of the renames 0 to 5, which changes from
        // page to page. The attempt after it has to cope with whatever half-done state is left.
        readAndBeKilled(int(place / pageSize) % 6);
        settings.expectRecovered(ManySettings::count - ManySettings::mostOnPage);
    }
}

TEST(Store, EveryKindOfDamageLeavesWhatCanBeRead) {
    ManySettings settings;
    const std::string& sound = settings.file;
    const auto with = [&](size_t place, std::string_view bytes) {
        return std::string(sound).replace(place, bytes.size(), bytes);
    };
    // Most cases change a few bytes and leave the rows whole, so all 300 are expected back. Bytes
    // 18 and 47 lie in SQLite's file header; "kez" changes the column's name in the stored table
    // definition. The half file ends in the middle of a page, and a third of the rows must
    // survive.
    const struct {
        const char* name;
        std::string file;
        int least;
    } cases[] = {
        {"a kind of file that can only be read", with(18, "\x09"), ManySettings::count},
        {"an unknown schema format", with(47, "\x09"), ManySettings::count},
        {"another column", with(sound.find("key TEXT"), "kez"), ManySettings::count},
        {"half of the file", sound.substr(0, sound.size() / 2 + 100), ManySettings::count / 3},
        {"no first pages", with(0, std::string(2 * pageSize, '\0')), ManySettings::count},
    };
    for (auto& [name, file, least] : cases) {
        SCOPED_TRACE(name);
        settings.restartWith(file);
        settings.expectRecovered(least);
        EXPECT_TRUE(files::exists(files::writableFolder() + "settings.db.broken"));
    }
}

TEST(Store, ADamagedLogIsReadAsFarAsItIsWhole) {
    ManySettings settings;
    constexpr size_t firstFrame = 32, checksum = 16;
    // Behind the log's header of 32 bytes, this hits the checksum in the first frame. SQLite
    // itself stops at a frame whose checksum is wrong and would use nothing of the log. The
    // recovery is expected to find all 300 values, the changed ones included.
    ++settings.log[firstFrame + checksum];
    settings.restartWith(std::string(settings.file).replace(0, pageSize, pageSize, '\0'));
    settings.expectRecovered(ManySettings::count);
}

TEST(Store, TheLogCountsAlsoWhereTheFileHasItsEndLost) {
    TemporaryFolder folder;
    // One value of a hundred pages pushes the small rows that follow far back in the file, so that
    // cutting it after ten pages takes them away.
    store::set("long", std::string(100 * pageSize, 'x'));
    for (int i = 0; i < 100; ++i) store::set(std::to_string(i), std::string(100, 'x'));  // behind it
    restart();
    // Stands in the log alone, because the restart before it brought the rest into the main file.
    store::set("99", "new");
    const std::string file = files::readText(files::writableFolder() + "settings.db");
    const std::string log = files::readText(files::writableFolder() + "settings.db-wal");
    restart(folder.path + "cut");
    files::write("settings.db", file.substr(0, 10 * pageSize));
    files::write("settings.db-wal", log);
    EXPECT_EQ(store::getText("99"), "new");
}

TEST(Store, ABlockThatCantBeReadCostsItsOwnRowsAtMost) {
    constexpr int forEver = -1;
    ManySettings settings;
    const auto restartWithErrors = [&](const char* file, size_t place, int times) {
        settings.restartWith(settings.file);
        struct stat facts {};
        // The inode is looked up after the files are in place, as each run has new ones.
        stat((files::writableFolder() + file).c_str(), &facts);
        readErrors = {facts.st_ino, off_t(place), times};
    };
    for (const char* file : {"settings.db", "settings.db-wal"}) {
        const size_t size = files::size(files::writableFolder() + file);
        for (size_t place = 0; place < size; place += pageSize) {
            SCOPED_TRACE(file + std::string(" at ") + std::to_string(place));
            restartWithErrors(file, place, forEver);
            const int kept = settings.kept();
            EXPECT_GE(kept, ManySettings::count - ManySettings::mostOnPage);
            // The disk is well again, but the result has to stay the same: what was recovered was
            // saved, and the rows once given up don't return.
            readErrors = {};
            restart();
            EXPECT_EQ(settings.kept(), kept);

            // One failed read that works when repeated must cost nothing and must not set off a
            // recovery, which the missing broken file shows.
            restartWithErrors(file, place, 1);
            EXPECT_EQ(settings.kept(), ManySettings::count) << "an error that passes";
            EXPECT_FALSE(files::exists(files::writableFolder() + "settings.db.broken"));
        }
    }
}

TEST(Store, PagesOfAnySizeAreRecovered) {
    for (const size_t pageSize : {512, 8192, 65536}) {
        ManySettings settings(pageSize);
        // Scaled from 45 rows on 4096 bytes: 6 for pages of 512 and 91 for 8192. For 65536 it is
        // 721, more than there are rows, so there the count sets no limit and the other checks in
        // expectRecovered have to do.
        const int mostOnPage = 1 + ManySettings::mostOnPage * int(pageSize) / int(::pageSize);
        for (const size_t page : {0, 1, 3}) {
            SCOPED_TRACE(std::to_string(page) + " of size " + std::to_string(pageSize));
            settings.restartWith(
                std::string(settings.file).replace(page * pageSize, pageSize, pageSize, '\0'));
            settings.expectRecovered(ManySettings::count - mostOnPage);
        }
    }
}

TEST(Store, RemovedValuesDontComeBackFromFreePages) {
    TemporaryFolder folder;
    store::transaction([] {
        for (int i = 0; i < 300; ++i) store::set("removed " + std::to_string(i), std::string(100, 'x'));
        store::set("kept", 1);
    });
    restart();
    // With secure_delete off, SQLite leaves the deleted rows' bytes in the freed pages, where a
    // recovery that searches all pages would find them.
    writeFromOutside("PRAGMA secure_delete = OFF; DELETE FROM setting WHERE key LIKE 'removed%'");
    std::string file = files::readText(files::writableFolder() + "settings.db");
    // The first page also says where the list of free pages begins. With it blank, the recovery
    // must tell free pages from used ones in another way.
    files::write("settings.db", file.replace(0, pageSize, pageSize, '\0'));
    EXPECT_TRUE(store::getBool("kept"));
    int back = 0;
    for (int i = 0; i < 300; ++i) back += !store::getText("removed " + std::to_string(i)).empty();
    EXPECT_EQ(back, 0);
}

TEST(Store, ARefusedRenameOfTheRecoveredFileIsMadeUpForLater) {
    ManySettings settings;
    for (int renames = 0; renames < 5; ++renames) {
        SCOPED_TRACE(renames);
        settings.restartWith(std::string(settings.file).replace(0, pageSize, pageSize, '\0'));
        // Refuses one rename per round, from the first to the fifth, so that different steps of
        // the recovery fail.
        renamesUntilRefused = renames;
        EXPECT_EQ(settings.kept(), ManySettings::count);
        store::set(ManySettings::key(0), "new");
        store::flush();
        // One fewer, because key 0 now holds "new" and kept() compares with the original values.
        // The same number after the restart shows that the refused step was made up for.
        EXPECT_EQ(settings.kept(), ManySettings::count - 1);
        restart();
        EXPECT_EQ(settings.kept(), ManySettings::count - 1);
        EXPECT_EQ(store::getText(ManySettings::key(0)), "new");
    }
}

TEST(Store, TwoProcessesThatStartAtOnceRecoverEverything) {
    ManySettings settings;
    for (int round = 0; round < 10; ++round) {
        settings.restartWith(std::string(settings.file).replace(0, pageSize, pageSize, '\0'));
        pid_t children[2];
        // The parent hasn't opened the store in this folder yet, so both children start from the
        // damaged file and recover it side by side. Each adds a row of its own, and neither may
        // overwrite the other's or lose one of the 300.
        for (pid_t& child : children) {
            child = fork();
            if (child == 0) {
                store::set("proof " + std::to_string(&child - children), "paid");
                _exit(0);
            }
        }
        for (const pid_t child : children) waitpid(child, nullptr, 0);
        ASSERT_EQ(settings.kept(), ManySettings::count);
        ASSERT_EQ(store::getText("proof 0") + store::getText("proof 1"), "paidpaid");
    }
}

TEST(Store, ChangesAfterARecoveryOutliveAFullDisk) {
    ManySettings settings;
    settings.restartWith(std::string(settings.file).replace(0, pageSize, pageSize, '\0'));
    {
        const FullDisk full(10 * pageSize);  // enough to open the old file, and too little for the new one
        EXPECT_EQ(settings.kept(), ManySettings::count);
        // Changes keys 0 and 2 and removes 1 and 3, with a flush after each pair that can't fully
        // succeed yet.
        for (int i : {0, 2}) {
            store::set(ManySettings::key(i), "new");
            store::remove(ManySettings::key(i + 1));
            store::flush();
        }
        // As long as the new file can't be written, the old one stays under its name and isn't put
        // aside.
        EXPECT_FALSE(files::exists(files::writableFolder() + "settings.db.broken"));
    }
    store::flush();
    restart();
    for (int i : {0, 2}) {
        EXPECT_EQ(store::getText(ManySettings::key(i)), "new");
        EXPECT_EQ(store::getText(ManySettings::key(i + 1)), "");
    }
    // Four keys no longer have their original values, two new and two removed.
    EXPECT_EQ(settings.kept(), ManySettings::count - 4);
}

TEST(Store, AReadOnlyFileIsNotTakenForADamagedOne) {
    TemporaryFolder folder;
    store::set("vip", 3);
    restart();
    {
        const ReadOnlyFolder readOnly;
        // A folder that can't be written counts as not readable for now. The 4 set meanwhile gives
        // way to the 3 in the file, and nothing is put aside as broken.
        EXPECT_FALSE(store::isReadable());
        store::set("vip", 4);
    }
    store::flush();
    restart();
    EXPECT_EQ(store::getInt("vip"), 3);
    EXPECT_FALSE(files::exists(files::writableFolder() + "settings.db.broken"));
}

TEST(Secrets, AreReadableOnlyWithTheKey) {
    TemporaryFolder folder;
    std::string lines;
    // Collects the log in a local string, so the reader has to be taken away again before the
    // function ends.
    readLog([&](std::string_view line) { lines += line; });
    // The length keeps the zero byte in the password. With the line break and the letters of
    // several bytes, it shows that a secret comes back byte for byte.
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
        // The names of the secrets must be hidden as well as their values.
        EXPECT_EQ(content.find("userPass"), std::string::npos) << file;
    }

    // Either file alone makes the secrets unreadable when it is spoilt. They then count as empty,
    // a new one can be saved, and the spoilt file is kept beside it. The second round breaks the
    // key after the first has set things up anew.
    for (const char* broken : {"secrets", "secrets.key"}) {
        files::write(broken, "nonsense that is long enough to hold everything that it should");
        EXPECT_EQ(secrets::get("userPass"), "") << broken;
        secrets::set("userPass", "new");
        EXPECT_EQ(secrets::get("userPass"), "new") << broken;
        EXPECT_TRUE(files::readText(files::writableFolder() + broken + ".broken").starts_with("nonsense"));
    }
    readLog({});
    EXPECT_EQ(lines.find("p:4ss"), std::string::npos);
}

TEST(Secrets, AFailedReadReplacesNothing) {
    TemporaryFolder folder;
    secrets::set("guest", "word");
    for (const char* file : {"secrets", "secrets.key"}) {
        {
            const UnreadableFile unreadable(file);
            EXPECT_FALSE(secrets::isReadable());
            // Nothing can be read now, which must not be mistaken for having no secrets: a new
            // file written at this point would wipe out the guest's.
            EXPECT_EQ(secrets::get("guest"), "");
            EXPECT_FALSE(secrets::set("other", file));
        }
        EXPECT_TRUE(secrets::set("third", "x"));
        EXPECT_EQ(secrets::get("guest"), "word") << file;
        // The set reported a failure, but its value was kept and is there once the file can be
        // read again, next to the old ones.
        EXPECT_EQ(secrets::get("other"), file);
    }
}
