#include "resources/ResourceCatalogue.h"

#include "core/ConfigLoader.h"
#include "core/GamePlayManager.h"
#include "core/HotUpdate.h"
#include "engine/files.h"
#include "engine/packs.h"
#include "table/GameRow.h"

std::string getLanguageFont() {
    return chosenLanguage() == "EN" ? FONTS_FONT_CAMPUCHIA_TTF : "";
}

std::string packFolder(int gameId) {
    constexpr std::string_view slots = "slot";  // they share their pictures
    const bool isSlot = gameRow(gameId).pack == slots;
    return engine::files::writableFolder() + (isSlot ? std::string(slots) : std::to_string(gameId));
}

std::string packResourcePath(std::string_view path) {
    const int gameId = GamePlayManager::getInstance()->curGameId;
    if (!hasContentPack(gameId)) return std::string(path);
    const std::string folder = packFolder(gameId);
    const std::string downloaded = folder + "/" + std::string(path);
    const bool isThere = engine::files::exists(downloaded) && engine::isPackWhole(folder);
    return isThere ? downloaded : std::string(path);
}

const char* const DEFAULT_SHOP_LIST = R"([
{"type": "iap", "title": "Store", "title_img": "", "items": [
    {"url": "chips_1", "txtPromo": "Starter", "txtChip": "500,000", "txtBuy": "$0.99", "txtBonus": "", "cost": 0.99},
    {"url": "chips_2", "txtPromo": "", "txtChip": "1,100,000", "txtBuy": "$1.99", "txtBonus": "+10%", "cost": 1.99},
    {"url": "chips_5", "txtPromo": "Popular", "txtChip": "3,000,000", "txtBuy": "$4.99", "txtBonus": "+20%", "cost": 4.99},
    {"url": "chips_10", "txtPromo": "", "txtChip": "6,500,000", "txtBuy": "$9.99", "txtBonus": "+30%", "cost": 9.99},
    {"url": "chips_20", "txtPromo": "", "txtChip": "14,000,000", "txtBuy": "$19.99", "txtBonus": "+40%", "cost": 19.99},
    {"url": "chips_50", "txtPromo": "Best value", "txtChip": "38,000,000", "txtBuy": "$49.99", "txtBonus": "+52%", "cost": 49.99}
]}
])";
