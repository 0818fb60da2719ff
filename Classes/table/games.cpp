/*
 * Holds the settings of the games in one constant table and finds them by id. tableRow does the
 * search and falls back to a shared default row, so its callers get a usable reference for any id.
 * gameRow builds on it and turns a row without a view factory into null, while currentGame feeds
 * it the id that GamePlayManager holds at that moment. The table is filled during static
 * initialisation and not changed afterwards, so references into it stay good while the program
 * runs, but static initialisers in other files can't count on it yet.
 */
#include "table/games.h"

#include <algorithm>

#include "core/GamePlayManager.h"
#include "games/tienlen/TienLenGameView.h"
#include "games/tienlen/TienLenJsonParser.h"
#include "resources/ResourceCatalogue.h"
#include "table/GameView.h"
#include "table/PlayerView.h"

namespace {

// For the rows: `.createView = view<TienLenGameView>`, `.createSeat = seat<BinhPlayerView>`.
template <class View>
engine::Ref<GameView> view() {
    // Returned as the base type, so that each instantiation has the one signature that a
    // createView pointer can hold, whatever View is.
    return engine::make<View>();
}
template <class Seat>
engine::Ref<PlayerView> seat() {
    // The same device for seats: the concrete type is chosen in the row, and the caller sees only
    // PlayerView.
    return engine::make<Seat>();
}

// Index i means the same seat here, in shanCards and in shanBets, so the three lists must keep
// their length and order together. These lists must also stay above the table: objects in one file
// are initialised from top to bottom, and the rows copy them.
const std::vector<engine::Point> shanSeats = {{0.42f, 0.28f}, {0.11f, 0.28f}, {0.07f, 0.53f},
                                              {0.12f, 0.79f}, {0.31f, 0.8f},  {0.69f, 0.8f},
                                              {0.88f, 0.79f}, {0.93f, 0.53f}, {0.89f, 0.28f}};

// Both Shan rows use these places, so a change moves the cards in both games. Index 4, for
// example, has its seat at 0.31, 0.8 and its cards a little above or below at 0.34, 0.71.
const std::vector<engine::Point> shanCards = {{0.57f, 0.1f}, {0.14f, 0.19f}, {0.1f, 0.44f},
                                              {0.15f, 0.7f}, {0.34f, 0.71f}, {0.66f, 0.71f},
                                              {0.85f, 0.7f}, {0.9f, 0.44f},  {0.86f, 0.19f}};
const std::vector<engine::Point> shanBets = {{0.42f, 0.41f}, {0.24f, 0.3f},  {0.2f, 0.46f},
                                             {0.24f, 0.6f},  {0.32f, 0.58f}, {0.68f, 0.58f},
                                             {0.76f, 0.6f},  {0.8f, 0.46f},  {0.76f, 0.3f}};

// Only the id and the music differ between these machines. No view factory is set, so gameRow
// gives null for them, while tableRow still finds their settings.
GameRow slotMachine(int id, const char* music) {
    return {.id = id,
            .pack = "slot",
            .music = music,
            .seats = {{1, 1}},
            .hasLobby = false,
            .hasRulesInMenu = false,
            .hasNewTableInMenu = false};
}

// A field that a row leaves out keeps its default from GameRow, and those that are given must
// follow the order of declaration there. Ids must be unique, since the search stops at the first
// match. Only 9009 has createView, so gameRow(9009) gives a row and gameRow(8044) gives null,
// though tableRow(8044) returns the full settings.
const std::vector<GameRow> rows = {
    {.id = 9009,  // Tien Len
     .pack = "tienlen",
     .createView = view<TienLenGameView>,
     .handleEvent = TienLenJsonParser::handleTienLenGameData,
     .seats = {{0.2f, 0.2f},
               {0.925f, 0.475f},
               {0.6f, 0.845f},  // below the ticker
               {0.075f, 0.475f}},
     .seating = Seating::oppositeForTwo,
     .mySeat = {0.75f, 1.2f},
     .keepsReadyMarks = true},
    {.id = 8044,  // Mau Binh
     .pack = "maubinh",
     .seats = {{0.36f, 0.18f}, {0.88f, 0.36f}, {0.36f, 0.825f}, {0.12f, 0.36f}},
     .seating = Seating::oppositeForTwo,
     .myPicture = 0.9f,
     .theirPictures = 0.9f,
     .cardPlaces = {{0.52f, 0.1f}, {0.88f, 0.5f}, {0.52f, 0.65f}, {0.12f, 0.5f}},
     .holdAfterRound = 50,
     .hasJackpot = true,
     .countsMoneyItself = true,
     .hasOwnExit = true},
    {.id = 9501,  // BlackJack
     .pack = "blackjack",
     .guide = IMG_GAME_BLACKJACK_BLACKJACKRULE_PNG,
     .seats = {{0.5f, 0.17f}, {0.08f, 0.32f}, {0.922f, 0.317f}},
     .seating = Seating::inOrder,
     .keepsSeats = true,
     .maxBet = 200,
     .chipRow = ChipRow::centred},
    {.id = 9500,  // Baccarat
     .pack = "baccarat",
     .guide = IMG_GAME_BACCARAT_BACCARATRULE_PNG,
     .seats = {{0.36f, 0.2f}, {0.93f, 0.264f}, {0.938f, 0.6f}, {0.056f, 0.6f}, {0.07f, 0.264f}},
     .seating = Seating::oppositeForThree,
     .myPicture = 0.8f,
     .theirPictures = 0.8f,
     .staysWhileAway = true,
     .maxBet = 100},
    {.id = 8803,  // three dice
     .pack = "baucua",
     .seats = {{0.5f, 0.119f},
               {0.065f, 0.265f},
               {0.065f, 0.45f},
               {0.065f, 0.633f},
               {0.065f, 0.816f},
               {0.935f, 0.836f},
               {0.935f, 0.633f},
               {0.935f, 0.45f},
               {0.935f, 0.265f},
               {0.273f, 0.926f}},
     .seating = Seating::onlyMe,
     .showsOthers = false,
     .myPicture = 0.7f,
     .holdAfterRound = 20,
     .staysWhileAway = true,
     .hasLobby = false,
     .played = Played::byMoney,
     .betsAtOnce = true,
     .hasRulesInMenu = false,
     .chipRow = ChipRow::column},
    {.id = 8813,  // four coins
     .pack = "sesku",
     .seats = {{0.35f, 0.13f},  // left of the chips to bet with
               {0.07f, 0.41f},
               {0.07f, 0.68f},
               {0.22f, 0.92f},
               {0.36f, 0.92f},
               {0.64f, 0.92f},
               {0.78f, 0.92f},
               {0.93f, 0.68f},
               {0.93f, 0.41f}},
     .myPicture = 0.8f,
     .theirPictures = 0.7f,
     .holdAfterRound = 5,
     .staysWhileAway = true,
     .hasLobby = false,
     .played = Played::byMoney,
     .hasRulesInMenu = false,
     .doors = 6},
    {.id = 1111,
     .pack = "roulette",
     .guide = IMG_GAME_ROULETTE_ROULETTERULE_PNG,
     .mySeat = {1.75f, 1},
     .showsOthers = false,
     .staysWhileAway = true,
     .hasLobby = false,
     .hasProfiles = false,
     .chipRow = ChipRow::centred},
    {.id = 8802,  // Shan
     .pack = "shan",
     .seats = shanSeats,
     .theirPictures = 0.9f,
     .cardPlaces = shanCards,
     .betPlaces = shanBets,
     .holdAfterRound = 1.7f,
     .isShan = true,
     .chipsOnBet = 3},
    {.id = 1004,  // timed Shan
     .pack = "shan",
     .seats = shanSeats,
     .theirPictures = 0.9f,
     .cardPlaces = shanCards,
     .betPlaces = shanBets,
     .holdAfterRound = 20,
     .isShan = true},
    {.id = 8808,  // five-card stud
     .pack = "osphe",
     .seats = {{0.36f, 0.24f}, {0.075f, 0.42f}, {0.075f, 0.75f}, {0.925f, 0.75f}, {0.925f, 0.42f}},
     .seating = Seating::oppositeForThree,
     .holdAfterRound = 13,
     .played = Played::byName,
     .isVipAtOnce = true,
     .hasChipsApart = true},
    slotMachine(9008, SOUNDS_SLOT_BKG_MUSIC_9008_MP3),
    slotMachine(1008, SOUNDS_SLOT_BKG_MUSIC_1008_MP3),
    slotMachine(1009, SOUNDS_SLOT_BKG_MUSIC_1008_MP3),
    {.id = 9006,  // not here yet
     .seats = {{0.34f, 0.25f}, {0.9f, 0.5f}, {0.55f, 0.8f}, {0.1f, 0.5f}},
     .seating = Seating::oppositeForTwo,
     .mySeat = {0.75f, 1}},
};

// Its id is 0, not the one asked for, so a caller that needs the id must keep its own.
const GameRow unknownGame = {.hasReadyButton = true};

}  // namespace

// This includes rows without createView; a caller that wants to open a table from one has to check
// that field.
std::span<const GameRow> gameRows() {
    return rows;
}

const GameRow& tableRow(int gameId) {
    const auto row = std::find_if(rows.begin(), rows.end(), [&](auto& game) { return game.id == gameId; });
    // There is no error for an unknown id: the caller gets the defaults and can't tell from the
    // call itself that nothing was found.
    return row == rows.end() ? unknownGame : *row;
}

const GameRow* gameRow(int gameId) {
    const GameRow& row = tableRow(gameId);
    // The fallback row has no createView either, so this one test covers both an unknown id and a
    // game with settings only.
    return row.createView ? &row : nullptr;
}

const GameRow& currentGame() {
    // The id is read on each call. A reference kept from before a change of game still points to
    // the old game's row.
    return tableRow(GamePlayManager::getInstance()->curGameId);
}
