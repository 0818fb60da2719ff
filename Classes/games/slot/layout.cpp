/*
 * Keeps a table of what differs between the slot machines, looked up by game id, and builds
 * picture paths from the session's current game id and a file or symbol number.
 */
#include "games/slot/layout.h"

#include <algorithm>

#include "core/managers.h"
#include "engine/format.h"
#include "resources/ResourceCatalogue.h"

namespace slot {

namespace {

constexpr Machine machines[] = {
    {9008, true, ANIMATION_SLOT_SKEL_BUTTON_SPIN2_SKELETON_JSON, 0.8f, 0, 0.5f, 10, brown, 0.52f, 97},
    {1008, false, ANIMATION_SLOT_SKEL_BUTTON_SPIN_SKELETON_JSON, 1, 0, 0.5f, 10, gold, 0.55f, 50},
    {1009, false, ANIMATION_SLOT_SKEL_BUTTON_SPIN_SKELETON_JSON, 1, 193, 0.45f, 0, brown, 0.45f, 100},
};

}  // namespace

const Machine& machine(int gameId) {
    const auto found = std::ranges::find(machines, gameId, &Machine::id);
    // An unknown id gets the first entry. The table is static, so callers may keep the reference.
    return found == std::end(machines) ? machines[0] : *found;
}

std::string picture(std::string_view name) {
    return packResourcePath(engine::format(IMG_GAME_SLOT_D, session().curGameId).append(name));
}

std::string symbolPicture(int symbol) {
    return picture(engine::format(D_PNG, symbol));
}

}  // namespace slot
