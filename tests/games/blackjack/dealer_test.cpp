// The practice dealer: his rules, and what he tells and pays.
#include "practice/games/blackjack/rules.h"
#include "tests/games/blackjack/table_fixture.h"
#include "tests/support/protocol_client.h"

namespace {

namespace house = practice::blackjack;
namespace json = engine::json;

// Every card is as likely as any other, as in a shoe without end.
double chanceToBust(const house::Cards& cards) {
    // Ends the recursion: a hand on which the dealer stands is either bust, 1, or not, 0.
    if (!house::dealerDraws(cards)) return house::totalOf(cards) > house::best;
    double chance = 0;
    for (const int code : codesOf("2s 3s 4s 5s 6s 7s 8s 9s 10s As")) {
        house::Cards more = cards;
        more.push_back(code);
        // The ten stands for 10, jack, queen and king, so it counts 4 of 13 and every other value
        // 1.
        chance += chanceToBust(more) * (house::valueOf(code) == 10 ? 4 : 1) / 13;
    }
    return chance;
}

// One client at a practice table of game 9501. A test sets the shoe with betOn, waits for its
// turn, sends moves, lets the round end with playOut and then reads gain.
struct BlackJackDealer : testing::Test {
    BlackJackDealer() {
        an.signIn("an", "word", true, 9501);
        table = &room.openTable(*practice::gameRules(9501));
        an.join(*table);
        before = an.person().chips;
    }

    // Cards in the order in which they leave the shoe: mine, the dealer's, mine, his hidden one.
    void betOn(const std::string& cards) {
        ASSERT_TRUE(an.runUntil("start"));
        // Taken after the start and before the bet, so that gain counts the stake as spent.
        before = an.person().chips;
        // The shoe has to be set before the bet goes out, since the cards of the round come from
        // it.
        table->deck = codesOf(cards);
        an.act(R"({"evt": "bet", "amount": 100})");
    }
    void move(const std::string& name) { an.act(json::Object().add("evt", name).text()); }
    std::string told(const std::string& name) { return json::text(an.last(name), "data"); }
    int64_t gain() { return an.person().chips - before; }
    // The last move may already have ended the round. Waiting for a finish then would run on into
    // the next one.
    void playOut() { ASSERT_TRUE(!table->isRunning || an.runUntil("finish")); }

    // Must stand before `an`, which is built from it; members are made in the order of their
    // declaration.
    ServerFixture room;
    ProtocolClient an{room};
    practice::Table* table = nullptr;
    int64_t before = 0;
};

}  // namespace

TEST(BlackJackOdds, TheDealerBustsAndBlackJacksComeAsOftenAsIsKnown) {
    EXPECT_NEAR(chanceToBust({}), 0.2816, 0.0001);
    const int shoe = 52 * house::packs;
    int naturals = 0;
    for (int first = 0; first < shoe; ++first) {
        // Takes every two places in the shoe once, and the remainder turns a place into a card
        // code. Six packs fit the known figure: 24 aces * 96 tens / 48,516 pairs = 0.04749.
        for (int second = 0; second < first; ++second)
            naturals += house::isBlackJack({first % 52 + 1, second % 52 + 1});
    }
    EXPECT_NEAR(naturals / (shoe * (shoe - 1) / 2.0), 0.04749, 0.00001);
}

TEST(BlackJackOdds, BotsPlayBasicStrategy) {
    using enum house::Move;
    const std::tuple<const char*, const char*, house::Move> cases[] = {
        {"Ks 6d", "6c", stand},      {"Ks 6d", "7c", hit},        {"Ks 2d", "3c", hit},
        {"Ks 7d", "Ac", stand},      {"6s 5d", "Kc", doubleDown}, {"6s 5d", "Ac", hit},
        {"As 7d", "4c", doubleDown}, {"As 7d", "8c", stand},      {"As 7d", "9c", hit},
        {"As 3d 4d", "4c", stand},   {"8s 8d", "Ac", split},      {"9s 9d", "7c", stand},
        {"5s 5d", "6c", doubleDown}, {"Ks Qd", "6c", stand}};
    for (auto& [mine, his, move] : cases) {
        const house::Cards cards = codesOf(mine);
        // Doubling needs two cards and splitting a pair. So ace and seven double against a 4,
        // while ace, three and four, also a soft 18, have to stand.
        EXPECT_EQ(house::bestMove(cards, card(his).code, cards.size() == 2, house::isPair(cards)), move)
            << mine << " against " << his;
    }
}

