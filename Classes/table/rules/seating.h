// Who sits where.
#pragma once

// How a few players spread over the seats of a table.
enum class Seating {
    inOrder,
    oppositeForTwo,    // one opponent sits across the table
    oppositeForThree,  // up to two of them keep away from my side
    spread,            // over a large table
    onlyMe             // the others share the last place, unseen
};

// The place of the player who comes `index` seats after me, when so many are seated.
int seatPlace(Seating seating, int index, int players);
