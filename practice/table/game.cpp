#include "practice/table/game.h"

#include "practice/table.h"

namespace practice {

bool TableGame::canAfford(const Seat& seat) const {
    return seat.person->chips + seat.chips >= table.leastChips();
}

engine::json::Object TableGame::leaveEvent(const Person& person, int errorCode,
                                           const std::string& message) const {
    return std::move(
        event("ltable").add("Name", person.name).add("errorCode", errorCode).add("message", message));
}

std::string TableGame::arrivalEvent(const Seat& seat) const {
    if (table.isRunning) return seat.isPlaying ? "rjtable" : "vtable";
    return table.seats.size() == 1 ? "ctable" : "stable";
}

}  // namespace practice
