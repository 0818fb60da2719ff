/*
 * Holds the table of popup kinds, and opens, replaces and clears popups for GameUIManager. The
 * addPopup methods wrap their argument in a PopupSubject and go through `open`, which finds the
 * kind's row, picks the screen that will carry the popup, removes a live one of the same class and
 * adds a new one. Class, depth, screen, view number and effect all come from the row, so most
 * changes belong in the table. The mail reminder at the end asks up to two questions in turn and
 * remembers the answer in config() and mailReminderAnswered.
 */
#include "ui/manager/popups.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/HotUpdate.h"
#include "core/managers.h"
#include "engine/log.h"
#include "games/maubinh/BinhJackPotView.h"
#include "games/maubinh/BinhRuleView.h"
#include "games/shan/ShanPlusRuleView.h"
#include "lobby/CreateTable.h"
#include "lobby/InviteFriend.h"
#include "lobby/JoinTable.h"
#include "lobby/RegisterView.h"
#include "lobby/gamelist/GameListView.h"
#include "popups/cashout/DTView.h"
#include "popups/missions/MissionView.h"
#include "popups/rewards/CountDown.h"
#include "popups/rewards/DailyBonus.h"
#include "popups/rewards/FreeChipView.h"
#include "popups/rewards/GiftCode.h"
#include "popups/shop/NTView.h"
#include "popups/social/ChatFriendView.h"
#include "popups/social/ChatWorldView.h"
#include "popups/social/FeedBackView.h"
#include "popups/social/SettingView.h"
#include "popups/social/leaderboard/TopgameView.h"
#include "popups/social/mail/MailView.h"
#include "popups/social/profile/FriendsProfileView.h"
#include "popups/social/profile/ProfileUserView.h"
#include "popups/social/profile/ProfileView.h"
#include "popups/social/transfer/SendGift.h"
#include "table/view/GameView.h"
#include "ui/DialogUtil.h"
#include "ui/layers.h"

