// Sends chips to another player. One tab is the form, the other lists past transfers (history.cpp).
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/editbox.h"
#include "engine/list.h"
#include "ui/BasePopup.h"

namespace ui {
class ChipPlate;
}

class SendGift : public PopupOf<SendGift> {
public:
    void initView(const std::string& recipient);  // a user id, or nothing
    void updateMoney() override;
    void onSendGiftClick(engine::Node* sender = nullptr);
    void onHistoryClick(engine::Node* sender = nullptr);
    void reloadSendGifttHistory();

    engine::Weak<engine::EditBox> recipientBox, amountBox;
    engine::Weak<engine::ListView> historyList;

private:
    enum Tab { formTab, historyTab };
    engine::Node* addPanel();
    void showTab(Tab tab);

    void initSendGift(const std::string& recipient);
    void addAmountRow();
    void onAmountTyped(const std::string& text);
    void setAmount(int64_t chips);
    void onHintMoney(engine::EditBox* box, int64_t chips);
    void addSuggestionPanel(engine::EditBox* box);
    void onSend();

    void initHistory();

    engine::Weak<engine::Node> transferPanel, historyPanel, suggestionPanel, suggestionBack, noHistoryNotice;
    engine::Weak<ui::ChipPlate> balance;
    std::vector<engine::Weak<engine::Button>> suggestionButtons;
    std::vector<int64_t> suggestions;  // what those buttons offer
    int64_t amount = 0;                // the last one in the amount box
};
