// The table, who sits at it, and a running round as a newcomer finds it.
#include "games/shan/ShanTable.h"

#include <algorithm>
#include <span>

#include "core/ConfigLoader.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "games/shan/layout.h"
#include "games/shan/rules.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr Point autoExitFromSeat{-110, -40}, infoFromMenu{10, 0};
constexpr float trayScale = 0.8f, tipScale = 0.75f;
constexpr float resultShowScale = 0.94f;  // of the size that fits the seat's picture

}  // namespace

// The keys are parameters because messages name a player's cards and score differently. At most
// shan::mostCards codes are asked for, whatever the list holds.
PlayerShan PlayerShan::read(const json::Value& entry, const char* cardsKey, const char* scoreKey) {
    return {json::text(entry, "N"), json::integer(entry, scoreKey), json::integer(entry, "rate"),
            bounded::cards(entry, cardsKey, shan::mostCards)};
}

int PlayerShan::value() const {
    return shan::tinhDiem(scoreCode);
}

// A code of 0 stands for a closed card, so a hand of zeros has no face, and neither has an empty
// one.
bool PlayerShan::hasFace() const {
    return std::ranges::any_of(cardCodes, [](int code) { return code > 0; });
}

// The layers come before the first hand, because addHand puts each hand into cardLayer.
void ShanTable::initView() {
    setBackground(packResourcePath(IMG_GAME_SHAN2_TABLE_JPG));
    cardLayer = ui::addGroup(this, shan::z::cards);
    chipLayer = ui::addGroup(this, shan::z::chips);
    betPanel = ui::addGroup(this, shan::z::betPanel);
    betPanel->setVisible(false);
    // The house's hand stays outside the map of hands. So updateViewPostions, which drops hands
    // without a seated player, leaves it alone.
    dealerHand = addHand();
    dealerHand->placeAt(shan::houseSeat);

    animDealer->setPlace(shan::dealerPlace());
    animDealer->setScale(narrowing());
    const auto tray = animation(ANIMATION_SHANKOEMEE_DEALER_SKELETON_JSON);
    tray->setScale(trayScale * narrowing());
    add(tray, shan::trayPlace());  // over her elbows, under the seats
    const auto banner = animation(ANIMATION_SHANKOEMEE_START_SKELETON_JSON);
    banner->setVisible(false);
    add(banner, ui::at(0.5f, 0.5f), shan::z::banner);
    startBanner = banner;
    tipButton = btnShowExtra;
    tipButton->setPlace(shan::tipPlace());
    tipButton->setScale(tipScale);
    setAnimationWinLose(getViewPos());
    for (auto* shows : {&listAnimWin, &listAnimLose, &listAnimDraw}) {
        for (auto& show : *shows) {
            show->setZ(shan::z::winAndLose);  // they hide no card
            // The first entry of each list belongs to my seat, 0, and gets the scale of my
            // picture; the rest get that of the others, which also shrinks on a narrow screen.
            show->setScale(resultShowScale * shan::pictureScale(show == shows->front()));
        }
    }
    for (auto& show : std::span(listAnimWin).subspan(1)) show->play("plain", false);  // all may win at once
    spAutoExit->setPlace(getViewPos()[0] + autoExitFromSeat);
}

// Id and stake stay beside the buttons on a narrow screen too: below them a seat would hide them.
void ShanTable::setGameConfig(int64_t bet, int table, int seconds) {
    GameView::setGameConfig(bet, table, seconds);
    lbTableInfo->setPlace(Point{btnMenu->box().right(), btnMenu->place().y} + infoFromMenu);
}

void ShanTable::showRule() {
    screens().addPopupShanPlusRule();
}

Ref<Button> ShanTable::rowButton(const char* picture, const std::string& caption, Action act) {
    return ui::silentTextButton(picture, caption, {shan::buttonWidth(), 0}, std::move(act));
}

void ShanTable::setCaption(Button* button, const std::string& text) {
    // This takes away everything that was added to the button, not just the old caption.
    button->removeAll();
    ui::addCaption(button, text);
}

// --- Hands

ShanHand* ShanTable::addHand() {
    const auto hand = make<ShanHand>();
    cardLayer->add(hand);
    return hand;
}

// A player who calls himself like the house is still a player.
ShanHand* ShanTable::handOf(const std::string& name) const {
    // A name in the map isn't enough: after somebody leaves, his hand stays there until
    // updateViewPostions runs. The check with getPlayer hides such a hand from callers.
    const auto found = hands.find(name);
    if (found != hands.end() && getPlayer(name)) return found->second;
    return name == shan::houseName ? dealerHand.get() : nullptr;
}

