/*
 * Keeps a tree of nodes and works out where each one lies in its parent and in the world. Adding,
 * removing and moving go through attach, sortIn and detach, which keep children sorted by z and
 * then by arrival, while Tree is told whenever a node starts or stops running. The setters for
 * place and look only store values. fromParent turns these into a transform when asked, and
 * inWorld, box and the hit test build on it, so there is no world transform to keep up to date.
 */
#include "engine/node.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/application.h"
#include "engine/log.h"
#include "engine/src/base/angles.h"
#include "engine/src/render/renderer.h"
#include "engine/src/scene/tree.h"

namespace engine {

namespace {

// One count for all nodes. It decides the order among equal z and also tells remove whether a node
// was attached anew in the meantime.
unsigned arrivals = 0;

// Positive degrees turn clockwise where y points up: at 90, the point (1, 0) lands on (0, -1).
Transform aboutZ(float degrees) {
    const float cos = std::cos(degrees * radians), sin = std::sin(degrees * radians);
    return {.a = cos, .b = -sin, .c = sin, .d = cos};
}

Transform aboutX(float degrees) {
    const float cos = std::cos(degrees * radians), sin = std::sin(degrees * radians);
    return {.d = cos, .zy = sin, .ny = -sin, .nz = cos};
}

Transform aboutY(float degrees) {
    const float cos = std::cos(degrees * radians), sin = std::sin(degrees * radians);
    return {.a = cos, .zx = -sin, .nx = sin, .nz = cos};
}

// Skews first, then scales: with skew.x = 45 and scale.x = 2, the point (0, 1) gets x = 2.
Transform shape(Point scale, Point skew) {
    return {.a = scale.x,
            .b = scale.y * std::tan(skew.y * radians),
            .c = scale.x * std::tan(skew.x * radians),
            .d = scale.y};
}

}  // namespace

Ref<Node> Node::create() {
    return make<Node>();
}

Node::Node() = default;

// Children can outlive their parent if someone else holds them, so they must not keep pointing at
// it.
Node::~Node() {
    for (Node* child : children_) child->parent_ = nullptr;
    Tree::endActions(this);
    Tree::endTicks(this);
    Tree::endListeners(this);
}

// --- The tree

void Node::add(Node* child, Point place, int z) {
    if (child) child->setPlace(place);
    add(child, z);
}

void Node::add(Node* child, int z) {
    if (!child) return log("There is no node to add");
    // The walk begins at this node, so adding a node to itself is refused as well. A circle would
    // make each walk up the parents endless.
    for (Node* above = this; above; above = above->parent_)
        if (above == child) return log("A node can't be its own descendant");

    // Leaving the old parent may drop the last reference to the child.
    const Ref<Node> keep = child;
    child->remove();
    if (child->isRunning_) Tree::leave(child);  // a stencil without a parent
    // Attached before it enters, so that the child already has its parent when it starts to run.
    attach(child, z);
    if (isRunning_) Tree::enter(child);
}

void Node::attach(Node* child, int z) {
    child->z_ = z;
    child->arrival = ++arrivals;
    child->parent_ = this;
    child->isFarOff_ = false;
    sortIn(child);
}

// Needs the list to be sorted already. A new child goes behind those of equal z: with z 0, 0 and
// 5, another 0 lands at index 2.
void Node::sortIn(Node* child) {
    const auto isBelow = [](const Node* a, const Node* b) {
        return a->z_ != b->z_ ? a->z_ < b->z_ : a->arrival < b->arrival;
    };
    children_.insert(std::upper_bound(children_.begin(), children_.end(), child, isBelow), child);
}

// Leaves parent_ as it is; the callers set it. They also hold a reference, since erasing may drop
// the last one.
void Node::detach(Node* child) {
    const auto place = std::find(children_.begin(), children_.end(), child);
    if (place != children_.end()) children_.erase(place);
}

void Node::remove() {
    if (!parent_) return;
    const Ref<Node> keep = this;
    const unsigned stay = arrival;
    // Leaves while still attached, so whoever hears of it can still see the parent.
    if (isRunning_) Tree::leave(this);
    if (!parent_ || arrival != stay) return;  // whoever heard of it has removed or moved it
    Tree::cleanUp(this);
    parent_->detach(this);
    parent_ = nullptr;
}

void Node::removeChild(Node* child) {
    if (child && child->parent_ == this) child->remove();
}

void Node::removeChild(int tag) {
    removeChild(child(tag));
}

void Node::removeAll() {
    // Goes through a copy, because each removal changes children_. removeChild checks the parent
    // again, so a child that has moved away meanwhile is left alone.
    for (Node* child : std::vector(children_)) removeChild(child);
}

// Unlike add, this neither cleans the node up nor makes it leave and enter again when both parents
// run, so it keeps running throughout. The place is kept as it is and counts from the new parent,
// so the node may appear elsewhere.
void Node::changeParent(Node* newParent, int z) {
    for (Node* above = newParent; above; above = above->parent_)
        if (above == this) return log("A node can't be its own descendant");
    if (!newParent) return remove();

    const Ref<Node> keep = this;
    if (parent_) parent_->detach(this);
    newParent->attach(this, z);
    if (newParent->isRunning_ == isRunning_) return;
    isRunning_ ? Tree::leave(this) : Tree::enter(this);
}

Node* Node::child(int tag) const {
    for (Node* child : children_)
        if (child->tag_ == tag) return child;
    return nullptr;
}

Node* Node::child(std::string_view name) const {
    for (Node* child : children_)
        if (child->name_ == name) return child;
    return nullptr;
}

// Taken out before z changes, because sortIn relies on a sorted list. The arrival stays, so among
// equal z the node keeps its rank by age.
void Node::setZ(int z) {
    if (z_ == z) return;
    const Ref<Node> keep = this;
    if (parent_) parent_->detach(this);
    z_ = z;
    if (parent_) parent_->sortIn(this);
}

// --- Place and look

void Node::setPlace(Point place) {
    place_ = place;
}

void Node::setAnchor(Point anchor) {
    anchor_ = anchor;
}

void Node::setSize(Size size) {
    size_ = size;
}

void Node::setScale(float x, float y) {
    scale_ = {x, y};
    // Only scale, rotation and skew go into the stored numbers; place, anchor and size are read
    // anew in fromParent and need no mark.
    isFlatStale = true;
}

void Node::setRotation(float degrees) {
    rotation_ = degrees;
    isFlatStale = true;
}

void Node::setSkew(Point degrees) {
    skew_ = degrees;
    isFlatStale = true;
}

void Node::setRotation3D(Rotation3D degrees) {
    rotationX_ = degrees.x;
    rotationY_ = degrees.y;
    setRotation(degrees.z);
}

void Node::setVisible(bool visible) {
    isVisible_ = visible;
}

void Node::setOpacity(int opacity) {
    opacity_ = uint8_t(std::clamp(opacity, 0, 255));
}

void Node::setColor(Color color) {
    color_ = color;
}

void Node::passOpacity(bool pass) {
    isPassingOpacity = pass;
}

void Node::passColor(bool pass) {
    isPassingColor = pass;
}

void Node::setGlobalZ(float z) {
    globalZ_ = z;
}

// --- Places elsewhere

Transform Node::fromParent() const {
    Transform result;
    // A tilted node is worked out in full each time: shape first, then the turns about x, y and z.
    // A flat one needs only four numbers, kept until a setter marks them stale, which saves the
    // sines and tangents.
    if (rotationX_ != 0 || rotationY_ != 0) {
        result = aboutZ(rotation_) * aboutY(rotationY_) * aboutX(rotationX_) * shape(scale_, skew_);
    } else {
        if (isFlatStale) {
            const Transform turned = aboutZ(rotation_) * shape(scale_, skew_);
            flat[0] = turned.a;
            flat[1] = turned.b;
            flat[2] = turned.c;
            flat[3] = turned.d;
            isFlatStale = false;
        }
        result.a = flat[0];
        result.b = flat[1];
        result.c = flat[2];
        result.d = flat[3];
    }

    result.tx = place_.x;
    result.ty = place_.y;
    if (anchor_ == Point{}) return result;
    const Size size = ownSize();
    // The place is where the anchor lands, so the origin moves back by the turned and scaled
    // anchor. At place (100, 50) with anchor (0.5, 0.5) and size 40 by 20, unturned, the origin
    // lies at (80, 40).
    const float x = anchor_.x * size.width, y = anchor_.y * size.height;
    result.tx -= result.a * x + result.c * y;
    result.ty -= result.b * x + result.d * y;
    result.tz -= result.zx * x + result.zy * y;
    return result;
}

Transform Node::inWorld() const {
    Transform result = fromParent();
    // Each parent is multiplied from the left, as its transform applies after the child's. This
    // walks to the root at each call.
    for (const Node* above = parent_; above; above = above->parent_) result = above->fromParent() * result;
    return result;
}

Rect Node::box() const {
    const Transform transform = fromParent();
    const Size size = ownSize();
    // All four corners are needed, as any of them can be outermost after a turn: 40 by 20 turned
    // by 90 degrees gives a box of 20 by 40.
    float left = std::numeric_limits<float>::max(), bottom = left, right = -left, top = -left;
    for (const Point corner :
         {Point{}, Point{size.width, 0}, Point{0, size.height}, Point{size.width, size.height}}) {
        const Point place = transform.apply(corner);
        left = std::min(left, place.x);
        right = std::max(right, place.x);
        bottom = std::min(bottom, place.y);
        top = std::max(top, place.y);
    }
    return {{left, bottom}, {right - left, top - bottom}};
}

Point Node::toWorld(Point inside) const {
    return inWorld().project(inside);
}

Point Node::fromWorld(Point world) const {
    // If the world place can't be mapped back, the answer is the origin, which looks like a real
    // one; isHit tells the two apart.
    return inWorld().unproject(world).value_or(Point{});
}

Point Node::worldPlace() const {
    const Size size = ownSize();
    return toWorld({anchor_.x * size.width, anchor_.y * size.height});
}

bool Node::isHit(Point world) const {
    const std::optional<Point> inside = inWorld().unproject(world);
    return inside && Rect{{}, ownSize()}.contains(*inside);
}

bool Node::isShown() const {
    for (const Node* node = this; node; node = node->parent_)
        if (!node->isVisible_) return false;
    return true;
}

void Node::draw(Renderer&) {}

void Node::entered() {}

void Node::left() {}

// --- Colour layer

Ref<ColorLayer> ColorLayer::create(ColorA color) {
    // The screen size is taken once, at creation.
    return create(color, screenSize());
}

Ref<ColorLayer> ColorLayer::create(ColorA color, Size size) {
    return make<ColorLayer>(color, size);
}

bool ColorLayer::init(ColorA color, Size size) {
    setColor({color.r, color.g, color.b});
    setOpacity(color.a);
    setSize(size);
    return true;
}

void ColorLayer::draw(Renderer& renderer) {
    renderer.rectangle({{}, size_}, colors::white);
}

}  // namespace engine
