// The showdown. The server has decided; this shows fouls and special hands, then the rows from back to front.
#include <algorithm>

#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/format.h"
#include "games/maubinh/BinhGameView.h"
#include "games/maubinh/names.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/view/parts.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace json = engine::json;
using namespace engine;
using namespace maubinh;

namespace {

constexpr size_t mostResults = 2 * seatCount;
// Points are held within this range on both sides, which keeps the sums of rows and wins far from
// the limits of an int.
constexpr int mostPoints = 100'000;
// The points appear one second before the row goes back into the fan.
constexpr float rowStays = 2.5f, pointsAfter = 1.5f;  // seconds
// On the announcement of a special hand, in heights of the screen.
constexpr float portraitY = 0.65f, nameY = 0.495f, handY = 0.385f, nameWidth = 0.2f;

int readPoints(const json::Value& object, const std::string& key) {
    return std::clamp(json::integer(object, key.c_str()), -mostPoints, mostPoints);
}

void readResult(Player& player, const json::Value& result) {
    player.roundChange = bounded::amount(result, "M");
    player.fouled = json::boolean(result, "BL");
    const int special = json::integer(result, "MB");
    // Numbers outside the known kinds, such as 9 or 16, count as no special hand, so the pictures
    // and comparisons further on meet known values.
    player.specialKind = special >= THREE_FLUSHES && special <= GRAND_DRAGON ? special : NO_SPECIAL;
    for (const Row row : allRows) {
        // The keys count rows from 1: the front row reads "hesochi1" and "bonuschi1".
        player.rowFactor[row] = readPoints(result, format("hesochi%d", row + 1));
        player.rowBonus[row] = readPoints(result, format("bonuschi%d", row + 1));
    }
    // The number of cards he holds is the limit, so that the slots below stay within his cards.
    // Without codes his cards are left as they are.
    const std::vector<int> codes = bounded::cards(result, "ArrCard", player.cards.size());
    for (size_t slot = 0; slot < codes.size(); ++slot) player.cards[slot]->decodeCard(codes[slot]);
    player.binhWins.clear();
    for (auto& win : bounded::list(result, "ArrWin", mostResults)) {
        player.binhWins.push_back({json::text(win, "Name"), readPoints(win, "Score")});
    }
    // The total starts from zero, because the showdown adds to it row by row and win by win.
    player.scoreTotal = 0;
    player.sweptAll = false;
}

// His rows are compared.
bool isNormal(const Player* player) {
    return !player->fouled && !player->specialKind;
}

int rowPoints(const Player* player, Row row) {
    return player->rowFactor[row] + player->rowBonus[row];
}

std::string withSign(int points) {
    // A zero gets no sign here, while setPointTotal writes it as "+0".
    return format(points > 0 ? "+%d" : "%d", points);
}

void popUp(Node* mark, float seconds) {
    // An earlier animation still running would work against the new scaling.
    mark->stopActions();
    mark->setScale(0);
    mark->setVisible(true);
    mark->run(scaleTo(seconds, 1));
}

}  // namespace

// Who isn't named keeps nothing of an earlier round. With `hasBalances` each gets the money he had before.
void BinhGameView::readResults(const Document& results, bool hasBalances) {
    // An empty value reads as no change, no foul, no special hand and no wins, which wipes the
    // last round for everybody before the named players are filled in.
    for (auto& player : listPlayer) readResult(*player, json::Value());
    for (auto& result : bounded::list(results, mostResults)) {
        Player* const player = getPlayer(json::text(result, "N"));
        if (!player) continue;
        readResult(*player, result);
        // The balance sent here already includes the round, so the change is taken off: 1500 after
        // winning 200 becomes 1300, and showExchangeMoney adds the 200 again.
        if (hasBalances) player->money = bounded::balance(result, "AG", player->money) - player->roundChange;
    }
}

