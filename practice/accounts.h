// Who plays here and what they own. Servers and tables share one set of accounts; what a client claims about
// itself never gets in.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <random>
#include <string>
#include <vector>

namespace practice {

struct Mail {  // from the operator, with or without chips
    int id = 0;
    std::string text;
    int64_t chips = 0, time = 0;
    bool isRead = false;
};

struct Message {  // from one player to another
    int id = 0, from = 0, to = 0;
    std::string text;
    int64_t time = 0;
    bool isRead = false;
};

struct Remark {  // to everybody
    int from = 0;
    std::string text;
    int64_t time = 0;
};

struct Transfer {
    int from = 0, to = 0;
    int64_t chips = 0, arrived = 0, time = 0;
};

struct Payout {  // chips that a player wants as money
    int id = 0;
    std::string account;
    double money = 0;
    int64_t chips = 0, time = 0;
    bool isRefused = false;
};

struct FreeSpins {  // won at a slot machine, and not played yet
    int count = 0;
    int64_t bet = 0;  // on each line, of the spin that won them
};

struct JackpotWin {
    int person = 0;
    int64_t stake = 0, chips = 0, time = 0;
};

struct Person {
    int id = 0;
    std::string name, displayName, password;
    bool isHuman = false;
    int avatar = 1, vip = 0, vipPoints = 0;
    int64_t chips = 0, safe = 0, gift = 0;  // at hand, in the bank, waiting to be taken
    int64_t onTable = 0;  // his bets that aren't settled and his stack: they come back if the servers end
    std::map<int, FreeSpins> freeSpins;  // by game id
    std::string status, mobile;
    int visits = 0, rounds = 0;

    int bonusDay = 1, bonusesOnline = 0;  // of the week; taken today
    bool hasBonus = false;                // that of today waits
    int64_t bonusTime = 0;                // when the next one for being online is due
    std::vector<std::string> usedCodes, usedPurchases;
    std::vector<Mail> letters;
    std::vector<int> friends;
    std::vector<Payout> payouts;

    const std::string& getDisplayName() const { return displayName.empty() ? name : displayName; }
};

class Accounts {
public:
    explicit Accounts(unsigned seed = 1);

    std::vector<std::unique_ptr<Person>> people;
    std::vector<Message> messages;
    std::vector<Remark> remarks;
    std::vector<Transfer> transfers;

    int64_t house = 0;  // what it has won at the tables; it pays on credit, so this may be below 0
    int64_t jackpot = 5'000'000;
    std::vector<JackpotWin> jackpotWins;  // oldest first
    int64_t totalChips() const;           // in all pockets: nothing that happens at a table changes it

    Person* find(const std::string& name) const;  // by login name, whatever the case
    Person* find(int id) const;
    Person& open(const std::string& name, const std::string& password);
    // Takes chips out of one pocket and puts them into another, as far as there are any; gives back how many.
    static int64_t move(int64_t& from, int64_t& to, int64_t chips);

    int newId() { return ++lastId; }

    // Chance, apart from that of the game.
    std::mt19937 generator;
    int random(int from, int to);  // both included
    template <class T>
    const T& any(const std::vector<T>& items) {
        return items[static_cast<size_t>(random(0, static_cast<int>(items.size()) - 1))];
    }

private:
    int lastId = 1000;
};

}  // namespace practice
