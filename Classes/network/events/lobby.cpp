// Bet levels, rooms, invitations, and the way to a table.
#include <algorithm>
#include <utility>

#include "core/Util.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/store.h"
#include "lobby/LobbyView.h"
#include "lobby/gamelist/GameListView.h"
#include "network/LoginManager.h"
#include "network/events/events.h"
#include "network/seatRequests.h"
#include "table/GameRow.h"
#include "table/view/GameView.h"
#include "table/view/InvitePlayerView.h"
#include "ui/ProgressLayer.h"

namespace json = engine::json;
namespace store = engine::store;
namespace events {
namespace {

// The answer to the choice of a game. It settles the choice, remembers server and game, stores the
// levels, and then either goes on to play or refreshes the bets of the game list.
void takeBetLevels(Event event) {
    if (session().isChangingServer) return;  // the next server tells its own
    seatRequests::confirmChoice();
    screens().takeAnswer(Answer::game);
    store::set("curServerIp", session().curGameIp);
    store::set("curGameId", session().curGameId);
    // Without "data" the levels stored earlier stay in place, but the choice is still completed
    // below.
    if (!json::member(event, "data").IsNull()) {
        const std::string levels = json::text(event, "data");
        // Each game has its own entry: the levels of game 8 are stored as "ltv_8".
        store::set(engine::format("ltv_%d", session().curGameId), levels);
        config().handleLtvData(levels);  // refreshes the game list, too
    }
    GameListView* const games = screens().gameListView;
    if (!games) return;
    // The flag is cleared even when a table is already open, so the choice can't start a game
    // later. A second answer takes the other branch and can at most refresh the bets.
    if (std::exchange(games->gameSelected, false)) {  // once for each choice, however often it is answered
        if (!screens().gameView) games->onPlayNow(nullptr);
    } else if (user().vip > 0 && currentGame().hasLobby) {
        games->updateListBet();
    }
    session().isPlayNowAfterLtv = false;
}

void takeTableLevels(Event event) {
    config().listPcTable.clear();
    for (auto& level : rows(event)) {
        CreateTableStruct table;
        table.mark = bounded::amount(level, "M");
        table.d = json::integer(level, "D");
        // The number of players isn't read from the event but carried over from the level with the
        // same mark in listCreateTable. If that has mark 1000 with 7 playing, the new level of
        // 1000 gets 7 too; a mark that isn't found keeps the default.
        const auto known = std::find_if(config().listCreateTable.begin(), config().listCreateTable.end(),
                                        [&](auto& other) { return other.mark == table.mark; });
        if (known != config().listCreateTable.end()) table.currplay = known->currplay;
        config().listPcTable.push_back(table);
    }
}

// Adds to the players that the popup already has instead of replacing them, so several answers
// build one list.
void showInvitablePlayers(Event event) {
    auto* const popup = InvitePlayerView::getInstance();
    if (!popup || json::member(event, "data").IsNull()) return;
    for (auto& player : rows(event)) {
        auto data = std::make_shared<InviteData>();
        data->id = json::integer(player, "Id");
        data->ag = bounded::amount(player, "AG");
        data->vip = json::integer(player, "V");
        data->avatar = json::integer(player, "Avatar");
        data->name = json::text(player, "N");
        data->displayName = json::text(player, "displayName");
        if (data->name.starts_with("fb.")) data->avatarUrl = Util::buildAvatar(data->name, data->avatar);
        auto& players = popup->listInviteData;
        // Removing the known entry first lets newer data replace older, and makes room for it even
        // in a full list.
        std::erase_if(players, [&](auto& known) { return known->id == data->id; });
        // `rows` limits a single answer, while this limits the sum of them. With 499 players known
        // and three new ones arriving, one is added and two are dropped.
        if (players.size() < mostRows) players.push_back(std::move(data));
    }
    popup->reloadData();
}

// Shown only in the lobby, to a player who accepts invitations, and for a table id other than 0.
// While he is choosing a seat it is dropped, not kept for later.
void showInvitation(Event event) {
    const int tableId = json::integer(event, "TID");
    if (session().curView != views::lobby || !config().isAcceptInvite || !tableId) return;
    if (seatRequests::isChoosing()) return;
    engine::trace("vao hien thong bao moi choi roi");
    const std::string name = json::text(event, "N"), displayName = json::text(event, "displayName");
    if (LobbyView* const view = screens().lobbyView) {
        view->showInvite(displayName.empty() ? name : displayName, bounded::amount(event, "AG"), tableId,
                         bounded::amount(event, "AGU"));
    }
}

// "ivp" carries two different things. At a table it is the list of players who can be invited;
// elsewhere it is an invitation to this player.
void takeInvitation(Event event) {
    if (screens().gameView) {
        showInvitablePlayers(event);
    } else {
        showInvitation(event);
    }
}

// The server closes the session when the player goes to a game on another one.
void signInElsewhere(Event) {
    // A logout that nobody waits for is ignored. curGameIp must already hold the address of the
    // next server when this event comes.
    if (config().isWaitLogoutEvt && screens().gameListView) {
        LoginManager::loginGame(session().curGameIp);
    }
}

// VIP rooms and private rooms share this one list, so whichever event came last decides what it
// holds. The callers refresh the lobby.
void takeRooms(Event event) {
    auto& rooms = lists().listPrivateData;
    rooms.clear();
    for (auto& room : rows(event)) {
        rooms.push_back(std::make_shared<PrivateData>(
            PrivateData{json::integer(room, "id"), json::text(room, "N"), bounded::amount(room, "mark"),
                        json::integer(room, "player"), json::boolean(room, "isPrivate"),
                        bounded::amount(room, "minAgCon")}));
    }
}

void takeVipRooms(Event event) {
    // Has to come before takeRooms, so that the list doesn't change while a seat is being chosen.
    if (seatRequests::isChoosing()) return;
    engine::trace("--->   %s", json::text(event, "data").c_str());
    takeRooms(event);
    if (LobbyView* const lobby = screens().lobbyView) lobby->reloadListRoomVip();
}

void takePrivateRooms(Event event) {
    if (seatRequests::isChoosing()) return;
    takeRooms(event);
    // Overrides what takeRooms has just read, before the lobby gets the list. A room sent as
    // private with a minimum of 5000 ends up open with a minimum of 0.
    for (auto& room : lists().listPrivateData) {
        room->isPrivate = false;
        room->minAgCon = 0;
    }
    if (LobbyView* const lobby = screens().lobbyView) {
        lobby->updateListPrivate(lists().listPrivateData);
    }
}

void askForPassword(Event event) {
    const int tableId = json::integer(event, "tid");
    if (!json::boolean(event, "checked") || !tableId) return;
    // Taken before the checks below, so the refusal is used up even if he has moved on and no
    // popup opens. An event that fails the check above leaves it in place.
    const bool isForThisGame = seatRequests::takeRefusal();  // the password asks anew
    // Another answer may have come in between and ended the wait, but he has gone on to nothing else.
    const bool isStillThere =
        session().curView == views::lobby && !screens().progressLayer && !BasePopup::isAnyOpen();
    // If the password isn't for this game, the short circuit skips takeAnswer and a wait for
    // another seat goes on. Otherwise it is enough that the wait was still open or that he is
    // still in the lobby with nothing over it.
    if (!isForThisGame || !(screens().takeAnswer(Answer::seat) || isStillThere)) return;
    // Stored before the popup opens, so the table is known by the time a password can be entered.
    session().passTableId = tableId;
    screens().addPopupJoinTable();
    session().isCheckPass = true;
}

}  // namespace

// HandleServicePacket::handle searches this family first, so a name repeated in another family's
// table would be answered here.
std::span<const Handler> lobbyEvents() {
    static constexpr Handler handlers[] = {
        {"ltv", takeBetLevels},        {"pctable", takeTableLevels}, {"ivp", takeInvitation},
        {"logout", signInElsewhere},   {"roomVip", takeVipRooms},    {"privateRoom", takePrivateRooms},
        {"checkPass", askForPassword},
    };
    return handlers;
}

}  // namespace events
