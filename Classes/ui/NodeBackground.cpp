/*
 * Stretches one sprite over the whole screen and lets its picture be changed later.
 */
#include "ui/NodeBackground.h"

#include "engine/application.h"

engine::Ref<NodeBackground> NodeBackground::create(std::string_view picture) {
    return engine::make<NodeBackground>(picture);
}

bool NodeBackground::init(std::string_view picture) {
    const engine::Size screen = engine::screenSize();
    const auto background = engine::Sprite::create(picture);
    // Each direction has its own scale, for a picture of 1280 by 720: a screen of 1600 by 720
    // gives 1.25 and 1.
    background->setScale(screen.width / 1280, screen.height / 720);
    add(background, screen.centre());
    spBackground = background;
    return true;
}

void NodeBackground::setBg(std::string_view picture) {
    spBackground->setPicture(picture);
}
