// The events that all tables share, and what a table does with them.
#include "table/view/events.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/StringUtil.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/chat/ChatHistory.h"
#include "table/chat/ChatText.h"
#include "table/chat/CommonAction.h"
#include "table/chat/QuickChat.h"

namespace json = engine::json;
using engine::Ref;

namespace {

// Tables that show every player have a seat for each. More are listed for a while: a viewer, or one who has
// left and still stands in the round's end.
constexpr size_t playersPerSeat = 2, mostUnseenPlayers = 200;

std::span<const json::Value> seatRecords(const json::Value& table) {
    return bounded::list(table, "ArrP", 5 * mostUnseenPlayers);
}

// Another player wrote it, perhaps not with this client: its bubble must not cover the table.
std::string chatLine(const json::Value& event) {
    constexpr int longest = 200;  // bytes; the input takes 40 letters
    return StringUtil::replaceAll(StringUtil::cutString(json::text(event, "Data"), longest), "\n", " ");
}

json::Document parseData(const json::Value& event) {
    const json::Value& data = json::member(event, "data");
    return json::parse(data.IsString() ? json::asText(data) : json::write(data));
}

const EventTable<GameView> commonEvents = {
    {"stable", [](auto& table, auto& event) { table.handleStable(event.data); }},
    {"ctable", [](auto& table, auto& event) { table.handleCtable(event.data); }},
    {"vtable", [](auto& table, auto& event) { table.handleVtable(event.data); }},
    {"rjtable", [](auto& table, auto& event) { table.handleRjtable(event.data); }},
    {"jtable", [](auto& table, auto& event) { table.handleJtable(event.data); }},
    {"ltable",
     [](auto& table, auto& event) {
         table.handleLtable(event.text("Name"), event.integer("errorCode"), event.text("message"));
     }},
    {"rtable", [](auto& table, auto& event) { table.setReadyForPlayer(event.text("Name")); }},
    {"cctable", [](auto& table, auto& event) { table.handleCCtable(event.text("Name")); }},
    {"chattable", [](auto& table, auto& event) { table.handleChatTable(event.all); }},
    {"am", [](auto& table, auto& event) { table.congTienAm(event.text("N"), event.amount("M")); }},
    {"tip", [](auto& table, auto& event) { table.tipDealer(event.text("N"), event.balance("AGTip")); }},
};

}  // namespace

TableEvent::TableEvent(const json::Value& all)
    : all(all), data(parseData(all)), name(json::text(all, "evt")) {}

int64_t toldBalance(const GameView& table, const TableEvent& event, const char* nameKey, const char* key) {
    const Player* const player = table.getPlayer(event.text(nameKey));
    return event.balance(key, player ? player->money : 0);
}

GameView* openTable() {
    GameView* const table = screens().gameView;
    if (!table) engine::log("ERROR: GAME NULL IN PARSER %d", session().curGameId);
    return table;
}

bool TableEvent::isUnreadable() const {
    return json::member(all, "data").IsString() && data.IsNull();
}

bool TableEvent::has(std::initializer_list<const char*> texts,
                     std::initializer_list<const char*> lists) const {
    for (const char* key : texts) {
        if (json::member(all, key).IsString()) continue;
        engine::log("event %s has no text %s", name.c_str(), key);
        return false;
    }
    for (const char* key : lists) {
        if (json::member(all, key).IsArray()) continue;
        engine::log("event %s has no list %s", name.c_str(), key);
        return false;
    }
    return true;
}

bool dropUnreadable(GameView& table, const TableEvent& event) {
    static constexpr std::string_view needData[] = {"stable", "ctable", "vtable", "rjtable", "jtable"};
    if (event.name == "finish" && event.isUnreadable()) {
        engine::log("the result of this round can't be read");
        table.handleUnreadableFinish(event.all);
        return true;
    }
    if (std::ranges::count(needData, event.name) == 0) return false;
    if (event.data.IsObject() && !event.data.ObjectEmpty()) return false;
    engine::log("event %s has no data", event.name.c_str());
    return true;
}

bool handleCommonEvent(GameView& table, const TableEvent& event) {
    const auto handler = commonEvents.find(event.name);
    if (handler == commonEvents.end()) return false;
    if (!event.isUnreadable()) handler->second(table, event);
    return true;
}

// --- Who is there

void GameView::readConfig(const Document& table) {
    setGameConfig(bounded::balance(table, "M"), json::integer(table, "Id"),
                  bounded::seconds(table, "Time", bounded::seconds(table, "T")));
}

// The seat of that record, with all that it tells; a new one stands on the table at once.
Player* GameView::seat(const json::Value& record) {
    const std::string name = json::text(record, "N");
    Ref<Player> player = getPlayer(name);
    if (!player) {
        const bool isMe = name == user().name;
        const size_t room = game.showsOthers ? playersPerSeat * seatPlaces.size() : mostUnseenPlayers;
        if (name.empty() || (!isMe && listPlayer.size() >= room)) return nullptr;
        player = Player::createHaveInit(game.showsOthers || isMe);
        sitDown(player);
    }
    player->read(record);
    if (player->name == user().name) me = player;
    return player;
}

