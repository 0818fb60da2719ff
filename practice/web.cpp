/*
 * A small HTTP server that gives the game its configuration, texts, pictures, packs and a few
 * pages. Each step lets the TCP server move bytes and then offers every connection to `serve`,
 * which takes one whole request, records it, has `answer` find the reply and closes the connection
 * once that is sent. Answers are built from templates whose %names% are filled in on the way out,
 * or read from the asset folder. Test scripts can steer it: `answers` overrides a path and
 * `silentPaths` leaves one without a reply.
 */
#include "practice/web.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "cmake/build_paths.h"
#include "core/StringUtil.h"
#include "engine/json.h"
#include "practice/rule_pages.h"
#include "practice/services/services.h"
#include "practice/shop.h"
#include "practice/table.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr const char* usualUrl = "http://127.0.0.1:8123";  // in what the build has made

constexpr const char* htmlType = "text/html; charset=utf-8";

// %web% is this server, %games% the list of games.
constexpr const char* configurationText = R"({
"publisher": "practice", "disID": 1001, "gamenotification": true, "allowPushOffline": true, "is_reg": false,
"is_login_guest": true, "is_login_fb": false, "time_request": 5,
"avatar_change": 2, "avatar_count": 10, "avatar_build": "%web%/ava/qyx/%avaNO%.png",
"avatar_fb": "%web%/v4.0/%fbID%/picture?width=200&height=200&redirect=true", "version": "1.00",
"delayNoti": [{"title": "Your chips are waiting", "time": 86400, "text": "Come back and claim them", "ag": 5000}],
"everyDayNoti": [],
"listGame": %games%,
"listTop": %leaderboards%,
%tracking%
"data0": false, "agSauCacTL": 10000, "fbappid": "", "fbprivateappid": "", "fanpageID": "", "groupID": "",
"u_chat_fb": "%web%/support", "newest_versionUrl": "%web%/newest", "hotline": "", "url_rule": "%web%/rule/%gameid%",
"infoUser": "%web%/infoUser", "infoChip": "%web%/infoChip", "infoDT": "%web%/infoDT",
"infoBNF": "%web%/infoBNF",
"text": [{"lang": "EN", "url": "%web%/text_en.json"}, {"lang": "KH", "url": "%web%/text_cam.json"}],
"umode": 0
})";

// `userConfiguration` leaves %social% in place; `withSocialSwitch` fills it in, as it depends on
// who asks.
constexpr const char* userConfigurationText = R"({
"publisher": "practice", "disID": 1001, "listGame": %games%, "version": "1.00",
"url_rule": "%web%/rule/%gameid%", "ismaqt": true, "ket": true, "ketT": true, "is_dt": true, "ketPhe": 10,
"is_mission": true, "is_bl_fb": %social%, "is_helpvip": true, "is_bl_salert": true
})";

constexpr const char* benefitText = R"({
"benefit": [
 {"key_title": "bnf_daily_gc", "vip": [false, true, true, true, true, true, true, true, true, true, true]},
 {"key_title": "bnf_using_safe", "vip": [false, false, true, true, true, true, true, true, true, true, true]}],
"jackpot": [{"gameid": 8044, "mark": [100, 1000, 10000], "chip": [50000, 500000, 5000000]}],
"isContactAdmin": true, "agContactAd": 1000, "agSharePhoto": 2000, "agRename": 5000
})";

