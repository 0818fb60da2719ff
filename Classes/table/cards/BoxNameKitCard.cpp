/*
 * Puts a hand's name or its points on a ribbon. updateWithKitCard() starts from the points and
 * replaces them only if three cards have a type listed in `names`, so it can be called again for a
 * new hand.
 */
#include "table/cards/BoxNameKitCard.h"

#include "core/ConfigLoader.h"
#include "engine/format.h"
#include "engine/log.h"
#include "table/rules/LogicManager.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

int pointsOf(const CardValues& cards) {
    int points = 0;
    // Numbers from 10 up count 0, and only the last digit of the sum stays: 7, 8 and 12 make 15,
    // so 5 points.
    for (auto& card : cards) points += card.shownNumber() < 10 ? card.shownNumber() : 0;
    return points % 10;
}

struct Name {
    LogicManager::Type type;
    const char* text;
    float scale;
};

constexpr Name names[] = {{LogicManager::THREE_OF_A_KIND, "show_xam", 0.78f},
                          {LogicManager::STRAIGHT, "show_sanh", 0.78f},
                          {LogicManager::FLUSH, "show_thung", 0.78f},
                          {LogicManager::STRAIGHT_FLUSH, "show_tps", 0.68f},
                          {LogicManager::THREE_COURT_CARDS, "txt_bodoi", 0.68f}};

}  // namespace

Ref<BoxNameKitCard> BoxNameKitCard::create() {
    return make<BoxNameKitCard>();
}

bool BoxNameKitCard::init() {
    const auto ribbon = Sprite::create(IMG_GAME_SHAN2_RIBBON_PNG);
    // This text stands only until the first update.
    const auto label = ui::label("Ribbon", 40);
    ribbon->add(label, ribbon->centre());
    add(ribbon);
    ribbonSprite = ribbon;
    nameLabel = label;
    return true;
}

void BoxNameKitCard::updateWithKitCard(const CardValues& cards) {
    // Remains for a hand of another size, and for three cards whose type has no row in the table.
    std::string text = format("%d ", pointsOf(cards)) + CFS("diem");
    float scale = 0.78f;
    if (cards.size() == 3) {
        const auto type = LogicManager::getTypeCardZelmo4q(cards, 3);
        for (auto& name : names) {
            if (name.type != type) continue;
            text = CFS(name.text);
            scale = name.scale;
        }
    } else {
        trace("a hand of %zu cards has points only", cards.size());
    }
    nameLabel->setText(text);
    nameLabel->setScale(scale);
}
