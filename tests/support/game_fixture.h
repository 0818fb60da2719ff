// The whole game beside the practice servers, for tests of any screen:
//
//   GameFixture fixture;
//   fixture.signIn();                                // as a new guest; the game list shows
//   fixture.sitDown(9009);                           // at a table with others
//   fixture.bench.tap("...");
//   EXPECT_EQ(fixture.server.count("dc"), 1);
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
#include "lobby/LoginView.h"
#include "lobby/gamelist/GameListView.h"
#include "network/LoginManager.h"
#include "network/SocketSend.h"
#include "practice/servers.h"
#include "resources/ResourceCatalogue.h"
#include "table/GameRow.h"
#include "table/view/GameView.h"
#include "tests/support/bench.h"

struct GameFixture {
    explicit GameFixture(const Bench::Options& options = {}) : bench(Bench::off, options) {
        activity::start();
        bench.alongside([this] {
            activity::step();
            servers.stepWithGame();
        });
        engine::files::setSearchPath("UI_TALVORA");
        const std::string settings = withTestAddresses(engine::files::readText("settings.json"));
        Deployment::use(
            StringUtil::replaceAll(StringUtil::replaceAll(settings, "127.0.1.1", server.address()),
                                   "127.0.1.2", servers.binhServer.address()));
        for (auto& game : gameRows()) {
            const std::string manifest =
                engine::files::readText(engine::format("manifest/%s_project.manifest", game.pack));
            if (manifest.empty()) continue;
            engine::files::createFolder(packFolder(game.id));
            engine::files::write(packFolder(game.id) + "/project.manifest", withTestAddresses(manifest));
            // As if this app had fetched it. Otherwise it may look for it at the address of ./run.
            engine::store::set("place_of_" + packFolder(game.id) + "/",
                               engine::json::text(engine::json::parse(manifest), "url"));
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
    practice::Person& me() { return *servers.accounts.find(static_cast<int>(user().userId)); }
    // The one that the game has a link to: Mau Binh's icon leads to the second.
    practice::GameServer& currentServer() {
        return servers.binhServer.hasLink() ? servers.binhServer : server;
    }
    practice::Table* myTable() { return currentServer().tableOf(me()); }

    // Without a tap, and at the present server whatever the game.
    void sitDown(int gameId) {
        session().curGameId = gameId;
        SocketSend::sendSelectGame(gameId);
        SocketSend::sendPlayNow(gameId);
        bench.runUntil([] { return screens().gameView; });
    }

    std::string withTestAddresses(const std::string& text) const {
        return StringUtil::replaceAll(text, "http://127.0.0.1:8123", servers.web.url());
    }

    practice::Servers servers{practice::Servers::forTests()};
    practice::GameServer& server = servers.server;
    Bench bench;
};
