/*
 * Brings the game's settings from JSON answers into GameConfigManager, which the rest of the
 * program reads. startLoading waits for a connection and then takes either the default text or the
 * host's answer; both end in handleRQConfig_1, which fills the shared values, sets off the further
 * requests and leads to the login screen or a start dialog. After sign-in, requestConfig_2 posts
 * to the address that the first configuration supplied, stores the answer per player and lays it
 * over the shared values. Text tables come back one language at a time through getConfig_text. An
 * answer is tested for its expected content before it is stored or replaces anything.
 */
#include "core/LoadingConfig.h"
#include "core/bounded.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/ConfigRequest.h"
#include "core/Deployment.h"
#include "core/GameConfigManager.h"
#include "core/GamePlayManager.h"
#include "core/JavaCall.h"
#include "engine/application.h"
#include "engine/log.h"
#include "engine/store.h"
#include "lobby/LoginView.h"
#include "resources/ResourceCatalogue.h"
#include "tracking/VUQSocketIO.h"
#include "ui/NodeBackground.h"
#include "ui/manager/GameUIManager.h"

namespace json = engine::json;

namespace {

// Ties a JSON key to the flag it sets, through a pointer to member, so that the flags can be
// walked in a loop.
struct Switch {
    const char* key;
    bool GameConfigManager::*value;
};
// This one table serves to recognise a player's configuration, to read it and to reset it. A
// switch added here takes part in all three.
constexpr Switch userSwitches[] = {
    {"ismaqt", &GameConfigManager::ismaqt},
    {"ket", &GameConfigManager::ket},
    {"ketT", &GameConfigManager::ketT},
    {"is_dt", &GameConfigManager::is_dt},
    {"is_mission", &GameConfigManager::is_mission},
    {"is_bl_fb", &GameConfigManager::is_bl_fb},
    {"is_helpvip", &GameConfigManager::is_helpvip},
    {"is_bl_salert", &GameConfigManager::is_bl_salert},
};

bool hasGames(const json::Value& root) {
    return json::size(json::array(root, "listGame")) > 0;
}
// Without games it can only tell of an update or a maintenance.
bool isRemoteConfig(const json::Value& root) {
    // An answer of just {"umode":4} passes, while one with neither games nor a positive umode is
    // turned down and cannot overwrite good values.
    return hasGames(root) || json::integer(root, "umode") > 0;
}
// The presence of a key is enough, whatever its value: {"ket":false} counts as a player's
// configuration.
bool isUserConfig(const json::Value& root) {
    return hasGames(root) ||
           std::ranges::any_of(userSwitches, [&](const Switch& each) { return json::has(root, each.key); });
}
bool isTextTable(const json::Value& root) {
    return json::member(root, "ConfigClient").IsObject();
}

// The last field of each kind is the test that an answer's content must pass in
// config_request::isGood.
constexpr config_request::Kind remoteConfig{"requestConfig_1", "requestConfig_1", "requestConfig_1", "RPcf1",
                                            isRemoteConfig};
constexpr config_request::Kind userConfig{"requestConfig_2", "requestConfig_2", "requestConfig_2", "RPcf2",
                                          isUserConfig};
constexpr config_request::Kind textTable{"Config_text", "config text", "config_text", "cf text", isTextTable};

// A text stored under RPconfig_1 goes before the one that came with the deployment.
std::string defaultConfig() {
    return engine::store::getText("RPconfig_1", Deployment::get().defaultConfig);
}

// The player's id is part of the key, so players who share a device keep separate configurations:
// id 42 uses RPconfig_2_42.
std::string userConfigKey() {
    return "RPconfig_2_" + std::to_string(GamePlayManager::getInstance()->user->userId);
}

// The delay runs on GameUIManager, not on the loading node itself.
void retry(float seconds, std::function<void()> load) {
    GameUIManager::getInstance()->run(engine::after(seconds, std::move(load)));
}

// An explicit null counts as absent, but an empty list or text does not. The readers below rely on
// this to tell "leave it as it was" from "make it empty".
bool isAbsent(const json::Value& object, const char* name) {
    return json::member(object, name).IsNull();
}

// Builds a fresh list each time, so a new configuration replaces the earlier notifications instead
// of adding to them.
std::vector<PushNotiData> readNotifications(const json::Value& list) {
    std::vector<PushNotiData> notifications;
    for (auto& entry : list) {
        notifications.push_back({json::integer(entry, "time"), json::text(entry, "title"),
                                 json::text(entry, "text"), bounded::amount(entry, "ag"),
                                 json::text(entry, "data"), json::integer(entry, "type")});
    }
    return notifications;
}

// The order of the games is the one in which the game list shows them.
void readGames(const json::Value& root) {
    auto& config = *GameConfigManager::getInstance();
    auto& session = *GamePlayManager::getInstance();
    // The ids are emptied even when the configuration has no listGame; the servers are emptied
    // only when a new list follows.
    config.listGameId.clear();
    if (isAbsent(root, "listGame")) return;
    config.listServerIP.clear();
    for (auto& entry : json::array(root, "listGame")) {
        const ServerIP server{json::integer(entry, "id"), json::text(entry, "ip"),
                              json::integer(entry, "v_tb", 11), bounded::amount(entry, "agSvipMin")};
        config.listServerIP.push_back(std::make_shared<ServerIP>(server));
        config.listGameId.push_back(server.id);
        // The first game becomes the current one only if none is chosen yet. This must come before
        // the next line, which then finds the match and fills in its address too. A game chosen
        // earlier keeps its id and gets its new address.
        if (config.listGameId.size() == 1 && session.curGameId == 0) session.curGameId = server.id;
        if (server.id == session.curGameId) session.curGameIp = server.ip;
    }
}

void readLeaderboards(const json::Value& root) {
    // Without listTop the earlier boards stay, whereas "listTop": [] clears them.
    if (isAbsent(root, "listTop")) return;
    auto& boards = GameConfigManager::getInstance()->list_topgamer;
    boards.clear();
    for (auto& entry : json::array(root, "listTop")) {
        boards.push_back({json::text(entry, "url_img"), json::integer(entry, "id")});
    }
}

// Each language's table is fetched at once.
void readTexts(const json::Value& root) {
    if (isAbsent(root, "text")) return;
    auto& texts = GameConfigManager::getInstance()->listTextConfig;
    texts.clear();
    for (auto& entry : json::array(root, "text")) {
        const TextConfig text{json::text(entry, "lang"), json::text(entry, "url")};
        texts.push_back(std::make_shared<TextConfig>(text));
        // A language without an address stays in the list but causes no request.
        if (text.url.empty()) continue;
        auto request = engine::HttpRequest::create(text.url);
        // The answer itself is not asked for its language; getConfig_text takes it from this tag.
        request->tag = text.lang;
        request->answered = [](const engine::HttpResponse& response) {
            LoadingConfig::getInstance()->getConfig_text(response);
        };
        engine::http::send(request);
    }
}

// The login answer's data goes along only if the first configuration has set data0, so that one
// has to be read before this body is built.
std::string userRequest(const std::string& data) {
    auto& user = *GamePlayManager::getInstance()->user;
    json::Object body = config_request::appFacts();
    body.add("id", user.userId).add("ag", user.ag).add("lq", user.lq).add("vip", user.vip);
    if (GameConfigManager::getInstance()->data0) body.add("data0", data);
    config_request::addCarrier(body);
    return body.text();
}

}  // namespace

