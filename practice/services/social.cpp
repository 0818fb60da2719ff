// Mails from the operator, messages and chat between players, friends and leaderboards.
#include <algorithm>
#include <utility>

#include "core/StringUtil.h"
#include "engine/format.h"
#include "practice/services/services.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr size_t longestLine = 800;  // bytes: the 200 characters that can be typed, of four bytes each
// The second number is used twice: for how many lines greet the first visitor, and for how far
// back a bot looks so as not to repeat a line.
constexpr size_t longestChat = 50, firstChatLines = 5;

// Each goes through words before it is sent, so a new reply needs its translation there.
const std::vector<const char*> replies = {"Hi! Shall we play a round?", "I'm at a table, see you later.",
                                          "Good luck today!"};

// Sent as they stand, without translation. There must be more of them than firstChatLines: a bot
// strikes out up to five recent ones and needs one that is left.
const std::vector<std::string> botChatLines = {
    "Who plays a round?",
    "Good evening everybody",
    "Just won with four of a kind!",
    "លេង​មួយ​ជុំ​ទេ?",
    "សួស្តី​បងប្អូន",
    "ថ្ងៃ​នេះ​សំណាង​ល្អ​ណាស់",
    "Back in a minute",
    "ជួប​គ្នា​នៅ​តុ",
};

// --- Mails

std::string listMails(const Person& person, bool withChips) {
    std::vector<const Mail*> mails;
    for (auto& mail : person.mails) {
        // Splits the mails into two lists, those with chips and those that are only read.
        if ((mail.chips > 0) == withChips) mails.push_back(&mail);
    }
    return listOf(mails, [&](const Mail* mail) {
        json::Object row;
        row.add("Id", mail->id).add("T", 1).add("Vip", 0).add("From", "Admin").add("To", person.name);
        row.add("AG", mail->chips).add("I", 0).add("Msg", mail->text).add("Time", mail->time);
        return row.add("S", mail->isRead).add("D", false).add("DT", 0).text();
    });
}

void handleMails(const Request& request) {
    auto& mails = request.person.mails;
    const auto ids = json::ints(json::array(request.json, "Arr"));
    const auto isNamed = [&](const Mail& mail) {
        return std::find(ids.begin(), ids.end(), mail.id) != ids.end();
    };
    switch (json::integer(request.json, "T")) {
        case 1:
            // The |= only ever sets the mark, so mails read earlier stay read.
            for (auto& mail : mails) mail.isRead |= mail.id == json::integer(request.json, "ID");
            break;
        case 2:
            // Paying and removing happen together, so a mail can't be collected twice. erase_if
            // asks about each mail exactly once, which the payment depends on. Named mails without
            // chips stay.
            std::erase_if(mails, [&](const Mail& mail) {
                if (!mail.chips || !isNamed(mail)) return false;
                request.person.chips += mail.chips;
                return true;
            });
            break;
        case 3:
            // Removes whatever is named, with chips or without.
            std::erase_if(mails, isNamed);
            break;
        case 7:
            mails.push_back({request.server.accounts.newId(),
                             request.words("Thank you for writing. We read every mail."), 0,
                             request.server.now()});
            [[fallthrough]];  // the game asks for the list only while it has none
        case 11:
            request.answer(json::Object().add("evt", "20").add("data", listMails(request.person, false)));
            break;
        case 12:
            request.answer(json::Object().add("evt", "22").add("data", listMails(request.person, true)));
            break;
    }
}

// --- Messages

// An id that is sent as a text. 0 if it is too long to be anybody's.
int idIn(const Request& request, const char* member) {
    const int64_t id = StringUtil::stringtoLong(json::text(request.json, member));
    // A plain cast could turn a number that is too long into somebody else's id. 5,000,000,000
    // doesn't fit into an int and becomes 0.
    return std::in_range<int>(id) ? static_cast<int>(id) : 0;
}

// Both ids must belong to accounts, as the results of find are used without a check. sendMessage
// takes them from persons it already has.
json::Object describe(const Message& message, const Accounts& accounts) {
    json::Object event;
    event.add("id", message.id).add("fromname", accounts.find(message.from)->getDisplayName());
    event.add("toname", accounts.find(message.to)->getDisplayName()).add("statusmsg", message.isRead ? 1 : 0);
    event.add("msg", message.text).add("timemsg", message.time);
    event.add("fromid", message.from).add("toid", message.to);
    return event;
}

void deliver(GameServer& server, const Message& message, double seconds = 0) {
    // Stored before anyone is told, so a player who is away finds it in his lists later.
    server.accounts.messages.push_back(message);
    const std::string event =
        json::Object().add("evt", "message").add("data", describe(message, server.accounts).text()).text();
    // The sender gets the event too. Whoever has no session, such as a bot, is passed over.
    for (const int id : {message.from, message.to}) {
        if (Session* const session = server.sessionOf(*server.accounts.find(id)))
            server.tell(*session, event, seconds);
    }
}

