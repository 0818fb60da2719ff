#include "table/chat/ChatText.h"

#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/label.h"
#include "engine/touch.h"
#include "lobby/gamelist/GameListView.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/view/GameView.h"
#include "table/view/layers.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float bubbleTextSize = 24;
constexpr Color bubbleColor{40, 46, 98};

}  // namespace

const Player* chatPlayer(const GameView& table, const std::string& name) {
    if (const Player* const player = table.getPlayer(name)) return player;
    for (auto& player : table.listPlayer) {
        if (!name.empty() && player->displayName == name) return player;
    }
    return nullptr;
}

Ref<Sprite> bubbleTail() {
    const auto tail = Sprite::create(IMG_GAME_BUBBLE_TAIL_PNG);
    tail->setColor(bubbleColor);
    return tail;
}

Ref<NineSlice> speechBubble(const Ref<Label>& text, Size margin) {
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
    label->setMaxWidth(ui::at(0.25f, 0).x);
    const auto bubble = speechBubble(label, {50, 20});
    const auto tail = bubbleTail();
    bubble->add(tail);

    const Player* const player = chatPlayer(*table, sender);
    Point place = ui::at(0.6f, 0.8f);
    if (player && player->view) {
        const Point seat = player->view->place();
        const Size picture = player->view->avatar->size();
        const bool isRight = seat.x >= ui::at(0.5f, 0).x;
        const float way = (picture.width + bubble->width()) / 2;
        place = seat + Point{(isRight ? -way : way) + 5, picture.height / 4};
        tail->setFlipX(isRight);
        tail->setPlace(
            {isRight ? bubble->width() - 2 * tail->width() : 2 * tail->width(), -0.15f * tail->height()});
    }
    table->add(bubble, place, layers::bubbles);
    bubble->run(after(4, removeSelf()));
}

void ChatText::showChatWorld(const std::string& name, const std::string& text) {
    GameListView* const games = screens().gameListView;
    if (!games || !games->chatButton) return;
    const auto label = ui::label(StringUtil::cutString(name, 9) + ": " + text, bubbleTextSize);
    StringUtil::cutLabel(label, ui::at(0.25f, 0).x);
    for (int i = 0; i < 9; ++i) label->setLetterColor(i, colors::yellow);
    const auto bubble = speechBubble(label, {0, 50});
    bubble->setSize({ui::at(0.28f, 0).x + 30, bubble->height()});
    label->setPlace(bubble->centre());
    const auto tail = bubbleTail();
    bubble->add(tail, {bubble->width() / 2, -0.15f * tail->height()});

    bubble->passOpacity();
    bubble->setOpacity(0);
    const Point button = games->fromWorld(games->chatButton->worldPlace());
    games->add(bubble, button + Point{0, 30});
    bubble->run(sequence(together(moveBy(0.2f, {0, 40}), fadeIn(0.2f)), wait(2), removeSelf()));
}