void GameView::sitDown(Player* player) {
    listPlayer.push_back(player);
    if (player->view) add(player->view);
}

void GameView::handleStable(const Document& table) {
    if (!json::member(table, "ArrP").IsArray()) return engine::log("the table's state lists no players");
    stateGame = WAITING;
    readConfig(table);
    std::vector<Ref<Player>> seated;
    for (auto& record : seatRecords(table)) {
        Player* player = getPlayer(json::text(record, "N"));
        if (player) {
            player->readMoney(record);
        } else {
            player = seat(record);
        }
        if (!player) continue;
        player->updatePlayerView();
        player->startMoney = player->money;
        if (player->name == user().name) me = player;
        if (std::find(seated.begin(), seated.end(), player) == seated.end()) seated.push_back(player);
    }
    for (auto& player : listPlayer) {
        if (std::find(seated.begin(), seated.end(), player) == seated.end()) takeOff(player);
    }
    listPlayer = std::move(seated);
    if (std::find(listPlayer.begin(), listPlayer.end(), me) == listPlayer.end()) me = nullptr;

    sortVectorPlayers();
    updateViewPostions();
    checkShowButtonReady();
    greet(true);
}

void GameView::handleCtable(const Document& table) {
    stateGame = WAITING;
    readConfig(table);
    if (Player* const player = seat(json::at(json::array(table, "ArrP"), 0))) {
        me = player;
        me->updatePlayerView();
        me->startMoney = me->money;
    }
    updateViewPostions();
    greet(false);
}

void GameView::handleVtable(const Document& table) {
    stateGame = VIEWING;
    readConfig(table);
    seatRunningRound(table);

    if (!me) {
        me = Player::create();
        sitDown(me);
    }
    me->name = user().name;
    me->displayName = user().getDisplayName();
    me->userId = user().userId;
    me->money = bounded::amount(user().ag);
    me->vip = user().vip;
    me->avatarId = user().avatarId;
    me->avatarUrl = user().avatarUrl;
    me->ip = "0.0.0.0";
    me->ready = false;
    me->updatePlayerView();

    updateViewPostions();
    greet(true);
}

void GameView::handleRjtable(const Document& table) {
    stateGame = PLAYING;
    readConfig(table);
    seatRunningRound(table);
    updateViewPostions();
}

void GameView::seatRunningRound(const Document& table) {
    for (auto& record : seatRecords(table)) {
        Player* const player = seat(record);
        if (!player) continue;
        player->setReady(true);
        player->updatePlayerView();
    }
    btnReady->setVisible(false);
    btnStart->setVisible(false);
}

void GameView::handleJtable(const Document& record) {
    Player* const player = seat(record);
    if (!player) return;
    player->updatePlayerView();
    player->startMoney = player->money;
    checkShowButtonReady();
    updateViewPostions();
    if (!game.showsOthers) return;
    sayAsDealer(engine::format(CFS("shan2_player_jointable"), player->getDisplayName()));
}

void GameView::handleLtable(const std::string& name, int, const std::string& message) {
    if (name.empty()) return;
    if (name == user().name) {
        if (!message.empty()) leaveReason = message;
        return;
    }
    const Player* const player = getPlayer(name);
    if (game.showsOthers) {
        sayAsDealer(engine::format(CFS("shan2_player_leavetable"), player ? player->getDisplayName() : name));
    }
    removePlayer(name, false);
}

void GameView::handleLtableInGame(const std::string& name, int64_t amount, int64_t) {
    if (name != user().name) return removePlayer(name, true);
    if (me) me->updateMoney(amount, false);
    user().ag = amount;
}

void GameView::handleCCtable(const std::string& name) {
    if (getPlayer(name)) checkShowButtonReady();
}

// --- Talk

void GameView::sayAsDealer(const std::string& text) {
    const std::string dealer = CFS("txt_name_dealer");
    chatHistory->addTextChat(text, dealer, false);
    quickChat->onShowChatText(dealer, text);
}

void GameView::sayAsDealer(const std::string& text, const std::vector<int>& cards, bool separator) {
    chatHistory->addChatWithCards(text, cards, separator);
    quickChat->addChatWithCards(text, cards, separator);
}

void GameView::greet(bool isOnce) {
    if (isOnce && isShowJoinText) return;
    if (isOnce) isShowJoinText = true;
    sayAsDealer(engine::format(CFS("shan2_you_jointable"), betMoney));
}

void GameView::handleChatTable(const Document& event) {
    const std::string sender = json::textOrNumber(event, "Name"), target = json::textOrNumber(event, "NName");
    const std::string line = chatLine(event), code = json::text(event, "T");
    const bool isSeen = game.showsOthers || sender == user().name;  // a bubble needs a seat to come from
    if (!line.empty()) {
        if (isSeen) ChatText::create()->showChatText(sender, line);
        quickChat->onShowChatText(sender, line);
        chatHistory->addTextChat(line, sender, false);
    }
    if (!code.empty()) {
        if (isSeen) CommonAction::create()->emoAction(sender, target, code);
        quickChat->onShowChatEmoji(code, sender);
        chatHistory->addEmojiChat(code, sender);
    }
}
