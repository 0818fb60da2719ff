// A web page over the running scene, one at a time.
#pragma once

#include <string>

class WebViewUtil {
public:
    static constexpr int TAG = 25042017;
    static void openWebView(const std::string& url, int width, int height, bool full, int x, int y);
};
