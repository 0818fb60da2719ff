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
    if (flight.easeIn != 1) way = easeIn(way, flight.easeIn);
    if (flight.easeOut != 1) way = easeOut(way, flight.easeOut);
    return way;
}

}  // namespace

Point somewhereAround(Point middle, Size spread) {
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
    const size_t last = size_t(std::ranges::max_element(delays) - delays.begin());
    for (size_t i = 0; i < chips.size(); ++i) {
        Steps steps = {after(delays[i], wayTo(to, flight))};
        if (i == last && landed) steps.push_back(landed);
        if (flight.rest > 0) steps.push_back(wait(double(flight.rest)));
        if (flight.end == ChipFlight::End::fade) steps.push_back(fadeOut(fadeSeconds));
        if (flight.end != ChipFlight::End::stay) steps.push_back(removeSelf());
        chips[i]->stopActions();
        chips[i]->run(sequence(std::move(steps)));
    }
}
