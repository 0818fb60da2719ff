// A round as the server tells it: the deal, plays, passes, chops; and how to come into one that is running.
#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/log.h"
#include "games/tienlen/TienLenGameView.h"
#include "games/tienlen/rules.h"
#include "network/roundClock.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

namespace json = engine::json;
using namespace engine;
using namespace tienlen;

namespace {

constexpr double dealGap = 0.075;  // from card to card
constexpr float flight = 0.2f;
// A card that lands gets its depth from firstPlayZ upwards, so even 52 of them end at 101, under
// my dealt cards at 150 and the flying ones at 200.
constexpr int firstPlayZ = 50, dealZ = 150, flyingZ = 200, noticeZ = 200, countdownZ = 190, effectZ = 280;

// What a play is called out as.
const char* calledOut(const CardValues& cards) {
    // Only the threes of a kind made of twos have a word; null means that showCombination stays
    // quiet. Reading cards[0] is all right there, since an empty play never comes out as TRIPLE.
    switch (getTypeCard(cards)) {
        case TRIPLE:
            return cards[0].number == 2 ? "setoftwos" : nullptr;
        case FOUR_OF_A_KIND:
            return "4ofakind";
        case THREE_PAIRS:
            return "3pair";
        case FOUR_PAIRS:
            return "4pair";
        default:
            return nullptr;
    }
}

// Hides the cards and empties this one list. The same cards stay in playedCards, which
// handleBoLuot goes through when the plays are over.
void takeAway(CardList& cards) {
    for (auto& card : cards) card->setVisible(false);
    cards.clear();
}

}  // namespace

// --- Before the round

void TienLenGameView::timeToStart(int seconds) {
    // Serves both as the way out when there is nothing to count and as the end of the countdown.
    // The panel may not have been built yet, hence the check.
    const auto hidePanel = [this] {
        if (startCountdownLabel) startCountdownLabel->parent()->setVisible(false);
    };
    // Whatever was counting stops first, so a new time replaces the old one and timeToStart(0) is
    // the way to call a countdown off.
    startCountdown->stop();
    if (seconds <= 0 || listPlayer.size() <= 1) return hidePanel();
    if (!startCountdownLabel) addCountdown();
    startCountdownLabel->parent()->setVisible(true);
    const auto show = [this](int left) {
        startCountdownLabel->setText(std::to_string(left));
        SoundManager::playSFX(SOUNDS_CLOCK_TICK_MP3);
    };
    startCountdown->start(seconds, show, hidePanel);
}

// Built at the first countdown and then kept. timeToStart reaches the panel as the parent of the
// number, so the number has to stay directly on it.
void TienLenGameView::addCountdown() {
    const auto panel = ui::plate(packResourcePath(IMG_GAME_TIENLEN_BKG_TIME_PNG), sizes.screen * 0.25f);
    add(panel, {sizes.screen.width / 2, spTableLeft->place().y + 20}, countdownZ);
    const auto title = ui::label(StringUtil::upperStr(CFS("shan2_starttime")), 30);
    ui::fit(title, panel->width() - 40);
    panel->add(title, {panel->width() / 2, panel->height() - 0.65f * title->height() - 6});
    const auto rule = ui::label(CFS("txt_rule_game_tienlen"), 35, ui::gold);
    panel->add(rule, ui::at(panel, 0.5f, -0.25f));
    const auto number = clockDigits(80, ui::gold);
    panel->add(number, ui::at(panel, 0.5f, 0.37f));
    startCountdownLabel = number;
}

// Also the first step into a running round, so whatever the server tells about the round must be
// stored after this call. The emptied turnName makes onTurn do nothing until somebody has the
// turn.
void TienLenGameView::handleBeforeStartGame() {
    resetRound();
    GameView::handleBeforeStartGame();
    turnName = lastPlayName = "";
    showSignOfLife();
    sortButton->setTag(0);
    playZOrder = firstPlayZ;
    timeToStart(0);
}

// --- The deal

