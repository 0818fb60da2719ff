// How a hand shows that it has 21, a blackjack, or too much.
#include <algorithm>

#include "games/blackjack/BlackJackGameView.h"
#include "games/blackjack/layout.h"
#include "table/Player.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float goldFrameScale = 1.1f, celebrationSeconds = 3;

}  // namespace

// Does nothing for an empty hand. markIfTwentyOne calls this from a timer, and the hand may have
// left the table by then.
void BlackJackGameView::markTwentyOne(const Hand& hand) {
    if (!hand) return;
    hand.box->showAnimWow();
    hand.box->setBadge(IMG_GAME_BLACKJACK_BOX_BLACKJACK_PNG);
    hand.box->splitStr();
    addCardVang(*hand.cards);
}

// Takes a hand that exists: unlike the other marks it doesn't check, so the caller must.
void BlackJackGameView::markBlackJack(const Hand& hand) {
    hand.box->showAnimBlackJack();
    hand.box->setBadge(IMG_GAME_BLACKJACK_BOX_BLACKJACK_PRO_PNG);
    hand.box->splitStr();
    addCardVang(*hand.cards);
}

void BlackJackGameView::markBust(const Hand& hand) {
    if (!hand) return;
    hand.box->showAnimBust();
    hand.box->setBadge(IMG_GAME_BLACKJACK_BOX_BUST_PNG);
    // A hand that goes over loses its gold frames before its cards turn dark.
    removeCardVang(*hand.cards);
    for (auto& card : *hand.cards) card->setDark(true);
    // A Hand carries no index, so the address of its card list tells which it is: the player's own
    // list is hand 0, any other is the split hand, 1. Without a player no chips are collected.
    if (hand.player) thuChip(hand.player, hand.cards == &hand.player->cards ? 0 : 1);
}

// 21 is marked as such, 22 and more as a bust, and a lower total gets no mark.
void BlackJackGameView::markTotal(const Hand& hand, int total) {
    if (total == blackjack::bestTotal) markTwentyOne(hand);
    if (total > blackjack::bestTotal) markBust(hand);
}

void BlackJackGameView::showAnimBlackJack() {
    showAnimation(ANIMATION_BLACKJACK_BLACKJ_SKELETON_JSON, "animation", ui::at(0.5f, 0.5f),
                  blackjack::celebrationZ, celebrationSeconds);
}

// Old frames go first, so that marking a hand twice still leaves one frame on each card.
void BlackJackGameView::addCardVang(const CardList& cards) {
    removeCardVang(cards);
    for (auto& card : cards) {
        const auto frame = loopingAnimation(ANIMATION_BLACKJACK_EFFECT_SKELETON_JSON);
        frame->setScale(goldFrameScale);
        card->add(frame, card->centre(), 1);
        cardEffects.push_back(frame);
    }
}

void BlackJackGameView::removeCardVang(const CardList& cards) {
    // Also drops entries whose frame has gone in the meantime, whichever hand they belonged to.
    // Frames on other hands' cards stay in the list.
    std::erase_if(cardEffects, [&](const Weak<Node>& effect) {
        if (!effect) return true;
        if (std::ranges::none_of(cards, [&](auto& card) { return card.get() == effect->parent(); }))
            return false;
        effect->remove();
        return true;
    });
}
