/*
 * Plays the server's end of the link for a test. Each step() moves the bytes, cuts what the game
 * sent into frames, loads them as packets and notices a new link; the packets of all links stay in
 * one list until forget(). What a test sends is only appended to the last link and leaves with the
 * next step(), which then waits until the game has read it. So a test calls step() once before it
 * sends, and again before it looks at the effect.
 */
#include "tests/network/peer.h"

#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <thread>

#include "engine/json.h"
#include "network/Socket.h"
#include "protocol/packets/ProtocolObjectFactory.h"

using namespace io_protocol;

namespace {

// The game always calls the same port, and tests run side by side.
std::string ownAddress() {
    // Derives a loopback address from the process id. Process 1000 gets 1000 / 256 = 3 and 1000 %
    // 256 = 232, hence 127.13.232.1. The second number stays within 10 to 209.
    const int id = getpid();
    return "127." + std::to_string(10 + id / 256 % 200) + "." + std::to_string(id % 256) + ".1";
}

// Reads the first four bytes, highest first, so 0, 0, 1, 4 give 260. The length includes these
// four bytes, and the caller has to make sure they are there. Without the cast a byte from 128 up
// could turn negative and spoil the rest.
size_t frameLength(const std::string& bytes) {
    size_t length = 0;
    for (int i = 0; i < 4; ++i) length = length << 8 | static_cast<unsigned char>(bytes[i]);
    return length;
}

wire::WireBuffer payload(std::string_view text) {
    return {text.begin(), text.end()};
}

}  // namespace

Peer::Peer() : server(ownAddress(), Socket::PORT) {}

void Peer::step() {
    server.step();
    for (auto& connection : server.connections) {
        auto& bytes = connection->received;
        // A frame that has come only in part stays in the buffer until a later step() completes
        // it.
        while (bytes.size() >= 4 && bytes.size() >= frameLength(bytes)) {
            const wire::WireBuffer frame(bytes.begin(), bytes.begin() + frameLength(bytes));
            bytes.erase(0, frame.size());
            packets.push_back(ProtocolObjectFactory::create(frame));
            if (!packets.back()->load(frame)) throw std::runtime_error("the game sent a broken frame");
        }
    }
    // Another connection at the end of the list means the game has called again. The count of
    // frames starts over, as it is compared with what the socket has received.
    if (!server.connections.empty() && server.connections.back() != link) {
        link = server.connections.back();
        sentFrames = 0;
        ++links;
    }
    const auto& socket = *Socket::getInstance();
    // The limit is in real time, so a game that never reads can't block the test for more than 5
    // s. A link closed at either end stops the wait too.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(5);
    while (link && link->isOpen && socket.connected && socket.receivedFrames() < sentFrames &&
           std::chrono::steady_clock::now() < end) {
        std::this_thread::yield();
    }
}

std::vector<std::string> Peer::requests() const {
    std::vector<std::string> texts;
    for (auto& packet : packets) {
        const auto add = [&](const wire::WireBuffer& json) { texts.emplace_back(json.begin(), json.end()); };
        if (auto* request = dynamic_cast<ServiceTransportPacket*>(packet.get())) add(request->serviceData);
        if (auto* request = dynamic_cast<GameTransportPacket*>(packet.get())) add(request->gameData);
    }
    return texts;
}

int Peer::count(std::string_view request) const {
    const auto texts = requests();
    return static_cast<int>(std::count(texts.begin(), texts.end(), request));
}

// The frames are what step() waits for. With 0, as for part of a frame, it doesn't wait for these
// bytes.
void Peer::sendBytes(const wire::WireBuffer& bytes, int frames) {
    if (!link) throw std::runtime_error("nobody has called");
    link->toSend.append(bytes.begin(), bytes.end());
    sentFrames += frames;
}

void Peer::tell(std::string_view event) {
    send(wire::make<ServiceTransportPacket>(7, 1, "", int8_t{1}, payload(event), 0));
}
void Peer::tellTable(std::string_view event) {
    send(wire::make<GameTransportPacket>(1, 7, payload(event), 0));
}

void Peer::acceptLogin(std::string_view data) {
    const std::string login =
        engine::json::Object().add("evt", "0").add("auth", "key").add("data", data).text();
    send(wire::make<LoginResponsePacket>("an", 7, 0, 0, "", payload(login)));
}
void Peer::refuseLogin(int code, const std::string& message) {
    send(wire::make<LoginResponsePacket>("", 0, 1, code, message, wire::WireBuffer()));
}

// Needs a link. It stays the last one until the game calls again.
void Peer::cut() {
    server.close(*link);
}
