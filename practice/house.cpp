#include "practice/house.h"

#include <unistd.h>

#include <chrono>
#include <thread>

#include "engine/clock.h"
#include "network/Socket.h"

namespace practice {

House::House(const Options& options)
    : books(options.seed),
      server(options.gameServer, books),
      binhServer(options.binhServer, books),
      web({.port = options.webPort,
           .gameServer = options.gameServer,
           .binhServer = options.binhServer,
           .hasAllGames = options.hasAllGames}) {}

House::Options House::forTests() {
    const int id = getpid();
    const std::string net =
        "127." + std::to_string(10 + id / 256 % 200) + "." + std::to_string(id % 256) + ".";
    return {.gameServer = net + "1", .binhServer = net + "2", .webPort = 0};
}

bool House::step(int64_t now) {
    const bool hasMoved = server.step(now);
    return binhServer.step(now) | web.step() | hasMoved;
}

void House::stepWithGame() {
    step(engine::milliseconds());
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(5);
    for (const GameServer* const side : {&server, &binhServer}) {
        if (!side->hasLink()) continue;
        const Socket& socket = *Socket::getInstance();
        while (socket.connected && socket.receivedFrames() < side->sentFrames() &&
               std::chrono::steady_clock::now() < end) {
            step(engine::milliseconds());
            std::this_thread::yield();
        }
    }
}

}  // namespace practice
