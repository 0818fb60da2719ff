/*
 * The chat panel of the table, with three tabs: the log, the emoticons and the ready phrases. Its
 * pages share one frame, and showing one hides the others and sizes the frame for it. What the
 * player picks or types goes out through the socket, while the log is filled by the calls that
 * report messages, not by the sending itself. Closing only scales the panel down, so the log goes
 * on filling and is complete when it opens again.
 */
#include "table/chat/QuickChat.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "network/SocketSend.h"
#include "table/chat/ChatHistory.h"
#include "table/chat/CommonAction.h"
#include "table/view/GameView.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float scaleTime = 0.2f;
constexpr float tall = 0.85f, belowSendBar = 0.72f;  // heights of the pages, in fractions of the panel
constexpr int emoticons = 15, emoticonsInRow = 3, phrases = 9;
constexpr float emoticonScale = 0.56f;

// The values serve as button tags and as indexes into `icons`, `tabButtons` and `tabIcons`, so all
// of them must keep the same order.
enum Tab { HISTORY, EMOTICONS, PHRASES };
struct TabIcon {
    const char *plain, *chosen;
};
constexpr TabIcon icons[] = {{IMG_GAME_QUICKCHAT_BTN_CHAT_HIS_PNG, IMG_GAME_QUICKCHAT_BTN_CHAT_HIS1_PNG},
                             {IMG_GAME_QUICKCHAT_BTN_ICON_CHAT_PNG, IMG_GAME_QUICKCHAT_BTN_ICON_CHAT1_PNG},
                             {IMG_GAME_QUICKCHAT_BTN_CHAT_TEXT_PNG, IMG_GAME_QUICKCHAT_BTN_CHAT_TEXT1_PNG}};

const std::string& myName() {
    return user().name;
}

// The panel and the chat box of the table take turns.
void scaleChatBox(float scale) {
    GameView* const table = screens().gameView;
    // Without a table or its chat box there is nothing to scale.
    if (table && table->btnChatBox) table->btnChatBox->run(scaleTo(scaleTime, scale));
}

}  // namespace

Ref<QuickChat> QuickChat::create() {
    return make<QuickChat>();
}

bool QuickChat::init() {
    // An invisible area far larger than the screen: a tap on it closes the panel. It is added
    // first, so that the panel lies over it.
    const auto outside = ui::shade(screenSize() * 10, [this](Node*) { onClose(); });
    outside->setOpacity(0);
    add(outside, ui::at(0.5f, 0.5f));

    const auto ground = Button::create(IMG_GAME_QUICKCHAT_BG_EMO_PNG);
    ui::stretch(ground, {ui::at(0.4f, 0).x, ui::at(0, 0.86f).y});
    ground->setOpacity(220);
    add(ground, {ground->width() / 2 + 5, ground->height() / 2});
    // Set before the tabs and the send bar are built, because both take their sizes from it.
    panel = ground;

    addTabs();
    addSendBar();
    const auto frame = NineSlice::create(IMG_GAME_QUICKCHAT_POPUP_NEN_PNG);
    // Held by its upper edge, the frame changes height at its lower end only and stays below the
    // tabs.
    frame->setAnchor({0.5f, 1});
    frame->setSize(pageSize(tall));
    ground->add(frame, ui::at(ground, 0.5f, 0.87f));
    // The pages are added to this frame, so it has to exist before initNodeText.
    contentFrame = frame;

    initNodeText();
    const auto log = ChatHistory::create();
    frame->add(log);
    history = log;
    // Comes last, as it needs the frame, the send bar and the log. It doesn't touch the tab
    // buttons, which addTabs already drew with the first one chosen.
    onTabHisClick();
    return true;
}

void QuickChat::addTabs() {
    for (const Tab tab : {HISTORY, EMOTICONS, PHRASES}) {
        const bool isFirst = tab == HISTORY;
        const auto button =
            Button::create(isFirst ? IMG_POPUP_BASE_BTN_TAB_ON_PNG : IMG_POPUP_BASE_BTN_TAB_OFF_PNG,
                           [this](Node* sender) { onClickTab(sender); });
        button->setNineSlice(true);
        button->setTag(tab);
        button->setSize({0.29f * panel->width(), 0.11f * panel->height()});
        panel->add(button,
                   {panel->width() / 2 + (float(tab) - 1) * button->width(), 0.94f * panel->height()});
        const auto icon = NineSlice::create(isFirst ? icons[tab].chosen : icons[tab].plain);
        button->add(icon, button->centre());
        tabButtons.push_back(button);
        tabIcons.push_back(icon);
    }
}

