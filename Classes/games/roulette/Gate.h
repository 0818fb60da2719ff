// A cell of the board: a place where a bet can lie. Its own picture is a dark shade, which shows only when
// the cell has lost. The small cells on lines and corners show nothing of a result.
#pragma once

#include <string_view>
#include <vector>

#include "engine/picture.h"
#include "engine/skeleton.h"

class Gate : public engine::NineSlice {
public:
    static engine::Ref<Gate> create(std::string_view picture);

    const std::vector<int>& getListGate() const { return listGate; }
    void setListGate(std::vector<int> numbers) { listGate = std::move(numbers); }
    int getNumGate() const { return numGate; }
    void setNumGate(int cell) { numGate = cell; }
    bool compareGate(const std::vector<int>& numbers) const;  // the same, in any order
    bool containsGate(int number) const;

    void setResultWin(bool win);  // a blinking border, or the shade
    void setWin(bool win);        // a shining frame, or the shade
    void onClickBet(bool flash, bool show);
    void reset();  // all but the mark of a touch

    engine::Weak<engine::Skeleton> winFrame;
    engine::Weak<engine::NineSlice> resultBorder, clickBorder;

private:
    engine::NineSlice* addBorder();

    std::vector<int> listGate;
    int numGate = 0;
};
