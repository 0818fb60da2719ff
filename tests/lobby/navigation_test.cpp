// The way from the first start to a chair at a table, by taps alone.
#include <set>

#include "core/LoadingConfig.h"
#include "core/managers.h"
#include "engine/audio.h"
#include "lobby/JoinTable.h"
#include "network/Socket.h"
#include "practice/table.h"
#include "table/Player.h"
#include "tests/support/lobby_fixture.h"
#include "ui/ProgressLayer.h"
#include "ui/widgets.h"

namespace {

// Most tests here need control over the order of messages. After enterScripted the server no
// longer answers by itself, and the test plays its part: tell sends an event, tellLevels answers
// the choice of a game, giveSeat and letGo seat the player and free him again. Each runs the clock
// for 0.3 s so that the message is handled.
struct LobbyNavigation : testing::Test, LobbyFixture {
    // On the game list, from where every game opens at once, and the server says only what the test tells it.
    void enterScripted(int vip = 1) {
        createAccount(vip, 1'000'000);
        enter();
        for (auto& game : gameRows()) session().mapGameUpdated[game.id] = true;
        // Set after the sign-in, because the login still needs the server's own answers.
        server.isScripted = true;
    }
    // Calls the handler directly, so it works even when the game list is covered by another
    // screen.
    void pick(int gameId) { screens().gameListView->onGameItemClick(gameId); }
    void tell(std::string_view event) {
        server.tell(event);
        bench.run(0.3);
    }
    // The answer that a chosen game waits for, with a single stake of 1,000.
    void tellLevels() { tell(R"({"evt": "ltv", "data": "[{\"mark\": 1000}]"})"); }
    // A seat names its table but not the game, so the client has to work out which request it
    // belongs to. Many tests below turn on that.
    void giveSeat(int tableId) {
        server.send(wire::make<io_protocol::JoinResponsePacket>(tableId, int8_t{0}, 0, 0));
        bench.run(0.3);
    }
    void letGo(int tableId) {
        server.send(wire::make<io_protocol::LeaveResponsePacket>(tableId, 0, 0));
        bench.run(0.3);
    }
};

}  // namespace

TEST_F(LobbyNavigation, ANewGuestGoesStraightToATable) {
    bench.start<AppDelegate>();
    bench.runUntil([] { return screens().loginView; });
    bench.run(1.5);
    bench.tap("KH");
    EXPECT_FALSE(screens().loginView->mainPanel->isVisible());
    ASSERT_TRUE(bench.runUntil([] { return screens().gameListView; }));
    EXPECT_EQ(engine::store::getText("language_client"), "KH");
    EXPECT_EQ(session().getCurrentSceneName(), "GAMELISTVIEW");

    bench.run(0.5);
    // At 0.5 s the icons are still moving and the tap is lost. Two seconds later the same tap
    // starts loading the pack.
    choose(9009);
    EXPECT_FALSE(screens().hotUpdate) << "an icon that slides in hears no taps";
    bench.run(2);
    choose(9009);
    EXPECT_TRUE(screens().hotUpdate);
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }, 30));
    // A new guest skips the lobby: the client searches for a table itself, once.
    EXPECT_FALSE(screens().lobbyView);
    EXPECT_EQ(server.count("searchT"), 1);
    EXPECT_EQ(session().getCurrentSceneName(), "GAMEVIEW_9009");
}

TEST_F(LobbyNavigation, AReturningPlayerSitsDownAtTheStakeThatSuitsHim) {
    createAccount(1, 45'000);
    enter();
    choose(9009);
    ASSERT_TRUE(bench.runUntil([] { return screens().lobbyView; }, 30));
    bench.run(0.5);
    EXPECT_EQ(session().getCurrentSceneName(), "LOBBYVIEW");
    EXPECT_EQ(screens().lobbyView->titleLabel->text(), "TIEN LEN");
    EXPECT_TRUE(bench.shows("GOOD CHOICE"));
    // 45,000 chips are enough for this stake. Table 0 in the request leaves the choice of the
    // table to the server.
    bench.tap("1,000");
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }));
    EXPECT_EQ(server.last("2"), R"({"idevt":2,"M":1000,"idtable":0})");
}

