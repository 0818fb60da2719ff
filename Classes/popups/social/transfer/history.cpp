// The second tab of SendGift: past transfers, in the server's order.
#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "network/SocketSend.h"
#include "popups/social/transfer/SendGift.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {
namespace transferHistory {

constexpr engine::Size board{0.95f, 0.83f};  // of the panel
// Keeps the headings above the board. In a panel 600 high the board ends at 20 + 498 = 518 and the
// headings stand at 555.
constexpr float headingY = 0.925f;
constexpr float boardBottom = 20, listMargin = 10, rowHeight = 70;

// Fractions of a row's width.
constexpr float timeX = 0.12f, timeWidth = 0.21f, detailsX = 0.47f, detailsWidth = 0.45f;
// chipsX places only the heading. The amounts in the rows are set from the right edge by chipRoom.
constexpr float chipsX = 0.89f, chipsWidth = 0.22f;
constexpr float chipRoom = 50, chipScale = 0.6f, fontSize = 26;
constexpr engine::Color loss{205, 25, 45}, gain{0, 120, 58};

struct Heading {
    const char* text;
    float x;
};
// The rows use the same timeX and detailsX, so moving a column moves its heading too.
constexpr Heading headings[] = {{"txt_time", timeX}, {"noi_dung", detailsX}, {"txt_chips", chipsX}};

engine::Ref<engine::Node> rowOf(const SendGiftHistory& record, float width, bool isStriped) {
    const auto row = engine::Panel::create({width, rowHeight});
    if (isStriped) row->add(ui::plate(IMG_POPUP_JACKPOT_ROW_BLUE_PNG, row->size()), row->centre());
    const auto addText = [&](const std::string& text, float x, float y) {
        const auto label = ui::label(text, fontSize, engine::colors::black);
        row->add(label, ui::at(row, x, y));
        return label;
    };
    ui::fit(addText(record.timeday, timeX, 0.71f), width * timeWidth);
    ui::fit(addText(record.timehour, timeX, 0.29f), width * timeWidth);
    ui::cutToLine(addText(record.msg, detailsX, 0.5f), width * detailsWidth);

    const int64_t change = record.chipchange;
    const auto chips = ui::rightLabel((change >= 0 ? "+" : "") + StringUtil::formatNumber(change), fontSize,
                                      change > 0 ? gain : loss);
    ui::fit(chips, width * chipsWidth);
    // Leaves a strip of 50 at the right end of the row for the chip picture, whose centre is 25
    // from the edge.
    row->add(chips, {width - chipRoom, rowHeight / 2});
    const auto chip = ui::sprite(IMG_GAMELIST_IC_CHIP_PNG, chipScale);
    row->add(chip, {width - chipRoom / 2, rowHeight / 2});
    return row;
}

}  // namespace transferHistory
}  // namespace

void SendGift::initHistory() {
    using namespace transferHistory;
    engine::Node* const panel = addPanel();
    historyPanel = panel;
    const auto back =
        ui::plate(IMG_POPUP_JACKPOT_BG_PNG, {panel->width() * board.width, panel->height() * board.height});
    panel->add(back, {panel->width() / 2, boardBottom + back->height() / 2});

    // The list has to exist before the headings, which are spaced by its width.
    historyList = ui::addList(back, {2 * listMargin, 2 * listMargin});
    noHistoryNotice = ui::addEmptyNotice(back, IMG_GAMELIST_BTN_GIFT_PNG, CFS("txt_no_transfers"));
    for (auto& [text, x] : headings) {
        // Turns a fraction of a row into a place on the panel, taking the list to be centred
        // there. With a panel of 1000 and a list of 800, 0.12 becomes 500 - 0.38 * 800 = 196.
        const engine::Point place{panel->width() / 2 + (x - 0.5f) * historyList->width(),
                                  panel->height() * headingY};
        panel->add(ui::label(StringUtil::upperStr(CFS(text)), 28, ui::ink), place);
    }

    SocketSend::getHistoryKet();
    // Shows the records that lists() holds at this moment. It needs both historyList and
    // noHistoryNotice, so it comes after them.
    reloadSendGifttHistory();
}

void SendGift::onHistoryClick(engine::Node*) {
    showTab(historyTab);
    screens().showProgressLayer(true, 1);
    // Each click asks again, although initHistory has asked once already.
    SocketSend::getHistoryKet();
}

// Rebuilds every row from the shared list. The old rows go first, so repeated calls do not show a
// transfer twice.
void SendGift::reloadSendGifttHistory() {
    historyList->removeRows();
    for (auto& record : lists().listSendGiftHistory) {
        // Counted before the row is added, so the first, third and fifth rows get the plate.
        const bool isStriped = historyList->rowCount() % 2 == 0;
        historyList->append(transferHistory::rowOf(*record, historyList->width(), isStriped));
    }
    noHistoryNotice->setVisible(historyList->rowCount() == 0);
}
