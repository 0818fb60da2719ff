// The desktop host: a window, and the activity in a Java machine, around the library that a phone would load.
//
//   tablegames [--assets FOLDER] [--data FOLDER] [--size WIDTHxHEIGHT] [--seconds UNTIL IT CLOSES]
#include <SDL.h>
#include <malloc.h>

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <limits>
#include <string>
#include <string_view>
#include <thread>

#include "app/data_folder.h"
#include "app/java/activity.h"
#include "cmake/build_paths.h"
#include "core/AppDelegate.h"
#include "engine/host.h"

namespace {

using Clock = std::chrono::steady_clock;
constexpr std::chrono::duration<double> shortestFrame(1 / 240.), usualFrame(1 / 60.);

bool read(int count, char** arguments, engine::host::Options& options, double& seconds) {
    for (int i = 1; i + 1 < count; i += 2) {
        const std::string_view name = arguments[i];
        const char* value = arguments[i + 1];
        if (name == "--assets")
            options.assets = value;
        else if (name == "--data")
            options.writableFolder = value;
        else if (name == "--seconds")
            seconds = std::atof(value);
        else if (name != "--size" || std::sscanf(value, "%dx%d", &options.width, &options.height) != 2)
            return false;
    }
    return count % 2 == 1 && options.width > 0 && options.height > 0;
}

// The screen sets the pace. Where it doesn't, because nothing is shown or the driver never waits, a frame
// still takes its time.
void wait(Clock::time_point begun) {
    const bool isPaced = SDL_GL_GetSwapInterval() != 0 && Clock::now() - begun > shortestFrame;
    if (!isPaced) std::this_thread::sleep_until(begun + usualFrame);
}

}  // namespace

int main(int count, char** arguments) {
    engine::host::Options options;
    options.assets = build_paths::assets;
    options.writableFolder = defaultDataFolder();
    double seconds = std::numeric_limits<double>::infinity();
    if (!read(count, arguments, options, seconds)) {
        std::fprintf(stderr,
                     "Usage: %s [--assets FOLDER] [--data FOLDER] [--size WIDTHxHEIGHT] [--seconds N]\n",
                     arguments[0]);
        return 2;
    }

    // Pictures go back to the system as soon as the GPU has them, instead of leaving holes.
    mallopt(M_MMAP_THRESHOLD, 64 * 1024);

    AppDelegate application;
    if (!activity::start(build_paths::gameLibrary) || !engine::host::start(options)) return 1;
    const Clock::time_point start = Clock::now();
    Clock::time_point last = start;
    while (engine::host::isRunning() && std::chrono::duration<double>(last - start).count() < seconds) {
        const Clock::time_point begun = Clock::now();
        activity::step();
        engine::host::step(std::chrono::duration<float>(begun - last).count());
        last = begun;
        wait(begun);
    }
    engine::host::stop();
    std::fflush(nullptr);
    // Managers live for ever, so nothing is torn down one by one.
    std::_Exit(0);
}
