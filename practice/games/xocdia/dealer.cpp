// The dealer of the four-coin table.
#include "games/xocdia/rules.h"
#include "practice/table/dice_game.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr double resultSeconds = 9.8;
constexpr size_t keptResults = 200;
// The index runs from 0 to coinCount, so there has to be an entry for each count: two white coins
// give code 1.
constexpr int resultCodes[] = {3, 5, 1, 4, 6};  // by the number of white coins

// A round is settled in bettingClosed: it draws the coins, adds the outcome to the history and
// hands finishRound a function that works out each bet. Bets carry an area that counts from 1,
// while doors count from 0, hence the steps by one in both directions.
class XocDia : public DiceGame {
public:
    explicit XocDia(Table& table) : DiceGame(table, xocdia::doorCount, resultSeconds) {}

    void describeTable(json::Object& facts, const Person& viewer) const override {
        DiceGame::describeTable(facts, viewer);
        facts.add("H", history);
    }
    void describeSeat(json::Object& record, const Seat& seat, const Person&) const override {
        // The lambda returns by value, so each record is moved out of its temporary before that is
        // gone.
        record.add("Arr", arrayOf(betsOf(*seat.person), [](const Bet& bet) {
                       return std::move(json::Object().add("N", bet.area).add("M", bet.chips));
                   }));
    }

private:
    // Nobody bets on even and odd at once: a bot stays with his side, and now and then tries a side door.
    Bets chooseBets(const Person& bot) override {
        Bets bets = HouseGame::chooseBets(bot);
        const auto isSide = [](const Bet& bet) { return bet.area - 1 > xocdia::odd; };
        Accounts& accounts = table.server.accounts;
        // A side door stays if the draw isn't 0. Otherwise the first bet goes to even or odd by
        // chance, and the loop below then moves it to the side that this bot has already bet on.
        if (isSide(bets.front()) && accounts.random(0, 1)) return bets;
        bets.front().area = accounts.random(xocdia::even, xocdia::odd) + 1;
        for (auto& earlier : betsOf(bot)) {
            if (!isSide(earlier)) bets.front().area = earlier.area;
        }
        return bets;
    }

    // A coin is drawn as 1 for white, 0 for black.
    void bettingClosed() override {
        int whites = 0;
        for (int coin = 0; coin < xocdia::coinCount; ++coin) whites += table.draw(0, 1);
        const int code = resultCodes[whites];
        history += std::to_string(static_cast<int>(xocdia::parityOf(code)));
        // Each round adds one digit, so erasing the first character drops just the oldest round.
        if (history.size() > keptResults) history.erase(0, 1);

        // The change in chips for one bet: a lost bet of 50 gives -50, a winning one whatever
        // payout says.
        const auto changeOf = [=](const Bet& bet) {
            const int door = static_cast<int>(bet.area) - 1;
            return xocdia::wins(door, code) ? xocdia::payout(door, bet.chips) : -bet.chips;
        };
        finishRound(changeOf, {{"result", code}});
    }

    std::string history;
};

// The odds are only text here. The chips follow xocdia::payout, so both languages have to be kept
// in step with it.
constexpr const char* xocDiaPage = R"(<h1>Odd &amp; Even</h1>
<p>The dealer shakes four coins, white on one side and black on the other. Choose a chip; each tap on a field
bets it at once.</p>
<ul>
<li><b>Even</b> (0, 2 or 4 white coins) and <b>Odd</b> (1 or 3) win your bet once.</li>
<li>Three of one colour and one of the other win 3.5 times your bet.</li>
<li>Four of one colour win 14 times your bet.</li>
<li>A bet that wins also comes back. All others are lost.</li>
</ul>
<h1>ច្បាប់​លេង</h1>
<p>អ្នក​ចែក​ក្រឡុក​កាក់​បួន ដែល​ម្ខាង​ស ម្ខាង​ខ្មៅ។ ជ្រើស​ឈីប រួច​ចុច​លើ​ប្រអប់ ដើម្បី​ភ្នាល់​ភ្លាម។</p>
<ul>
<li><b>គូ</b> (កាក់​ស 0, 2 ឬ 4) និង <b>សេស</b> (1 ឬ 3) ឈ្នះ​មួយ​ដង។</li>
<li>ពណ៌​ដូច​គ្នា​បី និង​ពណ៌​ផ្សេង​មួយ ឈ្នះ 3.5 ដង។</li>
<li>ពណ៌​ដូច​គ្នា​ទាំង​បួន ឈ្នះ 14 ដង។</li>
<li>ពេល​ឈ្នះ អ្នក​បាន​ប្រាក់​ភ្នាល់​មក​វិញ​ដែរ។</li>
</ul>
)";

}  // namespace

GameRules xocDiaRules() {
    return {.id = 8813,
            .seats = 9,
            .rounds = Rounds::open,
            .countdown = 1.2,
            .turnSeconds = 25,
            .rulePage = xocDiaPage,
            .make = makeDealer<XocDia>};
}

}  // namespace practice
