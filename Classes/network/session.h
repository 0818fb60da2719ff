// The managers by their short names, and the tracking channel's copy of what the packets say.
#pragma once

#include "core/managers.h"
#include "tracking/VUQSocketIO.h"

namespace network {

inline void mirrorSent(const engine::json::Value& record, const char* packetName) {
    VUQSocketIO::getInstance()->emitSIOWithValue(record, packetName, true);
}
inline void mirrorReceived(const engine::json::Object& record, const char* packetName) {
    VUQSocketIO::getInstance()->emitSIOWithValue(record.value(), packetName, false);
}

}  // namespace network
