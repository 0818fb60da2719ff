// Who hears a touch or a key.
#include "engine/touch.h"

#include <algorithm>
#include <vector>

#include "engine/application.h"
#include "engine/clock.h"
#include "engine/editbox.h"
#include "engine/host.h"
#include "engine/list.h"
#include "engine/src/scene/run.h"
#include "engine/src/scene/tree.h"

namespace engine {

namespace {

// Never destroyed: nodes in static variables end their listeners while the program ends.
auto& touchListeners = *new std::vector<Ref<TouchListener>>;
// Kept in the order they were added. A key goes through them from the front, so the listener added
// first hears it first.
auto& keyListeners = *new std::vector<Ref<KeyListener>>;

// Handlers may replace themselves while they run, so a copy is called.
template <class Result, class... Parameters, class... Arguments>
Result callCopy(const std::function<Result(Parameters...)>& handler, const Arguments&... arguments) {
    const auto copy = handler;
    // An empty handler answers Result(), which is false for began: a listener without that handler
    // declines the touch.
    return copy ? copy(arguments...) : Result();
}

template <class Listener>
void drop(std::vector<Ref<Listener>>& listeners, Listener* listener) {
    // Erasing gives up the list's Ref, which may be the last one. Callers therefore do this as
    // their final step or hold a Ref of their own.
    std::erase_if(listeners, [listener](const auto& other) { return other.get() == listener; });
}

// A node counts as inside itself.
bool isInside(const Node* node, const Node* outer) {
    while (node && node != outer) node = node->parent();
    return node;
}

}  // namespace

// The one finger on the screen, and who follows it.
class Tree::Finger {
public:
    void down(Point place) {
        // A second down without a lift between them cancels the first touch at its last place, so
        // its followers are told before the new one begins.
        if (isDown) lift(touch.place, true);
        isDown = true;
        isScrolling = false;
        touch = {place, {}, place};
        // Kept for the whole touch: isResting compares with this moment, not with the present. A
        // node that rested when the finger came down stays out of reach until the next touch.
        startTime = frameTime();
        // A touch elsewhere ends typing before anybody hears of it; one on the box itself leaves
        // the focus alone.
        if (EditBox* box = EditBox::focused(); box && !takes(box)) box->unfocus();
        // On each node the listeners come before the widget, and a listener that swallows keeps
        // the touch from the widget of its own node too. A resting node hears nothing, but can
        // still end the walk.
        visitFromTop([this](Node* node) {
            return isResting(node) ? isInTheWay(node) : offerToListeners(node) || offerToWidget(node);
        });
    }

    void move(Point place) {
        if (!isDown) return;
        follow(place);
        // This comes after follow, since it measures the drag up to the new place, and before the
        // loop, so that a list that has just taken over hears began and then this same move.
        if (!isScrolling) startScrolling();
        for (const Taker& taker : std::vector(takers)) {
            if (taker.listener && taker.listener->isClaiming) callCopy(taker.listener->moved, touch);
            if (taker.widget && taker.widget->isRunning()) taker.widget->touched(touch, TouchPhase::moved);
        }
    }

    void lift(Point place, bool isCancelled) {
        if (!isDown) return;
        isDown = false;
        follow(place);
        lists.clear();
        // The list is emptied before the first handler runs, so nobody here is told twice.
        for (const Taker& taker : std::exchange(takers, {})) {
            if (taker.listener && std::exchange(taker.listener->isClaiming, false)) {
                // A node put to rest while the finger was down now rests past startTime, and so
                // gets cancelled instead of ended.
                const bool isEnded = !isCancelled && !isResting(taker.listener->node);
                callCopy(isEnded ? taker.listener->ended : taker.listener->cancelled, touch);
            }
            if (taker.widget && taker.widget->isRunning()) {
                // Unless the widget keeps its drags, the finger must still be on it: down on a
                // button, sliding off and lifting there gives cancelled.
                const bool isEnded = !isCancelled && !isResting(taker.widget) &&
                                     (taker.widget->keepsDrags() || takes(taker.widget));
                taker.widget->touched(touch, isEnded ? TouchPhase::ended : TouchPhase::cancelled);
            }
        }
    }

    Point place() const { return touch.place; }

private:
    // One of the two is set and the other stays empty. Being weak, neither keeps its object alive.
    struct Taker {
        Weak<TouchListener> listener;
        Weak<Widget> widget;
    };

    void follow(Point place) {
        // The step since the last place, so it must be taken before place changes: from x 10 to x
        // 14 gives 4, while start stays where the finger came down.
        touch.delta = place - touch.place;
        touch.place = place;
    }

