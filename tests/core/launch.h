// The whole game, with a web server and a Java side of its own.
#pragma once

#include "app/java/activity.h"
#include "core/AppDelegate.h"
#include "core/Deployment.h"
#include "core/StringUtil.h"
#include "engine/files.h"
#include "practice/web.h"
#include "tests/bench/bench.h"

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

    practice::WebServer web{{.port = 0}};
    Bench bench{Bench::off};
};
