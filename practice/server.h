// A game server. It signs players in, answers their requests, and seats them at its tables, where the
// others play by themselves. It has no thread and no clock: whoever runs it calls `step`.
//
// A test also tells it what to say:
//
//   server.tell(R"({"evt": "salert", "data": "Hello"})");       // to the player who came last
//   server.tellTable(finish, 2);                                 // two seconds from now
//   server.answers["ltv"] = {R"({"evt": "ltv", "data": "[]"})"};  // in place of what it would say
//   EXPECT_EQ(server.last("dc"), R"({"evt":"dc","arr":[14],"roundCount":0})");
#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <string_view>

#include "engine/json.h"
#include "practice/accounts.h"
#include "practice/tcp.h"
#include "protocol/packets/AllPackets.h"

namespace practice {

class Table;

// One link, from the call to its end.
struct Session {
    std::shared_ptr<TcpServer::Connection> link;
    Person* person = nullptr;  // once signed in
    int gameId = 0;
    bool isKhmer = false;

    struct Frame {
        int64_t time;
        wire::WireBuffer bytes;
        int frames = 1;  // that end in them
    };
    std::deque<Frame> waiting;  // for their time
    size_t waitingBytes = 0;
    int sentFrames = 0, receivedFrames = 0;
    int64_t nextPing = 0;
    int64_t promotionTime = 0;  // when the VIP level that he has asked for is due; 0: he hasn't asked
};

class GameServer {
public:
    static constexpr int port = 4123;

    GameServer(const std::string& address, Accounts& accounts);
    ~GameServer();

    Accounts& accounts;
    const std::string& address() const { return tcp.address(); }

    // Milliseconds since 1970. True if anything moved on a link. The accounts are saved before anything goes
    // out.
    bool step(int64_t now);
    int64_t now() const { return time; }

    // --- Links
    void send(Session& session, const wire::ProtocolObject& packet, double seconds = 0);
    void tell(Session& session, std::string_view event, double seconds = 0);  // a service event
    void tell(const Person& person, std::string_view event);                  // if he is here
    void tellAll(std::string_view event);
    void tellTable(const Person& person, int tableId, std::string_view event);
    std::vector<Session*> players();  // all that are signed in
    Session* sessionOf(const Person& person);

    // --- Tables
    std::vector<std::unique_ptr<Table>> tables;
    Table* tableOf(const Person& person) const;
    bool isSeatedOnEitherServer(const Person& person) const;
    const GameServer* otherServer = nullptr;  // on the same accounts
    Table* table(int id) const;
    Table& open(int gameId, int64_t stake);

    // --- For tests: what came, over all links
    std::vector<std::unique_ptr<wire::ProtocolObject>> packets;
    std::vector<std::string> requests;                 // the JSON of services and tables
    int count(std::string_view request) const;         // by the name or number in "evt" or "idevt"
    std::string last(std::string_view request) const;  // "" if it never came
    void forget();
    std::function<void(const Person&, std::string_view event)> onTableEvent;  // hears what tables tell anyone
    int links = 0;                                                            // how many there were
    // One that needs no network: whoever holds it writes into `received` and reads `toSend`.
    void accept(std::shared_ptr<TcpServer::Connection> link);

    // --- What it says, over the last link
    void send(const wire::ProtocolObject& packet, double seconds = 0);
    void tell(std::string_view event, double seconds = 0);
    void tellTable(std::string_view event, double seconds = 0);
    void sendBytes(const wire::WireBuffer& bytes, int frames = 0);  // as they are; so many frames end in them
    std::map<std::string, std::vector<std::string>> answers;  // service events by request; none: silence

    // --- How it behaves
    struct Refusal {
        int code = 0;
        std::string message;
    };
    std::optional<Refusal> refusal;  // of every login
    bool isFull = false;             // nobody gets a seat
    bool hasDealer = true;    // false: it gives a seat, and the test plays the table and all others at it
    bool isSilent = false;    // hears all, says nothing
    bool isScripted = false;  // hears all, says only what the test tells it to
    bool isLively = true;     // bots chat, write and invite on their own
    double delay = 0;         // seconds that everything takes on its way out
    void cut();               // ends all links, without a word

    // What has gone over the last link since its start.
    int sentFrames() const;
    int receivedFrames() const;
    bool hasLink() const;

private:
    void receive(Session& session);
    void flush(Session& session);
    void handle(Session& session, const wire::ProtocolObject& packet);
    void answer(Session& session, std::string_view text);
    Session& lastSession();

    TcpServer tcp;
    std::vector<std::unique_ptr<Session>> sessions;
    int64_t time = 0, botsTime = 0;  // botsTime: when the bots do something next
    int pings = 0;
};

}  // namespace practice
