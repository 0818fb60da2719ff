// The link itself: frames however they arrive, and what becomes of the player when it breaks.
#include "network/Socket.h"

#include "core/ConfigLoader.h"
#include "core/HandlerAndroidCallC.h"
#include "engine/clock.h"
#include "network/SocketSend.h"
#include "tests/network/network_fixture.h"
#include "ui/ProgressLayer.h"

using namespace io_protocol;

namespace {

// Breaks, floods and delays the connection and checks which frames the game still handles, when it
// links again and whether the player gets back to his table. The test plays the server: it sends
// packets or raw bytes, runs the bench so that the game's ticks can take them, and then looks at
// the requests received and the screens open. server.links counts connections, and the one made on
// entering is the first, so 2 means one new link. After a new link the test has to accept the
// login itself, and a seat is a separate packet that it may send early, late or not at all.
wire::WireBuffer operator+(wire::WireBuffer a, const wire::WireBuffer& b) {
    a.insert(a.end(), b.begin(), b.end());
    return a;
}
// Takes the bytes from from up to but not including to, so part(frame, 0, 6) is the first six.
// Nothing is checked here: both must lie within the frame.
wire::WireBuffer part(const wire::WireBuffer& frame, size_t from, size_t to) {
    return {frame.begin() + from, frame.begin() + to};
}

}  // namespace

class Link : public NetworkTest {
protected:
    Link() {
        enter();
        // Drops the requests made on entering, so the tests count from zero. The count of links is
        // not reset and stays at 1.
        server.forget();
    }
    // The game returns each ping that it handles, so the ids tell which frames were taken and in
    // what order.
    std::vector<int> echoes() const {
        std::vector<int> ids;
        for (auto& ping : all<PingPacket>()) ids.push_back(ping.id);
        return ids;
    }
    // All frames have arrived before the game takes the first, however long that is on a busy machine.
    void sendAtOnce(const wire::WireBuffer& bytes, int frames) {
        const Socket& game = *Socket::getInstance();
        // Read before sending, or frames that arrive at once would be counted twice. The loop
        // waits for this count and not for a time, so frames must not be more than the bytes
        // really hold.
        const int atEnd = game.receivedFrames() + frames;
        server.sendBytes(bytes, frames);
        while (game.receivedFrames() < atEnd) servers.stepWithGame();
    }
    void giveSeat() {
        // Table 7 with status 0 is a seat; a negative status is a refusal. It is sent without
        // being asked for, just as a server does that has kept the seat.
        server.send(wire::make<JoinResponsePacket>(7, int8_t{0}, 0, 0));
        bench.run(0.3);
    }
};

TEST_F(Link, ManyFramesInOneSegmentComeOneEachTick) {
    server.sendBytes(PingPacket(1).save() + PingPacket(2).save() + PingPacket(3).save(), 3);
    // A tick that takes a frame comes every 0.1 s. The additional 0.01 s puts each check just
    // behind a tick, so one more echo is due each time.
    bench.run(0.11);
    EXPECT_EQ(echoes(), (std::vector{1}));
    bench.run(0.1);
    EXPECT_EQ(echoes(), (std::vector{1, 2}));
    bench.run(0.1);
    EXPECT_EQ(echoes(), (std::vector{1, 2, 3}));
}

TEST_F(Link, AFrameMayComeInPieces) {
    const wire::WireBuffer frame = PingPacket(5).save();
    for (size_t i = 0; i < frame.size(); ++i) {
        EXPECT_TRUE(echoes().empty());
        // The frame count is 1 with the last byte and 0 before, as a frame counts when it is
        // complete.
        server.sendBytes(part(frame, i, i + 1), i + 1 == frame.size());
        bench.step();
    }
    bench.run(0.2);
    EXPECT_EQ(echoes(), (std::vector{5}));
}

