// The byte codec of the game server: a frame is its length (4 bytes), a class id (1 byte) and the fields.
// Numbers are big-endian.
#pragma once

#include <bit>
#include <concepts>
#include <cstdint>
#include <string>
#include <vector>

namespace wire {

using WireBuffer = std::vector<unsigned char>;

// Between the order of the wire and the order of this machine, either way.
template <std::integral T>
constexpr T byteSwap(T value) {
    if constexpr (sizeof(T) == 1 || std::endian::native == std::endian::big) return value;
    if constexpr (sizeof(T) == 2) return static_cast<T>(__builtin_bswap16(static_cast<uint16_t>(value)));
    if constexpr (sizeof(T) == 4) return static_cast<T>(__builtin_bswap32(static_cast<uint32_t>(value)));
    if constexpr (sizeof(T) == 8) return static_cast<T>(__builtin_bswap64(static_cast<uint64_t>(value)));
}

// A status or kind: an int for the code that uses it, one unsigned byte on the wire.
struct CodeByte {
    int32_t value = 0;

    CodeByte& operator=(int32_t code) { return value = code, *this; }
    operator int32_t() const { return value; }
};

// Builds a frame in the buffer that it is given.
class PacketOutputStream {
public:
    PacketOutputStream(unsigned char classId, WireBuffer& frame) : buffer(frame) { reset(classId); }
    void reset(unsigned char classId);

    template <std::integral T>
    PacketOutputStream& operator<<(T value) {
        value = byteSwap(value);
        write(&value, sizeof(T));
        return *this;
    }
    PacketOutputStream& operator<<(CodeByte code) { return *this << static_cast<uint8_t>(code.value); }
    // A text holds at most 65,535 bytes; a longer one spoils the whole frame, which is then empty.
    PacketOutputStream& operator<<(const std::string& text);
    PacketOutputStream& operator<<(const WireBuffer& bytes);

    void write(const void* data, int length) {
        const auto* bytes = static_cast<const unsigned char*>(data);
        buffer.insert(buffer.end(), bytes, bytes + length);
    }
    void finish();  // writes the length so far into the frame's first four bytes

    const WireBuffer& packet() const { return buffer; }

private:
    WireBuffer& buffer;
    bool failed = false;
};

// Reads a frame in place: the frame must outlive the stream. The first read that finds too few bytes fails
// the stream; from then on every read fails and leaves its target alone.
class PacketInputStream {
public:
    PacketInputStream(const WireBuffer& frame, bool readHeader);
    PacketInputStream(WireBuffer&&, bool) = delete;

    unsigned char classId() const { return headerClassId; }
    uint32_t length() const { return headerLength; }  // as the sender claims it
    size_t available() const { return buffer.size() - position; }
    bool failed() const { return hasFailed; }

    template <std::integral T>
    PacketInputStream& operator>>(T& value) {
        const unsigned char* bytes = take(sizeof(T));
        if (!bytes) return *this;
        if constexpr (std::same_as<T, bool>) {
            value = *bytes != 0;
        } else {
            __builtin_memcpy(&value, bytes, sizeof(T));
            value = byteSwap(value);
        }
        return *this;
    }
    PacketInputStream& operator>>(CodeByte& code);
    PacketInputStream& operator>>(std::string& text);
    PacketInputStream& operator>>(WireBuffer& bytes);

    // The count in front of a list; 0 when the stream fails, as it does for a count above the bytes left.
    size_t readCount();

private:
    // The next `size` bytes, or null when there are fewer.
    const unsigned char* take(size_t size) {
        if (hasFailed || available() < size) return hasFailed = true, nullptr;
        position += size;
        return buffer.data() + position - size;
    }

    unsigned char headerClassId = 0;
    uint32_t headerLength = 0;
    size_t position = 0;
    const WireBuffer& buffer;
    bool hasFailed = false;
};

template <class T>
PacketOutputStream& operator<<(PacketOutputStream& out, const std::vector<T>& list) {
    out << static_cast<int32_t>(list.size());
    for (const T& element : list) out << element;
    return out;
}

// Grows with the elements that are really there, never to the size that a frame claims.
template <class T>
PacketInputStream& operator>>(PacketInputStream& in, std::vector<T>& list) {
    list.clear();
    for (size_t count = in.readCount(); count > 0 && !in.failed(); --count) in >> list.emplace_back();
    return in;
}

// How many bytes a field takes on the wire.
template <std::integral T>
constexpr size_t encodedSize(T) {
    return sizeof(T);
}
constexpr size_t encodedSize(CodeByte) {
    return 1;
}
inline size_t encodedSize(const std::string& text) {
    return 2 + text.size();
}
inline size_t encodedSize(const WireBuffer& bytes) {
    return 4 + bytes.size();
}
template <class T>
size_t encodedSize(const std::vector<T>& list) {
    size_t size = 4;
    for (const T& element : list) size += encodedSize(element);
    return size;
}

// The two forms of an attribute's value: a number as four bytes, a text behind its length in two bytes.
WireBuffer IntToByteArray(int32_t value);
WireBuffer ObjectToByteArray(const std::string& text);

}  // namespace wire
