// Makes the empty packet for a received frame.
#pragma once

#include <memory>

#include "protocol/wire/ProtocolObject.h"

namespace io_protocol {

class ProtocolObjectFactory {
public:
    // Null for an id that names no packet.
    static std::unique_ptr<wire::ProtocolObject> create(int classId);

    // By the frame's class id; the fields are not loaded. Null also for a frame without an id.
    static std::unique_ptr<wire::ProtocolObject> create(const wire::WireBuffer& frame);
};

}  // namespace io_protocol
