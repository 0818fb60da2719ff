// The game at its login screen, with a server that the test plays.
#pragma once

#include <gtest/gtest.h>

#include "core/GameConfigManager.h"
#include "core/GamePlayManager.h"
#include "engine/store.h"
#include "lobby/GameListView.h"
#include "lobby/LoginView.h"
#include "network/LoginManager.h"
#include "tests/core/launch.h"
#include "tests/network/peer.h"
#include "ui/GameUIManager.h"

class NetworkTest : public testing::Test, public Launch {
protected:
    NetworkTest() {
        bench.alongside([this] { peer.step(); });
        AppDelegate::writeFirstRunDefaults();
        engine::store::set("loadconfig", false);
        start();
        bench.runUntil([this] { return screens().loginView; });
        session().curGameIp = peer.address();
        session().curGameId = 9009;
        session().account = "an";
        session().password = "word";
    }

    // Answers count only when the game has had its ticks.
    void signIn() {
        LoginManager::loginGame(peer.address());
        bench.step();
        peer.acceptLogin();
        bench.run(0.3);
    }

    static GamePlayManager& session() { return *GamePlayManager::getInstance(); }
    static GameUIManager& screens() { return *GameUIManager::getInstance(); }
    static User& user() { return *session().user; }

    Peer peer;
};