LoadingConfig* LoadingConfig::pLoadingConfig = nullptr;

LoadingConfig* LoadingConfig::getInstance() {
    if (!pLoadingConfig) {
        const auto instance = engine::make<LoadingConfig>();
        // This hold is not given back here. The requests and delayed retries capture `this` and
        // need the node to live on, whether or not it is on the screen.
        instance->retain();
        pLoadingConfig = instance;
    }
    return pLoadingConfig;
}

bool LoadingConfig::init() {
    // requestConfig_1 posts to this address, so init has to run before it.
    configUrl = Deployment::get().configHost + "/info";
    add(NodeBackground::create(IMG_BKG_DEFAULT_JPG), -1);
    return true;
}

void LoadingConfig::startLoading(bool isDefault) {
    if (!GameConfigManager::getInstance()->checkInternetConnection()) {
        engine::trace("start loading callf");
        // Tries again every second until there is a connection, and carries the flag along. The
        // default configuration waits for the connection as well.
        retry(1, [this, isDefault] { startLoading(isDefault); });
    } else if (isDefault) {
        loadDefaultConfig();
        engine::trace("start loading off");
    } else {
        requestConfig_1();
        engine::trace("start loading ok");
    }
}

void LoadingConfig::loadDefaultConfig() {
    engine::trace("---D: loadDefaultConfig");
    handleRQConfig_1(defaultConfig());
    // Goes straight to the manager, past the stored flag that this class's own showLogin asks for.
    GameUIManager::getInstance()->showLogin();
}

// --- The configuration of every launch

