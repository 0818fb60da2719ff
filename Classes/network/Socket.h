// The one link to the game server. A thread of its own receives; everything else happens on the main thread,
// which is handed one frame every 0.1 s, and what players say at once when many wait.
#pragma once

#include <atomic>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>

#include "engine/object.h"
#include "network/DefaultSocket.h"
#include "protocol/wire/ProtocolObject.h"

class Socket : public engine::Object {
public:
    static constexpr int PORT = 4123;

    // What may wait to be handled. A server that sends more has left the game minutes behind: all that waits
    // is dropped, and a new link brings the present state.
    static constexpr size_t mostWaitingFrames = 3000, mostWaitingBytes = 32 << 20;

    static Socket* getInstance();
    bool init();

    std::unique_ptr<CommonSocket> transport;
    std::atomic<bool> connected = false;

    // Waits until the link stands or has failed, a few seconds at most.
    void connect(const char* host, int port);
    void sendPacket(const wire::ProtocolObject* packet);
    void processSending();
    void onConnectionClose();
    void onDisconnected();
    void emptyRequestQueue();  // gives the link up, with all that waits in either direction

    static bool isDataError(const wire::ProtocolObject* packet);
    static bool isLostData(const wire::ProtocolObject* packet, const wire::WireBuffer& frame);
    void dispatchResponseCallbacks(float seconds);
    // When the frame that is being handled came, by the wall clock. Outside a handler: now.
    static int64_t arrivalTime();

    bool hasEnded() const { return isBroken; }  // all that will ever come on this link is in the queue

    // How many links there were, and how many frames went over the present one, handled or not.
    int links() const { return linkCount; }
    size_t countWaiting();  // frames that have come and aren't handled yet
    bool isAnyWaiting(const std::function<bool(const wire::WireBuffer&)>& isWanted);
    int sentFrames() const { return sentCount; }
    int receivedFrames() const { return frameCount; }

private:
    struct ReceivedFrame {
        wire::WireBuffer bytes;
        int64_t arrival;
    };

    void createSocket();
    bool dispatchNextFrame();
    void reportLoss();
    static void networkThread(Socket* socket);
    bool readPacket();  // false: nothing came
    void queue(wire::WireBuffer frame);
    bool read(wire::WireBuffer& frame, size_t size);

    std::mutex sendMutex, receiveMutex;
    std::deque<wire::WireBuffer> sendQueue;
    std::deque<ReceivedFrame> receiveQueue;
    size_t waitingBytes = 0;             // in the receive queue
    std::mutex readMutex;                // held while the network thread uses the transport
    std::atomic<bool> isBroken = false;  // nothing can be read any more
    std::atomic<bool> isLost = false;    // nothing can be sent any more
    std::atomic<int> frameCount = 0;
    int linkCount = 0, sentCount = 0;
    float secondsUntilNextLoss = 0;
};
