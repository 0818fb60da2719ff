// Money, chips, cards and counters as the player sees them.
#include "network/records.h"
#include "table/bets/BoxBetMoney.h"
#include "table/bets/Chip.h"
#include "table/bets/NodeMucCuoc.h"
#include "table/cards/Card_India.h"
#include "table/view/InvitePlayerView.h"
#include "table/view/layers.h"
#include "tests/support/table_fixture.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

class Money : public testing::Test, public TableFixture {
protected:
    // Joins the visible labels in list order. A hidden place adds nothing, so unused leading
    // places leave no trace in the text.
    static std::string shown(const std::vector<Weak<Label>>& digits) {
        std::string text;
        for (auto& digit : digits) text += digit->isVisible() ? digit->text() : "";
        return text;
    }
    // Reads the label and not the player's money, which can differ while the number rolls. The
    // player must be seated and have a view.
    std::string purse(const std::string& name) { return table->getPlayer(name)->view->moneyLabel->text(); }
};

}  // namespace

// updateMoney() takes the new total, not the change: going from 1,000,001 to -500 shows
// -1,000,501. What is kept and displayed afterwards stops at 0.
TEST_F(Money, RollsToWhatIsThereAndNeverBelowNothing) {
    open(8802);
    sit({"an", "binh"});
    Player* const binh = table->getPlayer("binh");
    binh->updateMoney(1'000'000, true);
    // Too short for the first roll to end, so the second has to take over from it.
    bench.run(0.1);
    binh->updateMoney(1'000'001, false);
    bench.run(3);
    EXPECT_EQ(purse("binh"), "1,000,001");
    binh->updateMoney(-500, true);
    EXPECT_TRUE(bench.shows("-1,000,501"));
    bench.run(3);
    EXPECT_EQ(purse("binh"), "0");
    EXPECT_EQ(binh->money, 0);
}

TEST_F(Money, WonOrLostLiesBetweenCardsAndPanelsAndGoesWithItsSeat) {
    open(8802);
    sit({"an", "binh"});
    PlayerView* const view = table->getPlayer("binh")->view;
    view->effectChangeMoney(70);
    // The second amount replaces the first instead of lying over it.
    view->effectChangeMoney(80);
    bench.run(0.5);
    EXPECT_FALSE(bench.shows("+70"));
    // The amount hangs in a layer of the table, not in the seat's own view, so it has to be
    // searched for among the table's children.
    const auto layer =
        std::ranges::find_if(table->children(), [](auto& node) { return node->child("amount"); });
    ASSERT_NE(layer, table->children().end());
    const Node* const amount = (*layer)->child("amount");
    EXPECT_GT((*layer)->z(), layers::results);
    EXPECT_LT((*layer)->z(), layers::menu);
    // A global z other than 0 would lift it out of the order that its layer gives it.
    EXPECT_EQ(amount->globalZ(), 0);

    view->setPlace({500, 300});
    bench.step();
    // The amount's place is given in the name bar's coordinates, although it is no child of the
    // bar. Both are therefore compared in world coordinates, one step after the seat has moved.
    EXPECT_LT(distance(amount->worldPlace(), view->nameBar->toWorld(amount->place())), 0.5f);
    EXPECT_TRUE(bench.shows("+80"));
    table->removePlayer("binh", false);
    // Since the layer belongs to the table, removing the seat does not take it along by itself; it
    // needs this step to notice.
    bench.step();
    EXPECT_FALSE(bench.shows("+80"));
}

