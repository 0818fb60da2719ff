// Five-card stud as the practice tables play it.
#include <map>

#include "games/stud/rules.h"
#include "practice/games/stud/rules.h"
#include "tests/games/stud/table_fixture.h"
#include "tests/support/protocol_client.h"

namespace json = engine::json;
namespace poker = practice::stud;

namespace {

// Tests the practice dealer on two levels. The StudRules tests call the rules directly: the
// strength of hands, the division of pots and the choices of bots. The StudDealer tests seat three
// clients at a real table, lay the deck, send requests as the players would, and compare stacks
// and the events each client has heard. Time moves on through the clients' run and runUntil, so a
// request has its effect in the order in which the test lets them run.
poker::Strength strength(const std::string& faces) {
    return poker::strengthOf(codesOf(faces));
}

// Three friends with stacks of 1,000, 3,000 and 20,000 at a stake of 100.
struct StudDealer : testing::Test {
    // An and binh sit down with their whole 7,000, chi with 20,000 of her 50,000. takeBack below
    // then leaves 1,000 and 3,000, the unequal stacks that side pots need.
    StudDealer() {
        const std::tuple<ProtocolClient*, const char*, int> friends[] = {
            {&an, "an", 7'000}, {&binh, "binh", 7'000}, {&chi, "chi", 50'000}};
        for (auto [client, name, chips] : friends) {
            client->signIn(name, "word", true, 8808);
            client->person().chips = chips;
        }
        table = &room.openTable(*practice::gameRules(8808));
        for (ProtocolClient* const client : {&an, &binh, &chi}) client->join(*table);
        table->takeBack(an.person(), 6'000);
        table->takeBack(binh.person(), 4'000);
    }
    void run(double seconds) {
        // Each client runs for a third, so that the three together make up the seconds asked for.
        for (ProtocolClient* const client : {&an, &binh, &chi}) client->run(seconds / 3);
    }
    // Two cards each in turn, then street by street. It ends at the first turn.
    void deal(const std::string& faces) {
        table->deck = codesOf(faces);
        ASSERT_TRUE(an.runUntil("cab"));
    }
    void ask(ProtocolClient& client, const std::string& request, const std::string& more = "") {
        // `more` goes into the object after the event's name, so it has to begin with a comma.
        client.act(R"({"evt": ")" + request + '"' + more + "}");
        // Lets the clients take in what has arrived without any time passing.
        run(0);
    }
    // Empty when the betting of a street is over, which is what ends the loop in checkAround.
    std::string turn() { return json::text(an.last("cab"), "nextName"); }
    void checkAround() {
        ASSERT_TRUE(an.runUntil("cab"));
        while (!turn().empty()) ask(turn() == "an" ? an : turn() == "binh" ? binh : chi, "pCheck");
    }
    int64_t stack(const ProtocolClient& client) { return table->seatOf(client.person())->chips; }

    // Declared before the clients, which are built on it, and so destroyed after them.
    ServerFixture room;
    ProtocolClient an{room}, binh{room}, chi{room};
    practice::Table* table;
};

}  // namespace

TEST(StudRules, AllHandsFallIntoTheKnownCounts) {
    // Counted by kind, from high card to straight flush, so the order of the kinds is checked too.
    // Rising card numbers visit each hand once, 2,598,960 in all.
    std::array<int, 9> counts{};
    std::array<int, 5> h;
    for (h[0] = 1; h[0] <= 52; ++h[0])
        for (h[1] = h[0] + 1; h[1] <= 52; ++h[1])
            for (h[2] = h[1] + 1; h[2] <= 52; ++h[2])
                for (h[3] = h[2] + 1; h[3] <= 52; ++h[3])
                    for (h[4] = h[3] + 1; h[4] <= 52; ++h[4]) ++counts[size_t(poker::strengthOf(h).kind)];
    EXPECT_EQ(counts, (std::array{1'302'540, 1'098'240, 123'552, 54'912, 10'200, 5'108, 3'744, 624, 40}));
}

TEST(StudRules, TheGuidesExamplesHoldAndTheClientKnowsEachName) {
    for (auto& kind : stud::handKinds()) {
        const poker::Strength better = poker::strengthOf(kind.better), worse = poker::strengthOf(kind.worse);
        EXPECT_GT(better, worse) << kind.name;
        EXPECT_STREQ(stud::captionOf(poker::nameOf(better.kind)), kind.caption);
        EXPECT_EQ(better.kind, worse.kind) << kind.name;
    }
    // In the first pair the ace counts low, so a straight to the six beats one to the five. In the
    // fifth all ranks are equal and a suit must decide: the ace of spades beats the ace of hearts.
    // The last shows that two cards can be compared before a hand is complete.
    const std::pair<const char*, const char*> cases[] = {
        {"2c 3d 4s 5s 6c", "As 2s 3h 4h 5h"}, {"3s 3c 3d 2s 2c", "2d 2h 2c As Ah"},
        {"Ks Kc 4d 4h 2c", "Kh Kd 3s 3c As"}, {"8c 8d As 4c 3c", "8s 8h Ad 4s 2s"},
        {"8c 8d As 4c 3c", "8s 8h Ah 4s 3s"}, {"2c 2d", "As Ks"}};
    for (auto [better, worse] : cases) EXPECT_GT(strength(better), strength(worse)) << better;
}

TEST(StudRules, PotsPayWhatWasBetAndNobodyMoreThanHeRisked) {
    // A fixed seed, so a failing round comes again in the next run.
    std::mt19937 chance(1);
    for (int round = 0; round < 2000; ++round) {
        std::vector<poker::Contender> players(2 + chance() % 4);
        // The first player never folds, so someone can win the pot. Bets run from 0 to 250 in
        // steps of 50, which makes equal, unequal and empty ones common.
        for (size_t i = 0; i < players.size(); ++i) {
            players[i] = {
                int64_t(chance() % 6) * 50, i > 0 && chance() % 3 == 0, {.ranks = int(chance() % 100)}};
        }
        const auto payouts = poker::payoutsOf(players);
        int64_t left = 0;
        for (size_t i = 0; i < players.size(); ++i) {
            int64_t most = 0;
            // He can take from each player no more than he bet himself. With bets of 100 and 300
            // the first may receive 200 at most and the second 400.
            for (auto& other : players) most += std::min(other.bet, players[i].bet);
            ASSERT_LE(payouts[i].won + payouts[i].returned, most);
            ASSERT_FALSE(players[i].hasFolded && payouts[i].won > 0);
            // What is bet and neither won nor returned. The sum has to be 0, or chips would appear
            // or vanish.
            left += players[i].bet - payouts[i].won - payouts[i].returned;
        }
        ASSERT_EQ(left, 0);
    }
}

TEST(StudRules, BotsPlayByTheirCards) {
    std::mt19937 chance(1);
    const auto tally = [&](const char* own) {
        const poker::BotView view = {codesOf(own), {codesOf("Ks Kd 7c")}, {}, 100, 1'500, 500, 1};
        std::map<std::string, int> moves;
        for (int i = 0; i < 40; ++i) {
            const poker::Decision decision = poker::decide(view, chance);
            ++moves[decision.folds ? "fold" : decision.raise ? "raise" : "call"];
        }
        return moves;
    };
    EXPECT_EQ(tally("2c 5d 9h Js")["fold"], 40);
    // Not const, as reading a missing key of a map inserts it with 0.
    auto strong = tally("As Ad Ah 4c");
    EXPECT_EQ(strong["fold"], 0);
    EXPECT_GT(strong["raise"], strong["call"]);
}

TEST_F(StudDealer, SidePotsGoToTheBestOfThoseWhoPaidForThem) {
    deal("As 2d  Ks Kd  7c 8d  Ah 3c 9h  Ad 4c Jc  5h 6s 2c");
    EXPECT_EQ(json::write(an.last("bm")), R"({"evt":"bm","userName":"an","m":50})");
    ask(binh, "pAllin");  // out of turn
    ask(an, "pCheck");    // he owes half a stake
    ASSERT_EQ(turn(), "an");
    // The largest 64-bit number must come down to an's 1,000 chips without overflowing.
    ask(an, "pRaise", R"(, "chip": 9223372036854775807)");
    ask(binh, "pAllin");
    ask(chi, "pRaise", R"(, "chip": 5000)");
    ASSERT_TRUE(an.runUntil("finish"));

    // The first pot of 3 x 1,000 goes to an's three aces, the second of 2 x 2,000 to binh's kings.
    // Chi loses 3,000, and the 5,000 that nobody matched return to her without counting as a win.
    EXPECT_EQ(std::tuple(stack(an), stack(binh), stack(chi)), std::tuple(3'000, 4'000, 17'000));
    const json::Document finish = an.last("finish");
    const json::Value& results = json::array(finish, "declarePacketsTrans");
    EXPECT_EQ(json::write(json::at(results, 0)),
              R"({"userName":"an","chipWin":3000,"chipStack":3000,"listChipReturn":[3000],)"
              R"("cardType":"ThreeOfKind","arr":[13,27,52,39,43]})");
    EXPECT_EQ(json::int64(json::at(results, 2), "chipWin"), 0);
    EXPECT_EQ(json::write(json::array(json::at(results, 2), "listChipReturn")), "[5000]");
}

TEST_F(StudDealer, NobodyHearsOfAClosedCardAlsoNotThroughTheSwap) {
    deal("As 2d  Ks Kd  7c 8d  Ah 3c 9h  Ad 4c Jc");
    for (ProtocolClient* const client : {&an, &binh, &chi}) ask(*client, "pCall");
    checkAround();
    run(3);
    // Reads the table as it would be sent to this viewer, so the cards hidden from him come as
    // closed ones.
    const auto seenBy = [&](const ProtocolClient& viewer, size_t seat) {
        const auto data = json::parse(json::text(table->snapshot(viewer.person()).value(), "data"));
        return json::ints(json::array(json::at(json::array(data, "ArrP"), seat), "Arr"));
    };
    ask(binh, "cs", R"(, "isChange": "true")");
    // The second wish must be ignored; if it were obeyed, the cards would change back.
    ask(binh, "cs", R"(, "isChange": "true")");
    ask(chi, "cs", R"(, "isChange": "false")");
    EXPECT_EQ(an.count("bc"), 4);  // the third cards, and his own fourth
    // An sees neither which card binh has closed nor his fourth one while the swap time lasts.
    EXPECT_EQ(seenBy(an, 1), StudTable::closedAnd("Kd 3c"));
    // The fourth card, 4c, has taken the closed place and the king of spades will be shown
    // instead.
    EXPECT_EQ(seenBy(binh, 1), codesOf("4c Kd 3c Ks"));

    ASSERT_TRUE(an.runUntil("cab"));  // without an answer he keeps his cards
    EXPECT_EQ(seenBy(chi, 0), StudTable::closedAnd("2d Ah Ad"));
    EXPECT_EQ(seenBy(an, 1), StudTable::closedAnd("Kd 3c Ks"));
    ASSERT_TRUE(an.runUntil("finish", 200));
    std::vector<int> told;
    for (auto& [name, text] : an.events) {
        const auto event = json::parse(text);
        if (name == "bc" || name == "show_card")
            told.push_back(json::integer(event, name == "bc" ? "C" : "idCard"));
    }
    EXPECT_EQ(told.size(), 12u);
    // The closed cards of binh after his swap and of chi without one. None of the single-card
    // events may name them to an.
    for (const int closed : codesOf("4c 7c")) EXPECT_EQ(std::ranges::count(told, closed), 0);
}

TEST_F(StudDealer, TheLastOneLeftWinsWithoutShowingAndAShortStackIsFilled) {
    deal("As 2d  Ks Kd  7c 8d");
    ask(an, "pFold");
    ask(binh, "pFold");
    ASSERT_TRUE(an.runUntil("finish"));
    // An loses just the 50 of his opening bet, and chi wins it.
    EXPECT_EQ(std::tuple(stack(an), stack(binh), stack(chi)), std::tuple(950, 3'000, 20'050));
    EXPECT_EQ(json::write(an.last("finish")).find("arr"), std::string::npos);
    ASSERT_TRUE(an.runUntil("buyin"));
    // An's 950 chips are topped up with everything he owns, 7,000 less the 50 he lost.
    EXPECT_EQ(json::write(an.last("buyin")), R"({"evt":"buyin","userName":"an","chip":6950,"ag":6950})");
}

TEST_F(StudDealer, TipsComeFromTheStackAndALeaveCanBeTakenBack) {
    deal("As 2d  Ks Kd  7c 8d");
    ask(chi, "tip");
    EXPECT_EQ(std::pair(stack(chi), chi.person().chips), (std::pair<int64_t, int64_t>(19'900, 30'000)));
    // Binh asks twice, which takes his leave back; chi asks once and goes after the hand.
    for (ProtocolClient* const client : {&binh, &chi, &binh}) ask(*client, "autoExit");
    ask(an, "pAllin");
    ask(an, "tip");
    // The one tip he has heard of is chi's. His own finds no chips, since all of them are in the
    // pot.
    EXPECT_EQ(an.count("tip"), 1);
    ask(binh, "pFold");
    ask(chi, "pFold");
    ASSERT_TRUE(an.runUntil("ltable"));
    EXPECT_TRUE(table->seatOf(binh.person()));
    EXPECT_FALSE(table->seatOf(chi.person()));
    EXPECT_EQ(std::pair(chi.person().chips, chi.person().onTable), (std::pair<int64_t, int64_t>(49'900, 0)));
}

// The parameter is the step after which chi asks to leave, from before the first turn to the
// countdown.
struct StudLeaving : StudDealer, testing::WithParamInterface<size_t> {};
INSTANTIATE_TEST_SUITE_P(AfterStep, StudLeaving, testing::Range<size_t>(0, 6));

// Chi loses 3,000 of her 50,000 in this hand.
TEST_P(StudLeaving, TheStackComesBackOnce) {
    table->deck = codesOf("As 2d  Ks Kd  7c 8d  Ah 3c 9h  Ad 4c Jc  5h 6s 2c");
    const std::function<void()> steps[] = {[&] { ASSERT_TRUE(an.runUntil("lc")); },
                                           [&] { ASSERT_TRUE(an.runUntil("cab")); },
                                           [&] {
                                               for (ProtocolClient* const client : {&an, &binh, &chi})
                                                   ask(*client, "pAllin");
                                           },
                                           [&] { run(4); },  // into the swap time
                                           [&] { ASSERT_TRUE(an.runUntil("finish")); },
                                           [&] { run(12); }};  // into the countdown
    for (size_t i = 0; i < std::size(steps); ++i) {
        // All six steps run in each case, so the hand ends alike whenever she asks.
        steps[i]();
        if (i == GetParam()) ask(chi, "autoExit");
    }
    // She asks once more when the hand is over. This must neither seat her again nor pay her stack
    // out twice.
    ask(chi, "autoExit");
    run(5);
    EXPECT_FALSE(table->seatOf(chi.person()));
    // The 17,000 left of her stack and the 30,000 she kept outside, whichever step she chose.
    EXPECT_EQ(std::pair(chi.person().chips, chi.person().onTable), (std::pair<int64_t, int64_t>(47'000, 0)));
}
