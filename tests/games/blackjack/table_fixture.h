// A BlackJack table that the test tells what happens. I am "an"; the stake is 100, and everybody has 5,000.
#pragma once

#include "core/StringUtil.h"
#include "games/blackjack/BlackJackGameView.h"
#include "games/blackjack/NodeToggle.h"
#include "resources/ResourceCatalogue.h"
#include "tests/support/hands.h"
#include "tests/support/table_fixture.h"

// Plays the server's part: the helpers turn short arguments into event texts and feed them in, and
// tests then read the view or the requests sent. A round goes sitDown, start, bet, deal, turns,
// finish, while snapshot enters one midway.
struct BlackJackTable : TableFixture {
    explicit BlackJackTable(const Bench::Options& options = {}, const char* language = "EN")
        : TableFixture(options, language) {
        // The id has to be set before the game opens, so that the record of "an" is taken for
        // mine.
        session.user->userId = idOf("an");
        openGame(9501);
    }

    // Looked up at each call, since opening the game again gives another table.
    BlackJackGameView& view() { return *engine::as<BlackJackGameView>(table); }
    // The player must be seated. Hand 1 exists only after a split, and asking for a missing hand
    // throws.
    BoxCardBlackJack& boxOf(const std::string& name, size_t hand = 0) {
        return *table->getPlayer(name)->handBoxes.at(hand).get();
    }
    // The dealer's box is the last one, behind those of the players.
    BoxCardBlackJack& dealersBox() { return *view().handBoxes.back().get(); }
    int64_t moneyOf(const std::string& name) { return table->getPlayer(name)->money; }
    // Empty also means that the score is hidden, so a test can check for that.
    static std::string scoreIn(const BoxCardBlackJack& box) {
        return box.scoreBox->isVisible() ? box.scoreLabel->text() : "";
    }

    // The first letter is the id: "an" is 97, "binh" is 98. Names at one table therefore need
    // different first letters.
    static int idOf(const std::string& name) { return name[0]; }
    static std::string list(const std::string& cards) { return listed(codesOf(cards)); }
    static std::string join(const std::vector<std::string>& items) {
        std::string text;
        for (auto& item : items) text += (text.empty() ? "" : ", ") + item;
        return "[" + text + "]";
    }

    void sayOf(const std::string& player, const std::string& name, const std::string& members) {
        say(name, engine::format("'pid': %d, %s", idOf(player), members));
    }

    void sitDown(const std::vector<std::string>& names, int64_t stake = 100, int64_t money = 5'000) {
        std::vector<std::string> records;
        for (auto& name : names) records.push_back(seat(name, money));
        say("stable",
            engine::format("'M': %lld, 'Id': 7, 'status': 'STOPPED', 'ArrP': %s", stake, join(records)));
    }
    // The tests think in seconds, the event in milliseconds.
    void start(int seconds = 12) { say("start", engine::format("'time': %d", 1000 * seconds)); }
    // The amount is the whole bet so far; a second call replaces the first.
    void bet(const std::string& name, int64_t amount) {
        sayOf(name, "betAccepted", engine::format("'agBet': %lld", amount));
    }

    struct Dealt {
        // The score is text because a hand with an ace has two, as in "7/17".
        std::string name, cards, score;
    };
    void deal(const std::string& dealersCard, const std::vector<Dealt>& hands) {
        std::vector<std::string> records;
        for (auto& [name, cards, score] : hands) {
            records.push_back(engine::format("{'pid': %d, 'score': '%s', 'cardsCode': %s}", idOf(name), score,
                                             list(cards)));
        }
        say("cards", engine::format("'dealersOpenCardCode': %d, 'playerCard': %s", card(dealersCard).code,
                                    join(records)));
    }
    // From the empty table until the cards lie; everybody bets 100.
    void playUntilDealt(const std::string& dealersCard, const std::vector<Dealt>& hands) {
        std::vector<std::string> names;
        for (auto& hand : hands) names.push_back(hand.name);
        sitDown(names);
        start();
        for (auto& name : names) bet(name, 100);
        deal(dealersCard, hands);
        // One second for each hand and two more, so three hands get five seconds to land.
        bench.run(double(hands.size()) + 2);
    }

    void turn(const std::string& name, int hand = 0, const std::string& more = "") {
        // The extra members are pasted in as they stand, so they must begin with a comma.
        sayOf(name, "decisionTurn", engine::format("'hand': %d, 'time': 15000%s", hand, more));
    }
    void hit(const std::string& name, const std::string& face, const std::string& score, int hand = 0) {
        // 24 is busted and 21 is not. A busted hand reports a loss of 100, whatever was bet.
        const bool isBusted = StringUtil::stringToInt(score) > 21;
        sayOf(name, "playerHit",
              engine::format("'hand': %d, 'cardsCode': %d, 'score': '%s', 'busted': %s, 'agAdd': %d", hand,
                             card(face).code, score, isBusted ? "true" : "false", isBusted ? -100 : 0));
    }
    void split(const Dealt& first, const Dealt& second) {
        // Both hands belong to one player, and only the first one's name is used.
        sayOf(first.name, "playerSplit",
              engine::format("'time': 15000, 'firstHand': {'cardsCode': %s, 'score': '%s'}, "
                             "'secondHand': {'cardsCode': %s, 'score': '%s'}",
                             list(first.cards), first.score, list(second.cards), second.score));
    }
    // For `finish`.
    static std::string packet(const std::string& name, int64_t money, int64_t first,
                              const std::string& second = "null") {
        // The second hand goes in verbatim: null without a split, otherwise an amount with its own
        // quotes, as in "'-100'".
        return engine::format("{'pid': %d, 'AG': %lld, 'hand0': '%lld', 'hand1': %s}", idOf(name), money,
                              first, second);
    }
    void finish(const std::string& cards, const std::string& scores,
                const std::vector<std::string>& packets) {
        // There is one running score for each of the dealer's cards: "9d 4c 5h" goes with "9, 13,
        // 18".
        say("finish", engine::format("'cardsCode': %s, 'score': [%s], 'packets': %s", list(cards), scores,
                                     join(packets)));
    }

    // For `snapshot`.
    static std::string handRecord(int index, const std::string& cards, int score, int64_t bet = 100) {
        return engine::format("{'hand': %d, 'cardsCode': %s, 'score': %d, 'chip': %lld}", index, list(cards),
                              score, bet);
    }
    static std::string playing(const std::string& name, const std::vector<std::string>& hands) {
        // The hands are put in before the closing brace of the seat's record. All closing braces
        // are replaced, so that record must have just one.
        return StringUtil::replaceAll(seat(name), "}", ", 'playerHands': " + join(hands) + "}");
    }
    void snapshot(const std::string& name, const std::vector<std::string>& players,
                  const std::string& status = "PLAYING") {
        // The stake is 100 and the dealer's open card is the 9d, whatever the status.
        say(name, engine::format("'M': 100, 'Id': 7, 'status': '%s', 'dealersOpenCard': %d, 'ArrP': %s",
                                 status, card("9d").code, join(players)));
    }
};
