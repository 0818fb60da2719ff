// The whole game, with a web server and a Java side of its own.
#pragma once

#include <chrono>

#include "app/java/activity.h"
#include "core/AppDelegate.h"
#include "core/Deployment.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/files.h"
#include "lobby/LoginView.h"
#include "practice/web.h"
#include "tests/support/bench.h"

struct Launch {
    Launch() {
        activity::start();
        bench.alongside([this] {
            web.step();
            activity::step();
        });
        engine::files::setSearchPath("UI_TALVORA");
        Deployment::use(StringUtil::replaceAll(engine::files::readText("settings.json"),
                                               "http://127.0.0.1:8123", web.url()));
    }
    void start() { bench.start<AppDelegate>(); }
    // The web server's answers and the time-outs for them take real seconds, whatever the bench's clock says.
    bool waitsForLogin(int realSeconds) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(realSeconds);
        while (!screens().loginView && std::chrono::steady_clock::now() < end) bench.step();
        return screens().loginView;
    }

    practice::WebServer web{{.port = 0}};
    Bench bench{Bench::off};
};
