#include "engine/src/platform/services.h"

#include <csignal>
#include <deque>

#include "engine/application.h"
#include "engine/files.h"
#include "engine/http.h"
#include "engine/store.h"

namespace engine::services {

namespace {

std::deque<std::function<void()>>& waiting() {
    static auto& news = *new std::deque<std::function<void()>>;
    return news;
}

bool isSoundHeld = false;

}  // namespace

void start(std::string_view assets, std::string_view writableFolder, bool hasSound) {
    // A peer that is gone is an error to handle, not the end of the game.
    std::signal(SIGPIPE, SIG_IGN);
    files::setFolders(assets, writableFolder);
    if (hasSound) startSound();
}

void step() {
    if (isSoundHeld != isPaused()) holdSound(isSoundHeld = isPaused());
    stepHttp();
    stepSocketIo();
    // Whoever hears an answer may pause the engine or cause further news: those wait.
    for (size_t count = waiting().size(); count > 0 && !isPaused(); --count) {
        const std::function<void()> tell = std::move(waiting().front());
        waiting().pop_front();
        tell();
    }
}

void stop() {
    http::close();
    waiting().clear();
    stopSound();
    store::flush();
}

void tellLater(std::function<void()> tell) {
    waiting().push_back(std::move(tell));
}

}  // namespace engine::services
