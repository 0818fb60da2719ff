/*
 * Draws the scene, lists its nodes for input, and takes nodes into and out of the running scene.
 * Drawing and Order follow one rule: a node whose global z is above that of the subtree being
 * walked waits in raised, and the lowest is taken up next. visitFromTop reads the order backwards,
 * so what is drawn last is asked first. A change to the order in one class has to be made in the
 * other. Entering goes from the parent down, while leaving tells the children before their parent.
 */
#include "engine/src/scene/tree.h"

#include <algorithm>
#include <vector>

#include "engine/application.h"
#include "engine/clip.h"
#include "engine/node.h"
#include "engine/src/render/renderer.h"

namespace engine {

namespace {

// What reaches a node from above.
struct Inherited {
    Transform world{};
    Color color{};
    uint8_t opacity = 255;
};

}  // namespace

// The way from the lowest to the topmost node: children of negative z, the node's own picture, its other
// children. Subtrees with a global z come after everything else, lowest first.
class Tree::Drawing {
public:
    struct Raised {
        Node* node;
        Inherited inherited;
        float z;
    };
    Renderer& renderer;
    // Belongs to the caller, so its memory can outlive one drawing. It is empty again when all()
    // returns.
    std::vector<Raised>& raised;

    void all(Node* root, const Transform& space) {
        // The root goes straight to show, past the checks in visit, which is why drawAlone can
        // draw a hidden node.
        show(root, {space}, 0);
        while (!raised.empty()) {
            // Among equals this finds the one put in first, so nodes with the same global z keep
            // their order in the tree.
            const auto lowest = std::min_element(raised.begin(), raised.end(),
                                                 [](const Raised& a, const Raised& b) { return a.z < b.z; });
            // Copied out before the erase, since show may add to raised and move its memory.
            const Raised next = *lowest;
            raised.erase(lowest);
            show(next.node, next.inherited, next.z);
        }
    }

private:
    void visit(Node* node, const Inherited& above, float globalZ) {
        if (!node->isVisible_ || node->isFarOff_) return;
        // Only a higher z than the current one is put off: inside a subtree raised to 2, a child
        // with 1 is drawn in its place and one with 3 waits.
        if (node->globalZ_ <= globalZ) return show(node, above, globalZ);
        raised.push_back({node, above, node->globalZ_});
    }

    void show(Node* node, const Inherited& above, float globalZ) {
        const Color color = product(above.color, node->color_);
        const uint8_t opacity = product(above.opacity, node->opacity_);
        const std::vector<Ref<Node>>& children = node->children_;
        // The node's own picture uses the full products; children get them only if the node passes
        // them on, and otherwise start from the defaults.
        const Inherited below{above.world * node->fromParent(), node->isPassingColor ? color : Color(),
                              node->isPassingOpacity ? opacity : uint8_t(255)};

        const Transform& at = below.world;
        // Left before the clip is pushed, so every push still meets its pop.
        if (at.a == 0 && at.b == 0 && at.c == 0 && at.d == 0 && at.isFlat()) return;  // scaled to nothing
        const bool isClipping = node->isClipping_;
        if (isClipping) clip(node, below.world);
        size_t next = 0;
        // Relies on children being sorted by z, as it stops at the first that isn't negative.
        for (; next < children.size() && children[next]->z_ < 0; ++next)
            visit(children[next], below, globalZ);
        // Set only now, because the children drawn before have left their own transform and tint
        // in the renderer.
        renderer.setTransform(below.world);
        renderer.setTint({color, opacity});
        node->draw(renderer);
        for (; next < children.size(); ++next) {
            if (next + 1 < children.size()) fetch(children[next + 1]);
            visit(children[next], below, globalZ);
        }
        if (isClipping) renderer.popClip();
    }

    // Nodes lie all over the memory: the next one is on its way while this one is drawn.
    static void fetch(const Node* node) {
        // Five steps of 64 bytes, the first 320 bytes of the node.
        for (int line = 0; line < 5; ++line)
            __builtin_prefetch(reinterpret_cast<const char*>(node) + line * 64);
    }

    void clip(Node* node, const Transform& world) {
        renderer.setTransform(world);
        const auto* clip = as<ClipNode>(node);
        if (clip && clip->stencil_)
            renderer.pushClip(clip->stencil_, clip->threshold, clip->isInverted);
        else
            renderer.pushClip({{}, node->ownSize()});
    }
};

void Tree::draw(Renderer& renderer) {
    static std::vector<Drawing::Raised> room;  // kept, so that a frame takes nothing from the heap
    if (scene() && scene()->isVisible()) Drawing{renderer, room}.all(scene(), {});
}

void Tree::drawAlone(Node* node, Renderer& renderer, const Transform& space) {
    // A list of its own: all() runs until the list is empty, so with a shared one a call during
    // draw would also draw the nodes waiting there.
    std::vector<Drawing::Raised> room;
    Drawing{renderer, room}.all(node, space);
}

Transform Tree::placeOf(Node* node) {
    return node->fromParent();
}

// The same way, without drawing.
class Tree::Order {
public:
    std::vector<Ref<Node>> nodes;

    void all(Node* root) {
        visit(root, 0);
        while (!raised.empty()) {
            const auto lowest = std::min_element(raised.begin(), raised.end(),
                                                 [](Node* a, Node* b) { return a->globalZ_ < b->globalZ_; });
            Node* next = *lowest;
            raised.erase(lowest);
            visit(next, next->globalZ_);
        }
    }

private:
    void visit(Node* node, float globalZ) {
        if (node->globalZ_ > globalZ) {
            raised.push_back(node);
            return;
        }
        size_t next = 0;
        const std::vector<Ref<Node>>& children = node->children_;
        if (node->isVisible_)
            for (; next < children.size() && children[next]->z_ < 0; ++next) visit(children[next], globalZ);
        // A hidden node is listed too, but without its children.
        nodes.push_back(node);
        if (node->isVisible_)
            for (; next < children.size(); ++next) visit(children[next], globalZ);
    }

    std::vector<Node*> raised;
};

void Tree::visitFromTop(const std::function<bool(Node*)>& visit) {
    if (!scene()) return;
    Order order;
    order.all(scene());
    // The order was taken beforehand and its Refs keep the nodes alive, so a visit may change the
    // tree; nodes that have left since are passed over.
    for (size_t next = order.nodes.size(); next-- > 0;)
        if (order.nodes[next]->isRunning_ && visit(order.nodes[next])) return;
}

void Tree::enter(Node* node) {
    node->isRunning_ = true;
    startTime(node);
    node->entered();
    // entered() may change the children, so a copy is walked. A child that was moved away or has
    // already entered is skipped, and so are the rest if the node itself has left.
    for (Node* child : std::vector(node->children_))
        if (node->isRunning_ && child->parent_ == node && !child->isRunning_) enter(child);
}

void Tree::leave(Node* node) {
    node->isRunning_ = false;  // what is added to it from here on stays out
    for (Node* child : std::vector(node->children_))
        if (child->parent_ == node && child->isRunning_) leave(child);
    holdTime(node);
    node->left();
}

void Tree::cleanUp(Node* node) {
    endActions(node);
    endTicks(node);
    endListeners(node);
    for (Node* child : std::vector(node->children_)) cleanUp(child);
}

}  // namespace engine
