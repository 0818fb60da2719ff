// Deals BlackJack: bets, two cards each, insurance against an ace, a look at the hole card, the players'
// turns, and the dealer's own cards.
#pragma once

#include "practice/games/blackjack/rules.h"
#include "practice/table/house_game.h"

namespace practice {

class BlackJack : public HouseGame {
public:
    explicit BlackJack(Table& table);

    void act(Person& person, const engine::json::Value& request) override;
    void seated(Person& person) override;
    void arrived(Person& person) override;
    engine::json::Object leaveEvent(const Person& person, int errorCode,
                                    const std::string& message) const override;
    std::string arrivalEvent(const Seat& seat) const override;
    void describeTable(engine::json::Object& facts, const Person& viewer) const override;
    void describeSeat(engine::json::Object& record, const Seat& seat, const Person& viewer) const override;

private:
    struct Hand {
        Person* person;
        blackjack::Cards cards;
        int64_t bet;
        int index = 0;                    // 1: the second one after a split
        std::optional<int64_t> result{};  // once it is settled
        int64_t insurance = 0;
    };
    enum class Phase { showing, insurance, turn };  // while cards are on the table

    // Betting and dealing (dealer.cpp)
    void bettingOpened() override;
    void betsPlaced(const Person& person, const Bets& bets) override;
    void bettingClosed() override;
    void closeBettingSoon();
    int64_t betOf(const Person& person) const;
    engine::json::Object betEvent(const Person& person) const;
    void wait(double seconds, std::function<void()> step);  // instead of the step that was waiting
    engine::json::Object timeLeft() const;

    // Insurance, and the end of the round (dealer.cpp)
    void offerInsurance();
    void insure(Person& person);
    void closeInsurance();
    void peek();
    void finishEarly();
    void finish();
    void settle(Hand& hand, int64_t result);
    void endRound(double seconds);

    // Turns (turns.cpp)
    void beginTurn(size_t next);
    engine::json::Object turnEvent() const;
    void awaitMove();
    void endTurn(double pause);
    void play(blackjack::Move move);
    void draw(bool isDoubling);
    void split();
    bool canDouble() const;
    bool canSplit() const;
    bool hasSplit(const Person& person) const;
    bool hasBlackJack(const Hand& hand) const;

    blackjack::Cards shoe, dealersCards;
    std::vector<Hand> hands;  // in the order of turns
    size_t turn = 0;
    Phase phase = Phase::showing;
    int64_t deadline = 0;  // of the insurance or the turn
    int waits = 0;
};

}  // namespace practice
