// Font files: HarfBuzz shapes the text, FreeType draws each glyph, once for each size and outline, onto the
// shared atlas pages. Advances come straight from the font's own units, so texts measure the same on every
// screen.
#include <ft2build.h>
#include <hb-ot.h>
#include <hb.h>

#include <algorithm>
#include <cmath>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/log.h"
#include "engine/src/io/filecache.h"
#include "engine/src/render/atlas.h"
#include "engine/src/text/typeface.h"
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace engine {

namespace {

// The faces of the system font: the game's files, or on a computer without them the installed ones.
struct SystemFace {
    const char *file, *installed;
    // Multiplies the style's size both in shaping and in painting, so advances and pictures grow
    // together.
    float enlargement = 1;
};
constexpr SystemFace textFace{"fonts/font_campuchia.ttf", "/usr/share/fonts/truetype/lato/Lato-Bold.ttf"};
constexpr SystemFace boldFace{"fonts/bold.ttf", "/usr/share/fonts/truetype/lato/Lato-Black.ttf"};
// For the characters that any other font lacks. Khmer has finer details than Latin, and needs more room.
constexpr SystemFace fallbackFace{"fonts/fallback.ttf",
                                  "/usr/share/fonts/truetype/noto/NotoSansKhmer-Bold.ttf", 1.1f};

constexpr int largestPicture = 1024;                      // pixels; only a broken font has more
constexpr float halfLine = 0.62f, halfTallLine = 0.825f;  // of the size, around the middle of the capitals

// Turns a C library's destroy function into a deleter without data, so a Handle releases its
// object by itself and is no larger than a pointer.
template <class T, void (*destroy)(T*)>
struct Destroy {
    void operator()(T* it) const { destroy(it); }
};
template <class T, void (*destroy)(T*)>
using Handle = std::unique_ptr<T, Destroy<T, destroy>>;

FT_Library freetype() {
    // Started once, on first use, and shared by all faces. It stays null after a failure, and
    // open() then refuses every font.
    static FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) log("FreeType doesn't start");
        return made;
    }();
    return library;
}

// Phones show about two pixels for a design point. Large letters are sharp enough with fewer.
int pixelsFor(float size) {
    // Size 20 gives 40 pixels, 100 gives 128, 200 gives 200 and 300 gives 256; the smallest is 8.
    // The bounds also keep the number within its 16 bits of the picture key.
    return int(std::clamp(std::max(std::min(2 * size, 128.0f), size), 8.0f, 256.0f));
}

// Control characters, zero-width characters and direction marks, the word joiner, the byte order
// mark and variation selectors. They neither break a run nor get a glyph.
bool isInvisible(char32_t character) {
    return character < 0x20 || (character >= 0x200B && character <= 0x200F) || character == 0x2060 ||
           character == 0xFEFF || (character >= 0xFE00 && character <= 0xFE0F);
}

class FontFile : public Typeface {
public:
    static std::shared_ptr<FontFile> load(std::string_view path) {
        auto font = std::make_shared<FontFile>();
        font->bytes = files::readBytes(path);
        return font->open() ? font : nullptr;
    }

    // Never null: without a file it has no letters.
    static std::shared_ptr<FontFile> load(const SystemFace& face) {
        // The first path that exists and opens wins; a file that is there but can't be used falls
        // through to the next.
        for (const char* path : {face.file, face.installed}) {
            const std::shared_ptr<FontFile> font = files::exists(path) ? load(path) : nullptr;
            if (!font) continue;
            font->enlargement = face.enlargement;
            return font;
        }
        log("The system font lacks %s", face.file);
        return std::make_shared<FontFile>();
    }

    ~FontFile() override {
        // Runs before the members go, as it must: FreeType reads from bytes as long as the face
        // lives. It also covers a face that open() made before giving up.
        if (face) FT_Done_Face(face);
    }

    void shape(std::u32string_view text, int firstCharacter, const TextStyle& style,
               std::vector<Letter>& letters) override;

