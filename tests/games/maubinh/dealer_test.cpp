// The practice dealer, heard at the protocol.
#include "practice/games/maubinh/dealer.h"

#include "tests/games/maubinh/table_fixture.h"
#include "tests/support/game_fixture.h"
#include "tests/support/protocol_client.h"

namespace json = engine::json;

namespace {

// Plays rounds against the practice dealer through two signed-in clients and checks the replies,
// chips, snapshots and jackpot. A test stacks the deck, waits until the cards are out, lets the
// clients send their arrangements and runs until "finish", where the results are read. Both
// clients share one server and one table, so what one player hears can be compared with what the
// other hears.
struct MauBinhDealer : testing::Test {
    MauBinhDealer() {
        an.signIn("an", "word", true, 8044);
        binh.signIn("binh", "word", true, 8044);
        table = &room.openTable(*practice::gameRules(8044));
        an.join(*table);
        binh.join(*table);
    }
    void deal(const std::string& ans, const std::string& binhs) {
        // The deck is the two hands in joining order: thirteen codes for an, then thirteen for
        // binh.
        table->deck = codesOf(ans + " " + binhs);
        ASSERT_TRUE(an.runUntil("lc"));
    }
    void submit(ProtocolClient& player, const std::string& cards, const char* name = "fsc",
                bool isAuto = false) {
        player.act(json::Object().add("evt", name).add("Arr", codesOf(cards)).add("Auto", isAuto).text());
    }
    // Of the last "finish".
    std::string member(int player, const char* key) {
        return json::write(json::member(json::at(an.lastData("finish"), player), key));
    }

    ServerFixture room;
    ProtocolClient an{room}, binh{room};
    practice::Table* table = nullptr;
};

}  // namespace

TEST_F(MauBinhDealer, TakesOnlyAPlayersOwnCardsAndShowsThemToNobody) {
    deal(fairHand, weakHand);
    EXPECT_EQ(json::text(an.last("countdowntostart"), "data"), "5");
    EXPECT_EQ(json::ints(an.lastData("lc")), codesOf(fairHand));
    submit(an, strongHand);
    submit(an, "Js Jc 2d");
    submit(an, fairHand, "declare");
    // Three refusals, each seen by its missing echo: cards he was not dealt, three cards instead
    // of thirteen, and a declaration of an ordinary hand.
    EXPECT_EQ(an.count("fsc") + an.count("declare"), 0);
    submit(binh, weakHand);
    binh.act(R"({"evt": "ufsc"})");
    submit(an, fairHand);
    an.run(10);
    // binh took his hand back, so an's valid submission alone must not end the round.
    EXPECT_EQ(an.count("finish"), 0);

    // The snapshot carries its data as a string of JSON, hence the second parse. binh's cards must
    // come as thirteen zeros.
    const auto facts = json::parse(json::text(table->snapshot(an.person()).value(), "data"));
    const json::Value& other = json::at(json::array(facts, "ArrP"), 1);
    EXPECT_EQ(json::ints(json::array(other, "Arr")), std::vector<int>(13));
    EXPECT_TRUE(json::boolean(other, "A"));
    EXPECT_EQ(json::integer(facts, "T"), 49);

    ASSERT_TRUE(an.runUntil("finish"));
    // binh sends nothing more, so time ends the round with his dealt hand. He pays 600: 15,000 -
    // 600 = 14,400.
    EXPECT_EQ(member(0, "M") + " " + member(0, "ArrWin"), R"(600 [{"Name":"binh","Score":3}])");
    EXPECT_EQ(member(1, "ArrCard"), listed(codesOf(weakHand)));
    EXPECT_EQ(binh.person().chips, 14'400);
}

TEST_F(MauBinhDealer, ArrangesAnUntouchedFoulButNotAChosenOne) {
    const std::string otherFoul = "As Ac Ad 2s 3s 4d 6c 8c 9s 9c 10d Jd Qs";
    deal(fouledHand, otherFoul);
    submit(an, fouledHand, "fsc", true);
    submit(binh, otherFoul);
    // With both hands in, the result is due within 2 seconds instead of at the end of the clock.
    ASSERT_TRUE(an.runUntil("finish", 2));
    EXPECT_EQ(member(0, "BL") + " " + member(1, "BL"), "false true");
}

TEST_F(MauBinhDealer, AChangedHandDoesNotCountAsUntouched) {
    deal(strongHand, weakHand);
    // The dealt middle and back rows swapped, which puts a straight flush above a full house. Auto
    // is true, yet the order differs from the deal, so the foul stands.
    submit(an, "Qs Qc 4d 10h Jh Qh Kh 9h 9s 9c 9d 5s 5c", "fsc", true);
    submit(binh, weakHand);
    ASSERT_TRUE(an.runUntil("finish", 2));
    EXPECT_EQ(member(0, "BL"), "true");
}

TEST_F(MauBinhDealer, ALoserPaysNoMoreThanHeHas) {
    const std::string other = "2s 3c 8d Ks Kc 4c 6d 7s As Ad 10s 10c 3d";
    deal(dragonHand, other);
    binh.person().chips = 700;
    // Taken after the purse is cut to 700, or the cut itself would look like lost chips.
    const int64_t total = room.servers.accounts.totalChips();
    submit(an, dragonHand, "declare");
    submit(binh, other);
    ASSERT_TRUE(an.runUntil("finish"));
    EXPECT_EQ(an.count("declare") - binh.count("declare"), 1);
    EXPECT_EQ(member(0, "MB") + " " + member(0, "M") + " " + member(1, "M"), "14 700 -700");
    EXPECT_EQ(room.servers.accounts.totalChips(), total);
}

TEST_F(MauBinhDealer, ARoyalFlushInTheBackRowTakesTheJackpot) {
    const std::string royal = "2c 5c 9c 6s 6c 8s 9s Js 10h Jh Qh Kh Ah";
    deal(royal, weakHand);
    submit(an, royal);
    submit(binh, weakHand);
    ASSERT_TRUE(an.runUntil("finish"));
    EXPECT_EQ(json::int64(an.last("jackpotwin"), "M"), 50'000);
    EXPECT_EQ(an.person().chips, 15'000 + 50'000 + std::stoi(member(0, "M")));
    EXPECT_EQ(room.servers.accounts.jackpotWins.size(), 1u);
}

TEST(MauBinhJackpot, PaysWhatTheClientLists) {
    GameFixture fixture;
    fixture.signIn();
    ASSERT_TRUE(fixture.bench.runUntil([] { return !config().listJackPot.empty(); }));
    const JackPotItem& prizes = *config().listJackPot.front();
    ASSERT_FALSE(prizes.mark.empty());
    for (size_t i = 0; i < prizes.mark.size(); ++i) {
        EXPECT_EQ(practice::MauBinh::jackpotPrize(prizes.mark[i]), prizes.chip[i]);
        // Five times a mark must not reach the next prize: with marks of 100 and 1,000, 500 still
        // pays the first.
        EXPECT_EQ(practice::MauBinh::jackpotPrize(5 * prizes.mark[i]), prizes.chip[i]);
    }
}
