// For the host and the engine's own files: the services that a frame keeps running.
#pragma once

#include <functional>
#include <string_view>

namespace engine::services {

// Where the assets lie, and where the run may write (both may end with "/"). Comes before everything else
// that reads files, settings or passwords; calling it again starts a fresh run in another folder.
void start(std::string_view assets, std::string_view writableFolder, bool hasSound);
// Once a frame, also while the engine is paused: links stay alive then, but nobody hears of answers.
void step();
void stop();

// Runs `tell` in a later frame, after all that was told before it, and not while the engine is paused.
void tellLater(std::function<void()> tell);

// The parts that `start`, `step` and `stop` call.
void stepHttp();      // http.cpp
void stepSocketIo();  // socketio.cpp
void startSound();    // audio.cpp
void holdSound(bool isHeld);
void stopSound();
// Both write what the disk has refused so far.
void retrySettings();  // store.cpp
void retrySecrets();   // secrets.cpp

}  // namespace engine::services
