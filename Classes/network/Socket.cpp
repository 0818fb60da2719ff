/*
 * Keeps the link to the game server and carries packets both ways. A detached thread cuts the
 * stream into frames and puts them into `receiveQueue`; a timer takes them out every 0.1 s, builds
 * packets and broadcasts them to the handlers. Sending happens at once, in the thread of the
 * caller. `readMutex` keeps `connect` and the reader apart, while `receiveMutex` and `sendMutex`
 * guard the two queues. The end of a link is reported through `session().timeWithoutPacket`, once
 * no frame waits any more.
 */
#include "network/Socket.h"

#include <algorithm>
#include <chrono>
#include <optional>
#include <string_view>
#include <thread>

#include "core/managers.h"
#include "engine/clock.h"
#include "engine/json.h"
#include "engine/log.h"
#include "network/SocketReceive.h"
#include "protocol/packets/ProtocolObjectFactory.h"
#include "protocol/packets/SystemPackets.h"
#include "protocol/packets/TransportPackets.h"

namespace {

constexpr size_t headerSize = 5;  // a length and a class id
constexpr size_t longestFrame = 400'000'000;
constexpr float secondsBetweenLosses = 3;  // a server that closes every link gets no more logins than that

// Set while a packet is being broadcast, so that its handlers learn from `arrivalTime` when the
// frame came and not when its turn did.
std::optional<int64_t> handledArrival;

// Everybody can write to a player, and faster than one frame every 0.1 s. As long as so many wait, talk takes
// no time from what comes behind it.
constexpr size_t unhurriedFrames = 10;
constexpr int mostFramesAtOnce = 100;

// The last is what each private message asks for.
constexpr std::string_view talk[] = {"chattable", "16", "message", "messagelist"};

bool isTalk(const wire::ProtocolObject& packet) {
    const auto isNamed = [](const wire::WireBuffer& event) {
        const engine::json::Document read =
            engine::json::parse({reinterpret_cast<const char*>(event.data()), event.size()});
        return std::ranges::count(talk, engine::json::text(read, "evt")) > 0;
    };
    if (const auto* event = dynamic_cast<const io_protocol::GameTransportPacket*>(&packet))
        return isNamed(event->gameData);
    const auto* const event = dynamic_cast<const io_protocol::ServiceTransportPacket*>(&packet);
    return event && isNamed(event->serviceData);
}

}  // namespace

Socket* Socket::getInstance() {
    static Socket* const instance = [] {
        auto* const socket = new Socket;
        socket->retain();
        socket->init();
        return socket;
    }();
    return instance;
}

bool Socket::init() {
    createSocket();
    engine::every(0.1f, this, "dispatch", [this](float seconds) { dispatchResponseCallbacks(seconds); });
    wire::PacketManager::getInstance()->addHandler(new SocketReceive);
    // Started last, so the thread doesn't meet an empty `transport`.
    std::thread(networkThread, this).detach();
    return true;
}

void Socket::createSocket() {
    transport = std::make_unique<DefaultSocket>();
}

void Socket::connect(const char* host, int port) {
    engine::trace("game id : %d", session().curGameId);
    engine::trace("connect to ip : %s , port : %d", host, port);
    transport->closeSocket();  // ends a read that waits, so the lock comes at once
    std::lock_guard nobodyReads(readMutex);
    emptyRequestQueue();
    isBroken = false;
    // A loss that nobody has acted on was the old link's.
    if (session().timeWithoutPacket >= GamePlayManager::linkLost) session().timeWithoutPacket = 0;
    frameCount = sentCount = 0;
    engine::trace("After: connect to  ip : %s, port : %d", host, port);
    // The flag lets reader and sender work, so it goes up only with a finished link. The next line
    // adds 1 for a success and 0 for a failure.
    connected = transport->connectSocket(host, port);
    linkCount += connected;
}

void Socket::sendPacket(const wire::ProtocolObject* packet) {
    // Without a link the packet is dropped, not kept for the next one. Otherwise it is turned into
    // bytes before this returns, so the queue doesn't need the object.
    if (!connected) return;
    {
        std::lock_guard lock(sendMutex);
        sendQueue.push_back(packet->save());
    }
    engine::trace("sendPacket classId %d \n", packet->classId());
    processSending();
}

void Socket::processSending() {
    while (connected) {
        wire::WireBuffer frame;
        {
            std::lock_guard lock(sendMutex);
            if (sendQueue.empty()) return;
            frame = std::move(sendQueue.front());
            sendQueue.pop_front();
        }
        // The transport may take a part of the frame: if 60 of 100 bytes went out, the next round
        // offers the 40 from offset 60. The queue is unlocked meanwhile.
        for (size_t sent = 0; sent < frame.size();) {
            const auto* const rest = reinterpret_cast<const char*>(frame.data()) + sent;
            const int count = transport->sendData(rest, static_cast<int>(frame.size() - sent));
            if (count < 0) return onConnectionClose();
            sent += count;
        }
        ++sentCount;
    }
}

// What has arrived is still handled; then the watchdog connects again.
void Socket::onConnectionClose() {
    if (!connected) return;
    connected = false;
    // Lets `queue` still accept the frame that the thread is reading just now, although
    // `connected` is off.
    isLost = true;
    std::lock_guard lock(sendMutex);
    sendQueue.clear();
}

void Socket::onDisconnected() {
    engine::trace("emptyRequestQueue");
    emptyRequestQueue();
}

void Socket::emptyRequestQueue() {
    // Both flags go down before the received frames are cleared. `queue` tests them under the same
    // lock, so a late frame of the old link can't slip in afterwards.
    connected = false;
    isLost = false;
    {
        std::lock_guard lock(sendMutex);
        sendQueue.clear();
    }
    std::lock_guard lock(receiveMutex);
    receiveQueue.clear();
    waitingBytes = 0;
}

