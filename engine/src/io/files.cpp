/*
 * Finds, reads, writes, lists and removes files for the rest of the engine. Relative names take
 * one of two routes: looking up and reading go below the assets folder plus the search path, while
 * creating, writing, listing and removing go below the writable folder; absolute paths skip both.
 * The folder strings are shared and have no lock, so setFolders comes first, and setSearchPath
 * after it, since setFolders empties the search path. Failures come back as an empty result, zero
 * or false.
 */
#include "engine/files.h"

#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>

#include "engine/log.h"

namespace engine::files {

namespace {

namespace fs = std::filesystem;

std::string assetsFolder, searchPath, writable;

std::string withSlash(std::string_view folder) {
    std::string result(folder);
    if (!result.empty() && result.back() != '/') result += '/';
    return result;
}

bool isAbsolute(std::string_view path) {
    return path.starts_with('/');
}

std::string readable(std::string_view path) {
    return isAbsolute(path) ? std::string(path) : assetsFolder + searchPath + std::string(path);
}

std::string changeable(std::string_view path) {
    return isAbsolute(path) ? std::string(path) : writable + std::string(path);
}

// The path without ".." and links, if it really lies inside the writable folder.
fs::path insideWritable(std::string_view path) {
    std::error_code error;
    if (path.empty() || writable.empty()) return {};
    const fs::path folder = fs::weakly_canonical(writable + ".", error);
    fs::path target = fs::path(changeable(path)).lexically_normal();
    // The name "logs/" ends in an empty file name; its parent path is "logs", which can then be
    // compared and removed.
    if (!target.has_filename()) target = target.parent_path();
    // A link itself may be removed, so only the folders above it are followed.
    target = fs::weakly_canonical(target.parent_path(), error) / target.filename();
    // Compared element by element, not as text: for the folder "/data/save" the target
    // "/data/save2/x" stops at "save2" and is refused. The folder itself is refused as well.
    const auto [end, _] = std::mismatch(folder.begin(), folder.end(), target.begin(), target.end());
    const bool isInside = end == folder.end() && target != folder && target.filename() != "..";
    if (error || !isInside) {
        log("Not removed, it lies outside the writable folder: %s", std::string(path).c_str());
        return {};
    }
    return target;
}

template <class Bytes>
Bytes read(std::string_view file) {
    Bytes bytes;
    const std::string path = fullPath(file);
    std::FILE* input = path.empty() ? nullptr : std::fopen(path.c_str(), "rb");
    if (!input) return bytes;
    struct stat facts {};
    if (fstat(fileno(input), &facts) == 0) bytes.resize(size_t(facts.st_size));
    // Cut to what really came: a file that shrank after fstat, or a read that broke off, gives
    // shorter content without any sign of it.
    bytes.resize(std::fread(bytes.data(), 1, bytes.size(), input));
    std::fclose(input);
    return bytes;
}

}  // namespace

void setFolders(std::string_view assets, std::string_view writableFolder) {
    std::error_code error;
    assetsFolder = assets.empty() ? "" : withSlash(fs::absolute(assets, error).string());
    writable = writableFolder.empty() ? "" : withSlash(fs::absolute(writableFolder, error).string());
    searchPath.clear();
    if (!writable.empty() && !createFolder(writable)) log("No folder to write to: %s", writable.c_str());
}

void setSearchPath(std::string_view folder) {
    searchPath = withSlash(folder);
}

const std::string& writableFolder() {
    return writable;
}

std::string fullPath(std::string_view file) {
    if (file.empty()) return {};
    std::string path = readable(file);
    struct stat facts {};
    return stat(path.c_str(), &facts) == 0 && S_ISREG(facts.st_mode) ? path : std::string();
}

uint64_t stamp(std::string_view file) {
    struct stat facts {};
    if (file.empty() || stat(readable(file).c_str(), &facts) != 0) return 0;
    uint64_t mixed = 0;
    for (const uint64_t fact : {uint64_t(facts.st_ino), uint64_t(facts.st_size),
                                uint64_t(facts.st_mtim.tv_sec), uint64_t(facts.st_mtim.tv_nsec)}) {
        mixed = (mixed ^ fact) * 0x9E3779B97F4A7C15u;
        mixed ^= mixed >> 32;
    }
    // Zero means that there is nothing, so the lowest bit is set for whatever exists. Unlike
    // exists, this accepts folders too.
    return mixed | 1;
}

uint64_t size(std::string_view file) {
    struct stat facts {};
    return !file.empty() && stat(readable(file).c_str(), &facts) == 0 ? uint64_t(facts.st_size) : 0;
}

bool exists(std::string_view file) {
    return !fullPath(file).empty();
}

bool folderExists(std::string_view folder) {
    std::error_code error;
    return !folder.empty() && fs::is_directory(changeable(folder), error);
}

bool createFolder(std::string_view folder) {
    std::error_code error;
    if (folder.empty()) return false;
    fs::create_directories(changeable(folder), error);
    // create_directories also returns false for a folder that was already there, so its result is
    // ignored and folderExists decides.
    return folderExists(folder);
}

std::string readText(std::string_view file) {
    return read<std::string>(file);
}

std::vector<unsigned char> readBytes(std::string_view file) {
    return read<std::vector<unsigned char>>(file);
}

bool write(std::string_view file, std::string_view content) {
    // Written beside the target and renamed over it, so a failure halfway leaves the old file as
    // it was. The folder must exist already.
    const std::string path = changeable(file), part = path + ".part";
    std::FILE* output = file.empty() ? nullptr : std::fopen(part.c_str(), "wb");
    bool isWritten = output && std::fwrite(content.data(), 1, content.size(), output) == content.size();
    // Buffered bytes may reach the system only on closing, so an error here counts as much as one
    // from fwrite.
    if (output && std::fclose(output) != 0) isWritten = false;
    if (isWritten && std::rename(part.c_str(), path.c_str()) == 0) return true;
    if (output) unlink(part.c_str());
    log("Not written: %s", path.c_str());
    return false;
}

std::vector<std::string> list(std::string_view folder) {
    std::vector<std::string> files;
    std::error_code error;
    if (folder.empty()) return files;
    fs::recursive_directory_iterator entry(changeable(folder), error);
    for (; !error && entry != fs::recursive_directory_iterator(); entry.increment(error)) {
        if (entry->is_regular_file(error)) files.push_back(entry->path().string());
    }
    std::sort(files.begin(), files.end());
    return files;
}

bool remove(std::string_view file) {
    std::error_code error;
    const fs::path target = insideWritable(file);
    // symlink_status doesn't follow links: a link to a folder is removed here as a link, and
    // removeFolder refuses it.
    return !target.empty() && !fs::is_directory(fs::symlink_status(target, error)) &&
           fs::remove(target, error);
}

bool removeFolder(std::string_view folder) {
    std::error_code error;
    const fs::path target = insideWritable(folder);
    // When remove_all fails it returns the largest number, which is above zero too, so error has
    // to be checked after it.
    return !target.empty() && fs::is_directory(fs::symlink_status(target, error)) &&
           fs::remove_all(target, error) > 0 && !error;
}

}  // namespace engine::files
