/*
 * Runs the engine for whoever owns the main loop: `start` once, then `step` for each frame while
 * `isRunning`, then `stop`. Input functions only queue what happened, and `takeInput` hands the
 * queue over. A step reads events, deals with input and services, advances the scene unless
 * paused, draws, saves captures and then releases what is no longer needed. Steps, captures and
 * `rasterise` share one renderer, so each of them draws the scene anew before showing it.
 */
#include "engine/host.h"

#include <malloc.h>

#include <ctime>
#include <utility>

#include "engine/capture.h"
#include "engine/node.h"
#include "engine/src/platform/services.h"
#include "engine/src/platform/window.h"
#include "engine/src/render/renderer.h"
#include "engine/src/render/texture.h"
#include "engine/src/scene/tree.h"

namespace engine {

namespace {

host::Options chosen;
std::vector<host::Input> waitingInput;
host::FrameNumbers numbers;
bool isOn = false, isDrawing = true, isBehind = false;
Renderer renderer;

struct Capture {
    std::string file;
    std::function<void(bool saved, const std::string& path)> done;
};
std::vector<Capture> captures;

// What this thread has used.
double processorSeconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

void draw() {
    // The second value is pixels per design point: a window 1440 pixels high with a design height
    // of 720 gives 2.
    renderer.begin(window::pixels(), window::pixels().height / screenSize().height);
    Tree::draw(renderer);
    renderer.end();
}

// This C library keeps what was freed in the middle of the heap until it is asked. A phone's doesn't.
void returnFreeHeap() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

void saveCaptures() {
    // The list is emptied before the first picture is taken, so a capture asked for meanwhile goes
    // into the new list and waits for the next step.
    for (const Capture& capture : std::exchange(captures, {}))
        host::picture()->save(capture.file, false, capture.done);
}

}  // namespace

void captureScreen(std::string_view file, std::function<void(bool saved, const std::string& path)> done) {
    captures.push_back({std::string(file), std::move(done)});
}

void stopDrawing() {
    isDrawing = false;
}

void startDrawing() {
    isDrawing = true;
}

void quit() {
    isOn = false;
}

namespace host {

const Options& options() {
    return chosen;
}

bool start(const Options& options) {
    // Comes first, because opening the window reads the options from here.
    chosen = options;
    services::start(options.assets, options.writableFolder, options.hasSound);
    window::setTitle(options.title);
    if (!window::open()) return false;
    resize(options.width, options.height);
    isOn = true;
    isDrawing = true;
    isBehind = false;
    resume();
    Application* application = Application::instance();
    // `isOn` was set above and is read again last, so a `quit` during `launchFinished` still
    // counts and `start` returns false.
    isOn = application && application->launchFinished() && isOn;
    return isOn;
}

void step(float seconds) {
    window::readEvents();
    // Counts processor time of this thread, so waiting for the display adds nothing. Reading
    // events lies before it, and showing the picture is left out by the second measurement below.
    const double begun = processorSeconds();
    Tree::dispatchInput();
    services::step();
    if (!isPaused()) {
        Tree::tick(seconds);
        Tree::runActions(seconds);
    }
    // A hidden screen is only worked out; `picture` shows it.
    const bool isShown = isDrawing && !isBehind && chosen.screen != Options::Screen::none;
    if (isShown) draw();
    // Taken before `saveCaptures`, which draws again with the same renderer.
    const Renderer::Numbers drawn = renderer.numbers();
    numbers = {drawn.drawCalls, drawn.quads, processorSeconds() - begun};
    if (isShown && chosen.screen == Options::Screen::window) {
        renderer.show(nullptr, true);
        window::show();
    } else if (isShown) {
        graphics::upload(renderer.batches());  // so its textures come and go as a window's do
    }
    const double shown = processorSeconds();
    saveCaptures();
    releaseOwnerless();
    // The heap is trimmed only after a frame that unloaded textures, not in each one.
    if (isShown && GpuTexture::unloadIdle()) returnFreeHeap();
    numbers.engineSeconds += processorSeconds() - shown;
}

bool isRunning() {
    return isOn;
}

void stop() {
    isOn = false;
    // The scene and the view are let go before the textures are forgotten, and the services stop
    // only after ownerless objects are released, so what ends here still finds them running.
    runScene(nullptr);
    setView(nullptr);
    Texture::forgetAll();
    releaseOwnerless();
    services::stop();
    window::close();
}

void toBackground() {
    // The exchange lets a repeated event through just once, so the application hears of each
    // change one time. The flag also changes when there is no application, and `step` then stops
    // drawing all the same.
    if (!std::exchange(isBehind, true) && Application::instance()) Application::instance()->toBackground();
}

void toForeground() {
    if (std::exchange(isBehind, false) && Application::instance()) Application::instance()->toForeground();
}

void touchDown(Point place) {
    waitingInput.push_back({Input::Kind::down, place});
}

void touchMove(Point place) {
    waitingInput.push_back({Input::Kind::move, place});
}

void touchUp(Point place) {
    waitingInput.push_back({Input::Kind::up, place});
}

void touchCancel() {
    waitingInput.push_back({Input::Kind::cancel});
}

void key(Key key) {
    waitingInput.push_back({.kind = Input::Kind::key, .key = key});
}

void type(std::string_view text) {
    waitingInput.push_back({.kind = Input::Kind::text, .text = std::string(text)});
}

std::vector<Input> takeInput() {
    // Leaves an empty queue, so input that arrives while this batch is handled comes with the next
    // call.
    return std::exchange(waitingInput, {});
}

Ref<Image> picture() {
    const Size pixels = window::pixels();
    graphics::Canvas canvas(int(pixels.width), int(pixels.height));
    // Draws the scene as it is now instead of reusing the last frame, so it works for a hidden
    // window and while drawing is stopped.
    draw();
    renderer.show(&canvas, true);
    return canvas.read();
}

void rasterise() {
    // Does the drawing of a window's frame without swapping the window's buffers.
    draw();
    renderer.show(nullptr, true);
    graphics::finish();
}

FrameNumbers lastFrame() {
    return numbers;
}

}  // namespace host

}  // namespace engine
