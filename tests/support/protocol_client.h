// Somebody who speaks to a game server without the game: packets in, packets out.
//
//   ServerFixture room;
//   ProtocolClient an(room);
//   an.signIn("an", "word", true, 8813);
//   Table& table = room.openTable(*gameRules(8813));
//   table.deck = {1, 1, 2, 1};
//   an.join(table);
//   ASSERT_TRUE(an.runUntil("startgame"));
//   an.act(R"({"evt": "bet", "M": "100", "N": "1"})");
#pragma once

#include <gtest/gtest.h>

#include "engine/json.h"
#include "practice/servers.h"
#include "practice/table.h"
#include "protocol/packets/AllPackets.h"
#include "protocol/packets/ProtocolObjectFactory.h"

// Two game servers on a clock that the test turns.
struct ServerFixture {
    practice::Servers servers{practice::Servers::forTests()};
    practice::GameServer& server = servers.server;
    int64_t now = 1'700'000'000'000;

    // Steps both servers every 50 ms of their own clock, with no real waiting: 0.1 s gives two
    // steps. A time between two steps is rounded up, so 0.12 s moves the clock by 150 ms.
    void run(double seconds) {
        for (const int64_t end = now + static_cast<int64_t>(seconds * 1000); now < end; now += 50) {
            servers.step(now);
        }
    }

    // No bot comes to it by himself; `fill` seats some. It closes if no human has joined by the next step.
    practice::Table& openTable(const practice::GameRules& rules, int64_t stake = 100) {
        servers.step(now);
        const int id = servers.accounts.newId();
        // The reference is to the table itself, not to its entry in the list, so it stays good
        // when more tables are added. It ends when the server drops the table.
        auto& table =
            *server.tables.emplace_back(std::make_unique<practice::Table>(server, rules, id, stake));
        table.password = "test";
        return table;
    }
};

class ProtocolClient {
public:
    // Client and server share one connection object: what is put in `received` the server reads,
    // and what it leaves in `toSend` is read here. The room must outlive the client.
    explicit ProtocolClient(ServerFixture& room)
        : room(room), link(std::make_shared<practice::TcpServer::Connection>()) {
        room.server.accept(link);
    }
    void hangUp() { link->isOpen = false; }

    void send(const wire::ProtocolObject& packet) { sendBytes(packet.save()); }
    // Time passes before it returns, so an answer given within 0.1 s is already in `packets`.
    void sendBytes(const wire::WireBuffer& bytes) {
        link->received.append(bytes.begin(), bytes.end());
        run(0.1);
    }
    void ask(const std::string& request) {
        send(wire::make<io_protocol::ServiceTransportPacket>(
            11111, 1, "com.orvane.services.api.ServiceContract", int8_t{1}, bytesOf(request), 0));
    }
    // Goes to the table of the last successful join. Before one, tableId is 0.
    void act(const std::string& request) {
        send(wire::make<io_protocol::GameTransportPacket>(tableId, playerId, bytesOf(request), 0));
    }
    // Without an answer the result is an older login's, or a default packet if there was none. The
    // account's id arrives through note().
    io_protocol::LoginResponsePacket signIn(const std::string& name, const std::string& password, bool isNew,
                                            int gameId = 9009) {
        engine::json::Object facts;
        facts.add("gameid", gameId).add("language", "en").add("Username", name).add("Usertype", 1);
        if (isNew) facts.add("Reg", 1);
        io_protocol::LoginRequestPacket request(facts.text(), password, 7000, {});
        send(request);
        return lastOf<io_protocol::LoginResponsePacket>();
    }

    // Needs a successful sign-in first, as the account is looked up by playerId and not checked
    // for null.
    practice::Person& person() const { return *room.servers.accounts.find(playerId); }
    // Seats him directly on the server instead of by a packet; the run afterwards brings the
    // answer that sets tableId. A failed assertion leaves just this method, and the test goes on.
    void join(practice::Table& table) {
        ASSERT_TRUE(table.join(person()));
        run(0.1);
    }

