// The tracking server: server.js, on the real socket.io server, in a process of its own.
#pragma once

#include "practice/process.h"

namespace practice {

class TrackingServer {
public:
    struct Options {
        int port = 8124;               // 0: any free one
        std::string webUrl;            // where the banners' pictures are
        std::string bannersFile = "";  // none: banners.json
    };
    explicit TrackingServer(const Options& options);  // waits until it listens

    const std::string& url() const { return url_; }  // empty if it couldn't start

private:
    Process process;
    std::string url_;
};

}  // namespace practice
