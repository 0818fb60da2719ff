// The application, its view, and the one scene of the whole run.
#pragma once

#include <string_view>

#include "engine/geometry.h"
#include "engine/object.h"

namespace engine {

class Node;

// The library derives from this once. The host calls the hooks.
class Application {
public:
    Application();
    virtual ~Application();
    static Application* instance();

    virtual bool launchFinished() = 0;  // false: give up
    virtual void toBackground() = 0;
    virtual void toForeground() = 0;

    struct GraphicsContext {
        int red = 8, green = 8, blue = 8, alpha = 8, depth = 24, stencil = 8;
    };
    virtual GraphicsContext graphicsContext() { return {}; }
};

// What is drawn on. There is none until the library makes it.
class View : public Object {
public:
    static Ref<View> create(std::string_view name);
    bool init(std::string_view name);
    // The height stays, the width follows the screen.
    void setDesignSize(Size size);
    Size screenPixels() const;
};
View* view();
void setView(View* view);

// Where the visible area ends: H is always 720, the lower left corner is (0, 0).
Size screenSize();

// The scene takes children by z and tag, and never changes.
Node* scene();
void runScene(Node* scene);

// While paused, ticks, actions and network answers stand still; nothing is caught up on return.
void pause();
void resume();
bool isPaused();
void stopDrawing();
void startDrawing();
void quit();

}  // namespace engine