TEST_F(Link, PacketsThatNobodyExpectsAreDropped) {
    // Shows whether a packet counted as a sign of life: an expected one sets the time back, a
    // dropped one leaves it at 3 or more.
    session().timeWithoutPacket = 3;
    server.send(PingPacket(256));  // taken for a broken one
    server.send(GameVersionPacket());
    server.send(TableSnapshotPacket());
    // The first four bytes are the length and count themselves: 5 is the prefix and one byte of
    // type. That is why a length of 3 below can't be a frame.
    server.sendBytes({0, 0, 0, 5, 200}, 1);       // no such packet
    server.sendBytes({0, 0, 0, 7, 11, 0, 9}, 1);  // cut short
    server.sendBytes({0, 0, 0, 3});               // shorter than any frame
    bench.run(0.8);
    EXPECT_TRUE(echoes().empty());
    EXPECT_GE(session().timeWithoutPacket, 3);
    server.send(PingPacket(257));
    bench.run(0.2);
    EXPECT_EQ(echoes(), (std::vector{257}));
    EXPECT_LT(session().timeWithoutPacket, 1);
    session().timeWithoutPacket = 3;
    server.send(LocalServiceTransportPacket());  // expected, though nothing follows from it
    bench.run(0.2);
    EXPECT_LT(session().timeWithoutPacket, 1);
}

// The last words of a server often are why it hangs up.
TEST_F(Link, WhatArrivedBeforeTheEndIsHandledFirst) {
    // Five pings use up the first 0.5 s, one each tick, so the sixth frame with the 77 is still
    // waiting then. The link may be replaced only when that one has been handled.
    for (int id = 1; id <= 5; ++id) server.send(PingPacket(id));
    server.tell(R"({"evt": "uag", "ag": 77})");
    server.sendBytes({255, 255, 255, 255});  // from here on the stream makes no sense
    bench.run(0.5);
    EXPECT_NE(user().ag, 77);
    EXPECT_EQ(server.links, 1);
    bench.run(0.2);
    EXPECT_EQ(user().ag, 77);
    bench.run(0.2);
    EXPECT_EQ(server.links, 2);
}

TEST_F(Link, WhatArrivedIsHandledAlthoughNothingCanBeSentAnyMore) {
    for (int id = 1; id <= 3; ++id) server.send(PingPacket(id));
    server.tell(R"({"evt": "uag", "ag": 77})");
    bench.step();
    server.cut();
    // The first write to a link that the other side has closed may still succeed, so one call
    // would not be sure to reveal the loss.
    for (int i = 0; i < 3; ++i) SocketSend::sendTipDealer();
    EXPECT_FALSE(Socket::getInstance()->connected);
    EXPECT_NE(user().ag, 77);
    ASSERT_TRUE(bench.runUntil([this] { return server.links == 2; }, 1));
    EXPECT_EQ(user().ag, 77);
}

// In the world chat and in private everybody can write to him, at the table those who sit there.
TEST_F(Link, TalkHoldsUpNoTableAndKeepsItsOrder) {
    giveSeat();
    // 200 rounds of four messages make 800 frames. At one each 0.1 s they would take 80 s, but the
    // last message has to get through within 2 s, so talk must not use up the ticks.
    constexpr int lines = 200;
    const auto say = [this](int number) {
        const std::string text = std::to_string(number);
        server.tell(R"({"evt": "16", "ID": 5, "N": "binh", "D": ")" + text + "\"}");
        server.tell(R"({"evt": "message", "data": "{\"fromid\": 5, \"msg\": \"hi\"}"})");
        server.tell(R"({"evt": "messagelist", "data": "[]"})");
        server.tellTable(R"({"evt": "chattable", "Name": "binh", "Data": "hi"})");
    };
    for (int i = 1; i <= lines; ++i) say(i);
    server.tell(R"({"evt": "uag", "ag": 77})");
    EXPECT_TRUE(bench.runUntil([] { return user().ag == 77; }, 2));
    const auto& chat = lists().listChatWorld;
    ASSERT_FALSE(chat.empty());
    // The list may have dropped its oldest lines, but what is left has to be the latest without a
    // gap. With 50 lines left, the first would be 200 - 50 + 1 = 151 and the last 200.
    for (size_t i = 0; i < chat.size(); ++i)
        EXPECT_EQ(chat[i]->text, std::to_string(lines - chat.size() + 1 + i));
    EXPECT_EQ(server.links, 1);
}

TEST_F(Link, AFloodOfFramesIsDroppedForANewLink) {
    const wire::WireBuffer ping = PingPacket(1).save();
    wire::WireBuffer flood;
    // The <= makes one frame more than may wait. As all have arrived before the first is taken,
    // the link is dropped without a single echo.
    for (size_t i = 0; i <= Socket::mostWaitingFrames; ++i)
        flood.insert(flood.end(), ping.begin(), ping.end());
    sendAtOnce(flood, Socket::mostWaitingFrames + 1);
    EXPECT_TRUE(bench.runUntil([this] { return server.links == 2; }, 1));
    EXPECT_TRUE(echoes().empty());
}

