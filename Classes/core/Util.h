// Time stamps, picture addresses, base64, and small things put on nodes.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/geometry.h"
#include "engine/json.h"
#include "engine/object.h"

namespace engine {
class Label;
class Node;
}  // namespace engine

class Util {
public:
    static std::vector<unsigned char> getUTF8bytes(const engine::json::Value& value);
    static long long getSecondTimestamp();
    static long long getMillisecondTimestamp();

    static std::string buildAvatar(int id);
    static std::string buildFBAvatar(const std::string& id);
    static std::string buildAvatar(const std::string& name, int id);

    static std::string formatCurrency(int amount, bool dollar);

    static bool is_base64(unsigned char letter);
    static std::string base64_encode(const unsigned char* data, unsigned length);
    static std::string base64_decode(const std::string& text);

    // Text on a button: in its middle unless a place is given.
    static engine::Ref<engine::Label> addButtonName(engine::Node* node, const std::string& text, int fontSize,
                                                    const std::string& font, engine::Color color = {},
                                                    engine::Point place = {});
    static engine::Ref<engine::Label> addButtonNameFontSystem(engine::Node* node, const std::string& text,
                                                              int fontSize, engine::Color color = {},
                                                              engine::Point place = {});
    // An icon with text beside it.
    static engine::Ref<engine::Label> addButtonNameSprite(engine::Node* node, const std::string& picture,
                                                          const std::string& text, int fontSize);
    // Chips that fly from one place to another; gives back how many.
    static int effectChipsMove(engine::Node* node, engine::Point from, engine::Point to,
                               const std::string& picture, int count);
};
