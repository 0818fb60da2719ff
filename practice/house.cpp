/*
 * Joins two game servers, which share one set of books, and a web server into one object that its
 * caller drives step by step. stepWithGame is for a game in the same process: it goes on stepping
 * until the frame counts of both ends agree. isSettled reads the game's counts from its Socket.
 */
#include "practice/house.h"

#include <unistd.h>

#include <chrono>
#include <thread>

#include "engine/clock.h"
#include "network/Socket.h"

namespace practice {

namespace {

using Clock = std::chrono::steady_clock;
constexpr Clock::duration longestWait = std::chrono::seconds(5);

}  // namespace

House::House(const Options& options)
    : books(options.seed),
      server(options.gameServer, books),
      binhServer(options.binhServer, books),
      web({.port = options.webPort, .gameServer = options.gameServer, .binhServer = options.binhServer}) {
    server.isLively = binhServer.isLively = options.isLively;
}

House::Options House::forTests() {
    const int id = getpid();
    // Keeps test processes apart on the loopback network: id 5000 gives 10 + 19 = 29 and 136 as
    // the middle parts.
    const std::string net =
        "127." + std::to_string(10 + id / 256 % 200) + "." + std::to_string(id % 256) + ".";
    return {.gameServer = net + "1", .binhServer = net + "2", .webPort = 0, .isLively = false};
}

bool House::step(int64_t now) {
    const bool hasMoved = server.step(now);
    // With || instead of | the web server would miss its step whenever binhServer had moved.
    return binhServer.step(now) | web.step() | hasMoved;
}

bool House::isSettled() const {
    const Socket& game = *Socket::getInstance();
    if (!game.connected) return true;
    if (server.links + binhServer.links < game.links()) return false;
    const GameServer& peer = server.hasLink() ? server : binhServer;
    return !peer.hasLink() ||
           (peer.receivedFrames() >= game.sentFrames() && peer.sentFrames() <= game.receivedFrames());
}

// A busy machine needs patience, but two ends that disagree for good must not hold up every frame.
void House::stepWithGame() {
    const Clock::time_point start = Clock::now();
    step(engine::milliseconds());
    // `waited` adds up over calls, so once the limit is spent, each call steps just once until
    // both ends agree.
    while (!isSettled() && waited + (Clock::now() - start) < longestWait) {
        std::this_thread::yield();
        step(engine::milliseconds());
    }
    waited = isSettled() ? Clock::duration::zero() : waited + (Clock::now() - start);
}

}  // namespace practice
