// Payloads for a table, a service or a tournament: JSON as UTF-8 bytes, without a zero at the end.
#pragma once

#include "protocol/wire/Packet.h"

namespace io_protocol {

PACKET(GameTransportPacket, 100, 4) {
    int32_t tableId = 0;
    int32_t playerId = 0;
    WireBuffer gameData;
    int32_t trailer = 0;
};

PACKET(ServiceTransportPacket, 101, 6) {
    int32_t playerId = 0;
    int32_t seq = 0;
    std::string service;
    int8_t idType = 0;
    WireBuffer serviceData;
    int32_t trailer = 0;
};

PACKET(LocalServiceTransportPacket, 103, 2) {
    int32_t seq = 0;
    WireBuffer serviceData;
};

PACKET(MttTransportPacket, 104, 3) {
    int32_t mttId = 0;
    int32_t playerId = 0;
    WireBuffer mttData;
};

PACKET(EncryptedTransportPacket, 105, 2) {
    int8_t operation = 0;
    WireBuffer payload;
};

}  // namespace io_protocol
