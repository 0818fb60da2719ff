// Letters of the operator, messages and chat between players, friends and leaderboards.
#include <algorithm>

#include "core/StringUtil.h"
#include "engine/format.h"
#include "practice/services/services.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr size_t longestLine = 600;  // bytes

const std::vector<const char*> replies = {"Hi! Shall we play a round?", "I'm at a table, see you later.",
                                          "Good generator today!"};

const std::vector<std::string> remarks = {
    "Who plays a round?",
    "Good fixture everybody",
    "Just won with four of a kind!",
    "លេង​មួយ​ជុំ​ទេ?",
    "សួស្តី​បងប្អូន",
    "ថ្ងៃ​នេះ​សំណាង​ល្អ​ណាស់",
    "Back in a minute",
    "ជួប​គ្នា​នៅ​តុ",
};

// --- Letters

std::string listLetters(const Person& person, bool withChips) {
    std::vector<const Mail*> letters;
    for (auto& letter : person.letters) {
        if ((letter.chips > 0) == withChips) letters.push_back(&letter);
    }
    return listOf(letters, [&](const Mail* letter) {
        json::Object mail;
        mail.add("Id", letter->id).add("T", 1).add("Vip", 0).add("From", "Admin").add("To", person.name);
        mail.add("AG", letter->chips).add("I", 0).add("Msg", letter->text).add("Time", letter->time);
        return mail.add("S", letter->isRead).add("D", false).add("DT", 0).text();
    });
}

void handleLetters(const Request& request) {
    auto& letters = request.person.letters;
    const auto ids = json::ints(json::array(request.json, "Arr"));
    const auto isNamed = [&](const Mail& letter) {
        return std::find(ids.begin(), ids.end(), letter.id) != ids.end();
    };
    switch (json::integer(request.json, "T")) {
        case 1:
            for (auto& letter : letters) letter.isRead |= letter.id == json::integer(request.json, "ID");
            break;
        case 2:
            std::erase_if(letters, [&](const Mail& letter) {
                if (!letter.chips || !isNamed(letter)) return false;
                request.person.chips += letter.chips;
                return true;
            });
            break;
        case 3:
            std::erase_if(letters, isNamed);
            break;
        case 7:
            letters.push_back({request.server.accounts.newId(),
                               request.words("Thank you for writing. We read every letter."), 0,
                               request.server.now()});
            break;
        case 11:
            request.answer(json::Object().add("evt", "20").add("data", listLetters(request.person, false)));
            break;
        case 12:
            request.answer(json::Object().add("evt", "22").add("data", listLetters(request.person, true)));
            break;
    }
}

// --- Messages

json::Object describe(const Message& message, const Accounts& accounts) {
    json::Object event;
    event.add("id", message.id).add("fromname", accounts.find(message.from)->getDisplayName());
    event.add("toname", accounts.find(message.to)->getDisplayName()).add("statusmsg", message.isRead ? 1 : 0);
    event.add("msg", message.text).add("timemsg", message.time);
    event.add("fromid", message.from).add("toid", message.to);
    return event;
}

void deliver(GameServer& server, const Message& message, double seconds = 0) {
    server.accounts.messages.push_back(message);
    const std::string event =
        json::Object().add("evt", "message").add("data", describe(message, server.accounts).text()).text();
    for (const int id : {message.from, message.to}) {
        if (Session* const session = server.sessionOf(*server.accounts.find(id)))
            server.tell(*session, event, seconds);
    }
}

Person* personNamed(const Request& request, const char* id, const char* name) {
    const Accounts& accounts = request.server.accounts;
    Person* const person = accounts.find(StringUtil::stringToInt(json::text(request.json, id)));
    return person ? person : accounts.find(json::text(request.json, name));
}

void sendMessage(const Request& request) {
    Accounts& accounts = request.server.accounts;
    const std::string text = json::text(request.json, "Msg");
    Person* const friend_ = personNamed(request, "Id", "N");
    if (!friend_ || friend_ == &request.person || text.empty() || text.size() > longestLine) return;
    const int64_t now = request.server.now();
    deliver(request.server, {accounts.newId(), request.person.id, friend_->id, text, now});
    if (friend_->isHuman || !request.server.isLively) return;
    const int wait = accounts.random(3, 8);
    deliver(request.server,
            {accounts.newId(), friend_->id, request.person.id, request.words(accounts.any(replies)),
             now + wait * 1000},
            wait);
}