    Line line(float size, bool isTall) const override {
        // With capitals of 0.7 the middle is 0.35, so a normal line has 0.97 of the size above the
        // baseline and 0.27 below it, which puts the capitals in the middle.
        const float middle = capitals / 2, half = isTall ? halfTallLine : halfLine;
        return {size * (half + middle), size * (half - middle)};
    }

    Picture picture(uint32_t glyph, const TextStyle& style) override {
        const float size = style.size * enlargement;
        const int pixels = pixelsFor(size);
        const float scale = size / pixels;
        // In quarters of a pixel, so near-equal outlines share one picture. Size 20 is painted
        // with 40 pixels, the scale is 0.5, and an outline of 1 becomes 8 quarters.
        const int outline = std::min(int(std::lround(style.outline / scale * 4)), 255);
        // Glyph, pixels and outline each have bits of their own: pixels are at most 256 and the
        // outline at most 255, so neither runs into its neighbour.
        const uint64_t key = uint64_t(glyph) << 32 | uint64_t(pixels) << 16 | outline;
        auto [found, isNew] = pictures.try_emplace(key);
        // A failed painting is kept as an empty picture, and so isn't tried again for each text.
        if (isNew) found->second = paint(glyph, pixels, outline);
        // A copy, because the stored one stays in pixels and serves each size that rounds to the
        // same key.
        Picture picture = found->second;
        picture.place.origin = picture.place.origin * scale;
        picture.place.size = picture.place.size * scale;
        return picture;
    }

private:
    bool open();
    bool has(char32_t character) const {
        hb_codepoint_t glyph = 0;
        // A font without a file answers no for every character, which sends fontFor on to the next
        // one.
        return font && hb_font_get_nominal_glyph(font.get(), character, &glyph);
    }
    FontFile* fontFor(char32_t character, const TextStyle& style);
    void shapeRun(std::u32string_view text, int firstCharacter, hb_script_t script, const TextStyle& style,
                  std::vector<Letter>& letters);
    Picture paint(uint32_t glyph, int pixels, int outline) const;

    // Both libraries read these bytes in place, so they must not change or move while face and
    // font exist.
    std::vector<unsigned char> bytes;
    FT_Face face = nullptr;
    Handle<hb_font_t, hb_font_destroy> font;
    float units = 1, capitals = 0.7f, enlargement = 1;
    std::unordered_map<uint64_t, Picture> pictures;  // in pixels
};

bool FontFile::open() {
    if (bytes.empty() || !freetype()) return false;
    // FreeType answers with an error code, so anything but zero is a failure.
    if (FT_New_Memory_Face(freetype(), bytes.data(), FT_Long(bytes.size()), 0, &face)) return false;
    if (!FT_IS_SCALABLE(face)) return false;

    const Handle<hb_blob_t, hb_blob_destroy> blob(hb_blob_create(reinterpret_cast<const char*>(bytes.data()),
                                                                 unsigned(bytes.size()),
                                                                 HB_MEMORY_MODE_READONLY, nullptr, nullptr));
    const Handle<hb_face_t, hb_face_destroy> letters(hb_face_create(blob.get(), 0));
    // HarfBuzz gives an empty face instead of null for data it can't read, so the glyph count is
    // what tells.
    if (hb_face_get_glyph_count(letters.get()) == 0) return false;
    // The font holds its own reference to the face, and the face to the blob, so both handles may
    // let go when open() ends.
    font.reset(hb_font_create(letters.get()));
    units = float(hb_face_get_upem(letters.get()));

    hb_codepoint_t glyph = 0;
    hb_glyph_extents_t extents;
    // The top of the digit zero stands for the height of the capitals: 1400 of 2000 units give
    // 0.7. A font without that digit keeps the default, and the clamp holds odd fonts within
    // reason.
    if (hb_font_get_nominal_glyph(font.get(), '0', &glyph) &&
        hb_font_get_glyph_extents(font.get(), glyph, &extents)) {
        capitals = std::clamp(extents.y_bearing / units, 0.4f, 1.0f);
    }
    return true;
}

