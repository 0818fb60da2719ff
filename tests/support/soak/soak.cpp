/*
 * Plays long sessions at the practice tables through the client's own screens and compares what
 * the client shows with the servers' accounts. Each run signs in with the fixture, takes a seat,
 * plays by chance or by whole rounds, and mostly ends by leaving through the same check. The sum
 * of all chips is the common measure: it is read after signing in and must stay the same. The last
 * run records the events of some rounds and replays them spoiled. Cards and moments come from the
 * seed, so that a run can be repeated.
 */
#include "tests/support/soak/soak.h"

#include <malloc.h>

#include <algorithm>

#include "engine/random.h"
#include "practice/table.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/chat/ChatHistory.h"
#include "table/chat/QuickChat.h"
#include "tests/support/players/play_fixture.h"
#include "tests/support/soak/damage.h"
#include "tests/support/soak/settings.h"

namespace {

constexpr int framesPerSecond = 10;  // as often as the client takes a packet

using soak::seed;
using soak::times;

struct SoakFixture : PlayFixture {
    explicit SoakFixture(int gameId) : PlayFixture({.seed = seed(), .framesPerSecond = framesPerSecond}) {
        player = tapPlayer(gameId);
        servers.accounts.generator.seed(seed());
        signIn();
        totalChips = servers.accounts.totalChips();
        // Runs beside the game, so that the sum is read again when the level changes. Otherwise
        // the gift would fail the next comparison as chips from nowhere.
        bench.alongside([this] {
            if (vip != me().vip) totalChips = servers.accounts.totalChips();  // a level comes with a gift
            vip = me().vip;
        });
    }

    // How many frames the downloads took depends on the machine. From the first seat on, nothing does.
    void sit() {
        ASSERT_TRUE(takeSeat()) << bench.tree();
        engine::seedRandom(seed());
        // Signing in took an uncertain number of frames, and the time of the next ping would carry
        // that into the rounds. So it is counted from the moment of sitting down.
        currentServer().sessionOf(me())->nextPing = currentServer().now();
    }

    // In steps of a thousandth of the span, without its end: anyTime(1, 30) gives 1 to 29.971.
    double anyTime(double from, double to) { return from + (to - from) * double(chance() % 1000) / 1000; }
    void playFor(double seconds) {
        for (const double end = bench.now() + seconds; bench.now() < end;) act();
    }

    // A failed ASSERT leaves this function but not the test that called it. Callers wrap it in
    // ASSERT_NO_FATAL_FAILURE to stop there too.
    void playCheckedRound() {
        ASSERT_TRUE(playRound()) << "No round was played.\n" << bench.tree();
        ASSERT_EQ(watchResult(), "") << "in round " << me().rounds << "\n" << bench.tree();
        ASSERT_EQ(servers.accounts.totalChips(), totalChips);
    }

    // After three seconds for the news to arrive, the client must show the chips of the account,
    // none may be left on the table, and the sum must be as before.
    void leaveAndCheck() {
        ASSERT_TRUE(leaveTable()) << bench.tree();
        bench.run(3);
        ASSERT_FALSE(screens().gameView);
        ASSERT_EQ(user().ag, me().chips);
        ASSERT_EQ(me().onTable, 0);
        ASSERT_EQ(servers.accounts.totalChips(), totalChips);
    }

