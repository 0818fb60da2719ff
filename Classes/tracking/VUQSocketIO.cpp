/*
 * Runs the socket.io channel that reports packets, clicks and player facts, and acts on what the
 * server sends back. startSIO opens the link; once it stands, connect introduces the device, makes
 * up for a pending login and repeats the last saved record. Packets need one step more: they wait
 * in resendBuffer until the server's filter has arrived, and then only those named in its lists go
 * out. Plain messages skip the filter and are dropped by emitSIO when there is no link. onClose
 * resets the state of the connection, after which startSIO can be called again.
 */
#include "tracking/VUQSocketIO.h"

#include <algorithm>
#include <charconv>

#include "core/Deployment.h"
#include "core/LoadingConfig.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/clock.h"
#include "engine/log.h"
#include "resources/ResourceCatalogue.h"
#include "tracking/privacy.h"

namespace json = engine::json;

namespace {

// Enough for a start without a link; a channel without an address mustn't fill the memory.
constexpr size_t longestBuffer = 500;

// The entry "all_sio" stands for every name, in the ignore list too, where it silences all clicks.
// An empty list matches nothing.
bool holds(const std::vector<std::string>& names, const std::string& name) {
    return std::any_of(names.begin(), names.end(),
                       [&](const std::string& each) { return each == name || each == "all_sio"; });
}

std::vector<std::string> texts(const json::Value& filter, const char* name) {
    std::vector<std::string> texts;
    for (auto& text : json::array(filter, name)) {
        if (text.IsString()) texts.push_back(json::asText(text));
    }
    return texts;
}

// What the lists of the filter call a packet.
std::string eventName(const json::Value& packet, const std::string& packetName) {
    // "evt" wins over "idevt", and the packet's own name is the last resort. A numeric idevt of 12
    // becomes "12", since the lists hold strings.
    if (json::has(packet, "evt")) return json::text(packet, "evt");
    const json::Value& number = json::member(packet, "idevt");
    if (number.IsNull()) return packetName;
    return number.IsString() ? json::asText(number) : std::to_string(json::asInt(number));
}

// A player may call himself "007".
void addMember(json::Object& message, const std::string& key, const std::string& value) {
    int64_t number = 0;
    const char* const end = value.data() + value.size();
    const auto isDigit = [](char letter) { return letter >= '0' && letter <= '9'; };
    // "250" is sent as the number 250. "-5" stays text because of its sign, and so does a row of
    // digits too long for 64 bits, because from_chars then reports an error.
    const bool isNumber = key != "name" && std::all_of(value.begin(), value.end(), isDigit) &&
                          std::from_chars(value.data(), end, number).ec == std::errc();
    isNumber ? message.add(key.c_str(), number) : message.add(key.c_str(), value);
}

// Needs a user in the session. Everything is text here, and addMember turns the digits back into
// numbers.
std::map<std::string, std::string> playerFacts() {
    const User& user = *session().user;
    return {{"ag", std::to_string(user.ag)},
            {"curView", session().getCurrentSceneName()},
            {"gameID", std::to_string(session().curGameId)},
            {"id", std::to_string(user.userId)},
            {"lq", std::to_string(user.lq)},
            {"name", user.name},
            {"vip", std::to_string(user.vip)}};
}

}  // namespace

VUQSocketIO* VUQSocketIO::getInstance() {
    // Made on the first call and retained once without a matching release, so the channel stays
    // alive for the rest of the run.
    static auto* const instance = [] {
        auto* const channel = new VUQSocketIO;
        channel->retain();
        return channel;
    }();
    return instance;
}

// --- The connection

void VUQSocketIO::startSIO() {
    const std::string& address = config().u_SIO;
    if (isConnecting || isConnected || address.empty()) {
        return engine::trace("QYX_VUQ SIO not started: %s", address.empty() ? "no address" : "it runs");
    }
    if (!config().checkInternetConnection()) return engine::trace("QYX_VUQ SIO not started: no network");
    client = engine::SocketIo::connect(address, this, IMG_CACERT_PEM);
    // isConnecting is still false here, so a later start can try again.
    if (!client) return;
    isConnecting = true;
    client->tag = "Log_Event_VUQSocketIO";
    // Each handler compares the sender with the current client, so that a late event from a
    // replaced socket can't touch the new connection.
    client->on("event", [this](engine::SocketIo* from, const std::string& data) {
        if (from == client) hear(data);
    });
    client->on("connect", [this](engine::SocketIo* from, const std::string&) { connect(from); });
    client->on("disconnect", [this](engine::SocketIo* from, const std::string&) { onClose(from); });
}

