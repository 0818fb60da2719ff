/*
 * Offers a row of buttons on which a move can be ticked in advance, each tied to the function that
 * sends it. updateStatusButton, called at every turn, sends the ticked move when the turn is mine
 * and hides the row until onFinish opens the next round.
 */
#include "games/blackjack/NodeToggle.h"

#include "core/ConfigLoader.h"
#include "games/blackjack/controls.h"
#include "games/blackjack/layout.h"
#include "network/SocketSend.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr Size toggleSize{150, 60};
constexpr float toggleSpacing = 1.2f * toggleSize.width, tickScale = 0.7f;
constexpr float togglesX = 0.22f, togglesY = 0.28f;  // of the screen

}  // namespace

Ref<NodeToggle> NodeToggle::create() {
    return make<NodeToggle>();
}

bool NodeToggle::init() {
    const float middle = ui::at(0.5f, 0).x;
    // The buttons stand in mirrored pairs around the middle: the outer ones 0.22 of the screen
    // from its edges, the inner ones 180 closer before narrowing.
    const float outer = middle - ui::at(togglesX, 0).x;
    const float inner = outer - narrowing() * toggleSpacing;
    toggleDoubleButton = addChoice("txt_double", SocketSend::sendDoubleBlackJack, middle - outer);
    toggleSplitButton = addChoice("blackjack_split", SocketSend::sendSplitBlackJack, middle - inner);
    toggleStandButton = addChoice("blackjack_stand", SocketSend::sendStandBlackJack, middle + inner);
    toggleHitButton = addChoice("blackjack_hit", SocketSend::sendHitBlackJack, middle + outer);
    setVisible(false);
    return true;
}

Ref<Button> NodeToggle::addChoice(const char* text, Request request, float x) {
    const auto button = ui::silentTextButton(IMG_POPUP_BASE_BTN_BLUE_PNG, CFS(text), toggleSize,
                                             [this, request] { choices.toggle(request); });
    button->setScale(narrowing());
    choices.add(request, button, tickScale);
    add(button, {x, ui::at(0, togglesY).y});
    return button;
}

bool NodeToggle::updateStatusButton(bool isOwnTurn, bool isPlaying) {
    // Stays set until onFinish, so the row does not come back when others play after me.
    if (isOwnTurn || !isPlaying) closedThisRound = true;
    setVisible(!closedThisRound);
    const auto request = isOwnTurn ? choices.take() : std::nullopt;
    if (!request) return false;
    ui::clicked("", SOUNDS_CLICK_FEATURE_MP3);
    (*request)();
    return true;
}

void NodeToggle::allowSplit(bool isAllowed) {
    blackjack::enable(toggleSplitButton, isAllowed);
    // A split ticked earlier has to go too, or it would still be sent at my turn.
    if (!isAllowed) choices.drop(SocketSend::sendSplitBlackJack);
}

void NodeToggle::onFinish() {
    choices.clear();
    closedThisRound = false;
    setVisible(false);
}
