/*
 * Finds the player's texts in two JSON tables, one that comes with the app and one kept in the
 * store. loadLookupData has to run before CFS can find a text, and again after a change of
 * language or a newly stored table. CFS asks the downloaded table first and the built-in one
 * second, so a download may hold just some of the keys.
 */
#include "core/ConfigLoader.h"

#include "core/GameConfigManager.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/store.h"
#include "resources/ResourceCatalogue.h"

namespace json = engine::json;

namespace {

// A broken text leaves the table as it was.
void load(const std::string& text, json::Document& table) {
    json::Document loaded = json::parse(text);
    if (!loaded.IsNull()) table = std::move(loaded);
}

const json::Value& find(const json::Document& table, const std::string& key) {
    return json::member(json::member(table, "ConfigClient"), key.c_str());
}

// A stored table counts only while the configuration lists its language; otherwise the result is
// empty and loadLookupData passes over it.
std::string storedTable(const std::string& language) {
    for (auto& text : GameConfigManager::getInstance()->listTextConfig) {
        if (text->lang == language) return engine::store::getText("config_text_" + language);
    }
    return "";
}

}  // namespace

ConfigLoader* ConfigLoader::getInstance() {
    static auto* const instance = new ConfigLoader;
    return instance;
}

void ConfigLoader::loadLookupData() {
    const std::string language = chosenLanguage();
    // The app brings a table for each language, so a new choice is shown at once, also without a download.
    if (builtIn.IsNull() || language != loadedLanguage) {
        load(engine::files::readText(language == "EN" ? CONFIG_TEXT_EN_JSON : CONFIG_TEXT_CAM_JSON), builtIn);
        // CFS prefers this table, so one left from the previous language would hide the new
        // built-in texts.
        downloaded = json::Document();
        loadedLanguage = language;
    }
    if (const std::string content = storedTable(language); !content.empty()) load(content, downloaded);
    if (builtIn.IsNull() && downloaded.IsNull()) {
        engine::log("Content NULL!!!");
        return;
    }
    engine::trace("load text config success!");
}

std::string ConfigLoader::CFS(const std::string& key) {
    if (auto& text = find(downloaded, key); !text.IsNull()) return json::asText(text);
    if (auto& text = find(builtIn, key); !text.IsNull()) return json::asText(text);
    // Without a built-in table a missing key gives an empty text; with one, the key "abc" shows up
    // on the screen as "Config key: abc is Missing".
    if (builtIn.IsNull()) return "";
    engine::log("There is no text \"%s\"", key.c_str());
    return "Config key: " + key + " is Missing";
}

std::string CFS(const std::string& key) {
    return ConfigLoader::getInstance()->CFS(key);
}

std::string chosenLanguage() {
    return engine::store::getText("language_client", GameConfigManager::getInstance()->language);
}
