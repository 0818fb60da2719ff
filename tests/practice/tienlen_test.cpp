// Tien Len as the practice tables play it: what beats what, and what a round costs.
#include "practice/games/tienlen/dealer.h"

#include "tests/support/hands.h"
#include "tests/support/protocol_client.h"

namespace json = engine::json;
using namespace practice;
using namespace practice::tienlen;

namespace {

// Checks the rules first by direct calls with cards written as text, then through two clients at a
// private table, and last in a long session against bots. The table is given its cards beforehand,
// so a duel runs the same each time: deal stacks the deck and waits for the round, play and pass
// send one request and collect the answers. The long session follows the events alone, as a real
// client would, and keeps its own record of hand, table and turn.
Cards cards(const std::string& text) {
    Cards codes;
    for (auto& card : hand(text)) codes.push_back(card.code);
    return codes;
}

// A play goes out with trick number 0 whatever the trick is, and is accepted. A pass needs the
// right number.
std::string playing(const Cards& cards) {
    return json::Object().add("evt", "dc").add("roundCount", 0).add("arr", cards).text();
}

std::string passing(int trick) {
    return json::Object().add("evt", "cc").add("roundCount", trick).text();
}

// Two friends at a table of their own, with these cards.
struct Duel : testing::Test {
    // The table gets the password "77", which the second player sends as a two-byte length and two
    // characters. The table's id is known only after the first request, so the order matters.
    Duel() {
        for (ProtocolClient* const player : {&an, &binh})
            player->signIn(player == &an ? "an" : "binh", "word", true);
        me(an).vip = 1;
        an.ask(R"({"idevt": 1, "M": 100, "N": "", "P": "77"})");
        binh.send(wire::make<io_protocol::JoinRequestPacket>(
            an.tableId, int8_t{-1}, std::vector<io_protocol::Param>{{"Pass", 0, {0, 2, '7', '7'}}}));
    }
    // The first thirteen cards go to "an", who sat down first, and the next thirteen to "binh".
    // The deck must be laid before the round starts. The loop waits for that for up to 30 seconds
    // of room time, and four more let the deal finish.
    void deal(const std::string& ans, const std::string& binhs) {
        Table& table = *room.server.table(an.tableId);
        table.deck = cards(ans);
        const Cards other = cards(binhs);
        table.deck.insert(table.deck.end(), other.begin(), other.end());
        for (int i = 0; i < 300 && !table.isRunning; ++i) run(0.1);
        run(4);
    }
    // Both clients collect their events here. With 0 seconds no time passes, so answers are
    // fetched without the turn's clock moving.
    void run(double seconds) {
        room.run(seconds);
        an.receive();
        binh.receive();
    }
    void play(ProtocolClient& player, const std::string& hand) {
        player.act(playing(cards(hand)));
        run(0);
    }
    void pass(ProtocolClient& player, int trick) {
        player.act(passing(trick));
        run(0);
    }
    Person& me(const ProtocolClient& player) { return *room.servers.accounts.find(player.playerId); }

    ServerFixture room;
    ProtocolClient an{room}, binh{room};
};

}  // namespace

