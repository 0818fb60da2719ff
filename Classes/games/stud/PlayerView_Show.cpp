/*
 * Hangs a plate with the name of the player's hand on his seat. An empty node made at init holds
 * it, and emptying that node takes the name away.
 */
#include "games/stud/PlayerView_Show.h"

#include "core/ConfigLoader.h"
#include "engine/log.h"
#include "games/stud/rules.h"
#include "table/view/narrowing.h"
#include "ui/widgets.h"

using namespace engine;

void PlayerView_Show::initView() {
    const auto holder = Node::create();
    add(holder);
    nodeTypeCard = holder;
}

void PlayerView_Show::updatePlayerAvata(const std::string&) {
    avatar->setScale(narrowing());
}

void PlayerView_Show::showTypeCard(const std::string& kind) {
    trace("on show type card, type = %s", kind.c_str());
    // The old plate goes first, so a second call replaces the name.
    nodeTypeCard->removeAll();
    const auto plate = NineSlice::create(IMG_GAME_SHOW_BG_RAISE_PNG);
    plate->setSize({2.5f * plate->width(), plate->height()});
    ui::addCaption(plate, CFS(stud::captionOf(kind)), 25);
    nodeTypeCard->add(plate, {50, -20});
}
