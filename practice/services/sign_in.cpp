// Who may sign in, and what waits for him when he does.
#include "core/StringUtil.h"
#include "practice/services/services.h"
#include "practice/table.h"

namespace json = engine::json;
using namespace io_protocol;

namespace practice {

namespace {

constexpr int wrongAccount = -1, unknownGuest = -3;  // the game answers the second by making a new guest
constexpr size_t longestName = 80;
constexpr int64_t comebackGift = 2000, mailedGift = 3000;

// Nobody here can ask the social network: whoever brings the same token again is the same player.
Person& networkAccount(Accounts& accounts, const std::string& token) {
    const std::string networkId = digest(token);
    for (auto& person : accounts.people) {
        if (person->networkId == networkId) return *person;
    }
    Person& person = accounts.open("", token);
    person.name = "fb." + std::to_string(person.id);
    person.networkId = networkId;
    return person;
}

// Null if he is refused. Only a registration opens an account.
Person* authenticate(Accounts& accounts, const json::Value& facts, const std::string& password) {
    if (password.empty()) return nullptr;
    if (json::integer(facts, "Usertype", 1) != 1) return &networkAccount(accounts, password);

    const std::string name = json::text(facts, "Username");
    Person* person = accounts.find(name);
    // The answer that told a guest his next name may have been lost.
    if (!person && name.starts_with("Guest")) person = accounts.find("Te." + name.substr(5));
    if (person) return person->hasPassword(password) ? person : nullptr;
    const bool mayOpen = json::integer(facts, "Reg") == 1 && !name.empty() && name.size() <= longestName;
    return mayOpen && !isReservedName(name) ? &accounts.open(name, password) : nullptr;
}

// A newcomer finds the tables and nothing in the way. His second visit brings the daily bonus and the offer
// to register, which the game makes to names that begin with "Te."; his third a gift, his fourth a mail
// with chips.
void welcome(GameServer& server, Session& session) {
    Person& person = *session.person;
    startDay(person, server.now());
    if (server.tableOf(person)) return;
    const std::string number = std::to_string(person.id);
    const bool isGuest = isGuestName(person.name);
    ++person.visits;
    if (person.visits == 1) {
        if (isGuest) {
            person.name = "Guest" + number;
            person.displayName = words(session, "Guest") + (" " + number);
        }
        const char* const greeting = words(session, "Welcome, and good luck at the tables!");
        person.mails.push_back({server.accounts.newId(), greeting, 0, server.now(), true});
    }
    if (person.visits == 2 && isGuest) person.name = "Te." + number;
    if (person.visits == 3) person.gift += comebackGift;
    if (person.visits == 4) {
        const char* const thanks = words(session, "Thank you for playing with us!");
        person.mails.push_back({server.accounts.newId(), thanks, mailedGift, server.now()});
    }
    person.gift += promote(person);  // he has closed the game at his first table
}

std::string loginData(const Person& person) {
    int mails = 0, gifts = 0;
    for (auto& mail : person.mails) {
        if (!mail.isRead) ++(mail.chips ? gifts : mails);
    }
    json::Object data;
    data.add("Userid", person.id).add("VIP", person.vip).add("MVip", 10).add("LQ", 0).add("A", person.avatar);
    data.add("NM", gifts * 100 + std::min(mails, 99)).add("AG", person.chips).add("Tinyurl", "");
    data.add("Username", person.name).add("displayName", person.displayName).add("UsernameLQ", "");
    data.add("vippoint", person.vipPoints).add("vippointMax", 100).add("OD", person.bonusDay);
    data.add("PD", dailyBonus(person)).add("Mobile", person.mobile);
    return data.add("Group", 0).add("ListDP", dailyBonusList()).text();
}

}  // namespace

bool isGuestName(const std::string& name) {
    return name.starts_with("Te.") || name.starts_with("Guest");
}

bool isReservedName(const std::string& name) {
    return StringUtil::upperStr(name) == "ADMIN";
}

void signIn(GameServer& server, Session& session, const LoginRequestPacket& request) {
    const auto facts = json::parse(request.user);
    session.gameId = json::integer(facts, "gameid");
    session.isKhmer = json::text(facts, "language") == "cam";
    const auto refuse = [&](int code, const std::string& message) {
        server.send(session, wire::make<LoginResponsePacket>("", 0, 1, code, message, wire::WireBuffer()));
    };
    if (server.refusal) return refuse(server.refusal->code, server.refusal->message);
    Person* const person = authenticate(server.accounts, facts, request.password);
    if (!person) {
        return refuse(isGuestName(json::text(facts, "Username")) ? unknownGuest : wrongAccount,
                      words(session, "The name or the password is wrong"));
    }

    if (Session* const earlier = server.sessionOf(*person); earlier && earlier != &session) {
        earlier->person = nullptr;
        const char* const reason = words(*earlier, "Someone has signed in to this account on another phone");
        server.send(*earlier, wire::make<ForcedLogoutPacket>(1, reason));
    }
    session.person = person;
    welcome(server, session);
    const std::string token = "practice-" + std::to_string(server.accounts.random(100000, 999999));
    const std::string login =
        json::Object().add("evt", "0").add("auth", token).add("data", loginData(*person)).text();
    server.send(session, wire::make<LoginResponsePacket>(person->getDisplayName(), person->id, 0, 0, "",
                                                         wire::WireBuffer(login.begin(), login.end())));
    listFriends(server, session);

    Table* const table = server.tableOf(*person);
    if (!table) return;
    table->rules.id == session.gameId ? table->welcomeBack(*person) : table->leave(*person);
}

}  // namespace practice