void BinhGameView::finishGame(const Document& results) {
    // Without a list of results nothing below may run, so the round is closed another way.
    if (!results.IsArray()) return handleUnreadableFinish(results);
    SoundManager::playSFX(SOUNDS_ALERT_MP3);
    // Steps still waiting from the round must go before the showdown plans its own on the same
    // timeline.
    timeline->cancel();
    stopCountDownStart();
    stopCountDown();
    hideSortLayer();
    hideSeatMarks();
    rearrangeButton->setVisible(false);
    startAnimation->setVisible(false);
    // No balances are read here: the players still have the money from before the round.
    readResults(results, false);
    if (me && stateGame != VIEWING) setMyResult(me->roundChange);
    compareAnimation->setVisible(true);
    compareAnimation->play("compare", false);

    const auto normal = std::ranges::count_if(playersWithCards(), isNormal);
    timeline->at(1.5f, [this] { prepareFinishGame(); });
    // From here next is the start of the following step. If all hands are compared and nothing
    // special is shown, the rows open at 2.5, 8 and 13.5 s and doEndGameFlow runs at 17.5 s; each
    // extra step before them adds 2 s.
    float next = 2.5f;
    if (normal < std::ssize(listPlayer)) {
        timeline->at(next, [this] { showBinhSpecial(); });
        next += 2;
    }
    // A single normal hand has nothing to be compared with, so it is opened as a whole. The loop
    // below needs at least two.
    if (normal == 1) {
        timeline->at(next, [this] { showBinhSpecial1(); });
        next += 2;
    }
    for (const Row row : {BACK, MIDDLE, FRONT}) {
        if (normal < 2) break;
        timeline->at(next, [this, row] { showChi(row); });
        // Three seconds is what showRowOf takes for turning, moving, waiting and moving back: 0.1
        // + 0.2 + 2.5 + 0.2. Then the cards can get the depth of the fan again.
        timeline->at(next + 3, [this] { reZOrder(); });
        next += row == FRONT ? 4 : 5.5f;
    }
    timeline->at(next, [this] { doEndGameFlow(); });
}

void BinhGameView::prepareFinishGame() {
    compareAnimation->setVisible(false);
    for (auto& player : playersWithCards()) {
        player->arranged = player->ready = false;
        layFan(player);  // the deal may not have come so far
        if (player != me) continue;
        for (Card* const card : player->cards) {
            // The card is reset while its width is 0, so the change isn't seen and it looks like a
            // turn.
            card->run(sequence(
                scaleTo(0.1f, 0, fanScale), [card] { card->setToDefault(); }, scaleTo(0.2f, fanScale)));
        }
    }
}

// --- Hands that aren't compared

void BinhGameView::showBinhSpecial() {
    const Player* best = nullptr;
    for (auto& player : playersWithCards()) {
        if (!isNormal(player)) showCardSpecial(player);
        // Every uncompared hand is opened, but one gets the full-screen announcement: the highest
        // kind, or the first found if two are equal. Fouls count as 0 unless they carry a kind.
        if (player->specialKind > (best ? best->specialKind : NO_SPECIAL)) best = player;
    }
    if (best) showAnimationSpecialFull(best);
}

void BinhGameView::showBinhSpecial1() {
    if (specialOverlay) specialOverlay->remove();  // it would hide the hand
    for (auto& player : playersWithCards()) {
        if (isNormal(player)) showCardSpecial(player);
    }
}

void BinhGameView::showCardSpecial(Player* player) {
    for (auto& card : player->cards) {
        card->setTextureWithCode(card->code);
        card->run(sequence(scaleTo(0.05f, 0, fanScale), scaleTo(0.15f, fanScale)));
    }
    // A foul ends here with its mark; no points move on its account in this step.
    if (player->fouled) {
        SoundManager::playSFX(SOUNDS_CLOCK_TICK_MP3);
        return initSpritePlayer(player);
    }
    // The last normal hand, opened by showBinhSpecial1, stops here. The check for wins also
    // protects the front() below.
    if (!player->specialKind || player->binhWins.empty()) return;
    for (auto& other : playersWithCards()) {
        const bool isBeaten = compareMauBinh(player->specialKind, other->specialKind) > 0;
        // The first win's score is used against everybody with a lower kind; normal hands have 0
        // and so lose. With a score of 3 and two beaten players he gets 6 and each of them loses
        // 3. A move of 0 still shows both totals.
        if (other != player) movePoints(player, other, isBeaten ? player->binhWins.front().score : 0);
    }
    initSpritePlayer(player);
}

void BinhGameView::initSpritePlayer(const Player* player) {
    const int seat = seatNumberOf(player);
    // A foul goes before a special hand, so a seat shows one mark.
    if (player->fouled) return popUp(seatFoulSprites[seat], 0.3f);
    if (!player->specialKind) return;
    seatSpecialSprites[seat]->setPicture(specialPicture(player->specialKind));
    popUp(seatSpecialSprites[seat], 0.3f);
}

void BinhGameView::showAnimationSpecialFull(const Player* player) {
    SoundManager::playSFX(SOUNDS_WIN_BANKER_MP3);
    const auto overlay = NineSlice::create(packResourcePath(IMG_GAME_MAUBINH_BLACK_MASK_PNG), screenSize());
    add(overlay, ui::at(0.5f, 0.5f), z::overlay);
    timeline->keep(overlay);
    // Kept so that the next step can take the announcement away early; the frame, name, picture
    // and portrait are its children and go with it.
    specialOverlay = overlay;

    const auto frame = loopingAnimation(ANIMATION_MAUBINH_SPECIAL_SKELETON_JSON, "win");
    overlay->add(frame, overlay->centre());
    const auto name = ui::label(player->getDisplayName(), 30);
    StringUtil::cutLabel(name, nameWidth * overlay->width());
    overlay->add(name, ui::at(0.5f, nameY), 10);
    overlay->add(Sprite::create(specialPicture(player->specialKind)), ui::at(0.5f, handY));

    const auto portrait = Avatar::createWithClip();
    portrait->setBorder(player->vip);
    portrait->setScale(1.25f);
    overlay->add(portrait, ui::at(0.5f, portraitY));
    ui::showAvatar(portrait, player->avatarId, player->avatarUrl);
}

