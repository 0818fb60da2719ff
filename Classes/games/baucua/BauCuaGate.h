// One bet area of the three-dice board: a button whose own picture shows only while it flashes, with my bet
// and the total on it. The amounts themselves are in the table's BetBook.
#pragma once

#include <cstdint>
#include <string>

#include "engine/widget.h"
#include "games/baucua/board.h"

class BauCuaGate : public engine::Button {
public:
    // Within the board, from below.
    enum Layer { maskLayer, outerGateLayer, pairLayer, innerGateLayer, chipLayer, markLayer };

    static engine::Ref<BauCuaGate> addTo(engine::Node* board, int index);
    bool init(int index);

    void showMyBet(const std::string& amount);  // empty: none
    void showTotal(int64_t amount, size_t bettors);
    // The amount that comes back, in place of my bet, and the factor. They go with `resetLook`.
    void showWin(int64_t amount, int factor);

    void flash();
    void blinkAsWinner();
    void setDimmed(bool isDimmed);
    void resetLook();

    engine::Point chipsPlace() const { return onBoard(content.chips); }

    baucua::GateContent content{};
    engine::Weak<engine::Label> lbMyBet, lbTotalBet, winAmountLabel;
    engine::Weak<engine::Sprite> multiplierImage;

private:
    engine::Point onBoard(engine::Point offset) const {
        return place() + offset + engine::Point{0, contentY};
    }
    void writeAmount(engine::Label* label, engine::NineSlice* plate, const std::string& text,
                     float mostWidth);
    void addMark(engine::Node* mark, engine::Point offset);

    float contentY = 0;
    engine::Weak<engine::NineSlice> myBetPlate, totalPlate, mask;
    engine::Weak<engine::Sprite> pairPicture;  // of a gate between two faces, which their masks mustn't cover
};
