// Choosing a game, finding, making and joining tables, and inviting others.
#include <algorithm>

#include "practice/services/services.h"
#include "practice/table.h"
#include "practice/table/jackpot.h"

namespace json = engine::json;
using namespace io_protocol;

namespace practice {

namespace {

// stakesOf stops at this number, so a game has exactly eight bet levels, whatever its lowest
// stake.
constexpr size_t betLevelCount = 8;
// The 40 stands in for a game's own worst loss, in stakes, when gameRules knows nothing of the
// game.
constexpr int privateTablesFromVip = 1, otherGamesWorst = 40, mostBotsAtFirst = 5;

// From the game's lowest stake on: 100, 500, 1000, 5000...
std::vector<int64_t> stakesOf(int gameId) {
    // Null for a game without rules. Such a game still gets a list of stakes, from the default
    // GameRules, though findTable and makeTable open no table for it.
    const GameRules* const rules = gameRules(gameId);
    const int64_t lowest = rules ? rules->lowestStake : GameRules().lowestStake;
    std::vector<int64_t> stakes;
    // Tries 1, 5, 10, 50 and so on, and keeps what reaches the lowest stake. From 100 on that
    // gives 100, 500, 1000, 5000, 10,000, 50,000, 100,000 and 500,000.
    for (int64_t power = 1; stakes.size() < betLevelCount; power *= 10) {
        for (const int64_t stake : {power, 5 * power}) {
            // The count is checked here too, since the eighth level can be the first of a pair:
            // from 500 on it is 1,000,000, and 5,000,000 must stay out.
            if (stake >= lowest && stakes.size() < betLevelCount) stakes.push_back(stake);
        }
    }
    return stakes;
}

int64_t chipsFor(int gameId, int64_t stake) {
    const GameRules* const rules = gameRules(gameId);
    // Without rules, a stake of 1000 asks for 40 * 1000 = 40,000 chips.
    return stake * (rules ? rules->worst : otherGamesWorst);
}

bool isLevel(int gameId, int64_t stake) {
    // Stakes come from the request, so only an exact step of the game's ladder counts. Zero and
    // negative numbers are never on it.
    return std::ranges::count(stakesOf(gameId), stake) > 0;
}

bool hasSeatsForOthers(int gameId) {
    return gameRules(gameId) && gameRules(gameId)->seats > 1;
}

// A seat stays free.
void seatBots(Table& table) {
    // With four seats this is 3, and the draw is from 2 to 3. With two seats it is 1, and the
    // inner min lowers the other bound to 1 as well, so that the range isn't upside down.
    const int most = std::min(table.rules.seats - 1, mostBotsAtFirst);
    table.fill(table.server.accounts.random(std::min(2, most), most));
}

// How many play for a stake: those who are here, and the bots that nobody sees.
int playersAt(const GameServer& server, int gameId, int64_t stake) {
    // The invented part depends on the stake alone, so it doesn't jump between two requests. A
    // stake of 100 gives 40 - 2 * 3 - 0 = 34, and 500,000 gives 40 - 4 * 3 - 20 = 8. It can't fall
    // below 40 - 18 - 20 = 2.
    int players = static_cast<int>(40 - stake % 7 * 3 - std::min<int64_t>(stake / 20'000, 20));
    for (auto& table : server.tables) {
        // Tables with a password count here too, unlike in findTable.
        if (table->rules.id == gameId && table->stake == stake)
            players += static_cast<int>(table->seats.size());
    }
    return players;
}

// Takes the first table that fits and opens a new one if there is none. The table with the id in
// except is passed over, which lets a player ask for another one than he names.
Table* findTable(const Request& request, int gameId, int64_t stake, int except = 0) {
    for (auto& table : request.server.tables) {
        // A table with a password is never handed out here; one gets in only through seat with the
        // right password.
        const bool fits = table->rules.id == gameId && table->stake == stake && table->password.empty();
        if (fits && table->id != except && static_cast<int>(table->seats.size()) < table->rules.seats) {
            return table.get();
        }
    }
    // Callers pass the null on to seat, which turns it into a refusal.
    if (!gameRules(gameId)) return nullptr;
    Table& table = request.server.open(gameId, stake);
    if (request.server.hasDealer) seatBots(table);
    return &table;
}

// The highest level at which he can lose a few rounds and place many bets; at worst the lowest one.
int64_t bestStake(const Person& person, int gameId) {
    // This start value matters for a player who can't afford even the lowest level: he still gets
    // a stake, and joining the table decides about him.
    int64_t best = stakesOf(gameId).front();
    for (const int64_t stake : stakesOf(gameId)) {
        // Levels rise, so the last one that passes is the highest. If the worst loss is 40 stakes,
        // a stake of 1000 needs max(120,000, 100,000) = 120,000 chips; at 33 stakes or fewer, the
        // 100 bets decide.
        if (person.chips >= std::max(3 * chipsFor(gameId, stake), 100 * stake)) best = stake;
    }
    return best;
}

void selectGame(const Request& request) {
    // The session keeps the game, and requests such as playAtStake, makeTable and listVipRooms
    // rely on it instead of naming one. Signing in sets it as well.
    request.session.gameId = json::integer(request.json, "gameid");
    request.answer(
        json::Object().add("evt", "ltv").add("data", betLevels(request.server, request.session.gameId)));
}

void playNow(const Request& request) {
    // A game named in the request wins over the selected one, but the session's choice stays as it
    // was.
    const int gameId = json::integer(request.json, "gameid", request.session.gameId);
    seat(request, findTable(request, gameId, bestStake(request.person, gameId)));
}

void playAtStake(const Request& request) {
    const int64_t stake = json::int64(request.json, "M");
    // Otherwise findTable would open a table for whatever number was sent. The request gets no
    // answer.
    if (!isLevel(request.session.gameId, stake)) return;
    seat(request, findTable(request, request.session.gameId, stake, json::integer(request.json, "idtable")));
}

void checkPassword(const Request& request) {
    const int id = json::integer(request.json, "tableId");
    Table* const table = request.server.table(id);
    const bool isLocked = table && !table->password.empty();
    // This answer goes out before any seating, so the game knows whether to ask for a password
    // before a table opens.
    request.answer(json::Object().add("evt", "checkPass").add("checked", isLocked).add("tid", id));
    // An id without a table counts as not locked and ends in seat, which refuses the null.
    if (!isLocked) seat(request, table);
}

void joinFriend(const Request& request) {
    // No password is passed, so a friend's locked table is refused with code 2.
    seat(request, request.server.table(json::integer(request.json, "tableid")));
}

void makeTable(const Request& request) {
    const int64_t stake = json::int64(request.json, "M");
    const std::string password = json::text(request.json, "P");
    const int gameId = request.session.gameId;
    // Whoever already sits somewhere makes no second table. These cases end without an answer.
    if (!isLevel(gameId, stake) || !gameRules(gameId) || request.server.tableOf(request.person)) return;
    if (request.person.vip < privateTablesFromVip) {
        return request.say("Only members with a VIP level make tables.");
    }
    // Seating him at no table sends the usual refusal, and no empty table is left behind.
    if (request.person.chips < chipsFor(gameId, stake)) return seat(request, nullptr);
    Table& table = request.server.open(gameId, stake);
    // An empty password leaves the table open to everybody, and findTable may then give it to
    // others.
    table.password = password.substr(0, 10);
    // The request states the opposite of the field. If it says nothing, there is no limit.
    table.hasBetLimit = !json::boolean(request.json, "noLimited", true);
    // The table's own, shortened password is passed on. With the twelve characters he typed, seat
    // would compare twelve with ten and shut the maker out.
    seat(request, &table, table.password);
}

// A table where bots already play. It closes when nobody has come for a while.
Table& openRoom(GameServer& server, int gameId, int64_t stake) {
    Table& table = server.open(gameId, stake);
    // One minute, in milliseconds. listVipRooms extends it whenever the table is listed.
    table.openUntil = server.now() + 60'000;
    seatBots(table);
    return table;
}

void listVipRooms(const Request& request) {
    GameServer& server = request.server;
    const int gameId = request.session.gameId;
    std::vector<Table*> tables;
    for (const int64_t stake : stakesOf(gameId)) {
        // If the size is still the same after the search, this stake has no table yet.
        const size_t before = tables.size();
        for (auto& table : server.tables) {
            if (table->rules.id == gameId && table->stake == stake) tables.push_back(table.get());
        }
        // Of the usual steps these are 1000, 5000, 10,000 and 50,000. Other stakes are listed only
        // if a table already exists.
        const bool isVip = stake >= 1000 && stake <= 50'000;
        if (tables.size() == before && isVip && hasSeatsForOthers(gameId)) {
            tables.push_back(&openRoom(server, gameId, stake));
        }
    }
    // Older tables get a fresh minute too, so that a table doesn't run out while the player is
    // still choosing from this list.
    for (Table* const table : tables) table->openUntil = server.now() + 60'000;
    const auto rooms = listOf(tables, [](const Table* table) {
        json::Object room;
        room.add("id", table->id).add("N", "").add("mark", table->stake).add("minAgCon", table->leastChips());
        room.add("player", table->seats.size()).add("isPrivate", !table->password.empty());
        return room.text();
    });
    // Two names lead here, roomVip and privateRoom, so the answer repeats the one that was asked.
    request.answer(json::Object().add("evt", json::text(request.json, "evt")).add("data", rooms));
}

void listStakes(const Request& request) {
    const auto levels = listOf(stakesOf(request.session.gameId), [](int64_t stake) {
        return json::Object().add("M", stake).add("D", 0).text();
    });
    request.answer(json::Object().add("evt", "pctable").add("data", levels));
}

// At a table: whom to invite, or inviting one of them.
void invite(const Request& request) {
    Table* const table = request.server.tableOf(request.person);
    if (!table) return;
    Accounts& accounts = request.server.accounts;
    // With 1 the request names a guest; with anything else it asks for the list.
    if (json::integer(request.json, "T") == 1) {
        Person* const guest = accounts.find(json::integer(request.json, "OID"));
        if (!guest) return;
        // A bot has no phone to show an invitation on, so the table deals with it directly.
        if (!guest->isHuman) return table->invite(*guest);
        return request.server.tell(*guest, invitation(request.person, *table));
    }
    std::vector<const Person*> free;
    for (auto& person : accounts.people) {
        const bool isFree =
            person->chips >= table->leastChips() && !request.server.isSeatedOnEitherServer(*person);
        // Bots count as present at any time, people only while they have a session.
        const bool isHere = !person->isHuman || request.server.sessionOf(*person);
        if (isFree && isHere && free.size() < 20) free.push_back(person.get());
    }
    const auto people = listOf(free, [](const Person* person) {
        json::Object guest;
        guest.add("Avatar", person->avatar).add("N", person->name).add("displayName", person->displayName);
        return guest.add("Id", person->id).add("AG", person->chips).add("V", person->vip).text();
    });
    request.answer(json::Object().add("evt", "ivp").add("data", people));
}

void listSubRoom(const Request& request) {
    request.answer(json::Object().add("idevt", 600).add("tables", "[]").add("players", "[]"));
}

void signOut(const Request& request) {
    // In the middle of a round he may keep his seat after leave, as seat shows. The session lets
    // go of him all the same.
    if (Table* const table = request.server.tableOf(request.person)) table->leave(request.person);
    request.answer(json::Object().add("evt", "logout"));
    request.session.person = nullptr;
}

constexpr Service lobbyRows[] = {
    {"selectG2", selectGame},
    {"searchT", playNow},
    {"playnow", playAtStake},
    {"2", playAtStake},
    {"checkPass", checkPassword},
    {"8", joinFriend},
    {"1", makeTable},
    {"roomVip", listVipRooms},
    {"privateRoom", listVipRooms},
    {"pctable", listStakes},
    {"ivp", invite},
    {"600", listSubRoom},
    {"logout", signOut},
    {"updatejackpot", tellJackpot},
    {"jackpothistory", listJackpotWins},
};

}  // namespace

// The rows have static storage, so the span stays valid as long as the program runs.
std::span<const Service> lobbyServices() {
    return lobbyRows;
}

std::string betLevels(const GameServer& server, int gameId) {
    return listOf(stakesOf(gameId), [&](int64_t stake) {
        // Both "ag" and "minAgCon" carry this amount, the same one that makeTable asks for.
        const int64_t least = chipsFor(gameId, stake);
        json::Object level;
        level.add("mark", stake).add("ag", least).add("minAgCon", least).add("maxAgCon", 0).add("room", 0);
        return level.add("currplay", playersAt(server, gameId, stake)).text();
    });
}

int64_t leastChips(int gameId) {
    // stakesOf never returns an empty list, so front is sound. The free chips for those in need
    // use this as their limit.
    return chipsFor(gameId, stakesOf(gameId).front());
}

// Used for a player's invitation and for a bot's. "AG" is the stake of the table, while "AGU" is
// what the host owns.
std::string invitation(const Person& host, const Table& table) {
    json::Object event;
    event.add("evt", "ivp").add("N", host.name).add("displayName", host.displayName);
    return event.add("AG", table.stake).add("TID", table.id).add("AGU", host.chips).text();
}

void stepBots(GameServer& server) {
    const auto players = server.players();
    if (players.empty()) return;
    // Only a draw of 1 goes on to an invitation; 2 and 3 become a line in the chat.
    if (server.accounts.random(1, 3) > 1) return postBotChat(server);
    Session& session = *server.accounts.any(players);
    const Person& person = *session.person;
    // The bots invite nobody who sits at a table, has no VIP level, or has chosen a game without
    // seats for others.
    if (!hasSeatsForOthers(session.gameId) || server.tableOf(person) || !person.vip) return;
    const Table& table = openRoom(server, session.gameId, bestStake(person, session.gameId));
    // The first bot at the new table acts as host. Without one there would be no front to read.
    if (!table.seats.empty()) server.tell(session, invitation(*table.seats.front().person, table));
}

// Requests for a seat end here. Code 1 means no table, a full server or a failed join, 2 a wrong
// password, and 3 that he can't leave his present table yet.
void seat(const Request& request, Table* table, const std::string& password) {
    GameServer& server = request.server;
    const auto refuse = [&](int code) {
        server.send(request.session,
                    wire::make<JoinResponsePacket>(table ? table->id : 0, int8_t{-1}, 1, code));
    };
    if (Table* const present = server.tableOf(request.person)) {
        // Coming back to his own table needs no password, so this stands before the comparison.
        if (present == table) return table->welcomeBack(request.person);
        present->leave(request.person);
        // Asked again because leave doesn't free the seat at once during a round, and nobody may
        // sit at two tables.
        if (server.tableOf(request.person)) return refuse(3);  // in the middle of a round
    }
    if (!table || server.isFull) return refuse(1);
    // The match is exact: a table without a password takes only an empty one.
    if (table->password != password) return refuse(2);
    if (!table->join(request.person)) refuse(1);
}

}  // namespace practice
