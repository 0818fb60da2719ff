// Who is richest, and who has won most at each game in this week.
#include <algorithm>

#include "practice/leaderboard_prizes.h"
#include "practice/services/services.h"
#include "practice/table.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr size_t listedRanks = 20;
constexpr int64_t dayLength = 86'400'000, weekLength = 7 * dayLength;
// 1 January 1970 was a Thursday, so the first Monday came four days later.
constexpr int64_t firstMonday = 4 * dayLength;  // of 1970; weeks go by UTC
constexpr int64_t bestBotWinnings = 400'000;

struct Standing {
    Person* person;
    int64_t chips;
};

// Bots also play while nobody watches. What that brings them differs by game and week; most get little.
int64_t unseenWinnings(const Person& bot, int gameId, int week) {
    // The same bot, game and week give the same number each time, so the list doesn't jump between
    // two requests and nothing needs to be stored.
    std::seed_seq seed{bot.id, gameId, week};
    uint32_t number = 0;
    seed.generate(&number, &number + 1);
    const double luck = number / double(UINT32_MAX);
    // The fourth power keeps most results low: luck 0.5 gives 25,000, and only 1 gives the full
    // 400,000. The integer division then rounds down to a multiple of 50, so 3240 becomes 3200.
    return static_cast<int64_t>(luck * luck * luck * luck * bestBotWinnings) / 50 * 50;
}

// Of everybody, the best first.
template <class ChipsOf>
std::vector<Standing> ranked(const Accounts& accounts, ChipsOf chipsOf) {
    std::vector<Standing> standings;
    for (auto& person : accounts.people) standings.push_back({person.get(), chipsOf(*person)});
    // Stable, so people with equal chips keep the order of the accounts and don't swap places
    // between requests.
    std::ranges::stable_sort(standings, std::greater(), &Standing::chips);
    return standings;
}

std::vector<Standing> standingsAt(const Accounts& accounts, int gameId) {
    return ranked(accounts, [&](const Person& person) {
        const auto won = person.winnings.find(gameId);
        // A human has only what he won at the tables; a bot's invented winnings come on top of its
        // real ones.
        return (won == person.winnings.end() ? 0 : won->second) +
               (person.isHuman ? 0 : unseenWinnings(person, gameId, accounts.week));
    });
}

json::Object describe(const Standing& standing, int gameId) {
    const Person& person = *standing.person;
    json::Object row;
    row.add("N", person.getDisplayName()).add("NLQ", "").add("Id", person.id).add("Av", person.avatar);
    row.add("V", person.vip).add("M", standing.chips).add("Gameid", gameId);
    return row;
}

void listRichest(const Request& request) {
    auto standings = ranked(request.server.accounts, [](const Person& person) { return person.chips; });
    standings.resize(std::min(standings.size(), listedRanks));
    const auto list = listOf(standings, [&](const Standing& standing) {
        return describe(standing, request.session.gameId).add("Faid", 0).text();
    });
    // Two requests share this function, so the answer repeats the name that was asked for.
    request.answer(json::Object().add("evt", json::text(request.json, "evt")).add("data", list));
}

// The best, and the one who asks wherever he stands. His row tells when the week ends.
void listWinners(const Request& request) {
    const Accounts& accounts = request.server.accounts;
    const int gameId = json::integer(request.json, "Gameid");
    // Week 0 starts on the first Monday and ends seven days later, when week 1 begins.
    const int64_t weekEnd = firstMonday + (accounts.week + 1) * weekLength;
    std::vector<std::string> rows;
    int rank = 0;
    for (auto& standing : standingsAt(accounts, gameId)) {
        ++rank;
        const bool isHis = standing.person == &request.person;
        // Goes on instead of stopping, because the one who asks may come further down. At rank 57
        // he is the 21st row, with 57 as "R".
        if (!isHis && rows.size() >= listedRanks) continue;
        rows.push_back(describe(standing, gameId).add("R", rank).add("timeEnd", isHis ? weekEnd : 0).text());
    }
    request.answer(
        json::Object().add("evt", "topgamer_new").add("list", json::parse(listOf(rows, std::identity()))));
}

void payPrizes(Accounts& accounts, int gameId) {
    const auto standings = standingsAt(accounts, gameId);
    for (size_t i = 0; i < std::size(leaderboardPrizes); ++i) {
        // A bot keeps its place, and the prize for that place goes to nobody; the next human
        // doesn't move up.
        if (standings[i].person->isHuman) standings[i].person->gift += leaderboardPrizes[i];
    }
}

constexpr Service leaderboardRows[] = {
    {"toprich", listRichest},
    {"topfamous", listRichest},
    {"topgamer_new", listWinners},
};

}  // namespace

std::span<const Service> leaderboardServices() {
    return leaderboardRows;
}

void startWeek(Accounts& accounts, int64_t now) {
    // On day 20 after the start of 1970 this is (20 - 4) / 7, week 2.
    const int week = static_cast<int>((now - firstMonday) / weekLength);
    // Both game servers call this in each step; the first to see the new week does the work, and
    // the other returns here. A clock that goes back changes nothing.
    if (week <= accounts.week) return;
    // The order matters: prizes need the old winnings and the old week, from which the bots' share
    // is reckoned. If several weeks have passed, prizes are paid once, for the week last noted.
    for (auto& game : allRules()) payPrizes(accounts, game.id);
    for (auto& person : accounts.people) person->winnings.clear();
    accounts.week = week;
}

}  // namespace practice
