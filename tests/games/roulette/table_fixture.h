// A roulette table that the test tells what happens. I have 12,345 chips, and the stake is 100.
#pragma once

#include "core/StringUtil.h"
#include "core/managers.h"
#include "games/roulette/RoultteView.h"
#include "games/roulette/rules.h"
#include "resources/ResourceCatalogue.h"
#include "tests/support/table_fixture.h"

// Plays the server for one table: say and tellGame bring it events, and sent keeps what it asks
// for. A usual round sits down, starts, lays chips, deals, confirms and finishes, in that order.
struct RouletteTable : TableFixture {
    static constexpr int myId = 97, red = 45, black = 46;

    explicit RouletteTable(const Bench::Options& options = {.framesPerSecond = 20},
                           const char* language = "EN")
        : TableFixture(options, language) {
        // Seats, confirmations and results tell me apart by this id, so it is set before the table
        // opens.
        user().userId = myId;
        openGame(1111);
    }

    RoultteView& view() { return *engine::as<RoultteView>(table); }

    void sitDown(bool isBetting = true, int64_t money = 12'345, int64_t stake = 100) {
        say(engine::format(
            "{'evt': 'stable', 'data': {'M': %lld, 'Id': 7, 'T': 30, 'S': %d, 'ArrP': [%s, %s]}}", stake,
            int(isBetting), seat("binh"), seat("an", money)));
    }
    void startRound() {
        say("{'evt': 'timeToStart', 'data': '30'}");
        bench.run(1.1);
    }

    engine::Point placeOfCell(int cell) { return view().gates[cell]->worldPlace(); }
    // Calls the handler of the view without a tap, so the amount need not be that of a chip picked
    // before. To test the tap itself, use placeOfCell.
    void lay(int cell, int64_t amount) { view().onBetClient(amount, view().gates[cell]); }
    void deal() { bench.tap(view().dealButton.get()); }
    // The bets of the last request.
    std::string sentBets() { return engine::json::text(engine::json::parse(sent.last("make_bet")), "data"); }
    // The bets are a JSON text inside the event, just as the request carried them. They are parsed
    // here only to add up totalBet.
    void confirm(const std::string& bets, int playerId = myId) {
        int64_t total = 0;
        const auto list = engine::json::parse(bets);
        for (auto& bet : engine::json::elements(list)) total += engine::json::int64(bet, "betAmount");
        engine::json::Object event;
        event.add("evt", "make_bet").add("data", bets).add("playerId", playerId).add("totalBet", total);
        tellGame(event.text());
    }
    void dealAndConfirm() {
        deal();
        confirm(sentBets());
    }

    // Player 98 comes first, with nines throughout, so a table that took the first entry instead
    // of mine would show the wrong amounts.
    void finish(int number, int64_t won, int64_t staked, int64_t balance) {
        say(engine::format(
            "{'evt': 'finish', 'result': %d, 'data': [{'playerId': 98, 'agWin': 9, 'agBet': 9, "
            "'ag': 9}, {'playerId': 97, 'agWin': %lld, 'agBet': %lld, 'ag': %lld}]}",
            number, won, staked, balance));
    }
    // Gives false if the mask is still visible after 21 seconds. Call it while the mask is up,
    // since a hidden one already meets the condition.
    bool runToSettlement() {
        return bench.runUntil([this] { return !view().resultMask->isVisible(); }, 21);
    }

    // What lies on the board, as "cell:value", from below.
    std::string chips() {
        // A red chip of 100 under a black one of 500 reads "45:100 46:500".
        std::string text;
        for (auto& node : view().allChips->children()) {
            const Chip* const chip = engine::as<Chip>(node);
            text += engine::format("%s%d:%lld", text.empty() ? "" : " ", chip->tagIndex, chip->getValue());
        }
        return text;
    }
};
