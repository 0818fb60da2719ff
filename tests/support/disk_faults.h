// A disk that fails as long as the object lives.
#pragma once

#include <signal.h>
#include <sys/fsuid.h>
#include <sys/resource.h>
#include <unistd.h>

#include <filesystem>
#include <string>

#include "engine/files.h"

// No file of this process grows beyond `room` bytes.
class FullDisk {
public:
    explicit FullDisk(rlim_t room = 0) {
        signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &usual);
        const rlimit full{room, usual.rlim_max};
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

// Everybody can read the writable folder and its files, and nobody can write there, not even the superuser.
class ReadOnlyFolder {
public:
    ReadOnlyFolder() : folder(engine::files::writableFolder()) {
        using std::filesystem::perms;
        constexpr perms toAll = perms::owner_read | perms::group_read | perms::others_read;
        constexpr perms enter = perms::owner_exec | perms::group_exec | perms::others_exec;
        std::filesystem::permissions(folder + "..", toAll | enter | perms::owner_write);
        for (auto& file : std::filesystem::directory_iterator(folder)) permissions(file.path(), toAll);
        std::filesystem::permissions(folder, toAll | enter);
        constexpr uid_t nobody = 65534;
        if (geteuid() == 0) setfsuid(nobody);
    }
    ~ReadOnlyFolder() {
        setfsuid(geteuid());
        std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
    }

private:
    const std::string folder;
};
