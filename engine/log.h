// The log: free text lines, from any thread.
#pragma once

#include <functional>
#include <string_view>

namespace engine {

// What went wrong; always written. printf formats, any length, UTF-8. A line feed at the end may be left out.
[[gnu::format(printf, 1, 2)]] void log(const char* format, ...);

// The ordinary course of things, such as packets, events and taps; written only while tracing is on.
[[gnu::format(printf, 1, 2)]] void trace(const char* format, ...);
void setTracing(bool isOn);  // off at the start
bool isTracing();            // for a line that is costly to put together

// Also hands each finished line to `reader`, on the thread that logs; an empty function ends it.
void readLog(std::function<void(std::string_view line)> reader);

}  // namespace engine
