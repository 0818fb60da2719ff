// After the rows: who beat everybody sweeps the table, who beat one or two in all rows shoots at them. Then
// the money moves.
#include <algorithm>

#include "core/SoundManager.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "games/maubinh/BinhGameView.h"
#include "games/maubinh/BinhPlayerView.h"
#include "network/SocketSend.h"
#include "table/Player.h"
#include "table/view/parts.h"
#include "tracking/VUQSocketIO.h"
#include "ui/widgets.h"

using namespace engine;
using namespace maubinh;

namespace {

// Two shots take less than twice one: the second tank starts at 2 s and its bomb lands at 3.5 s,
// so the points have moved before the next shooter's turn at 3.8 s.
constexpr float sweepTime = 3.5f, shotTime = 2, twoShotsTime = 3.8f, bombFlight = 0.5f;
constexpr Point sweepAboveAnchor{0, 100}, shotAboveAnchor{0, 130};

// The tank's animation, by the seats of shooter and target. On seats 1 and 2 it stands upside down.
constexpr const char* shotDirections[seatCount][seatCount] = {
    {"", "A3", "A2", "A1"}, {"D4", "", "D6", "D5"}, {"A2", "A1", "", "A3"}, {"D6", "D5", "D4", ""}};

}  // namespace

int BinhGameView::winOver(const Player* winner, const Player* loser) {
    // The list holds the winner's own wins by name, so the result has a direction: swapping the
    // two players asks a different question. No entry counts as 0.
    const auto win = std::ranges::find(winner->binhWins, loser->name, &BinhWin::name);
    return win == winner->binhWins.end() ? 0 : win->score;
}

void BinhGameView::doEndGameFlow() {
    if (specialOverlay) specialOverlay->remove();
    for (auto& player : listPlayer) {
        for (auto& card : player->cards) card->setDark(false);
    }
    // The sweep has to be checked first: it sets sweptAll, which checkSapHam reads to leave the
    // sweeper out, and its length delays the first shot.
    const float sweep = checkWinAll(), scoops = checkSapHam(sweep);
    // Money moves 2 s after the last effect and the round is closed 4 s later. After a sweep
    // without shots that is at 5.5 s and 9.5 s.
    timeline->at(sweep + scoops + 2, [this] { showExchangeMoney(); });
    timeline->at(sweep + scoops + 6, [this] { handleFinishGame(0); });
}

// --- Sweep and scoops. Each gives back how many seconds it takes.

float BinhGameView::checkWinAll() {
    const Players players = playersWithCards();
    const auto sweeper = std::ranges::find_if(players, [&](auto& player) {
        // A sweep needs a win recorded over every other player with cards, so the number of wins
        // must be one less than the number of players.
        return !player->specialKind && player->binhWins.size() == players.size() - 1;
    });
    // Between two players there is no sweep; a full win there is left to checkSapHam.
    if (players.size() < 3 || sweeper == players.end()) return 0;
    timeline->at(0.4f, [] { SoundManager::playSFX(SOUNDS_ACTION_BOM_MP3); });
    (*sweeper)->sweptAll = true;
    for (auto& other : players) {
        if (other == *sweeper) continue;
        // The points move at once, while the sound and the animations are still to come.
        movePoints(*sweeper, other, winOver(*sweeper, other));
        timeline->keep(showAnimation(ANIMATION_MAUBINH_SAP_CA_LANG_SKELETON_JSON, "animation",
                                     anchorOf(other) + sweepAboveAnchor, z::effect, sweepTime));
    }
    return sweepTime;
}

float BinhGameView::checkSapHam(float wait) {
    float seconds = 0;
    for (auto& player : playersWithCards()) {
        if (player->fouled || player->specialKind || player->sweptAll) continue;
        std::vector<std::string> targets;
        for (auto& win : player->binhWins) {
            // Wins over somebody who has left the table are dropped, as there is no seat to shoot
            // at.
            if (getPlayer(win.name) && win.name != player->name) targets.push_back(win.name);
        }
        if (targets.empty() || targets.size() > 2) continue;
        // Shooters take turns: each starts when the time set aside for the earlier ones is over.
        // Names are captured instead of pointers, because a player may leave before his turn.
        timeline->at(wait + seconds,
                     [this, name = player->name, targets] { createShootingEffect(name, targets); });
        seconds += targets.size() == 1 ? shotTime : twoShotsTime;
    }
    return seconds;
}

