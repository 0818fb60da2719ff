/*
 * Builds chips in two looks: the picture of a standard chip, or a plain chip with its amount
 * written on it. chips::typeOf decides between them, where 0 means that no standard chip has this
 * amount. The factories set the value, then call show, and after it write where a label is wanted.
 */
#include "table/bets/Chip.h"

#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/random.h"
#include "table/Player.h"
#include "table/view/GameView.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float onTable = 0.5f;  // the pictures are as large as the selector's buttons

int64_t myChips() {
    return user().ag;
}

Ref<Sprite> plainChip() {
    return Sprite::create(format(IMG_GAME_CHIP_D_PNG, 1));
}

}  // namespace

int64_t Chip::getMoney(CHIP_TYPE type) {
    if (type != chips::allIn) return chips::amountOf(type);
    const GameView* const table = screens().gameView;
    return table && table->me ? table->me->money : myChips();
}

CHIP_TYPE Chip::getType(int64_t amount, bool isAllIn) {
    return isAllIn ? chips::allIn : chips::typeOf(amount);
}

std::string Chip::getChipTexture(CHIP_TYPE type) {
    return format(IMG_CHIP_S_PNG, type);
}

std::string Chip::getChipTextureBIG(CHIP_TYPE type) {
    return format(IMG_CHIP_S_PNG, std::to_string(type) + "a");
}

void Chip::show(const Ref<Sprite>& picture, float scale) {
    picture->setScale(scale);
    picture->passOpacity();
    passOpacity();
    add(picture);
    sprite = picture;
    setSize(picture->size());
}

// Needs show first, because the label becomes a child of the sprite and so shrinks and turns with
// it.
void Chip::write(float fontSize, float scale) {
    const auto label = ui::label(StringUtil::formatMoneyNumber(value), fontSize);
    label->setScale(scale);
    sprite->add(label, sprite->centre());
    amountLabel = label;
}

Ref<Chip> Chip::createWithValue(int64_t amount) {
    auto chip = make<Chip>();
    chip->value = amount;
    chip->show(plainChip());
    chip->write(30, 0.7f);
    return chip;
}

Ref<Chip> Chip::createWithValue(int64_t amount, int tagIndex, const std::string& ownerName) {
    const CHIP_TYPE standard = chips::typeOf(amount);
    const auto picture = standard ? Sprite::create(getChipTexture(standard)) : Sprite::create();
    // Without a standard picture the chip comes from the one-argument factory, which has already
    // called show and write. Only the sprite's scale is left to set, and the chip stays upright so
    // that its amount can be read.
    auto chip = picture->hasPicture() ? make<Chip>() : createWithValue(amount);
    chip->value = amount;
    chip->tagIndex = tagIndex;
    chip->ownerName = ownerName;
    if (picture->hasPicture()) {
        chip->show(picture, onTable);
        chip->setRotation(float(engine::random(0, 360)));
    } else {
        chip->sprite->setScale(onTable);
    }
    return chip;
}

Ref<Chip> Chip::createSpriteBatch(Batch* batch, int64_t amount, int tagIndex, const std::string& ownerName) {
    auto chip = make<Chip>();
    chip->value = amount;
    chip->tagIndex = tagIndex;
    chip->ownerName = ownerName;
    chip->show(Sprite::create(batch->texture()), onTable);
    chip->setRotation(float(engine::random(0, 360)));
    return chip;
}

Ref<Chip> Chip::createSpriteBatchCustom(Batch* batch, int64_t amount, int tagIndex,
                                        const std::string& ownerName) {
    auto chip = createSpriteBatch(batch, amount, tagIndex, ownerName);
    chip->write(40, 1);
    chip->amountLabel->setOutline(colors::black, 1);
    return chip;
}

Ref<Chip> Chip::createWithValueTemple(int64_t amount) {
    auto chip = make<Chip>();
    chip->value = amount;
    // getType reads `value`, which must therefore be set before. An amount equal to user().ag can
    // come back as all-in and then gets that picture instead of a written amount.
    const CHIP_TYPE standard = chip->getType();
    if (!standard) return createWithValue(amount);
    chip->show(Sprite::create(getChipTexture(standard)));
    return chip;
}

void Chip::setValue(int64_t amount) {
    value = amount;
    // Zero changes the value but leaves the old text on the label.
    if (amount != 0 && amountLabel) amountLabel->setText(StringUtil::formatMoneyNumber(amount));
}

// The standard type wins: if all my money happens to be a standard amount, the chip is that
// standard one and not all-in.
CHIP_TYPE Chip::getType() const {
    const CHIP_TYPE standard = chips::typeOf(value);
    return !standard && value == myChips() ? chips::allIn : standard;
}

void Chip::setTextureWithValue(int64_t amount) {
    setValue(amount);
    const CHIP_TYPE standard = getType();
    sprite->setPicture(standard ? getChipTexture(standard) : format(IMG_GAME_CHIP_D_PNG, 1));
    if (amountLabel) amountLabel->setVisible(!standard);
}
