// The files that groups of assets make, while the groups change.
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>

namespace {

class Groups : public testing::Test {
protected:
    Groups() {
        char name[] = "/tmp/groups-XXXXXX";
        root = std::string(mkdtemp(name)) + "/";
        std::filesystem::create_directories(root + "files");
    }
    ~Groups() override { std::filesystem::remove_all(root); }

    // As a build does after the group's code has changed. False if it fails.
    bool make(const std::string& group, const std::string& list) const {
        // The temporary stream closes, and so flushes, at the end of this statement, before the
        // command reads the list.
        std::ofstream(root + "list") << list;
        const std::string command =
            MAKE_LISTED_FILES " " + root + "files " + root + "stamps/" + group + " " + root + "list";
        return std::system((command + " 2> " + root + "errors").c_str()) == 0;
    }

    std::string text(const std::string& path) const {
        // A missing file reads as empty text, which is how the tests see that one was removed.
        std::ifstream in(root + "files/" + path);
        return {std::istreambuf_iterator<char>(in), {}};
    }

    std::string root;
};

}  // namespace

TEST_F(Groups, RemoveWhatTheyNoLongerMake) {
    ASSERT_TRUE(make("chips", "old.png 1 same.png 1"));
    ASSERT_TRUE(make("cards", "card.png 1"));
    ASSERT_TRUE(make("chips", "new.png 2 same.png 2"));
    EXPECT_EQ(text("old.png"), "");
    EXPECT_EQ(text("new.png") + text("same.png") + text("card.png"), "221");
}

// As when one goes to another branch, where the group doesn't exist, and back.
TEST_F(Groups, MakeAgainWhatAnotherGroupHadTakenOver) {
    ASSERT_TRUE(make("chips", "chip.png 1"));
    ASSERT_TRUE(make("coins", "chip.png 2 coin.png 2"));
    // coins drops chip.png, which it wrote last; chips must then write it again although its list
    // is the same as at first.
    ASSERT_TRUE(make("coins", "coin.png 1"));
    ASSERT_TRUE(make("chips", "chip.png 1"));
    EXPECT_EQ(text("chip.png"), "1");

    // The other order: chips takes the file back first, so coins, in dropping it, must leave it
    // there.
    ASSERT_TRUE(make("coins", "chip.png 2 coin.png 2"));
    ASSERT_TRUE(make("chips", "chip.png 1"));
    ASSERT_TRUE(make("coins", "coin.png 1"));
    EXPECT_EQ(text("chip.png"), "1");
}

TEST_F(Groups, MakeAllAgainAfterAFailure) {
    ASSERT_TRUE(make("chips", "a.png 1 b.png 1"));
    // A folder that isn't empty stands where c.png should go, so the run fails, perhaps after
    // a.png has become 2. The next list equals that of the last success, yet that run can't be
    // skipped.
    std::filesystem::create_directories(root + "files/c.png/obstacle");
    ASSERT_FALSE(make("chips", "a.png 2 c.png 2"));
    ASSERT_TRUE(make("chips", "a.png 1 b.png 1"));
    EXPECT_EQ(text("a.png") + text("b.png"), "11");
}
