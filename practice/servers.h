// The practice servers: two game servers and the web server on one set of accounts.
#pragma once

#include <chrono>

#include "practice/server.h"
#include "practice/web.h"

namespace practice {

class Servers {
public:
    struct Options {
        std::string gameServer = "127.0.1.1", binhServer = "127.0.1.2";
        int webPort = 8123;
        unsigned seed = 4;
        std::string accountsFile = "";  // none: the accounts stay in memory
        // Else only the first game has one. The game asks for one after the other, for 20 s.
        bool hasAllLeaderboards = true;
        bool isLively = true;        // bots chat, write and invite on their own
        bool keepsRequests = false;  // all that ever came, for tests
    };
    explicit Servers(const Options& options);
    // Addresses of its own for each test process, so that tests run side by side.
    static Options forTests();

    Accounts accounts;
    GameServer server, binhServer;
    WebServer web;

    bool step(int64_t now);  // milliseconds since 1970
    // With the game in the same process: waits until both have read all that the other has sent, or for a few
    // seconds in all until they agree again.
    void stepWithGame();

private:
    bool isSettled() const;

    const bool keepsRequests;
    std::chrono::steady_clock::duration waited{};  // in vain, since both ends last agreed
};

}  // namespace practice
