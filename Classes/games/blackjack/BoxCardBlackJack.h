// The place of one hand: its frame, bet, cards, score and marks. It only shows what the table tells it.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/picture.h"
#include "engine/skeleton.h"
#include "table/bets/Chip.h"
#include "table/cards/Card.h"

class BoxCardBlackJack : public engine::Sprite {
public:
    static constexpr int dealerSeat = 3;
    enum class Result { push, win, lose };

    static engine::Ref<BoxCardBlackJack> create(const std::string& picture);  // the dealer's has none
    bool init(const std::string& picture);
    void setInfo(int seat);  // tilts it for that place; once
    void setSplit(bool isOneOfTwo);
    void onFinishBox();  // empty again, but for the cards

    // --- Cards
    void addCard(Card* card, int index);   // from wherever it is; the caller places it
    void makeRoomFor(int index);           // the cards before it slide to the left
    void layCards(const CardList& cards);  // at once and face up, also those on their way
    void bringForward();                   // large, while the hand is played
    void putBack(float delay = 0);

    // --- Score
    void setScoreInGame(const std::string& score);
    void setPosScore();  // beside the last card
    void splitStr();     // of a soft hand's two totals the higher one stays
    void clearScore();
    void setBadge(const char* picture);

    // --- Bet
    void setChipBet();  // shows `betAmount`
    void clearChips();

    // --- Marks
    void showAnimLoading(bool isShown);
    void playerHitHitHit();
    void showAnimStand();
    void showAnimBust();
    void showAnimWow();
    void showAnimBlackJack();  // once in a round
    void showAnimFinish(Result result);
    engine::Point amountPlace() const;  // on the table, where a win or loss begins to rise: above the cards

    int seatIndex = 0;
    bool isForward = false;
    int64_t betAmount = 0;
    std::vector<engine::Ref<Chip>> betChips;  // that lie here; those that leave are taken out
    engine::Weak<engine::Label> chipBetLabel, scoreLabel;
    engine::Weak<engine::NineSlice> scoreBox, betPlate;
    engine::Weak<engine::Skeleton> loadingAnim, blackjackAnim;
    engine::Weak<engine::Node> scoreLayer, chipLayer, cardLayer, effectLayer;
    engine::Weak<engine::Sprite> cardShadow, bustMark, turnLight;

private:
    void initBoxCard();
    int cardCount() const;
    void fitShadow(int cards);
    void setForward(bool forward);
    engine::Point aboveCards() const;
    engine::Point scorePlace() const;
    void centreScore();
    void showRisingWord(const char* picture);
    engine::Point markPlace() const;
    engine::Ref<engine::Skeleton> play(const char* skeleton, engine::Point place, int z, bool loop);

    bool isSplit = false;
};
