// A guest never sees his password: whatever fails, he gets his account back.
#include "network/guest.h"

#include "cmake/build_paths.h"
#include "core/ConfigLoader.h"
#include "core/JavaCall.h"
#include "tests/network/network_fixture.h"
#include "tests/support/disk_faults.h"

// Plays guest logins against the test's server and checks, after each failure, which name and
// password are kept and which pair the game sends next. Each test starts with the guest an/word on
// record and the session marked as a guest's. stored() asks the game what it keeps, tried() reads
// the last login request that reached the server, and both give the same form, so the two can be
// compared. The helpers that answer for the server then run the bench, because an answer has no
// effect before the game's ticks.
class Guest : public NetworkTest {
protected:
    static constexpr int unknownGuest = -3, wrongPassword = -1;

    Guest() {
        guest::keep("an", "word");
        session().isLoginPlayNow = true;
    }
    void playNow() {
        LoginManager::playNow();
        bench.step();
    }
    void comeIn() {
        playNow();
        acceptAs("an");
    }
    void acceptAs(const std::string& name) {
        acceptLogin(engine::json::Object().add("Userid", 7).add("Username", name).add("VIP", 1).text());
        bench.run(0.25);
    }
    void refuse(int code) {
        refuseLogin(code, "Refused");
        bench.run(0.25);
    }
    void tell(const char* event) {
        server.tell(event);
        bench.run(0.25);
    }
    // The second step lets the new login request reach the server, so tried() can be read right
    // after this call.
    void loseTheLink() {
        bench.step();
        screens().reconnectGame();
        bench.step();
    }
    // Forgets what is only in memory.
    void readTheDiskAnew() {
        // The two reads are made for their effect while the folders point elsewhere, and their
        // results are thrown away. Without them the old values would stay in memory and be found
        // again once the real folders are back.
        engine::files::setFolders("", "");
        engine::store::getInt("");
        engine::secrets::get("");
        engine::files::setFolders(build_paths::assets, bench.writableFolder());
        engine::files::setSearchPath("UI_TALVORA");
    }

    // Both as "name/password".
    static std::string stored() { return guest::name() + "/" + guest::password(); }
    // The name is inside the JSON of the user field, the password is a field of its own. An empty
    // result means that no login was sent since the last server.forget().
    std::string tried() const {
        const auto logins = all<io_protocol::LoginRequestPacket>();
        if (logins.empty()) return "";
        return engine::json::text(engine::json::parse(logins.back().user), "Username") + "/" +
               logins.back().password;
    }
};

// The first answer breaks off inside a key and can't be parsed, so there is no login. The second
// is valid and does log him in, but has no name, which must not replace the kept one.
TEST_F(Guest, OutlivesLoginDataWithoutHisName) {
    playNow();
    acceptLogin(R"({"Userid": 7, "Userna)");
    bench.run(0.25);
    EXPECT_FALSE(session().isLogin);
    EXPECT_TRUE(bench.shows(CFS("low_network")));
    EXPECT_EQ(stored(), "an/word");

    playNow();
    acceptLogin("{}");
    bench.run(0.25);
    EXPECT_TRUE(session().isLogin);
    EXPECT_EQ(stored(), "an/word");
}

TEST_F(Guest, OutlivesASocialLoginThatEndsLate) {
    JavaCall::handlerCallC(0, "token");
    bench.step();
    acceptAs("fb.123");
    EXPECT_EQ(stored(), "an/word");
}

// The social login is begun while the guest's request is still unanswered, so the answer belongs
// to the guest and its name has to be kept.
TEST_F(Guest, IsKeptWhenHisAnswerOvertakesASocialLogin) {
    guest::forget();
    playNow();
    activity::answer(202, -1);  // no token comes
    screens().loginView->onFace();
    acceptAs("new");
    EXPECT_EQ(guest::name(), "new");
}

TEST_F(Guest, NameAndPasswordAreWrittenTogetherOrNotAtAll) {
    // A folder with the name of the part file keeps the secrets from being written. Memory then
    // has lan/own word while the disk still has an/word, not a mixture of both.
    const std::string obstacle = bench.writableFolder() + "secrets.part";
    engine::files::createFolder(obstacle);
    guest::keep("lan", "own word");
    EXPECT_EQ(stored(), "lan/own word");
    readTheDiskAnew();
    EXPECT_EQ(stored(), "an/word");

    guest::keep("lan", "own word");
    engine::files::removeFolder(obstacle);
    // Nothing calls keep() again once the obstacle is gone: the pending write is repeated by the
    // game's own ticks.
    bench.run(1.1);
    readTheDiskAnew();
    EXPECT_EQ(stored(), "lan/own word");
}

