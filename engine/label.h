// Text. Sizes are right at once, after any change.
//
//   auto chips = Label::create("1,000", getLanguageFont(), 28);
//   auto win = Label::withBitmapFont("+500", "fonts/win.fnt");
//
// A bitmap font is a JSON file beside its picture, whatever its extension; places in pixels from the upper
// left:
//   {"picture": "win.png", "size": 48, "lineHeight": 56,
//    "letters": {"5": [x, y, width, height, dx, dy, advance]}}
// dx and dy lead from the pen's place at the top of the line to the letter's upper left corner.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/node.h"

namespace engine {

enum class Align { left, centre, right };
enum class VerticalAlign { top, centre, bottom };

class Label : public Node {
public:
    // `font` is a file's path or a family. An empty, missing or unknown one gives the system font.
    static Ref<Label> create(std::string_view text, std::string_view font, float size);
    static Ref<Label> withBitmapFont(std::string_view text, std::string_view fontFile);
    bool init(std::string_view text, std::string_view font, float size);
    bool initWithBitmapFont(std::string_view text, std::string_view fontFile);
    Label();
    ~Label() override;

    const std::string& text() const { return text_; }
    void setText(std::string_view text);
    float fontSize() const;
    void setFontSize(float size);
    void setFont(std::string_view font);

    // Lines break at spaces and U+200B. 0 = only at line feeds.
    void setWidth(float width);     // the content is exactly this wide, its height grows
    void setMaxWidth(float width);  // the content is as wide as its longest line
    void setAlign(Align align, VerticalAlign vertical = VerticalAlign::top);
    // Fixed size: the text is aligned in it and wraps at its width. A side of 0 follows the text.
    void setBox(Size box);
    // From one line to the next; below half the font size it is room added between the lines.
    void setLineHeight(float height);
    int lineCount() const;

    void setTextColor(ColorA color);  // apart from the node's colour, which multiplies it
    void setBold(bool bold);
    void setOutline(ColorA color, int width);
    void setShadow(ColorA color = {0, 0, 0, 255}, Point offset = {2, -2});
    // Counts characters, spaces and line feeds included. Line feeds and what lies behind the end are no
    // letters: nothing happens. A new text starts without.
    void setLetterColor(int index, Color color);
    bool hasLetter(int index) const;

    Size size() const override;
    void setSize(Size size) override { setBox(size); }

protected:
    Size ownSize() const override { return Label::size(); }
    void draw(Renderer& renderer) override;

private:
    struct Layout;
    std::string text_;
    std::unique_ptr<Layout> layout;
};

}  // namespace engine
