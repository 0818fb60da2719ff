// The practice machines: what they return, and what they answer.
#include <bit>
#include <set>

#include "games/slot/rules.h"
#include "practice/games/slot/rules.h"
#include "tests/support/protocol_client.h"

namespace {

namespace dealer = practice::slot;

// For each symbol, the share of a strip's stops that put it on a given row.
std::vector<double> sharesOn(std::string_view strip) {
    std::vector<double> shares;
    // The shares stand in the order of symbolLetters, so a symbol's number is its index. A letter
    // on 3 of 60 stops has the share 0.05.
    for (const char letter : dealer::symbolLetters)
        shares.push_back(double(std::ranges::count(strip, letter)) / double(strip.size()));
    return shares;
}

// Of the stake. All lines have the same chances; free spins use the same strips, and may bring more.
double exactReturn(const dealer::Machine& machine) {
    std::vector<std::vector<double>> shares;
    for (const std::string_view strip : machine.strips) shares.push_back(sharesOn(strip));
    double ofOneSpin = 0, freeSpins = 0;
    std::array<int, 5> line;
    // Goes through all combinations of symbols on one line, multiplying the shares reel by reel,
    // and adds pay times chance at the fifth. As the lines have equal chances, what one returns of
    // its bet is what all return of the stake.
    const std::function<void(size_t, double)> addLines = [&](size_t reel, double chance) {
        if (reel == 5) return void(ofOneSpin += chance * dealer::linePay(machine, line));
        for (line[reel] = 0; line[reel] <= dealer::scatter; ++line[reel])
            addLines(reel + 1, chance * shares[reel][size_t(line[reel])]);
    };
    addLines(0, 1);
    // The bits of this number are the reels that show a scatter: 0b00111 means the first three and
    // no others, so popcount finds the pay for three.
    for (unsigned reels = 0; reels < 32; ++reels) {
        double chance = 1;
        for (size_t reel = 0; reel < 5; ++reel) {
            // The rows can be added up because no window holds two scatters; with three rows and 2
            // scatters on 60 stops the chance is 0.1.
            const double shown = dealer::rowCount * shares[reel][dealer::scatter];
            chance *= reels >> reel & 1 ? shown : 1 - shown;
        }
        ofOneSpin += chance * machine.scatterPays[size_t(std::popcount(reels))];
        freeSpins += chance * machine.freeSpins[size_t(std::popcount(reels))];
    }
    // A free spin may win more of them, so f per spin grow to f + f² + ..., which is f / (1 - f)
    // and needs f below 1. With f = 0.2 a paid spin brings 0.25 free ones; at a factor of 2 the
    // return is 1.5 times that of one spin.
    return ofOneSpin * (1 + machine.freeSpinFactor * freeSpins / (1 - freeSpins));
}

struct SlotDealer : testing::Test, ServerFixture {
    SlotDealer() {
        an.signIn("an", "word", true, 9008);
        sitAt(9008);
    }
    void sitAt(int gameId) {
        // A player who still sits somewhere has to leave that table before he joins the next.
        if (server.tableOf(an.person())) an.act(R"({"evt": "autoExit"})");
        table = &openTable(*practice::gameRules(gameId), 5);
        an.join(*table);
    }
    engine::json::Document spin(int64_t lineBet, bool isFree = false) {
        an.act(practice::event("spin").add("singleLineBet", lineBet).add("isFreeSpin", isFree).text());
        return an.last("slotViews");
    }
    // The letter on top of each reel.
    void stopAt(std::string_view letters) {
        // The deck decides the stops, one for each reel in order. Positions come from the strips
        // of 9008, so this is for that machine, and the letters have to be on their strips.
        for (size_t reel = 0; reel < 5; ++reel)
            table->deck.push_back(int(dealer::machineOf(9008).strips[reel].find(letters[reel])));
    }

    ProtocolClient an{*this};
    practice::Table* table = nullptr;
};

}  // namespace

TEST(SlotStrips, ReturnBetween94And97Percent) {
    for (const dealer::Machine& machine : dealer::machines) {
        EXPECT_NEAR(exactReturn(machine), 0.955, 0.015) << machine.id;
        // The pay is found by the symbol on the first reel, so a wild there would have no row of
        // its own to pay by.
        EXPECT_EQ(machine.strips[0].find('W'), std::string_view::npos) << "a line pays by its first symbol";
        for (int stop = 0; stop < 60; ++stop) {
            for (auto& reel : dealer::gridAt(machine, {stop, stop, stop, stop, stop}))
                EXPECT_LE(std::ranges::count(reel, dealer::scatter), 1) << "the sum counts on that";
        }
    }
    // A set drops duplicates, so equal sizes mean that no line is there twice.
    EXPECT_EQ(std::set(std::begin(dealer::payLines), std::end(dealer::payLines)).size(),
              std::size(dealer::payLines));
}