std::vector<PopupRow>& popupRows() {
    // Built on the first call and never destroyed, so the rows stay usable even during shutdown.
    // popupRow hands out pointers into this vector; adding or removing rows later can leave them
    // dangling.
    static auto& rows = *new std::vector<PopupRow>{
        popup<RegisterView, &PopupSubject::text>({.kind = POPUP_TYPE::REGISTER, .view = 33}),
        popup<CreateTable>({.kind = POPUP_TYPE::CREATE_TABLE}),
        popup<ProfileView>({.kind = POPUP_TYPE::PROFILE, .view = 4}),
        popup<FriendsProfileView, &PopupSubject::friendData>({.kind = POPUP_TYPE::FRIEND_PROFILE}),
        popup<ProfileUserView, &PopupSubject::player>(
            {.kind = POPUP_TYPE::PLAYER_PROFILE, .z = 400, .host = PopupRow::TABLE}),
        popup<SendGift, &PopupSubject::text>({.kind = POPUP_TYPE::SEND_GIFT, .view = 25}),
        popup<TopgameView>({.kind = POPUP_TYPE::TOP, .view = 20}),
        popup<JoinTable>({.kind = POPUP_TYPE::JOIN_TABLE, .z = 9}),
        popup<InviteFriend>({.kind = POPUP_TYPE::INVITE_FRIEND, .z = 9}),
        popup<SettingView>({.kind = POPUP_TYPE::SETTING, .z = 9, .view = 13}),
        popup<MailView, &PopupSubject::tab>(
            {.kind = POPUP_TYPE::MAIL, .view = 3, .effect = EFFECT_TYPE::SLIDE}),
        popup<FeedBackView>({.kind = POPUP_TYPE::FEEDBACK, .z = 20, .view = 8}),
        popup<ChatWorldView>({.kind = POPUP_TYPE::CHAT_WORLD, .view = 19, .effect = EFFECT_TYPE::SLIDE}),
        popup<ChatFriendView, &PopupSubject::friendData>(  // over a seated player's profile
            {.kind = POPUP_TYPE::CHAT_FRIEND,
             .z = 20,
             .zAtTable = 401,
             .host = PopupRow::TABLE_OR_GAME_LIST}),
        popup<BinhRuleView>({.kind = POPUP_TYPE::BINH_RULE, .z = 300, .view = 31, .host = PopupRow::TABLE}),
        popup<BinhJackPotView>(
            {.kind = POPUP_TYPE::BINH_JACKPOT, .z = 300, .view = 34, .host = PopupRow::TABLE}),
        popup<NTView>({.kind = POPUP_TYPE::SHOP,
                       .z = 10,
                       .zAtTable = layers::top,
                       .view = 2,
                       .host = PopupRow::TABLE_OR_GAME_LIST,
                       .effect = EFFECT_TYPE::SLIDE}),
        popup<GiftCode, &PopupSubject::text>({.kind = POPUP_TYPE::GIFT_CODE, .view = 26}),
        popup<DTView, &PopupSubject::tab>(
            {.kind = POPUP_TYPE::CASH_OUT, .view = 16, .effect = EFFECT_TYPE::SLIDE}),
        popup<MissionView>({.kind = POPUP_TYPE::MISSION, .z = 10, .view = 27, .effect = EFFECT_TYPE::SLIDE}),
        popup<DailyBonus>({.kind = POPUP_TYPE::DAILY_BONUS, .z = 9}),
        popup<CountDown>({.kind = POPUP_TYPE::COUNT_DOWN, .view = 32}),
        popup<FreeChipView>({.kind = POPUP_TYPE::FREE_CHIP}),
        popup<ShanPlusRuleView>(
            {.kind = POPUP_TYPE::SHAN_RULE, .z = layers::top, .view = 31, .host = PopupRow::TABLE}),
        // The server still names these two, and they only count as views.
        {.kind = POPUP_TYPE::RANK, .view = 14},
        {.kind = POPUP_TYPE::RANK_GAME, .view = 24},
    };
    return rows;
}

// The first row of a kind wins, so a second one for the same kind would never be found.
const PopupRow* popupRow(POPUP_TYPE kind) {
    const auto& rows = popupRows();
    const auto row = std::find_if(rows.begin(), rows.end(), [&](auto& row) { return row.kind == kind; });
    return row == rows.end() ? nullptr : &*row;
}

bool isAnythingOpen() {
    // An entry of listDialog can be null, so a list with entries doesn't yet mean that a dialog is
    // open.
    const bool hasDialog =
        std::ranges::any_of(screens().listDialog, [](auto& dialog) { return dialog.get(); });
    return hasDialog || BasePopup::isAnyOpen() || screens().isShowBanner || screens().isShowNotiView;
}

// Also null for a kind whose row has no class, such as RANK: its `live` is never filled in.
BasePopup* GameUIManager::livePopup(POPUP_TYPE kind) {
    const PopupRow* const row = popupRow(kind);
    return row && row->live ? row->live() : nullptr;
}

