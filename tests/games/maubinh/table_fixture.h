// A Mau Binh table that the test tells what happens. Hands are written front row first.
#pragma once

#include "core/StringUtil.h"
#include "games/maubinh/BinhGameView.h"
#include "practice/games/maubinh/rules.h"
#include "tests/support/hands.h"
#include "tests/support/table_fixture.h"

// Writes cards in the spelling the tests use for hands, so that results can be compared as text:
// number 14 with suit 4 becomes "Ah". Numbers up to 10 are written as digits, and suit 0 shows as
// "?".
inline std::string facesOf(const CardValues& cards) {
    std::string text;
    for (auto& card : cards) {
        text += (text.empty() ? "" : " ") +
                (card.number > 10 ? std::string(1, "JQKA"[card.number - 11]) : std::to_string(card.number)) +
                "?scdh"[card.suit];
    }
    return text;
}

// From the strongest down; each of the first three beats the next in all rows.
inline const std::string strongHand = "Qs Qc 4d 9s 9c 9d 5s 5c 10h Jh Qh Kh 9h";
// A pair of jacks, a straight up to the eight and a flush in clubs; none of these rows earns a
// bonus.
inline const std::string fairHand = "Js Jc 2d 4s 5d 6c 7h 8s 2c 7c 8c Kc Ac";
// An eight high, a pair of kings, then aces and tens: in order, but low in all rows.
inline const std::string weakHand = "2s 3c 8d Ks Kd 4c 6d 7s As Ad 10s 10c 3d";
// Three sevens in front beat the three fives in the middle, which makes it a foul although the
// back is a flush.
inline const std::string fouledHand = "7d 7s 7c 5h 5d 5s Kd 2h 3h 4h 6h 8h Ah";
// One card of each number in mixed suits, so it is a plain dragon and not the grand one.
inline const std::string dragonHand = "2h 3s 4h 5h 6s 7d 8h 9d 10d Jd Qd Kd Ah";

// The messages are built from the practice dealer's own rules, so the table under test and the
// expected scores rest on the same numbers.
struct BinhTable : GameTable<BinhGameView, 8044> {
    using GameTable::GameTable;

    void sayOf(const std::string& name, const char* event) {
        say(engine::format("{'evt': '%s', 'Name': '%s'}", event, name));
    }

    // The text in more goes straight in front of 'M', so it must be empty or end with a comma. The
    // players are a finished list.
    void snapshot(const char* event, const std::string& players, const std::string& more = "") {
        say(engine::format(
            "{'evt': '%s', 'data': {%s'M': 100, 'Id': 7, 'Time': 60, 'bonusScore': %s, "
            "'instantWin': %s, 'ArrP': %s}}",
            event, more, listed(practice::binh::bonusScores), listed(practice::binh::instantWins), players));
    }
    void sitDown(const std::vector<std::string>& names) { snapshot("stable", seats(names)); }
    // Of a running round; without cards his are closed.
    static std::string holding(const std::string& name, bool isArranging, const std::string& cards = "") {
        // This begins with a comma and ends with the brace it replaces, which hangs the extra
        // members onto the plain seat. It works as long as the seat has a single closing brace.
        const std::string more =
            engine::format(", 'A': %s, 'Arr': %s}", isArranging ? "true" : "false",
                           listed(cards.empty() ? std::vector<int>(13) : codesOf(cards)));
        return StringUtil::replace(seat(name), "}", more);
    }
    static std::string fullTable() {  // without me
        return engine::format("[%s,%s,%s,%s]", holding("binh", true), holding("chi", false),
                              holding("dung", true), holding("em", true));
    }

    void deal(const std::string& cards) {
        // The cards travel as a text that contains a list, not as a list itself.
        say("{'evt': 'lc', 'T': 60, 'data': '" + listed(codesOf(cards)) + "'}");
    }
    void arrange(const std::string& cards) {
        deal(cards);
        // The time lets the dealing play out before a test touches the cards.
        bench.run(4);
    }

    // A "finish" as the practice dealer scores these hands. All had 5,000; special hands are declared.
    static std::string result(const std::vector<std::pair<std::string, std::string>>& players,
                              int64_t stake = 100) {
        std::vector<practice::binh::Hand> hands;
        // The hands keep the order of the players, because the results and the losers named in
        // them are looked up by index.
        for (auto& player : players) hands.push_back({codesOf(player.second), true});
        const auto results = practice::binh::score(hands);
        std::string entries;
        for (size_t i = 0; i < results.size(); ++i) {
            const auto& one = results[i];
            std::string wins, rows;
            // These are points from one loser each and aren't multiplied by the stake, unlike the
            // amounts below.
            for (auto& win : one.wins) {
                wins += engine::format("%s{'Name': '%s', 'Score': %d}", wins.empty() ? "" : ",",
                                       players[win.loser].first, win.points);
            }
            for (int row = 0; row < 3; ++row) {
                // The rows are numbered from 1 in the message, and each piece ends with a comma
                // because 'ArrCard' follows it.
                rows += engine::format("'hesochi%d': %d, 'bonuschi%d': %d, ", row + 1, one.rowPoints[row],
                                       row + 1, one.rowBonuses[row]);
            }
            // With 13 points at a stake of 100, 'M' is 1,300 and 'AG' is 6,300.
            entries += engine::format(
                "%s{'N': '%s', 'M': %lld, 'AG': %lld, 'BL': %s, 'MB': %d, %s'ArrCard': %s, 'ArrWin': [%s]}",
                i ? "," : "", players[i].first, one.total * stake, 5'000 + one.total * stake,
                one.isFouled ? "true" : "false", one.special, rows, listed(hands[i].cards), wins);
        }
        return "{'evt': 'finish', 'data': [" + entries + "]}";
    }

    engine::Point slot(int number) { return view().geometry.getPositionSortCard(number); }
    // Goes to the target in one move, then waits a moment so that the cards have settled when the
    // test looks at them.
    void dragSlot(int from, int to) {
        bench.press(slot(from));
        bench.move(slot(to));
        bench.lift();
        bench.run(0.3);
    }
    // Reads the cards the player holds in the model, not the pictures on the screen.
    std::string myHand() { return facesOf(valuesOf(table->me->cards)); }
    // At the four seats; "-" where none shows.
    std::string totals() {
        std::string text;
        for (auto& label : view().seatScoreLabels) {
            // The dash keeps each seat at its place in the text, so a missing score can't be
            // mistaken for a neighbour's.
            text += (text.empty() ? "" : " ") + (label->isShown() ? label->text() : "-");
        }
        return text;
    }
};
