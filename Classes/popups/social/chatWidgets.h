// What the private chat, the world chat and the mails share.
#pragma once

#include <cstdint>
#include <string>

#include "engine/editbox.h"
#include "engine/list.h"
#include "ui/widgets.h"

inline constexpr int longestTypedMessage = 200;                       // characters
inline constexpr int longestChatText = 1000, longestMailText = 8000;  // bytes that are shown

// What somebody wrote, cut to so many bytes, in lines of at most that width.
engine::Ref<engine::Label> messageText(const std::string& text, int longest, float width);

// A row of that width with a bubble, mine on the right, and the time beside it. It keeps `headroom` free
// above.
engine::Ref<engine::Node> bubbleRow(const std::string& text, int64_t milliseconds, bool isMine, float width,
                                    float headroom = 0);

// A list of messages over a line to write in, with its send button.
struct ChatPanel {
    // Fills `place` in the frame. `send` makes its own sound and report.
    void build(engine::Node* frame, engine::Rect place, const std::string& hint, ui::Action send);
    void append(engine::Node* row);  // and shows the end

    engine::Weak<engine::ListView> list;
    engine::Weak<engine::EditBox> input;
    engine::Weak<engine::Node> emptyNotice;
};
