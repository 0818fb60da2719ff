// Table events wait until the table has shown what came before, and none gets lost.
#include <limits>

#include "network/SocketReceive.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/bets/BetDeadline.h"
#include "table/view/GameView.h"
#include "tests/network/network_fixture.h"

// Its show is the test's.
struct ScriptedTable : GameView {
    using GameView::timeline;
};

// Sits the player at a table and tells it numbered events. What was shown is read from the log, so
// a test sees both the order of the events and which of them still wait in the queue. The
// constructor signs in first and then clears the requests and the log, which would otherwise hold
// traces of the login.
class TableEvents : public NetworkTest {
protected:
    TableEvents() {
        enter();
        open(9009);
        server.forget();
        bench.clearLog();
    }

    // Puts a fresh table in place of the last one, with an empty queue, so that one test can go
    // through several games. The only player is an, the same name as in the login.
    void open(int gameId) {
        session().curGameId = gameId;
        queue.clear();
        table = new ScriptedTable;
        table->me = new Player;
        table->me->name = "an";
        table->listPlayer = {table->me};
        bench.add(table);
        screens().gameView = table;
    }

    // The numbers of the events that were shown, in their order.
    std::string shown() const {
        // Takes the one character after the name n, a colon and a space. So the numbers have to be
        // single digits, and tell() has to write that space.
        std::string numbers;
        for (auto& line : bench.log()) {
            if (line.starts_with("GameTransportPacket: ")) numbers += line[line.find("\"n\"") + 5];
        }
        return numbers;
    }
    // More fields begin with a comma, as they are put right behind the number. The wait of 0.1 s
    // gives an event that isn't held back the time to be shown.
    void tell(const std::string& name, int number, const std::string& more = "") {
        server.tellTable(R"({"evt": ")" + name + R"(", "n": )" + std::to_string(number) + more + "}");
        bench.run(0.1);
    }

    EventQueue& queue = session().listDelayEvt;
    engine::Ref<ScriptedTable> table;
};

TEST_F(TableEvents, WaitForTheEndOfTheRoundAndFollowOneEachTick) {
    // The finish is shown itself but holds back what comes after it, even for 5 s, until the queue
    // is released.
    tell("cc", 1);
    tell("finish", 2);
    EXPECT_EQ(shown(), "12");
    for (int number = 3; number <= 6; ++number) tell("cc", number);
    bench.run(5);
    EXPECT_EQ(shown(), "12");
    queue.release();  // the table has shown all
    bench.runUntil([this] { return shown() == "123"; });
    // While this event travels, 4 gets its turn. One event follows each 0.1 s, so 5 comes next and
    // then 6 and 7 within 0.3 s.
    tell("cc", 7);  // stands in line behind the others
    EXPECT_EQ(shown(), "1234");
    bench.run(0.1);
    EXPECT_EQ(shown(), "12345");
    bench.run(0.3);
    EXPECT_EQ(shown(), "1234567");
}

TEST_F(TableEvents, WhatABatchStillHoldsGoesOnWithTheNext) {
    const auto event = [](char n) { return ReceivedEvent{std::string(R"({"evt": "x", "n": )") + n + "}"}; };
    // Pushed straight into the queue, so that two events already wait when the pause begins.
    queue.push(event('1'));
    queue.push(event('2'));
    queue.pause(0.5f);  // a deal has begun while older events wait
    tell("x", 3);
    // Together with the 0.1 s of tell() this makes 0.4 s, still within the pause. After another
    // 0.6 s all three have been shown in their order.
    bench.run(0.3);
    EXPECT_EQ(shown(), "");
    bench.run(0.6);
    EXPECT_EQ(shown(), "123");

    // The shorter hold ends first but mustn't end the pause with it: at 0.5 s the event still
    // waits, and at 1 s it has been shown.
    queue.hold(0.2f);
    queue.pause(0.5f);
    queue.push(event('4'));
    bench.run(0.5);
    EXPECT_EQ(shown(), "123");
    bench.run(0.5);
    EXPECT_EQ(shown(), "1234");
}

