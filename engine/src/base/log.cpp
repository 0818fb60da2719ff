#include "engine/log.h"

#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <string>

namespace engine {

namespace {

std::mutex mutex;
std::function<void(std::string_view)> lineReader;

}  // namespace

void log(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    va_list again;
    va_copy(again, arguments);
    const int length = std::vsnprintf(nullptr, 0, format, arguments);
    va_end(arguments);

    std::string line(length > 0 ? length : 0, '\0');
    std::vsnprintf(line.data(), line.size() + 1, format, again);
    va_end(again);
    while (!line.empty() && line.back() == '\n') line.pop_back();

    std::lock_guard lock(mutex);
    std::fprintf(stderr, "%s\n", line.c_str());
    if (lineReader) lineReader(line);
}

void readLog(std::function<void(std::string_view line)> reader) {
    std::lock_guard lock(mutex);
    lineReader = std::move(reader);
}

}  // namespace engine