bool isBetween(const Message& message, int one, int other) {
    return (message.from == one && message.to == other) || (message.from == other && message.to == one);
}

// One line for everybody he has written with.
void listMessages(const Request& request) {
    const Accounts& accounts = request.server.accounts;
    const int me = request.person.id;
    std::vector<std::pair<const Message*, int>> threads;  // the last message, and how many are unread
    for (auto& message : accounts.messages) {
        if (message.from != me && message.to != me) continue;
        const auto thread = std::find_if(threads.begin(), threads.end(), [&](auto& thread) {
            return isBetween(*thread.first, message.from, message.to);
        });
        const int unread = message.to == me && !message.isRead ? 1 : 0;
        if (thread == threads.end()) {
            threads.push_back({&message, unread});
        } else {
            *thread = {&message, thread->second + unread};
        }
    }
    const auto list = listOf(threads, [&](auto& thread) {
        const Message& message = *thread.first;
        const Person &from = *accounts.find(message.from), &to = *accounts.find(message.to);
        json::Object row;
        row.add("id", message.id).add("vip", from.vip).add("fromname", from.name).add("toname", to.name);
        row.add("title", message.text).add("msgtime", message.time).add("count", thread.second);
        row.add("toDisplayname", to.displayName).add("fromDisplayname", from.displayName);
        row.add("fromid", from.id).add("toid", to.id).add("fid", 0);
        return row.add("avatar", from.id == me ? to.avatar : from.avatar).text();
    });
    request.answer(json::Object().add("evt", "messagelist").add("data", list));
}

void readMessages(const Request& request) {
    const int me = request.person.id, other = StringUtil::stringToInt(json::text(request.json, "Id"));
    std::vector<const Message*> messages;
    for (auto& message : request.server.accounts.messages) {
        if (!isBetween(message, me, other)) continue;
        message.isRead |= message.to == me;
        messages.push_back(&message);
    }
    const auto list = listOf(
        messages, [&](const Message* message) { return describe(*message, request.server.accounts).text(); });
    request.answer(json::Object().add("evt", "messagedetail").add("data", "{\"lsMessage\":" + list + "}"));
}

void deleteMessages(const Request& request) {
    const int me = request.person.id, other = StringUtil::stringToInt(json::text(request.json, "Id"));
    std::erase_if(request.server.accounts.messages,
                  [&](const Message& message) { return isBetween(message, me, other); });
}

// --- Other players

void findPerson(const Request& request) {
    const Person* const person = personNamed(request, "id", "id");
    json::Object event;
    event.add("evt", "followfind").add("status", person != nullptr);
    if (!person) {
        return request.answer(event.add("data", request.words("There is no such player.")));
    }
    const bool isHere = !person->isHuman || request.server.sessionOf(*person);
    json::Object facts;
    facts.add("name", person->name).add("displayName", person->displayName).add("uid", person->id);
    facts.add("avatar", person->avatar).add("ag", person->chips).add("vip", person->vip);
    facts.add("online", isHere ? 1 : 0).add("idtable", 0).add("status", person->status);
    request.answer(event.add("data", facts.text()));
}

void changeFriends(const Request& request) {
    auto& friends = request.person.friends;
    const std::string name = json::text(request.json, "evt");
    const Person* const person = personNamed(request, "Id", "N");
    if (!person || person == &request.person) return;
    std::erase(friends, person->id);
    if (name != "unfollow") friends.push_back(person->id);
    listFriends(request.server, request.session);
}

std::vector<const Person*> richest(const Accounts& accounts, size_t count) {
    std::vector<const Person*> people;
    for (auto& person : accounts.people) people.push_back(person.get());
    std::sort(people.begin(), people.end(), [](auto* a, auto* b) { return a->chips > b->chips; });
    people.resize(std::min(people.size(), count));
    return people;
}

