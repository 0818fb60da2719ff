/*
 * Runs the mailbox: it builds the frame, fills the list, and carries reading and deleting through
 * to the stored records, the server and the unread counters. Everything depends on curTab, by
 * which storedMails picks the records and the requests to the server differ. Choosing a tab leads
 * through updateListMail to reloadListMail, which empties the list and adds rows on timers;
 * isListIdle holds off a change of tab while they come in. initView must build the tabs, the bar
 * and the list before it chooses a tab, because that step touches all three.
 */
#include "popups/social/mail/MailView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "popups/social/mail/MailRow.h"
#include "tracking/TrackingManager.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

constexpr float mailboxBarHeight = 78, mailboxMargin = 16;
constexpr float mailboxColumn = 0.18f;  // of the screen's width
constexpr float mailboxChosenTab = 20;  // so much wider than the other
constexpr float mailboxButtonStep = 92;
constexpr size_t mailboxMostRows = 21;
constexpr float mailboxRowSeconds = 0.1f;
constexpr int systemMailsKind = 11;

engine::Ref<engine::Button> mailboxButton(const char* icon, ui::Action act, const char* report) {
    auto button = ui::button(IMG_POPUP_MAIL_BG_TRASH_PNG, std::move(act), report);
    button->add(engine::Sprite::create(icon), ui::at(button, 0.5f, 0.53f));
    return button;
}

// Either side may have written, so the partner is whichever id isn't mine: for user 7, both 7 to 9
// and 9 to 7 give 9.
std::string partnerId(const MailData& thread) {
    return std::to_string(thread.fromId == user().userId ? thread.toId : thread.fromId);
}

// The unchecked cast holds only because the rows of listMail all come from createLayoutItem. A row
// of another type there would break it.
MailRow& mailRow(engine::Node* row) {
    return static_cast<MailRow&>(*row);
}

}  // namespace

// --- The frame

void MailView::initView(int tab) {
    TrackingManager::SendTracking(TRACKING_TYPE::ClickMailBox);
    setPopupFull(CFS("friend_message"), false);
    intiTab();
    initTopBar();
    initMid();
    initFindFriend();
    initMail();
    // curTab is still -1, so this isn't taken for a tap on the tab already open.
    onClickTab(tabButtons[SYSTEM]);
    // After a reconnection the server may have counted mails that the stored list lacks.
    const bool isStale = user().countMail > std::ranges::count(lists().listMail, false, &MailData::isRead);
    // If the server counts 5 unread and only 3 are stored, the list is requested again.
    if (lists().listMail.empty() || isStale) SocketSend::getMails(systemMailsKind);
    if (lists().listMessage.empty()) SocketSend::sendGetMessList();
    if (tab == PLAYERS) onClickTabPlayer(tab);
}

void MailView::intiTab() {
    const auto column = engine::Node::create();
    column->setSize({bgPopup->width() * mailboxColumn, bgPopup->height() - mailboxBarHeight - mailboxMargin});
    bgPopup->add(column, 1);
    leftPanel = column;
    for (const char* key : {"admin", "txt_player"}) {
        const auto tab = ui::silentButton(IMG_POPUP_MAIL_BTN_TAB_PNG,
                                          [this](engine::Node* sender) { onClickTab(sender); });
        // The tag doubles as the Tab value, so the captions above must stay in the order of that
        // enum.
        const int index = int(tabButtons.size());
        tab->setTag(index);
        ui::stretch(tab, {column->width() - mailboxMargin - mailboxChosenTab, 0});
        // Held by its upper left corner, so that the chosen tab widens to the right only.
        tab->setAnchor({0, 1});
        ui::addCaption(tab, CFS(key))->setBold(true);
        column->add(tab, {mailboxMargin, column->height() - float(index) * (tab->height() + 6)});
        tabButtons.push_back(tab);
    }
}