TEST_F(Link, AFloodOfBytesIsDroppedForANewLink) {
    const size_t size = Socket::mostWaitingBytes;
    wire::WireBuffer large = wire::IntToByteArray(int32_t(size));
    // resize() keeps the four bytes of length and fills up behind them, so this one frame is
    // exactly as large as the limit. It is the ping after it that goes beyond.
    large.resize(size, 200);
    sendAtOnce(large + PingPacket(1).save(), 2);
    EXPECT_TRUE(bench.runUntil([this] { return server.links == 2; }, 1));
    EXPECT_TRUE(echoes().empty());
}

TEST_F(Link, ALostLinkBringsThePlayerBackToHisTable) {
    // The link is cut right after the request, which may or may not have got out. Hence at most
    // one is accepted below: the new login must not send it a second time.
    SocketSend::sendChangeTable(100, 5);
    server.cut();
    bench.run(0.3);
    EXPECT_EQ(server.links, 2);
    ASSERT_EQ(all<LoginRequestPacket>().size(), 1u);
    EXPECT_EQ(all<LoginRequestPacket>()[0].password, "word");
    acceptLogin();
    bench.run(0.3);
    EXPECT_TRUE(screens().gameListView);
    EXPECT_LE(count(R"({"idevt":2,"M":100,"idtable":5})"), 1);
    EXPECT_FALSE(session().isLoggingIn);
}

// The server holds the player's seat, but its answer to his login is lost.
TEST_F(Link, ASeatWithoutALoginOpensNoTableOverTheLoginScreen) {
    giveSeat();
    ASSERT_TRUE(screens().gameView);
    server.cut();
    bench.run(0.3);
    ASSERT_EQ(server.links, 2);
    // This login has not been answered, so the seat must not open a table. It must not be given up
    // either: no autoExit is sent, and the seat counts again after the next login.
    giveSeat();
    EXPECT_FALSE(screens().gameView);

    ASSERT_TRUE(bench.runUntil([this] { return bench.shows(CFS("low_network")); }, 30));
    bench.run(0.5);
    bench.tap("OK");
    bench.run(0.3);
    ASSERT_EQ(server.links, 3);
    acceptLogin();
    giveSeat();
    EXPECT_TRUE(screens().gameView);
    EXPECT_EQ(server.count("autoExit"), 0);
    server.cut();
    bench.run(0.3);
    EXPECT_EQ(server.links, 4);
}

TEST_F(Link, AKeptSeatIsGivenUpForTheGameChosenBeforeItComes) {
    giveSeat();
    server.cut();
    bench.run(0.3);
    acceptLogin();
    bench.run(0.3);
    // The kept seat is in 9009, but he has asked for one in 9500 by the time it comes. The first
    // seat is therefore answered with autoExit, and the second is taken as the answer to his
    // request.
    session().curGameId = 9500;
    SocketSend::sendSelectGame(9500);
    SocketSend::sendChangeTable(100, 0);
    giveSeat();
    EXPECT_FALSE(screens().gameView);
    EXPECT_EQ(server.count("autoExit"), 1);
    giveSeat();
    EXPECT_TRUE(screens().gameView);
}

TEST_F(Link, ALoginAtATableLeavesItUnlessTheServerSeatsHimAgain) {
    struct {
        const char* what;
        int player;
        std::function<void()> signIn;
    } const ways[] = {
        {"the server ends the session", 7, [this] { server.tell(R"({"evt": "logout"})"); }},
        {"a social network answers late", 8, [] { HandlerAndroidCallC::LoginFacebook("token"); }},
    };
    for (auto& way : ways) {
        // With 0 the seat follows the login directly and the table stays open. With 4 the table
        // closes first and opens again when the seat comes.
        for (const double secondsToSeat : {0.0, 4.0, -1.0}) {  // the last: there is none
            SCOPED_TRACE(way.what + engine::format(", seat after %d", int(secondsToSeat)));
            SocketSend::sendPlayNow(9009);
            giveSeat();
            ASSERT_TRUE(screens().gameView);
            // Has nothing to do with the link, so it has to outlast the new login. It is cleared
            // at the end of each round, so that the next one can't find an old one.
            screens().showConfirmDialog("Congratulations");
            // The links add up over the rounds, so each round compares with its own start instead
            // of a fixed number.
            const int links = server.links;
            way.signIn();
            ASSERT_TRUE(bench.runUntil([&] { return server.links > links; }, 1));
            acceptLogin(
                engine::format(R"({"Userid": %d, "Username": "an", "VIP": 1, "AG": 700})", way.player),
                way.player);
            if (secondsToSeat == 0) giveSeat();
            bench.run(0.5);
            EXPECT_EQ(bool(screens().gameView), secondsToSeat == 0);
            EXPECT_EQ(user().ag, 700);
            if (secondsToSeat > 0) {
                bench.run(secondsToSeat);
                giveSeat();
                EXPECT_TRUE(screens().gameView);
            }
            EXPECT_TRUE(bench.shows("Congratulations"));
            if (screens().gameView) {
                // Ends the visit to the table, so that the next round starts from the game list as
                // the first did.
                server.send(wire::make<LeaveResponsePacket>(7, 0, 0));
                bench.run(0.3);
            }
            EXPECT_FALSE(screens().gameView);
            ASSERT_TRUE(screens().gameListView);
            EXPECT_TRUE(screens().gameListView->isVisible());
            screens().clearAllSysPop();
        }
    }
}

