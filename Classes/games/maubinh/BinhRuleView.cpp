/*
 * Fills a guide with two levels of tabs: three at the top choose a group, and the board's own tabs
 * list the entries of that group. Entries are numbered in one run through all groups, and that
 * number picks the name, the note and the example hand. A choice runs from showTab through
 * reloadButtonLeft to onClickTab, which writes the page. Multipliers and bonus points are read
 * from the open table and left out when there is none.
 */
#include "games/maubinh/BinhRuleView.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/format.h"
#include "games/maubinh/BinhGameView.h"
#include "games/maubinh/names.h"
#include "ui/widgets.h"

using namespace engine;
using namespace maubinh;

namespace {

constexpr const char* guideReport = "ClickTabGuide_%s";
constexpr float exampleScale = 1, exampleStep = 0.6f;
constexpr float handScale = 0.62f, handStep = 0.7f, handRowStep = 0.55f;
constexpr float bonusRowHeight = 64;
constexpr Color bonusGreen{110, 240, 140};

// The first entry of each tab, and the end of the last. The strongest hand comes first.
constexpr int firstEntry[] = {0, 9, 15, 18};

// Indexed by entry: 0 to 8 are rows of five cards, 9 to 14 whole hands of thirteen. The bonus
// entries from 15 on have no example, so an entry added before them needs its hand at the same
// place here.
const std::vector<int> exampleHands[] = {
    {48, 49, 50, 51, 52},
    {13, 26, 39, 52, 8},
    {1, 14, 27, 12, 25},
    {15, 18, 19, 24, 26},
    {9, 23, 37, 51, 52},
    {2, 15, 28, 3, 4},
    {18, 31, 37, 50, 1},
    {24, 37, 4, 8, 12},
    {2, 16, 33, 49, 51},
    {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13},
    {13, 14, 28, 3, 17, 31, 45, 46, 8, 22, 36, 50, 51},
    {1, 15, 4, 17, 5, 20, 8, 9, 22, 10, 23, 11, 25},
    {12, 25, 10, 2, 15, 4, 17, 49, 23, 36, 11, 24, 13},
    {10, 24, 38, 1, 15, 29, 43, 44, 8, 22, 36, 50, 51},
    {29, 31, 35, 2, 5, 6, 7, 8, 42, 46, 48, 49, 51},
};

// For each row, the places in "bonusScore" that the guide lists.
const std::vector<int> listedBonuses[] = {{0}, {2, 4, 5}, {9, 10}};

std::string entryName(int entry) {
    const int special = firstEntry[BinhRuleView::SPECIAL], bonus = firstEntry[BinhRuleView::BONUS];
    // Tested first, since a bonus entry is also past the start of the special ones. Entry 16
    // becomes Row(1).
    if (entry >= bonus) return CFS(textKeyOf(Row(entry - bonus)));
    // The guide goes from strong to weak while the enumerators rise, so the entry is subtracted:
    // entry 2 is STRAIGHT_FLUSH - 2, and entry 11 is GRAND_DRAGON - 2.
    return CFS(
        textKeyOf(MauBinhRank(entry >= special ? GRAND_DRAGON - (entry - special) : STRAIGHT_FLUSH - entry)));
}

// Null when no table of this game is open, so the callers test it before they read scores.
const BinhGameView* binhTable() {
    return as<BinhGameView>(screens().gameView.get());
}

// Each row covers the lower part of the one before it.
Ref<Node> threeRows(const std::vector<int>& codes) {
    const auto hand = Node::create();
    const Size longRow = cardRow(cardsOfRow(codes, BACK), handScale, handStep)->size();
    // The two upper rows add 0.55 of a row height each to the full one: rows 100 high make a hand
    // 210 high.
    hand->setSize({longRow.width, (1 + 2 * handRowStep) * longRow.height});
    for (const Row row : allRows) {
        // Each row is centred on the width of the back row, which has the lowest place; the front
        // row lies 1.1 row heights above it.
        const auto cards = cardRow(cardsOfRow(codes, row), handScale, handStep);
        hand->add(cards,
                  {(longRow.width - cards->width()) / 2, float(BACK - row) * handRowStep * longRow.height});
    }
    return hand;
}

}  // namespace

