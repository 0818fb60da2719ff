// Registering for tournaments.
#pragma once

#include "protocol/packets/Param.h"

namespace io_protocol {

// The options go as named values, so a new one needs no change to the packet.
PACKET(MttRegisterRequestPacket, 205, 2) {
    int32_t mttId = 0;
    std::vector<Param> params;
};

PACKET(MttRegisterResponsePacket, 206, 2) {
    int32_t mttId = 0;
    CodeByte status;
};

PACKET(MttUnregisterRequestPacket, 207, 1) {
    int32_t mttId = 0;
};

PACKET(MttUnregisterResponsePacket, 208, 2) {
    int32_t mttId = 0;
    CodeByte status;
};

PACKET(MttSeatedPacket, 209, 3) {
    int32_t mttId = 0;
    int32_t tableId = 0;
    int8_t seat = 0;
};

// Has a flag where MttSeatedPacket has a seat; both frames are 14 bytes long.
PACKET(MttPickedUpPacket, 210, 3) {
    int32_t mttId = 0;
    int32_t tableId = 0;
    bool keepWatching = false;
};

// Reading replaces the list rather than adding to it. Three ids make a frame of 5 + 4 + 12 = 21
// bytes.
PACKET(NotifyRegisteredPacket, 211, 1) {
    std::vector<int32_t> tournaments;
};

}  // namespace io_protocol
