// The log: free text lines, from any thread.
#pragma once

#include <functional>
#include <string_view>

namespace engine {

// printf formats, any length, UTF-8. A line feed at the end may be left out.
[[gnu::format(printf, 1, 2)]] void log(const char* format, ...);

// Also hands each finished line to `reader`, on the thread that logs; an empty function ends it.
void readLog(std::function<void(std::string_view line)> reader);

}  // namespace engine
