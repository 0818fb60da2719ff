// What a connection may leave unfinished.
#include "practice/tcp.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/clock.h"

// Lets a caller go silent in three states and moves the wall clock by hand instead of waiting.
// Half a request or an unread answer must end the connection, while an idle one stays open. Time
// counts only in step, so each jump of the clock needs one after it.
TEST(TcpServer, ClosesWhoLeavesARequestOrAnAnswerUnfinished) {
    int64_t now = 0;
    engine::setWallClock([&] { return now; });
    // Port 0 lets the system choose a free one, which is asked for below.
    practice::TcpServer server("127.0.0.1", 0);
    const struct {
        std::string sent, answer;  // what is sent stays unread, as half a request does
        bool isClosed;
    } cases[] = {{"GET /half", "", true}, {"", std::string(50'000'000, 'x'), true}, {"", "", false}};
    for (auto& [sent, answer, isClosed] : cases) {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_port = htons(static_cast<uint16_t>(server.port()));
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        const int caller = ::socket(AF_INET, SOCK_STREAM, 0);
        ASSERT_EQ(::connect(caller, reinterpret_cast<sockaddr*>(&place), sizeof place), 0);
        ASSERT_EQ(::send(caller, sent.data(), sent.size(), 0), std::ssize(sent));
        while (server.connections.empty() || server.connections.back()->received != sent) server.step();
        const auto connection = server.connections.back();
        // Fifty megabytes are more than the socket's buffers take, so part of it stays unsent.
        connection->toSend = answer;

        now += practice::TcpServer::longestWait;
        server.step();
        EXPECT_TRUE(connection->isOpen);
        now += practice::TcpServer::longestWait;
        server.step();
        EXPECT_EQ(connection->isOpen, !isClosed) << sent << answer.size();
        ::close(caller);
        while (!server.connections.empty()) server.step();
    }
    // The clock refers to a local variable and must not outlive it.
    engine::setWallClock({});
}
