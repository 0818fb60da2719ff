// Moments of a round as pictures.
#include "tests/support/gallery.h"
#include "tests/games/blackjack/table_fixture.h"
#include "ui/DialogUtil.h"

namespace {

class BlackJackGallery : public GalleryOf<BlackJackTable> {
protected:
    BlackJackGallery() : GalleryOf("blackjack", screen(10), GetParam().language) {}
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(BlackJack, BlackJackGallery,
                         testing::Values(Edition{"EN", 1280}, Edition{"KH", 1560}, Edition{"EN", 960}),
                         editionName);

TEST_P(BlackJackGallery, Round) {
    sitDown({"an", "binh", "chi"}, 500, 60'000);
    start();
    bet("binh", 1'550);
    bet("an", 1'000);
    // My 1,000 are already accepted, so this chip is an unsent raise on top of a placed bet.
    bench.tap(view().chipButtons[2].get());
    pictureAfter(3, "bet");
    bet("chi", 500);
    deal("As", {{"binh", "8h 8c", "16"}, {"an", "Ad 6c", "7/17"}, {"chi", "Ah Ks", "11/21"}});
    bench.run(5);
    say("insuranceTime", "'time': 8000");
    // Insurance is half the bet: 775 of 1,550, 250 of 500 and, further down, 500 of my 1,000.
    sayOf("binh", "playerInsured", "'chip': 775");
    sayOf("chi", "playerInsured", "'chip': 250");
    pictureAfter(1, "insurance");
    bench.tap(screens.listDialog.back()->btn1.get());
    sayOf("an", "playerInsured", "'chip': 500");
    pictureAfter(1, "insured");
    turn("binh");
    split({"binh", "8h 6d", "14"}, {"binh", "8c 3s", "11"});
    // It is binh's turn, so this tap only ticks a move of mine in advance.
    bench.tap(view().actionPanel->toggleHitButton.get());
    bench.run(2);
    hit("binh", "Qs", "24");
    bench.run(2);
    turn("binh", 1);
    bench.run(1);
    hit("binh", "10h", "21", 1);
    pictureAfter(1.6, "others");
    turn("an");
    hit("an", "2h", "9/19");
    pictureAfter(2, "turn");
    // The natural is paid with the turn itself: 60,000 - 500 - 250 for insurance + 1,250 = 60,500.
    turn("chi", 0, ", 'blackjack': true, 'AG': 60500");
    bench.run(3);
    // The scores run card by card. The ace counts 11 until the king would make 26, so 16 stays 16,
    // and the nine then busts at 25.
    finish(
        "As 5d Kc 9h", "11, 16, 16, 25",
        {packet("an", 60'500, 1'000), packet("binh", 60'000, -1'550, "'1550'"), packet("chi", 59'500, 750)});
    pictureAfter(5.4, "dealer");
    pictureAfter(1.5, "win");
    pictureAfter(7.8, "results");
}

TEST_P(BlackJackGallery, AloneWithTheLargestAmounts) {
    sitDown({"an"}, 50'000'000, 88'888'888'888);
    pictureAfter(1, "waiting");
    const engine::Rect waiting = view().waitingLabel->box(), limits = table->lbTableInfo->box();
    // The waiting text must lie to the right of the table's limits or below them, however long the
    // amounts grow.
    EXPECT_TRUE(waiting.left() > limits.right() || waiting.top() < limits.bottom());
    start();
    bet("an", 9'950'000'000);
    deal("7s", {{"an", "Ad Qc", "11/21"}});
    bench.run(6);
    // 88,888,888,888 - 9,950,000,000 + 24,875,000,000 = 103,813,888,888, as the bet comes back two
    // and a half times.
    turn("an", 0, ", 'blackjack': true, 'AG': 103813888888");
    pictureAfter(1.2, "natural");
    table->showRule();
    pictureAfter(2, "guide");
}

TEST_P(BlackJackGallery, ComingIntoARound) {
    // A five-card hand, two splits and a busted hand are laid out from one snapshot, with no
    // dealing before it.
    snapshot("rjtable", {playing("an", {handRecord(0, "8s 2d 3c 2h 4s", 19), handRecord(1, "8d Ks", 18)}),
                         playing("binh", {handRecord(0, "Ks 6d 9c", 25)}),
                         playing("chi", {handRecord(0, "9s 9h", 18), handRecord(1, "9c 2s Js", 21)})});
    turn("an", 1);
    pictureAfter(3, "rejoined");
}
