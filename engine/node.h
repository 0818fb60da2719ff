// The scene tree. A node stands somewhere in its parent, carries children, runs actions and hears ticks:
//
//   auto star = Sprite::create("img/star.png");
//   panel->add(star, {640, 360});
//   star->run(sequence(wait(1), fadeOut(0.3f), removeSelf()));
//   star->every(1, "countdown", [this](float seconds) { countDown(seconds); });
//
// Children count from their parent's lower left corner. Nodes outside the running scene are legal: their
// actions and ticks wait, and start when they enter.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/action.h"
#include "engine/geometry.h"
#include "engine/object.h"
#include "engine/transform.h"

namespace engine {

class Renderer;
class TouchListener;
class KeyListener;

class Node : public Object {
public:
    static Ref<Node> create();
    bool init() { return true; }
    Node();
    ~Node() override;

    // --- The tree ---
    // Higher z lies above. Below 0 it lies behind the parent's own picture. Equal z keeps the order of
    // adding.
    void add(Node* child, int z = 0);
    void add(Node* child, Point place, int z = 0);
    void remove();  // itself, with its actions, ticks and listeners and those of its children
    void removeChild(Node* child);
    void removeChild(int tag);
    void removeAll();
    // Changes the parent and keeps everything running.
    void changeParent(Node* newParent, int z = 0);

    Node* parent() const { return parent_; }
    // Copy them to walk while the tree changes.
    const std::vector<Ref<Node>>& children() const { return children_; }
    Node* child(int tag) const;
    Node* child(std::string_view name) const;
    template <class T, class Key>
    T* child(Key key) const {
        return dynamic_cast<T*>(child(key));
    }
    bool isRunning() const { return isRunning_; }  // in the running scene

    // --- Place and look ---
    Point place() const { return place_; }
    void setPlace(Point place);
    void setX(float x) { setPlace({x, place_.y}); }
    void setY(float y) { setPlace({place_.x, y}); }
    // The point of the node, as a fraction of its size, that lies at its place; also the pivot of scale and
    // turn.
    Point anchor() const { return anchor_; }
    void setAnchor(Point anchor);
    virtual Size size() const { return size_; }
    virtual void setSize(Size size);
    float width() const { return size().width; }
    float height() const { return size().height; }
    Point centre() const { return size().centre(); }

    float scaleX() const { return scale_.x; }
    float scaleY() const { return scale_.y; }
    float scale() const { return scale_.x; }
    void setScale(float scale) { setScale(scale, scale); }
    void setScale(float x, float y);
    float rotation() const { return rotation_; }
    void setRotation(float degrees);  // clockwise
    Point skew() const { return skew_; }
    void setSkew(Point degrees);
    // Out of the plane, with perspective; the third value is the plain rotation.
    struct Rotation3D {
        float x = 0, y = 0, z = 0;
    };
    void setRotation3D(Rotation3D degrees);

    bool isVisible() const { return isVisible_; }  // its own flag, whatever its parents say
    void setVisible(bool visible);
    int opacity() const { return opacity_; }  // 0 to 255
    void setOpacity(int opacity);
    virtual Color color() const { return color_; }
    virtual void setColor(Color color);
    // Opacity and colour reach the children only where this is on.
    void passOpacity(bool pass = true);
    void passColor(bool pass = true);

    int z() const { return z_; }
    void setZ(int z);
    // Above 0 the node and all below it draw over everything of 0, wherever it is attached.
    float globalZ() const { return globalZ_; }
    void setGlobalZ(float z);

    // --- Marks ---
    int tag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }
    const std::string& name() const { return name_; }
    void setName(std::string_view name) { name_ = name; }
    Object* userObject() const { return userObject_; }
    void setUserObject(Object* object) { userObject_ = object; }

