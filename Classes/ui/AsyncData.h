// What a finished download brings.
#pragma once

#include <string>

#include "engine/picture.h"

class AsyncData : public engine::Object {
public:
    std::string key;
    engine::Ref<engine::Texture> texture;
    engine::Ref<engine::Image> image;
    std::string bytes;
    int status = 0;  // the HTTP response code
    int kind = 0;
    void* userData = nullptr;
};

class AsyncDataTxt : public engine::Object {
public:
    std::string key, text;
};
