// What both Shan tables share: a hand for every player and one for the house, bets, the deal, the results,
// and the rebuilding of a running round. The server scores and pays; the table shows it.
#pragma once

#include <map>

#include "games/shan/ShanHand.h"
#include "table/view/GameView.h"

// A hand as the server tells it.
struct PlayerShan {
    std::string name;
    int scoreCode = 0, rate = 0;
    std::vector<int> cardCodes;

    static PlayerShan read(const engine::json::Value& entry, const char* cardsKey, const char* scoreKey);
    int value() const;
    bool hasFace() const;
};

class ShanTable : public GameView {
public:
    void initView() override;  // after `addDealer`
    void setGameConfig(int64_t bet, int table, int seconds) override;
    void showRule() override;
    void updateViewPostions() override;
    void resetRound() override;

    // --- Coming to the table (ShanTable.cpp)
    void handleStable(const Document& table) override;
    void handleVtable(const Document& table) override;
    void handleRjtable(const Document& table) override;
    void handleJtable(const Document& record) override;
    virtual void reconnectGame(const Document& table);
    virtual void viewTable(const Document& table) { reconnectGame(table); }

    // --- The round (round.cpp)
    virtual void beforeStartGame(const Document& event);  // the betting opens
    void datCuoc(const std::string& name, int64_t amount);
    void onClickDatCuoc(int64_t amount);
    virtual void resetBkgBet(bool = true);  // closes the bet controls
    virtual void startGame(const std::vector<int>& myCodes, int rate, int score) = 0;
    virtual void bocBai(const std::string& name, int rate, int code, int value) = 0;

    // --- Its end (settlement.cpp)
    struct Result : PlayerShan {
        int64_t change = 0, balance = 0;
    };
    virtual void onFinish(const Document& list) = 0;

    ShanHand* handOf(const std::string& name) const;  // null for who isn't there
    ShanHand* myHand() const;
    std::vector<ShanHand*> allHands() const;

    engine::Weak<engine::Node> cardLayer, chipLayer, betPanel;
    engine::Weak<engine::Button> tipButton;
    engine::Weak<engine::Skeleton> startBanner;  // only the timed table plays it
    engine::Weak<ShanHand> dealerHand;           // of the house
    bool hasBet = false;                         // the server has confirmed mine

protected:
    static constexpr float resetTime = 5.95f;  // after the results
    static constexpr float lastMoment = 0.1f;  // before the end of the betting

    // A button of the lower row, without a sound of its own.
    static engine::Ref<engine::Button> rowButton(const char* picture, const std::string& caption, Action act);
    static void setCaption(engine::Button* button, const std::string& text);
    void showBetPanel();
    void sendBet(int64_t amount, const char* sound);
    virtual void betShown(Player&) {}
    float betSeconds = 0;  // from the moment that the betting opens here

    // Whether the cards of this round are dealt to him.
    bool isDealtTo(const Player& player) const;
    size_t firstRightOfHouse() const;  // in `listPlayer`
    // Clears the hands and deals a card to each for every code, from that player on.
    void dealCards(const std::vector<int>& myCodes, size_t first, bool withHouse,
                   std::function<void(Card*, size_t number)> myCardLanded);
    // Code 0: he stands.
    void dealThirdCard(const std::string& name, int code, std::function<void(Card*)> mineLanded);
    void showHand(const PlayerShan& hand);  // open, with its result
    virtual void restoreHand(ShanHand& hand, const PlayerShan& told) = 0;

    std::vector<Result> beginSettlement(const Document& list);
    void showResult(const Result& result);  // of a seated player
    void onFinishSystem(const Result& result);
    void showHouseChange(int64_t change);
    engine::Ref<engine::Sprite> addChip(engine::Point from, int number);
    void endSettlement();  // the cards stay

    // Steps before the results. They hold no events, and end with the round.
    const engine::Ref<Timeline> roundSteps = Timeline::addTo(this);

private:
    ShanHand* addHand();
    void restDealer();
    void clearResults();

    std::map<std::string, engine::Weak<ShanHand>> hands;  // by login name
};
