/*
 * Describes the Baccarat table for the list of games: its id, seats and pace, its page of rules in
 * English and Khmer, and the factory that makes its dealer.
 */
#include "practice/games/baccarat/dealer.h"

namespace practice {

namespace {

// The payments are written out here by hand, in both languages. They repeat the odds that
// Hand::changeOf uses, so a change to those has to be made in this text as well.
constexpr const char* baccaratPage = R"(<h1>Baccarat</h1>
<p>Two hands are dealt, Player and Banker. Bet on the one that comes closer to 9 points.</p>
<ul>
<li>An ace counts 1, the cards 2 to 9 their number, and 10, J, Q and K nothing. Only the last digit of the sum counts.</li>
<li>Fixed rules say who draws a third card: there is nothing to decide.</li>
<li>Player pays 1 to 1, Banker 0.95 to 1. A tie pays 8 to 1, and bets on Player and Banker come back.</li>
<li>A pair, two first cards of one rank, pays 11 to 1.</li>
</ul>
<h1>បាការ៉ា</h1>
<p>បៀ​ចែក​ជា​ពីរ​ខាង គឺ​អ្នកលេង និង​មេ។ ភ្នាល់​លើ​ខាង​ដែល​ជិត 9 ពិន្ទុ​ជាង។</p>
<ul>
<li>A ស្មើ 1 ពិន្ទុ។ បៀ 2 ដល់ 9 ស្មើ​លេខ​របស់​វា។ 10 J Q K ស្មើ 0។ រាប់​តែ​ខ្ទង់​ចុងក្រោយ​នៃ​ផលបូក។</li>
<li>សន្លឹក​ទី​បី​ចែក​តាម​ច្បាប់ អ្នក​មិន​បាច់​សម្រេច​ទេ។</li>
<li>អ្នកលេង​សង 1 : 1 មេ​សង 0.95 : 1។ ស្មើ​សង 8 : 1 ហើយ​ប្រាក់​ភ្នាល់​លើ​អ្នកលេង​និង​មេ​ត្រូវ​សង​វិញ។</li>
<li>គូ គឺ​បៀ​ពីរ​សន្លឹក​ដំបូង​ដូច​គ្នា សង 11 : 1។</li>
</ul>
)";

}  // namespace

// Rounds are open, and makeDealer ties the row to the Baccarat class.
GameRules baccaratRules() {
    return {.id = 9500,
            .seats = 5,
            .rounds = Rounds::open,
            .countdown = 1,
            .rulePage = baccaratPage,
            .make = makeDealer<Baccarat>};
}

}  // namespace practice
