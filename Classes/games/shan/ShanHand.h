// What lies on a Shan table for one player, or for the house: cards, result and bet. It moves as one when
// seats change. Its origin is the middle of its cards.
#pragma once

#include <functional>
#include <vector>

#include "engine/label.h"
#include "engine/skeleton.h"
#include "table/bets/BoxBetMoney.h"
#include "table/cards/Card.h"

class ShanHand : public engine::Node {
public:
    static constexpr float flightSeconds = 0.5f;

    bool init();
    void placeAt(int seatIndex);
    void clear();  // for the next round

    int seat = 0;
    bool sitsOut = false;  // he came when the round was running

    // --- Cards
    CardList cards;
    // One more flies in from the deck, face down. From the second on, the hand is fanned when it lands.
    void deal(float delay, std::function<void(Card*)> landed = nullptr);
    void lay(const std::vector<int>& codes);        // in place of those it holds, at once; 0 is face down
    void showFaces(const std::vector<int>& codes);  // of as many as it holds
    void open(const std::vector<int>& codes);       // the same for all to see: larger, and at rest
    void rest();                                    // flights end, without `landed`
    void showCards();                               // fans them

    // --- Result
    void setValueResult(int value, int multiplier, size_t cardCount);
    void hideResult();
    engine::Weak<engine::Sprite> resultBox, shanBadge, bonusBadge;
    engine::Weak<engine::Label> resultLabel, bonusLabel;

    engine::Weak<BoxBetMoney> betBox;
    // At the timed table: he has still to bet, or to draw or stand.
    engine::Weak<engine::Skeleton> betWaitAnimation, drawWaitAnimation;

private:
    Card* addCard();
    engine::Point fromTable(engine::Point point) const;
    float cardScale() const;
    engine::Point pivot() const;  // around which its cards are fanned

    bool isOpen = false;
};
