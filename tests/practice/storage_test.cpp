// What the accounts' file keeps when the servers end, however they end.
#include <sqlite3.h>

#include <csignal>
#include <fstream>

#include "practice/shop.h"
#include "tests/support/protocol_client.h"
#include "tests/support/temporary_folder.h"

namespace json = engine::json;

namespace {

// Writes through one set of servers or accounts, ends it, and reads the same SQLite file back with
// another. The ends differ: a kill, a save that finds the file locked, and an ordinary close.
// Tests that go through the protocol use startServers, the others open the accounts on path
// directly. The first object must be gone before the second opens the file, which is why the tests
// use inner scopes or a child process.
struct Storage : testing::Test {
    ServerFixture startServers() const {
        auto options = practice::Servers::forTests();
        options.accountsFile = path;
        return {.servers = practice::Servers(options)};
    }
    // Joins all files of the folder, so text that sits only in a side file beside the database is
    // found too.
    std::string bytesInFolder() const {
        std::string bytes;
        for (auto& entry : std::filesystem::directory_iterator(folder.path + "new")) {
            std::ifstream file(entry.path(), std::ios::binary);
            bytes.append(std::istreambuf_iterator<char>(file), {});
        }
        return bytes;
    }

    TemporaryFolder folder;
    // Built from folder, so it must stay declared after it.
    const std::string path = folder.path + "new/practice.db";
};

}  // namespace