TEST_F(TableEvents, ChatAndOthersBetsNeverWait) {
    // Long enough that whatever is shown in this test has gone past the queue.
    queue.hold(50);
    tell("chattable", 1, R"(, "Name": "an", "NName": "an")");
    // This chat waits, unlike the one before, whose two names agree, and the last one, whose NName
    // is empty.
    tell("chattable", 2, R"(, "Name": "an", "NName": "nobody")");
    tell("bet", 3);
    // The same bet event waits in game 9009 but is shown at once in 8803.
    session().curGameId = 8803;
    tell("bet", 4);
    tell("chattable", 5, R"(, "Name": "an", "NName": "")");
    EXPECT_EQ(shown(), "145");
}

TEST_F(TableEvents, ATableThatStayedOpenCatchesUpAndLosesNothing) {
    open(9500);
    tell("finish", 1);
    bool isSettled = false;
    // Stands for the end of the show, 14 s ahead. The whole test takes less than that, so this
    // runs only if the table hurries through its timeline.
    table->timeline->at(14, [&] { isSettled = true; });
    tell("start", 2);
    config().isTimeAllowExceeded = true;
    // One new round alone is no reason to hurry: 2 and 3 wait, and the show goes on.
    tell("betAccepted", 3);
    bench.run(1);
    EXPECT_EQ(shown(), "1");
    EXPECT_FALSE(isSettled);

    // Adds the events 4 to 7, two more rounds. The table now has to finish the old show at once
    // and go on to 6, the latest finish, which holds back the start numbered 7.
    int number = 3;
    for (const char* event : {"finish", "start", "finish", "start"}) tell(event, ++number);
    bench.run(2);
    EXPECT_TRUE(isSettled);
    EXPECT_EQ(shown(), "123456") << "the latest round's end is shown in full";
    EXPECT_TRUE(queue.isHeld());
}

// The show takes 10 s, and the server starts the next round so long after a result.
TEST_F(TableEvents, OnlyAResultThatTheLinkHasHeldUpIsCutShort) {
    // One round as the server plays it, in seconds. isCut tells whether the show of the result is
    // expected to end early.
    struct Round {
        double silence, pause;  // before and after the result
        bool isCut;
    };
    // A silence of 8 s before the result cuts the show at the first server. At the second neither
    // 3 s nor 8 s does, so the length of the silence alone doesn't decide.
    const std::vector<Round> steadyServer = {{1, 12, false}, {1, 12, false}, {8, 6, true}, {8, 6, true}},
                             hastyServer = {{1, 12, false}, {3, 12, false}, {3, 12, false},
                                            {3, 6, false},  {3, 12, false}, {8, 6, false}};
    for (auto& [gameId, rounds] : {std::pair{9501, steadyServer}, {8813, hastyServer}}) {
        open(gameId);
        for (auto& round : rounds) {
            tell("cc", 1);
            bench.run(round.silence);
            tell("finish", 2);
            // Ends the hold 10 s after the result, as the show of a real table would.
            table->timeline->at(10, [] { GameView::holdEvents(0); });
            bench.run(round.pause);
            tell("startgame", 3);
            bench.run(0.5);
            // After a pause of 12 s the show is over and nothing is held. After 6 s it has about 4
            // s left, so the queue is still held unless the show was cut.
            EXPECT_EQ(queue.isHeld(), round.pause < 10 && !round.isCut) << gameId << ": " << round.silence;
            // Lets the waiting events out before the next round, so that the rounds don't mix.
            bench.runUntil([this] { return !queue.isAnyWaiting([](auto&) { return true; }); }, 20);
        }
    }
}