// Without a client this does nothing, so stopping twice does no harm.
void VUQSocketIO::stopSIO() {
    onClose(client);
}

void VUQSocketIO::connect(engine::SocketIo* from) {
    if (from != client) return;
    isConnected = true;
    // Clearing isFailureLogged lets the next failure be logged again.
    isConnecting = isFailureLogged = false;
    emitReginfo();
    // The flag is cleared even if nobody is signed in; the login then goes out when emitLogin is
    // called.
    if (std::exchange(loginPending, false) && session().isLogin) emitLogin();
    if (screens().savedTrackingRecord.empty()) return;
    json::Document record = json::parse(screens().savedTrackingRecord);
    // RapidJSON's AddMember doesn't replace a member of the same name, so the old time has to go
    // first.
    record.RemoveMember("timestamp");
    record.AddMember("timestamp", engine::milliseconds(), record.GetAllocator());
    // Sent directly, since the filter of this connection can't have arrived yet and the packet
    // path would only buffer it.
    emitSIO("packetDetail", json::write(record));
}

// One that was given up may still tell of its end.
void VUQSocketIO::onClose(engine::SocketIo* from) {
    if (!client || from != client) return;
    client->forget();
    client = nullptr;
    // With filterReceived down, packets are buffered again until the next connection brings its
    // own filter. The buffer itself is kept.
    isConnected = isConnecting = filterReceived = false;
    loginPending = true;
    engine::trace("QYX_VUQ SIO CALL RECONNECT EVENT");
}

// A server that is away is tried again every few seconds.
void VUQSocketIO::onError(engine::SocketIo* from, const std::string& error) {
    // Only the first of a series of failures is logged; connect ends the series.
    if (!std::exchange(isFailureLogged, true)) engine::log("QYX_VUQ SIO error: %s", error.c_str());
    onClose(from);
}

// --- What the server says

void VUQSocketIO::hear(const std::string& data) {
    const json::Document message = json::parse(data);
    const std::string event = json::text(message, "event");
    // Only the first filter of a connection counts.
    if (event == "filter" && !filterReceived) applyFilter(message);
    if (event == "banner") screens().handleBannerSIO(json::array(message, "data"));
    if (event == "getcf" && screens().loadingConfig) screens().loadingConfig->startLoading(false);
}

void VUQSocketIO::applyFilter(const json::Value& filter) {
    packetDetailList = texts(filter, "packetDetail");
    packetList = texts(filter, "packet");
    behaviourIgnoreList = texts(filter, "behaviorI");
    engine::trace("QYX_VUQ SIO filter: %zu in full, %zu by name, %zu clicks ignored", packetDetailList.size(),
                  packetList.size(), behaviourIgnoreList.size());
    // Must be set before the loop, or each waiting packet would go straight back into the buffer.
    filterReceived = true;
    // The buffer is moved out first, so the loop doesn't run over a member that the called method
    // can change. The stored time goes along, so a late packet still tells when it was offered.
    for (auto& waiting : std::exchange(resendBuffer, {})) {
        emitSIOWithValuePacket(json::parse(waiting.payload), waiting.packetName, waiting.isSend,
                               waiting.isDetail, waiting.timestamp);
    }
}

// --- Packets

void VUQSocketIO::emitSIOWithValue(const json::Value& value, const std::string& packetName, bool isSend) {
    // The packet is reduced to its public form before it can be buffered or sent, and a null
    // result means that nothing is reported.
    const json::Document shown =
        json::parse(isSend ? privacy::publicRequest(value) : privacy::publicEvent(value));
    if (shown.IsNull()) return;
    // Each packet is offered twice, so while the channel waits, one packet takes two places in the
    // buffer, and 500 places hold 250 packets.
    for (const bool isDetail : {true, false}) {
        emitSIOWithValuePacket(shown, packetName, isSend, isDetail, 0);
    }
}

