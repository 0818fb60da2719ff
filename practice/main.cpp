// The practice servers behind ./run: game servers, web server and tracking server.
//
//   practice-tables [--data FOLDER]                  runs until it is ended
//   practice-tables --play GAME [GAME'S OPTION...]   also starts the game, on the same --data, and ends with
//   it
#include <csignal>
#include <cstdio>
#include <random>
#include <system_error>
#include <thread>

#include "app/data_folder.h"
#include "engine/clock.h"
#include "practice/servers.h"
#include "practice/tracking/tracking_server.h"

namespace {

using Arguments = std::vector<std::string>;

volatile std::sig_atomic_t isEnding = 0;

std::string accountsFile(const Arguments& arguments) {
    std::string folder = defaultDataFolder();
    for (size_t i = 0; i + 1 < arguments.size(); ++i) {
        if (arguments[i] == "--data") folder = arguments[i + 1];
    }
    return folder + "/practice.db";
}

int serve(const Arguments& arguments) {
    practice::Servers servers({.seed = std::random_device()(), .accountsFile = accountsFile(arguments)});
    // The game starts while the tracking server does: its first requests wait at the open ports.
    std::optional<practice::Process> game;
    if (arguments.size() > 1 && arguments[0] == "--play")
        game.emplace(Arguments(arguments.begin() + 1, arguments.end()));
    const practice::TrackingServer tracking({.webUrl = servers.web.url()});
    if (tracking.url().empty())
        std::fputs("The tracking server didn't start: there will be no banners.\n", stderr);
    servers.web.trackingAddress = tracking.url();

    while (!isEnding && !(game && game->exitCode())) {
        if (!servers.step(engine::milliseconds())) std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    servers.accounts.save();
    return game ? game->exitCode().value_or(0) : 0;
}

}  // namespace

int main(int count, char** arguments) try {
    for (const int signal : {SIGTERM, SIGINT, SIGHUP}) std::signal(signal, [](int) { isEnding = 1; });
    return serve({arguments + 1, arguments + count});
} catch (const std::exception& error) {
    const auto* const failure = dynamic_cast<const std::system_error*>(&error);
    if (failure && failure->code() == std::errc::address_in_use) {
        std::fputs("The game is running already, or another program has its ports. Close that first.\n",
                   stderr);
    }
    std::fprintf(stderr, "practice tables: %s\n", error.what());
    return 1;
}
