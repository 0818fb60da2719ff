// What all requests to the configuration host have in common.
#pragma once

#include <functional>
#include <string>

#include "engine/http.h"
#include "engine/json.h"

namespace config_request {

// The facts about the app that open every body, and those about the device that end it.
engine::json::Object appFacts();
void addCarrier(engine::json::Object& body);

// Posts with the configuration's time-outs. An empty body goes without a header.
void post(const std::string& url, const std::string& body, const std::string& tag,
          std::function<void(const engine::HttpResponse&)> answered);

// A kind of answer: how the log names it when it failed, was empty or broken, and how it is recognised.
struct Kind {
    const char *failed, *empty, *broken, *body;
    bool (*isSuch)(const engine::json::Value& root);
};
// Whether the answer is a success that holds JSON of this kind, and not a host's {"error": "busy"}. If not,
// the log tells why.
bool isGood(const engine::HttpResponse& response, const Kind& kind);

}  // namespace config_request
