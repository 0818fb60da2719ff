// What outlives the process. A value is safe as soon as it is set.
#pragma once

#include <string>
#include <string_view>

namespace engine {

// Settings, counters, cached texts.
namespace store {

bool getBool(std::string_view key, bool otherwise = false);
int getInt(std::string_view key, int otherwise = 0);
std::string getText(std::string_view key, std::string_view otherwise = "");
void set(std::string_view key, bool value);
void set(std::string_view key, int value);
void set(std::string_view key, std::string_view value);
inline void set(std::string_view key, const char* value) {
    set(key, std::string_view(value));
}
inline void set(std::string_view key, const std::string& value) {
    set(key, std::string_view(value));
}
void remove(std::string_view key);
void flush();

}  // namespace store

// Passwords: kept apart, unreadable on disk, never logged.
namespace secrets {

std::string get(std::string_view key);  // missing = ""
void set(std::string_view key, std::string_view value);
void clear(std::string_view key);

}  // namespace secrets

}  // namespace engine
