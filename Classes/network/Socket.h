// The one link to the game server.
#pragma once

#include <atomic>
#include <memory>

#include "engine/object.h"

class DefaultSocket {
public:
    void closeSocket();
};

class Socket : public engine::Object {
public:
    static Socket* getInstance();

    std::unique_ptr<DefaultSocket> transport;
    std::atomic<bool> connected = false;

    void connect(const char* host, int port);
    void onDisconnected();
    void emptyRequestQueue();
};
