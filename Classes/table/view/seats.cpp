// Players at the table: finding them, and where they sit.
#include <algorithm>

#include "core/GamePlayManager.h"
#include "engine/application.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/cards/Card.h"
#include "table/view/GameView.h"
#include "ui/widgets.h"

using namespace engine;

// Works on its own copy of the list, so the caller's fractions stay as they are.
std::vector<Point> GameView::onScreen(std::vector<Point> fractions) {
    for (Point& place : fractions) place = ui::at(place);
    return fractions;
}

// --- Finding

// Never by the name that is shown: anybody can choose another player's login for it.
Player* GameView::getPlayer(const std::string& name) const {
    if (isMyName(name)) return me;
    for (auto& player : listPlayer) {
        if (!name.empty() && player->name == name) return player;
    }
    return nullptr;
}

int64_t GameView::myMoney() const {
    return me ? me->money : 0;
}

// An id that is missing reads as 0.
Player* GameView::getPlayerByID(int64_t id) const {
    for (auto& player : listPlayer) {
        if (id != 0 && player->userId == id) return player;
    }
    return nullptr;
}

// Compares names, not pointers. A null or unknown player also gives 0, so the result doesn't prove
// that he is at the table.
int GameView::getIndexOriginal(const Player* player) const {
    for (size_t i = 0; player && i < listPlayer.size(); ++i) {
        if (listPlayer[i]->name == player->name) return int(i);
    }
    return 0;
}

int GameView::getIndexOf(const Player* player) const {
    const int count = int(listPlayer.size());
    if (count == 0) return 0;
    return (count + getIndexOriginal(player) - (me ? getIndexOriginal(me) : count)) % count;
}

// By those who only watch.
bool GameView::isOverfull() const {
    return game.showsOthers && listPlayer.size() > seatPlaces.size();
}

// At an overfull table who came last has no place. If it's me who watches, the last of the others sits at
// mine.
int GameView::getDynamicIndexOf(const Player* player) const {
    if (!isOverfull()) return seatPlace(game.seating, getIndexOf(player), int(listPlayer.size()));
    const int places = int(seatPlaces.size());
    // A result equal to the number of places means that there is no seat; `place` hides such a
    // player.
    if (player == me) return isWatchingFullTable ? places : 0;
    std::vector<const Player*> others;
    for (auto& other : listPlayer) {
        if (other != me && std::ssize(others) < places - !isWatchingFullTable) others.push_back(other);
    }
    std::ranges::sort(others, {}, [this](const Player* other) { return getIndexOf(other); });
    const auto found = std::ranges::find(others, player);
    return found == others.end() ? places : int(found - others.begin() + 1) % places;
}

Point GameView::getPosDynamic(const std::vector<Point>& places, int index) const {
    const size_t place = seatPlace(game.seating, index, int(listPlayer.size()));
    // `places` may hold fewer entries than there are seats; the seats beyond it share its last
    // one.
    return places.empty() ? Point() : places[std::min(place, places.size() - 1)];
}

Point GameView::getViewPositionOfPlayer(const Player* player) const {
    // Looked up again by name, so a player who has left the table gives an empty point.
    const Player* const found = player ? getPlayer(player->name) : nullptr;
    return found && found->view ? found->view->place() : Point();
}

// --- Seats

void GameView::sortVectorPlayers() {
    const auto mine = std::find(listPlayer.begin(), listPlayer.end(), me);
    if (mine != listPlayer.end()) std::rotate(listPlayer.begin(), mine, listPlayer.end());
}

void GameView::updateViewPostions() {
    for (auto& player : listPlayer) {
        if (player->view) place(player);
    }
}

Point GameView::seatOf(const Player* player) const {
    // `mySeat` counts in sizes of my own picture, not in parts of the screen: 0.5 and 0.5 mean
    // half its width and half its height. The view must exist here; `updateViewPostions` sees to
    // that.
    if (player == me && game.mySeat != Point()) {
        const Size picture = player->view->size();
        return {game.mySeat.x * picture.width, game.mySeat.y * picture.height};
    }
    // Who has no seat is given the last one, where `place` keeps him hidden. `seatPlaces` must not
    // be empty.
    return seatPlaces[std::min(size_t(getDynamicIndexOf(player)), seatPlaces.size() - 1)];
}

// Who moves to another seat shrinks, jumps and grows again. By then the seat may be another one.
void GameView::place(Player* player) {
    PlayerView* const view = player->view;
    view->setVisible(!isOverfull() || getDynamicIndexOf(player) < std::ssize(seatPlaces));
    const auto put = [this, player] { player->view->setPlace(seatOf(player)); };
    // An empty point means that the view has not been placed yet, so it goes to its seat without
    // the animation. So does my own view if the game fixes its seat.
    if (view->place() == Point() || (player == me && game.mySeat != Point())) return put();
    if (view->place() == seatOf(player)) return;
    // An earlier move may have been caught half shrunk; the new one ends at full size, whatever
    // scale it starts from.
    view->stopActions();
    view->run(sequence(scaleTo(0.1f, 0.1f), put, scaleTo(0.2f, 1)));
}

void GameView::takeOff(Player* player) {
    player->clearAllCard();
    if (player->view) player->view->remove();
}

void GameView::removePlayer(const std::string& name, bool keepLayout) {
    // The reference keeps the player alive after he is erased from the list, as he is still
    // compared with `me` below.
    const Ref<Player> player = getPlayer(name);
    if (!player) return;
    takeOff(player);
    std::erase(listPlayer, player);
    if (me == player) me = nullptr;
    if (keepLayout || game.keepsSeats) return;
    updateViewPostions();
    checkShowButtonReady();
    setStateGame();
}

void GameView::handleLeftOutPlayersCard() {
    for (auto& player : listPlayerLeftOut) {
        for (auto& card : player->cards) card->run(sequence(moveTo(0.2f, ui::at(0.5f, 0.5f)), removeSelf()));
    }
    listPlayerLeftOut.clear();
}

void GameView::clearAllCard() {
    for (auto& player : listPlayer) player->clearAllCard();
}

// --- Ready

// While a round runs, the mark waits for its end.
void GameView::setReadyForPlayer(const std::string& name) {
    const Ref<Player> player = getPlayer(name);
    if (!player) return;
    if (stateGame == PLAYING) {
        // Tries again every half second until the round is over. It keeps the name and not the
        // player, who may have left by then; in that case the next try finds nobody and stops.
        nodeEffect->run(after(0.5f, [this, name] { setReadyForPlayer(name); }));
        return;
    }
    player->setReady(true);
    if (player == me) btnReady->setVisible(false);
    checkShowButtonReady();
}

void GameView::checkShowButtonReady() {
    if (!game.hasReadyButton || !me) return;
    const bool isEveryoneReady =
        std::all_of(listPlayer.begin(), listPlayer.end(), [](auto& player) { return player->ready; });
    btnReady->setVisible(!me->ready && !me->host);
    // The host's own mark counts too, which is why `endRound` sets it. A host alone at the table
    // can't start.
    btnStart->setVisible(me->host && listPlayer.size() >= 2 && isEveryoneReady);
    updateReadyStatus();
}

void GameView::updateReadyStatus() {
    for (auto& player : listPlayer) {
        if (player->view) player->view->setDark(!player->host && !player->ready);
    }
}

void GameView::updateVip() {
    if (me) me->updateVip();
}

void GameView::resetStateNewGame() {
    // Clears the host's mark as well, unlike `endRound`.
    for (auto& player : listPlayer) player->ready = false;
}
