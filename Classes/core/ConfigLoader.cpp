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
    const std::string language =
        engine::store::getText("language_client", GameConfigManager::getInstance()->language);
    std::string content = storedTable(language);
    if (builtIn.IsNull()) {
        const std::string text =
            engine::files::readText(language == "EN" ? CONFIG_TEXT_EN_JSON : CONFIG_TEXT_CAM_JSON);
        load(text, builtIn);
        if (content.empty()) content = text;
    }
    if (content.empty()) {
        engine::log("Content NULL!!!");
        return;
    }
    load(content, downloaded);
    engine::log("load text config success!");
}

std::string ConfigLoader::CFS(const std::string& key) {
    if (auto& text = find(downloaded, key); !text.IsNull()) return json::asText(text);
    if (builtIn.IsNull()) return "";
    if (auto& text = find(builtIn, key); !text.IsNull()) return json::asText(text);
    return "Config key: " + key + " is Missing";
}

std::string CFS(const std::string& key) {
    return ConfigLoader::getInstance()->CFS(key);
}
