// Numbered chat channels.
#pragma once

#include "protocol/wire/Packet.h"

namespace io_protocol {

// The whole frame has 9 bytes: 5 of header and 4 for the id.
PACKET(JoinChatChannelRequestPacket, 120, 1) {
    int32_t channelId = 0;
};

// The status is an int here but one byte on the wire, which makes a frame of 10 bytes.
PACKET(JoinChatChannelResponsePacket, 121, 2) {
    int32_t channelId = 0;
    CodeByte status;
};

PACKET(LeaveChatChannelPacket, 122, 1) {
    int32_t channelId = 0;
};

PACKET(NotifyChannelChatPacket, 123, 5) {
    int32_t playerId = 0;
    int32_t channelId = 0;
    int32_t targetId = 0;
    std::string nick;
    std::string message;
};

// Has no player id and no nick, unlike NotifyChannelChatPacket.
PACKET(ChannelChatPacket, 124, 3) {
    int32_t channelId = 0;
    int32_t targetId = 0;
    std::string message;
};

}  // namespace io_protocol
