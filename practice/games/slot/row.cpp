/*
 * Describes a slot machine to the practice tables: its limits, its rule page in English and Khmer,
 * and how to make its dealer.
 */
#include "practice/games/slot/dealer.h"

namespace practice {

namespace {

// The text states what `linePay` and `outcomeOf` do, such as runs of three from the left, so it
// has to change with them.
constexpr const char* slotPage = R"(<h1>Slot machines</h1>
<ul>
<li>Choose your bet and press Spin. Hold the button for auto-spin, tap it to stop.</li>
<li>Three or more of a symbol win, side by side on a line from the left reel on.</li>
<li><b>Wild</b> stands for every symbol but the scatter.</li>
<li><b>Scatters</b> pay anywhere. Three or more bring free spins, which wait for you if you leave.</li>
<li>The book at the top of each machine shows its lines and what they pay.</li>
</ul>
<h1>ម៉ាស៊ីន​ស្លត</h1>
<ul>
<li>ជ្រើស​ប្រាក់​ភ្នាល់ រួច​ចុច​បង្វិល។ សង្កត់​ឲ្យ​ជាប់​ដើម្បី​បង្វិល​ស្វ័យប្រវត្តិ ចុច​ម្តង​ទៀត​ដើម្បី​ឈប់។</li>
<li>រូប​ដូច​គ្នា 3 ឬ​ច្រើន​ជាង​នេះ ជាប់​គ្នា​លើ​បន្ទាត់​មួយ​ពី​ខាង​ឆ្វេង ឈ្នះ។</li>
<li>រូប <b>ជំនួស</b> ជំនួស​បាន​គ្រប់​រូប លើកលែង​រូប​ពិសេស។</li>
<li>រូប <b>ពិសេស</b> ឈ្នះ​គ្រប់​ទីកន្លែង។ 3 ឬ​ច្រើន​ជាង​នេះ បាន​ជុំ​ឥតគិតថ្លៃ។</li>
<li>សៀវភៅ​នៅ​ខាង​លើ​ម៉ាស៊ីន បង្ហាញ​បន្ទាត់ និង​តារាង​រង្វាន់។</li>
</ul>
)";

}  // namespace

// `gameId` must be an id in `machines`. The worst loss is one bet on each line, so 30 line bets
// for 1009.
GameRules slotRules(int gameId) {
    return {.id = gameId,
            .rounds = Rounds::none,
            .worst = slot::machineOf(gameId).lines,
            .lowestStake = 5,
            .rulePage = slotPage,
            .make = makeDealer<SlotMachine>};
}

}  // namespace practice
