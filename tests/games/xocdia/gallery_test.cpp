/*
 * Plays one round at the table in three editions, each a language and a screen width, and takes a
 * picture at every stage: alone, with bets lying, paid out, with the win and with the rule open.
 */
#include "tests/support/gallery.h"
#include "tests/games/xocdia/table_fixture.h"

namespace {

class XocDiaGallery : public GalleryOf<XocDiaTable> {
protected:
    XocDiaGallery() : GalleryOf("xocdia", screen(10), GetParam().language) {}
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(XocDia, XocDiaGallery,
                         testing::Values(Edition{"EN", 1280}, Edition{"KH", 1560}, Edition{"EN", 960}),
                         editionName);

TEST_P(XocDiaGallery, Round) {
    sitDown({"an"});
    say("{'evt': 'startgame'}");
    pictureAfter(4.6, "alone");

    sitDown({"an", "binh", "chi", "dung", "em", "giang", "hoa", "khanh", "linh"},
            "'T': 12, 'H': '2221211222222221121211122121'");
    bench.run(2.1);
    bet("binh", "1;2;3;4", "1500;600;100;1");
    bet("dung", "1;5;6", "999990000;4000;150");
    bet("giang", "2;4", "2750;500");
    bet("an", "2;4;6", "1000;100;500");
    say("{'evt': 'chattable', 'Name': 'dung', 'Data': 'Everything on one!', 'T': ''}");
    pictureAfter(1.8, "bets");

    // Result 4 pays doors 2 and 4, at 2 and 4.5 times the stake. "an" staked 1,600 and gets 2,000
    // + 450 back, so he is 850 up.
    finish(4, result("an", 5850, 850) + "," + result("dung", 0, -999'994'150) + "," +
                  result("giang", 9500, 4500));
    pictureAfter(4.9, "paid");
    pictureAfter(2, "win");
    bench.run(3);
    view().showRule();
    pictureAfter(0.6, "guide");
}
