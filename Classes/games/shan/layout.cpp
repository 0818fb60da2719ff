/*
 * Computes places, angles and sizes for the Shan tables from fractions of the screen and small
 * offsets. Seats and bets come from the row of the current game, so that row must be set first.
 * The dealer, the deck and the house's cards all hang on the tray: moving the tray moves them too.
 * Most offsets shrink with narrowing().
 */
#include "games/shan/layout.h"

#include <algorithm>

#include "engine/application.h"
#include "table/GameRow.h"
#include "ui/widgets.h"

using engine::Point;

namespace shan {

namespace {

constexpr Point trayFraction{0.5f, 0.672f};
constexpr Point myHandFromBet{0, -104};
constexpr Point handFromSeat{108, 14};  // towards the middle of the table
constexpr Point dealerFromTray{0, 92}, houseHandFromTray{0, -68}, deckFromTray{0, 22};
constexpr Point tipFromTray{108, 190};
constexpr float fanStep = 15;  // degrees
constexpr float designButtonWidth = 200, buttonGap = 12, buttonMargin = 10, buttonY = 40;

Point placeAmong(const std::vector<Point>& fractions, int seat) {
    // A seat beyond the list gets the last place, and so does a negative one, which turns into a
    // huge size_t.
    return ui::at(fractions[std::min(size_t(seat), fractions.size() - 1)]);
}

}  // namespace

float pictureScale(bool isMine) {
    return isMine ? currentGame().myPicture : currentGame().theirPictures * narrowing();
}

Point seatPlace(int seat) {
    return placeAmong(currentGame().seats, seat);
}

Point handPlace(int seat) {
    if (seat == houseSeat) return trayPlace() + houseHandFromTray * narrowing();
    if (seat == 0) return betPlace(0) + myHandFromBet * narrowing();
    const Point place = seatPlace(seat);
    const float inwards = place.x < dealerPlace().x ? 1 : -1;
    return place + Point{inwards * handFromSeat.x, handFromSeat.y} * narrowing();
}

Point betPlace(int seat) {
    return placeAmong(currentGame().betPlaces, seat);
}

float fanAngle(size_t card, size_t count) {
    // Two cards lie at -7.5 and 7.5 degrees, three at -15, 0 and 15.
    return fanStep * (float(card) - (count == 2 ? 0.5f : 1));
}

Point dealerPlace() {
    return trayPlace() + dealerFromTray * narrowing();
}
Point deckPlace() {
    return trayPlace() + deckFromTray * narrowing();
}
Point trayPlace() {
    return ui::at(trayFraction);
}
Point tipPlace() {
    return trayPlace() + tipFromTray;
}

float buttonWidth() {
    // The gap keeps its 12 units while the rest scales: at half width a button is 106 - 12 = 94
    // wide.
    return (designButtonWidth + buttonGap) * ui::widthScale() - buttonGap;
}

Point buttonFromLeft(int place) {
    return {buttonMargin + buttonWidth() / 2 + float(place) * (buttonWidth() + buttonGap), buttonY};
}

Point buttonFromRight(int place) {
    return {engine::screenSize().width - buttonFromLeft(place).x, buttonY};
}

}  // namespace shan
