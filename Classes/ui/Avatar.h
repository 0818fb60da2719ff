// A player's picture. GameUIManager fills it: buildAvatar by address, buildAvatarWithID by number,
// buildMyAvatar with mine.
//
//   auto avatar = Avatar::createWithClip();
//   GameUIManager::getInstance()->buildAvatar(avatar, user.avatarUrl);
//   avatar->setCallBack([] { openProfile(); });
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/picture.h"
#include "engine/widget.h"

// The number of players whose picture is their own, from the social network.
inline constexpr int ownPicture = 999;

class Avatar : public engine::Node {
public:
    // Without a file it begins with the default picture.
    static engine::Ref<Avatar> create(std::string_view file = "");
    // In a round frame, whatever the picture's shape.
    static engine::Ref<Avatar> createWithClip(std::string_view file = "");
    bool init(std::string_view file);
    bool initWithClip(std::string_view file);

    void setTexture(engine::Texture* texture);
    engine::Texture* getTexture() const;
    void setCallBack(std::function<void()> clicked);
    void OnClickAvatar();
    void setBorder(int) {}
    engine::Sprite* getBorder() const { return border; }
    void setColorAvatar(engine::Color color);
    using Node::setOpacity;
    void setOpacity(bool dim);
    void setAvtSwallowTouches(bool swallow);
    void setAvtTouchEnabled(bool enabled);
    // The picture of that address has been saved. It shows unless the avatar waits for another one by now.
    void onAvatarFinishLoading(const std::string& url);
    void waitFor(const std::string& url) { awaitedUrl = url; }
    bool isWaitingFor(const std::string& url) const { return awaitedUrl == url; }

private:
    engine::Weak<engine::Panel> touchPanel;
    engine::Weak<engine::Sprite> picture, border;
    std::function<void()> callBack;
    std::string awaitedUrl;
};
