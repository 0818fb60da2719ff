// The service events, a file for each family. An event is a line in its family's table; what a table doesn't
// know changes nothing.
#pragma once

#include <span>

#include "engine/json.h"

namespace events {

using Event = const engine::json::Value&;

struct Handler {
    const char* name;
    void (*handle)(Event event);
};

std::span<const Handler> accountEvents();
std::span<const Handler> lobbyEvents();
std::span<const Handler> mailEvents();
std::span<const Handler> messageEvents();
std::span<const Handler> purchaseEvents();
std::span<const Handler> rankingEvents();
std::span<const Handler> rewardEvents();

// JSON that travels as a text inside the event.
inline engine::json::Document nested(Event event, const char* name = "data") {
    return engine::json::parse(engine::json::text(event, name));
}

}  // namespace events
