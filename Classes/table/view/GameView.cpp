// The table as it stands before a game adds its own things.
#include "table/view/GameView.h"

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/files.h"
#include "engine/format.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "popups/social/SystemMessage.h"
#include "table/Player.h"
#include "table/bets/Chip.h"
#include "table/chat/ChatHistory.h"
#include "table/chat/QuickChat.h"
#include "table/view/InvitePlayerView.h"
#include "table/view/layers.h"
#include "ui/BasePopup.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

// Does nothing when no popup of this kind is open.
void closePopup(POPUP_TYPE kind) {
    if (BasePopup* const popup = GameUIManager::livePopup(kind)) popup->onBack();
}

}  // namespace

GameView::GameView()
    : game(currentGame()),
      myName(user().name.empty() ? std::to_string(user().userId) : user().name),
      cardPlaces(onScreen(game.cardPlaces)),
      betPlaces(onScreen(game.betPlaces)),
      timeline(Timeline::addTo(this)),
      ownTicks(Node::create()),
      seatPlaces(onScreen(game.seats)) {
    add(ownTicks);
}

GameView::~GameView() = default;

bool GameView::init() {
    Layer::init();
    SystemMessage* const ticker = SystemMessage::getInstance();
    // Half its own height below the top edge, so the ticker touches the edge.
    ticker->setYPosition(screenSize().height - ticker->height() / 2, false);

    addBackground();
    addCornerButtons();
    addReadyButtons();
    if (game.seating == Seating::onlyMe) {
        addSideChatBox();
    } else {
        addChatBox();
    }
    const auto panel = QuickChat::create();
    // The panel exists from the start but at scale 0, so it can't be seen until something scales
    // it up.
    panel->setScale(0);
    add(panel, layers::chatPanel);
    quickChat = panel;

    const auto effects = Node::create();
    add(effects, layers::bubbles);
    nodeEffect = effects;
    createInviteButton();

    closePopup(POPUP_TYPE::CREATE_TABLE);
    closePopup(POPUP_TYPE::JOIN_TABLE);
    if (SoundManager::isMusicTurnOn()) SoundManager::setTurnOnMusicInGame();
    // Comes last, so that it finds the buttons, the chat and the effects node already made.
    initView();
    return true;
}

// The table closes, whoever takes it off the screen.
void GameView::left() {
    Layer::left();
    // Carries my money at the table over to the user, before the game list is told to update.
    // Where chips are kept apart, the table's sum isn't the user's balance and mustn't overwrite
    // it.
    if (me && !game.hasChipsApart) user().ag = me->money;
    if (screens().gameListView) screens().gameListView->updateMoney(0);
    SocketSend::sendUAG();
    // Another table may have been entered in the meantime; its pointer must stay.
    if (screens().gameView == this) screens().gameView = nullptr;
    session().listDelayEvt.clear();
    // The game list's popups are seen again, and still get their answers.
    screens().clearAllPopup(screens().gameListView);
}

// --- Layout

void GameView::addBackground() {
    const Size screen = screenSize();
    // The room and the felt are each one picture used twice, the right half mirrored. Both room
    // halves carry the same name, by which setBackground() finds them.
    for (const bool isRight : {false, true}) {
        const auto room = Sprite::create(IMG_GAME_BG_JPG);  // in slices its lines would break
        room->setSize({screen.width / 2, screen.height});
        room->setName("room");
        room->setFlipX(isRight);
        add(room, ui::at(isRight ? 0.75f : 0.25f, 0.5f), -1);

        const auto felt = NineSlice::create(IMG_GAME_TABLE_CASINO_PNG);
        // Keeps the height and stretches the width with the screen: at 1600 it is 1.25 times the
        // picture's own.
        felt->setSize({felt->width() * screen.width / 1280, felt->height()});  // the seats spread, too
        felt->setInsets(0, 0, 0, 0);
        felt->setFlipX(isRight);
        // Shifted by half its width to either side, so that the two halves meet in the middle of
        // the screen.
        add(felt, ui::at(0.5f, 0.5f) + Point{felt->width() * (isRight ? 0.5f : -0.5f), 0});
        (isRight ? spTableRight : spTableLeft) = felt;
    }
    const std::string name = format(IMG_GAME_TABLE_NAME_D_PNG, session().curGameId);
    // The name picture is optional. Without it spTableName stays unset, so check it before use.
    if (!files::exists(name)) return;
    const auto picture = Sprite::create(name);
    add(picture, ui::at(0.5f, 0.55f));
    spTableName = picture;
}

