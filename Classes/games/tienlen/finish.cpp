// The end of a round. The server has decided; this shows it, step by step.
#include <algorithm>
#include <map>
#include <memory>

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
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/view/parts.h"
#include "ui/widgets.h"

namespace json = engine::json;
using namespace engine;
using namespace tienlen;

namespace tienlen {

// One player's line in the server's result. readEnd fills it by position, so the order of the
// fields here must match the order of the values there.
struct Result {
    std::string name;
    int type = 0;  // above 0 won at once, 0 won, below 0 lost
    // points go under the banner of an instant win; penalty is what revealHands shows at a loser's
    // seat.
    int points = 0, penalty = 0;
    std::vector<int> cards;         // still in his hand
    int64_t money = 0, change = 0;  // money below 0: not told

    bool hasLost() const { return type < 0; }
};

struct RoundEnd {
    std::vector<Result> results;
    std::string payer;  // who pays for all the others, and what each of them gets
    std::map<std::string, int64_t> receivers;

    // The first result with a type above 0, or null if nobody won at once. The pointer leads into
    // results, so it is good only as long as this RoundEnd lives.
    const Result* instantWin() const {
        const auto win = std::find_if(results.begin(), results.end(), [](auto& one) { return one.type > 0; });
        return win == results.end() ? nullptr : &*win;
    }
    // What the round brings him, with what one pays for all.
    int64_t changeOf(const std::string& name) const {
        // Adds up his own results, then the payments. If one pays 100 and 200 for all, he comes to
        // -300 on top of his own change, and the receivers to +100 and +200.
        int64_t change = 0;
        for (auto& result : results) change += result.name == name ? result.change : 0;
        for (auto& [receiver, amount] : receivers) {
            change += receiver == name ? amount : payer == name ? -amount : 0;
        }
        return change;
    }
};

}  // namespace tienlen

namespace {

// aboveAll stays 100 below the largest int, which leaves room for a few layers above it, such as
// the auto-quit panel.
constexpr int chipZ = 100, denZ = 200, resultZ = 280, aboveAll = 2147483547, fullHandZ = 999;
constexpr int secondsToNext = 5;
constexpr size_t mostResults = 8;
constexpr float instantWinScale = 0.8f, instantWinMargin = 20;  // of its cards

constexpr Point toMoney{0, -85};  // from the middle of a seat: chips come and go there, clear of the face
constexpr ChipFlight toReceiver = {.seconds = 0.2f, .gap = 0.02f, .spread = {10, 10}, .easeIn = 0.6f};
// Fits the ten chips that payForAll sends: 10 * 0.02 for the gaps and 0.2 for the flight make 0.4.
// Change it together with toReceiver or the size of that pile.
constexpr float paidAfter = 0.4f;  // seconds until the last of them is there
// These chips stay where they land, because payWinners picks them up again from the centre.
constexpr ChipFlight toCentre = {
    .seconds = 0.05f, .gap = 0.02f, .spread = {50, 50}, .easeIn = 0.6f, .end = ChipFlight::End::stay};
constexpr ChipFlight toWinner = {
    .seconds = 0.1f, .gap = 0.02f, .spread = {20, 20}, .easeIn = 0.6f, .rest = 0.2f};

RoundEnd readEnd(const json::Value& data) {
    RoundEnd end;
    for (auto& one : bounded::list(data, mostResults)) {
        // The values follow the order of the fields in Result. "diem" fills points and "point"
        // fills penalty, so the two are easily swapped by mistake. A missing "AG" becomes -1,
        // which collectLosses takes as not told.
        end.results.push_back({json::text(one, "N"), json::integer(one, "TypeWin"),
                               json::integer(one, "diem"), json::integer(one, "point"),
                               bounded::cards(one, "ArrCard", fullHand), bounded::amount(one, "AG", -1),
                               bounded::amount(one, "M")});
        const auto payments = bounded::list(one, "lstDenLang", mostResults);
        if (payments.empty()) continue;
        end.payer = json::text(one, "N");
        for (auto& payment : payments) {
            // The sign is dropped here, so receivers holds plain amounts; changeOf and payForAll
            // take them from the payer themselves. If a name comes twice, emplace keeps the first
            // amount.
            end.receivers.emplace(json::text(payment, "name"), std::abs(bounded::amount(payment, "ag")));
        }
    }
    return end;
}

void hide(const CardList& cards) {
    // The cards stay in their lists, only unseen. showHand makes those of a hand visible again.
    for (auto& card : cards) card->setVisible(false);
}

// The banner of an instant win, by its type.
std::string bannerOf(int type) {
    static constexpr const char* names[] = {"Four2s",      "Dragon",          "6Pairs",
                                            "Fourtriples", "Fiveconsecutive", "Four3s"};
    // Types count from 1 and the list from 0: type 1 gives "Four2s" and type 6 "Four3s". Any other
    // type gives an empty name instead of reading outside the list.
    if (type < 1 || type > int(std::size(names))) return "";
    const bool isKhmer = chosenLanguage() == "KH";
    return std::string(names[type - 1]) + (isKhmer ? "_cam" : "");
}

}  // namespace