    std::mt19937 chance{seed()};
    int64_t totalChips = 0;
    int vip = 0;
};

// --- What grows

// But for what was said, the others' seats, and what the game keeps on purpose.
int countNodes(const engine::Node* node, const TapPlayer& player) {
    // Needs an open table, which the caller checks. Without a seat of my own `me` is null, and
    // each seat counts as another's. What is left out goes with everything below it.
    const Player* const me = screens().gameView->me;
    const bool isOthersSeat = engine::as<const PlayerView>(node) && !(me && me->view.get() == node);
    const bool isChat = engine::as<const ChatHistory>(node) || engine::as<const QuickChat>(node);
    if (isOthersSeat || isChat || (player.leftovers && player.leftovers(node))) return 0;
    int count = 1;
    for (auto& child : node->children()) count += countNodes(child, player);
    return count;
}

// From the second quarter to the last. What a round leaves varies, but a leak lifts the lowest figure, the
// highest, and all between.
int64_t growth(const std::vector<int64_t>& figures) {
    // With 40 figures, numbers 10 to 19 are compared with 30 to 39. Sorted, they are paired by
    // rank: 3, 4 against 4, 6 gives 1 and 2, so the result is 1. A single high figure lifts only
    // the top pair and doesn't count as growth.
    const auto quarter = std::ssize(figures) / 4;
    std::vector early(figures.begin() + quarter, figures.begin() + 2 * quarter);
    std::vector late(figures.end() - quarter, figures.end());
    std::ranges::sort(early);
    std::ranges::sort(late);
    int64_t least = INT64_MAX;
    for (size_t i = 0; i < early.size(); ++i) least = std::min(least, late[i] - early[i]);
    return least;
}

// --- Recorded rounds

struct Recording {
    struct Event {
        std::string text;
        double pause;  // after it
    };
    std::vector<Event> rounds;           // from my arrival on
    std::vector<std::string> snapshots;  // that I would have got on coming back at some moment
};

// The pause after an event is known only when the next one comes, so `keep` fills it in then, and
// the last event keeps 0. A failed round is reported by EXPECT, as ASSERT can't leave a function
// that returns a value; the caller asks HasFailure.
Recording recordRounds(SoakFixture& fixture, int rounds) {
    Recording recording;
    double last = 0;
    const auto keep = [&](const practice::Person& person, std::string_view text) {
        if (!person.isHuman) return;
        if (!recording.rounds.empty()) recording.rounds.back().pause = fixture.bench.now() - last;
        last = fixture.bench.now();
        recording.rounds.push_back({std::string(text), 0});
    };
    // Set before he sits down, so that the events of his arrival are recorded too.
    fixture.server.onTableEvent = fixture.servers.binhServer.onTableEvent = keep;
    fixture.sit();
    const auto takeTurn = fixture.player.takeTurn;
    fixture.player.takeTurn = [&](Bench& bench) {
        if (auto* table = fixture.myTable())
            recording.snapshots.push_back(table->snapshot(fixture.me()).text());
        takeTurn(bench);
    };
    while (rounds-- > 0) EXPECT_TRUE(fixture.playRound());
    // Both hooks refer to variables of this function and must be gone before it returns.
    fixture.player.takeTurn = takeTurn;
    fixture.server.onTableEvent = fixture.servers.binhServer.onTableEvent = nullptr;
    return recording;
}

// Of 20 kinds, 0 loses the event, 1 doubles it, 2 puts a snapshot before it, damaged half the
// time, and 3 swaps it with the one before. 4 to 10 leave its text alone, 11 to 19 damage it. Kind
// 2 needs a recording with at least one turn in it.
std::vector<Recording::Event> spoil(const Recording& recording, std::mt19937& chance) {
    std::vector<Recording::Event> events;
    for (auto event : recording.rounds) {
        const unsigned kind = chance() % 20;
        if (kind == 0) continue;
        if (kind == 1) events.push_back(event);
        if (kind == 2) events.push_back({recording.snapshots[chance() % recording.snapshots.size()], 0.1});
        if (kind == 2 && chance() % 2) events.back().text = damageEvent(events.back().text, chance);
        if (kind > 10) event.text = damageEvent(event.text, chance);
        // Two of three events are followed at once by the next, the others after three seconds at
        // most, so that events also pile up while the table holds them.
        event.pause = chance() % 3 ? 0.1 : std::min(event.pause, 3.0);
        events.push_back(event);
        if (kind == 3 && events.size() > 1) std::swap(events.back(), events[events.size() - 2]);
    }
    return events;
}

// False if events still wait long after the last.
bool replay(SoakFixture& fixture, const std::vector<Recording::Event>& events) {
    for (auto& event : events) {
        fixture.currentServer().tellTable(event.text);
        fixture.bench.run(std::max(event.pause, 0.1));
        // He taps only in the longer pauses and while a table is open, as damaged events may have
        // closed it.
        if (event.pause < 1 || !screens().gameView) continue;
        try {
            fixture.act();
        } catch (const std::runtime_error&) {  // what he wanted to tap isn't there
        }
    }
    fixture.bench.run(1);
    return fixture.bench.runUntil([] { return session().listDelayEvt.isIdle(); }, 900);
}

}  // namespace

testing::internal::ParamGenerator<int> soakRows(const std::vector<int>& gameIds) {
    return testing::ValuesIn(gameIds);
}

TEST_P(Soak, FromTheIconThroughRoundsAndOutByTaps) {
    SoakFixture fixture(GetParam());
    ASSERT_NO_FATAL_FAILURE(fixture.sit());
    for (int round = 0; round < times(5); ++round) ASSERT_NO_FATAL_FAILURE(fixture.playCheckedRound());
    const auto moves = std::ranges::count_if(fixture.currentServer().packets, [](auto& packet) {
        return packet->classId() == io_protocol::GameTransportPacket::CLASS_ID;
    });
    // Two packets to the table are enough for five rounds, as he may have no turn in some of them.
    EXPECT_GE(moves, times(5) / 2) << "The server's clock has played for him.";
    ASSERT_NO_FATAL_FAILURE(fixture.leaveAndCheck());
    EXPECT_EQ(fixture.bench.missingFiles(), std::vector<std::string>());
}

