// What the configuration's answers turn into, and what stays when one is missing.
#include <gtest/gtest.h>

#include "core/ConfigLoader.h"
#include "core/LoadingConfig.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/store.h"
#include "tests/core/launch_fixture.h"
#include "ui/DialogUtil.h"

namespace store = engine::store;

namespace {

LoadingConfig& loader() {
    return *LoadingConfig::getInstance();
}

// Tests hand answers to the loader directly or let the web give them. "/info" is silenced before
// start(), so that no answer from there can come in between and overwrite what a test has set.
class Configuration : public testing::Test, public Launch {
protected:
    Configuration() {
        web.silentPaths = {"/info"};
        start();
        bench.run(0.3);
    }
    bool isAsked(const std::string& path) {
        return bench.runUntil([&] { return web.count(path) > 0; });
    }
};

}  // namespace

TEST_F(Configuration, WhatIsAbsentStaysOrFallsBackKeyByKey) {
    loader().handleRQConfig_1(R"({"avatar_count": 12, "fanpageID": "f", "agSauCacTL": 5, "version": "2",
        "listGame": [{"id": 8044, "ip": "a"}, {"id": 9009, "ip": "b", "v_tb": 3}], "listTop": [{"id": 1}],
        "delayNoti": [{"time": 60, "title": "t", "ag": 5}]})");
    EXPECT_EQ(config().listDelayNoti.at(0).time, 60);
    // An empty answer sorts the keys into three kinds: avatar_count, the version, the servers and
    // the top list keep their values; fanpageID, the games and the delayed notices are emptied;
    // agSauCacTL goes from 5 to its default, 10000.
    loader().handleRQConfig_1("{}");
    EXPECT_EQ(config().avatar_count, 12);
    EXPECT_EQ(config().newest_version, "2");
    EXPECT_EQ(config().fanpageID, "");
    EXPECT_EQ(config().agSauCacTL, 10000);
    EXPECT_EQ(config().time_request, 5);
    EXPECT_FALSE(config().is_login_guest);
    EXPECT_TRUE(config().listGameId.empty());
    EXPECT_EQ(config().listServerIP.size(), 2u);
    EXPECT_EQ(config().list_topgamer.size(), 1u);
    EXPECT_TRUE(config().listDelayNoti.empty());
    loader().handleRQConfig_1("{broken");
    EXPECT_EQ(config().avatar_count, 12);
}