void TienLenGameView::handleStartGame(const std::vector<int>& codes, const std::string& firstTurn,
                                      int seconds, bool isFirstRound) {
    trace("--------------> handleStartGame");
    handleBeforeStartGame();
    stateGame = PLAYING;
    roundCount = 0;
    turnName = firstTurn;
    turnSeconds = seconds;
    // Here as elsewhere, "txt_beat" is for opening on an empty table and "txt_discard" for
    // answering a play.
    playLabel->setText(CFS(isMyName(firstTurn) ? "txt_beat" : "txt_discard"));

    double time = 0, myLastCard = 0;
    // One card to each player per pass. With four players and 13 cards, and me first in the list,
    // my last card leaves at 12 * 4 * 0.075 = 3.6 seconds. The others' codes are unknown and dealt
    // as 0.
    for (size_t i = 0; i < codes.size(); ++i) {
        for (auto& player : listPlayer) {
            dealCard(player, int(i), int(codes.size()), player == me ? codes[i] : 0, time);
            if (player == me) myLastCard = time;
            time += dealGap;
        }
    }
    for (auto& player : listPlayer) player->setReady(true);
    // endDeal acts only while isDealing is set; beginPlay clears it at the end of a full deal.
    isDealing = handBusy = true;
    if (!me) return;
    // Taken now, as the message is handled, and carried along by value; it is not worked out again
    // after the deal.
    const float firstTurnSeconds = roundClock::exactlyLeft(float(seconds));
    // Two flights after my last card has left, so it has landed with one flight to spare: at 4.0
    // seconds where it left at 3.6.
    timeline->at(float(myLastCard) + 2 * flight, [=, this] { beginPlay(isFirstRound, firstTurnSeconds); });
}

// The card belongs to the hand from the start, with its code, though it is still waiting to fly.
// So a play that arrives during the deal finds the whole hand.
void TienLenGameView::dealCard(Player* player, int index, int count, int code, double delay) {
    const int seat = seatOf(player);
    const bool isMine = player == me;
    const auto card = addCard(0, isMine ? myScale : otherScale, ui::at(0.5f, 0.5f));
    card->code = code;
    card->setZ((isMine ? dealZ : firstPlayZ) + index);
    player->cards.push_back(card);

    // The player may leave before his card lands, so he is held weakly and checked. The card runs
    // this itself and needs no such care.
    const auto arrived = [=, this, card = card.get(), player = Weak<Player>(player)] {
        if (isMine) return card->setTextureWithCode(code);
        card->setVisible(false);
        // The count grows with each landing, 1 for index 0, and never exceeds what the hand still
        // holds after an early play.
        if (player) showCardCount(player, std::min(index + 1, int(player->cards.size())));
    };
    const auto way = together(moveTo(flight, inHand(sizes, seat, index, count)), rotateBy(flight, 360));
    // The wait is part of the card's own actions, so stopping those also calls off a flight that
    // hasn't begun. The sound comes after the wait, as the card leaves.
    card->run(sequence(
        wait(delay),
        [=] {
            if (isMine) SoundManager::playSFX(SOUNDS_DEAL_CARD_MP3);
        },
        easeIn(way, 0.6f), arrived));
}

void TienLenGameView::showCardCount(Player* player, int count) {
    if (player->view) player->view->setNumCard(count, cardCountPlace(player), otherScale);
}

// Beside the player, who may be on his way to another seat. It lies on another side of each.
Point TienLenGameView::cardCountPlace(const Player* player) const {
    // The offset from seat to pile is added to where the view stands now, so the count travels
    // with a player on the move. Callers must have checked that there is a view.
    const int seat = seatOf(player);
    return player->view->place() + handPlace(sizes, seat) - sizes.seats[size_t(seat)];
}

// The counts come after the base class, because cardCountPlace starts from where each view stands.
void TienLenGameView::updateViewPostions() {
    GameView::updateViewPostions();
    for (auto& player : listPlayer) {
        if (player->view) player->view->placeNumCard(cardCountPlace(player));
    }
}

