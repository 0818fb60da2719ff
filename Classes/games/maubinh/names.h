// The texts, pictures and sounds that name ranks and rows.
#pragma once

#include <string>

#include "games/maubinh/rules.h"

namespace maubinh {

const char* textKeyOf(MauBinhRank rank);  // of a row's rank or a special hand
const char* textKeyOf(Row row);
std::string getFileName(MauBinhRank rank, bool hasWon);  // of a row's rank
std::string getFileSoundName(MauBinhRank rank);
std::string specialPicture(int special);

}  // namespace maubinh
