// A Shan table at which I am "an", and the events of its rounds. Cards are codes: 1 to 13 are the ace to the
// king of clubs, then come diamonds, hearts and spades.
#pragma once

#include "core/ConfigLoader.h"
#include "games/shan/ShanPlusGameView.h"
#include "games/shan/ShanPlusGameView2.h"
#include "tests/support/table_fixture.h"

// The helpers play the server: they build one event and pass it to the table through tellGame. A
// round runs sitDown, openBets, bet for the players, deal, then draw or declareShan, and finish;
// facesOf and resultOf then read what the hands show.
struct ShanFixture : TableFixture {
    using TableFixture::TableFixture;
    using Json = engine::json::Object;
    using Codes = std::vector<int>;
    static constexpr int withBanker = 8802, timed = 1004;

    ShanTable& shanTable() { return *engine::as<ShanTable>(table.get()); }
    // The cast is dereferenced at once, so sitDown must have opened a table of this kind before
    // the call.
    ShanPlusGameView& bankerTable() { return *engine::as<ShanPlusGameView>(table.get()); }
    ShanPlusGameView2& timedTable() { return *engine::as<ShanPlusGameView2>(table.get()); }
    ShanHand& handOf(const std::string& name) { return *shanTable().handOf(name); }

    void send(const char* name, Json& members) { tellGame(members.add("evt", name).text()); }
    // Inside, members has a name and is an lvalue, so this calls the overload above and not
    // itself. The default gives an event with no members but its name.
    void send(const char* name, Json&& members = {}) { send(name, members); }
    void sendData(const char* name, const std::string& data) { send(name, Json().add("data", data)); }

    void sitDown(int gameId, const std::vector<std::string>& names, int64_t money = 5000,
                 int64_t stake = 100) {
        openGame(gameId);
        // The account and the seats get the same money, so the chips at the table agree with those
        // the user owns.
        session.user->ag = money;
        std::string all;
        for (auto& name : names) all += (all.empty() ? "" : ", ") + seat(name, money);
        sendData("stable",
                 engine::format(R"({"M": %lld, "Id": 7, "waitTime": 15000, "ArrP": [%s]})", stake, all));
    }
    void openBets(const std::string& banker = "SystemDealer") {
        // T is in milliseconds: the bets stay open for ten seconds.
        send("startdealer", Json().add("Dealer", banker).add("T", 10'000));
    }
    void bet(const std::string& name, int64_t amount) { send("bm", Json().add("N", name).add("AG", amount)); }
    void deal(const Codes& mine, int score, int rate = 1) {
        send("lc", Json().add("arr", mine).add("score", score).add("rate", rate));
    }
    void turnOf(const std::string& name) { send("timeout", Json().add("NN", name).add("T", 10'000)); }
    void draw(const std::string& name, int code, int score = 0, int rate = 1) {
        send("bc", Json().add("N", name).add("C", code).add("score", score).add("rate", rate));
    }
    void declareShan(const std::string& name, const Codes& codes, int score, int rate = 1) {
        // The chained add hands back the temporary itself, which ends with this statement, so its
        // contents are moved into a variable that lives on for text().
        const Json entry =
            std::move(Json().add("N", name).add("arr", codes).add("score", score).add("rate", rate));
        sendData("pokpok", "[" + entry.text() + "]");
    }

    struct Outcome {
        std::string name;
        Codes codes;
        int score, rate;
        // Equals the default money of sitDown; a test that checks the money after a win has to
        // give its own balance.
        int64_t change, balance = 5000;
    };
    void finish(const std::vector<Outcome>& outcomes) {
        std::string all;
        for (auto& one : outcomes) {
            Json entry;
            entry.add("N", one.name).add("ArrCard", one.codes).add("S", one.score).add("rate", one.rate);
            all += (all.empty() ? "" : ", ") + entry.add("M", one.change).add("AG", one.balance).text();
        }
        sendData("finish", "[" + all + "]");
    }

    // As they show: 0 is a back.
    Codes facesOf(const std::string& name) {
        Codes codes;
        // Two covered cards give {0, 0}, a hand without cards gives {}.
        for (auto& card : handOf(name).cards) codes.push_back(card->backSprite->isVisible() ? 0 : card->code);
        return codes;
    }
    // "7 points X2", "shan9en", or "" while none shows.
    std::string resultOf(const std::string& name) {
        const ShanHand& hand = handOf(name);
        std::string text = hand.resultBox->isShown() ? hand.resultLabel->text() : "";
        if (hand.shanBadge->isShown()) {
            const std::string& picture = hand.shanBadge->pictureName();
            // Seven characters after the last slash are the length of "shan9en", which cuts off
            // the extension. Without a slash, npos + 1 wraps to 0 and the name is read from its
            // start.
            text += picture.substr(picture.rfind('/') + 1, 7);
        }
        return hand.bonusBadge->isShown() ? text + " " + hand.bonusLabel->text() : text;
    }
};
