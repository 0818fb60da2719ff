/*
 * Turns what is said at the table into rows of a scrolling list, oldest first. Each kind of
 * message builds a label, fits it to the list's width, puts it in a row and appends that, which
 * also drops the oldest row of a full log and scrolls down. A log that can't be touched works in
 * whole lines of 36 points: the list's height, the text and the card pictures are all fitted to
 * them. That mode is read when a row is built, so it has to be set before the first message.
 */
#include "table/chat/ChatHistory.h"

#include <algorithm>
#include <cmath>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "table/Player.h"
#include "table/chat/ChatText.h"
#include "table/chat/CommonAction.h"
#include "table/rules/cards.h"
#include "table/view/GameView.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr int longestLog = 100;  // a table may stay open for days
constexpr Color mine{255, 255, 0}, theirs{255, 242, 245}, dealers{228, 157, 67};
constexpr float textSize = 24, margin = 10, cardStep = 36, firstCard = 69, cardRow = 56;
constexpr float lineHeight = 36, lineTextSize = 22, smallCard = 0.74f;  // where it shows whole lines
constexpr float longWord = 5.5f;  // in font sizes: a narrow log writes smaller rather than break it
constexpr int longestName = 8;    // bytes
constexpr float smallestText = 12, lowestLine = 1.3f;  // of the dealer's; in font sizes
constexpr float smallestInWholeLines = 14;
constexpr int longestText = 400;  // of the dealer's, in bytes

bool isMe(const std::string& sender) {
    // Without a table nobody counts as me, and the line gets the colour of the others.
    const GameView* const table = screens().gameView;
    return table && table->isMyName(sender);
}

std::string shownName(const std::string& sender) {
    // The dealer's name stays whole. A seated player's display name is cut by its drawn width, and
    // a name that belongs to nobody at the table by its bytes.
    if (sender == CFS("txt_name_dealer")) return sender;
    const GameView* const table = screens().gameView;
    const Player* const player = table ? chatPlayer(*table, sender) : nullptr;
    if (!player) return StringUtil::cutString(sender, longestName);
    const auto label = Label::create(player->getDisplayName(), "", textSize);
    StringUtil::cutLabel(label, 100);
    return label->text();
}

struct EmoticonLine {
    float height, text, face;  // face: its scale
    float gap;                 // from the name to its middle
};

float wholeLineSize(float width) {
    // From a width of 121 up this gives 22; at 110 it gives 20.
    return std::min(lineTextSize, std::floor(width / longWord));
}

Ref<Label> line(const std::string& text, const std::string& font, float size, Color color) {
    const auto label = Label::create(text, font, size);
    label->setTextColor(color);
    return label;
}

// The last word may be an amount, so it isn't broken.
float largestSize(Label* label, float width) {
    // Measures the last word alone and without wrapping, then scales the font by what is missing:
    // a word 200 wide at size 22 gets size 16 in a width of 150. Text without a space counts as
    // one word, because npos + 1 is 0.
    const std::string text = label->text();
    label->setWidth(0);
    label->setText(text.substr(text.rfind(' ') + 1));
    const float wanted = label->width();
    label->setText(text);
    label->setWidth(width);
    return std::floor(label->fontSize() * std::min(width / wanted, 1.f));
}

// Makes the text smaller until it fits whole lines, so that what comes behind it cuts none in half. Else the
// lines get lower, and if that isn't enough, the name in "NAME won 100" gets shorter.
void squeeze(Label* label, int lines) {
    // With two lines there are 72 points. First the font shrinks, at full line height, down to 14
    // at the least.
    const float size = label->fontSize(), height = lines * lineHeight;
    while (label->lineCount() > lines && label->fontSize() > smallestInWholeLines) {
        label->setFontSize(label->fontSize() - 1);
    }
    if (label->lineCount() <= lines) return;
    // The second attempt starts again from the original size, as lower lines may allow a larger
    // font than the first attempt ended with: three lines fit into 72 points at size 18, since 3 *
    // 18 * 1.3 is about 70.
    label->setFontSize(size);
    const auto isTooHigh = [&] { return label->lineCount() * label->fontSize() * lowestLine > height; };
    while (isTooHigh() && label->fontSize() > smallestText) label->setFontSize(label->fontSize() - 1);
    const std::string text = label->text();
    // The second space from the end: in "NAME won 100" it is at 4, so the name is cut to 4, 3,
    // then 2 while "won 100" stays. With fewer than two spaces this is npos and the loop doesn't
    // start.
    const size_t name = text.rfind(' ', text.rfind(' ') - 1);
    for (int length = int(name); name < text.size() && length > 1 && isTooHigh(); --length) {
        label->setText(StringUtil::cutString(text.substr(0, name), length) + text.substr(name));
    }
    // Shares the height out among the lines that are left: 72 points over three lines make 24
    // each.
    label->setLineHeight(height / label->lineCount());
}

}  // namespace

