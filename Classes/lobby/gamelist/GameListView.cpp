/*
 * Shows the game list screen and keeps its purse, badges, timed reward and banners in step with
 * the shared user(), rewards(), config() and screens() state. init() builds the strip and both
 * bars first, because onGameList() and the later updates work on those nodes. The timed reward
 * runs in a circle: setTimeGetMoney() starts a one-second tick or asks the server, onGift()
 * claims, and updateMoney(3) books the payment and starts again. Click handlers also serve calls
 * from code, where a null sender means that nobody tapped.
 */
#include "lobby/gamelist/GameListView.h"

#include "core/ConfigLoader.h"
#include "core/LoadingConfig.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/V2Utils.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/log.h"
#include "engine/store.h"
#include "lobby/LobbyView.h"
#include "lobby/RegisterView.h"
#include "network/SocketSend.h"
#include "table/view/GameView.h"
#include "tracking/VUQSocketIO.h"
#include "tracking/banners/BannerViewManager.h"
#include "ui/Avatar.h"
#include "ui/layers.h"
#include "ui/manager/notifications.h"
#include "ui/manager/popups.h"
#include "ui/widgets.h"

namespace store = engine::store;

namespace {

// oc at or above the day's number ends the timed rewards: 5 of 5 is over, 4 of 5 is not. A policy
// of 0 counts as over from the start.
bool isOverForToday() {
    return rewards().oc >= rewards().onlinePolicy.numberP;
}

// Stopping the running actions first keeps two pulses from pulling at the scale together. Both
// steps scale to fixed values, so an interrupted pulse still ends at 1.
void pulse(engine::Label* label) {
    label->stopActions();
    label->run(engine::sequence(engine::scaleTo(0.3f, 1.15f), engine::scaleTo(0.3f, 1)));
}

// A count of 9 reads "9" at full size, while 10 and above read "9+", shrunk to 0.85 to fit. At 0
// the badge is hidden. Either node may be absent, and then nothing happens.
void showCount(engine::Node* badge, engine::Label* label, int count) {
    if (!badge || !label) return;
    badge->setVisible(count >= 1);
    label->setText(count < 10 ? std::to_string(count) : "9+");
    label->setScale(count < 10 ? 1 : 0.85f);
}

// The report goes out with or without a sender; only the sound depends on a real tap.
void heard(engine::Node* sender, const char* report, const char* category = "behavior") {
    ui::clicked(report, sender ? SOUNDS_CLICK_FEATURE_MP3 : nullptr, category);
}

}  // namespace

engine::Ref<GameListView> GameListView::create() {
    return engine::make<GameListView>();
}

bool GameListView::init() {
    Layer::init();
    session().setCurView(views::gameList);
    engine::trace("The game list is open");
    const engine::Size screen = engine::screenSize();
    const auto background = ui::plate(IMG_GAMELIST_BG_JPG, screen);
    background->setInsets(0, 0, 0, 0);
    add(background, screen.centre(), -1);
    const auto holder = engine::Node::create();
    add(holder);
    lobbyHolder = holder;

    // The strip, the bars and lobbyHolder have to exist before onGameList(), which switches
    // between holder and strip and then runs updateUIWithConfig() on the buttons.
    initListGame();
    initTopBotUI();
    onGameList();
    screens().getDataTopGamer();
    if (session().isReconnected && !screens().listBannerViewFull.empty()) checkBtnBanner();
    run(engine::after(1, [this] { greet(); }));

    SoundManager::loadSetting();
    SoundManager::isMusicTurnOn() ? SoundManager::setTurnOnMusic(false) : SoundManager::setTurnOffMusic();
    return true;
}

void GameListView::initListGame() {
    const auto strip = NodeGameList::create();
    // Without a delegate an icon drops its taps. With it they arrive in onGameItemClick() of this
    // view.
    for (auto& item : strip->listGameItem) item->setDelegate(this);
    add(strip);
    gameStrip = strip;
}

void GameListView::initTopBotUI() {
    initTopGameList();
    initBotGameList();
}

// --- Greeting

