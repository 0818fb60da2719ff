// The whole game beside the practice house, for tests of any screen:
//
//   Evening evening;
//   evening.signIn();                                // as a new guest; the game list shows
//   evening.sitDown(9009);                           // at a table with others
//   evening.bench.tap("...");
//   EXPECT_EQ(evening.server.count("dc"), 1);
//
// Set `server.hasDealer = false` before sitting down to play the table yourself with `server.tellTable`.
#pragma once

#include "app/java/activity.h"
#include "core/AppDelegate.h"
#include "core/Deployment.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/store.h"
#include "lobby/GameListView.h"
#include "lobby/LoginView.h"
#include "network/LoginManager.h"
#include "network/SocketSend.h"
#include "practice/house.h"
#include "resources/ResourceCatalogue.h"
#include "table/GameView.h"
#include "table/games.h"
#include "tests/bench/bench.h"

struct Evening {
    explicit Evening(const Bench::Options& options = {}) : bench(Bench::off, options) {
        activity::start();
        bench.alongside([this] {
            activity::step();
            house.stepWithGame();
        });
        engine::files::setSearchPath("UI_TALVORA");
        const std::string settings = fromThisHouse(engine::files::readText("settings.json"));
        Deployment::use(
            StringUtil::replaceAll(StringUtil::replaceAll(settings, "127.0.1.1", server.address()),
                                   "127.0.1.2", house.binhServer.address()));
        for (auto& game : gameRows()) {
            const std::string manifest =
                engine::files::readText(engine::format("manifest/%s_project.manifest", game.pack));
            if (manifest.empty()) continue;
            engine::files::createFolder(packFolder(game.id));
            engine::files::write(packFolder(game.id) + "/project.manifest", fromThisHouse(manifest));
        }
    }

    // To the login screen, the question for the language answered long ago.
    void start() {
        engine::store::set("firstOpenGame", true);
        bench.start<AppDelegate>();
        bench.runUntil([] { return screens().loginView; });
    }

    // And on to the game list.
    void signIn() {
        start();
        session().isLoginPlayNow = true;
        LoginManager::playNow();
        bench.runUntil([] { return session().isLogin && screens().gameListView; });
    }
    practice::Person& me() { return *house.books.find(static_cast<int>(user().userId)); }

    void sitDown(int gameId) {
        session().curGameId = gameId;
        SocketSend::sendSelectGame(gameId);
        SocketSend::sendPlayNow(gameId);
        bench.runUntil([] { return screens().gameView; });
    }

    std::string fromThisHouse(const std::string& text) const {
        return StringUtil::replaceAll(text, "http://127.0.0.1:8123", house.web.url());
    }

    practice::House house{practice::House::forTests()};
    practice::GameServer& server = house.server;
    Bench bench;
};
