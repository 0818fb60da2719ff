#include "core/HandlerAndroidCallC.h"

#include "core/GamePlayManager.h"
#include "engine/json.h"
#include "network/LoginManager.h"
#include "network/SocketSend.h"

namespace json = engine::json;

void HandlerAndroidCallC::LoginFacebook(const std::string& token) {
    auto* const session = GamePlayManager::getInstance();
    session->facebookToken = token;
    session->isLoginFace = true;
    LoginManager::loginGame(session->curGameIp);
}

void HandlerAndroidCallC::handleIAPRespone(const std::string& text) {
    const json::Document proof = json::parse(text);
    const std::string signedData = json::text(proof, "signedData"),
                      signature = json::text(proof, "signature");
    if (!signedData.empty() && !signature.empty()) SocketSend::sendIAPResult(signedData, signature);
}
