// Downloaded pictures: where they are kept, and who still gets them.
#include <gtest/gtest.h>

#include "engine/files.h"
#include "engine/picture.h"
#include "practice/web.h"
#include "tests/support/screens_fixture.h"
#include "ui/Avatar.h"
#include "ui/ImageUrlLoaderUtil.h"

namespace {

class Pictures : public testing::Test, public ScreensFixture {
protected:
    Pictures() {
        // The server works only while the bench runs, as both share one thread of steps. A test
        // that waits for a download must therefore wait through the bench.
        bench.alongside([this] { web.step(); });
        auto& config = *GameConfigManager::getInstance();
        // The mark %avaNO% gives way to the avatar's number, so avatar 4 is asked for at
        // /ava/4.png.
        config.avatar_build = web.url() + "/ava/%avaNO%.png";
        config.avatar_count = 3;
        config.avatar_change = 1;
        const std::string png = engine::files::readText("img/gamelist/ic_chip.png");
        for (const char* path : {"/a.png", "/b.png", "/ava/1.png", "/ava/2.png", "/ava/3.png", "/ava/4.png"})
            web.answers[path] = {png, 200, "image/png"};
        // Two ways to fail: a good status with a body that is no picture, and a good picture under
        // status 404. Neither may be saved.
        web.answers["/broken.png"] = {"no picture", 200};
        web.answers["/missing.png"] = {png, 404};
    }
    std::string at(const char* path) { return web.url() + path; }
    bool waitFor(const std::function<bool()>& isSo) { return bench.runUntil(isSo, 30); }

    // Port 0 lets the system choose a free port, so the address has to be asked for with url().
    practice::WebServer web{{.port = 0}};
};

}  // namespace

TEST_F(Pictures, AreFetchedOneByOneWhateverFails) {
    std::string saved;
    const auto note = [&](const char* name) { return [&saved, name] { saved += name; }; };
    screens.downloadAndSave(at("/missing.png"), note("missing"));
    screens.downloadAndSave(at("/broken.png"), note("broken"));
    screens.downloadAndSave(at("/a.png"), note("a"));
    screens.downloadAndSave(at("/b.png"), note("b"));
    screens.downloadAndSave("loadconfig", note("no address"));
    // Four requests and not five, because the last text is no address and is never queued.
    EXPECT_EQ(screens.listRequestDownload.size(), 4u);
    // The text "ab" shows three things at once: failed downloads do not call back, they do not
    // hold up those behind them, and the order is kept.
    ASSERT_TRUE(waitFor([&] { return saved == "ab"; }));
    // The store leads from an address to the name of its file. The numbers start at 100 and
    // failures use none up, so the two good pictures get 100 and 101.
    EXPECT_EQ(engine::store::getText(at("/a.png")), "myanmar_avatar_100.png");
    EXPECT_EQ(engine::store::getText(at("/b.png")), "myanmar_avatar_101.png");
    EXPECT_TRUE(screens.getFileExist(at("/a.png")));
    EXPECT_TRUE(screens.listRequestDownload.empty());
}

TEST_F(Pictures, NoBuiltInAvatarOverwritesASavedPhoto) {
    screens.downloadAndSave(at("/a.png"), nullptr);
    ASSERT_TRUE(waitFor([&] { return bool(screens.getFileExist(at("/a.png"))); }));
    const std::string file = bench.writableFolder() + "myanmar_avatar_100.png";
    const std::string photo = engine::files::readText(file);

    // Avatar 100 has the same number as the photo just saved. It is given another picture, so that
    // an overwritten photo would differ from the bytes read before.
    web.answers["/ava/100.png"] = {engine::files::readText("img/gamelist/add.png"), 200, "image/png"};
    bool isSaved = false;
    screens.downloadAvatarSaveClient(100, [&] { isSaved = true; });
    ASSERT_TRUE(waitFor([&] { return isSaved; }));
    EXPECT_TRUE(screens.checkAvatarExist(100));
    // Compared inside EXPECT_TRUE so that a failure does not print the bytes of both pictures.
    EXPECT_TRUE(engine::files::readText(file) == photo);
}