TEST(TienLenRules, WhatBeatsWhat) {
    // An empty table asks whether the cards may be led at all. Suits rise from spades over clubs
    // and diamonds to hearts, and a straight may not hold a two. Three pairs in a row beat a
    // single two but not a pair of them, and not an ace. Four alike beat a pair of twos and three
    // pairs, and lose to four pairs in a row.
    struct {
        const char *played, *table;
        bool beats;
    } const cases[] = {
        {"3s", "", true},
        {"3s 4s", "", false},
        {"Qs Kc Ad", "", true},
        {"Kc Ad 2h", "", false},
        {"As 2s 3s", "", false},
        {"5s 5c 6s 6c", "", false},
        {"7h", "7d", true},
        {"7d", "7h", false},
        {"4s", "4h", true},
        {"2s", "Ah", true},
        {"8s 8h", "8c 8d", true},
        {"9s 9c 9d", "8s 8c", false},
        {"4s 5s 6h", "4c 5c 6d", true},
        {"4s 5s 6h 7s", "4c 5c 6d", false},
        {"3s 3c 4s 4c 5s 5c", "2h", true},
        {"3s 3c 4s 4c 5s 5c", "2h 2d", false},
        {"3s 3c 4s 4c 5s 5c", "Ah", false},
        {"6s 6c 6d 6h", "2h 2d", true},
        {"6s 6c 6d 6h", "3s 3c 4s 4c 5s 5c", true},
        {"7s 7c 8s 8c 9s 9c", "6s 6c 6d 6h", false},
        {"3s 3c 4s 4c 5s 5c 6s 6c", "9s 9c 9d 9h", true},
        {"9s 9c 9d 9h", "2s 2c 2d", false},
    };
    for (auto& c : cases)
        EXPECT_EQ(beats(cards(c.played), cards(c.table)), c.beats) << c.played << " on " << c.table;
}

TEST(TienLenRules, SomeHandsWinAtOnce) {
    // The number tells which kind of hand won. The last one runs from three to king but has no
    // ace, so it wins nothing.
    const std::pair<const char*, int> cases[] = {
        {"2s 2c 2d 2h 3s 5s 7s 9s Js Ks 4c 6c 8c", 1},  {"3s 4s 5s 6s 7s 8s 9s 10s Js Qs Ks As Ah", 2},
        {"3s 3c 5s 5c 7s 7c 9s 9c Js Jc Ks Kc Ah", 3},  {"3s 3c 3d 5s 5c 5d 7s 7c 7d 9s 9c 9d Ah", 4},
        {"3s 3c 4s 4c 5s 5c 6s 6c 7s 7c 9s Js Ks", 5},  {"3s 3c 3d 3h 5s 7s 9s Js Ks 4c 6c 8c 10c", 6},
        {"3s 4s 5s 6s 7s 8s 9s 10s Js Qs Ks Kh 2h", 0},
    };
    for (auto& [hand, kind] : cases) EXPECT_EQ(winAtOnce(cards(hand), true), kind) << hand;
    // The hand with four threes counts only while the flag is true.
    EXPECT_EQ(winAtOnce(cards(cases[5].first), false), 0);
}

TEST_F(Duel, GoesByTheRulesAndTheLoserPays) {
    deal("3s 4s 5s 7c 7d 9s 9c Jh Qh Kh Ah 2s 2h", "3c 4c 5c 7s 7h 9d 9h Jd Qd Kd Ad 2c 2d");
    EXPECT_TRUE(json::boolean(an.last("lc"), "firstRound"));
    EXPECT_EQ(json::ints(json::array(binh.last("lc"), "arr")).size(), 13u);
    const int64_t before = me(binh).chips;

    play(binh, "3c");   // not his turn
    play(an, "4s");     // without the three of spades
    play(an, "3s 3c");  // not his card
    EXPECT_EQ(an.count("dc"), 0);
    // One refusal for each of his own two bad plays. The one for "binh" does not reach him.
    EXPECT_EQ(an.count("10"), 2);
    play(an, "3s 4s 5s");
    EXPECT_EQ(json::text(binh.last("dc"), "nextturn"), "binh");
    pass(binh, 0);
    EXPECT_EQ(json::text(binh.last("cc"), "nextturn"), "an");
    int trick = 0;
    for (const char* const hand : {"9s 9c", "7c 7d", "Jh Qh Kh Ah", "2s 2h"}) {
        play(an, hand);
        // Sends the number of the trick before. In the first turn of the loop that is 0, which he
        // has already passed, so the count stays at 1; the next line passes trick 1 and counts.
        pass(binh, trick++);  // once more, as after a second tap
        EXPECT_EQ(binh.count("cc"), trick) << "a pass counts in its own trick only";
        pass(binh, trick);
    }
    run(1);
    // Thirteen cards, none ever played, and two twos.
    const auto results = an.lastData("finish");
    const auto& loser = json::at(results, 1);
    // 26 + 3 = 29 points, which at a stake of 100 cost 2900.
    EXPECT_EQ(json::integer(loser, "point"), 13 * 2 + 1 + 2);
    EXPECT_EQ(json::int64(loser, "M"), -2900);
    EXPECT_EQ(json::int64(loser, "AG"), before - 2900);
    EXPECT_EQ(me(binh).chips, before - 2900);
    // Both began with the same balance, so the sum shows that the winner got exactly what the
    // loser paid.
    EXPECT_EQ(me(an).chips + me(binh).chips, 2 * before);
    EXPECT_EQ(me(an).winnings, (std::map<int, int64_t>{{9009, 2900}})) << "which the leaderboard counts";
    EXPECT_TRUE(me(binh).winnings.empty());

    an.act(R"({"evt": "autoExit"})");
    // The round is over, so the answer names the table and the seat is free at once.
    EXPECT_EQ(an.lastOf<io_protocol::LeaveResponsePacket>().tableId, an.tableId);
    EXPECT_FALSE(room.server.tableOf(me(an)));
}

