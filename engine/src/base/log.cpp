/*
 * Writes printf-like lines to stderr and hands each to a reader if one is set. The lock keeps
 * lines from different threads apart.
 */
#include "engine/log.h"

#include <atomic>
#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <string>

namespace engine {

namespace {

std::mutex mutex;
std::function<void(std::string_view)> lineReader;
std::atomic<bool> isTracingOn = false;

[[gnu::format(printf, 1, 0)]] void writeLine(const char* format, va_list arguments) {
    va_list again;
    // Measuring uses up the first list, so writing needs its own copy.
    va_copy(again, arguments);
    const int length = std::vsnprintf(nullptr, 0, format, arguments);

    std::string line(length > 0 ? length : 0, '\0');
    // The one byte more is for the closing zero, which lands on the string's own.
    std::vsnprintf(line.data(), line.size() + 1, format, again);
    va_end(again);
    while (!line.empty() && line.back() == '\n') line.pop_back();

    std::lock_guard lock(mutex);
    std::fprintf(stderr, "%s\n", line.c_str());
    // Still under the lock, so the reader must not log or call readLog.
    if (lineReader) lineReader(line);
}

}  // namespace

void log(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    writeLine(format, arguments);
    va_end(arguments);
}

void trace(const char* format, ...) {
    // An atomic flag, so tracing that is off takes no lock.
    if (!isTracingOn) return;
    va_list arguments;
    va_start(arguments, format);
    writeLine(format, arguments);
    va_end(arguments);
}

void setTracing(bool isOn) {
    isTracingOn = isOn;
}

bool isTracing() {
    return isTracingOn;
}

void readLog(std::function<void(std::string_view line)> reader) {
    std::lock_guard lock(mutex);
    lineReader = std::move(reader);
}

}  // namespace engine
