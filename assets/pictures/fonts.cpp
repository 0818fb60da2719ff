// Bitmap fonts: lettering with its own light and shadow, for amounts that fly over the table.
#include <sstream>

#include "assets/paint/shapes.h"

namespace {

using namespace palette;

// The space must stay last: it gets no picture, and only so is the index of a picture below also
// the index of its character here. A quote or a backslash would need escaping in the JSON.
constexpr std::string_view characters = "0123456789,.+-KMBWINLOSETX%:/ ";

void font(const Folder& folder, const std::string& path, double size, Colour colour) {
    const int room = static_cast<int>(size * 0.14), lineHeight = static_cast<int>(size * 1.12);
    double digitWidth = 0;
    for (char digit = '0'; digit <= '9'; digit++) {
        digitWidth = std::max(digitWidth, letters(std::string(1, digit), 0, 0, size).bounds().width);
    }
    std::vector<std::pair<int, int>> sizes;
    std::vector<Canvas> pictures;
    for (const char character : characters) {
        if (character == ' ') continue;
        const Shape shape = letters(std::string(1, character), 0, 0, size);
        const bool isDigit = character >= '0' && character <= '9';
        const double width =
            isDigit ? digitWidth : shape.bounds().width;  // digits that change don't make numbers jump
        Canvas canvas(static_cast<int>(width) + room * 2, lineHeight + room * 2);
        title(canvas, shape.moved(canvas.width() / 2.0, canvas.height() / 2.0), colour, size * 0.035);
        sizes.emplace_back(canvas.width(), canvas.height());
        pictures.push_back(canvas);
    }
    const Packing packing = pack(sizes);
    Canvas page(packing.width, packing.height);
    std::ostringstream json;
    json << "{\"picture\": \"font.png\", \"size\": " << size << ", \"lineHeight\": " << lineHeight
         << ", \"letters\": {\n";
    for (size_t i = 0; i < pictures.size(); i++) {
        const auto [x, y] = packing.places[i];
        const int width = pictures[i].width(), height = pictures[i].height();
        page.put(pictures[i], x, y);
        // Minus room takes back the margin painted round each letter. The last number is the width
        // without both margins plus a small gap: at size 60 the margin is 8 and the gap 4, both
        // cut to whole numbers.
        json << "\"" << characters[i] << "\": [" << x << ", " << y << ", " << width << ", " << height << ", "
             << -room << ", " << -room << ", " << width - room * 2 + static_cast<int>(size * 0.07) << "],\n";
    }
    // The space closes the list, so it's the one entry without a comma after it. It has no
    // picture, just a width, 16 at size 60.
    json << "\" \": [0, 0, 0, 0, 0, 0, " << static_cast<int>(size * 0.28) << "]}}\n";
    // The page gets the fixed name font.png beside the description, so each font needs a folder of
    // its own; two in one folder would write to the same picture.
    folder.picture(path.substr(0, path.rfind('/')) + "/font.png", page);
    folder.file(path, json.str());
}

}  // namespace

void make(const Folder& folder) {
    font(folder, "fonts/positive/font.fnt", 60, rgb(0xffd23f));
    font(folder, "fonts/negative/font.fnt", 60, rgb(0xf4606a));
    font(folder, "fonts/font_chest/font_chest.fnt", 48, gold);
    font(folder, "fonts/fontwin/fontwin.fnt", 60, rgb(0xffc62e));
    font(folder, "fonts/fontlose/fontlose.fnt", 60, rgb(0xaab6dc));
}
