/*
 * Measures, loads and saves PNG and JPG pictures. Loading first takes the size from the file's own
 * bytes and refuses what is cut off or too large, and only then lets SDL_image decode it; a blit
 * turns the result into RGBA bytes. Saving wraps those bytes in a surface, encodes them into
 * memory through `Sink` and writes the file in one go. Pictures that can't be read are logged, and
 * `Image::init` still succeeds.
 */
#include "engine/picture.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cstring>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/src/platform/services.h"

namespace engine {

namespace {

constexpr int longestSide = 8192;
// Limits the area as well as the sides: 8192 x 2048 just fits, 8192 x 4096 doesn't.
constexpr int64_t mostPixels = 4096 * 4096;

using Bytes = std::basic_string_view<uint8_t>;

// Reads the highest byte first, so 0x01 0x00 is 256. The caller makes sure that `at + count` stays
// within the bytes.
uint32_t number(Bytes bytes, size_t at, int count) {
    uint32_t result = 0;
    for (int i = 0; i < count; ++i) result = result << 8 | bytes[at + i];
    return result;
}

PictureSize measurePng(Bytes bytes) {
    // The width and height are the first fields of the header block and end at byte 24. Damage
    // further on shows when the picture is decoded.
    if (bytes.size() < 24) return {};
    return {number(bytes, 16, 4), number(bytes, 20, 4)};
}

// A JPG is a row of segments; one of them tells the size. Without its end mark it was cut off.
PictureSize measureJpg(Bytes bytes) {
    constexpr uint8_t pixels[] = {0xFF, 0xDA}, end[] = {0xFF, 0xD9};
    // Searches from the last start of pixel data, because a small preview inside the file can have
    // an end mark of its own, which says nothing about the picture around it.
    const size_t start = bytes.rfind(Bytes(pixels, 2));
    if (start == Bytes::npos || bytes.find(Bytes(end, 2), start) == Bytes::npos) return {};
    // Starts behind the two bytes of the file's start mark. The last byte read for a size is `at +
    // 8`, which the condition covers.
    for (size_t at = 2; at + 9 < bytes.size() && bytes[at] == 0xFF;) {
        const uint8_t kind = bytes[at + 1];
        // The kinds from C0 to CF describe a frame, but for these three, which hold tables or are
        // reserved.
        const bool isSize = kind >= 0xC0 && kind <= 0xCF && kind != 0xC4 && kind != 0xC8 && kind != 0xCC;
        if (isSize) return {number(bytes, at + 7, 2), number(bytes, at + 5, 2)};
        // A second 0xFF is mere filling. Otherwise the length counts its own two bytes but not the
        // mark: a length of 16 leads 18 bytes on. The step is at least 1, so the loop ends.
        at += kind == 0xFF ? 1 : 2 + number(bytes, at + 2, 2);
    }
    return {};
}

constexpr uint8_t pngStart[] = {0x89, 'P', 'N', 'G', '\r', '\n', 0x1A, '\n'}, jpgStart[] = {0xFF, 0xD8, 0xFF};

bool isPng(Bytes bytes) {
    return bytes.starts_with(Bytes(pngStart, sizeof pngStart));
}

PictureSize measure(Bytes bytes) {
    if (!isPng(bytes) && !bytes.starts_with(Bytes(jpgStart, sizeof jpgStart))) return {};
    const PictureSize size = isPng(bytes) ? measurePng(bytes) : measureJpg(bytes);
    // The sides are checked before they are multiplied: two PNG sides of 32 bits could overflow
    // even 64 bits with a sign.
    const bool fits = size.width > 0 && size.height > 0 && size.width <= longestSide &&
                      size.height <= longestSide && size.width * size.height <= mostPixels;
    return fits ? size : PictureSize();
}

SDL_Surface* decode(Bytes bytes) {
    // Comes before decoding, so that a huge size in the header doesn't make SDL_image ask for the
    // memory. It also leaves just two formats to choose from.
    if (!measure(bytes)) return nullptr;
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    SDL_Surface* surface = isPng(bytes) ? IMG_LoadPNG_RW(stream) : IMG_LoadJPG_RW(stream);
    SDL_RWclose(stream);
    return surface;
}

void logUnreadable(std::string_view file, bool isMissing) {
    if (isMissing)
        log("There is no picture \"%.*s\"", int(file.size()), file.data());
    else
        log("The picture \"%.*s\" is broken", int(file.size()), file.data());
}

// Lets SDL write into a text.
struct Sink {
    SDL_RWops* stream = SDL_AllocRW();
    std::string written;
    size_t place = 0;