// A player who may go on without an update always has a button for it.
TEST_F(Configuration, UpdatesAreOfferedOrDemanded) {
    auto& screens = *GameUIManager::getInstance();
    // Clears the earlier dialogs first, so that the last in the list can only come from this
    // answer. The plain pointer is for use at once: the next ask() clears the list that holds the
    // dialog.
    const auto ask = [&](int mode) {
        screens.clearAllSysPop();
        loader().handleRQConfig_1(engine::format(
            R"({"umode": %d, "umsg": "There is news", "uop1": "Get it", "utar": "https://store"})", mode));
        return screens.listDialog.empty() ? nullptr : screens.listDialog.back().get();
    };
    EXPECT_FALSE(ask(0));
    // Mode 0 shows nothing. Mode 2 has no second button and so demands the update. Mode 1 has
    // both: the second only closes, the first opens the address in "utar".
    EXPECT_FALSE(ask(2)->btn2);
    ask(1)->onBtn2Click();
    EXPECT_FALSE(bench.shows("There is news"));
    EXPECT_TRUE(bench.openedUrls.empty());
    ask(1)->onBtn1Click();
    EXPECT_EQ(bench.openedUrls, std::vector<std::string>{"https://store"});
}

TEST_F(Configuration, ThePlayersOwnComesWithHisLoginAndIsKept) {
    user().userId = 42;
    // Asked before the address is known: nothing is sent for now, but the request isn't lost. Once
    // infoUser and data0 are set, it goes out without another call, with the login data given
    // here.
    loader().requestConfig_2("login data");
    bench.run(2);
    EXPECT_EQ(web.count("/infoUser"), 0);
    config().infoUser = web.url() + "/infoUser";
    config().data0 = true;
    web.answers["/infoUser"] = {R"({"is_dt": true, "ketPhe": 7})"};
    ASSERT_TRUE(isAsked("/infoUser"));
    EXPECT_TRUE(web.requests.back().body.find(
                    R"("id":42,"ag":0,"lq":0,"vip":0,"data0":"login data","mcc":[)") != std::string::npos)
        << web.requests.back().body;
    ASSERT_TRUE(bench.runUntil([] { return config().is_dt; }));
    EXPECT_FALSE(bench.hasLogged("login data"));

    // Neither answer holds settings, so the last good one of player 42 is taken: ketPhe, set to 0,
    // returns to 7.
    for (const char* nonsense : {"oops", R"({"error": "busy"})"}) {
        web.answers["/infoUser"] = {nonsense};
        config().ketPhe = 0;
        loader().requestConfig_2("");
        EXPECT_TRUE(bench.runUntil([] { return config().ketPhe == 7; })) << nonsense;
    }

    web.answers["/infoUser"] = {R"({"ket": true, "ketPhe": 8})"};
    loader().requestConfig_2("");
    // The player changes while the answer is under way. It is kept under 42, who asked, but not
    // applied to 43, so ketPhe stays 7 and doesn't become 8.
    user().userId = 43;
    EXPECT_TRUE(
        bench.runUntil([] { return store::getText("RPconfig_2_42") == R"({"ket": true, "ketPhe": 8})"; }));
    bench.step();
    EXPECT_EQ(config().ketPhe, 7);
}

TEST_F(Configuration, TextsComeFromTheNewestTableThatHasThem) {
    EXPECT_EQ(CFS("abc"), "Config key: abc is Missing");
    const std::string builtIn = CFS("ok");
    web.answers["/new"] = {R"({"ConfigClient": {"abc": "new"}})"};
    web.answers["/bad"] = {"{"};
    loader().handleRQConfig_1(R"({"text": [{"lang": "EN", "url": ")" + web.url() + R"(/new"}]})");
    ASSERT_TRUE(bench.runUntil([] { return CFS("abc") == "new"; }));
    // The downloaded table has only "abc"; this key still comes from the app's own.
    EXPECT_EQ(CFS("ok"), builtIn);
    // A download that doesn't parse leaves the earlier one in use. Waiting for the log line makes
    // sure that it has been handled before the check.
    loader().handleRQConfig_1(R"({"text": [{"lang": "EN", "url": ")" + web.url() + R"(/bad"}]})");
    ASSERT_TRUE(bench.runUntil([&] { return bench.hasLogged("doc config_text error"); }));
    EXPECT_EQ(CFS("abc"), "new");
    store::set("language_client", "KH");  // nothing was downloaded for it yet: the app's own table serves
    ConfigLoader::getInstance()->loadLookupData();
    EXPECT_EQ(CFS("txt_private_table"), "ឯកជន");
    // The download was for EN, so its key is unknown in KH.
    EXPECT_EQ(CFS("abc"), "Config key: abc is Missing");
}

TEST_F(Configuration, ShopGroupsHandTheirOffersDown) {
    loader().handleRQConfig_PM(R"([{"type": "iap", "title": "A", "items": [{"url": "1"}, {"url": "2"}],
        "child": [{"title": "B"}, {"type": "w_default", "items": [{"url": "3"}]}]}])");
    ASSERT_EQ(config().listItemDataPM.size(), 1u);
    const auto& children = config().listItemDataPM[0]->child;
    // B gives neither type nor items and takes both from A: "iap" and the two offers. The other
    // child has its own, and A's aren't added to them.
    EXPECT_EQ(children.at(0).type, "iap");
    EXPECT_EQ(children.at(0).items.at(1).url, "2");
    EXPECT_EQ(children.at(1).type, "w_default");
    EXPECT_EQ(children.at(1).items.size(), 1u);
}

