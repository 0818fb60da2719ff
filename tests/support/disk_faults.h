// A disk that fails as long as the object lives.
#pragma once

#include <signal.h>
#include <sys/resource.h>

#include <filesystem>
#include <string>

#include "engine/files.h"

// No file of this process takes another byte.
class FullDisk {
public:
    FullDisk() {
        signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &usual);
        const rlimit full{0, usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &usual); }

private:
    rlimit usual{};
};

// A file of the writable folder can't be opened, whatever rights the test has. What is written in its place
// stays there.
class UnreadableFile {
public:
    explicit UnreadableFile(const std::string& name) : path(engine::files::writableFolder() + name) {
        std::filesystem::rename(path, path + ".away");
        std::filesystem::create_symlink(path, path);
    }
    ~UnreadableFile() {
        if (std::filesystem::is_symlink(path)) std::filesystem::rename(path + ".away", path);
    }

private:
    const std::string path;
};
