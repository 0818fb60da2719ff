/*
 * Describes blackjack to the table code in one GameRules record, with a rule page in English and
 * Khmer and a factory for the BlackJack dealer.
 */
#include "practice/games/blackjack/dealer.h"

namespace practice {

namespace {

// The page repeats numbers that rules.cpp computes with, such as the dealer's 17 and the 3 to 2 of
// a blackjack, so a change there needs one in both languages here.
constexpr const char* blackJackPage = R"(<h1>Blackjack</h1>
<p>Come closer to 21 than the dealer, without going over.</p>
<ul>
<li>An ace counts 1 or 11, a jack, queen or king 10, any other card its number.</li>
<li><b>Hit</b> takes a card, <b>Stand</b> ends your turn. <b>Double</b> doubles the bet for one last card.
<b>Split</b> makes two hands of a pair, once in a round.</li>
<li>The dealer draws to 16 and stands on every 17.</li>
<li>A win pays 1 to 1, a blackjack (21 with the first two cards) 3 to 2, insurance 2 to 1.</li>
</ul>
<h1>ច្បាប់​លេង</h1>
<p>យក​ពិន្ទុ​ឱ្យ​ជិត 21 ជាង​មេ តែ​កុំ​ឱ្យ​លើស។</p>
<ul>
<li>A រាប់ 1 ឬ 11។ J Q K រាប់ 10។ បៀ​ផ្សេង​រាប់​តាម​លេខ។</li>
<li><b>ហូត</b> យក​បៀ​មួយ​សន្លឹក។ <b>ឈប់</b> បញ្ចប់​វេន។ <b>ទ្វេដង</b> ភ្នាល់​ទ្វេដង ហើយ​យក​បៀ​ចុងក្រោយ។
<b>បំបែក</b> បំបែក​មួយ​គូ​ជា​ពីរ​ដៃ ម្ដង​ក្នុង​មួយ​ជុំ។</li>
<li>មេ​ហូត​ដល់ 16 ហើយ​ឈប់​នៅ 17។</li>
<li>ឈ្នះ​សង 1 : 1។ ប្លេកជេក (21 ដោយ​បៀ​ពីរ​សន្លឹក​ដំបូង) សង 3 : 2។ ធានា​សង 2 : 1។</li>
</ul>
)";

}  // namespace

GameRules blackJackRules() {
    // turnSeconds is what BlackJack gives a new turn or a split. Designated initializers must keep
    // the order in which GameRules declares its fields.
    return {.id = 9501,
            .seats = 3,
            .rounds = Rounds::open,
            .countdown = 1,
            .turnSeconds = 20,
            .worst = 2,
            .rulePage = blackJackPage,
            .make = makeDealer<BlackJack>};
}

}  // namespace practice
