#include "practice/storage/accounts_file.h"

#include <sqlite3.h>

#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "practice/storage/records.h"

namespace practice {

namespace {

constexpr int sharedRecord = 0;  // no person's id

using Statement = std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)>;

// Private messages lie in it. What SQLite puts beside it gets the file's own rights, but a kill may have left
// some of that from before.
void keepFromOthers(const std::string& path) {
    std::ofstream(path, std::ios::app);
    for (const char* const part : {"", "-wal", "-shm"}) {
        std::error_code isMissing;
        std::filesystem::permissions(path + part, std::filesystem::perms(0600), isMissing);
    }
}

// Null if it fails, and then so does its first step.
Statement prepare(sqlite3* database, const char* sql) {
    sqlite3_stmt* statement = nullptr;
    sqlite3_prepare_v2(database, sql, -1, &statement, nullptr);
    return {statement, sqlite3_finalize};
}

}  // namespace

AccountsFile::AccountsFile(const std::string& path) : path(path), database(nullptr, sqlite3_close) {
    std::filesystem::create_directories(std::filesystem::absolute(path).parent_path());
    keepFromOthers(path);
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(path.c_str(), &opened);
    database.reset(opened);
    check(result);
    // A commit doesn't wait for the disk: it survives a kill, and a power cut leaves an earlier whole state.
    execute(
        "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA wal_autocheckpoint = 100;"
        "CREATE TABLE IF NOT EXISTS records (id INTEGER PRIMARY KEY, json TEXT NOT NULL)");
}

void AccountsFile::load(Accounts& accounts) {
    const Statement rows = prepare(database.get(), "SELECT id, json FROM records ORDER BY id");
    int result;
    while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) {
        const int id = sqlite3_column_int(rows.get(), 0);
        saved[id] = reinterpret_cast<const char*>(sqlite3_column_text(rows.get(), 1));
        const auto record = engine::json::parse(saved[id]);
        if (!record.IsObject())
            throw std::runtime_error(path + ": record " + std::to_string(id) + " is damaged");
        if (id == sharedRecord) {
            records::read(record, accounts);
        } else {
            Person* const bot = accounts.find(id);
            records::read(record, bot ? *bot : *accounts.people.emplace_back(std::make_unique<Person>()));
        }
    }
    check(result);
}

void AccountsFile::save(Accounts& accounts) {
    Records changed;
    const auto compare = [&](int id, std::string text) {
        if (text != saved[id]) changed[id] = std::move(text);
    };
    compare(sharedRecord, records::text(accounts));
    for (auto& person : accounts.people) compare(person->id, records::text(*person));
    if (changed.empty()) return;
    write(changed);
    for (auto& [id, text] : changed) saved[id] = std::move(text);
}

// If it throws, closing the file rolls the transaction back.
void AccountsFile::write(const Records& changed) {
    execute("BEGIN IMMEDIATE");
    const Statement row = prepare(database.get(), "INSERT OR REPLACE INTO records VALUES (?, ?)");
    for (auto& [id, text] : changed) {
        sqlite3_bind_int(row.get(), 1, id);
        sqlite3_bind_text(row.get(), 2, text.c_str(), -1, SQLITE_STATIC);
        check(sqlite3_step(row.get()));
        sqlite3_reset(row.get());
    }
    execute("COMMIT");
}

void AccountsFile::execute(const char* sql) {
    check(sqlite3_exec(database.get(), sql, nullptr, nullptr, nullptr));
}

void AccountsFile::check(int result) const {
    if (result == SQLITE_OK || result == SQLITE_DONE) return;
    throw std::runtime_error(path + ": " + sqlite3_errmsg(database.get()));
}

}  // namespace practice
