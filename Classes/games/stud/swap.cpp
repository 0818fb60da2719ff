// The third to fifth cards. With the fourth, each player may exchange it for his closed card: I get mine
// first, and of the others only the card that they have left open.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/log.h"
#include "games/stud/NodeBet.h"
#include "games/stud/ShowView.h"
#include "games/stud/layout.h"
#include "network/Socket.h"
#include "network/SocketSend.h"
#include "network/roundClock.h"
#include "table/Player.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;
using namespace stud;

namespace {

constexpr int secondsToSwap = 8;
constexpr float swapTimeEnd = 7.8f, swapTimeEndIfFolded = 4, finalCardDelay = 2.8f, swapButtonsDelay = 0.85f;

constexpr Size swapPanelSize{400, 84};  // between the pot and the arrows over my cards
constexpr Point swapPanelFromPot{0, -76};
constexpr float swapClockWidth = 96, swapTextMargin = 20;
constexpr Color swapPanelColor{20, 22, 58};
constexpr float swapButtonWidth = 200 / 1280.f, swapButtonY = 43, swapButtonGap = 10;
constexpr Point firstArrow{-32, 110}, fourthArrow{20, 110};  // from the middle of their cards
constexpr int firstArrowTag = 101, fourthArrowTag = 102;

Ref<Sprite> makeArrow(int tag) {
    const auto arrow = Sprite::create(IMG_GAME_SHOW_NARROW_PNG);
    arrow->setTag(tag);
    arrow->setScale(0.8f * narrowing());
    arrow->run(forever(sequence(moveBy(0.4f, {0, -8}), moveBy(0.4f, {0, 8}))));
    return arrow;
}

// swappedCard is an index, 3, and so also the number of cards held just before the fourth is
// dealt.
bool awaitsFourthCard(const Player* player) {
    return !player->folded && player->cards.size() == swappedCard;
}

}  // namespace

// Each message brings one card for one player. It is dealt openly, starts or joins the swap time
// as a fourth card, or gives the face of a fourth card that already lies there blank.
void ShowView::addCard(const std::string& name, int code) {
    beginIfWatching();
    Player* const player = seatedPlayer(name);
    if (!player) return;
    updateShowCard();  // events that have waited come without a frame between them
    // Whoever has folded or is all in has no more moves to make, so his mark stays over the new
    // street.
    if (!player->folded && player->money > 0) setState(Move::none, seatNumber(player));
    turnSteps->cancel();
    totalPot = allBets();
    for (Player* const each : seatedPlayers()) {
        each->endTurn();
        collectChips(each);
    }

    if (stateGame == VIEWING) {
        trace("on view and add card");
        return dealCard(player, code, true);
    }
    if (player->cards.size() == swappedCard) return addFourthCard(player, code);
    // If a blank fourth card lies before him, this code belongs to it and must not be dealt as
    // another card. The flag is taken down at once, so his next message deals his fifth.
    if (!std::exchange(player->hiddenCardPending, false)) return dealCard(player, code, true);

    showFinalCard(player, code);
    const auto dealt = std::ranges::count_if(listPlayer, [](auto& each) { return !each->cards.empty(); });
    // The 1 stands for me, since my own card never counts as pending. With three players holding
    // cards, the second final card gives 2 + 1 >= 3 and ends the swap time; otherwise the timer
    // does.
    if (++countFinishSwap + 1 >= size_t(dealt)) endSwapTime();
}

void ShowView::addFourthCard(Player* player, int code) {
    const bool hasMineCome = amInHand() && me->cards.size() > swappedCard;
    if (hasMineCome) return dealCard(player, code, true);  // I came back during the swap time
    // Only the first fourth card opens the swap time. It must open before any card is dealt below,
    // because awaitsFourthCard is no longer true of a player with four.
    if (!std::exchange(isSwapStarted, true)) beginSwapTime();

    if (player == me) {
        dealCard(me, code, true);
        for (Player* const other : seatedPlayers()) {
            if (other == me || !awaitsFourthCard(other)) continue;
            // The others get a blank card with code 0 beside mine; its face comes with their own
            // message, through hiddenCardPending.
            dealCard(other, 0, true);
            other->hiddenCardPending = true;
        }
        if (amInHand()) offerSwap(code);
    } else if (!amInHand()) {
        dealCard(player, 0, true);
        player->cards.back()->run(after(finalCardDelay, [this, name = player->name, code] {
            if (Player* const holder = seatedPlayer(name)) showFinalCard(holder, code);
        }));
    }
}

void ShowView::showFinalCard(Player* player, int code) {
    const size_t seat = seatNumber(player);
    trace("index finish swap: %zu", seat);
    if (player->cards.size() > swappedCard) player->cards[swappedCard]->setTextureWithCode(code);
    // My seat has no swap status, so the list starts with seat 1 and every index is one lower.
    if (seat > 0) listAnimSwap[seat - 1]->play("ready", true);
}

// --- The swap time

