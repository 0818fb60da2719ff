// What was said at the table: a list that only grows.
#pragma once

#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/list.h"

class ChatHistory : public engine::Node {
public:
    static engine::Ref<ChatHistory> create();
    bool init();

    void setSizeListMess(int width, int height);
    void setUntouchable();  // then nobody can scroll it, so it shows only whole lines
    void addTextChat(const std::string& text, const std::string& sender, bool separator);
    void addEmojiChat(const std::string& code, const std::string& sender);
    void addChatWithCards(const std::string& text, const std::vector<int>& cards, bool separator);
    void addAleftChat(const std::string& text);      // from the dealer
    static std::string getResourceByCode(int code);  // the picture of a small card
    void addChat(int, const std::string&, const std::string&) {}

    engine::Weak<engine::ListView> listMess;

private:
    void append(engine::Node* row);
    void addSeparator(engine::Node* row, bool shown);
    void wrap(engine::Label* label, bool isDealers, int linesBelow = 0) const;
    float rowHeight(float wanted) const;

    bool isInWholeLines = false;
};
