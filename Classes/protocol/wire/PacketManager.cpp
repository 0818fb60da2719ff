/*
 * Offers a packet to the handlers in the order in which they were added, until one returns true.
 * Handlers are kept as plain pointers, so each must be removed before it is destroyed.
 */
#include "protocol/wire/PacketManager.h"

#include <algorithm>

namespace wire {

PacketManager* const PacketManager::instance = new PacketManager;

void PacketManager::addHandler(PacketHandler* handler) {
    // A handler added twice is kept once, so it sees a packet only once.
    if (std::ranges::find(handlers, handler) == handlers.end()) handlers.push_back(handler);
}

void PacketManager::removeHandler(PacketHandler* handler) {
    handlers.remove(handler);
}

void PacketManager::broadcastPacket(ProtocolObject* packet) {
    for (auto next = handlers.begin(); next != handlers.end();) {
        PacketHandler* handler = *next++;  // a handler may remove itself
        if (handler->handlePacket(packet)) return;
    }
}

}  // namespace wire
