/*
 * Each chip made here is both listed under its area and added as a child of this layer. The list
 * says what lies on the area, and the child is what is drawn. bet, lay and pay get their chips
 * from addAmount and differ in where these start and whether they fly. collect and sendHome empty
 * the lists before the chips leave, so a chip on its way off belongs to no area.
 */
#include "table/bets/AreaChips.h"

#include <utility>

#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/bets/Chip.h"
#include "table/bets/flights.h"
#include "table/view/GameView.h"

using namespace engine;

namespace {

using End = ChipFlight::End;
// Has no spread of its own, since bet works one out from the area and the chip.
constexpr ChipFlight fromSeat = {.gap = 0.05f, .easeIn = 0.3f, .spins = true, .end = End::stay};
constexpr ChipFlight fromDealer = {
    .scatter = 0.5f, .spread = {30, 30}, .easeIn = 0.3f, .spins = true, .end = End::stay};
constexpr ChipFlight offTheArea = {.scatter = 0.5f, .spread = {40, 40}, .spins = true, .end = End::fade};

constexpr size_t mostOnArea = 150;

}  // namespace

AreaChips::AreaChips() = default;
AreaChips::~AreaChips() = default;

Ref<AreaChips> AreaChips::addTo(GameView* table, const std::vector<Rect>& areas, Point dealer, int z) {
    const auto layer = make<AreaChips>();
    layer->table = table;
    layer->dealer = dealer;
    for (auto& box : areas) layer->areas.push_back({box, {}});
    table->add(layer, z);
    return layer;
}

// With a share of 0.2, an area 200 wide and a chip shown 40 wide leave 160, so the spread is 32.
// Room of 10 or less, even negative, counts as 4.
Size AreaChips::landingSpread(const Rect& area, const Node& chip) const {
    const Size shown = as<const Chip>(&chip)->sprite->box().size * chipScale;
    const auto spread = [this](float room) { return landingShare * (room > 10 ? room : 4); };
    return {spread(area.size.width - shown.width), spread(area.size.height - shown.height)};
}

const Node* AreaChips::seatOf(const std::string& owner) const {
    const Player* const player = table->getPlayer(owner);
    return player ? player->view.get() : nullptr;
}

ChipList AreaChips::addAmount(const std::string& owner, int area, int64_t amount, Point place) {
    if (!isArea(area)) return {};
    auto& lying = areas[size_t(area)].chips;
    ChipList added;
    for (const CHIP_TYPE type : chips::split(amount)) {
        lying.push_back(Chip::createWithValue(chips::amountOf(type), area, owner));
        lying.back()->setScale(chipScale);
        add(lying.back(), place);
        added.push_back(lying.back());
    }
    // New chips are appended, so the front holds the oldest: with 148 lying and 5 added, the first
    // 3 go.
    for (; lying.size() > mostOnArea; lying.erase(lying.begin())) lying.front()->remove();
    return added;
}

// --- Bets

void AreaChips::bet(const std::string& owner, int area, int64_t amount) {
    const Node* const seat = seatOf(owner);
    if (!seat) return lay(owner, area, amount);
    const ChipList added = addAmount(owner, area, amount, seat->place());
    // An unknown area gives an empty list too, so this also guards the index and front() below.
    if (added.empty()) return;
    const Rect box = areas[size_t(area)].box;
    ChipFlight flight = fromSeat;
    flight.spread = landingSpread(box, *added.front());
    flyChips(added, box.centre(), flight);
}

void AreaChips::lay(const std::string& owner, int area, int64_t amount) {
    for (auto& chip : addAmount(owner, area, amount, {})) {
        const Rect box = areas[size_t(area)].box;
        chip->setPlace(somewhereAround(box.centre(), landingSpread(box, *chip)));
    }
}

// --- The end of the round

bool AreaChips::collect(int area) {
    if (!isArea(area)) return false;
    // The area is empty from here on, so a second call returns false.
    const auto lost = std::exchange(areas[size_t(area)].chips, {});
    flyChips({lost.begin(), lost.end()}, dealer, offTheArea);
    return !lost.empty();
}

void AreaChips::pay(int area, const std::string& owner, int64_t amount) {
    if (!isArea(area)) return;
    ChipFlight flight = fromDealer;
    flight.spread = flight.spread * chipScale;
    flyChips(addAmount(owner, area, amount, dealer), areas[size_t(area)].box.centre(), flight);
}

bool AreaChips::sendHome() {
    bool hadChips = false;
    for (auto& area : areas) {
        for (auto& chip : std::exchange(area.chips, {})) {
            hadChips = true;
            const Node* const seat = seatOf(chip->ownerName);
            seat ? flyChips({chip}, seat->place(), offTheArea) : chip->remove();
        }
    }
    return hadChips;
}

void AreaChips::clear() {
    for (auto& area : areas) area.chips.clear();
    // Also takes the children that collect or sendHome have already struck from the lists.
    removeAll();
}
