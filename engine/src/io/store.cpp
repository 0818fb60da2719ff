#include "engine/store.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <optional>
#include <set>
#include <unordered_map>
#include <vector>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/src/io/recovery.h"
#include "engine/src/platform/services.h"

namespace engine::store {

namespace {

struct Hash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

using Values = std::unordered_map<std::string, std::string, Hash, std::equal_to<>>;

constexpr const char* fileEndings[] = {"", "-wal", "-shm"};

// The database's other files are made with the rights of the first.
void restrictToOwner(const std::string& path) {
    const int created = open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    if (created >= 0) close(created);
    for (const char* ending : fileEndings) chmod((path + ending).c_str(), 0600);
}

void removeFiles(const std::string& path) {
    for (const char* ending : fileEndings) std::remove((path + ending).c_str());
}

// As long as it lives, every other process waits that wants to open the settings of this folder.
class OpeningLock {
public:
    explicit OpeningLock(const std::string& folder) : handle(open(folder.c_str(), O_RDONLY | O_CLOEXEC)) {
        flock(handle, LOCK_EX);
    }
    ~OpeningLock() { close(handle); }
    OpeningLock(const OpeningLock&) = delete;
    OpeningLock& operator=(const OpeningLock&) = delete;

private:
    const int handle;
};

// A damaged schema gives no more than the plain error, a header that can't be read the last one.
bool isDamage(int result) {
    const int kind = result & 0xFF;
    return kind == SQLITE_NOTADB || kind == SQLITE_CORRUPT || kind == SQLITE_ERROR ||
           result == SQLITE_IOERR_CORRUPTFS;
}

// All values are held in memory; each change is written at once. With the write-ahead log that takes some
// microseconds, and a killed process loses nothing, since the system still has what was written.
class Database {
public:
    explicit Database(const std::string& folder) : folder(folder) {
        if (folder.empty()) return;
        const int result = openOrReplace();
        if (result != SQLITE_OK) log("The settings can't be opened for now: %s", sqlite3_errstr(result));
    }
    ~Database() { close(); }

    bool isReadable() const { return isRead || folder.empty(); }

    const std::string* find(std::string_view key) const {
        const auto found = values.find(key);
        return found == values.end() ? nullptr : &found->second;
    }

    void set(std::string_view key, std::string_view value) {
        const std::string* const old = find(key);
        if (old && *old == value) return;
        values.insert_or_assign(std::string(key), value);
        unsaved.emplace(key);
        save();
    }

    void remove(std::string_view key) {
        if (!values.erase(std::string(key))) return;
        unsaved.emplace(key);
        save();
    }

    void transaction(std::function<void()> change) {
        if (!isReadable()) return waiting.push_back(std::move(change));
        const bool isInner = std::exchange(isInTransaction, true);
        change();
        isInTransaction = isInner;
        if (!isInner && !unsaved.empty()) flush();
    }

    // Makes up for whatever has failed.
    void retry() {
        if (!database && !folder.empty()) openOrReplace();
        if (!isReadable()) return;
        for (auto& change : std::exchange(waiting, {})) transaction(std::move(change));
        save();
    }

    void flush() {
        retry();
        if (database) checkpoint();
    }

    void refresh() {
        if (!database) return;
        const unsigned now = dataVersion();
        if (now != version && load() == SQLITE_OK) version = now;
    }

    const std::string folder;

private:
    int openOrReplace() {
        const OpeningLock lock(folder);  // two that replace a damaged file at once would lose it
        const std::string path = folder + "settings.db";
        if (!finishReplacing(path)) return SQLITE_IOERR;
        int result = isDamaged ? SQLITE_CORRUPT : open(path);
        if (isDamage(result) && !isDamaged) {  // a read error may pass
            close();
            result = open(path);
        }
        if (isDamage(result)) result = replace(path, result);
        if (result != SQLITE_OK) close();
        return result;
    }

