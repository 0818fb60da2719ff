#include "protocol/wire/PacketStream.h"

#include <limits>

#include "engine/log.h"

namespace wire {

void PacketOutputStream::reset(unsigned char classId) {
    buffer.assign({0, 0, 0, 0, classId});
    failed = false;
}

PacketOutputStream& PacketOutputStream::operator<<(const std::string& text) {
    if (text.size() > std::numeric_limits<uint16_t>::max()) {
        engine::log("a text of %zu bytes is too long for a packet", text.size());
        failed = true;
        return *this;
    }
    *this << static_cast<uint16_t>(text.size());
    buffer.insert(buffer.end(), text.begin(), text.end());
    return *this;
}

PacketOutputStream& PacketOutputStream::operator<<(const WireBuffer& bytes) {
    *this << static_cast<int32_t>(bytes.size());
    buffer.insert(buffer.end(), bytes.begin(), bytes.end());
    return *this;
}

void PacketOutputStream::write(const void* data, int length) {
    const auto* bytes = static_cast<const unsigned char*>(data);
    buffer.insert(buffer.end(), bytes, bytes + length);
}

void PacketOutputStream::finish() {
    if (failed) return buffer.clear();
    const uint32_t length = byteSwap(static_cast<uint32_t>(buffer.size()));
    __builtin_memcpy(buffer.data(), &length, sizeof length);
}

PacketInputStream::PacketInputStream(const WireBuffer& frame, bool readHeader) : buffer(frame) {
    if (readHeader) *this >> headerLength >> headerClassId;
}

PacketInputStream& PacketInputStream::operator>>(CodeByte& code) {
    uint8_t byte = 0;
    *this >> byte;
    if (!hasFailed) code = byte;
    return *this;
}

PacketInputStream& PacketInputStream::operator>>(std::string& text) {
    uint16_t length = 0;
    *this >> length;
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
    if (count < 0 || static_cast<size_t>(count) > available()) hasFailed = true;
    return hasFailed ? 0 : static_cast<size_t>(count);
}

WireBuffer IntToByteArray(int32_t value) {
    const auto bits = static_cast<uint32_t>(value);
    return {static_cast<unsigned char>(bits >> 24), static_cast<unsigned char>(bits >> 16),
            static_cast<unsigned char>(bits >> 8), static_cast<unsigned char>(bits)};
}

WireBuffer ObjectToByteArray(const std::string& text) {
    WireBuffer bytes{static_cast<unsigned char>(text.size() >> 8), static_cast<unsigned char>(text.size())};
    bytes.insert(bytes.end(), text.begin(), text.end());
    return bytes;
}

}  // namespace wire