// A win at once is told while the cards still fly: they are in the hands at once.
void TienLenGameView::endDeal() {
    // Reads and clears the flag in one go: a second call, or one outside a deal, changes nothing.
    if (!std::exchange(isDealing, false)) return;
    for (auto& player : listPlayer) {
        for (auto& card : player->cards) {
            card->setTextureWithCode(card->code);
            card->setVisible(player == me);
        }
        sortCardViewOnHand(player, false);
        if (player != me) showCardCount(player, int(player->cards.size()));
    }
}

// On a slow line the first plays are here before the last card.
void TienLenGameView::beginPlay(bool isFirstRound, float firstTurnSeconds) {
    isDealing = false;
    // If a play came during the deal, handleDanhBai has already passed the turn on, and starting
    // it here would give the new player the first turn's time.
    if (playedCards.empty()) onTurn(firstTurnSeconds);
    sortButton->setVisible(true);
    if (!me) return;
    // Every face is set before sorting, whether or not its flight has got that far.
    for (auto& card : me->cards) card->setTextureWithCode(card->code);
    sortVector(me->cards, 0);
    moveMyHand();
    if (isFirstRound && isMyName(turnName)) showFirstTurnNotice();
}

void TienLenGameView::showFirstTurnNotice() {
    const auto notice = NineSlice::create(IMG_GAMELIST_BG_NOTI_PNG);
    const auto text = ui::label(CFS("txt_discard_3b"), 30, ui::gold);
    notice->setSize({text->width() + 80, notice->height()});
    notice->add(text, notice->centre());
    for (const float x : {0.215f, 0.965f}) {  // the text leaves room for them
        const auto card = Sprite::fromFrame(CARD_BG_PNG);
        card->setScale(38 / card->height());
        card->add(Sprite::fromFrame(format(CARD_S_PNG, "bich")), card->centre());
        text->add(card, ui::at(text, x, 0.5f));
    }
    add(notice, ui::at(0.5f, 0.5f) + Point{0, 100}, noticeZ);
    // Three bobs of one second each, then it is gone; the first play removes it sooner, in
    // handleDanhBai.
    notice->run(sequence(repeat(3, sequence(moveBy(0.5f, {0, 20}), moveBy(0.5f, {0, -20}))), removeSelf()));
    timeline->keep(notice);
    firstTurnNotice = notice;
}

// --- Turns

void TienLenGameView::onTurn() {
    // For turns that start with their full time. Only the first one after a deal brings its own
    // seconds.
    onTurn(roundClock::exactlyLeft(float(turnSeconds)));
}

void TienLenGameView::onTurn(float seconds) {
    // No name means no turn, as after handleBeforeStartGame.
    if (turnName.empty()) return;
    setTurn(turnName, nullptr, seconds);
    setVisibleButton();
    if (isMyName(turnName)) {
        playButton->setVisible(true);
        enablePlay();
        // Who opens has nothing to pass on. tableCards must therefore be up to date before the
        // turn is given: handleDanhBai and handleBoLuot both empty it first when the player opens
        // anew.
        passButton->setVisible(!tableCards.empty());
        sortButton->setVisible(true);
        if (me) {
            for (auto& card : me->playedCards) card->setVisible(false);
        }
        // The first turn counted makes 1 > 1, no warning; the second makes 2 > 1 and warns.
        warningAutoQuit(++idleTurnCount > 1);
    }
    const Player* const player = getPlayer(turnName);
    if (player && player->view) player->view->passTurn(false, {}, -1);
}

void TienLenGameView::handleDanhBai(const std::vector<int>& codes, const std::string& name,
                                    const std::string& next, int round) {
    const Ref<Player> player = getPlayer(name);
    roundCount = round;
    // Must be read before tableCards is emptied for the new play; showCombination needs it to tell
    // a chop.
    const CardValues beaten = valuesOf(tableCards);
    if (firstTurnNotice) firstTurnNotice->remove();
    // What was beaten stays in sight, but dark, until its player plays again or passes, or the
    // plays are over.
    for (auto& card : tableCards) card->setDark(true);
    tableCards.clear();
    if (isMyName(next)) playLabel->setText(CFS("txt_discard"));
    // Even if the player can't be found the turn has to go on, or the table would stand still.
    if (!player) {
        turnName = next;
        return onTurn();
    }
    if (player->view) player->view->passTurn(false, {}, -1);
    takeAway(player->playedCards);
    takeFromHand(player, codes);
    layOnTable(player);
    // Has to come before lastPlayName changes, since that still names the one who was beaten.
    showCombination(beaten, spotOf(player));

    // turnName is still the one who just played, so this must precede its change. With A to play
    // and A next, the table is emptied and onTurn offers A no pass.
    if (turnName == next) tableCards.clear();  // nobody can beat it
    lastPlayName = name;
    turnName = next;
    onTurn();
}

