// What players ask of a table, and how it tells them things.
#include <algorithm>

#include "practice/table.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr size_t longestChatLine = 500;

// "*e1" to "*e15" are faces, "*f0" to "*f6" things to throw.
bool isSign(const std::string& sign) {
    // One or two characters follow the letter: "*e15" gives 15 and passes, "*e16" and "*f7" don't.
    if (sign.size() < 3 || sign.size() > 4 || sign[0] != '*') return false;
    const int number = std::atoi(sign.c_str() + 2);
    return sign[1] == 'e' ? number >= 1 && number <= 15 : sign[1] == 'f' && number >= 0 && number <= 6;
}

}  // namespace

void Table::hear(Person& person, const json::Value& request) {
    // The game comes first and can claim any message, even one that the table knows itself.
    if (game->answer(person, request)) return;
    const std::string name = json::text(request, "evt");
    if (name == "autoExit") return leave(person);
    if (name == "chattable") return hearChat(person, request);
    if (name == "tip") return tip(person);
    // In closed rounds only those who were dealt in may act. In open rounds anyone seated may,
    // because a bet can come at any time in the round. The sender must have a seat here.
    if (isRunning && (seatOf(person)->isPlaying || rules.rounds == Rounds::open)) game->act(person, request);
}

void Table::hearChat(const Person& person, const json::Value& request) {
    const std::string sign = json::text(request, "T"), line = json::text(request, "Data");
    const Person* const target = server.accounts.find(json::text(request, "NName"));
    // An empty line is only worth passing on with a valid sign. Beside real text, an unknown sign
    // is blanked below and the text still goes out.
    if (line.size() > longestChatLine || (line.empty() && !isSign(sign))) return;
    chat(person, line, isSign(sign) ? sign : "", target && seatOf(*target) ? target->name : "");
    // Whoever is talked to soon answers.
    talkTime = std::min(talkTime, server.now() + server.accounts.random(2000, 6000));
}

void Table::chat(const Person& person, const std::string& line, const std::string& sign,
                 const std::string& target) {
    tellAll(
        event("chattable").add("Name", person.name).add("NName", target).add("Data", line).add("T", sign));
}

// One stake, and never from what a round may cost him.
void Table::tip(Person& person) {
    // With a stake of 100 and 1000 as the least chips he needs 1100, so that 1000 are left after
    // the tip.
    if (person.chips < stake + leastChips()) return say(person, "You don't have enough chips.");
    Accounts::move(person.chips, server.accounts.house, stake);
    tellAll(event("tip").add("N", person.name).add("AGTip", stake));
}

void Table::tell(const Person& person, const json::Object& event) {
    server.tellTable(person, id, event.text());
}

void Table::tellAll(const json::Object& event) {
    // Written out once, since everyone at the table gets the same text.
    const std::string text = event.text();
    for (auto& seat : seats) server.tellTable(*seat.person, id, text);
}

void Table::say(const Person& person, const char* english) {
    Session* const session = server.sessionOf(person);
    // The words are chosen for the session, so someone without one, such as a bot, is told
    // nothing.
    if (session) server.tell(*session, event("10").add("Cmd", words(*session, english)).text());
}

}  // namespace practice