    Sink() {
        // The stream points back to this object, so a `Sink` must stay where it was made and not
        // be copied.
        stream->hidden.unknown.data1 = this;
        // Writes over what is there and grows the text when needed: after 10 bytes, a seek to 4
        // and 2 more bytes, the size is still 10 and the place 6. SDL expects the number of items
        // back, not of bytes.
        stream->write = [](SDL_RWops* stream, const void* data, size_t size, size_t count) {
            Sink& sink = *static_cast<Sink*>(stream->hidden.unknown.data1);
            const size_t end = sink.place + size * count;
            if (sink.written.size() < end) sink.written.resize(end);
            std::memcpy(sink.written.data() + sink.place, data, size * count);
            sink.place = end;
            return count;
        };
        stream->seek = [](SDL_RWops* stream, Sint64 way, int from) -> Sint64 {
            Sink& sink = *static_cast<Sink*>(stream->hidden.unknown.data1);
            const Sint64 start = from == RW_SEEK_SET   ? 0
                                 : from == RW_SEEK_CUR ? sink.place
                                                       : sink.written.size();
            sink.place = size_t(std::max<Sint64>(0, start + way));
            return Sint64(sink.place);
        };
        stream->size = [](SDL_RWops* stream) {
            return Sint64(static_cast<Sink*>(stream->hidden.unknown.data1)->written.size());
        };
        stream->read = [](SDL_RWops*, void*, size_t, size_t) { return size_t(0); };
        // Frees nothing, since the destructor frees the stream.
        stream->close = [](SDL_RWops*) { return 0; };
    }
    ~Sink() { SDL_FreeRW(stream); }
};

}  // namespace

PictureSize measurePicture(std::string_view file) {
    // Takes the whole file, because a JPG's end mark is looked for too.
    const std::vector<unsigned char> bytes = files::readBytes(file);
    const PictureSize size = measurePicture(bytes.data(), bytes.size());
    if (!size) logUnreadable(file, bytes.empty());
    return size;
}

PictureSize measurePicture(const void* bytes, size_t count) {
    return measure({static_cast<const uint8_t*>(bytes), count});
}

Ref<Image> Image::create(std::string_view file) {
    return make<Image>(file);
}

Ref<Image> Image::create(const void* bytes, size_t count) {
    return make<Image>(bytes, count);
}

bool Image::init(std::string_view file) {
    const std::vector<unsigned char> bytes = files::readBytes(file);
    if (!read(bytes.data(), bytes.size())) logUnreadable(file, bytes.empty());
    // A broken or missing file is no failure here: it is logged, and the image gets no pixels.
    return true;
}

bool Image::init(const void* bytes, size_t count) {
    if (!read(bytes, count)) log("A picture of %zu bytes is broken", count);
    return true;
}

bool Image::read(const void* bytes, size_t count) {
    SDL_Surface* surface = decode({static_cast<const uint8_t*>(bytes), bytes ? count : 0});
    if (!surface) return false;
    columns = surface->w;
    rows = surface->h;
    pixels.resize(size_t(columns) * rows * 4);
    // A blit converts from any format. It skips the pixels of a colour key, which so stay transparent.
    SDL_Surface* target = SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), columns, rows, 32, columns * 4,
                                                             SDL_PIXELFORMAT_RGBA32);
    // Blending would multiply the colours by their alpha on the way into the empty target.
    SDL_SetSurfaceBlendMode(surface, SDL_BLENDMODE_NONE);
    const bool isRead = target && SDL_BlitSurface(surface, nullptr, target, nullptr) == 0;
    // The target only borrows `pixels`, so they outlive it. They must not be resized while it
    // exists.
    SDL_FreeSurface(target);
    SDL_FreeSurface(surface);
    if (!isRead) {
        pixels.clear();
        columns = rows = 0;
    }
    return isRead;
}

bool Image::save(std::string_view file, bool withAlpha) const {
    if (!hasPixels()) return false;
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(pixels.data()), columns,
                                                              rows, 32, columns * 4, SDL_PIXELFORMAT_RGBA32);
    // Any other ending, also one in capitals, gives a PNG. A JPG has no alpha, so it is dropped
    // whatever `withAlpha` says.
    const bool isJpg = file.ends_with(".jpg") || file.ends_with(".jpeg");
    if (surface && (isJpg || !withAlpha)) {
        SDL_Surface* opaque = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGB24, 0);
        SDL_FreeSurface(surface);
        surface = opaque;
    }
    if (!surface) return false;
    Sink sink;
    const int problem =
        isJpg ? IMG_SaveJPG_RW(surface, sink.stream, 0, 90) : IMG_SavePNG_RW(surface, sink.stream, 0);
    SDL_FreeSurface(surface);
    return problem == 0 && files::write(file, sink.written);
}

void Image::save(std::string_view file, bool withAlpha,
                 std::function<void(bool saved, const std::string& path)> done) const {
    const bool isSaved = save(file, withAlpha);
    const std::string path = (file.starts_with('/') ? "" : files::writableFolder()) + std::string(file);
    // The file is already written here, and just the answer waits. The path is copied into the
    // call, as `file` may be gone by then.
    services::tellLater([=] {
        if (done) done(isSaved, path);
    });
}

}  // namespace engine
