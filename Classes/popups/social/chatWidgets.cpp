/*
 * Builds the pieces of a chat: labels cut to a length, bubble rows with a time, and a panel with a
 * list over an input line. ChatPanel::build has to run before append, since it sets the weak
 * references append uses. append takes finished rows, such as those from bubbleRow.
 */
#include "popups/social/chatWidgets.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "engine/clock.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

constexpr float bubbleTextShare = 0.67f;  // of the row's width
constexpr engine::Size bubblePadding{52, 20};
constexpr float bubbleTail = 6;  // the text stands so far off the middle, away from it
constexpr float bubbleRowGap = 12, bubbleTimeGap = 12;
constexpr engine::Color bubbleTint{150, 150, 150};
constexpr float chatSendWidth = 170, chatPanelGap = 12;
constexpr int mostChatRows = 1000;

}  // namespace

engine::Ref<engine::Label> messageText(const std::string& text, int longest, float width) {
    auto label = ui::leftLabel(StringUtil::cutString(text, longest), 30);
    label->setMaxWidth(width);
    return label;
}

engine::Ref<engine::Node> bubbleRow(const std::string& text, int64_t milliseconds, bool isMine, float width,
                                    float headroom) {
    // In a row 900 wide the text wraps at 603, so the bubble is about 655 wide at most and leaves
    // room for the time.
    const auto words = messageText(text, longestChatText, width * bubbleTextShare);
    // Very short texts count as 30 by 36, so no bubble is smaller than 82 by 56.
    const auto bubble =
        ui::plate(isMine ? IMG_POPUP_CHAT_CHAT_BUBBLE_1_PNG : IMG_POPUP_CHAT_CHAT_BUBBLE_2_PNG,
                  {std::max(words->width(), 30.f) + bubblePadding.width,
                   std::max(words->height(), 36.f) + bubblePadding.height});
    bubble->setColor(bubbleTint);
    words->setAnchor({0.5f, 0.5f});
    bubble->add(words, bubble->centre() + engine::Point{isMine ? -bubbleTail : bubbleTail, 2});

    const auto row = engine::Panel::create({width, bubble->height() + bubbleRowGap + headroom});
    // Mirrors x for my own messages: in a row 900 wide a bubble of 200 has its centre at 800 when
    // mine and at 100 otherwise.
    const auto fromEdge = [&](float x) { return isMine ? width - x : x; };
    // Half the gap lies under the bubble and half above it, with the headroom on top.
    row->add(bubble, {fromEdge(bubble->width() / 2), (bubbleRowGap + bubble->height()) / 2});
    const auto time = ui::label(engine::formatTime(milliseconds / 1000, "%H:%M:%S"), 20, ui::faintInk);
    row->add(time, {fromEdge(bubble->width() + bubbleTimeGap + time->width() / 2), bubbleRowGap + 14});
    return row;
}

void ChatPanel::build(engine::Node* frame, engine::Rect place, const std::string& hint, ui::Action send) {
    const auto button = ui::silentTextButton(IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("txt_send"),
                                             {chatSendWidth, 0}, std::move(send));
    const float lineY = place.bottom() + button->height() / 2;
    frame->add(button, {place.right() - chatSendWidth / 2, lineY});

    // Takes the width the button leaves: 818 of 1000.
    const auto box = ui::editBox({place.size.width - chatSendWidth - chatPanelGap, button->height()},
                                 IMG_LOGIN_EDIT_LOGIN_PNG, hint, 30, longestTypedMessage);
    box->setSuggestions(false);
    frame->add(box, {place.left() + box->width() / 2, lineY});
    input = box;

    // The height left over goes to the list's background, one gap above the input line.
    const auto area = ui::plate(IMG_POPUP_CHAT_BKG_CHAT_BOX_PNG,
                                {place.size.width, place.size.height - button->height() - chatPanelGap});
    frame->add(area, {place.left() + area->width() / 2, place.top() - area->height() / 2});
    emptyNotice = ui::addEmptyNotice(area, IMG_GAMELIST_BTN_CHAT_PNG, CFS("txt_say_hello"));
    list = ui::addList(area, {36, 16});
}

void ChatPanel::append(engine::Node* row) {
    emptyNotice->setVisible(false);
    // The oldest row goes before the new one comes, so append doesn't take the list past 1000
    // rows.
    if (list->rowCount() >= mostChatRows) list->removeRow(0);
    list->append(row);
    list->jumpToBottom();
}
