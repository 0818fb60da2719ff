// What was paid for reaches the server, whenever its proof comes.
#include "network/purchases.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <limits>
#include <thread>

#include "core/JavaCall.h"
#include "core/managers.h"
#include "network/Socket.h"
#include "network/SocketSend.h"
#include "tests/network/network_fixture.h"
#include "tests/support/temporary_folder.h"

namespace {

// Kills the process at the first byte it should send. SIGKILL can't be caught, so nothing gets
// written or tidied up afterwards, and only what was stored before the sending survives.
struct DeadlyLink : DefaultSocket {
    int sendData(const char*, int) override { return raise(SIGKILL); }
    int readData(std::vector<char>&, int) override { return 0; }
};

class Proofs : public NetworkTest {
protected:
    // Reports a purchase the way the Java side does. It is static so that a thread can run it as a
    // plain function.
    static void pay() { JavaCall::handlerCallC(66, R"({"signedData": "data", "signature": "seal"})"); }
    std::ptrdiff_t timesSent() const {
        return count(R"({"evt":"iap","signedData":"data","signature":"seal"})");
    }
};

}  // namespace

TEST(Purchases, SurviveAKillBeforeTheServerHasHeardOfThem) {
    // Made before the fork, so that parent and child work on the same folder.
    TemporaryFolder folder;
    const pid_t child = fork();
    if (child == 0) {
        purchases::setPlayer(7);
        session().isLogin = true;
        Socket::getInstance()->transport = std::make_unique<DeadlyLink>();
        Socket::getInstance()->connected = true;
        SocketSend::sendIAPResult("data", "signature");
        // Reached only if nothing was sent. The child then ends normally, and the check for a
        // signal fails.
        _exit(0);
    }
    int end = 0;
    waitpid(child, &end, 0);
    ASSERT_TRUE(WIFSIGNALED(end));
    purchases::setPlayer(7);
    ASSERT_EQ(purchases::kept().size(), 1u);
    EXPECT_EQ(purchases::kept()[0].signedData, "data");
}

TEST_F(Proofs, BeforeTheLoginGoToTheNextWhoSignsInAndToNobodyElse) {
    // Nobody is signed in yet, so the proof has no owner until enter() brings player 7.
    pay();
    enter();
    EXPECT_EQ(timesSent(), 1);
    EXPECT_EQ(engine::store::getText("7_signature_0"), "seal");

    LoginManager::loginGame(server.address());
    bench.step();
    // The data names user 8. The proof already belongs to 7, so it mustn't go out a second time,
    // although it is still unconfirmed.
    acceptLogin(R"({"Userid": 8, "Username": "ly"})");
    bench.run(0.3);
    EXPECT_EQ(user().userId, 8);
    EXPECT_EQ(timesSent(), 1);
}

TEST_F(Proofs, FromAnotherThreadAreStoredBeforeTheNextFrame) {
    enter();
    bench.toBackground();
    // In the background no frame follows, so the proof has to be stored within the call itself.
    // Sending may wait until the game is in front again.
    std::thread(pay).join();
    EXPECT_EQ(engine::store::getText("7_signature_0"), "seal");
    bench.toForeground();
    bench.run(0.1);
    EXPECT_EQ(timesSent(), 1);
    // Sending doesn't remove a proof; only the server's iapResult does.
    EXPECT_EQ(purchases::kept().size(), 1u);
}

TEST_F(Proofs, EmptySlotsAreNotSent) {
    // Of the three slots the first is empty, the second has data but no signature, and only the
    // third is complete and may be sent.
    engine::store::set("7_iap_count", 3);
    engine::store::set("7_signdata_1", "half");
    engine::store::set("7_signdata_2", "data");
    engine::store::set("7_signature_2", "seal");
    enter();
    EXPECT_EQ(server.count("iap"), 1);
    EXPECT_EQ(timesSent(), 1);

    server.tell(R"({"evt": "iapResult", "signature": "seal"})");
    bench.run(0.2);
    // Once the complete proof is confirmed, the empty and half-filled slots don't keep the count
    // up.
    EXPECT_EQ(engine::store::getInt("7_iap_count"), 0);
    EXPECT_EQ(user().vip, 1) << "an answer without a level leaves it alone";
}

TEST_F(Proofs, AreSentAlsoIfTheirCountIsLost) {
    // No count is stored here, so the proof in slot 2 has to be found without one, and past two
    // empty slots.
    engine::store::set("7_signdata_2", "data");
    engine::store::set("7_signature_2", "seal");
    enter();
    EXPECT_EQ(timesSent(), 1);
}

TEST_F(Proofs, ADamagedCountNeitherFreezesTheGameNorLosesOne) {
    pay();
    enter();
    // Counting up to this number would take over two billion rounds, and adding one to it would
    // overflow. The count has to be put right from the two proofs that are really there.
    engine::store::set("7_iap_count", std::numeric_limits<int>::max());
    purchases::keep({"more", "another seal", ""});
    EXPECT_EQ(purchases::kept().size(), 2u);
    EXPECT_EQ(engine::store::getInt("7_iap_count"), 2);

    // This player has a count but not a single proof.
    engine::store::set("8_iap_count", std::numeric_limits<int>::max());
    purchases::setPlayer(8);
    EXPECT_TRUE(purchases::kept().empty());
}
