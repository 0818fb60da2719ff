// The tracking channel: one socket.io connection that reports what happens in the game, and hears which
// reports the server wants, of new banners and of new configurations. The game never waits for it: while it
// is down, plain messages are lost, and packets wait for the next connection.
#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <string>
#include <vector>

#include "engine/json.h"
#include "engine/socketio.h"

// A packet that waits until the server has said what it wants to hear.
struct DataResend {
    std::string payload, packetName;
    bool isSend = false;    // by the game
    bool isDetail = false;  // else only its name goes out
    int64_t timestamp = 0;  // when it was offered
};

class VUQSocketIO : public engine::Object, public engine::SocketIo::Delegate {
public:
    static VUQSocketIO* getInstance();

    void startSIO();
    void stopSIO();
    bool getIsConnected() const { return isConnected; }
    bool getIsConnecting() const { return isConnecting; }

    // Offers one packet to the channel, in full and by name, without its secrets (privacy.h).
    void emitSIOWithValue(const engine::json::Value& value, const std::string& packetName, bool isSend);
    // One of the two, for a packet that holds no secret; without a time it happens now.
    void emitSIOWithValuePacket(const engine::json::Value& value, const std::string& packetName, bool isSend,
                                bool isDetail, int64_t timestamp);
    // A click. Those of the category "behavior", nearly all, stay here.
    void emitSIOCCC(const std::string& category, const std::string& name);
    void emitReginfo();
    void emitLogin();
    void emitUpdateInfo();
    // A message with these members. Empty ones are left out, and digits become numbers.
    void emitSIOWithMapData(const std::string& name, const std::map<std::string, std::string>& values);
    void emitSIO(const std::string& name, const std::string& payload);

    virtual void onClose(engine::SocketIo* client);
    virtual void onError(engine::SocketIo* client, const std::string& message);

private:
    void connect(engine::SocketIo* client);
    void hear(const std::string& data);
    void connected(engine::SocketIo*) override {}
    void message(engine::SocketIo*, const std::string&) override {}
    void closed(engine::SocketIo* client) override { onClose(client); }
    void failed(engine::SocketIo* client, const std::string& error) override { onError(client, error); }
    void applyFilter(const engine::json::Value& filter);

    engine::Ref<engine::SocketIo> client;
    bool loginPending = true;     // "login" hasn't gone out on this connection
    bool filterReceived = false;  // on this connection
    bool isConnected = false, isConnecting = false;
    bool isFailureLogged = false;  // since the last connection
    std::vector<std::string> packetDetailList, behaviourIgnoreList, packetList;
    std::deque<DataResend> resendBuffer;
};
