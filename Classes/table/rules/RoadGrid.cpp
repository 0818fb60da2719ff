/*
 * Lays results out as runs on a growing grid: add() asks next() for a place, widens the grid by a
 * column if needed, writes the cell and remembers the mark, from which the following call of
 * next() continues.
 */
#include "table/rules/RoadGrid.h"

#include <algorithm>

int RoadGrid::at(int column, int row) const {
    const bool isInside = column >= 0 && column < int(columns.size()) && row >= 0 && row < rows;
    return isInside ? columns[size_t(column)][size_t(row)] : 0;
}

int RoadGrid::lastColumn() const {
    return std::max(int(columns.size()) - 1, 0);
}

RoadGrid::Mark RoadGrid::next(int value) const {
    if (placed.empty() || placed.back().value != value) return {value, topMarks, 0};
    const int column = placed.back().column, row = placed.back().row;
    const bool isBlocked = row == rows - 1 || at(column, row + 1) != 0;
    // An empty cell above means the run came from the left, so it keeps going right and never
    // bends down again.
    const bool hasTurned = row > 0 && at(column, row - 1) == 0;
    return isBlocked || hasTurned ? Mark{value, column + 1, row} : Mark{value, column, row + 1};
}

void RoadGrid::add(int value) {
    const Mark mark = next(value);
    if (mark.column == int(columns.size())) columns.emplace_back();
    columns[size_t(mark.column)][size_t(mark.row)] = value;
    if (mark.row == 0) ++topMarks;
    placed.push_back(mark);
}
