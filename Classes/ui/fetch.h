// Web requests as the screens need them: an address, and what to do with the answer.
#pragma once

#include <functional>
#include <string>

#include "engine/http.h"
#include "engine/picture.h"

// Answers also if it fails; an address that is none of the web's fails at once, in a later frame.
void fetch(const std::string& url, std::function<void(const engine::HttpResponse&)> answered);

bool hasSucceeded(const engine::HttpResponse& response);
// Null if the answer holds no picture.
engine::Ref<engine::Image> pictureIn(const engine::HttpResponse& response);
