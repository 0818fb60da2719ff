/*
 * Sends named analytics reports, each with a set of values chosen by a table that TRACKING_TYPE
 * indexes. SendTracking first asks whether the kind is still open, builds the name, collects
 * device, player and kind-specific facts in a Report, and then marks the kind as told and sends.
 * The flags and the lists of game ids are static, so they are shared by the whole process until
 * onReset opens the kinds again. The signed-in user is read from GamePlayManager at the moment of
 * the call.
 */
#include "tracking/TrackingManager.h"

#include <algorithm>
#include <array>

#include "core/GameConfigManager.h"
#include "core/GamePlayManager.h"
#include "core/V2Utils.h"
#include "engine/log.h"

namespace {

// What is told beside device and player.
enum Facts { NOTHING, MESSAGE, PURSE, VIP, ITEM, GAME, EACH_GAME };

// A row that gives only a name gets NOTHING, so device and player are all that such a kind can
// report.
struct Row {
    const char* name;
    Facts facts = NOTHING;
};

// In the order of TRACKING_TYPE.
constexpr Row rows[] = {
    {"AppLauncher"},
    {"RegisterClick"},
    {"RegisterFail", MESSAGE},
    {"RegisterSuccess", PURSE},
    {"LoginClick"},
    {"LoginSuccess", PURSE},
    {"LoginFail", MESSAGE},
    {"LoginPlayNowClick"},
    {"LoginPlayNowFail", MESSAGE},
    {"LoginPlayNowSuccess", PURSE},
    {"ContinueClick"},
    {"ContinueFail", MESSAGE},
    {"ContinueSuccess", PURSE},
    {"FacebookClick"},
    {"FacebookFail", MESSAGE},
    {"FacebookSuccess", PURSE},
    {"UserActive", GAME},
    {"ClickPlayGame_", EACH_GAME},
    {"JoinTable_", EACH_GAME},
    {"PlayGame_", EACH_GAME},
    {"ClickChatWorld"},
    {"ClickTopRick"},
    {"ClickProfile"},
    {"ClickRename"},
    {"ClickBank"},
    {"ClickFriend"},
    {"ClickShareFB"},
    {"ClickShareMesFriend"},
    {"ClickShareLine"},
    {"ClickMailBox"},
    {"ClickFreeChip"},
    {"ClickVideo"},
    {"ClickInvite"},
    {"ClickFeedback"},
    {"ClickCode"},
    {"ClickUrl"},
    {"ClickDt"},
    {"ClickDt_FullChip"},
    {"ClickDt_NotEnoughChip"},
    {"Dt_Succes"},
    {"Dt_Fail"},
    {"ClickSetting_Button"},
    {"ClickSetting_Group"},
    {"ClickSetting_Fanpage"},
    {"ClickSetting_Quit"},
    {"ClickPayment_Button", VIP},
    {"ClickPayment_IAP", VIP},
    {"ClickPayment_IAP_Item", ITEM},
    {"IAP_Cancel", ITEM},
    {"IAP_Success", ITEM},
    {"IAP_Fail", ITEM},
    {"ClickPC", VIP},
    {"ClickPS", VIP},
    {"ClickPCI", ITEM},
    {"PCS", VIP},
    {"PCF", ITEM},
    {"ClickPSI", ITEM},
    {"ClickBack_"},
    {"ClickCreateInTable_"},
    {"ClickChangeTable_", EACH_GAME},
    {"ClickGuide_", EACH_GAME},
    {"KickNotEnoughChip_", EACH_GAME},
    {"ClickPlayNow", GAME},
    {"ClickPlayNowSuccess", GAME},
    {"ClickPlayNowFail", GAME},
    {"ClickPlayNow_", EACH_GAME},
    {"ClickPlayNowSuccess_", EACH_GAME},
    {"ClickPlayNowFail_", EACH_GAME},
    {"ClickCreateTable", GAME},
    {"CreateTableSuccess", GAME},
    {"CreateTableFail", GAME},
    {"ClickCreateTable_", EACH_GAME},
    {"CreateTableSuccess_", EACH_GAME},
    {"CreateTableFail_", EACH_GAME},
    {"ClickOffer", VIP},
    {"ClickHelpVip", EACH_GAME},
};
// The assertion compares sizes only. A forgotten row stops the build, but two swapped rows compile
// and send one event under the name of the other. ClickHelpVip has to stay the last kind for the
// check to mean anything.
constexpr size_t count = std::size(rows);
static_assert(count == static_cast<size_t>(TRACKING_TYPE::ClickHelpVip) + 1);

// They happen before anybody has signed in.
constexpr std::array withoutPlayer = {
    TRACKING_TYPE::AppLauncher,      TRACKING_TYPE::RegisterClick,     TRACKING_TYPE::LoginClick,
    TRACKING_TYPE::LoginFail,        TRACKING_TYPE::LoginPlayNowClick, TRACKING_TYPE::ContinueClick,
    TRACKING_TYPE::ClickPlayNowFail,
};
// For these the text becomes part of the name: ClickDt_FullChip with the text "5" is sent as
// "ANDROID_ClickDt_FullChip_5". Their rows hold NOTHING, so the text isn't repeated as a value.
constexpr std::array withMessageInName = {
    TRACKING_TYPE::ClickDt_FullChip,
    TRACKING_TYPE::ClickDt_NotEnoughChip,
    TRACKING_TYPE::Dt_Succes,
    TRACKING_TYPE::Dt_Fail,
};

bool isAmong(const auto& kinds, TRACKING_TYPE kind) {
    return std::find(kinds.begin(), kinds.end(), kind) != kinds.end();
}

// The service takes a name, values, and last the keys of those values.
class Report {
public:
    // The name has to be the first text, so it goes in before any value can be added.
    explicit Report(const std::string& name) : texts{name} {}
    void add(const char* key, const std::string& value) {
        texts.push_back(value);
        // Keys are joined by commas in the order of their values. A LoginSuccess ends with
        // "deviceId,userID,vip,ag", which matches the four texts after the name.
        keys += (keys.empty() ? "" : ",") + std::string(key);
    }
    void add(const char* key, int64_t value) { add(key, std::to_string(value)); }
    // Call it once for each report: it appends the keys to the same list, so a second call would
    // send them twice.
    void send() {
        texts.push_back(keys);
        V2Utils::sendLogEvent(texts);
    }

private:
    std::vector<std::string> texts;
    std::string keys;
};

// An empty text leaves out the key together with the value, so that the two stay aligned. The
// session's user must exist for PURSE, VIP and ITEM.
void addFacts(Report& report, Facts facts, const std::string& text) {
    const auto& session = *GamePlayManager::getInstance();
    if (facts == MESSAGE && !text.empty()) report.add("msg", text);
    if (facts == PURSE || facts == VIP || facts == ITEM) report.add("vip", session.user->vip);
    if (facts == PURSE) report.add("ag", session.user->ag);
    if (facts == ITEM && !text.empty()) report.add("itemID", text);
    if (facts == GAME || facts == EACH_GAME) report.add("gameID", session.curGameId);
}

}  // namespace

