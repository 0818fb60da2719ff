// The frame of every popup and dialog: a light sheet in a gold rim, which throws a shadow. What goes into it
// counts from its lower left corner.
#pragma once

#include <array>

#include "engine/picture.h"

class Sheet : public engine::NineSlice {
public:
    static engine::Ref<Sheet> create(engine::Size size = {});
    // For a sheet without a title bar: the crown stands on its upper edge.
    static engine::Ref<Sheet> withCrest(engine::Size size);
    bool init(engine::Size size);
    void setSize(engine::Size size) override;

private:
    // One strip along each edge: a shadow as large as the sheet would be drawn only to be covered.
    std::array<engine::Weak<engine::NineSlice>, 4> shadows;
    engine::Weak<engine::Sprite> crest;
};
