// For whoever runs the engine: a window, a phone's activity, the test bench. The game itself never includes
// this.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/application.h"
#include "engine/picture.h"
#include "engine/touch.h"

namespace engine::host {

struct Options {
    std::string assets;          // the folder that holds the search path's folders
    std::string writableFolder;  // ends with "/"
    int width = 1280, height = 720;
    std::string title{};                                                 // of the window
    enum class Screen { none, hidden, window } screen = Screen::window;  // none: nothing is ever drawn
    bool hasSound = true;
};

// Sets everything up and calls the application's `launchFinished`.
bool start(const Options& options);
const Options& options();  // those of the last start
// One frame, in this order: events of the window, touches and keys, network answers, ticks, actions, list
// layout, drawing, release of objects that nobody owns any more.
void step(float seconds);
bool isRunning();  // false once the game quits
void stop();

void resize(int width, int height);
void toBackground();
void toForeground();

// In design points, y up. They wait for the next frame.
void touchDown(Point place);
void touchMove(Point place);
void touchUp(Point place);
void touchCancel();
void key(Key key);
void type(std::string_view text);

// The same, as the tree reads it at the start of a frame.
struct Input {
    enum class Kind { down, move, up, cancel, key, text } kind;
    Point place{};
    Key key = Key::other;
    std::string text{};
};
std::vector<Input> takeInput();

// The screen as it stands now; transparent if nothing is ever drawn.
Ref<Image> picture();
// Draws a hidden screen on its own surface, which takes the memory that a window's frame takes.
void rasterise();

struct FrameNumbers {
    int drawCalls = 0, quads = 0;
    double engineSeconds = 0;  // without the driver
};
FrameNumbers lastFrame();

}  // namespace engine::host