TEST_F(Link, ASeatOnTheServerThatHeLeavesOpensNoTable) {
    giveSeat();
    server.cut();
    bench.run(0.3);
    acceptLogin();
    server.tell(R"({"evt": "ltv", "data": "[]"})");
    bench.run(0.5);
    session().mapGameUpdated[8044] = session().mapGameUpdated[9009] = true;
    // Choosing 8044 begins the change of server, and choosing 9009 again doesn't call it off. A
    // seat that comes in between belongs to the server he is leaving and is ignored; after the new
    // login it takes a new packet to open the table.
    screens().gameListView->onSelectGame(nullptr, 8044);
    screens().gameListView->onSelectGame(nullptr, 9009);  // back, before the server has let him go
    ASSERT_TRUE(session().isChangingServer);
    giveSeat();
    EXPECT_FALSE(screens().gameView);
    server.tell(R"({"evt": "logout"})");
    ASSERT_TRUE(bench.runUntil([this] { return server.links == 3; }, 1));
    acceptLogin();
    bench.run(0.3);
    EXPECT_FALSE(screens().gameView);
    giveSeat();
    EXPECT_TRUE(screens().gameView) << "the server has kept it";
}

// Table 7 is one of 9009, whatever he looks at when he is told of it.
TEST_F(Link, AKeptSeatThatIsToldLateIsNotTakenForOneInAnotherGame) {
    giveSeat();
    server.cut();
    bench.run(0.3);
    acceptLogin();
    server.tell(R"({"evt": "ltv", "data": "[]"})");
    bench.run(0.5);
    // Unlike the case where he asks for a table himself, he has just looked at 9500 here. The late
    // seat is still one of 9009 and is given up once; the seat after it opens.
    session().mapGameUpdated[9500] = true;
    screens().gameListView->onSelectGame(nullptr, 9500);
    server.tell(R"({"evt": "ltv", "data": "[]"})");
    bench.run(0.3);
    giveSeat();
    EXPECT_FALSE(screens().gameView);
    EXPECT_EQ(server.count("autoExit"), 1);
    giveSeat();
    EXPECT_TRUE(screens().gameView);
}

// The levels come with each login, also when he is back at his table.
TEST_F(Link, AnotherTableIsAskedForOnlyWhenHeHasLeftHis) {
    giveSeat();
    // Asks for another table while he still sits at this one. The levels that arrive next must not
    // set off the request, as only the server's leave packet shows that his seat is free.
    screens().gameView->onDoiBanClick(nullptr);
    server.tell(R"({"evt": "ltv", "data": "[]"})");
    bench.run(0.3);
    EXPECT_EQ(server.count("2"), 0);
    server.send(wire::make<LeaveResponsePacket>(7, 0, 0));
    bench.run(0.3);
    EXPECT_FALSE(screens().gameView);
    EXPECT_EQ(server.count("2"), 1);
}

TEST_F(Link, HisKeptSeatComesBeforeTheOneThatHisTapWouldAskFor) {
    session().curGameId = 8803;
    session().mapGameUpdated[8803] = true;
    giveSeat();
    server.cut();
    bench.run(0.3);
    acceptLogin();
    bench.run(0.3);
    // This tap would lead to a searchT when the levels arrive. The kept seat comes before them, so
    // the wish has to be dropped by then.
    screens().gameListView->onSelectGame(nullptr, 8803);
    giveSeat();
    ASSERT_TRUE(screens().gameView);
    server.tell(R"({"evt": "ltv", "data": "[]"})");
    bench.run(0.3);
    EXPECT_EQ(server.count("searchT"), 0) << "it would move him to another table";
}

