// The web side: packs as the build made them, and nothing that lies elsewhere.
#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include "core/StringUtil.h"
#include "engine/json.h"
#include "practice/web.h"

namespace json = engine::json;

namespace {

// Status and body.
std::pair<int, std::string> get(practice::WebServer& web, const std::string& path) {
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_port = htons(static_cast<uint16_t>(StringUtil::stringToInt(web.url().substr(17))));
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    const int link = ::socket(AF_INET, SOCK_STREAM, 0);
    EXPECT_EQ(::connect(link, reinterpret_cast<sockaddr*>(&place), sizeof place), 0);
    const std::string request = "GET " + path + " HTTP/1.1\r\n\r\n";
    EXPECT_EQ(::send(link, request.data(), request.size(), 0), static_cast<ssize_t>(request.size()));
    std::string answer;
    char bytes[65536];
    for (ssize_t count = -1; count != 0;) {
        web.step();
        count = ::recv(link, bytes, sizeof bytes, MSG_DONTWAIT);
        if (count > 0) answer.append(bytes, static_cast<size_t>(count));
    }
    ::close(link);
    return {std::atoi(answer.c_str() + 9), answer.substr(answer.find("\r\n\r\n") + 4)};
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
    for (const char* const path :
         {"/packs/../UI_TALVORA/settings.json", "/ava/../settings.json", "/text_/../../settings.json",
          "/packs/", "/settings.json", "/top/../../settings.json"}) {
        EXPECT_EQ(get(web, path).first, 404) << path;
    }
    EXPECT_NE(get(web, "/rule/9009").second.find("Tien Len"), std::string::npos);
}
