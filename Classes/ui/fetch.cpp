/*
 * Sends web requests and judges their answers: whether one succeeded, and which picture it holds.
 */
#include "ui/fetch.h"

void fetch(const std::string& url, std::function<void(const engine::HttpResponse&)> answered) {
    const auto request = engine::HttpRequest::create(url);
    // Set before sending, so that the request never travels without its handler.
    request->answered = std::move(answered);
    engine::http::send(request);
}

bool hasSucceeded(const engine::HttpResponse& response) {
    return response.isOk && response.status >= 200 && response.status < 300;
}

engine::Ref<engine::Image> pictureIn(const engine::HttpResponse& response) {
    if (!hasSucceeded(response)) return nullptr;
    auto image = engine::Image::create(response.body.data(), response.body.size());
    // Data that can't be read and a picture without pixels both end as null, so callers need one
    // test.
    return image && image->hasPixels() ? image : nullptr;
}
