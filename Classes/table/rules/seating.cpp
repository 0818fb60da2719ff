#include "table/rules/seating.h"

int seatPlace(Seating seating, int index, int players) {
    constexpr int lastPlace = 9;
    if (index == 0) return 0;
    switch (seating) {
        case Seating::inOrder:
            return index;
        case Seating::oppositeForTwo:
            return players == 2 ? index + 1 : index;
        case Seating::oppositeForThree:
            return players <= 3 ? index + 1 : index;
        case Seating::onlyMe:
            return lastPlace;
        case Seating::spread:
            if (players <= 3) return index + 3;
            // Skips places to leave gaps: with five players, indexes 1 to 4 sit at 2, 4, 5 and 7.
            if (players <= 5) return index + 1 + (index > 1) + (index > 3);
            return index;
    }
    return index;
}