// Whoever comes back to a running round is greeted when he leaves the table.
void GameListView::greet() {
    // While a table is open this tries again every second, so the popups below don't cover a
    // running round.
    if (screens().gameView) {
        run(engine::after(1, [this] { greet(); }));
        return;
    }
    hasGreeted = true;
    // The daily bonus needs both a positive pd and a list to show; otherwise the mail notice takes
    // its turn.
    const bool hasDailyBonus = user().pd > 0 && !user().listDP.empty();
    hasDailyBonus ? screens().addPopupDailyBonus() : screens().showDialogNotiMail();
    askForName();

    // The click is copied before it is forgotten, as both popup checks below still need it.
    // Clearing it, and exchanging the flags for false, makes each request open its popup once.
    const int clicked = screens().idClickNotification;
    forgetNotificationClick();
    // Exchanged outside the condition, so the flag is cleared even when the notification click
    // alone would open the popup.
    const bool wantsChips = std::exchange(screens().isShowFreeChip, false);
    if (clicked == 1 || wantsChips) screens().addPopupFreeChip();
    if (config().ismaqt && (clicked == 2 || screens().isShowGiftCode)) {
        // If a click and a request for the gift code come together, the pending code wins over the
        // stored one.
        const bool isAsked = std::exchange(screens().isShowGiftCode, false);
        screens().addPopupGiftCode(isAsked ? screens().pendingGiftCode : store::getText("giftcodenoti"));
    }
    updateDotRed(1);
}

// Guests still have the name that the game gave them. The offer waits until nothing else is open.
void GameListView::askForName() {
    // The name is put in upper case first, so "te.123" counts as a given name too, and the mark
    // may stand anywhere in it.
    const bool hasGivenName = StringUtil::upperStr(user().name).find("TE.") != std::string::npos;
    // Ends the chain of retries for good: a vip level that rises later isn't noticed until
    // askForName() is called anew.
    if (!hasGivenName || user().vip < config().vip_rename) return;
    if (!isAnythingOpen() && !screens().gameView) return offerOwnName();
    run(engine::after(1, [this] { askForName(); }));
}

// --- What the server and the configuration change

void GameListView::updateUIWithConfig() {
    giftCodeButton->setVisible(config().ismaqt);
    cashOutButton->setVisible(config().is_dt);
    missionButton->setVisible(config().is_mission);
    sendGiftButton->setVisible(config().ketT);
    // The logo fills in for the cash-out button, so exactly one of the two is visible.
    logoSprite->setVisible(!cashOutButton->isVisible());
    supportButton->setNormal(config().is_bl_fb ? IMG_GAMELIST_BTN_MESSENGER_PNG
                                               : IMG_GAMELIST_BTN_SUPPORT_PNG);
    // Runs after the visibility changes above, so that the layout works with the new state.
    arrangeTopBar();
}

void GameListView::updateStateGameItems() {
    if (gameStrip) gameStrip->updateStateGameItems();
}

// The mail badge adds two sources: 4 unread from players and a countMail of 7 make 11, shown as
// "9+". The free chip animation is refreshed whatever the kind.
void GameListView::updateDotRed(int kind) {
    if (kind == 0 || kind == 1)
        showCount(mailBadge, mailBadgeLabel, screens().unreadPlayerMail + user().countMail);
    if (kind == 2) showCount(chatBadge, chatBadgeLabel, screens().worldChatCount);
    if (freeChipSkeleton) freeChipSkeleton->play(config().isHaveGold ? "run" : "stay", true);
}

// Kind 3 books the timed reward at once, but the chip label follows only when the rain ends. Kinds
// 0 and 1 show the chips with a pulse, kinds outside 0 to 5 without one, and 2, 4 and 5 leave the
// label alone. The vip label, the lobby and the tracking are updated in all these cases, except
// for a kind 3 that pays less than 1.
void GameListView::updateMoney(int kind) {
    engine::trace("typeUpdate = %d", kind);
    constexpr int timedReward = 3;
    if (kind == timedReward && rewards().online < 1) return;
    if (kind == timedReward) {
        setTimeGetMoney();
        user().ag = bounded::sum(user().ag, rewards().online);
        // onGift() disabled the button when the claim went out; the payment opens it for the next
        // round.
        if (onlineRewardButton) onlineRewardButton->setEnabled(true);
        rainChips();
    } else if (kind < 2 || kind > 5) {
        showChips();
        if (kind == 0 || kind == 1) pulse(chipLabel);
    }
    vipLabel->setText(std::to_string(user().vip));
    if (LobbyView* const lobby = screens().lobbyView) lobby->updateMoney();
    VUQSocketIO::getInstance()->emitUpdateInfo();
}

