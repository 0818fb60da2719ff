/*
 * Checks how names become places on disk, and that removing is kept inside the writable folder.
 * Each test makes a TemporaryFolder first and then works below it with relative names and full
 * paths. Built-in files are read from assets below the search path, while relative names are
 * written below the writable folder. Failure shows as an empty text, a stamp of 0 or false.
 */
#include "engine/files.h"

#include <gtest/gtest.h>

#include "tests/support/temporary_folder.h"

using namespace engine;

TEST(Files, RelativeNamesAreReadBelowTheSearchPathAndWrittenBelowTheWritableFolder) {
    TemporaryFolder folder;
    files::setSearchPath("UI");
    ASSERT_TRUE(files::createFolder(folder.path + "assets/UI/img"));
    ASSERT_TRUE(files::write(folder.path + "assets/UI/img/a.png", "built in"));
    ASSERT_TRUE(files::createFolder("9009/img"));
    // The length is given because the text holds a zero byte, which would otherwise end it after
    // two letters.
    ASSERT_TRUE(files::write("9009/img/a.png", std::string("pa\0ck", 5)));

    EXPECT_EQ(files::readText("img/a.png"), "built in");
    EXPECT_EQ(files::fullPath("img/a.png"), folder.path + "assets/UI/img/a.png");
    EXPECT_EQ(files::readBytes(files::writableFolder() + "9009/img/a.png").size(), 5u);
    EXPECT_EQ(files::list("9009"), std::vector{files::writableFolder() + "9009/img/a.png"});
    // A folder is no file, and 9009/img/a.png exists only below the writable folder, where these
    // two calls don't look for a relative name.
    for (const char* missing : {"", "img", "img/b.png", "9009/img/a.png", "/nowhere"}) {
        EXPECT_EQ(files::fullPath(missing), "") << missing;
        EXPECT_EQ(files::readText(missing), "") << missing;
    }
}

TEST(Files, ReplacedFilesHaveAnotherStamp) {
    TemporaryFolder folder;
    const std::string file = files::writableFolder() + "avatar.png";
    EXPECT_EQ(files::stamp(file), 0u);
    files::write(file, "red");
    const uint64_t red = files::stamp(file);
    EXPECT_NE(red, 0u);
    EXPECT_EQ(files::stamp(file), red);
    // As long as the old text and written right after it, so the size alone could not tell the two
    // apart.
    files::write(file, "tan");
    EXPECT_NE(files::stamp(file), red);
    files::remove(file);
    EXPECT_EQ(files::stamp(file), 0u);
}

TEST(Files, RemovingStaysInsideTheWritableFolder) {
    TemporaryFolder folder;
    const std::string data = files::writableFolder();
    files::write(folder.path + "outside", "keep");
    files::createFolder("pack/img");
    files::write("pack/img/a", "go");
    // Leads out to the temporary folder, so link/outside is the outside file reached another way.
    std::filesystem::create_symlink(folder.path, data + "link");

    for (const std::string& path : {std::string("../outside"), data + "../outside", folder.path + "outside",
                                    data + "link/outside", std::string("")}) {
        EXPECT_FALSE(files::remove(path)) << path;
    }
    for (const std::string& path :
         {std::string(""), std::string("."), std::string("/"), data, data + ".", data + "pack/..",
          data + "..", data + "link/assets", folder.path, folder.path + "data"}) {
        EXPECT_FALSE(files::removeFolder(path)) << path;
    }
    EXPECT_EQ(files::readText(folder.path + "outside"), "keep");
    EXPECT_EQ(files::readText(data + "pack/img/a"), "go");

    // The link itself lies inside and may go; what was refused above are paths that lead through
    // it.
    EXPECT_TRUE(files::remove(data + "link"));
    EXPECT_TRUE(files::removeFolder(data + "pack/"));
    EXPECT_FALSE(files::folderExists("pack"));
    EXPECT_FALSE(files::removeFolder("pack"));
}

TEST(Files, AWriteThatFailsKeepsTheOldFile) {
    TemporaryFolder folder;
    files::createFolder("taken");
    EXPECT_FALSE(files::write("taken", "text"));
    EXPECT_FALSE(files::write("no/such/folder", "text"));
    // A failed write leaves no half-made file behind. The folder "taken" does not show up, as list
    // gives files.
    EXPECT_TRUE(files::list(files::writableFolder()).empty());
}