TEST_F(Storage, AKillLosesNothingThatAPlayerWasTold) {
    // The length is given because a zero byte is inside. The rest is a quote, a byte that UTF-8
    // does not have, and a character cut off after two of its three bytes.
    const std::string oddText("a\"\0\xff\xe1\x9e", 6);
    // Runs in the child process of the death test. What it does reaches the parent through the
    // file alone.
    const auto playAndGetKilled = [&] {
        ServerFixture fixture = startServers();
        ProtocolClient client(fixture);
        client.signIn("Te.5_phone", "first-secret", true);
        client.ask(R"({"idevt": 202, "name": "Malis", "pass": "own-secret", "oldpass": "first-secret"})");
        client.ask(R"({"evt": "follow", "Id": "1002"})");
        client.ask(R"({"evt": "message", "Id": "1002", "Msg": "Hello"})");
        client.ask(R"({"evt": "iap", "signature": "proof-secret"})");
        practice::Person& me = *fixture.servers.accounts.find(client.playerId);
        // These 700 are on the table when the kill comes, and the next start has to bring them
        // back.
        practice::Accounts::move(me.chips, me.onTable, 700);
        // These are changed in memory without a request of their own, so it is the gift code's
        // save that must carry them. Two of the amounts do not fit into 32 bits.
        me.freeSpins[1008] = {3, 50};
        me.winnings[9009] = 6'000'000'000;
        me.mails.push_back({7, oddText, 5'000'000'000});
        client.ask(R"({"evt": "GiftCode", "C": "WELCOME"})");
        // No destructor or flush runs after this signal. Without the answer the lambda returns,
        // and ASSERT_EXIT then fails because the child was not killed.
        if (client.count("GiftCode") == 1) std::raise(SIGKILL);
    };
    ASSERT_EXIT(playAndGetKilled(), testing::KilledBySignal(SIGKILL), "");
    // Shows that names can be found in these bytes at all; otherwise the search for secrets below
    // would pass on an empty folder. All three secrets end in "-secret", so one search covers
    // them.
    ASSERT_NE(bytesInFolder().find("Malis"), std::string::npos);
    EXPECT_EQ(bytesInFolder().find("-secret"), std::string::npos);

    for (int start = 0; start < 2; ++start) {  // chips come back from the table only once
        ServerFixture fixture = startServers();
        ProtocolClient client(fixture);
        EXPECT_NE(client.signIn("Malis", "first-secret", false).status, 0);
        ASSERT_EQ(client.signIn("Malis", "own-secret", false).status, 0);
        // The code and the proof were used before the kill. Sent again in both passes they must
        // add nothing, so the balance is 125,000 each time.
        client.ask(R"({"evt": "GiftCode", "C": "WELCOME"})");
        client.ask(R"({"evt": "iap", "signature": "proof-secret"})");
        practice::Accounts& accounts = fixture.servers.accounts;
        const practice::Person& me = *accounts.find(client.playerId);
        EXPECT_EQ(me.chips, 15'000 + 5000 + 100'000 + 5000);
        EXPECT_EQ(me.friends.back(), 1002);
        EXPECT_EQ(me.freeSpins.at(1008).bet, 50);
        EXPECT_EQ(me.winnings, (std::map<int, int64_t>{{9009, 6'000'000'000}})) << "it is the same week";
        EXPECT_EQ(me.mails.back().text, oddText);
        EXPECT_EQ(me.mails.back().chips, 5'000'000'000);
        EXPECT_EQ(accounts.messages.at(0).text, "Hello");
        // Ids must go on above the stored ones after a start, or a new message could share an old
        // one's id.
        EXPECT_GT(accounts.newId(), accounts.messages[0].id);
    }
}

TEST_F(Storage, NobodyIsToldWhatCouldNotBeSaved) {
    ServerFixture fixture = startServers();
    ProtocolClient client(fixture);
    client.signIn("malis", "word", true);
    sqlite3* other = nullptr;
    sqlite3_open(path.c_str(), &other);
    // Takes SQLite's write lock on a second connection, so the save inside the next request cannot
    // get it.
    sqlite3_exec(other, "BEGIN IMMEDIATE", nullptr, nullptr, nullptr);
    EXPECT_THROW(client.ask(R"({"evt": "GiftCode", "C": "WELCOME"})"), std::runtime_error);
    // Closing ends the open transaction. What was sent to the client is collected afterwards, and
    // the answer must not be among it.
    sqlite3_close(other);
    client.receive();
    EXPECT_EQ(client.count("GiftCode"), 0);
}

// It holds private messages. A file from before may have been open to others, as may what a kill left beside
// it.
TEST_F(Storage, OnlyTheOwnerReadsTheFiles) {
    using std::filesystem::perms;
    std::filesystem::create_directories(folder.path + "new");
    // Called twice. The first call leaves the files readable for others, so the second starts from
    // open files and has to narrow them again.
    const auto use = [&] {
        practice::Accounts accounts;
        accounts.useFile(path);
        accounts.save();
        for (const char* const part : {"", "-wal", "-shm"}) {
            EXPECT_EQ(std::filesystem::status(path + part).permissions(),
                      perms::owner_read | perms::owner_write)
                << part;
            // Adds bits and keeps the owner's, so the accounts can still write.
            std::filesystem::permissions(path + part, perms::group_read | perms::others_read,
                                         std::filesystem::perm_options::add);
        }
        // Copied while the accounts are open, because SQLite removes this log when the last
        // connection closes. Renamed back later, it lies there as after a kill.
        std::filesystem::copy(path + "-wal", path + ".left");
    };
    use();
    std::filesystem::rename(path + ".left", path + "-wal");
    use();
}

TEST_F(Storage, WhatGuardsOrHoldsChipsIsNeverCut) {
    // Twice the 500 messages that the accounts keep, so a list cut to that length would be
    // noticed.
    constexpr int many = 1000;
    const auto card = [](int number) { return "card " + std::to_string(number); };
    {
        practice::Accounts accounts;
        accounts.useFile(path);
        practice::Person& player = accounts.open("malis", "word");
        for (int i = 0; i < many; ++i) {
            // deliver returns the chips it paid, and 0 for a purchase it has seen. After the
            // restart all thousand are tried again, and if the oldest had been dropped, "card 0"
            // would pay twice.
            EXPECT_GT(practice::deliver(player, "chips_1", card(i)), 0);
            player.usedCodes.push_back(card(i));
            player.payouts.push_back({i, "", 1, 1'000'000});
            player.mails.push_back({i, "", 3000});
        }
        accounts.save();
    }
    practice::Accounts accounts;
    accounts.useFile(path);
    practice::Person& player = *accounts.find("malis");
    for (int i = 0; i < many; ++i) EXPECT_EQ(practice::deliver(player, "chips_1", card(i)), 0);
    EXPECT_EQ(player.usedCodes.size(), size_t{many});
    EXPECT_EQ(player.payouts.size(), size_t{many});
    EXPECT_EQ(player.mails.size(), size_t{many});
}

TEST_F(Storage, BotsRecoverAndListsStayShort) {
    int64_t total = 0;
    {
        practice::Accounts accounts;
        accounts.useFile(path);
        accounts.people[0]->chips = 0;
        accounts.people[1]->chips = 777'777;
        for (int id = 1; id <= 2000; ++id) accounts.messages.push_back({id, 1001, 1002, "Hello"});
        accounts.save();
        // Taken after the balances were set by hand, which changes the sum. From here on, what the
        // empty bot gets must come from within the total.
        total = accounts.totalChips();
    }
    practice::Accounts accounts;
    accounts.useFile(path);
    EXPECT_EQ(accounts.people[0]->chips, 480'000);
    EXPECT_EQ(accounts.people[1]->chips, 777'777);
    EXPECT_EQ(accounts.totalChips(), total);
    // Of 2000 messages 500 are left and the last is still number 2000, so the cut takes the old
    // end.
    EXPECT_EQ(accounts.messages.size(), 500u);
    EXPECT_EQ(accounts.messages.back().id, 2000);
}