void TienLenGameView::handleFinish(const Document& data) {
    trace("=======>  FINISH: %s", json::write(data).c_str());
    // Whatever the round still had planned is dropped first, before the steps below go onto the
    // same timeline.
    timeline->cancel();
    endDeal();
    setVisibleButton();
    sortButton->setVisible(false);
    setTurn("", nullptr, 20);
    // Without a list there is nothing to show, so the table goes straight to the wait for the next
    // round.
    if (!data.IsArray()) return handleFinishGame(0);
    SoundManager::playSFX(SOUNDS_BET_ALLIN_MP3);

    // The steps run long after this method has returned. Each lambda copies the shared pointer,
    // which keeps the results alive until the last of them is done.
    const auto end = std::make_shared<const RoundEnd>(readEnd(data));
    setMyResult(end->changeOf(myName));
    // An instant win brings its own banner, so this animation is left out then. revealHands takes
    // down whichever of the two is there.
    if (!end->instantWin()) {
        finishAnimation = showAnimation(ANIMATION_TIENLEN_SKEL_FINISH_SKELETON_JSON, "animation",
                                        ui::at(0.5f, 0.5f), aboveAll);
        timeline->keep(finishAnimation);
    }
    timeToStart(0);

    // With no payer and no instant win the steps come at 0, 0, 1, 5, 6.5 and 8 seconds. With a
    // payer alone, payForAll waits until 2 and the hands are revealed at 4. The two checks inside
    // the steps make them harmless when they don't apply.
    const int paying = end->payer.empty() ? 0 : 2, cheering = end->instantWin() ? 2 : 0;
    trace("---> den lang   %f   - thang trang   %f", double(paying), double(cheering));
    timeline->at(float(paying), [=, this] { payForAll(*end); });
    timeline->then(float(cheering), [=, this] { showInstantWin(*end); });
    timeline->then(paying + cheering ? 2 : 1, [=, this] { revealHands(*end); });
    timeline->then(4, [=, this] { collectLosses(*end); });
    timeline->then(1.5f, [=, this] { payWinners(*end); });
    timeline->then(1.5f, [this] { handleFinishGame(0); });
}

// --- Step by step

