/*
 * Makes menu items from one to three pictures, with a new sprite for each state, and differs
 * between its methods only in which states are greyed and whether there is a disabled one.
 */
#include "ui/ButtonUtil.h"

using engine::MenuItem;
using engine::Ref;
using engine::Sprite;

namespace {

// Tints the sprite it is given and returns that same one, so it needs a sprite of its own: a
// shared one would turn the normal state grey too.
Ref<Sprite> grey(Ref<Sprite> sprite) {
    sprite->setColor(engine::colors::gray);
    return sprite;
}

}  // namespace

Ref<MenuItem> ButtonUtil::createButtonWithImage(std::string_view picture, Click click) {
    return createButtonWith2State(picture, picture, std::move(click));
}

Ref<MenuItem> ButtonUtil::createButtonWithSprite(engine::Texture* texture, Click click) {
    // The texture is shared, the sprites are not. Null means no picture for the disabled state.
    return MenuItem::create(Sprite::create(texture), grey(Sprite::create(texture)), nullptr,
                            std::move(click));
}

// Pressed and disabled look the same here.
Ref<MenuItem> ButtonUtil::createButton3StateWithImage(std::string_view picture, Click click) {
    return MenuItem::create(Sprite::create(picture), grey(Sprite::create(picture)),
                            grey(Sprite::create(picture)), std::move(click));
}

Ref<MenuItem> ButtonUtil::createButtonWith2State(std::string_view normal, std::string_view pressed,
                                                 Click click) {
    return MenuItem::create(Sprite::create(normal), grey(Sprite::create(pressed)), nullptr, std::move(click));
}

Ref<MenuItem> ButtonUtil::createButtonWith3State(std::string_view normal, std::string_view pressed,
                                                 std::string_view disabled, Click click) {
    // Only the pressed picture is greyed; the disabled one is expected to look disabled already.
    return MenuItem::create(Sprite::create(normal), grey(Sprite::create(pressed)), Sprite::create(disabled),
                            std::move(click));
}

Ref<MenuItem> ButtonUtil::createButtonWith3Image(std::string_view normal, std::string_view pressed,
                                                 std::string_view disabled, Click click) {
    return MenuItem::create(Sprite::create(normal), Sprite::create(pressed), Sprite::create(disabled),
                            std::move(click));
}
