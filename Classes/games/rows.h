// The row of each game, from the row.cpp in its folder.
#pragma once

#include "table/GameRow.h"

GameRow tienLenRow();
GameRow mauBinhRow();
GameRow blackJackRow();
GameRow baccaratRow();
GameRow bauCuaRow();
GameRow xocDiaRow();
GameRow rouletteRow();
GameRow shanRow();
GameRow timedShanRow();
GameRow studRow();
GameRow slotRow(int id);