Person* personNamed(const Request& request, const char* id, const char* name) {
    const Accounts& accounts = request.server.accounts;
    Person* const person = accounts.find(idIn(request, id));
    // The name is tried only when the id finds nobody.
    return person ? person : accounts.find(json::text(request.json, name));
}

void sendMessage(const Request& request) {
    Accounts& accounts = request.server.accounts;
    const std::string text = json::text(request.json, "Msg");
    Person* const friend_ = personNamed(request, "Id", "N");
    // The limit is in bytes, not in characters. A message to oneself is dropped as well, without
    // an answer.
    if (!friend_ || friend_ == &request.person || text.empty() || text.size() > longestLine) return;
    const int64_t now = request.server.now();
    for (auto& earlier : accounts.messages) {  // whoever answers has read
        // The time is compared because a bot's reply may already be stored but not yet due; that
        // one must stay unread.
        earlier.isRead |=
            earlier.from == friend_->id && earlier.to == request.person.id && earlier.time <= now;
    }
    deliver(request.server, {accounts.newId(), request.person.id, friend_->id, text, now});
    // Only bots answer by themselves, and only on a lively server.
    if (friend_->isHuman || !request.server.isLively) return;
    // The wait is used twice below, as milliseconds in the time of the message and as seconds for
    // the delay of its event. A wait of 5 gives now + 5000 and a delay of 5, so the list and the
    // event show the reply together.
    const int wait = accounts.random(3, 8);
    deliver(request.server,
            {accounts.newId(), friend_->id, request.person.id, request.words(accounts.any(replies)),
             now + wait * 1000},
            wait);
}

// Ignores the direction, so question and answer fall into the same conversation.
bool isBetween(const Message& message, int one, int other) {
    return (message.from == one && message.to == other) || (message.from == other && message.to == one);
}

// A bot's answer is stored at once and has its time a few seconds later.
bool isSeenBy(const Message& message, const Request& request) {
    const int me = request.person.id;
    // Sender and receiver have a mark each, so one of them can delete without taking the message
    // from the other.
    const bool isKept =
        (message.from == me && !message.isDeletedByFrom) || (message.to == me && !message.isDeletedByTo);
    return isKept && message.time <= request.server.now();
}

// One line for everybody he has written with.
void listMessages(const Request& request) {
    const Accounts& accounts = request.server.accounts;
    const int me = request.person.id;
    std::vector<std::pair<const Message*, int>> threads;  // the last message, and how many are unread
    // New messages are appended, so going through them in order leaves the latest in each
    // conversation's entry.
    for (auto& message : accounts.messages) {
        if (!isSeenBy(message, request)) continue;
        // The message kept in an entry also tells whose conversation it is, so no separate key is
        // needed.
        const auto thread = std::find_if(threads.begin(), threads.end(), [&](auto& thread) {
            return isBetween(*thread.first, message.from, message.to);
        });
        // Only what came to him counts, not what he wrote. Three unread messages from one player
        // raise the count to 3, while the entry shows only the third.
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
        // The line shows the picture and VIP level of the other one, whoever of the two wrote
        // last.
        const Person& partner = from.id == me ? to : from;
        json::Object row;
        row.add("id", message.id).add("vip", partner.vip).add("fromname", from.name).add("toname", to.name);
        row.add("title", message.text).add("msgtime", message.time).add("count", thread.second);
        row.add("toDisplayname", to.displayName).add("fromDisplayname", from.displayName);
        row.add("fromid", from.id).add("toid", to.id).add("fid", 0);
        return row.add("avatar", partner.avatar).text();
    });
    request.answer(json::Object().add("evt", "messagelist").add("data", list));
}

void readMessages(const Request& request) {
    const int me = request.person.id, other = idIn(request, "Id");
    std::vector<const Message*> messages;
    for (auto& message : request.server.accounts.messages) {
        if (!isBetween(message, me, other) || !isSeenBy(message, request)) continue;
        // Opening the conversation marks what he received. His own messages keep their mark, which
        // tells whether the other has read them.
        message.isRead |= message.to == me;
        messages.push_back(&message);
    }
    const auto list = listOf(
        messages, [&](const Message* message) { return describe(*message, request.server.accounts).text(); });
    request.answer(json::Object().add("evt", "messagedetail").add("data", "{\"lsMessage\":" + list + "}"));
}

void deleteMessages(const Request& request) {
    const int me = request.person.id, other = idIn(request, "Id");
    for (auto& message : request.server.accounts.messages) {
        // Only what he can see now is hidden, so a bot's reply that isn't due yet still arrives
        // afterwards.
        if (!isBetween(message, me, other) || !isSeenBy(message, request)) continue;
        (message.from == me ? message.isDeletedByFrom : message.isDeletedByTo) = true;
    }
}

// --- Other players

