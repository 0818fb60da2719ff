#include "practice/accounts.h"

#include <algorithm>

#include "core/StringUtil.h"

namespace practice {

namespace {

// Who can be met here: name, avatar, VIP level, chips in thousands.
struct Bot {
    const char* name;
    int avatar, vip, thousands;
};
constexpr Bot bots[] = {
    {"Sokha", 1, 3, 480},      {"Dara", 4, 2, 95},      {"Linh", 7, 5, 1250},    {"Bopha", 2, 1, 60},
    {"Minh", 5, 4, 730},       {"Chantha", 8, 2, 140},  {"Rithy", 6, 6, 2900},   {"Mai", 3, 1, 45},
    {"Veasna", 9, 3, 310},     {"Tuan", 4, 7, 5400},    {"Sreymom", 2, 2, 120},  {"Kosal", 6, 1, 72},
    {"Hoa", 7, 3, 260},        {"Vannak", 5, 8, 12800}, {"Thida", 3, 4, 610},    {"Bao", 1, 2, 155},
    {"Ratana", 8, 5, 1720},    {"Piseth", 9, 1, 38},    {"Lan", 2, 6, 3300},     {"Samnang", 4, 3, 405},
    {"Huy", 6, 2, 99},         {"Kunthea", 7, 1, 54},   {"Phirun", 1, 9, 31000}, {"Trang", 3, 2, 180},
    {"Sovann", 5, 4, 840},     {"Nary", 8, 3, 275},     {"Khanh", 9, 5, 1490},   {"Makara", 6, 2, 110},
    {"Sopheap", 2, 10, 88000}, {"Duc", 4, 1, 66},       {"Chenda", 7, 4, 560},   {"Visal", 1, 3, 350},
};

constexpr int64_t newcomersChips = 15000;

}  // namespace

Accounts::Accounts(unsigned seed) : generator(seed) {
    for (const Bot& bot : bots) {
        auto& person = *people.emplace_back(std::make_unique<Person>());
        person.id = newId();
        person.displayName = bot.name;
        person.name = bot.name;
        std::transform(person.name.begin(), person.name.end(), person.name.begin(), ::tolower);
        person.name += std::to_string(person.id % 100);
        person.avatar = bot.avatar;
        person.vip = bot.vip;
        person.chips = bot.thousands * 1000LL + random(0, 999);
    }
}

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
    auto& person = *people.emplace_back(std::make_unique<Person>());
    person.id = newId();
    person.name = name;
    person.password = password;
    person.isHuman = true;
    person.avatar = random(1, 9);
    person.chips = newcomersChips;
    for (int i = 0; i < 4; ++i) person.friends.push_back(people[static_cast<size_t>(7 * i)]->id);
    return person;
}

int64_t Accounts::totalChips() const {
    int64_t total = house + jackpot;
    for (auto& person : people) total += person->chips + person->safe + person->onTable;
    return total;
}

int64_t Accounts::move(int64_t& from, int64_t& to, int64_t chips) {
    chips = std::clamp<int64_t>(chips, 0, std::max<int64_t>(from, 0));
    from -= chips;
    to += chips;
    return chips;
}

int Accounts::random(int from, int to) {
    return std::uniform_int_distribution<int>(from, to)(generator);
}

}  // namespace practice
