// Short names for the managers that nearly every file speaks to. For .cpp files: it brings them all.
#pragma once

#include "core/DataPopupManager.h"
#include "core/GameConfigManager.h"
#include "core/GamePlayManager.h"
#include "ui/manager/GameUIManager.h"

inline GamePlayManager& session() {
    return *GamePlayManager::getInstance();
}
inline User& user() {
    return *session().user;
}
inline GameConfigManager& config() {
    return *GameConfigManager::getInstance();
}
inline PromotionInfo& rewards() {
    return *config().promotionInfo;
}
inline DataPopupManager& lists() {
    return *DataPopupManager::getInstance();
}
inline GameUIManager& screens() {
    return *GameUIManager::getInstance();
}
