// Through the login screen by taps, as a new guest or with an account.
#pragma once

#include <gtest/gtest.h>

#include "core/ConfigLoader.h"
#include "core/GameConfigManager.h"
#include "engine/format.h"
#include "engine/json.h"
#include "lobby/LobbyView.h"
#include "tests/support/game_fixture.h"
#include "ui/DialogUtil.h"

namespace json = engine::json;

struct LobbyFixture : GameFixture {
    explicit LobbyFixture(const Bench::Options& options = {}) : GameFixture(options) {
        server.isLively = false;
    }

    // The player whose account this is.
    practice::Person& createAccount(int vip, int64_t chips) {
        practice::Person& person = servers.accounts.open("dara", "word");
        person.vip = vip;
        person.chips = chips;
        return person;
    }

    void openForm() {
        start();
        bench.tap("img/login/btn_login.png");
        bench.run(1.1);
    }
    void signInWith(const char* password) {
        openForm();
        bench.tap(screens().loginView->accountBox.get());
        bench.type("dara");
        bench.tap(screens().loginView->passwordBox.get());
        bench.type(password);
        bench.tap("img/login/btn_confirm.png");
    }
    void enter() {
        signInWith("word");
        bench.runUntil([] { return screens().gameListView; });
        bench.run(2.1);  // the icons wait that long
    }

    void choose(int gameId) { bench.tap(engine::format("img/logo/%d.png", gameId)); }
    // Its pack comes first.
    void openLobby(int gameId) {
        choose(gameId);
        bench.runUntil([] { return screens().lobbyView && !config().listLtvData.empty(); }, 20);
        bench.run(0.5);  // what follows a tap at once is taken for a double one
    }
};
