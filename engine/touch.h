// Touches and keys. One finger at a time. A touch goes to what lies on top first; the first listener or
// widget that swallows it ends the search. Widgets answer taps by themselves; a listener is for everything
// else:
//
//   auto touches = TouchListener::create();
//   touches->began = [this](const Touch& touch) { return bowl->isHit(touch.place); };
//   touches->moved = [this](const Touch& touch) { bowl->setPlace(bowl->place() + touch.delta); };
//   listen(touches);
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/geometry.h"
#include "engine/object.h"

namespace engine {

struct Touch {
    Point place;  // in the world
    Point delta;  // since the last event
    Point start;
};

// Is asked for every touch on the screen while it is enabled and no parent of its node is hidden; its `began`
// does the hit test. The other three follow only a claimed touch.
class TouchListener : public Object {
public:
    static Ref<TouchListener> create(bool swallow = true);
    bool init(bool swallow);

    std::function<bool(const Touch&)> began;
    std::function<void(const Touch&)> moved, ended, cancelled;

    void setEnabled(bool enabled);  // disabled in mid-touch, it hears nothing more of that touch
    bool isEnabled() const { return enabled; }
    void setSwallow(bool swallow) { swallows = swallow; }
    bool isSwallowing() const { return swallows; }
    void remove();  // from its node

private:
    friend class Tree;
    friend class Node;
    class Node* node = nullptr;
    bool enabled = true, swallows = true, isClaiming = false;
};

enum class Key { back, enter, backspace, left, right, home, end, erase, paste, tab, shiftTab, other };

class KeyListener : public Object {
public:
    static Ref<KeyListener> create(std::function<void(Key key)> released);
    bool init(std::function<void(Key key)> released);
    std::function<void(Key key)> released;
    void remove();

private:
    friend class Tree;
    friend class Node;
    class Node* node = nullptr;
};

}  // namespace engine
