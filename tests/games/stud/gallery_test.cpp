// A hand as pictures.
#include "tests/support/gallery.h"
#include "core/ConfigLoader.h"
#include "games/stud/ShowGuideView.h"
#include "tests/games/stud/table_fixture.h"

namespace {

// Takes pictures of a stud table in the screen size and language of each edition. A test brings
// the table to a state with the messages of the fixture and calls pictureAfter, which lets the
// given time pass first so that movements can end.
class StudGallery : public GalleryOf<StudTable> {
protected:
    StudGallery() : GalleryOf("stud", screen(5), GetParam().language) {}
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Stud, StudGallery, editions(), editionName);

TEST_P(StudGallery, AHandAtAFullTable) {
    // The wide editions play with long amounts and the others with short ones, so both are seen on
    // the screen.
    stake = GetParam().width > 1280 ? 50'000 : 10;
    stack = 200 * stake;
    snapshot("rjtable",
             {playing("an", "As Kd Kh", stake), playing("binh", "2c 9h 9d", stake),
              playing("chi", "2d 4c Qs", stake), playing("dung", "2h 10s Js", stake),
              playing("em", "2s 7d 3h", stake)},
             5 * stake);
    move("binh", "Check", 0, "chi");
    move("chi", "Raise", 25 * stake, "dung");
    move("dung", "Call", 25 * stake, "em");
    move("em", "Fold", 0, "an");
    pictureAfter(1, "turn");
    bench.tap(panel().btnRaise.get());
    panel().nodeRaise->slideTo(60);
    pictureAfter(0.2, "raise");
    move("an", "Call", 25 * stake, "binh");
    // One stake is in already, so 199 more is the whole stack of 200.
    move("binh", "Raise", 199 * stake, "chi");
    bench.run(0.5);
    bench.tap(panel().btnCallAny.get());
    pictureAfter(1, "held");
    for (const char* name : {"chi", "dung", "an"}) move(name, "Call", 199 * stake, "");
    addCard("an", "Ad");
    pictureAfter(3, "swap");
    // The others' fourth cards come after the picture of the swap, since until then only my own is
    // known.
    for (auto [name, face] : {std::pair("binh", "9c"), {"chi", "Qd"}, {"dung", "8s"}}) addCard(name, face);
    for (auto [name, face] : {std::pair("an", "5c"), {"binh", "6c"}, {"chi", "4h"}, {"dung", "Ks"}}) {
        addCard(name, face);
    }
    // Four players with 200 stakes and em with 1 make 801, which is what 501 and 300 add up to.
    finish({result("dung", 501 * stake, {501 * stake}, "2s 10s Js 8s Ks", "Flush"),
            result("binh", 300 * stake, {200 * stake, 100 * stake}, "2c 9h 9d 9c 6c", "ThreeOfKind"),
            result("an", 0, {}, "As Kd Kh Ad 5c", "TwoPair"),
            result("chi", 0, {}, "2d 4c Qs Qd 4h", "TwoPair")});
    pictureAfter(7, "showdown");
}

TEST_P(StudGallery, NoticeAndGuide) {
    sitDown({"an"});
    pictureAfter(1.4, "notice");
    bench.tap(CFS("ok"));
    view().showRule();
    ShowGuideView::getInstance()->onClickGuideBtn(7);
    pictureAfter(0.6, "guide");
    ShowGuideView::getInstance()->onClickGuideBtn(0);
    pictureAfter(0.2, "rules");
}