TEST_F(LobbyNavigation, ARichPlayerFindsTheVipRooms) {
    createAccount(1, 1'000'000);
    enter();
    session().mapGameUpdated[9009] = true;
    choose(9009);
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows("img/lobby/bkg_table_vip_1.png"); }));
    // The rooms are asked for again about every ten seconds, so 10.5 s must bring exactly one more
    // request. Once he sits at a table, 11 s must bring none.
    const int asked = server.count("roomVip");
    bench.run(10.5);
    EXPECT_EQ(server.count("roomVip"), asked + 1);
    const engine::Node* const room = bench.find("1,000");
    const engine::Point place = room->toWorld(room->centre());
    // Two taps at the same place, and still a single checkPass.
    bench.tap(place);
    bench.tap(place);
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }));
    EXPECT_EQ(server.count("checkPass"), 1);
    bench.run(11);
    EXPECT_EQ(server.count("roomVip"), asked + 1);
}

TEST_F(LobbyNavigation, APrivateTableAsksForItsPassword) {
    createAccount(1, 1'000'000);
    enter();
    session().mapGameUpdated[9009] = true;
    openLobby(9009);
    practice::Table& table = server.open(9009, 100);
    table.password = "42";
    table.openUntil = server.now() + 600'000;
    const auto askForTable = [&] {
        bench.tap(screens().lobbyView->findTableBox.get());
        bench.type(std::to_string(table.id));
        bench.tap("img/lobby/btn_search.png");
    };
    // Waits for the popup, types into the box at a fixed place on its panel, and taps the button
    // twice. The place of the button is noted first, so that the second tap lands there even if
    // the popup has changed.
    const auto tryPassword = [&](const char* password) {
        ASSERT_TRUE(bench.runUntil([] { return GameUIManager::livePopup(POPUP_TYPE::JOIN_TABLE); }));
        bench.run(0.5);
        engine::Node* const popup = JoinTable::getInstance()->bgPopup;
        bench.tap(popup->toWorld(ui::at(popup, 0.6f, 0.5f)));
        bench.type(password);
        const engine::Node* const join = bench.find("img/popup/base/btn_green.png");
        const engine::Point place = join->toWorld(join->centre());
        bench.tap(place);
        bench.tap(place);
        bench.run(0.5);
    };
    askForTable();
    tryPassword("43");
    // The double tap may bring one message, not two.
    EXPECT_EQ(bench.all(CFS("txt_check_table_pass")).size(), 1u);
    EXPECT_FALSE(bench.shows(CFS("show_join_error")));  // he asked once
    bench.tap("OK");
    bench.run(0.5);

    // With answers a second late, the table is asked for again before the first password has been
    // refused. The refusal must not cancel that second question, so the right password can still
    // be given.
    server.delay = 1;
    askForTable();
    tryPassword("44");
    askForTable();  // before he is told that it was wrong
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows(CFS("txt_check_table_pass")); }));
    bench.run(0.5);
    bench.tap("OK");
    tryPassword("42");
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }));
    EXPECT_EQ(session().joinedTableId, table.id);
}

