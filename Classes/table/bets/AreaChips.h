// The chips that lie on a table's bet areas, from the bet to the way home: Baccarat and four coins. They are
// only the picture of the amounts in a BetBook; owners are login names, areas count from 0.
//
//   chips = AreaChips::addTo(this, boxesOfTheAreas, dealerPoint, z);
//   if (book.confirm(name, area, amount)) chips->bet(name, area, amount);
//
//   if (chips->collect(lostArea)) SoundManager::playSFX(SOUNDS_CHIP_LOSER_MP3);
//   for (auto& [owner, amount] : book.bettors(wonArea)) chips->pay(wonArea, owner, amount * odds);
//   if (chips->sendHome()) SoundManager::playSFX(SOUNDS_CHIP_WINNER_MP3);
//
// It plays no sound. An amount is shown in standard chips; an area that overflows loses its lowest ones.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/node.h"

class Chip;
class GameView;

class AreaChips : public engine::Node {
public:
    // Areas and the dealer's place count in the table.
    static engine::Ref<AreaChips> addTo(GameView* table, const std::vector<engine::Rect>& areas,
                                        engine::Point dealer, int z);
    AreaChips();
    ~AreaChips() override;

    void bet(const std::string& owner, int area, int64_t amount);  // from his seat, if he has one
    void lay(const std::string& owner, int area, int64_t amount);  // it lay there before I came: no flight

    // Those that give something back tell whether there were chips.
    bool collect(int area);                                        // to the dealer
    void pay(int area, const std::string& owner, int64_t amount);  // from the dealer
    bool sendHome();  // all that lie, to their owners; without a seat they go at once
    void clear();     // also those on their way

    float chipScale = 1;
    float landingShare =
        0.2f;  // of the room that an area has around a chip: so far a bet lands from its middle

private:
    struct Area {
        engine::Rect box;
        std::vector<engine::Ref<Chip>> chips;
    };
    bool isArea(int area) const { return area >= 0 && area < int(areas.size()); }
    engine::Size landingSpread(const engine::Rect& area, const engine::Node& chip) const;
    const engine::Node* seatOf(const std::string& owner) const;
    std::vector<engine::Ref<engine::Node>> addAmount(const std::string& owner, int area, int64_t amount,
                                                     engine::Point place);

    const GameView* table = nullptr;  // its parent
    std::vector<Area> areas;
    engine::Point dealer;
};
