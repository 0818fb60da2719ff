// A Tien Len table that the test tells what happens.
#pragma once

#include "core/StringUtil.h"
#include "games/tienlen/TienLenGameView.h"
#include "tests/support/hands.h"
#include "tests/support/table_fixture.h"

// Each event is put together as the server's text and goes through `say`, so the view handles it
// like a real one. Cards are given by their faces, as in "3s 4c".
struct TienLenTable : GameTable<TienLenGameView, 9009> {
    using GameTable::GameTable;

    static std::string codes(const std::string& cards) { return listed(codesOf(cards)); }

    void sitDown(const std::vector<std::string>& names) {
        say("{'evt': 'stable', 'time': 0, 'data': {'M': 100, 'Id': 7, 'T': 15, 'ArrP': " + seats(names) +
            "}}");
    }
    // `first` has the first turn, with 15 seconds for it.
    void deal(const std::string& cards, const std::string& first, bool isFirstRound = false) {
        say("{'evt': 'lc', 'arr': " + codes(cards) + ", 'nameturn': '" + first +
            "', 'T': 15, 'firstRound': " + (isFirstRound ? "true" : "false") + "}");
    }
    // Nothing is checked here: the name may have no seat and the cards may beat nothing, which
    // some tests need.
    void play(const std::string& name, const std::string& cards, const std::string& next) {
        say("{'evt': 'dc', 'arr': " + codes(cards) + ", 'roundCount': 1, 'nameturn': '" + name +
            "', 'nextturn': '" + next + "'}");
    }
    void pass(const std::string& name, const std::string& next) {
        say("{'evt': 'cc', 'roundCount': 1, 'nameturn': '" + name + "', 'nextturn': '" + next + "'}");
    }
    // One player's result, for `finish`.
    static std::string result(const std::string& name, int type, const std::string& cards, int64_t money,
                              int64_t change, const std::string& more = "") {
        // A type above 0 brings 26 points, one below 0 counts the cards left. For an with -1 and
        // "4c" that is `diem` 0 and `point` 1. `more` lands before the closing brace, so it must
        // begin with a comma.
        return engine::format(
            "{'N': '%s', 'TypeWin': %d, 'diem': %d, 'point': %d, 'ArrCard': %s, 'AG': %lld, 'M': %lld%s}",
            name, type, type > 0 ? 26 : 0, type < 0 ? int(hand(cards).size()) : 0, codes(cards), money,
            change, more);
    }
    // Several results are joined with commas by the caller.
    void finish(const std::string& results) { say("{'evt': 'finish', 'data': [" + results + "]}"); }

    // Of my cards, as on their faces.
    Card* mine(const std::string& face) { return Player::getCardByCode(table->me->cards, card(face).code); }
    // Where a finger finds it: the card on its right covers the rest.
    static engine::Point spotOn(Card* card) {
        return card->toWorld({0.2f * card->width(), 0.5f * card->height()});
    }
    // The card must be in my hand. The short run lets the table respond before the next tap.
    void tapCard(const std::string& face) {
        bench.tap(spotOn(mine(face)));
        bench.run(0.1);
    }
    std::string raised() {
        std::string text;
        for (auto& card : table->me->cards) {
            if (card->isSelected) text += (text.empty() ? "" : " ") + card->logResourceName();
        }
        return text;
    }
};
