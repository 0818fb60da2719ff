// Runs server.js beside a test: web pages by HTTP and HTTPS, and a real socket.io server.
#pragma once

#include <fcntl.h>
#include <poll.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <functional>
#include <string>
#include <thread>
#include <vector>

#include "cmake/build_paths.h"
#include "engine/json.h"
#include "engine/src/platform/services.h"

inline const std::string practiceCaFile = std::string(build_paths::practiceCa) + "/ca.pem";
inline const std::string strangerCaFile = std::string(build_paths::practiceCa) + "/stranger.pem";

// Runs the services, without a frame around them, until something has happened.
inline bool stepUntil(const std::function<bool()>& happened, double seconds = 10) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
    while (!happened()) {
        if (std::chrono::steady_clock::now() > end) return false;
        engine::services::step();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
}

class NodeServer {
public:
    // Clients that say nothing for `patience` seconds are let go, and so is the server by them.
    explicit NodeServer(const std::string& folder = "", double patience = 30) {
        int toServer[2], fromServer[2];
        if (pipe2(toServer, O_CLOEXEC) != 0 || pipe2(fromServer, O_CLOEXEC) != 0) return;
        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_adddup2(&files, toServer[0], 0);
        posix_spawn_file_actions_adddup2(&files, fromServer[1], 1);
        const std::string seconds = std::to_string(patience);
        const std::string script = std::string(build_paths::sources) + "/tests/servers/server.js";
        const char* arguments[] = {"node",         script.c_str(),  build_paths::practiceCa,
                                   folder.c_str(), seconds.c_str(), nullptr};
        // The server's modules lie outside of its own folder.
        std::string modules = std::string("NODE_PATH=") + build_paths::nodeModules;
        std::vector<char*> settings{modules.data()};
        for (char** each = environ; *each; ++each) settings.push_back(*each);
        settings.push_back(nullptr);
        posix_spawnp(&process, "node", &files, nullptr, const_cast<char**>(arguments), settings.data());
        posix_spawn_file_actions_destroy(&files);
        close(toServer[0]);
        close(fromServer[1]);
        input = toServer[1];
        output = fromServer[0];
        ports = engine::json::parse(nextLine());
    }
    ~NodeServer() {
        if (process > 0) {
            kill(process, SIGKILL);
            waitpid(process, nullptr, 0);
        }
        close(input);
        close(output);
    }

    // The address of "http", "https" or "stranger", whose certificate nobody vouches for.
    std::string at(const std::string& server, const std::string& path = "",
                   const std::string& host = "localhost") {
        const std::string scheme = server == "http" ? "http://" : "https://";
        return scheme + host + ":" + std::to_string(engine::json::integer(ports, server.c_str())) + path;
    }

    // What the server heard next, as JSON; empty after some seconds of silence. The services run meanwhile:
    // what the server is to hear may still lie with them.
    std::string nextLine() {
        size_t end;
        while ((end = heard.find('\n')) == std::string::npos) {
            pollfd ready{output, POLLIN, 0};
            if (!stepUntil([&] { return poll(&ready, 1, 0) > 0; })) return "";
            char part[4096];
            const ssize_t length = read(output, part, sizeof part);
            if (length <= 0) return "";
            heard.append(part, size_t(length));
        }
        std::string line = heard.substr(0, end);
        heard.erase(0, end + 1);
        return line;
    }

    // Stops answering, as a dead link does.
    void freeze() { kill(process, SIGSTOP); }

private:
    pid_t process = -1;
    int input = -1, output = -1;
    std::string heard;
    engine::json::Document ports;
};