// From the right edge, as the back button is as wide as its title.
void MailView::initTopBar() {
    engine::Point place{bgPopup->width() - mailboxMargin - 38, bgPopup->height() - mailboxBarHeight / 2 + 1};
    // Adds a button at the current place, then moves that place one step to the left for the next.
    const auto put = [&](engine::Ref<engine::Button> button) {
        bgPopup->add(button, place);
        place.x -= mailboxButtonStep;
        return button;
    };
    btnCompose = put(mailboxButton(
        IMG_POPUP_MAIL_EDIT_PNG, [this] { onClickFeedback(); }, "ClickFeedback_%s"));
    btnFriends = put(mailboxButton(
        IMG_POPUP_SETTING_GROUP_PNG, [this] { showListFriends(); }, ""));

    const auto checkAll = ui::button(
        IMG_POPUP_PROFILE_BTN_SENT_GIFT_PNG, [this] { onClickCheckAll(); }, "ClickCheckAll_%s", nullptr);
    const auto mark = engine::Sprite::create(IMG_POPUP_MAIL_CIRCLE_PNG);
    const auto text = ui::leftLabel(CFS("check_all"), 28, ui::ink);
    // The width follows the caption's, and btnDeleteAll is placed from the right edge, so it moves
    // along with a longer text.
    ui::stretch(checkAll, {text->width() + mark->width() + 50, 0});
    checkAll->setAnchor({0, 0.5f});
    checkAll->add(mark, {36, checkAll->height() * 0.53f});
    checkAll->add(text, mark->place() + engine::Point{mark->width() / 2 + 10, 0});
    bgPopup->add(checkAll, {bgPopup->width() * 0.15f + 190, place.y});
    checkAllMark = mark;

    // Starts afresh to the right of the check-all button; only the height is kept from the buttons
    // before.
    place.x = checkAll->box().right() + mailboxMargin + 38;
    btnDeleteAll = put(mailboxButton(
        IMG_POPUP_MAIL_TRASH_PNG, [this] { onClickDeleteAll(); }, "ClickDelAllMail_%s"));
}

void MailView::initMid() {
    const float left = leftPanel->width() + mailboxMargin / 2;
    const auto area = ui::plate(IMG_POPUP_MAIL_BKG_MAIL_PNG, {bgPopup->width() - left - mailboxMargin,
                                                              leftPanel->height() - mailboxMargin});
    // The plate is placed by its centre, so half its size plus the offset puts its lower left
    // corner at the offset.
    bgPopup->add(area, area->centre() + engine::Point{left, mailboxMargin});
    emptyNotice = ui::addEmptyNotice(area, IMG_GAMELIST_BTN_MAIL_PNG, CFS("txt_no_messages"));
    listMail = ui::addList(area, {4, 16});
    listMail->setName("list_mail");
}

void MailView::onClickTab(engine::Node* sender) {
    // Refused while rows are still arriving.
    if (!isListIdle) return screens().showConfirmDialog(CFS("touch_slow"));
    ui::clicked("ClickTab_%s", sender ? SOUNDS_CLICK_MP3 : nullptr);
    if (!sender || sender->tag() == curTab) return;
    curTab = sender->tag();
    for (auto& tab : tabButtons) {
        const bool isChosen = tab->tag() == curTab;
        tab->setNormal(isChosen ? IMG_POPUP_MAIL_BTN_TAB_PNG : IMG_POPUP_MAIL_BKG_DARK_MAIL_PNG);
        tab->setSize({leftPanel->width() - mailboxMargin - (isChosen ? 0 : mailboxChosenTab), tab->height()});
        // The caption is the tab's first child and doesn't follow the new width by itself, so it
        // is centred again.
        tab->children().front()->setX(tab->width() / 2);
    }
    // Without friends there would be nothing to list.
    btnFriends->setVisible(curTab == PLAYERS && !lists().listFriend.empty());
    updateListMail();
}

void MailView::onClickTabPlayer(int index) {
    ui::clicked("ClickTabPlayer_%s", nullptr);
    // An index outside the tabs is ignored.
    if (index >= 0 && index < int(tabButtons.size())) onClickTab(tabButtons[index]);
}

// --- The list

Records<MailData>& MailView::storedMails() const {
    return curTab == SYSTEM ? lists().listMail : lists().listMessage;
}

void MailView::updateListMail() {
    reloadListMail(storedMails());
}

// The rows come in one by one.
void MailView::reloadListMail(const Records<MailData>& mails) {
    // The pending timers go first, or rows of the former list would still drop into the new one.
    listMail->stopActions();
    listMail->removeRows();
    // The timer that would have set this may just have been stopped, and an empty list starts
    // none, so without this line the tabs could stay locked.
    isListIdle = true;
    setCheckAll(false);
    emptyNotice->setVisible(mails.empty());
    // At most 21 records get a row. The rest stay in the store and appear on a later reload.
    const size_t count = std::min(mails.size(), mailboxMostRows);
    for (size_t i = 0; i < count; ++i) {
        // Row i comes after i tenths of a second, so the last of 21 comes after 2 seconds. The
        // timers run on the list itself, which is how stopActions reaches them. Each holds a
        // shared pointer, so its record survives a change of the store.
        listMail->run(
            engine::after(mailboxRowSeconds * float(i), [this, mail = mails[i], isLast = i + 1 == count] {
                listMail->append(createLayoutItem(mail));
                isListIdle = isLast;
            }));
    }
}

