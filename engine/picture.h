// Images, textures, sheets, and the nodes that show them. Files are told by content: PNG or JPG.
//
// A sheet is a JSON file beside its picture; places count from the picture's upper left corner, in pixels:
//   {"picture": "page.png", "frames": {"img/common/ic1.png": [x, y, width, height]}}
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/node.h"

namespace engine {

// What a picture tells without being decoded: 0 x 0 if it is no PNG or JPG, or too large to load.
struct PictureSize {
    int64_t width = 0, height = 0;
    explicit operator bool() const { return width > 0; }
};
PictureSize measurePicture(std::string_view file);  // a faulty one is logged
PictureSize measurePicture(const void* bytes, size_t count);

// Pixels in memory.
class Image : public Object {
public:
    static Ref<Image> create(std::string_view file);
    static Ref<Image> create(const void* bytes, size_t count);
    bool init(std::string_view file);
    bool init(const void* bytes, size_t count);

    bool hasPixels() const { return !pixels.empty(); }
    int width() const { return columns; }
    int height() const { return rows; }
    // By the file's extension, .png or .jpg. True if the whole file was written.
    bool save(std::string_view file, bool withAlpha = true) const;
    // The same; the answer comes in a later frame, with the absolute path.
    void save(std::string_view file, bool withAlpha,
              std::function<void(bool saved, const std::string& path)> done) const;

    std::vector<uint8_t> pixels;  // RGBA, from the upper left, row by row
    int columns = 0, rows = 0;

private:
    bool read(const void* bytes, size_t count);
};

// A picture on the GPU. Loaded once for each path, and again after the file was written anew.
class Texture : public Object {
public:
    static Ref<Texture> of(std::string_view file);
    static Ref<Texture> of(Image* image);
    // Puts a texture into the cache under any key; `cached` finds it, and sprites made from that key.
    static void cache(std::string_view key, Texture* texture);
    static Ref<Texture> cached(std::string_view key);
    static void forgetAll();  // cached ones and sheets, when a run ends

    virtual int width() const = 0;
    virtual int height() const = 0;
};

// Loads a sheet; its frames are known by name for the whole run.
void loadSheet(std::string_view file);
bool hasFrame(std::string_view name);

// Where a sprite takes its picture from.
struct Frame {
    Ref<Texture> texture;
    Rect area;  // in pixels, from the upper left
};

// Shows a picture. A missing one is 0 x 0 and draws nothing. Without a set size it has its picture's size; a
// set size stretches it and stays when the picture changes.
class Sprite : public Node {
public:
    static Ref<Sprite> create();
    static Ref<Sprite> create(std::string_view file);
    static Ref<Sprite> create(Texture* texture);
    static Ref<Sprite> fromFrame(std::string_view name);
    Sprite();
    bool init() { return true; }
    bool init(std::string_view file);
    bool init(Texture* texture);

    bool hasPicture() const;
    void setPicture(std::string_view file);
    void setFrame(std::string_view name);
    void setTexture(Texture* texture);  // keeps the size, unless it was 0 x 0
    Texture* texture() const;
    const std::string& pictureName() const { return source; }  // the path or frame it came from

    // Mirrors the picture; children keep their place.
    void setFlipX(bool flip);
    void setFlipY(bool flip);
    bool isFlipX() const { return flipX; }
    bool isFlipY() const { return flipY; }

    void setSize(Size size) override;

protected:
    void draw(Renderer& renderer) override;
    void showFrame(Frame frame, std::string_view name);

    friend class Progress;
    friend class Widget;
    Frame frame;
    std::string source;
    bool flipX = false, flipY = false, hasOwnSize = false;
};

// A sprite whose corners keep their shape at any size; the insets are a third of the picture each way.
class NineSlice : public Sprite {
public:
    static Ref<NineSlice> create();
    static Ref<NineSlice> create(std::string_view file);
    static Ref<NineSlice> create(std::string_view file, Size size);
    bool init() { return true; }
    bool init(std::string_view file);
    bool init(std::string_view file, Size size);
    void setInsets(float left, float right, float top, float bottom);

protected:
    void draw(Renderer& renderer) override;

private:
    struct Insets {
        float left, right, top, bottom;
    };
    std::optional<Insets> insets;
};

// Holds one picture that many sprites take; draws nothing itself.
class Batch : public Node {
public:
    static Ref<Batch> create(std::string_view file, int capacity = 29);
    bool init(std::string_view file, int capacity);
    Texture* texture() const { return picture; }

private:
    Ref<Texture> picture;
};

}  // namespace engine
