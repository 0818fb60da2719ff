// What all packets have in common for those who only move them.
#pragma once

#include "protocol/wire/PacketStream.h"

namespace wire {

class ProtocolObject {
public:
    ProtocolObject() = default;
    ProtocolObject(const ProtocolObject&) = default;
    ProtocolObject(ProtocolObject&&) = default;
    ProtocolObject& operator=(const ProtocolObject&) = default;
    ProtocolObject& operator=(ProtocolObject&&) = default;
    virtual ~ProtocolObject() = default;

    virtual unsigned char classId() const = 0;

    // Replaces all fields by those of a whole frame. False when the frame is broken: the packet is then
    // empty.
    [[nodiscard]] virtual bool load(const WireBuffer& frame) = 0;

    // The whole frame; empty when a text is too long to be sent.
    virtual WireBuffer save() const = 0;
};

}  // namespace wire
