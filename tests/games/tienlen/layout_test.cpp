// Nothing on the table covers what a player has to read, on a tablet, a phone and a long phone.
#include "popups/social/SystemMessage.h"
#include "table/PlayerView.h"
#include "tests/games/tienlen/table_fixture.h"

namespace {

struct Places : testing::TestWithParam<int>, TienLenTable {
    Places() : TienLenTable({.width = GetParam()}) {}

    static engine::Rect areaOf(const engine::Node* node) {
        const engine::Rect box = node->box();
        const engine::Point corner = node->parent()->toWorld(box.origin);
        return {corner, box.size};
    }
    static bool isOver(const engine::Rect& one, const engine::Rect& other) {
        return one.left() < other.right() && other.left() < one.right() && one.bottom() < other.top() &&
               other.bottom() < one.top();
    }
    engine::Rect pictureOf(const std::string& name) {
        const engine::Size size = table->getPlayer(name)->view->avatar->size();
        return {placeOf(name) - size.centre(), size};
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(TienLen, Places, testing::Values(960, 1280, 1560));

TEST_P(Places, TheTickerCoversNothing) {
    sitDown({"an", "binh", "chi", "dung"});
    const engine::Rect ticker = areaOf(SystemMessage::getInstance()->child(6996));
    EXPECT_EQ(ticker.size.width, float(GetParam()) / 2);
    EXPECT_FALSE(isOver(ticker, areaOf(view().lbTableInfo.get())));
    EXPECT_FALSE(isOver(ticker, areaOf(view().btnChatBox.get())));
    EXPECT_FALSE(isOver(ticker, pictureOf("chi")));
}

TEST_P(Places, LongPlaysLieBesideTheirPlayers) {
    for (const std::string name : {"binh", "dung"}) {
        sitDown({"an", "binh", "chi", "dung"});
        deal("3s 4c 5d 6h 7s 7h 9c 10d Js Qh Ad 2c 2h", name);
        bench.run(6);
        play(name, "3c 4s 5c 6c 7c 8c 9s 10c Jc Qc Kc Ac", "an");
        bench.run(0.5);
        ASSERT_EQ(view().tableCards.size(), 12u);
        for (auto& card : view().tableCards) EXPECT_FALSE(isOver(areaOf(card), pictureOf(name))) << name;
    }
}

TEST_P(Places, AllCardsOfAWinAtOnceShow) {
    const std::string cards = "3c 4d 4h 5s 6s 8c 8d 9h 10s Jc Kd Kh As";
    sitDown({"an", "binh"});
    deal(cards, "an");
    bench.run(4);
    finish(result("an", 2, cards, 9000, 5200) + ", " + result("binh", -1, cards, 2400, -5200));
    bench.run(3);
    size_t shown = 0;
    for (auto& layer : table->children()) {
        for (auto& card : layer->children()) {
            if (!engine::as<Card>(card.get()) || !card->isVisible()) continue;
            ++shown;
            EXPECT_GE(areaOf(card).left(), 0);
            EXPECT_LE(areaOf(card).right(), GetParam());
        }
    }
    EXPECT_EQ(shown, 13u);
}

TEST_P(Places, TheNumbersOfCardsFollowWhoMovesToAnotherSeat) {
    const auto holding = [](const std::string& name, const std::string& cards) {
        return StringUtil::replaceAll(seat(name), "}", ", 'Arr': " + cards + "}");
    };
    say("{'evt': 'rjtable', 'data': {'M': 100, 'Id': 7, 'T': 15, 'roundCount': 4, 'CN': 'an', 'lp': '', "
        "'CardsInTurn': [], 'ArrP': [" +
        holding("binh", "[0, 0]") + ", " + holding("chi", "[0, 0]") + ", " + holding("an", codes("5d 3s")) +
        "]}}");
    bench.run(1);
    const engine::Point former = placeOf("binh");
    say("{'evt': 'jtable', 'data': " + seat("dung") + "}");
    bench.run(1);
    ASSERT_NE(placeOf("binh"), former);
    for (const std::string name : {"binh", "chi"}) {
        const engine::Rect number = areaOf(table->getPlayer(name)->view->cardCountBadge.get());
        EXPECT_FALSE(isOver(number, pictureOf(name))) << name;
        EXPECT_GE(number.left(), 0) << name;
        EXPECT_LE(number.right(), float(GetParam())) << name;
        EXPECT_LE(number.top(), 720) << name;
    }
}

TEST_P(Places, MyHandLiesBesideMySeatAndTheSortButton) {
    sitDown({"an", "binh"});
    deal("3s 4c 5d 6h 7s 7h 9c 10d Js Qh Ad 2c 2h", "an");
    bench.run(6);
    ASSERT_EQ(table->me->cards.size(), 13u);
    for (auto& card : table->me->cards) {
        EXPECT_FALSE(isOver(areaOf(card), pictureOf("an")));
        EXPECT_LE(areaOf(card).right(), areaOf(view().sortButton.get()).left() + 1);
    }
}
