/*
 * Checks how the shared PacketManager passes a packet along its handlers. Each Handler adds its
 * letter to one common string, so the string shows who was called and in which order, while its
 * two flags decide whether it stops the packet or removes itself during the call.
 */
#include "protocol/wire/PacketManager.h"

#include <gtest/gtest.h>

#include <string>

namespace {

struct Handler : wire::PacketHandler {
    Handler(char name, std::string& calls) : name(name), calls(calls) {}
    bool handlePacket(wire::ProtocolObject*) override {
        calls += name;
        if (leaves) wire::PacketManager::getInstance()->removeHandler(this);
        return consumes;
    }

    char name;
    std::string& calls;
    bool consumes = false;
    bool leaves = false;
};

}  // namespace

TEST(PacketManager, OffersPacketsInOrderUntilOneIsConsumed) {
    auto* manager = wire::PacketManager::getInstance();
    std::string calls;
    Handler a('a', calls), b('b', calls), stranger('x', calls);
    const auto broadcast = [&] {
        calls.clear();
        manager->broadcastPacket(nullptr);
        return calls;
    };
    EXPECT_EQ(broadcast(), "");

    manager->addHandler(&a);
    manager->addHandler(&b);
    // Adding twice must not make a heard twice.
    manager->addHandler(&a);
    manager->removeHandler(&stranger);
    EXPECT_EQ(broadcast(), "ab");

    a.consumes = true;
    EXPECT_EQ(broadcast(), "a");

    a.consumes = false;
    a.leaves = true;
    EXPECT_EQ(broadcast(), "ab");
    EXPECT_EQ(broadcast(), "b");
    // The manager outlives this test and b does not; a has already removed itself.
    manager->removeHandler(&b);
}
