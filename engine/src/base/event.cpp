/*
 * Hands named events to listeners in one list, sorted by priority with the lowest first. sendEvent
 * works on a copy of the list, so handlers may add and remove listeners while an event is under
 * way.
 */
#include "engine/event.h"

#include <algorithm>
#include <vector>

namespace engine {

namespace {

// Never destroyed: nodes in static variables end their listeners while the program ends.
auto& eventListeners = *new std::vector<Ref<EventListener>>;

}  // namespace

Ref<EventListener> onEvent(std::string_view event, std::function<void(void* data)> heard, int priority,
                           const Node* node) {
    const Ref<EventListener> listener = new EventListener;
    listener->event = event;
    listener->priority = priority;
    listener->heard = std::move(heard);
    listener->node = node;
    // Goes behind those of equal priority, so they hear in the order they came: a new 0 among 0,
    // 0, 5 lands at index 2.
    const auto place =
        std::upper_bound(eventListeners.begin(), eventListeners.end(), priority,
                         [](int priority, const auto& other) { return priority < other->priority; });
    eventListeners.insert(place, listener);
    return listener;
}

void sendEvent(std::string_view event, void* data) {
    const std::string name(event);  // it may belong to a listener that ends
    // The copy keeps each listener alive during the walk. One added meanwhile doesn't hear this
    // event, and one removed meanwhile is skipped by the search below.
    for (const auto& listener : std::vector(eventListeners)) {
        const bool isThere =
            std::find(eventListeners.begin(), eventListeners.end(), listener) != eventListeners.end();
        if (!isThere || listener->event != name) continue;
        const auto heard = listener->heard;  // it may set another one
        if (heard) heard(data);
    }
}

void removeListeners(std::string_view event) {
    std::erase_if(eventListeners, [event](const auto& listener) { return listener->event == event; });
}

void removeListeners(const Node* node) {
    // Null removes nothing; otherwise it would match each listener that has no node.
    std::erase_if(eventListeners, [node](const auto& listener) { return node && listener->node == node; });
}

void removeListener(EventListener* listener) {
    std::erase_if(eventListeners, [listener](const auto& other) { return other.get() == listener; });
}

}  // namespace engine
