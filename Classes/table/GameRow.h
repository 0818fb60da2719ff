// A row for each game: whatever depends on the game id asks here. What a new game needs is listed in
// docs/architecture.md, "Adding a game".
#pragma once

#include <span>
#include <vector>

#include "engine/geometry.h"
#include "engine/json.h"
#include "engine/object.h"
#include "table/rules/cards.h"
#include "table/rules/seating.h"

class GameView;
class PlayerView;

// Where the chips to bet with lie.
enum class ChipRow { bottom, column, centred };  // at the lower edge; at the right one; around the selector
// What tells that I played a round and didn't only watch: my state at the table; that the round's end changed
// my money; that it names me.
enum class Played { byState, byMoney, byName };

struct GameRow {
    int id = 0;
    const char* pack = "";        // its folder name among manifests and loading pictures
    const char* guide = nullptr;  // the picture of its rules, if the menu shows one
    const char* music = nullptr;  // its own, if it has some

    // The game itself. See view/events.h for how it hears its events.
    engine::Ref<GameView> (*createView)() = nullptr;
    void (*handleEvent)(const engine::json::Value& event) = nullptr;
    engine::Ref<PlayerView> (*createSeat)() = nullptr;  // empty: the plain PlayerView

    // Where players sit, mine first, in fractions of the screen, and how a few players spread over the seats.
    std::vector<engine::Point> seats = {{0.36f, 0.18f}, {0.88f, 0.36f}, {0.36f, 0.825f}, {0.12f, 0.36f}};
    Seating seating = Seating::spread;
    engine::Point mySeat{};   // in widths and heights of my picture, for tables where I sit in the corner
    bool showsOthers = true;  // else they are players without a seat widget
    float myPicture = 1, theirPictures = 1;  // how large they are
    // Where the cards and the bet of each seat lie, at tables that have such places.
    std::vector<engine::Point> cardPlaces{}, betPlaces{};

    float holdAfterRound = -1;    // seconds that later events wait; below 0: until the table says so
    bool staysWhileAway = false;  // its rounds go on without the player: no reconnecting on return

    // How it differs from the others
    bool hasLobby = true;  // else its icon leads straight to a table
    Played played = Played::byState;
    bool betsAtOnce = false;   // many bet at a time, so no bet waits for the events before it
    bool isVipAtOnce = false;  // after the first round, before the table has shown its end
    CardReading cardReading = CardReading::standard;
    bool hasReadyButton = false;  // rounds begin when all are ready
    bool hasRulesInMenu = true, hasNewTableInMenu = true;
    bool hasProfiles = true;  // a tap on a seat opens the player's profile
    bool hasJackpot = false;
    bool countsMoneyItself = false;  // its seats show a change of money in their own way
    bool keepsReadyMarks = false;    // after a round
    bool keepsSeats = false;         // when a player leaves; they are placed anew after the round
    bool hasOwnExit = false;         // the table itself asks to leave after a round
    bool hasChipsApart = false;      // the money at the table isn't all that the player has
    int maxBet = 0;                  // in times of the table's stake; 0: there is no such limit
    ChipRow chipRow = ChipRow::bottom;
    int chipsOnBet = 1;  // beside the amount of a seat's bet
};

// For the rows: `.createView = makeView<TienLenGameView>`, `.createSeat = makeSeat<BinhPlayerView>`.
template <class View>
engine::Ref<GameView> makeView() {
    return engine::make<View>();
}
template <class Seat>
engine::Ref<PlayerView> makeSeat() {
    return engine::make<Seat>();
}

std::span<const GameRow> gameRows();
// Null for a game that this client has no table for.
const GameRow* playableGame(int gameId);
// Never null: an id that is none of ours gets a plain row, without a view.
const GameRow& gameRow(int gameId);
const GameRow& currentGame();
