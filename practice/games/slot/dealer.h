// A slot machine: one seat and no rounds. Each "spin" is drawn, paid and answered at once.
#pragma once

#include "practice/games/slot/rules.h"
#include "practice/table.h"

namespace practice {

class SlotMachine : public TableGame {
public:
    explicit SlotMachine(Table& table);

    bool answer(Person& person, const engine::json::Value& request) override;
    std::string arrivalEvent(const Seat&) const override { return "ctable"; }
    void describeTable(engine::json::Object& facts, const Person& viewer) const override;

private:
    FreeSpins freeSpinsOf(const Person& person) const;
    void spin(Person& person, int64_t lineBet, bool isFree);

    const slot::Machine& machine;
    slot::Grid grid;  // of the last spin
};

}  // namespace practice