TEST_F(LobbyNavigation, ASeatThatComesLateKeepsItsGameAndGetsTheReward) {
    createAccount(1, 45'000);
    enter();
    server.delay = 0.5;
    session().curGameId = 9009;
    SocketSend::sendSelectGame(9009);
    SocketSend::sendPlayNow(9009);
    server.tell(R"({"evt":"promotion","G":500,"T":1})", 1);
    // The pack of another game is loading while the seat at 9009 and the reward are on their way.
    // The loading has to give way to the seat, the current game must be 9009 again, and the 500
    // must be on top of the 45,000.
    screens().gameListView->onSelectGame(nullptr, 9500);
    ASSERT_TRUE(screens().hotUpdate);
    ASSERT_TRUE(bench.runUntil([] { return !screens().hotUpdate; }, 60));
    ASSERT_TRUE(screens().gameView);
    EXPECT_EQ(session().curGameId, 9009);
    EXPECT_EQ(screens().gameView->me->money, 45'500);
}

// Its round may have been played without him.
TEST_F(LobbyNavigation, WhatASeatHasCostThatHeGaveUpUnseenIsAskedFor) {
    enterScripted();
    server.forget();
    // The server frees a seat that the client never showed. His chips may have changed there, so
    // the balance is asked for with uag.
    letGo(7);
    EXPECT_EQ(server.count("uag"), 1);
}

// Answers take 12 s, so the seat comes when the player has given it up and chosen another game.
TEST_F(LobbyNavigation, ALateSeatIsGivenUpForTheGameChosenSince) {
    practice::Person& me = createAccount(1, 1'000'000);
    enter();
    for (auto& game : gameRows()) session().mapGameUpdated[game.id] = true;
    const auto choose = [](int gameId) { screens().gameListView->onGameItemClick(gameId); };
    // Asks for a table of 8803 and stops when the server has already seated him but he hasn't
    // heard of it. The wait on the screen is over by then, so he is free to choose something else.
    const auto askForDice = [&] {
        server.delay = 12;
        server.forget();
        choose(8803);
        ASSERT_TRUE(bench.runUntil([&] { return server.count("searchT") > 0; }, 20));
        bench.run(11);
        ASSERT_TRUE(server.tableOf(me));
        ASSERT_FALSE(screens().progressLayer);
    };

    askForDice();
    choose(1111);  // straight to a table of the same server
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }, 40));
    // The seat at 8803 arrives later and must not open. The table he ends up at has to belong to
    // 1111, the game chosen last.
    EXPECT_EQ(server.table(session().joinedTableId)->rules.id, 1111);
    server.delay = 0;
    // Answers sent with the old delay of 12 s are still on their way. They all have to arrive
    // before the next step, or they would be taken for answers to it.
    bench.run(13);
    screens().gameView->onBackClick(nullptr);
    ASSERT_TRUE(bench.runUntil([] { return !screens().gameView; }, 60));

    // Both games are asked for within a few seconds, so two seats come. The first must not be
    // shown as 9500, and in the end client and server must agree on the table.
    for (const int gameId : {9009, 9500}) {  // the server moves him from one table to the other
        server.delay = 12;
        choose(gameId);
        SocketSend::sendChangeTable(1000, 0);
        bench.run(2);
    }
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }, 20));
    bench.run(15);
    ASSERT_TRUE(screens().gameView);
    EXPECT_EQ(session().curGameId, 9500);
    EXPECT_EQ(server.tableOf(me)->id, session().joinedTableId);
    server.delay = 0;
    bench.run(13);
    screens().gameView->onBackClick(nullptr);
    ASSERT_TRUE(bench.runUntil([] { return !screens().gameView; }, 60));

    askForDice();
    // Changing the server needs a logout, which also frees the seat he never saw. No table may
    // open from the old request, and he is told that joining failed.
    choose(8044);  // on the other server, which the answer to the logout leads to
    EXPECT_FALSE(bench.runUntil([] { return screens().gameView; }, 5));
    EXPECT_FALSE(server.tableOf(me));
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows(CFS("show_join_error")); }, 10));
    server.delay = 0;
    // Lets the failed change settle, then checks that the first game can be played as usual.
    bench.run(20);
    choose(8803);
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }));
    EXPECT_EQ(server.table(session().joinedTableId)->rules.id, 8803);
}

