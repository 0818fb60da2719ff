#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/object.h"

namespace engine {

// Events by name, to whoever listens, until it is removed. Lower priorities hear first. A listener that
// belongs to a node ends when that node is removed.
class EventListener : public Object {
public:
    std::string event;
    int priority = 1;
    std::function<void(void* data)> heard;
    const class Node* node = nullptr;
};
Ref<EventListener> onEvent(std::string_view event, std::function<void(void* data)> heard, int priority = 1,
                           const Node* node = nullptr);
void sendEvent(std::string_view event, void* data = nullptr);
void removeListeners(std::string_view event);
void removeListeners(const Node* node);
void removeListener(EventListener* listener);

}  // namespace engine