    // By a new file with all that can still be read. Until that one is complete, the old one stays.
    int replace(const std::string& path, int damage) {
        if (!isDamaged) {
            const auto recovered = recover(path);
            const bool isDiskAway = recovered.empty() && damage == SQLITE_IOERR_CORRUPTFS;
            if (isDiskAway) return damage;
            isDamaged = true;
            log("The settings are damaged. %zu of them could be read: %s", recovered.size(), path.c_str());
            takeOver(Values(recovered.begin(), recovered.end()));
        }
        close();

        const std::string next = path + ".new";
        removeFiles(next);
        for (auto& [key, value] : values) unsaved.insert(key);
        int result = open(next);
        if (result == SQLITE_OK) save();
        if (result == SQLITE_OK) result = unsaved.empty() ? checkpoint() : SQLITE_FULL;
        close();
        if (result != SQLITE_OK) {
            removeFiles(next);
            return result;
        }

        removeFiles(path + ".broken");
        if (std::rename(next.c_str(), (path + ".complete").c_str()) != 0) return SQLITE_IOERR;
        isDamaged = false;
        return finishReplacing(path) ? open(path) : SQLITE_IOERR;
    }

    // What a killed run or a refused rename leaves undone is done before the next opening: the old log would
    // spoil the new file, and without that file an empty one would take its place.
    bool finishReplacing(const std::string& path) {
        const std::string complete = path + ".complete";
        if (access(complete.c_str(), F_OK) != 0) return true;
        for (const char* ending : fileEndings) {
            const std::string old = path + ending, broken = path + ".broken" + ending;
            if (std::rename(old.c_str(), broken.c_str()) != 0 && errno != ENOENT) return false;
        }
        return std::rename(complete.c_str(), path.c_str()) == 0;
    }

    int open(const std::string& path) {
        restrictToOwner(path);
        constexpr int flags = SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_EXRESCODE;
        int result = sqlite3_open_v2(path.c_str(), &database, flags, nullptr);
        if (result != SQLITE_OK) return result;
        // One that falls back to reading would refuse every write for the rest of the run.
        if (sqlite3_db_readonly(database, "main")) return SQLITE_READONLY;
        // Closing a damaged file would remove its log, and with it what only a recovery can read.
        sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
        sqlite3_busy_timeout(database, 1000);
        result = execute(
            "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
            "PRAGMA secure_delete = ON;"  // else a recovery could bring back what was removed
            "CREATE TABLE IF NOT EXISTS setting (key TEXT PRIMARY KEY, value TEXT)");
        // Only a damaged header can still make it read-only.
        if (sqlite3_db_readonly(database, "main")) return SQLITE_CORRUPT;
        if (result != SQLITE_OK) return result;
        sqlite3_prepare_v2(database, "REPLACE INTO setting VALUES (?, ?)", -1, &write, nullptr);
        sqlite3_prepare_v2(database, "DELETE FROM setting WHERE key = ?", -1, &erase, nullptr);
        version = dataVersion();

        Values stored;
        result = check();
        if (result == SQLITE_OK) result = read(stored);
        if (result != SQLITE_OK) return result;
        sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 0, nullptr);
        takeOver(std::move(stored));
        return SQLITE_OK;
    }

    // A file with a damaged part may be readable and refuse or lose what is written.
    int check() {
        bool isSound = true;
        const auto take = [](void* isSound, int, char** columns, char**) {
            *static_cast<bool*>(isSound) = std::string_view(columns[0]) == "ok";
            return 0;
        };
        const int result = sqlite3_exec(database, "PRAGMA integrity_check(1)", take, &isSound, nullptr);
        return result == SQLITE_OK && !isSound ? SQLITE_CORRUPT : result;
    }

    int load() {
        Values stored;
        const int result = read(stored);
        if (result == SQLITE_OK) takeOver(std::move(stored));
        return result;
    }

    int read(Values& stored) {
        sqlite3_stmt* rows = nullptr;
        int result = sqlite3_prepare_v2(database, "SELECT key, value FROM setting", -1, &rows, nullptr);
        if (result != SQLITE_OK) return result;
        const auto column = [&](int index) {
            const auto* bytes = reinterpret_cast<const char*>(sqlite3_column_text(rows, index));
            return std::string(bytes ? bytes : "", size_t(sqlite3_column_bytes(rows, index)));
        };
        while ((result = sqlite3_step(rows)) == SQLITE_ROW) stored.emplace(column(0), column(1));
        sqlite3_finalize(rows);
        return result == SQLITE_DONE ? SQLITE_OK : result;
    }

    // Changes that aren't written yet stay. But what was set without knowing the file adds to it, and
    // replaces nothing.
    void takeOver(Values stored) {
        if (!std::exchange(isRead, true)) {
            std::erase_if(unsaved, [&](const std::string& key) { return stored.contains(key); });
        }
        for (const std::string& key : unsaved) {
            stored.erase(key);
            if (const std::string* value = find(key)) stored.emplace(key, *value);
        }
        values = std::move(stored);
    }

