// Who plays here and what they own. Servers and tables share one set of accounts; what a client claims about
// itself never gets in. A member that is to outlast the process has a line in storage/durable.h.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <random>
#include <string>
#include <vector>

namespace practice {

class AccountsFile;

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
    bool isDeletedByFrom = false, isDeletedByTo = false;  // each deletes only his own copy
};

struct ChatLine {  // in the world chat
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
    std::string name, displayName, passwordHash;
    std::string networkId;  // of one who signs in through a social network
    bool isHuman = false;
    int avatar = 1, vip = 0, vipPoints = 0;
    int64_t chips = 0, safe = 0, gift = 0;  // at hand, in the bank, waiting to be taken
    int64_t onTable = 0;  // his bets that aren't settled and his stack: they come back if the servers end
    std::map<int, FreeSpins> freeSpins;  // by game id
    std::map<int, int64_t> winnings;     // of this week, by game id; losses don't count
    std::string status, mobile;
    int visits = 0, rounds = 0;

    // Dates are days since 1970, in local time.
    int lastDate = 0;                     // on which he was here: today, while he is
    int bonusDate = 0;                    // on which he last took the daily bonus
    int bonusDay = 1, bonusesOnline = 0;  // of the week; taken today
    int64_t bonusTime = 0;                // when the next one for being online is due
    std::vector<std::string> usedCodes, usedPurchases;
    std::vector<Mail> mails;
    std::vector<int> friends;
    std::vector<Payout> payouts;

    const std::string& getDisplayName() const { return displayName.empty() ? name : displayName; }
    bool hasPassword(const std::string& password) const;
};

// What is kept of a token or a proof of purchase, to know it again.
std::string digest(const std::string& secret);

class Accounts {
public:
    explicit Accounts(unsigned seed = 1);
    ~Accounts();

    // Takes over what the file holds, and keeps the accounts there from now on. Without one they last as long
    // as this object.
    void useFile(const std::string& path);
    void save();  // all changes since the last time, as one transaction; throws if that fails

    std::vector<std::unique_ptr<Person>> people;
    std::vector<Message> messages;
    std::vector<ChatLine> worldChat;  // oldest first
    std::vector<Transfer> transfers;
    int week = 0;  // that the leaderboards count, since 1970

    int64_t house = 0;  // what it has won at the tables; it pays on credit, so this may be below 0
    int64_t jackpot = 5'000'000;
    std::vector<JackpotWin> jackpotWins;  // oldest first
    int64_t totalChips() const;           // in all pockets: nothing that happens at a table changes it

    Person* find(const std::string& name) const;  // by login name, whatever the case
    Person* find(int id) const;
    Person& open(const std::string& name, const std::string& password);
    void setPassword(Person& person, const std::string& password) const;
    // Takes chips out of one pocket and puts them into another, as far as there are any; gives back how many.
    static int64_t move(int64_t& from, int64_t& to, int64_t chips);

    int lastId = 2000;  // the bots have those below
    int newId() { return ++lastId; }

    // Chance, apart from that of the game.
    std::mt19937 generator;
    int random(int from, int to);  // both included
    template <class T>
    const T& any(const std::vector<T>& items) {
        return items[static_cast<size_t>(random(0, static_cast<int>(items.size()) - 1))];
    }

private:
    void restoreBots();

    std::unique_ptr<AccountsFile> file;
};

}  // namespace practice
