// My hand: picking, moving and sorting cards, also while events take some of them away.
#include "tests/games/tienlen/table_fixture.h"

namespace {

struct Hand : testing::Test, TienLenTable {
    void start(const std::string& cards, const std::string& first = "an") {
        sitDown({"an", "binh", "chi"});
        deal(cards, first);
        bench.run(5);
        ASSERT_FALSE(view().handBusy);
    }
    std::string cards() {
        std::string text;
        for (auto& card : table->me->cards) text += (text.empty() ? "" : " ") + card->logResourceName();
        return text;
    }
    // Each card lies at its place, and the later ones lie above.
    void expectTidy() {
        bench.run(0.6);
        const CardList& cards = table->me->cards;
        for (size_t i = 0; i < cards.size(); ++i) {
            const engine::Point place = cards[i]->place();
            EXPECT_NEAR(place.x - cards[0]->place().x, 67.5 * double(i), 0.1) << i;
            EXPECT_NEAR(place.y, cards[i]->isSelected ? 124.5 : 94.5, 0.1) << i;
            EXPECT_EQ(cards[i]->opacity(), 255);
            EXPECT_GT(cards[i]->z(), i > 0 ? cards[i - 1]->z() : 0);
        }
        EXPECT_EQ(view().playButton->isEnabled(), !raised().empty());
    }
    void drag(const std::string& face, float way, int frames = 8) {
        const engine::Point start = spotOn(mine(face));
        bench.press(start);
        for (int i = 1; i <= frames; ++i)
            bench.move(start + engine::Point{way * float(i) / float(frames), 0});
        bench.lift();
    }
    void tap(const engine::Weak<engine::Button>& button) { bench.tap(button.get()); }
};

}  // namespace

TEST_F(Hand, IsPickedCardByCardOnAFreeTable) {
    start("3s 4c 4d 9h 2s");
    EXPECT_EQ(cards(), "2 bich 3 bich 4 tep 4 ro 9 co");
    expectTidy();
    for (const char* face : {"4c", "9h", "3s"}) tapCard(face);
    EXPECT_EQ(raised(), "3 bich 4 tep 9 co");
    expectTidy();
    bench.tap(mine("4c")->toWorld({10, -15}));  // below a raised card lies still that card
    EXPECT_EQ(raised(), "3 bich 9 co");
    tap(view().playButton);
    EXPECT_EQ(sent.last("dc"), R"({"evt":"dc","arr":[2,47],"roundCount":0})");
    EXPECT_EQ(raised(), "3 bich 9 co") << "they wait for the server";
}

TEST_F(Hand, ProposesWhatBeatsTheTable) {
    start("9s 10s 10c 10h 2s", "binh");
    play("binh", "9c 9d", "chi");
    play("chi", "Js Jd", "an");
    tapCard("10s");
    EXPECT_EQ(raised(), "10 bich");
    tapCard("10c");
    EXPECT_EQ(raised(), "10 bich 10 tep") << "a second tap adds its own card only";
    tapCard("10c");
    tapCard("10s");
    tap(view().passButton);
    pass("an", "binh");
    play("binh", "9c 9d", "an");
    tapCard("10s");
    EXPECT_EQ(raised(), "10 bich 10 co");
    expectTidy();
}

TEST_F(Hand, IsPutInOrderByDragging) {
    const struct {
        const char* face;
        float way;
        int frames;
        const char* result;
    } cases[] = {
        {"3s", 150, 8, "4 tep 5 ro 3 bich 6 co 7 bich"},
        {"7s", -500, 8, "7 bich 4 tep 5 ro 3 bich 6 co"},  // as far as the first place
        {"7s", 500, 1, "4 tep 5 ro 3 bich 6 co 7 bich"},   // in one go
        {"5d", 20, 4, "4 tep 5 ro 3 bich 6 co 7 bich"},    // a tap with a shaky finger
    };
    start("3s 4c 5d 6h 7s");
    for (auto& one : cases) {
        drag(one.face, one.way, one.frames);
        EXPECT_EQ(cards(), one.result);
        expectTidy();
    }
    EXPECT_EQ(raised(), "5 ro");

    // There and back again is no tap.
    const engine::Point start = spotOn(mine("6h"));
    bench.press(start);
    bench.move(start - engine::Point{160, 0});
    bench.move(start + engine::Point{5, 0});
    bench.lift();
    EXPECT_EQ(raised(), "");
    expectTidy();
}

TEST_F(Hand, IsSortedInThreeWays) {
    start("3h 4c 5s 4s");
    for (const char* order :
         {"5 bich 4 tep 4 bich 3 co", "5 bich 4 bich 4 tep 3 co", "3 co 4 bich 4 tep 5 bich"}) {
        tapCard("5s");
        tap(view().sortButton);
        EXPECT_EQ(cards(), order);
        tap(view().sortButton);  // not while they move
        bench.tap(spotOn(mine("5s")));
        EXPECT_EQ(cards(), order);
        EXPECT_EQ(raised(), "");
        expectTidy();
    }
}

// My time is up, and the server plays for me, whatever I am doing.
TEST_F(Hand, EventsTakeCardsOutOfIt) {
    start("3s 4c 5d 6h 7s 8s 9s");
    bench.press(spotOn(mine("3s")));
    play("an", "3s", "binh");
    bench.lift();
    expectTidy();

    const engine::Point spot = spotOn(mine("5d"));
    bench.press(spot);
    bench.move(spot + engine::Point{100, 0});
    play("an", "4c", "binh");
    bench.move(spot + engine::Point{150, 0});
    play("an", "5d", "binh");
    bench.move(spot + engine::Point{200, 0});
    bench.lift();
    EXPECT_EQ(cards(), "6 co 7 bich 8 bich 9 bich");
    expectTidy();

    tap(view().sortButton);
    bench.run(0.1);
    play("an", "8s", "binh");
    EXPECT_FALSE(view().handBusy);
    bench.run(0.2);
    tapCard("9s");
    EXPECT_EQ(raised(), "9 bich");
    expectTidy();

    tap(view().sortButton);
    bench.run(0.1);
    deal("3s 4s", "an");       // the next round
    play("an", "3s", "binh");  // before its cards have come
    bench.run(5);
    EXPECT_FALSE(view().handBusy);
    tapCard("4s");
    EXPECT_EQ(raised(), "4 bich");
    expectTidy();
}
