#include "engine/store.h"

#include <sqlite3.h>

#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <functional>
#include <optional>
#include <unordered_map>
#include <utility>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/src/platform/services.h"

namespace engine::store {

namespace {

struct Hash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

// All values are held in memory; each change is written at once. With the write-ahead log that takes some
// microseconds, and a killed process loses nothing, since the system still has what was written.
class Database {
public:
    explicit Database(const std::string& folder) : folder(folder) {
        if (folder.empty()) return;
        const std::string path = folder + "settings.db";
        int result = open(path);
        if (result == SQLITE_NOTADB || result == SQLITE_CORRUPT) {
            log("The settings can't be read and start anew: %s", path.c_str());
            close();
            for (const char* ending : {"", "-wal", "-shm"}) {
                std::rename((path + ending).c_str(), (path + ".broken" + ending).c_str());
            }
            result = open(path);
        }
        if (result == SQLITE_OK) return;
        log("Settings last only for this run: %s", sqlite3_errstr(result));
        close();
    }
    ~Database() { close(); }

    const std::string* find(std::string_view key) const {
        const auto found = values.find(key);
        return found == values.end() ? nullptr : &found->second;
    }

    void set(std::string_view key, std::string_view value) {
        auto found = values.find(key);
        if (found != values.end() && found->second == value) return;
        if (found == values.end()) found = values.emplace(key, "").first;
        found->second = value;
        run(write, key, &value);
    }

    void remove(std::string_view key) {
        const auto found = values.find(key);
        if (found == values.end()) return;
        run(erase, key, nullptr);
        values.erase(found);
    }

    void flush() {
        if (database) sqlite3_wal_checkpoint_v2(database, nullptr, SQLITE_CHECKPOINT_FULL, nullptr, nullptr);
    }

    // Takes over what others have written to the file meanwhile.
    void refresh() {
        unsigned now = 0;
        if (!database) return;
        sqlite3_exec(
            database, "PRAGMA data_version",
            [](void* version, int, char** columns, char**) {
                *static_cast<unsigned*>(version) = unsigned(std::atoi(columns[0]));
                return 0;
            },
            &now, nullptr);
        if (std::exchange(version, now) != now) load();
    }

    const std::string folder;

private:
    int open(const std::string& path) {
        int result = sqlite3_open(path.c_str(), &database);
        if (result != SQLITE_OK) return result;
        sqlite3_busy_timeout(database, 1000);
        result = sqlite3_exec(database,
                              "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
                              "CREATE TABLE IF NOT EXISTS setting (key TEXT PRIMARY KEY, value TEXT)",
                              nullptr, nullptr, nullptr);
        if (result != SQLITE_OK) return result;
        sqlite3_prepare_v2(database, "REPLACE INTO setting VALUES (?, ?)", -1, &write, nullptr);
        sqlite3_prepare_v2(database, "DELETE FROM setting WHERE key = ?", -1, &erase, nullptr);
        refresh();
        return load();
    }

    int load() {
        sqlite3_stmt* rows = nullptr;
        int result = sqlite3_prepare_v2(database, "SELECT key, value FROM setting", -1, &rows, nullptr);
        if (result != SQLITE_OK) return result;
        const auto column = [&](int index) {
            const auto* bytes = reinterpret_cast<const char*>(sqlite3_column_text(rows, index));
            return std::string(bytes ? bytes : "", size_t(sqlite3_column_bytes(rows, index)));
        };
        values.clear();
        while ((result = sqlite3_step(rows)) == SQLITE_ROW) values[column(0)] = column(1);
        sqlite3_finalize(rows);
        return result == SQLITE_DONE ? SQLITE_OK : result;
    }

    void run(sqlite3_stmt* statement, std::string_view key, const std::string_view* value) {
        if (!statement) return;
        const auto bind = [&](int index, std::string_view text) {
            sqlite3_bind_text64(statement, index, text.empty() ? "" : text.data(), text.size(), SQLITE_STATIC,
                                SQLITE_UTF8);
        };
        bind(1, key);
        if (value) bind(2, *value);
        const int result = sqlite3_step(statement);
        if (result != SQLITE_DONE) log("A setting was not saved: %s", sqlite3_errstr(result));
        sqlite3_reset(statement);
        sqlite3_clear_bindings(statement);
    }

    void close() {
        values.clear();
        sqlite3_finalize(write);
        sqlite3_finalize(erase);
        sqlite3_close(database);
        write = erase = nullptr;
        database = nullptr;
    }

    std::unordered_map<std::string, std::string, Hash, std::equal_to<>> values;
    sqlite3* database = nullptr;
    sqlite3_stmt *write = nullptr, *erase = nullptr;
    unsigned version = 0;
};

// Opened at first use, and anew when a fresh run begins in another folder. Never closed while the program
// ends: objects that die then may still save something.
Database& database() {
    static auto& opened = *new std::optional<Database>;
    if (!opened || opened->folder != files::writableFolder()) {
        opened.reset();
        opened.emplace(files::writableFolder());
    }
    return *opened;
}

}  // namespace

int getInt(std::string_view key, int otherwise) {
    const std::string* text = database().find(key);
    int value = 0;
    if (!text || std::from_chars(text->data(), text->data() + text->size(), value).ec != std::errc()) {
        return otherwise;
    }
    return value;
}

bool getBool(std::string_view key, bool otherwise) {
    return getInt(key, otherwise) != 0;
}

std::string getText(std::string_view key, std::string_view otherwise) {
    const std::string* text = database().find(key);
    return text ? *text : std::string(otherwise);
}

void set(std::string_view key, bool value) {
    set(key, int(value));
}

void set(std::string_view key, int value) {
    set(key, std::string_view(std::to_string(value)));
}

void set(std::string_view key, std::string_view value) {
    database().set(key, value);
}

void remove(std::string_view key) {
    database().remove(key);
}

void flush() {
    database().flush();
}

}  // namespace engine::store

void engine::services::refreshSettings() {
    store::database().refresh();
}
