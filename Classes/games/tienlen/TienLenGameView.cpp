/*
 * Builds the lasting parts of the table and holds the helpers that the round, the hand and the
 * finish share. initView measures a card and a seat first, because the play spots, the button row
 * and later the hands are placed from those sizes. The turn and sort buttons start hidden. Cards
 * made by addCard go onto one card layer, so clearTable can empty the table in one sweep.
 */
#include "games/tienlen/TienLenGameView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/WebViewUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/chat/ChatHistory.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float buttonGap = 10, turnButtonWidth = 200;
constexpr int titleSize = 35, cardLayerZ = 50;

}  // namespace

void TienLenGameView::initView() {
    // This seat and the card below are made only to be measured and are never added to the table.
    // sizes has to be filled before playSpots and addTurnButtons, which read it.
    const auto seat = PlayerView::create();
    sizes = {screenSize(), Card::createBase()->size(), seat->avatar->size(), seat->nameBar->height(),
             getViewPos()};
    playSpots = tienlen::playSpots(sizes);

    spTableLeft->setVisible(false);
    spTableRight->setVisible(false);
    // Beside the ticker, which takes the middle half of the screen.
    btnChatBox->setSize({sizes.screen.width / 4 - 6, btnChatBox->height()});
    chatHistory->setSizeListMess(int(btnChatBox->width()) - 84, int(btnChatBox->height()));
    chatHistory->setX(74);
    btnChatBox->setPlace({screenSize().width - btnChatBox->width() / 2 - 4,
                          screenSize().height - btnChatBox->height() / 2 - 4});
    btnCamera->setPlace(btnMenu->place() + Point{1.1f * btnCamera->width(), 0});
    addTurnButtons();
    cardLayer = ui::addGroup(this, cardLayerZ);
    startCountdown = TableCountdown::addTo(this, TableCountdown::Last::one);
    setTouchable(true);
}

void TienLenGameView::addTurnButtons() {
    const float row = sizes.card.height + 50;
    // side is 1 for right of the middle and -1 for left. The centres lie 200 / 2 + 10 = 110 from
    // it, which leaves 20 between the two buttons.
    const auto add = [&](const char* picture, const char* text, int side, Action act) {
        const auto button =
            ui::textButton(picture, CFS(text), {turnButtonWidth, 70}, std::move(act), "", titleSize);
        button->setVisible(false);
        Node::add(button, {ui::at(0.5f, 0).x + float(side) * (turnButtonWidth / 2 + buttonGap), row});
        return button;
    };
    playButton = add(IMG_POPUP_BASE_BTN_BLUE_PNG, "txt_beat", 1, [this] { onClickDanhBai(); });
    playLabel = as<Label>(playButton->children().front());
    passButton = add(IMG_POPUP_BASE_BTN_ORANGE_PNG, "txt_pass", -1, [this] { onClickBoLuot(); });

    const auto sort =
        ui::button(packResourcePath(IMG_GAME_TIENLEN_BTN_SORT_PNG), [this] { onClickSortCard(); });
    // The tag holds the current sort order, 0 to 2; onClickSortCard steps it.
    sort->setTag(0);
    sort->setVisible(false);
    Node::add(sort, {screenSize().width - sort->width() / 2 - 4, (row - 50) / 2});
    sortButton = sort;
}

void TienLenGameView::showRule() {
    const std::string& address = config().url_rule;
    if (address.empty()) return;
    const std::string game = std::to_string(session().curGameId);
    const Size screen = screenSize();
    WebViewUtil::openWebView(StringUtil::replace(address, "%gameid%", game), int(screen.width),
                             int(screen.height), true, int(screen.width / 2), int(screen.height / 2));
}

int TienLenGameView::seatOf(const Player* player) const {
    // An index outside the table is pulled to the nearest seat, so spotOf can't read past the
    // list: with four spots -1 becomes 0 and 4 becomes 3.
    return std::clamp(getDynamicIndexOf(player), 0, int(playSpots.size()) - 1);
}

Point TienLenGameView::spotOf(const Player* player) const {
    return playSpots[size_t(seatOf(player))];
}

Ref<Card> TienLenGameView::addCard(int code, float scale, Point place) {
    const auto card = Card::createBase();
    card->setScale(scale, false);
    card->setTextureWithCode(code);
    cardLayer->add(card, place);
    return card;
}

void TienLenGameView::clearTable() {
    clearAllCard();
    tableCards.clear();
    playedCards.clear();
    // A finger may still be down. Without a touched card touchMoved and touchEnded do nothing.
    touchedCard = nullptr;
    handBusy = false;
    cardLayer->removeAll();
}
