#include "table/view/aboveTable.h"

#include "table/view/GameView.h"
#include "table/view/layers.h"

using namespace engine;

namespace {

class FollowingNode : public Node {
public:
    void follow() {
        const Point origin = parent()->fromWorld(holder->toWorld({}));
        setPlace(origin);
        // One unit along the holder's x axis, measured in table coordinates: if it spans 0.8
        // there, the scale is 0.8.
        setScale(distance(origin, parent()->fromWorld(holder->toWorld({1, 0}))));
        setVisible(holder->isShown());
    }
    void update(float) override {
        holder && holder->isRunning() && !children().empty() ? follow() : remove();
    }

    Weak<Node> holder;
};

}  // namespace

Node* aboveTable(Node* holder) {
    Node* table = holder->parent();
    while (table && !as<GameView>(table)) table = table->parent();
    if (!table) return holder;
    for (auto& child : table->children()) {
        FollowingNode* const follower = as<FollowingNode>(child);
        if (follower && follower->holder.get() == holder) return follower;
    }
    const auto follower = make<FollowingNode>();
    follower->holder = holder;
    table->add(follower, layers::menu - 1);
    // Without this the node would stand at the table's origin until its first update.
    follower->follow();
    follower->setUpdating(true);
    return follower;
}
