// A socket.io client over TLS; the server's certificate is checked against a CA file. Events carry one JSON
// object as text. Everything is heard on the main thread.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/object.h"

namespace engine {

class SocketIo : public Object {
public:
    // What a client's owner hears about the link itself.
    class Delegate {
    public:
        virtual ~Delegate() = default;
        virtual void connected(SocketIo* client) = 0;
        virtual void message(SocketIo* client, const std::string& data) = 0;
        virtual void closed(SocketIo* client) = 0;
        virtual void failed(SocketIo* client, const std::string& error) = 0;
    };

    // Returns at once; null if the address can't be used. The delegate must outlive the client or call
    // `forget`.
    static Ref<SocketIo> connect(std::string_view url, Delegate* delegate, std::string_view caFile);

    // "connect" and "disconnect" are events too.
    virtual void on(std::string_view event,
                    std::function<void(SocketIo*, const std::string& data)> heard) = 0;
    virtual void emit(std::string_view event, std::string_view json) = 0;
    virtual void disconnect() = 0;
    virtual void forget() = 0;  // the delegate hears nothing more

    std::string tag;
};

}  // namespace engine
