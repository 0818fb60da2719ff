/*
 * Checks how a player's chips are matched to stake levels and rooms, and how stakes and chip
 * ranges are written. The functions under test get plain records, so no screen or server is
 * needed.
 */
#include <gtest/gtest.h>

#include "core/ConfigRecords.h"
#include "lobby/choice.h"

namespace {

// stake, chips, and the range
std::shared_ptr<LtvData> level(int64_t mark, int64_t ag, int64_t min = 0, int64_t max = 0) {
    return std::make_shared<LtvData>(LtvData{mark, ag, min, max});
}

}  // namespace

TEST(Choice, TheHighestLevelThatFitsIsTheGoodOne) {
    // Neighbouring ranges share their end points: 5,000 fits both the first and the second, and
    // the higher one wins.
    const Records<LtvData> ranges = {level(100, 0, 1000, 5000), level(500, 0, 5000, 20'000),
                                     level(1000, 0, 20'000, 100'000)};
    // Without a maximum there is no upper limit. If the minimum is missing too, the second number
    // is the least that is needed, here 5,000 and 20,000.
    const Records<LtvData> open = {level(100, 1000, 1000), level(500, 5000), level(1000, 20'000)};
    struct {
        const Records<LtvData>& levels;
        int64_t chips;
        int good;
    } const cases[] = {{ranges, 999, -1},     {ranges, 1000, 0},   {ranges, 5000, 1}, {ranges, 20'000, 2},
                       {ranges, 100'001, -1}, {open, 999, -1},     {open, 4999, 0},   {open, 5000, 1},
                       {open, 1'000'000, 2},  {ranges, 100'000, 2}};
    for (auto& [levels, chips, good] : cases) EXPECT_EQ(goodChoice(levels, chips), good) << chips;
}

TEST(Choice, SaysStakesAndRangesShortly) {
    EXPECT_EQ(stakeText(100'000), "100,000");
    // Shortened amounts are rounded up, so the last chip still shows.
    EXPECT_EQ(stakeText(100'001), "100.01K");
    EXPECT_EQ(chipRange(*level(100, 4000)), "4K+");
    EXPECT_EQ(chipRange(*level(100, 4000, 1500)), "1.5K+");
    EXPECT_EQ(chipRange(*level(100, 4000, 0, 9000)), "0-9K");
}

TEST(Choice, RoomsOfOneStakeLookAlike) {
    Records<PrivateData> rooms;
    for (const int64_t mark : {100, 100, 200, 500, 1000})
        rooms.push_back(std::make_shared<PrivateData>(PrivateData{0, "", mark}));
    // Three pictures take turns, and the next one comes with a new stake, so the fourth stake
    // starts again at 1.
    EXPECT_EQ(roomPictures(rooms), (std::vector<int>{1, 1, 2, 3, 1}));
    EXPECT_TRUE(isAffordable(*rooms[2], 200));
    rooms[2]->minAgCon = 8000;
    EXPECT_FALSE(isAffordable(*rooms[2], 7999));
}
