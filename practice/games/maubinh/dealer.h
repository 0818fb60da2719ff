// A round of Mau Binh as the practice tables deal it: a minute to arrange, then all results at once.
#pragma once

#include "practice/games/maubinh/rules.h"
#include "practice/table.h"

namespace practice {

class MauBinh : public TableGame {
public:
    using TableGame::TableGame;
    void roundPlanned(double seconds) override;
    void deal() override;
    void act(Person& person, const engine::json::Value& request) override;
    void arrived(Person& person) override;
    std::string arrivalEvent(const Seat& seat) const override;
    void describeTable(engine::json::Object& facts, const Person& viewer) const override;
    void describeSeat(engine::json::Object& record, const Seat& seat, const Person& viewer) const override;

    static int64_t jackpotPrize(int64_t stake);  // as the web server's benefits list it

private:
    struct Place {
        Person* person;
        binh::Hand hand;
        bool isSubmitted = false;
        bool isArranged = false;  // he has submitted before, or does now
        int64_t change = 0;
    };
    const Place* placeOf(const Person& person) const { return findHand(places, person); }
    bool isResultShown() const;
    void arrangeFor(Place& place);
    void submit(Place& place);
    void close();
    void settle();
    void finish();
    engine::json::Object finishEvent() const;
    double showdownTime() const;

    std::vector<Place> places;
    std::vector<binh::Result> results;  // for each place
    bool isClosed = false;              // no hand changes any more
    int64_t closingTime = 0, resultEndTime = 0;
};

}  // namespace practice
