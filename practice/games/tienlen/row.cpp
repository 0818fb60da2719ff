/*
 * Describes Tien Len to the practice tables with one record that holds its fixed settings, the
 * rules that players can read and the function that makes its dealer.
 */
#include "practice/games/tienlen/dealer.h"

namespace practice {

namespace {

// The same rules stand here twice, in English and in Khmer. They are only text: the checks
// themselves are in rules.cpp, so a change there has to be made in both lists too. The page has no
// head of its own because rulePage puts the shared one before it. Khmer is written without spaces
// between words, so the text holds zero-width spaces where a browser may break the line.
constexpr const char* tienLenPage = R"(<h1>Tien Len</h1>
<p>Whoever first plays all 13 cards wins the round. The others pay for what they still hold.</p>
<ul>
<li>From low to high: 3 4 5 6 7 8 9 10 J Q K A <b>2</b>, and spades, clubs, diamonds, hearts.</li>
<li>Play a single card, two, three or four of a kind, or three and more in a row (without a 2).</li>
<li>Beat it with the same kind and as many cards, but a higher top card. Or pass, until the next trick.</li>
<li>The first round starts with the 3 of spades, every other one with the last winner.</li>
<li><b>Chop:</b> four of a kind, or three pairs in a row, beats a 2. Whoever is chopped pays at once.</li>
<li>Each card left costs a stake, a 2 more, and all of it twice if you never played.</li>
<li>If the next player holds one card, play your highest single one. If you don't, and he wins with his, you
pay for everybody.</li>
<li>Four 2s, 3 to ace, six pairs, five pairs in a row or four triples win at once.</li>
</ul>
<h1>ច្បាប់​លេង</h1>
<p>អ្នក​ណា​លេង​អស់​បៀ​ទាំង 13 សន្លឹក​មុន​គេ ឈ្នះ។ អ្នក​ផ្សេង​បង់​តាម​បៀ​ដែល​នៅ​សល់។</p>
<ul>
<li>ពី​តូច​ទៅ​ធំ៖ 3 4 5 6 7 8 9 10 J Q K A <b>2</b> និង ប៊ិច ជួង ការ៉ូ កឺ។</li>
<li>លេង​បៀ​មួយ​សន្លឹក ពីរ បី ឬ​បួន​សន្លឹក​ដូច​គ្នា ឬ​បី​សន្លឹក​ឡើង​ទៅ​តាម​លំដាប់ (គ្មាន​លេខ 2)។</li>
<li>ស៊ី​ដោយ​បៀ​ប្រភេទ​ដូច​គ្នា និង​ចំនួន​ស្មើ​គ្នា តែ​ធំ​ជាង។ ឬ​រំលង រហូត​ដល់​ជុំ​បន្ទាប់។</li>
<li>ក្ដារ​ដំបូង​ចាប់ផ្ដើម​ដោយ 3 ប៊ិច។ ក្ដារ​បន្ទាប់ អ្នក​ឈ្នះ​ចុង​ក្រោយ​ចេញ​មុន។</li>
<li><b>កាប់៖</b> បួន​សន្លឹក​ដូច​គ្នា ឬ​បី​គូ​តាម​លំដាប់ ស៊ី​លេខ 2។ អ្នក​ដែល​ត្រូវ​គេ​កាប់ ត្រូវ​បង់​ភ្លាម។</li>
<li>បៀ​នៅ​សល់​មួយ​សន្លឹក បង់​មួយ​ប្រាក់​ភ្នាល់ លេខ 2 បង់​ច្រើន​ជាង។ បើ​មិន​បាន​ចេញ​សោះ បង់​ទ្វេ​ដង។</li>
<li>បើ​អ្នក​បន្ទាប់​សល់​បៀ​មួយ​សន្លឹក ត្រូវ​ចេញ​បៀ​ទោល​ធំ​បំផុត។ បើ​មិន​ចេញ ហើយ​គេ​ឈ្នះ អ្នក​ត្រូវ​បង់​ជំនួស​គ្រប់​គ្នា។</li>
<li>លេខ 2 បួន​សន្លឹក លំដាប់​ពី 3 ដល់ A ប្រាំមួយ​គូ ប្រាំ​គូ​តាម​លំដាប់ ឬ​បី​សន្លឹក​ដូច​គ្នា​បួន​ក្រុម ឈ្នះ​ភ្លាម។</li>
</ul>
)";

}  // namespace

// The fields have to stay in the order in which GameRules declares them, and those left out keep
// their defaults.
GameRules tienLenRules() {
    return {.id = 9009,
            .seats = 4,
            .players = 2,
            .turnSeconds = 15,
            .worst = 40,
            .rulePage = tienLenPage,
            .make = makeDealer<TienLen>};
}

}  // namespace practice