// Puts one picture on both felts, enlarged to half the screen each, and removes the room behind
// them. That takes a loop because two nodes share the name.
void GameView::setBackground(const std::string& picture) {
    while (Node* const covered = child("room")) covered->remove();
    const Size half = {screenSize().width / 2, screenSize().height};
    for (auto* side : {&spTableLeft, &spTableRight}) {
        (*side)->setPicture(picture);
        (*side)->setSize(half);
    }
    // The felts were placed for their old width; as halves of the screen their centres belong at a
    // quarter and three quarters.
    spTableLeft->setPlace(ui::at(0.25f, 0.5f));
    spTableRight->setPlace(ui::at(0.75f, 0.5f));
}

void GameView::addCornerButtons() {
    const auto back = ui::silentButton(IMG_GAME_COMMON_BTN_BACK_PNG, [this](Node* sender) {
        session().isChangeTable = false;  // he only wants to leave
        onBackClick(sender);
        sender->rest(ui::glance);  // a second tap would take it back
    });
    const auto menu = ui::silentButton(IMG_GAME_COMMON_BTN_MENU_PNG, [this](Node*) { showGroupMenu(); });
    const auto camera = ui::silentButton(IMG_GAME_COMMON_BTN_CAMERA_PNG,
                                         [this](Node* sender) { onClickShareCaptureScreen(sender); });
    // The centre lies 0.6 of the button's size from the edges, which leaves a gap of a tenth. The
    // menu button and the camera take their height from the back button.
    const Point corner = {0.6f * back->width(), 0.6f * back->height()};
    add(back, {corner.x, screenSize().height - corner.y}, layers::buttons);
    add(menu, back->place() + Point{1.1f * back->width(), 0}, layers::buttons);
    add(camera, {screenSize().width - corner.x, back->place().y}, layers::buttons);
    camera->setVisible(false);
    btnBack = back;
    btnMenu = menu;
    btnCamera = camera;

    // Stays empty until setGameConfig() writes and places it.
    const auto info = ui::leftLabel("", 25);
    info->setBold(true);
    add(info);
    lbTableInfo = info;

    const auto mark = Sprite::create(IMG_GAME_IC_AUTO_EXIT_PNG);
    mark->setVisible(false);
    // Seat 0 is my own, so the mark sits at the upper left of my place.
    add(mark, seatPlaces[0] + Point{-65, 65}, 1);
    spAutoExit = mark;
}

void GameView::addReadyButtons() {
    // Inside the lambda its own name hides the member function, hence the explicit Node::add
    // below. Both buttons start hidden and share the middle of the screen, so they would cover
    // each other if shown together.
    const auto add = [this](Weak<Button>& button, const char* text, const char* report, void (*send)()) {
        const auto made = ui::textButton(IMG_POPUP_BASE_BTN_BLUE_PNG, CFS(text), {200 * ui::widthScale(), 0},
                                         send, report, 35);
        made->setVisible(false);
        Node::add(made, ui::at(0.5f, 0.5f), layers::buttons);
        button = made;
    };
    add(btnReady, "gameplay_siam_btn_sansang", "ClickReadyGame_%s", SocketSend::sendReadyGame);
    add(btnStart, "gameplay_siam_btn_batdau", "ClickStartGame_%s", SocketSend::sendStartGame);
}

