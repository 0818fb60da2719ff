/*
 * Shows a player's picture, plain or clipped, and swaps it when a download is done. Either init
 * builds the child nodes once and keeps weak references, which the setters test before use. An
 * address given to waitFor stays until setTexture clears it, and a finished download counts only
 * if its address is still the awaited one. Taps on the button or the panel both end in
 * OnClickAvatar.
 */
#include "ui/Avatar.h"

#include "core/managers.h"
#include "engine/clip.h"
#include "engine/format.h"
#include "engine/log.h"
#include "resources/ResourceCatalogue.h"

namespace {

// An empty name and a file that yields no picture both end in the default picture.
engine::Ref<engine::Sprite> pictureOf(std::string_view file) {
    if (!file.empty()) {
        auto picture = engine::Sprite::create(file);
        if (picture->hasPicture()) return picture;
        engine::trace("avt null");
    }
    return engine::Sprite::create(IMG_GAMELIST_DEFAULT_AVATAR_PNG);
}

}  // namespace

engine::Ref<Avatar> Avatar::create(std::string_view file) {
    return engine::make<Avatar>(file);
}

engine::Ref<Avatar> Avatar::createWithClip(std::string_view file) {
    const engine::Ref<Avatar> avatar(new Avatar);
    avatar->initWithClip(file);
    return avatar;
}

// This form has no touch panel and no border, so the two touch setters do nothing here and
// getBorder returns null.
bool Avatar::init(std::string_view file) {
    passColor();
    const auto shown = pictureOf(file);
    setSize(shown->size());
    add(engine::Button::create(IMG_GAMELIST_DEFAULT_AVATAR_PNG, [this](engine::Node*) { OnClickAvatar(); }));
    add(shown);
    picture = shown;
    return true;
}

bool Avatar::initWithClip(std::string_view file) {
    passColor();
    // Two sprites of one file: the first is drawn, the second cuts out its shape. A later
    // setTexture changes only the first, so the outline stays.
    const auto shown = pictureOf(file), stencil = pictureOf(file);
    setSize(stencil->size());

    const auto panel = engine::Panel::create(shown->size());
    panel->setAnchor({0.5f, 0.5f});
    panel->setTouchable(true);
    // Taps count here, yet the touch also goes on to what lies behind, until setAvtSwallowTouches
    // says otherwise.
    panel->setSwallow(false);
    panel->onClick([this](engine::Node*) { OnClickAvatar(); });
    add(panel);
    touchPanel = panel;

    const auto window = engine::ClipNode::create(stencil);
    window->setThreshold(0.01f);
    // The window stands between the avatar and its picture, so it has to hand opacity and colour
    // down.
    window->passOpacity();
    window->passColor();
    window->add(shown);
    add(window);
    picture = shown;

    const auto frame = engine::Sprite::create(engine::format(IMG_GAMELIST_BORDER_AVATAR_D_PNG, 0));
    add(frame);
    border = frame;
    return true;
}

void Avatar::setTexture(engine::Texture* texture) {
    // Cleared even for a null texture: a download still under way for the old address can no
    // longer replace what is set here.
    awaitedUrl.clear();
    if (picture && texture) picture->setTexture(texture);
}

engine::Texture* Avatar::getTexture() const {
    return picture ? picture->texture() : nullptr;
}

void Avatar::setCallBack(std::function<void()> clicked) {
    // An empty function keeps the earlier one.
    if (clicked) callBack = std::move(clicked);
}

void Avatar::OnClickAvatar() {
    engine::trace("Click avatar...");
    // Runs a copy, since the callback may set another one or remove the avatar while it runs.
    if (const auto act = callBack) act();
}

void Avatar::setColorAvatar(engine::Color color) {
    if (picture) picture->setColor(color);
}

void Avatar::setOpacity(bool dim) {
    if (picture) picture->setOpacity(dim ? 150 : 255);
}

void Avatar::setAvtSwallowTouches(bool swallow) {
    if (touchPanel) touchPanel->setSwallow(swallow);
}

void Avatar::setAvtTouchEnabled(bool enabled) {
    if (touchPanel) touchPanel->setTouchable(enabled);
}

void Avatar::onAvatarFinishLoading(const std::string& url) {
    if (!isWaitingFor(url)) return;
    // If no texture is found, the avatar goes on waiting for this address.
    if (const auto texture = screens().getFileExist(url)) setTexture(texture);
}
