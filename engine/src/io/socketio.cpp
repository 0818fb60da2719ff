// Engine.IO 4 and socket.io 5 on one WebSocket. A packet is a text: its kind as a digit or two, then JSON.
#include "engine/socketio.h"

// Boost.Asio looks for coroutines by the signs of older compilers.
#define BOOST_ASIO_HAS_CO_AWAIT 1
#define BOOST_ASIO_HAS_STD_COROUTINE 1

#include <curl/curl.h>

#include <algorithm>
#include <boost/asio/awaitable.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/connect.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <chrono>
#include <deque>
#include <map>
#include <memory>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/src/platform/services.h"

namespace engine {

namespace {

namespace asio = boost::asio;
namespace websocket = boost::beast::websocket;
using boost::asio::use_awaitable;

// Covers the whole way to the first packet: looking up the host, TCP, TLS and the WebSocket
// upgrade.
constexpr double secondsToConnect = 20;

struct Address {
    std::string host, port;
};

// Nothing destroys it at exit, so links that still exist then keep a valid context. Its work
// advances only while stepSocketIo polls it, on the thread that calls that. Nothing here locks, so
// links must be used from that same thread.
asio::io_context& network() {
    static auto& context = *new asio::io_context;
    return context;
}

// The system's own authorities are never loaded, so a server's certificate must lead back to one
// in `caFile`. The two options leave TLS 1.2 and later.
asio::ssl::context trustOnly(const std::string& caFile) {
    asio::ssl::context context(asio::ssl::context::tls_client);
    context.set_options(asio::ssl::context::no_tlsv1 | asio::ssl::context::no_tlsv1_1);
    context.set_verify_mode(asio::ssl::verify_peer);
    boost::system::error_code error;
    context.load_verify_file(caFile, error);
    // Without a single authority no server will be believed.
    if (error) log("No certificates in %s", caFile.c_str());
    return context;
}

// The connection. It outlives its client until the network has let go of it.
class Link : public std::enable_shared_from_this<Link> {
public:
    // `opened` comes with the server's "40". A link that ends after that tells `lost`, one that
    // ends before it `refused`.
    enum class News { opened, event, lost, refused };
    using Hear = std::function<void(News, const std::string& name, const std::string& data)>;

    Link(Address address, const std::string& caFile, Hear hear)
        : address(std::move(address)),
          trusted(trustOnly(caFile)),
          socket(network(), trusted),
          hear(std::move(hear)) {}

    // Can't be part of the constructor: spawn needs shared_from_this, which works only once a
    // shared_ptr owns the link.
    void open() { spawn(&Link::run); }

    // A packet stays in the queue while it is being written, so a size of 1 means that no writer
    // is at work. A second one would start a write while another is pending, which the stream
    // forbids.
    void send(std::string packet) {
        outgoing.push_back(std::move(packet));
        if (outgoing.size() == 1) spawn(&Link::write);
    }

    // An open link says goodbye with "41", and write closes the WebSocket after it. Before that
    // there is nobody to say goodbye to, so the socket is just closed.
    void close() {
        isClosing = true;
        if (!isOpen) return cut();
        send("41");
    }

    // Says nothing more to anybody.
    void abandon() {
        // Must come first: `hear` holds a bare pointer to a client that is about to die, and
        // closing still makes run tell its last news.
        hear = nullptr;
        close();
    }

    // `seconds` in which frames ran: a link isn't dead because the game was asleep.
    void watch(double seconds) {
        // `quiet` goes back to 0 only when a message arrives. If the host is still being looked
        // up, closing the socket stops nothing yet, but the next calls cut again.
        quiet += seconds;
        if (quiet < longestQuiet) return;
        reason = "no sign of life";
        cut();
    }

private:
    // Both lambdas hold the link, so it lives until the coroutine has ended. What write throws is
    // dropped here; the end of a link is told by run alone.
    void spawn(asio::awaitable<void> (Link::*work)()) {
        asio::co_spawn(
            network(), [self = shared_from_this(), work] { return (self.get()->*work)(); },
            [self = shared_from_this()](std::exception_ptr) {});
    }

    asio::awaitable<void> run() {
        try {
            co_await connect();
            boost::beast::flat_buffer buffer;
            while (true) {
                co_await socket.async_read(buffer, use_awaitable);
                quiet = 0;
                receive(boost::beast::buffers_to_string(buffer.data()));
                buffer.clear();
            }
        } catch (const boost::system::system_error& error) {
            // A reason set by watch or receive is the true cause. The error here is then only the
            // read that failed because cut closed the socket.
            if (reason.empty()) reason = error.code().message();
        }
        const bool wasOpen = std::exchange(isOpen, false);
        cut();
        tell(wasOpen ? News::lost : News::refused, "", reason);
    }

