/*
 * Owns the SDL window with its OpenGL ES context, and turns its events into calls of the host.
 * `open` makes the window once per process; `close` only hides it, so a later run finds it again.
 * `readEvents` sends each event through `follow`, which resizes the picture, reports background
 * and foreground, or queues touches, keys and text. `size` and `border` describe where the picture
 * lies in the window, and `place` needs both to turn a mouse position into design points. With no
 * screen at all there is no window, and the picture's size is just what the host set.
 */
#include "engine/src/platform/window.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <string>
#include <utility>

#include "engine/host.h"
#include "engine/log.h"
#include "engine/src/render/graphics.h"

namespace engine::window {

namespace {

SDL_Window* system = nullptr;
SDL_GLContext context = nullptr;
std::string title = "Game";
// The picture's size in pixels, without the border around it.
Size size;
Point border;

constexpr std::pair<SDL_Keycode, Key> keys[] = {
    {SDLK_ESCAPE, Key::back},         {SDLK_AC_BACK, Key::back},
    {SDLK_RETURN, Key::enter},        {SDLK_KP_ENTER, Key::enter},
    {SDLK_LEFT, Key::left},           {SDLK_RIGHT, Key::right},
    {SDLK_BACKSPACE, Key::backspace}, {SDLK_DELETE, Key::erase},
    {SDLK_HOME, Key::home},           {SDLK_END, Key::end},
};

Key keyOf(const SDL_Keysym& pressed) {
    // These two depend on modifiers, which the table can't express, so they come before it.
    if (pressed.sym == SDLK_v && (pressed.mod & KMOD_CTRL)) return Key::paste;
    if (pressed.sym == SDLK_TAB) return pressed.mod & KMOD_SHIFT ? Key::shiftTab : Key::tab;
    for (const auto& [code, key] : keys)
        if (code == pressed.sym) return key;
    return Key::other;
}

Size drawable() {
    int width = 1, height = 1;
    SDL_GL_GetDrawableSize(system, &width, &height);
    return {float(width), float(height)};
}

// Screens are laid out once, so the picture keeps the shape that it had at the start, whatever becomes of the
// window.
void fitPicture() {
    const Size room = drawable();
    const float shape = float(host::options().width) / float(host::options().height);
    // The largest picture of the wanted shape that fits: options of 1280 x 640 in a room of 1000 x
    // 1000 give 1000 x 500, with a border of 250 above and below.
    const Size picture = {std::min(room.width, room.height * shape),
                          std::min(room.height, room.width / shape)};
    border = {std::round((room.width - picture.width) / 2), std::round((room.height - picture.height) / 2)};
    // Goes through the host, which stores the size by `setPixels` and then fits the camera and the
    // scene to it.
    host::resize(int(std::round(picture.width)), int(std::round(picture.height)));
}

// From the window's pixels, y down, to design points.
Point place(int x, int y) {
    int width = 1, height = 1;
    SDL_GetWindowSize(system, &width, &height);
    const Size room = drawable(), shown = screenSize();
    // SDL reports the mouse in window units, which on dense screens are larger than pixels. With a
    // window of 640 x 360, a drawable of 1280 x 720, no border and a design of the same 1280 x
    // 720, a click at 320, 90 is pixel 640, 180 and becomes point 640, 540. A click on the border
    // gives a point outside the screen.
    const Point pixel = {x * room.width / width - border.x, y * room.height / height - border.y};
    return {pixel.x * shown.width / size.width, shown.height - pixel.y * shown.height / size.height};
}

void follow(const SDL_WindowEvent& event) {
    if (event.event == SDL_WINDOWEVENT_SIZE_CHANGED) fitPicture();
    if (event.event == SDL_WINDOWEVENT_MINIMIZED) host::toBackground();
    if (event.event == SDL_WINDOWEVENT_RESTORED) host::toForeground();
}

void follow(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            return quit();
        case SDL_WINDOWEVENT:
            return follow(event.window);
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT)
                host::touchDown(place(event.button.x, event.button.y));
            return;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT) host::touchUp(place(event.button.x, event.button.y));
            return;
        case SDL_MOUSEMOTION:
            // Moves count only while the left button is down, as a finger's would.
            if (event.motion.state & SDL_BUTTON_LMASK) host::touchMove(place(event.motion.x, event.motion.y));
            return;
        case SDL_KEYUP:
            // The rest repeats while it is held, so it counts when it goes down.
            if (keyOf(event.key.keysym) == Key::back) host::key(Key::back);
            return;
        case SDL_KEYDOWN:
            // The key is passed on again for each repeat that SDL sends. Typed characters come
            // separately, as text input.
            if (keyOf(event.key.keysym) != Key::back) host::key(keyOf(event.key.keysym));
            return;
        case SDL_TEXTINPUT:
            return host::type(event.text.text);
    }
}

SDL_Window* makeWindow(const host::Options& options) {
    const Application* application = Application::instance();
    const auto wanted = application ? const_cast<Application*>(application)->graphicsContext()
                                    : Application::GraphicsContext();
    // The attributes have to be set before the window is created, since its pixel format is chosen
    // from them then.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_RED_SIZE, wanted.red);
    SDL_GL_SetAttribute(SDL_GL_GREEN_SIZE, wanted.green);
    SDL_GL_SetAttribute(SDL_GL_BLUE_SIZE, wanted.blue);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, wanted.alpha);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, wanted.depth);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, wanted.stencil);
    const bool isHidden = options.screen == host::Options::Screen::hidden;
    const Uint32 flags =
        SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | (isHidden ? SDL_WINDOW_HIDDEN : SDL_WINDOW_RESIZABLE);
    return SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.width,
                            options.height, flags);
}

}  // namespace

bool open() {
    const host::Options& options = host::options();
    if (options.screen == host::Options::Screen::none) return true;
    // A window from an earlier run is used again with its context; it only takes the new size and
    // is shown if it should be visible.
    if (system) {
        SDL_SetWindowSize(system, options.width, options.height);
        if (options.screen == host::Options::Screen::window) SDL_ShowWindow(system);
        return true;
    }
    const bool isHidden = options.screen == host::Options::Screen::hidden;
    // Both hints have to come before the video subsystem starts, which is when the driver is
    // chosen.
    if (isHidden) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");

    if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) system = makeWindow(options);
    if (system) context = SDL_GL_CreateContext(system);
    if (!context) {
        log("No window opens: %s", SDL_GetError());
        // Clearing `system` lets a later `open` try again instead of taking the destroyed window
        // for a working one.
        if (system) SDL_DestroyWindow(std::exchange(system, nullptr));
        return false;
    }
    // A visible window waits for the display at each swap; a hidden one has nothing to wait for.
    SDL_GL_SetSwapInterval(isHidden ? 0 : 1);
    graphics::open();
    // Reached once per process, as `system` stays set from here on. The context therefore lives
    // until the program exits, beyond `close`.
    std::atexit([] { SDL_GL_DeleteContext(context); });
    return true;
}

void close() {
    if (system) SDL_HideWindow(system);
}

void setTitle(std::string_view text) {
    title = text;
    if (system) SDL_SetWindowTitle(system, title.c_str());
}

Size pixels() {
    return size;
}

Point margin() {
    return border;
}

void setPixels(Size pixels) {
    size = pixels;
}

void readEvents() {
    // Without a window SDL's video was never started here, so there is nothing to ask.
    if (!system) return;
    SDL_Event event;
    while (SDL_PollEvent(&event)) follow(event);
}

void show() {
    // Needs an open window; `step` calls it only when the screen is a visible one.
    SDL_GL_SwapWindow(system);
}

}  // namespace engine::window
