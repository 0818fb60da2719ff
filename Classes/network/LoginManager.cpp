#include "network/LoginManager.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/Deployment.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/managers.h"
#include "engine/clock.h"
#include "engine/format.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/random.h"
#include "engine/store.h"
#include "network/Socket.h"
#include "network/guest.h"
#include "network/mirror.h"
#include "network/seatRequests.h"
#include "protocol/packets/SystemPackets.h"
#include "resources/ResourceCatalogue.h"
#include "table/view/GameView.h"
#include "tracking/TrackingManager.h"
#include "ui/ProgressLayer.h"

namespace json = engine::json;

namespace {

constexpr int furtherAttempts = 5, nextAttemptTag = 1;
constexpr float secondsBetweenAttempts = 3;

// How long a server may leave his logins without an answer. One that may hold his seat is waited for.
constexpr double longestSilence = 18, longestSilenceSeated = 180;
double firstUnanswered = 0;  // the engine's time of that login

std::string language() {
    const std::string chosen = chosenLanguage();
    for (auto& table : config().listTextConfig) {
        if (table->lang == chosen && chosen == "KH") return "cam";
    }
    return "en";
}

// What the server wants to know of player and game. The tracking channel gets it without the signature.
json::Object descriptor(bool isNewAccount, bool isSigned) {
    json::Object facts;
    facts.add("Userid", 1).add("From", "plomek").add("gameid", session().curGameId);
    facts.add("deviceId", config().deviceId);
    if (isSigned) facts.add("Signid", Deployment::get().clientSignature);
    facts.add("loginCount", session().loginCount).add("versionCode", config().versionGame);
    facts.add("language", language());
    if (isNewAccount) facts.add("Reg", 1);
    if (session().isLoginFace || session().isLoginApple) {
        facts.add("Username", 1).add("Usertype", session().isLoginFace ? 2 : 4);
    } else {
        facts.add("Username", session().account).add("Usertype", 1);
    }
    return facts;
}

const std::string& password() {
    if (session().isLoginFace) return session().facebookToken;
    return session().isLoginApple ? session().appleToken : session().password;
}

void signIn(const std::string& host, bool isNewAccount) {
    // Only a seat that the server gives after the login opens a table.
    if (screens().gameView) screens().backToLogin();
    screens().waitFor(Answer::login, false, 10);
    auto& socket = *Socket::getInstance();
    socket.transport->closeSocket();
    socket.emptyRequestQueue();
    socket.connect(host.c_str(), Socket::PORT);
    seatRequests::forgetAll();

    // Whoever tries again is neither signed out nor refused any more: a lost link may be mended.
    session().isLogout = screens().isLoginFailed = false;
    if (session().loginCount == 0) firstUnanswered = engine::frameTime();
    ++session().loginCount;
    engine::store::set("last_login_success", false);
    // Without a link no login is under way, and the next attempt to reconnect may try again.
    if (!isNewAccount) session().isLoggingIn = socket.connected;
    const wire::WireBuffer credentials(isNewAccount ? 0 : 1, 1);
    const io_protocol::LoginRequestPacket request(descriptor(isNewAccount, true).text(), password(),
                                                  operatorId, credentials);
    socket.sendPacket(&request);
    mirrorSent(descriptor(isNewAccount, false).value(), "LoginPacket");
}

// A server that restarts is back in a moment, and may close some links before. The attempts end with the
// progress layer, and before it asks the player.
void mendLink(int looksLeft) {
    engine::Node* const layer = screens().progressLayer;
    if (!layer || looksLeft == 0) return;
    const auto look = [looksLeft] {
        const auto& socket = *Socket::getInstance();
        if (!socket.connected || socket.hasEnded()) signIn(session().curGameIp, false);
        mendLink(looksLeft - 1);
    };
    // A host that doesn't answer has held up the picture, so the time counts from the next frame.
    const auto wait = [layer, look] {
        layer->run(engine::after(secondsBetweenAttempts, look), nextAttemptTag);
    };
    layer->stopActions(nextAttemptTag);
    layer->run(engine::after(0, wait), nextAttemptTag);
}

// Whom no server knows yet.
bool isNewGuest() {
    return session().isLoginPlayNow && guest::name().empty() && guest::isReadable();
}

void makeGuest() {
    const std::string& device = config().deviceId;
    const std::string shortDevice = device.size() <= 20 ? device
                                                        : StringUtil::encodeToStringShort(device.c_str()) +
                                                              device.substr(device.size() / 2);
    const long long time = Util::getSecondTimestamp();
    session().account = engine::format("%s%lld_%s", "Te.", time, shortDevice);
    session().password = std::to_string(time) + engine::secretText(16, "ABCDEFGHIJKLMNOPQRSTUVW1234567890");
}

}  // namespace

bool LoginManager::isClickedPlayNow = false;

void LoginManager::leaveSilentServer() {
    const double silence = session().loginCount > 0 ? engine::frameTime() - firstUnanswered : 0;
    auto servers = config().listServerIP;
    const std::string& current = session().curGameIp;
    const std::string last = engine::store::getText("curServerIp", current);  // on which he chose a game
    const bool mayBeSeated =
        !isNewGuest() && current == last && std::ranges::count(servers, current, &ServerIP::ip) > 0;
    if (silence < (mayBeSeated ? longestSilenceSeated : longestSilence)) return;
    const auto isCurrent = [](auto& server) { return server->id == session().curGameId; };
    std::rotate(servers.begin(), std::ranges::find_if(servers, isCurrent), servers.end());
    const auto isOther = [](auto& server) {
        return !server->ip.empty() && server->ip != session().curGameIp;
    };
    const auto next = std::ranges::find_if(servers, isOther);
    if (next == servers.end()) return;
    session().curGameId = (*next)->id;  // else the configuration would name the last server again
    session().curGameIp = (*next)->ip;
    firstUnanswered = engine::frameTime();
    seatRequests::standUp();  // the other server may have a table of the same number
}

void LoginManager::loginGame(const std::string& host) {
    signIn(host, false);
    mendLink(furtherAttempts);
}

void LoginManager::regGame() {
    signIn(session().curGameIp, true);
}

void LoginManager::playNow() {
    leaveSilentServer();
    if (!guest::isReadable()) {
        session().password.clear();  // a reconnect would store the last account in the guest's place
        screens().closeProgressLayer();
        return screens().showConfirmDialog(CFS("txt_login_failed"));
    }
    if (guest::name().empty()) {
        makeGuest();
        TrackingManager::SendTracking(TRACKING_TYPE::LoginPlayNowClick);
        regGame();
    } else {
        session().account = guest::name();
        session().password = guest::password();
        loginGame(session().curGameIp);
        TrackingManager::SendTracking(TRACKING_TYPE::ContinueClick);
    }
    engine::store::set(CLICKED_PLAY_NOW, true);
}

void LoginManager::reconnect() {
    if (session().isLoggingIn || password().empty()) return;  // nobody has signed in yet
    if (isNewGuest()) return playNow();
    leaveSilentServer();
    loginGame(session().curGameIp);
}

void LoginManager::receivedDataLogin() {
    session().isLoginFace =
        session().loginTypeText.find("FB") != std::string::npos || session().password.starts_with("FB");
    session().loginCount = 0;
    loginGame(session().curGameIp);
}
