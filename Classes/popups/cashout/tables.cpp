// The two tabs that are tables: the player's past requests, and the agencies.
#include <span>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "engine/clock.h"
#include "network/SocketSend.h"
#include "popups/cashout/DTView.h"
#include "popups/cashout/layout.h"
#include "popups/cashout/rules.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

enum CashOutStatus { pending = 0, paidOut = 1 };  // any other is cancelled

constexpr float buttonColumn = 190, stateWidth = 150, contactGap = 20;
constexpr float cellTextSize = 28, cellMargin = 8;
constexpr engine::Color paidColor{110, 231, 160}, cancelledColor{170, 177, 214};

// One column, used for the header and for the rows alike. The caption is a text key, and the
// shares of a table add up to 1.
struct Column {
    const char* caption;
    float share;  // of what the buttons at the right end leave
    bool mayBeCut = true;
    engine::Color color{};
};
// createHistoryItem passes its texts in this order. Only the account may be cut: a date or an
// amount that lost its end would tell something else.
constexpr Column historyColumns[] = {{"txt_exTime", 0.25f, false},
                                     {"txt_chip", 0.28f, false, ui::gold},
                                     {"txt_dl", 0.17f, false},
                                     {"txt_WingId", 0.3f}};
constexpr Column agencyColumns[] = {{"txt_accID", 0.3f}, {"txt_username", 0.7f}};

void addCell(engine::Node* row, const std::string& text, float left, float width, engine::Color color,
             bool mayBeCut = true) {
    const auto cell = ui::label(text, cellTextSize, color);
    (mayBeCut ? ui::fitOrCut : ui::fit)(cell, width - 2 * cellMargin);
    row->add(cell, {left + width / 2, row->height() / 2 + 2});
}

// Needs at least one text for each column. Header and rows are equally wide and both go through
// here, so their columns line up. In a row of 1000 the buttons take 190 of it; a share of 0.25 is
// then 202.5 wide, and the next cell starts at 210.5.
void addCells(engine::Node* row, std::span<const Column> columns, const std::vector<std::string>& texts,
              bool isHeader = false) {
    float left = cellMargin;
    for (size_t i = 0; i < columns.size(); ++i) {
        const float width = (row->width() - buttonColumn) * columns[i].share;
        addCell(row, texts[i], left, width, isHeader ? ui::ink : columns[i].color, columns[i].mayBeCut);
        left += width;
    }
}

engine::Ref<engine::Node> tableHeader(float width, std::span<const Column> columns, const char* lastCaption) {
    const auto header = engine::Panel::create({width, cashout::headerHeight});
    std::vector<std::string> captions;
    for (auto& column : columns) captions.push_back(CFS(column.caption));
    addCells(header, columns, captions, true);
    // The last caption is centred over the button column, where createHistoryItem puts the state.
    addCell(header, CFS(lastCaption), width - buttonColumn, buttonColumn, ui::ink);
    return header;
}

engine::Ref<engine::Node> stateOf(const HistoryDT& record) {
    if (record.status == pending) {
        // Only a pending request can be cancelled. The button keeps the id and not the record,
        // which may be replaced while the row is shown. The tap itself changes nothing in the row:
        // it is built anew by reloadHistory.
        return ui::textButton(IMG_POPUP_BASE_BTN_ORANGE_PNG, CFS("txt_cancel"), {stateWidth, 0},
                              [id = record.id] { SocketSend::sendRejectCashout(pending, id); });
    }
    const bool isPaid = record.status == paidOut;
    const auto plate = ui::plate(IMG_LOGIN_EDIT_LOGIN_PNG, {stateWidth, 56});
    ui::addCaption(plate, CFS(isPaid ? "txt_done" : "txt_canceled"), cellTextSize)
        ->setTextColor(isPaid ? paidColor : cancelledColor);
    return plate;
}

}  // namespace

// Both headers lie at the same place, in the room that clearList leaves above the list, and start
// hidden. onClickTab shows the one that fits the tab. Panel and list must be there already, as
// their sizes are used.
void DTView::initHeaders() {
    const auto place = [this](const engine::Ref<engine::Node>& header) {
        header->setAnchor({0, 1});
        header->setVisible(false);
        panel->add(header, {cashout::listMargin, panel->height() - cashout::listMargin});
        return header;
    };
    historyHeader = place(tableHeader(list->width(), historyColumns, "txt_status"));
    agencyHeader = place(tableHeader(list->width(), agencyColumns, "txt_tel"));
}

// --- History

void DTView::showHistory() {
    clearList(cashout::headerHeight);
    SocketSend::sendDTHistory();
}

void DTView::reloadHistory() {
    // onClickTab shows this header only for the history, so an answer that comes after a change of
    // tab doesn't overwrite the other tab's rows.
    if (!historyHeader->isVisible()) return;
    // Read before clearList jumps to the top, and restored once the rows are back, so that a
    // reload doesn't move the list under the player's finger.
    const float scrolled = list->scrolled();
    clearList(cashout::headerHeight);
    for (auto& record : config().listHistoryDT) list->append(createHistoryItem(*record));
    list->jumpTo(scrolled);
    showNote("txt_no_cash_outs");
}

engine::Ref<engine::Node> DTView::createHistoryItem(const HistoryDT& record) {
    const auto row = createRow();
    addCells(row, historyColumns,
             {engine::formatTime(int64_t(record.createTime / 1000), "%d-%m-%Y\n%H:%M"),
              StringUtil::formatNumber(chipsForCash(record.cashValueNew, providers)), record.cashValueNew,
              record.wingId});
    row->add(stateOf(record), {row->width() - buttonColumn / 2, row->height() / 2});
    return row;
}

// --- Agencies

void DTView::showAgencies() {
    clearList(cashout::headerHeight);
    // No note is needed here, as the tab is only added if there are agencies.
    for (auto& agency : config().listInfoAgency) list->append(createAgencyItem(*agency));
}

engine::Ref<engine::Node> DTView::createAgencyItem(const InfoAgency& agency) {
    const auto row = createRow();
    addCells(row, agencyColumns, {agency.id, agency.name});
    // The buttons are placed from the right edge inwards. In a row of 1000 the first ends at 980;
    // if it is 80 wide, the next ends at 880. Without a number to dial, the message button moves
    // to the edge.
    float right = row->width() - cashout::rowMargin;
    const auto addContact = [&](const char* picture, ui::Action act) {
        const auto button = ui::button(picture, std::move(act));
        row->add(button, {right - button->width() / 2, row->height() / 2});
        right -= button->width() + contactGap;
    };
    // A number without any digit comes back empty and gets no button.
    if (const std::string number = dialable(agency.tel); !number.empty())
        addContact(IMG_POPUP_EXCHANGE_ICON_CALL_PNG, [number] { V2Utils::onCall(number); });
    if (!agency.msg_fb.empty())
        addContact(IMG_POPUP_EXCHANGE_ICON_MESSAGE_PNG, [url = agency.msg_fb] { session().openUrl(url); });
    return row;
}