TEST_F(LobbyNavigation, EachSeatIsToldFromTheOthersThatAreAwaited) {
    createAccount(1, 1'000'000);
    enter();
    for (auto& game : gameRows()) session().mapGameUpdated[game.id] = true;
    server.isScripted = true;
    const auto levels = [this] { server.tell(R"({"evt": "ltv", "data": "[]"})"); };
    const auto seat = [this](int tableId) {
        server.send(wire::make<io_protocol::JoinResponsePacket>(tableId, int8_t{0}, 0, 0));
        bench.run(0.5);
        return screens().gameView ? session().curGameId : 0;
    };
    // Chooses a game and asks for a seat without waiting for the levels, so that several requests
    // can be open at once.
    const auto askIn = [](int gameId) {
        screens().gameListView->onGameItemClick(gameId);
        SocketSend::sendChangeTable(100, 0);  // in the lobby, which shows the levels of the last time
    };
    // Three games, each with a request for a seat. After the first ltv, seat 1 is still the answer
    // for 9009, and after the second, seat 2 is the one for 9500. Both are given up with autoExit.
    // Seat 3 follows the third ltv, belongs to 8802 and opens.
    askIn(9009);
    askIn(9500);
    askIn(8802);
    levels();
    EXPECT_EQ(seat(1), 0);
    levels();
    EXPECT_EQ(seat(2), 0);
    EXPECT_EQ(server.count("autoExit"), 2);
    levels();
    EXPECT_EQ(seat(3), 8802);
    screens().gameView->leave();

    askIn(9009);  // never answered
    levels();
    // No seat has come for 9009. Seat 4 arrives after the ltv of the later choice, so it counts
    // for 9500.
    askIn(9500);
    levels();
    EXPECT_EQ(seat(4), 9500);
    screens().gameView->leave();

    // This request was sent before the choice of 9009, so seat 5 is for 9500 and doesn't open. Two
    // requests for 9009 follow, and a single seat satisfies them.
    SocketSend::sendPlayNow(9500);
    screens().gameListView->onGameItemClick(9009);
    levels();
    EXPECT_EQ(seat(5), 0) << "nobody has asked for a seat here yet";
    askIn(9009);
    askIn(9009);
    EXPECT_EQ(seat(6), 9009) << "a slow answer to what he still wants";
    screens().gameView->leave();

    // An answer may also be missing: here first the levels, then a seat. Neither may make the
    // client give up a seat he wants, so autoExit has to stay at 0.
    server.forget();
    askIn(9500);  // no levels come
    ASSERT_EQ(seat(7), 9500);
    screens().gameView->leave();
    askIn(9009);  // refused in words
    levels();
    askIn(8802);
    levels();
    levels();
    EXPECT_EQ(seat(8), 8802);
    EXPECT_EQ(server.count("autoExit"), 0);
}

TEST_F(LobbyNavigation, ASeatThatNobodyAskedForIsInTheGameThatHeLooksAt) {
    createAccount(1, 1'000'000);
    enter();
    for (auto& game : gameRows()) session().mapGameUpdated[game.id] = true;
    server.isScripted = true;
    const auto choose = [this](int gameId) {
        screens().gameListView->onGameItemClick(gameId);
        server.tell(R"({"evt": "ltv", "data": "[]"})");
        bench.run(0.3);
    };
    const auto seat = [this](int tableId) {
        server.send(wire::make<io_protocol::JoinResponsePacket>(tableId, int8_t{0}, 0, 0));
        bench.run(0.3);
        return screens().gameView ? session().curGameId : 0;
    };
    choose(9500);
    EXPECT_EQ(seat(1), 9500) << "he has asked for none since he signed in";
    server.send(wire::make<io_protocol::LeaveResponsePacket>(1, 0, 0));
    ASSERT_TRUE(bench.runUntil([] { return !screens().gameView; }));
    // After the leave, the same seat is reported a second time and must not open the table again.
    // It is the one seat refused in this test, which matches the single autoExit at the end.
    EXPECT_EQ(seat(1), 0) << "told twice, he can't leave it again";

    SocketSend::sendChangeTable(100, 0);
    EXPECT_EQ(seat(2), 9500);
    server.send(wire::make<io_protocol::LeaveResponsePacket>(2, 0, 0));
    ASSERT_TRUE(bench.runUntil([] { return !screens().gameView; }));
    choose(8802);
    // Table 1 was left earlier, but its number alone doesn't block it: no request is open, so the
    // seat goes to the game chosen last.
    EXPECT_EQ(seat(1), 8802) << "his last request has had its answer";
    EXPECT_EQ(server.count("autoExit"), 1);
}