// True until the kind was reported.
std::vector<bool> TrackingManager::listBoolTracking(count, true);
// The key is the finished event name, and the value holds the game ids already told under it.
std::map<std::string, std::vector<int>> TrackingManager::listGameIDWithKey;

std::string TrackingManager::toStringTrackingType(TRACKING_TYPE kind) {
    const auto index = static_cast<size_t>(kind);
    return index < count ? rows[index].name : "";
}

void TrackingManager::SendTracking(TRACKING_TYPE kind, const std::string& text) {
    // This also turns away a kind outside the table, so the later access to rows needs no check of
    // its own.
    if (!isTracking(kind)) return;
    const auto& session = *GamePlayManager::getInstance();
    std::string name = toStringTrackingType(kind);
    // In game 12, "ClickBack_" becomes "ClickBack_12". An underscore inside a name, as in
    // "ClickSetting_Quit", changes nothing.
    if (name.ends_with('_')) name += std::to_string(session.curGameId);
    if (isAmong(withMessageInName, kind)) name += "_" + text;
    name = "ANDROID_" + name;
    engine::trace("==LOG Event Tracking:   %s", name.c_str());

    const size_t index = static_cast<size_t>(kind);
    const Facts facts = rows[index].facts;
    Report report(name);
    report.add("deviceId", GameConfigManager::getInstance()->deviceId);
    if (!isAmong(withoutPlayer, kind)) report.add("userID", session.user->userId);
    addFacts(report, facts, text);
    // With perGame the question also records the game, so it is asked only when the report is
    // ready to go.
    if (facts == EACH_GAME && !isTracking(kind, true, name)) return;
    listBoolTracking[index] = false;
    report.send();
}

// The plain question changes nothing. With perGame the first question for a game answers true and
// notes the game under the key, and the same question then answers false.
bool TrackingManager::isTracking(TRACKING_TYPE kind, bool perGame, const std::string& key) {
    const auto index = static_cast<size_t>(kind);
    if (index >= count) return false;
    if (!perGame) return listBoolTracking[index];
    auto& games = listGameIDWithKey[key];
    const int game = GamePlayManager::getInstance()->curGameId;
    if (std::find(games.begin(), games.end(), game) != games.end()) return false;
    games.push_back(game);
    return true;
}

// The launch is told once whatever happens.
void TrackingManager::onReset() {
    // Starts at the second flag, because index 0 is AppLauncher.
    std::fill(listBoolTracking.begin() + 1, listBoolTracking.end(), true);
    listGameIDWithKey.clear();
}
