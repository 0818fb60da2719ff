// What outlives the process. A value is safe as soon as it is set. If the disk refuses it, it counts all the
// same, and is written as soon as the disk takes it. What can't be read is never replaced.
#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>

namespace engine {

// Settings, counters, cached texts, in a file that only its owner can read. Any thread may use them.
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

// What `change` sets and removes reaches the disk as a whole, and no other thread comes between its reads and
// writes. While the file can't be opened it waits, so it must own what it captures.
void transaction(std::function<void()> change);
// False while the file can't be opened: then a missing value may still be there.
bool isReadable();
// Takes over what the Java side has written to the file.
void refresh();

}  // namespace store

// Passwords: kept apart, unreadable on disk, never logged. For the main thread.
namespace secrets {

std::string get(std::string_view key);  // missing = ""
// All in one write; an empty value removes its key. False if it has to be written later.
bool set(std::initializer_list<std::pair<std::string_view, std::string_view>> values);
inline bool set(std::string_view key, std::string_view value) {
    return set({{key, value}});
}
inline void clear(std::string_view key) {
    set(key, "");
}
// False while the files can't be read: then a missing value may still be there.
bool isReadable();

}  // namespace secrets

}  // namespace engine
