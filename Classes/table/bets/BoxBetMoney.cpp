/*
 * Shows a stake on a plate that is sized once, in init, for a wide sample amount; later amounts
 * are fitted into it by setValue. The number is kept in `value`, and the label is rewritten from
 * it. The falling chip needs a chipTarget from the owner and is skipped without one.
 */
#include "table/bets/BoxBetMoney.h"

#include "core/StringUtil.h"
#include "table/GameRow.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr Color amountColor{134, 255, 78};
constexpr const char* widestAmount = "124,56M";
constexpr float amountShare = 0.72f;  // of the plate, beside the chips

}  // namespace

Ref<BoxBetMoney> BoxBetMoney::create() {
    return make<BoxBetMoney>();
}

bool BoxBetMoney::init() {
    const auto plate = NineSlice::create(IMG_GAME_BOX_BET_BG_PNG);
    const auto label = ui::label(widestAmount, 25, amountColor);
    label->setTag(10);
    plate->setSize({1.25f * label->width(), 1.1f * plate->height()});
    plate->add(label, plate->centre() + Point{0.08f * plate->width(), -3}, 4);
    for (int i = 0; i < currentGame().chipsOnBet; ++i) {
        plate->add(Sprite::create(IMG_GAME_COMMON_BOXBET_CHIP_PNG), {6, plate->height() / 2 + 8 * i});
    }
    add(plate);
    background = plate;
    amountLabel = label;
    return true;
}

void BoxBetMoney::setValue(int64_t amount, bool hideLater, bool effect) {
    value = amount;
    // Reads `value` when it runs, not the amount of the call. If 0 comes with hideLater and 500
    // follows within the second, the delayed step writes 500 and the box stays visible.
    const auto write = [this] {
        amountLabel->setText(StringUtil::formatMoneyNumber(value));
        ui::fit(amountLabel, amountShare * background->width());
    };
    if (amount < 1 && hideLater) {
        run(after(1, [this, write] {
            write();
            setVisible(value >= 1);
        }));
        return;
    }
    write();
    setVisible(amount >= 1);
    if (amount >= 1 && effect) ChipEffect();
}

void BoxBetMoney::setValue2(int64_t amount, bool effect, const std::string& caption) {
    value = amount;
    setVisible(true);
    if (captionLabel) captionLabel->setText(caption);
    amountLabel->setText("$" + StringUtil::formatMoneyNumber(value));
    if (effect) ChipEffect();
}

void BoxBetMoney::ChipEffect() {
    if (!chipTarget) return;
    const Point target = chipTarget->place();
    const auto chip = Sprite::create(chipEffectPicture);
    // Starts one and a half target heights away from the target, waits 0.1 seconds, moves onto it
    // in 0.2 and then removes itself, so repeated effects leave no chips behind.
    add(chip, target + Point{0, 1.5f * chipTarget->height()}, 5);
    chip->run(sequence(wait(0.1), easeOut(moveTo(0.2f, target), 1), removeSelf()));
}

void BoxBetMoney::typeRight() {
    if (!chipTarget) return;
    chipTarget->setPlace(background->place() + Point{0.6f * background->width(), 0});
    if (chipMarker) chipMarker->setPlace(chipTarget->place() - Point{5, 5});
}
