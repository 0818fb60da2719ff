/*
 * Encodes and decodes the fields of a frame. Output is appended behind a header whose length stays
 * 0 until finish fills it in; input moves a position through the frame by take. Errors are
 * remembered in a flag instead of thrown, so callers can chain all fields and look at the result
 * once, at the end.
 */
#include "protocol/wire/PacketStream.h"

#include <algorithm>
#include <limits>

#include "engine/log.h"

namespace wire {

void PacketOutputStream::reset(unsigned char classId) {
    // Drops what the buffer held and leaves four zeros for the length, which is known only at the
    // end.
    buffer.assign({0, 0, 0, 0, classId});
    failed = false;
}

PacketOutputStream& PacketOutputStream::operator<<(const std::string& text) {
    if (text.size() > std::numeric_limits<uint16_t>::max()) {
        engine::log("a text of %zu bytes is too long for a packet", text.size());
        // Nothing of the text is written, and later fields are still appended; finish throws all
        // of it away.
        failed = true;
        return *this;
    }
    *this << static_cast<uint16_t>(text.size());
    write(text.data(), static_cast<int>(text.size()));
    return *this;
}

PacketOutputStream& PacketOutputStream::operator<<(const WireBuffer& bytes) {
    *this << static_cast<int32_t>(bytes.size());
    write(bytes.data(), static_cast<int>(bytes.size()));
    return *this;
}

void PacketOutputStream::finish() {
    // Packets inside others call this too. The flag stays set, so whatever is appended after an
    // inner call is cleared again by the outermost one.
    if (failed) return buffer.clear();
    // Counts the header as well. The inner calls write a length that is too short, which the last
    // call overwrites.
    const uint32_t length = byteSwap(static_cast<uint32_t>(buffer.size()));
    __builtin_memcpy(buffer.data(), &length, sizeof length);
}

PacketInputStream::PacketInputStream(const WireBuffer& frame, bool readHeader) : buffer(frame) {
    if (readHeader) *this >> headerLength >> headerClassId;
}

PacketInputStream& PacketInputStream::operator>>(CodeByte& code) {
    uint8_t byte = 0;
    *this >> byte;
    // Read through an unsigned byte, so 200 stays 200. After a failure the old code is kept
    // instead of 0.
    if (!hasFailed) code = byte;
    return *this;
}

PacketInputStream& PacketInputStream::operator>>(std::string& text) {
    uint16_t length = 0;
    *this >> length;
    // If the length could not be read, take returns null although it is asked for 0 bytes, and the
    // text stays as it was.
    if (const unsigned char* bytes = take(length)) text.assign(bytes, bytes + length);
    return *this;
}

PacketInputStream& PacketInputStream::operator>>(WireBuffer& list) {
    const size_t count = readCount();
    if (const unsigned char* bytes = take(count)) list.assign(bytes, bytes + count);
    return *this;
}

size_t PacketInputStream::readCount() {
    int32_t count = 0;
    *this >> count;
    // An element takes at least one byte, so a count above the bytes left cannot be true. Refusing
    // it here avoids a long loop or a huge allocation for a false count.
    if (count < 0 || static_cast<size_t>(count) > available()) hasFailed = true;
    return hasFailed ? 0 : static_cast<size_t>(count);
}

WireBuffer IntToByteArray(int32_t value) {
    const auto bits = static_cast<uint32_t>(value);
    // Shifts give the high byte first on any machine: 258 becomes 0, 0, 1, 2.
    return {static_cast<unsigned char>(bits >> 24), static_cast<unsigned char>(bits >> 16),
            static_cast<unsigned char>(bits >> 8), static_cast<unsigned char>(bits)};
}

WireBuffer ObjectToByteArray(const std::string& text) {
    WireBuffer bytes(2 + text.size());
    // The length goes high byte first: a text of 300 bytes begins with 1 and 44, as 256 + 44.
    bytes[0] = static_cast<unsigned char>(text.size() >> 8);
    bytes[1] = static_cast<unsigned char>(text.size());
    std::copy(text.begin(), text.end(), bytes.begin() + 2);
    return bytes;
}

}  // namespace wire
