// Stands in for the link to the game server, and keeps the requests that the game sends over it.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/json.h"
#include "network/Socket.h"
#include "protocol/packets/ProtocolObjectFactory.h"
#include "protocol/packets/TransportPackets.h"

class SentPackets : public CommonSocket {
public:
    // There is one for the whole process, as the network thread goes on using it.
    static SentPackets& install() {
        static SentPackets* const link = [] {
            auto* const made = new SentPackets;
            Socket::getInstance()->transport.reset(made);
            return made;
        }();
        link->forget();
        Socket::getInstance()->connected = true;
        return *link;
    }

    std::vector<std::string> toTable, toServer;  // the JSON of each request

    // By the name in "evt", of both lists.
    int count(const std::string& name) const { return int(named(name).size()); }
    std::string last(const std::string& name) const {  // "" if it never went out
        const auto found = named(name);
        return found.empty() ? "" : found.back();
    }
    void forget() {
        toTable.clear();
        toServer.clear();
    }

private:
    std::vector<std::string> named(const std::string& name) const {
        std::vector<std::string> found = toServer;
        found.insert(found.end(), toTable.begin(), toTable.end());
        std::erase_if(
            found, [&](auto& text) { return engine::json::text(engine::json::parse(text), "evt") != name; });
        return found;
    }

    int sendData(const char* data, int length) override {
        const wire::WireBuffer frame(data, data + length);
        const auto packet = io_protocol::ProtocolObjectFactory::create(frame);
        if (!packet || !packet->load(frame)) return -1;
        if (auto* const move = dynamic_cast<io_protocol::GameTransportPacket*>(packet.get())) {
            toTable.emplace_back(move->gameData.begin(), move->gameData.end());
        }
        if (auto* const service = dynamic_cast<io_protocol::ServiceTransportPacket*>(packet.get())) {
            toServer.emplace_back(service->serviceData.begin(), service->serviceData.end());
        }
        return length;
    }
    bool connectSocket(const char*, int) override { return true; }
    int readData(std::vector<char>&, int) override { return 0; }
    void closeSocket() override {}
    int getPeerSock() override { return -1; }
};
