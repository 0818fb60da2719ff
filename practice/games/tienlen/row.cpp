#include "practice/games/tienlen/dealer.h"

namespace practice {

namespace {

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
<h2>ច្បាប់​លេង</h2>
<p>អ្នក​ណា​អស់​បៀ​មុន​គេ ឈ្នះ។ អ្នក​ផ្សេង​បង់​តាម​បៀ​ដែល​នៅ​សល់។</p>
<ul>
<li>ពី​តូច​ទៅ​ធំ៖ 3 4 5 6 7 8 9 10 J Q K A <b>2</b></li>
<li>លេង​បៀ​មួយ ពីរ បី ឬ​បួន​សន្លឹក​ដូច​គ្នា ឬ​បី​សន្លឹក​ឡើង​ទៅ​តាម​លំដាប់។</li>
<li>ត្រូវ​ធំ​ជាង​បៀ​លើ​តុ ឬ​រំលង។</li>
<li>បួន​សន្លឹក​ដូច​គ្នា ឬ​បី​គូ​តាម​លំដាប់ ឈ្នះ <b>2</b>។</li>
</ul>
)";

}  // namespace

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
