/*
 * Holds the card rules of Tien Len and plays a round of it. deal hands out sorted cards and either
 * settles a hand that wins at once or starts the first turn. From then on a player's message or
 * the clock of startTurn leads to play or pass, and both move `turn` on and start the next clock,
 * until a hand is empty and finish collects the losses. Hands stay sorted throughout, because
 * their lowest and highest cards are read from the ends.
 */
#include "practice/games/tienlen.h"

#include <algorithm>
#include <numeric>

namespace json = engine::json;

namespace practice {

namespace tienlen {

namespace {

// Ranks go up to 14 for the ace, so the two as 15 is above all, and lists indexed by rank need 16
// places.
constexpr int two = 15, threeOfSpades = 2;

int suitOf(int card) {
    return (card - 1) / 13 + 1;
}

// By strength, not by code: code 1 is a two and goes behind code 13, an ace.
void sort(Cards& cards) {
    std::sort(cards.begin(), cards.end(), [](int a, int b) { return strengthOf(a) < strengthOf(b); });
}

// How many cards of each rank, at its number.
std::vector<int> countRanks(const Cards& cards) {
    std::vector<int> counts(two + 1);
    for (const int card : cards) ++counts[rankOf(card)];
    return counts;
}

// The longest run of ranks below the two that are there so often.
int longestRun(const std::vector<int>& counts, int times) {
    int longest = 0, run = 0;
    for (int rank = 3; rank < two; ++rank) {
        run = counts[rank] >= times ? run + 1 : 0;
        longest = std::max(longest, run);
    }
    return longest;
}

// Keeps the order, so the rest is still sorted. Cards that aren't in the hand are passed over;
// play notices them by the sizes.
Cards without(Cards cards, const Cards& played) {
    std::erase_if(cards,
                  [&](int card) { return std::find(played.begin(), played.end(), card) != played.end(); });
    return cards;
}

// Everything that can be played from a sorted hand. Of equal rows only the one of the lowest cards, once with
// the lowest and once with the highest top.
std::vector<Cards> allPlays(const Cards& hand) {
    std::vector<Cards> plays;
    std::vector<Cards> ranks(two + 1);
    for (const int card : hand) ranks[rankOf(card)].push_back(card);
    for (auto& cards : ranks) {
        const size_t count = cards.size();
        for (size_t size = 1; size <= count; ++size) {
            plays.emplace_back(cards.begin(), cards.begin() + static_cast<std::ptrdiff_t>(size));
            if (size < count)
                plays.emplace_back(cards.end() - static_cast<std::ptrdiff_t>(size), cards.end());
        }
    }
    for (const size_t times : {size_t{1}, size_t{2}}) {
        for (int first = 3; first < two; ++first) {
            Cards row;
            for (int rank = first; rank < two && ranks[rank].size() >= times; ++rank) {
                const Cards& cards = ranks[rank];
                // `row` takes the lowest cards of each rank, `highest` the same row with the
                // strongest cards of its last rank, so it is copied before `row` grows. From 3, 4
                // and two fives come 3-4-5 with the low five and with the high one.
                Cards highest = row;
                highest.insert(highest.end(), cards.end() - static_cast<std::ptrdiff_t>(times), cards.end());
                row.insert(row.end(), cards.begin(), cards.begin() + static_cast<std::ptrdiff_t>(times));
                if (rank - first < 2) continue;
                plays.push_back(row);
                if (highest != row) plays.push_back(highest);
            }
        }
    }
    return plays;
}

// How many plays a hand takes, about: rows first, or sets first.
int playsNeeded(const Cards& hand) {
    // Compares one play per rank with taking out the longest row again and again. 3, 4, 5, 5, 9
    // are 4 sets, but the row 3-4-5 leaves just 5 and 9, which makes 3.
    auto counts = countRanks(hand);
    const int sets =
        static_cast<int>(std::count_if(counts.begin(), counts.end(), [](int n) { return n > 0; }));
    int rows = 0;
    for (int length; (length = longestRun(counts, 1)) >= 3; ++rows) {
        for (int rank = 3, run = 0; rank < two; ++rank) {
            run = counts[rank] ? run + 1 : 0;
            // The run that reaches `length` ends at this rank. One card of each of its ranks goes,
            // at least three in all, so the outer loop comes to an end.
            if (run < length) continue;
            for (int i = 0; i < length; ++i) --counts[rank - i];
            break;
        }
    }
    const int rest =
        static_cast<int>(std::count_if(counts.begin(), counts.end(), [](int n) { return n > 0; }));
    return std::min(sets, rows + rest);
}

}  // namespace

int rankOf(int card) {
    const int number = (card - 1) % 13 + 2;
    return number == 2 ? two : number;
}

// Suits go from 1 to 4, so rank always outweighs them: the three of hearts is 3 * 4 + 4 = 16, the
// four of spades 17.
int strengthOf(int card) {
    return rankOf(card) * 4 + suitOf(card);
}

Combination combine(Cards cards) {
    if (cards.empty()) return {};
    sort(cards);
    const size_t count = cards.size();
    const int lowest = rankOf(cards.front()), top = cards.back(), highest = rankOf(top);
    if (lowest == highest) {
        // Indexed by the number of cards. More than four of one rank need a repeated code and form
        // nothing.
        constexpr Kind kinds[] = {Kind::none, Kind::single, Kind::pair, Kind::triple, Kind::four};
        return count <= 4 ? Combination{kinds[count], count, top} : Combination{};
    }
    // A two is last after sorting, so this keeps twos out of both kinds of rows.
    if (highest == two) return {};
    const auto isRow = [&](size_t times) {
        for (size_t i = 0; i < count; ++i) {
            // i / times is the step within the row. With times = 2, 3-3-4-4-4-5 fails at card 4,
            // which should be a five.
            if (rankOf(cards[i]) != lowest + static_cast<int>(i / times)) return false;
        }
        return count % times == 0 && count / times >= 3;
    };
    if (isRow(1)) return {Kind::row, count, top};
    if (isRow(2)) return {Kind::pairs, count, top};
    return {};
}

bool beats(const Cards& cards, const Cards& table) {
    const Combination mine = combine(cards), other = combine(table);
    if (mine.kind == Kind::none) return false;
    if (table.empty()) return true;
    if (mine.kind == other.kind && mine.length == other.length) {
        // The kinds up to four are sets of one rank. Up to the fives an equal rank will do, so a
        // three of spades goes on a three of hearts.
        const bool isSet = mine.kind <= Kind::four;
        if (isSet && rankOf(mine.top) == rankOf(other.top) && rankOf(mine.top) <= 5) return true;
        return strengthOf(mine.top) > strengthOf(other.top);
    }
    // The three that chop, from the weakest.
    const auto force = [](const Combination& combination) {
        if (combination.kind == Kind::four) return 2;
        return combination.kind == Kind::pairs ? combination.length == 6 ? 1 : 3 : 0;
    };
    // Bombs of the same kind and length were compared above. Four pairs and longer rows all have
    // force 3, so between them the longer one wins, whatever its ranks.
    if (force(other)) return force(mine) > force(other) || (force(mine) == 3 && mine.length > other.length);
    if (rankOf(other.top) != two) return false;
    // Three pairs in a row have force 1, enough for one two but not for a pair of them. Three twos
    // can't be chopped.
    return other.kind == Kind::single ? force(mine) >= 1 : other.kind == Kind::pair && force(mine) >= 2;
}

bool isBomb(const Cards& cards) {
    const Kind kind = combine(cards).kind;
    return kind == Kind::four || kind == Kind::pairs;
}

// Anything but twos and bombs is worth 0, so callers also use this to ask whether there is
// something to chop. A black and a red two make 3 + 6 = 9; four twos count as four of a kind, 8.
int worthOf(const Cards& cards) {
    const Combination chopped = combine(cards);
    if (chopped.kind == Kind::pairs) return chopped.length == 6 ? 6 : 12;
    if (chopped.kind == Kind::four) return 8;
    int worth = 0;
    for (const int card : cards) worth += rankOf(card) < two ? 0 : suitOf(card) <= 2 ? 3 : 6;
    return worth;
}

int winAtOnce(const Cards& hand, bool isFirstRound) {
    const auto counts = countRanks(hand);
    const auto countOf = [&](int times) {
        // Whole groups only: four of a kind is two pairs, but one triple.
        return std::accumulate(counts.begin(), counts.end(), 0,
                               [=](int sum, int count) { return sum + count / times; });
    };
    if (counts[two] == 4) return 1;
    if (longestRun(counts, 1) == two - 3) return 2;
    // Asked before six pairs, so a hand that has both counts as five pairs in a row.
    if (longestRun(counts, 2) >= 5) return 5;
    if (countOf(2) == 6) return 3;
    if (countOf(3) == 4) return 4;
    return isFirstRound && counts[3] == 4 ? 6 : 0;
}

int lossOf(const Cards& hand, bool hasPlayed) {
    // Only the count is doubled, not the addition for twos: 13 cards with the two of hearts, none
    // played, cost 26 + 2 = 28.
    int loss = static_cast<int>(hand.size()) * (hasPlayed ? 1 : 2);
    for (const int card : hand) loss += rankOf(card) < two ? 0 : suitOf(card) <= 2 ? 1 : 2;
    return loss;
}

Cards choose(const Cards& hand, const Cards& table, bool isClose, int mustHold) {
    const int before = playsNeeded(hand);
    const bool isEarly = hand.size() > 6;
    const bool isChop = worthOf(table) > 0;
    Cards best;
    // The limit a play has to stay below. Leading, any cost will do, so a play is found; otherwise
    // 0 stands for passing.
    double bestCost = table.empty() ? 1e9 : 0;
    for (const Cards& play : allPlays(hand)) {
        if (!beats(play, table)) continue;
        if (mustHold && std::find(play.begin(), play.end(), mustHold) == play.end()) continue;
        if (play.size() == hand.size()) return play;
        const Combination combination = combine(play);
        const int rank = rankOf(combination.top);
        // Fewer plays left, low cards first, bombs and twos kept for later.
        double cost =
            4 * (playsNeeded(without(hand, play)) - before + 1) + strengthOf(combination.top) / 20.0;
        if (table.empty()) cost -= static_cast<double>(play.size()) / 2;
        if (rank == two && !isClose) cost += isEarly ? 6 : 2;
        if (isBomb(play)) cost += isChop ? -20 : 8;
        // A single is all that the next player could beat with his last card. If it must be one,
        // high cards come out cheaper: about 8.7 is added for the two of hearts, 25.7 for the
        // three of spades.
        if (isClose) cost += play.size() == 1 ? 30 - strengthOf(combination.top) / 3.0 : -10;
        // Early on, a loose two of spades costs 61 / 20 + 6 - 7 = 2.05, so he passes. With six
        // cards or fewer it is 3.05 + 2 - 9 = -3.95, and he plays it.
        if (!table.empty()) cost -= isClose ? 60 : isEarly ? 7 : 9;  // better than passing, as a rule
        if (cost < bestCost) {
            bestCost = cost;
            best = play;
        }
    }
    return best;
}

}  // namespace tienlen

using namespace tienlen;

namespace {

// The game needs so long to deal, and to show how a round has ended.
double dealingTime(size_t players) {
    return 13 * 0.075 * static_cast<double>(players) + 1.2;
}
constexpr double endTime = 8.5, extraTime = 3;
constexpr double latency = 1.5;  // a play may still be on its way when the clock has run out
constexpr int specialWinWorth = 26;

}  // namespace

void TienLen::deal() {
    // A deck that lies ready is dealt as it is, and only once; without one, a new one is shuffled.
    Cards deck = std::move(table.deck);
    table.deck.clear();
    if (deck.empty()) {
        deck.resize(52);
        std::iota(deck.begin(), deck.end(), 1);
        std::shuffle(deck.begin(), deck.end(), table.server.books.luck);
    }
    hands.clear();
    for (Person* const person : table.players()) {
        // hands.size() counts those already served, so player i gets the cards from 13 * i on. The
        // deck is enough for four.
        const auto start = deck.begin() + static_cast<std::ptrdiff_t>(13 * hands.size());
        hands.push_back({person, Cards(start, start + 13)});
        sort(hands.back().cards);
    }
    onTable.clear();
    trick = choppedInTrick = 0;
    careless = {};

    // The last winner starts; else whoever holds the lowest card, and the three of spades has to be played.
    auto first = std::find_if(hands.begin(), hands.end(), [&](auto& hand) { return hand.person == winner; });
    // Also true when the last winner isn't among the players now; four threes then win again.
    const bool isFirstRound = first == hands.end();
    if (isFirstRound) {
        first = std::min_element(hands.begin(), hands.end(), [](auto& a, auto& b) {
            return strengthOf(a.cards.front()) < strengthOf(b.cards.front());
        });
    }
    turn = lastPlayer = static_cast<size_t>(first - hands.begin());
    // With fewer than four players the three of spades may not have been dealt. Then the first
    // play is free.
    mustHold = isFirstRound && first->cards.front() == threeOfSpades ? threeOfSpades : 0;

    for (auto& hand : hands) {
        table.tell(*hand.person, json::Object()
                                     .add("evt", "lc")
                                     .add("arr", hand.cards)
                                     .add("nameturn", first->person->name)
                                     .add("T", table.rules.turnSeconds)
                                     .add("firstRound", mustHold > 0));
    }
    const auto lucky = std::find_if(hands.begin(), hands.end(),
                                    [&](auto& hand) { return winAtOnce(hand.cards, isFirstRound) > 0; });
    isOver = lucky != hands.end();
    if (!isOver) return startTurn(dealingTime(hands.size()));
    const int specialWin = winAtOnce(lucky->cards, isFirstRound);
    table.after(dealingTime(hands.size()), [=, this] { finish(*lucky, specialWin); });
}

TienLen::Hand& TienLen::next() {
    size_t number = turn;
    // Stops at `turn` itself if all the others have passed.
    do {
        number = (number + 1) % hands.size();
    } while (hands[number].hasPassed && number != turn);
    return hands[number];
}

// Regulars think for a moment. Whoever has lost his link isn't waited for long.
void TienLen::startTurn(double delay) {
    // Each turn gets a new number, so a clock set for an earlier one does nothing when it goes
    // off.
    const auto act = [this, number = ++turnNumber](bool isTimeUp) {
        return [=, this] {
            if (number == turnNumber) playForCurrent(isTimeUp);
        };
    };
    const Person& person = *current().person;
    if (person.isHuman) {
        const double patience = table.isHere(person) ? table.rules.turnSeconds + latency : 3;
        table.after(delay + patience, act(true));
    } else {
        table.after(delay + table.server.books.random(900, 3200) / 1000.0, act(false));
    }
}

void TienLen::playForCurrent(bool isTimeUp) {
    const Cards& hand = current().cards;
    // When time is up, a leader plays his lowest card, which is also the three of spades if that
    // is required; anyone else passes.
    const Cards cards = !isTimeUp         ? choose(hand, onTable, next().cards.size() == 1, mustHold)
                        : onTable.empty() ? Cards{hand.front()}
                                          : Cards();
    if (cards.empty() || !play(cards)) pass();
}

void TienLen::act(Person& person, const json::Value& request) {
    if (isOver || current().person != &person) return;
    const std::string name = json::text(request, "evt");
    if (name == "cc" && !onTable.empty()) return pass();
    if (name != "dc" || play(json::ints(json::array(request, "arr")))) return;
    if (mustHold) {
        table.say(person, "Your first play needs the three of spades.");
    } else {
        table.say(person, "These cards can't be played now.");
    }
}

bool TienLen::play(const Cards& cards) {
    Hand& player = current();
    const Cards left = without(player.cards, cards);
    // The sizes add up only if every card is held and none comes twice: one held card sent twice
    // from 13 gives 12 + 2 = 14. An empty play fails in `beats`. Nothing is changed before all
    // checks are through.
    if (left.size() + cards.size() != player.cards.size() || !beats(cards, onTable)) return false;
    if (mustHold && std::find(cards.begin(), cards.end(), mustHold) == cards.end()) return false;
    mustHold = 0;
    player.cards = left;
    player.hasPlayed = true;
    const Hand& follower = next();
    table.tellAll(json::Object()
                      .add("evt", "dc")
                      .add("arr", cards)
                      .add("roundCount", trick)
                      .add("nameturn", player.person->name)
                      .add("nextturn", follower.person->name));
    // Has to come before onTable and lastPlayer are set: the old values tell what is chopped and
    // who pays for it.
    if (isBomb(cards) && worthOf(onTable)) chop(player, hands[lastPlayer], worthOf(onTable));
    watchLastCard(player, follower, cards);
    onTable = cards;
    lastPlayer = turn;
    isOver = left.empty();
    if (isOver) {
        // `player` refers into `hands`, which keeps its elements until the next deal. Meanwhile
        // isOver makes `act` ignore messages.
        table.after(0.8, [this, &player] { finish(player, 0); });
    } else {
        turn = static_cast<size_t>(&follower - hands.data());
        startTurn();
    }
    return true;
}

void TienLen::pass() {
    Hand& player = current();
    player.hasPassed = true;
    careless = {};
    const Hand& follower = next();
    table.tellAll(json::Object()
                      .add("evt", "cc")
                      .add("roundCount", trick)
                      .add("nameturn", player.person->name)
                      .add("nextturn", follower.person->name));
    turn = static_cast<size_t>(&follower - hands.data());
    // Back at whoever played last, so all the others have passed. He leads the next trick.
    if (turn == lastPlayer) {
        for (auto& hand : hands) hand.hasPassed = false;
        onTable.clear();
        choppedInTrick = 0;
        ++trick;
    }
    startTurn();
}

void TienLen::chop(Hand& chopper, Hand& chopped, int worth) {
    // Three pairs on a black two cost its player 3 stakes. Four of a kind on those pairs then cost
    // the first chopper 3 + 6 = 9.
    choppedInTrick += worth;
    const int64_t chips =
        Books::move(chopped.person->chips, chopper.person->chips, choppedInTrick * table.stake);
    table.tellAll(json::Object()
                      .add("evt", "cutCard")
                      .add("userCut", chopper.person->name)
                      .add("user", chopped.person->name)
                      .add("agUserCut", chopper.person->chips)
                      .add("agUser", chopped.person->chips)
                      .add("ag", chips));
}

// Whoever plays a low single card before someone's last one is careless, and pays if that one gets through.
void TienLen::watchLastCard(const Hand& player, const Hand& follower, const Cards& cards) {
    // Someone plays a six and keeps the king of hearts, strength 56. If the next player ends with
    // a nine of clubs, 38, the king would have stopped it, so `careless` stays set for finish. An
    // ace of spades, 57, would have got through anyway.
    const bool isLetThrough =
        player.cards.empty() && cards.size() == 1 && strengthOf(cards[0]) < careless.kept;
    if (isLetThrough) return;
    careless = {};
    if (cards.size() != 1 || player.cards.empty() || follower.cards.size() != 1) return;
    const int highest = strengthOf(player.cards.back());
    if (strengthOf(cards[0]) < highest) careless = {player.person, highest};
}

void TienLen::finish(const Hand& best, int specialWin) {
    winner = best.person;
    std::vector<int64_t> paid;
    int64_t won = 0;
    for (auto& hand : hands) {
        const int loss = specialWin ? specialWinWorth : lossOf(hand.cards, hand.hasPlayed);
        paid.push_back(&hand == &best ? 0
                                      : Books::move(hand.person->chips, winner->chips, loss * table.stake));
        won += paid.back();
    }
    std::string repaid;
    // Still set only if the last card was let through. He gives the others what they paid; his own
    // loss stays his, and the winner's entry of 0 drops out.
    for (size_t i = 0; careless.person && i < hands.size(); ++i) {
        Person& person = *hands[i].person;
        if (&person == careless.person) continue;
        const int64_t chips = Books::move(careless.person->chips, person.chips, paid[i]);
        if (!chips) continue;
        repaid +=
            (repaid.empty() ? "" : ",") + json::Object().add("name", person.name).add("ag", chips).text();
    }
    std::string results;
    for (size_t i = 0; i < hands.size(); ++i) {
        const Hand& hand = hands[i];
        const bool isBest = &hand == &best;
        json::Object result;
        result.add("N", hand.person->name).add("TypeWin", isBest ? specialWin : -1);
        result.add("diem", isBest && specialWin ? specialWinWorth : 0);
        result.add("point", isBest ? 0 : specialWin ? specialWinWorth : lossOf(hand.cards, hand.hasPlayed));
        // M leaves out the repayment, which is listed apart, while AG is read after both.
        result.add("ArrCard", hand.cards).add("AG", hand.person->chips).add("M", isBest ? won : -paid[i]);
        if (hand.person == careless.person) result.add("lstDenLang", json::parse("[" + repaid + "]"));
        results += (results.empty() ? "" : ",") + result.text();
    }
    table.tellAll(json::Object().add("evt", "finish").add("data", "[" + results + "]"));
    const double extras = specialWin && !repaid.empty() ? 5 : specialWin || !repaid.empty() ? extraTime : 0;
    table.finish(endTime + extras);
}

void TienLen::describe(json::Object& seat, const Person& player, const Person& viewer) const {
    const auto hand =
        std::find_if(hands.begin(), hands.end(), [&](auto& hand) { return hand.person == &player; });
    // Others get a zero for each card, which shows the number and hides the codes. The player must
    // have been dealt in.
    seat.add("Arr", &player == &viewer ? hand->cards : Cards(hand->cards.size(), 0));
}

void TienLen::describe(json::Object& facts) const {
    facts.add("CN", hands[turn].person->name).add("CardsInTurn", onTable).add("roundCount", trick);
    facts.add("lp", onTable.empty() ? "" : hands[lastPlayer].person->name);
}

}  // namespace practice
