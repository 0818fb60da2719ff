// Files. An absolute path is used as it is. A relative one is read below the search path, and written, listed
// or removed below the writable folder.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine::files {

void setSearchPath(std::string_view folder);  // below the assets
const std::string& writableFolder();          // ends with "/"
std::string fullPath(std::string_view file);  // empty if there is no such file
// Another number whenever the file was written or replaced, 0 if it is missing: for caches.
uint64_t stamp(std::string_view file);
uint64_t size(std::string_view file);  // in bytes

bool exists(std::string_view file);
bool folderExists(std::string_view folder);
bool createFolder(std::string_view folder);   // with its parents
std::string readText(std::string_view file);  // empty if missing
std::vector<unsigned char> readBytes(std::string_view file);
// Whole or not at all.
bool write(std::string_view file, std::string_view content);
std::vector<std::string> list(std::string_view folder);  // full paths of all files below it, sorted

// Both work only inside the writable folder, and never on that folder itself.
bool remove(std::string_view file);
bool removeFolder(std::string_view folder);  // with all that is in it

// The host's: where a run reads and writes.
void setFolders(std::string_view assets, std::string_view writableFolder);

}  // namespace engine::files
