// Short names for what nearly every file of this folder speaks of.
#pragma once

#include "core/GameConfigManager.h"
#include "core/GamePlayManager.h"
#include "tracking/VUQSocketIO.h"
#include "ui/GameUIManager.h"

namespace network {

inline GamePlayManager& session() {
    return *GamePlayManager::getInstance();
}
inline User& user() {
    return *session().user;
}
inline GameConfigManager& config() {
    return *GameConfigManager::getInstance();
}
inline GameUIManager& screens() {
    return *GameUIManager::getInstance();
}

// Offers what a packet said to the tracking channel.
inline void mirrorSent(const engine::json::Value& record, const char* packetName) {
    VUQSocketIO::getInstance()->emitSIOWithValue(record, packetName, true);
}
inline void mirrorReceived(const engine::json::Object& record, const char* packetName) {
    VUQSocketIO::getInstance()->emitSIOWithValue(record.value(), packetName, false);
}

}  // namespace network