void TienLenGameView::payForAll(const RoundEnd& end) {
    // This clearing happens in every finish, with or without a payer. The cards in the hands are
    // hidden only if somebody pays for all; the plays on the table go in any case.
    for (auto& player : listPlayer) {
        if (!end.payer.empty()) hide(player->cards);
        hide(player->playedCards);
        player->endTurn();
        if (player->view) player->view->passTurn(false, {}, -1);
    }
    // An empty name or a player who is no longer at the table ends the step here, with no chips
    // moved.
    const Ref<Player> payer = getPlayer(end.payer);
    if (!payer) return;
    const Point from = getViewPositionOfPlayer(payer);
    showAnimation(ANIMATION_TIENLEN_SKEL_DEN_SKELETON_JSON, "animation", from, denZ, 1.5f);
    int64_t sum = 0;
    for (auto& [name, amount] : end.receivers) {
        const Ref<Player> receiver = getPlayer(name);
        if (!receiver) continue;
        // The sum is still 0 only before the first payment, so the sound plays once however many
        // receivers there are.
        if (sum == 0) SoundManager::playSFX(SOUNDS_CHIP_LOSER_MP3);
        sum += amount;
        flyChips(addPile(10, from + toMoney), getViewPositionOfPlayer(receiver) + toMoney, toReceiver);
        // He is looked up again by name when the chips have landed, since he may have left the
        // table in between.
        timeline->at(paidAfter, [this, name = name, amount = amount] {
            Player* const paid = getPlayer(name);
            if (!paid) return;
            paid->updateMoney(paid->money + amount, false);
            paid->effectChangeMoney(amount);
        });
    }
    // The payer's money drops at once, while the receivers see theirs when the chips arrive. Only
    // receivers found at the table count: with 100 and 200 paid out he loses 300.
    payer->updateMoney(payer->money - sum, false);
    payer->effectChangeMoney(-sum);
}

void TienLenGameView::showInstantWin(const RoundEnd& end) {
    const Result* const win = end.instantWin();
    // handleFinish plans this step for every round, so without an instant win it has to end here.
    if (!win) return;
    for (auto& player : listPlayer) {
        hide(player->cards);
        player->endTurn();
    }
    const bool isMine = isMyName(win->name);
    SoundManager::playSFX(isMine ? SOUNDS_WIN_BANKER_MP3 : SOUNDS_BAUCUA_LOSE_BAUCUA_MP3);
    showSpecialCard(win->cards, win->name, win->type, win->points);
}

void TienLenGameView::showSpecialCard(const std::vector<int>& codes, const std::string& name, int type,
                                      int points) {
    const Ref<Player> winner = getPlayer(name);
    for (auto& player : listPlayer) {
        if (player->view) player->view->setNumCard(0, {}, 1);
        if (player != winner) hide(player->cards);
    }
    const auto banner =
        showAnimation(ANIMATION_TIENLEN_WIN_SPECIAL_WIN_JSON, bannerOf(type), ui::at(0.5f, 0.5f), aboveAll);
    timeline->keep(banner);
    specialWinAnimation = banner;
    // Shade, cards, avatar and labels all hang on the banner, so revealHands clears the whole
    // scene by removing that one node. The -1 puts the shade behind the others.
    const auto shade = ui::shade(sizes.screen * 2);
    banner->add(shade, -1);

    constexpr int four3s = 6;
    const int count = int(codes.size());
    const Size card = sizes.card;
    const float y = type == four3s ? -0.325f * card.height : -0.5f * card.height - 15;
    // What is left for the distance between the middles of the first and the last card, once one
    // scaled card and both margins are taken off.
    const float room = sizes.screen.width - instantWinScale * card.width - 2 * instantWinMargin;
    // Cards lie half a card apart unless the screen is too narrow. With cards 100 wide and a
    // screen of 640, room is 640 - 80 - 40 = 520, so 13 cards lie 520 / 12 = 43.3 apart instead of
    // 50. The inner max keeps a single card from dividing by zero.
    const float step = std::min(card.width / 2, room / float(std::max(count - 1, 1)));
    for (int i = 0; i < count; ++i) {
        const auto shown = Card::createBase();
        shown->setScale(instantWinScale, false);
        shown->setTextureWithCode(codes[size_t(i)]);
        banner->add(shown, {stepsFromMiddle(i, count) * step, y});
    }
    if (type == 0) return;

    const auto avatar = Avatar::createWithClip();
    // The winner may be gone by now. Then the avatar keeps its own picture, and the name the
    // server sent stands in for the display name below.
    if (winner && winner->view) avatar->setTexture(winner->view->avatar->getTexture());
    avatar->setScale(1.1f);
    avatar->setOpacity(false);
    banner->add(avatar, {0, avatar->height() + 13});
    // Labels start unseen and fade in after half a second. The label must already have its final
    // size, as the caller works out the height from it.
    const auto appear = [&](const Ref<Label>& label, float height) {
        label->setOpacity(0);
        banner->add(label, {0, height});
        label->run(after(0.5f, fadeIn(0.2f)));
    };
    const auto who = ui::label(winner ? winner->getDisplayName() : name, 30, {180, 65, 29});
    StringUtil::cutLabel(who, 250);
    appear(who, avatar->place().y - avatar->height() / 2 - who->height() / 2 - 10);
    if (points > 0) appear(ui::label(format("%d %s", points, CFS("diem")), 50, ui::gold), -240);
    SoundManager::playSFX(SOUNDS_WIN_BANKER_MP3);
}