void QuickChat::addSendBar() {
    const auto bar = NineSlice::create(IMG_GAME_QUICKCHAT_SEND_TEXT_PNG);
    bar->setSize({0.9f * panel->width(), 0.1f * panel->height()});
    // With its centre at three quarters of its own height, the bar floats a quarter of its height
    // above the panel's lower edge.
    panel->add(bar, {panel->width() / 2, 0.75f * bar->height()});
    sendBar = bar;

    const auto box = ui::editBox({0.77f * bar->width(), bar->height()}, "", CFS("txt_tap_to_type"), 25, 40);
    box->setPlaceholderColor({150, 156, 200});
    box->setReturnKey(ReturnKey::send);
    bar->add(box, ui::at(bar, 0.42f, 0.5f));
    editBox = box;

    const auto send =
        ui::silentButton(IMG_POPUP_PROFILE_BTN_GRAY_PNG, [this](Node* sender) { onSendClick(sender); });
    ui::stretch(send, {1.14f * send->width(), 0.84f * bar->height()});
    bar->add(send, ui::at(bar, 0.9f, 0.5f));
    const auto arrow = NineSlice::create(IMG_POPUP_PROFILE_ARROW_PNG);
    arrow->setScale(0.8f);
    send->add(arrow, send->centre());
}

// --- Pages

// Fifteen faces move all the time: they come when somebody looks.
void QuickChat::initNodeEmo() {
    // Later visits to the tab use the page that was built on the first.
    if (emojiPage) return;
    const auto page = Node::create();
    contentFrame->add(page);
    emojiPage = page;
    const Size size = pageSize(tall);
    const auto list = ListView::create({size.width - 10, size.height - 10});
    page->add(list, {5, 5});
    // Fifteen faces in rows of three make five rows, so each cell is a fifth of the list's height.
    const float cellSize = list->height() / (emoticons / emoticonsInRow);  // all show without scrolling
    for (int first = 0; first < emoticons; first += emoticonsInRow) {
        const auto row = Panel::create({list->width(), cellSize});
        for (int i = 0; i < emoticonsInRow; ++i) {
            // Faces count from 1, row by row: the third cell of the second row is 3 + 2 + 1 = 6.
            const int number = first + i + 1;
            const auto cell = Button::create("", [this, number](Node*) { sendEmoticon(number); });
            cell->setSize({cellSize, cellSize});
            row->add(cell, {(i + 0.5f) * list->width() / emoticonsInRow, cellSize / 2});
            cell->add(emoticon(number, emoticonScale), cell->centre());
        }
        list->append(row);
    }
}

void QuickChat::initNodeText() {
    const auto page = Node::create();
    contentFrame->add(page);
    quickTextPage = page;
    const auto list = ListView::create({0.8f * panel->width(), 0.8f * panel->height()});
    list->setAnchor({0.5f, 0.5f});
    page->add(list, contentFrame->centre());
    for (int i = 1; i <= phrases; ++i) {
        // The pattern for the keys is itself a configured text, filled with the game's id and a
        // number from 1 to 9. The id is read once, while the page is built.
        const std::string key = format(CFS("chat_text_ingame"), session().curGameId, i);
        const auto button =
            ui::silentButton(IMG_GAME_QUICKCHAT_LINE_PNG, [this, key](Node*) { sendPhrase(key); });
        const auto row = Panel::create({list->width(), button->height()});
        row->add(button, row->centre());
        const auto label = Label::create(CFS(key), "", 25);
        // Fits the phrase to the narrower of button and list, less 30 points.
        ui::fit(label, std::min(button->width(), list->width()) - 30);
        row->add(label, row->centre());
        list->append(row);
    }
}

