#include "engine/src/io/recovery.h"

#include <sqlite3.h>

#include <cstdint>
#include <string_view>
#include <utility>

#include "engine/files.h"
#include "engine/src/text/unicode.h"

namespace engine::store {

namespace {

constexpr size_t pageSize = 4096;
constexpr char leafOfTable = 13;  // the first byte of a page with rows
constexpr int mostRows = 500;     // in a page
constexpr char missing = '\xFF';  // fills what isn't there; no text has this byte

using Rows = std::map<int64_t, std::pair<std::string, std::string>>;

uint32_t number(const std::string& bytes, size_t place) {
    uint32_t value = 0;
    for (size_t i = place; i < place + 4; ++i) value = value << 8 | uint8_t(bytes[i]);
    return value;
}

// The file's pages, with what was committed to the write-ahead log.
std::string readPages(const std::string& path) {
    constexpr size_t logHeader = 32, frameHeader = 24, frameSize = frameHeader + pageSize;
    std::string pages = files::readText(path);
    const std::string log = files::readText(path + "-wal");
    size_t end = 0;
    for (size_t frame = logHeader; frame + frameSize <= log.size(); frame += frameSize) {
        const bool isOfEarlierLog = log.compare(frame + 8, 8, log, 16, 8) != 0;
        if (isOfEarlierLog) break;
        const bool isCommit = number(log, frame + 4) != 0;
        if (isCommit) end = frame + frameSize;
    }
    for (size_t frame = logHeader; frame < end; frame += frameSize) {
        const size_t place = (size_t(number(log, frame)) - 1) * pageSize;
        if (place > pages.size() + log.size()) continue;
        if (pages.size() < place + pageSize) pages.resize(place + pageSize, missing);
        pages.replace(place, pageSize, log, frame + frameHeader, pageSize);
    }
    pages.resize((pages.size() + pageSize - 1) / pageSize * pageSize, missing);
    return pages;
}

// Of a file whose second page is the whole table.
std::string makeFirstPage() {
    sqlite3* database = nullptr;
    sqlite3_open(":memory:", &database);
    sqlite3_exec(database, "CREATE TABLE setting (key, value)", nullptr, nullptr, nullptr);
    sqlite3_int64 size = 0;
    unsigned char* const bytes = sqlite3_serialize(database, "main", &size, 0);
    std::string page(reinterpret_cast<char*>(bytes), pageSize);
    sqlite3_free(bytes);
    sqlite3_close(database);
    return page.replace(28, 4, 4, '\0');  // the number of pages: as many as there are
}

bool isText(std::string_view bytes) {
    while (!bytes.empty()) {
        if (takeCharacter(bytes) == noCharacter) return false;
    }
    return true;
}

void readRows(std::string& pages, Rows& rows) {
    sqlite3* database = nullptr;
    sqlite3_open(":memory:", &database);
    const auto size = sqlite3_int64(pages.size());
    sqlite3_deserialize(database, "main", reinterpret_cast<unsigned char*>(pages.data()), size, size,
                        SQLITE_DESERIALIZE_READONLY);
    sqlite3_stmt* row = nullptr;
    sqlite3_prepare_v2(database, "SELECT key, value, rowid FROM setting LIMIT 1 OFFSET ?", -1, &row, nullptr);
    const auto column = [&](int index) {
        const auto* const bytes = reinterpret_cast<const char*>(sqlite3_column_text(row, index));
        return std::string_view(bytes, size_t(sqlite3_column_bytes(row, index)));
    };
    // One after the other, since a damaged row ends a query.
    int result = SQLITE_OK;
    for (int i = 0; i < mostRows && result != SQLITE_DONE; ++i) {
        sqlite3_bind_int(row, 1, i);
        result = sqlite3_step(row);
        if (result == SQLITE_ROW && !column(0).empty() && isText(column(0)) && isText(column(1))) {
            rows[sqlite3_column_int64(row, 2)] = {std::string(column(0)), std::string(column(1))};
        }
        sqlite3_reset(row);
    }
    sqlite3_finalize(row);
    sqlite3_close(database);
}

}  // namespace

// The pages that lead to a row may be damaged. So each page with rows is read as if it were the whole table.
std::map<std::string, std::string> recover(const std::string& path) {
    const std::string pages = readPages(path);
    if (pages.size() < 2 * pageSize) return {};
    std::string table = pages;
    table.replace(0, pageSize, makeFirstPage());
    Rows rows;
    for (size_t page = pageSize; page < pages.size(); page += pageSize) {
        if (pages[page] != leafOfTable) continue;
        table.replace(pageSize, pageSize, pages, page, pageSize);
        readRows(table, rows);
    }
    std::map<std::string, std::string> values;
    for (auto& [id, row] : rows) values[row.first] = row.second;  // the latest comes last
    return values;
}

}  // namespace engine::store
