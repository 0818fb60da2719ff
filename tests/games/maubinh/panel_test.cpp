// Arranging by hand and by button, and what the panel says about it.
#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "games/maubinh/BinhRuleView.h"
#include "resources/ResourceCatalogue.h"
#include "tests/games/maubinh/table_fixture.h"

namespace {

// Checks the arranging panel by touching it: selecting and dragging cards, swapping rows, the
// arrange button and the rules. Each panel test starts with two players and strongHand already
// open for sorting. Slots 0 to 2 are the front row, 3 to 7 the middle and 8 to 12 the back. Tests
// compare the order of the cards with the places where they lie, since the two could drift apart
// while cards move.
struct MauBinhPanel : testing::Test, BinhTable {
    MauBinhPanel() {
        sitDown({"an", "binh"});
        arrange(strongHand);
    }
    void tapSlots(std::initializer_list<int> slots) {
        for (const int number : slots) bench.tap(slot(number));
    }
    std::string rowTexts() {
        return view().frontRankLabel->text() + " | " + view().middleRankLabel->text() + " | " +
               view().backRankLabel->text();
    }
    void expectCardsInTheirSlots() {
        for (int i = 0; i < 13; ++i) EXPECT_LT(distance(table->me->cards[i]->place(), slot(i)), 0.01f) << i;
    }
};

}  // namespace

TEST_F(MauBinhPanel, TapsSelectUpToFiveCardsByColumn) {
    tapSlots({9, 4, 1, 8});
    // Sorted by column, then by row: slot 8 begins its row, while 1, 4 and 9 are all second in
    // theirs.
    EXPECT_EQ(view().selectedCards, (maubinh::Slots{8, 1, 4, 9}));
    bench.press(slot(8));
    bench.move(slot(8) + engine::Point{4, 0});  // no drag yet
    bench.lift();
    // A press that moves 4 units still counts as a tap, so slot 8 is deselected.
    EXPECT_EQ(view().selectedCards, (maubinh::Slots{1, 4, 9}));
    tapSlots({0, 2, 12});
    // Slots 0 and 2 fill the selection to five; the sixth tap starts a new one with slot 12 alone.
    EXPECT_EQ(view().selectedCards, maubinh::Slots{12});
    EXPECT_EQ(bench.all(IMG_GAME_MAUBINH_BORDER_CARD_PNG).size(), 1u);
    EXPECT_TRUE(view().autoFlag);
}

TEST_F(MauBinhPanel, ADroppedSelectionLandsInAscendingOrder) {
    tapSlots({11, 6});  // a king and a five, in one column
    bench.press(slot(6));
    bench.move(slot(1) + engine::Point{0, 100});
    EXPECT_EQ(view().targetSlots, (maubinh::Slots{1, 2}));
    bench.lift();
    bench.run(0.2);
    // The five takes slot 1 and the king slot 2, though the king was tapped first. The displaced
    // Qc and 4d go to the slots they left, 6 and 11.
    EXPECT_EQ(myHand(), "Qs 5s Kh 9s 9c 9d Qc 5c 10h Jh Qh 4d 9h");
    expectCardsInTheirSlots();
    EXPECT_TRUE(view().selectedCards.empty());
}

TEST_F(MauBinhPanel, CardsGoBackWhereThereIsNoRoom) {
    tapSlots({3, 4, 5, 6});
    // Four cards cannot fit into the front row of three.
    dragSlot(4, 1);
    bench.press(slot(12));
    bench.move({50, 300});
    bench.cancel();
    EXPECT_EQ(myHand(), strongHand);
    expectCardsInTheirSlots();
    // The order is as dealt, but dragging alone ends the untouched state.
    EXPECT_FALSE(view().autoFlag);
}

TEST_F(MauBinhPanel, TellsRanksBonusesAndFouls) {
    EXPECT_EQ(rowTexts(), "3: Pair | 2: Full house +2 | 1: Straight flush +5");
    EXPECT_NE(table->me->cards[0]->color(), table->me->cards[2]->color());
    bench.tap(view().swapRowsButton.get());
    bench.tap(view().swapRowsButton.get());  // too soon
    bench.run(0.4);
    EXPECT_EQ(myHand(), "Qs Qc 4d 10h Jh Qh Kh 9h 9s 9c 9d 5s 5c");
    // The straight flush now lies in the middle above the full house, so the foul text replaces
    // the rank texts.
    EXPECT_EQ(rowTexts(), " | " + CFS("binh_lung") + " | ");
    EXPECT_EQ(bench.all(IMG_GAME_MAUBINH_ICON_X_PNG), std::vector<engine::Node*>{view().rowCheckIcons[1]});
    EXPECT_EQ(table->me->cards[3]->color(), engine::colors::gray);
    EXPECT_FALSE(view().backFlash->isVisible());

    // The middle full house keeps its +2 from the first three entries; the back straight flush
    // loses its +5 because its entry is gone.
    view().bonusScores.resize(3);
    bench.tap(view().swapRowsButton.get());
    EXPECT_EQ(rowTexts(), "3: Pair | 2: Full house +2 | 1: Straight flush");
    EXPECT_FALSE(bench.shows(IMG_GAME_MAUBINH_ICON_X_PNG));
    EXPECT_TRUE(view().backFlash->isVisible());
}

TEST_F(MauBinhPanel, TheArrangeButtonMendsAFoulAlsoWhileCardsMove) {
    arrange(fouledHand);
    for (int i = 0; i < 3; ++i) bench.tap("Arrange");
    bench.run(0.3);
    EXPECT_TRUE(maubinh::isValidOrder(valuesOf(table->me->cards)));
    // Interrupted moves must not lose or double a card. Which valid order comes out is left open.
    EXPECT_TRUE(std::ranges::is_permutation(valuesOf(table->me->cards), hand(fouledHand)));
    expectCardsInTheirSlots();
}

TEST_F(MauBinhPanel, TheRulesLieAboveItAndListThisTablesPoints) {
    view().showRule();
    bench.run(0.5);
    tapSlots({5});
    EXPECT_TRUE(view().selectedCards.empty());
    bench.tap("Special hands");
    EXPECT_TRUE(bench.shows("Grand dragon (x52)"));
    // The list is cut while the popup is open, so the next tab has to cope with the shorter one.
    view().instantWins.resize(1);
    bench.tap("Dragon");
    EXPECT_EQ(bench.all("Dragon").size(), 2u);
    bench.tap("Bonus");
    bench.tap("Middle row");
    EXPECT_TRUE(bench.shows("+2") && bench.shows("+8") && bench.shows("+10"));
    view().bonusScores.clear();
    bench.tap("Back row");
    EXPECT_FALSE(bench.shows(CFS("binh_rule_note_bonus_9")));
}

// At 4:3 the swap button would lie on the cards.
TEST(MauBinhNarrowScreen, EveryButtonCanBeReached) {
    BinhTable fixture({.width = 960});
    fixture.sitDown({"an", "binh"});
    // A special hand, because Declare is not shown for an ordinary one.
    fixture.arrange(dragonHand);
    BinhGameView& view = fixture.view();
    for (engine::Node* const button : std::initializer_list<engine::Node*>{
             view.swapRowsButton, view.arrangeButton, view.submitButton, view.declareButton}) {
        EXPECT_LE(button->box().right(), 960);
        // Heights grow upward: a button's top must stay at or under the lower edge of the last
        // card.
        EXPECT_LE(button->box().top(), view.sortCards.back()->box().bottom());
    }
}
