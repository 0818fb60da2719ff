// The frame's way over the scene tree. Only the engine's own files use it; nodes and widgets have it as a
// friend.
#pragma once

#include <functional>

#include "engine/touch.h"
#include "engine/transform.h"

namespace engine {

class Node;
class Renderer;

class Tree {
public:
    // The frame's steps, in this order.
    static void dispatchInput();            // touch.cpp
    static void tick(float seconds);        // clock.cpp
    static void runActions(float seconds);  // run.cpp
    static void stepLists(float seconds);   // list.cpp, called by runActions
    static void draw(Renderer& renderer);   // tree.cpp

    // Draws one node with its children, whether it is visible or not, as if it were attached in that space.
    static void drawAlone(Node* node, Renderer& renderer, const Transform& space);  // tree.cpp
    static Transform placeOf(Node* node);                                           // in its parent

    // From the topmost to the lowest node in the scene that has no hidden parent (it may be hidden itself); a
    // true ends it. The tree may change on the way.
    static void visitFromTop(const std::function<bool(Node*)>& visit);  // tree.cpp

    // A node, and all below it, comes into the running scene, leaves it, or is removed with clean-up.
    static void enter(Node* node);  // tree.cpp: sets the flag, calls Node::entered
    static void leave(Node* node);
    static void cleanUp(Node* node);       // ends actions, ticks and listeners through the three below
    static void endActions(Node* node);    // run.cpp
    static void endTicks(Object* target);  // clock.cpp
    static void endListeners(Node* node);  // touch.cpp

    // For each node that enters or leaves, once its flag is set: its actions and ticks go on, or wait.
    static void startTime(Node* node);  // run.cpp
    static void holdTime(Node* node);

private:
    class Finger;  // touch.cpp
    class Drawing;
    class Order;
};

}  // namespace engine
