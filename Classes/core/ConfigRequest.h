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

// How the log names an answer when it failed, was empty or broken, and its body.
struct Names {
    const char *failed, *empty, *broken, *body;
};
// Whether the answer is a success that holds JSON. If not, the log tells why.
bool isGood(const engine::HttpResponse& response, const Names& names);

}  // namespace config_request