template <const SystemFace& face>
const std::shared_ptr<FontFile>& systemFont() {
    // One for each face, loaded when first asked for and never destroyed.
    static const auto& font = *new std::shared_ptr<FontFile>(FontFile::load(face));
    return font;
}

// The first that has the character: this font, the system font in the style's weight, the fallback.
FontFile* FontFile::fontFor(char32_t character, const TextStyle& style) {
    FontFile* const text = systemFont<textFace>().get();
    FontFile* const system = style.isBold ? systemFont<boldFace>().get() : text;
    // The system font asks the file in the style's weight before itself; otherwise bold text would
    // stay regular wherever the regular file has the letter.
    if (this == text && system->has(character)) return system;
    if (has(character)) return this;
    if (system->has(character)) return system;
    FontFile* const fallback = systemFont<fallbackFace>().get();
    // If nobody has the character, this font keeps it and shows its sign for a missing glyph.
    return fallback->has(character) ? fallback : this;
}

void FontFile::shape(std::u32string_view text, int firstCharacter, const TextStyle& style,
                     std::vector<Letter>& letters) {
    if (!font) return;
    hb_unicode_funcs_t* unicode = hb_unicode_funcs_get_default();
    const auto isCommon = [](hb_script_t script) {
        return script == HB_SCRIPT_COMMON || script == HB_SCRIPT_INHERITED || script == HB_SCRIPT_UNKNOWN;
    };

    // A run has one script and one font; blanks, digits and marks go with the letters before them.
    size_t start = 0;
    FontFile* runFont = nullptr;
    hb_script_t runScript = HB_SCRIPT_COMMON;
    // One step past the end: there next is null, which closes the last run.
    for (size_t i = 0; i <= text.size(); ++i) {
        if (i < text.size() && runFont && isInvisible(text[i])) continue;
        FontFile* next = nullptr;
        hb_script_t script = HB_SCRIPT_COMMON;
        if (i < text.size()) {
            // A space stays with the run's font if that has one, so a stretch in the fallback font
            // isn't cut at each word.
            const bool staysInRun = text[i] == ' ' && runFont && runFont->has(' ');
            next = staysInRun ? runFont : fontFor(text[i], style);
            script = hb_unicode_script(unicode, text[i]);
            if (!runFont) runFont = next;
            // A run that starts with digits or signs takes the script of the first real letter: in
            // "12 ab" all five characters become one Latin run, if one font has them.
            if (isCommon(runScript)) runScript = script;
            if (next == runFont && (isCommon(script) || script == runScript)) continue;
        }
        if (runFont) {
            // The run's start is added, so the letters still count in the whole text.
            runFont->shapeRun(text.substr(start, i - start), firstCharacter + int(start), runScript, style,
                              letters);
        }
        start = i;
        runFont = next;
        runScript = script;
    }
}

void FontFile::shapeRun(std::u32string_view text, int firstCharacter, hb_script_t script,
                        const TextStyle& style, std::vector<Letter>& letters) {
    // One buffer for all fonts, used again on each call: its old contents have to be cleared
    // first, and two calls must not overlap.
    static hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_clear_contents(buffer);
    // Each glyph's cluster then is an index into this run, which the loop below relies on.
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), int(text.size()), 0,
                        int(text.size()));
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_buffer_set_script(buffer, script);
    hb_shape(font.get(), buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* steps = hb_buffer_get_glyph_positions(buffer, &count);
    // From font units to the style's size: with 1000 units and a size of 20, an advance of 500
    // becomes 10.
    const float scale = style.size * enlargement / units;
    for (unsigned i = 0; i < count; ++i) {
        if (infos[i].cluster >= text.size()) continue;
        Letter letter;
        // Glyphs don't match characters one to one: several may come from one cluster, and a
        // ligature takes in several characters.
        letter.character = firstCharacter + int(infos[i].cluster);
        letter.face = this;
        if (!isInvisible(text[infos[i].cluster])) {
            letter.glyph = infos[i].codepoint;
            letter.shift = {steps[i].x_offset * scale, steps[i].y_offset * scale};
            letter.advance = steps[i].x_advance * scale;
        } else {
            // The letter is still added, so the character has its entry in the result, but without
            // a face or an advance from the font.
            letter.face = nullptr;
        }
        letters.push_back(letter);
    }
}

