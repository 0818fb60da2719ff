// Offers each received packet to those who want to handle packets.
#pragma once

#include <list>

namespace wire {

class ProtocolObject;

class PacketHandler {
public:
    // True keeps the packet from the handlers behind this one.
    virtual bool handlePacket(ProtocolObject* packet) = 0;
    virtual ~PacketHandler() = default;
};

// For the main thread only. Owns neither handlers nor packets.
class PacketManager {
public:
    static PacketManager* getInstance() { return instance; }

    void addHandler(PacketHandler* handler);
    void removeHandler(PacketHandler* handler);
    void broadcastPacket(ProtocolObject* packet);

private:
    static PacketManager* const instance;

    std::list<PacketHandler*> handlers;
};

}  // namespace wire