    // Takes what has come.
    void receive() {
        std::string& received = link->toSend;
        while (!received.empty()) {
            size_t length = 0;
            // Four bytes, highest first, and the length includes them: 0, 0, 1, 2 means a frame of
            // 258 bytes in all. The frames must be whole when they are read here.
            for (int i = 0; i < 4; ++i) length = length << 8 | static_cast<unsigned char>(received.at(i));
            const wire::WireBuffer frame(received.begin(),
                                         received.begin() + static_cast<std::ptrdiff_t>(length));
            received.erase(0, length);
            packets.push_back(io_protocol::ProtocolObjectFactory::create(frame));
            // Comes after the frame is removed and stored. If it can't be loaded, the rest waits
            // for the next call, and this packet's content isn't noted.
            ASSERT_TRUE(packets.back()->load(frame));
            note(*packets.back());
        }
    }
    void run(double seconds) {
        room.run(seconds);
        receive();
    }
    // Until one more event of this name has come.
    bool runUntil(const std::string& name, double atMost = 120) {
        // Events that came earlier don't count, so start the wait before the cause has had time to
        // act. The limit is in the servers' seconds.
        const int before = count(name);
        for (double waited = 0; waited < atMost && count(name) == before; waited += 0.1) run(0.1);
        return count(name) > before;
    }

    // Searches from the newest and gives a copy. A default packet if none has come, which looks
    // the same as a real one with default values.
    template <class Packet>
    Packet lastOf() const {
        for (auto packet = packets.rbegin(); packet != packets.rend(); ++packet) {
            if (auto* found = dynamic_cast<Packet*>(packet->get())) return *found;
        }
        return {};
    }
    // The last event of this name, from a service or the table; null if there was none.
    engine::json::Document last(const std::string& name) const {
        for (auto event = events.rbegin(); event != events.rend(); ++event) {
            if (event->first == name) return engine::json::parse(event->second);
        }
        return {};
    }
    // The data field is JSON written as text inside the event's JSON, so it is parsed a second
    // time.
    engine::json::Document lastData(const std::string& name) const {
        return engine::json::parse(engine::json::text(last(name), "data"));
    }
    int count(const std::string& name) const {
        int found = 0;
        for (auto& event : events) found += event.first == name;
        return found;
    }

    // Both are filled in by note() from the server's answers, and are 0 until then.
    int playerId = 0, tableId = 0;
    std::vector<std::unique_ptr<wire::ProtocolObject>> packets;
    std::vector<std::pair<std::string, std::string>> events;  // name and text

private:
    static wire::WireBuffer bytesOf(const std::string& text) { return {text.begin(), text.end()}; }
    void note(const wire::ProtocolObject& packet) {
        const auto keep = [this](const wire::WireBuffer& bytes) {
            const std::string text(bytes.begin(), bytes.end());
            const auto event = engine::json::parse(text);
            const std::string name = engine::json::text(event, "evt");
            // An event without a name is filed under its number: {"idevt": 5} is found as "5".
            events.emplace_back(name.empty() ? std::to_string(engine::json::integer(event, "idevt")) : name,
                                text);
        };
        using namespace io_protocol;
        if (auto* login = dynamic_cast<const LoginResponsePacket*>(&packet)) playerId = login->playerId;
        // A status other than zero is a refusal, and leaves the table as it was.
        if (auto* join = dynamic_cast<const JoinResponsePacket*>(&packet); join && !join->status)
            tableId = join->tableId;
        if (auto* service = dynamic_cast<const ServiceTransportPacket*>(&packet)) keep(service->serviceData);
        if (auto* table = dynamic_cast<const GameTransportPacket*>(&packet)) keep(table->gameData);
    }

    ServerFixture& room;
    std::shared_ptr<practice::TcpServer::Connection> link;
};