void BinhRuleView::initView() {
    const float tabHeight = Sprite::create(IMG_POPUP_BASE_BTN_TAB_ON_PNG)->height();
    board =
        RulesBoard::addTo(this, StringUtil::upperStr(CFS("txt_rule")), CFS("binh_rule_summary"), tabHeight);
    const Size size = {0.25f * bgPopup->width(), tabHeight};
    const Point middle = {bgPopup->width() / 2, bgPopup->height() - bgTitle->height() - tabHeight / 2};
    addTab(
        CFS("binh_nomal_hands"), middle - Point{size.width, 0}, [this] { onNomalClick(); }, size);
    addTab(
        CFS("binh_special_hands"), middle, [this] { onSpecialClick(); }, size);
    addTab(
        CFS("binh_bonus_points"), middle + Point{size.width, 0}, [this] { onBonusPointClick(); }, size);
    // Has to come after the board and the top tabs are made, because it highlights a tab and fills
    // the board. selectedTab is NONE until then, so the call isn't taken for a repeat.
    onNomalClick();
}

void BinhRuleView::showTab(Tab tab) {
    // Stands before the test for a repeat, so a click on the tab already chosen counts too,
    // although nothing is rebuilt.
    ui::clicked(guideReport, nullptr);
    if (std::exchange(selectedTab, tab) == tab) return;
    setButtonHighlight(tab);
    reloadButtonLeft(tab);
}

void BinhRuleView::reloadButtonLeft(Tab tab) {
    std::vector<std::string> names;
    // The range ends before the next tab's first entry, SPECIAL giving 9 to 14. For BONUS the end
    // is the fourth number in firstEntry, which belongs to no tab.
    for (int entry = firstEntry[tab]; entry < firstEntry[tab + 1]; ++entry) names.push_back(entryName(entry));
    // The board counts its tabs from 0, so the start of the group is added back: the third special
    // tab, chosen as 2, is entry 11.
    board->setTabs(
        names, [this, tab](int chosen) { onClickTab(firstEntry[tab] + chosen); }, guideReport);
    ui::clicked(guideReport);  // the first entry counts as chosen
}

void BinhRuleView::onClickTab(int entry) {
    const std::string note = CFS(format("binh_rule_note_%d", entry));
    if (selectedTab == BONUS) {
        board->addTitle(entryName(entry));
        board->addText(note);
        // A bonus page has its note above the rows; the other pages put the cards first and the
        // note below.
        return reloadListBonus(entry - firstEntry[BONUS]);
    }
    if (selectedTab == SPECIAL) {
        showSpecialHand(entry);
    } else {
        board->addTitle(entryName(entry));
        board->addRow(cardRow(exampleHands[entry], exampleScale, exampleStep));
    }
    board->addText(note);
}

void BinhRuleView::showSpecialHand(int entry) {
    const size_t index = entry - firstEntry[SPECIAL];
    // The table's list must run in the guide's order, strongest first, for the multiplier to match
    // the name. A hand past its end gets a title without a multiplier.
    const bool hasPrize = binhTable() && index < binhTable()->instantWins.size();
    board->addTitle(hasPrize ? format("%s (x%d)", entryName(entry), binhTable()->instantWins[index])
                             : entryName(entry));
    board->addRow(threeRows(exampleHands[entry]));
}

void BinhRuleView::reloadListBonus(int row) {
    for (const int index : listedBonuses[row]) {
        // The places listed for a row rise, so the first one past the end also ends the list: with
        // five scores the middle row shows places 2 and 4 and stops at 5.
        if (!binhTable() || index >= std::ssize(binhTable()->bonusScores)) return;
        const auto line = ui::plate(IMG_POPUP_JACKPOT_ROW_BLUE_PNG, {board->pageWidth(), bonusRowHeight});
        line->setOpacity(36);  // a light stripe on the dark board
        // The text key carries the same index as the score, which keeps name and points together.
        const auto name = ui::leftLabel(CFS(format("binh_rule_note_bonus_%d", index)), 30);
        ui::fit(name, 0.78f * line->width());
        line->add(name, ui::at(line, 0.05f, 0.5f));
        line->add(ui::label(format("+%d", binhTable()->bonusScores[index]), 30, bonusGreen),
                  ui::at(line, 0.92f, 0.5f));
        board->addRow(line);
    }
}
