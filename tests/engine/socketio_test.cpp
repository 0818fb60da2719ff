// The client against the real socket.io server.
#include "engine/socketio.h"

#include <gtest/gtest.h>

#include "engine/application.h"
#include "tests/servers/node_server.h"

using namespace engine;

namespace {

// The fixture is its own delegate. Both the delegate's calls and the handlers set in connect()
// write to one list, so a test can check the order between them and not just that they came.
class SocketIoLink : public testing::Test, public SocketIo::Delegate {
protected:
    void connected(SocketIo*) override { news.push_back("connected"); }
    void message(SocketIo*, const std::string& data) override { news.push_back("message " + data); }
    void closed(SocketIo*) override { news.push_back("closed"); }
    void failed(SocketIo*, const std::string& error) override { news.push_back("failed " + error); }

    Ref<SocketIo> connect(const std::string& url, const char* caFile = practiceCaFile.c_str()) {
        news.clear();
        Ref<SocketIo> client = SocketIo::connect(url, this, caFile);
        // The handlers are set right after connecting, before the tests let time run, so the first
        // event isn't missed. Only "event" notes its data; for the other two the bare name is
        // noted.
        for (const char* event : {"connect", "event", "disconnect"}) {
            client->on(event, [this, event](SocketIo*, const std::string& data) {
                news.push_back(event + std::string(event == std::string("event") ? " " + data : ""));
            });
        }
        return client;
    }
    // Waits until at least this many entries are in the list, counted since the last connect(). It
    // is false if they don't come in time, and more may have arrived than were asked for.
    bool hear(size_t count) {
        return stepUntil([&] { return news.size() >= count; });
    }

    using News = std::vector<std::string>;
    News news;
    NodeServer server{"", 1};
};

}  // namespace

TEST_F(SocketIoLink, SendsHearsLosesTheLinkAndConnectsAgain) {
    // Two ways for the server to end the link on request. Both must look the same to the client.
    for (const std::string order : {"cut", "leave"}) {
        const auto client = connect(server.at("https"));
        client->emit("event", R"({"early":1})");  // nobody is there yet
        ASSERT_TRUE(hear(2));
        EXPECT_EQ(news, (News{"connected", "connect"}));
        // The early message is not kept for later: the next line read from the server, further
        // down, belongs to the message sent after this point.
        EXPECT_EQ(server.nextLine(), R"({"joined":"websocket"})");

        // The server's pings must be answered, or it ends the link after a second.
        EXPECT_FALSE(stepUntil([&] { return news.size() > 2; }, 1.5));
        // Quotes, letters of several bytes and an emoji have to reach the server unchanged, since
        // the test compares its line with this very text. The server sends the answer part back.
        const std::string text =
            R"({"event":"login","name":"\"ភាសា\" 🂡","answer":{"event":"filter","packet":[1]}})";
        client->emit("event", text);
        // Here the answer is a string that itself holds JSON. It arrives without the outer quotes,
        // so a handler gets the same form as for an object. The message part comes through the
        // delegate instead.
        client->emit("event", R"({"answer":"{\"event\":\"getcf\"}","message":"hi"})");
        ASSERT_TRUE(hear(5));
        EXPECT_EQ(news[2], R"(event {"event":"filter","packet":[1]})");
        EXPECT_EQ(news[3], R"(event {"event":"getcf"})");
        EXPECT_EQ(news[4], "message hi");
        const auto heard = json::parse(server.nextLine());
        EXPECT_EQ(json::text(heard, "event"), "event");
        EXPECT_EQ(json::text(heard, "data"), text);
        // Skips the server's line about the second message, so that the following reads stay in
        // step. The same goes for the line about the order below.
        server.nextLine();

        client->emit("event", "{\"" + order + "\":true}");
        // Two entries from joining, three answers, and now the two that tell of the end: first the
        // event, then the delegate's call.
        ASSERT_TRUE(hear(7));
        EXPECT_EQ(News(news.begin() + 5, news.end()), (News{"disconnect", "closed"}));
        server.nextLine();
        EXPECT_TRUE(server.nextLine().starts_with(R"({"left":)"));
    }
}

TEST_F(SocketIoLink, TrustsOnlyServersThatItsAuthorityVouchesFor) {
    const std::string good = server.at("https"), stranger = server.at("stranger");
    struct Case {
        std::string url;
        const char* caFile;
    };
    // Either the server or the authority is wrong, or the authority's file is missing, or the
    // server is reached under another host. A missing file must not lead to a link without a
    // check. The last case finds no server at all.
    for (const Case& refused :
         {Case{stranger, practiceCaFile.c_str()}, Case{good, strangerCaFile.c_str()},
          Case{good, "no such file"}, Case{server.at("https", "", "127.0.0.2"), practiceCaFile.c_str()},
          Case{"https://localhost:1", practiceCaFile.c_str()}}) {
        const auto client = connect(refused.url, refused.caFile);
        ASSERT_TRUE(hear(1)) << refused.url;
        EXPECT_TRUE(news[0].starts_with("failed ")) << refused.url << " " << news[0];
        // A link that never opened reports its failure and nothing else, neither "disconnect" nor
        // "closed".
        EXPECT_EQ(news.size(), 1u);
    }
    for (const char* url :
         {"", "http://localhost", "https://", "https://localhost/room", "ftp://localhost"}) {
        // These addresses are turned down at once with a null result, before a link is tried: no
        // scheme, an unencrypted or foreign one, no host, or a path behind the host.
        EXPECT_EQ(SocketIo::connect(url, this, practiceCaFile.c_str()).get(), nullptr) << url;
    }
}

TEST_F(SocketIoLink, NoticesAServerThatFellSilent) {
    const auto client = connect(server.at("https"));
    ASSERT_TRUE(hear(2));
    server.freeze();
    // The server doesn't say goodbye any more, so the two further entries have to come from the
    // client's own sense of time.
    ASSERT_TRUE(hear(4));
    EXPECT_EQ(news.back(), "closed");
}

TEST_F(SocketIoLink, EndsWithItsOwnerOrWhenToldTo) {
    auto client = connect(server.at("https"));
    ASSERT_TRUE(hear(2));
    server.nextLine();
    client->disconnect();
    ASSERT_TRUE(hear(4));
    // Told to disconnect, the client takes its leave properly, and the server names that as the
    // reason. The owner still hears of the end.
    EXPECT_EQ(server.nextLine(), R"({"left":"client namespace disconnect"})");

    client = connect(server.at("https"));
    ASSERT_TRUE(hear(2));
    server.nextLine();
    client = nullptr;
    // Letting go of the last reference ends the link too, but silently: no more news may reach the
    // fixture, while the server still sees the client leave.
    releaseOwnerless();
    EXPECT_FALSE(stepUntil([&] { return news.size() > 2; }, 0.1));
    EXPECT_TRUE(server.nextLine().starts_with(R"({"left":)"));

    client = connect(server.at("https"));  // and ends before it is open
    client = nullptr;
    releaseOwnerless();
    // connect() emptied the list, so a single entry would show that the half-open link had still
    // called back after its owner let go.
    EXPECT_FALSE(stepUntil([&] { return !news.empty(); }, 0.3));
}