TEST_F(Pictures, OutliveThePopupThatAskedForThem) {
    bool isTold = false;
    {
        // The inner block lets go of popup and avatar while both downloads are still under way, so
        // the answers arrive for nodes that the test no longer holds.
        const engine::Ref<engine::Node> popup = engine::Node::create();
        const auto avatar = Avatar::createWithClip();
        popup->add(avatar);
        bench.add(popup);
        screens.buildAvatar(avatar, at("/a.png"));
        ImageUrlLoaderUtil::createAsyncWithUrl(
            at("/b.png"), 1, popup, [&](AsyncData*) { isTold = true; }, "b");
        popup->remove();
    }
    // The downloads go on without the popup: both requests reach the server and the first picture
    // is saved. Only the callback that belonged to the popup must stay silent.
    ASSERT_TRUE(waitFor([&] { return web.requests.size() == 2 && screens.getFileExist(at("/a.png")); }));
    bench.run(0.5);
    EXPECT_FALSE(isTold);
}

// Rows of a list are used again for other players.
TEST_F(Pictures, ShowTheLastPlayerThatAnAvatarWasGiven) {
    const auto avatar = Avatar::create();
    screens.buildAvatar(avatar, at("/a.png"));
    const auto other = engine::Texture::of("img/gamelist/add.png");
    // The avatar gets another picture while the first is still being fetched. The late one must be
    // saved but not shown, and the extra 0.2 seconds give it the chance to appear wrongly.
    avatar->setTexture(other);
    ASSERT_TRUE(waitFor([&] { return bool(screens.getFileExist(at("/a.png"))); }));
    bench.run(0.2);
    EXPECT_EQ(avatar->getTexture(), other);
}

TEST_F(Pictures, BuiltInAvatarsAreFetchedOnceForEachRevision) {
    const auto avatar = Avatar::create(), twin = Avatar::create();
    const auto before = engine::Ref<engine::Texture>(avatar->getTexture());
    // The ids 2003 and 4 both lead to /ava/4.png. Asked for together, they must share one request
    // and one texture.
    screens.buildAvatarWithID(avatar, 2003);
    screens.buildAvatarWithID(twin, 4);
    ASSERT_TRUE(waitFor([&] { return avatar->getTexture() != before; }));
    EXPECT_EQ(avatar->getTexture(), twin->getTexture());
    EXPECT_EQ(web.count("/ava/4.png"), 1);

    screens.getListAvatarSaveClient();
    ASSERT_TRUE(waitFor([&] { return screens.mapTextureAvatar.size() == 3; }));
    web.requests.clear();
    // Only the memory is emptied; the files stay. The map is full again right after the call,
    // before the bench has run, so the pictures can only have come from the files.
    screens.mapTextureAvatar.clear();
    screens.getListAvatarSaveClient();
    EXPECT_EQ(screens.mapTextureAvatar.size(), 3u);
    bench.run(0.2);
    EXPECT_TRUE(web.requests.empty());

    // A new revision makes the saved avatars out of date at once: avatar 1 no longer counts as
    // present, although its file was there a moment ago, and all have to be fetched anew.
    GameConfigManager::getInstance()->avatar_change = 2;
    screens.getListAvatarSaveClient();
    EXPECT_FALSE(screens.checkAvatarExist(1));
    ASSERT_TRUE(waitFor([&] { return screens.checkAvatarExist(3); }));
}

