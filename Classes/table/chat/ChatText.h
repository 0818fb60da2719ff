// Speech bubbles: a line beside its speaker's seat, and a line of world chat over the game list.
#pragma once

#include <string>

#include "engine/label.h"
#include "engine/picture.h"

class GameView;
class Player;

// Whom a chat event names: by login name, or else by the name that is shown. Null if he isn't seated.
const Player* chatPlayer(const GameView& table, const std::string& name);
// From where he talks, throws and tips. Who watches a full table has no seat that shows.
engine::Point talkPlace(const Player& player);

// Dark, around a light text.
engine::Ref<engine::NineSlice> speechBubble(const engine::Ref<engine::Label>& text, engine::Size margin);
engine::Ref<engine::Sprite> bubbleTail();

class ChatText : public engine::Layer {
public:
    static engine::Ref<ChatText> create();
    void showChatText(const std::string& sender, const std::string& text);
    void showChatText2(const std::string& sender, const std::string& text);
    void showChatWorld(const std::string& name, const std::string& text);
};
