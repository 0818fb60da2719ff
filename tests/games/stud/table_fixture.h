// A five-card stud table that the test tells what happens. The stake is 100.
#pragma once

#include "core/StringUtil.h"
#include "games/stud/NodeBet.h"
#include "games/stud/ShowView.h"
#include "table/bets/BoxBetMoney.h"
#include "tests/support/hands.h"
#include "tests/support/table_fixture.h"

struct StudTable : GameTable<ShowView, 8808, 20> {
    using Object = engine::json::Object;
    using Names = std::vector<std::string>;

    using GameTable::GameTable;

    NodeBet& panel() { return *view().nodeBet.get(); }
    Player& player(const std::string& name) { return *table->getPlayer(name); }

    void say(const char* name, Object& members) { tellGame(members.add("evt", name).text()); }
    static engine::json::Document listOf(const Names& records) {
        std::string all;
        for (auto& record : records) all += (all.empty() ? "" : ",") + record;
        return engine::json::parse("[" + all + "]");
    }

    // --- Who is there
    Object record(const std::string& name) const {
        Object record;
        record.add("N", name).add("displayName", name == "an" ? "An" : "Player " + name).add("isStart", true);
        record.add("Av", name[0] % 9 + 1).add("chipStack", stack).add("AG", 10 * stack);
        return record;
    }
    // In a running hand; the first card is closed unless it is mine.
    std::string playing(const std::string& name, const std::string& cards, int64_t bet,
                        const char* status = "") {
        std::vector<int> codes = codesOf(cards);
        if (name != "an") codes[0] = 0;
        return record(name).add("Arr", codes).add("totalChipBet", bet).add("playerStatus", status).text();
    }
    void snapshot(const char* event, const Names& records, int64_t pot = 0) {
        Object data;
        data.add("M", stake).add("Id", 7).add("T", 20).add("pot", pot).add("ArrP", listOf(records));
        say(event, Object().add("data", data.text()));
    }
    void sitDown(const Names& names) {
        Names records;
        for (auto& name : names) records.push_back(record(name).text());
        snapshot("stable", records);
    }
    void join(const std::string& name) { say("jtable", Object().add("data", record(name).text())); }
    void leave(const std::string& name) { say("ltable", Object().add("Name", name)); }

    // --- A hand
    void deal(const std::string& mine) { say("lc", Object().add("arr", codesOf(mine))); }
    void showCard(const std::string& name, const std::string& face) {
        say("show_card", Object().add("userName", name).add("idCard", card(face).code));
    }
    void addCard(const std::string& name, const std::string& face) {
        say("bc", Object().add("N", name).add("C", card(face).code));
    }
    void openingBet(const std::string& name) {
        say("bm", Object().add("userName", name).add("m", stake / 2));
    }
    // `bet` is all that he has put in during this street.
    void move(const std::string& name, const char* status, int64_t bet, const std::string& next) {
        const Player* const mover = table->getPlayer(name);
        const int64_t more = mover ? bet - mover->roundBet : 0;
        Object event;
        event.add("userName", name).add("status", status).add("chipBet", bet).add("nextName", next);
        if (mover) event.add("totalChipBet", mover->handBet + more).add("chipStack", mover->money - more);
        say("cab", event.add("timeAction", turnTime));
    }
    void turn(const std::string& name) { move("", "", 0, name); }
    static std::string result(const std::string& name, int64_t win, const std::vector<int64_t>& shares,
                              const std::string& cards = "", const char* kind = "") {
        Object record;
        record.add("userName", name).add("chipWin", win).add("listChipReturn", shares);
        return record.add("arr", codesOf(cards)).add("cardType", kind).text();
    }
    void finish(const Names& results) { say("finish", Object().add("declarePacketsTrans", listOf(results))); }

    // Three players with two cards each, before any bet.
    void beginHand() {
        sitDown({"an", "binh", "chi"});
        deal("As Kd");
        bench.run(2.5);
        showCard("binh", "9h");
        showCard("chi", "4c");
        bench.step();
    }

    // --- What shows
    std::vector<int> faces(const std::string& name) {  // 0 for a back
        std::vector<int> codes;
        for (auto& card : player(name).cards) codes.push_back(card->backSprite->isVisible() ? 0 : card->code);
        return codes;
    }
    static std::vector<int> closedAnd(const std::string& open) {
        std::vector<int> codes = codesOf(open);
        codes.insert(codes.begin(), 0);
        return codes;
    }
    std::string buttons() {  // from the left
        std::string captions;
        NodeBet& row = panel();
        for (auto& button : {row.btnFold, row.btnCheckFold, row.btnCheck, row.btnCall, row.btnBet,
                             row.btnRaise, row.btnConfirm, row.btnAllIn, row.btnCallAny}) {
            if (!button->isShown()) continue;
            captions +=
                (captions.empty() ? "" : ", ") + engine::as<engine::Label>(button->children()[0])->text();
        }
        return captions;
    }
    std::string moveAt(size_t seat) {
        const engine::Sprite* const icon = view().listIconAction[seat];
        return icon->isVisible() ? icon->child<engine::Label>("action")->text() : "";
    }

    int64_t stake = 100, stack = 5'000;
    int turnTime = 15'999;  // milliseconds
};
