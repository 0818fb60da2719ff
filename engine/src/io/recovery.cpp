#include "engine/src/io/recovery.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <bit>
#include <cstdint>
#include <set>
#include <string_view>
#include <utility>

#include "engine/src/text/unicode.h"

namespace engine::store {

namespace {

constexpr char leafOfTable = 13;          // the first byte of a page with rows
constexpr size_t largestFile = 64 << 20;  // what belongs farther away has a damaged number
constexpr int shortestRow = 8;            // in bytes
constexpr char missing = '\xFF';          // fills what isn't there; no text has this byte
constexpr std::string_view gap = "\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFF";  // the shortest in a frame of the log

using Rows = std::map<int64_t, std::pair<std::string, std::string>>;

uint32_t number(std::string_view bytes, size_t place) {
    uint32_t value = 0;
    for (size_t i = place; i < place + 4; ++i) value = value << 8 | uint8_t(bytes[i]);
    return value;
}

// Block by block, since one that can't be read would end the file.
std::string readBlocks(const std::string& path) {
    std::string bytes;
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return bytes;
    struct stat facts {};
    if (fstat(file, &facts) == 0) bytes.resize(size_t(facts.st_size), missing);
    char block[4096];
    for (size_t place = 0; place < bytes.size(); place += sizeof block) {
        const ssize_t count = pread(file, block, std::min(sizeof block, bytes.size() - place), off_t(place));
        if (count > 0) bytes.replace(place, size_t(count), block, size_t(count));
    }
    close(file);
    return bytes;
}

// How many pages of that size hold rows: each begins with their places in it.
size_t leavesIn(const std::string& file, size_t pageSize) {
    size_t leaves = 0;
    for (size_t page = pageSize; page + pageSize <= file.size(); page += pageSize) {
        const size_t rows = number(file, page + 1) & 0xFFFF;
        bool isWhole = file[page] == leafOfTable && rows > 0 && rows <= pageSize / shortestRow;
        for (size_t i = 0; isWhole && i < rows; ++i) {
            isWhole = (number(file, page + 6 + 2 * i) & 0xFFFF) < pageSize;
        }
        leaves += isWhole;
    }
    return leaves;
}

// The header tells it. Without one it is the size in which most pages hold rows.
size_t pageSizeOf(const std::string& file) {
    constexpr std::string_view format("SQLite format 3", 16);
    constexpr size_t smallest = 512, largest = 65536;
    if (file.size() > smallest && file.starts_with(format)) {
        const size_t size = number(file, 16) >> 16;
        if (size == 1) return largest;
        if (size >= smallest && std::has_single_bit(size)) return size;
    }
    constexpr size_t sizes[] = {4096, smallest, 1024, 2048, 8192, 16384, 32768, largest};
    return std::ranges::max(sizes, {}, [&](size_t size) { return leavesIn(file, size); });
}

// What was committed to the write-ahead log takes its place among the file's pages.
void addLog(std::string& pages, const std::string& log, size_t pageSize) {
    constexpr size_t logHeader = 32, frameHeader = 24;
    const size_t frameSize = frameHeader + pageSize;
    // Frames of an earlier log have another salt. Where the log's header is missing, a frame tells it.
    std::string salt = log.substr(std::min<size_t>(16, log.size()), gap.size());
    for (size_t frame = logHeader; salt == gap && frame + frameSize <= log.size(); frame += frameSize) {
        salt = log.substr(frame + 8, gap.size());
    }
    const auto isWhole = [&](size_t frame) {
        return log.compare(frame + 8, salt.size(), salt) == 0 &&
               std::string_view(log).substr(frame, frameSize).find(gap) == std::string::npos;
    };
    size_t end = 0;
    for (size_t frame = logHeader; frame + frameSize <= log.size(); frame += frameSize) {
        const bool isCommit = number(log, frame + 4) != 0;
        if (isCommit && isWhole(frame)) end = frame + frameSize;
    }
    for (size_t frame = logHeader; frame < end; frame += frameSize) {
        const size_t place = (size_t(number(log, frame)) - 1) * pageSize;
        if (!isWhole(frame) || place > std::max(pages.size(), largestFile)) continue;
        if (pages.size() < place + pageSize) pages.resize(place + pageSize, missing);
        pages.replace(place, pageSize, log, frame + frameHeader, pageSize);
    }
}

// Pages out of use may still hold what was removed. Some of them list the others: the number of the next such
// list, how many it names, and their numbers.
std::set<size_t> unusedPages(const std::string& pages, size_t pageSize) {
    std::set<size_t> unused;
    const size_t count = pages.size() / pageSize;
    for (size_t page = pageSize; page < pages.size(); page += pageSize) {
        const size_t next = number(pages, page), named = number(pages, page + 4);
        if (next > count || named > pageSize / 4 - 2) continue;
        std::set<size_t> numbers;
        for (size_t i = 0; i < named; ++i) numbers.insert(number(pages, page + 8 + 4 * i));
        const bool isList =
            numbers.size() == named && !numbers.contains(0) && numbers.upper_bound(count) == numbers.end();
        if (isList) unused.merge(numbers);
    }
    return unused;
}

// Of a file whose second page is the whole table.
std::string makeFirstPage(size_t pageSize) {
    sqlite3* database = nullptr;
    sqlite3_open(":memory:", &database);
    const std::string create =
        "PRAGMA page_size = " + std::to_string(pageSize) + "; CREATE TABLE setting (key, value)";
    sqlite3_exec(database, create.c_str(), nullptr, nullptr, nullptr);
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

void readRows(std::string& pages, size_t pageSize, Rows& rows) {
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
    const int mostRows = int(pageSize / shortestRow);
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
    std::string pages = readBlocks(path);
    const size_t pageSize = pageSizeOf(pages);
    addLog(pages, readBlocks(path + "-wal"), pageSize);
    pages.resize((pages.size() + pageSize - 1) / pageSize * pageSize, missing);
    if (pages.size() < 2 * pageSize) return {};
    const std::set<size_t> unused = unusedPages(pages, pageSize);
    std::string table = pages;
    table.replace(0, pageSize, makeFirstPage(pageSize));
    Rows rows;
    for (size_t page = pageSize; page < pages.size(); page += pageSize) {
        if (pages[page] != leafOfTable || unused.contains(page / pageSize + 1)) continue;
        table.replace(pageSize, pageSize, pages, page, pageSize);
        readRows(table, pageSize, rows);
    }
    std::map<std::string, std::string> values;
    for (auto& [id, row] : rows) values[row.first] = row.second;  // the latest comes last
    return values;
}

}  // namespace engine::store
