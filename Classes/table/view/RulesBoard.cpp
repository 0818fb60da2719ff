/*
 * Builds the two boards of a rules popup and fills them on demand. `addTo` sizes the popup and
 * places a list for the tabs and one for the page; `setTabs` then makes the buttons and keeps the
 * callback that writes pages. Every change of tab runs through `showTab`, which empties the page
 * and calls that callback, and the callback adds its rows with `addTitle`, `addText`, `addRow` and
 * `addComparison`, which all end in `addRow`.
 */
#include "table/view/RulesBoard.h"

#include <algorithm>

#include "ui/BasePopup.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr Size rulesFrame{0.88f, 0.93f};  // of the screen
constexpr float widestRulesFrame = 1240;
constexpr float boardMargin = 26, boardGap = 16, boardInset = 8, tabShare = 0.27f;
constexpr float noteRoom = 40, tabGap = 7, rowGap = 14, pageMargin = 28, signRoom = 90;
constexpr float titleSize = 35, textSize = 25, noteSize = 27, signSize = 56, tabTextSize = 28;
constexpr Color noteRed{190, 24, 40};

// Around its middle, whatever its anchor.
void addCentred(Node* parent, Node* content, Point middle) {
    content->setAnchor({0.5f, 0.5f});
    parent->add(content, middle);
}

}  // namespace

// Each card starts `step` card widths after the one before, so a step below 1 makes them overlap.
// The row's size grows with each card up to the right edge of the last: five cards 100 wide at
// 0.55 start at 0, 55, 110, 165 and 220, and the row is 320 wide.
Ref<CardRow> cardRow(const std::vector<int>& codes, float scale, float step) {
    const auto row = make<CardRow>();
    for (const int code : codes) {
        const auto card = Card::create(1);
        card->setScale(scale);
        card->setTextureWithCode(code);
        const Size size = card->size() * scale;
        const float left = step * size.width * float(row->cards.size());
        row->add(card, Point{left, 0} + size.centre());
        row->setSize({left + size.width, size.height});
        row->cards.push_back(card);
    }
    return row;
}

Ref<RulesBoard> RulesBoard::addTo(BasePopup* popup, const std::string& title, const std::string& note,
                                  float headroom) {
    const Point frame = ui::at(rulesFrame.width, rulesFrame.height);
    const float width = std::min(frame.x, widestRulesFrame);
    popup->setSizeBg(width, frame.y);
    popup->setTitle(title);

    const auto board = make<RulesBoard>();
    popup->bgPopup->add(board);
    const float bottom = boardMargin + (note.empty() ? 0 : noteRoom);
    const float height = frame.y - popup->bgTitle->height() - boardGap - headroom - bottom;
    // With a frame 1240 wide the tabs take 334.8 from 26 on, the page starts at 376.8 and is 837.2
    // wide, which leaves the same margin of 26 on the right.
    const float pageLeft = boardMargin + tabShare * width + boardGap;
    board->tabList = board->addBoard({{boardMargin, bottom}, {tabShare * width, height}});
    board->tabList->setMargin(tabGap);
    board->page = board->addBoard({{pageLeft, bottom}, {width - boardMargin - pageLeft, height}});
    if (note.empty()) return board;

    const auto line = ui::label(note, noteSize, noteRed);
    ui::fit(line, width - 2 * boardMargin);
    board->add(line, {width / 2, bottom / 2 + 4});
    return board;
}

// The list lives on as a child of this node, which is why a plain pointer to it can be returned.
ListView* RulesBoard::addBoard(Rect area) {
    add(ui::plate(IMG_GAME_COMMON_HELP_BOARD_PNG, area.size), area.centre());
    const auto list =
        ListView::create({area.size.width - 2 * boardInset, area.size.height - 2 * boardInset - 2});
    list->setScrollBar(true);
    add(list, area.origin + Point{boardInset, boardInset + 2});
    return list;
}

void RulesBoard::setTabs(const std::vector<std::string>& titles, WritePage write, const std::string& report) {
    // Must be stored before `showTab` below, which calls it at once. It is called again at each
    // change of tab, so whatever it captures has to live as long as it can be called.
    writePage = std::move(write);
    tabList->removeRows();
    tabButtons.clear();
    for (const std::string& title : titles) {
        // The count of buttons so far is the new tab's number; the tap handler keeps its own copy.
        const int tab = int(tabButtons.size());
        const auto button = ui::textButton(
            IMG_POPUP_BASE_BTN_GRAY_PNG, title, {tabList->width() - 12, 0}, [this, tab] { showTab(tab); },
            report, tabTextSize);
        button->setTag(tab);
        const auto row = Panel::create({tabList->width(), button->height()});
        row->add(button, row->centre());
        tabList->append(row);
        tabButtons.push_back(button);
    }
    tabList->setPadding(tabGap);
    tabList->jumpToTop();
    showTab(0);
}

void RulesBoard::showTab(int tab) {
    if (tab < 0 || tab >= std::ssize(tabButtons)) return;
    // Set before the page is written, so that `shownTab` already gives the new tab inside the
    // callback.
    chosenTab = tab;
    for (auto& button : tabButtons) {
        button->setNormal(button->tag() == tab ? IMG_POPUP_BASE_BTN_BLUE_PNG : IMG_POPUP_BASE_BTN_GRAY_PNG);
    }
    page->removeRows();
    writePage(tab);
    // Half of the height left over goes into the padding, which centres a short page: rows of 400
    // on a page of 600 get 100. Rows higher than the page would give a negative value, so it stops
    // at 0.
    float room = page->height();
    for (auto& row : page->rows()) room -= row->height();
    page->setPadding(std::max(room / 2, 0.f));
    page->jumpToTop();
}

float RulesBoard::pageWidth() const {
    return page->width() - 2 * pageMargin;
}

void RulesBoard::addTitle(const std::string& text) {
    addRow(ui::label(text, titleSize, ui::gold));
}

void RulesBoard::addText(const std::string& text) {
    const auto label = ui::label(text, textSize);
    ui::balance(label, pageWidth());
    addRow(label);
}

void RulesBoard::addRow(Node* content) {
    // Content is only ever made smaller: on a page 700 wide, 1000 at scale 1 goes to 0.7, while
    // 1000 at scale 0.5 stays. The row's height is taken afterwards, from the final scale.
    if (content->width() * content->scale() > pageWidth()) content->setScale(pageWidth() / content->width());
    const auto row = Panel::create({page->width(), content->height() * content->scale() + rowGap});
    addCentred(row, content, row->centre());
    page->append(row);
}

// The sign stands in the middle of the page, also between hands of different sizes.
void RulesBoard::addComparison(Node* left, const std::string& sign, Node* right) {
    const auto both = Node::create();
    // Both sides get the room of the wider hand. Hands of 200 and 320 make a node 730 wide with
    // its middle at 365; the left one covers 120 to 320, the right one 410 to 730, and the sign
    // has the 90 between. The sizes are read without the hands' own scale, so pass them unscaled,
    // as `cardRow` returns them.
    both->setSize(
        {2 * std::max(left->width(), right->width()) + signRoom, std::max(left->height(), right->height())});
    addCentred(both, left, both->centre() - Point{(signRoom + left->width()) / 2, 0});
    addCentred(both, right, both->centre() + Point{(signRoom + right->width()) / 2, 0});
    both->add(ui::label(sign, signSize, ui::gold), both->centre());
    addRow(both);
}