bool Socket::isDataError(const wire::ProtocolObject* packet) {
    return !SocketReceive::accepts(packet->classId());
}

// Relies on `readPacket` having turned the four length bytes round. A ping of 9 bytes arrives as 0
// 0 0 9 and is kept as 9 0 0 0, so its first byte isn't zero; unturned, it would be dropped here.
bool Socket::isLostData(const wire::ProtocolObject* packet, const wire::WireBuffer& frame) {
    const bool isPing = packet->classId() == io_protocol::PingPacket::CLASS_ID;
    return isPing && (frame.size() < 9 || !frame[0] || !frame[4] || !frame[8]);
}

void Socket::dispatchResponseCallbacks(float seconds) {
    secondsUntilNextLoss = std::max(secondsUntilNextLoss - seconds, 0.f);
    const bool isAtEnd = hasEnded();  // asked first: then all that came before it is in the queue
    if (countWaiting() == 0) {
        if (isLost || (isAtEnd && connected)) reportLoss();
        return;
    }
    // One frame a tick is the rule, and more follow only behind talk. With 12 talk frames waiting,
    // the first leaves 11 and the second 10, so the loop goes on; the third leaves 9 and ends it.
    for (int left = mostFramesAtOnce; left > 0 && dispatchNextFrame(); --left) continue;
}

// True if the one behind it follows at once.
bool Socket::dispatchNextFrame() {
    ReceivedFrame frame;
    {
        std::lock_guard lock(receiveMutex);
        if (receiveQueue.empty()) return false;
        frame = std::move(receiveQueue.front());
        receiveQueue.pop_front();
        waitingBytes -= frame.bytes.size();
    }
    const auto packet = io_protocol::ProtocolObjectFactory::create(frame.bytes);
    if (!packet) {
        engine::log("OBJECT NULL");
        return false;
    }
    engine::trace("==========================>  %d", packet->classId());
    if (isDataError(packet.get()) || isLostData(packet.get(), frame.bytes)) return false;
    if (!packet->load(frame.bytes)) return false;
    handledArrival = frame.arrival;
    wire::PacketManager::getInstance()->broadcastPacket(packet.get());
    handledArrival.reset();
    return countWaiting() >= unhurriedFrames && isTalk(*packet);
}

size_t Socket::countWaiting() {
    std::lock_guard lock(receiveMutex);
    return receiveQueue.size();
}

bool Socket::isAnyWaiting(const std::function<bool(const wire::WireBuffer&)>& isWanted) {
    std::lock_guard lock(receiveMutex);
    return std::ranges::any_of(receiveQueue, isWanted, &ReceivedFrame::bytes);
}

// The watchdog connects again in its next frame.
void Socket::reportLoss() {
    // Too early: the flags stay as they are, so a later tick comes here again until the 3 seconds
    // are over.
    if (secondsUntilNextLoss > 0) return;
    secondsUntilNextLoss = secondsBetweenLosses;
    engine::log("The link to the game server has ended");
    emptyRequestQueue();
    session().timeWithoutPacket = GamePlayManager::linkLost;
}

int64_t Socket::arrivalTime() {
    return handledArrival.value_or(engine::milliseconds());
}

void Socket::networkThread(Socket* socket) {
    while (true) {
        // The pause keeps the loop from spinning without a link, and leaves `readMutex` free for
        // `connect`.
        if (!socket->readPacket()) std::this_thread::sleep_for(std::chrono::milliseconds(17));
    }
}

bool Socket::readPacket() {
    std::lock_guard lock(readMutex);
    wire::WireBuffer frame;
    if (!connected || isBroken || !read(frame, 4)) return false;
    // The highest byte comes first: 0 0 1 44 gives 256 + 44 = 300. The length includes these four
    // bytes, so 296 are still to be read.
    const size_t length = size_t{frame[0]} << 24 | frame[1] << 16 | frame[2] << 8 | frame[3];
    if (length < headerSize) return true;
    if (length > longestFrame) {  // nobody can tell where the next frame begins
        isBroken = true;
        return false;
    }
    std::reverse(frame.begin(), frame.end());  // as the test for lost pings wants it
    if (!read(frame, length - 4)) return false;

    queue(std::move(frame));
    ++frameCount;
    return true;
}

void Socket::queue(wire::WireBuffer frame) {
    std::lock_guard lock(receiveMutex);
    if (!connected && !isLost) return;
    // Tested before the frame is added, so the bytes may pass the limit by one frame. Past it, all
    // that waits is dropped and `isBroken` stops the reading until the next `connect`.
    if (receiveQueue.size() >= mostWaitingFrames || waitingBytes >= mostWaitingBytes) {
        engine::log("The server sends more than can be handled");
        receiveQueue.clear();
        waitingBytes = 0;
        isBroken = true;
        return;
    }
    waitingBytes += frame.size();
    receiveQueue.push_back({std::move(frame), engine::milliseconds()});
}

// Appends so many bytes to the frame, which grows with what arrives and not with what the sender claims.
bool Socket::read(wire::WireBuffer& frame, size_t size) {
    // At most 65536 bytes a turn: 150000 take at least three reads, the last for 18928.
    std::vector<char> buffer(std::min<size_t>(size, 65536));
    while (size > 0) {
        const int count = transport->readData(buffer, static_cast<int>(std::min(size, buffer.size())));
        if (count < 0) {
            engine::trace("___________________byteRead__0__ = %d, false", count);
            isBroken = true;
        }
        if (count <= 0) return false;
        frame.insert(frame.end(), buffer.begin(), buffer.begin() + count);
        size -= count;
    }
    return true;
}
