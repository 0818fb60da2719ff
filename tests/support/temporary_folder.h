// A fresh folder that goes with the test, set as the run's writable folder.
#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

#include "engine/files.h"

class TemporaryFolder {
public:
    TemporaryFolder() {
        char name[] = "/tmp/tablegames-XXXXXX";
        path = std::string(mkdtemp(name)) + "/";
        engine::files::setFolders(path + "assets", path + "data");
    }
    ~TemporaryFolder() {
        engine::files::setFolders("", "");
        std::error_code error;
        std::filesystem::remove_all(path, error);
    }

    std::string path;
};
