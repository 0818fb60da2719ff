// Where the cards of a hand go. Each move takes 0.2 s.
#pragma once

#include "engine/action.h"
#include "table/cards/Card.h"

namespace LogicManager {

// `spacing` counts in card widths, or heights for a column. `z` is the lowest card's.
void sortPosViewCard(const CardList& cards, float spacing, engine::Point start, int z);
void sortPosViewCardHorizontal(const CardList& cards, float spacing, engine::Point start, int z);
void sortPosViewCard_Shape(const CardList& cards, float radius, engine::Point centre, int z);  // a fan
void moveCard_Shape(Card* card, float distance, float = 0);  // along its own rotation
// Sorts a copy of the hand, by number or by suit, and lays it out; `last` follows the last card's move.
void sortPosCard(CardList cards, float spacing, bool byNumber, engine::Point start,
                 const engine::Ref<engine::Action>& last = nullptr);
// Lights the cards that could be laid down with the one on offer, and darkens the others.
void showCardAnDuocTala(const CardList& hand, const CardValue& offered, const CardList& taken);

}  // namespace LogicManager
