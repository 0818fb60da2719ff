/*
 * Reads a JSON sheet into a picture, looked up beside the sheet's own file, and named areas of it,
 * where an area that doesn't fit the picture is logged and left out.
 */
#include "engine/src/render/sheet.h"

#include "engine/files.h"
#include "engine/json.h"
#include "engine/log.h"

namespace engine {

Sheet readSheet(std::string_view file) {
    Sheet sheet;
    const json::Document document = json::parse(files::readText(file));
    const json::Value& frames = json::member(document, "frames");
    if (!frames.IsObject()) return sheet;
    sheet.picture = beside(file, json::text(document, "picture"));
    sheet.texture = Texture::of(sheet.picture);
    // Areas can't be checked without the picture's size, so `frames` stays empty.
    if (!sheet.texture) return sheet;

    for (auto& frame : frames.GetObject()) {
        const auto part = [&](int i) { return json::asLength(json::at(frame.value, i)); };
        const Rect area{{part(0), part(1)}, {part(2), part(3)}};
        const std::string name = json::asText(frame.name);
        if (hasArea(sheet.texture, area)) {
            sheet.frames[name] = area;
        } else {
            log("%s lies outside the picture of %.*s", name.c_str(), int(file.size()), file.data());
        }
    }
    return sheet;
}

bool hasArea(const Texture* texture, Rect area) {
    // Edges may touch: in a picture 100 wide, left 60 with width 40 fits, 41 doesn't.
    return texture && area.size.width > 0 && area.size.height > 0 && area.left() >= 0 && area.bottom() >= 0 &&
           area.right() <= texture->width() && area.top() <= texture->height();
}

std::string beside(std::string_view file, std::string_view name) {
    // Without a slash `rfind` gives `npos`, and adding 1 wraps to 0, so the prefix is empty.
    return std::string(file.substr(0, file.rfind('/') + 1)).append(name);
}

}  // namespace engine
