/*
 * Keeps loaded textures and named sheet frames in two global maps, and draws sprites and
 * nine-slices from them. A file is looked up in the texture map first and loaded only when absent
 * or changed; each such load then drops the least recently used textures that nobody else holds.
 * Sheet frames have to be registered with loadSheet before a sprite can ask for them by name.
 * Sprites keep a texture with an area of it, and a size that follows the picture until one is set
 * by hand.
 */
#include "engine/picture.h"

#include <algorithm>
#include <array>
#include <map>
#include <unordered_map>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/src/render/renderer.h"
#include "engine/src/render/sheet.h"
#include "engine/src/render/texture.h"

namespace engine {

namespace {

// Pictures that nobody shows stay loaded up to this many pixels: screens come back.
constexpr int64_t sparePixels = 384 * 1024;

struct Loaded {
    Ref<Texture> texture;
    uint64_t stamp = 0;  // of its file, which may change while the game runs
    uint64_t lastUse = 0;
};

// The transparent comparison lets a string_view be looked up without building a string first.
template <class Value>
using ByName = std::map<std::string, Value, std::less<>>;

// The map is allocated once and never destroyed, so it still works while other static objects are
// torn down at exit.
ByName<Loaded>& textures() {
    static auto& textures = *new ByName<Loaded>;
    return textures;
}

ByName<Frame>& sheetFrames() {
    static auto& frames = *new ByName<Frame>;
    return frames;
}

// Counts up at each load or lookup that succeeds; the value is copied into lastUse, so a smaller
// one means longer ago.
uint64_t uses = 0;

// Built-in files never change; only the others are looked at again.
uint64_t stampOf(std::string_view file) {
    return file.starts_with('/') ? files::stamp(file) : 0;
}

// A reference count of 1 means that only the map holds the texture; those in use count as 0 pixels
// and are never chosen. Two unused textures of 512 x 512 make 524288 pixels, over the limit of
// 393216, so the one with the smaller lastUse goes and 262144 remain.
void forgetUnused() {
    const auto pixels = [](const Loaded& loaded) {
        return loaded.texture->references() == 1 ? int64_t(loaded.texture->width()) * loaded.texture->height()
                                                 : 0;
    };
    int64_t spare = 0;
    for (const auto& [name, loaded] : textures()) spare += pixels(loaded);
    while (spare > sparePixels) {
        // While spare is above the limit, some entry has pixels, so oldest is a real entry after
        // the search.
        auto oldest = textures().end();
        for (auto entry = textures().begin(); entry != textures().end(); ++entry)
            if (pixels(entry->second) &&
                (oldest == textures().end() || entry->second.lastUse < oldest->second.lastUse))
                oldest = entry;
        spare -= pixels(oldest->second);
        textures().erase(oldest);
    }
}

// Such a file may be broken, so it is decoded once on trial. It may also be gone by the time it is drawn, so
// its content is kept: a fraction of what the pixels take.
Ref<Texture> downloaded(std::string_view file) {
    const Ref<Image> image = Image::create(file);
    if (!image->hasPixels()) return nullptr;
    return GpuTexture::ofEncoded(image->columns, image->rows, files::readBytes(file));
}

// Only the size is measured here; the texture gets the file's name instead of pixels.
Ref<Texture> builtIn(std::string_view file) {
    const PictureSize size = measurePicture(file);
    if (!size) return nullptr;
    return Ref<Texture>(new GpuTexture(int(size.width), int(size.height), std::string(file)));
}

Frame whole(Texture* texture) {
    if (!texture) return {};
    return {texture, {{}, {float(texture->width()), float(texture->height())}}};
}

Frame frameOf(std::string_view name) {
    const auto found = sheetFrames().find(name);
    return found == sheetFrames().end() ? Frame() : found->second;
}

}  // namespace

// --- Textures

Ref<Texture> Texture::of(std::string_view file) {
    if (Ref<Texture> known = cached(file)) return known;
    // The stamp is taken before the content is read. If the file changes in between, the stored
    // stamp is the older one, and the next lookup loads the file again.
    const uint64_t stamp = stampOf(file);
    const Ref<Texture> texture = file.starts_with('/') ? downloaded(file) : builtIn(file);
    // A failure isn't remembered, so the next call tries the file again.
    if (!texture) return nullptr;
    textures()[std::string(file)] = {texture, stamp, ++uses};
    // The local reference makes the new texture count as used, so it can't be dropped here,
    // however large it is.
    forgetUnused();
    return texture;
}

Ref<Texture> Texture::of(Image* image) {
    if (!image || !image->hasPixels()) return nullptr;
    return Ref<Texture>(new GpuTexture(image->columns, image->rows, image->pixels));
}

// A null texture removes the entry. The pixel limit isn't applied here but at the next load from a
// file.
void Texture::cache(std::string_view key, Texture* texture) {
    if (texture)
        textures()[std::string(key)] = {texture, stampOf(key), ++uses};
    else if (const auto found = textures().find(key); found != textures().end())
        textures().erase(found);
}

Ref<Texture> Texture::cached(std::string_view key) {
    const auto found = textures().find(key);
    if (found == textures().end()) return nullptr;
    // A changed file counts as unknown: the entry goes, and Texture::of then loads the new
    // content.
    if (found->second.stamp != stampOf(key)) {
        textures().erase(found);
        return nullptr;
    }
    found->second.lastUse = ++uses;
    return found->second.texture;
}

void loadSheet(std::string_view file) {
    const Sheet sheet = readSheet(file);
    if (sheet.picture.empty()) log("The sheet \"%.*s\" is missing or broken", int(file.size()), file.data());
    // A name that is already known is overwritten, so the sheet loaded last wins.
    for (const auto& [name, area] : sheet.frames) sheetFrames()[name] = {sheet.texture, area};
}

bool hasFrame(std::string_view name) {
    return sheetFrames().contains(name);
}

void Texture::forgetAll() {
    textures().clear();
    sheetFrames().clear();
}

// --- Sprite

Ref<Sprite> Sprite::create() {
    return make<Sprite>();
}

Ref<Sprite> Sprite::create(std::string_view file) {
    return make<Sprite>(file);
}

Ref<Sprite> Sprite::create(Texture* texture) {
    return make<Sprite>(texture);
}

Ref<Sprite> Sprite::fromFrame(std::string_view name) {
    Ref<Sprite> sprite = create();
    sprite->setFrame(name);
    return sprite;
}

Sprite::Sprite() {
    setAnchor({0.5f, 0.5f});
}

bool Sprite::init(std::string_view file) {
    setPicture(file);
    return true;
}

bool Sprite::init(Texture* texture) {
    setTexture(texture);
    return true;
}

bool Sprite::hasPicture() const {
    return frame.texture != nullptr;
}

// A file that can't be loaded leaves the sprite with an empty frame, which hasPicture() reports.
void Sprite::setPicture(std::string_view file) {
    showFrame(whole(Texture::of(file)), file);
}

void Sprite::setFrame(std::string_view name) {
    const Frame found = frameOf(name);
    if (!found.texture) log("There is no frame \"%.*s\"", int(name.size()), name.data());
    showFrame(found, name);
}

// Unlike showFrame, this takes the texture's size only while the sprite has none: a later texture
// of another size is stretched to the present one.
void Sprite::setTexture(Texture* texture) {
    frame = whole(texture);
    source.clear();
    if (size_ == Size{}) size_ = frame.area.size;
}

Texture* Sprite::texture() const {
    return frame.texture;
}

void Sprite::showFrame(Frame shown, std::string_view name) {
    frame = std::move(shown);
    source = name;
    if (!hasOwnSize) size_ = frame.area.size;
}

void Sprite::setFlipX(bool flip) {
    flipX = flip;
}

void Sprite::setFlipY(bool flip) {
    flipY = flip;
}

// From here on showFrame leaves the size alone, and new pictures are stretched to it.
void Sprite::setSize(Size size) {
    hasOwnSize = true;
    Node::setSize(size);
}

void Sprite::draw(Renderer& renderer) {
    renderer.picture(frame, {{}, size_}, flipX, flipY);
}

// --- Nine-slice

Ref<NineSlice> NineSlice::create() {
    return make<NineSlice>();
}

Ref<NineSlice> NineSlice::create(std::string_view file) {
    return make<NineSlice>(file);
}

Ref<NineSlice> NineSlice::create(std::string_view file, Size size) {
    return make<NineSlice>(file, size);
}

bool NineSlice::init(std::string_view file) {
    return Sprite::init(file);
}

bool NineSlice::init(std::string_view file, Size size) {
    Sprite::init(file);
    setSize(size);
    return true;
}

void NineSlice::setInsets(float left, float right, float top, float bottom) {
    insets = {left, right, top, bottom};
}

void NineSlice::draw(Renderer& renderer) {
    const Size picture = frame.area.size;
    // At the picture's own size nothing is stretched, so one piece gives the same result as nine.
    if (!frame.texture || size_ == picture) return Sprite::draw(renderer);

    // The three parts of a side, from the lower left: in the picture, and where they go. Too little room
    // shrinks the corners, and leaves out most of the middle: pressed together it would blur.
    struct Part {
        // start and length are measured in the picture, to and room in the node.
        float start, length, to, room;
    };
    using Parts = std::array<Part, 3>;
    // With a length of 90 and insets of 30, a room of 150 stretches the middle 30 to 90. A room of
    // 80 takes only the central 20 of the middle, from 35 on. A room of 40 shrinks both corners to
    // 20 and leaves the middle nothing. The 0.001 prevents a division by zero when both insets are
    // 0.
    const auto cutSide = [](float low, float high, float length, float room) -> Parts {
        const float shrink = std::min(1.0f, room / std::max(low + high, 0.001f));
        const float left = low * shrink, right = high * shrink;
        const float middle = length - low - high, middleRoom = room - left - right;
        const float taken = std::min(middle, middleRoom);
        return {Part{0, low, 0, left}, Part{low + (middle - taken) / 2, taken, left, middleRoom},
                Part{length - high, high, room - right, right}};
    };
    const Insets cut =
        insets.value_or(Insets{picture.width / 3, picture.width / 3, picture.height / 3, picture.height / 3});
    // Parts are counted from the node's left and lower edge. Flipped, the picture's opposite edge
    // lands there, so the insets change places.
    const Parts columns =
        cutSide(flipX ? cut.right : cut.left, flipX ? cut.left : cut.right, picture.width, size_.width);
    const Parts rows =
        cutSide(flipY ? cut.top : cut.bottom, flipY ? cut.bottom : cut.top, picture.height, size_.height);

    Frame part = frame;
    for (const Part& row : rows) {
        for (const Part& column : columns) {
            // Turns the place back into the picture's own coordinates, whose rows count from the
            // top: in a picture 90 high, the lowest row of 30 starts at 60.
            const float left = flipX ? picture.width - column.start - column.length : column.start;
            const float top = flipY ? row.start : picture.height - row.start - row.length;
            part.area = {frame.area.origin + Point{left, top}, {column.length, row.length}};
            // Marks the edges that touch a neighbouring part, in the order left, lower, right,
            // upper; the outer edges stay unmarked.
            const Seams seams{&column != &columns.front(), &row != &rows.front(), &column != &columns.back(),
                              &row != &rows.back()};
            renderer.picture(part, {{column.to, row.to}, {column.room, row.room}}, flipX, flipY, seams);
        }
    }
}

// --- Batch

Ref<Batch> Batch::create(std::string_view file, int capacity) {
    return make<Batch>(file, capacity);
}

bool Batch::init(std::string_view file, int) {
    picture = Texture::of(file);
    return true;
}

}  // namespace engine
