// Events that carry a number in place of a name: bank, transfers, status line, sub-rooms.
#include <map>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/store.h"
#include "lobby/gamelist/GameListView.h"
#include "network/HandleServicePacket.h"
#include "network/SocketSend.h"
#include "network/events/events.h"
#include "network/guest.h"
#include "popups/social/profile/ProfileView.h"
#include "popups/social/transfer/SendGift.h"
#include "resources/ResourceCatalogue.h"
#include "tracking/VUQSocketIO.h"
#include "ui/DialogUtil.h"

namespace json = engine::json;

namespace events {
namespace {

// `button` is the key of a text, not the text itself. The dialog is returned so that a caller can
// hold it weakly and avoid opening a second one; a null `whenClosed` means that nothing follows.
DialogUtil* tell(const std::string& message, const char* button, std::function<void()> whenClosed) {
    return screens().showWarningDialog(message, CFS(button), std::move(whenClosed), DIALOG_TYPE::ONE_BUTTON);
}

void grantChips(Event event) {
    const int64_t chips = bounded::amount(event, "G");
    user().ag = bounded::sum(user().ag, chips);
    // The purse has grown already, but the display follows only when the dialog is closed. The
    // amount is captured by value, because the event is only a reference and may be gone by then.
    tell(json::text(event, "message"), "txt_ok", [chips] { screens().updateMoney(chips); });
}

void takeStatus(Event event) {
    user().status = json::text(event, "status");
}

void answerStatus(Event event) {
    // An accepted status comes back in the same event, so takeStatus can read it from there.
    if (json::boolean(event, "result")) return takeStatus(event);
    screens().showConfirmDialog(json::text(event, "msg"));
}

void takeOwnName() {
    if (session().regAccount.empty() || session().regPassword.empty()) return;  // nobody has asked
    session().account = session().regAccount;
    session().password = session().regPassword;
    guest::keep(session().account, session().password);
}

// A guest has taken a name and a password of his own.
void answerRegistration(Event event) {
    if (json::boolean(event, "status")) {
        engine::store::set(REG_LOGIN_PLAY_NOW_MYANMAR, 2);
        // Done before the dialog opens, so the session and the kept sign-in hold the new name by
        // the time its button reconnects.
        takeOwnName();
        tell(json::text(event, "msg"), "txt_ok", [] { screens().reconnectGame(); });
    } else {
        screens().showConfirmDialog(json::text(event, "msg"));
    }
    screens().takeAnswer(Answer::account);
}

void takeBankBalance(Event event) {
    user().chipBank = bounded::amount(event, "chip");
    if (GameListView* const games = screens().gameListView) games->updateMoney(0);
}

// Serves 301 and 302 alike: the event gives the new totals of both purse and bank, so the
// direction of the move doesn't matter. A refusal returns before either is touched.
void moveBankChips(Event event) {
    screens().takeAnswer(Answer::account);
    if (!json::boolean(event, "status")) {
        return screens().showConfirmDialog(json::text(event, "msg"));
    }
    // Both totals are stored before any view is refreshed, so that none of them draws the old
    // amounts.
    user().ag = bounded::amount(event, "chipuser");
    user().chipBank = bounded::amount(event, "chipbank");
    const std::string purse = StringUtil::formatNumber(user().ag);
    if (GameListView* const games = screens().gameListView) {
        if (games->chipLabel) games->chipLabel->setText(purse);
        games->updateListBet();
        games->updateMoney(0);
    }
    if (auto* profile = ProfileView::getInstance()) profile->updateMoney();
    VUQSocketIO::getInstance()->emitUpdateInfo();
}

void showBankNotice(Event event) {
    if (json::member(event, "msg").IsNull()) return;
    static auto& notice = *new engine::Weak<DialogUtil>;  // one at a time, however it is closed
    // While one notice is open, the text of further ones is dropped, but the request below is
    // still sent for each.
    if (!notice) notice = tell(json::text(event, "msg"), "ok", nullptr);
    SocketSend::getInfoKet();
}

void takeTransfers(Event event) {
    auto& history = lists().listSendGiftHistory;
    history.clear();
    for (auto& row : rows(event)) {
        // Filled by position, and most members are texts, so two swapped lines would compile and
        // show the wrong column.
        history.push_back(std::make_shared<SendGiftHistory>(SendGiftHistory{
            json::text(row, "fromname"), json::text(row, "toname"), json::text(row, "fromDisplayname"),
            json::text(row, "toDisplayname"), json::text(row, "msg"), json::text(row, "timeday"),
            json::text(row, "timehour"), bounded::amount(row, "chip"), bounded::amount(row, "chipchange")}));
    }
    if (auto* popup = SendGift::getInstance()) popup->reloadSendGifttHistory();
}

// Takes two lists from one event, each limited by `rows` on its own. A list that is missing or
// malformed counts as empty, so the old entries go in any case. Players refer to their table by
// "tableid", which is why both are replaced together.
void takeSubRoom(Event event) {
    session().listTableSubRoom.clear();
    for (auto& table : rows(event, "tables")) {
        session().listTableSubRoom.push_back(
            {json::integer(table, "id"), bounded::amount(table, "mark"), bounded::amount(table, "minChip"),
             json::integer(table, "seated"), json::integer(table, "capacity"),
             json::boolean(table, "isLimitted")});
    }
    session().listPlayersSubRoom.clear();
    for (auto& player : rows(event, "players")) {
        session().listPlayersSubRoom.push_back(
            {json::integer(player, "pid"), json::text(player, "name"), bounded::amount(player, "chip"),
             json::integer(player, "vip"), json::integer(player, "avatar"), json::int64(player, "faceid"),
             json::integer(player, "tableid"), json::text(player, "status")});
    }
}

void answerTransfer(Event event) {
    if (json::boolean(event, "status")) {
        // Only a successful transfer carries over the new total, and it is stored before the bets
        // and the display are refreshed. The message is shown either way.
        user().ag = bounded::amount(event, "AG");
        if (GameListView* const games = screens().gameListView) games->updateListBet();
        screens().updateMoney(0);  // also in the profile that the transfer was opened from
    }
    screens().showConfirmDialog(json::text(event, "msg"));
}

void tellOfChipMail(Event) {
    SocketSend::getMails(12);
    // Stays set until takeChipMails finds no chip mails left and there is no promotion.
    config().isHaveGold = true;
    static auto& notice = *new engine::Weak<DialogUtil>;  // one at a time; the popup lists them all
    if (!notice) notice = tell(CFS("has_mail_show_gold"), "ok", [] { screens().addPopupFreeChip(); });
}

// Keyed by the number in "idevt". Two numbers may share a handler, as 301 and 302 do, if it needs
// no more than the event to do its work.
const std::map<int, void (*)(Event)> handlers = {
    {100, grantChips},      {200, takeStatus},    {201, answerStatus},   {202, answerRegistration},
    {300, takeBankBalance}, {301, moveBankChips}, {302, moveBankChips},  {304, showBankNotice},
    {500, takeTransfers},   {600, takeSubRoom},   {800, answerTransfer}, {801, tellOfChipMail},
};

}  // namespace
}  // namespace events

// The counterpart of `handle` for events with a number. An unknown number is ignored, as an
// unknown name is there.
void HandleServicePacket::handleId(Event event) {
    const auto handler = events::handlers.find(json::integer(event, "idevt"));
    if (handler != events::handlers.end()) handler->second(event);
}
