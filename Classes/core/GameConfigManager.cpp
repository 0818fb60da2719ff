/*
 * Keeps the configuration in one process-wide object and fills the parts of it that arrive as
 * text. Semicolon lists become lists of disabled games, and the JSON table of bet levels becomes
 * two lists that the lobby's game list is then told to show. Creating the object also restores the
 * last game id and server address into the session, so the first getInstance() has that side
 * effect. Questions to the device leave through JavaCall, whose handlers write the answers back
 * into the public fields.
 */
#include "core/GameConfigManager.h"
#include "core/bounded.h"

#include <algorithm>

#include "core/GamePlayManager.h"
#include "core/JavaCall.h"
#include "core/StringUtil.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/store.h"
#include "lobby/gamelist/GameListView.h"
#include "ui/manager/GameUIManager.h"

namespace json = engine::json;

namespace {

constexpr size_t mostLevels = 100;  // each is a button of the lobby

// "1004;9009;" - only what a semicolon ends counts.
std::vector<int> readGameIds(const std::string& list) {
    std::vector<int> ids;
    size_t start = 0;
    // "1004;9009;" gives 1004 from positions 0 to 4 and 9009 from 5 to 9. The search from 10 then
    // finds nothing, so text without a semicolon gives an empty list.
    for (size_t end; (end = list.find(';', start)) != std::string::npos; start = end + 1) {
        ids.push_back(StringUtil::stringToInt(list.substr(start, end - start)));
    }
    return ids;
}

}  // namespace

GameConfigManager::GameConfigManager() {
    setValueDefault();
}

GameConfigManager* GameConfigManager::getInstance() {
    // The constructor runs inside this initialisation, so nothing that it calls may ask for
    // getInstance() again.
    static auto* const instance = new GameConfigManager;
    return instance;
}

void GameConfigManager::setValueDefault() {
    auto* const session = GamePlayManager::getInstance();
    session->curGameId = engine::store::getInt("curGameId");
    session->curGameIp = engine::store::getText("curServerIp");
    engine::trace("setValueDefault curGameId = %d curGameIp = %s", session->curGameId,
                  session->curGameIp.c_str());
}

void GameConfigManager::getInfoGame() {
    JavaCall::CallAndroid(222);
    // JavaCall.cpp fills osVersion when code 15 arrives, so function 11 is left out once the
    // version is known.
    if (osVersion.empty()) JavaCall::CallAndroid(11);
    for (const int function : {16, 201, 1}) JavaCall::CallAndroid(function);
}

bool GameConfigManager::checkInternetConnection() {
    return JavaCall::checkInternetConnection();
}

bool GameConfigManager::isDisableGame(int gameId) {
    const auto holds = [&](const std::vector<int>& ids) {
        return std::find(ids.begin(), ids.end(), gameId) != ids.end();
    };
    return holds(listDisableGame) || holds(listDisableGameByUser);
}

void GameConfigManager::parseDisableGame(const std::string& list) {
    // Replaces the whole list, so an empty text enables these games again. The user's own list is
    // kept apart and still counts in isDisableGame.
    listDisableGame = readGameIds(list);
}
void GameConfigManager::parseDfsByUser(const std::string& list) {
    listDisableGameByUser = readGameIds(list);
}

void GameConfigManager::handleLtvData(const std::string& text) {
    const json::Document levels = json::parse(text);
    listLtvData.clear();
    listCreateTable.clear();
    for (auto& level : bounded::list(levels, mostLevels)) {
        // A level without a mark is left out of both lists, which keeps their indexes in step.
        if (json::member(level, "mark").IsNull()) continue;
        const LtvData data{bounded::amount(level, "mark"),     bounded::amount(level, "ag"),
                           bounded::amount(level, "minAgCon"), bounded::amount(level, "maxAgCon"),
                           json::integer(level, "room"),       json::integer(level, "currplay")};
        listLtvData.push_back(std::make_shared<LtvData>(data));
        listCreateTable.push_back({data.mark, 0, data.currplay, data.mark, data.ag});
    }
    // Comes last because the view must find both lists complete. There is no view while the game
    // list is closed.
    if (GameListView* games = GameUIManager::getInstance()->gameListView) games->updateListBet();
}