void LoadingConfig::requestConfig_1() {
    engine::trace("---D time_request:%d", GameConfigManager::getInstance()->time_request);
    json::Object body = config_request::appFacts();
    config_request::addCarrier(body);
    engine::trace("---D datapost: %s", body.text().c_str());
    config_request::post(configUrl, body.text(), "",
                         [this](const engine::HttpResponse& response) { reponseConfig_1(response); });
}

// What the host said earlier in this run is better than the default.
void LoadingConfig::reponseConfig_1(const engine::HttpResponse& response) {
    if (config_request::isGood(response, remoteConfig)) {
        engine::trace("---D RPcf1_on = %zu bytes", response.body.size());  // they hold gift codes
        hasRemoteConfig = true;
        handleRQConfig_1(response.body);
    } else if (!hasRemoteConfig) {
        handleRQConfig_1(defaultConfig());
    }
}

// Serves the host's answer and the default text alike. Values read with their present value as
// fallback, such as avatar_count, survive a configuration that omits them; the others drop back to
// a fixed default, as time_request does to 5. Text that cannot be parsed changes nothing and shows
// no screen.
void LoadingConfig::handleRQConfig_1(const std::string& text) {
    const json::Document root = json::parse(text);
    if (root.IsNull()) {
        engine::log("handleRQConfig_1 parse error");
        return;
    }
    auto& config = *GameConfigManager::getInstance();
    config.publisher = json::text(root, "publisher");
    config.disID = json::integer(root, "disID", 1001);
    config.gamenotification = json::boolean(root, "gamenotification");
    config.allowPushOffline = json::boolean(root, "allowPushOffline");
    config.is_reg = json::boolean(root, "is_reg");
    config.is_login_guest = json::boolean(root, "is_login_guest");
    config.is_login_fb = json::boolean(root, "is_login_fb");
    config.time_request = json::integer(root, "time_request", 5);
    config.avatar_change = json::integer(root, "avatar_change", config.avatar_change);
    config.avatar_count = json::integer(root, "avatar_count", config.avatar_count);
    config.avatar_build = json::text(root, "avatar_build", config.avatar_build);
    config.avatar_fb = json::text(root, "avatar_fb", config.avatar_fb);
    config.newest_version = json::text(root, "version", config.newest_version);
    config.listDelayNoti = readNotifications(json::array(root, "delayNoti"));
    config.listEveryDayNoti = readNotifications(json::array(root, "everyDayNoti"));
    readGames(root);
    readLeaderboards(root);

    // The address is stored before startSIO is called below, and without one the socket is not
    // started from here.
    config.u_SIO = json::text(root, "u_SIO");
    if (isAbsent(root, "u_SIO")) {
        engine::trace("------>u_SIO  NOT");
    } else {
        VUQSocketIO::getInstance()->startSIO();
    }
    config.data0 = json::boolean(root, "data0");
    config.agSauCacTL = bounded::amount(root, "agSauCacTL", 10000);
    config.fbappid = json::text(root, "fbappid");
    config.fbprivateappid = json::text(root, "fbprivateappid");
    if (!config.fbprivateappid.empty()) JavaCall::setPrivateFbAppId(config.fbprivateappid);
    config.fanpageID = json::text(root, "fanpageID");
    config.groupID = json::text(root, "groupID");
    config.u_chat_fb = json::text(root, "u_chat_fb");
    config.newest_versionUrl = json::text(root, "newest_versionUrl");
    config.hotline = json::text(root, "hotline");
    config.url_rule = json::text(root, "url_rule");
    config.infoUser = json::text(root, "infoUser");
    config.infoChip = json::text(root, "infoChip");
    config.infoDT = json::text(root, "infoDT");
    config.infoBNF = json::text(root, "infoBNF");
    // Asks whether the key is there, not whether its text is empty.
    if (!isAbsent(root, "infoBNF")) loadConfig_benefit(config.infoBNF);
    readTexts(root);

    // From here on the screens are told, after all the values above are in place.
    showLogin();
    GameUIManager::getInstance()->updateUIWithConfig();
    // There may be no login screen at this moment, hence the test.
    if (LoginView* login = GameUIManager::getInstance()->loginView) login->autoLoginNoti();
    showStartDialog(root);
}

