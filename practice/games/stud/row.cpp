/*
 * Describes five-card stud to the practice tables: seats, times, stakes, the rule page in English
 * and Khmer, and how to make its dealer.
 */
#include "practice/games/stud/dealer.h"

namespace practice {

namespace {

// The text repeats rules that the code fixes elsewhere, such as the half stake in `openBetting`,
// the swap in `chooseSwap` and the order of suits in `suitOf`. A change there needs one here, in
// both languages.
constexpr const char* studPage = R"(<h1>Five-Card Stud</h1>
<p>The best poker hand of five cards wins the pot, or the last player who has not folded.</p>
<ul>
<li>You bring 200 stakes to the table, or all that you have. With less than 10 left, you buy in again.</li>
<li>Your first card is closed, the other four are open. You bet after the second card and each later one.</li>
<li>The lowest open card puts in half a stake and acts first. Staying in costs a whole stake.</li>
<li>With the fourth card you may swap it for your closed card.</li>
<li>Who is all in wins from each player at most what he has put in himself.</li>
<li>Between equal hands the suit decides: spades, hearts, diamonds, clubs.</li>
</ul>
<h1>បៀ​ប្រាំ​សន្លឹក</h1>
<p>បៀ​ប្រាំ​សន្លឹក​ល្អ​ជាង​គេ ឬ​អ្នក​ចុង​ក្រោយ​ដែល​មិន​បោះ​បៀ ឈ្នះ​ប្រាក់​កណ្ដាល។</p>
<ul>
<li>អ្នក​យក​មក​តុ 200 ដង​នៃ​ប្រាក់​ភ្នាល់ ឬ​ទាំងអស់​ដែល​មាន។ បើ​សល់​តិច​ជាង 10 ដង អ្នក​បញ្ចូល​ឈីប​ម្ដង​ទៀត។</li>
<li>បៀ​ទី​មួយ​ផ្កាប់ បួន​សន្លឹក​ទៀត​ផ្ងារ។ ភ្នាល់​បន្ទាប់​ពី​បៀ​ទី​ពីរ និង​រាល់​បៀ​បន្ទាប់។</li>
<li>បៀ​ផ្ងារ​តូច​ជាង​គេ ដាក់​ពាក់​កណ្ដាល​ប្រាក់​ភ្នាល់ ហើយ​លេង​មុន។ ដើម្បី​លេង​បន្ត ត្រូវ​ដាក់​ពេញ។</li>
<li>ពេល​បាន​បៀ​ទី​បួន អ្នក​អាច​ប្តូរ​វា​ជាមួយ​បៀ​ផ្កាប់។</li>
<li>អ្នក​ដែល​ដាក់​ទាំងអស់ ឈ្នះ​ពី​ម្នាក់ៗ​មិន​លើស​ពី​ចំនួន​ដែល​ខ្លួន​បាន​ដាក់។</li>
<li>បើ​បៀ​ស្មើ​គ្នា ទឹក​សម្រេច៖ ប៊ិច កឺ ការ៉ូ ជួង។</li>
</ul>
)";

}  // namespace

// `turnSeconds` is how long `passTurn` waits for a human before it moves for him. The lowest stake
// is even, so that `openBetting` can halve it without loss: 10 gives 5.
GameRules studRules() {
    return {.id = 8808,
            .seats = 5,
            .players = 2,
            .countdown = 3,
            .turnSeconds = 20,
            .worst = 70,  // so that "play now" finds a level whose buy-in leaves something in the purse
            .lowestStake = 10,
            .rulePage = studPage,
            .make = makeDealer<Stud>};
}

}  // namespace practice