Typeface::Picture FontFile::paint(uint32_t glyph, int pixels, int outline) const {
    Picture picture;
    // Set on each call, because all sizes share the one face and the last painting may have used
    // another.
    if (FT_Set_Pixel_Sizes(face, 0, pixels)) return picture;
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return picture;
    if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return picture;

    // A copy apart from the face's slot, so it can be stroked and drawn. From here on every way
    // out must pass FT_Done_Glyph.
    FT_Glyph shape = nullptr;
    if (FT_Get_Glyph(face->glyph, &shape)) return picture;
    FT_Stroker stroker = nullptr;
    if (outline > 0 && !FT_Stroker_New(freetype(), &stroker)) {
        // The radius is in 64ths of a pixel, and a quarter is 16 of them: 8 quarters give 128, two
        // pixels.
        FT_Stroker_Set(stroker, outline * 16, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        // Takes the outer border only and puts it in place of the shape, so the result is the
        // whole letter made thicker, not a hollow ring. Without a stroker the plain letter is
        // painted.
        FT_Glyph_StrokeBorder(&shape, stroker, false, true);
        FT_Stroker_Done(stroker);
    }

    FT_BBox box;
    FT_Glyph_Get_CBox(shape, FT_GLYPH_BBOX_PIXELS, &box);
    // Measured before drawing, so a broken glyph doesn't ask for a huge bitmap.
    const bool isSound = box.xMax - box.xMin <= largestPicture && box.yMax - box.yMin <= largestPicture;
    // On success the bitmap replaces the outline in shape, and the same FT_Done_Glyph releases
    // either.
    if (isSound && !FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        const FT_Bitmap& bitmap = drawn->bitmap;
        if (bitmap.width > 0 && bitmap.rows > 0) {
            // One clear pixel around it keeps the edges soft when it is scaled.
            const int width = int(bitmap.width) + 2, height = int(bitmap.rows) + 2;
            // White all over, with the letter only in the alpha: the tint can give it any colour,
            // and the soft edges don't turn dark.
            std::vector<uint8_t> rgba(size_t(width) * height * 4, 255);
            for (size_t i = 3; i < rgba.size(); i += 4) rgba[i] = 0;
            for (int y = 0; y < int(bitmap.rows); ++y) {
                for (int x = 0; x < int(bitmap.width); ++x) {
                    // Shifted by one pixel both ways for the clear border. Rows are pitch bytes
                    // apart, which may be more than the width.
                    rgba[(size_t(y + 1) * width + x + 1) * 4 + 3] = bitmap.buffer[y * bitmap.pitch + x];
                }
            }
            const AtlasSpot spot = addToAtlas(width, height, rgba.data());
            // Without a spot on a page the picture stays empty.
            if (spot.texture) {
                const float pageWidth = float(spot.texture->width()),
                            pageHeight = float(spot.texture->height());
                picture = {spot.texture,
                           {{drawn->left - 1.0f, drawn->top + 1.0f - height}, {float(width), float(height)}},
                           spot.area.left() / pageWidth,
                           spot.area.bottom() / pageHeight,
                           spot.area.right() / pageWidth,
                           spot.area.top() / pageHeight};
            }
        }
    }
    FT_Done_Glyph(shape);
    return picture;
}

}  // namespace

std::shared_ptr<Typeface> Typeface::of(std::string_view font) {
    // A name without an extension is a family, and the only one is the system's.
    if (font == textFace.file || font.find('.') == std::string_view::npos) return systemFont<textFace>();

    static auto& fonts = *new FileCache<FontFile>(8);
    const std::string path(font);
    std::shared_ptr<FontFile> file = fonts.get(path, [&](Sources& sources) {
        sources.add(path);
        return FontFile::load(path);
    });
    // A file that can't be opened ends in the system font, so callers get a typeface either way.
    if (file) return file;
    log("No font in %s: the system font stands in", path.c_str());
    return systemFont<textFace>();
}

}  // namespace engine
