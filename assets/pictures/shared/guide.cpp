/*
 * Lays out a page from top to bottom and paints it afterwards. Heading, paragraph and row break
 * their text, store a painting step in parts and push bottom down by the space they take;
 * picture() then knows the height, makes the canvas and runs the steps in order. The language must
 * stay the same from the first call to picture(), because lineHeight() is asked both when
 * measuring and when painting.
 */
#include "assets/pictures/shared/guide.h"

using namespace palette;

namespace {

constexpr int pageWidth = 960;
constexpr double margin = 24, gap = 10;
constexpr double headingSize = 32, headingHeight = 64, textSize = 25;
constexpr double leastRowHeight = 96, drawingX = 176, rowTextX = 334;

double lineHeight() {
    return isSecondLanguage() ? 44 : 34;
}

Shape textLine(const std::string& text, double x, double y) {
    return letters(text, x, y, textSize, Face::text, 0);
}

std::vector<std::string> wrapped(const std::string& text, double width) {
    std::vector<std::string> lines{""};
    for (size_t start = 0, end = 0; start < text.size(); start = end + 1) {
        end = std::min(text.find_first_of(" |", start), text.size());
        const std::string word = text.substr(start, end - start);
        // The blank comes back only if a blank stood before the word; a "|" vanishes, so Khmer
        // words join up again.
        const std::string longer = lines.back() + (start > 0 && text[start - 1] == ' ' ? " " : "") + word;
        if (textLine(longer, 0, 0).bounds().width > width) {
            lines.push_back(word);
        } else {
            lines.back() = longer;
        }
    }
    return lines;
}

void writeLines(Canvas& canvas, const std::vector<std::string>& lines, double x, double top) {
    for (size_t i = 0; i < lines.size(); i++)
        canvas.fill(textLine(lines[i], x, top + (i + 0.5) * lineHeight()), sheet);
}

}  // namespace

void GuidePage::heading(const std::string& text) {
    const double y = bottom + 0.55 * headingHeight;
    // No heading comes near this width, so it stays on one line; wrapped() is called to drop the
    // "|" marks.
    const Shape words = letters(wrapped(text, 1e9).front(), margin, y, headingSize, Face::black, 0);
    parts.push_back([=](Canvas& canvas) {
        sign(canvas, words, Ink::down({goldLight, gold}));
        const double left = margin + words.bounds().width + 2 * gap;
        canvas.fill(box(left, y, pageWidth - margin - left, 2),
                    Ink::across({faded(gold, 0.6), faded(gold, 0)}));
    });
    bottom += headingHeight;
}

void GuidePage::paragraph(const std::string& text) {
    const auto lines = wrapped(text, pageWidth - 2 * margin);
    // Takes a copy of bottom, which has moved on by the time the step runs.
    parts.push_back([lines, top = bottom](Canvas& canvas) { writeLines(canvas, lines, margin, top); });
    bottom += lines.size() * lineHeight() + gap;
}

void GuidePage::row(const Drawing& drawing, const std::string& text) {
    const auto lines = wrapped(text, pageWidth - 2 * margin - rowTextX);
    const double textHeight = lines.size() * lineHeight(), top = bottom;
    // One line of 34 gives the least height 96, four lines give 136 + 10 = 146.
    const double height = std::max(leastRowHeight, textHeight + gap);
    parts.push_back([=](Canvas& canvas) {
        board(canvas, box(margin, top, pageWidth - 2 * margin, height, 16), raised);
        canvas.at(drawingX, top + height / 2, 1, 0, [&] { drawing(canvas); });
        writeLines(canvas, lines, rowTextX, top + (height - textHeight) / 2);
    });
    bottom += height + gap;
}

Canvas GuidePage::picture() const {
    Canvas canvas(pageWidth, static_cast<int>(bottom + gap));
    for (const auto& part : parts) part(canvas);
    return canvas;
}
