/*
 * Turns an asset's name into the path to open, by the stored language and the current game's
 * downloaded pack. packResourcePath looks for the translated twin in the pack and then among the
 * built-in files, and tries the plain name in the same order after that. Language and game are
 * read anew on each call, so a path holds only for that moment. The label font and the shop's
 * first list also follow the language.
 */
#include "resources/ResourceCatalogue.h"

#include "core/ConfigLoader.h"
#include "core/GamePlayManager.h"
#include "core/HotUpdate.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/packs.h"
#include "table/GameRow.h"

namespace {

// Empty in the first language, and for a path without an ending.
std::string twinPath(std::string_view path) {
    // A dot in a folder name is no ending: in "a.b/c" the last match is the slash, so there is no
    // twin.
    const size_t ending = path.find_last_of("./");
    if (chosenLanguage() == "EN" || ending == path.npos || path[ending] != '.') return "";
    return std::string(path).insert(ending, "_cam");
}

// Empty unless the current game's pack is whole and holds the file.
std::string downloadedPath(std::string_view path) {
    const int gameId = GamePlayManager::getInstance()->curGameId;
    if (path.empty() || !hasContentPack(gameId)) return "";
    const std::string folder = packFolder(gameId);
    const std::string downloaded = folder + "/" + std::string(path);
    // A file in a pack that is not whole is passed over, even when it exists.
    return engine::files::exists(downloaded) && engine::isPackWhole(folder) ? downloaded : "";
}

}  // namespace

std::string getLanguageFont() {
    return chosenLanguage() == "EN" ? FONTS_FONT_CAMPUCHIA_TTF : "";
}

std::string packFolder(int gameId) {
    constexpr std::string_view slots = "slot";  // they share their pictures
    const bool isSlot = gameRow(gameId).pack == slots;
    // No slash is added here, so writableFolder has to end in one.
    return engine::files::writableFolder() + (isSlot ? std::string(slots) : std::to_string(gameId));
}

std::string packResourcePath(std::string_view path) {
    const std::string twin = twinPath(path);
    if (std::string downloaded = downloadedPath(twin); !downloaded.empty()) return downloaded;
    // A built-in twin beats a downloaded plain picture: the right language counts for more than
    // the pack.
    if (engine::files::exists(twin)) return twin;
    if (std::string downloaded = downloadedPath(path); !downloaded.empty()) return downloaded;
    return std::string(path);
}

std::string defaultShopList() {
    return engine::format(DEFAULT_SHOP_LIST, CFS("shop_store"), CFS("shop_starter"), CFS("shop_popular"),
                          CFS("shop_best_value"));
}

// The extern declaration in the header gives this const pointer external linkage; without it the
// name would be local to one source file. "cost" repeats "txtBuy" as a number, so change both
// together.
const char* const DEFAULT_SHOP_LIST = R"([
{"type": "iap", "title": "%s", "title_img": "", "items": [
    {"url": "chips_1", "txtPromo": "%s", "txtChip": "500,000", "txtBuy": "$0.99", "txtBonus": "", "cost": 0.99},
    {"url": "chips_2", "txtPromo": "", "txtChip": "1,100,000", "txtBuy": "$1.99", "txtBonus": "+10%", "cost": 1.99},
    {"url": "chips_5", "txtPromo": "%s", "txtChip": "3,000,000", "txtBuy": "$4.99", "txtBonus": "+20%", "cost": 4.99},
    {"url": "chips_10", "txtPromo": "", "txtChip": "6,500,000", "txtBuy": "$9.99", "txtBonus": "+30%", "cost": 9.99},
    {"url": "chips_20", "txtPromo": "", "txtChip": "14,000,000", "txtBuy": "$19.99", "txtBonus": "+40%", "cost": 19.99},
    {"url": "chips_50", "txtPromo": "%s", "txtChip": "38,000,000", "txtBuy": "$49.99", "txtBonus": "+52%", "cost": 49.99}
]}
])";
