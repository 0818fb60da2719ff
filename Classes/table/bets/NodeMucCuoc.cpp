/*
 * Five buttons are laid out once, in the arrangement the current game asks for, and are then
 * reused for whatever chips are on offer. offer writes a chip type into each button's tag, and
 * selection, pictures and the selected amount are all read from that tag. The selection is a
 * button, not a type, so after a new offer the same place may stand for another amount.
 * CasinoCoins is a separate single chip with its own two pictures.
 */
#include "table/bets/NodeMucCuoc.h"

#include "core/Util.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "table/Player.h"
#include "table/bets/Chip.h"
#include "table/view/GameView.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr int chipCount = 5;
constexpr CHIP_TYPE special = -1;     // worth 2
constexpr int middleChip = 5;         // whose picture the layout is measured by
constexpr float columnPitch = 0.92f;  // in heights of a chip
constexpr float columnMargin = 10;

}  // namespace

Ref<NodeMucCuoc> NodeMucCuoc::create() {
    return make<NodeMucCuoc>();
}

bool NodeMucCuoc::init() {
    chipValues.assign(chips::amounts.begin(), chips::amounts.end());
    const std::string picture = Chip::getChipTexture(middleChip);
    const Size chip = Sprite::create(picture)->size();
    const ChipRow row = currentGame().chipRow;

    const auto glow =
        Skeleton::create(ANIMATION_BAUCUA_BETCHIP_LIGHT_CHIP_JSON, ANIMATION_BAUCUA_BETCHIP_LIGHT_CHIP_ATLAS);
    if (row == ChipRow::column) {
        const float pitch = columnPitch * chip.height;
        const Point middle = ui::at(1, 0.5f) - Point{chip.width / 2 + columnMargin, 0};
        // The plate is turned by 90 degrees below, so its width here is the length of the column:
        // five pitches and two margins.
        const auto ground =
            ui::plate(IMG_GAME_SHAN2_BGR_CHIP_BUTTON_PNG, {chipCount * pitch + 2 * columnMargin, chip.width});
        ground->setRotation(90);
        add(ground, middle);
        // The chip with i = 2 sits in the middle, with two on either side.
        for (int i = 0; i < chipCount; ++i) addChip(picture, middle - Point{0, (i - 2) * pitch});
    } else if (row == ChipRow::bottom) {
        for (int i = 0; i < chipCount; ++i) addChip(picture, ui::at(0.45f + 0.095f * i, 0.1f) + Point{0, 10});
    } else {
        setSize({chipCount * chip.width, chip.height + 10});
        setAnchor({0.5f, 0.5f});
        for (int i = 0; i < chipCount; ++i) addChip(picture, {(i + 0.5f) * chip.width, height() / 2});
    }
    add(glow);
    glow->play("animation", true);
    marker = glow;
    // Comes last, since it selects the first chip and so needs both the buttons and the marker.
    updateValueCasinoCoins(user().ag);
    return true;
}

void NodeMucCuoc::addChip(std::string_view picture, Point place) {
    const auto button =
        ui::silentButton(picture, [this](Node* sender) { onClickBtn(dynamic_cast<Button*>(sender)); });
    add(button, place, 1);
    chipButtons.push_back(button);
}

void NodeMucCuoc::updateValueCasinoCoins(int64_t money) {
    offer(chips::offeredFor(money));
    // offer has put the normal picture on each button, so the selected one is clicked again to get
    // its big picture, the marker and the callback.
    onClickBtn(selectedButton ? selectedButton : chipButtons[0]);
}

void NodeMucCuoc::offer(const std::array<CHIP_TYPE, 5>& types) {
    for (size_t i = 0; i < types.size(); ++i) {
        chipButtons[i]->setTag(types[i]);
        chipButtons[i]->setNormal(types[i] == special ? format(IMG_GAME_CHIP_D_PNG, 1)
                                                      : Chip::getChipTexture(types[i]));
    }
}

void NodeMucCuoc::updateValueCasinoCoinsForBlackjack(int64_t money, int mode) {
    constexpr int poor = 2;
    offer(mode == poor ? std::array{special, 3, 4, 5, 6} : chips::offeredFor(money));
    for (auto& button : chipButtons) {
        // Takes off the "2" of an earlier call, as the button may now carry another chip.
        button->removeAll();
        button->setScale(0.85f);
        if (button->tag() == special) Util::addButtonName(button, "2", 30, getLanguageFont());
    }
    marker->setVisible(false);
}

void NodeMucCuoc::onClickBtn(Button* button) {
    if (!button) return;
    ui::clicked("ClickSelectChipBet_%s", nullptr);
    // The former button gets its normal picture back before the new one is enlarged. In the other
    // order, a second tap on the same button would leave it with the normal picture.
    if (selectedButton && selectedButton->tag() != special) {
        selectedButton->setNormal(Chip::getChipTexture(selectedButton->tag()));
    }
    selectedButton = button;
    const bool isSpecial = button->tag() == special;
    if (!isSpecial) button->setNormal(Chip::getChipTextureBIG(button->tag()));
    for (auto& chip : chipButtons) chip->setScale(chip->tag() == special ? 1 : 0.85f);
    button->setScale(isSpecial ? 1.25f : 1);
    marker->setPlace(button->place());
    marker->setVisible(true);
    // Runs last, so that getSelectedGold already gives the new chip. It calls a copy, which stays
    // alive even if the callback sets another one.
    if (const auto act = onSelect) act();
}

int64_t NodeMucCuoc::getSelectedGold() const {
    if (!selectedButton) return 0;
    // An all-in tag is worth my money at the moment of asking, so the result can change without a
    // new tap.
    return selectedButton->tag() == special ? 2 : Chip::getMoney(selectedButton->tag());
}

void NodeMucCuoc::resetAffterBet() {
    onClickBtn(selectedButton);
}

// --- One chip

Ref<CasinoCoins> CasinoCoins::create(const std::string& picture) {
    return make<CasinoCoins>(picture);
}

bool CasinoCoins::init(const std::string& picture) {
    const auto made = Button::create(picture);
    add(made);
    button = made;
    return true;
}

int64_t CasinoCoins::getValue() const {
    const GameView* const table = screens().gameView;
    const bool hasMoney = table && table->me && table->me->money > 0;
    return value == -1 && hasMoney ? table->me->money : value;
}

void CasinoCoins::setEnable(bool enabled) {
    button->setEnabled(enabled);
}

void CasinoCoins::setSelected(bool isChosen) {
    selected = isChosen;
    updateView();
}

void CasinoCoins::updateView() {
    button->setPicture(selected ? pathActive : pathInactive);
}
