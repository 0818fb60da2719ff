// A round as pictures.
#include "tests/support/gallery.h"
#include "engine/list.h"
#include "table/view/GuideView.h"
#include "tests/games/roulette/table_fixture.h"

namespace {

class RouletteGallery : public GalleryOf<RouletteTable> {
protected:
    RouletteGallery() : GalleryOf("roulette", screen(10), GetParam().language) {}
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Roulette, RouletteGallery, editions(), editionName);

// The wide screens show the largest amounts.
TEST_P(RouletteGallery, Round) {
    const int64_t unit = GetParam().width > 1280 ? 100'000'000 : 100;
    sitDown(false, 500 * unit, unit);
    view().chipSelector->updateValueCasinoCoins(150 * unit);
    for (int i = 0; i < 53; ++i) {
        // 11 and 37 have no common divisor, so the first 37 results show each number once before
        // they repeat.
        view().resultNumber = i * 11 % 37;
        view().updateHistory();
    }
    say("{'evt': 'timeToStart', 'data': '30'}");
    pictureAfter(0.8, "start");
    bench.run(0.3);
    for (const int cell : {17, 67, red, 41, 122, 115}) lay(cell, cell == red ? 17 * unit : unit);
    dealAndConfirm();
    // This bet stays unconfirmed, so the 22 units in the result are only those laid before: five
    // of one unit and 17 on red.
    lay(0, 5 * unit);
    bench.run(1);
    bench.press(placeOfCell(31));
    // The finger stays down while the picture is taken, so that the covered cells are lit in it.
    bench.move(placeOfCell(156));
    pictureAfter(0.1, "bets");
    bench.lift();

    // The balance adds up: 500 - 22 + 57 = 535 units.
    finish(17, 57 * unit, 22 * unit, 535 * unit);
    // The wheel's time isn't fixed here; the pictures are counted from the moment the ball lies in
    // its pocket.
    bench.runUntil([this] { return view().pocketBall->isVisible(); }, 20);
    pictureAfter(0.8, "wheel");
    pictureAfter(1.2, "number");
    runToSettlement();
    pictureAfter(0.7, "paid");
    pictureAfter(1.8, "won");
    bench.run(1);
    view().onClickHistory();
    pictureAfter(0.5, "history");
    bench.tap(IMG_POPUP_BASE_BTN_CLOSE_PNG);
    bench.run(0.5);
    view().showRule();
    pictureAfter(0.5, "guide");
}
