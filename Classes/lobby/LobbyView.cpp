/*
 * Lays out the lobby of the current game and turns taps into requests for a table. One list serves
 * two tabs: reloadListBet fills it with bet levels from the config, reloadListRoomVip with rooms
 * from lists(), and each returns at once unless its own tab is open. onClickTabTable sets
 * currentTab and starts the right one, while update asks for the rooms again at intervals.
 * Affordable table buttons, the search box and accepted invitations end in askForSeat or
 * askForTable, which send the request and then start the wait for a seat.
 */
#include "lobby/LobbyView.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/skeleton.h"
#include "lobby/choice.h"
#include "lobby/gamelist/GameListView.h"
#include "network/SocketSend.h"
#include "table/view/GameView.h"
#include "tracking/VUQSocketIO.h"
#include "ui/DialogUtil.h"
#include "ui/NodeBackground.h"
#include "ui/plates.h"
#include "ui/widgets.h"

namespace {

constexpr float topHeight = 80, bottomHeight = 140, backWidth = 120, columnMargin = 30;
constexpr float narrowestBottomBar = 900;  // with less, its controls would overlap
constexpr float createX = 120;
constexpr float moneyX = 0.225f, titleX = 0.775f, boxWidth = 0.25f;  // of the top bar
constexpr float amountX = 0.55f;                                     // of its box
constexpr float tabY = 0.8f, tabGap = 30, tabOverhang = 10;
constexpr engine::Size betGap{40, 20}, roomGap{20, 40};
constexpr float roomsEvery = 10;  // seconds
constexpr engine::Color stakeColor{229, 221, 111}, tooDear{125, 125, 135};

std::string chips() {
    return StringUtil::formatNumber(user().ag);
}

engine::Ref<engine::Label> outlined(const std::string& text, float size, engine::Color color = {},
                                    int outline = 1) {
    auto label = ui::label(text, size, color);
    label->setOutline(engine::colors::black, outline);
    return label;
}

void report(const char* name) {
    VUQSocketIO::getInstance()->emitSIOCCC("test", engine::format(name, session().curGameId));
}

void askForSeat(int64_t stake) {
    SocketSend::sendChangeTable(stake, 0);
    screens().waitFor(Answer::seat, true, 5);
}

// The answer is a seat, or the question for a password.
void askForTable(int tableId) {
    SocketSend::sendCheckPass(tableId);
    screens().waitFor(Answer::seat, true, 5);
}

void askForRoom(int tableId) {
    // Set before the question goes out, because the password popup joins whatever table this id
    // names.
    session().passTableId = tableId;
    askForTable(tableId);
}

// A bet level or a room. One that costs too much is grey, and offers chips; what counts are the chips at the
// tap.
template <class Table>
engine::Ref<engine::Button> tableButton(const std::string& picture, const Table& table,
                                        std::function<void()> choose) {
    // The record is copied into the handler, so the button keeps the values it was drawn with even
    // if the config or the room list is replaced meanwhile.
    auto button = ui::button(picture, [table, choose = std::move(choose)] {
        report("ActionPlayJoin_%d");
        isAffordable(table, user().ag) ? choose() : offerChips();
    });
    if (isAffordable(table, user().ag)) return button;
    button->onTouch(nullptr);
    button->passColor();
    button->setColor(tooDear);
    return button;
}

// Columns of two, in the middle as long as they are few.
void fill(engine::ListView* list, const std::vector<engine::Ref<engine::Button>>& buttons, engine::Size gap) {
    list->removeRows();
    engine::Ref<engine::Node> column;
    for (size_t i = 0; i < buttons.size(); ++i) {
        engine::Button* const button = buttons[i];
        // An even index opens a column and stands in its upper half, and the odd one after it goes
        // below. Five buttons make three columns, with the fifth alone at the top.
        if (i % 2 == 0) {
            column = engine::Node::create();
            column->setSize({button->width() + gap.width, list->height()});
            list->append(column);
        }
        const float up = (i % 2 ? -0.5f : 0.5f) * (button->height() + gap.height);
        column->add(button, column->centre() + engine::Point{0, up});
    }
    float width = 0;
    // Each column after the first brings a margin with it, the same columnMargin that
    // initNodeTable gives the list. Three columns of 300 make 960, so a list of 1200 gets 120 of
    // padding on a side, and one narrower than its columns gets none.
    for (auto& each : list->rows()) width += each->width() + (width ? columnMargin : 0);
    list->setPadding(std::max(0.f, (list->width() - width) / 2));
}

}  // namespace