TEST_F(Link, ALinkThatIsLostDuringALoginIsMended) {
    server.tell(R"({"evt": "logout"})");
    ASSERT_TRUE(bench.runUntil([this] { return server.links == 2; }, 1));
    // The login on the second link is still unanswered here, so the loss hits a player who is
    // neither in the game nor at the login screen by his own choice.
    server.cut();
    EXPECT_TRUE(bench.runUntil([this] { return server.links == 3; }, 5));
    acceptLogin();
    bench.run(0.3);
    EXPECT_TRUE(screens().gameListView);
}

// He is still at a table of 9009, and the server says so only when he chooses that game.
TEST_F(Link, ARefusalAnswersTheRequestForASeat) {
    giveSeat();
    server.cut();
    bench.run(0.3);
    acceptLogin();
    bench.run(0.3);
    const auto choose = [this](int gameId) {
        session().mapGameUpdated[gameId] = true;
        screens().gameListView->onSelectGame(nullptr, gameId);
        server.tell(R"({"evt": "ltv", "data": "[]"})");
        bench.run(0.3);
    };
    choose(9500);
    SocketSend::sendCheckPass(7);
    // Puts up the wait that a refusal has to end. If it stayed, the progress layer would go on
    // covering the screen.
    screens().waitFor(Answer::seat, true, 5);
    server.send(wire::make<JoinResponsePacket>(7, int8_t{-1}, 1, 3));
    bench.run(0.3);
    EXPECT_TRUE(bench.shows(CFS("show_join_error")));
    EXPECT_FALSE(screens().progressLayer);

    // Either answer has to close the request for a seat in 9500. Only then is the seat at table 8,
    // which comes after he has gone back to 9009, opened and not given up with autoExit.
    for (const char* answer : {R"({"evt": "10", "Cmd": "You are still at a table"})",
                               R"({"evt": "checkPass", "checked": true, "tid": 9})"}) {
        choose(9500);
        SocketSend::sendCheckPass(9);
        screens().waitFor(Answer::seat, true, 5);
        server.tell(answer);
        bench.run(0.3);
        choose(9009);
        server.send(wire::make<JoinResponsePacket>(8, int8_t{0}, 0, 0));
        bench.run(0.3);
        ASSERT_TRUE(screens().gameView) << answer;
        server.send(wire::make<LeaveResponsePacket>(8, 0, 0));
        bench.run(0.3);
    }
    EXPECT_EQ(server.count("autoExit"), 0);
}

TEST_F(Link, ALoginClosesEveryWarningOfALostLinkAndNothingElse) {
    screens().showConfirmDialog("Congratulations");
    LoginManager::loginGame(server.address());  // never answered
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows(CFS("low_network")); }, 30));
    bench.toBackground();
    // Moves the clock by 61 s instead of running the bench, so the game finds a long absence when
    // it comes back. By then several warnings may be open, and the login has to close them all.
    bench.setClock(engine::milliseconds() + 61'000);
    bench.toForeground();
    screens().showConfirmDialog(CFS("low_network"));  // as after an unreadable answer
    LoginManager::loginGame(server.address());
    bench.step();
    acceptLogin();
    bench.run(0.5);
    EXPECT_FALSE(bench.shows(CFS("low_network")));
    EXPECT_TRUE(bench.shows("Congratulations"));
}

TEST_F(Link, AServerThatClosesEveryLinkIsNotFlooded) {
    bench.alongside([this] {
        // Answers each login request and cuts the link at once. The request is forgotten first, so
        // that it isn't answered again in the next step, and the step before the cut lets the
        // answer get out.
        if (all<LoginRequestPacket>().empty()) return;
        server.forget();
        acceptLogin();
        servers.stepWithGame();
        server.cut();
    });
    server.cut();
    // New links at about 0, 3, 6 and 9 s make four, and with the first one five. A successful
    // login in between must not shorten the pause.
    bench.run(10);
    EXPECT_EQ(server.links, 5);  // the first, and one every 3 s
}

