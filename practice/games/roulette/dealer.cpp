// Roulette. The client shows no clock, so the betting is long, and ends when the players ask for the spin.
#include <algorithm>
#include <set>

#include "practice/games/roulette/rules.h"
#include "practice/table/house_game.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr int bettingSeconds = 60, resultSeconds = 24;
constexpr int firstBetSeconds = 20;  // for so long, nobody's spin shuts out a player who has yet to bet
constexpr int mostStakesOnPlace = 200;
constexpr int outsideBetCount = 12;  // the last of `allBets`

class Roulette : public HouseGame {
public:
    explicit Roulette(Table& table)
        : HouseGame(table,
                    {.areas = roulette::allBets(),
                     .bettingSeconds = bettingSeconds,
                     .mostOnArea = mostStakesOnPlace,
                     .mostInRound = mostStakesOnPlace * static_cast<int>(roulette::allBets().size())}) {}

private:
    // --- Requests

    void act(Person& person, const json::Value& request) override {
        const std::string name = json::text(request, "evt");
        if (name == "make_bet") placeBets(person, readBets(json::parse(json::text(request, "data"))));
        if (name == "spin" && isBetting()) askForSpin(person);
    }

    // Only the numbers count, not the type that a bet claims.
    Bets readBets(const json::Value& list) const {
        Bets bets;
        if (json::size(list) > terms.areas.size()) return bets;
        for (auto& bet : json::elements(list)) {
            std::vector<int> numbers;
            for (auto& number : json::array(bet, "numArr")) numbers.push_back(json::asInt(number, -1));
            bets.push_back({roulette::pocketsOf(numbers), json::int64(bet, "betAmount")});
        }
        return bets;
    }

    // Chips that he has laid but not sent would be swept off the board, so he is reminded.
    void askForSpin(const Person& person) {
        if (betsOf(person).empty()) return table.say(person, "Lay your chips and press Bet first.");
        ready.insert(person.id);
        if (!isAnybodyAwaited()) return closeBetting();
        table.say(person, "The wheel spins when the other players are ready.");
    }

    bool isAnybodyAwaited() const {
        const bool isEarly = millisecondsLeft() > (bettingSeconds - firstBetSeconds) * 1000;
        return std::ranges::any_of(table.seats, [&](const Seat& seat) {
            const Person& person = *seat.person;
            return person.isHuman && table.isHere(person) && !ready.contains(person.id) &&
                   (seat.isPlaying || isEarly);
        });
    }

    // Who is awaited may leave, lose his link or let his time pass.
    void spinWhenReady() {
        if (!ready.empty() && !isAnybodyAwaited()) return closeBetting();
        table.after(1, [this] { spinWhenReady(); });
    }

    // --- The round

    void bettingOpened() override {
        ready.clear();
        spinWhenReady();
        table.tellAll(event("timeToStart").add("data", std::to_string(bettingSeconds)));
    }

    void betsPlaced(const Person& person, const Bets& bets) override {
        table.tellAll(betEvent(person, bets));
    }

    static json::Object betEvent(const Person& person, const Bets& bets) {
        int64_t total = 0;
        for (auto& bet : bets) total += bet.chips;
        const auto describe = [](const Bet& bet) {
            json::Object record;
            record.add("betType", roulette::betTypeOf(bet.area)).add("betAmount", bet.chips);
            return std::move(record.add("numArr", roulette::numbersIn(bet.area)));
        };
        return std::move(
            event("make_bet", arrayOf(bets, describe)).add("playerId", person.id).add("totalBet", total));
    }

    // Every seat is listed. "agWin" is all that comes back, the winning chips included.
    void bettingClosed() override {
        const int number = table.draw(0, roulette::highestNumber);
        const auto results =
            settleBets([number](const Bet& bet) { return roulette::changeOf(bet.area, bet.chips, number); });
        const auto describe = [&results](const Seat& seat) {
            const auto found = std::ranges::find(results, seat.person, &Result::person);
            const Result result = found == results.end() ? Result{seat.person, 0, 0} : *found;
            json::Object record;
            record.add("playerId", seat.person->id).add("agWin", result.staked + result.change);
            return std::move(record.add("agBet", result.staked).add("ag", seat.person->chips));
        };
        table.tellAll(event("finish", arrayOf(table.seats, describe)).add("result", number));
        table.finish(resultSeconds);
    }

    // Mostly a few stakes on an outside bet, now and then one among the numbers.
    Bets chooseBets(const Person& bot) override {
        Accounts& accounts = table.server.accounts;
        const int count = static_cast<int>(terms.areas.size());
        const bool isInside = accounts.random(1, 3) == 1;
        const int place = accounts.random(isInside ? 0 : count - outsideBetCount, count - 1);
        const int stakes = isInside ? 1 : accounts.random(1, 5);
        return {{terms.areas[place], std::min(stakes * table.stake, bot.chips)}};
    }

    // --- Coming back. The snapshot has no place for bets: it tells a player's balance as it was before them,
    // and they are confirmed to him once more.

    void describeTable(json::Object& facts, const Person&) const override {
        facts.add("S", isBetting() ? 1 : 0).add("T", millisecondsLeft() / 1000);
    }

    void describeSeat(json::Object& record, const Seat& seat, const Person& viewer) const override {
        if (seat.person == &viewer) record.add("AG", viewer.chips + seat.chips);
    }

    void arrived(Person& person) override {
        if (const Bets bets = betsOf(person); !bets.empty()) table.tell(person, betEvent(person, bets));
    }

    std::set<int> ready;  // the ids of who has asked for the spin
};

constexpr const char* roulettePage = R"(<h1>Roulette</h1>
<p>Lay chips on the board, press Bet, then Spin. A bet wins if it covers the number on which the ball stops.</p>
<ul>
<li>One number pays 35 : 1, two 17 : 1, three 11 : 1, four 8 : 1, six 5 : 1.</li>
<li>A dozen or a row of twelve pays 2 : 1.</li>
<li>Red, black, even, odd, 1 - 18 and 19 - 36 pay 1 : 1. They lose on 0.</li>
</ul>
<h1>រ៉ូឡែត</h1>
<p>ដាក់​ឈីប​លើ​តារាង ចុច​ភ្នាល់ រួច​ចុច​បង្វិល។ ការ​ភ្នាល់​ឈ្នះ បើ​មាន​លេខ​ដែល​បាល់​ឈប់។</p>
<ul>
<li>លេខ​មួយ​សង 35 : 1 ពីរ 17 : 1 បី 11 : 1 បួន 8 : 1 ប្រាំមួយ 5 : 1។</li>
<li>ដប់ពីរ​លេខ​សង 2 : 1។</li>
<li>ក្រហម ខ្មៅ គូ សេស 1 - 18 និង 19 - 36 សង 1 : 1។ ចេញ​លេខ 0 ចាញ់។</li>
</ul>
)";

}  // namespace

GameRules rouletteRules() {
    return {.id = 1111,
            .seats = 5,
            .rounds = Rounds::open,
            .countdown = 1,
            .turnSeconds = bettingSeconds,
            .rulePage = roulettePage,
            .make = makeDealer<Roulette>};
}

}  // namespace practice