void GameListView::rainChips() {
    const auto rain = engine::Skeleton::create(ANIMATION_BAUCUA_CHIPFALLING_CHIP_FALLING_JSON,
                                               ANIMATION_BAUCUA_CHIPFALLING_CHIP_FALLING_ATLAS);
    rain->setScale(0.9f);
    rain->play("animation", false);
    add(rain, ui::at(0.5f, 0.5f) - engine::Point{0, 30}, layers::top);
    // The new balance appears after three seconds of falling chips, though user().ag has it
    // already. The node removes itself last, since its own action carries the label update.
    rain->run(engine::sequence(
        engine::wait(3),
        [this] {
            showChips();
            pulse(chipLabel);
        },
        engine::removeSelf()));
}

void GameListView::effectPromotionDay() {
    SoundManager::playSFX(SOUNDS_CHIP_LOBBY_MP3, false);
    const auto bonus =
        engine::Skeleton::create(ANIMATION_DAILY_ANIM_LOGIN_JSON, ANIMATION_DAILY_ANIM_LOGIN_ATLAS);
    bonus->play("animation", true);
    add(bonus, ui::at(0.5f, 0.25f), layers::top);
    // The animation loops and has no end of its own, so the timer takes it away.
    bonus->run(engine::sequence(engine::wait(2), engine::removeSelf()));
}

// --- The timed reward

void GameListView::updatePromotionInfo() {
    setTimeGetMoney();
}

// With t above 0 it counts down. At 0 the "notice" animation invites a tap, and the server is
// asked for the reward if no is positive and online isn't negative.
void GameListView::setTimeGetMoney() {
    countdownRunning = rewards().t > 0;
    onlineRewardSkeleton->play(countdownRunning ? "none" : "notice", true);
    if (countdownRunning) {
        // On a day that is over the label is left alone here; the first tick writes the text for
        // tomorrow.
        if (!isOverForToday()) onlineRewardLabel->setText(StringUtil::intToTimerHourString(rewards().t));
        every(1, "countDownTime", [this](float) { countDownTime(); });
    } else if (rewards().no > 0 && rewards().online >= 0) {
        SocketSend::sendPromotinOline();
    }
}

void GameListView::countDownTime() {
    // A reference, so the countdown lives in rewards().t itself. From 2 the ticks show 1, then 0,
    // and the third asks the server for new promotion data and stops.
    int& left = rewards().t;
    if (left <= 0) {
        SocketSend::sendPromotionInfo();
        stopTick("countDownTime");
        return;
    }
    --left;
    onlineRewardLabel->setText(isOverForToday() ? CFS("txt_tomorrow")
                                                : StringUtil::intToTimerHourString(left));
}

void GameListView::onGift(engine::Node* sender) {
    ui::clicked("ClickShowGift_%s", !sender            ? nullptr
                                    : countdownRunning ? SOUNDS_CLICK_FEATURE_MP3
                                                       : SOUNDS_CHIP_ONLINE_MP3);
    // During the countdown a tap explains the wait instead of claiming, and a policy of 0 leaves
    // nothing to explain.
    if (countdownRunning) {
        if (rewards().onlinePolicy.numberP != 0) screens().addPopupCountDown();
        return;
    }
    // Called without a sender, because the sound for this tap has been played above. The button
    // then stays disabled, so a second tap can't claim again before the payment arrives.
    onMoneyOnline();
    onlineRewardButton->setEnabled(false);
}

void GameListView::onMoneyOnline(engine::Node* sender) {
    heard(sender, "ClickShowFreeChip_%s");
    if (rewards().online > 0) SocketSend::sendPromotionGold(3, rewards().online);
}

// --- Banners

void GameListView::checkBtnBanner() {
    // Each call ends its own tick and starts a new one only while the banners aren't ready, so the
    // polling stops by itself. With no banner data it stops at once and leaves the button as it
    // is.
    stopTick("checkBtnBanner");
    if (config().listBannerManagerData.empty()) return;
    if (!screens().areBannersFullReady())
        return every(1, "checkBtnBanner", [this](float) { checkBtnBanner(); });
    bannerButton->setVisible(!screens().listBannerViewFull.empty());
}

