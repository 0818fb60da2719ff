// The way from the practice servers to the game, made slow, and on request faulty.
#pragma once

#include <algorithm>
#include <array>
#include <map>
#include <random>
#include <string>

#include "practice/servers.h"

class FaultyLink {
public:
    static constexpr int framesPerSecond = 10;  // of the bench: as often as the game takes a packet

    FaultyLink(practice::Servers& servers, unsigned seed);

    void step();  // after the servers have stepped
    // Takes effect when nothing is on its way, so that no frame overtakes another.
    void setDelay(double seconds) { nextDelay = seconds; }
    // For so long nothing arrives, over a new link neither; then all of it comes.
    void stall(double seconds);

    bool isStalled() const { return stalledSteps > 0; }

    void damageNextEvents(int count) { toDamage = count; }
    // One that came earlier, on any screen, comes again, damaged.
    void repeatDamagedEvent();
    void damageWebLists();  // of the shop and the cash-out
    void refuseForNow();    // the servers refuse logins, or seats, or neither any more
    void stopDamage();
    int damagedEvents = 0;

private:
    void inspect(practice::Session::Frame& frame);
    std::unique_ptr<wire::ProtocolObject> damaged(const wire::WireBuffer& frame);

    std::array<practice::GameServer*, 2> gameServers;
    practice::WebServer& web;
    std::mt19937 chance;
    double delay = 0.01, nextDelay = delay;  // above 0, or a frame would leave before it can be damaged
    int stalledSteps = 0, toDamage = 0;
    std::map<std::string, wire::WireBuffer> lastEvents;  // frames by the event's name
};
