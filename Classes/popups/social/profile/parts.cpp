/*
 * Builds the pieces that the profile popups share and chooses between a network picture and a
 * built-in one. Each piece is added straight to the given frame and placed in its coordinates.
 * addPortrait gives back a picture that is still empty, and the caller has to fill it, for example
 * through showPicture.
 */
#include "popups/social/profile/parts.h"

#include "core/ConfigLoader.h"
#include "core/Util.h"
#include "core/managers.h"
#include "ui/Avatar.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace profile {
namespace {

constexpr engine::Size idPlateSize{164, 44};
constexpr float idPlateDrop = 18;  // from the picture's lower edge to the plate's middle
// 164 / 2 - 50 = 32, so the row of stars begins 50 left of the plate's middle.
constexpr engine::Point firstStar{idPlateSize.width / 2 - 50, -14};
constexpr int nameFontSize = 35;
constexpr float nameHeight = 60, nameGap = 12;
constexpr engine::Color nameCaptionColor{123, 107, 224};
constexpr float separatorWidth = 0.9f;  // of the frame
constexpr int separatorOpacity = 70;

}  // namespace

Avatar* addPortrait(engine::Node* frame, engine::Point centre, float scale, const std::string& id, int vip) {
    const auto avatar = Avatar::createWithClip();
    avatar->setScale(scale);
    frame->add(avatar, centre);

    const auto plate = ui::plate(IMG_POPUP_PROFILE_NAME_PNG, idPlateSize);
    // height() doesn't include the scale. A picture 100 high at scale 1.2 puts the plate's middle
    // 60 + 18 = 78 below the centre.
    frame->add(plate, centre - engine::Point{0, avatar->height() * scale / 2 + idPlateDrop});
    // Chips are sent to an id, so a long one is made smaller and never cut.
    ui::addCaption(plate, id, 28)->setTextColor(ui::ink);
    screens().updateStarVip(vip, plate, firstStar, 0);
    return avatar;
}

void showPicture(Avatar* avatar, int64_t networkId, int avatarId) {
    // The network picture needs both a network id and an avatar id that asks for it, 0 or
    // ownPicture. A player who has chosen a built-in picture keeps it even if he has a network id.
    if (networkId >= 1 && (avatarId == 0 || avatarId == ownPicture))
        return screens().buildAvatar(avatar, Util::buildFBAvatar(std::to_string(networkId)));
    screens().buildAvatarWithID(avatar, avatarId);
}

engine::Label* addNameRow(engine::Node* frame, engine::Point left, float width, const std::string& name) {
    const auto caption = ui::leftLabel(CFS("text_player_name"), nameFontSize, nameCaptionColor);
    frame->add(caption, left);
    // The name gets what the caption leaves. In a row of 500 with a caption of 120 the window is
    // 500 - 120 - 12 = 368 wide and its middle lies 500 - 184 = 316 from the left, so it ends
    // where the row ends.
    const engine::Size window{width - caption->width() - nameGap, nameHeight};
    const engine::Point middle{left.x + width - window.width / 2, left.y};
    engine::Label* const label = screens().addShowFullName(name, frame, window, middle, nameFontSize, 0);
    label->setTextColor(ui::ink);
    return label;
}

void addSeparator(engine::Node* frame, float y) {
    const auto line = ui::plate(IMG_CHATHISTORY_LINE_PNG, {frame->width() * separatorWidth, 0});
    line->setColor(engine::colors::black);
    line->setOpacity(separatorOpacity);
    frame->add(line, {frame->width() / 2, y});
}

}  // namespace profile
