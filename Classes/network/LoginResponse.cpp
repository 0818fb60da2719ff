// The server's answer to a login: who the player is, and what the screens need first.
#include "core/ConfigLoader.h"
#include "core/Deployment.h"
#include "core/LoadingConfig.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/V2Utils.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/log.h"
#include "engine/random.h"
#include "engine/store.h"
#include "lobby/LobbyView.h"
#include "lobby/LoginView.h"
#include "lobby/gamelist/GameListView.h"
#include "network/HandleServicePacket.h"
#include "network/LoginManager.h"
#include "network/Socket.h"
#include "network/SocketReceive.h"
#include "network/SocketSend.h"
#include "network/avatarChange.h"
#include "network/guest.h"
#include "network/mirror.h"
#include "network/purchases.h"
#include "protocol/packets/SystemPackets.h"
#include "resources/ResourceCatalogue.h"
#include "tracking/TrackingManager.h"
#include "tracking/VUQSocketIO.h"

namespace json = engine::json;
namespace store = engine::store;

namespace {

// True for a kind that the tracker says it isn't tracking. Callers ask about an earlier click to
// choose the outcome they report.
bool isReported(TRACKING_TYPE kind) {
    return !TrackingManager::isTracking(kind);
}
void report(TRACKING_TYPE kind, const std::string& text = "") {
    TrackingManager::SendTracking(kind, text);
}

// --- Refused

enum class LoginKind { guest, facebook, account };

// Play-now outranks the Facebook flag when both are set. An Apple login has no kind of its own
// here and counts as an account.
LoginKind loginKind() {
    if (session().isLoginPlayNow) return LoginKind::guest;
    return session().isLoginFace ? LoginKind::facebook : LoginKind::account;
}

void reportFailure(LoginKind kind, const std::string& message) {
    if (kind == LoginKind::guest) {
        report(LoginManager::isClickedPlayNow ? TRACKING_TYPE::ContinueFail : TRACKING_TYPE::LoginPlayNowFail,
               message);
    } else if (kind == LoginKind::facebook) {
        report(TRACKING_TYPE::FacebookFail, message);
    } else {
        report(
            isReported(TRACKING_TYPE::RegisterClick) ? TRACKING_TYPE::RegisterFail : TRACKING_TYPE::LoginFail,
            message);
    }
}

bool isStoredUnknown = false;  // what the server said of the stored guest, since the last login

// A guest is tried with each name and password that he has asked for. He gets a new account only when none of
// them lets him in, and the server doesn't know the stored one.
bool retryAsGuest(int code) {
    constexpr int unknownGuest = -3;
    // A refused new guest has no stored name: to try once more would go on for ever.
    if (guest::name().empty()) return false;
    // Only a refusal of the stored pair tells anything about the stored guest, so the answer to
    // another proposal leaves `isStoredUnknown` as it was.
    const guest::Credentials refused{session().account, session().password};
    if (refused == guest::Credentials{guest::name(), guest::password()})
        isStoredUnknown = code == unknownGuest;

    if (const auto next = guest::nextAfter(refused)) {
        // `loginGame` takes name and password from the session, so the next pair has to be there
        // before the call.
        session().account = next->name;
        session().password = next->password;
        LoginManager::loginGame(session().curGameIp);
        return true;
    }
    // Reads the flag and clears it in one step, so one such answer leads to one new account at
    // most. Say the stored pair gets -3, which sets the flag, and a further proposal is refused,
    // which doesn't touch it. Once `nextAfter` has nothing left, the stored guest is forgotten and
    // `playNow` finds no name, so it makes a new guest.
    if (!std::exchange(isStoredUnknown, false)) return false;
    guest::forget();
    LoginManager::playNow();
    return true;
}

// True if another attempt has begun instead. `isKnown`: the server took name and password, but its answer
// can't be read.
bool refuse(int code, const std::string& reason, bool isKnown) {
    constexpr int expiredFacebook = -6;
    const std::string message = reason.empty() ? CFS("txt_login_failed") : reason;
    mirrorReceived(json::Object().add("codeError", code).add("MsgError", reason), "LoginPacket");
    store::set("alwayShowFormLogin", true);
    // Asked before `isLoginFace` is cleared below, else a refused Facebook login would be treated
    // as an account.
    const LoginKind kind = loginKind();
    if (screens().gameListView && session().isChangingServer) {
        screens().gameListView->giveServerUp(message);
        return true;
    }
    if (!screens().loginView) {
        screens().reconnectGame();  // shows the login screen, and starts no login as long as this one counts
        screens().forceLogOut(message);
        return false;
    }

    session().isLoginFace = false;
    // Has to come before `retryAsGuest`, which opens a new link: done later, this would close that
    // one.
    Socket::getInstance()->transport->closeSocket();
    Socket::getInstance()->emptyRequestQueue();
    screens().isLoginFailed = true;
    screens().backToFormLogin_errorNetwork();
    // A retry returns before the failure is reported or shown. With `isKnown` the name and
    // password were right, so to try others could only lead away from the player's account.
    if (kind == LoginKind::guest && !isKnown && retryAsGuest(code)) return true;
    reportFailure(kind, reason);
    if (kind == LoginKind::facebook && code == expiredFacebook) {
        V2Utils::onFacebookLogin(1);
        return true;
    }
    screens().showConfirmDialog(message);
    return false;
}

// --- Accepted

struct Statistic {
    // `key` is the name in the login data, `tag` the name under which `sendTags` passes the number
    // on, and `value` the field of `User` that holds it. `fillUser` and `sendTags` both walk the
    // table, so a further number needs just its field and a row.
    const char *key, *tag;
    float User::*value;
};
constexpr Statistic statistics[] = {
    {"LQ0", "lq0", &User::lq0},       {"CO", "co", &User::co},
    {"CO0", "co0", &User::co0},       {"LQSMS", "lqsms", &User::lqSms},
    {"LQIAP", "lqiap", &User::lqIap}, {"LQOther", "lqother", &User::lqOther},
    {"BLQ1", "blq1", &User::blq1},    {"BLQ3", "blq3", &User::blq3},
    {"BLQ5", "blq5", &User::blq5},    {"BLQ7", "blq7", &User::blq7},
    {"AVG7", "avg7", &User::avg7},
};

// `data` is JSON text inside JSON, hence the second parse. An answer with another event, or with
// data that is no object, counts as unreadable.
bool isLoginData(const json::Value& login) {
    return json::text(login, "evt") == "0" && json::parse(json::text(login, "data")).IsObject();
}

constexpr int lastBonusDay = 366;

// "100_200;300"
std::vector<int64_t> dailyChips(const std::string& text) {
    // The result is one flat list: "100_200;300" gives 100, 200, 300, and the border between the
    // days is gone. An empty day puts in a 0, so it still takes up a place.
    std::vector<int64_t> chips;
    for (auto& day : StringUtil::split(text, ';')) {
        if (day.empty()) chips.push_back(0);
        for (auto& number : StringUtil::split(day, '_'))
            chips.push_back(bounded::amount(StringUtil::stringtoLong(number)));
    }
    return chips;
}

// The id, the name, the statistics, the group and `listDP` keep their former value when the data
// lacks them. The other fields taken from the data are overwritten in any case.
void fillUser(User& user, const json::Value& data) {
    user.userId = json::int64(data, "Userid", user.userId);
    user.vip = json::integer(data, "VIP");
    user.mVip = json::integer(data, "MVip");
    user.lq = bounded::amount(data, "LQ");
    user.avatarId = json::integer(data, "A");
    avatarChange::forgetAll();
    // One number carries two counts: 305 gives 5 for `countMail` and 3 for `countMailGold`.
    const int unread = json::integer(data, "NM");
    user.countMail = unread % 100;
    user.countMailGold = unread / 100;
    user.ag = bounded::amount(data, "AG");
    user.tinyurl = json::text(data, "Tinyurl");
    const std::string name = json::text(data, "Username");
    if (!name.empty()) user.name = name;
    user.displayName = json::text(data, "displayName");
    user.usernameLQ = json::text(data, "UsernameLQ");
    user.avatarUrl = Util::buildAvatar(user.tinyurl, user.avatarId);
    user.vipPoint = json::integer(data, "vippoint");
    user.vipPointMax = json::integer(data, "vippointMax");
    user.od = bounded::count(data, "OD", lastBonusDay);
    user.pd = bounded::amount(data, "PD");
    config().mobile = json::text(data, "Mobile");
    for (auto& [key, tag, value] : statistics) {
        if (!json::member(data, key).IsNull()) user.*value = static_cast<float>(json::number(data, key));
    }
    if (!json::member(data, "Group").IsNull()) user.group = json::integer(data, "Group");
    if (!json::member(data, "ListDP").IsNull()) user.listDP = dailyChips(json::text(data, "ListDP"));
}

// Sends what the user holds at this moment, so it has to run after `fillUser`.
void sendTags() {
    const auto tag = [](const char* key, const std::string& value) { V2Utils::sendTagOneSignal(key, value); };
    tag("deviceid", config().deviceId);
    tag("version", config().versionGame);
    tag("publisher", config().publisher);
    tag("username", user().name);
    tag("uservip", std::to_string(user().vip));
    tag("userid", std::to_string(user().userId));
    tag("usergold", std::to_string(user().ag));
    tag("gameport", "7000");
    tag("userlq", std::to_string(user().lq));
    tag("pkgname", config().bundleID);
    for (auto& statistic : statistics) tag(statistic.tag, StringUtil::floatToString(user().*statistic.value));
    tag("group", std::to_string(user().group));
}

// A player who has no VIP level yet gets a face by chance, another one than now.
void changeFace() {
    if (user().vip != 0 || !config().isRandomAvatar) return;
    int face = engine::random(1, 10);
    // Moves two places on within 1 to 10, so the result differs from the present face: 4 becomes
    // 6, 8 becomes 10, 9 becomes 1 and 10 becomes 2.
    if (face == user().avatarId) face = (face + 1) % 10 + 1;
    SocketSend::sendAvatar(face);
}

void askForFirstLists() {
    SocketSend::getChatWorld();
    SocketSend::sendPromotionInfo();
    SocketSend::getStatus();
    SocketSend::sendTopFamousRequest();
    SocketSend::getMails(12);
    SocketSend::sendGetMessList();
    SocketSend::sendDTHistory();
}

void rememberLogin() {
    if (session().isLoginPlayNow) {
        // Asked before `keep` stores the name below: an empty store is what tells a new guest from
        // one who continues.
        report(guest::name().empty() ? TRACKING_TYPE::LoginPlayNowSuccess : TRACKING_TYPE::ContinueSuccess);
        // The server may have answered with another name than the one sent. The next login has to
        // use the server's, so that one is stored with the password.
        if (!user().name.empty()) session().account = user().name;
        guest::keep(session().account, session().password);
        guest::dropProposals();
        isStoredUnknown = false;
    } else if (session().isLoginFace) {
        report(TRACKING_TYPE::FacebookSuccess);
    } else {
        report(isReported(TRACKING_TYPE::RegisterClick) ? TRACKING_TYPE::RegisterSuccess
                                                        : TRACKING_TYPE::LoginSuccess);
    }
}

void askForDisplayRules() {
    SocketSend::sendService(json::Object()
                                .add("evt", "displayrule")
                                .add("VersionId", config().versionGame)
                                .add("PackageId", config().bundleID)
                                .add("OperatorId", operatorId)
                                .add("Os", Deployment::get().platformTag)
                                .add("PublisherId", publisherId)
                                .value());
}

// What was told of the last player, or what he had begun. The server tells the rest anew at each login.
void forgetLastPlayer() {
    user() = {};
    rewards() = {};
    session().isChangeTable = false;
    screens().unreadPlayerMail = screens().worldChatCount = 0;
    config().isHaveGold = config().isHavePromotion = false;
    config().listInfoAgency.clear();
    config().listHistoryDT.clear();
    lists().listTopGame.clear();  // without his own rows
    LoadingConfig::getInstance()->forgetUserSwitches();
}

// The tracking channel hears of the login without the session's key.
void mirrorLogin(const std::string& text) {
    // Parsed afresh, so that taking the key out leaves the caller's login data whole.
    json::Document login = json::parse(text);
    login.RemoveMember("auth");
    mirrorReceived(json::Object().add("data", json::write(login)).add("evt", json::text(login, "evt")),
                   "LoginPacket");
}

}  // namespace

