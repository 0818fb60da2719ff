// Results on a grid of six rows, as the histories of Baccarat and four coins show them: equal results run
// down a column, and turn right at the bottom or on top of an earlier mark; another result starts a new
// column.
//
//   RoadGrid road;
//   for (const int side : results) road.add(side);
//   for (auto& [side, column, row] : road.marks()) ...
//
// It is as wide as its marks need: bound the list of results, not the grid.
#pragma once

#include <array>
#include <vector>

class RoadGrid {
public:
    static constexpr int rows = 6;  // row 0 is the top one
    struct Mark {
        int value = 0, column = 0, row = 0;
    };

    void add(int value);  // any but 0

    const std::vector<Mark>& marks() const { return placed; }  // in the order of adding
    int at(int column, int row) const;                         // 0: empty, or outside
    int lastColumn() const;                                    // that holds a mark; 0 without any

private:
    Mark next(int value) const;

    std::vector<Mark> placed;
    std::vector<std::array<int, rows>> columns;
    int topMarks = 0;  // the top row has no gaps
};
