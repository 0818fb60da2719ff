/*
 * Plays one round in three editions and takes a picture at each stage. The waits add up, since
 * every one starts where the step before it ended, so changing one moves all later pictures of the
 * round. Afterwards the win overlay, history, players and guide are opened one by one.
 */
#include "tests/support/gallery.h"
#include "tests/games/baucua/table_fixture.h"

namespace {

class BauCuaGallery : public GalleryOf<BauCuaTable> {
protected:
    BauCuaGallery() : GalleryOf("baucua", screen(10), GetParam().language) {}
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(BauCua, BauCuaGallery,
                         testing::Values(Edition{"EN", 1280}, Edition{"KH", 1560}, Edition{"EN", 960}),
                         editionName);

TEST_P(BauCuaGallery, Round) {
    sitDown({"an", "binh", "chi", "dung", "em", "giang", "hoa"});
    say("{'evt': 'history', 'data': [[1,2,3],[6,6,2],[4,1,5],[3,3,3],[2,5,6],[1,4,4],[5,2,2]]}");
    say("{'evt': 'startgame'}");
    pictureAfter(2, "shake");
    bench.run(3);
    // Amounts from 50 to 999,990,000 show the labels at very different lengths.
    bet("binh", "1;2;3;6;7;11;13;19", "100;2500;999990000;500;1000;123450000;50;700");
    bet("chi", "2;7;21;16", "1;888888888;400;5000");
    bet("an", "2;7;11;13;5;15", "500;100;1000;1250;1;100");
    bench.run(1.6);
    for (const int betId : {6, 18, 20}) tapGate(betId);
    pictureAfter(0.3, "bets");

    // Gate 2 wins 2 * 500 and gate 7 wins 5 * 100; the other 2,351 is lost, which makes -851.
    finish({2, 1, 2}, result("an", 4149, -851));
    pictureAfter(1.9, "open");
    pictureAfter(5.4, "paid");
    pictureAfter(2.2, "lose");
    bench.run(6);
    // The played round is a loss, so the win is shown by a direct call.
    view().resultOverlay->show(123'450'000);
    pictureAfter(1, "win");
    view().resetRound();

    bench.tap(view().history.get());
    picture("history");
    view().history->hideHistory();
    bench.tap(view().morePlayers.get());
    picture("players");
    view().morePlayers->morePlayersPanel->setVisible(false);
    view().showRule();
    pictureAfter(0.6, "guide");
}
