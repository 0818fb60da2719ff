// Files. A relative path is looked for below the search path, an absolute one is used as it is.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine::files {

void setSearchPath(std::string_view folder);
const std::string& writableFolder();          // ends with "/"
std::string fullPath(std::string_view file);  // empty if there is no such file

bool exists(std::string_view file);
bool folderExists(std::string_view folder);
bool createFolder(std::string_view folder);   // with its parents
std::string readText(std::string_view file);  // empty if missing
std::vector<unsigned char> readBytes(std::string_view file);
// Whole or not at all.
bool write(std::string_view file, std::string_view content);
std::vector<std::string> list(std::string_view folder);  // full paths of its files

// Both work only inside the writable folder, and never on that folder itself.
bool remove(std::string_view file);
bool removeFolder(std::string_view folder);

}  // namespace engine::files