// Few bytes can hold more pixels than the memory.
TEST_F(Pictures, OfPlayersHaveALimit) {
    // A picture of 1025 by 1025 in one colour packs into a small file but takes 4 * 1025 * 1025 =
    // 4,202,500 bytes once unpacked.
    const auto image = engine::Image::create("img/gamelist/ic_chip.png");
    image->columns = image->rows = 1025;
    image->pixels.assign(4 * 1025 * 1025, 255);
    const std::string folder = bench.writableFolder();
    // The same picture is used in two ways: large.png is what the server will send, and the other
    // two lie where a built-in avatar and a photo are kept. So the limit is met both on download
    // and on reading a saved file.
    for (const char* name : {"large.png", "myanmar_avatar_1.png", "myanmar_avatar_100.png"}) {
        ASSERT_TRUE(image->save(folder + name));
    }
    for (const char* path : {"/a.png", "/ava/1.png", "/ava/2.png"}) {
        web.answers[path].body = engine::files::readText(folder + "large.png");
    }
    engine::store::set(at("/b.png"), "myanmar_avatar_100.png");  // by an earlier version

    const auto fetched = Avatar::create(), saved = Avatar::create();
    const auto before = engine::Ref<engine::Texture>(fetched->getTexture());
    screens.buildAvatar(fetched, at("/a.png"));
    screens.buildAvatar(saved, at("/b.png"));
    screens.getListAvatarSaveClient();
    // Avatar 3 is the only one of a fitting size, so its address must end up alone in the map. The
    // saved photo for /b.png is refused and fetched again, which gives it the width of the small
    // picture, while the avatar for /a.png keeps the texture it had.
    ASSERT_TRUE(waitFor([&] { return screens.mapTextureAvatar.contains(at("/ava/3.png")); }));
    ASSERT_TRUE(waitFor([&] { return saved->getTexture() != before; }));
    EXPECT_EQ(saved->getTexture()->width(), engine::Texture::of("img/gamelist/ic_chip.png")->width());
    EXPECT_EQ(fetched->getTexture(), before);
    EXPECT_EQ(screens.mapTextureAvatar.size(), 1u);
}

// The configuration may name another server while the old one is still silent.
TEST_F(Pictures, BuiltInAvatarsComeFromTheServerOfTheMoment) {
    // The first request for avatar 2 gets no answer for the whole test. The second, for the same
    // number at the new address, must not be taken for a repeat and left to wait for it.
    web.silentPaths = {"/ava/2.png"};
    const auto avatar = Avatar::create();
    screens.buildAvatarWithID(avatar, 2);
    const auto before = engine::Ref<engine::Texture>(avatar->getTexture());
    GameConfigManager::getInstance()->avatar_build = web.url() + "/%avaNO%.png";
    web.answers["/2.png"] = web.answers["/a.png"];
    screens.buildAvatarWithID(avatar, 2);
    EXPECT_TRUE(waitFor([&] { return avatar->getTexture() != before; }));
}

TEST_F(Pictures, AreNamedAfterTheirAddress) {
    // The first colon with two slashes becomes a single underscore. After that each slash,
    // backslash, dot and null byte becomes one, while a later colon stays. The ending is a dot and
    // the last three characters, cleaned the same way, so "ab" gives "ab.ab" and an address ending
    // in a slash and two dots gives three underscores. The last case states its length of 9
    // because the null byte would otherwise end the text.
    const std::pair<std::string, std::string> names[] = {
        {"x://a.b/c/d.png", "x_a_b_c_d_png.png"},         {"x://a://b.png", "x_a:__b_png.png"},
        {"http://a/../..", "http_a______.___"},           {"ab", "ab.ab"},
        {std::string("a\0b\\c.png", 9), "a_b_c_png.png"},
    };
    for (auto& [url, name] : names) EXPECT_EQ(screens.createPathImg(url), name);
    EXPECT_EQ(screens.getFilePathSaveImg(""), "");
    const std::string endless(1000, 'a');
    // Common file systems allow 255 bytes for a name, so a long address has to be shortened. The
    // two addresses differ only near their end, and cutting them off there would give both the
    // same file.
    EXPECT_LT(screens.createPathImg(endless + "1.png").size(), 255u);
    EXPECT_NE(screens.createPathImg(endless + "1.png"), screens.createPathImg(endless + "2.png"));
}
