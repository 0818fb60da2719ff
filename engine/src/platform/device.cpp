#include "engine/device.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

#include "engine/log.h"

namespace engine::device {

namespace {

std::function<bool(const std::string&)> opener;
std::function<bool()> network;

bool openWithSystem(const std::string& url) {
    std::string program = "xdg-open", address = url;
    char* const arguments[] = {program.data(), address.data(), nullptr};
    pid_t child = 0;
    if (posix_spawnp(&child, arguments[0], nullptr, nullptr, arguments, environ) != 0) {
        log("A web page needs a browser: %s doesn't start", arguments[0]);
        return false;
    }
    std::thread([child] { waitpid(child, nullptr, 0); }).detach();
    return true;
}

}  // namespace

// Addresses come from outside, so only pages of the web and the app store open: no files, no other programs.
bool openUrl(std::string_view url) {
    const std::string address(url);
    if (!address.starts_with("http://") && !address.starts_with("https://") &&
        !address.starts_with("market://")) {
        log("Not opened, it is no web page: %s", address.c_str());
        return false;
    }
    return opener ? opener(address) : openWithSystem(address);
}

bool hasNetwork() {
    if (network) return network();
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return false;
    bool isThere = false;
    for (const ifaddrs* each = all; each && !isThere; each = each->ifa_next) {
        const bool isInternet =
            each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
        isThere = isInternet && (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK);
    }
    freeifaddrs(all);
    return isThere;
}

void setUrlOpener(std::function<bool(const std::string&)> open) {
    opener = std::move(open);
}

void setNetwork(std::function<bool()> hasNetwork) {
    network = std::move(hasNetwork);
}

}  // namespace engine::device
