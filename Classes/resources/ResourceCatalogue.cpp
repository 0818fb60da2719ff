#include "resources/ResourceCatalogue.h"

#include <algorithm>

#include "core/GamePlayManager.h"
#include "engine/files.h"
#include "engine/packs.h"
#include "engine/store.h"

std::string getLanguageFont() {
    return engine::store::getText("language_client", "EN") == "EN" ? FONTS_FONT_CAMPUCHIA_TTF : "";
}

std::string packFolder(int gameId) {
    const bool isSlot = gameId == 9008 || gameId == 1009 || gameId == 1008;
    return engine::files::writableFolder() + (isSlot ? "slot" : std::to_string(gameId));
}

std::string packResourcePath(std::string_view path) {
    const GamePlayManager& session = *GamePlayManager::getInstance();
    const auto& games = session.listGameHotUpdate;
    if (std::find(games.begin(), games.end(), session.curGameId) == games.end()) return std::string(path);
    const std::string folder = packFolder(session.curGameId);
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