void GameView::addChatBox() {
    const auto box =
        ui::silentButton(IMG_GAME_QUICKCHAT_POPUP_NEN_PNG, [this](Node* sender) { onChatClick(sender); });
    // About a quarter of the screen wide and an eighth high, in the lower left corner.
    ui::stretch(box, {ui::at(0.27f, 0).x, ui::at(0, 0.12f).y});
    add(box, {0.53f * box->width(), 0.53f * box->height()});
    btnChatBox = box;

    const auto plate = ui::plate(IMG_GAME_QUICKCHAT_POPUP_PNG, Size{0.92f, 0.9f} * box->height());
    plate->setOpacity(90);
    box->add(plate, {plate->width() / 2 + 5, box->height() / 2 - 2});
    plate->add(NineSlice::create(IMG_GAME_QUICKCHAT_BTN_CHAT_TEXT1_PNG), plate->centre());

    // The plate is sized by the box's height, so in a narrow box it can reach past a quarter of
    // the width. The log starts behind whichever goes further and gives up that much of its width.
    const float left = std::max(0.25f * box->width(), plate->box().right());
    const auto log = ChatHistory::create();
    log->setSizeListMess(int(0.95f * box->width() - left), int(box->height()));
    // The whole box is the chat button, so the log lying on it is made untouchable.
    log->setUntouchable();
    box->add(log, {left, 0});
    chatHistory = log;
}

// Where the others aren't seen, what they say has the left side for itself.
void GameView::addSideChatBox() {
    const auto box = Button::create(IMG_POPUP_CREATETABLE_BKG_PRIVATE_TABLE_PNG,
                                    [this](Node* sender) { onChatClick(sender); });
    // The sprite is made only to measure the picture's height.
    ui::stretch(box, {ui::at(0.14f, 0).x, Sprite::create(IMG_GAME_TAVREK_BKG_TABLE_PNG)->height()});
    // The box begins 20 beyond the screen's left edge. The log's offset of 30 and the bar's
    // narrower width make up for that, so what is inside stays visible.
    add(box, {box->width() / 2 - 20, ui::at(0, 0.5f).y});
    btnChatBox = box;

    const auto bar = NineSlice::create(IMG_POPUP_PROFILE_NAME_PNG);
    bar->setSize({box->width() - 28, bar->height()});
    box->add(bar, {box->width() - bar->width() / 2 - 2, bar->height() / 2 + 2});
    // Only a picture of a send button: it has no handler of its own.
    const auto send = ui::plate(IMG_POPUP_PROFILE_BTN_GRAY_PNG, {70, bar->height() - 4});
    bar->add(send, {bar->width() - send->width() / 2 - 2, bar->height() / 2 + 2});
    send->add(Sprite::create(IMG_POPUP_PROFILE_ARROW_PNG), send->centre());

    const auto log = ChatHistory::create();
    log->setSizeListMess(int(box->width() - 40), int(box->height() - bar->height() - 20));
    log->setUntouchable();
    box->add(log, {30, bar->height() + 10});
    chatHistory = log;
}

// --- What the table plays for

void GameView::setGameConfig(int64_t bet, int table, int seconds) {
    // The session gets the table and the stake as well, so both copies change together here. The
    // label and the corner buttons must exist by now, as init() makes them.
    tableId = session().tableId = table;
    betMoney = session().stake = bet;
    turnTime = seconds;
    const auto money = [](int64_t amount) { return StringUtil::formatMoneyNumber(amount); };
    lbTableInfo->setText(
        game.maxBet ? format(CFS("txt_table_info_limits"), table, money(bet), money(bet * game.maxBet))
                    : format(CFS("txt_table_info"), table, money(bet)));
    lbTableInfo->setFontSize(game.maxBet ? 21 : 25);
    // Text and font size are set before this, because the tests below measure the label.
    lbTableInfo->setPlace(btnMenu->place() + Point{btnMenu->width() / 2 + 10, 0});
    // Lowers a tall label just enough to keep its top edge on the screen.
    lbTableInfo->setY(std::min(lbTableInfo->place().y, screenSize().height - lbTableInfo->height() / 2));
    const float ticker = ui::at(0.25f, 0).x;  // where it begins; a long text goes below the buttons
    if (lbTableInfo->box().right() <= ticker) return;
    // Half of each height and a gap of 5: a button of 80 and a label of 30 put their centres 60
    // apart. The label then starts at the back button's left edge.
    const float below = (btnBack->height() + lbTableInfo->height()) / 2 + 5;
    lbTableInfo->setPlace(btnBack->place() - Point{btnBack->width() / 2, below});
}
