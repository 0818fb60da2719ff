// Signed in as dara, on the game list, with nothing in the way.
#pragma once

#include "engine/clock.h"
#include "engine/editbox.h"
#include "popups/social/leaderboard/TopgameView.h"
#include "popups/social/profile/FriendsProfileView.h"
#include "popups/social/profile/ProfileUserView.h"
#include "popups/social/profile/ProfileView.h"
#include "popups/social/transfer/SendGift.h"
#include "practice/table.h"
#include "tests/support/lobby_fixture.h"

struct ProfilesFixture : LobbyFixture {
    static constexpr int64_t startChips = 100'000;

    // The language and the three leaderboards are set before entering, so that they are in place
    // when the client starts and asks. The dialogs that greet a new arrival are cleared last, or
    // they would lie over whatever a test taps first.
    explicit ProfilesFixture(const Bench::Options& options = {.framesPerSecond = 20},
                             const char* language = "EN")
        : LobbyFixture(options) {
        engine::store::set("language_client", language);
        servers.web.leaderboards = {9009, 8044, 9500};
        createAccount(3, startChips);
        enter();
        screens().clearAllSysPop();
    }

    void open(POPUP_TYPE kind) {
        screens().addRunningPopup(kind);
        bench.run(0.5);
    }
    void tapAndWait(const auto& what) {
        bench.tap(what);
        bench.run(0.6);
    }
    void tell(const std::string& event) {
        server.tell(event);
        bench.run(0.3);
    }
    // Whether a dialog says so; it is closed.
    bool wasTold(const std::string& message) {
        // Looks for up to a second and then clears the dialogs whether or not the message was
        // found, so a failed check does not block the taps after it.
        const bool isShown = bench.runUntil([&] { return bench.shows(message); }, 1);
        screens().clearAllSysPop();
        return isShown;
    }

    // Ranks 1 to `count`, with the ids 501 and up; `myRank` is mine.
    void tellLeaderboard(int gameId, int count, int myRank, const std::string& name = "P",
                         int64_t chips = 1000) {
        std::string rows;
        // Chips fall with the rank: of 30 rows at 1,000 each, rank 13 has 1000 * (31 - 13) =
        // 18,000. A `myRank` of 0 matches no row, which gives a list without me. My row alone
        // carries an end time, 100,000 seconds ahead.
        for (int rank = 1; rank <= count; ++rank) {
            json::Object row;
            row.add("Gameid", gameId)
                .add("R", rank)
                .add("N", name + std::to_string(rank))
                .add("V", rank % 11);
            row.add("Av", rank % 10 + 1).add("M", chips * (count + 1 - rank));
            row.add("Id", rank == myRank ? user().userId : 500 + rank);
            row.add("timeEnd", rank == myRank ? engine::milliseconds() + 100'000'000 : 0);
            rows += (rows.empty() ? "" : ",") + row.text();
        }
        tell(R"({"evt": "topgamer_new", "list": [)" + rows + "]}");
    }
};