engine::Ref<LobbyView> LobbyView::create() {
    return engine::make<LobbyView>();
}

bool LobbyView::init() {
    Layer::init();
    initNodeTable();
    setUpdating(true);
    return true;
}

// The order matters: listWidth reads leftPanel, which initTabs sets, so the bottom bar and the
// list come after it, and reloadListBet does nothing until listTable is set.
void LobbyView::initNodeTable() {
    add(NodeBackground::create(IMG_LOBBY_BKG_LOBBY_JPG), -1);
    initTopBar();
    initTabs();
    initBottomBar();
    const auto list = engine::ListView::create(
        {listWidth(), engine::screenSize().height - 2 * topHeight - bottomHeight}, true);
    list->setMargin(columnMargin);
    list->setAnchor({0.5f, 0.5f});
    add(list, {engine::screenSize().width - list->width() / 2, bottomHeight + list->height() / 2});
    listTable = list;
    reloadListBet();
}

// --- The frame

float LobbyView::listWidth() const {
    return engine::screenSize().width - leftPanel->width() + columnMargin;
}

void LobbyView::initTopBar() {
    const engine::Size screen = engine::screenSize();
    const auto bar = ui::plate(IMG_POPUP_TOP_GAME_BKG_RANK_ME_PNG, {screen.width, topHeight});
    add(bar, {screen.width / 2, screen.height - topHeight / 2});
    topBar = bar;

    const auto back = ui::button(
        IMG_COMMON_BKG_BLACK_PNG,
        [] {
            session().setCurView(views::gameList);
            screens().gameListView->onGameList();
        },
        "ClickCloseLobby_%s", nullptr);
    ui::stretch(back, {backWidth, topHeight});
    back->setOpacity(0);
    back->passColor();
    back->add(engine::Sprite::create(IMG_LOBBY_BTN_BACK_PNG), back->centre());
    bar->add(back, back->centre());

    const auto box = [&](float x) {
        const auto plate = ui::plate(IMG_LOBBY_BKG_MONEY_PNG, {screen.width * boxWidth, 0});
        bar->add(plate, ui::at(bar, x, 0.5f));
        return plate;
    };
    const auto money = box(moneyX);
    const auto chip = engine::Sprite::create(IMG_GAMELIST_IC_CHIP_PNG);
    money->add(chip, {chip->width() / 2, money->height() / 2});
    moneyLabel = Util::addButtonName(money, chips(), 30, getLanguageFont());
    ui::fitBesideChip(moneyLabel, amountX);
    titleLabel = Util::addButtonName(box(titleX), "", 30, getLanguageFont());
}

void LobbyView::initTabs() {
    const auto panel = ui::plate(IMG_LOBBY_BKG_LEFT_PNG, {0, engine::screenSize().height - topHeight});
    add(panel, panel->centre());
    leftPanel = panel;
    for (const char* key : {"txt_select_table", "txt_vip_table"}) {
        const int index = int(tabButtons.size());
        const auto tab = engine::Button::create(
            index == 0 ? IMG_POPUP_SHOP_BTN_ACTIVE_PNG : IMG_POPUP_SHOP_BTN_UN_ACTIVE_PNG,
            [this](engine::Node* sender) { onClickTabTable(sender); });
        tab->setNineSlice(true);
        if (index > 0) tab->setSize(tabButtons.front()->size());
        tab->setTag(index);
        tab->setAnchor({0, 0.5f});
        panel->add(tab, {-tabOverhang, panel->height() * tabY - float(index) * (tab->height() + tabGap)});
        const auto name = outlined(StringUtil::upperStr(CFS(key)), 30, {}, 2);
        ui::fit(name, tab->width() - 4 * tabOverhang);
        tab->add(name, ui::at(tab, 0.5f, 0.5f) + engine::Point{tabOverhang / 2, 0});
        tabButtons.push_back(tab);
    }
}