TEST_F(Money, SetDuringARollStays) {
    open(8802);
    sit({"an", "binh"});
    table->me->updateMoney(900'000, false);
    bench.steps(5);
    EXPECT_NE(purse("an"), "900,000") << "it rolls";
    // The new snapshot says 5,000 while the label is still on its way to 900,000. If the old roll
    // went on, it would overwrite the newer amount.
    sit({"an", "binh"});
    bench.run(2);
    EXPECT_EQ(purse("an"), "5,000");
}

TEST_F(Money, FitsTheSeatWhileItRollsAndAfterwards) {
    open(8044);
    sit({"an", "binh"});
    const PlayerView* const view = table->me->view;
    table->me->updateMoney(987'654'321'000, false);
    // The width is checked in each frame, because the text grows during the roll and could stick
    // out before the end.
    for (int frame = 0; frame < 60; ++frame) {
        bench.step();
        ASSERT_LT(view->moneyLabel->box().size.width, view->nameBar->width()) << frame;
    }
    table->me->updateMoney(5, false);
    bench.run(1);
    EXPECT_EQ(purse("an"), "5");
    // The shrinking must be undone once a short number fits again.
    EXPECT_EQ(view->moneyLabel->scale(), 1);
}

// Amounts at the ends of the 64-bit range must be bounded before they are added: INT64_MAX plus
// INT64_MAX would overflow. The account and the purse at the table are both held to the same
// limit.
TEST_F(Money, FromTheServerStaysWithinBounds) {
    open(8802);
    tell("stable", R"({"M": 9223372036854775807, "T": 10000000, "ArrP": [)" + seat("an", INT64_MAX) + "]}");
    session.user->ag = INT64_MAX;
    tellMore(R"({"evt": "am", "N": "an", "M": 9223372036854775807})");
    bench.run(3);
    EXPECT_EQ(table->me->money, bounded::mostChips);
    EXPECT_EQ(session.user->ag, bounded::mostChips);
    EXPECT_EQ(table->turnTime, bounded::mostSeconds);
    // The lowest 64-bit number, twice in a row, has to end at 0 and not wrap round to a fortune.
    for (int i = 0; i < 2; ++i) tellMore(R"({"evt": "am", "N": "an", "M": -9223372036854775808})");
    bench.run(3);
    EXPECT_EQ(purse("an"), "0");
    EXPECT_EQ(session.user->ag, 0);
}

TEST_F(Money, ACardFlippedDuringItsFlipComesBackToItsWidth) {
    open(8802);
    const auto card = Card::create(0.8f);
    table->add(card);
    const float width = card->scaleX();
    card->setTextureWithCodeWithFlip(5);
    // The first flip is caught halfway, while the card is narrowed. A second flip that took this
    // width for the full one would leave the card thin.
    bench.run(0.08);
    card->setTextureWithCodeWithFlip(6);
    bench.run(0.5);
    EXPECT_FLOAT_EQ(card->scaleX(), width);
    EXPECT_EQ(card->code, 6);
}

// An "am" amount is applied after a delay, and by then its player may have left. Mine must still
// arrive: 5,000 + 500 at the table and 12,345 + 500 in the account.
TEST_F(Money, FromTheServerGoesToWhoStillSitsThere) {
    open(9009);
    sit({"an", "binh", "chi"});
    for (const char* name : {"an", "binh"}) {
        tellMore(format(R"({"evt": "am", "N": "%s", "M": 500})", name));
    }
    tellMore(R"({"evt": "ltable", "Name": "binh"})");
    // The pending amounts must not depend on actions of the table, or this call would lose them.
    table->stopActions();  // as games do when a round ends
    bench.run(2.1);
    EXPECT_EQ(table->me->money, 5'500);
    EXPECT_EQ(session.user->ag, 12'845);
}

TEST_F(Money, CountersShowTheirDigitsAndPulseFromTheFirstThatChanged) {
    open(8044);
    table->setPot(0);
    EXPECT_EQ(shown(table->listPotDigit), "0");
    EXPECT_EQ(shown(table->listPotComma), "");
    const float middle = table->listPotDigit[9]->place().x;
    table->setPot(1'230);
    // The number is centred: the midpoint between its first and last digit, places 6 and 9, is
    // where the single 0 stood.
    EXPECT_NEAR((table->listPotDigit[6]->place().x + table->listPotDigit[9]->place().x) / 2, middle, 0.01);
    bench.run(1);
    table->setPot(1'240);
    EXPECT_EQ(shown(table->listPotDigit), "1240");
    EXPECT_EQ(shown(table->listPotComma), ",");
    bench.run(0.2);
    // From 1230 to 1240 the first digit to change is at place 8, so 8 and 9 pulse and place 7 does
    // not grow.
    EXPECT_LT(table->listPotDigit[7]->scale(), 1);
    EXPECT_GT(table->listPotDigit[8]->scale(), 1);
    EXPECT_GT(table->listPotDigit[9]->scale(), 1);
    table->setPot(123'456'789'012);  // more than it has places for
    // There are ten places. A number of twelve digits shows as ten nines, not as a part of its
    // digits that would look like a smaller pot.
    EXPECT_EQ(shown(table->listPotDigit), "9999999999");
    table->setPot(-5);
    EXPECT_EQ(shown(table->listPotDigit), "0");

    table->setJackPot(77);
    EXPECT_EQ(shown(table->listJackpotDigit), "77");
    open(9009);
    // This game has no jackpot node, so the call has to do nothing.
    table->setJackPot(77);
    EXPECT_FALSE(table->spJackpot);
}

TEST_F(Money, ChipsFlyToTheWinnerOnce) {
    open(8802);
    int done = 0;
    const auto count = [&] { ++done; };
    // With no chips on the table the callback still runs, and at once; a caller that waits for it
    // would otherwise hang.
    table->flyChipToPlayerWin({}, 0, false, count);
    EXPECT_EQ(done, 1);
    for (int i = 0; i < 3; ++i) table->flyChipToTable({0, 0}, {300, 400}, 500, true, count);
    bench.run(0.6);
    // Each of the three chips calls back when it lands: 1 + 3 = 4. The payout below calls once for
    // all of them together.
    EXPECT_EQ(done, 4);
    // Holding a reference keeps the chip alive, so that its missing parent can be checked after it
    // was removed.
    const Ref<Chip> chip = table->listChip[0];
    EXPECT_EQ(chip->place(), Point(300, 400));
    table->flyChipToPlayerWin({600, 600}, 0.2f, false, count);
    bench.run(0.7);
    EXPECT_EQ(done, 5);
    EXPECT_FALSE(chip->parent());
}

TEST_F(Money, AllInIsWhatIHaveAtTheTable) {
    EXPECT_EQ(Chip::getMoney(chips::allIn), 12'345);
    open(8813);
    sit({"an"});
    EXPECT_EQ(Chip::getMoney(chips::allIn), 5'000);
    EXPECT_EQ(Chip::createWithValue(100, 2, "an")->sprite->pictureName(), "img/chip/5.png");
    EXPECT_EQ(Chip::createWithValue(150, 2, "an")->amountLabel->text(), "150");

    const auto selector = NodeMucCuoc::create();
    bench.add(selector);
    int chosen = 0;
    selector->setCallBack([&] { ++chosen; });
    selector->onClickBtn(selector->chipButtons[2]);
    EXPECT_EQ(selector->getSelectedGold(), 1'000);
    // Changing the row keeps the chosen position, not the amount: the third chip was worth 1,000
    // and is now worth 10. The callback runs for this too, hence two calls.
    selector->updateValueCasinoCoins(99);
    EXPECT_EQ(selector->getSelectedGold(), 10);  // the same place in another row
    EXPECT_EQ(chosen, 2);
}

TEST_F(Money, ABetBoxHidesLaterUnlessANewBetCame) {
    open(8808);
    const auto box = BoxBetMoney::create();
    table->add(box);
    box->setValue(2'500);
    EXPECT_TRUE(bench.shows("2.5K"));
    box->setValue(0, true);
    EXPECT_TRUE(box->isVisible());
    // The new bet comes while the delayed hiding is still pending and must cancel it. The run of
    // 1.1 seconds lasts beyond that delay.
    box->setValue(700);
    bench.run(1.1);
    EXPECT_TRUE(box->isVisible());
    box->setValue(0);
    EXPECT_FALSE(box->isVisible());
}

TEST_F(Money, ACardTurnsOverAtItsSizeAndThenCalls) {
    open(9009);
    const auto card = Card::create(0.67f);
    table->add(card, {400, 300});
    // The factor counts twice: 0.67 * 0.67 = 0.4489.
    EXPECT_NEAR(card->scale(), 0.4489f, 1e-4);
    card->setScale(1, false);
    bool isTurned = false;
    // The flag is read inside the callback, which proves that the face is already showing when the
    // callback runs.
    card->setTextureWithCodeWithFlip(13, [&] { isTurned = card->numberSprite->isVisible(); });
    EXPECT_TRUE(card->backSprite->isVisible());
    bench.run(0.3);
    EXPECT_TRUE(isTurned);
    EXPECT_EQ(card->getScale(true), 1);
    EXPECT_EQ(card->number, 14);
    // Codes outside 1 to 52 have no face. Sliding such a card must not reveal a suit left over
    // from the code before it.
    for (const int code : {0, 53, -1}) {
        card->setTextureWithCode(code);
        card->setCardSlideTop();
        EXPECT_FALSE(card->bigSuitSprite->isVisible()) << "peeled open";
        EXPECT_TRUE(card->backSprite->isVisible());
    }
    const auto joker = Card_India::create(1);
    joker->setTextureWithCode(61);
    EXPECT_TRUE(joker->isJoker);
    EXPECT_EQ(joker->encodeCard(), 61);
    // A card can be given a new code, so the joker mark has to be cleared again.
    joker->setTextureWithCode(0);
    EXPECT_FALSE(joker->isJoker);
}

TEST_F(Money, PlayersFromTheLobbyAreInvitedOnce) {
    open(9009);
    sit({"an"});
    bench.tap(table->listInviteButton[0].get());
    // The popup has a single instance, so the entries can be put into its data before the rows are
    // built from it.
    auto& players = InvitePlayerView::getInstance()->listInviteData;
    for (const int id : {11, 12, 13}) {
        players.push_back(std::make_shared<InviteData>());
        players.back()->id = id;
        players.back()->name = "p" + std::to_string(id);
    }
    InvitePlayerView* const popup = InvitePlayerView::getInstance();
    popup->reloadData();
    bench.run(1.1);
    // The second row is player 12, and its last child is the invite button.
    bench.tap(popup->listView->rows()[1]->children().back());
    EXPECT_EQ(sent.last("ivp"), R"({"evt":"ivp","T":1,"OID":12,"AG":100})");
    EXPECT_EQ(popup->listView->rowCount(), 2);
    popup->reloadData();
    // Building the rows anew must not bring back the player who was just invited.
    EXPECT_EQ(popup->listView->rowCount(), 2);
    bench.tap(CFS("invite_refresh"));
    EXPECT_EQ(popup->listView->rowCount(), 0);
}
