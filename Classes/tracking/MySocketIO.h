// The second tracking channel, for behaviour events. Nobody listens at its other end yet, so it never
// connects.
#pragma once

#include <string>

#include "engine/node.h"
#include "engine/socketio.h"

class MySocketIO : public engine::Node, public engine::SocketIo::Delegate {
public:
    static MySocketIO* getInstance() {
        static auto* const instance = new MySocketIO;
        return instance;
    }

    void startSIO() {}
    void stopSIO() {}
    void reconnectSIO() {}
    void emitSIO(const std::string&, const std::string&) {}
    bool checkSIO() const { return false; }

private:
    void connected(engine::SocketIo*) override {}
    void message(engine::SocketIo*, const std::string&) override {}
    void closed(engine::SocketIo*) override {}
    void failed(engine::SocketIo*, const std::string&) override {}
};
