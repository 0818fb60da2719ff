// The bots of a table come, talk and go, one at a time: each of these is a line in the player's chat.
#include <algorithm>

#include "practice/table.h"

namespace practice {

namespace {

constexpr double chatPause = 4;  // seconds between two of those lines

const std::vector<const char*> botLines = {"Hi all!",     "Good luck",      "Nice one",  "Oh no...",
                                           "Well played", "One more round", "So close!", "What luck!"};

bool looksLikeAnother(const Person& bot, const std::vector<Seat>& seats) {
    return std::ranges::any_of(seats, [&](const Seat& seat) {
        return seat.person->avatar == bot.avatar || seat.person->getDisplayName() == bot.getDisplayName();
    });
}

}  // namespace

// Nobody plays for what he wouldn't feel, unless no one else is free. If none has enough, the house helps.
Person* Table::anyBot() {
    Accounts& accounts = server.accounts;
    std::vector<Person*> free, able, fitting;
    for (auto& person : accounts.people) {
        if (person->isHuman || server.isSeatedOnEitherServer(*person)) continue;
        if (looksLikeAnother(*person, seats)) continue;
        free.push_back(person.get());
        if (person->chips < 2 * leastChips()) continue;
        able.push_back(person.get());
        if (person->chips < 2000 * stake) fitting.push_back(person.get());
    }
    if (!able.empty()) return accounts.any(fitting.empty() ? able : fitting);
    if (free.empty()) return nullptr;
    Person* const bot = accounts.any(free);
    const int64_t help = 3 * leastChips();
    accounts.house -= help;
    bot->chips += help;
    return bot;
}

void Table::fill(int people) {
    while (std::ssize(seats) < std::min(people, rules.seats)) {
        Person* const bot = anyBot();
        if (!bot || !join(*bot)) return;
    }
}

double Table::anyTime(double from, double to) const {
    return server.accounts.random(int(from * 1000), int(to * 1000)) / 1000.0;
}

void Table::invite(Person& person) {
    if (person.isHuman || server.isSeatedOnEitherServer(person)) return;
    later(server.accounts.random(2, 5), [this, &person] {
        if (!server.isSeatedOnEitherServer(person) && !looksLikeAnother(person, seats)) join(person);
    });
}

// The client holds events back while it shows a result, and would then show them all at once.
void Table::letBotCome() {
    if (server.now() < visitTime || server.now() < resultEndTime) return;
    visitTime = timeIn(chatPause) + server.accounts.random(0, 5000);
    const int sitting = static_cast<int>(seats.size());
    const int keptFree = hasHumans() ? 0 : 1;
    if (!password.empty() || sitting + keptFree >= rules.seats) return;
    if (sitting > 2 && server.accounts.random(1, 4 * sitting - 8) > 1) return;
    fill(sitting + 1);
    talkTime = std::max(talkTime, timeIn(chatPause));
}

void Table::letBotGo() {
    if (std::ssize(seats) <= std::max(2, rules.players)) return;
    Person& person = *server.accounts.any(seats).person;
    if (person.isHuman || server.accounts.random(1, 3) > 1) return;
    remove(person);
    visitTime = std::max(visitTime, timeIn(chatPause));
    talkTime = std::max(talkTime, timeIn(chatPause));
}

void Table::letBotTalk() {
    if (server.now() < talkTime || server.now() < resultEndTime || !server.isLively || seats.empty()) return;
    Accounts& accounts = server.accounts;
    talkTime = server.now() + accounts.random(20'000, 60'000);
    visitTime = std::max(visitTime, timeIn(chatPause));
    const Person &speaker = *accounts.any(seats).person, &other = *accounts.any(seats).person;
    if (speaker.isHuman) return;
    const int kind = accounts.random(1, 4);
    if (kind == 1 && &other != &speaker) {
        return chat(speaker, "", "*f" + std::to_string(accounts.random(0, 6)), other.name);
    }
    if (kind == 2) return chat(speaker, "", "*e" + std::to_string(accounts.random(1, 15)));
    const auto human = std::ranges::find_if(seats, [](const Seat& seat) { return seat.person->isHuman; });
    const Session* const listener = human == seats.end() ? nullptr : server.sessionOf(*human->person);
    const char* const line = accounts.any(botLines);
    chat(speaker, listener ? words(*listener, line) : line, "");
}

}  // namespace practice