void SocketReceive::handleLoginResponsePacket(wire::ProtocolObject* packet) {
    const auto& answer = static_cast<io_protocol::LoginResponsePacket&>(*packet);
    screens().closeProgressLayer();
    // Even a refusal shows that the server isn't silent. At 0, the next `signIn` notes a new time
    // in `firstUnanswered`, from which `leaveSilentServer` measures.
    session().loginCount = 0;
    if (isReported(TRACKING_TYPE::ClickPlayNow)) {
        report(TRACKING_TYPE::ClickPlayNowSuccess);
        report(TRACKING_TYPE::ClickPlayNowSuccess_);
    }
    if (isReported(TRACKING_TYPE::ClickCreateTable)) {
        report(TRACKING_TYPE::CreateTableSuccess);
        report(TRACKING_TYPE::CreateTableSuccess_);
    }

    const std::string text(answer.credentials.begin(), answer.credentials.end());
    const json::Document login = json::parse(text);
    const bool isAccepted = answer.status == 0 && answer.playerId >= 1;
    if (!isAccepted || !isLoginData(login)) {
        if (isAccepted) engine::log("Error parse handleServiceTransportPacket");
        // An accepted but unreadable answer without a message gets a text about the network. For a
        // refusal without one, `refuse` puts in its own.
        const std::string message =
            isAccepted && answer.message.empty() ? CFS("low_network") : answer.message;
        // If another attempt has begun, the mark stays, and `reconnect` doesn't start a second
        // login beside it.
        if (!refuse(isAccepted ? 0 : answer.code, message, isAccepted)) session().isLoggingIn = false;
        return;
    }

    // Has to come before the id is set, as it resets the whole user. A player who signs in again
    // after a lost link has the same id and keeps his data.
    if (user().userId != answer.playerId) forgetLastPlayer();
    user().userId = answer.playerId;
    screens().isLoginFailed = false;
    screens().closeLostWarnings();
    session().timeWithoutPacket = 0;
    HandleServicePacket::handleDataLogin(login);
    mirrorLogin(text);
    // A login with the list already open is a return to a running game, so `roundsPlayed` goes on
    // counting.
    if (!screens().gameListView) {
        session().roundsPlayed = 0;
        screens().showGameList();
    } else {
        screens().updateMoney(0);  // a payment's answer may have been lost with the last link
    }
    SocketSend::sendSelectGame(session().curGameId);
    if (LobbyView* const lobby = screens().lobbyView) lobby->getupdateRoomVip();
    askForDisplayRules();
    session().isLogout = false;
    session().isChangingServer = false;
    // Up to here `reconnect` has returned without doing anything.
    session().isLoggingIn = false;
}

void HandleServicePacket::handleDataLogin(Event login) {
    // The packet handler has tested this already, but the method is public and can be called
    // without that.
    if (!isLoginData(login)) return;
    const std::string data = json::text(login, "data");
    session().isLogin = true;
    user().auth = json::text(login, "auth");
    fillUser(user(), json::parse(data));
    // The count is stored under the player's name, which `fillUser` has just set.
    config().countGameNo = store::getInt(user().name + "_GAME_NO");
    changeFace();
    sendTags();
    SocketSend::sendService(json::Object()
                                .add("evt", "ref")
                                .add("data", config().publisher)
                                .add("email", "")
                                .add("version", config().versionGame)
                                .value());
    const std::string shopKey = "config_PM_" + std::to_string(user().userId);
    // Writes back what is stored, or the default list if there is nothing, so that later readers
    // find an entry for this player.
    store::set(shopKey, store::getText(shopKey, defaultShopList()));
    LoadingConfig::getInstance()->requestConfig_2(data);
    store::set("loadconfig", false);
    askForFirstLists();
    store::set("count_load_config", 0);
    rememberLogin();
    purchases::setPlayer(user().userId);
    SocketSend::sendKeptProofs();
    VUQSocketIO::getInstance()->emitLogin();
}
