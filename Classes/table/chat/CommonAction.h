// Emoticons over a seat, and things that one player throws at another.
#pragma once

#include <string>

#include "engine/picture.h"

// The number in a code from "*e1" to "*e15"; 0 for anything else.
int emoticonNumber(const std::string& code);
// Plays over and over.
engine::Ref<engine::Node> emoticon(int number, float scale);

class CommonAction : public engine::Node {
public:
    static engine::Ref<CommonAction> create();
    void emoAction(const std::string& sender, const std::string& target, const std::string& code);

    engine::Weak<engine::Sprite> flyingItem;
};
