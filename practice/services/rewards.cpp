// Free chips and gift codes. What a player claims only says which gift he means.
#include <algorithm>
#include <ctime>
#include <numeric>

#include "core/StringUtil.h"
#include "practice/services/services.h"

namespace json = engine::json;

namespace practice {

namespace {

// For each day of the week, the second and third number of a day added up.
const std::vector<std::vector<int>> weekOfBonuses = {{1000},      {1500}, {1500, 500}, {2500},
                                                     {2500, 500}, {4000}, {5000, 5000}};
// For staying online: what comes after so many seconds.
const std::vector<int> onlineWaits = {60, 300, 600, 900, 1800, 3600};
// Goes with onlineWaits place by place: 500 after the first 60 seconds, 1000 after 300 more. Both
// lists need the same length, since bonusesOnline is the index into each.
const std::vector<int> onlineBonuses = {500, 1000, 2000, 3000, 5000, 10'000};
constexpr int64_t helpInNeed = 10'000;

// The text must be in capitals, because redeem turns what the player typed into capitals before it
// compares.
struct Code {
    const char* text;
    int64_t chips;
};
constexpr Code codes[] = {{"WELCOME", 5000}, {"TALVORA", 10'000}, {"HELLO", 1000}};
// A player's id is a gift code too, with the amounts that the missions promise.
constexpr int64_t chipsForInviter = 500'000, chipsForInvited = 10'000;
constexpr int64_t chipsForPicture = 2000;  // "agSharePhoto" of the web server

// The numbers are the "T" of a claim. Any other number, or none, pays nothing and gets no answer.
enum GiftKind { inNeed = 0, byServer = 1, forOnline = 3 };

// Numbers the days by the clock of the machine's time zone, so that dates can be compared and
// subtracted.
int localDate(int64_t milliseconds) {
    const std::time_t seconds = milliseconds / 1000;
    std::tm local{};
    localtime_r(&seconds, &local);
    // The offset is added before the division, so the day changes at local midnight. At 18:00 UTC,
    // seven hours further east, 64,800 + 25,200 = 90,000 seconds are already day 1.
    return static_cast<int>((seconds + local.tm_gmtoff) / (24 * 3600));
}

int64_t onlineBonus(const Person& person) {
    const auto taken = static_cast<size_t>(person.bonusesOnline);
    // 0 means that the bonuses of the day are used up. The other functions take it as that sign.
    return taken < onlineBonuses.size() ? onlineBonuses[taken] : 0;
}
bool isOnlineBonusDue(const Request& request) {
    return onlineBonus(request.person) > 0 && request.server.now() >= request.person.bonusTime;
}
int secondsToBonus(const Request& request) {
    // Rounds up: one millisecond left still shows 1 second, so 0 appears only once the time has
    // come. A time long past gives 0 and not a negative number.
    return static_cast<int>(
        std::max<int64_t>(0, (request.person.bonusTime - request.server.now() + 999) / 1000));
}

int64_t helpFor(const Request& request) {
    const Person& person = request.person;
    // Chips in the safe count too, so putting them away doesn't make a player poor. The limit is
    // what the lowest level of the selected game asks for.
    return person.chips + person.safe < leastChips(request.session.gameId) ? helpInNeed : 0;
}

void tellGifts(const Request& request) {
    const Person& person = request.person;
    const bool hasMore = onlineBonus(person) > 0;
    json::Object event;
    // "P", "A" and "O" are what a claim of kind 0, 1 and 3 would pay now. Nothing is paid here.
    event.add("evt", "promotion_info").add("P", helpFor(request)).add("A", person.gift).add("UV", 0);
    // "O" stays 0 until the waiting is over, while "NO" already names the coming amount.
    event.add("O", isOnlineBonusDue(request) ? onlineBonus(person) : 0).add("V", 0).add("C", 0);
    event.add("T", hasMore ? secondsToBonus(request) : 0).add("VC", 0).add("VM", 0);
    event.add("OC", person.bonusesOnline).add("OM", onlineBonuses.size()).add("NV", 0);
    event.add("NO", onlineBonus(person)).add("NIV", 0).add("InviteMark", 0).add("InviteNum", 0);
    json::Object policy;
    policy.add("numberP", onlineBonuses.size())
        .add("timeWaiting", onlineWaits)
        .add("chipBonus", onlineBonuses);
    request.answer(event.add("OnlinePolicy", policy.text()));
}

void tellOnlineBonus(const Request& request) {
    // Only announces a bonus that is due. The player gets it by claiming it through giveGift.
    if (!isOnlineBonusDue(request)) return;
    const int64_t bonus = onlineBonus(request.person);
    request.answer(json::Object().add("evt", "promotion_online").add("G", bonus).add("NO", bonus));
}

void giveGift(const Request& request) {
    Person& person = request.person;
    const int kind = json::integer(request.json, "T", -1);
    int64_t chips = 0;
    if (kind == inNeed) chips = helpFor(request);
    // The swap takes the gift and leaves 0 behind in one step, so a second claim finds nothing.
    if (kind == byServer) std::swap(chips, person.gift);
    if (kind == forOnline && isOnlineBonusDue(request)) {
        // Paid before the counter moves, because onlineBonus reads the counter. The first claim
        // adds 500, sets the counter to 1, starts a wait of 300 seconds and answers with the next
        // amount, 1000.
        person.chips += onlineBonus(person);
        ++person.bonusesOnline;
        const auto next = static_cast<size_t>(person.bonusesOnline);
        // After the sixth bonus there is no next wait. The old time may stay, since onlineBonus is
        // 0 by then and nothing is due.
        if (next < onlineWaits.size()) person.bonusTime = request.server.now() + onlineWaits[next] * 1000LL;
        return request.answer(json::Object()
                                  .add("evt", "promotion")
                                  .add("G", onlineBonus(person))
                                  .add("TO", onlineBonus(person) ? secondsToBonus(request) : 0)
                                  .add("T", kind));
    }
    if (!chips) return;
    person.chips += chips;
    request.answer(json::Object().add("evt", "promotion").add("G", chips).add("TO", 0).add("T", kind));
}

void giveDailyBonus(const Request& request) {
    Person& person = request.person;
    const int64_t chips = dailyBonus(person);
    if (!chips) return;
    // Equal dates are what dailyBonus takes as collected, so this closes the bonus until the next
    // day.
    person.bonusDate = person.lastDate;
    // From 1 to 7 and round again: 3 becomes 4, and 7 becomes 1. The amount was read above, before
    // the day moved on.
    person.bonusDay = person.bonusDay % 7 + 1;
    person.chips += chips;
    request.answer(json::Object().add("evt", "dp").add("AG", chips));
}

// Asks and marks in one go, so it may be called only when nothing else can stop the payment.
bool isFirstUse(Person& person, const std::string& code) {
    if (std::ranges::find(person.usedCodes, code) != person.usedCodes.end()) return false;
    person.usedCodes.push_back(code);
    return true;
}

// What the code pays him. He can be invited only once.
int64_t redeem(Accounts& accounts, Person& person, const std::string& text) {
    for (auto& code : codes) {
        // A known code ends the search even if it was used before, and is never tried as a
        // player's id.
        if (StringUtil::upperStr(text) == code.text) return isFirstUse(person, code.text) ? code.chips : 0;
    }
    Person* const inviter = accounts.find(StringUtil::stringToInt(text));
    // The order counts: a wrong id or his own must not use up his one invitation. The mark is the
    // same for any inviter, and its small letters can't clash with a code.
    if (!inviter || inviter == &person || !isFirstUse(person, "invitation")) return 0;
    // The inviter may be away, so his share waits as a gift until he claims it. Bots get none.
    if (inviter->isHuman) inviter->gift += chipsForInviter;
    return chipsForInvited;
}

void takeCode(const Request& request) {
    const int64_t chips = redeem(request.server.accounts, request.person, json::text(request.json, "C"));
    // Adds 0 when the code fails, and the answer is sent in either case.
    request.person.chips += chips;
    const char* const line =
        chips ? request.words("Your chips have arrived.") : request.words("This code doesn't work.");
    request.answer(json::Object().add("evt", "GiftCode").add("Msg", line).add("G", chips));
}

void startVideo(const Request& request) {
    const char* const line = request.words("There is no video now.");
    request.answer(json::Object().add("evt", "promotion_video_start").add("V", 0).add("Msg", line));
}

// His first picture pays, by a mail: the game asks for those after this answer, and not for the balance.
void thankForSharing(const Request& request) {
    const char* line = request.words("Nothing is posted from the practice tables.");
    // Shares the list of used codes. The chips come when he collects the mail, in handleMails.
    if (isFirstUse(request.person, "picture")) {
        request.person.mails.push_back({request.server.accounts.newId(),
                                        request.words("Thank you for sharing!"), chipsForPicture,
                                        request.server.now()});
        line = request.words("Nothing is posted from the practice tables. Your reward is in your mail.");
    }
    request.answer(json::Object().add("evt", "shareImageFb").add("Msg", line));
}

constexpr Service rewardRows[] = {
    {"promotion_info", tellGifts},
    {"promotion_online", tellOnlineBonus},
    {"promotion", giveGift},
    {"dp", giveDailyBonus},
    {"GiftCode", takeCode},
    {"promotion_video_start", startVideo},
    {"shareImageFb", thankForSharing},
};

}  // namespace

std::span<const Service> rewardServices() {
    return rewardRows;
}

// Who misses a day's bonus starts the week again. A clock that is set back brings no new day.
void startDay(Person& person, int64_t now) {
    const int today = localDate(now);
    // Returns on the second and later requests of a day, which makes it cheap to call before each
    // one.
    if (today <= person.lastDate) return;
    person.lastDate = today;
    // Collected yesterday means the week goes on. If today is day 100, a bonus from day 99 keeps
    // the place, and one from day 98 starts again at 1.
    if (person.bonusDate < today - 1) person.bonusDay = 1;
    person.bonusesOnline = 0;
    // The first wait of 60 seconds runs from the first request of the new day.
    person.bonusTime = now + onlineWaits[0] * 1000LL;
}

int64_t dailyBonus(const Person& person) {
    // Nothing on the first visit, and nothing twice on a day. It relies on startDay having set
    // lastDate.
    if (person.visits < 2 || person.bonusDate == person.lastDate) return 0;
    // Days count from 1 and the list from 0; the remainder keeps the index inside the week. Day 3
    // finds 1500 and 500, together 2000.
    const auto& parts = weekOfBonuses[static_cast<size_t>(person.bonusDay - 1) % weekOfBonuses.size()];
    return std::accumulate(parts.begin(), parts.end(), 0);
}

std::string dailyBonusList() {
    std::string list;
    for (auto& day : weekOfBonuses) {
        // Days with two parts give two entries, and the last one has its semicolon too:
        // "1000;1500;1500;500;2500;" and so on.
        for (const int part : day) list += std::to_string(part) + ";";
    }
    return list;
}

}  // namespace practice
