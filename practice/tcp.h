// A TCP server without a thread: whoever runs it calls `step`, reads what has come and puts down what goes
// out.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace practice {

class TcpServer {
public:
    // Port 0 takes any free one. Throws if the address can't be listened on.
    TcpServer(const std::string& address, int port);
    ~TcpServer();
    TcpServer(const TcpServer&) = delete;
    TcpServer& operator=(const TcpServer&) = delete;

    const std::string& address() const { return address_; }
    int port() const { return port_; }

    static constexpr size_t mostUnread = 1 << 20;   // of `received`; what is sent beyond that has to wait
    static constexpr int64_t longestWait = 30'000;  // milliseconds for half a request or an unread answer
    struct Connection {
        std::string received, toSend;
        bool isOpen = true;  // turns false when the other side has closed or is lost
        bool closesWhenSent = false;
        int socket = -1;
        int64_t idleTime = 0;  // when nothing waited in either direction, the last time
    };
    std::vector<std::shared_ptr<Connection>> connections;

    // Accepts, receives and sends as much as goes without waiting. Who leaves something unfinished for too
    // long is closed. Closed connections are dropped in the next step. True if anything moved.
    bool step();
    void close(Connection& connection);

private:
    bool accept();
    void closeStuck();
    bool receive(Connection& connection);
    bool send(Connection& connection);

    std::string address_;
    int port_ = 0, listener = -1;
};

}  // namespace practice
