/*
 * Builds a popup with two pages, one of prizes by stake and one of past wins, and switches between
 * them with two tabs. initView makes the tabs, then both pages, and chooses a tab last, because
 * showTab touches both pages. A click goes through showTab, which turns away a repeat; otherwise
 * the list of that page is emptied and filled again, the prizes from config() and the wins from
 * lists(). Nothing is requested here, so the history shows what lists() holds at the moment of the
 * click.
 */
#include "games/maubinh/BinhJackPotView.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/files.h"
#include "engine/format.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr Color columnTitleInk{176, 28, 52};
constexpr float listMargin = 10, cellY = 0.5f;
// Caps the rows for one entry of listJackPot; of a longer entry the levels from index 100 on are
// left out.
constexpr size_t mostPrizeRows = 100;
// Columns, in widths of a row.
constexpr float stakeX = 0.27f, prizeX = 0.72f, timeX = 0.13f, winnerX = 0.44f, chipX = 0.7f, amountX = 0.74f;

// A list on its board, in the middle of the page's width.
Ref<ListView> addBoardList(Node* page, Size size, float y) {
    const auto board = NineSlice::create(IMG_POPUP_JACKPOT_BG_PNG, size);
    page->add(board, {page->width() / 2, y});
    // The list is smaller than its board by listMargin on each side: a board of 600 by 300 holds a
    // list of 580 by 280.
    const auto list = ListView::create({size.width - 2 * listMargin, size.height - 2 * listMargin});
    list->setAnchor({0.5f, 0.5f});
    board->add(list, board->centre());
    return list;
}

void addColumnTitle(Node* page, const Node* list, const char* key, float column, float y) {
    const auto title = ui::label(StringUtil::upperStr(CFS(key)), 28, columnTitleInk);
    // The title belongs to the page and not to the list, so it is no row and survives removeRows.
    // The column counts from the list's left edge: with a list 500 wide, column 0.27 lies 115 left
    // of the page's middle.
    page->add(title, {page->width() / 2 + (column - 0.5f) * list->width(), y * page->height()});
}

Ref<Node> appendStripe(ListView* list, size_t index) {
    const auto row = ui::plate(IMG_POPUP_JACKPOT_ROW_BLUE_PNG, {list->width(), 0});
    // Odd indexes get a transparent plate instead of none, so that the cells of each row have a
    // parent of the same width to be placed in.
    row->setOpacity(index % 2 ? 0 : 255);
    list->append(row);
    return row;
}

Ref<Label> addCell(Node* row, const std::string& text, float column) {
    const auto cell = ui::label(text, 30, colors::black);
    row->add(cell, ui::at(row, column, cellY));
    return cell;
}

}  // namespace

void BinhJackPotView::initView() {
    setSizeBg(ui::at(0.7f, 0.9f));
    setTitle(StringUtil::upperStr(CFS("hu")));
    const Size tab = {0.3f * bgPopup->width(), Sprite::create(IMG_POPUP_BASE_BTN_TAB_ON_PNG)->height()};
    // The point under the title where the two tabs meet; each tab's centre lies half a tab width
    // to its side.
    const Point between = {bgPopup->width() / 2, bgPopup->height() - bgTitle->height() - tab.height / 2};
    addTab(
        CFS("txt_rule"), between - Point{tab.width / 2, 0}, [this] { onRuleClick(); }, tab);
    addTab(
        CFS("history"), between + Point{tab.width / 2, 0}, [this] { onHistoryClick(); }, tab);
    initRule();
    initHistory();
    // shownTab is still NONE, so this first call passes showTab, hides the history page and fills
    // the rule list.
    onRuleClick();
}

Ref<Node> BinhJackPotView::addPage() {
    const auto page = Node::create();
    page->setSize({bgPopup->width(), 0.75f * bgPopup->height()});
    bgPopup->add(page);
    return page;
}

void BinhJackPotView::initRule() {
    const auto page = addPage();
    rulePage = page;
    const auto strip = ui::plate(IMG_POPUP_PROFILE_BTN_CHIP_PNG, {0.9f * page->width(), 0});
    page->add(strip, {page->width() / 2, page->height() - strip->height() / 2});
    const auto rule = ui::label(CFS("binh_jackpot_rule"), 25);
    ui::fit(rule, 0.65f * strip->width());
    strip->add(rule, ui::at(strip, 0.38f, 0.52f));
    const std::string hand = format(IMG_POPUP_JACKPOT_CARD_D_PNG, session().curGameId);
    // The picture's name is built from the game's number, and a game without such a picture simply
    // gets none.
    if (files::exists(hand)) strip->add(Sprite::create(hand), ui::at(strip, 0.85f, 0.5f));

    ruleList = addBoardList(page, {0.9f * page->width(), 0.64f * page->height()}, 0.46f * page->height());
    addColumnTitle(page, ruleList, "muc_cuoc", stakeX, 0.83f);
    addColumnTitle(page, ruleList, "_chipLbl", prizeX, 0.83f);
    const auto note = ui::label(CFS("binh_jackpot"), 24, columnTitleInk);
    ui::fit(note, strip->width());
    page->add(note, ui::at(page, 0.5f, 0.085f));
}

