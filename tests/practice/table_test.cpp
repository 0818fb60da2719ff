// What a practice table does for any game, tried with a coin that is tossed and a one-seat machine.
#include <set>

#include "practice/servers.h"
#include "practice/table/house_game.h"
#include "practice/table/jackpot.h"
#include "tests/support/protocol_client.h"

namespace json = engine::json;
using namespace practice;

namespace {

// Two small dealers run the shared table code, and a client at the table watches their events. The
// coin dealer passes bets to HouseGame, which calls back when betting opens, when bets are taken
// and when it closes; there the side is drawn, the bets are settled and the round is finished. The
// machine dealer has no rounds and answers each spin as it comes. Every test on PracticeTable ends
// with a check that the total of chips is what it was at the start, so a test that sets balances
// by hand must take the chips from somewhere.
class CoinDealer : public HouseGame {
public:
    // The limits are multiples of the stake. At a stake of 100 an area takes 100 to 10,000 and a
    // round 18,000 from one person.
    explicit CoinDealer(Table& table)
        : HouseGame(table, {.areas = {1, 2}, .leastOnArea = 1, .mostOnArea = 100, .mostInRound = 180}) {}

    void act(Person& person, const json::Value& request) override {
        if (json::text(request, "evt") == "unbet") cancelBets(person);
        Bets bets;
        for (auto& bet : json::array(request, "bets")) {
            bets.push_back({json::asInt64(json::at(bet, 0)), json::asInt64(json::at(bet, 1))});
        }
        if (json::text(request, "evt") == "bet") placeBets(person, bets);
    }
    void roundPlanned(double seconds) override { table.tellAll(event("planned").add("seconds", seconds)); }
    void describeTable(json::Object& facts, const Person&) const override {
        facts.add("T", millisecondsLeft() / 1000);
    }

private:
    void bettingOpened() override { table.tellAll(event("start")); }
    void betsPlaced(const Person& person, const Bets&) override {
        table.tellAll(event("bet").add("N", person.name));
    }
    void bettingClosed() override {
        const int side = table.draw(1, 2);
        // The function gives the net change for one bet, not the payout: 500 on the winning side
        // count as +1000, 100 on the other as -100, together +900.
        const auto results =
            settleBets([=](const Bet& bet) { return bet.area == side ? 2 * bet.chips : -bet.chips; });
        table.tellAll(event("finish", arrayOf(results, describeResult)));
        // Keeps the result standing for ten seconds. Seats are given up and the next round is
        // planned only after that.
        table.finish(10);
    }
};

// Takes a stack from who sits down, and answers at any time.
class MachineDealer : public TableGame {
public:
    using TableGame::TableGame;
    // The stack is the person's own money moved to the table: 15,000 become 14,000 and 1000.
    void seated(Person& person) override { table.put(person, 1000); }
    // False leaves the request to the table, which is how a tip still gets its answer here.
    bool answer(Person& person, const json::Value& request) override {
        if (json::text(request, "evt") != "spin") return false;
        // Tells what settle really moved, which can be less than was asked for when the person has
        // too little.
        table.tell(person, event("spun").add("M", table.settle(person, json::int64(request, "M"))));
        return true;
    }
    void describeSeat(json::Object& record, const Seat& seat, const Person&) const override {
        record.add("chipStack", seat.chips);
    }
};

const GameRules coinRules{
    .id = 7, .seats = 9, .rounds = Rounds::open, .countdown = 3, .make = makeDealer<CoinDealer>};
const GameRules machineRules{.id = 8, .rounds = Rounds::none, .make = makeDealer<MachineDealer>};

// Signs "an" in with exactly 15,000 chips. The total is taken after that, since setting the
// balance changes it.
struct PracticeTable : testing::Test {
    PracticeTable() {
        an.signIn("an", "word", true, 7);
        an.person().chips = 15'000;
        total = accounts.totalChips();
    }
    ~PracticeTable() override { EXPECT_EQ(accounts.totalChips(), total); }
    void bet(const std::string& bets) { an.act(R"({"evt": "bet", "bets": )" + bets + "}"); }

    // Must stay first: accounts refers into it and the client is built on it.
    ServerFixture room;
    Accounts& accounts = room.servers.accounts;
    ProtocolClient an{room};
    int64_t total = 0;
};

}  // namespace

