// Each game's rule page of the practice web server in the web view, with pictures of its start and its end.
#include <gtest/gtest.h>

#include "core/WebViewUtil.h"
#include "practice/table/game.h"
#include "tests/support/gallery.h"
#include "tests/support/game_fixture.h"

namespace {

class RulePages : public GalleryOf<GameFixture> {
protected:
    RulePages() : GalleryOf("rules", screen()) {}

    // Gives back whether the page has loaded.
    bool open(int gameId) {
        const auto [width, height] = engine::screenSize();
        WebViewUtil::openWebView(engine::format("%s/rule/%d", servers.web.url(), gameId), int(width),
                                 int(height), true, int(width / 2), int(height / 2));
        bench.clearLog();
        return bench.runUntil([this] { return bench.hasLogged("Finish Loading"); }, 600);
    }
};
// A page holds both languages, so one edition shows all of it.
INSTANTIATE_TEST_SUITE_P(App, RulePages, testing::Values(Edition{"EN", 1280}), editionName);

TEST_P(RulePages, LoadAndScroll) {
    start();
    for (const practice::GameRules& game : practice::allRules()) {
        ASSERT_TRUE(open(game.id)) << game.id;
        picture(engine::format("%d_start", game.id));
        for (int i = 0; i < 6; ++i) bench.drag(WebViewUtil::TAG, {0, 300});
        bench.run(1);
        picture(engine::format("%d_end", game.id));
        bench.tap("btn_close");
    }
}

}  // namespace
