/*
 * Holds a stencil node with its threshold and inversion, and keeps a parentless stencil running
 * exactly while the clip node itself runs.
 */
#include "engine/clip.h"

#include "engine/src/scene/tree.h"

namespace engine {

Ref<ClipNode> ClipNode::create(Node* stencil) {
    return make<ClipNode>(stencil);
}

bool ClipNode::init(Node* stencil) {
    isClipping_ = true;
    setStencil(stencil);
    return true;
}

// The old stencil has to leave before the pointer is replaced, as both helpers work on stencil_.
void ClipNode::setStencil(Node* stencil) {
    if (isRunning()) holdStencil();
    stencil_ = stencil;
    if (isRunning()) runStencil();
}

void ClipNode::setThreshold(float alpha) {
    threshold = alpha;
}

void ClipNode::setInverted(bool inverted) {
    isInverted = inverted;
}

// A stencil that has no parent runs its actions as long as its clip node does.
void ClipNode::runStencil() {
    if (stencil_ && !stencil_->parent() && !stencil_->isRunning()) Tree::enter(stencil_);
}

void ClipNode::holdStencil() {
    if (stencil_ && !stencil_->parent() && stencil_->isRunning()) Tree::leave(stencil_);
}

void ClipNode::entered() {
    Node::entered();
    runStencil();
}

// Undoes entered in reverse order, so the stencil stops first.
void ClipNode::left() {
    holdStencil();
    Node::left();
}

}  // namespace engine