// Every frame waits up to 0.1 s for its turn, also the first ones after a quiet time.
TEST_F(TableEvents, OnlyTheEndOfTheirRoundRefusesBetsBeforeItIsShown) {
    // For each game one event of the running round, then its end and the start of the next. These
    // names differ between the games, and only the last two may close the bets.
    struct {
        int gameId;
        const char* event;
        bool isOver;
    } const cases[] = {
        {9500, "betAccepted", false}, {9500, "finish", true}, {9500, "start", true},
        {8803, "bet", false},         {8803, "finish", true}, {8803, "startgame", true},
        {8813, "jtable", false},      {8813, "finish", true}, {8813, "startgame", true},
        {1111, "make_bet", false},    {1111, "finish", true}, {1111, "timeToStart", true},
    };
    for (auto& [gameId, event, isOver] : cases) {
        SCOPED_TRACE(engine::format("%s of %d", event, gameId));
        open(gameId);
        bench.run(3);
        // The ping takes the first turn after the quiet time, so the table event behind it is
        // still waiting in the socket when the first check is made.
        server.send(io_protocol::PingPacket(1));
        server.tellTable(engine::format(R"({"evt": "%s"})", event));
        ASSERT_TRUE(bench.runUntil([] { return Socket::getInstance()->countWaiting() == 1; }));
        EXPECT_EQ(BetDeadline().isOver(), isOver) << "it has come";
        queue.hold(1);
        // By now the event has moved from the socket into the queue. The answer has to be the same
        // in both places, or bets would open again for a moment.
        bench.run(0.15);
        EXPECT_EQ(BetDeadline().isOver(), isOver) << "the table holds it back";
        bench.run(2);
        // Once the event has been shown, nothing that waits closes the bets any more.
        EXPECT_FALSE(BetDeadline().isOver());
    }
}

TEST_F(TableEvents, ABalanceThatIsNotToldStays) {
    table->me->init();
    // The second entry has no amount and mustn't turn the 700 into 0. The third has no name and
    // belongs to nobody.
    tell("uag", 1, R"(, "data": [{"N": "an", "AG": 700}, {"N": "an"}, {"AG": 5}])");
    EXPECT_EQ(table->me->money, 700);

    session().curGameId = 8808;  // where a seat shows the chips on the table
    tell("uag", 2, R"(, "data": [{"N": "an", "AG": 9000}])");
    EXPECT_EQ(table->me->money, 700);
}

// The login the player has, the name the event uses for him, and the balance his seat should show
// afterwards.
struct Spelling {
    const char *login, *told;
    int64_t balance;
};
TEST_F(TableEvents, FindMeHoweverTheyWriteMyLogin) {
    // Upper and lower case don't matter, on either side. The seat was opened as an, and that name
    // still finds him when the login is lina or empty.
    const Spelling spellings[] = {
        {"an", "AN", 1},   {"an", "An", 2}, {"an", "an", 3},    {"AN", "An", 4}, {"lina", "Lina", 5},
        {"lina", "an", 6}, {"", "An", 7},   {"lina", "lin", 7}, {"", "", 7},
    };
    table->me->init();
    for (auto& [login, told, balance] : spellings) {
        user().name = login;  // the last answer's; the table was opened as an
        tell("uag", 1, engine::format(R"(, "data": [{"N": "%s", "AG": %lld}])", told, balance));
        EXPECT_EQ(table->me->money, balance) << login << " " << told;
    }
}

TEST_F(TableEvents, WithoutATableNothingWaits) {
    table->remove();
    table = nullptr;
    bench.step();
    // With no table to show the end of a round, the finish mustn't hold back the event after it.
    tell("finish", 1);
    tell("x", 2);
    EXPECT_EQ(shown(), "12");
    // Even when the queue is held on purpose, an event that waits without a table is dropped and
    // not shown later.
    queue.hold(1);
    tell("x", 3);
    bench.run(2);
    EXPECT_EQ(shown(), "12");
    // The finish still adds to the stored count for the game, but not to the rounds the player
    // took part in.
    EXPECT_EQ(session().roundsPlayed, 0);
    EXPECT_EQ(engine::store::getInt("count_game_played_9009"), 1);
}

