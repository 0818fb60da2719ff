// The events that all tables share, and what a table does with them.
#include "table/view/events.h"

#include <algorithm>
#include <set>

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
    // The limit passed is 5 * 200 = 1000 records, far above what `seat` lets into the list.
    return bounded::list(table, "ArrP", 5 * mostUnseenPlayers);
}

// Another player wrote it, perhaps not with this client: its bubble must not cover the table.
std::string chatLine(const json::Value& event) {
    constexpr int longest = 200;  // bytes; the input takes 40 letters
    // Cut first, then each line break becomes one blank, so the line can't grow past the limit
    // again.
    return StringUtil::replaceAll(StringUtil::cutString(json::text(event, "Data"), longest), "\n", " ");
}

json::Document parseData(const json::Value& event) {
    // The data comes either as a string that holds JSON or as JSON itself. The second kind is
    // written out and parsed again, so that both end as a document of their own.
    const json::Value& data = json::member(event, "data");
    return json::parse(data.IsString() ? json::asText(data) : json::write(data));
}

// Events about the table's state pass on the parsed data; the others read their fields from the
// event, and chat takes the whole of it.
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
    // The player's present money is passed as the fallback, or 0 for a name that isn't at the
    // table.
    return event.balance(key, player ? player->money : 0);
}

GameView* openTable() {
    // Null when no table is open, so callers have to check.
    GameView* const table = screens().gameView;
    if (!table) engine::log("ERROR: GAME NULL IN PARSER %d", session().curGameId);
    return table;
}

bool TableEvent::isUnreadable() const {
    // Only a string that didn't parse counts. An event with no data at all is not unreadable,
    // which lets events through that keep their fields outside it.
    return json::member(all, "data").IsString() && data.IsNull();
}

bool TableEvent::has(std::initializer_list<const char*> texts,
                     std::initializer_list<const char*> lists) const {
    // Looks at the outer event, not at `data`. The first key that is missing or of another type is
    // logged and ends the check.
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
    // A result can't just be dropped like the rest, since the round still has to end; the table
    // gets the whole event to make do with.
    if (event.name == "finish" && event.isUnreadable()) {
        engine::log("the result of this round can't be read");
        table.handleUnreadableFinish(event.all);
        return true;
    }
    if (std::ranges::count(needData, event.name) == 0) return false;
    // An empty object is refused as well: these events set up the table or seat a player, and
    // there would be nothing to do it with.
    if (event.data.IsObject() && !event.data.ObjectEmpty()) return false;
    engine::log("event %s has no data", event.name.c_str());
    return true;
}

bool handleCommonEvent(GameView& table, const TableEvent& event) {
    const auto handler = commonEvents.find(event.name);
    if (handler == commonEvents.end()) return false;
    // An unreadable event is skipped but still reported as handled, because its name is known and
    // no one else needs to look at it.
    if (!event.isUnreadable()) handler->second(table, event);
    return true;
}

// --- Who is there

void GameView::readConfig(const Document& table) {
    // `Time` is preferred; `T` is only the fallback.
    setGameConfig(bounded::balance(table, "M"), json::integer(table, "Id"),
                  bounded::seconds(table, "Time", bounded::seconds(table, "T")));
}

// The seat of that record, with all that it tells; a new one stands on the table at once.
Player* GameView::seat(const json::Value& record) {
    const std::string name = json::text(record, "N");
    const bool isMe = isMyName(name);
    Ref<Player> player = getPlayer(name);
    if (!player) {
        const size_t room = game.showsOthers ? playersPerSeat * seatPlaces.size() : mostUnseenPlayers;
        if (name.empty() || (!isMe && listPlayer.size() >= room)) return nullptr;
        player = Player::createHaveInit(game.showsOthers || isMe);
        sitDown(player);
    }
    // Runs for known players too, so a repeated record updates the same object instead of adding a
    // second one.
    player->read(record);
    if (isMe) me = player;
    return player;
}

void GameView::sitDown(Player* player) {
    if (!isOverfull() && stateGame != VIEWING) isWatchingFullTable = false;
    listPlayer.push_back(player);
    if (player->view) add(player->view);
}

// By what the login told of me.
void GameView::seatMe() {
    // An existing `me` is kept and only its fields are filled again, so it stays the same object
    // for all who hold it.
    if (!me) {
        me = Player::create();
        sitDown(me);
    }
    me->name = myName;
    me->displayName = user().getDisplayName();
    me->userId = user().userId;
    me->money = bounded::amount(user().ag);
    me->vip = user().vip;
    me->avatarId = user().avatarId;
    me->avatarUrl = user().avatarUrl;
    me->ip = "0.0.0.0";
    me->ready = false;
    me->updatePlayerView();
}