TEST_F(LobbyNavigation, OnlyItsOwnAnswerEndsAWait) {
    enterScripted();
    using enum Answer;
    // Each event with the waits that it ends. The refusals "10" and "13" don't say what they
    // refuse, so they end a wait for a seat as well as one for the account. The last three are
    // news that nobody waits for, and end none.
    const std::pair<const char*, std::set<Answer>> cases[] = {
        {R"({"evt": "ltv", "data": "[]"})", {game}},
        {R"({"evt": "10", "Cmd": "A table of that stake is full"})", {seat, account}},
        {R"({"evt": "13", "Cmd": "That costs 5 chips", "Ag": 5})", {seat, account}},
        {R"({"evt": "checkPass", "checked": true, "tid": 3})", {seat}},
        {R"({"evt": "followfind", "status": false, "data": "Nobody"})", {player}},
        {R"({"evt": "changepass", "error": 0})", {account}},
        {R"({"evt": "RUF"})", {account}},
        {R"({"idevt": 202})", {account}},
        {R"({"evt": "20", "data": "[]"})", {}},
        {R"({"evt": "22", "data": "[]"})", {}},
        {R"({"evt": "31", "AG": 5})", {}},
    };
    for (auto& [event, ended] : cases) {
        for (const Answer awaited : {login, game, seat, shop, cashOut, player, guests, account}) {
            // The limit of 5 s is far longer than the 0.3 s that tell runs, so a wait that ends
            // here was ended by the event.
            screens().waitFor(awaited, true, 5);
            tell(event);
            EXPECT_EQ(!screens().progressLayer, ended.contains(awaited)) << event << int(awaited);
            // An event may open a popup, which must not be left for the next pair.
            screens().clearAllPopup();
            screens().clearAllSysPop();
        }
    }
}

TEST_F(LobbyNavigation, TheShopOpensOnlyForWhoStillWaitsForIt) {
    enterScripted();
    // Hands the price list to the client as if the web server had answered, and returns the shop
    // if that opened it.
    const auto listComes = [this] {
        LoadingConfig::getInstance()->handleRQConfig_PM("[]");
        bench.run(0.5);
        return GameUIManager::livePopup(POPUP_TYPE::SHOP);
    };
    // The web server itself doesn't answer, so the list comes exactly when listComes is called.
    servers.web.silentPaths = {"/infoChip"};
    screens().gameListView->onAddGold();
    BasePopup* const shop = listComes();
    ASSERT_TRUE(shop);
    ASSERT_EQ(listComes(), shop) << "he may be typing a card's number there";
    shop->onBack();
    bench.run(0.5);

    screens().gameListView->onAddGold();
    // The seat ends the wait for the shop. A list that comes afterwards must not open it over the
    // table.
    giveSeat(1);
    ASSERT_TRUE(screens().gameView);
    EXPECT_FALSE(screens().progressLayer);
    EXPECT_FALSE(listComes());

    screens().gameListView->onAddGold();
    // The cut link leads back to the login, which shows a wait of its own. The late list must
    // neither open the shop nor end that wait.
    server.cut();
    bench.run(0.5);
    ASSERT_TRUE(screens().loginView);
    EXPECT_FALSE(listComes());
    EXPECT_TRUE(screens().progressLayer) << "the login goes on under it";
}

TEST_F(LobbyNavigation, TheQuestionForAPasswordComesOnceAndOnlyInTheLobby) {
    enterScripted();
    pick(9009);
    tellLevels();
    // Plays the server's answer to a search for a table and returns the popup for the password, or
    // null if none is open.
    const auto question = [this] {
        tell(R"({"evt": "checkPass", "checked": true, "tid": 5})");
        return JoinTable::getInstance();
    };
    screens().lobbyView->findTableBox->setText("5");
    bench.tap("img/lobby/btn_search.png");
    // A message in words comes between the search and its answer. It may be about something else,
    // so the question still has to open.
    tell(R"({"evt": "10", "Cmd": "Good evening"})");
    BasePopup* const popup = question();
    ASSERT_TRUE(popup);
    EXPECT_EQ(question(), popup) << "he may be typing there";
    popup->onBack();
    screens().clearAllSysPop();
    bench.run(0.5);
    // While he waits for the shop the question stays away. The wait lasts one second and is over
    // before the next step, where another popup is in the way instead.
    screens().waitFor(Answer::shop, true, 1);
    EXPECT_FALSE(question());
    bench.run(1);
    screens().addPopupCreateTable();
    EXPECT_FALSE(question());
    GameUIManager::livePopup(POPUP_TYPE::CREATE_TABLE)->onBack();
    bench.run(0.5);
    // Back in the game list there is no lobby to ask in.
    bench.tap(IMG_LOBBY_BTN_BACK_PNG);
    EXPECT_FALSE(question());
}