TEST_F(Link, AServerThatIsAwayForAMomentIsTriedAgain) {
    session().curGameIp = "127.0.0.1";  // nobody listens there
    server.cut();
    bench.run(7);
    // Attempts at an address where nobody listens don't show in server.links, so they are counted
    // by loginCount: three in 7 s.
    EXPECT_EQ(session().loginCount, 3);
    session().curGameIp = server.address();
    bench.run(3);
    acceptLogin();
    // Long enough for several more attempts, so the 2 below shows that they stop once he is logged
    // in.
    bench.run(10);
    EXPECT_TRUE(screens().gameListView);
    EXPECT_EQ(server.links, 2);

    session().curGameIp = "127.0.0.1";
    server.cut();
    // At the same pace 40 s would allow far more than six attempts; the game has given up by then
    // and shows the warning.
    bench.run(40);
    EXPECT_EQ(session().loginCount, 6);
    EXPECT_TRUE(bench.shows(CFS("low_network")));
}

// A server that starts again closes each link for a while, and still has his seat.
TEST_F(Link, TheWayBackToHisTableGoesOnHoweverOftenTheLinkIsLost) {
    // Shared by the server's step and the loop below: how long a link lasts after its login
    // request, when to cut it (0 for not at all), and from when on logins are accepted. With 2.0 a
    // request at second 0 is cut at second 2, and the first one from second 5 on gets its seat.
    double lifetime = 0, closing = 0, opening = 0;
    bench.alongside([&] {
        if (!all<LoginRequestPacket>().empty()) {
            server.forget();
            closing = bench.now() + lifetime;
            if (bench.now() < opening) return;
            // Without this the accepted link would be cut as well.
            closing = 0;
            acceptLogin();
            server.send(wire::make<JoinResponsePacket>(7, int8_t{0}, 0, 0));
        }
        if (closing > 0 && bench.now() >= closing) server.cut();
    });
    giveSeat();
    for (const double seconds : {0.0, 2.0, 4.0}) {
        lifetime = seconds;
        opening = bench.now() + 5;
        server.cut();
        // The table has to be gone first, or the next wait would be satisfied at once by the old
        // one.
        ASSERT_TRUE(bench.runUntil([] { return !screens().gameView; }, 4));
        EXPECT_TRUE(bench.runUntil([] { return bool(screens().gameView); }, 10)) << seconds;
    }
}

TEST_F(Link, AServerThatMayHoldHisSeatIsWaitedForLonger) {
    servers.binhServer.isScripted = true;
    giveSeat();
    server.cut();
    const double lost = bench.now();
    tryAgainUntilLinked(servers.binhServer);
    // A loss without a seat ends in a warning within 40 s, as tested above. With a seat the game
    // keeps trying for three minutes before it turns to another server, and so to game 8044.
    EXPECT_GT(bench.now(), lost + 180);
    EXPECT_LT(bench.now(), lost + 220);
    EXPECT_EQ(session().curGameId, 8044);
}

TEST_F(Link, ALossDuringAChangeOfServerIsNotHeldAgainstTheNextLink) {
    // A weak reference, so it is still set at the end only if this very list has lived on and was
    // not closed and built again.
    const engine::Weak<GameListView> games = screens().gameListView;
    session().isChangingServer = true;
    server.cut();
    bench.run(1);
    session().isChangingServer = false;
    LoginManager::loginGame(server.address());
    bench.run(1);
    EXPECT_TRUE(games);
}

TEST_F(Link, ANewConnectionStartsCleanWhileTheOldOneIsBeingRead) {
    for (int i = 0; i < 20; ++i) {
        server.send(PingPacket(1));
        // Leaves half a frame behind on the old link. If it were carried over, the first bytes of
        // the new link would be taken for its rest and ping 9 would be lost. The rounds are many
        // because the change can meet the reading at different moments.
        server.sendBytes(part(PingPacket(2).save(), 0, 6));
        LoginManager::loginGame(server.address());
        bench.step();
    }
    server.forget();
    server.send(PingPacket(9));
    bench.run(0.3);
    EXPECT_EQ(echoes(), (std::vector{9}));
}

TEST_F(Link, AForcedLogoutEndsItUntilThePlayerSignsInAgain) {
    server.send(wire::make<ForcedLogoutPacket>(1, "Signed in elsewhere"));
    // Far longer than the pauses between attempts after an ordinary loss, so a single link at the
    // end means that the game has not tried again.
    bench.run(60);
    EXPECT_TRUE(bench.shows("Signed in elsewhere"));
    EXPECT_TRUE(screens().loginView);
    EXPECT_EQ(server.links, 1);
}
