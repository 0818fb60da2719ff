// The lists of tables and tournaments: subscriptions, snapshots, updates and removals.
#pragma once

#include "protocol/packets/Param.h"

namespace io_protocol {

// The type comes last here but first in the subscription packets. Since the order of members is
// the order on the wire, the two cannot be aligned on one side only.
PACKET(LobbyQueryPacket, 142, 3) {
    int32_t gameId = 0;
    std::string address;
    CodeByte type;
};

// Six members are the most that fieldsOf can unpack; a seventh needs a new branch there.
PACKET(TableSnapshotPacket, 143, 6) {
    int32_t tableId = 0;
    std::string address;
    std::string name;
    int16_t capacity = 0;
    int16_t seated = 0;
    std::vector<Param> params;
};

// Carries only what may change: name, address and capacity come with the snapshot alone.
PACKET(TableUpdatePacket, 144, 4) {
    int32_t tableId = 0;
    int16_t seated = 0;
    std::vector<Param> params;
    // Listed apart, since an entry in params always brings a value and so cannot say that one is
    // gone.
    std::vector<std::string> removedParams;
};

PACKET(LobbySubscribePacket, 145, 3) {
    CodeByte type;
    int32_t gameId = 0;
    std::string address;
};

PACKET(LobbyUnsubscribePacket, 146, 3) {
    CodeByte type;
    int32_t gameId = 0;
    std::string address;
};

PACKET(TableRemovedPacket, 147, 1) {
    int32_t tableId = 0;
};

PACKET(TournamentSnapshotPacket, 148, 3) {
    int32_t mttId = 0;
    std::string address;
    std::vector<Param> params;
};

PACKET(TournamentUpdatePacket, 149, 3) {
    int32_t mttId = 0;
    std::vector<Param> params;
    std::vector<std::string> removedParams;
};

PACKET(TournamentRemovedPacket, 150, 1) {
    int32_t mttId = 0;
};

// The fields of LobbySubscribePacket with the object's id behind them.
PACKET(LobbyObjectSubscribePacket, 151, 4) {
    CodeByte type;
    int32_t gameId = 0;
    std::string address;
    int32_t objectId = 0;
};

PACKET(LobbyObjectUnsubscribePacket, 152, 4) {
    CodeByte type;
    int32_t gameId = 0;
    std::string address;
    int32_t objectId = 0;
};

// The snapshots travel without headers of their own. Each takes at least 16 bytes: 4 + 2 + 2 + 2 +
// 2 + 4 with empty texts and no params.
PACKET(TableSnapshotListPacket, 153, 1) {
    std::vector<TableSnapshotPacket> snapshots;
};

// If one update is cut short, load resets the whole packet, so the complete ones before it are
// dropped too.
PACKET(TableUpdateListPacket, 154, 1) {
    std::vector<TableUpdatePacket> updates;
};

PACKET(TournamentSnapshotListPacket, 155, 1) {
    std::vector<TournamentSnapshotPacket> snapshots;
};

PACKET(TournamentUpdateListPacket, 156, 1) {
    std::vector<TournamentUpdatePacket> updates;
};

}  // namespace io_protocol
