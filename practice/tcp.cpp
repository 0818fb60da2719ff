/*
 * Serves many TCP connections from the thread that calls `step`, with sockets that never block.
 * Each step closes what is stuck, drops what is closed, accepts newcomers and then moves bytes
 * between the sockets and the buffers `received` and `toSend`. The caller works on those buffers
 * between steps and sets `closesWhenSent` to end a connection after its last byte.
 */
#include "practice/tcp.h"

#include <arpa/inet.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <system_error>

#include "engine/clock.h"

namespace practice {

TcpServer::TcpServer(const std::string& address, int port) : address_(address) {
    listener = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    const int on = 1;
    ::setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_port = htons(static_cast<uint16_t>(port));
    ::inet_pton(AF_INET, address.c_str(), &place.sin_addr);
    auto* const socketPlace = reinterpret_cast<sockaddr*>(&place);
    if (::bind(listener, socketPlace, sizeof place) != 0 || ::listen(listener, 64) != 0) {
        // Kept before `close`, which may change `errno`. The socket is closed by hand because no
        // destructor runs when a constructor throws.
        const int error = errno;
        ::close(listener);
        throw std::system_error(error, std::generic_category(),
                                "can't listen on " + address + ":" + std::to_string(port));
    }
    // Asks for the real port, since with port 0 the system has chosen one.
    socklen_t size = sizeof place;
    ::getsockname(listener, socketPlace, &size);
    port_ = ntohs(place.sin_port);
}

TcpServer::~TcpServer() {
    for (auto& connection : connections) close(*connection);
    ::close(listener);
}

bool TcpServer::step() {
    closeStuck();
    // What closes while receiving or sending below stays in the list until the next step, so the
    // caller can still see it and read what came.
    std::erase_if(connections, [](auto& connection) { return connection->socket < 0; });
    bool hasMoved = accept();
    for (auto& connection : connections) {
        hasMoved |= receive(*connection);
        hasMoved |= send(*connection);
    }
    return hasMoved;
}

void TcpServer::close(Connection& connection) {
    if (connection.socket >= 0) ::close(connection.socket);
    // Marks the socket as gone, so a second call can't close a descriptor that has since been
    // given to something else.
    connection.socket = -1;
    connection.isOpen = false;
}

bool TcpServer::accept() {
    const int socket = ::accept4(listener, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
    if (socket < 0) return false;
    const int on = 1;
    ::setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    connections.push_back(std::make_shared<Connection>());
    connections.back()->socket = socket;
    // Without this, a newcomer whose first request arrives in pieces would look idle since time 0
    // and be closed in the next step.
    connections.back()->idleTime = engine::milliseconds();
    // Goes on until nobody is waiting; the result doesn't matter, as one has already come.
    accept();
    return true;
}

void TcpServer::closeStuck() {
    const int64_t now = engine::milliseconds();
    for (auto& connection : connections) {
        // The clock runs only while something waits in a buffer, so a quiet connection may stay
        // open for good.
        if (connection->received.empty() && connection->toSend.empty()) connection->idleTime = now;
        if (now - connection->idleTime > longestWait) close(*connection);
    }
}

bool TcpServer::receive(Connection& connection) {
    char bytes[65536];
    bool hasMoved = false;
    // Checked before each read, so the buffer can pass `mostUnread` by up to 65535 bytes.
    while (connection.isOpen && connection.received.size() < mostUnread) {
        const ssize_t count = ::recv(connection.socket, bytes, sizeof bytes, 0);
        if (count < 0 && (errno == EAGAIN || errno == EINTR)) break;
        hasMoved = true;
        // A count of 0 means that the other side has closed; below 0 is a real error here.
        if (count <= 0) {
            close(connection);
        } else {
            connection.received.append(bytes, static_cast<size_t>(count));
        }
    }
    return hasMoved;
}

bool TcpServer::send(Connection& connection) {
    bool hasMoved = false;
    while (connection.isOpen && !connection.toSend.empty()) {
        // With MSG_NOSIGNAL a lost peer shows up as an error instead of a signal that would end
        // the process.
        const ssize_t count =
            ::send(connection.socket, connection.toSend.data(), connection.toSend.size(), MSG_NOSIGNAL);
        if (count < 0 && (errno == EAGAIN || errno == EINTR)) return hasMoved;
        hasMoved = true;
        if (count < 0) {
            close(connection);
        } else {
            // The system may take only a part; the rest moves to the front for the next round.
            connection.toSend.erase(0, static_cast<size_t>(count));
        }
    }
    if (connection.isOpen && connection.closesWhenSent) close(connection);
    return hasMoved;
}

}  // namespace practice