TEST_F(Duel, WhoIsChoppedPaysAtOnceAndForWhatWasChoppedBefore) {
    deal("3s 6s 6c 6d 6h 8s 8c 9s 9c 10s 10c 2h Ks", "3c 4s 4c 4d 4h 5s 5c 7s 7c 2s Qs Qc Qd");
    const int64_t before = me(an).chips;
    play(an, "3s");
    play(binh, "2s");
    play(an, "8s 8c 9s 9c 10s 10c");
    // The two costs its player 300, paid before the round ends.
    EXPECT_EQ(json::int64(an.last("cutCard"), "ag"), 300);
    EXPECT_EQ(me(an).chips, before + 300);
    play(binh, "4s 4c 4d 4h");
    EXPECT_EQ(json::text(an.last("cutCard"), "user"), "an");
    // From +300 to -600 he pays 900: the 300 he had received and 600 for his own three pairs.
    EXPECT_EQ(me(an).chips, before - 600);
    play(an, "6s 6c 6d 6h");
    // The last chop returns those 900 and adds 800 for the four fours.
    EXPECT_EQ(me(an).chips, before - 600 + 1700);
    // Winnings add up what he received, 2000, and do not take off the 900 he paid in between.
    EXPECT_EQ(me(an).winnings[9009], 300 + 1700);
}

TEST_F(Duel, TheClockPlaysForWhoIsGone) {
    deal("3s 4s 6s 8s 10s Qs Ad 4d 7c 9c Jc Kc 2c", "3c 4c 6c 8c 10c Qc As 3d 7d 9d Jd Kd 2d");
    an.hangUp();
    // Long enough for his turn to run out. The clock then leads his three of spades, as the first
    // round demands.
    run(17);
    EXPECT_EQ(json::ints(json::array(binh.last("dc"), "arr")), cards("3s"));
    play(binh, "4c");

    // He comes back to his cards, and sees only how many the other holds.
    ProtocolClient again(room);
    again.signIn("an", "word", false);
    again.run(0.1);
    EXPECT_EQ(again.tableId, an.tableId);
    const auto table = again.lastData("rjtable");
    const auto& seats = json::array(table, "ArrP");
    EXPECT_EQ(json::ints(json::array(json::at(seats, 0), "Arr")).size(), 12u);
    // The other hand comes as twelve zeros: its size is told, its cards are not.
    EXPECT_EQ(json::ints(json::array(json::at(seats, 1), "Arr")), Cards(12, 0));
    EXPECT_EQ(json::text(table, "CN"), "an");
    EXPECT_EQ(json::text(table, "lp"), "binh");
    EXPECT_EQ(json::ints(json::array(table, "CardsInTurn")), cards("4c"));

    // Whoever leaves in the middle of a round stays to its end.
    again.act(R"({"evt": "autoExit"})");
    // A table id of 0 says that he has not left yet, while the other duel's answer after the round
    // names the table.
    EXPECT_EQ(again.lastOf<io_protocol::LeaveResponsePacket>().tableId, 0);
    EXPECT_TRUE(room.server.tableOf(me(again)));
}

