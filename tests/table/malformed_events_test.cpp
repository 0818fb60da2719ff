// Whatever a server may say, the table stands, and can be left.
#include "engine/random.h"
#include "tests/support/table_fixture.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// Logins that the tests seat, one with a space in it, an empty one and one that nobody carries.
const std::vector<const char*> names = {"an", "binh", "chi", "dung", "Player binh", "", "nobody"};
// Raw JSON, pasted without quotes of its own: 7 arrives as a number and "\"7\"" as a string. An
// entry has to be valid JSON by itself, or it spoils the whole message instead of one member.
const std::vector<const char*> values = {"null", "-1",    "0",      "7",  "1000000000000000", "1.5", "true",
                                         "\"\"", "\"7\"", "[null]", "{}", "[[], 3]"};

// The list must not be empty, since the range would then run from 0 to -1. The entry is returned
// by value, so a temporary list will do.
template <class List>
auto any(const List& list) {
    return list[size_t(engine::random(0, int(list.size()) - 1))];
}

class MalformedEvents : public testing::Test, public TableFixture {
protected:
    // A record whose members are mostly right.
    std::string record() {
        std::string text = seat(any(names), 500 * engine::random(0, 9));
        for (const char* key : {"\"AG\"", "\"id\"", "\"Av\"", "\"N\"", "\"VIP\"", "\"isStart\""}) {
            // A draw of 0 spoils the member; the other draws leave it right.
            if (engine::random(0, 9) > 0) continue;
            // The wrong value goes in front of the right one, so the key then stands twice. The
            // key must occur in what seat() writes: for a missing one find() returns npos and
            // insert() throws.
            text.insert(text.find(key), format("%s: %s, ", key, any(values)));
        }
        return text;
    }
    std::string snapshot() {
        std::string seats;
        for (int i = engine::random(0, 11); i > 0; --i) seats += (seats.empty() ? "" : ", ") + record();
        // A draw of 0 makes ArrP something other than a list of records.
        const std::string list = engine::random(0, 9) ? "[" + seats + "]" : any(values);
        return format(R"({"M": %s, "Id": 7, "T": 15, "ArrP": %s})", any(values), list);
    }
    void happen() {
        static const std::vector<const char*> tables = {"stable", "ctable", "vtable", "rjtable"};
        // "jtable" stands twice to be drawn twice as often as either other event.
        static const std::vector<const char*> seats = {"jtable", "jtable", "finish", "nonsense"};
        static const std::vector<const char*> players = {"ltable", "rtable", "cctable",
                                                         "am",     "tip",    "chattable"};
        switch (engine::random(0, 9)) {
            case 0:
                return tell(any(tables), snapshot());
            case 1:
            case 2:
                return tell(any(seats), engine::random(0, 4) ? record() : any(values));
            case 3:
                return table->handleBeforeStartGame();
            case 4:
                table->stateGame = engine::random(0, 2);
                return table->setTurn(any(names), nullptr, float(engine::random(0, 2)));
            case 5:
                // A chip is thrown first, so that the payout has something to collect.
                table->flyChipToTable({}, {300, 300}, engine::random(0, 999), true);
                return table->flyChipToPlayerWin({600, 500}, 0, engine::random(0, 1));
            case 6:
                return bench.tap(ui::at(engine::random(0.f, 1.f), engine::random(0.f, 1.f)));
            default:
                // The members in quotes stay strings whatever is drawn; M, AGTip and message can
                // be of the wrong type.
                return tellMore(format(
                    R"({"evt": "%s", "Name": "%s", "N": "%s", "NName": "%s", "M": %s, "AGTip": %s, "message": %s, "Data": "%s", "T": "%s"})",
                    any(players), any(names), any(names), any(names), any(values), any(values), any(values),
                    any(names), any(std::vector<const char*>{"*e1", "*f3", "*f", "", "e", "*e99"})));
        }
    }
};

}  // namespace

TEST_F(MalformedEvents, LeaveTheTableStandingAndAWayOut) {
    for (const int game : {8802, 8803, 8044, 8808, 9500, 9501, 1111, 9008, 4711}) {
        open(game);
        if (game == 8802) table->addDealer(4.5f);
        for (int i = 0; i < 300; ++i) {
            happen();
            // Between 0 and 0.25 seconds pass, so an event may arrive in the same frame as the
            // last one or in the middle of its animation.
            bench.run(0.05 * engine::random(0, 5));
            const auto& seated = table->listPlayer;
            ASSERT_TRUE(!table->me || std::count(seated.begin(), seated.end(), table->me) == 1);
        }
        screens.clearAllPopup();
        table->leave();
        bench.run(60);
        EXPECT_FALSE(screens.gameView) << game;
        EXPECT_FALSE(session.listDelayEvt.isHeld());
        // The view should be gone by now, so the pointer is dropped before the next game opens.
        table = nullptr;
        screens.clearAllSysPop();
    }
}