TEST_F(PracticeTable, WhoComesDuringAnOpenRoundMayBetAndIsPaid) {
    Table& table = room.openTable(coinRules);
    // A table with nobody but bots closes, so this holds it open until the client comes.
    table.openUntil = room.now + 60'000;
    table.fill(3);
    room.run(10.5);
    an.join(table);
    EXPECT_EQ(json::integer(an.lastData("stable"), "T"), 12);
    EXPECT_EQ(json::integer(an.lastData("stable"), "M"), 100);
    EXPECT_EQ(json::size(json::array(an.lastData("stable"), "ArrP")), 4u);

    // Fixes the toss, so area 2 wins.
    table.deck = {2};
    bet("[[1, 100], [2, 300]]");
    // Adds to the 300 already on area 2. With the 100 on area 1 that makes 600 on the table.
    bet("[[2, 200]]");
    EXPECT_EQ(an.person().chips, 14'400);
    EXPECT_EQ(an.person().onTable, 600);
    // He has bets in the round, so he stays seated until its result has been shown and is paid
    // like the others.
    an.act(R"({"evt": "autoExit"})");
    ASSERT_TRUE(an.runUntil("finish"));
    EXPECT_EQ(an.person().chips, 15'900);
    EXPECT_EQ(an.person().onTable, 0);
    EXPECT_EQ(an.person().rounds, 1);
    const auto results = an.lastData("finish");
    ASSERT_EQ(json::size(results), 4u) << "every bot has bet";
    // He sat down after three bots, so his result is the fourth.
    EXPECT_EQ(json::int64(json::at(results, 3), "M"), 900);

    an.run(9.5);
    EXPECT_TRUE(table.seatOf(an.person()));
    an.run(1);
    EXPECT_FALSE(table.seatOf(an.person()));
}

TEST_F(PracticeTable, BetsAreTakenWholeOrNotAtAll) {
    an.join(room.openTable(coinRules));
    bet("[[1, 100]]");  // too early
    ASSERT_TRUE(an.runUntil("start"));
    // In turn: nothing, an unknown area, no chips, a good bet beside a negative one, below the
    // least, above the most, above it when added up, one chip more than he owns, and two amounts
    // whose sum overflows 64 bits. No case may take even its valid part.
    for (const char* const bets : {"[]", "[[3, 100]]", "[[1, 0]]", "[[1, 200], [2, -100]]", "[[1, 99]]",
                                   "[[1, 10001]]", "[[1, 6000], [1, 6000]]", "[[1, 10000], [2, 5001]]",
                                   "[[1, 9223372036854775807], [2, 9223372036854775807]]"}) {
        bet(bets);
        EXPECT_EQ(an.person().chips, 15'000) << bets;
    }
    // Moved from the house to keep the total. With 20,000 he can pay for what follows, so the last
    // two bets fail at the limits: 10,100 on one area, and 18,001 in the round.
    accounts.house -= 5000;
    an.person().chips += 5000;
    bet("[[1, 10000]]");
    bet("[[1, 100]]");
    bet("[[2, 8001]]");
    EXPECT_EQ(an.count("bet"), 1);
    EXPECT_EQ(an.person().onTable, 10'000);
}

TEST_F(PracticeTable, WhoHasNoBetLeavesAtOnce) {
    an.join(room.openTable(coinRules));
    ASSERT_TRUE(an.runUntil("start"));
    bet("[[1, 500]]");
    // Without a bet he need not wait for the result, unlike the player who leaves in the first
    // test.
    an.act(R"({"evt": "unbet"})");
    EXPECT_EQ(an.person().chips, 15'000);
    an.act(R"({"evt": "autoExit"})");
    EXPECT_FALSE(room.server.tableOf(an.person()));
}

TEST_F(PracticeTable, TheCountdownFollowsTheResult) {
    an.join(room.openTable(coinRules));
    ASSERT_TRUE(an.runUntil("finish"));
    EXPECT_EQ(an.person().rounds, 0) << "he has only watched";
    // Measured from the result: the next round is planned after 10 seconds, between 9.8 and 10.2,
    // and starts 3 seconds later, between 12.8 and 13.2.
    an.run(9.8);
    EXPECT_EQ(an.count("planned"), 1);
    an.run(0.4);
    EXPECT_EQ(an.count("planned"), 2);
    an.run(2.6);
    EXPECT_EQ(an.count("start"), 1);
    an.run(0.4);
    EXPECT_EQ(an.count("start"), 2);
}

TEST_F(PracticeTable, WithoutRoundsRequestsAreAnsweredAndAStackComesBack) {
    an.join(room.openTable(machineRules));
    EXPECT_EQ(json::int64(json::at(json::array(an.lastData("ctable"), "ArrP"), 0), "chipStack"), 1000);
    an.run(30);
    an.act(R"({"evt": "spin", "M": 500})");
    an.act(R"({"evt": "tip"})");
    EXPECT_EQ(json::int64(an.last("tip"), "AGTip"), 100);
    // The tip of 100 comes from the 14,000 he kept, while the 500 he won went to the stack.
    EXPECT_EQ(an.person().chips, 13'900);
    EXPECT_EQ(an.person().onTable, 1500);

    an.hangUp();
    // Fifty seconds away keep the seat, and the new connection gets its table back. Sixty-one
    // seconds close the table, and the stack returns: 13,900 + 1500.
    room.run(50);
    ProtocolClient again(room);
    again.signIn("an", "word", false, machineRules.id);
    EXPECT_EQ(again.count("ctable"), 1);
    again.hangUp();
    room.run(61);
    EXPECT_TRUE(room.server.tables.empty());
    EXPECT_EQ(an.person().chips, 15'400);
    EXPECT_EQ(an.person().onTable, 0);
}

TEST_F(PracticeTable, NobodyLosesMoreThanHeOwns) {
    an.join(room.openTable(machineRules));
    an.act(R"({"evt": "spin", "M": -20000})");
    // The loss takes the stack of 1000 and the other 14,000, then stops at zero. The tip after it
    // finds nothing and gets no answer.
    EXPECT_EQ(json::int64(an.last("spun"), "M"), -15'000);
    an.act(R"({"evt": "tip"})");
    EXPECT_EQ(an.count("tip"), 0);
    EXPECT_EQ(an.person().chips + an.person().onTable, 0);
}

TEST_F(PracticeTable, BotsGetTheirBetsBackWhenItCloses) {
    Table& table = room.openTable(coinRules);
    table.fill(5);
    an.join(table);
    // Waits for a bot's bet, so the table closes in the middle of betting with chips on it.
    ASSERT_TRUE(an.runUntil("bet"));
    an.act(R"({"evt": "autoExit"})");
    ASSERT_TRUE(room.server.tables.empty());
    for (auto& person : accounts.people) EXPECT_EQ(person->onTable, 0) << person->name;
}

TEST_F(PracticeTable, BotsLookDifferentAndAreThereAtAnyStake) {
    // The avatars go into a set, so seven faces mean seven different bots, and the high stake
    // shows that bots can be found for it.
    for (const int64_t stake : {100, 500'000'000}) {
        Table& table = room.openTable(coinRules, stake);
        table.fill(7);
        std::set<int> faces;
        for (auto& seat : table.seats) faces.insert(seat.person->avatar);
        EXPECT_EQ(faces.size(), 7u) << stake;
    }
}

// Or one table would change a balance that the other shows.
TEST(PracticeServers, DoNotSeatTheSameBot) {
    Servers servers(Servers::forTests());
    // Both servers fill tables in turn from one list of people, so each must see whom the other
    // has seated.
    for (int i = 0; i < 4; ++i) {
        servers.server.open(9009, 100).fill(4);
        servers.binhServer.open(8044, 100).fill(4);
    }
    for (auto& bot : servers.accounts.people) {
        EXPECT_FALSE(servers.server.tableOf(*bot) && servers.binhServer.tableOf(*bot)) << bot->name;
    }
}

TEST_F(PracticeTable, FixedCardsComeFirstAndOnlyOnce) {
    Table& table = room.openTable(coinRules);
    // Both cards are taken out of the pack and put in front, not added: it still has 52 cards, all
    // different. The list is used up by one shuffle, so the next one is left to chance.
    table.deck = {52, 1};
    const auto cards = table.shuffledCards();
    EXPECT_EQ(std::vector(cards.begin(), cards.begin() + 2), std::vector({52, 1}));
    EXPECT_EQ(cards.size(), 52u);
    EXPECT_EQ(std::set(cards.begin(), cards.end()).size(), 52u);
    EXPECT_TRUE(table.deck.empty());
}

TEST_F(PracticeTable, AJackpotIsPaidInFullAndRemembered) {
    Table& table = room.openTable(coinRules);
    an.join(table);
    const int64_t before = accounts.jackpot;
    feedJackpot(table, 70);
    // Asked under another game's id than this table's: there is one jackpot for all.
    an.ask(R"({"evt": "updatejackpot", "gameId": 8044})");
    EXPECT_EQ(json::int64(an.last("updatejackpot"), "M"), before + 70);
    // Twice the old jackpot is more than the 70 added can cover. The winner gets it whole, and the
    // total must still hold.
    payJackpot(table, an.person(), 2 * before);
    an.ask(R"({"evt": "jackpothistory", "gameId": 8044})");
    EXPECT_EQ(an.person().chips, 15'000 + 2 * before);
    EXPECT_EQ(an.person().winnings[coinRules.id], 2 * before);
    EXPECT_GT(json::int64(an.last("jackpotwin"), "G"), 0);
    const auto history = an.lastData("jackpothistory");
    EXPECT_EQ(json::int64(json::at(json::array(history, "lswin"), 0), "markWin"), 2 * before);
}

TEST(PracticeGames, SeatANewcomerAndHaveARulePage) {
    for (const GameRules& rules : allRules()) {
        // A fresh room for each game, so no table or account is left from the one before.
        ServerFixture room;
        ProtocolClient newcomer(room);
        newcomer.signIn("an", "word", true, rules.id);
        newcomer.ask(json::Object().add("evt", "searchT").add("gameid", rules.id).text());
        const Table* const table = room.server.tableOf(newcomer.person());
        ASSERT_TRUE(table) << rules.id;
        EXPECT_GE(std::ssize(table->seats), rules.players) << rules.id;
        EXPECT_STRNE(rules.rulePage, "") << rules.id;
    }
}
