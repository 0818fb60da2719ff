/*
 * Opens, uses and ends one blocking TCP link through the system's socket calls. `connectSocket`
 * drops the former link, looks up the host, sets the time limit and connects. Both descriptors get
 * the new number only after that, so a failed attempt leaves them at -1. Ending has two steps:
 * `closeSocket` shuts the stream down, and `destroySocket` gives the descriptor back.
 */
#include "network/DefaultSocket.h"

#include <netdb.h>
#include <netinet/tcp.h>
#include <sys/time.h>
#include <unistd.h>

#include <cerrno>
#include <memory>
#include <string>

#include "engine/log.h"

namespace {

constexpr timeval patience = {5, 0};  // for connecting and for sending: both hold up the picture

}  // namespace

bool DefaultSocket::connectSocket(const char* host, int port) {
    destroySocket();
    addrinfo wanted{}, *found = nullptr;
    wanted.ai_socktype = SOCK_STREAM;
    wanted.ai_protocol = IPPROTO_TCP;
    if (getaddrinfo(host, std::to_string(port).c_str(), &wanted, &found) != 0) {
        engine::log("ERROR, no such host\n");
        return false;
    }
    // Frees the whole list on each way out. Only its first address is tried.
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> address(found, freeaddrinfo);
    const int link = ::socket(address->ai_family, address->ai_socktype | SOCK_CLOEXEC, address->ai_protocol);
    if (link < 0) {
        engine::log("Unable to init socket");
        return false;
    }
    ::setsockopt(link, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof patience);
    const int on = 1;  // a move waits for no other packet to travel with
    ::setsockopt(link, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    if (::connect(link, address->ai_addr, address->ai_addrlen) != 0) {
        engine::log("Unable to connect to server ");
        ::close(link);
        return false;
    }
    engine::trace("Connect id %d", link);
    workingSocket = connectedSocket = link;
    const bool isSet = ::setsockopt(link, SOL_SOCKET, SO_LINGER, &lingering, sizeof lingering) == 0;
    isSet ? engine::trace("Option DONE!!") : engine::log("Option Error");
    return true;
}

// An orderly close by the other end makes `recv` return 0, which becomes -1 here, so callers need
// one test for the end. `size` must not exceed the buffer's length.
int DefaultSocket::readData(std::vector<char>& buffer, int size) {
    ssize_t count;
    do count = ::recv(connectedSocket, buffer.data(), size, 0);
    while (count < 0 && errno == EINTR);
    return count == 0 ? -1 : static_cast<int>(count);
}

// May take fewer bytes than offered, so the caller goes on from the count. MSG_NOSIGNAL turns a
// write to a closed link into an error instead of a signal that would end the process.
int DefaultSocket::sendData(const char* data, int length) {
    ssize_t count;
    do count = ::send(connectedSocket, data, length, MSG_NOSIGNAL);
    while (count < 0 && errno == EINTR);
    return static_cast<int>(count);
}

// Keeps the descriptor: if it were closed under a reader, the system could hand the same number to
// another file.
void DefaultSocket::closeSocket() {
    if (workingSocket >= 0) ::shutdown(workingSocket, SHUT_RDWR);
}

void DefaultSocket::destroySocket() {
    if (workingSocket < 0) return;
    // The system delivers what is still on its way by itself; to wait for a dead link would freeze the game.
    constexpr linger noWaiting = {0, 0};
    ::setsockopt(workingSocket, SOL_SOCKET, SO_LINGER, &noWaiting, sizeof noWaiting);
    ::close(workingSocket);
    workingSocket = connectedSocket = -1;
}
