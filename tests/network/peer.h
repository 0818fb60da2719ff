// The server's end of the link, which the test plays itself.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "practice/tcp.h"
#include "protocol/packets/AllPackets.h"

class Peer {
public:
    Peer();
    const std::string& address() const { return server.address(); }

    // Takes what has come, sends what is written, and waits until the game has read it.
    void step();

    // --- What the game sent, over all links
    std::vector<std::unique_ptr<wire::ProtocolObject>> packets;
    template <class Packet>
    std::vector<Packet> all() const {
        std::vector<Packet> found;
        for (auto& packet : packets) {
            if (packet->classId() == Packet::CLASS_ID) found.push_back(static_cast<Packet&>(*packet));
        }
        return found;
    }
    std::vector<std::string> requests() const;  // the JSON of services and tables
    int count(std::string_view request) const;
    void forget() { packets.clear(); }
    size_t links = 0;  // how many there were

    // --- What the game gets, over its last link
    void send(const wire::ProtocolObject& packet) { sendBytes(packet.save(), 1); }
    void sendBytes(const wire::WireBuffer& bytes, int frames = 0);  // that so many frames end in
    void tell(std::string_view event);                              // a service event
    void tellTable(std::string_view event);
    void acceptLogin(std::string_view data = R"({"Userid": 7, "Username": "an", "VIP": 1, "AG": 5000})");
    void refuseLogin(int code, const std::string& message);
    void cut();  // without a word

private:
    struct Link;
    practice::TcpServer server;
    std::shared_ptr<practice::TcpServer::Connection> link;
    int sentFrames = 0;
};
