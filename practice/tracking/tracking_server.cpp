/*
 * Starts the Node script with its settings as arguments and learns its address from it.
 */
#include "practice/tracking/tracking_server.h"

#include "cmake/build_paths.h"

namespace practice {

namespace {

std::vector<std::string> nodeCommand(const TrackingServer::Options& options) {
    const std::string folder = std::string(build_paths::sources) + "/practice/tracking/";
    const std::string banners = options.bannersFile.empty() ? folder + "banners.json" : options.bannersFile;
    return {"node",
            folder + "server.js",
            build_paths::nodeModules,
            build_paths::practiceCa,
            std::to_string(options.port),
            options.webUrl,
            banners};
}

}  // namespace

// The script's first line of output is taken as the address, hence the pipe. `process` is declared
// before `url_`, so it runs before the line is read.
TrackingServer::TrackingServer(const Options& options)
    : process(nodeCommand(options), Process::Output::piped), url_(process.readLine()) {}

}  // namespace practice
