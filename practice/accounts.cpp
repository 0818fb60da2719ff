/*
 * Fills the practice world with bots, adds human accounts, and keeps the chips of both in balance.
 * The constructor puts the bots at the front of people, in the order of their list; restoreBots
 * and open find them there by index, so nothing may be inserted before them or reordered. With
 * useFile the accounts also go to disk, at each save.
 */
#include "practice/accounts.h"

#include <sodium.h>

#include <algorithm>
#include <stdexcept>

#include "core/StringUtil.h"
#include "practice/storage/accounts_file.h"

namespace practice {

namespace {

// Who can be met here: name, avatar, VIP level, chips in thousands. Avatars 2, 4, 6 and 8 are women, 7 is an
// old man. A bot's place in this list is his id in the file, so new ones go to the end.
struct Bot {
    const char* name;
    int avatar, vip, thousands;
};
constexpr Bot bots[] = {
    {"Sokha", 1, 3, 480},      {"Dara", 3, 2, 95},      {"Linh", 4, 5, 1250},    {"Bopha", 2, 1, 60},
    {"Minh", 5, 4, 730},       {"Chantha", 8, 2, 140},  {"Rithy", 10, 6, 2900},  {"Mai", 6, 1, 45},
    {"Veasna", 9, 3, 310},     {"Tuan", 3, 7, 5400},    {"Sreymom", 2, 2, 120},  {"Kosal", 10, 1, 72},
    {"Hoa", 6, 3, 260},        {"Vannak", 7, 8, 12800}, {"Thida", 4, 4, 610},    {"Bao", 1, 2, 155},
    {"Ratana", 8, 5, 1720},    {"Piseth", 9, 1, 38},    {"Lan", 2, 6, 3300},     {"Samnang", 7, 3, 405},
    {"Huy", 5, 2, 99},         {"Kunthea", 4, 1, 54},   {"Phirun", 1, 9, 31000}, {"Trang", 6, 2, 180},
    {"Sovann", 10, 4, 840},    {"Nary", 8, 3, 275},     {"Khanh", 9, 5, 1490},   {"Makara", 7, 2, 110},
    {"Sopheap", 6, 10, 88000}, {"Duc", 5, 1, 66},       {"Chenda", 2, 4, 560},   {"Visal", 3, 3, 350},
};
// The 32 bots get 1001 to 1032. People get theirs from 2001 on, so the list has room for 1000.
constexpr int firstBotId = 1001;

constexpr int64_t newcomersChips = 15000;

void describeBot(Person& person, size_t index) {
    const Bot& bot = bots[index];
    person.id = firstBotId + static_cast<int>(index);
    person.name = person.displayName = bot.name;
    std::transform(person.name.begin(), person.name.end(), person.name.begin(), ::tolower);
    // The login name is made from the display name and the id: Sokha, 1001, becomes "sokha1".
    person.name += std::to_string(person.id % 100);
    person.avatar = bot.avatar;
    person.vip = bot.vip;
}

}  // namespace

bool Person::hasPassword(const std::string& password) const {
    // Without a hash, as for a bot, no password fits. The hash string carries its own salt and
    // cost, so those made with and without a file are both checked here.
    return !passwordHash.empty() &&
           crypto_pwhash_str_verify(passwordHash.c_str(), password.data(), password.size()) == 0;
}

std::string digest(const std::string& secret) {
    unsigned char hash[crypto_generichash_BYTES_MIN];
    // No key and no salt: the same secret must give the same 32 hex digits each time, or it
    // wouldn't be known again.
    crypto_generichash(hash, sizeof hash, reinterpret_cast<const unsigned char*>(secret.data()),
                       secret.size(), nullptr, 0);
    char hex[2 * sizeof hash + 1];
    return sodium_bin2hex(hex, sizeof hex, hash, sizeof hash);
}

Accounts::Accounts(unsigned seed) : generator(seed) {
    // Must come before any other call to libsodium. A repeated start returns 1, which is fine;
    // only a negative result is a failure.
    if (sodium_init() < 0) throw std::runtime_error("libsodium doesn't start");
    for (size_t i = 0; i < std::size(bots); ++i) {
        auto& person = *people.emplace_back(std::make_unique<Person>());
        describeBot(person, i);
        person.chips = bots[i].thousands * 1000LL + random(0, 999);
    }
}

// Stands here because the header only declares AccountsFile, and unique_ptr needs the whole type
// to delete it.
Accounts::~Accounts() = default;

void Accounts::useFile(const std::string& path) {
    file = std::make_unique<AccountsFile>(path);
    file->load(*this);
    for (auto& person : people) move(person->onTable, person->chips, person->onTable);  // no table lasts
    // Comes after the stakes are back, or chips left on a table would count as lost and the house
    // would pay for them.
    restoreBots();
}

// The list above says who they are. The house gives back to each what he has lost, if that is more than half,
// so that every stake keeps its players.
void Accounts::restoreBots() {
    for (size_t i = 0; i < std::size(bots); ++i) {
        Person& person = *people[i];
        describeBot(person, i);
        const int64_t lost = bots[i].thousands * 1000LL - person.chips;
        // Dara starts with 95,000. At 47,500 he gets nothing; at 40,000 he has lost 55,000, gets
        // that back, and the house goes down by as much, so totalChips stays the same.
        if (lost <= person.chips) continue;
        person.chips += lost;
        house -= lost;
    }
}

void Accounts::save() {
    if (file) file->save(*this);
}

// The pointer stays good while people grows, since the vector holds only pointers to the accounts.
Person* Accounts::find(const std::string& name) const {
    const std::string wanted = StringUtil::upperStr(name);
    for (auto& person : people) {
        if (StringUtil::upperStr(person->name) == wanted) return person.get();
    }
    return nullptr;
}

Person* Accounts::find(int id) const {
    for (auto& person : people) {
        if (person->id == id) return person.get();
    }
    return nullptr;
}

Person& Accounts::open(const std::string& name, const std::string& password) {
    auto opened = std::make_unique<Person>();
    setPassword(*opened, password);  // if that fails, there is no account
    auto& person = *people.emplace_back(std::move(opened));
    person.id = newId();
    person.name = name;
    person.isHuman = true;
    person.avatar = random(1, 9);
    person.chips = newcomersChips;
    // Bots 0, 7, 14 and 21, so the list needs at least 22.
    for (int i = 0; i < 4; ++i) person.friends.push_back(people[static_cast<size_t>(7 * i)]->id);
    return person;
}

// Only a hash that goes into a file needs to be slow to guess.
void Accounts::setPassword(Person& person, const std::string& password) const {
    const auto passes = file ? crypto_pwhash_OPSLIMIT_INTERACTIVE : crypto_pwhash_OPSLIMIT_MIN;
    const size_t memory = file ? crypto_pwhash_MEMLIMIT_INTERACTIVE : crypto_pwhash_MEMLIMIT_MIN;
    char hash[crypto_pwhash_STRBYTES];
    // If this throws, the person keeps the former hash.
    if (crypto_pwhash_str(hash, password.data(), password.size(), passes, memory) != 0)
        throw std::bad_alloc();
    person.passwordHash = hash;
}

int64_t Accounts::totalChips() const {
    int64_t total = house + jackpot;
    for (auto& person : people) total += person->chips + person->safe + person->onTable;
    return total;
}

int64_t Accounts::move(int64_t& from, int64_t& to, int64_t chips) {
    // Asked for 300 out of 200, it moves 200; a negative amount or an empty pocket moves 0. A
    // house below 0 therefore gives nothing here, which is why restoreBots books its credit
    // directly.
    chips = std::clamp<int64_t>(chips, 0, std::max<int64_t>(from, 0));
    from -= chips;
    to += chips;
    return chips;
}

int Accounts::random(int from, int to) {
    // from must not be above to, so any() needs a list that isn't empty.
    return std::uniform_int_distribution<int>(from, to)(generator);
}

}  // namespace practice