// --- Row by row

void BinhGameView::showChi(Row row) {
    // A viewer and a row worth 0 get the losing sound.
    SoundManager::playSFX(me && rowPoints(me, row) > 0 ? SOUNDS_COMPARE_WIN_MP3 : SOUNDS_COMPARE_LOSE_MP3);
    // The announcement would cover the rows.
    if (specialOverlay) specialOverlay->remove();
    pointsPanel->setVisible(me && !me->cards.empty() && isNormal(me));
    for (auto& player : playersWithCards()) {
        if (!isNormal(player)) continue;
        // The total is raised now but shown only after pointsAfter, so the cards are seen first.
        player->scoreTotal += rowPoints(player, row);
        showRowOf(player, row);
        // Found again by name, as he may leave before his points are shown.
        timeline->at(pointsAfter, [this, row, name = player->name] {
            const Player* const shown = getPlayer(name);
            if (!shown) return;
            if (shown == me) setPointAtChi(nodesOf(row).pointLabel, me->rowFactor[row], me->rowBonus[row]);
            setPointTotal(shown);
        });
    }
    timeline->at(rowStays, [this, row] { hideSpriteRank(row); });
}

void BinhGameView::showRowOf(Player* player, Row row) {
    if (row != BACK) {
        // The row behind was opened in the step before; it is darkened so that the new one stands
        // out. Back comes first and has none.
        for (auto& card : player->rowCards[row + 1]) card->setDark(true);
    }
    const Point anchor = anchorOf(player);
    for (int slot = firstSlot(row); slot < firstSlot(row) + rowSize(row); ++slot) {
        Card* const card = player->cards[slot];
        card->setTextureWithCode(card->code);
        card->setDark(false);
        // Columns rise in depth from left to right, so the cards of the row overlap in order and
        // lie apart from the fan's own depths.
        card->setZ(z::shownRow + columnOf(slot));
        card->run(sequence(rotateTo(0.1f, 0),
                           cubicInOut(moveTo(0.2f, geometry.getPositionShowCard(slot, anchor))),
                           wait(rowStays), moveIntoFan(player, slot, 0.2f)));
    }
    Sprite* const rank = nodesOf(row).rankSprites[seatNumberOf(player)];
    // The picture depends on the rank and on whether the row won points; a row worth 0 takes the
    // same one as a lost row.
    rank->setPicture(
        getFileName(getMauBinhRank(valuesOf(player->rowCards[row])), rowPoints(player, row) > 0));
    popUp(rank, 0.2f);
}

void BinhGameView::hideSpriteRank(Row row) {
    for (auto& rank : nodesOf(row).rankSprites) rank->setVisible(false);
}

void BinhGameView::reZOrder() {
    for (auto& player : playersWithCards()) {
        for (int slot = 0; slot < handSize; ++slot) player->cards[slot]->setZ(z::fan + slot);
    }
}

// --- Points

void BinhGameView::setPointAtChi(Label* label, int factor, int bonus) {
    // The box around the label is hidden along with it, so it is the parent that has to be shown.
    label->parent()->setVisible(true);
    // A factor of 2 with a bonus of 3 reads "+2(+3)"; without a bonus it is "+2". The colour below
    // follows the sum of both.
    label->setText(bonus ? format("%s(%s)", withSign(factor), withSign(bonus)) : withSign(factor));
    label->setTextColor(factor + bonus < 0 ? colors::white : ui::gold);
    ui::fit(label, 0.42f * label->parent()->width());
}

void BinhGameView::setPointTotal(const Player* player) {
    const int seat = seatNumberOf(player), points = player->scoreTotal;
    seatScoreBoxes[seat]->setVisible(true);
    Label* const label = seatScoreLabels[seat];
    label->setText(format(points < 0 ? "%d" : "+%d", points));
    label->setTextColor(points < 0 ? colors::white : ui::gold);
    // Points may move several times in quick succession; stopping the last pulse lets the new one
    // end at scale 1.
    label->stopActions();
    label->run(sequence(scaleTo(0.2f, 1.5f), scaleTo(0.15f, 1)));
}

void BinhGameView::movePoints(Player* winner, Player* loser, int points) {
    // What one gains the other loses, so the sum over the table stays the same. Both labels are
    // refreshed even for 0 points.
    winner->scoreTotal += points;
    loser->scoreTotal -= points;
    setPointTotal(winner);
    setPointTotal(loser);
}
