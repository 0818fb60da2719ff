#pragma once

#include "engine/node.h"

namespace engine {

// Shows its children only inside a stencil, which is any node in its own space. Clips drawing, not touches.
class ClipNode : public Node {
public:
    static Ref<ClipNode> create(Node* stencil = nullptr);
    bool init(Node* stencil);
    Node* stencil() const { return stencil_; }
    void setStencil(Node* stencil);
    // Where the stencil's picture is below this alpha (0 to 1), it hides. Without one its whole rectangle
    // counts.
    void setThreshold(float alpha);
    void setInverted(bool inverted);

protected:
    void entered() override;
    void left() override;

private:
    friend class Tree;
    void runStencil();
    void holdStencil();

    Ref<Node> stencil_;
    float threshold = -1;
    bool isInverted = false;
};

}  // namespace engine