    asio::awaitable<void> connect() {
        asio::ip::tcp::resolver resolver(network());
        const auto places = co_await resolver.async_resolve(address.host, address.port, use_awaitable);
        co_await asio::async_connect(socket.next_layer().next_layer(), places, use_awaitable);

        // Both the name check and the server name must be set before the handshake, which uses
        // them. The check refuses a valid certificate that was issued for another host.
        socket.next_layer().set_verify_callback(asio::ssl::host_name_verification(address.host));
        SSL_set_tlsext_host_name(socket.next_layer().native_handle(), address.host.c_str());
        co_await socket.next_layer().async_handshake(asio::ssl::stream_base::client, use_awaitable);
        co_await socket.async_handshake(address.host + ":" + address.port,
                                        "/socket.io/?EIO=4&transport=websocket", use_awaitable);
    }

    asio::awaitable<void> write() {
        while (!outgoing.empty()) {
            // The buffer only points into the front text, so that is removed after the write. A
            // deque leaves its elements in place when send appends more meanwhile.
            co_await socket.async_write(asio::buffer(outgoing.front()), use_awaitable);
            outgoing.pop_front();
        }
        if (isClosing) co_await socket.async_close(websocket::close_code::normal, use_awaitable);
    }

    void receive(const std::string& packet) {
        if (isClosing && !isOpen) return cut();  // closed while it was still looking for its host
        const auto is = [&](std::string_view kind) { return packet.starts_with(kind); };
        const auto data = [&](size_t from) { return json::parse(std::string_view(packet).substr(from)); };
        if (is("0")) {
            const auto facts = data(1);
            const double ping = json::number(facts, "pingInterval", 25000);
            // From milliseconds to seconds: 25000 and 20000 give 45. The server pings by itself,
            // so a longer silence means that it is gone.
            longestQuiet = (ping + json::number(facts, "pingTimeout", 20000)) / 1000;
            send("40");
        } else if (is("2")) {
            // A pong returns whatever came with the ping: "2probe" is answered by "3probe".
            send("3" + packet.substr(1));
        } else if (is("40")) {
            isOpen = true;
            tell(News::opened, "", "");
        } else if (is("42")) {
            // An event that wants a receipt has a number before its array.
            const size_t start = packet.find('[');
            // In 42["chat","hi"] the array starts at 2, in 4212["chat","hi"] at 4. Both tell the
            // event "chat" with hi, without quotes; an object would be passed on as JSON text.
            if (start == std::string::npos) return;
            const auto event = data(start);
            const json::Value& content = json::at(event, 1);
            tell(News::event, json::asText(json::at(event, 0)),
                 content.IsString() ? json::asText(content)
                 : content.IsNull() ? ""
                                    : json::write(content));
        } else if (is("44")) {
            reason = json::text(data(2), "message", "refused");
            cut();
        } else if (is("41") || is("1")) {
            reason = "closed by the server";
            cut();
        }
    }

    void tell(News news, const std::string& name, const std::string& data) {
        if (hear) hear(news, name, data);
    }

    // Closes TCP without any farewell. The pending read then fails, which ends run. Calling it
    // again does no harm, since the error is ignored.
    void cut() {
        boost::system::error_code ignored;
        socket.next_layer().next_layer().close(ignored);
    }

    const Address address;
    // Must stand before `socket`, whose constructor uses it: members are made in the order of
    // their declaration.
    asio::ssl::context trusted;
    websocket::stream<asio::ssl::stream<asio::ip::tcp::socket>> socket;
    Hear hear;
    std::deque<std::string> outgoing;
    std::string reason;
    bool isOpen = false, isClosing = false;
    double quiet = 0, longestQuiet = secondsToConnect;
};

class Client;
std::vector<Client*>& clients() {
    static auto& all = *new std::vector<Client*>;
    return all;
}

class Client : public SocketIo {
public:
    // A client may die before init has made its link. The link itself may live on, silent, until
    // its coroutines end.
    ~Client() override {
        std::erase(clients(), this);
        if (link) link->abandon();
    }

    bool init(Address address, Delegate* owner, const std::string& caFile) {
        delegate = owner;
        link = std::make_shared<Link>(
            std::move(address), caFile,
            [this](Link::News news, const std::string& name, const std::string& data) {
                // News arises inside the network's poll and is told later, outside of it. The Ref
                // keeps the client alive until then, and also while a delegate or listener lets go
                // of it during the call.
                services::tellLater([=, self = Ref<Client>(this)] { self->hear(news, name, data); });
            });
        link->open();
        clients().push_back(this);
        return true;
    }

