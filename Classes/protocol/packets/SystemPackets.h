// The connection itself: versions, pings, login and logout, questions about players and the system.
#pragma once

#include "protocol/packets/Param.h"

namespace io_protocol {

PACKET(VersionPacket, 0, 3) {
    int32_t game = 0;
    int32_t major = 0;
    int32_t minor = 0;
};

PACKET(GameVersionPacket, 1, 3) {
    int32_t game = 0;
    int32_t operatorId = 0;
    std::string version;
};

PACKET(GoodPacket, 2, 2) {
    int8_t command = 0;
    int32_t extra = 0;
};

PACKET(BadPacket, 3, 2) {
    int8_t command = 0;
    int8_t error = 0;
};

PACKET(SystemMessagePacket, 4, 4) {
    int32_t type = 0;
    int32_t level = 0;
    std::string message;
    std::vector<int32_t> playerIds;
};

// With id 1 the frame is 0 0 0 9, 7, 0 0 0 1: the length of all nine bytes, the class id, the
// number.
PACKET(PingPacket, 7, 1) {
    int32_t id = 0;

    // The other constructor suppresses the implicit default one, which the factory and load need.
    PingPacket() = default;
    explicit PingPacket(int32_t id) : id(id) {}
};

PACKET(LoginRequestPacket, 10, 4) {
    // As a text it may have at most 65,535 bytes; a longer one empties the whole frame.
    std::string user;  // the login descriptor, a JSON text
    std::string password;
    int32_t operatorId = 0;
    // Bytes have a length of four bytes in front, so the limit of a text does not apply.
    WireBuffer credentials;

    // Needed for the factory and for load, as in PingPacket.
    LoginRequestPacket() = default;
    LoginRequestPacket(std::string user, std::string password, int32_t operatorId, WireBuffer credentials)
        : user(std::move(user)),
          password(std::move(password)),
          operatorId(operatorId),
          credentials(std::move(credentials)) {}
};

// Has the six members that fieldsOf allows at most.
PACKET(LoginResponsePacket, 11, 6) {
    std::string screenName;
    int32_t playerId = 0;
    CodeByte status;  // 0: accepted
    int32_t code = 0;
    std::string message;
    WireBuffer credentials;  // the login data, a JSON text
};

PACKET(LogoutPacket, 12, 1) {
    // One byte on the wire; any value but 0 is read as true.
    bool leaveTables = false;
};

// Also travels inside SeatInfoPacket, so a change to these members alters the wire form of packets
// 15 and 39 too.
PACKET(PlayerInfoPacket, 13, 3) {
    int32_t playerId = 0;
    std::string nick;
    std::vector<Param> details;
};

PACKET(ForcedLogoutPacket, 14, 2) {
    int32_t code = 0;
    std::string message;
};

PACKET(PlayerQueryRequestPacket, 16, 1) {
    int32_t playerId = 0;
};

PACKET(PlayerQueryResponsePacket, 17, 4) {
    int32_t playerId = 0;
    std::string nick;
    CodeByte status;
    WireBuffer data;
};

// Without members the frame is just the header, 5 bytes long. fieldsOf compares sizes to make sure
// that nothing was added while the count stayed 0.
PACKET(SystemInfoRequestPacket, 18, 0){};

PACKET(SystemInfoResponsePacket, 19, 2) {
    int32_t players = 0;
    std::vector<Param> params;
};

}  // namespace io_protocol
