// The chat panel of a table: what was said, emoticons, and phrases ready to send. Closed it has scale 0.
#pragma once

#include <string>
#include <vector>

#include "engine/editbox.h"
#include "engine/list.h"

// A forward declaration is enough here because only a weak handle to it is kept; code that reaches
// through that handle needs the full class.
class ChatHistory;

class QuickChat : public engine::Node {
public:
    static engine::Ref<QuickChat> create();
    bool init();

    void onShow();
    void onClose();
    void onClickTab(engine::Node* sender);
    void onTabHisClick();
    void onTabEmoClick();
    void onTabTextClick();
    void onSendClick(engine::Node* sender);

    // From the table's events.
    void onShowChatText(const std::string& sender, const std::string& text);
    // The code comes first and the sender second, the reverse of onShowChatText. Both are strings,
    // so the compiler accepts swapped arguments without a word.
    void onShowChatEmoji(const std::string& code, const std::string& sender);
    void addChatWithCards(const std::string& text, const std::vector<int>& cards, bool separator);

    engine::Weak<engine::Button> panel;
    engine::Weak<engine::Node> emojiPage, quickTextPage;
    engine::Weak<ChatHistory> history;
    engine::Weak<engine::NineSlice> contentFrame, sendBar;
    engine::Weak<engine::EditBox> editBox;
    // -1 is no valid index, so a new panel starts with no tab current, and code that indexes by
    // this has to expect it.
    int currentTab = -1;
    std::vector<engine::Weak<engine::Button>> tabButtons;
    std::vector<engine::Weak<engine::NineSlice>> tabIcons;

private:
    void addTabs();
    void addSendBar();
    void initNodeEmo();
    void initNodeText();
    engine::Size pageSize(float height) const;
    void showPage(engine::Node* page, float height);
    void sendEmoticon(int number);
    void sendPhrase(const std::string& key);
};
