// The pay lines that the server tells, and the line of text below the reels.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "engine/format.h"
#include "games/slot/SlotView.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// Upper limits for lists that come from outside; bounded::list gets them when the tables are read.
constexpr size_t mostPayLines = 1000, mostPayRows = 100;
constexpr size_t mostStatusIcons = 8;
constexpr float iconScale = 0.225f, iconStep = 46, iconGap = 6, statusMargin = 30;
constexpr int cyclesWithAmounts = 2;

std::vector<std::vector<int>> readRows(const json::Value& table, const char* name, size_t most) {
    std::vector<std::vector<int>> rows;
    for (auto& row : bounded::list(table, name, most)) {
        // A row is added even if it turns out empty, so the indexes of the rows still match the
        // server's list.
        auto& numbers = rows.emplace_back();
        for (auto& number : bounded::list(row, mostPayRows)) numbers.push_back(json::asInt(number));
    }
    return rows;
}

// A wild is shown as what it stands for.
int shownAs(int symbol, const slot::Symbols& run) {
    // The first symbol that is not wild decides: in the run 11, 11, 5 each wild is shown as 5. A
    // run of wilds alone keeps the wild's picture.
    const auto other = std::ranges::find_if(run, [](int id) { return id != slot::wild; });
    return symbol == slot::wild && other != run.end() ? *other : symbol;
}

}  // namespace

// A faulty line is brought onto the reels and not left out: it is paid for, and others count from it.
void SlotView::savePayLinePayTable(const Document& table) {
    payLine = readRows(table, "payLine", mostPayLines);
    payTable = readRows(table, "payTable", mostPayRows);
    for (slot::PayLine& line : payLine) {
        // Missing reels get row 0 and surplus ones are cut, then the rows are clamped: 1, 7
        // becomes 1, 2, 0, 0, 0. Code that looks up grid[reel][line[reel]], such as runOf, depends
        // on this.
        line.resize(slot::reelCount);
        for (int& row : line) row = std::clamp(row, 0, slot::rowCount - 1);
    }
    lbLineLeft->setText(StringUtil::formatNumber(std::ssize(payLine)));
    lbLineRight->setText(lbLineLeft->text());
}

// Icons and text stand in the middle together.
void SlotView::updateResult(Status kind, const slot::Symbols& symbols, int64_t amount) {
    // Overrides whatever kind was asked for, so a new spin has to reset lineCycleCount first.
    if (lineCycleCount > cyclesWithAmounts) kind = spinPrompt;
    lbStatus->setText(kind == noStatus      ? ""
                      : kind == spinPrompt  ? CFS("txt_press_spin_to_play")
                      : kind == linesPlayed ? format(CFS("txt_playing_lines"), int(payLine.size()))
                                            : format(CFS("txt_pays_chip"), StringUtil::formatNumber(amount)));
    Node* const box = lbStatus->parent();
    const size_t icons = kind == winPays ? std::min(symbols.size(), mostStatusIcons) : 0;
    // Three icons take 3 * 46 + 6 = 144. In a box 600 wide the text then gets at most 426 and is
    // centred at 372, which leaves the icons their place on its left.
    const float iconsWidth = icons ? float(icons) * iconStep + iconGap : 0;
    ui::fit(lbStatus, box->width() - iconsWidth - statusMargin);
    lbStatus->setX((box->width() + iconsWidth) / 2);

    // Icons are made when first needed and kept; those beyond the current number are only hidden
    // below.
    while (listStatusIcon.size() < icons) {
        listStatusIcon.push_back(Sprite::create());
        listStatusIcon.back()->setScale(iconScale);
        box->add(listStatusIcon.back());
    }
    // Read after the text has been fitted and moved, since both change its left edge.
    const float left = lbStatus->box().left() - iconsWidth;
    for (size_t i = 0; i < listStatusIcon.size(); ++i) {
        listStatusIcon[i]->setVisible(i < icons);
        if (i >= icons) continue;
        listStatusIcon[i]->setPicture(slot::symbolPicture(shownAs(symbols[i], symbols)));
        listStatusIcon[i]->setPlace({left + (float(i) + 0.5f) * iconStep, lbStatus->place().y});
    }
}
