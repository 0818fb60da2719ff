// What belongs to a player: chips, bank, picture, name and password.
#include <algorithm>

#include "core/StringUtil.h"
#include "engine/clock.h"
#include "engine/format.h"
#include "practice/services/services.h"
#include "practice/table.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr int64_t firstVipGift = 10'000, registrationGift = 5000;
constexpr int transferFee = 10;  // percent
constexpr int socialPicture = 999, pictures = 10;

// Letters, digits and what people put between them.
bool isGoodName(const std::string& name) {
    if (name.size() < 4 || name.size() > 30 || name.starts_with("fb.") || isGuestName(name)) return false;
    return std::all_of(name.begin(), name.end(),
                       [](unsigned char c) { return c > ' ' && c != '"' && c != '#'; });
}

void tellBalance(const Request& request) {
    const Person& person = request.person;
    json::Object event;
    event.add("evt", "uag").add("ag", person.chips).add("vip", person.vip).add("vippoint", person.vipPoints);
    request.answer(event.add("mvip", 10).add("lq", 0));
}

// The first level is for who has finished a round.
void raiseVip(const Request& request) {
    if (request.person.vip > 0 || request.person.rounds < 1) return;
    request.person.vip = 1;
    request.person.chips += firstVipGift;
    request.answer(json::Object().add("evt", "uvip").add("AG", firstVipGift));
}

void changePicture(const Request& request) {
    const int picture = json::integer(request.json, "A");
    const bool isSocial = picture == socialPicture;
    const bool isOffered = picture >= 1 && picture <= pictures;
    const int error = isSocial && !request.person.name.starts_with("fb.") ? 1 : isSocial || isOffered ? 0 : 2;
    if (!error) request.person.avatar = picture;
    request.answer(json::Object().add("evt", "changea").add("error", error));
}

void changeName(const Request& request) {
    const std::string name = json::text(request.json, "U");
    if (!isGoodName(name)) {
        return request.say("A name has 4 to 30 letters, without spaces.");
    }
    if (request.server.accounts.find(name)) {
        return request.say("This name is taken.");
    }
    request.person.name = name;
    request.answer(json::Object().add("evt", "RUF").add("U", name));
}

void changePassword(const Request& request) {
    const std::string password = json::text(request.json, "NP");
    const bool isRight = json::text(request.json, "OP") == request.person.password && !password.empty();
    if (isRight) request.person.password = password;
    request.answer(json::Object().add("evt", "changepass").add("error", isRight ? 1 : 0));
}

// A guest gets a name and a password of his own.
void nameGuest(const Request& request) {
    const std::string name = json::text(request.json, "name"), password = json::text(request.json, "pass");
    const bool isHis = json::text(request.json, "oldpass") == request.person.password;
    const bool isFree = isGoodName(name) && !request.server.accounts.find(name);
    const bool isDone = isHis && isFree && !password.empty() && isGuestName(request.person.name);
    if (isDone) {
        request.person.name = name;
        request.person.password = password;
        request.person.chips += registrationGift;
    }
    request.answer(json::Object()
                       .add("idevt", 202)
                       .add("status", isDone)
                       .add("msg", isDone ? request.words("The account is yours now.")
                                          : request.words("Please choose another name.")));
}

void tellStatus(const Request& request) {
    request.answer(json::Object().add("idevt", 200).add("status", request.person.status));
}

void changeStatus(const Request& request) {
    const std::string status = json::text(request.json, "status");
    const bool isShort = status.size() <= 300;
    if (isShort) request.person.status = status;
    request.answer(json::Object()
                       .add("idevt", 201)
                       .add("result", isShort)
                       .add("status", request.person.status)
                       .add("msg", request.words("That is too long.")));
}

void keepPhone(const Request& request) {
    request.person.mobile = json::text(request.json, "N").substr(0, 20);
}

// --- The bank

void tellSafe(const Request& request) {
    request.answer(json::Object().add("idevt", 300).add("chip", request.person.safe));
}