    void on(std::string_view event, std::function<void(SocketIo*, const std::string&)> heard) override {
        listeners[std::string(event)] = std::move(heard);
    }

    void emit(std::string_view event, std::string_view json) override {
        // What is emitted before the connection is open, or after disconnect, is dropped and not
        // kept for later.
        if (!isOpen) return;
        json::Document packet(rapidjson::kArrayType);
        // The JSON travels as a string, not as a nested value: move with {"x":1} becomes
        // 42["move","{\"x\":1}"].
        for (const std::string_view text : {event, json}) {
            packet.PushBack(json::Value(text.data(), rapidjson::SizeType(text.size()), packet.GetAllocator()),
                            packet.GetAllocator());
        }
        link->send("42" + json::write(packet));
    }

    void disconnect() override {
        // Stops emit at once. The delegate still hears of the end later, when the link's run is
        // over.
        isOpen = false;
        link->close();
    }

    void forget() override { delegate = nullptr; }

    void watch(double seconds) { link->watch(seconds); }

private:
    void hear(Link::News news, const std::string& name, const std::string& data) {
        switch (news) {
            case Link::News::opened:
                isOpen = true;
                if (delegate) delegate->connected(this);
                return tell("connect", "");
            case Link::News::event:
                if (name == "message" && delegate) delegate->message(this, data);
                return tell(name, data);
            case Link::News::lost:
                isOpen = false;
                tell("disconnect", data);
                if (delegate) delegate->closed(this);
                return;
            // Never was open, so no "disconnect" is told to the listeners; only the delegate
            // learns the reason.
            case Link::News::refused:
                if (delegate) delegate->failed(this, data);
        }
    }

    void tell(const std::string& event, const std::string& data) {
        const auto found = listeners.find(event);
        if (found == listeners.end()) return;
        const auto heard = found->second;  // it may replace itself
        if (heard) heard(this, data);
    }

    Delegate* delegate = nullptr;
    std::shared_ptr<Link> link;
    std::map<std::string, std::function<void(SocketIo*, const std::string&)>> listeners;
    bool isOpen = false;
};

// Only a host and a port, and only over TLS.
bool read(std::string_view url, Address& address) {
    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parsed(curl_url(), curl_url_cleanup);
    const auto part = [&](CURLUPart what) {
        char* text = nullptr;
        // Without a port in the address this gives the scheme's own, 443 for https. The text
        // belongs to curl and is freed after the copy.
        curl_url_get(parsed.get(), what, &text, CURLU_DEFAULT_PORT);
        const std::string result = text ? text : "";
        curl_free(text);
        return result;
    };
    std::string text(url);
    if (text.starts_with("wss://")) text.replace(0, 3, "https");
    if (text.find("://") == std::string::npos) text.insert(0, "https://");
    if (curl_url_set(parsed.get(), CURLUPART_URL, text.c_str(), 0) != CURLUE_OK) return false;
    address = {part(CURLUPART_HOST), part(CURLUPART_PORT)};
    // Plain http fails here. curl gives "/" for a missing path, so host and host/ pass, and
    // host/room is refused.
    return part(CURLUPART_SCHEME) == "https" && part(CURLUPART_PATH) == "/" && !address.host.empty();
}

}  // namespace

// Null means only that the address is unusable. Whether the server can be reached is told to the
// delegate later.
Ref<SocketIo> SocketIo::connect(std::string_view url, Delegate* delegate, std::string_view caFile) {
    Address address;
    if (!read(url, address)) {
        log("No address for socket.io: %s", std::string(url).c_str());
        return nullptr;
    }
    return make<Client>(std::move(address), delegate, files::fullPath(caFile));
}

void services::stepSocketIo() {
    static auto last = std::chrono::steady_clock::now();
    const auto now = std::chrono::steady_clock::now();
    // A pause of a minute counts as 0.25 seconds, so a limit of 45 takes at least 180 steps.
    const double seconds = std::min(std::chrono::duration<double>(now - last).count(), 0.25);
    last = now;
    // A context that has run out of work stops, and poll would then do nothing, even for links
    // opened since.
    if (network().stopped()) network().restart();
    // Comes before watch, so that a message already waiting resets `quiet` before the time is
    // added.
    network().poll();
    // No listener runs within this loop, as cut only closes sockets and their handlers wait for
    // the next poll. So the list can't change under it.
    for (Client* client : clients()) client->watch(seconds);
}

}  // namespace engine