void listTop(const Request& request) {
    const auto list = listOf(richest(request.server.accounts, 20), [&](const Person* person) {
        json::Object row;
        row.add("N", person->getDisplayName())
            .add("NLQ", "")
            .add("M", person->chips)
            .add("Av", person->avatar);
        row.add("V", person->vip).add("Faid", 0).add("Gameid", request.session.gameId);
        return row.add("Id", person->id).text();
    });
    request.answer(json::Object().add("evt", json::text(request.json, "evt")).add("data", list));
}

void listTopOfGame(const Request& request) {
    int rank = 0;
    const auto list = listOf(richest(request.server.accounts, 20), [&](const Person* person) {
        json::Object row;
        row.add("N", person->getDisplayName()).add("NLQ", "");
        row.add("Gameid", json::integer(request.json, "Gameid")).add("R", ++rank).add("Av", person->avatar);
        return row.add("M", person->chips)
            .add("V", person->vip)
            .add("Id", person->id)
            .add("timeEnd", 0)
            .text();
    });
    request.answer(json::Object().add("evt", "topgamer_new").add("list", json::parse(list)));
}

// --- World chat

void tellWorld(const Request& request) {
    while (request.server.isLively && request.server.accounts.remarks.size() < 5)
        remarkSomething(request.server);
    const auto list = listOf(request.server.accounts.remarks, [&](const Remark& remark) {
        const Person& person = *request.server.accounts.find(remark.from);
        json::Object line;
        line.add("Type", 1).add("Name", person.name).add("Vip", person.vip).add("Avatar", person.avatar);
        line.add("Ag", person.chips).add("FaceID", 0).add("Data", remark.text).add("ID", person.id);
        return line.add("time", remark.time).add("Status", "").add("displayName", person.displayName).text();
    });
    request.answer(json::Object().add("evt", "getChatWorld").add("data", list));
}

void chat(const Request& request) {
    const std::string line = json::text(request.json, "D");
    if (!line.empty() && line.size() <= longestLine) remark(request.server, request.person, line);
}

constexpr Service services[] = {
    {"15", handleLetters},
    {"message", sendMessage},
    {"messagelist", listMessages},
    {"messagedetail", readMessages},
    {"messagedeleteall", deleteMessages},
    {"followfind", findPerson},
    {"follow", changeFriends},
    {"followbyname", changeFriends},
    {"unfollow", changeFriends},
    {"followlist", [](const Request& request) { listFriends(request.server, request.session); }},
    {"toprich", listTop},
    {"topfamous", listTop},
    {"topgamer_new", listTopOfGame},
    {"getChatWorld", tellWorld},
    {"16", chat},
};

}  // namespace

std::span<const Service> socialServices() {
    return services;
}

void listFriends(GameServer& server, Session& session) {
    const auto list = listOf(session.person->friends, [&](int id) {
        const Person& person = *server.accounts.find(id);
        json::Object row;
        row.add("id", id).add("friendname", person.getDisplayName()).add("vip", person.vip);
        row.add("friendid", id).add("isonline", !person.isHuman || server.sessionOf(person) ? 1 : 0);
        row.add("currentgold", person.chips).add("avatar", person.avatar).add("tableid", 0);
        return row.add("status", person.status).add("fid", 0).add("gameid", 0).text();
    });
    server.tell(session, json::Object().add("evt", "followlist").add("data", list).text());
}

void remark(GameServer& server, const Person& person, const std::string& line) {
    auto& remarks = server.accounts.remarks;
    remarks.push_back({person.id, line, server.now()});
    if (remarks.size() > 50) remarks.erase(remarks.begin());
    json::Object event;
    event.add("evt", "16").add("T", 1).add("N", engine::format("%s#0%d", person.name, person.vip));
    event.add("V", person.vip).add("Avatar", person.avatar).add("Ag", person.chips).add("FaceID", 0);
    event.add("D", line).add("ID", person.id).add("time", server.now()).add("Status", "");
    server.tellAll(event.add("displayName", person.displayName).text());
}

void remarkSomething(GameServer& server) {
    std::vector<const Person*> bots;
    for (auto& person : server.accounts.people) {
        if (!person->isHuman) bots.push_back(person.get());
    }
    remark(server, *server.accounts.any(bots), server.accounts.any(remarks));
}

}  // namespace practice
