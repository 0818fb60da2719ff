// The dealer of the three-dice table.
#include <deque>

#include "engine/format.h"
#include "games/baucua/rules.h"
#include "practice/table/dice_game.h"

namespace json = engine::json;

namespace practice {

namespace {

// Goes to DiceGame with the number of gates.
constexpr double resultSeconds = 14.8;
constexpr size_t keptResults = 12;

// Adds to DiceGame what is special to this table: three dice, a short history of throws, and
// snapshots that fit the client. The base class keeps the bets and ends the round with the
// payments and facts it is given.
class BauCua : public DiceGame {
public:
    explicit BauCua(Table& table) : DiceGame(table, baucua::gateCount, resultSeconds) {}

    bool answer(Person& person, const json::Value& request) override {
        // False tells the caller that the request wasn't handled here.
        if (json::text(request, "evt") != "history") return false;
        const auto results = listOf(history, [](const baucua::Dice& dice) {
            return engine::format("[%d,%d,%d]", dice[0], dice[1], dice[2]);
        });
        table.tell(person, event("history").add("data", results));
        return true;
    }

    // A snapshot has no place for bets. So it tells the balances as they were before them, and the bets
    // follow as events, for which the client takes the chips off again.
    void describeTable(json::Object& facts, const Person& viewer) const override {
        DiceGame::describeTable(facts, viewer);
        facts.add("S", isBetting() ? 1 : 0);
    }
    void describeSeat(json::Object& record, const Seat& seat, const Person&) const override {
        // With 900 chips left and 100 on the table, the client is told 1000 and subtracts the 100
        // when the bet event arrives.
        record.add("AG", seat.person->chips + seat.chips);
    }
    void arrived(Person& person) override {
        // The newcomer alone gets these events, one for each player.
        for (const Person* const player : table.players())
            table.tell(person, betEvent(*player, betsOf(*player)));
    }

private:
    // Mostly on a face, now and then on a pair.
    Bets chooseBets(const Person& bot) override {
        Accounts& accounts = table.server.accounts;
        Bets bets = HouseGame::chooseBets(bot);
        // Two times in three the bet moves to a face, areas 1 to faceCount. Otherwise it stays on
        // the area the base class picked, which may be any of them.
        if (accounts.random(1, 3) > 1) bets.front().area = accounts.random(1, baucua::faceCount);
        return bets;
    }

    void bettingClosed() override {
        baucua::Dice dice{};
        for (int& die : dice) die = table.draw(1, baucua::faceCount);
        history.push_back(dice);
        // The oldest throw goes first, so the history runs from old to new and never holds more
        // than 12 after a round.
        if (history.size() > keptResults) history.pop_front();

        const auto changeOf = [&](const Bet& bet) {
            const int factor = baucua::winFactor(static_cast<int>(bet.area), dice);
            // A factor of 2 turns a bet of 100 into a gain of 200; a factor of 0 loses the 100.
            return factor > 0 ? factor * bet.chips : -bet.chips;
        };
        // The dice have to be thrown by now, because changeOf reads them by reference.
        finishRound(changeOf, {{"dice1", dice[0]}, {"dice2", dice[1]}, {"dice3", dice[2]}});
    }

    std::deque<baucua::Dice> history;
};

// States the same payments that winFactor decides, in two languages, so both have to agree with
// it.
constexpr const char* bauCuaPage = R"(<h1>Lucky Dice</h1>
<p>The dealer shakes three dice. Choose a chip, tap the fields that you believe in, then press <b>Bet</b>.</p>
<ul>
<li>A face wins your bet once for each die that shows it: once, twice or three times.</li>
<li>A pair wins five times your bet if both its faces show.</li>
<li>A bet that wins also comes back. All others are lost.</li>
</ul>
<h1>ច្បាប់​លេង</h1>
<p>អ្នក​ចែក​ក្រឡុក​គ្រាប់​ឡុកឡាក់​បី។ ជ្រើស​ឈីប ចុច​លើ​ប្រអប់ រួច​ចុច <b>ភ្នាល់</b>។</p>
<ul>
<li>មុខ​មួយ ឈ្នះ​មួយ​ដង​សម្រាប់​គ្រាប់​នីមួយៗ​ដែល​ចេញ​មុខ​នោះ៖ មួយ ពីរ ឬ​បី​ដង។</li>
<li>មុខ​ពីរ ឈ្នះ​ប្រាំ​ដង បើ​ចេញ​ទាំង​ពីរ​មុខ។</li>
<li>ពេល​ឈ្នះ អ្នក​បាន​ប្រាក់​ភ្នាល់​មក​វិញ​ដែរ។</li>
</ul>
)";

}  // namespace

// The row by which the table is listed, with makeDealer tying it to the class above.
GameRules bauCuaRules() {
    return {.id = 8803,
            .seats = 12,
            .rounds = Rounds::open,
            .countdown = 0.7,
            .turnSeconds = 23,
            .rulePage = bauCuaPage,
            .make = makeDealer<BauCua>};
}

}  // namespace practice