void QuickChat::onClickTab(Node* sender) {
    ui::clicked("ClickTabChat_%s");
    // A tap on the tab that is already open leaves the page as it is.
    if (!sender || sender->tag() == currentTab) return;
    currentTab = sender->tag();
    // Every button is set again, which also resets the one chosen before.
    for (int tab = 0; tab < int(tabButtons.size()); ++tab) {
        const bool isChosen = tab == currentTab;
        tabButtons[tab]->setNormal(isChosen ? IMG_POPUP_BASE_BTN_TAB_ON_PNG : IMG_POPUP_BASE_BTN_TAB_OFF_PNG);
        tabIcons[tab]->setPicture(isChosen ? icons[tab].chosen : icons[tab].plain);
    }
    if (currentTab == HISTORY) return onTabHisClick();
    if (currentTab == EMOTICONS) return onTabEmoClick();
    onTabTextClick();
}

Size QuickChat::pageSize(float height) const {
    return {0.95f * panel->width(), height * panel->height()};
}

void QuickChat::showPage(Node* page, float height) {
    // The emoticon page is null until its tab is first opened.
    for (Node* other : {emojiPage.get(), quickTextPage.get(), static_cast<Node*>(history.get())}) {
        if (other) other->setVisible(other == page);
    }
    // The log's page leaves room for the send bar. The frame hangs from 0.87 of the panel's
    // height: at 0.72 high it ends at 0.15, above the bar's upper edge at 0.125. At 0.85 it
    // reaches down to 0.02, over the bar's place, so the bar is hidden.
    contentFrame->setSize(pageSize(height));
    sendBar->setVisible(page == history);
}

void QuickChat::onTabHisClick() {
    ui::clicked("ClickTabHistoryChat_%s", nullptr);
    showPage(history, belowSendBar);
    // Follows showPage, which has just given the frame the size that the list takes over.
    history->setSizeListMess(int(contentFrame->width()), int(contentFrame->height()));
}

void QuickChat::onTabEmoClick() {
    ui::clicked("ClickTabEmoChat_%s");
    // The page must exist before showPage can make it visible.
    initNodeEmo();
    showPage(emojiPage, tall);
}

void QuickChat::onTabTextClick() {
    ui::clicked("ClickTabQuickChat_%s");
    showPage(quickTextPage, tall);
}

// --- Open and closed

void QuickChat::onShow() {
    SoundManager::playSFX(SOUNDS_OPEN_POPUP_MP3);
    rest(ui::glance);
    // The panel grows while the chat box of the table shrinks to nothing; onClose does the
    // reverse.
    run(scaleTo(scaleTime, 1));
    scaleChatBox(0);
}

void QuickChat::onClose() {
    ui::clicked("ClickCloseQuickChat_%s");
    run(scaleTo(scaleTime, 0));
    scaleChatBox(1);
}

// --- Talking

void QuickChat::sendEmoticon(int number) {
    ui::clicked("ClickChatEmo_%s", nullptr);
    // Writes the form that emoticonNumber reads, from "*e1" to "*e15".
    SocketSend::sendChatEmo(myName(), "", "*e" + std::to_string(number));
    onClose();
}

void QuickChat::sendPhrase(const std::string& key) {
    ui::clicked("ClickChatQuick_%s", nullptr);
    SocketSend::sendChat(myName(), CFS(key).c_str());
    onClose();
}

void QuickChat::onSendClick(Node*) {
    ui::clicked("ClickSendQuickChat_%s", nullptr);
    const std::string text = editBox->text();
    // Counts bytes: an empty text or a single one-byte letter isn't sent. The box is emptied
    // either way, and the panel stays open for the next line, unlike after an emoticon or a
    // phrase.
    if (text.size() > 1) SocketSend::sendChat(myName(), text.c_str());
    editBox->setText("");
}

void QuickChat::onShowChatText(const std::string& sender, const std::string& text) {
    history->addTextChat(text, sender, false);
}

void QuickChat::onShowChatEmoji(const std::string& code, const std::string& sender) {
    // Codes other than "*e1" to "*e15" leave no row in the log, so the first face never stands in
    // for them here.
    if (emoticonNumber(code)) history->addEmojiChat(code, sender);
}

void QuickChat::addChatWithCards(const std::string& text, const std::vector<int>& cards, bool separator) {
    history->addChatWithCards(text, cards, separator);
}
