// A round of Shan as the practice tables deal it: bets, two cards, a third for who wants one, and the payout.
// The two tables differ in who holds the bank and in how players are asked for their third card.
#pragma once

#include "practice/games/shan/rules.h"
#include "practice/table.h"

namespace practice {

class ShanDealer : public TableGame {
public:
    using TableGame::TableGame;
    void deal() override;
    void act(Person& person, const engine::json::Value& request) override;
    void arrived(Person& person) override;
    void describeTable(engine::json::Object& facts, const Person& viewer) const override;
    void describeSeat(engine::json::Object& record, const Seat& seat, const Person& viewer) const override;

protected:
    enum class Phase { waiting, betting, drawing, closing };
    struct Hand {
        Person* person = nullptr;  // null: the house
        int64_t bet = 0;
        int64_t cover = 0;  // what he has put up for it: the most that he loses, or wins
        shan::Cards cards{};
        bool isOpen = false, hasDecided = false;

        std::string name() const { return person ? person->name : "SystemDealer"; }
        bool isShan() const { return shan::valueOf(cards).kind == shan::Kind::shan; }
    };

    // --- What each table fills in
    virtual Person* chooseBanker() = 0;
    virtual int64_t highestBet(const Person& player) const = 0;
    virtual void startDrawing() = 0;  // the two cards have been told
    virtual bool mayDecide(const Hand& hand) const = 0;
    virtual void decided(const Hand& hand) = 0;

    // --- What it calls
    void decide(Hand& hand, bool draws);
    void decideByRule(Hand& hand) { decide(hand, shan::shouldDraw(hand.cards)); }
    void openShans();
    void finishIn(double seconds, double shownFor);
    double dealingTime() const;  // that the client takes
    void setDeadline(double seconds) { deadline = table.server.now() + int64_t(seconds * 1000); }
    int millisecondsLeft() const;
    Hand& bank() { return hands.back(); }

    Phase phase = Phase::waiting;
    std::vector<Hand> hands;  // from the banker's left on; his is the last

private:
    const Hand* handOf(const Person& person) const { return findHand(hands, person); }
    engine::json::Object bettingEvent() const;
    static engine::json::Object betEvent(const Hand& hand);
    void placeBet(Hand& hand, int64_t chips);
    void dealCards();
    void payOut(double shownFor);

    shan::Cards pack;
    int64_t deadline = 0;
};

// Players hold the bank in turn, and draw one after the other.
class BankerShan : public ShanDealer {
public:
    using ShanDealer::ShanDealer;
    bool answer(Person& person, const engine::json::Value& request) override;
    void arrived(Person& person) override;

private:
    Person* chooseBanker() override;
    bool canBank(const Person& person) const;
    int64_t highestBet(const Person& player) const override;
    void startDrawing() override;
    bool mayDecide(const Hand& hand) const override { return &hand == &hands[turn]; }
    void decided(const Hand& hand) override;
    void startTurn();
    engine::json::Object turnEvent() const;

    const Person *lastBanker = nullptr, *volunteer = nullptr;
    int roundsAsBanker = 0;
    int64_t coveredBet = 0;  // of each player, in this round
    size_t turn = 0;
};

// The house holds the bank, and all draw at once.
class TimedShan : public ShanDealer {
public:
    using ShanDealer::ShanDealer;
    void roundPlanned(double seconds) override;
    void arrived(Person& person) override;
    void describeTable(engine::json::Object& facts, const Person& viewer) const override;

private:
    Person* chooseBanker() override { return nullptr; }
    int64_t highestBet(const Person& player) const override;
    void startDrawing() override;
    bool mayDecide(const Hand& hand) const override { return hand.person; }
    void decided(const Hand& hand) override;
    void playBank();
};

}  // namespace practice