// Out of the player's hand, to the table: mine by their codes, the others' unseen ones get them.
void TienLenGameView::takeFromHand(Player* player, const std::vector<int>& codes) {
    CardList& hand = player->cards;
    for (const int code : codes) {
        const int index = player == me ? Player::getIndexCardByCode(hand, code) : int(hand.size()) - 1;
        if (index < 0) {
            log("%s plays %d and doesn't hold it", player->name.c_str(), code);
            continue;
        }
        // A reference of its own keeps the card alive once it is erased from the hand.
        const Ref<Card> card = hand[size_t(index)];
        hand.erase(hand.begin() + index);
        card->setTextureWithCode(code);
        tableCards.push_back(card);
    }
    if (player != me) return showCardCount(player, int(hand.size()));
    setVisibleButton();
    sortCardViewOnHand(player, false);
    handBusy = false;
}

void TienLenGameView::layOnTable(Player* player) {
    const Point spot = spotOf(player);
    const int count = int(tableCards.size());
    SoundManager::playSFX(SOUNDS_DEAL_ONECARD_MP3);
    for (int i = 0; i < count; ++i) {
        Card* const card = tableCards[size_t(i)];
        // An early play can catch a card still being dealt. Left running, the deal would move it
        // to the hand and hide it on arrival.
        card->stopActions();
        card->setVisible(true);
        card->setOpacity(255);
        card->setScale(otherScale, false);
        card->setRotation(0);
        // It flies above everything that lies, then drops to a depth reserved at the start of the
        // flight. Later plays thus lie on earlier ones, even when two are in the air together.
        card->setZ(flyingZ + i);
        card->run(sequence(easeIn(moveTo(flight, inPlay(sizes, spot, i, count)), 0.6f),
                           [card, z = playZOrder++] { card->setZ(z); }));
        // In two lists: the player's own, cleared at his next play or pass, and that of all plays,
        // hidden together when they are over.
        player->playedCards.push_back(card);
        playedCards.push_back(card);
    }
}

void TienLenGameView::showCombination(const CardValues& beaten, Point spot) {
    const CardValues played = valuesOf(tableCards);
    if (const char* const word = calledOut(played)) {
        const auto call =
            showAnimation(ANIMATION_TIENLEN_SKEL_SPECIAL_CARDS_SKELETON_JSON, word, spot, effectZ);
        call->run(sequence(wait(0.5), moveBy(0.5f, {0, 80}), removeSelf()));
        SoundManager::playSFX(SOUNDS_ACTION_BOM_MP3);
    }
    // lastPlayName may belong to somebody who has left; then no bomb is shown.
    const Player* const chopped = isChop(beaten, played) ? getPlayer(lastPlayName) : nullptr;
    if (!chopped) return;
    showAnimation(ANIMATION_TIENLEN_SKEL_CHANBAI_BOMB_JSON, "animation", spotOf(chopped), effectZ, 1);
}

// The round of plays is over when the turn is back at who played last: all others have passed.
void TienLenGameView::handleBoLuot(const std::string& name, const std::string& next, int round) {
    const Ref<Player> player = getPlayer(name);
    roundCount = round;
    const bool isOver = lastPlayName == next;
    if (isMyName(next)) playLabel->setText(CFS(isOver ? "txt_beat" : "txt_discard"));
    // Done before onTurn, which offers a pass as long as tableCards holds something. Every pass
    // mark goes too, since all may play again.
    if (isOver) {
        for (auto& card : playedCards) card->setVisible(false);
        tableCards.clear();
        for (auto& other : listPlayer) {
            if (other->view) other->view->passTurn(false, {}, -1);
        }
    }
    if (player) {
        takeAway(player->playedCards);
        SoundManager::playSFX(SOUNDS_SHOW_FOLD_MP3);
        // After the sweep above, which would otherwise wipe out this mark at once.
        if (player->view) player->view->passTurn(true, spotOf(player), isOver ? 2 : -1);
    }
    turnName = next;
    onTurn();
}

