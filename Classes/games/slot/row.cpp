/*
 * Describes a slot machine by its id: its own view and event handler, a single seat, no lobby, and
 * a tune that differs just for id 9008.
 */
#include "games/rows.h"
#include "games/slot/HandlerSlotData.h"
#include "games/slot/SlotView.h"
#include "resources/ResourceCatalogue.h"

GameRow slotRow(int id) {
    return {.id = id,
            .pack = "slot",
            .music = id == 9008 ? SOUNDS_SLOT_BKG_MUSIC_9008_MP3 : SOUNDS_SLOT_BKG_MUSIC_1008_MP3,
            .createView = makeView<SlotView>,
            .handleEvent = HandlerSlotData::handleSlotData,
            .seats = {{1, 1}},
            .hasLobby = false,
            .hasRulesInMenu = false,
            .hasNewTableInMenu = false,
            .hasChipsApart = true};
}
