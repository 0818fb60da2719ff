// Leaderboards, and the jackpot of the open table.
#include <algorithm>

#include "core/bounded.h"
#include "core/managers.h"
#include "lobby/gamelist/GameListView.h"
#include "network/events/events.h"
#include "popups/social/leaderboard/TopgameView.h"
#include "table/view/GameView.h"

namespace json = engine::json;

namespace events {
namespace {

// Without an open table the amount is dropped, not kept for later. The pot is under "G" here, but
// under "M" in refreshJackpot.
void showJackpot(Event event) {
    if (GameView* const table = screens().gameView) table->setJackPot(bounded::amount(event, "G"));
}
void refreshJackpot(Event event) {
    if (GameView* const table = screens().gameView) table->setJackPot(bounded::amount(event, "M"));
}
void celebrateJackpot(Event event) {
    GameView* const table = screens().gameView;
    if (!table) return;
    // In this event "M" is what the winner got and "G" what the pot shows afterwards, so the two
    // must not be swapped.
    table->showJackpotWin(json::text(event, "N"), bounded::amount(event, "M"));
    table->setJackPot(bounded::amount(event, "G"));
}

void takeJackpotWinners(Event event) {
    constexpr size_t longest = 20;
    const json::Document data = nested(event);
    // Without the list the earlier winners stay. This has to be tested before the clearing below.
    if (json::member(data, "lswin").IsNull()) return;
    auto& winners = lists().listHistoryJackpot;
    winners.clear();
    for (auto& win : json::array(data, "lswin")) {
        winners.push_back(std::make_shared<HistoryJackpot>(HistoryJackpot{
            json::int64(win, "userid"), json::text(win, "username"), json::integer(win, "avatar"),
            bounded::amount(win, "markUnit"), bounded::amount(win, "markWin"), json::int64(win, "timeWin"),
            json::integer(win, "vip"), json::text(win, "displayName")}));
        // Only the last 20 rows remain, in the order in which they came: of 25 rows the first five
        // are dropped one by one, and rows 6 to 25 are left.
        if (winners.size() > longest) winners.erase(winners.begin());
    }
}

std::shared_ptr<TopGameData> leader(const json::Value& row) {
    auto data = std::make_shared<TopGameData>();
    data->name = json::text(row, "N");
    data->nameLQ = json::text(row, "NLQ");
    data->gameId = json::integer(row, "Gameid");
    data->rank = json::integer(row, "R");
    data->avatar = json::integer(row, "Av");
    data->money = bounded::amount(row, "M");
    data->vip = json::integer(row, "V");
    data->id = json::int64(row, "Id");
    data->timeEnd = json::int64(row, "timeEnd");
    return data;
}

// Replaces the board of one game and leaves those of the other games alone. The player's own row
// is taken out, the rest is sorted by rank, and the result goes both into the stored boards and to
// the popup.
void takeLeaderboard(Event event) {
    if (json::member(event, "list").IsNull()) return;
    const auto rows = bounded::list(event, "list", mostRows);
    if (!rows.empty()) {
        // The first row tells whose old board has to go. Without this step each answer would add
        // another board for the same game.
        const int gameId = json::integer(rows[0], "Gameid");
        // An empty board has no first row to ask for its game, so that test must come first. Such
        // boards stay.
        std::erase_if(lists().listTopGame,
                      [&](auto& board) { return !board.empty() && board[0]->gameId == gameId; });
    }
    Records<TopGameData> board;
    // Stays -1 if there are no rows. Otherwise it ends as the game of the last row, even if that
    // row is the player's own and is left out below.
    int gameId = -1;
    const int64_t me = user().userId;
    for (auto& row : rows) {
        auto data = leader(row);
        gameId = data->gameId;
        // The player's own row is kept only if it has a "timeEnd" other than 0. The game has been
        // read before this line because the move leaves data empty.
        if (data->id != me || data->timeEnd != 0) board.push_back(std::move(data));
    }
    std::sort(board.begin(), board.end(), [](auto& a, auto& b) { return a->rank < b->rank; });
    // A copy, as the popup still needs the board below. Both lists share the same records, so a
    // change to a record shows in both.
    lists().listTopGame.push_back(board);

    auto* const popup = TopgameView::getInstance();
    if (!popup) return;
    popup->updateList(gameId, board);
    // The popup is given the board of any game, but redraws only if that game's tab is the open
    // one.
    if (popup->tabGameId == gameId) popup->reloadListView(board);
}

// Fills either list of players, as the two events have the same rows. An event without data leaves
// the old list standing, while an empty array clears it.
void takePlayers(Event event, Records<FriendData>& players) {
    const json::Document data = nested(event);
    if (data.IsNull()) return;
    players.clear();
    for (auto& row : bounded::list(data, mostRows)) {
        auto player = std::make_shared<FriendData>();
        player->userId = std::to_string(json::int64(row, "Id"));
        player->userName = json::text(row, "N");
        player->nameLq = json::text(row, "NLQ");
        player->status = "...";
        player->vip = json::integer(row, "V");
        player->chips = bounded::amount(row, "M");
        player->fid = json::int64(row, "Faid");
        player->avatar = json::integer(row, "Av");
        player->gameId = json::integer(row, "Gameid");
        players.push_back(std::move(player));
    }
}
void takeRichest(Event event) {
    takePlayers(event, lists().listTopRich);
}
void takeMostFamous(Event event) {
    takePlayers(event, lists().listTopFamous);
    // Comes after the list has been refilled, so the view doesn't reload the old players.
    if (GameListView* const games = screens().gameListView) games->reloadTopFamous();
}

}  // namespace

std::span<const Handler> rankingEvents() {
    static constexpr Handler handlers[] = {
        {"jackpot", showJackpot},          {"updatejackpot", refreshJackpot},
        {"jackpotwin", celebrateJackpot},  {"jackpothistory", takeJackpotWinners},
        {"topgamer_new", takeLeaderboard}, {"toprich", takeRichest},
        {"topfamous", takeMostFamous},
    };
    return handlers;
}

}  // namespace events
