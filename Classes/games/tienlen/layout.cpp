#include "games/tienlen/layout.h"

#include <algorithm>
#include <cstddef>

using engine::Point;

namespace tienlen {

namespace {

constexpr float middle = 0.55f;  // of my hand and of what lies in front of it, across the screen
constexpr float overlap = 0.5f, fanOverlap = 0.4f;  // what shows of a covered card
constexpr float gap = 10;
constexpr float mySeat = 1.35f;    // as far as it reaches from the left, in widths of my picture
constexpr float sortButton = 103;  // from the right

// From card to card in my hand. On a narrow screen they lie closer, between my seat and the sort button.
float handStep(const TableSizes& sizes, int count) {
    const float cardWidth = myScale * sizes.card.width, place = middle * sizes.screen.width;
    const float room = std::min(place - mySeat * sizes.avatar.width, sizes.screen.width - sortButton - place);
    return std::min(overlap * cardWidth, (2 * room - cardWidth) / float(std::max(count - 1, 1)));
}

}  // namespace

float stepsFromMiddle(int index, int count) {
    return float(index - count / 2) + (count % 2 == 0 ? 0.5f : 0);
}

std::vector<Point> playSpots(const TableSizes& sizes) {
    const auto& [screen, card, avatar, nameBar, seats] = sizes;
    return {{middle * screen.width, (myScale + 0.5f * otherScale) * card.height + gap},
            {0.75f * screen.width, seats[1].y + 0.25f * avatar.height},
            {middle * screen.width, seats[2].y - avatar.height - 50},
            {0.25f * screen.width, seats[3].y + 0.25f * avatar.height}};
}

Point inPlay(const TableSizes& sizes, Point spot, int index, int count) {
    const float step = overlap * otherScale * sizes.card.width;
    const float toSeat = (float(count + 1) * step + sizes.avatar.width) / 2 + gap;  // not over his picture
    const float x = std::clamp(spot.x, sizes.seats[3].x + toSeat, sizes.seats[1].x - toSeat);
    return {x + stepsFromMiddle(index, count) * step, spot.y};
}

Point handPlace(const TableSizes& sizes, int seat) {
    const auto& [screen, card, avatar, nameBar, seats] = sizes;
    if (seat == 0) return {middle * screen.width, 0.5f * myScale * card.height};
    const float cardWidth = otherScale * card.width, cardHeight = otherScale * card.height;
    const Point place = seats[size_t(seat)];
    if (seat == 2) {
        return place -
               Point{(avatar.width + cardWidth) / 2 + gap, (avatar.height + nameBar - cardHeight) / 2};
    }
    return place + Point{0, (avatar.height + cardHeight) / 2 + gap};
}

int fanDirection(int seat) {
    return seat == 3 || seat == 0 ? 1 : -1;
}

Point inHand(const TableSizes& sizes, int seat, int index, int count, bool isFanned) {
    const Point place = handPlace(sizes, seat);
    if (seat == 0) return place + Point{stepsFromMiddle(index, count) * handStep(sizes, count), 0};
    if (!isFanned) return place;
    return place + Point{float(index * fanDirection(seat)) * fanOverlap * otherScale * sizes.card.width, 0};
}

Point onFullHand(const TableSizes& sizes, int seat) {
    if (seat == 0) return handPlace(sizes, 0);
    return (inHand(sizes, seat, 0, 13, true) + inHand(sizes, seat, 12, 13, true)) * 0.5f;
}

}  // namespace tienlen
