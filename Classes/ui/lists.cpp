/*
 * Builds the common parts of popup lists: the list itself, the notice for an empty one, avatars
 * for rows, and labels brought to a given width by cutting or shrinking.
 */
#include "ui/lists.h"

#include <algorithm>

#include "core/StringUtil.h"
#include "core/managers.h"
#include "ui/Avatar.h"
#include "ui/widgets.h"

namespace ui {

engine::ListView* addList(engine::Node* area, engine::Size less) {
    const auto list = engine::ListView::create({area->width() - less.width, area->height() - less.height});
    list->setAnchor({0.5f, 0.5f});
    area->add(list, area->centre());
    return list;
}

engine::Node* addEmptyNotice(engine::Node* area, std::string_view picture, const std::string& text) {
    const auto notice = engine::Node::create();
    area->add(notice, area->centre());
    notice->add(engine::Sprite::create(picture), {0, 40});
    const auto line = label(text, 30, faintInk);
    fit(line, area->width() - 60);
    notice->add(line, {0, -30});
    return notice;
}

void showAvatar(Avatar* avatar, int id, const std::string& url) {
    // ownPicture is an id too, but stands for a picture at an address, as does an id below 1.
    id >= 1 && id != ownPicture ? screens().buildAvatarWithID(avatar, id)
                                : screens().buildAvatar(avatar, url);
}

engine::Ref<Avatar> rowAvatar(int id, float scale) {
    auto avatar = Avatar::createWithClip();
    avatar->setScale(scale);
    avatar->setAvtTouchEnabled(false);
    screens().buildAvatarWithID(avatar, id);
    return avatar;
}

void cutToLine(engine::Label* label, float width) {
    std::string text = label->text();
    // Line breaks and tabs become spaces. The letters are compared as unsigned, or else the bytes
    // of UTF-8 text could count as negative and be replaced too.
    std::ranges::replace_if(
        text, [](unsigned char letter) { return letter < ' '; }, ' ');
    label->setText(text);
    if (label->width() * label->scaleX() <= width) return;
    // cutLabel divides by the screen's share of 1280, and adds its dots behind the width.
    StringUtil::cutLabel(label, (width - label->fontSize() / 2) * widthScale());
}

void fitOrCut(engine::Label* label, float width) {
    constexpr float smallestScale = 0.7f;
    // A label that is used again may still carry a smaller scale, which would falsify the width
    // that cutToLine measures.
    label->setScale(1);
    // For a width of 210 the text is cut at 210 / 0.7 = 300, so that fit needn't shrink it below
    // 0.7.
    cutToLine(label, width / smallestScale);
    fit(label, width);
}

}  // namespace ui