TEST_F(LobbyNavigation, InvitationsCanBeAnsweredHoweverFastTheyCome) {
    enterScripted();
    pick(9009);
    tellLevels();
    // Five invitations come half a second apart, and the tap follows right after the last. With
    // changing tables it may be meant for the one before, so it doesn't count. With the same table
    // each time it can't go wrong and sends one checkPass.
    for (const bool isSameTable : {false, true}) {
        for (int tableId = 5; tableId < 10; ++tableId) {
            bench.run(0.3);
            server.tell(engine::format(R"({"evt": "ivp", "N": "lan", "AG": 1000, "TID": %d, "AGU": 4000})",
                                       isSameTable ? 5 : tableId));
            bench.run(0.2);
        }
        server.forget();
        bench.tap("OK");
        bench.run(0.1);
        EXPECT_EQ(server.count("checkPass"), int(isSameTable)) << "another table has come under his finger";
        if (!isSameTable) bench.tap("Not now");
        EXPECT_FALSE(screens().inviteDialog);
    }
}

TEST_F(LobbyNavigation, WhatTheLastLobbyIsToldOpensNothingInTheNext) {
    enterScripted();
    pick(9009);
    tellLevels();
    // Sends an invitation and a VIP room, which must both show or both stay away, and clears the
    // dialog for the next call.
    const auto hearsOfTables = [this] {
        tell(R"({"evt": "ivp", "N": "lan", "AG": 1000, "TID": 5, "AGU": 4000})");
        tell(R"({"evt": "roomVip", "data": "[{\"id\": 5, \"mark\": 70000}]"})");
        const bool isInvited = screens().inviteDialog, hasRoom = bench.shows("70,000");
        EXPECT_EQ(isInvited, hasRoom);
        screens().clearAllSysPop();
        return isInvited;
    };
    EXPECT_TRUE(hearsOfTables());
    // A search for table 5 is still open when he picks another game. Until the levels of 9500
    // come, invitations, rooms, the question for the password and the seat all belong to the lobby
    // he has left, and the seat is handed back with autoExit.
    screens().lobbyView->findTableBox->setText("5");
    bench.tap("img/lobby/btn_search.png");
    pick(9500);
    EXPECT_FALSE(hearsOfTables());
    tell(R"({"evt": "checkPass", "checked": true, "tid": 5})");
    EXPECT_FALSE(JoinTable::getInstance());
    giveSeat(5);
    EXPECT_FALSE(screens().gameView) << "that nobody has asked for";
    EXPECT_EQ(server.count("autoExit"), 1);
    tellLevels();
    EXPECT_TRUE(hearsOfTables());

    pick(9009);  // never answered
    bench.run(8);
    // The pings show that the link is alive but don't answer the choice. After 16 s the client
    // must stop waiting for the levels and listen to the lobby's news again.
    for (int i = 0; i < 4; ++i) {  // though the server speaks
        server.send(io_protocol::PingPacket(1));
        bench.run(2);
    }
    EXPECT_TRUE(hearsOfTables());
}

// The message may be about something else; then the seat is still to come.
TEST_F(LobbyNavigation, ASeatThatComesAfterAMessageKeepsItsGame) {
    enterScripted();
    pick(8803);  // which has no lobby
    tellLevels();
    // Without a lobby the levels lead straight to a search, so a seat for 8803 is now on its way.
    ASSERT_EQ(server.count("searchT"), 1);
    tell(R"({"evt": "10", "Cmd": "Good evening"})");
    pick(1111);
    // The message hasn't cancelled the first search, so this seat is the one for 8803 and is given
    // up. Seat 2 comes after the levels of 1111 and opens.
    giveSeat(1);
    EXPECT_FALSE(screens().gameView);
    EXPECT_EQ(server.count("autoExit"), 1);
    tellLevels();
    giveSeat(2);
    EXPECT_TRUE(screens().gameView);
}

TEST_F(LobbyNavigation, ASecondAnswerToBackLeavesTheNextTableOpen) {
    enterScripted();
    pick(9009);
    tellLevels();
    // In the first pass letGo(1) closes the table he sits at. In the second he is at table 2, and
    // the same message must not touch it: the table's number decides.
    for (const int tableId : {1, 2}) {
        SocketSend::sendPlayNow(9009);
        giveSeat(tableId);
        letGo(1);
        EXPECT_EQ(bool(screens().gameView), tableId == 2);
    }
    letGo(2);
    EXPECT_FALSE(screens().gameView);
}

TEST_F(LobbyNavigation, AFirstVipLevelOnTheWayToATableDoesNotStopHim) {
    enterScripted(0);
    pick(9009);
    // The news of his first VIP level arrives between the choice of the game and its levels. The
    // search for a table has to go out all the same.
    tell(R"({"evt": "uvip", "AG": 500})");
    tellLevels();
    EXPECT_EQ(server.count("searchT"), 1);
}

TEST_F(LobbyNavigation, AChangeOfServerLosesNoRequest) {
    createAccount(1, 1'000'000);
    enter();
    for (auto& game : gameRows()) session().mapGameUpdated[game.id] = true;
    practice::GameServer& other = servers.binhServer;
    const auto showsRooms = [this] { return bench.shows("img/lobby/bkg_table_vip_1.png"); };
    const auto choose = [](int gameId) { screens().gameListView->onGameItemClick(gameId); };
    choose(8044);
    // Sent while the server is being changed. The request must be kept and reach the new server
    // after the login there.
    screens().getDataTopGamer();  // which goes on for a while after the login
    EXPECT_TRUE(bench.runUntil(showsRooms, 3));
    EXPECT_TRUE(bench.runUntil([&] { return other.count("topgamer_new") > 0; }, 3));
    choose(9009);
    EXPECT_TRUE(bench.runUntil(showsRooms, 3));

    // The levels of the last time show at once, and a tap on one waits for the new server, too.
    user().ag = servers.accounts.find("dara")->chips = 45'000;
    server.forget();
    // The delay stretches the change of servers, so that the tap on a level falls into the middle
    // of it.
    server.delay = 1;
    choose(8044);
    bench.run(0.5);
    ASSERT_FALSE(config().listLtvData.empty());
    const engine::Node* const level = bench.find("1,000");
    const engine::Point place = level->toWorld(level->centre());
    bench.tap(place);
    // The old server mustn't get the request, as it would look for a table of the wrong game.
    EXPECT_EQ(server.count("2"), 0);
    ASSERT_TRUE(bench.runUntil([] { return !session().isChangingServer && !screens().progressLayer; }));
    bench.tap(place);
    ASSERT_TRUE(bench.runUntil([] { return screens().gameView; }));
    EXPECT_EQ(other.last("2"), R"({"idevt":2,"M":1000,"idtable":0})");
}

TEST_F(LobbyNavigation, ABannerLeadsToATableOnTheOtherServer) {
    createAccount(1, 1'000'000);
    enter();
    session().mapGameUpdated[8044] = true;
    server.answers["selectG2"] = {R"({"evt": "ltv", "data": "[]"})"};  // before it lets him go
    // The logout isn't answered until the test does it by hand, so the ltv of the old server is
    // handled first. It must not use up the wish to play at once: the search for a table belongs
    // on the other server.
    server.answers["logout"] = {};
    session().isPlayNowAfterLtv = true;
    screens().gameListView->onSelectGame(nullptr, 8044);
    bench.run(0.5);
    EXPECT_TRUE(screens().progressLayer);
    server.tell(R"({"evt": "logout"})");
    EXPECT_TRUE(bench.runUntil([] { return screens().gameView; }));
    EXPECT_EQ(servers.binhServer.count("searchT"), 1);
}

TEST_F(LobbyNavigation, PlayNowCountsOnceInFiveSeconds) {
    start();
    server.isSilent = true;
    bench.tap("img/login/btn_playnow.png");
    bench.run(0.5);
    EXPECT_EQ(server.links, 1);  // a host that can't be reached holds up the picture with each
    // The wait would cover the button, so it is closed before each further tap. The second tap
    // comes half a second after the first and opens no new link; the third comes after more than
    // five seconds and does.
    screens().closeProgressLayer();
    bench.tap("img/login/btn_playnow.png");
    bench.run(0.5);
    EXPECT_EQ(server.links, 1);
    bench.run(5);
    screens().closeProgressLayer();
    bench.tap("img/login/btn_playnow.png");
    bench.run(0.5);
    EXPECT_EQ(server.links, 2);
}

TEST_F(LobbyNavigation, TheFormSlidesCleanlyHoweverOftenItIsTapped) {
    start();
    // The shorter pauses put the second tap in the middle of the slide, the longest after its end.
    // Wherever it falls, the panel that came in must end exactly at its place and the other one be
    // hidden.
    for (const double pause : {0.1, 0.3, 0.7, 1.1}) {
        bench.tap("img/login/btn_login.png");
        bench.run(pause);
        // The button may be gone by now, and a tap on a missing picture isn't what is tested.
        if (bench.shows("img/login/btn_login.png")) bench.tap("img/login/btn_login.png");
        bench.run(1.1);
        EXPECT_EQ(screens().loginView->formPanel->place(), engine::Point());
        EXPECT_FALSE(screens().loginView->mainPanel->isVisible());
        bench.tap("img/login/btn_close.png");
        bench.run(pause);
        if (bench.shows("img/login/btn_close.png")) bench.tap("img/login/btn_close.png");
        bench.run(1.1);
        EXPECT_EQ(screens().loginView->mainPanel->place(), engine::Point());
        EXPECT_FALSE(screens().loginView->formPanel->isVisible());
    }
}

TEST_F(LobbyNavigation, TheSecondStartSignsInTheWayOfTheLast) {
    createAccount(0, 1000);
    enter();
    EXPECT_EQ(engine::store::getInt("LAST_LOGIN_TYPE"), 2);
    session().lastLoginType = -1;  // as in a new run
    session().isLogin = false;
    screens().showLogin();
    // The session no longer knows how he signed in, so the way has to come from the store.
    screens().loginView->autoLoginNoti();
    ASSERT_TRUE(bench.runUntil([] { return screens().gameListView; }));
    EXPECT_EQ(user().name, "dara");
}

TEST_F(LobbyNavigation, VipRoomsStayInViewAndFollowTheChips) {
    createAccount(1, 60'000);
    enter();
    std::string rooms;
    // Stakes from 70,001 to 70,030, all above the 60,000 he has, so that no room is within his
    // reach at first.
    for (int id = 1; id <= 30; ++id) {
        rooms += engine::format(R"(%s{"id": %d, "mark": %d})", id > 1 ? "," : "", id, 70'000 + id);
    }
    server.answers["roomVip"] = {json::Object().add("evt", "roomVip").add("data", "[" + rooms + "]").text()};
    server.answers["checkPass"] = {};
    openLobby(9009);
    ASSERT_TRUE(bench.runUntil([this] { return bench.shows("70,001"); }));
    // Scrolls down, so that a list rebuilt from its top would show as a move of the room noted
    // here.
    screens().lobbyView->listTable->jumpToRow(7);
    const engine::Point place = bench.find("70,015")->worldPlace();
    server.forget();
    bench.run(11);
    EXPECT_EQ(server.count("roomVip"), 1);
    EXPECT_EQ(bench.find("70,015")->worldPlace(), place);

    // The chips change without the screen being told. The tap already goes by the new amount,
    // while the room stays dimmed until updateMoney refreshes the colours.
    user().ag = 80'000;
    bench.tap("70,015");
    // A single step sends the request and leaves no time for a refresh that would change the
    // colour by itself.
    bench.step();
    EXPECT_EQ(server.last("checkPass"), R"({"evt":"checkPass","tableId":15})");
    EXPECT_NE(bench.find("70,015")->parent()->color(), engine::Color());
    screens().updateMoney(0);
    EXPECT_EQ(bench.find("70,015")->parent()->color(), engine::Color());
}

TEST_F(LobbyNavigation, TheMusicEndsWithTheSession) {
    signIn();
    EXPECT_TRUE(engine::audio::isMusicPlaying());
    session().logout();
    EXPECT_FALSE(engine::audio::isMusicPlaying());
}