TEST_F(Duel, WhoIsGoneBeforeTheDealLosesHisSeat) {
    ProtocolClient late(room);
    late.signIn("late", "word", true);
    // Joins as a third player before the deal and hangs up, so the wait covers his removal and the
    // start of the round for the two who are left.
    room.server.table(an.tableId)->join(me(late));
    late.hangUp();
    run(12);
    EXPECT_EQ(json::text(an.last("ltable"), "Name"), "late");
    EXPECT_EQ(an.count("lc"), 1);
    EXPECT_EQ(room.server.table(an.tableId)->players().size(), 2u);
}

// A long session, the client playing as the bots do: every play is allowed, and no chip appears or is
// lost.
TEST(TienLenDealer, IsPlayedByTheRules) {
    ServerFixture room;
    ProtocolClient client(room);
    client.signIn("Te.1_phone", "secret", true);
    Person& me = *room.servers.accounts.find(client.playerId);
    me.chips = 100'000;
    client.ask(R"({"gameid": 9009, "evt": "searchT"})");
    const Table& table = *room.server.tableOf(me);

    Cards hand, onTable;
    std::string last;
    int64_t chips = 0;
    size_t seen = 0;
    // The limit of 20,000 steps, 2000 seconds of room time, ends the test if the table gets stuck.
    for (int i = 0; i < 20'000 && client.count("finish") < 20; ++i) {
        client.run(0.1);
        // Empty again in each step, so he acts only when a new event has named him and does not
        // answer the same turn twice.
        std::string turn;
        for (; seen < client.events.size(); ++seen) {
            const auto event = json::parse(client.events[seen].second);
            const std::string& name = client.events[seen].first;
            const Cards played = json::ints(json::array(event, "arr"));
            turn = json::text(event, name == "lc" ? "nameturn" : "nextturn");
            if (name == "lc") {
                hand = played;
                onTable.clear();
                chips = 0;
                // The balances of all at the deal. At the end the results' balances are taken off
                // again, and anything but 0 means chips came or went during the round.
                for (const Person* const person : table.players()) chips += person->chips;
            } else if (name == "dc") {
                EXPECT_TRUE(beats(played, onTable)) << client.events[seen].second;
                onTable = played;
                last = json::text(event, "nameturn");
                // Another player's cards change the table but not his own hand.
                if (last != me.name) continue;
                std::erase_if(hand, [&](int card) { return std::count(played.begin(), played.end(), card); });
            } else if (name == "cc" && turn == last) {
                // The turn is back at whoever played last, so all others have passed and he may
                // lead anything.
                onTable.clear();
            } else if (name == "finish") {
                const auto results = client.lastData("finish");
                for (auto& result : json::elements(results)) chips -= json::int64(result, "AG");
                EXPECT_EQ(chips, 0);
            }
        }
        if (turn != me.name || hand.empty()) continue;
        // In the very first lead of a first round the play must hold a certain card, for which he
        // passes the first of his hand; 0 asks for none.
        const bool isFirst =
            hand.size() == 13 && onTable.empty() && json::boolean(client.last("lc"), "firstRound");
        const Cards play = choose(hand, onTable, false, isFirst ? hand.front() : 0);
        // A pass must name the trick of the cards it answers, and the last play carries that
        // number. An empty choice means to pass.
        const int trick = json::integer(client.last("dc"), "roundCount");
        client.act(play.empty() ? passing(trick) : playing(play));
    }
    EXPECT_EQ(client.count("finish"), 20);
    // "10" is the answer to a refused play, so none may have come.
    EXPECT_EQ(client.count("10"), 0);
}
