/*
 * Finds the packet class of an id through a table of 256 functions built at compile time, with the
 * id as index. An entry makes an empty packet, or returns null where PacketOfId is void. Only
 * packets declared above the table get into it, so a new header must be included by AllPackets.h.
 */
#include "protocol/packets/ProtocolObjectFactory.h"

#include <array>
#include <utility>

#include "protocol/packets/AllPackets.h"

namespace io_protocol {
namespace {

using Object = std::unique_ptr<wire::ProtocolObject>;

template <int id>
Object make() {
    using Packet = typename PacketOfId<id>::type;
    if constexpr (std::is_void_v<Packet>) {
        return nullptr;
    } else {
        return std::make_unique<Packet>();
    }
}

template <int... ids>
constexpr std::array<Object (*)(), sizeof...(ids)> makersOf(std::integer_sequence<int, ids...>) {
    return {make<ids>...};
}

constexpr auto makers = makersOf(std::make_integer_sequence<int, 256>());

}  // namespace

Object ProtocolObjectFactory::create(int classId) {
    return classId < 0 || classId > 255 ? nullptr : makers[classId]();
}

Object ProtocolObjectFactory::create(const wire::WireBuffer& frame) {
    // The length fills bytes 0 to 3, so the class id is at index 4 and the shortest usable frame
    // has 5 bytes.
    return frame.size() < 5 ? nullptr : create(frame[4]);
}

}  // namespace io_protocol
