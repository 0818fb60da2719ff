// Where the desktop keeps a player's data unless --data says otherwise. The practice servers keep theirs
// beside it.
#pragma once

#include <cstdlib>
#include <string>

inline std::string defaultDataFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    return (data && *data ? std::string(data) : std::string(home ? home : "/tmp") + "/.local/share") +
           "/tablegames/";
}
