// The web side of the practice tables, in plain HTTP on this machine: configuration, texts, shop and cash-out
// lists, rule pages, pictures of players and packs.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "practice/tcp.h"

namespace practice {

class Accounts;

struct WebRequest {
    std::string method, path, body;  // the path without what follows a question mark
};

struct WebAnswer {
    std::string body;
    int status = 200;
    std::string type = "application/json";
};

class WebServer {
public:
    struct Options {
        int port = 8123;  // 0: any free one
        // What the configuration tells of the game servers.
        std::string gameServer = "127.0.1.1", binhServer = "127.0.1.2";
    };
    explicit WebServer(const Options& options);
    WebServer() : WebServer(Options()) {}

    const std::string& url() const { return url_; }
    std::vector<int> leaderboards;  // game ids, for the configuration
    std::string trackingAddress;    // for the configuration; none: no tracking
    Accounts* accounts = nullptr;   // which top-up cards pay into
    // Whether that player has signed in with the second language. The tracking server asks too, for its
    // banners.
    std::function<bool(int userId)> isKhmer = [](int) { return false; };

    // Takes what has come and answers it. True if anything moved.
    bool step();

    // For tests: all that was asked; answers in place of the usual ones, by path; paths that stay without
    // any.
    std::vector<WebRequest> requests;
    std::map<std::string, WebAnswer> answers;
    std::vector<std::string> silentPaths;
    int count(const std::string& path) const;

private:
    void serve(TcpServer::Connection& connection);
    WebAnswer answer(const WebRequest& request) const;
    WebAnswer configuration() const;
    WebAnswer userConfiguration() const;
    std::string games() const;

    Options options;
    TcpServer server;
    std::string url_;
};

}  // namespace practice