Ref<ChatHistory> ChatHistory::create() {
    return make<ChatHistory>();
}

bool ChatHistory::init() {
    const auto list = ListView::create({426, 200});
    list->setBounce(true);
    list->setSwallow(false);
    add(list, {5, 0});
    listMess = list;
    return true;
}

void ChatHistory::setSizeListMess(int width, int height) {
    // In whole lines a height of 200 shows 180, five lines, and the 20 points left over are split
    // above and below.
    const float shown = isInWholeLines ? std::floor(height / lineHeight) * lineHeight : height;
    listMess->setSize({float(width), shown});
    listMess->setY((height - shown) / 2);
}

void ChatHistory::setUntouchable() {
    listMess->setTouchable(false);
    // Set before the list is sized again, so that its present height is rounded to whole lines.
    isInWholeLines = true;
    setSizeListMess(int(listMess->width()), int(listMess->height()));
}

// In whole lines, what a player says loses its end if it is higher than the list. What the dealer says is
// written smaller instead: it ends with an amount.
void ChatHistory::wrap(Label* label, bool isDealers, int linesBelow) const {
    const float width = listMess->width() - margin;
    label->setWidth(width);
    if (!isInWholeLines) return;
    label->setFontSize(wholeLineSize(width));
    label->setLineHeight(lineHeight);
    // A line break would use up one of the few lines, so it becomes a space.
    const std::string text = StringUtil::replaceAll(label->text(), "\n", " ");
    label->setText(isDealers ? StringUtil::cutString(text, longestText) : text);
    if (isDealers) label->setFontSize(largestSize(label, width));
    // `linesBelow` keeps room for what follows in the same row. A list 108 high has three lines,
    // or two for text with one kept back; at least one always remains.
    const int mostLines = std::max(int(listMess->height() / lineHeight) - linesBelow, 1);
    if (isDealers && label->lineCount() > mostLines) squeeze(label, mostLines);
    // Starts from the width of all lines laid end to end. Wrapping at words wastes some of that,
    // so the limit drops by a tenth until the text fits: 400, 360, 324 for two lines of 200.
    for (float limit = mostLines * width;
         !isDealers && label->lineCount() > mostLines && limit > lineTextSize; limit *= 0.9f) {
        // The text is cut as a single unwrapped line, then wrapped again to count its lines.
        label->setWidth(0);
        StringUtil::cutLabel(label, limit * ui::widthScale());  // it divides by this
        label->setWidth(width);
    }
    // The box is a whole number of lines high, which keeps the rows after it on the same grid.
    label->setBox({width, std::min(label->lineCount(), mostLines) * lineHeight});
    label->setAlign(Align::left, VerticalAlign::centre);
}

float ChatHistory::rowHeight(float wanted) const {
    // Rounds down: the 56 points of a card row become 36, a single line.
    return isInWholeLines ? std::floor(wanted / lineHeight) * lineHeight : wanted;
}

void ChatHistory::append(Node* row) {
    listMess->append(row);
    // The 101st row pushes out the oldest.
    if (listMess->rowCount() > longestLog) listMess->removeRow(0);
    listMess->scrollToBottom(0.1f);
}

void ChatHistory::addSeparator(Node* row, bool shown) {
    if (!shown || isInWholeLines) return;
    const auto separator = Sprite::create(IMG_CHATHISTORY_LINE_PNG);
    separator->setScale(1.8f, 0.5f);
    separator->setOpacity(100);
    row->add(separator, {listMess->width() / 2, 0});
}

