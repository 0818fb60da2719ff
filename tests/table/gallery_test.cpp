// Tables as pictures.
#include "tests/support/gallery.h"
#include "engine/application.h"
#include "network/records.h"
#include "table/PlayerView.h"
#include "table/bets/BoxBetMoney.h"
#include "table/bets/Chip.h"
#include "table/bets/NodeMucCuoc.h"
#include "table/cards/BoxNameKitCard.h"
#include "table/cards/Card.h"
#include "table/cards/CardLayout.h"
#include "table/cards/Card_India.h"
#include "table/chat/ChatHistory.h"
#include "table/chat/QuickChat.h"
#include "table/view/GuideView.h"
#include "table/view/InvitePlayerView.h"
#include "tests/support/table_fixture.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// sitAll seats them in this order, so a test has to seat enough players for the names it uses:
// "dung" needs four and "linh" all nine.
const std::vector<std::string> everyone = {"an",    "binh", "chi",   "dung", "em",
                                           "giang", "hoa",  "khanh", "linh"};

class TableGallery : public GalleryOf<TableFixture> {
protected:
    TableGallery() : GalleryOf("table", screen(), GetParam().language) {}

    // The count must not exceed the nine names, or the range runs past the end of the list.
    void sitAll(int count) { sit({everyone.begin(), everyone.begin() + count}); }
};

// A suite of its own, so that its tests run with the two narrow editions below and not with the
// ones of TableGallery.
class NarrowTableGallery : public TableGallery {};

}  // namespace

INSTANTIATE_TEST_SUITE_P(TableFixture, TableGallery, editions(), editionName);
INSTANTIATE_TEST_SUITE_P(TableFixture, NarrowTableGallery,
                         testing::Values(Edition{"EN", 960}, Edition{"KH", 960}), editionName);

// Every number of players at the largest table, and the other tables full.
TEST_P(TableGallery, Seats) {
    const auto show = [this](int gameId, int players) {
        open(gameId);
        sitAll(players);
        // A player alone at the table has the turn himself, since "binh" sits down only as the
        // second.
        table->setTurn(players > 1 ? "binh" : "an", nullptr, 6);
        bench.run(1);
        picture(format("%d_%d", gameId, players));
    };
    for (int players = 1; players < 9; ++players) show(8802, players);
    for (const int gameId : {8802, 8803, 8808, 8813, 9009, 8044, 9500, 9501, 1111}) {
        // No more than nine, as there are no more names to seat.
        show(gameId, std::min(int(gameRow(gameId).seats.size()), 9));
    }
}

