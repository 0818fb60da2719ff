// A round, its rare ends and the two popups as pictures.
#include "tests/support/gallery.h"

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "tests/games/maubinh/table_fixture.h"
#include "ui/BasePopup.h"

namespace {

// Drives the table through a round, its special endings and the popups, and takes a picture at
// chosen moments. The constructor seats four players and sets a jackpot; a test then feeds table
// messages or touches and lets time pass before each picture. Time runs on from picture to
// picture, so a changed wait moves the later pictures of that test too.
class MauBinhGallery : public GalleryOf<BinhTable> {
protected:
    MauBinhGallery() : GalleryOf("maubinh", screen(10), GetParam().language) {
        sitDown({"an", "binh", "chi", "dung"});
        view().setJackPot(5'123'400);
    }
    void after(double seconds, const char* name) {
        bench.run(seconds);
        picture(name);
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(MauBinh, MauBinhGallery, editions(), editionName);

INSTANTIATE_TEST_SUITE_P(MauBinhNarrow, MauBinhGallery, testing::Values(Edition{"EN", 960}), editionName);

TEST_P(MauBinhGallery, Round) {
    say("{'evt': 'countdowntostart', 'data': '5'}");
    after(1.2, "countdown");
    // Two swaps away from strongHand: slots 0 and 3 trade 9s for Qs, then slots 4 and 1 trade Qc
    // for 9c.
    deal("9s 9c 4d Qs Qc 9d 5s 5c 10h Jh Qh Kh 9h");
    after(2.4, "deal");
    // Together with the 2.4 seconds before, this gives the cards 4 seconds to land; they cannot be
    // arranged earlier.
    bench.run(1.6);
    dragSlot(0, 3);
    dragSlot(4, 1);
    bench.tap(slot(6));
    after(0.1, "arrange");
    sayOf("chi", "fsc");
    sayOf("an", "fsc");
    after(1, "submitted");
    say(result({{"an", strongHand}, {"binh", fairHand}, {"chi", weakHand}, {"dung", fouledHand}}));
    after(0.8, "compare");
    // The waits add up from the result: back at 0.8 + 5.7 = 6.5 seconds, middle at 12, front at
    // 17.5.
    after(5.7, "back");
    after(5.5, "middle");
    after(5.5, "front");
    after(3.5, "sweep");
    after(3.3, "shot");
    after(0.8, "scoop");
    after(7.4, "money");
    after(1.3, "paid");
}

TEST_P(MauBinhGallery, FoulAndSpecialHand) {
    arrange(fouledHand);
    bench.press(slot(1));
    // The card stays in the hand for the picture; the cancel below puts it down before the next
    // deal.
    bench.move(slot(9) + engine::Point{30, 40});
    after(0.1, "foul");
    bench.cancel();
    arrange(dragonHand);
    after(0.1, "declare");
    say(result({{"an", dragonHand}, {"binh", strongHand}, {"chi", fouledHand}, {"dung", fairHand}},
               1'000'000));
    after(3.5, "special");
    after(3, "verdicts");
}

TEST_P(MauBinhGallery, JackpotAtATableOfTwo) {
    sitDown({"an", "binh"});
    arrange(strongHand);
    sayOf("an", "fsc");
    after(1, "two_submitted");
    view().showJackpotWin("binh", 5'000'000);
    after(1, "jackpot_win");
    bench.run(1.2);
    say(result({{"an", strongHand}, {"binh", weakHand}}));
    after(15.5, "two_front");
    after(3.3, "two_shot");
}

TEST_P(MauBinhGallery, WatchingAFullTable) {
    snapshot("vtable", fullTable(), "'T': 30, ");
    after(3, "watching");
}

TEST_P(MauBinhGallery, Popups) {
    view().showRule();
    after(0.6, "rules");
    bench.tap(CFS("binh_special_hands"));
    after(0.1, "rules_special");
    bench.tap(CFS("binh_bonus_points"));
    bench.tap(CFS("binh_middle_hand"));
    after(0.1, "rules_bonus");
    // The rules have to be gone before the jackpot sign beneath them can be tapped.
    GameUIManager::livePopup(POPUP_TYPE::BINH_RULE)->onBack();
    bench.run(1);

    config().listJackPot = {
        std::make_shared<JackPotItem>(JackPotItem{8044, {100, 1'000, 10'000}, {50'000, 500'000, 5'000'000}})};
    for (const char* name : {"Sokha", "A player with a very long name", "Dara"}) {
        // The long name gets an amount of ten digits, so one row tries the widest text in both
        // columns.
        lists().listHistoryJackpot.push_back(std::make_shared<HistoryJackpot>(HistoryJackpot{
            1, name, 1, 100, name[0] == 'A' ? 5'000'000'000 : 50'000, 1'700'000'000'000, 0, ""}));
    }
    bench.tap(view().spJackpot->place());
    after(0.6, "jackpot");
    bench.tap(CFS("history"));
    after(0.1, "jackpot_history");
}
