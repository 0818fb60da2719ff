// The game at its login screen, with a server whose every word the test writes.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/GameConfigManager.h"
#include "tests/support/game_fixture.h"

// Runs the game against a scripted server, which answers a login only when the test calls one of
// the methods below. They put the answer on the link that the login has opened, so the login and a
// bench.step() come first.
class NetworkTest : public testing::Test, public GameFixture {
protected:
    NetworkTest() {
        // Set before start(), so that the server doesn't answer by itself from the beginning.
        server.isScripted = true;
        start();
        session().curGameId = 9009;
        session().account = "an";
        session().password = "word";
    }

    // As an, who has 5,000 chips.
    void enter() {
        LoginManager::loginGame(server.address());
        bench.step();
        acceptLogin();
        bench.run(0.3);
    }
    void acceptLogin(std::string_view data = R"({"Userid": 7, "Username": "an", "VIP": 1, "AG": 5000})",
                     int playerId = 7) {
        // The data goes in as a text, which makes it JSON inside a JSON string. The evt of 0 marks
        // a login that succeeded.
        answerLogin(engine::json::Object().add("evt", "0").add("auth", "key").add("data", data).text(),
                    playerId);
    }
    void answerLogin(const std::string& text, int playerId = 7) {
        const wire::WireBuffer bytes(text.begin(), text.end());
        server.send(wire::make<io_protocol::LoginResponsePacket>("an", playerId, 0, 0, "", bytes));
    }
    // He says OK to each question whether to try again, until that server gets a link.
    void tryAgainUntilLinked(const practice::GameServer& wanted) {
        // Gives up after 300 s of game time, or when no question appears for 30 s. The ASSERT
        // leaves only this method, so the caller goes on and has to check the outcome.
        const double start = bench.now();
        while (wanted.links == 0 && bench.now() < start + 300) {
            ASSERT_TRUE(bench.runUntil([this] { return bench.shows(CFS("low_network")); }, 30));
            bench.run(0.5);
            bench.tap("OK");
            bench.run(0.3);
        }
    }
    void refuseLogin(int code, const std::string& message) {
        server.send(
            wire::make<io_protocol::LoginResponsePacket>("", 0, 1, code, message, wire::WireBuffer()));
    }

    // What the game sent.
    template <class Packet>
    std::vector<Packet> all() const {
        std::vector<Packet> found;
        for (auto& packet : server.packets) {
            if (auto* match = dynamic_cast<Packet*>(packet.get())) found.push_back(*match);
        }
        return found;
    }
    // Counts exact matches of the whole JSON text, not of an event name.
    std::ptrdiff_t count(std::string_view request) const {
        return std::count(server.requests.begin(), server.requests.end(), request);
    }
};
