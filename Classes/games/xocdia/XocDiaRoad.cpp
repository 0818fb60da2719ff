/*
 * Keeps the past results and draws them as two counts beside a strip of dots. Results come as a
 * string that replaces all earlier ones, or singly when a round ends. Both ways go through keep
 * and then updateHistory, which writes the counts and builds the strip anew from the kept results.
 * RoadGrid gives each dot its column and row, and the drawing turns these into places.
 */
#include "games/xocdia/XocDiaRoad.h"

#include <algorithm>
#include <cmath>

#include "core/ConfigLoader.h"
#include "games/xocdia/XocDiaGameView.h"
#include "table/rules/RoadGrid.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float roadLeft = 0.5f;  // of the screen's width
constexpr float roadMargin = 14;  // to its lower and right edge
constexpr Size roadFrame{12, 12};
constexpr float countNameX = 32, countNameWidth = 48, countRightMargin = 10, countWidth = 34,
                countTextSize = 20;
constexpr float dotScale = 0.27f;
constexpr int spareColumns = 2;
constexpr size_t mostKeptResults = 200;

}  // namespace

Ref<XocDiaRoad> XocDiaRoad::addTo(Node* table) {
    const auto road = make<XocDiaRoad>();
    // Placed from the right edge by its own width, which init has to have set by now.
    table->add(road, {ui::at(1, 0).x - roadMargin - road->width(), roadMargin});
    return road;
}

bool XocDiaRoad::init() {
    const auto plate = Sprite::create(XocDiaGameView::getFullPathPNG("titleHis"));
    add(plate, plate->centre());
    const auto addCount = [&](const std::string& name, float height) {
        const float y = height * plate->height();
        const auto caption = ui::leftLabel(name, countTextSize);
        ui::fit(caption, countNameWidth);
        plate->add(caption, {countNameX, y});
        const auto count = ui::rightLabel("", countTextSize, ui::gold);
        plate->add(count, {plate->width() - countRightMargin, y});
        return count;
    };
    evenCountLabel = addCount(CFS("xocdia_chan"), 0.72f);
    oddCountLabel = addCount(CFS("xocdia_le"), 0.28f);

    const float room = ui::at(1 - roadLeft, 0).x - roadMargin - plate->width();
    // At least 1, because the width is a divisor in the next line.
    const float cell = std::max(Sprite::create(XocDiaGameView::getFullPathPNG("tabHis"))->width(), 1.f);
    // Only whole columns fit in the list. With room for 130 and cells 30 wide it gets 4 columns, a
    // width of 120.
    const auto list = ListView::create({cell * std::floor(room / cell), plate->height()}, true);
    list->setBounce(false);
    add(list, {plate->width(), 0});
    historyList = list;

    // The size ends at the list's right edge, so it follows the number of columns that fit. The
    // frame below and addTo both rely on it.
    setSize({list->box().right(), list->height()});
    const Size framed{width() + 2 * roadFrame.width, height() + 2 * roadFrame.height};
    add(ui::plate(packResourcePath(IMG_GAME_TAVREK_HISTORY_HISTORY_PNG), framed), centre() - Point{0, 2}, -1);
    updateHistory();
    return true;
}

void XocDiaRoad::addCurHistory(const std::string& digits) {
    historyResults.clear();
    evenCount = oddCount = 0;
    for (const char digit : digits) {
        // The digits 1 and 2 are cast straight to Parity, so its values must stay the ones the
        // server sends. Other characters are skipped without leaving a gap.
        if (digit == '1' || digit == '2') keep(xocdia::Parity(digit - '0'));
    }
    updateHistory();
}

void XocDiaRoad::addHistory(xocdia::Parity result) {
    keep(result);
    updateHistory();
}

void XocDiaRoad::keep(xocdia::Parity result) {
    ++(result == xocdia::Parity::even ? evenCount : oddCount);
    historyResults.push_back(result);
    // The counts aren't lowered when the oldest result drops out. After 201 results they add up to
    // 201, while the strip is drawn from 200.
    if (historyResults.size() > mostKeptResults) historyResults.pop_front();
}

void XocDiaRoad::updateHistory() {
    evenCountLabel->setText(std::to_string(evenCount));
    oddCountLabel->setText(std::to_string(oddCount));
    // Fitted again after every change, as the numbers grow wider.
    for (Label* const count : {evenCountLabel.get(), oddCountLabel.get()}) ui::fit(count, countWidth);
    reloadListHistory();
}

// As many columns as fill the strip, or as the results need; then it shows its newest end.
void XocDiaRoad::reloadListHistory() {
    RoadGrid road;
    for (const xocdia::Parity result : historyResults) road.add(int(result));
    const std::string cellPicture = XocDiaGameView::getFullPathPNG("tabHis");
    const Size cell = Sprite::create(cellPicture)->size();
    const int filling = int(historyList->width() / std::max(cell.width, 1.f));
    // With 12 columns in view and the last dot in column 11, counted from 0, the results need 11 +
    // 1 + 2 = 14 columns, so the strip is wider than the list and can be scrolled. With few
    // results the 12 columns fill it.
    const int columns = std::max(filling, road.lastColumn() + 1 + spareColumns);

    const auto strip = Panel::create({cell.width * float(columns), cell.height});
    const auto middleOf = [&](int column) { return cell.width * (float(column) + 0.5f); };
    for (int column = 0; column < columns; ++column) {
        strip->add(Sprite::create(cellPicture), {middleOf(column), cell.height / 2});
    }
    const std::string white = XocDiaGameView::coinPicture(true), black = XocDiaGameView::coinPicture(false);
    for (auto& mark : road.marks()) {
        const auto dot = ui::sprite(mark.value == int(xocdia::Parity::odd) ? white : black, dotScale);
        // Rows count down from the top but heights go up from the bottom, hence the 1 minus. The
        // halves put the dot in the middle of its cell.
        strip->add(dot,
                   {middleOf(mark.column), cell.height * (1 - (float(mark.row) + 0.5f) / RoadGrid::rows)});
    }
    // The list holds the whole strip as a single row, so the old one must go before the new one is
    // added.
    historyList->removeRows();
    historyList->append(strip);
    historyList->jumpToRight();
}
