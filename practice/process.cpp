/*
 * Starts a program as a child, reads its output through a pipe, and ends and reaps it at the
 * latest with its object.
 */
#include "practice/process.h"

#include <fcntl.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <system_error>

namespace practice {

int processId() {
    return getpid();
}

Process::Process(const std::vector<std::string>& command, Output output) {
    std::vector<char*> arguments;
    for (auto& word : command) arguments.push_back(const_cast<char*>(word.c_str()));
    arguments.push_back(nullptr);
    int ends[2];
    const pid_t parent = processId();
    if (pipe2(ends, O_CLOEXEC) != 0 || (id = fork()) < 0) {
        throw std::system_error(errno, std::generic_category(), "can't start " + command[0]);
    }
    if (id == 0) {
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        if (output == Output::piped) dup2(ends[1], STDOUT_FILENO);
        // If the parent died before prctl, its death signal would never come, so the program isn't
        // started then.
        if (getppid() == parent) execvp(arguments[0], arguments.data());
        _exit(127);
    }
    // If this process kept the writing end open, readLine would never see the end of the pipe.
    close(ends[1]);
    pipe = ends[0];
}

Process::~Process() {
    close(pipe);
    // A known code means that the child is reaped, and its id may belong to another process by
    // now.
    if (code) return;
    kill(id, SIGKILL);
    waitpid(id, nullptr, 0);
}

std::string Process::readLine() {
    std::string line;
    for (char letter; read(pipe, &letter, 1) == 1 && letter != '\n';) line += letter;
    return line;
}

std::optional<int> Process::exitCode() {
    int status = 0;
    if (!code && waitpid(id, &status, WNOHANG) == id) {
        code = WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status);
    }
    return code;
}

}  // namespace practice