// A missing file and an empty one both give "", which `fileAnswer` turns into 404.
std::string readFile(const std::string& path) {
    const std::string place = std::string(build_paths::gameAssets) + "/" + path;
    if (!std::filesystem::is_regular_file(place)) return "";
    std::ifstream file(place, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

// Only assets, and the packs beside them: no path from outside leads up.
WebAnswer fileAnswer(const std::string& path, const std::string& type) {
    // The search starts at 1 so that the ".." which `answer` itself puts in front passes:
    // "../packs/a" is read, "../packs/../a" is a 404.
    const std::string content = path.find("..", 1) == std::string::npos ? readFile(path) : "";
    return content.empty() ? WebAnswer{"", 404} : WebAnswer{content, 200, type};
}

// "" stands both for another path and for nothing after the prefix, and the callers treat both as
// no match.
std::string afterPrefix(const std::string& path, const std::string& prefix) {
    return path.starts_with(prefix) ? path.substr(prefix.size()) : "";
}

// Whom the game has named in its request.
int playerOf(const WebRequest& request) {
    return json::integer(json::parse(request.body), "id");
}

// A guest gets the feedback form. Who has a name of his own gets the social network in its place, and with it
// the mission to share a picture.
WebAnswer withSocialSwitch(WebAnswer answer, const Accounts* accounts, const WebRequest& request) {
    // Without accounts, or with an unknown player, the switch is off.
    const Person* const person = accounts ? accounts->find(playerOf(request)) : nullptr;
    const bool isOn = person && !isGuestName(person->name);
    answer.body = StringUtil::replace(answer.body, "%social%", isOn ? "true" : "false");
    return answer;
}

// The request at the front of what has come, once it is whole.
std::optional<WebRequest> takeRequest(std::string& received) {
    const size_t headEnd = received.find("\r\n\r\n");
    if (headEnd == std::string::npos) return std::nullopt;
    std::string head = received.substr(0, headEnd);
    // Header names may come in any case. Only this copy is lowered; the path is read from
    // `received` and keeps its case.
    std::transform(head.begin(), head.end(), head.begin(), [](unsigned char c) { return std::tolower(c); });
    const size_t length = head.find("\r\ncontent-length:");
    // The searched text is 17 characters long with its line break and colon, so the number starts
    // right behind it. `strtoul` skips the blank before it. No such header means no body.
    const size_t bodySize = length == std::string::npos ? 0 : std::strtoul(&head[length + 17], nullptr, 10);
    const size_t bodyStart = headEnd + 4;
    // Nothing has been removed yet, so the next step simply tries again. With the head's end at
    // 100 the body starts at 104, and a length of 20 needs 124 bytes.
    if (received.size() - bodyStart < bodySize) return std::nullopt;

    const auto words = StringUtil::split(received.substr(0, received.find("\r\n")), ' ');
    WebRequest request;
    // A first line without a path still counts as a request, but with an empty path, which
    // `answer` meets with 404 unless one is scripted.
    if (words.size() > 1) {
        // The query is cut off, so that `answer` and `count` compare bare paths.
        request = {words[0], words[1].substr(0, words[1].find('?')), received.substr(bodyStart, bodySize)};
    }
    received.erase(0, bodyStart + bodySize);
    return request;
}

void reply(TcpServer::Connection& connection, const WebAnswer& answer) {
    connection.toSend += "HTTP/1.1 " + std::to_string(answer.status) +
                         " Answer\r\nContent-Type: " + answer.type +
                         "\r\nContent-Length: " + std::to_string(answer.body.size()) +
                         "\r\nConnection: close\r\n\r\n" + answer.body;
    // The header above promises the close; the TCP server carries it out when `toSend` is empty.
    connection.closesWhenSent = true;
}

}  // namespace

// The address uses the port that was really bound, which differs from the option if that is 0.
WebServer::WebServer(const Options& options)
    : options(options),
      server("127.0.0.1", options.port),
      url_("http://127.0.0.1:" + std::to_string(server.port())) {}

bool WebServer::step() {
    const bool hasMoved = server.step();
    // The copied list shares ownership, so each connection lives on while it is served, even if
    // the server's own list changes.
    const auto connections = server.connections;
    for (auto& connection : connections) serve(*connection);
    return hasMoved;
}

int WebServer::count(const std::string& path) const {
    return static_cast<int>(std::count_if(requests.begin(), requests.end(),
                                          [&](const WebRequest& request) { return request.path == path; }));
}

void WebServer::serve(TcpServer::Connection& connection) {
    // Already answered: whatever else arrives on this connection is ignored.
    if (connection.closesWhenSent) return;
    const auto request = takeRequest(connection.received);
    if (!request) {
        // At this size the TCP server stops reading, so the request could never become whole.
        if (connection.received.size() >= TcpServer::mostUnread) reply(connection, {"", 413});
        return;
    }
    requests.push_back(*request);
    // Recorded above, so `count` sees it, but never answered. The connection stays open, and as
    // its buffers are normally empty by now, it doesn't count as stuck.
    if (std::find(silentPaths.begin(), silentPaths.end(), request->path) != silentPaths.end()) return;
    WebAnswer found;
    try {
        found = answer(*request);
    } catch (const std::exception&) {
        // A request that makes `answer` throw costs only its sender an error, and the loop goes
        // on.
        found = {"", 400};
    }
    if (accounts) accounts->save();  // before he is told
    reply(connection, found);
}

WebAnswer WebServer::answer(const WebRequest& request) const {
    const std::string& path = request.path;
    // Scripted answers come first and can replace any path below.
    if (const auto scripted = answers.find(path); scripted != answers.end()) return scripted->second;
    if (path == "/info") return configuration();
    if (path == "/infoUser") return withSocialSwitch(userConfiguration(), accounts, request);
    if (path == "/infoChip")
        return {StringUtil::replaceAll(shopList(isKhmer(playerOf(request))), "%web%", url_)};
    if (path == "/infoDT")
        return {StringUtil::replaceAll(cashOutList(isKhmer(playerOf(request))), "%web%", url_)};
    if (path == "/support") return {supportPage(), 200, htmlType};
    // Without accounts there is nobody to pay for, and the path ends in the 404 below.
    if (const auto order = afterPrefix(path, "/pay/"); !order.empty() && accounts) {
        return {payByCard(*accounts, order), 200, htmlType};
    }
    if (path == "/infoBNF") return {benefitText};
    if (path.starts_with("/text_")) return fileAnswer("config" + path, "application/json");
    // Must stand before the general "/packs/" case, which would send the manifest with the address
    // from the build.
    if (path.ends_with("/project.manifest") && path.starts_with("/packs/")) {
        WebAnswer manifest = fileAnswer(".." + path, "application/json");
        // Points the pack's links at this server, whose port may differ from the usual one.
        manifest.body = StringUtil::replaceAll(manifest.body, usualUrl, url_);
        return manifest;
    }
    if (path.starts_with("/packs/")) return fileAnswer(".." + path, "application/octet-stream");
    if (path.starts_with("/banners/")) return fileAnswer(".." + path, "image/png");
    if (const auto id = afterPrefix(path, "/language/"); !id.empty()) {
        return {isKhmer(StringUtil::stringToInt(id)) ? "cam" : "en", 200, "text/plain"};
    }
    // Without its leading slash the path is relative to the assets: "/ava/qyx/3.png" reads
    // "ava/qyx/3.png".
    if (path.starts_with("/ava/") || path.starts_with("/top/"))
        return fileAnswer(path.substr(1), "image/png");
    if (const auto game = afterPrefix(path, "/rule/"); !game.empty()) {
        return {rulePage(StringUtil::stringToInt(game)), 200, htmlType};
    }
    return {"", 404};
}

std::string WebServer::games() const {
    constexpr int mauBinh = 8044;  // has a server of its own
    return listOf(allRules(), [&](const GameRules& game) {
        const std::string& host = game.id == mauBinh ? options.binhServer : options.gameServer;
        return json::Object()
            .add("id", game.id)
            .add("ip", host)
            .add("v_tb", 1)
            .add("agSvipMin", 50000)
            .text();
    });
}

WebAnswer WebServer::configuration() const {
    std::string text = StringUtil::replace(configurationText, "%games%", games());
    const auto describe = [](int id) {
        // Brings in further %web% marks, which is why that name is replaced last.
        return json::Object().add("id", id).add("url_img", "%web%/top/" + std::to_string(id) + ".png").text();
    };
    text = StringUtil::replace(text, "%leaderboards%", listOf(leaderboards, describe));
    const std::string tracking = json::Object().add("u_SIO", trackingAddress).text();
    // Strips the braces from the object and adds a comma, which leaves one member to fit between
    // its neighbours in the template. Without an address the mark vanishes and the JSON stays
    // whole.
    text = StringUtil::replace(text, "%tracking%",
                               trackingAddress.empty() ? "" : tracking.substr(1, tracking.size() - 2) + ",");
    // Marks such as %gameid% and %avaNO% aren't touched here and go out as they are.
    return {StringUtil::replaceAll(text, "%web%", url_)};
}

WebAnswer WebServer::userConfiguration() const {
    return {StringUtil::replaceAll(StringUtil::replace(userConfigurationText, "%games%", games()), "%web%",
                                   url_)};
}

}  // namespace practice
