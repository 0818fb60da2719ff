// Asking for a seat at any table that meets some conditions.
#pragma once

#include "protocol/packets/Param.h"

namespace io_protocol {

PACKET(FilteredJoinTableRequestPacket, 170, 4) {
    int32_t seq = 0;
    int32_t gameId = 0;
    std::string address;
    std::vector<ParamFilter> params;
};

// Repeats seq, gameId and address from the request, and has a status where the request has its
// filters.
PACKET(FilteredJoinTableResponsePacket, 171, 4) {
    int32_t seq = 0;
    int32_t gameId = 0;
    std::string address;
    CodeByte status;
};

// Names the request by seq alone, without game or address.
PACKET(FilteredJoinCancelRequestPacket, 172, 1) {
    int32_t seq = 0;
};

PACKET(FilteredJoinCancelResponsePacket, 173, 2) {
    int32_t seq = 0;
    CodeByte status;
};

// Gives the table and seat, which FilteredJoinTableResponsePacket does not contain.
PACKET(FilteredJoinTableAvailablePacket, 174, 3) {
    int32_t seq = 0;
    int32_t tableId = 0;
    int8_t seat = 0;
};

}  // namespace io_protocol
