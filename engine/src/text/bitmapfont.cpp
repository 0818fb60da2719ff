// Fonts that are a picture with letters. Their file is described in label.h.
#include <string>
#include <unordered_map>

#include "engine/json.h"
#include "engine/log.h"
#include "engine/src/io/filecache.h"
#include "engine/src/render/sheet.h"
#include "engine/src/text/text.h"
#include "engine/src/text/typeface.h"

namespace engine {

namespace {

// Measures stay in the units of the file and are scaled on use: with a font size of 32, a style of
// size 16 halves them all.
class BitmapFont : public Typeface {
public:
    static std::shared_ptr<BitmapFont> load(const std::string& file, Sources& sources) {
        const json::Document numbers = json::parse(files::readText(file));
        const json::Value& letters = json::member(numbers, "letters");
        if (!letters.IsObject()) return nullptr;

        auto font = std::make_shared<BitmapFont>();
        font->size = json::asLength(json::member(numbers, "size"));
        font->lineHeight = json::asLength(json::member(numbers, "lineHeight"));
        // Written this way round it also refuses a size that isn't a number. scaleFor divides by
        // it.
        if (!(font->size > 0)) return nullptr;
        const std::string picture = beside(file, json::text(numbers, "picture"));
        sources.add(file);
        sources.add(picture);
        font->page = Texture::of(picture);
        if (!font->page) return nullptr;

        for (auto& letter : letters.GetObject()) {
            const std::u32string name = decode(json::asText(letter.name));
            // The seven are x, y, width and height of the area in the picture, the shift in x and
            // y, and the advance.
            if (name.empty() || json::size(letter.value) != 7) continue;
            float values[7];
            for (int i = 0; i < 7; ++i) values[i] = json::asLength(json::at(letter.value, i));
            const Rect area{{values[0], values[1]}, {values[2], values[3]}};
            // A letter without an area, such as a space, is kept for its advance; one whose area
            // isn't in the picture is left out.
            const bool isBlank = area.size.width <= 0 || area.size.height <= 0;
            if (!isBlank && !hasArea(font->page, area)) continue;
            // Only the first character of the name counts, and a later entry for the same one
            // replaces the earlier.
            font->letters[name[0]] = {area, {values[4], values[5]}, values[6]};
        }
        return font;
    }

    void shape(std::u32string_view text, int firstCharacter, const TextStyle& style,
               std::vector<engine::Letter>& result) override {
        const float scale = scaleFor(style.size);
        for (size_t i = 0; i < text.size(); ++i) {
            const auto found = letters.find(text[i]);
            const bool isKnown = found != letters.end();
            // An unknown character gives no letter at all. Only a missing space gets one, a
            // quarter of the size wide: 32 / 4 * 0.5 = 4 for a style of size 16.
            if (!isKnown && text[i] != ' ') continue;
            engine::Letter letter;
            // Counts in the whole text, of which this may be a later piece.
            letter.character = firstCharacter + int(i);
            letter.glyph = text[i];
            // Without a face there is nothing to draw, only an advance.
            letter.face = isKnown ? this : nullptr;
            letter.advance = (isKnown ? found->second.advance : size / 4) * scale;
            result.push_back(letter);
        }
    }

    Line line(float wanted, bool) const override { return {lineHeight * scaleFor(wanted), 0}; }
    float naturalSize() const override { return size; }

    Picture picture(uint32_t glyph, const TextStyle& style) override {
        const auto found = letters.find(glyph);
        // Blank letters came in without this check, so it is made here before the area is used.
        if (found == letters.end() || !hasArea(page, found->second.area)) return {};
        const auto& [area, shift, advance] = found->second;
        const float scale = scaleFor(style.size), width = float(page->width()),
                    height = float(page->height());
        // The shift runs down from the top of the line, the place up from its bottom: a line of
        // 40, a shift of 6 and a height of 30 put the lower edge at 4, before scaling.
        return {page,
                {Point{shift.x, lineHeight - shift.y - area.size.height} * scale, area.size * scale},
                area.left() / width,
                area.bottom() / height,
                area.right() / width,
                area.top() / height};
    }

private:
    struct Letter {
        Rect area;
        Point shift;  // from the pen at the top of the line, downwards
        float advance;
    };
    float scaleFor(float wanted) const { return wanted / size; }

    Ref<Texture> page;
    float size = 0, lineHeight = 0;
    std::unordered_map<char32_t, Letter> letters;
};

}  // namespace

std::shared_ptr<Typeface> Typeface::ofBitmapFont(std::string_view file) {
    static auto& fonts = *new FileCache<BitmapFont>(8);
    const std::string path(file);
    std::shared_ptr<BitmapFont> font =
        fonts.get(path, [&](Sources& sources) { return BitmapFont::load(path, sources); });
    // Each call that gets no font here is logged and answered with another typeface.
    if (font) return font;
    log("No letters in %s: the system font stands in", path.c_str());
    return of("");
}

}  // namespace engine