TEST_F(SlotDealer, PaysExactlyTheRunsThatTheClientFrames) {
    namespace json = engine::json;
    const auto rows = [](const json::Value& list) {
        slot::Grid all;
        for (auto& row : json::elements(list)) all.push_back(json::ints(row));
        return all;
    };
    an.person().chips = 1'000'000;
    // Wins and stakes move between accounts and create nothing, so the total has to be the same
    // after all the spins.
    const int64_t allChips = servers.accounts.totalChips();
    for (const dealer::Machine& machine : dealer::machines) {
        sitAt(machine.id);
        const auto state = an.lastData("ctable");
        const auto lines = rows(json::array(state, "payLine")), pays = rows(json::array(state, "payTable"));
        for (int i = 0; i < 150; ++i) {
            const int64_t before = an.person().chips;
            const auto result = spin(10);
            const bool isFree = json::boolean(result, "freeSpin");
            // Free spins win more by the machine's factor and cost nothing, which is why the stake
            // is left out of the balance below.
            const int64_t unit = 10 * (isFree ? machine.freeSpinFactor : 1);
            const slot::Grid grid = rows(json::array(result, "slotViews"));
            // Scatters pay on the whole stake, the line bet times the number of lines; runs pay on
            // the line bet.
            int64_t win = unit * machine.lines * machine.scatterPays[size_t(slot::countScatters(grid))];
            std::vector<int> winning;
            for (size_t line = 0; line < lines.size(); ++line) {
                const slot::Symbols run = slot::runOf(grid, lines[line]);
                // The pay table begins at runs of three, so a run of 3 reads column 0 and one of 5
                // column 2. Scatters have been paid above and do not count as a run.
                if (run.size() < 3 || run[0] == slot::scatter) continue;
                const int64_t pay = unit * pays[size_t(run[0])][run.size() - 3];
                // winning.size() is the number of winning lines before this one, so the details
                // have to come in the order of the lines.
                ASSERT_EQ(json::int64(json::at(json::array(result, "lineDetail"), winning.size()), "win"),
                          pay);
                winning.push_back(int(line));
                win += pay;
            }
            ASSERT_EQ(json::ints(json::array(result, "winningLine")), winning);
            ASSERT_EQ(json::int64(result, "agWin"), win);
            ASSERT_EQ(json::int64(result, "AG"), before + win - (isFree ? 0 : 10 * machine.lines));
        }
    }
    EXPECT_EQ(servers.accounts.totalChips(), allChips);
}

TEST_F(SlotDealer, FreeSpinsBelongToThePlayerAtTheBetThatWonThem) {
    namespace json = engine::json;
    // Three scatters win 10 free spins, kept with the line bet of 20. Another machine knows
    // nothing of them, and they are there again on return.
    stopAt("SSS11");
    EXPECT_EQ(json::integer(spin(20), "winType"), 100);
    sitAt(1008);
    EXPECT_EQ(json::integer(an.lastData("ctable"), "freeSpinCount"), 0);
    sitAt(9008);
    EXPECT_EQ(json::integer(an.lastData("ctable"), "freeSpinCount"), 10);
    EXPECT_EQ(json::integer(an.lastData("ctable"), "singleLineBet"), 20);

    const int64_t before = an.person().chips;
    stopAt("33333");
    const auto result = spin(50'000, true);
    // The request asks for 50,000, but the stored 20 counts: five alike pay 1000, doubled for a
    // free spin, which makes 40,000.
    EXPECT_EQ(json::int64(json::at(json::array(result, "lineDetail"), 0), "win"), 20 * 1000 * 2);
    EXPECT_EQ(json::integer(result, "winType"), 2);
    EXPECT_EQ(json::integer(result, "freeSpinLeft"), 9);
    // The win is added and no stake is taken.
    EXPECT_EQ(an.person().chips, before + json::int64(result, "agWin"));
}

TEST_F(SlotDealer, RefusesWhatHeMayNotPlay) {
    const int64_t before = an.person().chips;
    // The last pair asks for a free spin when none has been won.
    for (const auto& [lineBet, isFree] : {std::pair{7, false}, {-5, false}, {50'000, false}, {5, true}}) {
        // Without this, the "ctable" of joining would pass for the answer to a refused spin.
        an.packets.clear();
        spin(lineBet, isFree);
        EXPECT_TRUE(an.lastData("ctable").IsObject());
    }
    EXPECT_EQ(an.person().rounds, 0);
    EXPECT_EQ(an.person().chips, before);
}