void GameUIManager::open(POPUP_TYPE kind, const PopupSubject& subject, bool isView) {
    const PopupRow* const row = popupRow(kind);
    if (!row) return;
    // CHAT_FRIEND goes to the table if there is one and else to the game list. BINH_RULE belongs
    // to the table alone: without a gameView its host is null and it isn't opened.
    engine::Node* host = gameListView;
    if (row->host == PopupRow::TABLE || (row->host == PopupRow::TABLE_OR_GAME_LIST && gameView))
        host = gameView;
    // Checked before goOn and the view change, so a popup without a screen leaves everything as it
    // was.
    if (!host) return;
    goOn();
    // Only callers that pass isView change the current view: addPopupSetting leaves it alone,
    // while addRunningPopup(SETTING) sets it to 13. A row with view 0 has no number to set.
    if (isView && row->view) session().setCurView(row->view);
    // RANK and RANK_GAME end here. With isView, RANK has by now made 14 the current view, and
    // there is nothing to build.
    if (!row->create) return;
    // The old popup goes before its successor is created, so there are never two of a class for
    // getInstance to tell apart. The subject has its own copy of the text and a share in
    // friendData, so these survive even if they came from the old popup.
    if (BasePopup* before = row->live()) {
        before->onRelease();
        before->remove();
    }
    // A zAtTable of 0 means that `z` holds everywhere. CHAT_FRIEND gets 401 at a table, just above
    // PLAYER_PROFILE with 400, but 20 on the game list; PLAYER_PROFILE has no zAtTable and keeps
    // its 400.
    const bool isAtTable = host != gameListView.get();
    host->add(row->create(subject, row->effect), isAtTable && row->zAtTable ? row->zAtTable : row->z);
}

// Opens with tab 0, no text, no player and no friend, and leaves the current view as it is.
void GameUIManager::open(POPUP_TYPE kind) {
    open(kind, PopupSubject());
}

// runningPopup is set first and keeps the kind even if `open` then finds no screen for it.
void GameUIManager::addRunningPopup(POPUP_TYPE kind) {
    runningPopup = kind;
    open(kind, {}, true);
}

void GameUIManager::addPopupAvatar(int mode) {
    open(POPUP_TYPE::PROFILE);
    // `open` builds nothing without a game list, so the instance has to be checked.
    if (mode == 1 && ProfileView::getInstance()) ProfileView::getInstance()->onClickChangeName();
}
void GameUIManager::addPopupSetting() {
    open(POPUP_TYPE::SETTING);
}
void GameUIManager::addPopupFeedback() {
    open(POPUP_TYPE::FEEDBACK);
}
// Unlike addRunningPopup(MAIL), this can choose the tab, and it doesn't make view 3 the current
// one.
void GameUIManager::addPopupMail(int tab) {
    runningPopup = POPUP_TYPE::MAIL;
    open(POPUP_TYPE::MAIL, {.tab = tab});
}
// The argument is ignored; the shop opens the same way for any number.
void GameUIManager::addPopupNT(int) {
    open(POPUP_TYPE::SHOP);
}
void GameUIManager::addPopupJackPot() {
    open(POPUP_TYPE::BINH_JACKPOT, {}, true);
}
void GameUIManager::addPopupBinhRule() {
    open(POPUP_TYPE::BINH_RULE, {}, true);
}
void GameUIManager::addPopupShanPlusRule() {
    open(POPUP_TYPE::SHAN_RULE, {}, true);
}
void GameUIManager::addPopupTop() {
    open(POPUP_TYPE::TOP);
}
void GameUIManager::addPopupChatWorld() {
    open(POPUP_TYPE::CHAT_WORLD);
}
void GameUIManager::addPopupGiftCode(const std::string& code) {
    open(POPUP_TYPE::GIFT_CODE, {.text = code});
}
// The player travels as a bare pointer, so nothing here keeps it alive.
void GameUIManager::addPopupProfileUser(Player* player) {
    open(POPUP_TYPE::PLAYER_PROFILE, {.player = player});
}
void GameUIManager::addPopupRegister(const std::string& mode) {
    open(POPUP_TYPE::REGISTER, {.text = mode}, true);
}
void GameUIManager::addPopupSendGiftFriend(const std::string& name) {
    open(POPUP_TYPE::SEND_GIFT, {.text = name});
}
void GameUIManager::addPopupFriendProfileView(std::shared_ptr<FriendData> friendData) {
    open(POPUP_TYPE::FRIEND_PROFILE, {.friendData = friendData});
}
void GameUIManager::addPopupCreateTable() {
    runningPopup = POPUP_TYPE::CREATE_TABLE;
    open(POPUP_TYPE::CREATE_TABLE);
}
void GameUIManager::addPopupChatFriend(std::shared_ptr<FriendData> friendData) {
    runningPopup = POPUP_TYPE::CHAT_FRIEND;
    open(POPUP_TYPE::CHAT_FRIEND, {.friendData = friendData});
}
void GameUIManager::addPopupCountDown() {
    open(POPUP_TYPE::COUNT_DOWN, {}, true);
}
void GameUIManager::addPopupJoinTable() {
    open(POPUP_TYPE::JOIN_TABLE);
}
void GameUIManager::addPopupDailyBonus() {
    open(POPUP_TYPE::DAILY_BONUS);
}
void GameUIManager::addPopupDt(int tab) {
    open(POPUP_TYPE::CASH_OUT, {.tab = tab});
}
void GameUIManager::addPopupFreeChip() {
    open(POPUP_TYPE::FREE_CHIP);
}
void GameUIManager::addPopupMission() {
    open(POPUP_TYPE::MISSION);
}
void GameUIManager::addPopupInviteFriend() {
    // An exception may come after the previous popup was removed, so none may be left open. Only
    // types derived from std::exception are held back.
    try {
        open(POPUP_TYPE::INVITE_FRIEND);
    } catch (const std::exception& problem) {
        engine::log("ex: %s", problem.what());
    }
}

