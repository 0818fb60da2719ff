/*
 * Lays out a text and paints it as textured quads, both as late as possible. Setters store a value
 * and clear one of two flags: isMeasured for what moves or breaks letters, isPainted for what
 * alters just colour, alignment, outline or shadow. Measuring turns the string into letters and
 * lines, painting turns those into vertices grouped by texture, and drawing runs both before it
 * hands the groups to the renderer. A new measurement also discards the painting, so measure has
 * to come before paint.
 */
#include "engine/label.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/src/render/renderer.h"
#include "engine/src/text/text.h"

namespace engine {

namespace {

constexpr float largestSize = 1000;

// From Indian to Khmer and Mongolian scripts: marks above, letters below.
bool isTall(char32_t character) {
    return character >= 0x0900 && character < 0x1D00;
}

}  // namespace

// The text is measured when somebody asks for its size, and painted when it is first drawn.
struct Label::Layout {
    std::shared_ptr<Typeface> face;
    TextStyle style;
    ColorA textColor, outlineColor, shadowColor;
    float outline = 0;
    bool hasShadow = false;
    Point shadow;
    // Pairs of character index and colour. The newest stands last, and setLetterColor keeps at
    // most one for an index.
    std::vector<std::pair<int, Color>> tints;

    float width = 0, height = 0, lineHeight = 0;  // 0 = by the text
    // When false, a width above 0 still breaks the lines, but the label reports its widest line as
    // its width.
    bool isWidthFixed = false;
    Align align = Align::left;
    VerticalAlign vertical = VerticalAlign::top;

    bool isMeasured = false, isPainted = false;
    std::u32string characters;
    std::vector<Letter> letters;
    std::vector<TextLine> lines;
    Typeface::Line line;
    float step = 0;  // from one line to the next
    Size size, textSize;

    struct Part {
        Ref<Texture> texture;
        // A part begins where the one before it ends, so the parts must stay in the order of the
        // vertices.
        size_t end;  // in the vertices
    };
    std::vector<Part> parts;
    std::vector<Renderer::Vertex> vertices;

