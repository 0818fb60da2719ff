// The tracking channel's copy of what goes over the link. The channel leaves out what is secret.
#pragma once

#include "tracking/VUQSocketIO.h"

inline void mirrorSent(const engine::json::Value& record, const char* packetName) {
    VUQSocketIO::getInstance()->emitSIOWithValue(record, packetName, true);
}
inline void mirrorReceived(const engine::json::Object& record, const char* packetName) {
    VUQSocketIO::getInstance()->emitSIOWithValue(record.value(), packetName, false);
}
