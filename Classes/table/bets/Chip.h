// A chip on the table.
#pragma once

#include <string>

#include "engine/label.h"
#include "engine/picture.h"
#include "table/rules/chips.h"

class Chip : public engine::Node {
public:
    static int64_t getMoney(CHIP_TYPE type);  // all-in: what I have, at the table or else at all
    static CHIP_TYPE getType(int64_t amount, bool isAllIn);
    static std::string getChipTexture(CHIP_TYPE type);
    static std::string getChipTextureBIG(CHIP_TYPE type);  // chosen

    // With its amount written on it.
    static engine::Ref<Chip> createWithValue(int64_t amount);
    // As the standard chip of that amount, if there is one. `tagIndex` is for the table: a bet area, a cell.
    static engine::Ref<Chip> createWithValue(int64_t amount, int tagIndex, const std::string& ownerName);
    // With the batch's picture; the second also with the amount.
    static engine::Ref<Chip> createSpriteBatch(engine::Batch* batch, int64_t amount, int tagIndex,
                                               const std::string& ownerName);
    static engine::Ref<Chip> createSpriteBatchCustom(engine::Batch* batch, int64_t amount, int tagIndex,
                                                     const std::string& ownerName);
    // Upright and large, for the roulette.
    static engine::Ref<Chip> createWithValueTemple(int64_t amount);
    bool init() { return true; }

    int64_t getValue() const { return value; }
    void setValue(int64_t amount);
    CHIP_TYPE getType() const;
    int64_t getMoney() const { return getMoney(type); }
    void setTextureWithValue(int64_t amount);

    CHIP_TYPE type = 0;
    int64_t value = 0;
    int tagIndex = 0;
    std::string ownerName;
    engine::Weak<engine::Sprite> sprite;
    engine::Weak<engine::Label> amountLabel;

private:
    void show(const engine::Ref<engine::Sprite>& picture, float scale = 1);
    void write(float fontSize, float scale);
};
