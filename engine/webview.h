// A web page inside the game. On a desktop it shows the page's headings, paragraphs and lists in a view that
// scrolls: no scripts, styles, pictures or links. Children of z 0 and below lie behind the page, others over
// it.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/widget.h"

namespace engine {

class HttpRequest;
struct HttpResponse;
class ListView;
namespace html {
struct Block;
}

class WebView : public Widget {
public:
    static Ref<WebView> create(Size size);
    WebView();
    ~WebView() override;
    bool init(Size size);

    // Starts in a later frame, and takes the place of a load that is still running.
    void load(std::string_view url);
    const std::string& url() const { return url_; }
    void showText(std::string_view text);  // in place of the page, such as why there is none
    void setBounce(bool bounce);
    void setScalesToFit(bool) {}  // the text always wraps at the view's width
    void setSize(Size size) override;

    std::function<bool(WebView*, const std::string& url)> starts;  // true = allow
    // Failed: no answer, or one with an error status. What was shown before stays.
    std::function<void(WebView*, const std::string&url)> finished, failed;

private:
    void fetch(const std::string& url);
    void received(const HttpResponse& response);
    void layOut();

    std::string url_;
    Ref<HttpRequest> request;
    std::vector<html::Block> blocks;
    Ref<Node> paper;
    Ref<ListView> list;
};

}  // namespace engine
