// Reads what is left of a damaged settings file, and changes nothing there.
#pragma once

#include <map>
#include <string>

namespace engine::store {

// All settings that can still be read, from the file and its write-ahead log.
std::map<std::string, std::string> recover(const std::string& path);

}  // namespace engine::store
