// Every packet class with random values, damaged frames and plain noise. Each run takes a new seed and prints
// it; set FUZZ_SEED to repeat a run.
#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <iostream>
#include <new>
#include <random>
#include <utility>

#include "protocol/packets/AllPackets.h"
#include "protocol/packets/ProtocolObjectFactory.h"

namespace {

// Sum of all bytes asked of operator new. Deleting takes nothing off, so a large block that was
// freed at once still shows.
size_t allocated = 0;

}  // namespace

// Replaces the operator for the whole program, so allocations inside the packets and the standard
// containers count too. It takes memory from malloc, hence the free() in both deletes.
[[gnu::noinline]] void* operator new(size_t size) {
    allocated += size;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept {
    std::free(memory);
}
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}

using namespace io_protocol;

namespace {

std::mt19937 generator;

// From 0 to limit - 1; limit must not be 0.
size_t below(size_t limit) {
    return generator() % limit;
}

WireBuffer noise(size_t size) {
    WireBuffer bytes(size);
    for (auto& byte : bytes) byte = static_cast<unsigned char>(below(256));
    return bytes;
}

template <std::integral T>
void fill(T& number) {
    // Two draws of 32 bits make 64; the cast keeps the low bits for narrower types.
    number = static_cast<T>(generator() * (uint64_t{1} << 32) + generator());
}
// Chosen over the template above, which would accept bool as well, because a plain function wins
// an equal match.
void fill(bool& flag) {
    flag = below(2);
}
void fill(CodeByte& code) {
    code = static_cast<int32_t>(below(256));
}
void fill(WireBuffer& bytes) {
    bytes = noise(below(20));
}
// Up to nine arbitrary bytes, zeros and broken UTF-8 included: texts must travel by count, not by
// terminator.
void fill(std::string& text) {
    const WireBuffer bytes = noise(below(10));
    text.assign(bytes.begin(), bytes.end());
}
// Declared ahead because packets hold lists and lists hold packets. Without it the packet version
// below would not find this one for lists of plain numbers.
template <class T>
void fill(std::vector<T>& list);
template <std::derived_from<wire::ProtocolObject> Packet>
void fill(Packet& packet) {
    std::apply([](auto&... field) { (fill(field), ...); }, packet.fields());
}
template <class T>
void fill(std::vector<T>& list) {
    // At most three elements, which keeps nested lists small.
    list.resize(below(4));
    for (T& element : list) fill(element);
}

// A frame that may hold anything: it is refused whole, or what was read from it survives another trip.
template <class Packet>
void expectSafe(const WireBuffer& frame) {
    Packet packet;
    // Reset after the packet is built, so only load() is measured. A frame of 40 bytes may cost
    // 1000 + 100 * 40 = 5000 bytes.
    allocated = 0;
    const bool loaded = packet.load(frame);
    EXPECT_LE(allocated, 1000 + 100 * frame.size()) << "memory goes by the bytes that came, not by counts";
    if (!loaded) {
        EXPECT_EQ(packet, Packet());
        return;
    }
    // Compares packets rather than bytes, since a frame may load without being what save() would
    // write: a flag sent as 2 comes back as 1.
    Packet again;
    EXPECT_TRUE(again.load(packet.save()));
    EXPECT_EQ(again, packet);
}

template <int id>
void tryPacket() {
    using Packet = typename PacketOfId<id>::type;
    // Ids without a packet map to void and are skipped at compile time.
    if constexpr (!std::is_void_v<Packet>) {
        Packet sent;
        fill(sent);
        WireBuffer frame = sent.save();
        Packet received;
        EXPECT_TRUE(received.load(frame));
        EXPECT_EQ(received, sent);

        // below() stays under the full size, so at least one byte is missing.
        const WireBuffer cut(frame.begin(), frame.begin() + below(frame.size()));
        EXPECT_FALSE(received.load(cut)) << "cut to " << cut.size() << " of " << frame.size();

        // One to four hits. About half of them write 255, which makes huge or negative counts
        // likely.
        for (size_t changes = 1 + below(4); changes > 0; --changes)
            frame[below(frame.size())] = static_cast<unsigned char>(below(2) ? 255 : below(256));
        expectSafe<Packet>(frame);
        expectSafe<Packet>(noise(below(100)));
    }
}

template <int... ids>
void tryAll(std::integer_sequence<int, ids...>) {
    (tryPacket<ids>(), ...);
}

}  // namespace

TEST(Fuzz, NoFrameHarmsThePackets) {
    const char* given = std::getenv("FUZZ_SEED");
    const auto seed =
        given ? static_cast<unsigned>(std::strtoul(given, nullptr, 10)) : std::random_device()();
    std::cout << "FUZZ_SEED=" << seed << std::endl;
    generator.seed(seed);

    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(3);
    // Ends with the first failing round, so the failure belongs to the seed printed above.
    while (!HasFailure() && std::chrono::steady_clock::now() < end)
        tryAll(std::make_integer_sequence<int, 256>());
}

TEST(Fuzz, ClaimedCountsTakeNoMemory) {
    WireBuffer frame(1'000'000, 0xFF);
    // The length 0x0F4240 is 1,000,000, the true size. The count 0x0F4230 is 999,984, fewer than
    // the bytes that follow, so comparing it with them refuses nothing; yet each table needs at
    // least 16 bytes, and room for them all would far exceed the frame.
    const unsigned char header[] = {0, 0x0F, 0x42, 0x40, TableSnapshotListPacket::CLASS_ID,
                                    0, 0x0F, 0x42, 0x30};
    std::copy(std::begin(header), std::end(header), frame.begin());
    TableSnapshotListPacket packet;
    allocated = 0;
    EXPECT_FALSE(packet.load(frame));
    EXPECT_LT(allocated, frame.size());
}
