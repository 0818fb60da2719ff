/*
 * Describes the two Shan tables for the game list: ids, seats, times, rule pages and the dealer
 * class that runs each. Both pages share the English and the Khmer rules and differ in the title
 * and in one last rule, which shanPage adds. The numbers in the texts aren't taken from the code,
 * so they must be changed along with the rates, the rounds of a banker and the limits.
 */
#include "practice/games/shan/dealer.h"

namespace practice {

namespace {

// The list is left open here, as in the Khmer text, so that shanPage can add the last rule and
// close it.
constexpr const char* shanInEnglish =
    R"(<p>Everybody bets against the banker and gets two cards. Draw a third or stand: the better hand wins.</p>
<ul>
<li>Aces count 1, tens and face cards 0. Only the last digit of the sum counts.</li>
<li>From high to low: <b>Shan</b> (9 or 8 points in two cards), three of a kind, three face cards, straight
flush, points. Equal hands are a tie.</li>
<li>The winner's hand multiplies the bet: a pair or two of a suit <b>x2</b>, three of a suit or three face
cards <b>x3</b>, three of a kind or a straight flush <b>x5</b>.</li>
<li>Who doesn't bet in time bets the stake.</li>
)";
constexpr const char* shanInKhmer =
    R"(<p>អ្នក​លេង​ភ្នាល់​ជាមួយ​មេ ហើយ​ទទួល​បៀ​ពីរ​សន្លឹក។ ហូត​សន្លឹក​ទី​បី ឬ​មិន​ហូត៖ បៀ​ធំ​ជាង​ឈ្នះ។</p>
<ul>
<li>A រាប់ 1 បៀ​រូប​និង 10 រាប់ 0។ រាប់​តែ​លេខ​ចុង​ក្រោយ​នៃ​ផលបូក។</li>
<li>ពី​ធំ​ទៅ​តូច៖ <b>សាន</b> (ពីរ​សន្លឹក​បាន 9 ឬ 8) បី​ដូច បៀ​រូប រៀង​ទឹក​ដូច ពិន្ទុ។</li>
<li>បៀ​អ្នក​ឈ្នះ​គុណ​ប្រាក់​ភ្នាល់៖ មួយ​គូ ឬ​ពីរ​សន្លឹក​ទឹក​តែ​មួយ <b>x2</b> បី​សន្លឹក​ទឹក​តែ​មួយ ឬ​បៀ​រូប <b>x3</b> បី​ដូច ឬ​រៀង​ទឹក​ដូច <b>x5</b>។</li>
<li>បើ​មិន​ភ្នាល់​ទាន់​ពេល ត្រូវ​ភ្នាល់​ចំនួន​អប្បបរមា។</li>
)";

// With a last rule that only this table has.
std::string shanPage(const std::string& title, const std::string& english, const std::string& khmer) {
    return "<h1>" + title + "</h1>" + shanInEnglish + "<li>" + english +
           "</li></ul><h1>ច្បាប់​លេង</h1>" + shanInKhmer + "<li>" + khmer + "</li></ul>";
}

}  // namespace

GameRules shanRules() {
    // Static, so that the pointer from c_str given to rulePage outlives this call.
    static const std::string page = shanPage(
        "Shan",
        "The bank passes on every three rounds. A bet is lowered to what you and the banker can pay "
        "five times.",
        R"(មេ​ប្ដូរ​រៀងរាល់​បី​ជុំ។ ប្រាក់​ភ្នាល់​ត្រូវ​បន្ថយ​ត្រឹម​ចំនួន​ដែល​អ្នក​និង​មេ​អាច​សង​ប្រាំ​ដង។)");
    return {.id = 8802,
            .seats = 9,
            .countdown = 3,
            .turnSeconds = 10,
            .worst = 10,
            .rulePage = page.c_str(),
            .make = makeDealer<BankerShan>};
}

GameRules timedShanRules() {
    static const std::string page = shanPage(
        "Shan Plus", "The house is the banker. In a round you win or lose at most as much as you have.",
        R"(អ្នក​ចែក​ជា​មេ។ អ្នក​មិន​ឈ្នះ​ឬ​ចាញ់​លើស​ពី​ឈីប​ដែល​អ្នក​មាន​ទេ។)");
    // turnSeconds is here the time in which all draw at once, not that of a single turn. countdown
    // isn't named, so it keeps the default of GameRules.
    return {.id = 1004,
            .seats = 9,
            .turnSeconds = 15,
            .worst = 10,
            .rulePage = page.c_str(),
            .make = makeDealer<TimedShan>};
}

}  // namespace practice
