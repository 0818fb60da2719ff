/*
 * Finds the handler for a service event by comparing its "evt" text with each family's table in
 * turn. The first match ends the search, and an unknown name does nothing.
 */
#include <string>

#include "engine/log.h"
#include "network/HandleServicePacket.h"
#include "network/events/events.h"

void HandleServicePacket::handle(Event event) {
    const std::string name = engine::json::text(event, "evt");
    engine::trace("========EVT:   %s", name.c_str());
    for (auto& family :
         {events::lobbyEvents(), events::accountEvents(), events::rewardEvents(), events::purchaseEvents(),
          events::mailEvents(), events::messageEvents(), events::rankingEvents()}) {
        for (auto& handler : family) {
            if (name == handler.name) return handler.handle(event);
        }
    }
}