TEST_F(BlackJackDealer, PaysWhatTheFeltSays) {
    struct Case {
        const char* cards;
        // Moves that are not allowed are sent too and must change nothing. In the last round 2, 3
        // and 4 are three cards, so double and split are refused; the king then makes 19 against
        // 19, and the bet comes back.
        std::vector<std::string> moves;
        int64_t gain;
    };
    const Case cases[] = {
        {"Ks 9d Qs Kd", {"stand"}, 100},
        {"Ks 9d 9s Kd", {"stand"}, 0},
        {"Ks 6d 8s Ad 4c", {"stand"}, 100},    // he stands on a soft 17
        {"Ks 6d 2s Kd Kc", {}, 100},           // my time runs out, and he busts
        {"Ks 6d 6s Kd Kc Kh", {"hit"}, -100},  // I bust first
        {"As 9d Ks Kd", {}, 150},
        {"6s 9d 5s Kd 9c", {"double"}, 200},
        {"2s 9d 3s Kd 4c Kc", {"hit", "double", "split", "hit", "stand"}, 0},  // two are refused
    };
    // Wins and losses only move chips between accounts, so the sum of all of them must be the same
    // after the rounds.
    const int64_t total = room.servers.accounts.totalChips();
    for (const Case& round : cases) {
        betOn(round.cards);
        ASSERT_TRUE(an.runUntil("decisionTurn"));
        for (auto& name : round.moves) move(name);
        playOut();
        EXPECT_EQ(gain(), round.gain) << round.cards;
        const auto result = an.lastData("finish");
        const json::Value& packet = json::at(json::array(result, "packets"), 0);
        // The gain of the hand is sent as text, the balance as a number.
        EXPECT_EQ(json::text(packet, "hand0"), std::to_string(round.gain)) << round.cards;
        EXPECT_EQ(json::int64(packet, "AG"), an.person().chips);
    }
    EXPECT_EQ(room.servers.accounts.totalChips(), total);
}

TEST_F(BlackJackDealer, SplitsOnceAndPaysATwentyOneThenAsAnyWin) {
    // Two aces against a 9 with a king below. After the split the first hand gets a king and the
    // second an ace.
    betOn("As 9d Ad Kd Kc Ac 5c");
    ASSERT_TRUE(an.runUntil("decisionTurn"));
    move("split");
    ASSERT_TRUE(an.runUntil("decisionTurn"));
    // The first hand has 21 and needs no move, so the turn is at the second.
    EXPECT_EQ(json::integer(an.lastData("decisionTurn"), "hand"), 1);
    for (const char* name : {"split", "double"}) move(name);
    playOut();
    EXPECT_EQ(an.count("playerSplit"), 1);
    // The 21 wins 100 and not 150. The second split is refused; the doubled hand draws a 5 and
    // loses 200 with 17 against 19.
    EXPECT_EQ(gain(), 100 - 200);
    EXPECT_NE(told("finish").find(R"("hand0":"100","hand1":"-200")"), std::string::npos) << told("finish");
}

TEST_F(BlackJackDealer, InsurancePaysTwoToOneAndIsLostOtherwise) {
    // The dealer shows an ace and hides a king. The insurance of 50 brings 100, which makes up for
    // the lost bet; the second request is not taken.
    betOn("Ks Ad Qs Kd");
    ASSERT_TRUE(an.runUntil("insuranceTime"));
    for (int twice = 0; twice < 2; ++twice) move("insure");
    ASSERT_TRUE(an.runUntil("irFinish"));
    EXPECT_EQ(an.count("playerInsured"), 1);
    EXPECT_EQ(gain(), 0);

    // With an 8 below he has 19: my 20 wins 100 and the insurance of 50 is lost.
    betOn("Ks Ad Qs 8d");
    ASSERT_TRUE(an.runUntil("insuranceTime"));
    move("insure");
    playOut();
    EXPECT_EQ(gain(), 100 - 50);

    betOn("Ks Kd Qs Ad");  // no offer against a ten, but he looks
    move("insure");
    ASSERT_TRUE(an.runUntil("irFinish"));
    EXPECT_EQ(gain(), -100);
}

TEST_F(BlackJackDealer, TakesWholeBetsWithinTheLimitsAndOnlyHigherOnes) {
    ASSERT_TRUE(an.runUntil("start"));
    // 300 is taken and then raised to 500. 99 and the smallest number are too low, 200 is less
    // than the bet that stands, and the last two are too high.
    for (const int64_t amount :
         std::initializer_list<int64_t>{99, INT64_MIN, 300, 500, 200, 20'001, INT64_MAX}) {
        an.act(json::Object().add("evt", "bet").add("amount", amount).text());
    }
    EXPECT_EQ(an.count("betAccepted"), 2);
    EXPECT_EQ(json::int64(an.lastData("betAccepted"), "agBet"), 500);
    // The raise replaces the 300; it is not added to it.
    EXPECT_EQ(gain(), -500);
}

TEST_F(BlackJackDealer, TellsWhoComesBackHisHandAndHisTurnButNotTheHoleCard) {
    betOn("2s 9d 3s Kh");
    ASSERT_TRUE(an.runUntil("decisionTurn"));
    an.run(5);
    table->welcomeBack(an.person());
    an.run(0.1);
    const auto facts = an.lastData("rjtable");
    const json::Value& seat = json::at(json::array(facts, "ArrP"), 0);
    EXPECT_EQ(json::write(json::array(seat, "playerHands")),
              R"([{"hand":0,"cardsCode":[1,2],"score":5,"chip":100}])");
    // The purse is told as it was before the bet, because the 100 is told as the chip on the hand.
    EXPECT_EQ(json::int64(seat, "AG"), before);
    EXPECT_EQ(json::integer(facts, "dealersOpenCard"), card("9d").code);
    // Five of the seconds to decide have passed, so the time told is what is left and not a fresh
    // turn.
    EXPECT_NEAR(json::integer(an.lastData("decisionTurn"), "time"), 15'000, 300);
}