void TienLenGameView::revealHands(const RoundEnd& end) {
    // Both are weak references, so each is tested: at most one was shown, and it may already be
    // gone.
    if (finishAnimation) finishAnimation->remove();
    if (specialWinAnimation) specialWinAnimation->remove();
    setVisibleButton();
    sortButton->setVisible(false);
    SoundManager::playSFX(SOUNDS_COMPARE_WIN_MP3);
    for (auto& result : end.results) {
        const Ref<Player> player = getPlayer(result.name);
        if (!player) continue;
        player->endTurn();
        showHand(player, result.cards);
        // All thirteen cards left in the hand of a loser mean that he played none.
        if (result.cards.size() >= fullHand && result.hasLost()) markFullHand(player);
        if (!player->view) continue;
        player->view->setNumCard(0, {}, 1);
        if (result.hasLost()) player->view->setPoint(result.penalty, player == me);
    }
}

// Makes the number of cards shown equal to the number of codes, then gives each its face. A hand
// showing 5 cards for 3 codes loses two; an empty one gets three new cards at the seat's hand
// place.
void TienLenGameView::showHand(Player* player, const std::vector<int>& codes) {
    CardList& hand = player->cards;
    while (hand.size() > codes.size()) {
        hand.back()->remove();
        hand.pop_back();
    }
    const int seat = seatOf(player);
    while (hand.size() < codes.size()) {
        // The code 0 is only a filler; the loop below sets the real one.
        hand.push_back(addCard(0, player == me ? myScale : otherScale, handPlace(sizes, seat)));
    }
    for (size_t i = 0; i < codes.size(); ++i) {
        hand[i]->setTextureWithCode(codes[i]);
        // Needed because payForAll or showInstantWin may have hidden these cards.
        hand[i]->setVisible(true);
    }
    // Sorting comes before the layout, which places the cards by their position in the list.
    sortVector(hand, 0);
    sortCardViewOnHand(player, true, true);
}

// He never played a card.
void TienLenGameView::markFullHand(Player* player) {
    const int seat = seatOf(player);
    const auto mark = loopingAnimation(ANIMATION_TIENLEN_SKEL_CHAYBAI_CHAYBAI_JSON);
    mark->setScale(seat == 0 ? 1.75f : 0.9f);
    mark->setVisible(false);
    // Waits until the hand lies spread: mine takes 0.1 + 0.2 + 0.2 = 0.5 seconds in
    // sortCardViewOnHand.
    mark->run(after(0.5f, engine::show()));
    // On the card layer the mark goes together with the cards when collectLosses clears the table.
    cardLayer->add(mark, onFullHand(sizes, seat), fullHandZ);
}

