// Downloads that answer only if whoever asked still lives:
//
//   ImageUrlLoaderUtil::createAsyncWithUrl(
//       url, 1, this, [this](AsyncData* data) { show(data->texture); }, url);
#pragma once

#include <functional>
#include <string>

#include "ui/AsyncData.h"

class ImageUrlLoaderUtil {
public:
    using Loaded = std::function<void(AsyncData* data)>;
    // A picture; nothing comes if it fails.
    static void createAsyncWithUrl(const std::string& url, int kind, engine::Object* target, Loaded loaded,
                                   const std::string& key, void* userData = nullptr);
    static engine::Object* createWithUrl(const std::string&, int) { return nullptr; }  // loads nothing
    // Raw bytes; a failure is told by its response code.
    static void downLoadFile(const std::string& url, engine::Object* target, Loaded loaded,
                             const std::string& key);
    static void createTextUrl(const std::string& url, engine::Object* target,
                              std::function<void(AsyncDataTxt* data)> loaded, const std::string& key);
};
using UrlLoader = ImageUrlLoaderUtil;