ShanHand* ShanTable::myHand() const {
    return me ? handOf(me->name) : nullptr;
}

std::vector<ShanHand*> ShanTable::allHands() const {
    // The house comes first, then the players by name, which is the order of the map and not that
    // of the seats.
    std::vector<ShanHand*> all = {dealerHand};
    for (auto& [name, hand] : hands) all.push_back(hand);
    return all;
}

// Seats change whenever somebody comes or goes, also in a round.
void ShanTable::updateViewPostions() {
    GameView::updateViewPostions();
    // Hands of those who left are taken off the table as well as out of the map, since the map
    // holds weak references and erasing an entry removes no node.
    std::erase_if(hands, [this](auto& entry) {
        if (getPlayer(entry.first)) return false;
        entry.second->remove();
        return true;
    });
    for (auto& player : listPlayer) {
        // For a newcomer the brackets create an empty entry, which the next line fills. Known
        // players keep their hand and its cards and just move to their new place.
        Weak<ShanHand>& hand = hands[player->name];
        if (!hand) hand = addHand();
        hand->placeAt(getDynamicIndexOf(player));
        hand->setVisible(player->view->isVisible());  // who watches a full table has no place
    }
}

void ShanTable::resetRound() {
    GameView::resetRound();
    // Steps still waiting from the old round would otherwise close the bet controls or touch the
    // hands in the middle of the new one.
    roundSteps->cancel();
    clearResults();
    for (ShanHand* const hand : allHands()) {
        hand->clear();
        // Whoever sat out may play again. beforeStartGame notes the marks before it calls this
        // when they have to outlive the reset.
        hand->sitsOut = false;
    }
    for (auto& player : listPlayer) {
        player->handBet = 0;
        player->pok = false;
    }
    hasBet = false;
    resetBkgBet();
    // The step that would have ended her dealing was cancelled above, so she is put to rest here.
    restDealer();
}

void ShanTable::restDealer() {
    // Any other animation of hers is left to run on.
    if (animDealer->animation() == "chiabai") animDealer->play("normal", false);
}

// --- Coming to the table

void ShanTable::handleStable(const Document& table) {
    GameView::handleStable(table);
    tipButton->setEnabled(true);
}

void ShanTable::handleRjtable(const Document& table) {
    handleStable(table);
    // The state is set before the round is rebuilt. It also lets a later beforeStartGame keep the
    // marks of those who sit out.
    stateGame = PLAYING;
    reconnectGame(table);
}

void ShanTable::handleVtable(const Document& table) {
    screens().showToast(CFS("txt_view_table"));
    GameView::handleVtable(table);
    // Marked before viewTable rebuilds the round, so a watcher counts as not dealt to. The mark
    // goes with the next resetRound, or earlier with a bet or a deal of his own.
    if (ShanHand* const mine = myHand()) mine->sitsOut = true;
    viewTable(table);
    tipButton->setEnabled(false);
}

void ShanTable::handleJtable(const Document& record) {
    const std::string name = json::text(record, "N");
    // Asked before the base class handles the record, because afterwards getPlayer would find the
    // newcomer too.
    const bool isNew = !getPlayer(name);
    GameView::handleJtable(record);
    // He came after the round had begun, so he gets no cards in it. The second getPlayer covers a
    // record that seated nobody.
    if (isNew && stateGame != WAITING && getPlayer(name)) handOf(name)->sitsOut = true;
}

// The balances of the seats still include their bets.
void ShanTable::reconnectGame(const Document& table) {
    const PlayerShan house{shan::houseName, json::integer(table, "scoreDealer"),
                           json::integer(table, "rateDealer"),
                           bounded::cards(table, "ArrDealer", shan::mostCards)};
    // A vector made from a size alone is full of zeros, so this lays as many closed cards as the
    // server named. They are opened below if the first code is a real card.
    dealerHand->lay(std::vector<int>(house.cardCodes.size()));
    if (!house.cardCodes.empty() && house.cardCodes.front() > 0) {
        dealerHand->open(house.cardCodes);
        dealerHand->setValueResult(house.value(), house.rate, house.cardCodes.size());
    }
    for (auto& entry : bounded::list(table, "ArrP", shan::mostEntries)) {
        const auto told = PlayerShan::read(entry, "Arr", "score");
        if (!getPlayer(told.name)) continue;
        // datCuoc takes the bet off the shown balance: 5000 with a bet of 500 becomes 4500. It
        // also clears the mark for sitting out, so it comes before restoreHand. A bet of 0 changes
        // nothing.
        datCuoc(told.name, bounded::balance(entry, "AGC"));
        restoreHand(*handOf(told.name), told);
    }
}