engine::Ref<MailRow> MailView::createLayoutItem(const std::shared_ptr<MailData>& mail) {
    auto row = engine::make<MailRow>(mail, curTab == SYSTEM, listMail->width());
    // A row that arrives after check-all was tapped takes on the same state.
    row->setTicked(isCheckAll);
    row->opened = [this, mail] { onClickReadMail(*mail); };
    // One row unticked by hand clears the check-all mark, and the last one ticked sets it.
    row->tickChanged = [this] { setCheckAll(checkSelected()); };
    return row;
}

// --- Reading

void MailView::onClickReadMail(const MailData& mail) {
    if (curTab == PLAYERS) {
        screens().waitFor(Answer::player, true, 2);
        return SocketSend::sendSearchFriendRequest(partnerId(mail));  // the answer opens the chat
    }
    // Must come before markRead, which sets isRead on the stored record and would make this test
    // fail.
    if (!mail.isRead) SocketSend::sendReadMail(mail.id);
    markRead(mail.id);
    showContentMail(mail);
    SocketSend::getMails(systemMailsKind);
}

// It no longer counts in the game list's badge.
void MailView::markRead(int id) {
    const auto mail = std::ranges::find(storedMails(), id, &MailData::id);
    // The exchange sets the flag and returns the old one, so a mail already read doesn't lower the
    // counter twice.
    if (mail == storedMails().end() || std::exchange((*mail)->isRead, true)) return;
    int& unread = curTab == SYSTEM ? user().countMail : screens().unreadPlayerMail;
    // The counter may lag behind the records, so it is kept from going below 0.
    unread = std::max(unread - 1, 0);
    if (screens().gameListView) screens().gameListView->updateDotRed(1);
}

// --- Ticking and deleting

bool MailView::checkSelected() const {
    // Covers only the rows that have arrived. It would be true for an empty list, but it is asked
    // only when a row's tick changes.
    return std::ranges::all_of(listMail->rows(), [](auto& row) { return mailRow(row).isTicked(); });
}

// Changes the flag and the mark but no row, so a single tick can call it without overwriting the
// others.
void MailView::setCheckAll(bool isOn) {
    isCheckAll = isOn;
    checkAllMark->setPicture(isOn ? IMG_POPUP_MAIL_TIK_PNG : IMG_POPUP_MAIL_CIRCLE_PNG);
}

void MailView::onClickCheckAll() {
    setCheckAll(!isCheckAll);
    for (auto& row : listMail->rows()) mailRow(row).setTicked(isCheckAll);
}

void MailView::onClickDeleteAll() {
    // Goes through a copy, because removeRow changes the list's own rows.
    for (auto& row : std::vector(listMail->rows())) {
        if (!mailRow(row).isTicked()) continue;
        removeMailData(mailRow(row).mail);
        listMail->removeRow(row);
    }
    setCheckAll(false);
    // With 30 mails and all 21 rows ticked, the reload brings up the remaining 9.
    if (listMail->rowCount() == 0) updateListMail();  // those that had no row, or that there are none
}

void MailView::onClickDeleteMail(engine::Node* sender) {
    ui::clicked("ClickDelMail_%s");
    engine::Node* const row = sender->parent()->parent();
    removeMailData(mailRow(row).mail);
    listMail->removeRow(row);
}

void MailView::removeMailData(const std::shared_ptr<MailData>& mail) {
    if (!mail) return;
    // Comes before the removal, because markRead looks the record up in the store. This way
    // deleting an unread mail also lowers the counter.
    markRead(mail->id);
    lists().removeMail(storedMails(), mail->id);
    // A mail is deleted by its own id, a conversation by the partner's. The shared pointer keeps
    // the record readable after its removal from the store.
    curTab == SYSTEM ? SocketSend::sendDeleteMail(mail->id)
                     : SocketSend::sendDeleteMessList(partnerId(*mail));
}
