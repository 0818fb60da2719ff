#include <gtest/gtest.h>

#include <string>

#include "table/rules/RoadGrid.h"

namespace {

// The rows from the top, between slashes.
std::string roadOf(const std::string& results) {
    RoadGrid road;
    for (const char result : results) road.add(result);
    std::string picture;
    for (int row = 0; row < RoadGrid::rows; ++row) {
        for (int column = 0; column <= road.lastColumn(); ++column)
            picture += road.at(column, row) ? char(road.at(column, row)) : '.';
        picture += row + 1 < RoadGrid::rows ? "/" : "";
    }
    return picture;
}

}  // namespace

TEST(RoadGrid, RunsGoDownAndThenRight) {
    EXPECT_EQ(roadOf(""), "./././././.");
    EXPECT_EQ(roadOf("aabbba"), "aba/ab./.b./.../.../...");
    EXPECT_EQ(roadOf("aaaaaaaab"), "ab./a../a../a../a../aaa");
    // The second run turns on top of the first one's tail, and stays in its row where that has ended.
    EXPECT_EQ(roadOf("aaaaaaabbbbbbb"), "ab../ab../ab../ab../abbb/aa..");
}

TEST(RoadGrid, ARunThatTurnsInTheTopRowPushesTheNextOneOn) {
    std::string results;
    for (int run = 0; run < 5; ++run) results += std::string(12 - 2 * size_t(run), run % 2 ? 'b' : 'a');
    EXPECT_EQ(roadOf(results + "bba"), "abababba/ababaaa./ababbbb./abaaaaa./abbbbbb./aaaaaaa.");
}
