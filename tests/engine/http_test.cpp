/*
 * Sends real requests to a practice server and checks status, body and what happens on failure,
 * pause and close. ask sends and counts a request, its callback stores the response in answers,
 * and answer steps the services until the two counts agree. Callbacks run inside such steps, so a
 * test that doesn't step hears nothing. The server is shared by the whole suite, while the count
 * and the answers are new for each test.
 */
#include "engine/http.h"

#include <gtest/gtest.h>

#include "engine/application.h"
#include "tests/servers/node_server.h"

using namespace engine;

namespace {

class Http : public testing::Test {
protected:
    static void SetUpTestSuite() {
        // Set before the first request, so that the client accepts certificates signed by the
        // practice authority.
        setenv("SSL_CERT_FILE", practiceCaFile.c_str(), 1);
        server = new NodeServer;
    }
    static void TearDownTestSuite() { delete server; }
    void TearDown() override {
        // The callbacks made by ask point at this test, so open requests are ended and answered
        // before it goes. The timeouts outlive the test and are set again for the next one.
        http::close();
        stepUntil([&] { return asked == answers.size(); }, 1);
        http::setTimeouts(30, 60);
    }

    Ref<HttpRequest> ask(const std::string& url, bool isPost = false) {
        auto request = HttpRequest::create(url, isPost);
        request->answered = [this](const HttpResponse& response) { answers.push_back(response); };
        http::send(request);
        ++asked;
        return request;
    }
    // Waits for all requests, not just the last. If they don't come in time it gives an empty
    // response. The reference holds until another answer is stored.
    const HttpResponse& answer() {
        static const HttpResponse none;
        return stepUntil([&] { return asked == answers.size(); }) ? answers.back() : none;
    }

    static inline NodeServer* server = nullptr;
    size_t asked = 0;
    std::vector<HttpResponse> answers;
};

}  // namespace

TEST_F(Http, TellsStatusAndBody) {
    struct Case {
        std::string url;
        bool isOk;
        int status;
        std::string body;
    };
    // isOk tells that an answer came, so 404 is ok too. /to? sends the client on to the address
    // after it: from http to https is followed, from https back to http is refused, even as a
    // second hop.
    const std::vector<Case> cases{
        {server->at("http", "/hello"), true, 200, "hello"},
        {server->at("http", "/missing"), true, 404, "no such page"},
        {server->at("http", "/moved"), true, 200, "hello"},
        {server->at("https", "/hello"), true, 200, "hello"},
        {server->at("http", "/to?") + server->at("https", "/moved"), true, 200, "hello"},
        {server->at("https", "/to?") + server->at("http", "/hello"), false, 0, ""},
        {server->at("http", "/to?") + server->at("https", "/to?") + server->at("http", "/hello"), false, 0,
         ""},
        {server->at("stranger", "/hello"), false, 0, ""},            // nobody vouches for it
        {server->at("https", "/hello", "127.0.0.2"), false, 0, ""},  // its certificate is for another host
        {server->at("http", "/cut"), false, 0, ""},
        {server->at("http", "/to-file"), false, 0, ""},
        {"http://localhost:1/", false, 0, ""},
        {"file:///etc/hostname", false, 0, ""},
        {"no address", false, 0, ""},
        {"", false, 0, ""},
    };
    for (const Case& expected : cases) {
        const auto request = ask(expected.url);
        const HttpResponse& response = answer();
        EXPECT_EQ(response.request, request) << expected.url;
        EXPECT_EQ(response.isOk, expected.isOk) << expected.url;
        EXPECT_EQ(response.status, expected.status) << expected.url;
        EXPECT_EQ(response.body, expected.body) << expected.url;
    }
}

TEST_F(Http, SendsHeadersAndAnyBytes) {
    auto request = HttpRequest::create(server->at("http", "/echo"), true);
    request->headers = {"X-Test: yes"};
    request->body = std::string("a\0b", 3);
    request->answered = [this](const HttpResponse& response) { answers.push_back(response); };
    http::send(request);
    ++asked;
    // 61 00 62 are the bytes of the body in hex: the zero in the middle arrives too.
    EXPECT_EQ(answer().body, "POST yes 610062");
}

TEST_F(Http, ASilentServerIsGivenUpButNotASlowOne) {
    http::setTimeouts(1, 1);
    const auto slow = ask(server->at("http", "/slow")), silent = ask(server->at("http", "/silent"));
    answer();
    ASSERT_EQ(answers.size(), 2u);
    // silent was asked second but ends first, so slow ran past the limit of 1 and was still kept:
    // the limit is on silence, not on the whole time.
    EXPECT_EQ(answers[0].request, silent);
    EXPECT_FALSE(answers[0].isOk);
    EXPECT_EQ(answers[1].body, "........");
}

TEST_F(Http, ManyAtOnceAllComeBack) {
    for (int i = 0; i < 100; ++i) ask(server->at("http", i % 2 ? "/hello" : "/missing"));
    answer();
    ASSERT_EQ(answers.size(), 100u);
    // The order of arrival is free, so each body is checked against its own request.
    for (const HttpResponse& response : answers) {
        EXPECT_EQ(response.body, response.request->url.ends_with("hello") ? "hello" : "no such page");
    }
}

TEST_F(Http, AnswersWaitWhileTheEngineIsPausedAndReachNobodyWhoLeft) {
    const auto gone = HttpRequest::create(server->at("http", "/hello"));
    bool isHeard = false;
    gone->answered = [&](const HttpResponse&) { isHeard = true; };
    http::send(gone);
    // Unlike gone, this one is counted in asked, so answer() below waits for it alone.
    ask(server->at("http", "/hello"));
    engine::pause();
    EXPECT_FALSE(stepUntil([&] { return !answers.empty(); }, 0.3));
    // Taken away while the answer is held back, so that resuming finds nobody to tell.
    gone->answered = nullptr;
    resume();
    EXPECT_EQ(answer().body, "hello");
    EXPECT_FALSE(isHeard);
}

TEST_F(Http, ClosingEndsAllWithOneAnswerEachAndTheNextRequestStartsAnew) {
    for (int i = 0; i < 20; ++i) ask(server->at("http", "/silent"));
    for (int i = 0; i < 3; ++i) services::step();
    http::close();
    // close() itself calls nobody; the failures are handed out in the next step.
    EXPECT_TRUE(answers.empty());
    services::step();
    ASSERT_EQ(answers.size(), 20u);
    for (const HttpResponse& response : answers) EXPECT_FALSE(response.isOk);
    ask(server->at("http", "/hello"));
    EXPECT_EQ(answer().body, "hello");
}
