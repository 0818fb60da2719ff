/*
 * Builds, sends and checks the requests for the configuration. A caller starts a body with
 * appFacts, adds its own fields, closes it with addCarrier and hands the text to post; once the
 * answer is there, isGood tells whether it can be used. isGood does not pass on what it parsed, so
 * the caller parses the body again.
 */
#include "core/ConfigRequest.h"

#include "core/Deployment.h"
#include "core/GameConfigManager.h"
#include "engine/log.h"

namespace json = engine::json;

namespace config_request {

json::Object appFacts() {
    auto& config = *GameConfigManager::getInstance();
    json::Object body;
    body.add("bundleID", config.bundleID)
        .add("version", config.versionGame)
        .add("operatorID", operatorId)
        .add("os", Deployment::get().platformTag)
        .add("publisher", publisherId);
    return body;
}

void addCarrier(json::Object& body) {
    auto& config = *GameConfigManager::getInstance();
    // Both numbers share one key as an array, so 456 and 1 are sent as [456,1].
    body.add("mcc", std::vector<int>{config.mcc, config.mnc});
}

void post(const std::string& url, const std::string& body, const std::string& tag,
          std::function<void(const engine::HttpResponse&)> answered) {
    const int seconds = GameConfigManager::getInstance()->time_request;
    // The time-outs belong to engine::http and not to the request, so they are set from the
    // current time_request before each send.
    engine::http::setTimeouts(seconds, seconds);
    auto request = engine::HttpRequest::create(url, true);
    if (!body.empty()) request->headers = {"Content-Type: application/json; charset=utf-8"};
    request->body = body;
    request->tag = tag;
    request->answered = std::move(answered);
    engine::http::send(request);
}

bool isGood(const engine::HttpResponse& response, const Kind& kind) {
    if (!response.isOk || response.status < 200 || response.status > 299) {
        engine::log("Load Fail %s", kind.failed);
        engine::log("Response code = %d", response.status);
        return false;
    }
    if (response.body.empty()) {
        engine::log("Load success data %s ra null rồi :(", kind.empty);
        return false;
    }
    if (!kind.isSuch(json::parse(response.body))) {
        engine::log("doc %s error", kind.broken);
        engine::trace("%s = %zu bytes", kind.body, response.body.size());
        return false;
    }
    return true;
}

}  // namespace config_request