void BinhJackPotView::initHistory() {
    const auto page = addPage();
    historyPage = page;
    const Size board = {0.93f * page->width(), 0.82f * page->height()};
    // Half the board's height plus 28 keeps its lower edge 28 points above the bottom of the page.
    historyList = addBoardList(page, board, board.height / 2 + 28);
    addColumnTitle(page, historyList, "txt_time", timeX, 0.94f);
    addColumnTitle(page, historyList, "player", winnerX, 0.94f);
    // The amounts start at amountX and run to the right, so their title is moved on to 0.8 to
    // stand over them.
    addColumnTitle(page, historyList, "txt_rewards", amountX + 0.06f, 0.94f);
}

// --- Tabs. Each is filled when it is chosen.

bool BinhJackPotView::showTab(Tab tab) {
    // The exchange stores the new tab and compares the old one in a single step. A click on the
    // tab already shown returns false, and the callers then leave its list as it is.
    if (std::exchange(shownTab, tab) == tab) return false;
    rulePage->setVisible(tab == RULE);
    historyPage->setVisible(tab == HISTORY);
    setButtonHighlight(tab);
    return true;
}

void BinhJackPotView::onRuleClick() {
    if (showTab(RULE)) reloadRule();
}

void BinhJackPotView::onHistoryClick() {
    if (showTab(HISTORY)) reloadJackPotHistory();
}

// The highest stake first.
void BinhJackPotView::reloadRule() {
    // Without this each return to the tab would append the same prizes once more.
    ruleList->removeRows();
    for (auto& item : config().listJackPot) {
        // The search goes on after a match, so several entries for the same game would all be
        // listed.
        if (item->gameid != session().curGameId) continue;
        // The test comes before the decrement, so the unsigned level never wraps inside the loop:
        // three marks give levels 2, 1, 0, and an empty list gives no row.
        for (size_t level = std::min(item->mark.size(), mostPrizeRows); level-- > 0;) {
            const auto row = appendStripe(ruleList, level);
            addCell(row, format("%s +", StringUtil::formatNumber(item->mark[level])), stakeX);
            // chip may be shorter than mark; a stake without a prize then shows a dash instead of
            // reading past the end.
            addCell(row, level < item->chip.size() ? StringUtil::formatNumber(item->chip[level]) : "-",
                    prizeX);
        }
    }
}

// The latest first.
void BinhJackPotView::reloadJackPotHistory() {
    historyList->removeRows();
    const auto& wins = lists().listHistoryJackpot;
    for (size_t index = wins.size(); index-- > 0;) {
        const HistoryJackpot& win = *wins[index];
        // The stripe follows the index and not the place on the screen: of five wins the newest
        // has index 4 and a visible plate, the next has index 3 and a clear one.
        const auto row = appendStripe(historyList, index);
        // The cell's middle is 0.13 of the row from the left edge, so a width of 0.26 would touch
        // that edge; 1.8 times timeX gives 0.234 and leaves a little air.
        ui::fit(addCell(row, StringUtil::getTimeFootballLive(std::to_string(win.timeWin)), timeX),
                1.8f * timeX * row->width());
        // A long name is cut to 0.27 of the row, about 0.305 to 0.575 around its middle, which
        // keeps it clear of the time before it and the chip after it.
        StringUtil::cutLabel(addCell(row, win.getDisplayName(), winnerX), 0.27f * row->width());
        const auto chip = ui::sprite(IMG_GAMELIST_IC_CHIP_PNG, 0.6f);
        row->add(chip, ui::at(row, chipX, cellY));
        const auto amount = addCell(row, StringUtil::formatNumber(win.markWin), amountX);
        // Anchored at its left edge, the amount starts beside the chip whatever its length. It
        // then has the rest of the row less the margin: in a row of 500 that is 130 - 10 = 120.
        amount->setAnchor({0, 0.5f});
        ui::fit(amount, (1 - amountX) * row->width() - listMargin);
    }
}
