// A round, the road maps and the guide as pictures.
#include "tests/support/gallery.h"

#include <random>

#include "tests/games/baccarat/table_fixture.h"

namespace {

// Takes the language from the test's parameter, which GoogleTest sets before the fixture is
// constructed.
class BaccaratGallery : public GalleryOf<BaccaratTable> {
protected:
    BaccaratGallery() : GalleryOf("baccarat", screen(20), GetParam().language) {}
};

// Returns snapshot members with a leading comma, to be appended to others. Eight fixed results and
// 62 drawn ones make 70, the sum of the three win counts, so a change to one needs a change to the
// other.
std::string aWholeShoe() {
    const std::vector<int> codes = {1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 3, 11, 102, 112};
    std::mt19937 chance(5);
    std::string history = "1, 1, 1, 1, 1, 1, 1, 1";
    // The fixed seed and the plain remainder give the same history on any platform, which the
    // standard's distributions do not promise. Codes 1 and 2 are listed five times each and come
    // up most often.
    for (int i = 0; i < 62; ++i) history += ", " + std::to_string(codes[chance() % codes.size()]);
    return ", 'bankerWinCount': 35, 'playerWinCount': 29, 'tieWinCount': 6, 'playerPairCount': 8, "
           "'bankerPairCount': 7, 'history': [" +
           history + "]";
}

}  // namespace

INSTANTIATE_TEST_SUITE_P(Baccarat, BaccaratGallery, editions(), editionName);
INSTANTIATE_TEST_SUITE_P(BaccaratNarrow, BaccaratGallery, testing::Values(Edition{"EN", 960}), editionName);

TEST_P(BaccaratGallery, Round) {
    sitDown({"an"}, ", 'gameStatus': 'ACT_TIME'");
    bench.run(1.3);
    picture("alone");

    sitDown({"an", "binh", "chi", "dung", "em"}, aWholeShoe(), 500'000, 130'000'000);
    start();
    // The most that the stake of 500,000 allows, so that the picture includes a full gate.
    accept("an", "Player", 50'000'000);
    accept("an", "BankerPair", 2'500'000);
    accept("binh", "Banker", 12'560'000);
    accept("chi", "Player", 15'500'000);
    accept("dung", "Tie", 500'000);
    accept("em", "BankerPair", 16'000'000);
    accept("an", "Banker", 1'000'000);
    view().rebetButton->setVisible(true);
    bench.run(3);
    picture("betting");

    // The amounts fit the bets: an has 76.5 million left and gets back 50 million with as much
    // again, while binh has lost 12.56 of 130 million.
    finish("2h 3c 4d", "Ks 5d Qh", "'player': true",
           result("an", 176'500'000, 50'000'000) + ", " + result("binh", 117'440'000, 0));
    // Seconds after the finish, in rising order because time only runs forward. The first entry
    // names the pair type so that the others can be plain braces.
    for (const auto& [second, name] :
         {std::pair{2.9, "deal"}, {9.3, "result"}, {12.4, "payout"}, {13.2, "won"}}) {
        runTo(second);
        picture(name);
    }

    bench.tap(view().miniResultBox.get());
    picture("roads");
    // Closes the road maps, which would otherwise still be open in the picture of the guide.
    view().historyView->onBack();
    view().showRule();
    bench.run(0.5);
    picture("guide");
}
