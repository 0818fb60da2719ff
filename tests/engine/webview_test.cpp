/*
 * Checks how HTML is flattened into blocks of text, and how a web view loads such pages from a
 * local test server. The first part compares blocks written as one outline string. In the second,
 * the view's callbacks append to a shared string, and a helper starts a load, steps the engine
 * until something is heard, then hands the string over and empties it. That string must therefore
 * be empty before each load.
 */
#include "engine/webview.h"

#include <gtest/gtest.h>

#include "engine/files.h"
#include "engine/http.h"
#include "engine/src/widgets/html.h"
#include "tests/servers/node_server.h"
#include "tests/support/bench.h"

using namespace engine;

namespace {

// A line for each block: "#" for each rank of a heading, ">" for each list around it, its marker, its text.
std::string outlineOf(std::string_view page) {
    // Indexed by the block's kind, so the order must match that enum: two ranks of heading, then
    // plain text.
    constexpr const char* ranks[] = {"# ", "## ", ""};
    std::string outline;
    for (const html::Block& block : html::blocksOf(page))
        outline += ranks[int(block.kind)] + std::string(block.indent, '>') + block.marker + block.text + "|";
    return outline;
}

std::string repeated(const std::string& text, int times) {
    std::string result;
    while (times-- > 0) result += text;
    return result;
}

TEST(Html, BecomesBlocksOfText) {
    // Text in title, style and script is dropped, and white space shrinks to one space even across
    // tags. Text after a nested list stays in its item but gets no second marker, so "c" becomes
    // ">c". An empty item leaves no block and doesn't pass its marker on. A table row is one block
    // with its cells joined by a dash.
    const std::pair<const char*, const char*> cases[] = {
        {"", ""},
        {"\xEF\xBB\xBFplain", "plain|"},
        {"<title>t</title><style>p{}</style><h1>A</h1><script>x()</script><h3>B</h3><p>c<p>d",
         "# A|## B|c|d|"},
        {"<p>\n one  <b>t</b>wo <i>and</i> <i>more</i> <br> three &amp; &#x1780;<!-- no --> </p>",
         "one two and more\nthree & ក|"},
        {"<ol><li>a<ul><li>b</ul>c<li><p>d</p></ol>e", ">1.a|>>•b|>c|>2.d|e|"},
        {"<ul><li></ul>after an empty item", "after an empty item|"},
        {"<table><tr> <th>Pair <td>2 to 1<tr><td>Triple<td>5 to 1</table>", "Pair – 2 to 1|Triple – 5 to 1|"},
    };
    for (const auto& [page, outline] : cases) EXPECT_EQ(outlineOf(page), outline) << page;
}

TEST(Html, AnEndlessPageIsCutShort) {
    // Nesting this deep ends the reading early: the text before it is kept and "end" is lost.
    EXPECT_EQ(outlineOf("start" + repeated("<div>", 500'000) + "end"), "start|");
    // 2.5 million characters go in, so this limit holds for flat text too.
    EXPECT_LT(outlineOf(repeated("word ", 500'000)).size(), 200'000u);
}

class WebViews : public testing::Test {
protected:
    WebViews() {
        page->finished = [this](WebView*, const std::string& url) { heard += "finished " + url; };
        page->failed = [this](WebView*, const std::string& url) { heard += "failed " + url; };
        bench.add(page, {640, 360});
    }
    std::string outcomeOf(const std::string& url) {
        page->load(url);
        // A load must not call back before the engine steps; this also catches anything left over
        // from an earlier load.
        EXPECT_EQ(heard, "");
        stepUntil([this] { return !heard.empty(); });
        return std::exchange(heard, "");
    }

    // Must stay ahead of the server, which takes its folder from the bench while the members are
    // built in this order.
    Bench bench;
    NodeServer server{bench.writableFolder()};
    Ref<WebView> page = WebView::create({600, 400});
    std::string heard;
};

TEST_F(WebViews, ShowAPageThatScrollsAboveItsBackdrop) {
    const Ref<Button> backdrop = Button::create();
    backdrop->setSize({600, 400});
    // The backdrop is a button as large as the page, yet the drags below must still scroll the
    // text.
    page->add(backdrop, page->centre());
    files::write("page.html", "<h1>Rules</h1>" + repeated("<p>" + repeated("word ", 30), 4) + "<p>The end");
    const std::string url = server.at("http", "/page.html");
    ASSERT_EQ(outcomeOf(url), "finished " + url);
    const auto isInView = [this](const char* text) {
        const Node* label = bench.find(text);
        // A label scrolled out of sight can still be found, so its centre is also tested against
        // the page's box.
        return label && page->isHit(label->toWorld(label->centre()));
    };
    EXPECT_TRUE(isInView("Rules"));
    EXPECT_FALSE(isInView("The end"));
    for (int i = 0; i < 4; ++i) bench.drag(page, {0, 190});
    bench.run(1);
    EXPECT_TRUE(isInView("The end"));
}

TEST_F(WebViews, KeepTheirPageWhenALoadFailsOrIsRefused) {
    outcomeOf(server.at("http", "/hello"));
    // Returning false refuses a load. That is silent: the outcome read afterwards holds just the
    // failure of the other address.
    page->starts = [](WebView*, const std::string& url) { return !url.ends_with("/echo"); };
    for (const std::string& url : {server.at("http", "/missing"), server.at("http", "/cut")}) {
        page->load(server.at("http", "/echo"));
        EXPECT_EQ(outcomeOf(url), "failed " + url);
        EXPECT_EQ(bench.texts(), std::vector<std::string>{"hello"});
    }
}

TEST_F(WebViews, HearNothingOfALoadThatWasReplacedOrClosed) {
    page->load(server.at("http", "/silent"));
    // Replaces the load still waiting and uses up its own "finished", so whatever is heard later
    // could come only from the replaced one.
    outcomeOf(server.at("http", "/hello"));
    http::close();  // fails whatever still runs
    bench.steps(2);
    EXPECT_EQ(heard, "");

    page->load(server.at("http", "/silent"));
    bench.steps(2);
    page->remove();
    // Drops the fixture's own reference while the request is still open, so its failure arrives
    // after the view was given up.
    page = nullptr;
    bench.step();
    http::close();
    bench.steps(2);
    EXPECT_EQ(heard, "");
}

}  // namespace