void TienLenGameView::handleCalculatorPoint(const std::string& chopper, const std::string& chopped,
                                            int64_t chopperMoney, int64_t choppedMoney, int64_t amount) {
    // Each side is paid on its own, so one who has left doesn't keep the other from his money. The
    // sign of amount is ignored: -500 gives the chopper +500 and the chopped -500.
    const auto pay = [this](const std::string& name, int64_t money, int64_t change) {
        const Ref<Player> player = getPlayer(name);
        if (!player) return;
        player->updateMoney(money, false);
        player->effectChangeMoney(change);
    };
    pay(chopper, chopperMoney, std::abs(amount));
    pay(chopped, choppedMoney, -std::abs(amount));
}

// --- Into a running round

void TienLenGameView::handleVtable(const Document& table) {
    // The base class takes in the table first; restoreHand then looks the players up by name.
    GameView::handleVtable(table);
    genDataForConnectGame(table);
}

void TienLenGameView::handleRjtable(const Document& table) {
    GameView::handleRjtable(table);
    genDataForConnectGame(table);
}

void TienLenGameView::handleLtable(const std::string& name, int errorCode, const std::string& message) {
    GameView::handleLtable(name, errorCode, message);
    // Counted after the base class has dealt with the leaving: one player alone has no round to
    // wait for.
    if (listPlayer.size() <= 1) timeToStart(0);
}

void TienLenGameView::genDataForConnectGame(const Document& table) {
    screens().showProgressLayer(true, 1);
    // Comes before the fields are read, as it empties turnName and lastPlayName.
    handleBeforeStartGame();
    turnName = json::text(table, "CN");
    turnSeconds = bounded::seconds(table, "T");
    roundCount = json::integer(table, "roundCount");

    for (auto& seat : json::array(table, "ArrP")) restoreHand(seat);
    const std::string last = json::text(table, "lp");
    // If nobody has played yet, the one whose turn it is stands in, and tableCards stays empty, so
    // he is the one to open.
    lastPlayName = last.empty() ? turnName : last;
    if (!last.empty()) restorePlay(bounded::cards(table, "CardsInTurn", fullHand));
    playLabel->setText(CFS(tableCards.empty() ? "txt_beat" : "txt_discard"));
    sortButton->setVisible(stateGame != VIEWING);
    onTurn();
}

void TienLenGameView::restoreHand(const Document& seat) {
    Player* const player = getPlayer(json::text(seat, "N"));
    // A hand that is already filled is left alone, so a player named twice doesn't get his cards
    // twice.
    if (!player || !player->cards.empty()) return;
    const bool isMine = player == me;
    for (const int code : bounded::cards(seat, "Arr", fullHand)) {
        const auto card = addCard(code, isMine ? myScale : otherScale, ui::at(0.5f, 0.5f));
        card->setVisible(isMine);
        player->cards.push_back(card);
    }
    if (isMine) sortVector(player->cards, 0);
    sortCardViewOnHand(player, false);
    if (!isMine) showCardCount(player, int(player->cards.size()));
}

// The cards are put straight in their places, without a flight. Needs lastPlayName to be set.
void TienLenGameView::restorePlay(const std::vector<int>& codes) {
    Player* const player = getPlayer(lastPlayName);
    if (!player) return;
    for (size_t i = 0; i < codes.size(); ++i) {
        const Point place = inPlay(sizes, spotOf(player), int(i), int(codes.size()));
        tableCards.push_back(addCard(codes[i], otherScale, place));
    }
    // All three lists name the same cards, just as after layOnTable, so the next play can darken
    // them and the end of the plays can hide them.
    player->playedCards = playedCards = tableCards;
}
