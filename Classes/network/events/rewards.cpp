// Free chips: what is waiting, and what was paid.
#include "core/ConfigLoader.h"
#include "core/JavaCall.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "network/events/events.h"
#include "popups/rewards/CountDown.h"
#include "popups/rewards/DailyBonus.h"
#include "popups/rewards/FreeChipView.h"
#include "table/view/GameView.h"
#include "tracking/VUQSocketIO.h"

namespace json = engine::json;

namespace events {
namespace {

// Ties a key of the event to the member that it fills, so takeRewards can read all these amounts
// in one loop. One more amount needs only one more row in the table.
struct Field {
    const char* key;
    int64_t PromotionInfo::*value;
};
constexpr Field fields[] = {
    {"P", &PromotionInfo::notEnoughMoney},
    {"A", &PromotionInfo::adminMoney},
    {"UV", &PromotionInfo::upVip},
    {"O", &PromotionInfo::online},
    {"V", &PromotionInfo::video},
    {"C", &PromotionInfo::c},
    {"VC", &PromotionInfo::vc},
    {"VM", &PromotionInfo::vm},
    {"OC", &PromotionInfo::oc},
    {"OM", &PromotionInfo::om},
    {"NV", &PromotionInfo::nv},
    {"NO", &PromotionInfo::no},
    {"NIV", &PromotionInfo::niv},
    {"InviteMark", &PromotionInfo::inviteMark},
};

// What a paid claim was for, by its kind "T". The first two go to the purse at once.
constexpr int64_t PromotionInfo::*claims[] = {
    &PromotionInfo::notEnoughMoney, &PromotionInfo::adminMoney, &PromotionInfo::upVip, &PromotionInfo::no,
    &PromotionInfo::video,          &PromotionInfo::c,
};
constexpr int mostOnlineRewards = 100;  // in a day
// Kinds of claim, on the same scale as the index into the claims above: 3 is the online reward
// there. The gift code's 6 lies just past their end, so it has no field of its own to set.
constexpr int onlineReward = 3, videoReward = 5, giftCode = 6;

void logRewards() {
    const auto show = [](const char* format, int64_t chips) {
        engine::trace("%s", engine::format(format, chips).c_str());
    };
    show("GCManager->promotionInfo->online %lld", rewards().online);
    show("GCManager->promotionInfo->adminMoney %lld", rewards().adminMoney);
    show("GCManager->promotionInfo->upVip %lld", rewards().upVip);
    show("GCManager->promotionInfo->notEnoughMoney %lld", rewards().notEnoughMoney);
    show("GCManager->promotionInfo->video %lld", rewards().video);
}

void takeRewards(Event event) {
    PromotionInfo& info = rewards();
    for (auto& [key, value] : fields) info.*value = bounded::amount(event, key);
    info.t = json::integer(event, "T");
    info.inviteNum = json::integer(event, "InviteNum");
    // An event without a policy keeps the previous one, and the count of what is left today is
    // then made with that.
    if (!json::member(event, "OnlinePolicy").IsNull()) {
        const json::Document policy = nested(event, "OnlinePolicy");
        info.onlinePolicy = {bounded::count(policy, "numberP", mostOnlineRewards),
                             bounded::ints(policy, "timeWaiting", mostOnlineRewards),
                             bounded::ints(policy, "chipBonus", mostOnlineRewards)};
    }
    logRewards();
    // Both flags get the same answer: whether at least one of these five amounts is above 0. The
    // other fields, such as "C" or "InviteMark", have no say in it.
    config().isHavePromotion = config().isHaveGold =
        info.adminMoney > 0 || info.online > 0 || info.upVip > 0 || info.notEnoughMoney > 0 || info.video > 0;
    // Stands before the return below, because this popup has to be refreshed even when there is no
    // game list.
    if (auto* popup = FreeChipView::getInstance()) popup->updateUIFreeChip();

    GameListView* const games = screens().gameListView;
    if (!games) return;
    games->updatePromotionInfo();
    games->updateDotRed(2);
    // With a numberP of 5, an oc of 4 leaves one more reward and an oc of 5 none. A numberP of 0
    // leaves none from the start, as 0 is not <= -1.
    const bool isLeftToday = info.oc <= info.onlinePolicy.numberP - 1;
    if (games->onlineRewardButton) games->onlineRewardButton->setEnabled(isLeftToday);
    // The label is only written when nothing is left. Otherwise it keeps its text.
    if (games->onlineRewardLabel && !isLeftToday) games->onlineRewardLabel->setText(CFS("txt_tomorrow"));
    games->setTimeGetMoney();
}

void offerOnlineReward(Event event) {
    rewards().online = bounded::amount(event, "G");
    rewards().no = bounded::amount(event, "NO");
    if (GameListView* const games = screens().gameListView) {
        if (games->onlineRewardLabel) {
            games->onlineRewardLabel->setText(StringUtil::formatNumber(rewards().online));
        }
        config().isHaveGold = true;
        games->updateDotRed(2);
    }
    // Swaps the running countdown for the button that collects the reward. Either part may be
    // null, so each is tested by itself.
    if (auto* popup = CountDown::getInstance()) {
        if (popup->receiveButton) popup->receiveButton->setVisible(true);
        if (popup->countdownPlate) popup->countdownPlate->setVisible(false);
    }
    if (auto* popup = FreeChipView::getInstance()) popup->updateUIFreeChip();
}

// Adds nothing to the balance itself. It only claims the chips, and asks for the state of the
// rewards after that, whether there were chips or not.
void rewardVideo(Event event) {
    const int64_t chips = bounded::amount(event, "G");
    if (chips > 0) SocketSend::sendPromotionGold(videoReward, chips);
    SocketSend::sendPromotionInfo();
}

void startVideo(Event event) {
    const int answer = json::integer(event, "V");
    if (answer == 1) JavaCall::showVideoAd();
    // 1 starts the video without a word, 0 and anything above 1 show the message, and a negative
    // answer does neither.
    if (answer > 1 || answer == 0) screens().showConfirmDialog(json::text(event, "Msg"));
}

void takeClaim(Event event) {
    const int64_t chips = bounded::amount(event, "G");
    const int kind = json::integer(event, "T");
    // Must be read before the balance changes, as the table is told the difference below. With
    // 1000 chips, a claim of kind 0 for 200 makes 1200 and tells the table 200. A claim of kind 4
    // leaves the balance alone and tells it 0.
    const int64_t before = user().ag;
    // The kind comes from the event and serves as an index, so anything outside 0 to 5 must be
    // stopped here or it would reach beyond the array.
    if (kind >= 0 && kind < static_cast<int>(std::size(claims))) rewards().*claims[kind] = chips;
    if (kind == 0 || kind == 1) user().ag = bounded::sum(user().ag, chips);
    // "TO" is read for the online reward only. Other claims leave t as it is.
    if (kind == onlineReward) rewards().t = json::integer(event, "TO");
    if (GameListView* const games = screens().gameListView) games->updateMoney(kind);
    BasePopup::updateAllMoney();
    if (screens().gameView) screens().updateMoney(user().ag - before);  // the seat came before this answer
    SocketSend::sendPromotionInfo();
    VUQSocketIO::getInstance()->emitUpdateInfo();
}

void takeDailyBonus(Event event) {
    user().pd = 0;
    // "AG" is what the bonus adds, not the new total: 1000 and 300 make 1300. The displays are
    // updated after this line so that they find the new balance.
    user().ag = bounded::sum(user().ag, bounded::amount(event, "AG"));
    screens().updateMoney(0);
    if (auto* popup = DailyBonus::getInstance()) popup->onBack();
    if (GameListView* const games = screens().gameListView) games->effectPromotionDay();
}

void answerGiftCode(Event event) {
    screens().showConfirmDialog(json::text(event, "Msg"));
    const int64_t chips = bounded::amount(event, "G");
    // A code that brings no chips ends here, with its message already shown.
    if (chips <= 0) return;
    // The chips are not added to the balance here: the code only leads to a claim, as a watched
    // video does.
    SocketSend::sendPromotionGold(giftCode, chips);
    SocketSend::sendUAG();
    screens().updateMoney(0);
}

}  // namespace

std::span<const Handler> rewardEvents() {
    // Ties the name of each event to its handler. A handler that has no row here is not reached
    // through this table.
    static constexpr Handler handlers[] = {
        {"promotion_info", takeRewards},  {"promotion_online", offerOnlineReward},
        {"promotion_video", rewardVideo}, {"promotion_video_start", startVideo},
        {"promotion", takeClaim},         {"dp", takeDailyBonus},
        {"GiftCode", answerGiftCode},
    };
    return handlers;
}

}  // namespace events
