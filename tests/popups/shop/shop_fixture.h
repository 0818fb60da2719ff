// A player on the game list, with nothing in his way, and lists with every kind of offer.
#pragma once

#include "popups/cashout/DTView.h"
#include "popups/missions/MissionView.h"
#include "popups/rewards/GiftCode.h"
#include "popups/shop/NTView.h"
#include "tests/support/lobby_fixture.h"

using Texts = std::vector<std::string>;

// Each group shows one way an entry can be described. The cards' address holds PIN twice, to show
// how often a key is replaced. In the phone group "Heir" has a title alone and falls back on its
// parent, "Own" adds a field, and "Browser" brings its own kind and prices. The last group has a
// kind that nothing knows.
inline constexpr const char* everyPayment = R"([
{"type": "w_default", "title": "Web", "items": [{"url": "http://pay.test/a?u=%uid%", "txtChip": "1K", "txtBuy": "$1"}]},
{"type": "u_replace", "title": "Cards",
 "textBox": [{"placeHolder": "Serial", "key": "SERIAL"}, {"placeHolder": "Secret number", "key": "PIN"}],
 "items": [{"url": "http://pay.test/SERIAL?p=PIN&again=PIN", "txtChip": "2K", "txtBuy": "$2"}]},
{"type": "w_replace", "title": "Phone", "textBox": [{"placeHolder": "Of the group", "key": "NO"}],
 "items": [{"url": "http://pay.test/NO", "txtChip": "3K", "txtBuy": "$3"}],
 "child": [{"title": "Heir"},
           {"title": "Own", "textBox": [{"placeHolder": "Number", "key": "NO"}]},
           {"title": "Browser", "type": "u_default",
            "items": [{"url": "http://pay.test/b", "txtChip": "4K", "txtBuy": "$4"}]}]},
{"type": "unknown", "title": "Other", "items": [{"url": "http://pay.test/c", "txtChip": "5K", "txtBuy": "$5"}]}
])";

// As with the payments, "Heir" has nothing but a title and "Own" brings its own items. The agency
// group has no title, and its three rows cover a phone number with a message link, a link alone,
// and neither.
inline constexpr const char* everyProvider = R"([
{"type": "wing", "title": "Wing", "items": [{"ag": 1000000, "m": 1}, {"ag": 5000000, "m": 5}]},
{"type": "card", "title": "Cards", "items": [{"ag": 700, "m": 0.5}],
 "child": [{"title": "Heir"}, {"title": "Own", "items": [{"ag": 800, "m": 0.7}]}]},
{"type": "agency", "items": [{"id": "1", "name": "Both", "tel": "*21*012 345#", "msg_fb": "http://chat.test/1"},
                             {"id": "2", "name": "Messages only", "tel": "", "msg_fb": "http://chat.test/2"},
                             {"id": "3", "name": "Neither", "tel": "", "msg_fb": ""}]}
])";

struct ShopFixture : LobbyFixture {
    explicit ShopFixture(const Bench::Options& options = {.framesPerSecond = 20}) : LobbyFixture(options) {}

    // Leaves the same balance in the server's account and in the game, so that later sums start
    // from a known number. The records are forgotten last, so a test doesn't count the requests
    // and Java calls of the sign-in.
    void arrive(int64_t chips = 15'000) {
        signIn();
        bench.run(1.2);
        me().chips = user().ag = chips;
        server.forget();
        activity::forgetCalls();
    }

    // Without a list, with that of the practice servers.
    void openShop(const std::string& list = "") {
        if (!list.empty()) servers.web.answers["/infoChip"] = {list};
        open<NTView>(screens().gameListView->shopButton);
    }
    void openCashOut(const std::string& list = "") {
        if (!list.empty()) servers.web.answers["/infoDT"] = {list};
        open<DTView>(screens().gameListView->cashOutButton);
    }
    void openMissions() { open<MissionView>(screens().gameListView->missionButton); }
    void openGiftCode() { open<GiftCode>(screens().gameListView->giftCodeButton); }
    // Popup needs a static getInstance that gives null until the popup is there. The 0.9 seconds
    // afterwards let it settle before anything in it is tapped.
    template <class Popup>
    void open(engine::Node* button) {
        bench.tap(button);
        // A failed ASSERT leaves only this helper, so the calling test still goes on.
        ASSERT_TRUE(bench.runUntil([] { return Popup::getInstance(); }));
        bench.run(0.9);
    }
    void close(BasePopup* popup) {
        popup->onBack();
        bench.run(0.6);
    }

    // And waits for whatever slides in or answers.
    void press(const Bench::What& what) {
        bench.tap(what);
        bench.run(0.5);
    }
    // Entries go to the boxes by position, and boxes beyond the last entry keep their text.
    void fill(const EntryForm* form, const Texts& entries) {
        for (size_t i = 0; i < entries.size(); ++i) {
            // Emptied first, so that a form can be filled a second time without the new text
            // joining the old.
            form->boxes.at(i)->setText("");
            bench.tap(form->boxes[i].get());
            bench.type(entries[i]);
        }
    }
    // Clears the dialogs even when the expected one is missing, so that none lies over what the
    // test presses next.
    void expectDialog(const std::string& text) {
        EXPECT_TRUE(bench.shows(text)) << text;
        screens().clearAllSysPop();
    }

    // The first parameter of each call of that function of the Java side.
    static Texts javaCalls(int function) {
        Texts firsts;
        for (auto& call : activity::calls()) {
            // The request is the last argument of a recorded call, a JSON object with the
            // function's number and its parameters. After a purchase in the store, javaCalls(8)
            // gives {"chips_2"}.
            const json::Document request = json::parse(call.back());
            if (json::integer(request, "functionName") == function)
                firsts.push_back(json::asText(json::at(json::array(request, "params"), 0)));
        }
        return firsts;
    }
};
