// What the log and the tracking channel may see of requests and events. The two tables in privacy.cpp decide:
// events that are secret as a whole, and members that are secret in any event.
//
// Whatever is sent with SocketSend, received, or offered to VUQSocketIO::emitSIOWithValue passes through
// here. So a popup needs no care of its own, but for two things: a new secret event gets a row, and what the
// player types or reads is never logged directly.
#pragma once

#include <string>
#include <string_view>

#include "engine/json.h"

namespace privacy {

// As JSON, with its secret members emptied. Empty if nobody is to hear of it.
std::string publicRequest(const engine::json::Value& request);
// The same; of a secret event only the name is left.
std::string publicEvent(const engine::json::Value& event);
// For the log: a received text as its public event, or only its length if it is no JSON object.
std::string loggable(std::string_view text);

}  // namespace privacy
