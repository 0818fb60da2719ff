// What belongs to a player: chips, bank, picture, name and password.
#include <algorithm>

#include "practice/services/services.h"
#include "practice/table.h"

namespace json = engine::json;

namespace practice {

namespace {

constexpr int64_t firstVipGift = 10'000, registrationGift = 5000;
constexpr int64_t promotionDelay = 1000;  // milliseconds after he has left the table
constexpr int socialPicture = 999, pictures = 10;

// Letters, digits and what people put between them.
bool isGoodName(const std::string& name) {
    // Lengths are in bytes, so a name in Khmer script, at three bytes a letter, reaches the limit
    // after 10 letters. Guest names and "fb." names are refused because `rename` takes them as a
    // sign that the gift is still due.
    if (name.size() < 4 || name.size() > 30 || name.starts_with("fb.") || isGuestName(name)) return false;
    if (isReservedName(name)) return false;
    return std::all_of(name.begin(), name.end(),
                       [](unsigned char c) { return c > ' ' && c != '"' && c != '#'; });
}

void askForPromotion(const Request& request) {
    // Only notes the wish. `stepPromotion` runs later in the same step and answers at once if he
    // isn't at a table.
    request.session.promotionTime = request.server.now();
}

void changePicture(const Request& request) {
    const int picture = json::integer(request.json, "A");
    const bool isSocial = picture == socialPicture;
    const bool isOffered = picture >= 1 && picture <= pictures;
    // 999 without a network account gives 1, picture 7 gives 0, and picture 11 gives 2. Only 0
    // changes anything.
    const int error = isSocial && request.person.networkId.empty() ? 1 : isSocial || isOffered ? 0 : 2;
    if (!error) request.person.avatar = picture;
    request.answer(json::Object().add("evt", "changea").add("error", error));
}

// The first name of his own brings the gift that the game promises for it.
void rename(Person& person, const std::string& name) {
    // Looks at the old name, so it must come before the assignment. The callers let only good
    // names through, and those no longer pass this test, so the gift comes once.
    if (isGuestName(person.name) || person.name.starts_with("fb.")) person.chips += registrationGift;
    person.name = person.displayName = name;
}

void changeName(const Request& request) {
    const std::string name = json::text(request.json, "U");
    if (!isGoodName(name)) {
        return request.say("A name has 4 to 30 letters, without spaces.");
    }
    if (request.server.accounts.find(name)) {
        return request.say("This name is taken.");
    }
    rename(request.person, name);
    request.answer(json::Object().add("evt", "RUF").add("U", name));
}

void changePassword(const Request& request) {
    const std::string password = json::text(request.json, "NP");
    const bool isRight = request.person.hasPassword(json::text(request.json, "OP")) && !password.empty();
    if (isRight) request.server.accounts.setPassword(request.person, password);
    // Here 1 means that the password was changed and 0 that it wasn't, the other way round from
    // "changea".
    request.answer(json::Object().add("evt", "changepass").add("error", isRight ? 1 : 0));
}

// A guest gets a name and a password of his own.
void nameGuest(const Request& request) {
    const std::string name = json::text(request.json, "name"), password = json::text(request.json, "pass");
    const bool isHis = request.person.hasPassword(json::text(request.json, "oldpass"));
    const bool isFree = isGoodName(name) && !request.server.accounts.find(name);
    // All conditions are checked before anything changes, so name and password change together or
    // not at all. Afterwards the name is no guest's, and a repeated request fails.
    const bool isDone = isHis && isFree && !password.empty() && isGuestName(request.person.name);
    if (isDone) {
        rename(request.person, name);
        request.server.accounts.setPassword(request.person, password);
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
    // After a refusal "status" holds the old text. "msg" goes along in both cases; "result" tells
    // them apart.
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

// Serves 301, into the safe, and 302, out of it. With 500 chips in hand and 200 in the safe, 301
// with 300 leaves 200 and 500.
void moveSafe(const Request& request) {
    Person& person = request.person;
    const bool isIn = json::integer(request.json, "idevt") == 301;
    const int64_t chips = json::int64(request.json, "chip");
    // An amount of zero or less is refused, since a negative one would move chips the other way;
    // so is more than the side it comes from holds.
    const bool isThere = chips > 0 && chips <= (isIn ? person.chips : person.safe);
    // While he sits at a table of this server, his chips are in play and stay put.
    const bool isDone = isThere && !request.server.tableOf(person);
    if (isDone && isIn) Accounts::move(person.chips, person.safe, chips);
    if (isDone && !isIn) Accounts::move(person.safe, person.chips, chips);
    json::Object event;
    event.add("idevt", isIn ? 301 : 302).add("status", isDone);
    // Read after the move; when it was refused, these are the unchanged sums.
    event.add("chipuser", person.chips).add("chipbank", person.safe);
    request.answer(event.add("msg", request.words("That isn't possible now.")));
}

// The numbers are values of "idevt", which `nameOf` turns into text. The array is static, so the
// span and the pointers that `findService` returns stay valid.
constexpr Service accountRows[] = {
    {"uag", tellBalance},
    {"uvip", askForPromotion},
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
};

}  // namespace

std::span<const Service> accountServices() {
    return accountRows;
}

// Gives the level but not the chips: the caller adds what is returned. 0 means that he has the
// level already or hasn't played a round; a second call therefore gives nothing.
int64_t promote(Person& person) {
    if (person.vip > 0 || person.rounds < 1) return 0;
    person.vip = 1;
    return firstVipGift;
}

// The game asks between two rounds and shows the answer in a dialog, which would cover his next turn. So the
// answer waits until he has left the table.
void stepPromotion(GameServer& server, Session& session) {
    if (!session.promotionTime) return;
    // Moves ahead with every step while he sits, so the answer comes one second after the last
    // step that saw him at a table.
    if (server.tableOf(*session.person)) session.promotionTime = server.now() + promotionDelay;
    if (server.now() < session.promotionTime) return;
    // Cleared before the outcome is known: each wish is tried once, and one that brings nothing
    // ends without an answer.
    session.promotionTime = 0;
    const int64_t chips = promote(*session.person);
    if (!chips) return;
    session.person->chips += chips;
    server.tell(session, json::Object().add("evt", "uvip").add("AG", chips).text());
}

void tellBalance(const Request& request) {
    const Person& person = request.person;
    json::Object event;
    event.add("evt", "uag").add("ag", person.chips).add("vip", person.vip).add("vippoint", person.vipPoints);
    request.answer(event.add("mvip", 10).add("lq", 0));
}

}  // namespace practice
