// Chips and VIP levels, changes of name, password and face, and the ticker.
#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/store.h"
#include "lobby/RegisterView.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "network/avatarChange.h"
#include "network/events/events.h"
#include "network/guest.h"
#include "popups/social/SystemMessage.h"
#include "popups/social/profile/ProfileView.h"
#include "tracking/VUQSocketIO.h"
#include "ui/Avatar.h"
#include "ui/DialogUtil.h"

namespace json = engine::json;

namespace events {
namespace {

// Replaces the purse with the totals in the event, whereas reachFirstVipLevel adds to it. It draws
// nothing, so each caller has to refresh the screen or tell the tracker itself.
void takePurse(Event event) {
    user().ag = bounded::amount(event, "ag");
    user().vip = json::integer(event, "vip");
    user().vipPoint = json::integer(event, "vippoint");
    user().mVip = json::integer(event, "mvip");
    user().lq = bounded::amount(event, "lq");
}

void refreshPurse(Event event) {
    takePurse(event);
    screens().updateMoney(0);
    // A reference, so the reset below clears the setting itself. One request to skip covers one
    // "uag" event, and the next event asks for the confirmation again.
    bool& isSkipped = config().isSkipConfirmMoney;
    if (!isSkipped) screens().showConfirmEnoughMoney();
    isSkipped = false;
    VUQSocketIO::getInstance()->emitUpdateInfo();
}

void thankForPayment(Event event) {
    takePurse(event);
    user().vipPointMax = json::integer(event, "vippointMax");
    screens().showConfirmDialog(json::text(event, "msg"));
    VUQSocketIO::getInstance()->emitUpdateInfo();
}

// "AG" is a gain here, not a total: a purse of 500 with an "AG" of 200 becomes 700. The level is
// set to 1 without being read from the event.
void reachFirstVipLevel(Event event) {
    SocketSend::sendPromotionInfo();
    const int64_t chips = bounded::amount(event, "AG");
    user().ag = bounded::sum(user().ag, chips);
    user().vip = 1;
    screens().showConfirmDialog(CFS("archive_vip1"));
    screens().updateMoney(chips);
}

void receiveFromBank(Event event) {
    static auto& notice = *new engine::Weak<DialogUtil>;  // one at a time; it tells the sum
    static int64_t chips = 0;
    // The sum grows only while its dialog is open. Gifts of 100 and then 50 show 150 in the same
    // dialog; once that is closed the weak pointer is empty, and a later gift of 30 starts again
    // at 30.
    chips = bounded::sum(notice ? chips : 0, bounded::amount(event, "AG"));
    const std::string text = engine::format(CFS("nhan_ag_tu_ngan_hang"), StringUtil::formatNumber(chips));
    if (notice) {
        notice->setMessage(text);
    } else {
        screens().showConfirmDialog(text);
        // The dialog just opened is picked up as the last of the list, so nothing may open another
        // one between these two lines.
        notice = screens().listDialog.back();
    }
    // user().ag is left alone here. The total is stored when a "uag" event reaches refreshPurse.
    SocketSend::sendUAG();
}

void answerShare(Event event) {
    screens().showConfirmDialog(json::text(event, "Msg"));
    SocketSend::getMails(12);
}

// The wait ends whatever the answer is, and only an "error" of 1 means success. In answerFace the
// success code is 0, so the two checks can't be shared.
void answerPassword(Event event) {
    screens().takeAnswer(Answer::account);
    // After a refusal the new password stays: a second request may be on its way.
    if (json::integer(event, "error") != 1) return screens().showConfirmDialog(CFS("error_change_pass"));
    if (auto* profile = ProfileView::getInstance()) profile->removeNodeChange();
    screens().showConfirmDialog(CFS("change_pass_succes"));
    // Read and emptied in one step. A repeated success answer then finds nothing, returns on the
    // next line and can't overwrite the stored password with an empty one.
    const std::string password = std::exchange(session().newPassword, "");
    if (password.empty()) return;
    session().password = password;
    if (guest::isSignedIn()) guest::keep(guest::name(), password);
    // The session takes the new password in both cases, but "userPass" is left untouched when the
    // player came in through play-now.
    if (!session().isLoginPlayNow) engine::secrets::set("userPass", password);
}

void answerFace(Event event) {
    const int error = json::integer(event, "error");
    // Has to run for each answer, before the return for a refusal, because answers are matched to
    // requests by order alone. Going from face 3 to 5 and then to 7 queues 3 and 5. If the first
    // is refused, the 3 moves on to the second request, so a second refusal restores 3 and not the
    // refused 5.
    avatarChange::end(error == 0);
    if (error != 0) {
        return screens().showConfirmDialog(CFS(error == 1 ? "not_support_facebook_ava" : "avatar_used"));
    }
    // The first answer is to the face that the login chose by itself.
    bool& isByItself = config().isRandomAvatar;
    if (!isByItself) screens().showConfirmDialog(CFS("success_change_ava"));
    isByItself = false;
    // An acceptance changes no number, since avatarChange::begin has already put the new face in
    // user().avatarId. What remains is to rebuild the pictures on whichever views are open.
    const auto* const profile = ProfileView::getInstance();
    if (profile && profile->avatar) screens().buildMyAvatar(profile->avatar);
    const GameListView* const games = screens().gameListView;
    if (games && games->avatarNode) screens().buildMyAvatar(games->avatarNode);
}

// An empty name ends the wait and changes nothing else. For a guest the account and the kept
// sign-in have to follow the name.
void answerName(Event event) {
    screens().takeAnswer(Answer::account);
    const std::string name = json::text(event, "U");
    if (name.empty()) return;
    if (guest::isSignedIn()) {
        session().account = name;
        // Name and password are kept as a pair, so the old password is read back and stored again
        // under the new name.
        guest::keep(name, guest::password());
    }
    user().name = name;
    GameListView* const games = screens().gameListView;
    if (games && games->nameLabel) games->nameLabel->setText(name);
    if (auto* profile = ProfileView::getInstance()) {
        user().usernameLQ = name;
        profile->showNewName(name);
    }
    if (auto* popup = RegisterView::getInstance()) popup->onBack();
    // The reconnect runs from the button and not here, so until it is pressed the player sees the
    // labels set above.
    screens().showWarningDialog(
        CFS("change_name_success"), CFS("txt_ok"), [] { screens().reconnectGame(); }, DIALOG_TYPE::ONE_BUTTON,
        "", nullptr, "", nullptr, 0);
}

void showInTicker(Event event) {
    const std::string text = json::text(event, "data");
    if (text.empty()) return;
    engine::trace("on handle sv1 ok");
    SystemMessage::getInstance()->addNoti(text);
}

// Besides running once like the text of showInTicker, this one is also stored as the standing
// text, where a later one replaces it. It is read from "Cmd", not from "data".
void pinToTicker(Event event) {
    const std::string text = json::text(event, "Cmd");
    if (text.empty()) return;
    SystemMessage::getInstance()->standingText = text;
    SystemMessage::getInstance()->addNoti(text);
}

}  // namespace

// The table is static because the span only points at it and has to stay valid after the return.
// Names are compared exactly, including case, and "31" is a text like the others.
std::span<const Handler> accountEvents() {
    static constexpr Handler handlers[] = {
        {"uag", refreshPurse},         {"payment_success", thankForPayment},
        {"uvip", reachFirstVipLevel},  {"31", receiveFromBank},
        {"shareImageFb", answerShare}, {"changepass", answerPassword},
        {"changea", answerFace},       {"RUF", answerName},
        {"salert", showInTicker},      {"SAON", pinToTicker},
    };
    return handlers;
}

}  // namespace events