void BinhGameView::createShootingEffect(const std::string& shooter, const std::vector<std::string>& targets) {
    const Player* const player = getPlayer(shooter);
    if (!player) return;
    const int seat = seatNumberOf(player);
    auto& tanks = as<BinhPlayerView>(player->view)->shootingTanks;
    tanks.clear();
    for (const std::string& target : targets) {
        // The tanks made so far set the start: 0 s for the first target, 2 s for the second. This
        // is why the list is cleared before the loop.
        const float start = shotTime * float(tanks.size());
        const auto tank = animation(ANIMATION_MAUBINH_XETANK_TANK_JSON);
        tank->setVisible(false);
        tank->setRotation(seat == 1 || seat == 2 ? 180 : 0);
        const auto aim = [tank = tank.get(),
                          direction = shotDirections[seat][seatNumberOf(getPlayer(target))]] {
            tank->play(direction, false);
        };
        // The tank stays hidden until its turn, so two tanks at the same spot don't show together.
        tank->run(sequence(wait(start), show(), aim, wait(shotTime), removeSelf()));
        add(tank, anchorOf(player) + shotAboveAnchor, z::tank);
        tanks.push_back(tank);
        timeline->keep(tank);
        // The bomb leaves one second after its tank appears; for a second target that is at 3 s.
        timeline->at(start + 1, [=, this] { createBomEffect(shooter, target); });
    }
}

void BinhGameView::createBomEffect(const std::string& shooter, const std::string& target) {
    // Either player may have left since the shot was planned.
    if (!getPlayer(shooter) || !getPlayer(target)) return;
    const Point to = anchorOf(getPlayer(target)) + shotAboveAnchor;
    const auto bomb = packSprite(IMG_GAME_MAUBINH_ICON_BOM_PNG);
    add(bomb, anchorOf(getPlayer(shooter)) + shotAboveAnchor, z::effect);
    bomb->run(sequence(cubicInOut(moveTo(bombFlight, to)), removeSelf()));
    timeline->keep(bomb);
    timeline->at(bombFlight, [=, this] {
        SoundManager::playSFX(SOUNDS_ACTION_BOM_MP3);
        // Looked up again, since half a second has passed during the flight. The points move on
        // impact, and if one of the two is gone they stay as they are.
        Player *const winner = getPlayer(shooter), *const loser = getPlayer(target);
        if (winner && loser) movePoints(winner, loser, winOver(winner, loser));
    });
    // The blast starts 0.1 s after the bomb lands. It uses the stored point, so it needs no
    // player.
    timeline->at(0.6f, [this, to] {
        timeline->keep(showAnimation(ANIMATION_MAUBINH_BOM_BOMB_JSON, "animation", to, z::effect, 1.5f));
    });
}

// --- Money

void BinhGameView::showExchangeMoney() {
    for (auto& player : listPlayer) {
        if (player == me && stateGame == VIEWING) continue;
        player->updateMoney(bounded::sum(player->money, player->roundChange), true);
        if (player != me) continue;
        myResultShown();
        // Follows updateMoney, so that the account and the update sent next are based on the
        // balance after the round.
        user().ag = me->money;
        VUQSocketIO::getInstance()->emitUpdateInfo();
    }
    SocketSend::sendUpdateJackPot();
}

void BinhGameView::handleFinishGame(float delay) {
    GameView::handleFinishGame(delay);
    resetRound();
    // With nobody else left at the table, a leave that was asked for earlier is sent now.
    if (listPlayer.size() <= 1) sendRegisteredLeave();
}

// It waits for the next deal.
void BinhGameView::congTienAm(const std::string& name, int64_t amount) {
    // Several amounts before the next deal add up; one for an unknown name is dropped.
    if (Player* const player = getPlayer(name)) player->pendingAm = bounded::sum(player->pendingAm, amount);
}