// Popups on keptScreen are meant to stay, so the shop is spared here if that is its parent. Any
// pack update is ended in either case.
void GameUIManager::clearAllPopup(const engine::Node* keptScreen) {
    BasePopup* const shop = livePopup(POPUP_TYPE::SHOP);
    if (shop && shop->parent() != keptScreen) shop->remove();  // it may lie on no screen
    BasePopup::releaseAll(keptScreen);
    endPackUpdate();
}

void GameUIManager::clearAllSysPop() {
    // The list is emptied before the first dialog is removed, so a removal that changes listDialog
    // can't disturb this loop.
    for (auto& dialog : std::exchange(listDialog, {})) {
        if (dialog) dialog->remove();
    }
    inviteDialog = nullptr;
}

// --- Reminders of mails

void GameUIManager::showDialogNotiMail() {
    // Once the flag is set, later calls do nothing. Chips are asked about first, and mails only if
    // there are no chips or the player declines them.
    if (config().isShowMailReminder) return;
    const auto answered = [this] {
        config().isShowMailReminder = true;
        mailReminderAnswered = true;
    };
    const bool hasChips = user().countMailGold > 0 || config().isHaveGold;
    if (!hasChips) return askForMails(answered);
    // Accepting the chips settles the reminder without the question about mails, and leaves
    // mailReminderAnswered untouched.
    const auto collect = [this] {
        addPopupFreeChip();
        config().isShowMailReminder = true;
    };
    showWarningDialog(
        CFS("has_mail_show_gold"), CFS("ok"), collect, DIALOG_TYPE::TWO_BUTTONS, CFS("label_cancel"),
        [this, answered] { askForMails(answered); }, "", nullptr, 0);
}

void GameUIManager::askForMails(Action answered) {
    const auto systemMails = [] { return user().countMail; };
    // With nothing to ask about, `answered` isn't called, so the reminder stays due for a later
    // call.
    if (systemMails() <= 0 && unreadPlayerMail <= 0) return;
    // The counts are read again at the tap, as they may have changed while the dialog was open.
    // With no system mail and 2 unread from players, tab 1 opens; if both are down to 0, nothing
    // opens, but the question still counts as answered.
    const auto open = [this, systemMails, answered] {
        if (systemMails() > 0) {
            addRunningPopup(POPUP_TYPE::MAIL);
        } else if (unreadPlayerMail > 0) {
            addPopupMail(1);
        }
        answered();
    };
    showWarningDialog(CFS("has_mail_show_system"), CFS("ok"), open, DIALOG_TYPE::TWO_BUTTONS,
                      CFS("label_cancel"), answered, "", nullptr, 0);
}
