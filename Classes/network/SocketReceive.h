// Takes every packet that the link delivers, and leads it to those whom it concerns.
#pragma once

#include <string>

#include "protocol/wire/PacketManager.h"
#include "protocol/wire/ProtocolObject.h"

class SocketReceive : public wire::PacketHandler {
public:
    static bool accepts(int classId);
    bool handlePacket(wire::ProtocolObject* packet) override;

    void handlePingPacket(wire::ProtocolObject* packet);
    void handleLoginResponsePacket(wire::ProtocolObject* packet);
    void handleForcedLogoutPacket(wire::ProtocolObject* packet);
    void handleJoinResponsePacket(wire::ProtocolObject* packet);
    void handleLeaveResponsePacket(wire::ProtocolObject* packet);
    void handleServiceTransportPacket(wire::ProtocolObject* packet);
    void handleTableSnapshotPacket(wire::ProtocolObject* packet);

    // Table events: they wait while the table still shows what came before.
    void handleGameTransportPacket(wire::ProtocolObject* packet);
    static void handleGameTransportPacketWithStr(const std::string& text);  // shows one event now
    static void handleGameTransportPacketLogStr(const std::string& text);
    static bool checkHandleEvtChat(const std::string& text);
    static bool checkBetMutilPlayer(const std::string& text);
    static bool isNextRoundWaiting();                       // has come, and isn't shown yet
    static std::string newString(const std::string& text);  // puts quotes around names that lack them
};
