/*
 * Keeps the engine-wide state behind its free functions: the application, the view, the scene, the
 * design size and the pause flag. A new design size, scene or window size ends in `fit`, which
 * works out the screen size again and hands it to the camera and the scene.
 */
#include "engine/application.h"

#include "engine/host.h"
#include "engine/node.h"
#include "engine/src/platform/window.h"
#include "engine/src/scene/tree.h"
#include "engine/transform.h"

namespace engine {

namespace {

Application* theApplication = nullptr;
Ref<View> theView;
Ref<Node> theScene;
Size design{1280, 720};
bool isHeld = false;

// The camera follows the screen, and so does the scene.
void fit() {
    const Size size = screenSize();
    camera() = {size.centre(), size.height * 0.866f};
    if (theScene) theScene->setSize(size);
}

}  // namespace

Application::Application() {
    theApplication = this;
}

Application::~Application() {
    if (theApplication == this) theApplication = nullptr;
}

Application* Application::instance() {
    return theApplication;
}

Ref<View> View::create(std::string_view name) {
    return make<View>(name);
}

bool View::init(std::string_view) {
    return true;
}

void View::setDesignSize(Size size) {
    design = size;
    fit();
}

Size View::screenPixels() const {
    return window::pixels();
}

View* view() {
    return theView;
}

void setView(View* view) {
    theView = view;
}

Size screenSize() {
    const Size pixels = window::pixels();
    // The height stays the design's and the width follows the window's shape: with a design of
    // 1280 x 720, a window of 1000 x 500 gives 1440 x 720. While the window's height is 0, the
    // design size itself counts.
    return pixels.height > 0 ? Size{design.height * pixels.width / pixels.height, design.height} : design;
}

Node* scene() {
    return theScene;
}

void runScene(Node* scene) {
    if (theScene) Tree::leave(theScene);
    theScene = scene;
    // The scene gets its size before it enters the tree.
    fit();
    if (scene) Tree::enter(scene);
}

void pause() {
    isHeld = true;
}

void resume() {
    isHeld = false;
}

bool isPaused() {
    return isHeld;
}

void host::resize(int width, int height) {
    window::setPixels({float(width), float(height)});
    fit();
}

}  // namespace engine
