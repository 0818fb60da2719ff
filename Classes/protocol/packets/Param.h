// Named values: attributes of tables, lobbies and players, and options of requests.
#pragma once

#include "protocol/wire/Packet.h"

namespace io_protocol {

PACKET(Param, 5, 3) {
    std::string key;
    int8_t type = 0;   // 0: a text, 1: a number
    WireBuffer value;  // made by wire::ObjectToByteArray or wire::IntToByteArray

    Param() = default;
    Param(std::string key, int8_t type, WireBuffer value)
        : key(std::move(key)), type(type), value(std::move(value)) {}
};

PACKET(ParamFilter, 6, 2) {
    Param param;
    int8_t op = 0;  // how to compare
};

}  // namespace io_protocol
