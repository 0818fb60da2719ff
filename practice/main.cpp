// The practice tables behind ./run: a newcomer finds a game server, a web server and others to play with.
#include <csignal>
#include <cstdio>
#include <exception>
#include <random>
#include <thread>

#include "engine/clock.h"
#include "practice/servers.h"

namespace {
volatile std::sig_atomic_t isEnding = 0;
}

int main() try {
    std::signal(SIGTERM, [](int) { isEnding = 1; });
    std::signal(SIGINT, [](int) { isEnding = 1; });
    practice::Servers servers({.seed = std::random_device()()});
    while (!isEnding) {
        if (servers.step(engine::milliseconds())) continue;
        servers.server.forget();
        servers.binhServer.forget();
        servers.web.requests.clear();
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
} catch (const std::exception& error) {
    std::fprintf(stderr, "practice tables: %s\n", error.what());
    return 1;
}
