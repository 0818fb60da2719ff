#include "engine/webview.h"

#include "engine/device.h"
#include "engine/src/platform/services.h"
#include "engine/src/render/renderer.h"

namespace engine {

Ref<WebView> WebView::create(Size size) {
    return make<WebView>(size);
}

bool WebView::init(Size size) {
    setAnchor({0.5f, 0.5f});
    address = Label::create("", "", 20);
    address->setTextColor(colors::black);
    address->setAnchor({});
    add(address, Point{10, 10});
    setSize(size);
    return true;
}

void WebView::load(std::string_view url) {
    services::tellLater([view = Weak<WebView>(this), url = std::string(url)] {
        if (!view) return;
        const auto isAllowed = view->starts;
        if (isAllowed && !isAllowed(view, url)) return;
        view->url_ = url;
        view->address->setText(url.substr(0, url.find('?')));  // what follows may be secret
        const auto end = device::hasNetwork() ? view->finished : view->failed;
        if (end) end(view, url);
    });
}

void WebView::draw(Renderer& renderer) {
    renderer.rectangle({{}, size_}, colors::white);
}

}  // namespace engine