TEST_F(Guest, IsNotReplacedWhileAFileCantBeRead) {
    readTheDiskAnew();
    {
        const UnreadableFile unreadable("settings.db");
        playNow();
        EXPECT_FALSE(engine::store::isReadable());
        EXPECT_EQ(tried(), "an/word");
    }
    // Clears the login sent above, so that an empty tried() below proves that no request went out.
    server.forget();
    {
        const UnreadableFile unreadable("secrets.key");
        playNow();
        EXPECT_EQ(tried(), "");
        EXPECT_TRUE(bench.shows(CFS("txt_login_failed")));
    }
    playNow();
    EXPECT_EQ(tried(), "an/word");
}

TEST_F(Guest, IsNotReplacedByTheAccountThatWasTypedBefore) {
    session().account = "dara";
    session().password = "typed";
    {
        const UnreadableFile unreadable("secrets.key");
        playNow();
    }
    // Reconnecting must not send dara/typed, which still is in the session, as if it were the
    // guest's.
    loseTheLink();
    EXPECT_EQ(tried(), "");
}

TEST_F(Guest, OfAnOlderInstallationHasHisNameInTheSettingsOnly) {
    engine::secrets::clear(USER_PLAY_NOW_MYANMAR);
    readTheDiskAnew();
    {
        const UnreadableFile unreadable("settings.db");
        playNow();
        EXPECT_EQ(tried(), "");
    }
    bench.run(1.1);
    playNow();
    EXPECT_EQ(tried(), "an/word");
}

TEST_F(Guest, KeepsThePasswordThatWasTakenAfterARefusal) {
    comeIn();
    // The wish has to survive the refusal (error 0), since error 1 then confirms it. Later
    // confirmations find no open wish and must leave an/new alone.
    session().newPassword = "new";
    tell(R"({"evt": "changepass", "error": 0})");
    tell(R"({"evt": "changepass", "error": 1})");
    EXPECT_EQ(stored(), "an/new");
    tell(R"({"evt": "changepass", "error": 1})");  // nobody has asked
    tell(R"({"idevt": 202, "status": true})");
    EXPECT_EQ(stored(), "an/new");
    EXPECT_EQ(session().password, "new");
}

TEST_F(Guest, IsTriedWithWhatHeAskedForWhenTheAnswerWasLost) {
    // Neither request is answered, so the server may have carried out none, the first or both. The
    // kept pair is tried first, then the wishes from the latest back: an/word, ly/second,
    // lan/first.
    comeIn();
    SocketSend::sendRegPlayNow("lan", "first");
    SocketSend::sendRegPlayNow("ly", "second");
    loseTheLink();
    EXPECT_EQ(tried(), "an/word");
    refuse(unknownGuest);
    EXPECT_EQ(tried(), "ly/second");
    refuse(wrongPassword);
    EXPECT_EQ(tried(), "lan/first");
    acceptAs("lan");
    EXPECT_EQ(stored(), "lan/first");

    SocketSend::sendChangePass("first", "third");
    loseTheLink();
    refuse(wrongPassword);
    EXPECT_EQ(tried(), "lan/third");
    acceptAs("lan");
    EXPECT_EQ(stored(), "lan/third");

    SocketSend::sendChangeName("lina");
    tell(R"({"evt": "RUF", "U": "lina"})");
    EXPECT_EQ(stored(), "lina/third");
}

TEST_F(Guest, IsForgottenOnlyWhenTheServerKnowsNeitherHimNorWhatHeAskedFor) {
    comeIn();
    SocketSend::sendRegPlayNow("lan", "first");
    loseTheLink();
    // A wrong password still means that the name is known, so one such answer for an is enough to
    // keep him, though lan is unknown.
    refuse(wrongPassword);
    refuse(unknownGuest);
    EXPECT_TRUE(bench.shows("Refused"));
    EXPECT_EQ(stored(), "an/word");

    playNow();
    refuse(unknownGuest);
    acceptLogin("{");  // the server knows him by his new name
    bench.run(0.25);
    EXPECT_EQ(stored(), "an/word");

    // Set to 2 so that the 0 expected at the end shows a reset and not a value that was there all
    // along.
    engine::store::set(REG_LOGIN_PLAY_NOW_MYANMAR, 2);
    playNow();
    refuse(unknownGuest);
    EXPECT_EQ(tried(), "lan/first");
    refuse(wrongPassword);
    EXPECT_TRUE(tried().starts_with("Te."));
    EXPECT_EQ(engine::store::getInt(REG_LOGIN_PLAY_NOW_MYANMAR), 0) << "the new guest may register";
}
