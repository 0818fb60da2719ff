// The service events, a file for each family. An event is a line in its family's table; what a table doesn't
// know changes nothing. Chips are read and added up with core/bounded.h, and lists with `rows`.
#pragma once

#include <span>

#include "core/bounded.h"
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

inline constexpr size_t mostRows = 500;  // of any list: each may become a row on the screen

// The first rows of a list that travels as a text; none if it is no list.
inline engine::json::Document rows(Event event, const char* name = "data") {
    engine::json::Document list = nested(event, name);
    if (!list.IsArray()) list.SetArray();
    if (list.Size() > mostRows) list.Erase(list.Begin() + mostRows, list.End());
    return list;
}

}  // namespace events