void LobbyView::initBottomBar() {
    const float width = engine::screenSize().width;
    const auto bar = engine::Node::create();
    // If the list's width is under 900, the bar takes the whole screen and reaches across the left
    // panel. On a screen of 1280, a panel of 300 gives 1010, which is kept, and a panel of 420
    // gives 890, so the bar gets 1280.
    bar->setSize({listWidth() >= narrowestBottomBar ? listWidth() : width, bottomHeight});
    bar->setAnchor({0.5f, 0.5f});
    add(bar, {width - bar->width() / 2, bottomHeight / 2});
    bottomBar = bar;

    const auto create = ui::textButton(
        IMG_POPUP_BASE_BTN_BLUE_PNG, CFS("txt_creat_private_table"), {200, 0},
        [] { screens().addPopupCreateTable(); }, "ClickCreateTable_%s");
    bar->add(create, {createX, bottomHeight / 2});
    createTableButton = create;

    const auto play = ui::button(IMG_LOBBY_BTN_PLAYNOW_PNG, [] {
        report("ActionPlayNow_%d");
        SocketSend::sendPlayNow(session().curGameId);
        screens().waitFor(Answer::seat, true, 5);
    });
    bar->add(play, bar->centre());
    play->add(outlined(CFS("txt_quick_play"), 35), ui::at(play, 0.5f, 0.5f));
    const auto shine =
        engine::Skeleton::create(ANIMATION_EFFECT_LIGHT_SKELETON_JSON, ANIMATION_EFFECT_LIGHT_SKELETON_ATLAS);
    shine->play("animation", true);
    play->add(shine, play->centre());
    playNowButton = play;

    const auto box = ui::editBox({}, IMG_LOBBY_BKG_EDIT_FIND_PNG, CFS("enter_number"), 30, 10);
    box->setPlaceholderFont(getLanguageFont(), 26);
    box->setMode(engine::InputMode::numeric);
    const auto search = ui::button(
        IMG_LOBBY_BTN_SEARCH_PNG, [this] { findTable(); }, "ClickFindTable_%s");
    box->add(search, {box->width() + search->width() / 2 - 5, box->height() / 2});
    // Leaves room for the search button, which hangs on the box's right side. With a button of 80
    // the box ends 80 before the bar does, and the button, drawn in by 5, ends 5 before it.
    bar->add(box, {bar->width() - box->width() / 2 - search->width(), bottomHeight / 2});
    findTableBox = box;
}

void LobbyView::findTable() {
    const std::string number = findTableBox->text();
    if (number.empty()) return;
    findTableBox->setText("");
    askForTable(StringUtil::stringToInt(number));
}

// --- Tabs

void LobbyView::onUpdateTabWithConfig() {
    // Tab 1 opens from agSvipMin chips on: with a minimum of 5000, 4999 chips lead to tab 0 and
    // 5000 to tab 1. If no entry has the current game's id, the tab and the create button stay as
    // they were.
    for (auto& game : config().listServerIP) {
        if (game->id != session().curGameId) continue;
        onClickTabTable(tabButtons[user().ag < game->agSvipMin ? 0 : 1]);
        createTableButton->setEnabled(user().vip >= game->v_tb);
        return;
    }
}

void LobbyView::onClickTabTable(engine::Node* chosen) {
    ui::clicked();
    for (auto& tab : tabButtons)
        tab->setNormal(tab == chosen ? IMG_POPUP_SHOP_BTN_ACTIVE_PNG : IMG_POPUP_SHOP_BTN_UN_ACTIVE_PNG);
    // Must be set before the reloads below, which look at it to decide whether they run.
    currentTab = chosen->tag();
    if (currentTab == 1) {
        getupdateRoomVip();
        reloadListRoomVip();
        // reloadListRoomVip keeps the old scroll position, which here may still be that of the bet
        // levels.
        listTable->jumpToLeft();
    } else {
        reloadListBet();
    }
}

