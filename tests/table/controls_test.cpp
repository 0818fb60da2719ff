// The controls that several games share: the raise slider, held choices, the board of a rules popup. And the
// requests that a second tap must not repeat.
#include "core/ConfigLoader.h"
#include "engine/clock.h"
#include "network/pending.h"
#include "table/bets/HeldChoices.h"
#include "table/bets/RaiseSlider.h"
#include "table/view/RulesBoard.h"
#include "tests/support/table_fixture.h"
#include "ui/BasePopup.h"
#include "ui/widgets.h"

namespace {

struct Controls : testing::Test, TableFixture {};

struct ExampleRules : PopupOf<ExampleRules> {
    void initView() {
        // Must be set before setTabs, because the callback uses it and the first tab opens without
        // a tap.
        board = RulesBoard::addTo(this, "Rules", "A note");
        board->setTabs({"Pair", "Flush"}, [this](int tab) {
            board->addText(tab == 0 ? "Two of a rank" : "Five of a suit");
            board->addComparison(cardRow(std::vector<int>(tab == 0 ? 2 : 13, 5)), ">", cardRow({1, 14}));
        });
    }
    engine::Weak<RulesBoard> board;
};

}  // namespace

// The amounts fit two rules. If most is at least shortRange times least, each percent up to 75 is
// one least, and the other 25 share the rest: 97 % of 1,000 to 1,000,000 is 75,000 + 22 * 37,000 =
// 889,000. In a shorter range it is most * percent / shortRange, cut to whole steps: 97 * 5,000 /
// 100 = 4,850 gives 4,000. From 98 on it is all of most, even if that is no whole number of steps,
// and a least of 0 gives 0.
TEST(RaiseScale, GoesInWholeStepsUpToAllIn) {
    const struct {
        int shortRange, percent;
        int64_t least, most, amount;
    } cases[] = {
        {150, 1, 1000, 1'000'000, 1000},
        {150, 75, 1000, 1'000'000, 75'000},
        {150, 76, 1000, 1'000'000, 112'000},
        {150, 97, 1000, 1'000'000, 889'000},
        {150, 98, 1000, 999'999, 999'999},
        {150, 2, 1000, 100'000, 1000},
        {150, 50, 1000, 100'000, 33'000},
        {150, 97, 1000, 100'000, 64'000},
        {100, 76, 100, 100'000, 11'200},
        {100, 80, 300, 100'000, 38'100},
        {100, 2, 1000, 5000, 1000},
        {100, 97, 1000, 5000, 4000},
        {100, 80, 0, 5000, 0},
    };
    for (auto& one : cases) {
        EXPECT_EQ(RaiseScale{one.shortRange}.amountAt(one.percent, one.least, one.most), one.amount)
            << one.percent << " % of " << one.most;
    }
}

TEST_F(Controls, TheSliderFollowsTheFingerAndStopsShortOfItsEnds) {
    const auto slider = RaiseSlider::create({100, [](int percent) { return percent / 3 + 1; }});
    bench.add(slider, ui::at(1, 0));
    slider->setRange(100, 100'000);
    const auto at = [&](float share) { return slider->bar->toWorld(ui::at(slider->bar, share, 0.5f)); };
    const auto lit = [&] {
        return std::ranges::count_if(slider->marks, [](auto& m) { return m->isShown(); });
    };
    bench.press(at(0.5f));
    EXPECT_EQ(slider->amount(), 5000);
    // 50 / 3 + 1 = 17 marks. At 98 the same function asks for 33, but no more than 28 light up,
    // and at 2 it gives 1.
    EXPECT_EQ(lit(), 17);
    // A tenth of the bar beyond its end. The bar stops at 98, which already stands for all in, and
    // on the other side at 2, which gives the least amount.
    bench.move(at(1.1f));
    EXPECT_EQ(slider->bar->percent(), 98);
    EXPECT_EQ(lit(), 28);
    EXPECT_TRUE(bench.shows(CFS("show_lb_allin")));
    bench.move(at(-0.1f));
    bench.lift();
    EXPECT_EQ(slider->bar->percent(), 2);
    EXPECT_EQ(slider->amount(), 100);
    EXPECT_EQ(lit(), 1);
}

TEST_F(Controls, AtMostOneChoiceIsHeld) {
    HeldChoices<char> held;
    for (const char choice : {'a', 'b'}) {
        const auto button = ui::textButton(IMG_POPUP_BASE_BTN_BLUE_PNG, {choice}, {200, 0},
                                           [&, choice] { held.toggle(choice); });
        bench.add(button, {choice == 'a' ? 200.f : 500.f, 100});
        held.add(choice, button);
    }
    bench.tap("a");
    bench.tap("b");
    // "b" has taken the place of "a" by now, so dropping "a" must not release it.
    held.drop('a');
    ASSERT_EQ(bench.all(IMG_GAME_SHAN2_TICK_IC_PNG).size(), 1u);
    // The buttons stand at 200 and 500, so a tick to the right of 400 belongs to "b".
    EXPECT_GT(bench.find(IMG_GAME_SHAN2_TICK_IC_PNG)->worldPlace().x, 400);
    // Taking the choice also releases it, and its tick goes with it.
    EXPECT_EQ(held.take(), 'b');
    EXPECT_FALSE(bench.shows(IMG_GAME_SHAN2_TICK_IC_PNG));
    bench.tap("a");
    bench.run(0.5);
    bench.tap("a");
    EXPECT_EQ(held.held(), std::nullopt);
}

TEST_F(Controls, ARequestIsPendingForAsLongAsItsAnswerMayCome) {
    Pending request;
    EXPECT_FALSE(request.isOpen());
    request.sent();
    // Pings are what counts, not seconds: after a minute with a single ping the answer may still
    // come, while below four pings are too few and six are enough.
    bench.run(60);
    hearPings(1);
    EXPECT_TRUE(request.isOpen()) << "the link stood still";
    request.answered();
    EXPECT_FALSE(request.isOpen());

    request.sent();
    hearPings(4);
    EXPECT_TRUE(request.isOpen());
    hearPings(2);
    EXPECT_FALSE(request.isOpen()) << "the server has said enough";

    request.sent();
    // An hour back, after the request was sent. A request that only compared times would stay open
    // for that hour.
    bench.setClock(engine::milliseconds() - 3'600'000);
    hearPings(7);
    EXPECT_FALSE(request.isOpen()) << "somebody has set the clock back";

    open(9009);
    // Held events arrive late, so the pings alone prove nothing here, and the request must outlast
    // seven of them.
    GameView::holdEvents(10);
    receive(R"({"evt": "rtable"})");
    request.sent();
    hearPings(7);
    EXPECT_TRUE(request.isOpen()) << "its answer may wait behind a result";
    bench.run(5);
    EXPECT_FALSE(request.isOpen());

    request.sent();
    Socket::getInstance()->connect("", 0);
    EXPECT_FALSE(request.isOpen()) << "no answer comes on a new link";
}

TEST_F(Controls, ATabReplacesThePageAndWideRowsShrink) {
    const auto popup = ExampleRules::create(EFFECT_TYPE::NONE);
    bench.add(popup);
    bench.run(0.5);
    EXPECT_TRUE(bench.shows("Two of a rank"));
    bench.tap("Flush");
    EXPECT_FALSE(bench.shows("Two of a rank"));
    EXPECT_EQ(popup->board->tabButtons[1]->pictureName(), IMG_POPUP_BASE_BTN_BLUE_PNG);
    // One text and one comparison. Four rows would mean that the second tab was added to the
    // first.
    ASSERT_EQ(popup->board->page->rowCount(), 2);
    // Thirteen cards side by side have to shrink to the page. The 1 leaves room for rounding.
    EXPECT_LE(popup->board->page->rows()[1]->children()[0]->box().size.width, popup->board->pageWidth() + 1);
}
