/*
 * Shows short-lived speech bubbles at the table and over the game list. Both kinds share the
 * helpers that build the bubble and its tail, then choose colour and place themselves. A table
 * bubble stands beside the speaker's seat, or at a fixed spot without a tail if no seat shows, and
 * goes after four seconds. World chat keeps one bubble at a time, on the bar that holds the chat
 * button.
 */
#include "table/chat/ChatText.h"

#include <algorithm>
#include <cmath>

#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/label.h"
#include "engine/touch.h"
#include "lobby/gamelist/GameListView.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/cards/Card.h"
#include "table/view/GameView.h"
#include "table/view/layers.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float bubbleTextSize = 24;
constexpr Color bubbleColor{58, 66, 138}, worldBubbleColor{20, 22, 58};
constexpr float textWidth = 0.25f, myTextWidth = 0.175f;  // of the screen's
constexpr float myBubbleLift = 0.62f;  // its lower edge, in heights of my picture: above my cards
constexpr Point seatless{0.6f, 0.8f};  // of the screen: where those talk whose seat doesn't show
constexpr Point worldTail{44, 66};     // from the bubble's left end; from the button up to the bubble
constexpr const char* worldBubble = "worldChatBubble";

bool hasSeat(const Player& player) {
    return player.view && player.view->isVisible();
}

bool hasOpenCardsBeside(const Player& player) {
    // Reads the view without a test, so call it only where hasSeat holds. With a picture 120 high,
    // a card with a face counts if its height on screen differs by less than 30.
    return std::ranges::any_of(player.cards, [&seat = *player.view.get()](auto& card) {
        return card->hasFace() && std::abs(card->worldPlace().y - seat.worldPlace().y) < seat.height() / 4;
    });
}

}  // namespace

const Player* chatPlayer(const GameView& table, const std::string& name) {
    // The login name is tried for the whole table first, so it wins over an equal display name of
    // somebody else. The test for an empty name keeps it from matching a player whose display name
    // is empty.
    if (const Player* const player = table.getPlayer(name)) return player;
    for (auto& player : table.listPlayer) {
        if (!name.empty() && player->displayName == name) return player;
    }
    return nullptr;
}

Point talkPlace(const Player& player) {
    return hasSeat(player) ? player.view->place() : ui::at(seatless);
}

Ref<Sprite> bubbleTail() {
    const auto tail = Sprite::create(IMG_GAME_BUBBLE_TAIL_PNG);
    tail->setColor(bubbleColor);
    return tail;
}

Ref<NineSlice> speechBubble(const Ref<Label>& text, Size margin) {
    // The label's scale counts too; `margin` is the total for both sides, not for each.
    const Size size = text->size() * text->scale();
    const auto bubble =
        ui::plate(IMG_GAME_BUBBLE_CHAT_PNG, {size.width + margin.width, size.height + margin.height});
    bubble->setColor(bubbleColor);
    bubble->add(text, bubble->centre());
    return bubble;
}

Ref<ChatText> ChatText::create() {
    return make<ChatText>();
}

void ChatText::showChatText(const std::string& sender, const std::string& text) {
    showChatText2(sender, text);
}

void ChatText::showChatText2(const std::string& sender, const std::string& text) {
    GameView* const table = screens().gameView;
    if (!table) return;
    const auto label = Label::create(text, "", bubbleTextSize);
    const bool isMine = table->isMyName(sender);
    // The limit has to be set before the bubble is made, which takes its size from the wrapped
    // text.
    label->setMaxWidth(ui::at(isMine ? myTextWidth : textWidth, 0).x);
    const auto bubble = speechBubble(label, {50, 20});
    const auto tail = bubbleTail();
    bubble->add(tail);

    const Player* const player = chatPlayer(*table, sender);
    const bool isSeated = player && hasSeat(*player);
    tail->setVisible(isSeated);
    Point place = ui::at(seatless);
    if (isSeated) {
        const Point seat = player->view->place();
        const Size picture = player->view->avatar->size();
        const bool isRight = seat.x >= ui::at(0.5f, 0).x;
        // The distance between the centres at which picture and bubble touch: a picture 100 wide
        // and a bubble 200 wide give 150. Seats in the right half, the exact middle included, get
        // the bubble on their left.
        const float way = (picture.width + bubble->width()) / 2;
        place = seat + Point{(isRight ? -way : way) + 5, picture.height / 4};
        // The order of these lines matters, as the later ones win: open cards lower the bubble, my
        // own bubble is lifted whatever the cards do, and the screen's upper edge limits them all.
        if (hasOpenCardsBeside(*player)) place.y = seat.y - bubble->height() / 2;  // below their ranks
        if (isMine) place.y = seat.y + myBubbleLift * picture.height + bubble->height() / 2;
        place.y = std::min(place.y, screenSize().height - bubble->height() / 2);
        // The tail sits at the bubble's end nearest the seat, and is mirrored when that is the
        // right end.
        tail->setFlipX(isRight);
        tail->setPlace({isRight ? bubble->width() - tail->width() : tail->width(), -0.15f * tail->height()});
    }
    table->add(bubble, place, layers::bubbles);
    bubble->run(after(4, removeSelf()));
}

void ChatText::showChatWorld(const std::string& name, const std::string& text) {
    GameListView* const games = screens().gameListView;
    if (!games || !games->chatButton) return;
    Node* const bar = games->chatButton->parent();  // the bubble hides with it
    // Found by the name given to it below, so a new line replaces the one still showing.
    if (Node* const earlier = bar->child(worldBubble)) earlier->remove();
    const std::string sender = StringUtil::cutString(name, 9) + ":";
    // Line breaks become spaces, because the bubble is a single line that is then cut to a quarter
    // of the screen's width.
    const auto label = ui::label(sender + " " + StringUtil::replaceAll(text, "\n", " "), bubbleTextSize);
    StringUtil::cutLabel(label, ui::at(textWidth, 0).x);
    const auto senderOnly = ui::label(sender, bubbleTextSize);
    for (int i = 0; senderOnly->hasLetter(i); ++i) label->setLetterColor(i, colors::yellow);
    const auto bubble = speechBubble(label, {50, 22});
    const auto tail = bubbleTail();
    bubble->setColor(worldBubbleColor);
    tail->setColor(worldBubbleColor);
    bubble->add(tail, {worldTail.x, -0.15f * tail->height()});

    // It reaches to the right of the button: on the left stands my name.
    bubble->setName(worldBubble);
    bubble->setAnchor({0, 0});
    bubble->passOpacity();
    bubble->setOpacity(0);
    // Starts 40 points too low and rises by as much while it fades in. The shift of 44 to the left
    // puts the tail, 44 from the bubble's left end, straight above the button.
    bar->add(bubble, games->chatButton->place() + Point{-worldTail.x, worldTail.y - 40});
    bubble->run(sequence(together(moveBy(0.2f, {0, 40}), fadeIn(0.2f)), wait(2), removeSelf()));
}
