/*
 * Describes Mau Binh to the table code in one GameRules record, with a rule page in English and
 * Khmer and a factory for the MauBinh dealer.
 */
#include "practice/games/maubinh/dealer.h"

namespace practice {

namespace {

// The 3 and 6 points on the page are scoopPoints and sweepPoints from rules.h, and must change
// with them, in both languages. The 6 replace the 3 and don't come on top.
constexpr const char* mauBinhPage = R"(<h1>Mau Binh</h1>
<p>Arrange your 13 cards into a front row of 3, a middle row of 5 and a back row of 5.</p>
<ul>
<li>No row may be stronger than the one behind it. That is a foul, and loses every row.</li>
<li>Each row is compared with the same row of every other player. A win is a point, a point is one stake.</li>
<li>Winning all three rows from a player brings 3 points more; winning them from everybody, 6 from each.</li>
<li>Declare a special hand, and it wins without comparing.</li>
<li>A royal flush in the back row takes the jackpot.</li>
</ul>
<h1>ច្បាប់​លេង</h1>
<p>រៀប​បៀ 13 សន្លឹក​ជា​បី​ជួរ៖ ជួរ​មុខ 3 សន្លឹក ជួរ​កណ្តាល 5 សន្លឹក និង​ជួរ​ក្រោយ 5 សន្លឹក។</p>
<ul>
<li>ជួរ​មុខ​មិន​ត្រូវ​ធំ​ជាង​ជួរ​ក្រោយ​វា​ទេ។ បើ​ខុស​លំដាប់ ចាញ់​គ្រប់​ជួរ។</li>
<li>ជួរ​នីមួយៗ​ប្រៀប​ជាមួយ​ជួរ​ដូច​គ្នា​របស់​អ្នក​ផ្សេង។ ឈ្នះ​បាន​មួយ​ពិន្ទុ ស្មើ​មួយ​ប្រាក់​ភ្នាល់។</li>
<li>ឈ្នះ​ម្នាក់​ទាំង​បី​ជួរ បាន 3 ពិន្ទុ​ទៀត។ ឈ្នះ​គ្រប់​គ្នា​ទាំង​បី​ជួរ បាន 6 ពិន្ទុ​ពី​ម្នាក់ៗ។</li>
<li>ប្រកាស​បៀ​ពិសេស ឈ្នះ​ដោយ​មិន​បាច់​ប្រៀប។</li>
<li>រៀង​ទឹក​ដូច 10 ដល់ A ក្នុង​ជួរ​ក្រោយ យក​រង្វាន់​ធំ។</li>
</ul>
)";

}  // namespace

GameRules mauBinhRules() {
    // turnSeconds is the time that all players share for arranging, not one player's turn. It has
    // to stay above the slowest bot's 20 seconds in dealer.cpp.
    return {.id = 8044,
            .seats = 4,
            .players = 2,
            .turnSeconds = 60,
            .worst = 40,
            .rulePage = mauBinhPage,
            .make = makeDealer<MauBinh>};
}

}  // namespace practice
