// What all phases of a round share: who holds cards, where they lie, and the marks at the seats.
#include "games/maubinh/BinhGameView.h"

#include <algorithm>

#include "core/managers.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "ui/widgets.h"

using namespace engine;
using namespace maubinh;

void BinhGameView::showRule() {
    screens().addPopupBinhRule();
}

// Brings the table back to the state between rounds. The base does its part first, then the clock,
// the panel and everything that the showdown left visible are put away.
void BinhGameView::resetRound() {
    GameView::resetRound();
    stopCountDown();
    showPanel(false);
    hideSeatMarks();
    for (Node* const node :
         std::initializer_list<Node*>{rearrangeButton, pointsPanel, startAnimation, compareAnimation}) {
        node->setVisible(false);
    }
    for (const Row row : allRows) {
        // The label's parent is hidden, and the label with it.
        nodesOf(row).pointLabel->parent()->setVisible(false);
        rowCheckIcons[row]->setPicture(packResourcePath(IMG_GAME_MAUBINH_ICON_V_PNG));
    }
}

// The result holds references to the view's own fields, so what a caller assigns through it lands
// in the view. Any row but the front and the middle one is taken as the back.
BinhGameView::RowNodes BinhGameView::nodesOf(Row row) {
    if (row == FRONT) return {frontRankLabel, frontPointLabel, frontFlash, seatFrontRankSprites};
    if (row == MIDDLE) return {middleRankLabel, middlePointLabel, middleFlash, seatMiddleRankSprites};
    return {backRankLabel, backPointLabel, backFlash, seatBackRankSprites};
}

// --- Seats

BinhGameView::Players BinhGameView::playersWithCards() const {
    // Works on a copy of the list; listPlayer keeps everybody.
    Players players = listPlayer;
    std::erase_if(players, [](auto& player) { return player->cards.empty(); });
    return players;
}

bool BinhGameView::isMyRound() const {
    return stateGame == PLAYING && !hasResult && me && !me->cards.empty();
}

// Round the table from me. Who only watches a full table gets no seat.
BinhGameView::Players BinhGameView::seatedPlayers() const {
    Players players = listPlayer;
    // Runs backwards, so that erasing a player doesn't move those still to be looked at, and stops
    // as soon as the rest fit the seats. With seatCount players or fewer nobody is removed, not
    // even a watcher.
    for (auto i = std::ssize(players) - 1; i >= 0 && std::ssize(players) > seatCount; --i) {
        const bool isWatching = players[i] == me ? stateGame == VIEWING : players[i]->cards.empty();
        if (isWatching) players.erase(players.begin() + i);
    }
    std::ranges::sort(players, {}, [this](auto& player) { return getIndexOf(player); });
    return players;
}

// Gives the index into the fans and the marks at the seats. Up to seatCount players keep the
// table's usual numbering; a fuller table counts only those who are seated.
int BinhGameView::seatNumberOf(const Player* player) const {
    if (std::ssize(listPlayer) <= seatCount) return getDynamicIndexOf(player);
    const Players seated = seatedPlayers();
    const auto found = std::ranges::find_if(seated, [&](auto& one) { return one.get() == player; });
    // A player without a seat would get the number past the end. He gets the last seat's number
    // instead, so that the arrays aren't overrun.
    return std::min(int(found - seated.begin()), seatCount - 1);
}

void BinhGameView::placePlayers() {
    const Players seated = seatedPlayers();
    // Set for everybody each time, so that a watcher who gets a seat later becomes visible again.
    for (auto& player : listPlayer) player->view->setVisible(std::ranges::count(seated, player) > 0);
    // The base places the views itself as long as everybody fits. The loop below is for a fuller
    // table only.
    if (std::ssize(listPlayer) <= seatCount) return GameView::updateViewPostions();
    for (auto& player : listPlayer) {
        player->view->stopActions();  // he may be on his way to another seat
        player->view->setScale(1);
        player->view->setPlace(getViewPos()[seatNumberOf(player)]);
    }
}

Point BinhGameView::anchorOf(const Player* player) const {
    return fanPlaces[seatNumberOf(player)];
}

// One of the two marks shows at the seat of each other player with cards. Seats of players without
// cards aren't touched, so old marks there must be cleared by hideSeatMarks.
void BinhGameView::showArrangeStates() {
    for (auto& player : playersWithCards()) {
        if (player == me) continue;
        seatReadySprites[seatNumberOf(player)]->setVisible(player->arranged);
        seatArrangingSprites[seatNumberOf(player)]->setVisible(!player->arranged);
    }
}

void BinhGameView::hideSeatMarks() {
    for (auto* marks : {&seatReadySprites, &seatArrangingSprites, &seatFoulSprites, &seatSpecialSprites}) {
        for (auto& mark : *marks) mark->setVisible(false);
    }
    for (auto& box : seatScoreBoxes) box->setVisible(false);
    for (const Row row : allRows) hideSpriteRank(row);
}

// --- Cards

// Hidden, and with their backs up.
void BinhGameView::giveCards(Player* player, const std::vector<int>& codes) {
    player->clearAllCard();
    player->shuffleCountdown = 0;  // a second of the last round's clock
    // The old cards are gone by now, so a list of the wrong length leaves the player without
    // cards, as one who only watches.
    if (codes.size() != handSize) return;
    for (int slot = 0; slot < handSize; ++slot) {
        const auto card = Card::create(1);
        card->decodeCard(codes[slot]);
        card->setVisible(false);
        // Later slots lie above earlier ones.
        add(card, z::fan + slot);
        player->cards.push_back(card);
    }
    // The rows are taken from the finished hand, so this must follow the loop.
    splitChi(player);
}

void BinhGameView::splitChi(Player* player) {
    if (!player) return;
    for (const Row row : allRows) player->rowCards[row] = cardsOfRow(player->cards, row);
}

// At once, wherever the cards were going.
void BinhGameView::layFan(Player* player) {
    for (int slot = 0; slot < std::ssize(player->cards); ++slot) {
        Card* const card = player->cards[slot];
        // A move still under way would carry the card off again after it has been placed.
        card->stopActions();
        card->setVisible(true);
        card->setAnchor(fanPivot);
        card->setScale(fanScale);
        card->setPlace(geometry.getPositionThisPlayerCard(slot, anchorOf(player)));
        card->setRotation(setGocQuay(slot));
    }
}

// Only builds the step; the caller must run it. It ends in the place, angle and scale that layFan
// sets at once, but leaves the card's anchor and visibility alone.
Step BinhGameView::moveIntoFan(const Player* player, int slot, float seconds) const {
    return together(cubicInOut(moveTo(seconds, geometry.getPositionThisPlayerCard(slot, anchorOf(player)))),
                    rotateTo(seconds, setGocQuay(slot)), scaleTo(seconds, fanScale));
}