    // Another number whenever somebody else has written.
    unsigned dataVersion() {
        unsigned now = version;
        sqlite3_exec(
            database, "PRAGMA data_version",
            [](void* version, int, char** columns, char**) {
                *static_cast<unsigned*>(version) = unsigned(std::atoi(columns[0]));
                return 0;
            },
            &now, nullptr);
        return now;
    }

    // All unsaved changes, or none of them.
    void save() {
        if (!database || isInTransaction || unsaved.empty()) return;
        int result = execute("BEGIN IMMEDIATE");
        for (const std::string& key : unsaved) {
            if (result == SQLITE_OK) result = saveKey(key);
        }
        if (result == SQLITE_OK) result = execute("COMMIT");
        if (result == SQLITE_OK) {
            unsaved.clear();
        } else {
            execute("ROLLBACK");
            if (!isFailing) log("The settings can't be saved for now: %s", sqlite3_errstr(result));
        }
        isFailing = result != SQLITE_OK;
    }

    int saveKey(const std::string& key) {
        const std::string* const value = find(key);
        sqlite3_stmt* const statement = value ? write : erase;
        const auto bind = [&](int index, const std::string& text) {
            sqlite3_bind_text64(statement, index, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
        };
        bind(1, key);
        if (value) bind(2, *value);
        const int result = sqlite3_step(statement);
        sqlite3_reset(statement);
        sqlite3_clear_bindings(statement);
        return result == SQLITE_DONE ? SQLITE_OK : result;
    }

    // From the log to the file itself.
    int checkpoint() {
        return sqlite3_wal_checkpoint_v2(database, nullptr, SQLITE_CHECKPOINT_FULL, nullptr, nullptr);
    }

    int execute(const char* statements) {
        return sqlite3_exec(database, statements, nullptr, nullptr, nullptr);
    }

    void close() {
        sqlite3_finalize(write);
        sqlite3_finalize(erase);
        sqlite3_close(database);
        write = erase = nullptr;
        database = nullptr;
    }

    Values values;
    std::set<std::string> unsaved;               // keys that were set or removed
    std::vector<std::function<void()>> waiting;  // transactions, until the file opens
    bool isRead = false;                         // the values include what the file holds
    bool isDamaged = false;                      // the file, and the values are all that is left of it
    bool isInTransaction = false, isFailing = false;
    sqlite3* database = nullptr;
    sqlite3_stmt *write = nullptr, *erase = nullptr;
    unsigned version = 0;
};

// The database, for this thread alone as long as the object lives. It is opened at first use, and anew when a
// fresh run begins in another folder. Never closed while the program ends: objects that die then may still
// save something.
class Locked {
public:
    Locked() : lock(shared().mutex) {
        std::optional<Database>& opened = shared().database;
        if (!opened || opened->folder != files::writableFolder()) opened.emplace(files::writableFolder());
    }
    Database* operator->() const { return &*shared().database; }

private:
    struct Shared {
        std::recursive_mutex mutex;
        std::optional<Database> database;
    };
    static Shared& shared() {
        static auto& shared = *new Shared;
        return shared;
    }

    const std::lock_guard<std::recursive_mutex> lock;
};

}  // namespace

int getInt(std::string_view key, int otherwise) {
    const std::string text = getText(key);
    int value = 0;
    return std::from_chars(text.data(), text.data() + text.size(), value).ec == std::errc() ? value
                                                                                            : otherwise;
}

bool getBool(std::string_view key, bool otherwise) {
    return getInt(key, otherwise) != 0;
}

std::string getText(std::string_view key, std::string_view otherwise) {
    const Locked database;
    const std::string* text = database->find(key);
    return text ? *text : std::string(otherwise);
}

void set(std::string_view key, bool value) {
    set(key, int(value));
}

void set(std::string_view key, int value) {
    set(key, std::string_view(std::to_string(value)));
}

void set(std::string_view key, std::string_view value) {
    Locked()->set(key, value);
}

void remove(std::string_view key) {
    Locked()->remove(key);
}

void flush() {
    Locked()->flush();
}

void transaction(std::function<void()> change) {
    Locked()->transaction(std::move(change));
}

bool isReadable() {
    return Locked()->isReadable();
}

void refresh() {
    Locked()->refresh();
}

}  // namespace engine::store

void engine::services::retrySettings() {
    store::Locked()->retry();
}
