// The three machines, and one through its results, as pictures.
#include "tests/support/gallery.h"
#include "tests/games/slot/table_fixture.h"

namespace {

// Plays a machine to chosen moments and takes a picture at them; the edition gives width and
// language.
class SlotGallery : public GalleryOf<SlotTable> {
protected:
    SlotGallery() : GalleryOf("slot", screen(5), GetParam().language) {}
};

}  // namespace

// One edition for each machine's results.
INSTANTIATE_TEST_SUITE_P(Slot, SlotGallery,
                         testing::Values(Edition{"EN", 1280}, Edition{"EN", 1560}, Edition{"KH", 1560}),
                         editionName);

TEST_P(SlotGallery, Machines) {
    for (const int game : {9008, 1008, 1009}) {
        openGame(game);
        configure("'MarkBet': [5, 10, 20]", "K1h dJ2 AWs 3cQ JS1");
        picture(std::to_string(game));
        view().showRule();
        // The rule pages are numbered 1, 2 and 3 for 9008, 1008 and 1009.
        view().setData(game == 9008 ? 1 : game == 1008 ? 2 : 3);
        pictureAfter(0.6, std::to_string(game) + "_rules");
    }
}

TEST_P(SlotGallery, Results) {
    session.user->ag = 987'654'321'000;
    // The editions stand for machines here: 1280 wide is 9008, English at 1560 is 1008 and Khmer
    // is 1009.
    openGame(GetParam().width == 1280 ? 9008 : GetParam().language[0] == 'E' ? 1008 : 1009);
    configure("'MarkBet': [5000000]");
    tapSpin();
    // Scatters on the second and third reel hold back the last two, which gives the first picture
    // its moment.
    answer({.reels = "33h S3W 3WS 33Q S31",
            .lines = {0, 6, 7, 10},
            .lineWin = 2'500'000'000,
            .scatterWin = 300'000'000,
            .type = 102,
            .freeSpinsLeft = 10});
    // The waits add up: the scatters are taken 4.8 seconds after the answer, the lines at 7.8.
    // Changing one shifts all the pictures after it.
    pictureAfter(1.8, "anticipation");
    pictureAfter(3, "scatters");
    pictureAfter(3, "lines");
    pictureAfter(2, "five");
    pictureAfter(2.4, "free");
    pictureAfter(2.4, "big");
    pictureAfter(5, "mega");
    // The machine asks for its free spin by itself, so the next answer needs no tap.
    untilNextRequest();
    answer({.reels = "K2h dW1 A2s 3cQ JS1", .lines = {0}, .freeSpinsLeft = 9, .isFree = true});
    pictureAfter(5, "line");
}