void ShowView::beginSwapTime() {
    for (size_t seat = 1; seat < seatCount; ++seat) {
        listAnimSwap[seat - 1]->play("waiting", true);
        listAnimSwap[seat - 1]->setVisible(seats[seat] && awaitsFourthCard(seats[seat]));
    }
    const auto panel = ui::plate(IMG_GAME_BUBBLE_CHAT_PNG, swapPanelSize);
    panel->setColor(swapPanelColor);
    panel->setScale(narrowing());
    nodeSwap->add(panel, fromPot(swapPanelFromPot));
    // The text gets 400 - 96 - 20 = 284, and longer lines are fitted into it.
    const float textWidth = swapPanelSize.width - swapClockWidth - swapTextMargin;
    const auto addLine = [&](const char* key, float size, Color color, float height) {
        const auto line = ui::label(CFS(key), size, color);
        ui::fit(line, textWidth);
        panel->add(line, {swapTextMargin + textWidth / 2, height * swapPanelSize.height});
    };
    // With a hint below, the line moves up to 0.74 of the height; for someone without a choice it
    // stands alone in the middle.
    addLine("show_swap_time", 26, colors::white, amInHand() ? 0.74f : 0.5f);
    if (amInHand()) addLine("show_swap_hint", 21, ui::gold, 0.27f);
    const auto clock = clockDigits(44, colors::yellow);
    panel->add(clock, {swapPanelSize.width - swapClockWidth / 2 - 4, swapPanelSize.height / 2});
    lbTimeSwap = clock;

    lbTableInfo->setVisible(false);
    timeSwap->start(roundClock::secondsLeft(secondsToSwap), [this](int left) { updateTimeSwap(left); });
    // Someone who only looks on sees the final cards after 2.8 seconds, so his swap time closes at
    // 4; a player in the hand has until 7.8.
    swapSteps->at(roundClock::exactlyLeft(amInHand() ? swapTimeEnd : swapTimeEndIfFolded),
                  [this] { endSwapTime(); });
}

void ShowView::updateTimeSwap(int seconds) {
    if (lbTimeSwap) lbTimeSwap->setText(format("%02d", seconds));
}

// Reached from the timer, from the last final card and from finishGame, so it must bear being
// called twice. isSwapStarted is left alone: a late fourth card must not open the panel again in
// the same hand.
void ShowView::endSwapTime() {
    swapSteps->cancel();
    closeSwapOffer();
    countFinishSwap = 0;
    lbTableInfo->setVisible(true);
    for (auto& status : listAnimSwap) status->setVisible(false);
}

// --- My choice

void ShowView::offerSwap(int code) {
    // The betting buttons make way for the two choices.
    nodeBet->setVisibleAllButtonBet(false);
    const float width = ui::at(swapButtonWidth, 0).x;
    const auto addButton = [&](const char* picture, const char* key, int fromRight, Widget::Click click) {
        const auto button = ui::textButton(picture, CFS(key), {width, 0}, nullptr);
        button->onClick(std::move(click));
        button->setVisible(false);
        button->run(after(swapButtonsDelay, show()));
        // Counted from the right edge: on a screen 1280 wide the buttons are 200 wide, and their
        // right edges lie at 1275 for number 0 and at 1065 for number 1.
        const float right = screenSize().width - 5 - float(fromRight) * (width + swapButtonGap);
        nodeSwap->add(button, {right - width / 2, swapButtonY});
        return button;
    };
    btnSwap = addButton(IMG_POPUP_BASE_BTN_GREEN_PNG, "show_swap", 1, [this, code](Node*) {
        ui::clicked("ClickSwapCard_%s", SOUNDS_SHOW_SWAP_MP3);
        // The exchange comes before the closing, which removes the very button whose click is
        // running.
        soldSwapCard(code);
        closeSwapOffer();
    });
    btnKeep = addButton(IMG_POPUP_BASE_BTN_ORANGE_PNG, "show_lb_cancel", 0, [this](Node*) {
        ui::clicked("ClickNotSwapCard_%s");
        // Keeping the card is told to the server as well; the cards themselves don't change.
        SocketSend::sendSwapRequestShow("false");
        closeSwapOffer();
        trace("on click cancel swap between card 1-4");
    });
    nodeSwap->add(makeArrow(firstArrowTag), cardPlace(me, 0) + firstArrow * narrowing());
    nodeSwap->add(makeArrow(fourthArrowTag), cardPlace(me, swappedCard) + fourthArrow * narrowing());
}

// Takes away the whole panel with its clock, not just my buttons and arrows. The statuses of the
// others stay until endSwapTime.
void ShowView::closeSwapOffer() {
    timeSwap->stop();
    nodeSwap->removeAll();
}

// A card has its code from the moment it is dealt, so it needn't have landed. Without a link the server would
// not hear of the exchange.
void ShowView::soldSwapCard(int code) {
    if (!me || me->cards.size() != swappedCard + 1 || me->cards.back()->code != code) return;
    if (!Socket::getInstance()->connected) return;
    // The parameter keeps the fourth card's code, so nothing is lost here: with 12 closed and 30
    // fourth, the fourth takes 12 and then the closed one takes 30.
    me->cards.back()->setTextureWithCode(me->cards.front()->code);
    me->cards.front()->setTextureWithCode(code);
    SocketSend::sendSwapRequestShow("true");
    trace("on click swap between card 1-4");
}
