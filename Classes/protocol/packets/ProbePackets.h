// Probes, which collect a time stamp from each class that they pass.
#pragma once

#include "protocol/wire/Packet.h"

namespace io_protocol {

PACKET(ProbeStamp, 200, 2) {
    std::string className;
    int64_t timestamp = 0;
};

PACKET(ProbePacket, 201, 3) {
    int32_t id = 0;
    int32_t tableId = 0;
    std::vector<ProbeStamp> stamps;
};

}  // namespace io_protocol
