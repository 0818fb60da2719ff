// The tracking channel against the real socket.io server.
#include "tests/support/tracking_fixture.h"

#include <algorithm>
#include <regex>

#include "core/managers.h"
#include "tracking/TrackingManager.h"

namespace {

// Reads only the event name, for texts whose other fields don't matter.
std::string named(const std::string& text) {
    return json::text(json::parse(text), "event");
}
int64_t timeOf(const std::string& text) {
    return json::int64(json::parse(text), "timestamp");
}
// The comma in front is cut as well, so what remains is still valid JSON. It relies on the
// timestamp not being the first key.
std::string withoutTime(const std::string& text) {
    return std::regex_replace(text, std::regex(R"(,"timestamp":\d+)"), "");
}

}  // namespace

TEST_F(ChannelTest, TellsOfDeviceAndPlayerAgainAfterEveryLoss) {
    start();
    connect();
    auto texts = told();
    ASSERT_EQ(texts.size(), 1u) << "nobody has signed in";
    // The whole text has to match, so an additional, lost or moved field fails. The start time is
    // in milliseconds, thirteen digits.
    EXPECT_TRUE(std::regex_match(
        texts[0],
        std::regex(R"(\{"event":"reginfo","location":"WHERE","pkgname":"[^"]+","versionCode":"[^"]+",)"
                   R"("versionDevice":"[^"]*","os":"Android","language":"[^"]*","model":"[^"]*",)"
                   R"("brand":"[^"]*","operatorID":7000,"resolution":\[1280,720\],"carrier":"\d+",)"
                   R"("devID":"[^"]+","time_start":17\d{11}\})")))
        << texts[0];

    session().isLoginPlayNow = true;
    LoginManager::playNow();
    bench.runUntil([] { return session().isLogin && screens().gameListView; });
    // More than 32 bits can hold, so a narrowed number would show in the login text.
    user().ag = 5'000'000'000;
    channel.emitLogin();
    texts = told();
    ASSERT_FALSE(texts.empty());
    const std::string name = user().name, id = std::to_string(user().userId);
    // Name and id come from the account that was just made, so the expected text is put together
    // around them.
    const std::string login = R"({"event":"login","ag":5000000000,"curView":"GAMELISTVIEW","disID":1001,)"
                              R"("gameID":9009,"id":)" +
                              id + R"(,"lq":0,"name":")" + name + R"(","vip":0})";
    EXPECT_EQ(withoutTime(texts.back()), login);

    // From here on packets of the kind "0" are reported in detail, and the last record is kept
    // outside the channel, where it outlasts the connection.
    hear(R"({"event":"filter","packetDetail":["0"]})");
    told();
    const std::string record = screens().savedTrackingRecord;
    EXPECT_EQ(named(record), "packetDetail");
    // Has the server drop the link.
    channel.emitSIO("", R"({"cut":true})");
    ASSERT_TRUE(stepUntil([this] { return !channel.getIsConnected(); }));
    // Sent without a connection and lost: the three texts counted after the reconnect don't
    // include it.
    channel.emitSIOCCC("test", "nobody hears this");
    // The next attempt comes 5 seconds after the loss, so there is none at 4.9 and one by 5.1.
    bench.run(4.9);
    EXPECT_FALSE(channel.getIsConnecting());
    bench.run(0.2);
    ASSERT_TRUE(stepUntil([this] { return channel.getIsConnected(); }));
    // Skips what the server wrote before the new connection joined by websocket.
    while (tracker.nextLine() != R"({"joined":"websocket"})") {
    }
    texts = told();
    // A new connection starts over: the device, the player and then the kept record, which goes
    // out again with a later time.
    ASSERT_EQ(texts.size(), 3u);
    EXPECT_EQ(named(texts[0]), "reginfo");
    EXPECT_EQ(withoutTime(texts[1]), login);
    EXPECT_EQ(withoutTime(texts[2]), withoutTime(record));
    EXPECT_GT(timeOf(texts[2]), timeOf(record));
}

TEST_F(ChannelTest, LogsOnceThatItsServerIsAway) {
    start();
    const auto errorsAfterAttempts = [this] {
        // A port where nothing listens, so each attempt fails quickly.
        config().u_SIO = "https://127.0.0.1:1";
        for (int i = 0; i < 3; ++i) {
            channel.startSIO();
            EXPECT_TRUE(stepUntil([this] { return !channel.getIsConnecting(); }));
        }
        // Counts over the whole log so far. The 2 expected at the end is therefore one line more
        // than before, not two new ones.
        return std::ranges::count_if(bench.log(),
                                     [](auto& line) { return line.find("SIO error") != line.npos; });
    };
    EXPECT_EQ(errorsAfterAttempts(), 1);
    // A connection that worked makes the next failure worth a line again.
    connect();
    channel.stopSIO();
    EXPECT_EQ(errorsAfterAttempts(), 2);
}

TEST_F(ChannelTest, MirrorsWhatTheFilterAsksFor) {
    start();
    // Compares the packet after the call as well, since the channel adds fields to what it sends
    // and must do that on a copy.
    const auto offer = [this](const char* packet, bool isSend = true) {
        const json::Document value = json::parse(packet);
        channel.emitSIOWithValue(value, "GameTransportPacket", isSend);
        EXPECT_EQ(json::write(value), packet) << "it is still the caller's";
    };
    // Without an address the oldest go.
    for (int i = 0; i < 400; ++i) offer(engine::format(R"({"evt":"early","n":%d})", i).c_str());
    // The bench's time stands still during the loop above, so this is also the time at which the
    // packets were offered.
    const int64_t offered = engine::milliseconds();
    bench.run(1);
    connect();
    // Takes a place among the waiting packets although no filter will ask for it.
    offer(R"({"evt":"ignored"})");
    EXPECT_EQ(told().size(), 1u) << "packets wait for the filter";
    hear(R"({"event":"filter","packetDetail":["dc","early",7],"packet":["dc","12","GameTransportPacket"],)"
         R"("behaviorI":["ClickQuitGame"]})");
    auto texts = told();
    // 250 packets wait at most. Of the 401 offered the oldest 151 are gone, which leaves n from
    // 151 to 399 and the ignored one.
    ASSERT_EQ(texts.size(), 249u);
    EXPECT_EQ(withoutTime(texts[0]), R"({"evt":"early","n":151,"event":"packetDetail",)"
                                     R"("packetData":"GameTransportPacket","isSendData":true})");
    // The packet keeps the time at which it was offered, a second before the connection was made.
    EXPECT_EQ(timeOf(texts[0]), offered);

    hear(R"({"event":"filter","packet":["all_sio"]})");  // one is enough for a connection
    // An unknown event, an array, an event that isn't a text and a bare number must all pass
    // without effect.
    for (const char* noise : {R"({"event":"?"})", R"(["filter"])", R"({"event":["filter"]})", "7"})
        hear(noise);
    // On both lists, so it goes out twice: in full, with its own "event" replaced, and as a short
    // note.
    offer(R"({"evt":"dc","event":"mine","arr":[3,4]})");
    // The number 12 matches the filter's text "12".
    offer(R"({"idevt":12,"evil":null})", false);
    // Without an event name the packet goes by the name of its data, which is on the list too. The
    // next one has a name that no list holds, and the later "all_sio" doesn't let it in.
    offer(R"({"N":1})");
    offer(R"({"evt":"other"})");
    texts = told();
    std::transform(texts.begin(), texts.end(), texts.begin(), withoutTime);
    EXPECT_EQ(
        texts,
        (Texts{
            R"({"evt":"dc","arr":[3,4],"event":"packetDetail","packetData":"GameTransportPacket","isSendData":true})",
            R"({"evt":"dc","event":"packet","packetData":"GameTransportPacket","isSendData":true})",
            R"({"evt":"12","event":"packet","packetData":"GameTransportPacket","isSendData":false})",
            R"({"evt":"GameTransportPacket","event":"packet","packetData":"GameTransportPacket","isSendData":true})"}));

    channel.emitSIOCCC("behavior", "ClickShop_GAMELISTVIEW");
    // On the filter's behaviorI list and therefore kept back. The click that does get through is
    // sent as "behavior", whatever event name the caller gave.
    channel.emitSIOCCC("test", "ClickQuitGame");
    channel.emitSIOCCC("test", "ClickLogOut");
    // Only a plain run of digits becomes a number. The sign, the letter and the leading zeros keep
    // the others as text, and an empty value is left out.
    channel.emitSIOWithMapData("map", {{"a", "7"}, {"b", "-7"}, {"c", ""}, {"d", "7a"}, {"name", "007"}});
    texts = told();
    std::transform(texts.begin(), texts.end(), texts.begin(), withoutTime);
    EXPECT_EQ(texts, (Texts{R"({"event":"behavior","behavior":"ClickLogOut"})",
                            R"({"event":"map","a":7,"b":"-7","d":"7a","name":"007"})"}));
}

TEST_F(ChannelTest, HearsOfBannersAndNewConfigurations) {
    start();
    connect();
    // Signing in may have asked already, so only a request beyond this count proves that the event
    // caused one.
    const int asked = servers.web.count("/info");
    // A banner without an image is counted on the list but not among the banners.
    hear(R"({"event":"banner","data":[{"id":"b","urlImg":"","isOnList":true}]})");
    EXPECT_TRUE(bench.hasLogged("banners: 0, on the list: 1"));
    hear(R"({"event":"getcf"})");
    EXPECT_TRUE(bench.runUntil([&] { return servers.web.count("/info") > asked; }));
}

TEST_F(ChannelTest, AnalyticsHearOfEachKindOnceARun) {
    signIn();
    session().curGameId = 8044;
    user().vip = 3;
    config().deviceId = "device";
    user().userId = 77;
    activity::forgetCalls();
    // The second pass changes the text and the game and still adds no call: each kind is told
    // once, whatever comes with it.
    for (const char* text : {"", "again"}) {
        TrackingManager::SendTracking(TRACKING_TYPE::UserActive);
        TrackingManager::SendTracking(TRACKING_TYPE::JoinTable_);
        TrackingManager::SendTracking(TRACKING_TYPE::ClickBack_);
        TrackingManager::SendTracking(TRACKING_TYPE::LoginFail, text);
        TrackingManager::SendTracking(TRACKING_TYPE::IAP_Success, "chips1");
        TrackingManager::SendTracking(TRACKING_TYPE::Dt_Fail, "no");
        session().curGameId = 9009;
    }
    Texts told;
    for (auto& call : activity::calls()) told.push_back(call.at(1));
    // The last parameter names the ones before it. JoinTable_ and ClickBack_ get the game's id
    // appended to their name, and Dt_Fail gets its text.
    const char* const expected[] = {
        R"("ANDROID_UserActive","device","77","8044","deviceId,userID,gameID")",
        R"("ANDROID_JoinTable_8044","device","77","8044","deviceId,userID,gameID")",
        R"("ANDROID_ClickBack_8044","device","77","deviceId,userID")",
        R"("ANDROID_LoginFail","device","deviceId")",
        R"("ANDROID_IAP_Success","device","77","3","chips1","deviceId,userID,vip,itemID")",
        R"("ANDROID_Dt_Fail_no","device","77","deviceId,userID")",
    };
    // Has to stop the test on a mismatch, as the loop below uses the same index for both lists.
    ASSERT_EQ(told.size(), std::size(expected));
    for (size_t i = 0; i < told.size(); ++i) {
        EXPECT_EQ(told[i], engine::format(R"({"functionName":10305,"params":[%s]})", expected[i]));
    }
}