TEST_F(Configuration, ALostShopListIsThePlayersLastOne) {
    web.answers["/shop"] = {R"([{"title": "A"}])"};
    loader().loadConfig_PM(web.url() + "/shop");
    ASSERT_TRUE(bench.runUntil([] { return config().listItemDataPM.size() == 1; }));
    for (const practice::WebAnswer& failure : {practice::WebAnswer{"", 503}, {R"({"error": "busy"})"}}) {
        // Emptied so that the one entry can only come from what was kept of the first answer. Both
        // a 503 and an error in place of a list lead back to it.
        config().listItemDataPM.clear();
        web.answers["/shop"] = failure;
        loader().loadConfig_PM(web.url() + "/shop");
        EXPECT_TRUE(bench.runUntil([] { return config().listItemDataPM.size() == 1; })) << failure.body;
    }
}

TEST_F(Configuration, ListsBelongToThePlayerWhoAsked) {
    const std::string list = R"([{"title": "For 42"}])";
    web.answers["/list"] = {list};
    user().userId = 42;
    loader().loadConfig_PM(web.url() + "/list");
    loader().loadConfig_DT(web.url() + "/list");
    // Changed before a frame has run, so the answers arrive when another player is there: they are
    // stored under 42 and not shown to 43.
    user().userId = 43;
    EXPECT_TRUE(bench.runUntil(
        [&] { return store::getText("config_PM_42") == list && store::getText("config_DT_42") == list; }));
    EXPECT_EQ(store::getText("config_PM_43") + store::getText("config_DT_43"), "");
    EXPECT_TRUE(config().listItemDataPM.empty());
    EXPECT_TRUE(config().listDataDT.empty());
}

TEST_F(Configuration, CashOutKeepsTheLastAgencies) {
    loader().handleRQConfig_DT(
        R"([{"type": "agency", "items": [{"id": "1"}]}, {"type": "agency", "items": [{"id": "2"}]},
        {"type": "wing", "items": [{"m": 1.5}, {"ag": 7}], "child": [{"title": "c"}]}])");
    ASSERT_EQ(config().listInfoAgency.size(), 1u);
    // Of two agency groups the last replaces the first, and neither appears in listDataDT, whose
    // first entry is thus the wing group.
    EXPECT_EQ(config().listInfoAgency[0]->id, "2");
    const ItemDataDT& wing = *config().listDataDT.at(0);
    // A missing number is 0, and the child below, which has no items, takes its parent's.
    EXPECT_EQ(wing.items.at(0).ag, 0);
    EXPECT_EQ(wing.items.at(0).m, 1.5f);
    EXPECT_EQ(wing.child.at(0).items.at(1).ag, 7);
    loader().handleRQConfig_DT("[]");
    EXPECT_EQ(config().listInfoAgency.size(), 1u);
    EXPECT_TRUE(config().listDataDT.empty());
}

TEST_F(Configuration, BenefitsAreReplacedOnlyByBenefits) {
    loader().handleRQConfig_benefit(R"({"benefit": [{"key_title": "bnf_daily_gc", "vip": [true, false, 1]},
        {"key_title": "x", "vip": [5]}], "jackpot": [{"gameid": 8044, "mark": [1], "chip": [2]}], "agRename": 9})");
    // Only a real true counts: the number 1 in the third place becomes false.
    EXPECT_EQ(config().listBenefit.at(0)->flags, (std::vector<bool>{true, false, false}));
    EXPECT_EQ(config().listBenefit.at(1)->values, std::vector<int64_t>{5});
    // An absent key changes nothing, while an empty jackpot list replaces the old one.
    loader().handleRQConfig_benefit(R"({"jackpot": []})");
    EXPECT_EQ(config().listBenefit.size(), 2u);
    EXPECT_TRUE(config().listJackPot.empty());
    EXPECT_EQ(config().agRename, 9);
}

TEST_F(Configuration, BetLevelsAndClosedGames) {
    config().handleLtvData(R"([{"mark": 100, "ag": 5, "minAgCon": 1000, "room": 2}, {"ag": 7}])");
    // The entry without a mark is dropped, so one of the two remains.
    ASSERT_EQ(config().listLtvData.size(), 1u);
    EXPECT_EQ(config().listLtvData[0]->minAgCon, 1000);
    EXPECT_EQ(config().listCreateTable.at(0).mark2, 100);
    config().parseDisableGame("9009;1111");
    EXPECT_TRUE(config().isDisableGame(9009));
    EXPECT_FALSE(config().isDisableGame(1111));
}
