/*
 * Ties two game servers and a web server to one set of accounts and drives them from a single
 * thread. The servers know each other, so that a seat at one can be seen from the other. When the
 * game runs in the same process, `stepWithGame` repeats the step until the frame counts of both
 * ends agree, which makes tests independent of how fast the sockets are.
 */
#include "practice/servers.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <thread>

#include "engine/clock.h"
#include "network/Socket.h"
#include "practice/process.h"
#include "practice/table.h"

namespace practice {

namespace {

using Clock = std::chrono::steady_clock;
constexpr Clock::duration longestWait = std::chrono::seconds(5);

}  // namespace

Servers::Servers(const Options& options)
    : accounts(options.seed),
      server(options.gameServer, accounts),
      binhServer(options.binhServer, accounts),
      web({.port = options.webPort, .gameServer = options.gameServer, .binhServer = options.binhServer}),
      keepsRequests(options.keepsRequests) {
    web.accounts = &accounts;
    server.otherServer = &binhServer;
    binhServer.otherServer = &server;
    server.isLively = binhServer.isLively = options.isLively;
    for (auto& game : allRules()) web.leaderboards.push_back(game.id);
    if (!options.hasAllLeaderboards) web.leaderboards.resize(1);
    // Holds `this`, so the object must stay where it was built. Either server may have the
    // player's session, so both are asked.
    web.isKhmer = [this](int userId) {
        const Person* const person = accounts.find(userId);
        return person && std::ranges::any_of(std::array{&server, &binhServer}, [&](GameServer* host) {
                   const Session* const session = host->sessionOf(*person);
                   return session && session->isKhmer;
               });
    };
    // Only now that the ports are ours is it certain that no other process uses the file.
    if (!options.accountsFile.empty()) accounts.useFile(options.accountsFile);
}

Servers::Options Servers::forTests() {
    const int id = processId();
    // Process 1234 gets 14 and 210 as the middle numbers, from 1234 / 256 and the remainder. The
    // pairs repeat after 51,200 process ids.
    const std::string net =
        "127." + std::to_string(10 + id / 256 % 200) + "." + std::to_string(id % 256) + ".";
    return {.gameServer = net + "1",
            .binhServer = net + "2",
            .webPort = 0,
            .hasAllLeaderboards = false,
            .isLively = false,
            .keepsRequests = true};
}

bool Servers::step(int64_t now) {
    bool hasMoved = server.step(now);
    // `|=` doesn't cut short, so each server gets its step even if an earlier one has moved
    // something.
    hasMoved |= binhServer.step(now);
    hasMoved |= web.step();
    // Otherwise the lists for tests would grow as long as the program runs.
    if (!keepsRequests) {
        server.forget();
        binhServer.forget();
        web.requests.clear();
    }
    return hasMoved;
}

bool Servers::isSettled() const {
    const Socket& game = *Socket::getInstance();
    if (!game.connected) return true;
    // The game has called, but the call hasn't become a session yet.
    if (server.links + binhServer.links < game.links()) return false;
    const GameServer& peer = server.hasLink() ? server : binhServer;
    // With no link on this side, the game must have noticed the end too, or never have called.
    if (!peer.hasLink()) return game.links() == 0 || game.hasEnded();
    // Both directions count: the server has read all that the game sent, and the game all that the
    // server handed to the link. Frames that still wait for their time aren't in `sentFrames` and
    // hold nothing up.
    return peer.receivedFrames() >= game.sentFrames() && peer.sentFrames() <= game.receivedFrames();
}

// A busy machine needs patience, but two ends that disagree for good must not hold up every frame.
// The patience begins anew whenever bytes move.
void Servers::stepWithGame() {
    Clock::time_point start = Clock::now();
    step(engine::milliseconds());
    while (!isSettled() && waited + (Clock::now() - start) < longestWait) {
        std::this_thread::yield();
        if (!step(engine::milliseconds())) continue;
        start = Clock::now();
        waited = {};
    }
    // The vain time adds up over calls. After 3 seconds in one call, the next gives up after 2,
    // and later ones step just once until the ends agree again.
    waited = isSettled() ? Clock::duration::zero() : waited + (Clock::now() - start);
}

}  // namespace practice
