// What players ask of a game server outside the tables. Each file answers some of the requests, a line in
// its table for each.
#pragma once

#include <span>

#include "practice/server.h"
#include "practice/words.h"

namespace practice {

struct Request {
    GameServer& server;
    Session& session;
    Person& person;
    const engine::json::Value& json;

    void answer(const engine::json::Object& event) const { server.tell(session, event.text()); }
    const char* words(const char* english) const { return practice::words(session, english); }
    void say(const char* english) const {  // a line that the game shows
        answer(engine::json::Object().add("evt", "10").add("Cmd", words(english)));
    }
};

struct Service {
    std::string_view name;  // "evt" or "idevt"
    void (*answer)(const Request& request);
};
std::span<const Service> lobbyServices();
std::span<const Service> accountServices();
std::span<const Service> transferServices();
std::span<const Service> leaderboardServices();
std::span<const Service> socialServices();
std::span<const Service> rewardServices();
std::span<const Service> purchaseServices();

// [{...}, {...}] of whatever is listed, as text.
template <class Items, class ToText>
std::string listOf(const Items& items, ToText toText) {
    std::string text;
    for (auto& item : items) text += (text.empty() ? "" : ",") + toText(item);
    return "[" + text + "]";
}

// --- What signing in and the tables share with the services
void signIn(GameServer& server, Session& session, const io_protocol::LoginRequestPacket& request);
bool isGuestName(const std::string& name);
bool isReservedName(const std::string& name);  // the administrator's: no player gets it
void tellBalance(const Request& request);
// On a new date, resets what is counted by the day. It runs before each of his requests.
void startDay(Person& person, int64_t now);
// In a new week, pays the prizes of the leaderboards and empties them.
void startWeek(Accounts& accounts, int64_t now);
int64_t dailyBonus(const Person& person);  // that waits for him, or 0
std::string dailyBonusList();
// Gives the first VIP level to one who has finished a round. Returns the chips that he is to get with it.
int64_t promote(Person& person);
void stepPromotion(GameServer& server, Session& session);
std::string betLevels(const GameServer& server, int gameId);
int64_t leastChips(int gameId);  // for the lowest level
std::string invitation(const Person& host, const Table& table);
// One of the bots says something to everybody, or invites a player who sits nowhere.
void stepBots(GameServer& server);
void listFriends(GameServer& server, Session& session);
void postBotChat(GameServer& server);  // in the world chat
// Gives him a seat at the table, or says that there is none.
void seat(const Request& request, Table* table, const std::string& password = "");

}  // namespace practice