    // Whether the touch began before the node had stood there long enough.
    bool isResting(const Node* node) const {
        while (node && node->restsUntil_ <= startTime) node = node->parent();
        // The first node on the way up that still rests, or null past the root. A resting parent
        // thus covers all that is below it.
        return node;
    }

    // What a resting node keeps from those below it.
    bool isInTheWay(const Node* node) const {
        if (auto* widget = as<const Widget>(node); widget && takes(widget)) return widget->isSwallowing_;
        // The began handler isn't asked here, so the node's own area decides in its place.
        return std::ranges::any_of(touchListeners, [&](const Ref<TouchListener>& listener) {
            return listener->node == node && listener->enabled && listener->swallows &&
                   node->isHit(touch.place);
        });
    }

    bool offerToListeners(Node* node) {
        std::vector<Ref<TouchListener>> found;
        // Putting each one in front turns the order round: the listener added last is asked first.
        // The Refs keep them alive if a handler removes one, and the check below then passes over
        // it.
        for (const auto& listener : touchListeners)
            if (listener->node == node) found.insert(found.begin(), listener);
        for (const auto& listener : found) {
            if (!listener->enabled || listener->node != node) continue;
            // An earlier handler may have hidden what is above since the order was taken.
            if (node->parent() && !node->parent()->isShown()) return false;
            if (!callCopy(listener->began, touch)) continue;
            // The handler may have disabled or removed its own listener. It then hears no more of
            // this touch, but still swallows it if it is set to.
            listener->isClaiming = listener->enabled && listener->node;
            takers.push_back({listener, {}});
            if (listener->swallows) return true;
        }
        return false;
    }

    bool offerToWidget(Node* node) {
        auto* widget = as<Widget>(node);
        if (!widget || !takes(widget)) return false;
        // The walk starts at the widget itself, so a list touched directly is among its own lists.
        for (Node* above = widget; above; above = above->parent()) {
            auto* list = as<ListView>(above);
            if (!list || !list->isTouchable_ || !list->isEnabled_) continue;
            lists.push_back(list);
            // Going on outwards, the outermost list that was gliding gets the touch in place of
            // the button under the finger.
            if (list->stopGliding()) widget = list;  // the finger only holds it
        }
        takers.push_back({{}, widget});
        // Read before the call, so whatever touched does to the widget can't change the answer.
        const bool isSwallowing = widget->isSwallowing_;
        widget->touched(touch, TouchPhase::began);
        return isSwallowing;
    }

    bool takes(const Widget* widget) const {
        if (!widget->isTouchable_ || !widget->isEnabled_ || !widget->isHeldAt(touch.place) ||
            !widget->isShown())
            return false;
        // A child scrolled out of a clipping widget's area can't be touched there, though its own
        // area would be hit.
        for (const Node* above = widget->parent(); above; above = above->parent()) {
            auto* outer = as<const Widget>(above);
            if (outer && outer->isClipping() && !outer->isHit(touch.place)) return false;
        }
        return true;
    }

    // A drag inside a list becomes the list's; what was touched there hears that it is over.
    void startScrolling() {
        ListView* list = nullptr;
        for (const Weak<ListView>& other : lists) {
            if (!other || !other->isRunning() || !other->takesOver(touch)) continue;
            const bool isAlong = other->isAlong(touch.place - touch.start);
            // The innermost willing list is the first choice, but one further out wins if the drag
            // runs along it and not along the inner one. With two willing lists and only the outer
            // one along the drag, the outer one scrolls.
            if (!list || isAlong) list = other;
            if (isAlong) break;
        }
        if (!list) return;
        for (const Taker& taker : takers) {
            Widget* widget = taker.widget;
            // isScrolling is still false here, so the next move asks again.
            if (widget && widget != list && isInside(widget, list) && widget->keepsDrags()) return;
        }

        isScrolling = true;
        bool isListening = false;
        for (const Taker& taker : std::exchange(takers, {})) {
            Widget* widget = taker.widget;
            isListening |= widget == list;
            // Listeners, the list itself and widgets outside it go on following the finger; only
            // widgets inside it are cancelled and dropped.
            if (!widget || widget == list || !isInside(widget, list))
                takers.push_back(taker);
            else
                widget->touched(touch, TouchPhase::cancelled);
        }
        // The list was touched directly or held while gliding, and has already heard began.
        if (isListening) return;
        takers.push_back({{}, list});
        list->touched(touch, TouchPhase::began);
    }

