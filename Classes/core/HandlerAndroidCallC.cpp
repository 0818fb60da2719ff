#include "core/HandlerAndroidCallC.h"

#include <optional>

#include "core/GamePlayManager.h"
#include "engine/json.h"
#include "lobby/gamelist/GameListView.h"
#include "network/LoginManager.h"
#include "network/SocketSend.h"
#include "network/purchases.h"
#include "ui/manager/GameUIManager.h"

namespace json = engine::json;

namespace {

std::optional<purchases::Proof> proofIn(const std::string& text) {
    const json::Document purchase = json::parse(text);
    purchases::Proof proof{json::text(purchase, "signedData"), json::text(purchase, "signature"), ""};
    if (proof.signedData.empty() || proof.signature.empty()) return std::nullopt;
    return proof;
}

}  // namespace

void HandlerAndroidCallC::LoginFacebook(const std::string& token) {
    auto* const session = GamePlayManager::getInstance();
    session->facebookToken = token;
    session->isLoginFace = true;
    session->isLoginPlayNow = false;    // or the guest would be stored under this account's name
    session->isChangingServer = false;  // it was the last player who chose a game there
    // A late token finds him on the game list or at a table. The login screen forgets what was his.
    auto* const screens = GameUIManager::getInstance();
    if (screens->gameListView) screens->backToLogin();
    LoginManager::leaveSilentServer();
    LoginManager::loginGame(session->curGameIp);
}

void HandlerAndroidCallC::handleIAPRespone(const std::string& text) {
    if (const auto proof = proofIn(text)) SocketSend::sendIAPResult(proof->signedData, proof->signature);
}

void HandlerAndroidCallC::keepProof(const std::string& text) {
    if (const auto proof = proofIn(text)) purchases::keep(*proof);
}
