/*
 * Turns lists of chips into timed actions: each chip runs a sequence of its own, and one of them
 * carries the callback. Where chips vanish at the end, their removal is the last step of the same
 * sequence, after the callback.
 */
#include "table/bets/flights.h"

#include <algorithm>

#include "engine/picture.h"
#include "engine/random.h"

using namespace engine;

namespace {

constexpr int leastSpin = 180, mostSpin = 540;
constexpr float fadeSeconds = 0.05f;

Ref<Action> wayTo(Point to, const ChipFlight& flight) {
    Ref<Action> way = moveTo(flight.seconds, somewhereAround(to, flight.spread));
    if (flight.spins)
        way = together(way, rotateBy(flight.seconds, float(engine::random(leastSpin, mostSpin))));
    // The easing wraps the spin as well, so both change speed together. An exponent of 1 is linear
    // motion and needs no wrapper.
    if (flight.easeIn != 1) way = easeIn(way, flight.easeIn);
    if (flight.easeOut != 1) way = easeOut(way, flight.easeOut);
    return way;
}

}  // namespace

Point somewhereAround(Point middle, Size spread) {
    // A spread of {20, 20} covers a box 40 wide and 40 high.
    return middle +
           Point{engine::random(-spread.width, spread.width), engine::random(-spread.height, spread.height)};
}

ChipList addChips(Node* parent, std::string_view picture, int count, Point place, int z) {
    ChipList chips;
    for (int i = 0; i < count; ++i) {
        chips.push_back(Sprite::create(picture));
        parent->add(chips.back(), place, z);
    }
    return chips;
}

void flyChips(const ChipList& chips, Point to, const ChipFlight& flight, std::function<void()> landed) {
    if (chips.empty() && landed) return landed();
    std::vector<float> delays;
    for (size_t i = 0; i < chips.size(); ++i) {
        const float chance = flight.scatter > 0 ? engine::random(0.f, flight.scatter) : 0;
        delays.push_back(flight.delay + flight.gap * float(i) + chance);
    }
    // The flights last equally long, so the chip with the greatest delay lands last, and chance
    // may pick it: delays of 0.09, 0.03 and 0.07 give chip 0. Among equal delays the first chip
    // carries `landed`.
    const size_t last = size_t(std::ranges::max_element(delays) - delays.begin());
    for (size_t i = 0; i < chips.size(); ++i) {
        Steps steps = {after(delays[i], wayTo(to, flight))};
        if (i == last && landed) steps.push_back(landed);
        if (flight.rest > 0) steps.push_back(wait(double(flight.rest)));
        if (flight.end == ChipFlight::End::fade) steps.push_back(fadeOut(fadeSeconds));
        if (flight.end != ChipFlight::End::stay) steps.push_back(removeSelf());
        // Also drops what is left of an earlier flight, its callback and removal included.
        chips[i]->stopActions();
        chips[i]->run(sequence(std::move(steps)));
    }
}

ChipList tossChips(Node* parent, std::string_view picture, Point from, Point to, int z,
                   std::function<void()> firstLanded) {
    constexpr int count = 3;
    constexpr Point jump{0, 50}, drop{0, -15};
    const ChipList chips = addChips(parent, picture, count, from, z);
    for (int i = 0; i < count; ++i) {
        const float delay = 0.15f * float(i);
        const Point start = from - Point{float(engine::random(0, 19)), 10 * float(i)};
        // The delays shorten the whole way to 2.5, 2.4 and 2.3 s. The third step ends 15 below the
        // target, because it makes up for the jump but not for the drop, and the last one pulls
        // the chip up.
        Steps steps = {after(delay, elasticOut(moveBy(1 - delay, jump))),
                       after(0.1f + delay / 3, moveBy(0.2f, drop)),
                       easeOut(moveBy(0.4f, to - start - jump), 1.5f), elasticIn(moveTo(0.8f - delay, to))};
        if (i == count - 1 && firstLanded) steps.push_back(firstLanded);  // the last to leave is the fastest
        steps.push_back(removeSelf());
        chips[size_t(i)]->setPlace(start);
        chips[size_t(i)]->run(sequence(std::move(steps)));
    }
    return chips;
}
