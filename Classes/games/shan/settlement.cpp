// The results of a round, as far as both tables agree. Each flies its chips in its own way.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/random.h"
#include "games/shan/ShanTable.h"
#include "games/shan/layout.h"
#include "games/shan/rules.h"
#include "table/Player.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float myResultSoundTime = 1;
constexpr Point houseChangeFraction{0.5f, 0.85f};
constexpr int chipScatter = 19, chipStep = 10, chipTilt = 10;

}  // namespace

// Nothing of the round is still to come, and no card in the air.
std::vector<ShanTable::Result> ShanTable::beginSettlement(const Document& list) {
    // The timed table books its automatic bet among these steps, so they are cancelled before
    // anything is shown. Otherwise a step of the old round could still fire among the results.
    roundSteps->cancel();
    resetBkgBet();
    restDealer();
    for (ShanHand* const hand : allHands()) hand->rest();
    for (auto& player : listPlayer) player->endTurn();

    std::vector<Result> results;
    for (auto& entry : bounded::list(list, shan::mostEntries)) {
        const Player* const player = getPlayer(json::text(entry, "N"));
        // The money the player already has goes along as the fallback for AG. For a name without a
        // player, such as the house, that is 0.
        results.push_back({PlayerShan::read(entry, "ArrCard", "S"), bounded::amount(entry, "M"),
                           bounded::balance(entry, "AG", player ? player->money : 0)});
    }
    return results;
}

// The name must belong to a player at the table, because the pointer is used without a test.
// onFinish drops unknown names before it comes here.
void ShanTable::showResult(const Result& result) {
    Player* const player = getPlayer(result.name);
    const bool hasWon = result.change > 0;
    if (player == me) {
        setMyResult(result.change);
        myResultShown();
    }
    // A change of 0 is a draw: the dealer says nothing about it and no sound follows, but the
    // balance, the rate and the hand below are still brought up to date.
    if (player == me && result.change != 0) {
        sayAsDealer(format(CFS(hasWon ? "shan2_you_win" : "shan2_you_lost"), result.change), result.cardCodes,
                    false);
        timeline->at(myResultSoundTime, [hasWon] {
            SoundManager::playSFX(hasWon ? SOUNDS_CHIP_WINNER_MP3 : SOUNDS_CHIP_LOSER_MP3);
        });
    }
    showWinLose(size_t(getDynamicIndexOf(player)), result.change, false);

    player->updateMoney(result.balance, false);
    // My balance is kept twice, in the player and in the user, and both have to follow the result.
    if (player == me) user().ag = result.balance;
    player->rate = result.rate;
    showHand(result);
}

void ShanTable::onFinishSystem(const Result& result) {
    sayAsDealer(CFS("shan2_card_ofbank"), result.cardCodes, true);
    showHand(result);
}

void ShanTable::showHouseChange(int64_t change) {
    if (change != 0) showEffectWhenFinish(ui::at(houseChangeFraction), change);
}

// One of three that leave together.
Ref<Sprite> ShanTable::addChip(Point from, int number) {
    const auto chip = packSprite(IMG_GAME_SHAN2_ICCHIPBET_PNG);
    chip->setRotation(float(engine::random(-chipTilt, chipTilt)));
    // Chips 0, 1 and 2 start 0, 10 and 20 below the given place, each shifted to the left by a
    // random distance of up to 19, so they lie as a loose pile.
    chipLayer->add(chip, from - Point{float(engine::random(0, chipScatter)), float(chipStep * number)});
    return chip;
}

void ShanTable::clearResults() {
    for (auto& player : listPlayer) player->chipSprites.clear();
    chipLayer->removeAll();
    for (ShanHand* const hand : allHands()) {
        hand->hideResult();
        hand->betBox->setValue(0);
    }
    hideWinLose();
}

void ShanTable::endSettlement() {
    clearResults();
    for (auto& player : listPlayer) player->setReady(true);
    sortVectorPlayers();
    updateViewPostions();
}