void GameListView::openBanners() {
    if (config().isBannerManagerOpen) return;
    screens().isShowBanner = screens().isShowBannerFull = true;
    const auto carousel = BannerViewManager::create();
    carousel->setTag(layers::bannerTag);
    // Added to the scene and not to this layer, so its depth is layers::news among the scene's
    // children.
    engine::scene()->add(carousel, layers::news);
}

// --- Clicks

void GameListView::onAddGold(engine::Node* sender) {
    heard(sender, "ClickShop_%s", "test");
    // The wait is set up before the request goes out, so that the answer finds it in place.
    screens().waitFor(Answer::shop, false, 10);
    LoadingConfig::getInstance()->loadConfig_PM(config().infoChip);
}

void GameListView::onDt(engine::Node* sender) {
    ui::clicked("", sender ? SOUNDS_CLICK_MP3 : nullptr);
    screens().waitFor(Answer::cashOut, false, 10);
    LoadingConfig::getInstance()->loadConfig_DT(config().infoDT);
}

void GameListView::onClickAvata(engine::Node* sender) {
    heard(sender, "ClickShowProfile_%s");
    screens().addRunningPopup(POPUP_TYPE::PROFILE);
}

void GameListView::onSetting(engine::Node* sender) {
    heard(sender, "ClickShowSetting_%s");
    screens().addRunningPopup(POPUP_TYPE::SETTING);
}

void GameListView::onFeedBack(engine::Node* sender) {
    heard(sender, "ClickShowFeedback_%s");
    screens().addRunningPopup(POPUP_TYPE::FEEDBACK);
}

void GameListView::onFanpage(engine::Node* sender) {
    heard(sender, "ClickShowFanpage_%s");
    V2Utils::onFacebookFanpage();
}

void GameListView::onRankNew(engine::Node*) {
    ui::clicked("ClickShowRankGame_%s", SOUNDS_CLICK_FEATURE_MP3);
    screens().addRunningPopup(POPUP_TYPE::RANK_GAME);
}

void GameListView::onRank(engine::Node* sender) {
    heard(sender, "ClickShowRankGame_%s");
    screens().addRunningPopup(POPUP_TYPE::RANK);
}

void GameListView::onMail(engine::Node* sender) {
    heard(sender, "ClickShowMail_%s");
    // Goes straight to popup 1 when only player mail is unread: 3 from players and a countMail of
    // 0. With 3 and 2, or with none at all, the general mail popup opens.
    if (screens().unreadPlayerMail >= 1 && user().countMail == 0) {
        screens().addPopupMail(1);
    } else {
        screens().addRunningPopup(POPUP_TYPE::MAIL);
    }
}

void GameListView::onChat(engine::Node* sender) {
    heard(sender, "ClickShowChatWorld_%s");
    screens().addPopupChatWorld();
    chatBadge->setVisible(false);
    // Without this reset the next updateDotRed(2) would bring the badge back with messages that
    // were already seen.
    screens().worldChatCount = 0;
}

void GameListView::onTop(engine::Node* sender) {
    heard(sender, "ClickShowTopGame_%s");
    screens().addRunningPopup(POPUP_TYPE::TOP);
}

void GameListView::onSendGift(engine::Node* sender) {
    engine::trace("%s", config().url_rule.c_str());
    heard(sender, "ClickSendGift_%s");
    screens().addRunningPopup(POPUP_TYPE::SEND_GIFT);
}

void GameListView::onFreeChip(engine::Node* sender) {
    heard(sender, "ClickShowFreeChip_%s");
    screens().addPopupFreeChip();
}

void GameListView::onGiftCode(engine::Node* sender) {
    heard(sender, "ClickShowGiftCode_%s");
    screens().addPopupGiftCode("");
}

void GameListView::onMission(engine::Node* sender) {
    heard(sender, "ClickShowMission_%s");
    screens().addPopupMission();
}

void GameListView::onMessenger(engine::Node* sender) {
    heard(sender, "ClickShowMessageFacebook_%s");
    if (sender) sender->rest(ui::glance);  // a double tap opens one page
    // The same flag picks the button's picture in updateUIWithConfig(), so picture and destination
    // agree.
    if (config().is_bl_fb) {
        V2Utils::openMessageFacebookSupport();
    } else {
        screens().addPopupFeedback();
    }
}
