/*
 * Opens a web address, either through a function set by `setUrlOpener` or, without one, by
 * starting `xdg-open`. Both ways lie behind the check in `openUrl`.
 */
#include "engine/device.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

#include "engine/log.h"

namespace engine::device {

namespace {

std::function<bool(const std::string&)> opener;

bool openWithSystem(const std::string& url) {
    std::string program = "xdg-open", address = url;
    // The address is passed as one argument with no shell between, so its characters have no
    // special meaning there.
    char* const arguments[] = {program.data(), address.data(), nullptr};
    pid_t child = 0;
    if (posix_spawnp(&child, arguments[0], nullptr, nullptr, arguments, environ) != 0) {
        log("A web page needs a browser: %s doesn't start", arguments[0]);
        return false;
    }
    // Waits for the child so that it doesn't stay a zombie, without holding up the game. True
    // therefore means that the program started, not that a page opened.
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

void setUrlOpener(std::function<bool(const std::string&)> open) {
    opener = std::move(open);
}

}  // namespace engine::device
