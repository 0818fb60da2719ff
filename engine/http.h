// HTTP. Answers come on the main thread, in a later frame, in any order.
//
//   auto request = HttpRequest::create("http://host/config");
//   request->answered = [](const HttpResponse& response) { ... };
//   http::send(request);
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/object.h"

namespace engine {

class HttpRequest;

struct HttpResponse {
    Ref<HttpRequest> request;
    bool isOk = false;  // the transport worked; a 404 is ok and has its body
    int status = 0;
    std::string body;
};

class HttpRequest : public Object {
public:
    static Ref<HttpRequest> create(std::string_view url, bool isPost = false);
    bool init(std::string_view url, bool isPost);

    std::string url, body, tag;
    std::vector<std::string> headers;  // "Name: value"
    bool isPost = false;
    std::function<void(const HttpResponse&)> answered;  // empty it to hear nothing more
};

namespace http {

void send(HttpRequest* request);
// A text as a part of an address. Letters, digits, "-_.~" and those in `kept` stay as they are.
std::string encode(std::string_view text, std::string_view kept = "");
// Stay for all later requests.
void setTimeouts(int connectSeconds, int readSeconds);
// Ends all that run: each gets one answer without transport success. The next `send` starts anew.
void close();

}  // namespace http

}  // namespace engine