// What the finish event says about the players, and how many rounds it should add for an.
struct Round {
    int gameId;
    const char* members;
    int rounds;
};
TEST_F(TableEvents, CountTheRoundsThatThePlayerTookPartIn) {
    // Without a list the round counts. With one it counts only if an is in it, in whatever case,
    // and an M of 0 means he didn't take part. Game 8808 names its players in another list than
    // the others.
    const Round rounds[] = {
        {9009, "", 1},
        {8803, R"(, "data": "[{\"N\": \"an\", \"M\": 0}, {\"N\": \"ly\", \"M\": 5}]")", 0},
        {8813, R"(, "data": "[{\"N\": \"an\", \"M\": -5}]")", 1},
        {8813, R"(, "data": "[{\"N\": \"AN\", \"M\": -5}]")", 1},
        {8808, R"(, "declarePacketsTrans": [{"userName": "ly"}])", 0},
    };
    for (auto& [gameId, members, expected] : rounds) {
        open(gameId);
        session().roundsPlayed = 0;
        tell("finish", 1, members);
        EXPECT_EQ(session().roundsPlayed, expected) << gameId;
    }
    // The last row has left the rounds at 0, so this is the first one that counts. At level 0 it
    // has to bring exactly one request for level 1.
    user().vip = 0;
    open(8808);
    tell("finish", 1, R"(, "declarePacketsTrans": [{"userName": "ly"}, {"userName": "an"}])");
    EXPECT_EQ(count(R"({"evt":"uvip","vip":1})"), 1);
}

// As a damaged file may have it.
TEST_F(TableEvents, CountersStayAtTheirHighestNumber) {
    // One more would overflow a signed int, which is undefined in C++, so the counters have to
    // stop here.
    constexpr int highest = std::numeric_limits<int>::max();
    for (const char* key : {"count_game_played_9009", "count_played_id_9009"})
        engine::store::set(key, highest);
    config().countGameNo = highest;
    tell("finish", 1);
    // The finish holds the queue, and slotViews has to get through before the counters are
    // checked.
    queue.release();
    tell("slotViews", 2);
    EXPECT_EQ(engine::store::getInt("count_game_played_9009"), highest);
    EXPECT_EQ(engine::store::getInt("count_played_id_9009"), highest);
    EXPECT_EQ(config().countGameNo, highest);
}

TEST_F(TableEvents, TheReasonToLeaveIsKeptForTheReport) {
    // Somebody else leaves, so his error code mustn't be kept as the player's own.
    tell("ltable", 1, R"(, "Name": "ly", "errorCode": 3)");
    EXPECT_EQ(session().leaveErrorCode, 0);
    tell("ltable", 1, R"(, "Name": "an", "errorCode": 4)");
    session().stake = 50;
    table->remove();  // else it sends the report
    table = nullptr;
    server.send(wire::make<io_protocol::LeaveResponsePacket>(12, 0, 0));
    bench.run(0.2);
    // The report joins four sources: the table of the LeaveResponsePacket, the current game, the
    // stake, and the code from the earlier ltable event.
    EXPECT_EQ(screens().pendingLeaveReport, R"({"tableid":12,"curGameID":9009,"stake":50,"reason":4})");
}

TEST(BrokenTexts, GetQuotesAroundNames) {
    // Bare names get quotes only where Name, with or without NName, stands before Data; the two
    // texts with a bare name in another place stay as they are. Spaces before Data shrink, but the
    // one inside hi there has to survive. An empty text and one without an object come back
    // unchanged.
    const std::pair<const char*, const char*> texts[] = {
        {R"({"evt":"chattable","Name":abc,"NName":def, "Data":"hi there"})",
         R"({"evt":"chattable","Name":"abc","NName":"def","Data":"hi there"})"},
        {R"({"Name":"abc","NName":def,"Data":"hi"})", R"({"Name":"abc","NName":"def","Data":"hi"})"},
        {R"({"Name":"abc",  "Data":"hi there"})", R"({"Name":"abc", "Data":"hi there"})"},
        {R"({"Name":abc})", R"({"Name":abc})"},
        {R"({"Data":"hi there","Name":abc})", R"({"Data":"hi there","Name":abc})"},
        {"\"Name\"", "\"Name\""},
        {"", ""},
    };
    for (auto& [broken, repaired] : texts) EXPECT_EQ(SocketReceive::newString(broken), repaired);
}
