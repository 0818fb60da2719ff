// One picture that fills the screen.
#pragma once

#include <string_view>

#include "engine/picture.h"

class NodeBackground : public engine::Node {
public:
    static engine::Ref<NodeBackground> create(std::string_view picture);
    bool init(std::string_view picture);
    void setBg(std::string_view picture);

    // Weak, since the node owns it as a child; init must have set it before setBg.
    engine::Weak<engine::Sprite> spBackground;
};