    // --- Places elsewhere ---
    Rect box() const;  // in the parent's space, with scale, turn and anchor
    Point toWorld(Point inside) const;
    Point fromWorld(Point world) const;
    Point worldPlace() const;  // where its anchor stands in the world
    bool isHit(Point world) const;
    bool isShown() const;  // visible with all its parents

    // --- Actions ---
    // The first step is taken in the next frame. The handle turns null when the action ends.
    Weak<Action> run(const Step& action, int tag = -1);
    void stopActions();  // its own, not its children's, and no ticks
    void stopActions(int tag);
    void stop(Action* action);
    int actionCount() const;

    // --- Ticks ---
    // Calls with the seconds gone by: whole intervals, at most one call a frame. Interval 0 is every frame.
    // The same name again replaces function and clock.
    void every(float interval, std::string_view name, std::function<void(float seconds)> tick);
    void stopTick(std::string_view name);
    void stopTicks();
    // The step of each frame, once switched on.
    void setUpdating(bool updating);
    virtual void update(float seconds);

    // --- Listening ---
    // The listener takes this node's place in the touch order. See touch.h.
    void listen(TouchListener* listener);
    void listen(KeyListener* listener);
    // For so many seconds, 0 ends it, the node and all below it take their touches as usual and answer none,
    // not even one that has begun: nobody can have aimed at what has only just come or changed.
    void rest(float seconds);

protected:
    virtual void draw(Renderer& renderer);
    // What the anchor counts from; a class may say something else in `size`.
    virtual Size ownSize() const { return size_; }
    virtual void entered();  // into the running scene; call the base
    virtual void left();

    friend class Tree;  // drawing, touch order and the frame's walk over all nodes

    Size size_;
    bool isClipping_ = false;  // cuts what is below it to its rectangle

private:
    Transform fromParent() const;  // where this node's space lies in its parent's
    Transform inWorld() const;
    void attach(Node* child, int z);
    void detach(Node* child);
    void sortIn(Node* child);

    friend class ListView;

    // What every frame reads comes first, so that it shares few lines of the cache.
    bool isVisible_ = true;
    bool isFarOff_ = false;  // a list's row so far outside the view that it needn't be drawn
    bool isPassingOpacity = false, isPassingColor = false;
    uint8_t opacity_ = 255;
    Color color_;
    mutable bool isFlatStale = false;
    int z_ = 0;
    float globalZ_ = 0, rotationX_ = 0, rotationY_ = 0;
    Point place_, anchor_;
    mutable float flat[4] = {1, 0, 0, 1};  // turn, scale and skew, worked out again after one of them changed
    std::vector<Ref<Node>> children_;

    Node* parent_ = nullptr;
    bool isRunning_ = false;
    Point scale_{1, 1}, skew_;
    float rotation_ = 0;
    int tag_ = -1;
    unsigned arrival = 0;    // the order of adding
    double restsUntil_ = 0;  // by the engine's time
    std::string name_;
    Ref<Object> userObject_;
    struct Run* runs_ = nullptr;  // its running actions: run.cpp
};

// A node that covers the screen and can hear touches: override the handlers, then switch touches on.
class Layer : public Node {
public:
    static Ref<Layer> create();
    bool init();
    // Makes the one listener of the layer, or takes another; a new one ends the old.
    void setTouchable(bool touchable, bool swallow = true);
    void setTouchListener(TouchListener* listener);
    TouchListener* touchListener() const { return listener; }

protected:
    virtual bool touchBegan(const struct Touch& touch);
    virtual void touchMoved(const Touch& touch);
    virtual void touchEnded(const Touch& touch);
    virtual void touchCancelled(const Touch& touch);

private:
    Ref<TouchListener> listener;
};

// A plain rectangle of one colour; its opacity starts at the colour's.
class ColorLayer : public Node {
public:
    static Ref<ColorLayer> create(ColorA color);  // as large as the screen
    static Ref<ColorLayer> create(ColorA color, Size size);
    bool init(ColorA color, Size size);

protected:
    void draw(Renderer& renderer) override;
};

}  // namespace engine
