// The web side: packs as the build made them, and nothing that lies elsewhere.
#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include "core/StringUtil.h"
#include "engine/json.h"
#include "practice/accounts.h"
#include "practice/web.h"
#include "tests/support/disk_faults.h"
#include "tests/support/temporary_folder.h"

namespace json = engine::json;

namespace {

// Status and body of the answer. What follows the request goes on until it is answered.
std::pair<int, std::string> ask(practice::WebServer& web, std::string request,
                                const std::string& endless = "") {
    // Client and server share this thread, so every call on the socket after connecting must
    // return at once and leave web.step() its turn. The 17 characters skipped are the scheme, a
    // nine-character host and the colon; the port remains.
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_port = htons(static_cast<uint16_t>(StringUtil::stringToInt(web.url().substr(17))));
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    const int link = ::socket(AF_INET, SOCK_STREAM, 0);
    EXPECT_EQ(::connect(link, reinterpret_cast<sockaddr*>(&place), sizeof place), 0);
    std::string answer;
    char bytes[65536];
    size_t sent = 0;
    // Starts at -1 to enter the loop. A recv() of 0 means the server has closed; -1 mostly means
    // nothing has come yet, so the loop goes on. The cap ends a run in which the server keeps
    // swallowing filler.
    for (ssize_t count = -1; count != 0 && sent < 100'000'000;) {
        if (request.empty() && answer.empty()) request = endless;
        // A blocking send would hang once the socket buffers are full, as nobody would be left to
        // empty them. MSG_NOSIGNAL turns a connection closed early into an error instead of a
        // SIGPIPE that kills the test.
        const ssize_t taken = ::send(link, request.data(), request.size(), MSG_DONTWAIT | MSG_NOSIGNAL);
        if (taken > 0) request.erase(0, static_cast<size_t>(taken)), sent += static_cast<size_t>(taken);
        web.step();
        count = ::recv(link, bytes, sizeof bytes, MSG_DONTWAIT);
        if (count > 0) answer.append(bytes, static_cast<size_t>(count));
    }
    ::close(link);
    if (answer.empty()) return {};
    // The status follows the nine characters of "HTTP/1.1 ", and atoi stops at the space behind
    // it. The body starts after the blank line.
    return {std::atoi(answer.c_str() + 9), answer.substr(answer.find("\r\n\r\n") + 4)};
}

std::pair<int, std::string> get(practice::WebServer& web, const std::string& path) {
    return ask(web, "GET " + path + " HTTP/1.1\r\n\r\n");
}

}  // namespace

TEST(Web, HandsOutPacksAndNothingElse) {
    practice::WebServer web({.port = 0});
    const auto manifest = json::parse(get(web, "/packs/tienlen/project.manifest").second);
    ASSERT_EQ(json::text(manifest, "url"), web.url() + "/packs/tienlen/");
    const auto& files = json::member(manifest, "files");
    ASSERT_GT(files.MemberCount(), 0u);
    for (auto& file : files.GetObject()) {
        const auto [status, body] = get(web, std::string("/packs/tienlen/") + file.name.GetString());
        EXPECT_EQ(static_cast<int>(body.size()), json::integer(file.value, "size")) << file.name.GetString();
    }
    // ask() sends these paths as they stand; no client library tidies the dots away first.
    for (const char* const path :
         {"/packs/../UI_TALVORA/settings.json", "/ava/../settings.json", "/text_/../../settings.json",
          "/packs/", "/settings.json", "/top/../../settings.json"}) {
        EXPECT_EQ(get(web, path).first, 404) << path;
    }
    EXPECT_NE(get(web, "/rule/9009").second.find("Tien Len"), std::string::npos);
}

TEST(Web, ABadRequestGetsAnErrorAndEndsNothing) {
    practice::WebServer web({.port = 0});
    for (const char* const folder : {"/ava/", "/top/", "/packs/", "/text_", "/banners/"}) {
        // On Linux a file name ends at 255 bytes and a path at 4096, so the two lengths run into
        // different errors of the file system.
        for (const size_t length : {256, 5000}) {
            EXPECT_GE(get(web, folder + std::string(length, 'a')).first, 400) << folder << length;
        }
    }
    const std::string filler(50'000, 'a');
    EXPECT_EQ(ask(web, "\r\n\r\n").first, 404);
    // The header never ends here, so the server has to refuse it while bytes are still coming.
    EXPECT_EQ(ask(web, "GET /", filler).first, 413);
    // In turn too large a body, a number beyond 64 bits, and a negative one.
    for (const char* const length : {"99999999", "99999999999999999999", "-1"}) {
        const std::string head = std::string("POST /infoUser HTTP/1.1\r\nContent-Length: ") + length;
        EXPECT_EQ(ask(web, head + "\r\n\r\n", filler).first, 413) << length;
    }
    // The same server, after all the refusals above, still answers.
    EXPECT_EQ(get(web, "/infoBNF").first, 200);
}

TEST(Web, NobodyIsThankedForACardThatCouldNotBeSaved) {
    const TemporaryFolder folder;
    practice::Accounts accounts;
    accounts.useFile(folder.path + "practice.db");
    practice::WebServer web({.port = 0});
    web.accounts = &accounts;
    // Declared last, so the accounts file is opened before the fault begins, and the fault ends
    // before the accounts are destroyed.
    const FullDisk disk;
    // The server runs inside ask(), so its failure to save comes out of web.step() as an exception
    // here, before any answer is read.
    EXPECT_THROW(get(web, "/pay/chips_1/1001/123"), std::runtime_error);
}
