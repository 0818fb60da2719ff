/*
 * Shows a web page or plain text as a scrolling list of labels. load() puts off the work to
 * fetch(), which takes the place of a request under way; received() has blocksOf() cut the page
 * into blocks, and layOut() makes a row of each. The blocks are kept, so a new size can build the
 * rows again without loading.
 */
#include "engine/webview.h"

#include <algorithm>
#include <cmath>

#include "engine/http.h"
#include "engine/list.h"
#include "engine/src/platform/services.h"
#include "engine/src/widgets/html.h"

namespace engine {

namespace {

constexpr int pageZ = 1;
constexpr int firstErrorStatus = 400;
constexpr float widestColumn = 1040, sideMargin = 24, endMargin = 28;
constexpr float indentWidth = 44, markerGap = 14;
constexpr int deepestIndent = 4;
constexpr float lineHeight = 1.5f;  // of the font size; the second language stacks its letters
constexpr ColorA paperColor{22, 25, 38, 255};

struct Style {
    float fontSize, spaceAbove;
    ColorA color;
};
// In the order of html::Block::Kind.
constexpr Style styles[] = {
    {40, 24, {245, 200, 90, 255}},
    {32, 20, {245, 200, 90, 255}},
    {25, 13, {232, 232, 238, 255}},
};

Ref<Label> labelOf(const std::string& text, const Style& style) {
    const Ref<Label> label = Label::create(text, "", style.fontSize);
    label->setTextColor(style.color);
    label->setLineHeight(std::round(style.fontSize * lineHeight));
    return label;
}

// The text stands in a column in the middle; a list item's marker hangs to the left of its first line.
Ref<Node> rowOf(const html::Block& block, float viewWidth) {
    const Style& style = styles[size_t(block.kind)];
    // At a width of 1280 the column is 1040 wide and starts at 120; a block inside one list starts
    // at 164 and is 996 wide.
    const float column = std::min(viewWidth - 2 * sideMargin, widestColumn);
    const float indent = indentWidth * float(std::min(block.indent, deepestIndent));
    const float left = std::round((viewWidth - column) / 2) + indent;

    const Ref<Node> row = Node::create();
    const Ref<Label> text = labelOf(block.text, style);
    // Set before the height is asked for, as the width decides the line breaks. In a narrow view
    // column - indent may fall below 0, so one font size is the least.
    text->setWidth(std::max(column - indent, style.fontSize));
    text->setAnchor({0, 1});
    const float top = std::ceil(text->height());
    row->setSize({viewWidth, top + style.spaceAbove});
    row->add(text, Point{left, top});
    if (block.marker.empty()) return row;

    const Ref<Label> marker = labelOf(block.marker, style);
    // Held by its right end, so a longer number grows to the left and the gap to the text stays
    // the same.
    marker->setAnchor({1, 1});
    row->add(marker, Point{left - markerGap, top});
    return row;
}

}  // namespace

Ref<WebView> WebView::create(Size size) {
    return make<WebView>(size);
}

WebView::WebView() : paper(ColorLayer::create(paperColor, {})), list(ListView::create({})) {
    setAnchor({0.5f, 0.5f});
    list->setScrollBar(true);
    add(paper, pageZ);
    add(list, pageZ);
}

WebView::~WebView() {
    // The callback holds a bare this, so a late answer must find nothing to call.
    if (request) request->answered = nullptr;
}

bool WebView::init(Size size) {
    setSize(size);
    return true;
}

void WebView::setBounce(bool bounce) {
    list->setBounce(bounce);
}

// The rows are made for one width, so they are built anew, which also takes the reader back to the
// top.
void WebView::setSize(Size size) {
    Widget::setSize(size);
    paper->setSize(size);
    list->setSize(size);
    layOut();
}

void WebView::load(std::string_view url) {
    // The closure has its own copy of the address and only a weak hold on the view, which may be
    // gone when it runs.
    services::tellLater([view = Weak<WebView>(this), url = std::string(url)] {
        if (const Ref<WebView> kept = view.get()) kept->fetch(url);
    });
}

void WebView::fetch(const std::string& url) {
    // A refusal changes nothing: an earlier request goes on and url_ stays.
    if (const auto isAllowed = starts; isAllowed && !isAllowed(this, url)) return;
    if (request) request->answered = nullptr;
    url_ = url;
    request = HttpRequest::create(url);
    // The Ref keeps the view alive until received() returns, even if a handler lets go of the last
    // other one.
    request->answered = [this](const HttpResponse& response) { Ref(this)->received(response); };
    http::send(request);
}

void WebView::received(const HttpResponse& response) {
    request = nullptr;
    // A status such as 404 counts as failed even if isOk is set, and the blocks shown before then
    // stay.
    const bool isLoaded = response.isOk && response.status < firstErrorStatus;
    if (isLoaded) {
        blocks = html::blocksOf(response.body);
        layOut();
    }
    if (const auto tell = isLoaded ? finished : failed) tell(this, response.request->url);
}

void WebView::showText(std::string_view text) {
    blocks = {{.text = std::string(text)}};
    layOut();
}

void WebView::layOut() {
    list->removeRows();
    for (const html::Block& block : blocks) list->append(rowOf(block, size_.width));
    // An empty last row leaves room below the text.
    const Ref<Node> end = Node::create();
    end->setSize({size_.width, endMargin});
    list->append(end);
    list->jumpToTop();
}

}  // namespace engine
