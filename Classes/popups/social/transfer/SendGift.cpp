/*
 * Runs the popup that sends chips to a player's id, with a form and a history as two tabs in one
 * frame. Typing in the amount box goes through onAmountTyped, which keeps the number and the shown
 * text together by setAmount and offers suggestions; a tapped suggestion returns to setAmount.
 * onSend checks the entries, sends the request and leaves. The form's panel, boxes and balance
 * plate are made once in initSendGift, and the other methods count on them.
 */
#include "popups/social/transfer/SendGift.h"

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/log.h"
#include "network/SocketSend.h"
#include "popups/social/transfer/entries.h"
#include "ui/lists.h"
#include "ui/plates.h"
#include "ui/widgets.h"

namespace {
namespace transferForm {

constexpr engine::Size frame{0.7f, 0.9f};              // of the screen
constexpr float tabWidth = 0.3f, panelHeight = 0.75f;  // of the frame
constexpr float tabDrop = 40;                          // from the title bar to a tab's middle

// Fractions of the panel.
constexpr float rowWidth = 0.75f, rowLeft = (1 - rowWidth) / 2;
constexpr float balanceY = 0.84f, recipientY = 0.64f, amountY = 0.43f, sendY = 0.18f;
constexpr engine::Size sendSize{0.3f, 0.18f};
constexpr float balanceWidth = 0.58f, feeWidth = 0.28f;  // of a row

constexpr float boxHeight = 78, balanceHeight = 57, suggestionHeight = 54, gap = 8;
constexpr int suggestionCount = 4, amountZ = 100;
constexpr engine::Color hintColor{130, 135, 160};
// More than any number has: an id that is too long is refused, and never cut to somebody else's.
constexpr int longestEntry = 40;

engine::Ref<engine::EditBox> numberBox(float width, const char* hint) {
    const auto box =
        ui::editBox({width, boxHeight}, IMG_POPUP_PROFILE_BKG_WHITE_PNG, CFS(hint), 35, longestEntry);
    box->setMode(engine::InputMode::numeric);
    box->setSuggestions(false);
    box->setTextColor(engine::colors::black);
    box->setPlaceholderFont(getLanguageFont(), 30);
    box->setPlaceholderColor(hintColor);
    return box;
}

engine::Ref<engine::Node> feeBadge(float width) {
    const auto badge = ui::plate(IMG_POPUP_MAIL_BG_DARK_PNG, {width, boxHeight});
    // Two captions share the plate, so each is moved off its middle, to about 58 and 21 of the 78
    // units of height.
    ui::addCaption(badge, CFS("transfering"), 24)->setY(boxHeight * 0.74f);
    engine::Label* const fee =
        ui::addCaption(badge, engine::format("%s %d%%", CFS("fee"), config().ketPhe), 22);
    fee->setTextColor(ui::gold);
    fee->setY(boxHeight * 0.27f);
    return badge;
}

}  // namespace transferForm
}  // namespace

void SendGift::initView(const std::string& recipient) {
    using namespace transferForm;
    const engine::Point size = ui::at(frame.width, frame.height);
    setSizeBg(size);
    setTitle(StringUtil::upperStr(CFS("friend_send_gift")));
    // This handler only writes a trace line, so a tap beside the form doesn't throw away a
    // half-typed entry.
    btnOutside->onClick([](engine::Node*) { engine::trace("Click out side"); });

    // Two tabs meet in the middle of the frame: at a width of 1000 each is 300 wide, with their
    // middles at 350 and 650.
    const engine::Size tab{size.x * tabWidth, 0};
    const float tabY = size.y - bgTitle->height() - tabDrop;
    addTab(
        CFS("friend_send_gift"), {(size.x - tab.width) / 2, tabY}, [this] { onSendGiftClick(); }, tab);
    addTab(
        CFS("history"), {(size.x + tab.width) / 2, tabY}, [this] { onHistoryClick(); }, tab);

    initSendGift(recipient);
    initHistory();
    // Comes last, because showTab uses both text boxes and both panels.
    onSendGiftClick();
}

