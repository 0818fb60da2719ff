// One seated player: what the table events tell of him, and the seat widget that shows it. A player without a
// seat widget keeps his values and shows nothing.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/json.h"
#include "engine/object.h"
#include "engine/picture.h"

class BoxCardBlackJack;
class Card;
class PlayerView;

// What a player won from another at Mau Binh.
struct BinhWin {
    std::string name;
    int score = 0;
};

class Player : public engine::Object {
public:
    static engine::Ref<Player> create();
    static engine::Ref<Player> createHaveInit(bool hasSeat);
    Player();
    ~Player() override;
    bool init();

    // Name, money, picture and so on, from a record of the table events.
    void read(const engine::json::Value& seat);

    int64_t money = 0;       // at the table
    int64_t startMoney = 0;  // when he came, or when the round began
    int64_t userId = 0;
    int vip = 0, avatarId = 0;
    std::string name;  // by which events find him
    std::string displayName, avatarUrl, ip;
    bool ready = false, host = false;
    bool inTurn = false, passed = false;
    bool typePlayer = false, dealer = false;
    engine::Ref<PlayerView> view;
    std::vector<engine::Ref<Card>> cards;

    const std::string& getDisplayName() const { return displayName.empty() ? name : displayName; }
    static int getIndexCardByCode(const std::vector<engine::Ref<Card>>& list, int code);  // -1: none
    static Card* getCardByCode(const std::vector<engine::Ref<Card>>& list, int code);
    static engine::Point getPosCardLastVector(const std::vector<engine::Ref<Card>>& list);

    // To the seat widget
    void updatePlayerView();
    PlayerView* initPlayerView();
    void updateMoney();
    void updateMoney(int64_t amount, bool effect);
    void updateMoneyAmForBinh(int64_t delta);
    void updateVip() {}
    void startTurn(float seconds);
    void endTurn();
    void setReady(bool isReady);
    void setBoLuot(bool hasPassed);
    void setTrangThai(int state);
    void setTypePlayer(bool type);
    void setDealer(bool isDealer, bool effect);
    void effectChangeMoney(int64_t delta);
    void effectTextFly(const std::string& text, bool negative);
    void effectTextScale(const std::string& text, bool positive);
    void showResult(int, bool);

    void clearState();    // before a round
    void clearAllCard();  // from the table too
    void infoUser();      // opens his profile

    // --- Tien Len
    std::vector<engine::Ref<Card>> playedCards;  // that he laid on the table

    // --- Mau Binh
    bool sweptAll = false, fouled = false, arranged = false;
    int64_t roundChange = 0, pendingAm = 0;
    int specialKind = 0, scoreTotal = 0;
    int shuffleCountdown = 0;  // the second of the next shuffle, 0 for none
    std::array<int, 3> rowFactor{}, rowBonus{};
    std::array<std::vector<engine::Ref<Card>>, 3> rowCards;
    std::vector<BinhWin> binhWins;

    // --- BlackJack
    std::vector<engine::Weak<BoxCardBlackJack>> handBoxes;
    std::vector<engine::Ref<Card>> splitCards;

    // --- Baccarat
    int64_t lostThisRound = 0;

    // --- Shan
    int64_t handBet = 0;  // at five-card stud, the bet of the whole hand
    int rate = 0;
    bool pok = false;
    std::vector<engine::Weak<engine::Sprite>> chipSprites;  // on their way to him

    // --- Five-card stud
    int64_t roundBet = 0, offTableMoney = 0;
    bool folded = false, hiddenCardPending = false;

private:
    void readMoney(const engine::json::Value& seat);
    void showPicture();
};
