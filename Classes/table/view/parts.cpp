/*
 * Hands back ready-made pictures, skeletons and labels that the caller still has to add to its
 * table. The functions share no state and can be called in any order.
 */
#include "table/view/parts.h"

#include "core/ConfigLoader.h"
#include "table/view/GameView.h"
#include "ui/widgets.h"

using namespace engine;

Ref<Sprite> packSprite(std::string_view picture, float scale) {
    return ui::sprite(packResourcePath(picture), scale);
}

Ref<Skeleton> loopingAnimation(std::string_view skeletonFile, std::string_view name) {
    const auto skeleton = GameView::animation(skeletonFile);
    skeleton->play(name, true);
    return skeleton;
}

std::string animationInLanguage(const std::string& name) {
    // Every language other than "EN" gets the "_myr" animation.
    return name + (chosenLanguage() == "EN" ? "_eng" : "_myr");
}

Ref<Label> clockDigits(float size, Color color) {
    const auto digits = Label::create("", FONTS_DIGITAL_TTF, size);
    digits->setTextColor(color);
    return digits;
}