void VUQSocketIO::emitSIOWithValuePacket(const json::Value& value, const std::string& packetName, bool isSend,
                                         bool isDetail, int64_t timestamp) {
    if (!isConnected || !filterReceived) {
        // At 500 entries the oldest gives way, so the newest are the ones kept.
        if (resendBuffer.size() >= longestBuffer) resendBuffer.pop_front();
        resendBuffer.push_back({json::write(value), packetName, isSend, isDetail, engine::milliseconds()});
        return;
    }
    const std::string name = eventName(value, packetName);
    if (!holds(isDetail ? packetDetailList : packetList, name)) return;

    json::Object report;
    if (isDetail && value.IsObject()) {
        for (auto& member : value.GetObject()) {
            // The report sets its own "event" below, and copying this one would give the object
            // two.
            if (member.name != "event") report.add(member.name.GetString(), member.value);
        }
    }
    // A full report already carries its evt or idevt. A packet with idevt 12 keeps just that in
    // full, while its short report gets "evt" with "12".
    const bool isNamed = isDetail && (json::has(value, "evt") || json::has(value, "idevt"));
    if (!isNamed && !name.empty()) report.add("evt", name);
    report.add("event", isDetail ? "packetDetail" : "packet")
        .add("packetData", packetName)
        .add("isSendData", isSend)
        .add("timestamp", timestamp ? timestamp : engine::milliseconds());
    const std::string text = report.text();
    // Kept for connect, which sends it again on the next connection. Each newer one replaces it.
    if (isDetail && name == "0") screens().savedTrackingRecord = text;
    engine::trace("QYX_VUQ SIO %s", text.c_str());
    emitSIO("packet", text);
}

// --- Plain messages

void VUQSocketIO::emitSIOCCC(const std::string& category, const std::string& name) {
    if (category == "behavior") return;
    const bool isIgnored = holds(behaviourIgnoreList, name);
    engine::trace("QYX_VUQ SIO %s %s", isIgnored ? "keeps" : "tells", name.c_str());
    if (!isIgnored) emitSIOWithMapData("behavior", {{"behavior", name}});
}

void VUQSocketIO::emitReginfo() {
    const auto& facts = config();
    // Goes out as an array of width and height, such as [1080,1920]. Before there is a view, a
    // default Size is used.
    json::Document resolution(rapidjson::kArrayType);
    const engine::Size screen = engine::view() ? engine::view()->screenPixels() : engine::Size();
    resolution.PushBack(int(screen.width), resolution.GetAllocator())
        .PushBack(int(screen.height), resolution.GetAllocator());
    emitSIO("reginfo", json::Object()
                           .add("event", "reginfo")
                           .add("location", "WHERE")
                           .add("pkgname", facts.bundleID)
                           .add("versionCode", facts.versionGame)
                           .add("versionDevice", facts.osVersion)
                           .add("os", "Android")
                           .add("language", facts.deviceInfo2)
                           .add("model", facts.deviceInfo1)
                           .add("brand", facts.deviceInfo3)
                           .add("operatorID", operatorId)
                           .add("resolution", resolution)
                           .add("carrier", std::to_string(facts.mnc))
                           .add("devID", facts.deviceId)
                           .add("time_start", screens().timeStartApp)
                           .text());
}

void VUQSocketIO::emitLogin() {
    // Without a link the flag stays up, and connect sends the login later.
    if (isConnected) loginPending = false;
    auto facts = playerFacts();
    facts["disID"] = std::to_string(config().disID);
    emitSIOWithMapData("login", facts);
}

void VUQSocketIO::emitUpdateInfo() {
    // Checked here because emitSIO would drop the message anyway, and the facts needn't be
    // gathered for that.
    if (isConnected) emitSIOWithMapData("update", playerFacts());
}

void VUQSocketIO::emitSIOWithMapData(const std::string& name,
                                     const std::map<std::string, std::string>& values) {
    json::Object message;
    message.add("event", name);
    for (auto& [key, value] : values) {
        if (!key.empty() && !value.empty()) addMember(message, key, value);
    }
    message.add("timestamp", engine::milliseconds());
    emitSIO(name, message.text());
}

// The first argument isn't used: everything travels under the socket event "event", and the server
// can tell messages apart only by the "event" member in the payload.
void VUQSocketIO::emitSIO(const std::string&, const std::string& payload) {
    if (isConnected && client) client->emit("event", payload);
}
