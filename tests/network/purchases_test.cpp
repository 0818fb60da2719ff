// The game is killed at the very moment at which it sends a proof of payment.
#include "network/purchases.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include "core/managers.h"
#include "network/Socket.h"
#include "network/SocketSend.h"
#include "tests/support/temporary_folder.h"

namespace {

struct DeadlyLink : DefaultSocket {
    int sendData(const char*, int) override { return raise(SIGKILL); }
    int readData(std::vector<char>&, int) override { return 0; }
};

}  // namespace

TEST(Purchases, SurviveAKillBeforeTheServerHasHeardOfThem) {
    TemporaryFolder folder;
    const pid_t child = fork();
    if (child == 0) {
        user().userId = 7;
        Socket::getInstance()->transport = std::make_unique<DeadlyLink>();
        Socket::getInstance()->connected = true;
        SocketSend::sendIAPResult("data", "signature");
        _exit(0);
    }
    int end = 0;
    waitpid(child, &end, 0);
    ASSERT_TRUE(WIFSIGNALED(end));
    user().userId = 7;
    ASSERT_EQ(purchases::kept().size(), 1u);
    EXPECT_EQ(purchases::kept()[0].signedData, "data");
}