engine::Node* SendGift::addPanel() {
    const auto panel =
        engine::Panel::create({bgPopup->width(), bgPopup->height() * transferForm::panelHeight});
    bgPopup->add(panel);
    return panel;
}

void SendGift::showTab(Tab tab) {
    // The boxes lose the focus on every change of tab, so that nobody goes on typing into a hidden
    // form.
    for (engine::EditBox* box : {recipientBox.get(), amountBox.get()}) box->unfocus();
    transferPanel->setVisible(tab == formTab);
    historyPanel->setVisible(tab == historyTab);
    setButtonHighlight(tab);
}

void SendGift::onSendGiftClick(engine::Node*) {
    showTab(formTab);
}

void SendGift::updateMoney() {
    balance->setChips(user().ag);
}

// --- The form

void SendGift::initSendGift(const std::string& recipient) {
    using namespace transferForm;
    engine::Node* const panel = addPanel();
    // Has to be set before addAmountRow, which takes its measures from transferPanel.
    transferPanel = panel;
    const float width = panel->width() * rowWidth;

    const auto caption = ui::leftLabel(CFS("txt_bank_chip"), 30, ui::ink);
    // The caption has the part of the row left of the balance: in a row of 500 that is 500 * 0.42
    // - 8 = 202.
    ui::fit(caption, width * (1 - balanceWidth) - gap);
    panel->add(caption, ui::at(panel, rowLeft, balanceY));
    const auto chips =
        engine::make<ui::ChipPlate>(engine::Size{width * balanceWidth, balanceHeight}, 35.f, user().ag);
    // Placed by its left end at 0.125 + 0.75 * 0.42 = 0.44 of the panel. With a width of 0.75 *
    // 0.58 = 0.435 it ends at 0.875, the row's right end.
    panel->add(chips, ui::at(panel, rowLeft + rowWidth * (1 - balanceWidth), balanceY));
    balance = chips;

    const auto box = numberBox(width, "txt_search_id_friend");
    box->setText(recipient);
    panel->add(box, ui::at(panel, 0.5f, recipientY));
    recipientBox = box;
    addAmountRow();

    const auto send = ui::silentTextButton(
        IMG_POPUP_BASE_BTN_GREEN_PNG, CFS("txt_send"),
        {panel->width() * sendSize.width, panel->height() * sendSize.height}, [this] { onSend(); });
    panel->add(send, ui::at(panel, 0.5f, sendY));
}

void SendGift::addAmountRow() {
    using namespace transferForm;
    const float width = transferPanel->width() * rowWidth;
    const engine::Point left = ui::at(transferPanel, rowLeft, amountY);
    const auto badge = feeBadge(width * feeWidth);
    transferPanel->add(badge, left + engine::Point{badge->width() / 2, 0});

    // Badge, gap and box fill the row exactly: of 500 units the badge takes 140 and the gap 8,
    // which leaves 352 for the box.
    const auto box = numberBox(width - badge->width() - gap, "txt_enter_chip");
    box->changed = [this](engine::EditBox*, const std::string& text) { onAmountTyped(text); };
    transferPanel->add(box, left + engine::Point{width - box->width() / 2, 0}, amountZ);
    amountBox = box;
}

// Text that gives no amount empties the box but leaves the old number in amount. onSend must
// therefore test the box for emptiness before it uses amount.
void SendGift::onAmountTyped(const std::string& text) {
    const auto typed = transfer::typedAmount(text, user().ag);
    typed ? setAmount(*typed) : amountBox->setText("");
    onHintMoney(amountBox, typed.value_or(0));
}

void SendGift::setAmount(int64_t chips) {
    amount = chips;
    const std::string text = StringUtil::formatNumber(chips);
    if (text != amountBox->text()) amountBox->setText(text);  // else the caret stays where it is
}

