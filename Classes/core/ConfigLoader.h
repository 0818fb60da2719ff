// The texts that the player reads, by key, in the chosen language.
#pragma once

#include <string>

#include "engine/json.h"

class ConfigLoader {
public:
    static ConfigLoader* getInstance();

    void loadLookupData();
    std::string CFS(const std::string& key);

private:
    engine::json::Document downloaded, builtIn;
    std::string loadedLanguage;  // of the built-in table
};

// Short for ConfigLoader::getInstance()->CFS(key).
std::string CFS(const std::string& key);

// The player's choice, or else the configuration's: "EN" or "KH".
std::string chosenLanguage();