void moveSafe(const Request& request) {
    Person& person = request.person;
    const bool isIn = json::integer(request.json, "idevt") == 301;
    const int64_t chips = json::int64(request.json, "chip");
    const bool isThere = chips > 0 && chips <= (isIn ? person.chips : person.safe);
    const bool isDone = isThere && !request.server.tableOf(person);
    if (isDone && isIn) Accounts::move(person.chips, person.safe, chips);
    if (isDone && !isIn) Accounts::move(person.safe, person.chips, chips);
    json::Object event;
    event.add("idevt", isIn ? 301 : 302).add("status", isDone);
    event.add("chipuser", person.chips).add("chipbank", person.safe);
    request.answer(event.add("msg", request.words("That isn't possible now.")));
}

void sendChips(const Request& request) {
    Accounts& accounts = request.server.accounts;
    Person& person = request.person;
    Person* const friend_ = accounts.find(json::integer(request.json, "toid"));
    const int64_t chips = json::int64(request.json, "chip");
    const bool isBusy = request.server.tableOf(person);
    const bool isDone = friend_ && friend_ != &person && chips > 0 && chips <= person.chips && !isBusy;
    if (isDone) {
        const int64_t fee = chips * transferFee / 100;
        Accounts::move(person.chips, friend_->chips, chips);
        friend_->chips -= fee;
        accounts.transfers.push_back({person.id, friend_->id, chips, chips - fee, request.server.now()});
        request.server.tell(*friend_, json::Object().add("evt", "31").add("AG", chips - fee).text());
    }
    const char* const done = request.words("Your chips are on their way.");
    const char* const wrong = !friend_ ? request.words("There is no player with this number.")
                                       : request.words("That isn't possible now.");
    json::Object event;
    event.add("idevt", 800).add("status", isDone).add("AG", person.chips).add("msg", isDone ? done : wrong);
    request.answer(event);
}

void listTransfers(const Request& request) {
    const Accounts& accounts = request.server.accounts;
    std::vector<Transfer> his;
    for (auto& transfer : accounts.transfers) {
        const bool isHis = transfer.from == request.person.id || transfer.to == request.person.id;
        if (isHis) his.insert(his.begin(), transfer);
    }
    const auto list = listOf(his, [&](const Transfer& transfer) {
        const Person &from = *accounts.find(transfer.from), &to = *accounts.find(transfer.to);
        json::Object row;
        row.add("fromname", from.name).add("toname", to.name);
        row.add("fromDisplayname", from.displayName).add("toDisplayname", to.displayName).add("msg", "");
        row.add("timeday", engine::formatTime(transfer.time / 1000, "%d/%m/%Y"));
        row.add("timehour", engine::formatTime(transfer.time / 1000, "%H:%M"));
        return row.add("chip", transfer.chips).add("chipchange", transfer.arrived).text();
    });
    request.answer(json::Object().add("idevt", 500).add("data", list));
}

constexpr Service services[] = {
    {"uag", tellBalance},
    {"uvip", raiseVip},
    {"changea", changePicture},
    {"RUF", changeName},
    {"changepass", changePassword},
    {"202", nameGuest},
    {"200", tellStatus},
    {"201", changeStatus},
    {"mobile", keepPhone},
    {"300", tellSafe},
    {"301", moveSafe},
    {"302", moveSafe},
    {"800", sendChips},
    {"500", listTransfers},
};

}  // namespace

std::span<const Service> accountServices() {
    return services;
}

bool isGuestName(const std::string& name) {
    return name.starts_with("Te.") || name.starts_with("Guest");
}

std::string loginData(const Person& person) {
    int letters = 0, gifts = 0;
    for (auto& letter : person.letters) {
        if (letter.isRead) continue;
        ++(letter.chips ? gifts : letters);
    }
    json::Object data;
    data.add("Userid", person.id).add("VIP", person.vip).add("MVip", 10).add("LQ", 0).add("A", person.avatar);
    data.add("NM", gifts * 100 + std::min(letters, 99)).add("AG", person.chips).add("Tinyurl", "");
    data.add("Username", person.name).add("displayName", person.displayName).add("UsernameLQ", "");
    data.add("vippoint", person.vipPoints).add("vippointMax", 100).add("OD", person.bonusDay);
    data.add("PD", person.hasBonus ? dailyBonus(person.bonusDay) : 0).add("Mobile", person.mobile);
    return data.add("Group", 0).add("ListDP", dailyBonusList()).text();
}

}  // namespace practice
