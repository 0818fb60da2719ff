// Single tables: join, watch, leave, create, invite, and what the server tells about the players there.
#pragma once

#include "protocol/packets/LobbyPackets.h"
#include "protocol/packets/SystemPackets.h"

namespace io_protocol {

// The player goes inside as bare fields, without length or class id. The shortest seat therefore
// takes 4 + 1 + 1 + 10 = 16 bytes.
PACKET(SeatInfoPacket, 15, 4) {
    int32_t tableId = 0;
    int8_t seat = 0;
    CodeByte status;
    PlayerInfoPacket player;
};

PACKET(JoinRequestPacket, 30, 3) {
    int32_t tableId = 0;
    int8_t seat = 0;
    std::vector<Param> params;
};

// Says the table and seat again, then the outcome: a status of one byte and a code of four.
PACKET(JoinResponsePacket, 31, 4) {
    int32_t tableId = 0;
    int8_t seat = 0;
    CodeByte status;
    int32_t code = 0;
};

PACKET(WatchRequestPacket, 32, 1) {
    int32_t tableId = 0;
};

PACKET(WatchResponsePacket, 33, 2) {
    int32_t tableId = 0;
    CodeByte status;
};

PACKET(UnwatchRequestPacket, 34, 1) {
    int32_t tableId = 0;
};

PACKET(UnwatchResponsePacket, 35, 2) {
    int32_t tableId = 0;
    CodeByte status;
};

PACKET(LeaveRequestPacket, 36, 1) {
    int32_t tableId = 0;
};

// Like JoinResponsePacket it has a code beside the status, but no seat.
PACKET(LeaveResponsePacket, 37, 3) {
    int32_t tableId = 0;
    CodeByte status;
    int32_t code = 0;
};

PACKET(TableQueryRequestPacket, 38, 1) {
    int32_t tableId = 0;
};

PACKET(TableQueryResponsePacket, 39, 3) {
    int32_t tableId = 0;
    CodeByte status;
    // Reading stops at the first seat that is cut short, and load then resets the packet, so a
    // partly filled list is not left behind.
    std::vector<SeatInfoPacket> seats;
};

// A table to be created has no id yet, so seq is what this request has in common with its
// response.
PACKET(CreateTableRequestPacket, 40, 5) {
    int32_t seq = 0;
    int32_t gameId = 0;
    int8_t seats = 0;
    std::vector<Param> params;
    std::vector<int32_t> invitees;
};

// The first place where the new table's id appears, with a seat in it.
PACKET(CreateTableResponsePacket, 41, 5) {
    int32_t seq = 0;
    int32_t tableId = 0;
    int8_t seat = 0;
    CodeByte status;
    int32_t code = 0;
};

// For a table that exists already; CreateTableRequestPacket takes its invitees along at once.
PACKET(InvitePlayersRequestPacket, 42, 2) {
    int32_t tableId = 0;
    std::vector<int32_t> invitees;
};

PACKET(NotifyInvitedPacket, 43, 4) {
    int32_t inviter = 0;
    std::string screenName;
    int32_t tableId = 0;
    int8_t seat = 0;
};

PACKET(NotifyJoinPacket, 60, 4) {
    int32_t tableId = 0;
    int32_t playerId = 0;
    std::string nick;
    int8_t seat = 0;
};

// Gives no seat, so the receiver must know from before where this player sat.
PACKET(NotifyLeavePacket, 61, 2) {
    int32_t tableId = 0;
    int32_t playerId = 0;
};

// Includes the complete snapshot, so the receiver gets name, capacity and params of the table at
// once. A change to TableSnapshotPacket changes this packet as well.
PACKET(NotifySeatedPacket, 62, 4) {
    int32_t tableId = 0;
    int8_t seat = 0;
    int32_t mttId = 0;
    TableSnapshotPacket snapshot;
};

PACKET(NotifyWatchingPacket, 63, 1) {
    int32_t tableId = 0;
};

// Always 11 bytes long: 5 of header, 4 for the table and 2 for the reason.
PACKET(KickPlayerPacket, 64, 2) {
    int32_t tableId = 0;
    int16_t reasonCode = 0;
};

// Has no nick, unlike NotifyChannelChatPacket; the sender is known by id alone.
PACKET(TableChatPacket, 80, 3) {
    int32_t tableId = 0;
    int32_t playerId = 0;
    std::string message;
};

}  // namespace io_protocol
