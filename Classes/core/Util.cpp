#include "core/Util.h"

#include <algorithm>

#include "core/Deployment.h"
#include "core/GameConfigManager.h"
#include "core/StringUtil.h"
#include "engine/clock.h"
#include "engine/label.h"
#include "engine/node.h"
#include "engine/picture.h"
#include "resources/ResourceCatalogue.h"

namespace {

constexpr int builtInAvatars = 2000;  // from here on ids mean one of the game's own four pictures
constexpr std::string_view base64Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

engine::Ref<engine::Label> putOnButton(engine::Node* node, const std::string& text, int fontSize,
                                       const std::string& font, engine::Color color, engine::Point place) {
    auto label = engine::Label::create(text, font, fontSize);
    label->setAlign(engine::Align::centre);
    label->setTextColor(color);
    if (place == engine::Point{}) place = {node->width() * 0.5f, node->height() * 0.45f};
    node->add(label, place);
    return label;
}

}  // namespace

std::vector<unsigned char> Util::getUTF8bytes(const engine::json::Value& value) {
    const std::string text = engine::json::write(value);
    return {text.begin(), text.end()};
}

long long Util::getSecondTimestamp() {
    return engine::seconds();
}
long long Util::getMillisecondTimestamp() {
    return engine::milliseconds();
}

std::string Util::buildAvatar(int id) {
    if (id >= builtInAvatars) return std::to_string(id % 4 + 1);
    return StringUtil::replace(GameConfigManager::getInstance()->avatar_build, "%avaNO%", std::to_string(id));
}

std::string Util::buildFBAvatar(const std::string& id) {
    return StringUtil::replace(GameConfigManager::getInstance()->avatar_fb, "%fbID%", id);
}

std::string Util::buildAvatar(const std::string& name, int id) {
    if (id >= builtInAvatars) return buildAvatar(id);
    if (name.starts_with("fb.")) return id > 999 ? buildAvatar(id % 1000) : buildFBAvatar(name.substr(3));
    if (id >= 0 && id <= 999) return buildAvatar(id);
    return Deployment::get().pictureServer + "avatar_files/5/3/f/9/" + name + "_160_2.jpg";
}

std::string Util::formatCurrency(int amount, bool dollar) {
    const std::string sign = dollar ? "$" : "";
    if (amount < 0) return sign + "0";
    if (amount < 1000) return sign + std::to_string(amount);
    if (amount < 1'000'000) return sign + StringUtil::floatToString(amount / 1000.0f) + "K";
    if (amount < 2'000'000'000) return sign + StringUtil::floatToString(amount / 1'000'000.0f) + "M";
    return sign + "....";
}

bool Util::is_base64(unsigned char letter) {
    return base64Letters.find(static_cast<char>(letter)) != std::string_view::npos;
}

std::string Util::base64_encode(const unsigned char* data, unsigned length) {
    std::string text;
    for (unsigned at = 0; at < length; at += 3) {
        const unsigned count = std::min(3u, length - at);
        unsigned bits = 0;
        for (unsigned i = 0; i < 3; ++i) bits = bits << 8 | (i < count ? data[at + i] : 0);
        for (unsigned i = 0; i < 4; ++i) text += i <= count ? base64Letters[bits >> (18 - 6 * i) & 63] : '=';
    }
    return text;
}

std::string Util::base64_decode(const std::string& text) {
    std::string data;
    unsigned bits = 0;
    int count = 0;
    for (const char letter : text) {
        const size_t value = base64Letters.find(letter);
        if (value == std::string_view::npos) break;
        bits = bits << 6 | static_cast<unsigned>(value);
        count += 6;
        if (count < 8) continue;
        count -= 8;
        data += static_cast<char>(bits >> count & 255);
    }
    return data;
}

engine::Ref<engine::Label> Util::addButtonName(engine::Node* node, const std::string& text, int fontSize,
                                               const std::string& font, engine::Color color,
                                               engine::Point place) {
    return putOnButton(node, text, fontSize, font, color, place);
}

engine::Ref<engine::Label> Util::addButtonNameFontSystem(engine::Node* node, const std::string& text,
                                                         int fontSize, engine::Color color,
                                                         engine::Point place) {
    return putOnButton(node, text, fontSize, "", color, place);
}

engine::Ref<engine::Label> Util::addButtonNameSprite(engine::Node* node, const std::string& picture,
                                                     const std::string& text, int fontSize) {
    node->add(engine::Sprite::create(picture), {node->width() * 0.15f, node->height() / 2});
    auto label = engine::Label::create(text, getLanguageFont(), fontSize);
    label->setAlign(engine::Align::left);
    label->setAnchor({0, 0.5f});
    node->add(label, {node->width() * 0.3f, node->height() * 0.52f});
    return label;
}

int Util::effectChipsMove(engine::Node* node, engine::Point from, engine::Point to,
                          const std::string& picture, int count) {
    count = std::clamp(count, 1, 10);
    for (int i = 0; i < count; ++i) {
        auto chip = engine::Sprite::create(picture);
        node->add(chip, from);
        chip->run(engine::sequence(engine::wait(i * 0.03f), engine::moveTo(0.8f, to), engine::removeSelf()));
    }
    return count;
}