// --- The table's state. It replaces whatever stood there, which may be of a round whose end was missed.

void GameView::readTable(const Document& table, State state) {
    resetRound();
    stateGame = state;
    readConfig(table);
    seatPlayers(seatRecords(table));
}

// In the order of the records. They leave me out while I only watch, but I always have a seat.
void GameView::seatPlayers(std::span<const json::Value> records) {
    std::set<std::string> names;
    for (auto& record : records) names.insert(json::text(record, "N"));
    const auto stays = [&](auto& player) { return player == me || names.contains(player->name); };
    // Those who stay move to the front in their old order, the rest to the back. They are taken
    // off before the erase, while the list still holds them.
    const auto gone = std::ranges::stable_partition(listPlayer, stays);
    for (auto& player : gone) takeOff(player);
    listPlayer.erase(gone.begin(), gone.end());

    std::vector<Ref<Player>> seated;
    const auto isSeated = [&](const Player* player) {
        return std::ranges::any_of(seated, [player](auto& other) { return other.get() == player; });
    };
    for (auto& record : records) {
        Player* const player = seat(record);
        if (!player) continue;
        player->updatePlayerView();
        player->startMoney = player->money;
        // Two records with the same name lead to the same player, who may be listed only once.
        if (!isSeated(player)) seated.push_back(player);
    }
    if (!me || stateGame == VIEWING) seatMe();
    isWatchingFullTable = !isSeated(me);
    if (isWatchingFullTable) seated.push_back(me);
    // `seat` has put newcomers at the end of the old list; this replaces it with the order of the
    // records.
    listPlayer = std::move(seated);
}

void GameView::handleStable(const Document& table) {
    // Leaves the table as it is. Reading on would find no names and take off everyone but me.
    if (!json::member(table, "ArrP").IsArray()) return engine::log("the table's state lists no players");
    readTable(table, WAITING);
    // Sorting comes before the views get their places, since it changes the list they are laid out
    // from.
    sortVectorPlayers();
    updateViewPostions();
    checkShowButtonReady();
    greet(true);
}

void GameView::handleCtable(const Document& table) {
    readTable(table, WAITING);
    updateViewPostions();
    greet(false);
}

void GameView::handleVtable(const Document& table) {
    readTable(table, VIEWING);
    showRunningRound();
    greet(true);
}

void GameView::handleRjtable(const Document& table) {
    readTable(table, PLAYING);
    showRunningRound();
}

void GameView::showRunningRound() {
    for (auto& player : listPlayer) {
        if (player != me || stateGame == PLAYING) player->setReady(true);
    }
    btnReady->setVisible(false);
    btnStart->setVisible(false);
    updateViewPostions();
}

void GameView::handleJtable(const Document& record) {
    Player* const player = seat(record);
    // The list is full or the record has no name: the newcomer is ignored, also in the talk.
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
    if (isMyName(name)) {
        if (!message.empty()) leaveReason = message;
        return;
    }
    // Must come before `removePlayer`, as the display name is gone afterwards. For an unknown
    // player the plain name is used.
    const Player* const player = getPlayer(name);
    if (game.showsOthers) {
        sayAsDealer(engine::format(CFS("shan2_player_leavetable"), player ? player->getDisplayName() : name));
    }
    removePlayer(name, false);
}

void GameView::handleLtableInGame(const std::string& name, int64_t amount, int64_t) {
    if (!isMyName(name)) return removePlayer(name, true);
    if (me) me->updateMoney(amount, false);
    // Here `amount` is the new balance itself, not a change as in `congTienAm`.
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
    // The flag belongs to the greetings with `isOnce`. The one from `handleCtable` neither asks
    // for it nor sets it, so a later "stable" may still greet once.
    if (isOnce && isShowJoinText) return;
    if (isOnce) isShowJoinText = true;
    sayAsDealer(engine::format(CFS("shan2_you_jointable"), betMoney));
}

void GameView::handleChatTable(const Document& event) {
    const std::string sender = json::textOrNumber(event, "Name"), target = json::textOrNumber(event, "NName");
    const std::string line = chatLine(event), code = json::text(event, "T");
    const bool isSeen = game.showsOthers || isMyName(sender);  // a bubble needs a seat to come from
    // Text and emoji are handled apart, so an event with both shows both. Without a seat the
    // sender gets no bubble, but the quick chat and the history still take the line.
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
