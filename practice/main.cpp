// The practice tables behind ./run: a newcomer finds a game server, a web server and others to play with.
#include <csignal>
#include <cstdio>
#include <exception>
#include <random>
#include <thread>

#include "engine/clock.h"
#include "practice/house.h"

namespace {
volatile std::sig_atomic_t isEnding = 0;
}

int main() try {
    std::signal(SIGTERM, [](int) { isEnding = 1; });
    std::signal(SIGINT, [](int) { isEnding = 1; });
    practice::House house({.seed = std::random_device()()});
    while (!isEnding) {
        if (house.step(engine::milliseconds())) continue;
        house.server.forget();
        house.binhServer.forget();
        house.web.requests.clear();
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
} catch (const std::exception& error) {
    std::fprintf(stderr, "practice tables: %s\n", error.what());
    return 1;
}