    Touch touch;
    double startTime = 0;
    bool isDown = false, isScrolling = false;
    std::vector<Taker> takers;
    std::vector<Weak<ListView>> lists;  // around what was touched, the innermost first
};

void Tree::dispatchInput() {
    static auto& finger = *new Finger;
    beginFrame();
    for (const host::Input& input : host::takeInput()) {
        using Kind = host::Input::Kind;
        // Asked anew for each input, because a down earlier in the same batch may have taken the
        // focus away.
        EditBox* box = EditBox::focused();
        switch (input.kind) {
            case Kind::down:
                finger.down(input.place);
                break;
            case Kind::move:
                finger.move(input.place);
                break;
            case Kind::up:
                finger.lift(input.place, false);
                break;
            case Kind::cancel:
                finger.lift(finger.place(), true);
                break;
            case Kind::text:
                if (box) box->typed(input.text);
                break;
            case Kind::key:
                // While a box has the focus, the key listeners don't hear keys.
                if (box) {
                    box->pressed(input.key);
                    break;
                }
                for (const auto& listener : std::vector(keyListeners))
                    if (listener->node && listener->node->isRunning())
                        callCopy(listener->released, input.key);
        }
    }
}

void Tree::endListeners(Node* node) {
    // Backwards, because remove() takes the entry out of the very list this loop goes through.
    for (size_t i = touchListeners.size(); i-- > 0;)
        if (touchListeners[i]->node == node) touchListeners[i]->remove();
    for (size_t i = keyListeners.size(); i-- > 0;)
        if (keyListeners[i]->node == node) keyListeners[i]->remove();
}

// --- Touch listeners

Ref<TouchListener> TouchListener::create(bool swallow) {
    return make<TouchListener>(swallow);
}

bool TouchListener::init(bool swallow) {
    swallows = swallow;
    return true;
}

void TouchListener::setEnabled(bool enabled) {
    this->enabled = enabled;
    // Disabling in the middle of a touch gives up the claim without a cancelled call, and enabling
    // again doesn't bring it back.
    isClaiming &= enabled;
}

void TouchListener::remove() {
    node = nullptr;
    isClaiming = false;
    drop(touchListeners, this);
}

void Node::listen(TouchListener* listener) {
    if (!listener) return;
    // remove() drops the list's Ref; without this one the listener could be gone before it is
    // added again.
    const Ref<TouchListener> kept = listener;
    // A listener has one node at a time. Adding it again also moves it to the end, where it is
    // asked before the node's other listeners.
    listener->remove();
    listener->node = this;
    touchListeners.push_back(kept);
}

// --- Key listeners

Ref<KeyListener> KeyListener::create(std::function<void(Key key)> released) {
    return make<KeyListener>(std::move(released));
}

bool KeyListener::init(std::function<void(Key key)> released) {
    this->released = std::move(released);
    return true;
}

void KeyListener::remove() {
    node = nullptr;
    drop(keyListeners, this);
}

void Node::listen(KeyListener* listener) {
    if (!listener) return;
    const Ref<KeyListener> kept = listener;
    listener->remove();
    listener->node = this;
    keyListeners.push_back(kept);
}

void Node::rest(float seconds) {
    // With frame time 10 and 0.5 seconds, touches that begin before 10.5 are refused. Zero or less
    // ends the rest at once.
    restsUntil_ = seconds > 0 ? frameTime() + seconds : 0;
}

// --- Layer

Ref<Layer> Layer::create() {
    return make<Layer>();
}

bool Layer::init() {
    setSize(screenSize());
    return true;
}

void Layer::setTouchable(bool touchable, bool swallow) {
    if (!touchable) return setTouchListener(nullptr);
    // A new listener on each call, so calling again replaces the old one and its swallowing.
    const Ref<TouchListener> own = TouchListener::create(swallow);
    own->began = [this](const Touch& touch) { return touchBegan(touch); };
    own->moved = [this](const Touch& touch) { touchMoved(touch); };
    own->ended = [this](const Touch& touch) { touchEnded(touch); };
    own->cancelled = [this](const Touch& touch) { touchCancelled(touch); };
    setTouchListener(own);
}

void Layer::setTouchListener(TouchListener* next) {
    const Ref<TouchListener> old = listener;
    // The same listener given again isn't removed here, since listen does that itself. A null only
    // clears the old one.
    if (old && old != next) old->remove();
    listener = next;
    listen(next);
}

// Declining is the default: unless this answers true, the other three aren't called for the touch.
bool Layer::touchBegan(const Touch&) {
    return false;
}
void Layer::touchMoved(const Touch&) {}
void Layer::touchEnded(const Touch&) {}
void Layer::touchCancelled(const Touch&) {}

}  // namespace engine