TEST_P(Soak, ATableThatWritesMyLoginInItsOwnWayPlaysWithMe) {
    SoakFixture fixture(GetParam());
    user().name = StringUtil::upperStr(user().name);
    ASSERT_NO_FATAL_FAILURE(fixture.sit());
    for (int round = 0; round < times(2); ++round) ASSERT_NO_FATAL_FAILURE(fixture.playCheckedRound());
    ASSERT_NO_FATAL_FAILURE(fixture.leaveAndCheck());
}

TEST_P(Soak, LostLinksAndTripsToTheBackgroundCostNoChip) {
    SoakFixture fixture(GetParam());
    ASSERT_NO_FATAL_FAILURE(fixture.sit());
    for (int batch = 0; batch < times(6); ++batch) {
        for (int i = 0; i < 5; ++i) {
            fixture.playFor(fixture.anyTime(0.3, 40));
            const unsigned kind = fixture.chance() % 5;
            // Three in five cut the link, one is a short absence, one lasts longer than a minute.
            if (kind < 3) {
                fixture.cutLink();
            } else {
                fixture.goAway(kind == 3 ? fixture.anyTime(1, 30) : fixture.anyTime(61, 80));
            }
        }
        // Time to come back to the table. The first round after it isn't compared, the second is.
        fixture.playFor(30);
        ASSERT_TRUE(fixture.playRound()) << fixture.bench.tree();  // of which he may have missed a part
        ASSERT_NO_FATAL_FAILURE(fixture.playCheckedRound()) << "after batch " << batch;
    }
    ASSERT_NO_FATAL_FAILURE(fixture.leaveAndCheck());
}

TEST_P(Soak, BackLeadsOutAtAnyMoment) {
    SoakFixture fixture(GetParam());
    for (int visit = 0; visit < times(8); ++visit) {
        ASSERT_NO_FATAL_FAILURE(fixture.sit());
        // `sit` seeds the engine anew at each visit, but `chance` runs on, so the moment of
        // leaving differs.
        fixture.playFor(fixture.anyTime(0.3, visit % 2 ? 20 : 120));
        ASSERT_NO_FATAL_FAILURE(fixture.leaveAndCheck()) << "at visit " << visit;
    }
}

TEST_P(Soak, ManyRoundsLeaveNothingBehind) {
    SoakFixture fixture(GetParam());
    ASSERT_NO_FATAL_FAILURE(fixture.sit());
    const int rounds = times(40);
    std::vector<int64_t> nodes, memory;
    while (std::ssize(nodes) < rounds) {
        // This changes the sum of all chips, so this run doesn't compare it.
        if (fixture.me().chips < 15'000) fixture.me().chips += 15'000;  // a new table would hide a leak
        ASSERT_TRUE(fixture.playRound()) << fixture.bench.tree();
        fixture.watchResult();
        // The records of the server and the bench grow with each round, and would count as a leak
        // in the memory figures.
        fixture.currentServer().forget();
        fixture.bench.clearLog();
        fixture.bench.playedSounds.clear();
        if (!screens().gameView) continue;
        nodes.push_back(countNodes(fixture.bench.scene(), fixture.player));
        memory.push_back(int64_t(mallinfo2().uordblks));
    }
    // The two quarters lie half the rounds apart, 20 of 40. One node left behind per round gives
    // 20 against a limit of 10, and one every second round gives 10, which fails too.
    EXPECT_LT(growth(nodes), rounds / 4) << testing::PrintToString(nodes) << "\n" << fixture.bench.tree(true);
    EXPECT_LT(growth(memory), 1'000'000) << testing::PrintToString(memory);
}

TEST_P(Soak, DamagedEventsLeaveTheTableStandingAndAWayOut) {
    SoakFixture fixture(GetParam());
    const Recording recording = recordRounds(fixture, 3);
    ASSERT_FALSE(HasFailure());
    // From here on the rounds come from the recording, without the dealer's own in between.
    fixture.currentServer().hasDealer = false;
    for (int pass = 0; pass < times(12); ++pass) {
        const auto events = spoil(recording, fixture.chance);
        ASSERT_TRUE(replay(fixture, events)) << "The hold doesn't end in pass " << pass;
        fixture.bench.clearLog();
    }
    // A player who is in a round leaves at its end, so the server has to bring one to an end.
    ASSERT_TRUE(replay(fixture, recording.rounds));
    fixture.bench.run(30);
    EXPECT_TRUE(fixture.leaveTable(120)) << fixture.bench.tree();
}
