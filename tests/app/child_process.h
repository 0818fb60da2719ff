// A shell command beside the test, with pipes to its input and from both its outputs.
#pragma once

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <optional>
#include <stdexcept>
#include <string>
#include <utility>

// Lines go in through one pipe, and both outputs come back mixed through the other. It can't be
// copied, since it owns two pipe ends and a process that is waited for once.
class ChildProcess {
public:
    explicit ChildProcess(const std::string& command) {
        int toChild[2], fromChild[2];
        // O_CLOEXEC keeps these four ends from staying open in the child; the copies that adddup2
        // makes there do stay open.
        if (pipe2(toChild, O_CLOEXEC) != 0 || pipe2(fromChild, O_CLOEXEC) != 0)
            throw std::runtime_error("No pipes");
        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_adddup2(&files, toChild[0], STDIN_FILENO);
        posix_spawn_file_actions_adddup2(&files, fromChild[1], STDOUT_FILENO);
        posix_spawn_file_actions_adddup2(&files, fromChild[1], STDERR_FILENO);
        const char* arguments[] = {"sh", "-c", command.c_str(), nullptr};
        const int error =
            posix_spawnp(&process, "sh", &files, nullptr, const_cast<char**>(arguments), environ);
        posix_spawn_file_actions_destroy(&files);
        // While this process still held a writing end of the output, readLine() would never see
        // its end.
        close(toChild[0]);
        close(fromChild[1]);
        input = toChild[1];
        output = fdopen(fromChild[0], "r");
        if (error) throw std::runtime_error("No shell for " + command);
    }
    ChildProcess(const ChildProcess&) = delete;
    ~ChildProcess() {
        if (input >= 0) finish();
        std::fclose(output);
    }

    void writeLine(const std::string& line) { dprintf(input, "%s\n", line.c_str()); }

    // Waits for it. Nothing once the child has ended.
    std::optional<std::string> readLine() {
        std::string line;
        for (int letter; (letter = std::fgetc(output)) != '\n'; line += char(letter))
            if (letter == EOF) return std::nullopt;
        return line;
    }

    // Ends its input and waits for its end; gives back the wait status.
    int finish() {
        // The closed input tells a child that reads it to stop. Its remaining output is read
        // before waitpid, because a child writing to a full pipe would wait for ever. The -1 keeps
        // the destructor from finishing again.
        close(std::exchange(input, -1));
        while (const auto line = readLine()) std::puts(line->c_str());
        int status = -1;
        waitpid(process, &status, 0);
        return status;
    }

private:
    pid_t process = -1;
    int input = -1;
    std::FILE* output = nullptr;
};