// An update or a maintenance may stand before the game.
void LoadingConfig::showStartDialog(const json::Value& root) {
    const std::string message = json::text(root, "umsg"), first = json::text(root, "uop1"),
                      second = json::text(root, "uop2");
    // onOption1 reads the link when the button is pressed, not now. A configuration without utar
    // keeps the earlier link.
    updateLink = json::text(root, "utar", updateLink);
    // With a second button the player may go on as he is.
    const auto ask = [&](DIALOG_TYPE type, std::function<void()> action) {
        GameUIManager::getInstance()->showWarningDialog(message, first, std::move(action), type, second,
                                                        nullptr, "", nullptr, 0);
    };
    // Modes 1 and 2 both open the link and quit, but only 1 offers a second button to go on. Mode
    // 3 just shows the message, and 4 leaves quitting as the one choice. Any other value except 0
    // shows nothing.
    switch (json::integer(root, "umode")) {
        case 0:
            showLogin();
            break;
        case 1:
            ask(DIALOG_TYPE::TWO_BUTTONS, [this] { onOption1(); });
            break;
        case 2:
            ask(DIALOG_TYPE::ONE_BUTTON, [this] { onOption1(); });
            break;
        case 3:
            GameUIManager::getInstance()->showConfirmDialog(message);
            break;
        case 4:
            ask(DIALOG_TYPE::ONE_BUTTON, [this] { onQuit(); });
            break;
    }
}

// --- The configuration of the signed-in player

void LoadingConfig::requestConfig_2(const std::string& data) {
    const std::string& url = GameConfigManager::getInstance()->infoUser;
    // The address comes with the first configuration, which may still be under way when the player
    // signs in. The request is put off by half a second at a time until it is there, with its own
    // copy of the data.
    if (url.empty()) {
        engine::trace("---D start loading requestConfig_2");
        retry(0.5f, [this, data] { requestConfig_2(data); });
        return;
    }
    engine::trace("---D time_request:%d", GameConfigManager::getInstance()->time_request);
    // The log gets dots in place of the login data.
    engine::trace("---D datapost: %s", userRequest("...").c_str());
    // The key is fixed now, while the asking player is still the current one, and comes back as
    // the request's tag.
    config_request::post(url, userRequest(data), userConfigKey(),
                         [this](const engine::HttpResponse& response) { reponseConfig_2(response); });
}

// It is kept for the player who asked; another one may have signed in since.
void LoadingConfig::reponseConfig_2(const engine::HttpResponse& response) {
    if (config_request::isGood(response, userConfig)) {
        engine::trace("---D RPcf2_on = %s", response.body.c_str());
        engine::store::set(response.request->tag, response.body);
    }
    // Reads what is stored for the player signed in now. If A asked and B has signed in since, A's
    // answer lies under A's key and B gets B's own. After a failed answer, the last one stored for
    // the player is used.
    handleRQConfig_2(engine::store::getText(userConfigKey()));
}

// Runs over the values of handleRQConfig_1: publisher, disID and the games are set anew, while
// version and url_rule change only if they are given.
void LoadingConfig::handleRQConfig_2(const std::string& text) {
    const json::Document root = json::parse(text);
    if (root.IsNull()) {
        engine::log("handleRQConfig_2 parse error");
        return;
    }
    auto& config = *GameConfigManager::getInstance();
    config.publisher = json::text(root, "publisher");
    config.disID = json::integer(root, "disID", 1001);
    readGames(root);
    config.newest_version = json::text(root, "version", config.newest_version);
    config.url_rule = json::text(root, "url_rule", config.url_rule);
    config.ketPhe = json::integer(root, "ketPhe", 10);
    for (auto [key, value] : userSwitches) config.*value = json::boolean(root, key);
    GameUIManager::getInstance()->updateUIWithConfig();
}

void LoadingConfig::forgetUserSwitches() {
    for (auto [key, value] : userSwitches) GameConfigManager::getInstance()->*value = false;
}

// --- Texts

void LoadingConfig::getConfig_text(const engine::HttpResponse& response) {
    // The tag that readTexts put on the request names the language.
    const std::string& language = response.request->tag;
    engine::trace("------> DMM   %s", language.c_str());
    if (config_request::isGood(response, textTable)) {
        for (auto& text : GameConfigManager::getInstance()->listTextConfig) {
            // The table is stored only if its language is still listed, as a later configuration
            // may have replaced the list meanwhile.
            if (text->lang != language) continue;
            engine::store::set("config_text_" + language, response.body);
            break;
        }
    }
    // Runs after a failed answer too.
    ConfigLoader::getInstance()->loadLookupData();
}

// --- The way to the login screen

// Only on a first launch; later ones show it before the host has answered.
void LoadingConfig::showLogin() {
    if (engine::store::getBool("loadconfig")) GameUIManager::getInstance()->showLogin();
}

void LoadingConfig::onQuit(engine::Node*) {
    engine::quit();
}
void LoadingConfig::onOption1(engine::Node*) {
    // The link has to be opened first, since the next call ends the game.
    GamePlayManager::getInstance()->openUrl(updateLink);
    engine::quit();
}
void LoadingConfig::onOption2(engine::Node*) {
    showLogin();
}
