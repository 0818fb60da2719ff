// The frame's way over the scene tree. Only the engine's own files use it; nodes and widgets open themselves
// to it.
#pragma once

#include <functional>

#include "engine/touch.h"

namespace engine {

class Node;
class Renderer;

class Tree {
public:
    // The frame's steps, in this order.
    static void dispatchInput();            // touch.cpp
    static void tick(float seconds);        // clock.cpp
    static void runActions(float seconds);  // action.cpp
    static void draw(Renderer& renderer);   // tree.cpp

    // Draws one node with its children, as if it hung in nothing.
    static void drawAlone(Node* node, Renderer& renderer);  // tree.cpp

    // From the topmost to the lowest node in the scene that has no hidden parent (it may be hidden itself); a
    // true ends it. The tree may change on the way.
    static void visitFromTop(const std::function<bool(Node*)>& visit);  // tree.cpp

    // A node, and all below it, comes into the running scene, leaves it, or is removed with clean-up.
    static void enter(Node* node);  // tree.cpp: sets the flag, calls Node::entered
    static void leave(Node* node);
    static void cleanUp(Node* node);       // ends actions, ticks and listeners through the three below
    static void endActions(Node* node);    // action.cpp
    static void endTicks(Object* target);  // clock.cpp
    static void endListeners(Node* node);  // touch.cpp

    // For each node that enters or leaves, once its flag is set: its actions and ticks go on, or wait.
    static void startTime(Node* node);  // action.cpp
    static void holdTime(Node* node);

private:
    class Drawing;
    class Order;
};

}  // namespace engine
