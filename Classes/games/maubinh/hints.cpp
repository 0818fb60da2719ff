// What the panel tells of the arrangement: each row's rank and the cards that make it, fouls, special hands.
#include "core/ConfigLoader.h"
#include "engine/format.h"
#include "games/maubinh/BinhGameView.h"
#include "games/maubinh/names.h"
#include "table/Player.h"
#include "ui/widgets.h"

using namespace engine;
using namespace maubinh;

namespace {

constexpr Color highlight{255, 253, 205}, foulText{255, 96, 96};
// A rank equal to the row's entry is enough: a pair flashes in front, while the back row stays
// still for a straight and starts at a flush.
constexpr MauBinhRank flashesFrom[] = {PAIR, THREE_OF_A_KIND, FLUSH};  // by row
constexpr float narrowestText = 170;  // below that a text is made smaller, not broken further

}  // namespace

// Judges the hand as a whole first, then paints row by row. A foul in one row silences the rank
// texts of all rows, and the middle row alone carries the foul message. A special hand blanks the
// texts in favour of its own picture.
void BinhGameView::updateTextBinh() {
    const CardValues hand = valuesOf(me->cards);
    const MauBinhRank special = checkMauBinh(hand);
    const bool hasFoul = isFoul(hand);
    for (const Row row : allRows) {
        setColorChi(row);
        if (isFoul(hand, row)) {
            rowCheckIcons[row]->setPicture(packResourcePath(IMG_GAME_MAUBINH_ICON_X_PNG));
            for (auto& card : me->rowCards[row]) card->setDark(true);
        }
        if (!hasFoul) rowCheckIcons[row]->setPicture(packResourcePath(IMG_GAME_MAUBINH_ICON_V_PNG));
        if (!hasFoul && !special) {
            setTextMauBinh(row, getMauBinhRank(cardsOfRow(hand, row)));
        } else {
            setRowText(row, row == MIDDLE && !special ? CFS("binh_lung") : "", foulText);
        }
    }
    panelSpecialSprite->setVisible(special);
    // Whether this button shows also decides how updateBinhTime sends the hand when the time is
    // up, so it has to be brought up to date after the cards change place.
    declareButton->setVisible(special);
    if (!special) return;
    panelSpecialSprite->setPicture(specialPicture(special));
    // Comes after the loop, where setColorChi has coloured just the cards that make each row's own
    // rank.
    for (auto& card : me->cards) card->setColor(highlight);
}

// The rows are numbered in the order in which they are compared.
void BinhGameView::setTextMauBinh(Row row, MauBinhRank rank) {
    const int index = bonusIndex(row, rank);
    const bool hasBonus = index >= 0 && index < std::ssize(bonusScores);
    const std::string key = textKeyOf(rank);
    const std::string name = hasBonus ? format(CFS(key + "_bonus"), bonusScores[index]) : CFS(key);
    // With the back row at 2, BACK + 1 - row numbers it 1, the middle row 2 and the front row 3.
    setRowText(row, format("%d: %s", BACK + 1 - row, name), hasBonus ? ui::gold : colors::white);
}

void BinhGameView::setRowText(Row row, const std::string& text, Color color) {
    Label* const label = nodesOf(row).rankLabel;
    label->setText(text);
    label->setTextColor(color);
    // With a hint width of 120 the text is broken for 170 and then shrunk to fit 120.
    ui::balance(label, std::max(hintWidth(), narrowestText));
    ui::fit(label, hintWidth());
}

void BinhGameView::setColorChi(Row row) {
    const CardList& cards = me->rowCards[row];
    // Reads rowCards, so splitChi must have run since the cards last changed slots, as reorderHand
    // sees to.
    const std::vector<bool> isPart = combinationOf(valuesOf(cards));
    for (size_t i = 0; i < cards.size(); ++i) cards[i]->setColor(isPart[i] ? highlight : colors::white);
}

void BinhGameView::resetColorCard() {
    for (auto& card : me->cards) card->setColor(colors::white);
}

void BinhGameView::showEffectCard() {
    const CardValues hand = valuesOf(me->cards);
    if (!isValidOrder(hand)) return;
    for (const Row row : allRows) showEffectAtChi(row, getMauBinhRank(cardsOfRow(hand, row)));
}

void BinhGameView::showEffectAtChi(Row row, MauBinhRank rank) {
    if (rank < flashesFrom[row]) return;
    nodesOf(row).flash->setVisible(true);
    nodesOf(row).flash->play("animation", false);
}
