/*
 * Gathers the rows of the games, with one defined here that has seats but no view, into a single
 * list for the rest of the program.
 */
#include "games/rows.h"

namespace {

// A game of the servers that has seats here, but no table.
GameRow seatsOnlyRow() {
    return {.id = 9006,
            .seats = {{0.34f, 0.25f}, {0.9f, 0.5f}, {0.55f, 0.8f}, {0.1f, 0.5f}},
            .seating = Seating::oppositeForTwo,
            .mySeat = {0.75f, 1}};
}

}  // namespace

std::span<const GameRow> gameRows() {
    // Static, because the returned span owns nothing: a plain local vector would be gone when the
    // caller reads it.
    static const std::vector<GameRow> rows = {
        tienLenRow(),    // 9009
        mauBinhRow(),    // 8044
        blackJackRow(),  // 9501
        baccaratRow(),   // 9500
        bauCuaRow(),     // 8803
        xocDiaRow(),     // 8813
        rouletteRow(),   // 1111
        shanRow(),       // 8802
        timedShanRow(),  // 1004
        studRow(),       // 8808
        slotRow(9008),  slotRow(1008), slotRow(1009), seatsOnlyRow(),
    };
    return rows;
}
