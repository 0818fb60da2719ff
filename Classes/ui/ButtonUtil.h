// Menu buttons from pictures. Where only a normal picture is given, the pressed one is the same in grey.
#pragma once

#include <string_view>

#include "engine/picture.h"
#include "engine/widget.h"

class ButtonUtil {
public:
    using Click = engine::Widget::Click;
    static engine::Ref<engine::MenuItem> createButtonWithImage(std::string_view picture, Click click);
    static engine::Ref<engine::MenuItem> createButtonWithSprite(engine::Texture* texture, Click click);
    static engine::Ref<engine::MenuItem> createButton3StateWithImage(std::string_view picture, Click click);
    // The pressed picture is greyed too.
    static engine::Ref<engine::MenuItem> createButtonWith2State(std::string_view normal,
                                                                std::string_view pressed, Click click);
    static engine::Ref<engine::MenuItem> createButtonWith3State(std::string_view normal,
                                                                std::string_view pressed,
                                                                std::string_view disabled, Click click);
    // All three as they are.
    static engine::Ref<engine::MenuItem> createButtonWith3Image(std::string_view normal,
                                                                std::string_view pressed,
                                                                std::string_view disabled, Click click);
};