void LobbyView::getupdateRoomVip() {
    if (currentTab == 0) return;
    // A request starts the count anew, so one made by a tap on the tab puts the next timed one off
    // by the full interval.
    vipRefreshTime = 0;
    SocketSend::sendGetListRoomVip();
}

void LobbyView::update(float seconds) {
    // The count stands still here rather than starting over: hidden at 7 seconds, the lobby asks 3
    // seconds after it is shown again, unless another request came first.
    if (!isVisible() || currentTab != 1 || screens().gameView) return;
    vipRefreshTime += seconds;
    if (vipRefreshTime >= roomsEvery) getupdateRoomVip();
}

void LobbyView::updateMoney() {
    moneyLabel->setText(chips());
    ui::fitBesideChip(moneyLabel, amountX);
    // What the player can afford may have changed with his chips, so the buttons are built again.
    // Only the reload for the open tab gets past its first line.
    reloadListBet();
    reloadListRoomVip();
}

// --- Bet levels

void LobbyView::reloadListBet() {
    if (currentTab == 1 || !listTable) return;
    const auto& levels = config().listLtvData;
    const int good = goodChoice(levels, user().ag);
    std::vector<engine::Ref<engine::Button>> buttons;
    std::vector<int64_t> stakes;
    for (int i = 0; i < int(levels.size()); ++i) {
        // Both buttons of a column share a picture number, and three numbers take turns: indexes 0
        // and 1 get 1, 2 and 3 get 2, 4 and 5 get 3, 6 and 7 get 1 again.
        buttons.push_back(betButton(*levels[i], i / 2 % 3 + 1, i == good));
        buttons.back()->setTag(i);
        stakes.push_back(levels[i]->mark);
    }
    // Read before fill takes the columns out, as restIfChanged compares it with the position after
    // the jump.
    const float scrolled = listTable->scrolled();
    fill(listTable, buttons, betGap);

    // The list's rows are columns of two buttons here. With ten of them, a good choice of 5 is in
    // column 2 and shows the left end, 8 is in column 4 and is jumped to, and 17 is in column 8
    // and shows the right end. A negative one, for no good choice, counts as column 0.
    const int column = good < 0 ? 0 : good / 2;
    if (column < 3) {
        listTable->jumpToLeft();
    } else if (column < listTable->rowCount() - 2) {
        listTable->jumpToRow(column);
    } else {
        listTable->jumpToRight();
    }
    restIfChanged(std::move(stakes), scrolled);
}

// An update that moves nothing takes no tap from him.
void LobbyView::restIfChanged(std::vector<int64_t> tables, float scrolledBefore) {
    // The order counts, so two rooms that change places are a change. Because the present scroll
    // position is read here, the call must come after the list has been filled and moved.
    const bool isSame = tables == shownTables && listTable->scrolled() == scrolledBefore;
    shownTables = std::move(tables);
    if (!isSame) listTable->rest(ui::glance);
}

engine::Ref<engine::Button> LobbyView::betButton(const LtvData& level, int art, bool isGoodChoice) {
    auto button = tableButton(engine::format(IMG_LOBBY_BKG_BET_D_PNG, art), level,
                              [stake = level.mark] { askForSeat(stake); });
    button->add(outlined(stakeText(level.mark), 50, stakeColor), ui::at(button, 0.5f, 0.5f));
    button->add(outlined(chipRange(level), 40), ui::at(button, 0.5f, 0.82f));

    const auto person = engine::Sprite::create(IMG_LOBBY_ICON_PER_PNG);
    const auto players = outlined(std::to_string(level.currplay), 35);
    const float icon = person->width(), text = players->width() / 2;
    person->add(players, {icon + text + 10, person->height() / 2});
    person->passColor();
    // Here text is half the number's width. Shifting the icon left by that and 5 more centres icon
    // and number as a pair: an icon of 40 and a number of 60 run from 55 left of the middle to 55
    // right of it.
    button->add(person, {button->width() / 2 - text - 5, button->height() * 0.18f});
    if (!isGoodChoice) return button;

    button->add(engine::NineSlice::create(IMG_LOBBY_BKG_BORDER_BET_PNG), button->centre(), -1);
    const auto ribbon = engine::Sprite::create(IMG_LOBBY_SP_GOOD_CHOICE_PNG);
    const auto praise = outlined(StringUtil::upperStr(CFS("good_choice")), 21, {}, 2);
    praise->setBold(true);
    ribbon->add(praise, ribbon->centre());
    button->add(ribbon, {button->width() / 2, button->height() + 10});
    return button;
}

