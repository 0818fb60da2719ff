// Rounds at both tables as pictures.
#include "tests/support/gallery.h"
#include "games/shan/ShanPlusRuleView.h"
#include "tests/games/shan/table_fixture.h"

namespace {

const std::vector<std::string> ninePlayers = {"an",    "binh", "chi",   "dung", "em",
                                              "giang", "hoa",  "khanh", "linh"};

// Sets up the Shan table for the edition under test, so each test below is drawn once for every
// edition.
class ShanGallery : public GalleryOf<ShanFixture> {
protected:
    ShanGallery() : GalleryOf("shan", screen(20), GetParam().language) {}
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Shan, ShanGallery, editions(), editionName);
// The same tests run for one more edition. The prefix must differ from the one above, because the
// two suites share a class.
INSTANTIATE_TEST_SUITE_P(NarrowShan, ShanGallery, testing::Values(Edition{"EN", 960}), editionName);

// Nine seats and very large amounts show whether everything still fits: five times the bet is
// 4,999,950,000, and the banker loses thirteen times as much as one bet.
TEST_P(ShanGallery, FullTableWithABanker) {
    constexpr int64_t most = 999'990'000;
    sitDown(withBanker, ninePlayers, 99'000'000'000, 5'000'000);
    openBets("giang");
    for (auto& name : ninePlayers) {
        if (name != "giang") bet(name, most);
    }
    pictureAfter(1, "banker_bets");
    deal({2, 3}, 5, 2);
    declareShan("em", {39, 35}, 9, 2);
    turnOf("hoa");
    bench.run(3);
    bench.tap(bankerTable().autoDrawToggle.get());
    pictureAfter(2.5, "banker_turn");
    // Two players are left out: em has declared a Shan, and khanh stands with two cards. The same
    // card is told for everybody, since only mine lies open; the real hands come with the result.
    for (auto* name : {"an", "binh", "chi", "dung", "giang", "hoa", "linh"}) draw(name, 4, 2004, 5);
    bench.run(1);
    finish({{"an", {2, 3, 4}, 2004, 5, 5 * most},
            {"binh", {11, 25, 39}, 3000, 3, 3 * most},
            {"chi", {10, 23, 36}, 4010, 5, 5 * most},
            {"dung", {14, 16, 21}, 2, 3, -most},
            {"em", {39, 35}, 9, 2, 2 * most},
            {"giang", {40, 5, 49}, 6, 1, -13 * most},
            {"hoa", {27, 28, 37}, 3, 3, -most},
            {"khanh", {6, 52}, 6, 1, 0},
            {"linh", {1, 13, 26}, 1, 1, -most}});
    pictureAfter(1.5, "banker_results");
}

// The picture of my own turn as banker. What the others lose, 200 + 500, is my win of 700.
TEST_P(ShanGallery, IHoldTheBank) {
    sitDown(withBanker, {"an", "binh", "chi"});
    openBets("an");
    bet("binh", 200);
    bet("chi", 500);
    deal({2, 16}, 5);
    turnOf("an");
    pictureAfter(2, "my_bank_turn");
    finish({{"binh", {11, 24}, 0, 2, -200}, {"chi", {1, 15}, 3, 1, -500}, {"an", {2, 16}, 5, 1, 700}});
    pictureAfter(1.5, "my_bank_results");
}

// Goes through the stages of a timed round in the order of the server: betting, deal, timeout,
// draws, the house's turn and the result.
TEST_P(ShanGallery, TimedRound) {
    sitDown(timed, {"an", "binh", "chi", "dung", "em"}, 50'000);
    openBets();
    bet("chi", 100);
    pictureAfter(1, "timed_bets");
    bench.tap(timedTable().sliderButton.get());
    timedTable().sliderPanel->slideTo(60);
    picture("timed_slider");
    for (auto* name : {"an", "binh", "dung", "em"}) bet(name, 500);
    deal({25, 3}, 3);
    pictureAfter(2, "timed_chooser");
    // The timeout ends the betting before anybody draws. My 31 is a five, so queen, three and five
    // make the 8 points told here.
    send("timeout");
    draw("an", 31, 8);
    bench.run(1.5);
    // Pulling the card away uncovers it, and the button then closes the chooser so that the table
    // is free for the next picture.
    bench.drag(timedTable().chooserNode->peekCard.get(), {0, -220});
    pictureAfter(1, "timed_peeked");
    bench.tap(timedTable().chooserNode->finishButton.get());
    // Card -1 tells that binh drew without telling what.
    draw("binh", -1);
    pictureAfter(1, "timed_draws");
    declareShan("dung", {8, 13}, 8, 2);
    send("bankerTakeCard", Json().add("time", 4000));
    pictureAfter(1, "timed_banker");
    // Against the seven of the house, the seven of chi is a draw and changes nothing. The house
    // pays 500 + 1000 and takes 500 + 500, so it loses 500.
    finish({{"an", {25, 3, 31}, 8, 1, 500},
            {"binh", {11, 24, 41}, 2, 1, -500},
            {"chi", {7, 23}, 7, 1, 0},
            {"dung", {8, 13}, 8, 2, 1000},
            {"em", {45, 49}, 6, 2, -500},
            {"SystemDealer", {20, 52}, 7, 1, -500}});
    pictureAfter(1.5, "timed_results");
}

// First the table with nobody but me and the countdown running, then three of the rule pages.
TEST_P(ShanGallery, Rules) {
    sitDown(timed, {"an"});
    send("timeToStart", Json().add("time", 10'000));
    pictureAfter(1, "alone");
    table->showRule();
    bench.run(0.5);
    for (const int tab : {0, 2, 4}) {
        ShanPlusRuleView::getInstance()->board->showTab(tab);
        picture("rules" + std::to_string(tab));
    }
}