    void measure(const std::string& text);
    void paint();
    void paintLetters(ColorA color, Point shift, float outline, bool isTinted);
    ColorA colorOf(size_t letter) const;
};

void Label::Layout::measure(const std::string& text) {
    // The text isn't compared with the one measured last, so whoever changes it must clear
    // isMeasured.
    if (isMeasured) return;
    isMeasured = true;
    isPainted = false;
    characters = decode(text);
    letters.clear();
    lines.clear();

    const std::u32string_view all = characters;
    // Start may equal the size, which gives a final line feed an empty line after it: "a\n" runs
    // with start 0 and 2. An empty text gets no line at all.
    for (size_t start = 0; start <= all.size() && !all.empty();) {
        const size_t end = std::min(all.find(U'\n', start), all.size());
        const size_t first = letters.size();
        // Passing start makes the letters count characters from the beginning of the whole text,
        // as breakLines and colorOf expect.
        face->shape(all.substr(start, end - start), int(start), style, letters);
        breakLines(all, letters, first, width, lines);
        start = end + 1;
    }

    // A single tall character gives the whole label tall lines, so that the distance between lines
    // stays even.
    line = face->line(style.size, std::any_of(all.begin(), all.end(), isTall));
    const float natural = line.above + line.below;
    // A line height of at least half the font size is the whole step, a smaller one is added to
    // the natural step. At size 24, 30 means a step of 30, but 4 means natural + 4. Zero or less
    // falls back to the natural step below.
    step = lineHeight >= style.size / 2 ? lineHeight : natural + lineHeight;
    if (lineHeight <= 0) step = natural;
    textSize = {};
    for (const TextLine& each : lines) textSize.width = std::max(textSize.width, each.width);
    // Steps lie between lines, so the last line adds its natural height: three lines with natural
    // 28 and step 30 are 28 + 60 = 88 high.
    if (!lines.empty()) textSize.height = natural + step * float(lines.size() - 1);
    size = {isWidthFixed ? width : textSize.width, height > 0 ? height : textSize.height};
}

void Label::Layout::paint() {
    if (isPainted) return;
    isPainted = true;
    vertices.clear();
    parts.clear();
    // Passes go from back to front, and draw keeps their order. The shadow takes the outline's
    // width, so it has the shape of the outlined letter, and tints touch neither of the two.
    if (hasShadow) paintLetters(shadowColor, shadow, outline, false);
    if (outline > 0) paintLetters(outlineColor, {}, outline, false);
    paintLetters(textColor, {}, 0, true);
}

// Letters are painted at two pixels a point: on that grid none of them is blurred more than its neighbour.
Point sharp(Point place) {
    // For example, 10.3 becomes 20.6, is rounded to 21 and gives 10.5.
    return {std::round(place.x * 2) / 2, std::round(place.y * 2) / 2};
}

// One pass over the lines, which appends four vertices for a letter that has a picture. The y axis
// points up, so y starts at the baseline of the top line and falls by step.
void Label::Layout::paintLetters(ColorA color, Point shift, float outline, bool isTinted) {
    TextStyle painted = style;
    painted.outline = outline;
    // In a box 100 high, a text of 60 leaves 40: centred it sinks by 20, at the bottom by 40. Room
    // is negative when the text is higher than its box.
    const float room = size.height - textSize.height;
    float y = size.height - line.above + shift.y;
    if (vertical == VerticalAlign::centre) y -= room / 2;
    if (vertical == VerticalAlign::bottom) y -= room;

    for (const TextLine& each : lines) {
        const float free = size.width - each.width;
        float x = shift.x + (align == Align::left ? 0 : align == Align::centre ? free / 2 : free);
        for (size_t i = each.first; i < each.end; ++i) {
            const Letter& letter = letters[i];
            // Rounding applies to the pen alone. x goes on with the exact advances, so the errors
            // don't add up along the line.
            const Point pen = sharp(Point{x, y} + letter.shift);
            // Comes before the checks below, because a letter without a face or picture, such as a
            // space, still takes its room.
            x += letter.advance;
            if (!letter.face) continue;
            const Typeface::Picture picture = letter.face->picture(letter.glyph, painted);
            if (!picture.texture) continue;

            // Just the last part is compared. A texture that returns after another opens a new
            // part, since joining the earlier one would change the order of painting.
            if (parts.empty() || parts.back().texture != picture.texture)
                parts.push_back({picture.texture, 0});
            const ColorA shown = isTinted && !tints.empty() ? colorOf(i) : color;
            const Point low = pen + picture.place.origin;
            const Point high = low + Point{picture.place.size.width, picture.place.size.height};
            vertices.push_back({low, picture.left, picture.bottom, shown});
            vertices.push_back({{high.x, low.y}, picture.right, picture.bottom, shown});
            vertices.push_back({high, picture.right, picture.top, shown});
            vertices.push_back({{low.x, high.y}, picture.left, picture.top, shown});
            parts.back().end = vertices.size();
        }
        y -= step;
    }
}

// A letter made of several characters takes the tint that any of them got last.
ColorA Label::Layout::colorOf(size_t letter) const {
    // The letter stands for the characters from first up to the next letter's number. With letters
    // numbered 0, 1, 1, 4, both letters of 1 cover 1 to 3, so a tint on 2 colours both. The last
    // letter reaches to the end of the text.
    const int first = letters[letter].character;
    size_t next = letter + 1;
    while (next < letters.size() && letters[next].character == first) ++next;
    const int end = next < letters.size() ? letters[next].character : int(characters.size());
    // Going backwards finds the newest tint first. A tint has no alpha of its own and fades with
    // the text colour.
    for (auto tint = tints.rbegin(); tint != tints.rend(); ++tint) {
        if (tint->first >= first && tint->first < end) return {tint->second, textColor.a};
    }
    return textColor;
}

Label::Label() : layout(std::make_unique<Layout>()) {
    setAnchor({0.5f, 0.5f});
    // Measuring calls the face without a check for null, so there must be one from the start.
    layout->face = Typeface::of("");
}

Label::~Label() = default;

Ref<Label> Label::create(std::string_view text, std::string_view font, float size) {
    return make<Label>(text, font, size);
}

Ref<Label> Label::withBitmapFont(std::string_view text, std::string_view fontFile) {
    Ref<Label> label(new Label);
    label->initWithBitmapFont(text, fontFile);
    return label;
}

bool Label::init(std::string_view text, std::string_view font, float size) {
    setFont(font);
    setFontSize(size);
    setText(text);
    return true;
}

bool Label::initWithBitmapFont(std::string_view text, std::string_view fontFile) {
    layout->face = Typeface::ofBitmapFont(fontFile);
    const float size = layout->face->naturalSize();
    // A typeface that doesn't state a natural size returns 0, and the label then uses 24.
    setFontSize(size > 0 ? size : 24);
    setText(text);
    return true;
}

void Label::setText(std::string_view text) {
    // Setting the same text again keeps the tints and the layout. A different text drops the
    // tints, whose indices count the old characters.
    if (text_ == text) return;
    text_ = text;
    layout->tints.clear();
    layout->isMeasured = false;
}

float Label::fontSize() const {
    return layout->style.size;
}

void Label::setFontSize(float size) {
    // Zero, negative and NaN sizes all end up as 0, because the comparison fails for each of them.
    layout->style.size = size > 0 ? std::min(size, largestSize) : 0;
    layout->isMeasured = false;
}

void Label::setFont(std::string_view font) {
    layout->face = Typeface::of(font);
    layout->isMeasured = false;
}

void Label::setWidth(float width) {
    // The height of 0 also undoes one given earlier through setBox.
    setBox({width, 0});
}

void Label::setMaxWidth(float width) {
    setBox({width, 0});
    // Must follow setBox, which has just marked the width as fixed.
    layout->isWidthFixed = false;
}

void Label::setBox(Size box) {
    layout->width = std::max(0.0f, box.width);
    layout->height = std::max(0.0f, box.height);
    layout->isWidthFixed = layout->width > 0;
    layout->isMeasured = false;
}

void Label::setAlign(Align align, VerticalAlign vertical) {
    layout->align = align;
    layout->vertical = vertical;
    // Line breaks and size don't depend on the alignment, so the measurement stays valid.
    layout->isPainted = false;
}

void Label::setLineHeight(float height) {
    // Kept as given, because measure compares it with the font size, which may still change.
    layout->lineHeight = height;
    layout->isMeasured = false;
}

int Label::lineCount() const {
    layout->measure(text_);
    return int(layout->lines.size());
}

void Label::setTextColor(ColorA color) {
    if (layout->textColor == color) return;
    layout->textColor = color;
    layout->isPainted = false;
}

void Label::setBold(bool bold) {
    layout->style.isBold = bold;
    layout->isMeasured = false;
}

void Label::setOutline(ColorA color, int width) {
    layout->outlineColor = color;
    layout->outline = float(std::max(0, width));
    // The outline is left out of the style used for shaping, so it changes neither advances nor
    // size.
    layout->isPainted = false;
}

void Label::setShadow(ColorA color, Point offset) {
    layout->shadowColor = color;
    layout->shadow = offset;
    // A fully transparent shadow saves its whole pass.
    layout->hasShadow = color.a > 0;
    layout->isPainted = false;
}

// The index counts decoded characters, not bytes. Line breaks and indices outside the text are
// ignored.
void Label::setLetterColor(int index, Color color) {
    if (!hasLetter(index)) return;
    std::erase_if(layout->tints, [index](const auto& tint) { return tint.first == index; });
    layout->tints.emplace_back(index, color);
    layout->isPainted = false;
}

bool Label::hasLetter(int index) const {
    // Fills the characters, which may still be those of an earlier text.
    layout->measure(text_);
    const std::u32string& characters = layout->characters;
    return index >= 0 && size_t(index) < characters.size() && characters[index] != '\n' &&
           characters[index] != '\r';
}

Size Label::size() const {
    layout->measure(text_);
    return layout->size;
}

void Label::draw(Renderer& renderer) {
    layout->measure(text_);
    layout->paint();
    Transform space = renderer.currentTransform();
    // Without scaling or turning, the label's place is rounded to the same half points as its
    // letters, otherwise a fraction in it would blur them again. Under other transforms the grid
    // is lost anyway.
    if (space.isFlat() && space.a == 1 && space.b == 0 && space.c == 0 && space.d == 1) {
        const Point place = sharp({space.tx, space.ty});
        space.tx = place.x;
        space.ty = place.y;
        renderer.setTransform(space);
    }
    size_t start = 0;
    for (const Layout::Part& part : layout->parts) {
        renderer.quads(part.texture, std::span(layout->vertices).subspan(start, part.end - start));
        start = part.end;
    }
}

}  // namespace engine