TEST_P(TableGallery, Talk) {
    open(8802);
    sitAll(9);
    tellMore(
        R"({"evt": "chattable", "Name": "chi", "NName": "", "Data": "Good evening everybody!", "T": ""})");
    // Long enough to need several rows, beside the short line above, so that the picture shows
    // both sizes.
    tellMore(
        R"({"evt": "chattable", "Name": "khanh", "NName": "", "Data": "A long line of chat that needs more than one row to be read", "T": ""})");
    tellMore(R"({"evt": "chattable", "Name": "an", "NName": "", "Data": "", "T": "*e3"})");
    bench.run(0.5);
    picture("talk");
    tellMore(R"({"evt": "chattable", "Name": "hoa", "NName": "", "Data": "Nice one", "T": ""})");
    // Thrown a quarter of a second apart, so one picture catches three stages: 0.75, 0.5 and 0.25
    // seconds after their start in the first, and 0.8 seconds more for each in the second.
    for (const char* code : {"*f0", "*f1", "*f4"}) {
        tellMore(
            format(R"({"evt": "chattable", "Name": "dung", "NName": "linh", "Data": "", "T": "%s"})", code));
        bench.run(0.25);
    }
    picture("throw1");
    bench.run(0.8);
    picture("throw2");
    table->addDealer();
    table->sayAsDealer("The bank held", {1, 14, 40}, true);
    bench.tap(table->btnShowExtra.get());
    tellMore(R"({"evt": "tip", "N": "hoa", "AGTip": 500})");
    bench.run(1.6);
    picture("tip1");
    bench.run(1.4);
    picture("tip2");
    table->sayAsDealer("The bank held", {1, 14, 40}, true);
    // Khmer puts signs above and below its letters, so these names show whether the line is high
    // enough. The long Latin name and an amount beyond 32 bits show whether it is wide enough.
    table->getPlayer("chi")->view->setName(std::string("ស្រីពេជ្រ ខ្ញុំ"));
    table->getPlayer("em")->view->setName(std::string("ហ៊ុំ សុវណ្ណី"));
    table->getPlayer("hoa")->view->setName(std::string("Sopheap Chantrea"));
    table->getPlayer("hoa")->view->setMoney(12'345'678'900);
    table->setTurn("binh", nullptr, 2);
    bench.run(1.7);
    picture("names");
    table->onChatClick(nullptr);
    bench.run(0.5);
    picture("chat0");
    // The tab that is open from the start is already in chat0.
    for (const int tab : {1, 2}) {
        table->quickChat->onClickTab(table->quickChat->tabButtons[tab]);
        bench.run(0.3);
        picture(format("chat%d", tab));
    }
    // A second table with only two players, to show an emotion and a line of chat at another seat
    // and in another layout.
    open(8803);
    sitAll(2);
    tellMore(R"({"evt": "chattable", "Name": "binh", "NName": "", "Data": "", "T": "*e1"})");
    tellMore(R"({"evt": "chattable", "Name": "binh", "NName": "", "Data": "Nice one", "T": ""})");
    bench.run(0.5);
    picture("talk_left");
}

TEST_P(TableGallery, Money) {
    open(8044);
    sitAll(4);
    std::vector<Point> places = table->getViewPos();
    table->setAnimationWinLose(places);
    // One of each kind, and each at another seat, so that a single picture shows all three without
    // one covering another.
    table->listAnimWin[0]->setVisible(true);
    table->listAnimLose[1]->setVisible(true);
    table->listAnimDraw[2]->setVisible(true);
    table->setPot(1'234'567);
    table->setJackPot(98'765'432'100);
    table->showEffectWhenFinish(places[0], 12'500);
    table->showEffectWhenFinish(places[1], -7'000);
    table->getPlayer("dung")->updateMoney(25'000, true);
    // The chips start from seats 0, 1, 2, 3, 0 and 1 and land side by side, from 0.45 to 0.55 of
    // the width, so that they don't hide each other.
    for (int i = 0; i < 6; ++i)
        table->flyChipToTable(places[i % 4], ui::at(0.45f + 0.02f * i, 0.5f), 5'000, true);
    // The same flights after 0.35, 0.7 and 1.05 seconds.
    for (const char* frame : {"1", "2", "3"}) {
        bench.run(0.35);
        picture(std::string("money") + frame);
    }
    table->flyChipToPlayerWin(places[0], 0.2f, true);
    bench.run(0.6);
    picture("money4");
    table->showJackpotWin("chi", 1'000'000);
    bench.run(0.8);
    picture("jackpot");
}

TEST_P(TableGallery, Menus) {
    open(9500);
    sitAll(5);
    table->showGroupMenu();
    bench.run(0.4);
    picture("menu");
    table->onClickRule();
    bench.run(1);
    picture("guide");
    // The guide has to go first, or it would still be open in the picture of the invitations.
    GuideView::getInstance()->onBack();
    table->onInviteClick(nullptr);
    for (auto& name : everyone) {
        auto player = std::make_shared<InviteData>();
        player->name = name;
        player->displayName = name == "chi" ? "A player with a very long name" : "Player " + name;
        player->ag = 1'234'567;
        InvitePlayerView::getInstance()->listInviteData.push_back(player);
    }
    // Called once the list is full, so that the view has all nine players to show.
    InvitePlayerView::getInstance()->reloadData();
    bench.run(1.2);
    picture("invite");
}

TEST_P(TableGallery, Cards) {
    open(9009);
    table->stateGame = GameView::WAITING;
    CardList cards;
    for (const int code : {13, 12, 24, 37, 52, 9, 30, 40, 1, 0}) {
        const auto card = Card::create(0.67f);
        card->setScale(1, false);
        card->setTextureWithCode(code);
        table->add(card, {0, 560});
        cards.push_back(card);
    }
    // The cards were all added at one place and are only spread out here, 50 apart from x = 110.
    LogicManager::sortPosViewCard(cards, 1.05f, {110, 560}, 50);
    // One card with a border and one darkened, between plain ones to compare them with.
    cards[1]->setVisibleBorder(true);
    cards[2]->setDark(true);
    CardList fan;
    for (const int code : {60, 61, 5}) {
        const auto card = Card_India::create(0.67f);
        card->setScale(1, false);
        card->setTextureWithCode(code);
        // Only the card with code 5 is marked this way, while the joker mark is set on all three.
        card->setIsEat(code == 5);
        card->setJoker(true);
        table->add(card, {300, 250});
        fan.push_back(card);
    }
    LogicManager::sortPosViewCard_Shape(fan, 150, {260, 200}, 50);
    for (int i = 0; i < 4; ++i) {
        const auto card = Card::create(1);
        // Gives the codes 7, 22, 37 and 26, at x = 560, 730, 900 and 1070.
        card->setTextureWithCode(i == 3 ? 26 : 7 + 13 * i + 2 * i);
        card->setCardSlideTop();
        table->add(card, {560.f + 170 * i, 340});
    }
    const auto ribbon = BoxNameKitCard::create();
    ribbon->updateWithKitCard(readCards({10, 11, 12}, CardReading::standard));
    table->add(ribbon, {560, 160});
    const auto bet = BoxBetMoney::create();
    bet->setValue(2'500'000);
    table->add(bet, {800, 160});
    bench.run(0.5);
    picture("cards");
}

TEST_P(TableGallery, Chips) {
    for (const int game : {8803, 1111, 8813}) {
        open(game);
        sitAll(3);
        const auto selector = NodeMucCuoc::create();
        table->add(selector, game == 1111 ? ui::at(0.5f, 0.2f) : Point());
        for (int i = 0; i < 19; ++i) {
            // Reads the first 18 amounts, so the list must have at least that many. The nineteenth
            // chip gets an amount by hand.
            const int64_t amount = i < 18 ? chips::amounts[i] : 150;
            // Ten chips in the first row and nine in the second: number 12 stands at x = 300 + 70
            // * 2 = 440 and y = 380.
            table->add(Chip::createWithValue(amount, 0, "an"),
                       {300.f + 70 * (i % 10), i < 10 ? 470.f : 380.f});
        }
        bench.run(0.3);
        picture(format("chips%d", game));
    }
}

TEST_P(NarrowTableGallery, AmountsAreNeverCut) {
    open(8802);
    sitAll(1);
    const auto expectSaid = [this](int64_t amount) {
        // The newest line is the last row, and its text is the last child there. So this must be
        // called right after the dealer has spoken, before anything else is added.
        const auto& rows = table->chatHistory->listMess->rows();
        const std::string& line = as<Label>(rows.back()->children().back().get())->text();
        // Looks for the plain digits: 19000 has to be there in full, and a shortened or grouped
        // form would fail.
        EXPECT_NE(line.find(std::to_string(amount)), line.npos) << line;
    };
    // A common amount, and one of thirteen wide digits for the worst case.
    for (const int64_t amount : {19'000ll, 8'888'888'888'888ll}) {
        table->sayAsDealer(format(CFS("shan2_you_jointable"), amount));
        expectSaid(amount);
        picture(format("greeting%lld", amount));
        const std::string name = "Sopheap Chantrea", longName = name + " of the " + name + " family";
        for (const std::string& text :
             {format(CFS("shan2_you_win"), amount), format(CFS("shan2_you_lost"), amount),
              format(CFS("shan2_other_win"), longName, amount),
              format(CFS("shan2_other_win"), name, amount)}) {
            // Each of the four texts is checked through the history, but the picture is taken only
            // after the last one, with the shorter name.
            table->sayAsDealer(text, {1, 2, 3, 14, 15}, false);
            expectSaid(amount);
        }
        bench.run(0.3);
        picture(format("win%lld", amount));
    }

    table->onInviteClick(nullptr);
    // A name that is long, one of few but very wide letters, and a short one, each beside the
    // widest amount.
    for (const char* name : {"A player with a very long name", "WWWWWWWWWWWW", "An"}) {
        const auto player = std::make_shared<InviteData>();
        player->name = player->displayName = name;
        player->ag = 8'888'888'888'888;
        InvitePlayerView::getInstance()->listInviteData.push_back(player);
    }
    InvitePlayerView::getInstance()->reloadData();
    for (auto& row : InvitePlayerView::getInstance()->listView->rows()) {
        const auto& parts = row->children();  // picture, name, chips, line, button
        // Both boxes lie in the same row, so their edges can be compared directly: the name has to
        // end before the button starts.
        EXPECT_LE(parts[1]->box().right(), parts.back()->box().left());
        const auto& chips = parts[2]->children();
        EXPECT_GE(chips[1]->box().left(), chips[0]->box().right());
        // The amount's box is measured within its parent, so it is held against the parent's width
        // and not against the edge of a neighbour.
        EXPECT_LE(chips[1]->box().right(), parts[2]->width());
    }
    bench.run(1);
    picture("invite");
}