void SendGift::onHintMoney(engine::EditBox* box, int64_t chips) {
    suggestions = transfer::suggestedAmounts(chips);
    // The panel is made on the first call and then reused; later calls only change its size, texts
    // and visibility.
    if (!suggestionPanel) addSuggestionPanel(box);
    suggestionPanel->setVisible(!suggestions.empty());
    using transferForm::gap, transferForm::suggestionHeight;
    // Four suggestions take 4 * 54 + 2 * 8 = 232 units of height.
    suggestionBack->setSize({box->width(), float(suggestions.size()) * suggestionHeight + 2 * gap});
    for (size_t i = 0; i < suggestionButtons.size(); ++i) {
        suggestionButtons[i]->setVisible(i < suggestions.size());
        // Buttons without a suggestion are hidden and keep their old text: with three amounts the
        // fourth button is skipped.
        if (i >= suggestions.size()) continue;
        // The caption that addSuggestionPanel gave the button must stay its first child, or this
        // cast meets another node.
        engine::as<engine::Label>(suggestionButtons[i]->children().front())
            ->setText(StringUtil::formatNumber(suggestions[i]));
    }
}

// The suggestions stand on the box's upper edge. A tap anywhere else only hides them.
void SendGift::addSuggestionPanel(engine::EditBox* box) {
    using namespace transferForm;
    const auto panel = engine::Node::create();
    transferPanel->add(panel, box->place() + engine::Point{0, boxHeight / 2}, amountZ);
    suggestionPanel = panel;

    const auto catcher =
        engine::Button::create("", [this](engine::Node*) { suggestionPanel->setVisible(false); });
    // The catcher is centred on the panel and not on the screen. At twice the screen's size it
    // still reaches every edge, wherever the box stands.
    catcher->setSize(engine::screenSize() * 2);
    // Below the suggestion buttons, so that they get their taps first.
    panel->add(catcher, -1);
    const auto back = ui::plate(IMG_POPUP_MAIL_BG_DARK_PNG, {});
    // Anchored at its lower edge, so onHintMoney's setSize makes it grow upwards and never over
    // the box.
    back->setAnchor({0.5f, 0});
    panel->add(back);
    suggestionBack = back;

    for (int i = 0; i < suggestionCount; ++i) {
        const auto button = ui::silentButton(IMG_LOGIN_EDIT_LOGIN_PNG, [this, i](engine::Node*) {
            // The amount is looked up at the moment of the tap, because suggestions is replaced
            // with each change of the text. The index is checked since the new list may be
            // shorter.
            if (i < std::ssize(suggestions)) setAmount(suggestions[i]);
            suggestionPanel->setVisible(false);
        });
        ui::stretch(button, {box->width() - 2 * gap, suggestionHeight - 2});
        button->setName(engine::format("Btn_%d", i));
        button->setTag(i);
        ui::addCaption(button, "");
        // Counted from the box's edge upwards: the first button's middle is at 8 + 27 = 35, the
        // second's at 89.
        panel->add(button, {0, gap + (float(i) + 0.5f) * suggestionHeight});
        suggestionButtons.push_back(button);
    }
}

// The first check that fails shows its reason and ends the call, with nothing sent and both
// entries kept.
void SendGift::onSend() {
    const auto refuse = [](const char* reason) { screens().showConfirmDialog(CFS(reason)); };
    const auto recipient = transfer::recipientId(recipientBox->text());
    if (amountBox->text().empty()) return refuse("transfer_gold_note");
    // Compared with the balance of this moment, which may have changed since the amount was typed.
    if (amount > user().ag) return refuse("msg_warrning_send");
    if (amount < 1) return refuse("txt_transfer_no_amount");
    // This must come before recipient is dereferenced for sending; text that gives no id ends
    // here.
    if (!recipient) return refuse("txt_transfer_no_recipient");
    if (recipient == user().userId) return refuse("not_allow_self_gold_trans");

    // The id was read into recipient at the top, so emptying the boxes doesn't touch it.
    for (engine::EditBox* box : {recipientBox.get(), amountBox.get()}) {
        box->unfocus();
        box->setText("");
    }
    SocketSend::sendGoldWithID(*recipient, "", amount);
    onBack();
}