void ChatHistory::addTextChat(const std::string& text, const std::string& sender, bool separator) {
    const auto label = line(shownName(sender) + ": " + text, "", textSize, isMe(sender) ? mine : theirs);
    // Wrapping comes before the row is made, because the row takes the label's size.
    wrap(label, sender == CFS("txt_name_dealer"));
    label->setAnchor({0, 0});
    const auto row = Panel::create(label->size());
    row->add(label);
    addSeparator(row, separator);
    append(row);
}

void ChatHistory::addAleftChat(const std::string& text) {
    // Sent under the dealer's name, the text is written smaller where space is short instead of
    // losing its end.
    addTextChat(text, CFS("txt_name_dealer"), false);
}

void ChatHistory::addEmojiChat(const std::string& code, const std::string& sender) {
    // The length test comes first, so that a shorter code isn't read past its end.
    if (code.size() < 2 || code[1] != 'e') return;
    const EmoticonLine size =
        isInWholeLines ? EmoticonLine{lineHeight, wholeLineSize(listMess->width() - margin), 0.22f, 28}
                       : EmoticonLine{80, textSize, 0.4f, 50};
    const auto label = line(StringUtil::cutString(shownName(sender), longestName) + ":", "", size.text,
                            isMe(sender) ? mine : theirs);
    label->setAnchor({0, 0.5f});
    // An emoticon code with an unknown number shows the first face.
    const auto face = emoticon(std::max(emoticonNumber(code), 1), size.face);
    // Beside the name, or below it where the log is narrow.
    const bool isNarrow = currentGame().seating == Seating::onlyMe;
    const auto row = Panel::create({listMess->width(), isNarrow ? 2 * size.height : size.height});
    if (isNarrow) {
        row->add(label, {0, row->height() - label->height() / 2});
        row->add(face, {0.6f * row->width(), isInWholeLines ? size.height / 2 : size.height});
    } else {
        // Leaves room for the gap and half the face: in a row 426 wide the name gets 336.
        StringUtil::cutLabel(label, (row->width() - size.gap - size.height / 2) * ui::widthScale());
        row->add(label, {0, row->height() / 2});
        row->add(face, {label->width() + size.gap, row->height() / 2});
    }
    append(row);
}

// Where the text has one line only, the dealer's name gives way to the amount at its end.
void ChatHistory::addChatWithCards(const std::string& text, const std::vector<int>& cards, bool separator) {
    const std::string dealer = CFS("txt_name_dealer");
    const auto label = line(dealer + ": " + text, getLanguageFont(), 22, theirs);
    // Decided while the label is still unwrapped and its width is that of the whole text.
    const bool isNamed = !isInWholeLines || label->width() <= listMess->width() - margin;
    if (!isNamed) label->setText(text);
    // One line is kept back for the cards below the text.
    wrap(label, true, 1);
    label->setAnchor({0, 1});
    const auto name = Label::create(dealer + ":", getLanguageFont(), 22);
    // The name's own label serves only to count the letters to colour.
    for (int i = 0; isNamed && name->hasLetter(i); ++i) label->setLetterColor(i, dealers);

    const auto row = Panel::create({label->width(), label->height() + rowHeight(cardRow)});
    const float step = cardStep * (isInWholeLines ? smallCard : 1);
    // Few cards start at 69. Many start further left, so that the last centre stays half a step
    // inside the text's width: with 416 points and a step of 36, eleven cards run from 38 to 398.
    // The start never goes below half a step.
    const float first = std::clamp(label->width() - step * (float(cards.size()) - 0.5f), step / 2, firstCard);
    for (size_t i = 0; i < cards.size(); ++i) {
        const auto card = ui::sprite(getResourceByCode(cards[i]), isInWholeLines ? smallCard : 1);
        row->add(card, {first + step * float(i), rowHeight(cardRow) / 2});
    }
    addSeparator(row, separator);
    row->add(label, {0, row->height()});
    append(row);
}

std::string ChatHistory::getResourceByCode(int code) {
    // The same code can mean another card in another game, so the current game's reading is used.
    const CardValue card = readCard(code, currentGame().cardReading);
    if (!card.hasFace()) return IMG_CHATHISTORY_MINI_CARD_CARD_BACK_PNG;
    return format(IMG_CHATHISTORY_MINI_CARD_D_S_PNG, card.number, card.suitWord());
}
