/*
 * Finds the text key, picture path or sound path for a rank, and the text key for a row. The rank
 * functions share one constant table, reached through namesOf, and the paths come from putting its
 * entry into a resource pattern.
 */
#include "games/maubinh/names.h"

#include <algorithm>

#include "engine/format.h"
#include "resources/ResourceCatalogue.h"

namespace maubinh {

namespace {

struct RankNames {
    const char *text, *picture, *sound = "";
};

// The entries must stand in the order of the rank values, without gaps, since the rank serves as
// the index; the row ranks come first, then the special hands.
const RankNames& namesOf(int rank) {
    static constexpr RankNames names[] = {
        {"binh_mauthau", "high_card", "high_card"},
        {"binh_doi", "pair", "pair"},
        {"binh_thu", "two_pairs", "two_pair"},
        {"binh_xam", "three_of_a_kind", "three_of_a_kind"},
        {"binh_sanh", "straight", "straight"},
        {"binh_thung", "flush", "flush"},
        {"binh_culu", "full_house", "fullhouse"},
        {"binh_tuquy", "four_of_a_kind", "four_of_a_kind"},
        {"binh_tps", "straight_flush", "straight_flush"},
        {"binh_3thung", "three_flushes"},
        {"binh_3sanh", "three_straight"},
        {"binh_6doi", "six_pairs"},
        {"binh_same_color", "same_color"},
        {"binh_dragon", "dragon"},
        {"binh_grand_dragon", "grand_dragon"},
    };
    // A number outside the ranks takes the nearest end, so the index stays inside the table.
    return names[std::clamp<int>(rank, HIGH_CARD, GRAND_DRAGON) - HIGH_CARD];
}

}  // namespace

const char* textKeyOf(MauBinhRank rank) {
    return namesOf(rank).text;
}

const char* textKeyOf(Row row) {
    static constexpr const char* keys[] = {"binh_3_card_hand", "binh_middle_hand", "binh_first_hand"};
    return keys[row];
}

std::string getFileName(MauBinhRank rank, bool hasWon) {
    return packResourcePath(
        engine::format(IMG_GAME_MAUBINH_TEXT_S_D_PNG, namesOf(rank).picture, hasWon ? 1 : 2));
}

std::string getFileSoundName(MauBinhRank rank) {
    return engine::format(SOUNDS_MAUBINH_S_MP3, namesOf(rank).sound);
}

std::string specialPicture(int special) {
    return packResourcePath(engine::format(IMG_GAME_MAUBINH_TEXT_SPECIAL_S_PNG, namesOf(special).picture));
}

}  // namespace maubinh
