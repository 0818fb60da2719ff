/*
 * Defines the services' step for socket.io, which does nothing here.
 */
#include "engine/socketio.h"

#include "engine/services.h"

namespace engine {

void services::stepSocketIo() {}

}  // namespace engine