void findPerson(const Request& request) {
    // One field serves for both: the text is tried as an id first and then as a name.
    const Person* const person = personNamed(request, "id", "id");
    json::Object event;
    event.add("evt", "followfind").add("status", person != nullptr);
    if (!person) {
        // The data holds a sentence here, and the facts of the player otherwise; "status" tells
        // the game which.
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
    // Erased first in any case, so nobody is in the list twice. Following a friend again moves him
    // to the end.
    std::erase(friends, person->id);
    // Three requests share this function, and only their name tells them apart.
    if (name != "unfollow") friends.push_back(person->id);
    listFriends(request.server, request.session);
}

// --- World chat

void postChat(GameServer& server, const ChatLine& line) {
    auto& chat = server.accounts.worldChat;
    chat.push_back(line);
    // One line comes in, so one at most has to go, the oldest, to stay within fifty.
    if (chat.size() > longestChat) chat.erase(chat.begin());
    const Person& person = *server.accounts.find(line.from);
    json::Object event;
    // The VIP level is attached to the name: a player called Guest12 with level 3 appears as
    // "Guest12#03".
    event.add("evt", "16").add("T", 1).add("N", engine::format("%s#0%d", person.name, person.vip));
    event.add("V", person.vip).add("Avatar", person.avatar).add("Ag", person.chips).add("FaceID", 0);
    event.add("D", line.text).add("ID", person.id).add("time", line.time).add("Status", "");
    server.tellAll(event.add("displayName", person.displayName).text());
}

// By any bot, and not one of the last few lines again.
ChatLine botChatLine(Accounts& accounts, int64_t time) {
    std::vector<int> bots;
    for (auto& person : accounts.people) {
        if (!person->isHuman) bots.push_back(person->id);
    }
    // A copy, because the recent lines are struck out of it.
    auto lines = botChatLines;
    const auto& chat = accounts.worldChat;
    // The min keeps the unsigned subtraction from wrapping around in a short chat. With 2 lines it
    // starts at 0, with 12 at 7, and so covers the last five.
    for (size_t i = chat.size() - std::min(chat.size(), firstChatLines); i < chat.size(); ++i) {
        std::erase(lines, chat[i].text);
    }
    return {accounts.any(bots), accounts.any(lines), time};
}

// The first to ask finds a few lines from the minutes before he came.
void listChat(const Request& request) {
    Accounts& accounts = request.server.accounts;
    if (request.server.isLively && accounts.worldChat.empty()) {
        // Counts down from five minutes ago to one, so the oldest line is stored first. As each is
        // stored before the next is chosen, the five differ.
        for (int64_t minutes = firstChatLines; minutes > 0; --minutes) {
            accounts.worldChat.push_back(botChatLine(accounts, request.server.now() - minutes * 60'000));
        }
    }
    const auto list = listOf(accounts.worldChat, [&](const ChatLine& line) {
        // Name, chips and picture are looked up now, so old lines show what the player has today.
        const Person& person = *accounts.find(line.from);
        json::Object row;
        row.add("Type", 1).add("Name", person.name).add("Vip", person.vip).add("Avatar", person.avatar);
        row.add("Ag", person.chips).add("FaceID", 0).add("Data", line.text).add("ID", person.id);
        return row.add("time", line.time).add("Status", "").add("displayName", person.displayName).text();
    });
    request.answer(json::Object().add("evt", "getChatWorld").add("data", list));
}

void chat(const Request& request) {
    const std::string line = json::text(request.json, "D");
    // Too long or empty lines vanish without an answer. The others come back to the sender through
    // the event for everybody.
    if (line.empty() || line.size() > longestLine) return;
    postChat(request.server, {request.person.id, line, request.server.now()});
}

// The names are what the game sends. followlist needs the small lambda, because listFriends takes
// a server and a session and not a Request.
constexpr Service socialRows[] = {
    {"15", handleMails},
    {"message", sendMessage},
    {"messagelist", listMessages},
    {"messagedetail", readMessages},
    {"messagedeleteall", deleteMessages},
    {"followfind", findPerson},
    {"follow", changeFriends},
    {"followbyname", changeFriends},
    {"unfollow", changeFriends},
    {"followlist", [](const Request& request) { listFriends(request.server, request.session); }},
    {"getChatWorld", listChat},
    {"16", chat},
};

}  // namespace

std::span<const Service> socialServices() {
    return socialRows;
}

// Takes no Request because signing in calls it as well. The session must already have its person.
void listFriends(GameServer& server, Session& session) {
    const auto list = listOf(session.person->friends, [&](int id) {
        const Person& person = *server.accounts.find(id);
        json::Object row;
        row.add("id", id).add("friendname", person.getDisplayName()).add("vip", person.vip);
        // The || binds tighter than the ?, so a bot always shows as online and a person only with
        // a session.
        row.add("friendid", id).add("isonline", !person.isHuman || server.sessionOf(person) ? 1 : 0);
        row.add("currentgold", person.chips).add("avatar", person.avatar).add("tableid", 0);
        return row.add("status", person.status).add("fid", 0).add("gameid", 0).text();
    });
    server.tell(session, json::Object().add("evt", "followlist").add("data", list).text());
}

void postBotChat(GameServer& server) {
    // Posted like a player's line, so it takes its place among the fifty and goes to everybody.
    postChat(server, botChatLine(server.accounts, server.now()));
}

}  // namespace practice
