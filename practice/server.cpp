/*
 * Turns the bytes of each link into packets, and the packets into sign-ins, service answers and
 * table moves. One call of `step` carries a request all the way: it is read, handled, its reply is
 * queued in the session by due time, the accounts are saved, and the reply goes out. Handlers
 * don't write to a link themselves; they queue through `send`, which applies the delay and the
 * limit on unread answers. `time` is set once per step, so all that happens within a step shares
 * one moment. The functions for tests act on the newest session.
 */
#include "practice/server.h"

#include <algorithm>
#include <cstdio>

#include "practice/services/services.h"
#include "practice/table.h"
#include "protocol/packets/ProtocolObjectFactory.h"

namespace json = engine::json;
using namespace io_protocol;

namespace practice {

namespace {

constexpr size_t longestFrame = TcpServer::mostUnread;  // nothing that a game sends comes near
constexpr size_t mostUnsent = 4 << 20;                  // bytes; who reads his answers is never near it
constexpr int64_t pingEvery = 10'000;

wire::WireBuffer bytesOf(std::string_view text) {
    return {text.begin(), text.end()};
}
std::string textOf(const wire::WireBuffer& bytes) {
    return {bytes.begin(), bytes.end()};
}

// Big-endian, and it counts its own four bytes: 00 00 01 02 is a frame of 258 bytes, header
// included. The caller must have four bytes at hand. Without the cast, a byte above 127 could be
// negative and spoil the bits above it.
size_t frameLength(const std::string& bytes) {
    size_t length = 0;
    for (int i = 0; i < 4; ++i) length = length << 8 | static_cast<unsigned char>(bytes[i]);
    return length;
}

// "evt" or "idevt", which one request sends as a text.
std::string nameOf(const json::Value& request) {
    // A text in "evt" wins. Otherwise the number becomes a text, so that {"idevt": 301} finds the
    // service named "301"; with neither, the name is empty.
    const std::string name = json::text(request, "evt");
    if (!name.empty() || !json::has(request, "idevt")) return name;
    return json::text(request, "idevt", std::to_string(json::integer(request, "idevt")));
}

// The loop copies spans, not services, so the pointer leads into the arrays behind them and
// outlives the loop. If two lists had the same name, the earlier list would win.
const Service* findService(std::string_view name) {
    for (auto services : {lobbyServices(), accountServices(), socialServices(), rewardServices(),
                          transferServices(), leaderboardServices(), purchaseServices()}) {
        for (auto& service : services) {
            if (service.name == name) return &service;
        }
    }
    return nullptr;
}

}  // namespace

GameServer::GameServer(const std::string& address, Accounts& accounts)
    : accounts(accounts), tcp(address, port) {}
// Defined here because the header only declares `Table`, and destroying the tables needs the whole
// type.
GameServer::~GameServer() = default;

bool GameServer::step(int64_t now) {
    // Comes first: handlers, tables and `send` all reckon from this value.
    time = now;
    startWeek(accounts, now);
    bool hasMoved = tcp.step();
    for (auto& link : tcp.connections) {
        // `tcp` adds connections by itself; those without a session are new calls.
        const bool isKnown = std::any_of(sessions.begin(), sessions.end(),
                                         [&](auto& session) { return session->link == link; });
        if (!isKnown) accept(link);
    }
    bool hasReceived = false;
    for (auto& session : sessions) {
        // Must be read before `receive`, which empties the buffer.
        hasReceived |= !session->link->received.empty();
        receive(*session);
    }
    // By index, since a range loop would break if a step opened a table and the vector moved.
    for (size_t i = 0; i < tables.size(); ++i) tables[i]->step();
    // A table without humans stays until `openUntil` has passed, so a newly opened one can wait
    // for its first player.
    std::erase_if(tables, [&](auto& table) { return !table->hasHumans() && table->openUntil < time; });
    if (isLively && time >= botsTime) {
        // `botsTime` starts at 0, so lively bots act in the first step and then every 25 to 60
        // seconds.
        botsTime = time + accounts.random(25'000, 60'000);
        stepBots(*this);
    }
    for (auto& session : sessions) {
        if (time >= session->nextPing) {
            session->nextPing = time + pingEvery;
            // Skips multiples of 256: after 255 comes 257. The counter is shared by all sessions,
            // so one player sees gaps in it.
            if (session->person) send(*session, PingPacket(++pings % 256 ? pings : ++pings));
        }
        if (session->person) stepPromotion(*this, *session);
    }
    const bool hasFramesDue = std::any_of(sessions.begin(), sessions.end(), [&](auto& session) {
        return !session->waiting.empty() && session->waiting.front().time <= time;
    });
    // Has to stand between handling and `flush`: a player must not read of a change that isn't
    // saved yet. Steps in which nothing came and nothing is due skip the saving.
    if (hasReceived || hasFramesDue) accounts.save();
    for (auto& session : sessions) flush(*session);
    // A second round, so that what `flush` has just handed over can leave in this step instead of
    // the next.
    hasMoved |= tcp.step();
    // A lost link leaves its player in his seat; the table decides what becomes of him.
    std::erase_if(sessions, [](auto& session) { return !session->link->isOpen; });
    return hasMoved;
}

void GameServer::accept(std::shared_ptr<TcpServer::Connection> link) {
    sessions.push_back(std::make_unique<Session>());
    sessions.back()->link = std::move(link);
    sessions.back()->nextPing = time + pingEvery;
    // Only ever grows. `Servers::isSettled` compares it with the number of links that the game has
    // made.
    ++links;
}

// Takes as many whole frames as the buffer holds. With 12 bytes there and a first length of 10,
// one frame is handled and two bytes wait for the rest of their header.
void GameServer::receive(Session& session) {
    std::string& bytes = session.link->received;
    while (bytes.size() >= 4 && session.link->isOpen) {
        const size_t length = frameLength(bytes);
        // The shortest frame is the four length bytes and one more. After a bad length there is no
        // telling where the next frame starts, so the link ends.
        if (length < 5 || length > longestFrame) return tcp.close(*session.link);
        if (bytes.size() < length) return;
        const wire::WireBuffer frame(bytes.begin(), bytes.begin() + static_cast<std::ptrdiff_t>(length));
        // Removed before it is handled, so a request that fails isn't read again.
        bytes.erase(0, length);
        // Counted before decoding, because the other end counts what it sent, whether or not it is
        // understood here.
        ++session.receivedFrames;
        auto packet = ProtocolObjectFactory::create(frame);
        if (!packet || !packet->load(frame)) continue;
        // Kept beyond the call for tests; `forget` drops them. `handle` works on the stored
        // packet, so nothing below it may call `forget`.
        packets.push_back(std::move(packet));
        // A failure costs one request, not the server: `open`, for example, throws for a game
        // without rules. What the handler had changed before it threw stays changed.
        try {
            handle(session, *packets.back());
        } catch (const std::exception& failure) {
            std::fprintf(stderr, "practice tables: a request failed: %s\n", failure.what());
            const char* const message = words(session, "That isn't possible now.");
            tell(session, json::Object().add("evt", "10").add("Cmd", message).text());
        }
    }
}

// The queue is sorted by time, so the first frame that isn't due ends the loop. `bytes` refers
// into the front frame, which therefore goes last.
void GameServer::flush(Session& session) {
    while (!session.waiting.empty() && session.waiting.front().time <= time) {
        const auto& bytes = session.waiting.front().bytes;
        session.link->toSend.append(bytes.begin(), bytes.end());
        session.waitingBytes -= bytes.size();
        session.sentFrames += session.waiting.front().frames;
        session.waiting.pop_front();
    }
}

void GameServer::handle(Session& session, const wire::ProtocolObject& packet) {
    auto* const login = dynamic_cast<const LoginRequestPacket*>(&packet);
    if (login && !isScripted) return signIn(*this, session, *login);
    if (auto* service = dynamic_cast<const ServiceTransportPacket*>(&packet)) {
        return answer(session, textOf(service->serviceData));
    }
    if (auto* move = dynamic_cast<const GameTransportPacket*>(&packet)) {
        // Noted before any check, so tests also see moves that are then ignored.
        requests.push_back(textOf(move->gameData));
        Table* const table = session.person ? tableOf(*session.person) : nullptr;
        // A move counts only for the table where the sender sits.
        if (!table || table->id != move->tableId) return;
        if (hasDealer) {
            table->hear(*session.person, json::parse(requests.back()));
        } else if (nameOf(json::parse(requests.back())) == "autoExit") {
            // Without a dealer the test plays the table, but leaving still has to free the seat.
            table->leave(*session.person);
        }
        return;
    }
    if (auto* join = dynamic_cast<const JoinRequestPacket*>(&packet); join && session.person) {
        std::string password;
        for (auto& option : join->params) {
            // The first two bytes of the value aren't part of the password: of six bytes, the last
            // four count.
            if (option.key == "Pass" && option.value.size() >= 2) password = textOf(option.value).substr(2);
        }
        const json::Document none;
        // `table` gives null for an unknown id, and `seat` receives that as it is.
        seat({*this, session, *session.person, none}, table(join->tableId), password);
    }
}

void GameServer::answer(Session& session, std::string_view text) {
    requests.emplace_back(text);
    if (isScripted) return;
    const auto request = json::parse(text);
    const std::string name = nameOf(request);
    // A test's answers go before the services and need no sign-in. An empty list is an answer too:
    // silence.
    if (const auto scripted = answers.find(name); scripted != answers.end()) {
        for (auto& event : scripted->second) tell(session, event);
        return;
    }
    const Service* const service = findService(name);
    if (!service || !session.person) return;
    startDay(*session.person, time);
    service->answer({*this, session, *session.person, request});
}

// --- Links

void GameServer::send(Session& session, const wire::ProtocolObject& packet, double seconds) {
    if (isSilent || !session.link->isOpen) return;
    // With `seconds` 2 and a `delay` of 0.5, the frame is due 2500 ms from now.
    const int64_t when = time + static_cast<int64_t>((seconds + delay) * 1000);
    const auto place =
        std::upper_bound(session.waiting.begin(), session.waiting.end(), when,
                         [](int64_t when, const Session::Frame& frame) { return when < frame.time; });
    session.waitingBytes += session.waiting.insert(place, {when, packet.save()})->bytes.size();
    // Counts both what waits for its time and what the link hasn't taken yet. `flush` moves bytes
    // from one to the other and leaves the sum alone.
    if (session.waitingBytes + session.link->toSend.size() > mostUnsent) tcp.close(*session.link);
}

void GameServer::tell(Session& session, std::string_view event, double seconds) {
    const int id = session.person ? session.person->id : 0;
    send(session, wire::make<ServiceTransportPacket>(id, 1, "", int8_t{1}, bytesOf(event), 0), seconds);
}

void GameServer::tell(const Person& person, std::string_view event) {
    if (Session* const session = sessionOf(person)) tell(*session, event);
}

void GameServer::tellAll(std::string_view event) {
    for (auto& session : sessions) {
        if (session->person) tell(*session, event);
    }
}

void GameServer::tellTable(const Person& person, int tableId, std::string_view event) {
    // Called whether or not the person has a link, so a test also hears what bots are told.
    if (onTableEvent) onTableEvent(person, event);
    Session* const session = sessionOf(person);
    if (session) send(*session, wire::make<GameTransportPacket>(tableId, person.id, bytesOf(event), 0));
}

std::vector<Session*> GameServer::players() {
    std::vector<Session*> found;
    for (auto& session : sessions) {
        if (session->person) found.push_back(session.get());
    }
    return found;
}

Session* GameServer::sessionOf(const Person& person) {
    for (auto& session : sessions) {
        // A closed session stays in the list until the end of the step, so one person may have an
        // old session beside his new one.
        if (session->person == &person && session->link->isOpen) return session.get();
    }
    return nullptr;
}

// --- Tables

Table* GameServer::tableOf(const Person& person) const {
    for (auto& table : tables) {
        if (table->seatOf(person)) return table.get();
    }
    return nullptr;
}

bool GameServer::isSeatedOnEitherServer(const Person& person) const {
    return tableOf(person) || (otherServer && otherServer->tableOf(person));
}

Table* GameServer::table(int id) const {
    for (auto& table : tables) {
        if (table->id == id) return table.get();
    }
    return nullptr;
}

Table& GameServer::open(int gameId, int64_t stake) {
    const GameRules* const rules = gameRules(gameId);
    if (!rules) throw std::invalid_argument("there are no tables for game " + std::to_string(gameId));
    // The reference outlasts growth of the vector, which holds pointers; it ends when `step`
    // removes the table.
    return *tables.emplace_back(std::make_unique<Table>(*this, *rules, accounts.newId(), stake));
}

// --- For tests

int GameServer::count(std::string_view request) const {
    return static_cast<int>(std::count_if(requests.begin(), requests.end(), [&](const std::string& text) {
        return nameOf(json::parse(text)) == request;
    }));
}

std::string GameServer::last(std::string_view request) const {
    const auto found = std::find_if(requests.rbegin(), requests.rend(), [&](const std::string& text) {
        return nameOf(json::parse(text)) == request;
    });
    return found == requests.rend() ? "" : *found;
}

void GameServer::forget() {
    packets.clear();
    requests.clear();
}

Session& GameServer::lastSession() {
    if (sessions.empty()) throw std::logic_error("nobody has called");
    return *sessions.back();
}

void GameServer::send(const wire::ProtocolObject& packet, double seconds) {
    send(lastSession(), packet, seconds);
}
void GameServer::tell(std::string_view event, double seconds) {
    tell(lastSession(), event, seconds);
}
void GameServer::tellTable(std::string_view event, double seconds) {
    const Person* const person = lastSession().person;
    const Table* const table = person ? tableOf(*person) : nullptr;
    send(lastSession(),
         wire::make<GameTransportPacket>(table ? table->id : 0, person ? person->id : 0, bytesOf(event), 0),
         seconds);
}

void GameServer::sendBytes(const wire::WireBuffer& bytes, int frames) {
    // Goes behind all that already waits, and passes by `isSilent`, `delay` and the limit in
    // `send`.
    lastSession().waiting.push_back({time, bytes, frames});
    lastSession().waitingBytes += bytes.size();
}

void GameServer::cut() {
    for (auto& session : sessions) tcp.close(*session->link);
}

int GameServer::sentFrames() const {
    return sessions.empty() ? 0 : sessions.back()->sentFrames;
}
int GameServer::receivedFrames() const {
    return sessions.empty() ? 0 : sessions.back()->receivedFrames;
}
bool GameServer::hasLink() const {
    return !sessions.empty() && sessions.back()->link->isOpen;
}

}  // namespace practice
