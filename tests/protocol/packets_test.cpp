/*
 * Pins the wire format down to the byte and the way packets are read back. Hex strings become
 * frames through bytes(); example() then compares them with what save() writes and loads them
 * again through the factory. A frame is a four-byte length that counts itself, a one-byte class id
 * and the fields in order, high byte first. The later tests cover the ids, frames that are
 * accepted though save() would not write them, frames that must be refused, and the limits on
 * length.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "protocol/packets/AllPackets.h"
#include "protocol/packets/ProtocolObjectFactory.h"

using namespace io_protocol;
using wire::make;

namespace {

// Steps three characters a byte: two digits and a space. Where a string is split over several
// lines, each part but the last must therefore end in a space.
WireBuffer bytes(const std::string& hex) {
    WireBuffer result;
    for (size_t i = 0; i + 1 < hex.size(); i += 3)
        result.push_back(static_cast<unsigned char>(std::stoi(hex.substr(i, 2), nullptr, 16)));
    return result;
}

template <class Packet>
void example(const char* hex, const Packet& packet) {
    SCOPED_TRACE(hex);
    const WireBuffer frame = bytes(hex);
    EXPECT_EQ(packet.save(), frame);
    // The factory picks the type from the id in the frame. Should it pick another than Packet, the
    // dynamic_cast below throws instead of comparing.
    const auto received = ProtocolObjectFactory::create(frame);
    ASSERT_TRUE(received && received->load(frame));
    EXPECT_EQ(dynamic_cast<Packet&>(*received), packet);
}

template <class Packet>
bool loads(const char* hex) {
    return Packet().load(bytes(hex));
}

const WireBuffer emptyJson{'{', '}'};
// Travels as 00 03 56 69 70, the counted name, then 01 for the type, then 00 00 00 04 and the four
// bytes of the value: 14 bytes in all.
const Param vip{"Vip", 1, wire::IntToByteArray(0)};

}  // namespace

TEST(Packets, AreTheseBytesInBothDirections) {
    // The shortest frame: four bytes of length and one of id make 5.
    example("00 00 00 05 12", SystemInfoRequestPacket());
    example("00 00 00 09 07 00 00 00 07", PingPacket(7));
    // Texts carry a two-byte count and byte lists a four-byte one, so the two empty texts take
    // four bytes and {1} takes five: 5 + 4 + 4 + 5 = 18, or 0x12.
    example("00 00 00 12 0A 00 00 00 00 00 00 1B 58 00 00 00 01 01", LoginRequestPacket("", "", 7000, {1}));
    example("00 00 00 06 0C 01", make<LogoutPacket>(true));
    example("00 00 00 0E 0E 00 00 00 02 00 03 61 62 63", make<ForcedLogoutPacket>(2, "abc"));
    example("00 00 00 18 0B 00 00 00 00 00 05 00 00 00 00 00 00 00 00 00 00 02 7B 7D",
            make<LoginResponsePacket>("", 5, 0, 0, "", emptyJson));

    // The -1 fits in one byte as FF. The empty text inside the parameter is not empty on the wire:
    // its own count makes two bytes, hence the size 02 before them.
    example("00 00 00 1B 1E 00 00 00 2A FF 00 00 00 01 00 04 50 61 73 73 00 00 00 00 02 00 00",
            make<JoinRequestPacket>(42, -1, std::vector<Param>{{"Pass", 0, wire::ObjectToByteArray("")}}));
    example("00 00 00 0F 1F 00 00 00 2A 03 00 00 00 00 00", make<JoinResponsePacket>(42, 3, 0, 0));
    // A code above 127 must come back as 200, not as -56.
    example("00 00 00 0F 1F 00 00 00 2A 03 C8 00 00 00 00", make<JoinResponsePacket>(42, 3, 200, 0));
    example("00 00 00 0E 25 00 00 00 2A 01 FF FF FF FF", make<LeaveResponsePacket>(42, 1, -1));
    example("00 00 00 0B 40 00 00 00 2A FF FE", make<KickPlayerPacket>(42, -2));
    example("00 00 00 16 28 00 00 00 01 00 00 22 62 04 00 00 00 00 00 00 00 00",
            make<CreateTableRequestPacket>(1, 8802, 4, std::vector<Param>(), std::vector<int32_t>()));
    const auto ann = make<PlayerInfoPacket>(5, "A", std::vector<Param>{vip});
    const auto bob = make<PlayerInfoPacket>(6, "B", std::vector<Param>());
    // Packets inside a packet are written as bare fields, without length or id. The seats take 31
    // and 17 bytes, which with 14 in front make 62, or 0x3E.
    example(
        "00 00 00 3E 27 00 00 00 2A 00 00 00 00 02 "
        "00 00 00 2A 00 01 00 00 00 05 00 01 41 00 00 00 01 00 03 56 69 70 01 00 00 00 04 00 00 00 00 "
        "00 00 00 2A 01 02 00 00 00 06 00 01 42 00 00 00 00",
        make<TableQueryResponsePacket>(42, 0,
                                       std::vector<SeatInfoPacket>{make<SeatInfoPacket>(42, 0, 1, ann),
                                                                   make<SeatInfoPacket>(42, 1, 2, bob)}));

    example("00 00 00 17 64 00 00 00 2A 00 00 00 05 00 00 00 02 7B 7D 00 00 00 00",
            make<GameTransportPacket>(42, 5, emptyJson, 0));
    example("00 00 00 0F 67 00 00 00 01 00 00 00 02 7B 7D", make<LocalServiceTransportPacket>(1, emptyJson));
    // 0x27 is 39, the length of the name that follows.
    example(
        "00 00 00 41 65 00 00 2B 67 00 00 00 01 00 27 63 6F 6D 2E 6F 72 76 61 6E 65 2E 73 65 72 76 69 63 65 "
        "73 2E 61 70 69 2E 53 65 72 76 69 63 65 43 6F 6E 74 72 61 63 74 01 00 00 00 02 7B 7D 00 00 00 00",
        make<ServiceTransportPacket>(11111, 1, "com.orvane.services.api.ServiceContract", 1, emptyJson, 0));

    example("00 00 00 11 7C 00 00 00 03 00 00 00 00 00 02 68 69", make<ChannelChatPacket>(3, 0, "hi"));
    example("00 00 00 15 7B 00 00 00 05 00 00 00 03 00 00 00 00 00 00 00 00",
            make<NotifyChannelChatPacket>(5, 3, 0, "", ""));

    example("00 00 00 0F 91 00 00 00 22 62 00 03 30 2F 33", make<LobbySubscribePacket>(0, 8802, "0/3"));
    const auto table = make<TableSnapshotPacket>(42, "", "", 4, 2, std::vector<Param>{vip});
    example(
        "00 00 00 27 99 00 00 00 01 "
        "00 00 00 2A 00 00 00 00 00 04 00 02 00 00 00 01 00 03 56 69 70 01 00 00 00 04 00 00 00 00",
        make<TableSnapshotListPacket>(std::vector{table}));
    // Each table takes 30 bytes after the nine of header and count: 39 (0x27) for one, 69 (0x45)
    // for two, and 9 for the empty list below.
    example(
        "00 00 00 45 99 00 00 00 02 "
        "00 00 00 2A 00 00 00 00 00 04 00 02 00 00 00 01 00 03 56 69 70 01 00 00 00 04 00 00 00 00 "
        "00 00 00 2A 00 00 00 00 00 04 00 02 00 00 00 01 00 03 56 69 70 01 00 00 00 04 00 00 00 00",
        make<TableSnapshotListPacket>(std::vector{table, table}));
    example("00 00 00 09 99 00 00 00 00", TableSnapshotListPacket());
    example("00 00 00 17 90 00 00 00 2A 00 03 00 00 00 00 00 00 00 01 00 02 41 47",
            make<TableUpdatePacket>(42, 3, std::vector<Param>(), std::vector<std::string>{"AG"}));

    example(
        "00 00 00 22 AA 00 00 00 01 00 00 22 62 00 00 00 00 00 01 "
        "00 03 56 69 70 01 00 00 00 04 00 00 00 00 00",
        make<FilteredJoinTableRequestPacket>(1, 8802, "",
                                             std::vector<ParamFilter>{make<ParamFilter>(vip, 0)}));
    example("00 00 00 0E AE 00 00 00 01 00 00 00 2A 02", make<FilteredJoinTableAvailablePacket>(1, 42, 2));
    example("00 00 00 0E D2 00 00 00 09 00 00 00 2A 01", make<MttPickedUpPacket>(9, 42, true));
    example("00 00 00 11 D3 00 00 00 02 00 00 00 09 00 00 00 0A",
            make<NotifyRegisteredPacket>(std::vector<int32_t>{9, 10}));
    example("00 00 00 1C C9 00 00 00 01 00 00 00 2A 00 00 00 01 00 01 41 FF FF FF FF FF FF FF FF",
            make<ProbePacket>(1, 42, std::vector{make<ProbeStamp>("A", -1)}));
    // 2^40 + 1 sets one bit in each half of the eight bytes, so a value cut to 32 bits or with its
    // halves swapped would show; the -1 above would not reveal a swap.
    example("00 00 00 0F C8 00 00 00 00 01 00 00 00 00 01", make<ProbeStamp>("", (int64_t{1} << 40) + 1));
}

TEST(Packets, KnowTheirIds) {
    // First and last id of each range, both included. A new packet class needs its id entered
    // here.
    const std::pair<int, int> assigned[] = {{0, 7},     {10, 19},   {30, 43},   {60, 64},
                                            {80, 80},   {100, 101}, {103, 105}, {120, 124},
                                            {142, 156}, {170, 174}, {200, 201}, {205, 211}};
    // Goes one step beyond a byte at both ends. An id of 256 cut to a byte would be 0, which is
    // assigned, and so would wrongly yield a packet.
    for (int id = -1; id <= 256; ++id) {
        const bool known = std::ranges::any_of(
            assigned, [id](auto range) { return range.first <= id && id <= range.second; });
        const auto packet = ProtocolObjectFactory::create(id);
        ASSERT_EQ(packet != nullptr, known) << id;
        if (known) {
            EXPECT_EQ(packet->classId(), id);
        }
    }
    // Only a length: there is no id to read.
    EXPECT_EQ(ProtocolObjectFactory::create(bytes("00 00 00 04")), nullptr);
}

TEST(Packets, ReadWhatTheyDontWrite) {
    LogoutPacket logout;
    ASSERT_TRUE(logout.load(bytes("00 00 00 06 0C 02"))) << "any byte but 0 is true";
    EXPECT_EQ(logout.save(), bytes("00 00 00 06 0C 01"));

    PingPacket ping;
    // The length field claims 0x09000000 bytes, and AA BB follow the last field; load() reads the
    // fields it needs and ignores both.
    ASSERT_TRUE(ping.load(bytes("09 00 00 00 07 00 00 00 07 AA BB"))) << "neither length nor rest matter";
    EXPECT_EQ(ping.id, 7);

    auto list = make<NotifyRegisteredPacket>(std::vector<int32_t>{1, 2, 3});
    ASSERT_TRUE(list.load(bytes("00 00 00 0D D3 00 00 00 01 00 00 00 09")));
    EXPECT_EQ(list.tournaments, std::vector<int32_t>{9}) << "what was there before is gone";
}

TEST(Packets, RefuseBrokenFrames) {
    EXPECT_FALSE(loads<SystemInfoRequestPacket>("00 00 00 05"));
    // The text claims ten bytes and three follow.
    EXPECT_FALSE(loads<GameVersionPacket>("00 00 00 12 01 00 00 00 01 00 00 00 01 00 0A 61 62 63"));
    EXPECT_FALSE(loads<NotifyRegisteredPacket>("00 00 00 09 D3 FF FF FF FF"));
    // Claims 1,000,000 numbers, but the 11 bytes left hold two and three quarters.
    EXPECT_FALSE(
        loads<NotifyRegisteredPacket>("00 00 00 14 D3 00 0F 42 40 00 00 00 01 00 00 00 02 00 00 00"));

    auto chat = make<ChannelChatPacket>(1, 2, "old");
    // The first two fields are intact and only the text lacks a byte. Neither the 3 just read nor
    // the old values may remain.
    EXPECT_FALSE(chat.load(bytes("00 00 00 11 7C 00 00 00 03 00 00 00 00 00 02 68")));
    EXPECT_EQ(chat, ChannelChatPacket()) << "nothing half-filled stays behind";
}

TEST(Packets, CarryLongPayloadsButNoLongTexts) {
    // More than the 65,535 a two-byte count can hold, so this payload needs its four-byte one.
    auto game = make<GameTransportPacket>(42, 5, WireBuffer(70'000, 'x'), 0);
    GameTransportPacket received;
    ASSERT_TRUE(received.load(game.save()));
    EXPECT_EQ(received, game);

    auto chat = make<ChannelChatPacket>(1, 2, std::string(65'535, 'x'));
    // Length and id, two numbers, the count and the longest text it can express.
    EXPECT_EQ(chat.save().size(), 5u + 4 + 4 + 2 + 65'535);
    // With 65,536 characters a two-byte count would wrap to 0, and the reader would take the text
    // for the next frames. save() returns nothing instead, so callers must expect an empty buffer.
    chat.message += 'x';
    EXPECT_TRUE(chat.save().empty()) << "a cut count would garble every frame behind this one";
}
