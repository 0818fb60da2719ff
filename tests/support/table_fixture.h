// An open table of any game, told its events as the server tells them.
//
//   openGame(9009);
//   tellGame(R"({"evt": "lc", ...})");
//   bench.tap("Pass");
//   EXPECT_EQ(sent.last("cc"), R"({"evt":"cc","roundCount":0})");
#pragma once

#include <gtest/gtest.h>

#include <algorithm>

#include "core/StringUtil.h"
#include "engine/format.h"
#include "network/HandleServicePacket.h"
#include "network/SocketReceive.h"
#include "protocol/packets/SystemPackets.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/view/events.h"
#include "tests/support/screens_fixture.h"
#include "tests/support/sent_packets.h"

struct TableFixture : ScreensFixture {
    explicit TableFixture(const Bench::Options& options = {}, const char* language = "EN")
        : ScreensFixture(options, language) {
        session.user->name = "an";
        session.user->displayName = "An";
        session.user->ag = 12'345;
        session.listDelayEvt.clear();
        const auto root = engine::Node::create();
        bench.add(root);
        screens.rootNode = root;
        root->every(0.1f, "events", [this](float seconds) { session.scheduleUpdateTime(seconds); });
    }

    // What all tables share.
    void open(int gameId) {
        clear(gameId);
        put(engine::make<GameView>());
    }
    // The game itself; it hears its events by `tellGame`.
    void openGame(int gameId) {
        clear(gameId);
        put(currentGame().createView());
    }
    void clear(int gameId) {
        if (table) table->remove();
        session.curGameId = gameId;
    }
    void put(const engine::Ref<GameView>& view) {
        table = view;
        screens.gameView = table;
        screens.rootNode->add(table);
    }

    static std::string seat(const std::string& name, int64_t money = 5'000, int id = 0) {
        return engine::format(
            R"({"N": "%s", "AG": %lld, "id": %d, "Av": 0, "VIP": 3, "isStart": true, "displayName": "%s"})",
            name, money, id ? id : int(name[0]), name == "an" ? "An" : "Player " + name);
    }
    static std::string seats(const std::vector<std::string>& names) {
        std::string all;
        for (auto& name : names) all += (all.empty() ? "" : ", ") + seat(name);
        return "[" + all + "]";
    }

    // An event comes over the link. It is shown at once, or waits in the queue while the table holds it.
    static void receive(const std::string& event) {
        auto packet = wire::make<io_protocol::GameTransportPacket>(
            7, 0, wire::WireBuffer(event.begin(), event.end()), 0);
        SocketReceive().handleGameTransportPacket(&packet);
    }
    // The server says something else, each second: the link is alive.
    void hearPings(int seconds) {
        for (int i = 0; i < seconds; ++i) {
            bench.run(1);
            io_protocol::PingPacket ping(7);
            SocketReceive().handlePacket(&ping);
        }
    }
    // It refuses something, in words that name no request.
    static void refuse() {
        HandleServicePacket::handle(engine::json::parse(R"({"evt": "10", "Cmd": "That isn't possible"})"));
    }
    // An event comes as by `receive`, and time runs until it is shown.
    void tellGame(const std::string& event) {
        receive(event);
        const auto isShown = [this] {
            return !session.listDelayEvt.isAnyWaiting([](auto&) { return true; });
        };
        EXPECT_TRUE(bench.runUntil(isShown, 60)) << "It still waits: " << event;
    }

    // The same for an event that is written with 'names' in single quotes, or as the members of its data.
    void say(const std::string& event) { tellGame(quoted(event)); }
    void say(const std::string& name, const std::string& members) { tellGame(eventOf(name, members)); }
    static std::string quoted(const std::string& text) { return StringUtil::replaceAll(text, "'", "\""); }
    static std::string eventOf(const std::string& name, const std::string& members) {
        return engine::json::Object().add("evt", name).add("data", quoted("{" + members + "}")).text();
    }

    // Straight to the handlers that all tables share, for a table from `open`. "data" travels as a text.
    void tell(const std::string& event, const std::string& data) {
        handleTableEvent<GameView>(engine::json::Object().add("evt", event).add("data", data).value(), {});
    }
    void tellMore(const std::string& event) { handleTableEvent<GameView>(engine::json::parse(event), {}); }
    void sit(const std::vector<std::string>& names, const std::string& event = "stable") {
        tell(event, R"({"M": 100, "Id": 7, "T": 15, "Time": 15, "ArrP": )" + seats(names) + "}");
    }

    engine::Point placeOf(const std::string& name) { return table->getPlayer(name)->view->place(); }
    // Runs until the ring of his turn is empty, and gives back the second.
    double endOfTurn(const std::string& name) {
        const auto& ring = table->getPlayer(name)->view->turnRing;
        bench.runUntil([&] { return !ring || !ring->isVisible(); }, 60);
        return bench.now();
    }
    std::string seated() const {
        std::string names;
        for (auto& player : table->listPlayer) names += (names.empty() ? "" : " ") + player->name;
        return names;
    }

    GamePlayManager& session = *GamePlayManager::getInstance();
    SentPackets& sent = SentPackets::install();
    engine::Ref<GameView> table;
};

// The table of one game, open from the start.
template <class View, int gameId, int framesPerSecond = Bench::Options().framesPerSecond>
struct GameTable : TableFixture {
    explicit GameTable(const Bench::Options& options = {.framesPerSecond = framesPerSecond},
                       const char* language = "EN")
        : TableFixture(options, language) {
        openGame(gameId);
    }

    View& view() { return *engine::as<View>(table); }
};
