// A page inside the game. Children are drawn over it. A desktop shows its address only.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/widget.h"

namespace engine {

class WebView : public Widget {
public:
    static Ref<WebView> create(Size size);
    bool init(Size size);
    void load(std::string_view url);
    const std::string& url() const { return url_; }
    void setBounce(bool) {}  // a phone's matter
    void setScalesToFit(bool) {}

    std::function<bool(WebView*, const std::string& url)> starts;  // true = allow
    std::function<void(WebView*, const std::string&url)> finished, failed;

protected:
    void draw(Renderer& renderer) override;

private:
    std::string url_;
    Ref<Label> address;
};

}  // namespace engine
