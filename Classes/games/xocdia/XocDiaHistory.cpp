/*
 * Makes rows of small coins, the white ones first, for a drop-down list that starts out closed.
 */
#include "games/xocdia/XocDiaHistory.h"

#include "games/xocdia/XocDiaGameView.h"

using namespace engine;

namespace {

constexpr size_t mostCoinSets = 14;
constexpr float firstSetCoin = 55, setCoinPitch = 35, setCoinScale = 0.55f;

}  // namespace

Ref<XocDiaHistory> XocDiaHistory::create() {
    const auto history = make<XocDiaHistory>();
    history->resultPanel->setVisible(false);
    history->toggleArrow->setOpacity(0);
    return history;
}

void XocDiaHistory::addHistory(int resultCode) {
    addSet([=] { return createSetDice(resultCode); }, mostCoinSets);
}

Ref<Node> XocDiaHistory::createSetDice(int resultCode) {
    const auto set = Node::create();
    // A code that can't be read counts as no whites, so its row is all black.
    const int whites = xocdia::whiteCoinsOf(resultCode).value_or(0);
    for (int i = 0; i < xocdia::coinCount; ++i) {
        const auto coin = Sprite::create(XocDiaGameView::coinPicture(i < whites));
        coin->setAnchor({0, 0.5f});
        coin->setScale(setCoinScale);
        // The left edges of the coins are at 55, 90, 125 and 160.
        set->add(coin, {firstSetCoin + setCoinPitch * float(i), 0});
    }
    return set;
}
