// The screen manager on an empty scene, with the game's texts and pictures.
#pragma once

#include "core/ConfigLoader.h"
#include "core/GameConfigManager.h"
#include "core/GamePlayManager.h"
#include "engine/store.h"
#include "tests/support/bench.h"
#include "ui/manager/GameUIManager.h"

struct ScreensFixture {
    explicit ScreensFixture(const Bench::Options& options = {}, const char* language = "EN")
        : bench(options) {
        engine::store::set("language_client", language);
        ConfigLoader::getInstance()->loadLookupData();
    }

    Bench bench;
    GameUIManager& screens = *GameUIManager::getInstance();
};
