// Declares packets. A packet is its members in wire order, all of them, and nothing else:
//
//     PACKET(KickPlayerPacket, 64, 2) {
//         int32_t tableId = 0;
//         int16_t reasonCode = 0;
//     };
//
// 64 is the class id, 2 the number of members (the compiler checks it). Writing, reading, comparing and the
// factory follow from that.
#pragma once

#include <tuple>

#include "protocol/wire/ProtocolObject.h"

namespace wire {

// The members of a packet as a tuple of references.
template <int count, class Packet>
constexpr auto fieldsOf(Packet& packet) {
    static_assert(count <= 6, "a packet with more members needs a line below");
    if constexpr (count == 0) {
        static_assert(sizeof(Packet) == sizeof(ProtocolObject), "this packet has members");
        return std::tie();
    } else if constexpr (count == 1) {
        auto& [a] = packet;
        return std::tie(a);
    } else if constexpr (count == 2) {
        auto& [a, b] = packet;
        return std::tie(a, b);
    } else if constexpr (count == 3) {
        auto& [a, b, c] = packet;
        return std::tie(a, b, c);
    } else if constexpr (count == 4) {
        auto& [a, b, c, d] = packet;
        return std::tie(a, b, c, d);
    } else if constexpr (count == 5) {
        auto& [a, b, c, d, e] = packet;
        return std::tie(a, b, c, d, e);
    } else {
        auto& [a, b, c, d, e, f] = packet;
        return std::tie(a, b, c, d, e, f);
    }
}

// `Self` is the packet class that derives from this.
template <class Self, unsigned char id, int fieldCount>
class Packet : public ProtocolObject {
public:
    static constexpr unsigned char CLASS_ID = id;

    unsigned char classId() const final { return id; }

    bool load(const WireBuffer& frame) final {
        PacketInputStream in(frame, true);
        in >> self();
        if (in.failed()) self() = Self();
        return !in.failed();
    }

    WireBuffer save() const final {
        WireBuffer frame;
        frame.reserve(5 + encodedSize(self()));
        PacketOutputStream out(id, frame);
        out << self();
        return frame;
    }

    auto fields() { return fieldsOf<fieldCount>(self()); }
    auto fields() const { return fieldsOf<fieldCount>(self()); }

    // Inside another packet only the fields travel. The packet around it finishes last and sets the length.
    friend PacketOutputStream& operator<<(PacketOutputStream& out, const Self& packet) {
        std::apply([&](const auto&... field) { (void(out << field), ...); }, packet.fields());
        out.finish();
        return out;
    }
    friend PacketInputStream& operator>>(PacketInputStream& in, Self& packet) {
        std::apply([&](auto&... field) { (void(in >> field), ...); }, packet.fields());
        return in;
    }
    friend size_t encodedSize(const Self& packet) {
        return std::apply([](const auto&... field) { return (size_t{0} + ... + encodedSize(field)); },
                          packet.fields());
    }
    friend bool operator==(const Self& a, const Self& b) { return a.fields() == b.fields(); }

private:
    Self& self() { return static_cast<Self&>(*this); }
    const Self& self() const { return static_cast<const Self&>(*this); }
};

// A packet from the values of all its members, in their order.
template <class Packet, class... Values>
Packet make(Values&&... values) {
    Packet packet;
    packet.fields() = std::forward_as_tuple(std::forward<Values>(values)...);
    return packet;
}

}  // namespace wire

namespace io_protocol {

using wire::CodeByte;
using wire::WireBuffer;

// The packet class of an id; void for an id that has none.
template <int id>
struct PacketOfId {
    using type = void;
};

}  // namespace io_protocol

#define PACKET(Name, id, fieldCount) \
    struct Name;                     \
    template <>                      \
    struct PacketOfId<id> {          \
        using type = Name;           \
    };                               \
    struct Name : wire::Packet<Name, id, fieldCount>