// --- VIP rooms

void LobbyView::reloadListRoomVip() {
    if (currentTab == 0 || !listTable) return;
    const auto& rooms = lists().listPrivateData;
    const std::vector<int> pictures = roomPictures(rooms);
    std::vector<engine::Ref<engine::Button>> buttons;
    std::vector<int64_t> ids;
    for (size_t i = 0; i < rooms.size(); ++i) {
        buttons.push_back(roomButton(*rooms[i], pictures[i]));
        buttons.back()->setTag(int(i));
        ids.push_back(rooms[i]->id);
    }
    const float scrolled = listTable->scrolled();
    fill(listTable, buttons, roomGap);
    // Unlike the bet levels, the rooms stay where the player had scrolled to, since this runs
    // again with the timed updates while he may be looking through them.
    listTable->jumpTo(scrolled);
    restIfChanged(std::move(ids), scrolled);
}

engine::Ref<engine::Button> LobbyView::roomButton(const PrivateData& room, int art) {
    auto button = tableButton(engine::format(IMG_LOBBY_BKG_TABLE_VIP_D_PNG, art), room,
                              [id = room.id] { askForRoom(id); });
    button->add(outlined(stakeText(room.mark), 45, stakeColor), ui::at(button, 0.6f, 0.625f));
    const auto players = outlined(std::to_string(room.player), 30);
    players->setAnchor({0, 0.5f});
    button->add(players, ui::at(button, 0.6f, 0.3f));
    if (!room.isPrivate) return button;
    const auto lock = engine::Sprite::create(IMG_LOBBY_ICON_LOCK_PRIVATE_PNG);
    button->add(lock, {lock->width() / 2, button->height() - lock->height() / 2});
    return button;
}

// --- Invitations

// One person may invite him over and over, and several in turn. The newest invitation counts.
void LobbyView::showInvite(const std::string& name, int64_t chips, int tableId, int64_t neededChips) {
    // Stores the new table and compares it with the one before in a single step. A second
    // invitation to table 7 leaves the open dialog as it is, one to table 9 replaces it, and one
    // to 7 after the dialog has gone opens a new one.
    const bool isSameTable = std::exchange(invitedTable, tableId) == tableId;
    const bool isInvited = screens().inviteDialog;
    if (isInvited && isSameTable) return;
    if (isInvited) screens().inviteDialog->remove();
    const auto accept = [tableId] {
        askForTable(tableId);
        report("ActionPlayInvite_%d");
    };
    const std::string text = engine::format(CFS("invite_join_game"), name, StringUtil::formatNumber(chips),
                                            StringUtil::formatNumber(neededChips));
    DialogUtil* const dialog = screens().showWarningDialog(
        text, CFS("ok"), accept, DIALOG_TYPE::THREE_BUTTONS, CFS("refuse"), nullptr, CFS("refuse_all"),
        [] { config().isAcceptInvite = false; }, 0);
    screens().inviteDialog = dialog;
    if (!dialog || !isInvited) return;
    dialog->rest(0);  // either refusal is for this one as well
    // Only this button waits, as a tap meant for the dialog just removed could otherwise accept a
    // table the player has not read about.
    dialog->btn1->rest(ui::glance);
}
