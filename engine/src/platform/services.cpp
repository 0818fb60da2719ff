#include "engine/src/platform/services.h"

#include <csignal>
#include <cstdlib>
#include <deque>

#include "engine/application.h"
#include "engine/clock.h"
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

void retryFailedWrites() {
    constexpr int64_t interval = 1000;  // milliseconds
    static int64_t last = 0;
    if (std::abs(milliseconds() - last) < interval) return;
    last = milliseconds();
    retrySettings();
    retrySecrets();
}

}  // namespace

void start(std::string_view assets, std::string_view writableFolder, bool hasSound) {
    // A peer that is gone is an error to handle, not the end of the game.
    std::signal(SIGPIPE, SIG_IGN);
    files::setFolders(assets, writableFolder);
    if (hasSound) startSound();
}

void step() {
    if (isSoundHeld != isPaused()) holdSound(isSoundHeld = isPaused());
    retryFailedWrites();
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
    retrySecrets();
}

void tellLater(std::function<void()> tell) {
    waiting().push_back(std::move(tell));
}

}  // namespace engine::services