void TienLenGameView::collectLosses(const RoundEnd& end) {
    clearTable();
    bool isFirst = true;
    for (auto& result : end.results) {
        const Ref<Player> player = getPlayer(result.name);
        if (!player) continue;
        if (player->view) player->view->setPoint(0, player == me);
        // A negative amount means the server didn't tell, so the old money stays. Winners get
        // their new money here too, but it is shown only in payWinners.
        if (result.money >= 0) player->money = result.money;
        if (!result.hasLost()) continue;
        // exchange returns true just for the first loser, so several losers make one sound.
        if (std::exchange(isFirst, false)) SoundManager::playSFX(SOUNDS_CHIP_LOSER_MP3);
        const Point seat = getViewPositionOfPlayer(player);
        const ChipList chips = addPile(20, seat + toMoney);
        // The piles of all losers add up, 20 chips each: three losers leave 60 in the centre for
        // payWinners.
        centreChips.insert(centreChips.end(), chips.begin(), chips.end());
        flyChips(chips, sizes.screen.centre(), toCentre, [isMine = player == me] {
            if (isMine) SoundManager::playSFX(SOUNDS_BAUCUA_LOSE_BAUCUA_MP3);
        });
        player->updateMoney();
        player->effectChangeMoney(result.change);
        if (player == me) myResultShown();
        timeline->keep(showAnimation(ANIMATION_THUA_LOSE_JSON, "animation", seat, resultZ, 4));
    }
}

// The first winner collects the chips; whoever else has won sees his money at once.
void TienLenGameView::payWinners(const RoundEnd& end) {
    bool isFirst = true;
    for (auto& result : end.results) {
        const Ref<Player> player = getPlayer(result.name);
        if (!player || result.hasLost()) continue;
        const Point seat = getViewPositionOfPlayer(player);
        // exchange empties centreChips as it hands them over, so the first winner gets them all
        // and later ones fly an empty list. It also keeps resetRound from removing chips that are
        // already on their way to him.
        flyChips(std::exchange(centreChips, {}), seat + toMoney, toWinner,
                 [this, player = Weak<Player>(player), change = result.change] {
                     // The reference is weak because he may leave while the chips are in the air.
                     if (!player) return;
                     player->updateMoney();
                     player->effectChangeMoney(change);
                     if (player == me) myResultShown();
                 });
        // Sound and animation belong to the first winner alone; for the others only the money
        // changes.
        if (!std::exchange(isFirst, false)) continue;
        SoundManager::playSFX(SOUNDS_CHIP_WINNER_MP3);
        timeline->keep(showAnimation(ANIMATION_WIN_WWIN_JSON, "animation", seat, resultZ, 4, true));
    }
}

ChipList TienLenGameView::addPile(int count, Point place) {
    const ChipList pile =
        addChips(this, packResourcePath(IMG_GAME_TIENLEN_ICON_CHIPS_PNG), count, place, chipZ);
    for (auto& chip : pile) timeline->keep(chip);
    return pile;
}

void TienLenGameView::handleFinishGame(float delay) {
    trace("-------> ket thuc tat car");
    // The table is cleared before the countdown to the next round begins, so no card or chip of
    // the old one lies under it.
    resetRound();
    GameView::handleFinishGame(delay);
    timeToStart(secondsToNext);
    // The question whether he is still there was left open to the end of the round, so he is put
    // down to leave.
    if (autoQuitArmed) isRegisterLeave = true;
}

void TienLenGameView::resetRound() {
    GameView::resetRound();
    clearTable();
    isDealing = false;
    // The list is emptied before its chips are removed, so nothing can reach them through it
    // afterwards.
    for (auto& chip : std::exchange(centreChips, {})) chip->remove();
    setVisibleButton();
    sortButton->setVisible(false);
    for (auto& player : listPlayer) {
        if (!player->view) continue;
        player->updateMoney();  // the chips may not have landed
        player->view->setNumCard(0, {}, 1);
        // Here -1 is passed, unlike the 0 in collectLosses, and it applies to every seat that has
        // a view.
        player->view->setPoint(-1, player == me);
        player->view->passTurn(false, {}, -1);
    }
}
